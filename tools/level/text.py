"""Reads the text of a level. assets/README.md explains the format."""

import re

import terrain
from model import COATS, ROLES, TILE, WORLDS, Level, Group, Thing

# Characters of the sketch that place a thing: `MARKED` in the group "Marker", `SPIKES` in the group "Hazard"
MARKED = {
    "@": "start",
    "X": "statue",
    "o": "coin",
    "*": "star",
    "k": "key",
    "$": "merchant",
    "+": "healer",
    "T": "ticket",
    "C": "chest",
    "S": "soldier",
    "W": "worker",
    "d": "defender_1",
    "D": "defender_2",
    "K": "knight",
    "N": "ninja",
    "R": "ranger",
    "Z": "wizard",
    "B": "bomb_thrower",
    "P": "poison_thrower",
    "g": "ghost",
    "G": "ghost_king",
    "Q": "death",
    "b": "bat",
    "p": "purple_bat",
    "h": "hawk",
    "e": "bee",
    "s": "scarab",
}
SPIKES = {
    "^": "bottom_pierce",
    "v": "top_pierce",
    ">": "left_pierce",
    "<": "right_pierce",
    "!": "hidden_bottom_pierce",
    "]": "hidden_left_pierce",
    "[": "hidden_right_pierce",
}

# Words for areas: type, fixed name, fixed properties, short names of properties
AREAS = {
    "water": ("QuadLiquad", "", {"material": "water"}, {}),
    "lava": ("QuadLiquad", "", {"material": "lava"}, {}),
    "mud": ("QuadLiquad", "", {"material": "mud"}, {}),
    "poison": ("QuadLiquad", "", {"material": "poison"}, {}),
    "move": ("PlatformMoving", "", {"tileSpeedY": "0"}, {"tiles": "horizontalAmt", "speed": "tileSpeedX"}),
    "lift": ("PlatformMoving", "", {"tileSpeedX": "0", "horizontalAmt": "0"}, {"speed": "tileSpeedY"}),
    "break": ("PlatformBroken", "", {}, {}),
    "wall": ("DynamicWall", "", {}, {}),
    "trigger": ("Trigger", "", {}, {}),
    "area": ("Area", "", {}, {}),
    "cave": ("GradientQuad", "UG", {}, {}),
    "fill": ("Quad", "", {}, {}),
}
SEEN = ("sign.wood", "merchant", "healer", "ticket")  # nothing large hangs behind them
SIGN = {"text": "dialogType", "keys": "dialogTypePC", "img": "imgType", "rush": "dialogTypeRush", "rushimg": "imgTypeRush"}

WORD = re.compile(r'(?:[^\s"]|"[^"]*")+')
NUMBER = r"-?\d+(?:\.\d+)?"
CONTENT = re.compile(r'(?:[^;"]|"[^"]*(?:"|$))*')  # what a line says before its note, which begins with ";"


class TextError(Exception):
    pass


def read(path, key):
    """The level in the file; an error says which line is wrong."""
    with open(path, encoding="utf-8") as file:
        lines = file.read().split("\n")
    reader = Reader(key)
    for number, line in enumerate(lines, 1):
        try:
            reader.read(line)
        except (TextError, ValueError, KeyError, AttributeError) as error:
            raise TextError(f"{path}:{number}: {error}: {line.strip()}") from error
    try:
        return reader.finish()
    except TextError as error:
        raise TextError(f"{path}: {error}") from error


class Reader:
    def __init__(self, key):
        self.key = key
        self.worlds = []
        self.light = None
        self.background = None
        self.properties = {}
        self.rows = []  # the rows of the sketch; grids that follow each other stand side by side
        self.grid_row = None
        self.areas = {"set": [], "back": [], "post": []}
        self.allowed = {}  # (rule, column, row): why it is broken there
        self.group = None
        self.groups = {}
        self.signs = []  # the signs that wait for their "?"

    def read(self, line):
        text = CONTENT.match(line)[0].strip()
        row = re.match(r"\s*\d+\|(.*)$", line)
        if row:
            self._read_row(row[1].rstrip())
        elif re.fullmatch(r"[\d\s]*", text):
            pass  # an empty line, a note, or the numbers above the columns
        elif text.startswith("["):
            name, properties = re.fullmatch(r"\[([^\]]+)\](.*)", text).groups()
            self.group = self.groups.setdefault(name, Group())
            self.group.properties.update(self._pairs(WORD.findall(properties)))
        elif self.group:
            self.group.things += self._things(WORD.findall(text))
        else:
            self._read_setting(*(text.split(" ", 1) + [""])[:2])

    def _read_row(self, cells):
        if self.grid_row is None:
            raise TextError('rows stand below a line "grid"')
        if self.grid_row == len(self.rows):
            self.rows.append("")
        self.rows[self.grid_row] += cells
        self.grid_row += 1

    def _read_setting(self, word, rest):
        if word == "world":
            self.worlds = rest.split()
            for world in self.worlds:
                if world not in COATS and world not in WORLDS:
                    raise TextError(f'there is no world "{world}"')
        elif word == "light":
            self.light = rest
        elif word == "background":
            self.background = rest
        elif word == "map":
            self.properties.update(self._pairs(WORD.findall(rest)))
        elif word == "grid":
            width = max(map(len, self.rows), default=0)
            self.rows = [row.ljust(width, ".") for row in self.rows]
            self.grid_row = 0
        elif word == "set":
            world, area = rest.split(" ", 1)
            if world not in self.worlds:
                raise TextError(f'the line "world" doesn\'t name "{world}"')
            self.areas["set"].append((world, self._rectangle(area)))
        elif word == "allow":
            rule, column, row, reason = re.fullmatch(r"(\w+) +(\d+),(\d+) +(.+)", rest).groups()
            self.allowed[rule, int(column), int(row)] = reason
        elif word in self.areas:
            self.areas[word].append(self._rectangle(rest))
        else:
            raise TextError("unknown line")

    @staticmethod
    def _rectangle(text):
        area = re.fullmatch(r"(\d+),(\d+) +(\d+)x(\d+)", text.strip())
        if not area:
            raise TextError("an area is written COLUMN,ROW WIDTHxHEIGHT")
        return tuple(map(int, area.groups()))

    @staticmethod
    def _pairs(words):
        for word in words:
            if "=" not in word:
                raise TextError(f'"{word}" is no PROPERTY=VALUE')
        return {name: value.replace('"', "") for name, value in (word.split("=", 1) for word in words)}

    def _things(self, words):
        """A line `KIND X,Y ... [WIDTHxHEIGHT] [:NAME] [PROPERTY=VALUE ...]`, in cells."""
        kind = words.pop(0)
        places, size, name, pairs = [], None, "", []
        for word in words:
            if word == "?" or re.fullmatch(f"{NUMBER},{NUMBER}", word):
                places.append(word)
            elif re.fullmatch(f"{NUMBER}x{NUMBER}", word):
                size = [float(number) * TILE for number in word.split("x")]
            elif word.startswith(":"):
                name = word[1:].replace('"', "")
            else:
                pairs.append(word)
        if not places:
            raise TextError("no place X,Y")

        properties = self._pairs(pairs)
        own_type = properties.pop("@type", "")
        things = []
        for place in places:
            x, y = (0, 0) if place == "?" else (float(number) * TILE for number in place.split(","))
            if size and kind not in AREAS:
                raise TextError(f'there is no area "{kind}"')
            if size:
                own_type, fixed_name, fixed, long_names = AREAS[kind]
                properties = {long_names.get(key, key): value for key, value in properties.items()} | fixed
                things.append(Thing("", x, y, *size, name or fixed_name, own_type, properties))
                continue
            if kind in AREAS:
                raise TextError("no size WIDTHxHEIGHT")
            if kind == "sign":
                own_type = "Conversations"
            if kind == "sign" or "text" in properties:  # characters in an arena may speak, too
                properties = {SIGN.get(key, key): value for key, value in properties.items()}
            things.append(Thing(self._full_kind(kind), x, y + TILE, name=name, type=own_type, properties=dict(properties)))
            if place == "?":
                self.signs.append(things[-1])
        return things

    def _full_kind(self, kind):
        """Scenery without a world is that of the level's first world."""
        if kind == "sign":
            return "sign.wood"
        return f"{self.worlds[0]}.{kind}" if kind in ROLES else kind

    @staticmethod
    def _fit_pool(liquid, rows):
        """A liquid ends where the banks rise above it."""
        if not (0 <= liquid.y < len(rows) * TILE and 0 <= liquid.x and liquid.x + liquid.width <= len(rows[0]) * TILE):
            raise TextError(f"{liquid} lies outside the grid")
        surface = rows[int(liquid.y // TILE)]
        while liquid.width > TILE and surface[int(liquid.x // TILE)] == "#":
            liquid.x += TILE
            liquid.width -= TILE
        while liquid.width > TILE and surface[int((liquid.x + liquid.width - 1) // TILE)] == "#":
            liquid.width -= TILE

    def finish(self):
        if not self.worlds or not self.rows:
            raise TextError('a level needs the lines "world" and "grid"')
        width = max(map(len, self.rows))
        rows = [row.ljust(width, ".") for row in self.rows]
        world = self.worlds[0]
        if world in WORLDS and (self.light or "day") not in WORLDS[world]:
            raise TextError(f'"{world}" has no light "{self.light}"')
        level = Level(self.key, self.worlds, width, len(rows), self.light)
        level.background = self.background or level.background
        level.properties = self.properties
        level.allowed = self.allowed

        ground = [list(row) for row in rows]
        for column in range(width):
            for row in range(len(rows)):
                char = rows[row][column]
                if char in terrain.SOLID or char in ".=":
                    continue
                ground[row][column] = "."
                if char == "?":
                    if not self.signs:
                        raise TextError(f'"?" at {column},{row} has no line "sign ? ..."')
                    sign = self.signs.pop(0)
                    sign.x, sign.y = column * TILE, (row + 1) * TILE
                elif char in MARKED or char in SPIKES:
                    group = "Marker" if char in MARKED else "Hazard"
                    kind = MARKED.get(char) or SPIKES[char]
                    level.groups[group].things.append(Thing(kind, column * TILE, (row + 1) * TILE))
                else:
                    raise TextError(f'unknown character "{char}" at {column},{row}')
        if self.signs:
            raise TextError('a line "sign ? ..." has no "?" in the grid')

        for name, group in self.groups.items():
            target = level.groups.setdefault(name, Group())
            target.properties = group.properties
            target.things += group.things
        pools = [thing for thing in level.things() if thing.type == "QuadLiquad"]
        for pool in pools:
            self._fit_pool(pool, rows)
        busy = {cell for pool in pools if pool.properties["material"] != "water" for cell in pool.cells()}
        busy.update(cell for board in level.things() if board.type == "PlatformBroken" for cell in board.cells())
        for thing in level.things():
            if thing.kind in SEEN:
                column, row = thing.cell
                busy.update((column + i, row - j) for i in (-1, 0, 1) for j in (0, 1))
        sketch = terrain.Sketch(["".join(row) for row in ground], self.areas["set"])
        terrain.build(level, sketch, self.areas["back"], self.areas["post"], busy)
        # One camera zone: the picture would stop wherever another one begins.
        level.groups["Boundaries"].things.append(Thing("", 0, 0, width * TILE, len(rows) * TILE))
        for thing in level.things():
            if thing.kind and thing.kind not in level.sets.kinds:
                raise TextError(f'there is no thing "{thing.kind}"')
        return level
