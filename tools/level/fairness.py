"""What a player may expect of every level: he sees what comes, he can stop where he must read, and nothing is out of order."""

import itertools

from game import BOSS_LEVELS, FLYERS, GHOSTS, ORCS, TILE
from ground import Ground
from terrain import BLOCKS, PLATFORM, POST
from walls import RIMS

SHOPS = ("merchant", "healer", "ticket")
PRIZES = ("coin", "star", "key", "chest")
SIGN_WIDTH = 160
EARSHOT = 171  # pixels between the middles of a sign and of a character who speaks
LONG_FALL = 4  # rows; a player who falls farther hasn't seen the ground
SLOPES_FROM = 5  # colliders with a higher number are slopes or low ground: they don't fill their cell
RUN_OUT = 6  # cells that must be safe where he lands, on the way to the statue; three on the way back

# Coins, keys and chests. A level with more chests than keys needs a healer, who sells keys; a challenge doesn't.
CONTENTS = {
    **dict.fromkeys(("0Av2", "0Bv2", "0Cv2", "1Av2", "1Bv2"), (50, 1, 1)),
    **dict.fromkeys(("2Av2", "2Bv2", "3Av2", "3Bv2"), (60, 1, 1)),
    **dict.fromkeys(("4", "6Av2", "6Bv2", "7Av2", "7Bv2"), (60, 1, 2)),
    **dict.fromkeys(("8Av2", "8Bv2", "9"), (65, 2, 2)),
    **dict.fromkeys(("11Av2", "11Bv2", "12Av2", "12Bv2", "13", "14"), (70, 2, 3)),
    **dict.fromkeys(("16Av2", "16Bv2", "17", "18", "19"), (75, 2, 4)),
    **{"5": (35, 1, 2), "10": (40, 2, 3), "15": (35, 2, 4), "20": (30, 2, 5)},
    **{"Chal_0": (15, 0, 0), "Chal_1": (30, 0, 0), "Chal_2": (30, 0, 0)},
}
LATER_CHALLENGES = (50, 0, 1)


class Fairness(Ground):
    def __init__(self, level, ways):
        super().__init__(level, ways)
        self.enemies = [thing for thing in level.things("Marker$|HiddenGroup|RuneGroup") if thing.kind in ORCS + FLYERS + GHOSTS]
        self._picture()
        self._contents()
        self._spikes()
        self._enemies()
        self._places_of_rest()
        self._talks()
        self._goal()
        self._falls()
        for name, group in level.groups.items():
            if name.startswith("RuneGroup"):
                self._arena(name, group)

    def _tell(self, text):
        self.errors.append(text)

    # The rules

    def _picture(self):
        for column in range(1, self.level.width):
            if self._is_solid(column, 0) != self._is_solid(column - 1, 0):
                self._tell(f"one climbs over the upper edge beside column {column}: rock ends below it, or closes over the way")

        for column, row in self.level.layers["Terrain"]:
            if self.level.collider(column, row) in BLOCKS and (self.level.collider(column, row + 1) or 0) > SLOPES_FROM:
                self._tell(f"rock hangs over a slope at {column},{row}")

        walls = {cell for cell, (_, tile) in self.level.layers["PlatformExtend"].items() if tile not in (POST, *RIMS) and not self._is_solid(*cell)}
        for column, row in sorted(walls):
            below = next((other for other in range(row + 1, self.level.height) if not self._is_free(column, other) or (column, other) in walls), None)
            if (column, row + 1) not in walls and (below is None or (column, below) not in walls and below > row + 1):
                self._tell(f"a back wall hangs in the air at {column},{row}")

    def _contents(self):
        kinds = [thing.kind for thing in self.level.things()]
        coins, keys, chests = (kinds.count(kind) for kind in ("coin", "key", "chest"))
        expected = CONTENTS.get(self.level.key, LATER_CHALLENGES if self.level.key.startswith("Chal_") else None)
        if expected and ((keys, chests) != expected[1:] or not 0 <= coins - expected[0] <= 5):
            self._tell(f"{coins} coins, {keys} keys and {chests} chests instead of {expected[0]}, {expected[1]} and {expected[2]}")
        if chests > keys and self.level.key[0].isdigit() and "healer" not in kinds:
            self._tell("more chests than keys, and no healer who sells some")

    def _spikes(self):
        behind = {"bottom": (0, 1), "top": (0, -1), "left": (-1, 0), "right": (1, 0)}
        for (column, row), thing in self.spikes.items():
            i, j = next(step for side, step in behind.items() if side in thing.kind)
            if self._is_free(column + i, row + j) or not self._is_free(column, row) and "bottom" not in thing.kind:
                self._tell(f"spikes grow out of nothing at {column},{row}")

    def _enemies(self):
        for enemy in self.enemies:
            column, row = enemy.cell
            if enemy.kind in ORCS:
                floor = self._floor_under(enemy)
                ends = {floor[0].column - 1, floor[-1].column + 1} if floor else {column}
                if any((column + i, row) in self.spikes for i in (-1, 0, 1)) or all((end, row) in self.spikes for end in ends):
                    self._tell(f"dies on spikes before he is seen: {enemy}")
            elif enemy.kind in ("bat", "purple_bat"):
                if not all(self._is_free(column + i, row) for i in range(-2, 3)):
                    self._tell(f"needs two free cells on both sides: {enemy}")
            elif enemy.kind == "bee" and not (self._is_free(column, row + 1) and self._is_free(column, row + 2)):
                self._tell(f"needs two free cells below: {enemy}")
            if not self._is_free(column, row) and enemy.kind in FLYERS + GHOSTS:
                self._tell(f"flies in the ground: {enemy}")

    def _places_of_rest(self):
        """No flyer disturbs a player who reads or buys, and no orc walks to a shop."""
        things = self.level.things()
        for thing in things:
            is_sign = thing.type == "Conversations" and "dialogType" in thing.properties
            if not is_sign and thing.kind not in SHOPS:
                continue
            column, row = thing.cell
            floor = self._floor_under(thing)
            for enemy in self.enemies:
                across, down = abs(enemy.cell[0] - column), abs(enemy.cell[1] - row)
                if enemy.kind in FLYERS and across < 6 and down < 6:
                    self._tell(f"{enemy} disturbs a player at {thing}")
                elif thing.kind in SHOPS and enemy.kind in ORCS and floor and self._floor_under(enemy) is floor:
                    self._tell(f"{enemy} walks to {thing}")

    def _talks(self):
        """No character speaks to a player who reads a sign, and no two characters speak at once."""
        things = self.level.things()
        for sign in (thing for thing in things if thing.type == "Conversations" and "dialogType" in thing.properties):
            for other in (thing for thing in things if thing.kind in (*SHOPS, "chest")):
                across, down = abs(sign.x + SIGN_WIDTH / 2 - other.center[0]), abs(sign.cell[1] - other.cell[1])
                if across < EARSHOT and down < 3:
                    self._tell(f"{sign} speaks together with {other}")
        for thing, other in itertools.combinations((thing for thing in things if thing.kind in (*SHOPS, "chest")), 2):
            if abs(thing.cell[0] - other.cell[0]) < 3 and abs(thing.cell[1] - other.cell[1]) < 2:
                self._tell(f"{thing} speaks together with {other}")

    def _goal(self):
        column, row = self.statue.cell
        floor = self._floor_under(self.statue)
        if any(self.level.collider(column + i, row - j) == PLATFORM for i in (-1, 0, 1) for j in range(5)):
            self._tell(f"a plank goes through {self.statue}")
        for thing in self.level.things("Marker$") if floor else ():
            if thing.kind in ORCS and self._floor_under(thing) is floor:
                self._tell(f"{thing} walks to {self.statue}")

    def _falls(self):
        """A player who walks over an edge must not land in something that he could not see."""
        orcs = [thing.cell for thing in self.level.things("Marker$") if thing.kind in ORCS]
        ahead = 1 if self.statue.x > self.start.x else -1
        for floor in self.ways.walked:
            for end, side in ((floor[0], -1), (floor[-1], 1)):
                column, top = end.column + side, int(end.middle // TILE)
                if end.deadly or not all(self._is_free(column, top - i) for i in range(2)):
                    continue
                bottom = next((row for row in range(top, self.level.height) if not self._is_free(column, row)), None)
                if bottom is None or bottom - top <= LONG_FALL:
                    continue
                landing = [(column + side * i, bottom - 1) for i in range(RUN_OUT if side == ahead else 3)]
                landing = list(itertools.takewhile(lambda cell: self._is_free(*cell), landing))
                if all(cell in self.spikes for cell in landing):
                    continue  # a bed of nothing but spikes is an abyss, and one sees that from above
                dangers = [cell for cell in landing if cell in self.spikes or cell in orcs]
                if dangers:
                    self._tell(f"a player who falls from {end.column},{top} meets what he could not see at {dangers[0][0]},{dangers[0][1]}")

    def _arena(self, name, group):
        wall = next((thing for thing in group.things if thing.type == "DynamicWall"), None)
        if not wall:
            return
        first, last = int(wall.x // TILE) - 1, int((wall.x + wall.width) // TILE)
        top, floor = int(wall.y // TILE), int((wall.y + wall.height) // TILE)
        for column in (first, last):
            if any(self._is_solid(column, row) for row in range(top, floor)):
                self._tell(f"{name}: the wall at column {column} stands in the ground")
            elif self._is_free(column, floor) or self.level.collider(column, floor) == PLATFORM:
                self._tell(f"{name}: the wall at column {column} does not end on the ground")
        for thing in self.level.things() if self.level.key in BOSS_LEVELS else ():
            if thing.cell[0] > last and (thing.kind in PRIZES or thing.properties.get("dialogType") == "photo"):
                self._tell(f"{thing} comes after the statue, which ends the level")
        # The light around an arena stops only the knight. An orc would walk out, and then be put back to its post.
        for thing in group.things:
            ground = self._floor_under(thing) if thing.kind in [*ORCS, "statue"] else None
            if ground and (ground[0].column < first or ground[-1].column > last):
                who = "the boss" if thing.kind == "statue" else thing
                self._tell(f"{name}: {who} can walk out: the ground needs a step at both ends")
        opens_by_itself = any(thing.type == "PlatformMoving" or thing.kind == "statue" for thing in group.things)
        for column in range(first + 3, last - 2) if not opens_by_itself else ():  # chance puts the core there
            if self._is_solid(column, floor - 2):
                self._tell(f"{name}: its core may lie in the ground at {column},{floor - 2}")
        trigger = next((thing for thing in group.things if thing.type == "Trigger"), None)
        if trigger:
            column, row = trigger.cell[0], int(trigger.y // TILE)
            above = itertools.takewhile(lambda other: not self._is_solid(column, other), range(row - 1, -1, -1))
            if any((column, other) in self.ways.touched for other in above if other < row - 1) or (trigger.y + trigger.height) // TILE < floor:
                self._tell(f"{name}: one can pass by the trigger at column {column}, which must fill the room")
            start = self._floor_at(column, floor)
            for thing in group.things if start else ():
                ground = self._floor_under(thing) if thing.kind in ORCS else None
                if ground and not self.ways.easiest_way(self.ways.floors.index(start), self.ways.floors.index(ground)):
                    self._tell(f"{name}: the fight never ends, since nobody gets up to {thing}")
