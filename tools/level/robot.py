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

IN_THE_WAY = ORCS + GHOSTS + FLYERS + ["sign", "merchant", "healer", "ticket", "chest"]  # what he would fight or stop at
FIGHT = ["DynamicWall", "Trigger", "PlatformMoving"]  # what makes an arena, besides its enemies
OWN_RULES = ("Chal_4A", "Chal_4B")  # there the picture scrolls by itself
PATIENCE = 600  # frames for each try of a step
THORNS = 30  # how many pixels before thorns he leaps
DRIFT = 0.4  # how far he gets to the side in a fall, for each pixel of it


class Manner(NamedTuple):
    margin: int  # how many pixels before an edge or a wall he jumps
    press: int  # frames for which he holds the jump
    wall: str = ""  # "left" or "right": the wall that he climbs, or the end of the floor at which he goes down


MANNERS = [Manner(margin, press) for press in (20, 8, 14) for margin in (10, 30, 60, 100)]
CLIMBS = [Manner(margin, 20, wall) for margin in (10, 80) for wall in ("left", "right")]


class Game:
    def __init__(self, key, path, preparations=()):
        self.program = subprocess.Popen([built("playtest", "playtest", "assets")], stdin=subprocess.PIPE, stdout=subprocess.PIPE, text=True, bufsize=1)
        self.held = set()
        self.tell("until screen = MainScreen 20", *preparations, f'start {key} "{path}"', "until level.playing = true 30", "wait 0.6")

    def tell(self, *lines):
        """Sends lines, and returns the answer to the last one."""
        self.program.stdin.write("".join(line + "\n" for line in lines))
        answer = {}
        for _ in lines:
            answer = json.loads(self.program.stdout.readline())
            if not answer["ok"]:
                raise RuntimeError(answer["error"])
        return answer

    def hold(self, *keys, then=()):
        """Holds these keys and no others, and then sends some more lines."""
        changes = (("release", self.held - {*keys}), ("hold", {*keys} - self.held))
        self.held = {*keys}
        return self.tell(*(f"{word} {' '.join(sorted(changed))}" for word, changed in changes if changed), *then)

    def frames(self, *keys, count=1):
        """The knight after so many frames with these keys."""
        return self.hold(*keys, then=(f"wait {count * 0.02}", "state knight"))["knight"]

    def place(self, surface):
        self.hold(then=("set hp 5", f"place {surface.column * TILE + TILE // 2} {surface.middle - 4}"))
        self.frames(count=12)

    def strike(self, core):
        """Strikes a rune core from its left side."""
        self.hold(then=(f"place {core.center[0] - 50} {core.y - 4}",))
        self.frames("right", count=2)
        for _ in range(5):
            self.frames("attack", count=3)
            self.frames(count=20)

    def quit(self):
        self.tell("quit")
        self.program.wait()


def stands_on(knight, floor):
    return knight["onGround"] and any(
        -24 <= knight["x"] - surface.column * TILE <= TILE + 24 and abs(knight["y"] - surface.middle) < 40 for surface in floor
    )


class Walk:
    """Leads toward a floor, frame by frame. It may know cells with thorns that come and go, and may climb every wall."""

    def __init__(self, thorns=(), climbs=False):
        self.thorns, self.climbs = thorns, climbs
        self.last_x, self.still = 0, 0  # `still`: frames for which he has pushed against something
        self.jump = 0  # frames for which he still presses the jump; below 0 the frames since then
        self.side, self.pushes = "right", False

    @staticmethod
    def _effort(surface, x, y):
        """How hard a surface is to reach: its distance, and more if it is rock above him. He passes planks from below."""
        is_over_him = surface.middle < y - 30 and not surface.thin
        return abs(surface.column * TILE + TILE / 2 - x) + (3 * TILE if is_over_him else 0)

    def keys(self, knight, ways, floor, manner):
        """The keys to hold now; None when the floor lies right below his plank."""
        x, y = knight["x"], knight["y"]
        target = min((surface for surface in floor if not surface.deadly), key=lambda surface: self._effort(surface, x, y))
        distance = target.column * TILE + TILE / 2 - x
        self.still = self.still + 1 if self.pushes and abs(x - self.last_x) < 0.5 else 0
        is_stopped = self.still > 3
        is_below = target.middle > y + 30 and abs(distance) < 40
        direction = ("right" if distance > 0 else "left") if abs(distance) > 10 else ""
        if manner.wall and (is_below or target.middle < y - 120 + manner.margin):
            direction = manner.wall
        elif knight["onGround"] and is_below:
            if any(surface.thin for surface in ways.under(x, y)):
                return None
            return (self.side,)  # over the edge
        self.side, self.pushes = direction or self.side, bool(direction)
        if knight["onGround"]:
            way = -1 if direction == "left" else 1
            ahead, thorns = (int((x + way * margin) // TILE) for margin in (manner.margin, max(manner.margin, THORNS)))
            is_edge = not any(abs(height - y) < 70 and not deadly for height, _, deadly in ways.floors_at.get(ahead, ()))
            is_edge &= abs(distance) > DRIFT * (target.middle - y) + TILE / 2  # else the fall itself takes him there
            is_edge |= any(surface.deadly for surface in ways.under(thorns * TILE, y)) or (thorns, int((y - TILE / 2) // TILE)) in self.thorns
            if not manner.wall and self.jump < manner.press - 5:  # he has landed, and must let go of the key before he can jump again
                self.jump = min(self.jump, 0)
            is_above = target.middle < y - 8 and abs(distance) < 150 + manner.margin
            starts = self.jump <= -2 and (is_edge or is_above or is_stopped) and knight["state"] != "landOnGround"
        else:
            is_there = target.thin and y < target.middle and abs(distance) < 40  # he falls on it
            starts = (self.climbs or bool(manner.wall)) and is_stopped and self.jump <= -4 and target.middle < y + 20 and not is_there
        self.jump = manner.press if starts else self.jump - 1
        self.last_x = x
        return tuple(filter(None, (direction, "jump" if self.jump > 0 else "")))


def go(game, ways, floor, manner):
    """Runs and jumps toward a floor. Answers the health that it took, or None if he doesn't get there."""
    knight, walk = game.frames(), Walk()
    health = knight["hp"]
    for _ in range(PATIENCE):
        if stands_on(knight, floor):
            return health - knight["hp"]
        if knight["hp"] <= 0:
            return None
        keys = walk.keys(knight, ways, floor, manner)
        if keys is None:  # through the plank
            game.frames("down", count=2)
            game.frames("down", "jump", count=3)
        knight = game.frames(*keys or ())
    return None


class Step(NamedTuple):
    """How one step of the way is made. It begins at a surface, or where he stands if that is None."""

    begin: reach.Surface | None
    manner: Manner


RIDE = Step(None, MANNERS[0])


def make(game, ways, before, floor):
    """Goes one step of the way, from the floor before. Answers how, or None if he can't."""
    firm = [surface for surface in before if not surface.deadly]
    nearest = min(firm, key=lambda surface: min(abs(surface.column - other.column) for other in floor))
    begins = dict.fromkeys((nearest, firm[len(firm) // 2], firm[0], firm[-1]))
    painful = None
    for manner, begin in [(MANNERS[0], None), *itertools.product(MANNERS + CLIMBS, begins)]:
        if begin:  # else from where he stands
            game.place(begin)
        lost = go(game, ways, floor, manner)
        if lost == 0:
            return Step(begin, manner)
        if lost and not painful:
            painful = Step(begin, manner)
    game.place(next(surface for surface in floor if not surface.deadly))
    return painful


def without(level, kinds, types=()):
    """Removes things of these kinds. From arenas and ambushes it also removes things of these types, and the scenery, which
    only appears after the fight."""
    for name, group in level.groups.items():
        in_arena = name.startswith(("RuneGroup", "HiddenGroup"))
        group.things = [
            thing for thing in group.things if thing.kind not in kinds and not (in_arena and (thing.type in types or "." in thing.kind))
        ]


class Leg(NamedTuple):
    """A part of the way: to a rune core, or at last to the statue."""

    ways: reach.Reach
    steps: list  # (floor before, floor, how)
    core: object  # None at the statue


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
                if max(step) >= ways.first_ride:  # the board may be anywhere, or gone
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
