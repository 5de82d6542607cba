"""What stands and hangs on the dark walls of caves and houses: pillars, windows, lights."""

from itertools import groupby

PLAIN, WITH_NICKS, LIGHT, SMALL_WINDOW = 61, 62, 63, 64
CEILING, PANELS = 30, 31
PILLAR = (32, 33, 34)  # top, middle, foot
WINDOW = ((47, 48), (49, 50), (51, 52))
BIG = ((53, 54), (55, 56))
TALL = ((57,), (58,))

BAY = 7  # columns from one pillar to the next
HIGHEST_PILLAR = 18  # rows
# In the middle of the bays, in turn: what, how many rows its lower edge is above the floor, rows that the room needs
FURNITURE = ((WINDOW, 1, 5), (((LIGHT,),), 2, 3), (BIG, 1, 4), (TALL, 1, 4), (((SMALL_WINDOW,),), 2, 3))


def furnish(cells, planks, is_ground):
    """The tile of each cell of the back walls; `planks` hide things, `is_ground(column, row)` tells where walls end."""
    tiles = {cell: _plain(*cell, is_ground) for cell in cells}
    for (floor, ceiling), room in _rooms(cells, is_ground):
        for column in room:
            if column % BAY == 0 and floor - ceiling < HIGHEST_PILLAR:
                for row in range(ceiling, floor):
                    tiles[column, row] = PILLAR[0 if row == ceiling else 2 if row == floor - 1 else 1]
            elif column % BAY == 3:
                tiles.update(_hang(room, column, floor, ceiling, planks))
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


def _hang(room, column, floor, ceiling, planks):
    """The next pieces of furniture that have room here: one over the floor, in halls others above it."""
    tiles = {}
    number = column // BAY + floor
    for lower in range(floor, ceiling + 2, -6):
        places = [_place(picture, column, lower - above) for picture, above, height in FURNITURE if lower - ceiling >= height]
        places = [place for place in places if not planks & place.keys() and all(i in room for i, _ in place)]
        if places:
            tiles.update(places[number % len(places)])
        number += 2
    return tiles


def _place(picture, column, bottom):
    return {(column + j, bottom - len(picture) + i): tile for i, row in enumerate(picture) for j, tile in enumerate(row)}
