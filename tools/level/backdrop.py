"""The painted scene behind a level: sky and hills, with toys on them. Sun and clouds hang on threads."""

import math

from model import TILE, TINTS_OF_LIGHT, Thing

DROP = 512  # width
SKY = 480  # width without the soft edges
FLAT = 192  # width
SCENE = 16  # columns at least
ALCOVES = ("window", "shelf", "window", "hearth")  # in the panels of a hall
IN_THE_SHADE = "0xE0D6EE"
LONGEST_THREAD = 18  # rows; in high towers clouds float

# From far to near: roles, how high the foot stands above the drop's lower edge and how much higher it may be, first
# column, columns from one to the next and how many more they may be
TOYS = (
    (("sun", "moon"), 250, 0, 9.5, 26, 12),
    (("high",), 400, 120, 21, 27, 16),
    (("cloud", "cloud2"), 285, 90, 2, 4, 4),
    (("land", "land2"), 170, 12, 6, 13, 12),
    (("mid", "mid2"), 106, 8, 0, 3, 3),
    (("far", "far2", "far"), 52, 10, 0.5, 5, 4),
)
# Where they hold a toy: across and down
THREADS = {
    "sun": ((0.5, 0.1),),
    "moon": ((0.5, 0.15),),
    "high": ((0.5, 0.03),),
    "cloud": ((0.31, 0.3), (0.7, 0.3)),
    "cloud2": ((0.34, 0.4), (0.71, 0.4)),
}


class Backdrop:
    """`chance(a, b, count)` is one of `count` numbers, `is_full(column, row)` tells ground."""

    def __init__(self, level, chance, is_full):
        self.level = level
        self.world = level.worlds[0]
        self.chance = chance
        self.is_full = is_full
        # The plane moves at 5/6 of the level's speed, in the castle at 0.95: what stands on it comes closer together.
        self.is_hall = self.world == "castle"
        self.scroll = 1 / 0.95 if self.is_hall else 6 / 5
        self.horizons = self._horizons() or [(0, 0, self._floor())]

    def things(self):
        """From far to near; each scene covers what the one before it shows beyond its border."""
        lines = () if self.is_hall else TOYS
        toys = [toy for line in lines for toy in self._line(*line) if toy.kind in self.level.sets.pictures]
        suns = [toy.x for toy in toys if toy.kind.endswith(("sun", "moon"))]
        toys = [toy for toy in toys if "cloud" not in toy.kind.split(".")[1] or all(abs(toy.x - sun) > 3 * TILE for sun in suns)]
        scenes = [thing for scene in self._scenes() for thing in (*self._sky(*scene), *self._hills(*scene))]
        threads = [thread for toy in toys for thread in self._threads(toy)]
        things = scenes + list(self._high_clouds()) + toys + list(self._borders()) + threads
        return [self._lit(thing) for thing in things if not thing.kind or thing.kind in self.level.sets.pictures]

    def _lit(self, thing):
        """In the light of the level; skies are painted in it."""
        tint = TINTS_OF_LIGHT.get(self.level.light)
        if tint and thing.kind and not thing.kind.endswith((self.level.light, "sun", "moon", "stars")):
            thing.properties["color"] = tint
        return thing

    def _horizons(self):
        """(first column, last column, row) of each scene, from left to right."""
        result = []
        for zone in self.level.groups["Boundaries"].things:
            for first, last, row in self._terraces(zone):
                if any(first < end and last > begin for begin, end, _ in result):
                    continue  # under another zone
                if result and result[-1][1] == first and abs(row - result[-1][2]) < 4:
                    result[-1] = (result[-1][0], last, result[-1][2])  # neighbours share one horizon
                else:
                    result.append((first, last, row))
        return sorted(result)

    def _terraces(self, zone):
        """The horizon lies a row under the open ground; where the ground rises or falls much, another scene begins."""
        first, last = int(zone.x // TILE), min(self.level.width, int((zone.x + zone.width) // TILE))
        top = int(zone.y // TILE)
        ground = {
            column: next((row for row in range(top + 2, self.level.height) if self.is_full(column, row)), self.level.height)
            for column in range(first, last)
            if not any(self.is_full(column, top + i) for i in range(3))
        }
        if len(ground) <= 5:
            return  # a cave

        def horizon(begin, end):
            rows = sorted(row for column, row in ground.items() if begin <= column < end)
            return max(8, rows[len(rows) * 2 // 3] + 1) if rows else None

        if zone.height >= zone.width:  # a tower stands on the ground
            yield first, last, max(ground.values()) + 1
            return
        row = horizon(first, first + SCENE) or horizon(first, last)
        for column in range(first + SCENE, last - SCENE):
            ahead = horizon(column, column + SCENE)
            if ahead and abs(ahead - row) > 4 and column - first >= SCENE:
                yield first, column, horizon(first, column)
                first, row = column, ahead
        yield first, last, horizon(first, last) or row

    def _floor(self):
        """Of a hall."""
        return max(row for row in range(self.level.height) if any(not self.is_full(column, row) for column in range(self.level.width))) + 1

    def _horizon(self, column):
        return next((row for _, last, row in self.horizons if column < last), self.horizons[-1][2])

    def _scenes(self):
        """First column, last column and row of each, without gaps."""
        begin = 0
        for _, last, row in self.horizons:
            end = last if last < self.horizons[-1][1] else self.level.width + 4
            yield begin, end, row
            begin = end

    def _panels(self, begin, end, width):
        wide = width * self.scroll / TILE
        return [begin + number * wide for number in range(math.ceil((end - begin) / wide))]

    def _sky(self, begin, end, row):
        for column in self._panels(begin + 0.5 if begin else -0.5, end, SKY):  # its soft edge lies behind a flat
            yield Thing(f"{self.world}.{self.level.light}", column * TILE, row * TILE)
            for height in range(self._lowest_stars(), row, 6):
                yield Thing(self.world + ".stars", (column + height / 4 % 2) * TILE, (row - height + 4) * TILE)

    def _lowest_stars(self):
        """Rows above the horizon; in the clouds only whoever climbs sees them."""
        if self.level.light == "night" or self.world == "darkCloud":
            return 8
        return 20 if self.world == "cloud" else self.level.height

    def _hills(self, begin, end, row):
        """The drops, and the hills before them wherever one can look down on them."""
        for number, column in enumerate(self._panels(begin, end, DROP)):
            role = ".drop2" if number % 2 and self.world + ".drop2" in self.level.sets.pictures else ".drop"
            yield Thing(self.world + role, column * TILE, row * TILE)
            alcove = f"{self.world}.{ALCOVES[number % len(ALCOVES)]}"
            yield Thing(alcove, (column + 3) * TILE, row * TILE, properties={"color": IN_THE_SHADE})
            seen = range(max(0, int(column) - 4), min(self.level.width, int(column + DROP * self.scroll / TILE) + 4))
            for top in range(row, self.level.height, 4):
                rows = range(top, min(self.level.height, top + 4))
                if not all(self.is_full(i, j) for i in seen for j in rows):
                    yield Thing(self.world + ".under", column * TILE, (top + 4) * TILE)

    def _borders(self):
        """A flat stands where two horizons meet, since each scene shows a little of the next one."""
        for _, last, _ in self.horizons[:-1]:
            for bottom in range(4, self.level.height + 4, 4):
                yield Thing(self.world + ".flat", round((last - 0.3) * TILE), bottom * TILE)

    def _line(self, roles, above, sway, column, gap, spread):
        if "moon" in roles:
            roles = ("moon",) if self.level.light == "night" else ("sun",)
        number = 0
        while column < self.level.width:
            role = roles[self.chance(number, above, len(roles))]
            foot = self._horizon(column) * TILE - above - self.chance(number, 2, sway + 1)
            yield Thing(f"{self.world}.{role}", round(column * TILE), foot)
            column += gap + self.chance(number, above + 1, spread * 4 + 1) / 4
            number += 1

    def _high_clouds(self):
        """Above the drop, for whoever climbs: far banks, and small clouds before them; too many for threads."""
        for begin, end, row in self._scenes():
            for number, height in enumerate(range(row - 7, 0, -5)):
                column = begin + self.chance(height, begin + 1, 9)
                while column < end:
                    yield Thing(self.world + ".bank", column * TILE, height * TILE + self.chance(int(column), number + 5, 220))
                    column += 11 + self.chance(int(column), height + 2, 9)
            for number, height in enumerate(range(row - 11, 2, -4)):
                column = begin + self.chance(height, begin, 7)
                while column < end:
                    role = ("cloud", "cloud2")[self.chance(int(column), height, 2)]
                    yield Thing(f"{self.world}.{role}", column * TILE, height * TILE + self.chance(int(column), number, 60))
                    column += 9 + self.chance(int(column), height + 1, 8)

    def _threads(self, toy):
        if toy.y > LONGEST_THREAD * TILE:
            return []
        _, width, height = self.level.sets.pictures[toy.kind]
        look = {"color": "0xFFFFFF", "alpha": "0.4"}
        return [
            Thing("", toy.x + across * width * self.scroll, 0, 1.5, toy.y - height + down * height, type="Quad", properties=look)
            for across, down in THREADS.get(toy.kind.split(".")[1], ())
        ]
