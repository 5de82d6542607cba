"""Dresses a level: plants and pillars on the ground, things that hang, wings in front, the painted scene behind."""

import itertools

from backdrop import Backdrop
from model import COATS, TILE, Group, Thing, like
from open_air import OpenAir
from terrain import BLOCKS, GROUND, PLATFORM, POST
from walls import RIMS, WINDOW

HIGHEST = 5  # row; above it are roofs on which nobody gets
SMALL = "abcdfabegc"  # what stands on the ground, the first three more often
LOW = "c"  # under low planks and rock
FROM_PLATES = 4  # columns between the middle of a toy and a plate out of which thorns come
EARTH = ("mouse", "shell", "worm", "wheel", "tea", "bone")  # animals that live in the ground, and things that lie there
FROZEN = ("mammoth", "fish", "orc", "cod", "wheel")
MASONRY = ("prisoner", "crest", "innkeeper", "sun", "sleepers", "ring")
VIEW = 8  # rows
BELOW_ROAD = 6  # rows; what stands deeper in the earth is seen from caves only
BEAMS = range(4, 8)  # rows that light from a window may reach down
# Pixels from the left edge of a beam's picture to the window, and columns that the beam goes to the left in each row
BEAM_LEFT, BEAM_SLOPE = 224, 0.6
OWN, COMMON = "abcde", "fg"  # roles of small toys: those that a coat may bring along, and others that stand among them


def dress(level):
    dresser = Dresser(level)
    backdrop = OpenAir(dresser) if level.coat and level.coat.air else Backdrop(dresser)
    painted = backdrop.things()
    dresser.keep_free(thing for thing in painted if thing.kind.endswith(".hearth"))
    level.properties.setdefault("weather", like(level.worlds[0]))
    level.groups.setdefault("Level Objects2", Group()).things += dresser.on_the_ground()
    level.groups["StaticFG"].things += [*dresser.in_the_ground(), *dresser.wings(), *dresser.light()]
    if near := backdrop.near():
        level.groups.setdefault("Level Objects10", Group()).things += near
    level.groups["Background"].things[:0] = painted


class Dresser:
    def __init__(self, level):
        self.level = level
        self.seed = sum(map(ord, level.properties.get("title", "x")))
        self.busy = set()
        for thing in level.things("Marker|Hazard|Rune|Level Objects"):
            column, row = thing.cell
            if thing.kind:
                is_by_hand = "." in thing.kind  # signs, and scenery
                wide = is_by_hand or thing.kind in ("statue", "merchant", "chest", "healer", "ticket")
                self.busy.update((column + beside, row) for beside in ((-1, 0, 1) if wide else (0,)))
        self.bridged = {cell for area in level.groups["Hazard"].things if not area.kind for cell in area.cells()}  # boards and pools
        self.wet = {(column + i, row + j) for column, row in self.bridged for i in (-1, 0, 1) for j in (-1, 0)}
        # No toy stands near hidden thorns, since it would make the ground look firm.
        for plates in (thing for thing in level.things("Hazard") if thing.kind == "hidden_bottom_pierce"):
            column, row = plates.cell
            self.busy.update((column + i, row) for i in range(-FROM_PLATES, int(float(plates.name or 1)) + FROM_PLATES))

    def keep_free(self, pictures):
        """Lets nothing stand before these pictures."""
        for picture in pictures:
            first, last = int(picture.x // TILE) - 1, int((picture.x + self.level.sets.pictures[picture.kind][1]) // TILE) + 1
            self.busy.update((column, row) for column in range(first, last + 1) for row in range(self.level.height))

    def chance(self, column, row, count):
        """One of `count` numbers, always the same for a cell of this level."""
        return ((column * 73856093 ^ row * 19349663 ^ self.seed * 83492791) >> 5) % count

    def is_full(self, column, row):
        inside = 0 <= column < self.level.width and 0 <= row < self.level.height
        return not inside or (self.level.collider(column, row) in BLOCKS and (column, row) in self.level.layers["Terrain"])

    def is_open(self, column, row):
        """Whether this cell is in the open air: not ground, board, pool or indoors."""
        return not self.is_full(column, row) and (column, row) not in self.bridged and not self.is_indoors(column, row)

    def is_flat(self, column, row):
        return self.level.collider(column, row) == GROUND and not self.is_full(column, row - 1)

    def room_above(self, column, row):
        """How many rows above the ground the lowest rock or plank is, up to 9."""
        for height in range(1, 9):
            planks = (self.level.collider(column + beside, row - height) == PLATFORM for beside in (-1, 0, 1))
            if self.is_full(column, row - height) or any(planks):
                return height
        return 9

    def world(self, column, row):
        file, _ = self.level.layers["Terrain"].get((column, row), (self.level.worlds[0], 0))
        return file.removesuffix("_tiles")

    def on_the_ground(self):
        things = []
        last = last_tall = -20
        before = ""
        for column in range(1, self.level.width - 1):
            for row in range(HIGHEST, self.level.height):
                if self._can_hang(column, row):
                    things.append(self._toy("hang", column * TILE, (row + 3) * TILE - 4, column, row))
                if not self._can_stand(column, row):
                    continue
                left = column * TILE - 48
                if column - last_tall > 8 and self._has_room_for_tall(column, row) and self.chance(column, row, 3) < 2:
                    things.append(self._toy(("tall", "tall2")[self.chance(row, column, 2)], left, row * TILE + 5, column, row))
                    last = last_tall = column
                elif column - last > 1 and self.chance(column, row, 7) < 5:
                    choice = self._small(self.world(column, row)) if self.room_above(column, row) > 2 else LOW
                    choice = choice.replace(before, "")
                    if not choice:
                        continue
                    small = choice[self.chance(column, row, len(choice))]
                    before = small
                    things.append(self._toy(small, left + self.chance(row, column, 24) - 12, row * TILE + 4, column, row))
                    last = column
        return [thing for thing in things if thing.kind]

    def _toy(self, role, x, y, column, row):
        return Thing(self.level.sets.scenery(self.world(column, row), role), x, y)

    def _small(self, world):
        """The roles among which a small toy is chosen. Most are those that the coat brings along."""
        own = "".join(role for role in OWN if f"{world}.{role}" in self.level.sets.pictures)
        return 3 * own + COMMON if world in COATS and own else SMALL

    def _has_room_for_tall(self, column, row):
        """Whether a tall toy may stand here: not in pits, not before the castle's windows, and not behind things to collect."""
        if self.level.worlds[0] == "castle":
            return False
        around = [(column + beside, row - height) for beside in (-1, 0, 1) for height in range(1, 6)]
        in_pit = self.is_full(column - 3, row - 1) or self.is_full(column + 3, row - 1)
        return not in_pit and self.room_above(column, row) > 5 and not any(cell in self.busy for cell in around)

    def _can_stand(self, column, row):
        above = (column, row - 1)
        is_free = above not in self.busy and above not in self.wet and not self.is_indoors(*above)
        return is_free and all(self.is_flat(column + i, row) for i in (-1, 0, 1))

    def is_indoors(self, column, row):
        """Whether a back wall hides what is painted behind this cell, except through windows."""
        return self.level.layers["PlatformExtend"].get((column, row), (None, POST))[1] not in (POST, *RIMS)

    def _can_hang(self, column, row):
        return (
            row + 3 < self.level.height
            and not self.is_indoors(column, row + 1)
            and all(self.is_full(column + beside, row) for beside in (-1, 0, 1))
            and not any(self.is_full(column, row + depth) for depth in range(1, 5))
            and self.chance(column, row, 6) == 0
        )

    def in_the_ground(self):
        """Things in the earth where one sees much of it: in walls beside the way, and under flat ground."""
        things, taken = [], []
        for is_in_wall in (True, False):
            turn = itertools.count(1 if is_in_wall else 0)  # walls begin with a window
            for column in range(2, self.level.width - 5):
                for row in reversed(range(HIGHEST, self.level.height - 3)):
                    if not (self._is_wall(column, row) if is_in_wall else self._is_cellar(column, row)):
                        continue
                    world = self.world(column, row)
                    is_free = all(abs(column - i) >= 11 or abs(row - j) >= 6 for i, j in taken)
                    is_thin = is_in_wall and not self.is_full(column + 3, row)  # a wall of four columns
                    around = ((column + i, row + j) for i in range(-1, 3 if is_thin else 4) for j in range(-1, 4))
                    if is_free and like(world) != "cloud" and all(self.is_full(*cell) for cell in around):
                        left = column * TILE - (TILE / 2 if is_thin else 0)
                        things.append(Thing(self._relic(world, next(turn), is_in_wall), left, (row + 2) * TILE + 8))
                        taken.append((column, row))
        return things

    def _is_wall(self, column, row):
        return any(all(not self.is_full(side, row + j) for j in (0, 1)) for side in (column - 2, column + 4))

    def _is_cellar(self, column, row):
        return self.is_flat(column, row - 1) and self.is_flat(column + 2, row - 1) and self.chance(column, row, 3) == 0

    def _relic(self, world, number, is_in_wall):
        """The kind of the thing with this number. Every third one is the level's own carving, if it has one. The others are
        windows in walls of masonry, and elsewhere what may lie in such ground."""
        if number % 3 == 0 and (own := self.level.sets.scenery(world, "carving")):
            return own
        ground = like(world)
        kinds = FROZEN if ground == "ice" else EARTH if ground in ("forest", "snow", "darkCloud") else MASONRY
        if is_in_wall and kinds is MASONRY:
            return "ground.window"
        return f"ground.{kinds[(number // 2 + self.seed) % len(kinds)]}"

    def wings(self):
        """Dark leaves in front, cut off by the lower edge of the view. They stand only where the ground is 3 to 5 rows
        deep, and not before caves."""
        things = []
        for zone in self.level.groups["Boundaries"].things:
            bottom = int((zone.y + zone.height) // TILE) - 1
            column, end = int(zone.x // TILE) + 5, (zone.x + zone.width) // TILE - 5
            while column < end:
                if self._is_earth(column, bottom, 3) and not any(self.is_indoors(column + i, bottom - j) for i in range(-1, 4) for j in range(VIEW)):
                    if not self._is_earth(column, bottom, BELOW_ROAD):
                        things.append(self._toy("wing", column * TILE - 32, zone.y + zone.height + 14, column, bottom))
                    column += 15 + self.chance(column, bottom, 14)
                else:
                    column += 1
        return things

    def _is_earth(self, column, bottom, rows):
        return all(self.is_full(column + i, bottom - j) for i in range(-1, 4) for j in range(rows))

    def light(self):
        """The light that falls through the windows of halls, as far as nothing stands in its way."""
        name = "night" if self.level.light == "night" or like(self.level.worlds[0]) == "darkCloud" else "day"
        for (column, row), (_, tile) in list(self.level.layers["PlatformExtend"].items()):
            if tile != WINDOW[0][0]:
                continue
            free = itertools.takewhile(lambda depth: self._lets_light_through(column, row, depth), range(BEAMS[-1]))
            length = sum(1 for _ in free)
            if length in BEAMS:
                yield Thing(f"light.{name}{length}", column * TILE - BEAM_LEFT, (row + length) * TILE)

    def _lets_light_through(self, column, row, depth):
        first = column - int(BEAM_SLOPE * depth)
        cells = [(i, row + depth) for i in range(first, column + 2)]
        return all(not self.is_full(*cell) and self.is_indoors(*cell) and not self._is_hatch(*cell) for cell in cells)

    def _is_hatch(self, column, row):
        """Whether planks close a gap in a floor here."""
        beside = [column, column]
        for side, step in enumerate((-1, 1)):
            while self.level.collider(beside[side], row) == PLATFORM:
                beside[side] += step
        return beside[0] < column < beside[1] and all(self.is_full(end, row) for end in beside)
