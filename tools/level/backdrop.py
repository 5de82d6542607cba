"""The painted scene behind a level: one sky, and hills with toys on them. Sun and clouds hang on threads."""

import math

from model import TILE, TINTS_OF_LIGHT, Thing, like

DROP = 512  # pixels: the width of a "drop", a picture that repeats along the whole level
SKY = 480  # pixels: the width of a sky without its soft edges
ALCOVES = ("window", "shelf", "window", "hearth")  # in the panels of a hall
IN_THE_SHADE = "0xE0D6EE"
LONGEST_THREAD = 15  # rows; toys farther down float without threads
CLEARING = 6  # columns; a narrower pit doesn't lower the horizon

# From far to near. Each row holds
# - the roles of the toys,
# - the least height of their feet above the horizon in pixels, and how much chance may add to it,
# - the column of the first toy,
# - the least number of columns from one toy to the next, and how many chance may add.
TOYS = (
    (("sun", "moon"), 250, 0, 9.5, 26, 12),
    (("high",), 400, 120, 21, 27, 16),
    (("cloud", "cloud2"), 285, 90, 2, 7, 6),
    (("land", "land2"), 170, 12, 6, 13, 12),
    (("mid", "mid2"), 106, 8, 0, 3, 3),
    (("far", "far2", "far"), 52, 10, 0.5, 5, 4),
)
GRAND = (("grand",), 0, 0, 5, 60, 0)  # a landmark that towers behind the hills; few levels have one

# Where threads hold a toy, as shares of its width and height
THREADS = {
    "sun": ((0.5, 0.1),),
    "moon": ((0.5, 0.15),),
    "high": ((0.5, 0.03),),
    "cloud": ((0.31, 0.3), (0.7, 0.3)),
    "cloud2": ((0.34, 0.4), (0.71, 0.4)),
}


def scroll(world):
    """The speed of the ground in a world, divided by the speed of the pictures behind it."""
    return 1 / 0.95 if world == "castle" else 6 / 5


class Backdrop:
    def __init__(self, dresser):
        self.level = dresser.level
        self.world = self.level.worlds[0]
        self.like = like(self.world)
        self.chance, self.is_full, self.is_open, self.is_indoors = dresser.chance, dresser.is_full, dresser.is_open, dresser.is_indoors
        self.is_hall = self.world == "castle"
        # The background scrolls more slowly than the level, so each of its pictures stays in view for longer. A picture
        # therefore covers `scroll` times as many columns of the level as its width tells.
        self.scroll = scroll(self.world)
        self.horizon = self._floor() if self.is_hall else self._deepest_view() + 1

    def near(self):
        """The things behind the ground that move with it. Only `OpenAir` has some."""
        return []

    def things(self):
        """Everything painted behind the level, from far to near."""
        lines = () if self.is_hall else TOYS
        toys = [toy for line in lines for toy in self._line(*line) if toy]
        suns = [toy.x for toy in toys if self._role(toy) in ("sun", "moon")]
        toys = [toy for toy in toys if "cloud" not in self._role(toy) or all(abs(toy.x - sun) > 3 * TILE for sun in suns)]
        threads = {id(toy): self._threads(toy) for toy in toys}
        toys = [toy for number, toy in enumerate(toys) if not self._is_crossed(threads[id(toy)], toys[number + 1 :])]
        things = [*self._sky(), *self._line(*GRAND), *self._hills(), *self._high_clouds(), *toys]
        return [self._lit(thing) for thing in things if thing] + [thread for toy in toys for thread in threads[id(toy)]]

    def _toy(self, role, x, y, **properties):
        """A toy in the level's own style, or in that of the world that it is like; None if neither has it."""
        kind = self.level.sets.scenery(self.world, role)
        return Thing(kind, x, y, properties=properties) if kind else None

    @staticmethod
    def _role(toy):
        return toy.kind.split(".")[1]

    def _lit(self, thing):
        """Tints a thing by the light of the level. Skies, and the scenery made for this one level, are already painted in
        that light."""
        coat = self.level.coat
        tint = coat.hills if coat else TINTS_OF_LIGHT.get(self.level.light)
        is_painted = coat and thing.kind.startswith(self.world) or self._role(thing) in (self.level.light, "sun", "moon", "stars")
        if tint and not is_painted:
            thing.properties["color"] = tint
        return thing

    def _floor(self):
        """The row of the deepest floor in a hall."""
        return max(row for row in range(self.level.height) if any(not self.is_full(column, row) for column in range(self.level.width))) + 1

    def _deepest_view(self):
        """The row of the lowest ground under the open sky; narrow pits don't count. The horizon lies just below it, so that
        nobody looks down on the horizon."""
        level, columns = self.level, range(self.level.width)
        if "loud" in self.like:  # clouds ("cloud", "darkCloud") float one above another: the lowest counts
            return max(row for row in range(1, level.height) for column in columns if self.is_full(column, row) and self.is_open(column, row - 1))
        rows = []
        for column in columns:
            row = next((row for row in range(level.height) if not self.is_open(column, row)), level.height)
            rows.append(0 if row == level.height or self.is_indoors(column, row) else row)
        return max(7, *(min(rows[column : column + CLEARING]) for column in columns[:-CLEARING]))

    def _panels(self, width):
        wide = width * self.scroll / TILE
        return [number * wide for number in range(math.ceil((self.level.width + 4) / wide))]

    def _sky(self):
        for column in self._panels(SKY):
            yield self._toy(self.level.light, (column - 0.5) * TILE, self.horizon * TILE)
            for height in range(self._lowest_stars(), self.horizon, 6):
                yield self._toy("stars", (column + height / 4 % 2) * TILE, (self.horizon - height + 4) * TILE)

    def _lowest_stars(self):
        """How many rows above the horizon the stars begin. In the clouds only a climbing player sees them."""
        if self.level.light == "night" or self.like == "darkCloud":
            return 8
        is_bright = self.level.coat and self.level.light == "day"
        return 20 if self.like == "cloud" and not is_bright else self.level.height

    def _hills(self):
        """The drops, and the hills below them wherever one can look down that far."""
        foot = self.horizon * TILE
        for number, column in enumerate(self._panels(DROP)):
            yield (self._toy("drop2", column * TILE, foot) if number % 2 else None) or self._toy("drop", column * TILE, foot)
            yield self._toy(ALCOVES[number % len(ALCOVES)], (column + 3) * TILE, foot, color=IN_THE_SHADE)
            seen = range(max(0, int(column) - 4), min(self.level.width, int(column + DROP * self.scroll / TILE) + 4))
            for top in range(self.horizon, self.level.height, 4):
                rows = range(top, min(self.level.height, top + 4))
                if not all(self.is_full(i, j) for i in seen for j in rows):
                    yield self._toy("under", column * TILE, (top + 4) * TILE)

    def _line(self, roles, above, sway, column, gap, spread):
        if "moon" in roles:
            roles = ("moon",) if self.level.light == "night" else ("sun",)
        number = 0
        while column < self.level.width:
            role = roles[self.chance(number, above, len(roles))]
            yield self._toy(role, round(column * TILE), self.horizon * TILE - above - self.chance(number, 2, sway + 1))
            column += gap + self.chance(number, above + 1, spread * 4 + 1) / 4
            number += 1

    def _high_clouds(self):
        """Fills the sky that climbing players see above the drop: far banks with toys on them, and small clouds before them."""
        for number, height in enumerate(range(self.horizon - 7, 0, -5)):
            column = self.chance(height, 1, 9)
            while column < self.level.width + 4:
                y = height * TILE + self.chance(column, number + 5, 220)
                if number and self.chance(column, number, 5) < 3:
                    role = ("land", "mid", "mid2", "land2")[self.chance(column, height + 3, 4)]
                    yield self._toy(role, (column + 2 + self.chance(height, column, 3)) * TILE, y - 44)
                yield self._toy("bank", column * TILE, y)
                column += 11 + self.chance(column, height + 2, 9)
        yield from self._small_clouds()

    def _small_clouds(self):
        for number, height in enumerate(range(self.horizon - 11, 2, -4)):
            column = self.chance(height, 0, 7)
            while column < self.level.width + 4:
                role = ("cloud", "cloud2")[self.chance(column, height, 2)]
                yield self._toy(role, column * TILE, height * TILE + self.chance(column, number, 60))
                column += 9 + self.chance(column, height + 1, 8)

    def _threads(self, toy):
        if toy.y > LONGEST_THREAD * TILE:
            return []
        _, width, height = self.level.sets.pictures[toy.kind]
        look = {"color": "0xFFFFFF", "alpha": "0.4"}
        return [
            Thing("", toy.x + across * width * self.scroll, 0, 1.5, toy.y - height + down * height, type="Quad", properties=look)
            for across, down in THREADS.get(self._role(toy), ())
        ]

    def _is_crossed(self, threads, nearer):
        """Whether the threads would run across a nearer toy, which can't hide them: all threads are drawn over all toys."""
        for toy in nearer if threads else ():
            _, width, height = self.level.sets.pictures[toy.kind]
            if toy.y - height < threads[0].height and any(toy.x < thread.x < toy.x + width * self.scroll for thread in threads):
                return True
        return False
