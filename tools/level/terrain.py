"""From the sketch of a level to its colliders and terrain pictures."""

# Tile ids of the collider set "Ground"
GROUND, PLATFORM, WALL, ROOF, INNER = range(5)
BLOCKS = (GROUND, WALL, ROOF, INNER)

# Slopes and planks: character of the sketch -> (collider tile, picture tile). Slopes go up "/123" and down "\456".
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

POST = 60  # the picture below planks
BACK_WALL = (61, 62)
ON_BACK_WALL = (63, 64)  # lights and windows


class Sketch:
    """The grid of a level text: "#" is ground, "." air. Beyond its edges everything is ground."""

    def __init__(self, rows):
        self.rows = rows
        self.height = len(rows)
        self.width = len(rows[0])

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
        """Under a ceiling, else the knight's head would sink into it; but not where a walkway enters."""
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
        left = not self.is_open(column - 1, row) and self.at(column - 1, row) not in "\\6"
        right = not self.is_open(column + 1, row) and self.at(column + 1, row) not in "/1"
        below = not self.is_open(column, row + 1)
        above = self.at(column, row - 1)
        variety = (column * 7919 + row * 104729 + column * row * 31) % 11
        if self.is_open(column, row - 1):
            if not left and not right:
                return 5 if below else 46
            return 0 if not left else 4 if not right else {5: 2, 8: 3}.get(variety, 1)
        if above in "/\\16" and left and right and below:
            return {"/": 26, "\\": 27, "1": 28, "6": 29}[above]
        if not below:
            return 45 if not left and not right else 40 if not left else 44 if not right else (41, 41, 42, 41)[variety % 4]
        return 25 if not left and not right else 20 if not left else 24 if not right else {3: 22, 8: 23}.get(variety, 21)


def build(level, sketch, areas, back_walls, posts):
    """Fills the three tile layers. `areas` are (world, rectangle); the rest are rectangles (column, row, width, height)."""
    world_at = {cell: world for world, area in areas for cell in cells(area)}

    def put(layer, cell, tile):
        level.layers[layer][cell] = (world_at.get(cell, level.worlds[0]) + "_tiles", tile)

    for row in range(sketch.height):
        for column in range(sketch.width):
            collider, picture = sketch.collider(column, row), sketch.picture(column, row)
            if collider is not None:
                level.layers["Colliders"][column, row] = ("Ground", collider)
            if picture is not None:
                put("Terrain", (column, row), picture)
    for area in back_walls + [pit for area in back_walls for pit in pits(sketch, area)]:
        for column, row in cells(area):
            if sketch.at(column, row) != "#":
                put("PlatformExtend", (column, row), back_wall(sketch, column, row))
    for area in posts:
        for cell in cells(area):
            if sketch.at(*cell) != "#":
                put("PlatformExtend", cell, POST)


def pits(sketch, area):
    """Where the floor under a back wall has holes, the wall goes on into them."""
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


def back_wall(sketch, column, row):
    """A light or a window every few columns, above the head of whoever stands there, and higher up in halls."""
    for above, side in ((3, 0), (7, 2)):
        room = "".join(sketch.at(column, row + depth) for depth in range(-1, above + 1))
        if column % 5 == side and room == "." * (above + 1) + "#":
            return ON_BACK_WALL[column // 5 % 2]
    return BACK_WALL[(column * 5 + row * 3) % 7 == 0]


def cells(area):
    column, row, width, height = area
    return [(column + i, row + j) for j in range(height) for i in range(width)]
