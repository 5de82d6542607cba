"""The painted scene behind a level: sky and hills, with toys on them. Sun and clouds hang on threads."""

from model import TILE, WORLDS, Thing

SCROLL = 1.2  # the plane moves at 5/6 of the level's speed: what stands on it is this much closer together
DROP = 512 * SCROLL / TILE  # columns

# From far to near: roles, how high the foot stands above the drop's lower edge and how much higher it may be, first
# column, columns from one to the next and how many more they may be
TOYS = (
    (("sun",), 250, 0, 9.5, 26, 12),
    (("cloud", "cloud2"), 285, 90, 2, 4, 4),
    (("land",), 170, 12, 6, 17, 14),
    (("mid", "mid2"), 106, 8, 0, 3, 3),
    (("far", "far2", "far"), 52, 10, 0.5, 5, 4),
)
THREADS = {"sun": ((0.5, 0.1),), "cloud": ((0.31, 0.3), (0.7, 0.3)), "cloud2": ((0.34, 0.4), (0.71, 0.4))}  # across, down


class Backdrop:
    """`chance(a, b, count)` is one of `count` numbers, `is_full(column, row)` tells ground."""

    def __init__(self, level, chance, is_full):
        self.level = level
        self.world = level.worlds[0]
        self.chance = chance
        self.is_full = is_full
        self.horizons = self._horizons() or [(0, 0, level.height)]

    def things(self):
        toys = [toy for line in TOYS for toy in self._line(*line)]
        suns = [toy.x for toy in toys if toy.kind.endswith("sun")]
        toys = [toy for toy in toys if "cloud" not in toy.kind.split(".")[1] or all(abs(toy.x - sun) > 3 * TILE for sun in suns)]
        return self._drops() + toys + self._hills() + [thread for toy in toys for thread in self._threads(toy)]

    def _horizons(self):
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

    def _horizon(self, column):
        column = min(column, self.level.width - 1)
        return max(8, next((row for first, last, row in self.horizons if first <= column < last), self.horizons[0][2]))

    def _panels(self):
        """The first column of each drop, and the row of its lower edge."""
        columns = [number * DROP for number in range(int((self.level.width + 9) / DROP) + 1)]
        return [(column, self._horizon(column + DROP / 2)) for column in columns]

    def _drops(self):
        return [Thing(self.world + ".drop", column * TILE, row * TILE) for column, row in self._panels()]

    def _hills(self):
        """The nearest hill goes on under each drop."""
        color = {"color": WORLDS[self.world][1]}
        return [
            Thing("", column * TILE - 2, row * TILE - 2, 514, (self.level.height - row) * TILE + 2, type="Quad", properties=color)
            for column, row in self._panels()
            if row < self.level.height
        ]

    def _line(self, roles, above, sway, column, gap, spread):
        number = 0
        while column < self.level.width:
            kind = f"{self.world}.{roles[self.chance(number, above, len(roles))]}"
            if kind in self.level.sets.pictures:
                yield Thing(kind, round(column * TILE), self._horizon(column) * TILE - above - self.chance(number, 2, sway + 1))
            column += gap + self.chance(number, above + 1, spread * 4 + 1) / 4
            number += 1

    def _threads(self, toy):
        _, width, height = self.level.sets.pictures[toy.kind]
        look = {"color": "0xFFFFFF", "alpha": "0.55"}
        return [
            Thing("", toy.x + across * width * SCROLL, 0, 1.5, toy.y - height + down * height, type="Quad", properties=look)
            for across, down in THREADS.get(toy.kind.split(".")[1], ())
        ]
