"""What stands and hangs on the dark walls of caves and houses: pillars, windows, lights."""

from itertools import groupby

PLAIN, WITH_NICKS, LIGHT, SMALL_WINDOW = 61, 62, 63, 64
CEILING, PANELS = 30, 31
PILLAR = (32, 33, 34)  # top, middle, foot
WINDOW = ((47, 48), (49, 50), (51, 52))
BIG = ((53, 54), (55, 56))
TALL = ((57,), (58,))

BAY = 7  # columns from one pillar to the next
# In the middle of the bays, in turn: what, how many rows its lower edge is above the floor, rows that the room needs
FURNITURE = ((WINDOW, 1, 5), (((LIGHT,),), 2, 3), (BIG, 1, 4), (TALL, 1, 4), (((SMALL_WINDOW,),), 2, 3))


def furnish(cells, is_ground):
    """The tile of each cell of the back walls; `is_ground(column, row)` tells where walls end."""
    tiles = {cell: _plain(*cell, is_ground) for cell in cells}
    for (floor, ceiling), room in _rooms(cells, is_ground):
        for column in room:
            if column % BAY == 0 and floor - ceiling < 9:
                for row in range(ceiling, floor):
                    tiles[column, row] = PILLAR[0 if row == ceiling else 2 if row == floor - 1 else 1]
            elif column % BAY == 3:
                _hang(tiles, room, column, floor, ceiling)
    return tiles


def _plain(column, row, is_ground):
    if is_ground(column, row - 1):
        return CEILING
    if is_ground(column, row + 1):
        return PANELS
    return WITH_NICKS if (column * 5 + row * 3) % 7 == 0 else PLAIN


def _rooms(cells, is_ground):
    """Neighbouring columns between the same floor and ceiling, at least three rows high."""
    columns = {}
    for column, row in sorted(cells):
        if is_ground(column, row + 1):
            ceiling = row
            while (column, ceiling - 1) in cells:
                ceiling -= 1
            if row + 1 - ceiling >= 3 and is_ground(column, ceiling - 1):
                columns.setdefault((row + 1, ceiling), []).append(column)
    for heights, room in columns.items():
        for _, part in groupby(enumerate(room), lambda entry: entry[1] - entry[0]):
            yield heights, [column for _, column in part]


def _hang(tiles, room, column, floor, ceiling):
    """The next piece of furniture that has room here; halls get a second row above."""
    number = column // BAY + floor
    for lower in range(floor, ceiling + 2, -6):
        fitting = [piece for piece in FURNITURE if lower - ceiling >= piece[2]]
        picture, above, _ = fitting[number % len(fitting)]
        if all(column + i in room for i in range(-1, len(picture[0]) + 1)):
            for i, row in enumerate(picture):
                for j, tile in enumerate(row):
                    tiles[column + j, lower - above - len(picture) + i] = tile
        number += 2
