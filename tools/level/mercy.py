"""Nobody dies but by his own mistake: he sees what kills, has room where he lands, and waits for nothing for long.

A level that breaks a rule on purpose says so in its text, above its groups: `allow RULE COLUMN,ROW why`.
"""

import itertools

from game import BOSS_LEVELS, FLYERS, ORCS, TILE
from ground import Ground
from terrain import GROUND

SEEN_BELOW = 1  # rows; a bed of thorns that lies deeper is not seen from the floor beside it
ROOM_TO_LAND = 3  # cells between an edge over death and an enemy that waits there
UNDER_A_ROOF, BESIDE_AN_ORC = 2, 3  # free rows
SURPRISE = 3  # cells to each side of the way into a fight, where no orc appears; chance moves orcs by one
THICK = 2  # rows of a ceiling that a leap off the head of an orc can't pass
LONGEST_WAIT = 8  # seconds until a lift comes back
QUICKEST_LIFT = 5.5  # cells a second; a quicker one passes through a knight who stands at its lower end
PACE = 0.925  # seconds that pass in a level during one real second
ROCK_BELOW = 3  # rows from a floor to the end of the map, where thumbs cover the picture
WIDEST_SCREEN = 29  # columns
HANGS_OVER = {"hawk": 3, "bee": 2}  # how many rows above a knight they may hang and still notice him
TOYS_APART = 2  # cells between scenery and plates out of which thorns come

# A run against the clock: cells that a good player covers in a second, forward and up, and seconds that a ride takes
FORWARD, UP, RIDE = 7.3, 12, 1.5
PER_COIN, PER_ENEMY = 0.25, 1.5  # seconds that each takes off his time
GIVEN_BACK = 0.5  # the largest share of his time that they may take off


class Mercy(Ground):
    def __init__(self, level, ways):
        super().__init__(level, ways)
        self.orcs = [thing for thing in level.things("Marker$|HiddenGroup") if thing.kind in ORCS]
        self.lava = {cell for thing in level.things("Hazard$") if thing.properties.get("material") == "lava" for cell in thing.cells()}
        self.unused = dict(level.allowed)
        self._thorns()
        self._edges()
        self._roofs()
        self._ceilings()
        self._rooms()
        self._surprises()
        self._toys()
        self._lifts()
        self._frame()
        self._flyers()
        if level.key[0].isdigit() and level.key not in BOSS_LEVELS:
            self._race()
        self.errors += [f'nothing has to be allowed: "{rule}" at {column},{row}' for rule, column, row in self.unused]

    def _tell(self, rule, column, row, text):
        self.unused.pop((rule, column, row), None)
        if (rule, column, row) not in self.level.allowed:
            self.errors.append(f"{rule} {column},{row}: {text}")

    def _below(self, column, row):
        """The first row from here down that isn't free; None over an abyss."""
        return next((other for other in range(row, self.level.height) if not self._is_free(column, other)), None)

    def _ends(self):
        """Where he can walk over an edge: (column of the last cell, side, row of its ground, row of the ground
        below the edge or None over an abyss)."""
        for floor in self.ways.walked:
            for end, side in ((floor[0], -1), (floor[-1], 1)):
                column, top = end.column + side, int(end.middle // TILE)
                if not end.deadly and 0 <= column < self.level.width and self._is_free(column, top) and self._is_free(column, top - 1):
                    yield end.column, side, top, self._below(column, top)

    def _thorns(self):
        beds = {cell for cell, thing in self.spikes.items() if thing.kind == "bottom_pierce"}
        walked = {(surface.column, int(surface.middle // TILE)) for surface in itertools.chain(*self.ways.walked)}
        for column, row in sorted(beds):
            if (column - 1, row) in beds:
                continue
            last = next(other for other in itertools.count(column) if (other + 1, row) not in beds)
            for bank in (column - 1, last + 1):
                top = next((other + 1 for other in range(row, -1, -1) if not self._is_solid(bank, other)), 0)
                if row - top > SEEN_BELOW and (bank, top) in walked:
                    self._tell("thorns", column, row, f"nobody sees them from the floor at {bank},{top}, {row - top} rows above")
                    break

    def _edges(self):
        deadly = {}  # (column, row) of an edge: its side
        for column, side, top, below in self._ends():
            fall = [(column + side, row) for row in range(top, below or self.level.height)]
            if below is None or fall[-1] in self.spikes or self.lava.intersection(fall):
                deadly[column, top] = side
        for orc in self.orcs:
            floor = self._floor_under(orc)
            for end in (floor[0], floor[-1]) if floor else ():
                if abs(end.column - orc.cell[0]) <= ROOM_TO_LAND and (end.column, int(end.middle // TILE)) in deadly:
                    self._tell("edge", *orc.cell, f"{orc} waits where one lands or leaps off")

    def _roofs(self):
        stands = {(orc.cell[0] + i, orc.cell[1] + 1) for orc in self.orcs for i in range(-2, 3)}
        low = {}
        for surface in itertools.chain(*self.ways.walked):
            row = int(surface.middle // TILE)
            if surface.left == surface.right and not surface.deadly and self._is_solid(surface.column, row):
                room = BESIDE_AN_ORC if (surface.column, row) in stands else UNDER_A_ROOF
                free = next((i for i in range(room) if self._is_solid(surface.column, row - 1 - i)), room)
                if free < min(room, row):
                    low[surface.column, row] = f"{free} free rows instead of {room}"
        for column, row in sorted(low):
            if (column - 1, row) not in low:
                self._tell("roof", column, row, low[column, row])

    def _ceilings(self):
        """The knight must not get up through a ceiling. What stops him at a thin one is an unseen collider in the air below
        it. That collider is missing in rooms one row high, and where he could walk into it from a floor beside it. There
        the ceiling must be thicker. It must also be thicker above an orc, since the knight leaps off its head."""
        for column, row in self.level.layers["Terrain"]:
            is_floor = self.level.collider(column, row) == GROUND
            if is_floor and row + 2 < self.level.height and self._is_free(column, row + 1) and self.level.collider(column, row + 1) is None:
                self._tell("ceiling", column, row, "one gets up through it: thicker, or more room below")
        thin = {}
        for orc in (thing for thing in self.level.things("Marker$|HiddenGroup|RuneGroup") if thing.kind in ORCS):
            for surface in self._floor_under(orc) or ():
                top = int(surface.middle // TILE) - 1
                ceiling = next((row for row in range(top, top - BESIDE_AN_ORC - 1, -1) if self._is_solid(surface.column, row)), None)
                if ceiling and any(self._is_free(surface.column, ceiling - i) for i in range(1, THICK)):
                    thin[surface.column, ceiling] = orc
        for (column, row), orc in sorted(thin.items()):
            if (column - 1, row) not in thin:
                self._tell("ceiling", column, row, f"too thin to stop a knight who leaps off {orc}")

    def _rooms(self):
        """Chance moves the orcs of an arena by a cell; an orc outside the arena's light can't be beaten."""
        for group in (group for name, group in self.level.groups.items() if name.startswith("RuneGroup")):
            held = {column for thing in group.things if thing.type == "DynamicWall" for column, _ in thing.cells()}
            for orc in (thing for thing in group.things if thing.kind in ORCS):
                column, row = orc.cell
                columns = held & {surface.column for surface in self._floor_under(orc) or ()}
                if not all(column + i in columns and self._is_free(column + i, row) for i in (-1, 1)):
                    self._tell("room", column, row, f"{orc} needs a free cell with floor on both sides, within the light of the arena")

    def _surprises(self):
        """No orc appears where the player comes into a fight or an ambush."""
        for name, group in self.level.groups.items():
            for trigger in (thing for thing in group.things if thing.type == "Trigger"):
                edge, rows = self._entrance(trigger)
                wave = "1" if name.startswith("RuneGroup") else trigger.name
                for orc in (thing for thing in group.things if thing.kind in ORCS and thing.name == wave):
                    column, row = orc.cell
                    if edge - SURPRISE <= column < edge + SURPRISE and any(abs(row + 1 - other) < 2 for other in rows):
                        self._tell("surprise", column, row, f"{orc} appears where one comes in, within {SURPRISE} cells of column {edge}")

    def _entrance(self, trigger):
        """The column at whose left edge one enters the trigger, coming from the start, and the rows of the ground there."""
        first, last = int(trigger.x // TILE), int((trigger.x + trigger.width) // TILE) - 1
        top, bottom = trigger.y - TILE, trigger.y + trigger.height + TILE
        inside = {index for y, index, _ in self.ways.floors_at[first] + self.ways.floors_at[last] if top < y <= bottom}
        way = min((way for index in inside if (way := self.ways.easiest_way(end=index))), key=len, default=[])
        before = self.ways.floors[way[-2]] if len(way) > 1 else self._floor_under(self.start)
        edge, beside = (first, first - 1) if before[0].column < first else (last + 1, last + 1)
        if first <= before[0].column and before[-1].column <= last:  # from below or above
            return edge, [int(before[0].middle // TILE)]
        return edge, [int(y // TILE) for y, _, _ in self.ways.floors_at.get(beside, ()) if top < y <= bottom]

    def _toys(self):
        plates = [cell for cell, thing in self.spikes.items() if thing.kind == "hidden_bottom_pierce"]
        for toy in self.level.things("Level Objects[1-9]$"):  # 10 is the sky
            if "." not in toy.kind or toy.kind.endswith((".hang", ".high")) or toy.kind.startswith("sign"):
                continue
            first, last = toy.x // TILE - TOYS_APART, (toy.x + self.level.sets.pictures[toy.kind][1]) // TILE + TOYS_APART
            if any(first <= column <= last and row == toy.cell[1] for column, row in plates):
                self._tell("toy", *toy.cell, f"{toy} says that the ground is firm, where thorns come out of it")

    def _lifts(self):
        shafts = {}
        for lift in self.level.things("Hazard$"):
            speed = float(lift.properties.get("tileSpeedY") or 0)
            if lift.type == "PlatformMoving" and speed:
                shafts.setdefault((lift.x, lift.y), []).append(2 * (lift.height / TILE - 1) / abs(speed) / PACE)
                if abs(speed) > QUICKEST_LIFT:
                    self._tell("lift", *lift.cell, f"it is too quick to lift anybody: {QUICKEST_LIFT} at most")
        for (x, y), rounds in shafts.items():
            if (wait := min(rounds) / len(rounds)) > LONGEST_WAIT:
                self._tell("lift", int(x // TILE), int(y // TILE), f"one waits {wait:.0f} s for it")

    def _frame(self):
        if self.level.width < WIDEST_SCREEN:
            self._tell("frame", 0, 0, f"{self.level.width} columns don't fill the widest screens, {WIDEST_SCREEN} do")
        lowest = max((int(surface.middle // TILE), surface.column) for floor in self.ways.walked for surface in floor)
        if self.level.height - lowest[0] < ROCK_BELOW:
            self._tell("frame", lowest[1], lowest[0], "thumbs cover this floor: more rows below it")

    def _flyers(self):
        for flyer in self.level.things("Marker$"):
            if flyer.kind not in FLYERS or flyer.kind not in HANGS_OVER:
                continue
            column, row = flyer.cell
            grounds = [self._below(column + i, row) for i in range(-4, 5) if 0 <= column + i < self.level.width]
            height = min((ground - 1 - row for ground in grounds if ground), default=None)
            if height is not None and height > HANGS_OVER[flyer.kind]:
                self._tell("flyer", column, row, f"{flyer} hangs {height} rows above the ground, too high to notice the knight")

    def _race(self):
        """Coins and enemies on the road may take at most half of a player's time off the clock. Side ways and arenas may be
        as rich as they like."""
        indices = self.ways.easiest_way()
        x, y = self.start.center
        seconds = RIDE * sum(index >= self.ways.first_ride for index in indices)
        road = set()
        for floor in (self.ways.floors[index] for index in indices):
            ahead = min(max(x, floor[0].column * TILE), (floor[-1].column + 1) * TILE)
            seconds += abs(ahead - x) / TILE / FORWARD + max(0, y - floor[0].middle) / TILE / UP
            x, y = ahead, floor[0].middle
            road.update((surface.column, int(surface.middle // TILE) - height) for surface in floor for height in range(1, 5))
        seconds += abs(self.statue.center[0] - x) / TILE / FORWARD
        things = [thing.kind for thing in self.level.things("Marker$") if thing.cell in road]
        given = PER_COIN * things.count("coin") + PER_ENEMY * sum(kind in ORCS + FLYERS for kind in things)
        if given > GIVEN_BACK * seconds:
            self._tell("race", *self.start.cell, f"the road takes {seconds:.0f} s, and its coins and enemies give {given:.0f} s back")
