"""The sky of levels high in the clouds, whose coats tell the colours of the `air`. The game dims every picture far behind
these levels. Therefore far toys are painted darker than the sky, and bright things stand in the layer that moves with the
islands."""

from backdrop import Backdrop
from model import TILE, Thing

# The game tints pictures that move with the ground if their `color` is white. With a nearly white `color` they stay bright.
WHITE, NEARLY_WHITE = "0xFFFFFF", "0xFEFFFF"
MIST = 11  # rows
AMONG_CLOUDS = ("mid", "far", "far2", "mid")
CLOUDS = (("cloud", "cloud2"), 285, 90, 2, 7, 6)  # as a row of TOYS
ON_HILLS = ((("mid",), 106, 8, 0, 4, 4), (("far", "far2"), 52, 10, 0.5, 6, 5))
SUNS = 70  # columns from one to the next: never two in one picture


class OpenAir(Backdrop):
    def near(self):
        """Bright clouds and toys behind the islands."""
        toys = [toy for above in range(320, self.horizon * TILE, 480) for toy in self._line(("high",), above, 200, above // 64 % 11, 11, 9)]
        toys = [toy for toy in toys if toy and self._is_in_the_open(toy)]
        banks = [self._toy("bank", x, y) for x, y, _ in self._banks()]
        things = [self._lit(thing) for thing in (*self._suns(), *banks, *self._small_clouds(), *self._line(*CLOUDS), *toys) if thing]
        for thing in things:
            if thing.properties.get("color", WHITE) == WHITE:
                thing.properties["color"] = NEARLY_WHITE
        return things

    def _is_in_the_open(self, toy):
        """Whether a toy can float there: not half behind an island, nor in a pit."""
        _, width, height = self.level.sets.pictures[toy.kind]
        columns = range(int(toy.x // TILE) - 1, int((toy.x + width) // TILE) + 2)
        rows = range(int((toy.y - height) // TILE), int(toy.y // TILE) + 1)
        return not any(self.is_full(column, row) for column in columns for row in rows if 0 <= row < self.level.height)

    def things(self):
        banks = list(self._banks())
        toys = [self._toy(role, x + 2 * TILE, y - 40) for x, y, role in banks if role]
        hills = [thing for thing in self._hills() if thing]
        toys += hills + [toy for line in ON_HILLS for toy in self._line(*line)]
        return [*toys, *self._air()]

    def _suns(self):
        """The suns, each as low as it can hang without ground in front of it."""
        for column in range(9, self.level.width, SUNS):
            places = (self._toy("sun", column * TILE, row * TILE) for row in range(self.horizon - 6, 0, -1))
            yield next((sun for sun in places if self._is_in_the_open(sun)), None)

    def _air(self):
        """Veils with deep colours high up, and mist on the horizon."""
        high, low = self.level.coat.air
        foot, end = self.horizon * TILE, self.level.height * TILE
        mist = max(0, foot - MIST * TILE)
        return [self._veil(high, 0.6, 0, 0, mist), self._veil(low, 0, 0.5, mist, foot), self._veil(low, 0.5, 0.2, foot, end)]

    def _veil(self, color, alpha1, alpha2, top, bottom):
        look = {"color1": color, "color2": color, "alpha1": str(alpha1), "alpha2": str(alpha2), "level": "40"}
        return Thing("", 0, top, self.level.width * TILE, bottom - top, type="GradientQuad", properties=look)

    def _banks(self):
        """The places of far clouds, and the toys that float there."""
        for number, row in enumerate(range(self.horizon - 5, 1, -7)):
            column = self.chance(row, 1, 9)
            while column < self.level.width + 4:
                toy = AMONG_CLOUDS[self.chance(column, row + 3, 4)] if number and self.chance(column, number, 5) < 3 else None
                yield column * TILE, row * TILE + self.chance(column, number + 5, 160), toy
                column += 15 + self.chance(column, row + 2, 12)
