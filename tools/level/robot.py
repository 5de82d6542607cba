"""Plays a level: goes the way to the statue that `reach` has found, in the real game, without enemies.

Each step of the way is tried in several manners, each time from its beginning. What the robot can't do is told, for a
player to judge.
"""

import itertools
import json
import os
import subprocess
import sys
import tempfile
from typing import NamedTuple

import reach
import tmx
from game import FLYERS, GHOSTS, ORCS, TILE

sys.path.append(os.path.join(os.path.dirname(__file__), ".."))
from built import built  # noqa: E402

IN_THE_WAY = ORCS + GHOSTS + FLYERS + ["sign", "merchant", "healer", "ticket", "chest"]  # whom he would fight or talk to
FIGHT = ["DynamicWall", "Trigger", "PlatformMoving"]  # what makes an arena, besides its enemies
OWN_RULES = ("Chal_4A", "Chal_4B")  # there the picture doesn't wait for him
PATIENCE = 600  # frames for one step


class Manner(NamedTuple):
    margin: int  # how far before an edge or a wall he jumps
    press: int  # frames for which he holds the jump
    wall: str = ""  # the one that he climbs, or the end at which he goes down


MANNERS = [Manner(margin, press) for press in (20, 8, 14) for margin in (10, 30, 60, 100)]
CLIMBS = [Manner(margin, 20, wall) for margin in (10, 60) for wall in ("left", "right")]


class Game:
    def __init__(self, key, path, preparations=()):
        self.program = subprocess.Popen([built("playtest", "playtest", "assets")], stdin=subprocess.PIPE, stdout=subprocess.PIPE, text=True, bufsize=1)
        self.held = set()
        for line in ("until screen = MainScreen 20", *preparations, f'start {key} "{path}"', "until level.playing = true 30", "wait 0.6"):
            self.tell(line)

    def tell(self, line):
        self.program.stdin.write(line + "\n")
        answer = json.loads(self.program.stdout.readline())
        if not answer["ok"]:
            raise RuntimeError(answer["error"])
        return answer

    def hold(self, *keys):
        for word, changed in (("release", self.held - {*keys}), ("hold", {*keys} - self.held)):
            if changed:
                self.tell(f"{word} {' '.join(sorted(changed))}")
        self.held = {*keys}

    def frames(self, count=1):
        """The knight after so many frames."""
        self.tell(f"wait {count * 0.02}")
        return self.tell("state knight")["knight"]

    def place(self, surface):
        self.hold()
        self.tell("set hp 5")
        self.tell(f"place {surface.column * TILE + TILE // 2} {surface.middle - 4}")
        self.frames(12)

    def strike(self, core):
        """A rune core, from its left side."""
        self.hold()
        self.tell(f"place {core.center[0] - 50} {core.y - 4}")
        self.hold("right")
        self.frames(2)
        for _ in range(5):
            self.hold("attack")
            self.frames(3)
            self.hold()
            self.frames(20)

    def quit(self):
        self.tell("quit")
        self.program.wait()


def stands_on(knight, floor):
    return knight["onGround"] and any(
        -24 <= knight["x"] - surface.column * TILE <= TILE + 24 and abs(knight["y"] - surface.middle) < 40 for surface in floor
    )


class Walk:
    """Toward a floor, frame by frame. Who walks may know cells with thorns that come and go, and may climb every wall."""

    def __init__(self, thorns=(), climbs=False):
        self.thorns, self.climbs = thorns, climbs
        self.last_x, self.jump = None, 0  # jump: frames still to press; below 0: since then

    def keys(self, knight, ways, floor, manner):
        """What to hold now; none when the floor lies right below."""
        x, y = knight["x"], knight["y"]
        target = min((surface for surface in floor if not surface.deadly), key=lambda surface: abs(surface.column * TILE + TILE / 2 - x))
        distance = target.column * TILE + TILE / 2 - x
        is_stopped = self.last_x is not None and abs(x - self.last_x) < 0.5
        is_below = target.middle > y + 30 and abs(distance) < 40
        if knight["onGround"] and is_below and not manner.wall:
            self.last_x = None
            return None

        direction = ("right" if distance > 0 else "left") if abs(distance) > 10 else ""
        if manner.wall and (is_below or target.middle < y - 110):
            direction = manner.wall
        if knight["onGround"]:
            ahead = int((x + (-manner.margin if direction == "left" else manner.margin)) // TILE)
            is_edge = not any(abs(height - y) < 70 and not deadly for height, _, deadly in ways.floors_at.get(ahead, ()))
            is_edge |= (ahead, int((y - 5) // TILE)) in self.thorns
            is_above = target.middle < y - 8 and abs(distance) < 150 + manner.margin
            starts = self.jump <= -2 and (is_edge or is_above or is_stopped)
        else:
            starts = (self.climbs or bool(manner.wall)) and is_stopped and self.jump <= -4 and target.middle < y + 20
        self.jump = manner.press if starts else self.jump - 1
        self.last_x = x
        return tuple(filter(None, (direction, "jump" if self.jump > 0 else "")))


def go(game, ways, floor, manner):
    """Runs and jumps toward a floor. True when he stands on it."""
    knight, walk = game.frames(), Walk()
    for _ in range(PATIENCE):
        if stands_on(knight, floor):
            return True
        if knight["hp"] <= 0:
            return False
        keys = walk.keys(knight, ways, floor, manner)
        if keys is None:  # through the plank
            game.hold("down")
            game.frames(2)
            game.hold("down", "jump")
            game.frames(3)
            game.hold()
        else:
            game.hold(*keys)
        knight = game.frames()
    return False


class Step(NamedTuple):
    """How one step of the way can be made: from where, or from anywhere."""

    begin: reach.Surface | None
    manner: Manner


RIDE = Step(None, MANNERS[0])


def make(game, ways, before, floor):
    """Goes one step of the way, from the floor before. Answers how, or none."""
    firm = [surface for surface in before if not surface.deadly]
    nearest = min(firm, key=lambda surface: min(abs(surface.column - other.column) for other in floor))
    begins = dict.fromkeys((nearest, firm[len(firm) // 2], firm[0], firm[-1]))
    if go(game, ways, floor, MANNERS[0]):  # from where he stands
        return Step(None, MANNERS[0])
    for manner, begin in itertools.product(MANNERS + CLIMBS, begins):
        game.place(begin)
        if go(game, ways, floor, manner):
            return Step(begin, manner)
    game.place(next(surface for surface in floor if not surface.deadly))
    return None


def without(level, kinds, types=()):
    """Takes these things out of the level."""
    for name, group in level.groups.items():
        in_arena = name.startswith(("RuneGroup", "HiddenGroup"))
        group.things = [thing for thing in group.things if thing.kind not in kinds and not (in_arena and thing.type in types)]


class Leg(NamedTuple):
    """A part of the way: to a rune core, or at last to the statue."""

    ways: reach.Reach
    steps: list  # (floor before, floor, how)
    core: object  # none at the statue


def legs_of(level, skill):
    """The walks to the cores that must be struck, and to the statue: pairs of what can be reached and the core."""
    place = next(thing for thing in level.groups["Marker"].things if thing.kind == "start").center
    statues = [(thing.center[0], thing.y) for thing in level.things() if thing.kind == "statue" and "position" not in thing.properties]
    runes = level.groups["RunePair"].things
    closed = [thing for thing in runes if thing.type == "DynamicWall"]
    while True:
        ways = reach.Reach(level, skill, closed, statues)
        if ways.explore(*place)[0]:
            yield ways, None
            return
        names = {wall.name for wall in closed}
        cores = sorted((thing for thing in runes if thing.kind == "runeCore" and thing.name in names), key=lambda core: abs(core.x - place[0]))
        for core in cores:
            ways = reach.Reach(level, skill, closed, [(core.center[0], core.y)])
            if ways.explore(*place)[0]:
                break
        else:
            yield None, None
            return
        yield ways, core
        place = core.center
        closed = [wall for wall in closed if wall.name != core.name]


def learn(level):
    """The legs of the way to the statue; none if there is no way."""
    found = next((legs for legs in (list(legs_of(level, skill)) for skill in (0.8, 1)) if legs[-1][0]), None)
    if not found:
        return []
    with tempfile.TemporaryDirectory() as folder:
        path = os.path.join(folder, "map.tmx")
        tmx.write(level, path)
        game = Game("4" if level.key in OWN_RULES else level.key, path)
        legs = []
        for ways, core in found:
            steps = []
            for step in itertools.pairwise(ways.easiest_way()):
                before, floor = (ways.floors[index] for index in step)
                if max(step) >= ways.first_ride:  # it may be anywhere, or gone
                    game.place(next(surface for surface in floor if not surface.deadly))
                    steps.append((before, floor, RIDE))
                else:
                    steps.append((before, floor, make(game, ways, before, floor)))
            legs.append(Leg(ways, steps, core))
            if core:
                game.strike(core)
        game.quit()
    return legs


def play(level):
    """How many steps the robot has made, and those that it has not, as texts."""
    without(level, IN_THE_WAY, FIGHT)
    legs = learn(level)
    if not legs:
        return 0, ["no way to the statue"]
    steps = [step for leg in legs for step in leg.steps]  # none where the statue stands on the first floor
    missed = [
        " to ".join(f"{end[0].column},{int(end[0].middle // TILE)}" for end in (before, floor)) for before, floor, how in steps if not how
    ]
    return len(steps) - len(missed), missed
