"""Dresses a level: plants and pillars on the ground, things that hang, wings in front, painted drops behind."""

from model import TILE, WORLDS, Group, Thing
from terrain import BLOCKS, GROUND, PLATFORM

DROP = 9.6  # columns: a drop is 512 wide on a plane that scrolls at 5/6 of the level's speed


def dress(level):
    dresser = Dresser(level)
    level.groups.setdefault("Level Objects2", Group()).things += dresser.on_the_ground()
    level.groups["StaticFG"].things += dresser.wings()
    if level.worlds[0] != "castle":  # the hall has paintings instead
        level.groups["Background"].things[:0] = dresser.drops()


class Dresser:
    def __init__(self, level):
        self.level = level
        self.seed = sum(map(ord, level.properties.get("title", "x")))
        self.busy = set()
        for thing in level.things("Marker|Hazard|Rune|Level Objects1$"):
            column, row = thing.cell
            if thing.kind:
                wide = thing.kind in ("statue", "merchant", "chest", "healer", "ticket") or thing.kind.startswith("sign")
                self.busy.update((column + beside, row) for beside in ((-1, 0, 1) if wide else (0,)))
        self.wet = {
            (column + i, row + j)
            for area in level.groups["Hazard"].things
            if not area.kind
            for column, row in area.cells()
            for i in (-1, 0, 1)
            for j in (-1, 0)
        }

    def chance(self, column, row, count):
        """One of `count` numbers, always the same for a cell of this level."""
        return ((column * 73856093 ^ row * 19349663 ^ self.seed * 83492791) >> 5) % count

    def is_full(self, column, row):
        inside = 0 <= column < self.level.width and 0 <= row < self.level.height
        return not inside or (self.level.collider(column, row) in BLOCKS and (column, row) in self.level.layers["Terrain"])

    def is_flat(self, column, row):
        return self.level.collider(column, row) == GROUND and not self.is_full(column, row - 1)

    def room_above(self, column, row):
        """Free cells over the ground, up to 9."""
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
        for column in range(1, self.level.width - 1):
            for row in range(1, self.level.height):
                if self._can_hang(column, row):
                    things.append(Thing(self.world(column, row) + ".hang", column * TILE, (row + 3) * TILE - 4))
                if not self._can_stand(column, row):
                    continue
                world, room = self.world(column, row), self.room_above(column, row)
                free = all((column + beside, row - 1) not in self.busy for beside in (-1, 1))
                if room > 5 and column - last_tall > 11 and free and self.chance(column, row, 3) == 0:
                    things.append(Thing(world + ".tall", column * TILE - 48, row * TILE + 5))
                    last = last_tall = column
                elif column - last > 2 and self.chance(column, row, 5) < 3:
                    small = "abc"[self.chance(column, row, 3)] if room > 2 else "c"
                    things.append(Thing(f"{world}.{small}", column * TILE - 48, row * TILE + 4))
                    last = column
        return things

    def _can_stand(self, column, row):
        above = (column, row - 1)
        return above not in self.busy and above not in self.wet and all(self.is_flat(column + i, row) for i in (-1, 0, 1))

    def _can_hang(self, column, row):
        return (
            row + 3 < self.level.height
            and all(self.is_full(column + beside, row) for beside in (-1, 0, 1))
            and not any(self.is_full(column, row + depth) for depth in range(1, 5))
            and self.chance(column, row, 6) == 0
        )

    def wings(self):
        """Dark leaves in front, cut off by the lower edge of the view; only where the ground is deep."""
        things = []
        for zone in self.level.groups["Boundaries"].things:
            bottom = int((zone.y + zone.height) // TILE) - 1
            column, end = int(zone.x // TILE) + 5, (zone.x + zone.width) // TILE - 5
            while column < end:
                if all(self.is_full(column + i, bottom - j) for i in range(-1, 4) for j in range(3)):
                    wing = self.world(column, bottom) + ".wing"
                    things.append(Thing(wing, column * TILE - 32, zone.y + zone.height + 14))
                    column += 15 + self.chance(column, bottom, 14)
                else:
                    column += 1
        return things

    def horizons(self):
        """(first column, last column, row) of each zone: the horizon lies a row under its open ground."""
        result, before = [], None
        for zone in self.level.groups["Boundaries"].things:
            first, last = int(zone.x // TILE), min(self.level.width, int((zone.x + zone.width) // TILE))
            top = int(zone.y // TILE)
            ground = sorted(
                next((row for row in range(top + 2, self.level.height) if self.is_full(column, row)), self.level.height)
                for column in range(first, last)
                if not any(self.is_full(column, top + i) for i in range(3))
            )
            row = ground[len(ground) // 2] + 1 if len(ground) > 5 else before
            if before and row and abs(row - before) < 4:
                row = before  # neighbours share one horizon
            before = row
            if row:
                result.append((first, last, row))
        return result

    def drops(self):
        world, height = self.level.worlds[0], self.level.height
        horizons = self.horizons() or [(0, 0, height)]
        hills, things = [], []
        for number in range(int((self.level.width + 9) / DROP) + 1):
            x = number * DROP
            middle = min(x + DROP / 2, self.level.width - 1)
            row = max(8, next((row for first, last, row in horizons if first <= middle < last), horizons[0][2]))
            things.append(Thing(world + ".drop", x * TILE, row * TILE))
            if row < height:
                area = (x * TILE - 2, row * TILE - 2, 514, (height - row) * TILE + 2)
                hills.append(Thing("", *area, type="Quad", properties={"color": WORLDS[world][1]}))
            if self.chance(int(x), 1, 3):
                things.append(Thing(world + ".far", int((x + self.chance(int(x), 2, 6)) * TILE), row * TILE))
        return things + hills
