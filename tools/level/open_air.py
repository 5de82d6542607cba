"""The sky of the high clouds, for coats that tell its colours. The game dims every picture far behind these levels, but not
plain areas: far toys are painted darker than the sky, and what is bright and far is put together of bands."""

import math

from backdrop import FASTER, Backdrop
from model import TILE, Thing

WHITE, NEARLY_WHITE = "0xFFFFFF", "0xFEFFFF"  # what is white among the ground gets the level's tint
MIST = 11  # rows
ON_CLOUDS = ("mid", "far", "far2", "mid")
CLOUDS = (("cloud", "cloud2"), 285, 90, 2, 7, 6)  # as TOYS
ON_HILLS = ((("mid",), 106, 8, 0, 4, 4), (("far", "far2"), 52, 10, 0.5, 6, 5))

# How far the middles of a cloud's humps lie from the left one, and how high they are
HUMPS = (((0, 60), (100, 120), (220, 70)), ((0, 70), (130, 130), (260, 60)), ((0, 50), (90, 80), (170, 50)))
STEP = 1.5
SUN = 110


class OpenAir(Backdrop):
    def near(self):
        """Bright clouds and toys behind the islands."""
        toys = [toy for above in range(320, self.horizon * TILE, 480) for toy in self._line(("high",), above, 200, above // 64 % 11, 11, 9)]
        toys = [toy for toy in toys if toy and self._is_in_the_open(toy)]
        things = [self._lit(thing) for thing in (*self._small_clouds(), *self._line(*CLOUDS), *toys) if thing]
        for thing in things:
            if thing.properties.get("color", WHITE) == WHITE:
                thing.properties["color"] = NEARLY_WHITE
        return things

    def _is_in_the_open(self, toy):
        """Not half behind an island, nor in a pit."""
        _, width, height = self.level.sets.pictures[toy.kind]
        columns = range(int(toy.x // TILE) - 1, int((toy.x + width) // TILE) + 2)
        rows = range(int((toy.y - height) // TILE), int(toy.y // TILE) + 1)
        return not any(self.is_full(column, row) for column in columns for row in rows if 0 <= row < self.level.height)

    def things(self):
        banks = list(self._banks())
        toys = [self._toy(role, x + 2 * TILE, y - 40) for x, y, role in banks if role]
        hills = [thing for thing in self._hills() if thing]
        toys += hills + [toy for line in ON_HILLS for toy in self._line(*line)]
        return [*toys, *self._air(), *(band for bank in banks for band in self._cloud(*bank))]

    def _air(self):
        """Deep colours high up, mist on the horizon."""
        high, low = self.level.coat.air
        foot, end = self.horizon * TILE, self.level.height * TILE
        mist = max(0, foot - MIST * TILE)
        return [self._veil(high, 0.6, 0, 0, mist), self._veil(low, 0, 0.5, mist, foot), self._veil(low, 0.5, 0.2, foot, end)]

    def _veil(self, color, alpha1, alpha2, top, bottom):
        look = {"color1": color, "color2": color, "alpha1": str(alpha1), "alpha2": str(alpha2), "level": "40"}
        return Thing("", 0, top, self.level.width * TILE, bottom - top, type="GradientQuad", properties=look)

    def _banks(self):
        """Places of far clouds, and which toy stands on them."""
        for number, row in enumerate(range(self.horizon - 5, 1, -7)):
            column = self.chance(row, 1, 9)
            while column < self.level.width + 4:
                toy = ON_CLOUDS[self.chance(column, row + 3, 4)] if number and self.chance(column, number, 5) < 3 else None
                yield column * TILE, row * TILE + self.chance(column, number + 5, 160), toy
                column += 15 + self.chance(column, row + 2, 12)

    def _cloud(self, x, y, toy):
        """The sun rises from some that carry nothing."""
        if not toy and self.chance(int(x), int(y), 3) == 0:
            for size, alpha in ((SUN + 1, 0.5), (SUN, 0.8)):  # a soft edge
                yield from self._bands(x + 60, y - 60, ((60, size),), "0xFFF6C8", alpha)
        yield from self._bands(x, y, HUMPS[self.chance(int(x), int(y), len(HUMPS))], WHITE, 0.4)

    @staticmethod
    def _bands(x, foot, humps, color, alpha):
        """Round above, flat below. A band is as high as it can be without a step that one sees."""
        outline = []  # ends of what is filled, for each height
        for height in range(max(high for _, high in humps)):
            ends = []
            for middle, high in humps:
                half = math.sqrt(max(0, high**2 - (height + 0.5) ** 2))
                if half and ends and middle - half <= ends[-1][1]:
                    ends[-1] = (min(ends[-1][0], middle - half), max(ends[-1][1], middle + half))
                elif half:
                    ends.append((middle - half, middle + half))
            outline.append(ends)
        bottom = 0
        for height in range(1, len(outline) + 1):
            if height < len(outline) and is_like(outline[bottom], outline[height]):
                continue
            for first, last in outline[(bottom + height) // 2]:
                look = {"color": color, "alpha": str(alpha)}
                place = round(x + first * FASTER, 1), foot - height, round(last - first, 1), height - bottom
                yield Thing("", *place, type="Quad", properties=look)
            bottom = height


def is_like(ends, others):
    return len(ends) == len(others) and all(abs(a - b) <= STEP for end, other in zip(ends, others) for a, b in zip(end, other))
