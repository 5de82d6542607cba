"""Plays a level as it is, with its enemies, and tells how it went: time, health, deaths, coins.

The player goes the way that the robot has learned without enemies, and returns to it if he gets off it. He fights the
enemies on his floor, and in an arena all enemies, also those above him. He holds his shield against shots, but takes no
notice of bombs. A step that fails three times is done for him and counted.
"""

import copy
import functools
import os
import re
import tempfile
from dataclasses import dataclass, field

import robot
import tmx
from fighter import LONGEST_FIGHT, PATIENCE, TRIES, Fighter
from model import TILE
from rider import Rider

LIMIT = 600  # seconds
MOST_TALKS = 8  # on one step

# What most players wear from the level with this number on: a set, or the helmet, armour, weapon and shield that they have
# bought. The chest in the castle, where one buys them, opens after level 1B.
OUTFITS = (
    (0, "freedom"),
    (2, "Helmet_00002 Armor_00002 Weapon_00023 Shield_00001"),
    (5, "Helmet_00002 Armor_00002 Weapon_00003 Shield_00001"),
    (11, "Helmet_00003 Armor_00003 Weapon_00003 Shield_00001"),
)


def outfit_for(key):
    number = int(re.search(r"\d+", key)[0])
    return next(outfit for first, outfit in reversed(OUTFITS) if first <= number)


@dataclass
class Report:
    seconds: float = 0
    coins: int = 0
    stars: int = 0
    lost: float = 0
    helped: list = field(default_factory=list)
    deaths: list = field(default_factory=list)
    hits: list = field(default_factory=list)  # (column, row, hit points, the enemies near him)
    talks: list = field(default_factory=list)
    slow: list = field(default_factory=list)  # (column, row, seconds)
    is_won: bool = False


class Player(Fighter):
    def __init__(self, level, folder, seed=None):
        easy = copy.deepcopy(level)
        robot.without(easy, robot.IN_THE_WAY, robot.FIGHT)
        self.legs = robot.learn(easy)
        thorns = {  # these come and go, and he leaps over them
            (thing.cell[0] + number, thing.cell[1])
            for thing in level.groups["HazardPair"].things
            if thing.kind == "hidden_bottom_pierce"
            for number in range(int(thing.name.split(".")[0]))
        }
        self.goal, self.goal_y = next((thing.center[0], thing.y) for thing in level.things() if thing.kind == "statue")
        path = os.path.join(folder, level.key + ".tmx")
        tmx.write(level, path)
        luck = [] if seed is None else [f"seed {seed}"]
        game = robot.Game(level.key, path, [f"wear {outfit_for(level.key)}", *luck])
        super().__init__(level, game, robot.Walk(thorns, climbs=True), Report())
        self.rider = Rider(self)

    def open_gate(self, core):
        """Strikes the rune core at which a part of the way ends."""
        last = self.frames + LONGEST_FIGHT * 50
        while self.frames < last and not self.is_dead():
            place = {"kind": "", "x": core.center[0], "y": core.y}
            balls = (thing for thing in self.seen["objects"] if thing["kind"] == "RuneCore")
            ball = next((ball for ball in balls if abs(ball["x"] - place["x"]) < 100 and abs(ball["y"] - place["y"]) < 130), place)
            if ball is place and self.is_shown(*core.center) and abs(place["x"] - self.knight["x"]) < 4 * TILE:
                return
            if not self.react():
                self.strike_ball(ball)
        self.report.helped.append(f"{core.cell[0]},{core.cell[1]}")
        self.game.strike(core)
        self.look()

    def place(self, floor, surface=None):
        """Puts him on this part of a floor, or on its first part without thorns and lava."""
        surface = surface or next(
            surface for surface in floor if not surface.deadly and (surface.column, int(surface.middle // TILE) - 1) not in self.way.thorns
        )
        self.game.hold()
        self.game.tell(f"place {surface.column * TILE + TILE // 2} {surface.middle - 4}")
        self.tick(frames=10)

    def stands_on(self, floor):
        if not self.rider.is_board(floor):
            return robot.stands_on(self.knight, floor)
        x, y = self.knight["x"], self.knight["y"]
        return self.knight["onGround"] and any(-24 <= x - left <= TILE + 24 and abs(top - y) < 20 for left, top in self.rider.cells(floor))

    def is_on_the_way(self, before):
        """Whether he is under way, and not on other firm ground."""
        x, y = self.knight["x"], self.knight["y"]
        columns = {int((x + aside) // TILE) for aside in (-24, 0, 24)}
        under = [index for column in columns for height, index, _ in self.ways.floors_at.get(column, ()) if abs(height - y) < 40]
        return not under or max(under) >= self.ways.first_ride or self.ways.floors.index(before) in under

    def is_dead(self):
        return not self.knight or self.knight["hp"] <= 0

    def revive(self, floor):
        """Notes his death, and lets him try again from this floor."""
        self.report.deaths.append(self.report.hits[-1][:2] + self.report.hits[-1][3:] if self.report.hits else "?")
        self.game.hold()
        for _ in range(20):
            self.tick(frames=25)
            if "Oops!" in self.seen["boxes"]:
                break
        self.tick(frames=50)
        if not self.is_dead() or "Oops!" not in self.seen["boxes"]:
            return  # a ticket has revived him, or he broke the statue as he died
        self.game.tell("tap Retry")
        self.game.tell("until knight.hp > 0 20")
        self.game.tell("until level.playing = true 20")
        self.look()
        self.health, self.room = self.knight["hp"], None
        self.place(floor)

    def reached(self):
        """How many steps of the way lie behind him; None while he is off the way."""
        if self.is_dead() or not self.knight["onGround"]:
            return None
        return max((number + 1 for number, (_, floor, _) in enumerate(self.steps) if self.stands_on(floor)), default=None)

    def go(self, number):
        """Goes one step of the way. Answers how many lie behind him then."""
        before, floor, step = self.steps[number]
        firm = max((i for i, (start, *_) in enumerate(self.steps[: number + 1]) if not self.rider.is_board(start)), default=0)
        ends = ((i, end) for i, (_, end, _) in enumerate(self.steps) if i >= number and not self.rider.is_board(end))
        last, end = next(ends, (number, floor))
        self.begun[number] = self.begun.get(number, 0) + 1
        tries, ticks, reactions, has_begun, is_lost = 3 if self.begun[number] > 4 else 0, 0, 0, False, False
        talks = len(self.report.talks)
        while self.frames < LIMIT * 50:
            if self.is_dead():
                self.revive(self.steps[firm][0])
                if firm < number:
                    return firm
                tries, ticks = tries + 1, 0
            reached = self.reached()
            if reached and (reached > number or reached < number and ticks > 20):
                return reached
            if (self.room or reactions < 900) and self.react():
                reactions += 1
                continue
            ticks += 1
            if self.knight["onGround"]:
                is_lost = not self.is_on_the_way(before)
            if ticks > (1500 if step is robot.RIDE else 350 + 12 * len(before)):
                tries, ticks = tries + 1, 0
                self.place(self.steps[firm][0], step.begin if step else None)
            if tries > 2 or len(self.report.talks) > talks + MOST_TALKS or not step:
                self.report.helped.append(f"{end[0].column},{int(end[0].middle // TILE)}")
                self.frames += 100  # as long as it would take
                self.place(end)
                return last + 1
            if step is robot.RIDE:
                if self.rider.has_broken(floor):
                    if not self.travel(self.ways.floors.index(end)):
                        self.tick()
                elif is_lost and self.rider.is_near(floor) and self.floor_of(self.knight) is not None:
                    self.rider.go(self.ways.floors[self.floor_of(self.knight)], floor)
                elif not is_lost or not self.travel(self.ways.floors.index(self.steps[firm][0])):
                    self.rider.go(before, floor)
                continue
            if is_lost and self.travel(self.ways.floors.index(floor)):
                continue
            x = step.begin.column * TILE + TILE / 2 - self.knight["x"] if step.begin else 0
            if not has_begun and ticks < 75 + 20 * len(before) and abs(x) > 20:
                self.walk([step.begin], robot.MANNERS[0])
            else:
                has_begun = True
                self.walk(floor, TRIES[ticks // PATIENCE % len(TRIES)] if tries and not step.manner.wall else step.manner)
        return len(self.steps)

    def finish(self):
        """Goes to the statue and breaks it."""
        while self.frames < (LIMIT + 240) * 50:
            if any(box.startswith("Congrat") for box in self.seen["boxes"]):
                self.report.is_won = True
                return
            if self.is_dead():
                self.revive(self.steps[-1][1] if self.steps else self.ways.floors[self.ways.easiest_way()[0]])
                continue
            if self.react():
                continue
            x = self.goal - self.knight["x"]
            if abs(x) > 85:
                before = self.knight["x"]
                self.tick("right" if x > 0 else "left")
                if self.knight and self.knight["onGround"] and abs(self.knight["x"] - before) < 1:
                    self.tick("right" if x > 0 else "left", "jump", frames=15)
            elif self.goal_y > self.knight["y"] + 60:  # through the plank above it
                self.tick("down")
                self.tick("down", "jump")
                self.tick(frames=30)
            elif abs(x) < 45:
                self.tick("left", frames=12)  # too near to strike it
            else:
                self.strike("right" if x > 0 else "left")

    def play(self):
        for leg in self.legs:
            self.ways, self.steps, self.road = leg.ways, leg.steps, functools.cache(leg.ways.easiest_way)
            number, self.begun = 0, {}
            while number < len(self.steps):
                start = self.frames
                floor = self.steps[number][1]
                number = self.go(number)
                if self.frames - start > 500:
                    self.report.slow.append((floor[0].column, int(floor[0].middle // TILE), (self.frames - start) // 50))
            if leg.core:
                self.open_gate(leg.core)
        self.finish()
        report = self.report
        report.seconds = self.frames / 50
        end = self.game.tell("state wallet stars")
        report.coins, report.stars = end["wallet"]["coins"], end["stars"]
        self.game.quit()
        return report


def play(level, seed=None):
    """Plays the level once, and answers the report. The same seed brings the same luck."""
    with tempfile.TemporaryDirectory() as folder:
        return Player(level, folder, seed).play()
