"""Looks at the pictures of the last build (ninja -C build assets).

tools/art sheet PREFIX OUT.png [SCALE]     every picture whose name begins with PREFIX, side by side
tools/art doll OUT.png [LAYER=STATE ...]   a costume in four poses, as silhouette and at its size in the game. Layers:
                                           armor helmet hair face accessory weapon shield; body arms legs as RRGGBB
tools/art check                            where the drawings break the rules in assets/README.md
"""

import sys

import check
import doll
import sheet


def main(command="", *arguments):
    if command == "sheet" and len(arguments) in (2, 3):
        return sheet.draw(*arguments)
    if command == "doll" and arguments:
        return doll.draw(arguments[0], dict(argument.split("=", 1) for argument in arguments[1:]))
    if command == "check" and not arguments:
        return check.check()
    print(__doc__.strip(), file=sys.stderr)
    return 2


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
