"""Levels from text.

tools/level build TEXT MAP.tmx    the map that the game reads
tools/level check TEXT...         the rules of level design, and whether the knight can get everywhere
tools/level play TEXT...          a robot goes to the statue, in the last build of the game
tools/level fight [SEED] TEXT...  a fair player fights his way there: time, health lost, deaths, coins
tools/level picture TEXT OUT.png  the whole level, drawn with the pictures of the last build
tools/level editor                pictures of the tile sets, for drawing levels in Tiled
"""

import os
import sys

import player
import robot
import rules
import scenery
import text
import tmx


def load(path):
    level = text.read(path, os.path.splitext(os.path.basename(path))[0])
    scenery.dress(level)
    return level


def check(path):
    level = load(path)
    found = rules.Check(level)
    print(f"{level.key}: {found.summary()}")
    for error in found.errors:
        print("  ERROR", error)
    for remark in dict.fromkeys(found.remarks):
        print("  remark", remark)
    return 1 if found.errors else 0


def play(path):
    level = load(path)
    made, missed = robot.play(level)
    way = f"{made} steps" if made or missed else "the statue stands on the floor of the start"
    print(f"{level.key}: {way}" + "".join(f"\n  not made: {step}" for step in missed))
    return 1 if missed else 0


def fight(path, seed=None):
    report = player.play(load(path), seed)
    end = "won" if report.is_won else "not won"
    print(f"{os.path.basename(path)}: {end} after {report.seconds:.0f} s, {report.lost:g} hit points lost, {report.coins:g} coins")
    for column, row, *near in report.deaths:
        print(f"  died at {column},{row}", *near)
    if report.helped:
        print("  helped to", *report.helped)
    return 0 if report.is_won and not report.helped else 1


def main(command="", *arguments):
    if command == "build" and len(arguments) == 2:
        tmx.write(load(arguments[0]), arguments[1])
        return 0
    if command == "check" and arguments:
        return max(map(check, arguments))
    if command == "play" and arguments:
        return max(map(play, arguments))
    if command == "fight" and arguments:
        seed = arguments[0] if arguments[0].isdigit() else None
        return max(fight(path, seed) for path in arguments[seed is not None :])
    if command == "picture" and len(arguments) == 2:
        import picture  # only this and `editor` need Pillow

        picture.draw(load(arguments[0]), arguments[1])
        return 0
    if command == "editor" and not arguments:
        import editor

        editor.draw()
        return 0
    print(__doc__.strip(), file=sys.stderr)
    return 2


if __name__ == "__main__":
    try:
        sys.exit(main(*sys.argv[1:]))
    except text.TextError as error:
        sys.exit(str(error))
