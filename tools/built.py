"""Finds what the tools need in the build folder."""

import os
import subprocess
import sys

TOP = os.path.normpath(os.path.join(os.path.dirname(__file__), ".."))


def built(path, *targets):
    """The path of this part of the last build. If it was never built, it is built now. Tests set GAME_BUILD
    to their build folder."""
    folder = os.environ.get("GAME_BUILD", os.path.join(TOP, "build"))
    place = os.path.join(folder, path)
    if not os.path.exists(place):
        print("First builds", *targets, "...", file=sys.stderr)
        subprocess.run([os.path.join(TOP, "tools/setup"), os.path.abspath(folder), *targets], stdout=sys.stderr, check=True)
    return place
