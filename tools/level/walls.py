"""What stands and hangs on the dark walls of caves and houses: pillars, windows, lights; and how a wall ends in the open."""

from itertools import count, groupby, pairwise

PLAIN, WITH_NICKS, LIGHT, SMALL_WINDOW = 61, 62, 63, 64
CEILING, PANELS = 30, 31
PILLAR = (32, 33, 34)  # top, middle, foot
WINDOW = ((47, 48), (49, 50), (51, 52))
BIG = ((53, 54), (55, 56))
TALL = ((57,), (58,))
HUGE = ((80, 81, 82, 83), (84, 85, 86, 87), (88, 89, 90, 91))
RIMS = RIM, TOOTH_LEFT, TOOTH_RIGHT = 92, 93, 94

BAY = 7  # columns from one pillar to the next, at least
HIGHEST_PILLAR = 18  # rows
# In the bays, in turn: what, how many rows its lower edge is above the floor
FURNITURE = ((HUGE, 0), (WINDOW, 1), (BIG, 1), (HUGE, 0), (((LIGHT,),), 1), (TALL, 1), (((SMALL_WINDOW,),), 1))


def furnish(cells, busy, is_ground):
    """The tile of each cell of the back walls. What is `busy` hides things; `is_ground(column, row)` tells where walls end."""
    tiles = _rims(cells, is_ground) | {cell: _plain(*cell, is_ground) for cell in cells}
    turn = count()
    for (floor, ceiling), room in _rooms(cells, is_ground):
        bays = max(1, len(room) // BAY)
        ends = [room[0] + number * len(room) // bays for number in range(bays + 1)]
        for column in ends[1:-1] if floor - ceiling < HIGHEST_PILLAR else ():
            for row in range(ceiling, floor):
                tiles[column, row] = PILLAR[0 if row == ceiling else 2 if row == floor - 1 else 1]
        for first, end in pairwise(ends):
            tiles.update(_hang(range(first + (first > room[0]), end), turn, floor, ceiling, busy))
    return tiles


def _plain(column, row, is_ground):
    if is_ground(column, row - 1):
        return CEILING
    if is_ground(column, row + 1):
        return PANELS
    return WITH_NICKS if (column * 5 + row * 3) % 7 == 0 else PLAIN


def _rims(cells, is_ground):
    """Battlements above a wall under the open sky, broken bricks beside it."""
    tiles = {}
    for column, row in cells:
        for cell, tile in (((column - 1, row), TOOTH_LEFT), ((column + 1, row), TOOTH_RIGHT), ((column, row - 1), RIM)):
            if cell not in cells and not is_ground(*cell):
                tiles[cell] = tile
    return tiles


def _rooms(cells, is_ground):
    """Neighbouring columns between the same floor and ceiling, at least three rows high."""
    columns = {}
    for column, row in sorted(cells):
        if is_ground(column, row + 1):
            ceiling = row
            while (column, ceiling - 1) in cells:
                ceiling -= 1
            if row + 1 - ceiling >= 3:
                columns.setdefault((row + 1, ceiling), []).append(column)
    for heights, room in columns.items():
        for _, part in groupby(enumerate(room), lambda entry: entry[1] - entry[0]):
            yield heights, [column for _, column in part]


def _hang(bay, turn, floor, ceiling, busy):
    """The next pieces of furniture that have room here: one over the floor, in halls others above it."""
    tiles = {}
    for lower in range(floor, ceiling + 2, -6):
        number = next(turn)
        for i in range(len(FURNITURE)):
            picture, above = FURNITURE[(number + i) % len(FURNITURE)]
            fits = len(picture[0]) <= len(bay) and lower - above - len(picture) > ceiling and (above or lower == floor)
            place = _place(picture, bay, lower - above)
            if fits and not busy & place.keys():
                tiles.update(place)
                break
    return tiles


def _place(picture, bay, bottom):
    left = bay[0] + (len(bay) - len(picture[0])) // 2
    return {(left + j, bottom - len(picture) + i): tile for i, row in enumerate(picture) for j, tile in enumerate(row)}
