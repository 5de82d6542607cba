"""What the game's own sources say about levels. The numbers and tables stand only there."""

import os
import re

SOURCES = os.path.normpath(os.path.join(os.path.dirname(__file__), "../../src/game"))


def _read(path):
    with open(os.path.join(SOURCES, path), encoding="utf-8") as file:
        return file.read()


def constant(path, name):
    found = re.search(rf"\b{name} = ([\d.]+);", _read(path))
    if not found:
        raise SystemExit(f"tools/level reads the constant {name} in src/game/{path}, which isn't there any more")
    return float(found[1])


def texts(path):
    """The constants of a file that are texts, by name."""
    return dict(re.findall(r'\b(\w+) = "([^"]*)";', _read(path)))


def rows(path, table):
    """The words of each row: names as they stand there, texts without their quotes. A row is a line."""
    found = re.search(rf"\b{table}\[\] = {{\n(.*?)\n *}};", _read(path), re.DOTALL)
    if not found:
        raise SystemExit(f"tools/level reads the table {table} in src/game/{path}, which isn't there any more")
    lines = found[1].split("\n")
    return [[word.strip('"') for word in re.findall(r'"[^"]*"|[\w:.~]+', line)] for line in lines if line.strip().startswith("{")]


TILE = int(constant("rules/physics.h", "TILE"))
GRAVITY = constant("rules/physics.h", "GRAVITY")
JUMPHEIGHT = constant("rules/physics.h", "JUMPHEIGHT")
STRIDE = constant("rules/physics.h", "SPEED_FAST") * 0.02 / constant("rules/physics.h", "SPEED_SECONDS")  # pixels a step

_NAMES = texts("profile/unit_names.h")
_RACES = {_NAMES[row[0]]: row[1] for row in rows("profile/enemy_set.cpp", "rows")}
ORCS = [name for name, race in _RACES.items() if race == "Race::orc"]
MARKED = [row[0] for row in rows("scripts/marker_import.cpp", "KINDS")]  # types of the tiles
_IMPORT = re.search(r"::importHazard\(.*?\n}\n", _read("scripts/hazard_import.cpp"), re.DOTALL)[0]
HAZARDS = re.findall(r'\btype == "([^"]+)"', _IMPORT)  # what the game reads in the group "Hazard", besides thorns
_FLYERS = rows("scripts/object_factories.cpp", "FLYERS")
FLYERS = [kind.replace(" ", "_") for kind, *_ in _FLYERS]
FLYER_CLASSES = [created.removeprefix("actors::") for _, _, created in _FLYERS]
GHOSTS = [name for name, race in _RACES.items() if race == "Race::ghost"]

_LEVELS = rows("scripts/level_rules.h", "LEVEL_RULES")
BOSS_LEVELS = [key for key, boss, *_ in _LEVELS if boss != "Boss::none"]
_CHALLENGES = rows("scripts/level_rules.h", "CHALLENGE_RULES")
STONE_ORCS = [row[0] for row in _CHALLENGES if "Orcs::stone" in row]  # levels whose orcs nobody can hurt
REAPERS = [row[0] for row in _CHALLENGES if "Outfit::reaper" in row]


def level_rules(key):
    """The boss of a level and the sets that its merchants sell: from the row with its key, or else with its number."""
    number = re.search(r"\d+", key)[0]
    return next(((boss, sales) for row, boss, *sales in _LEVELS if row in (key, number)), ("Boss::none", []))


def background_tint(level):
    """The colour by which the game multiplies the painted pictures behind a level, but not the plain sky above them."""
    return next(int(row[4], 16) for row in rows("scripts/level_rules.h", "LEVEL_COLORS") if row[0] == "~0u" or level <= int(row[0]))
