"""From the sketch of a level to its colliders and terrain pictures."""

import walls

# Tile ids of the collider set "Ground"
GROUND, PLATFORM, WALL, ROOF, INNER = range(5)
BLOCKS = (GROUND, WALL, ROOF, INNER)

# Slopes, planks and low ground: character of the sketch -> (collider tile, picture tile). Slopes go up "/123" and down
# "\456". Low ground, "789", is level and fills 1/3, 1/2 and 2/3 of its cell.
SURFACES = {
    "=": (PLATFORM, 18),
    "/": (12, 6),
    "\\": (16, 7),
    "1": (9, 8),
    "2": (10, 9),
    "3": (11, 10),
    "4": (15, 11),
    "5": (14, 12),
    "6": (13, 13),
    "7": (6, 14),
    "8": (7, 15),
    "9": (8, 16),
}
SOLID = "#/\\123456789"

JAMBS = 35, 36  # on the left and on the right side of a cell
POST = 60  # the picture below planks
ROUND = (0, 4, 5, 40, 44, 45, 46)  # corners that show a little of what is behind them
FEET = {(False, True): 95, (True, False): 96, (True, True): 97}  # of walls to the left and to the right
DARK = 64  # plus 1, 2, 4, 8 for each dark corner: upper left, upper right, lower left, lower right


class Sketch:
    """The grid of a level text: "#" is ground, "." air. Beyond its edges everything is ground. `areas` are (world, rectangle)."""

    def __init__(self, rows, areas):
        self.world_at = {cell: world for world, area in areas for cell in cells(area)}
        self.rows = rows
        self.height = len(rows)
        self.width = len(rows[0])
        self.deep = self._find_deep()

    def at(self, column, row):
        inside = 0 <= row < self.height and 0 <= column < self.width
        return self.rows[row][column] if inside else "#"

    def is_open(self, column, row):
        return self.at(column, row) not in SOLID

    def collider(self, column, row):
        char = self.at(column, row)
        if char in SURFACES:
            return SURFACES[char][0]
        if char != "#":
            return ROOF if self._needs_unseen_roof(column, row) else None
        if self.is_open(column, row - 1):
            return GROUND
        if self.is_open(column - 1, row) or self.is_open(column + 1, row):
            return WALL
        return ROOF if self.is_open(column, row + 1) else INNER

    def _needs_unseen_roof(self, column, row):
        """Whether the air below a ceiling needs a collider, without which the knight's head would sink into the ceiling.
        That collider must not be there if he could walk into it from a floor beside it."""
        if row == 0 or row + 1 >= self.height or self.at(column, row - 1) != "#" or self.at(column, row + 1) != ".":
            return False
        return all(self.at(beside, row) == "#" or self.at(beside, row + 1) == "." for beside in (column - 1, column + 1))

    def picture(self, column, row):
        char = self.at(column, row)
        if char == "=":
            left, right = self.at(column - 1, row) == "=", self.at(column + 1, row) == "="
            return {(True, True): 18, (False, True): 17, (True, False): 19, (False, False): 37}[left, right]
        if char in SURFACES:
            return SURFACES[char][1]
        if char != "#":
            return None

        # Does the ground go on to the left and to the right? A slope that falls away from here ends it.
        left = self._goes_on((column, row), (column - 1, row), "\\6")
        right = self._goes_on((column, row), (column + 1, row), "/1")
        below = not self.is_open(column, row + 1)
        above = self.at(column, row - 1)
        variety = (column * 7919 + row * 104729 + column * row * 31) % 11
        if self.is_open(column, row - 1) or above == "#" and self._carries_pillar(column, row):
            if not left and not right:
                return 5 if below else 46
            if left and right:
                walls_beside = [self.at(beside, row - 1) == "#" for beside in (column - 1, column + 1)]
                return FEET.get(tuple(walls_beside), {5: 2, 8: 3}.get(variety, 1))
            return 4 if left else 0
        if above in "/\\16" and left and right and below:
            return {"/": 26, "\\": 27, "1": 28, "6": 29}[above]
        if not below:
            return 45 if not left and not right else 40 if not left else 44 if not right else (41, 41, 42, 41)[variety % 4]
        if not left or not right:
            return 25 if not left and not right else 20 if not left else 24
        dark = sum(corner for corner, i, j in ((1, 0, 0), (2, 1, 0), (4, 0, 1), (8, 1, 1)) if (column + i, row + j) in self.deep)
        return DARK + dark if dark else {3: 22, 8: 23}.get(variety, 21)

    def _goes_on(self, cell, beside, ends):
        return not self.is_open(*beside) and self.at(*beside) not in ends and self._is_joined(cell, beside)

    def _carries_pillar(self, column, row):
        """Whether a floor goes on under a pillar of another world."""
        if self._is_joined((column, row), (column, row - 1)):
            return False
        return any(self.at(column + i, row) == "#" and self.is_open(column + i, row - 1) for i in (-3, -2, -1, 1, 2, 3))

    def _is_joined(self, cell, beside):
        """Whether the ground goes on from one cell to the next. The masonry of two worlds meets in an edge, like blocks."""
        return not (0 <= beside[0] < self.width and 0 <= beside[1]) or self.world_at.get(cell) == self.world_at.get(beside)

    def _find_deep(self):
        """The dark corners: those with two cells of ground on every side. They count only in patches of at least five by
        three corners. (column, row) stands for the upper left corner of the cell in this column and row."""
        size = range(-2, self.width + 3), range(-2, self.height + 3)
        closed = {(i, j) for i in size[0] for j in size[1] if all(self.at(i + k, j + m) == "#" for k in range(-2, 2) for m in range(-2, 2))}
        closed = {(i, j) for i, j in closed if all(self._is_joined((i + k, j), (i + k + 1, j)) for k in (-2, -1, 0))}
        patch = [(i, j) for i in range(5) for j in range(3)]
        return {(i + k, j + m) for i, j in closed if all((i + k, j + m) in closed for k, m in patch) for k, m in patch}


def build(level, sketch, back_walls, posts, busy):
    """Fills the three tile layers. `back_walls` and `posts` are rectangles (column, row, width, height), `busy` are cells
    before which something stands."""

    def put(layer, cell, tile):
        level.layers[layer][cell] = (sketch.world_at.get(cell, level.worlds[0]) + "_tiles", tile)

    for row in range(sketch.height):
        for column in range(sketch.width):
            collider, picture = sketch.collider(column, row), sketch.picture(column, row)
            if collider is not None:
                level.layers["Colliders"][column, row] = ("Ground", collider)
            if picture is not None:
                put("Terrain", (column, row), picture)
    hidden = {cell for area in back_walls + [pit for area in back_walls for pit in pits(sketch, area)] for cell in cells(area)}
    hidden = {cell for cell in hidden if sketch.at(*cell) != "#"}
    planks = {cell for cell in hidden if sketch.at(*cell) == "="}
    furniture = walls.furnish(hidden, planks, busy, lambda *cell: sketch.at(*cell) in SOLID, lambda *cell: sketch.world_at.get(cell))
    lids = {(column, row - 1) for column, row in hidden if sketch.at(column, row - 1) == "="} - hidden
    furniture.update(dict.fromkeys(lids, walls.BELOW_PLANK))
    for cell, tile in furniture.items():
        put("PlatformExtend", cell, tile)
        for beside in (cell[0] - 1, cell[0] + 1):
            if sketch.picture(beside, cell[1]) in ROUND:
                put("PlatformExtend", (beside, cell[1]), walls.PLAIN)
    for column, row in hidden - planks:  # a door frame where the walls of two worlds meet
        for beside, jamb in ((column - 1, JAMBS[0]), (column + 1, JAMBS[1])):
            if (beside, row) in hidden and sketch.world_at.get((beside, row)) != sketch.world_at.get((column, row)):
                put("Terrain", (column, row), jamb)
    for column, top, width, height in posts:
        for foot in range(column, column + width):
            for row in post(sketch, foot, top, top + height):
                if (foot, row) not in hidden:  # the wall holds the plank
                    put("PlatformExtend", (foot, row), POST)


def post(sketch, column, first, end):
    """The rows of a post. Its upper end holds a plank, and it stands on the ground."""
    while sketch.at(column, end) != "#":  # it goes on behind slopes
        end += 1
    plank = next((row for row in range(first, first - 4, -1) if sketch.at(column, row) in "=#"), first - 1)
    return range(plank + 1 if sketch.at(column, plank) == "#" else plank, end)


def pits(sketch, area):
    """The holes in the floor under a back wall, which goes on into them."""
    column, top, width, height = area
    row, end = top + height, column + width
    while column < end:
        first = column
        while column < end and sketch.at(column, row) != "#":
            column += 1
        if column > first and column - first < width and sketch.at(first - 1, row) == "#" == sketch.at(column, row):
            depth = next(i for i in range(sketch.height) if sketch.at(first, row + i) == "#")
            yield first, row, column - first, depth
        column += 1


def cells(area):
    column, row, width, height = area
    return [(column + i, row + j) for j in range(height) for i in range(width)]
