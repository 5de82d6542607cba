"""Furnishes the dark walls of caves and houses with pillars, windows and lights. In the open they end in rims."""

from itertools import count, groupby, pairwise

PLAIN, WITH_NICKS, LIGHT, SMALL_WINDOW = 61, 62, 63, 64
CEILING, PANELS = 30, 31
PILLAR = (32, 33, 34)  # top, middle, foot
WINDOW = ((47, 48), (49, 50), (51, 52))
BIG = ((53, 54), (55, 56))
TALL = ((57,), (58,))
HUGE = ((80, 81, 82, 83), (84, 85, 86, 87), (88, 89, 90, 91))
RIMS = RIM, TOOTH_LEFT, TOOTH_RIGHT = 92, 93, 94
BELOW_PLANK = 98

BAY = 7  # columns from one pillar to the next, at least
WIDE = 6  # columns of a bay in which a small picture can hang twice
HIGHEST_PILLAR = 18  # rows; walls of this height or more have no pillars
# The pictures that hang in the bays, in turn, and at least how many rows stay free below each of them
ON_THE_FLOOR = ((HUGE, 0), (BIG, 1), (HUGE, 0), (WINDOW, 1), (TALL, 1), (((LIGHT,),), 1))
HIGHER = ((((LIGHT,),), 1), (BIG, 1), (WINDOW, 1), (TALL, 1), (((SMALL_WINDOW,),), 1))
ON_PLANKS = ((BIG, 0), (TALL, 0))


def furnish(cells, planks, taken, is_ground, world):
    """Returns the tiles of the back walls, which fill `cells`, and of their rims. `is_ground(column, row)` tells whether a
    cell is solid, and `world(column, row)` to which world it belongs. Pictures in the bays keep clear of `planks`, and of
    the cells that are `taken` by something in front of the wall."""
    lids = {(column, row) for column, row in planks if (column, row - 1) not in cells and not is_ground(column, row - 1)}
    tiles = _rims(cells, lids, is_ground) | {cell: BELOW_PLANK if cell in lids else _plain(*cell, is_ground) for cell in cells}
    rooms = [(heights, room, _ends(room)) for heights, room in _rooms(cells, is_ground)]
    pillars = {}
    for (floor, ceiling), _, ends in rooms:
        for column in ends[1:-1] if floor - ceiling < HIGHEST_PILLAR else ():
            for row in range(ceiling, floor):
                pillars[column, row] = PILLAR[0 if row == ceiling else 2 if row == floor - 1 else 1]
    shelved = _shelve(cells, planks, pillars.keys(), is_ground, world)
    tiles |= shelved | pillars
    busy = planks | taken | {(column, row + i) for column, row in shelved for i in (-1, 0, 1)}
    turns = count(), count()
    for (floor, ceiling), room, ends in rooms:
        for first, end in pairwise(ends):
            tiles.update(_hang(range(first + (first > room[0]), end), turns, floor, ceiling, busy, world))
    return tiles


def _plain(column, row, is_ground):
    if is_ground(column, row - 1):
        return CEILING
    if is_ground(column, row + 1):
        return PANELS
    return WITH_NICKS if (column * 5 + row * 3) % 7 == 0 else PLAIN


def _rims(cells, lids, is_ground):
    """Battlements above a wall under the open sky, broken bricks beside it. `lids` are planks on top of the
    wall, which need no rim."""
    tiles = {}
    for column, row in cells - lids:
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


def _ends(room):
    """The columns where the bays of a wall begin, and where the last one ends."""
    bays = max(1, len(room) // BAY)
    return [room[0] + number * len(room) // bays for number in range(bays + 1)]


def _hang(bay, turns, floor, ceiling, busy, world):
    """Fills a bay from the floor up with the next pieces of furniture that have room there. Where planks would hide
    a piece, it hangs beside them."""
    tiles, lower = {}, floor
    while lower > ceiling + 2:
        furniture, turn = (ON_THE_FLOOR, turns[0]) if lower == floor else (HIGHER, turns[1])
        number = next(turn)
        pieces = (furniture[(number + i) % len(furniture)] for i in range(len(furniture)))
        places = (place for picture, above in pieces for place in _places(picture, bay, lower - above, world))
        place = next((place for place in places if not busy & place.keys() and min(row for _, row in place) > ceiling), {})
        tiles.update(place)
        if len(place) > 2:
            beside = _beside(place, (LIGHT, SMALL_WINDOW)[number % 2])
            tiles.update(beside if all(column in bay for column, _ in beside) and not busy & beside.keys() else {})
        lower = min(row for _, row in place) - 1 if place else lower - 1
    return tiles


def _beside(place, tile):
    """Hangs a light or a small window on both sides of a piece of furniture."""
    columns, top = [column for column, _ in place], min(row for _, row in place)
    return {(min(columns) - 2, top): tile, (max(columns) + 2, top): tile}


def _shelve(cells, planks, pillars, is_ground, world):
    """Puts something on every second plank."""
    tiles, turn, busy = {}, count(), planks | pillars
    for row, columns in groupby(sorted(planks, key=lambda cell: cell[::-1]), lambda cell: cell[1]):
        for _, part in groupby(enumerate(column for column, _ in columns), lambda entry: entry[1] - entry[0]):
            plank = [column for _, column in part]
            number = next(turn)
            picture, _ = ON_PLANKS[number // 2 % 2]
            place = next(_places(picture, plank, row, world), {}) if number % 2 == 0 else {}
            around = {(column, other - 1) for column, other in place} | place.keys()
            if around <= cells and not around & (busy | tiles.keys()) and not any(is_ground(column, other - 1) for column, other in place):
                tiles.update(place)
    return tiles


def _places(picture, bay, bottom, world):
    """The places for a picture in a bay, from its middle to its ends. Small pictures hang there twice if they can. No place
    reaches across two worlds."""
    if len(picture) == len(picture[0]) == 1 and len(bay) >= WIDE:
        aside = len(bay) // 4
        yield {(bay[i], bottom - 1): picture[0][0] for i in (aside, -1 - aside)}
    middle = (len(bay) - len(picture[0])) // 2
    for left in sorted(range(len(bay) - len(picture[0]) + 1), key=lambda left: abs(left - middle)):
        place = {(bay[left] + j, bottom - len(picture) + i): tile for i, row in enumerate(picture) for j, tile in enumerate(row)}
        if len({world(*cell) for cell in place}) == 1:
            yield place
