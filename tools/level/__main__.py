"""Levels from text.

tools/level build TEXT MAP.tmx    the map that the game reads
"""

import os
import sys

import scenery
import text
import tmx


def load(path):
    level = text.read(path, os.path.splitext(os.path.basename(path))[0])
    scenery.dress(level)
    return level


def main(command="", *arguments):
    if command == "build" and len(arguments) == 2:
        tmx.write(load(arguments[0]), arguments[1])
        return 0
    print(__doc__.strip(), file=sys.stderr)
    return 2


if __name__ == "__main__":
    try:
        sys.exit(main(*sys.argv[1:]))
    except text.TextError as error:
        sys.exit(str(error))
