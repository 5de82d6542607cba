"""A level as the tool knows it: cells, things, and the tile sets that give them their numbers."""

import os
import re
import xml.etree.ElementTree as ElementTree
from dataclasses import dataclass, field

import game
from game import TILE

LEVELS = os.path.normpath(os.path.join(os.path.dirname(__file__), "../../assets/levels"))

# world: light of the level: colour of the sky's top
WORLDS = {
    "forest": {"day": 0x2E86BE, "sunset": 0x3C3F86},
    "stone": {"day": 0x5470AE, "noon": 0x2F74BE, "evening": 0x3E2F70, "night": 0x0F1436},
    "brick": {"day": 0x1E0E30, "night": 0x0E0A22},
    "ice": {"day": 0x3E5CC0, "evening": 0x4A3E96, "night": 0x0C1238},
    "snow": {"day": 0x4A86CC, "evening": 0x54509E, "night": 0x141A48},
    "cloud": {"day": 0x293A9C},
    "darkCloud": {"day": 0x0F0F2A},
    "castle": {"day": 0x3A2F5E},
}

# What the light does to the hills
TINTS_OF_LIGHT = {"sunset": "0xFFD8CC", "evening": "0xFFC8E0", "night": "0x7C8CCC"}

# Scenery that every world has in its own style (a newer role may still be missing in some)
ROLES = "a b c d e f g hang tall tall2 wing drop drop2 under flat sun high cloud cloud2 land land2 mid mid2 far far2".split()

# What the texts call the markers of the tile set "Ground". All others are called by their type, with "_" for blanks.
MARKERS = {
    "point red": "start",
    "point orange": "merchant",
    "point green": "healer",
    "point blue": "ticket",
    "point pink": "chest",
    "flag complete": "statue",
    "collection 1": "coin",
    "collection 2": "star",
    "collection 3": "key",
}

FLYERS = ["bat", "purple_bat", "hawk", "bee", "scarab"]


class TileSets:
    """The tile sets that a level uses, in the order in which it numbers their tiles: Ground, Enemy, objects, worlds."""

    def __init__(self, worlds):
        self.files = ["Ground", "Enemy", "objects"] + [world + "_tiles" for world in worlds]
        self.first = {}  # file: the number of its first tile
        self.types = {}  # kind of thing: its type
        self.kinds = {}  # kind of thing: (file, id)
        self.pictures = {}  # kind of thing: (name of the picture, width, height)
        self.ratios = {}  # id of a collider: height of its surface at its left and right edge
        number = 1
        for file in self.files:
            root = ElementTree.parse(os.path.join(LEVELS, file + ".tsx")).getroot()
            image = root.find("image")
            count = 0 if image is None else int(image.get("width")) // TILE * (int(image.get("height")) // TILE)
            for tile in root.iter("tile"):
                count = max(count, int(tile.get("id")) + 1)
                self._read(file, tile)
            self.first[file] = number
            number += count

    def _read(self, file, tile):
        image = tile.find("image")
        picture = None
        if image is not None:
            name = image.get("source").removeprefix("pictures/").removesuffix(".png")
            picture = (name, int(image.get("width", TILE)), int(image.get("height", TILE)))
        properties = {entry.get("name"): entry.get("value") for entry in tile.iter("property")}
        tile_type = properties.get("type", "")
        if "ratio1" in properties:
            self.ratios[int(tile.get("id"))] = float(properties["ratio1"]), float(properties["ratio2"])
        if file == "objects":
            kind = ".".join(picture[0].split("/")[1:])  # objects.psd/ice/tall -> ice.tall
        elif file == "Enemy" or tile_type in MARKERS:
            kind = MARKERS.get(tile_type, tile_type.replace(" ", "_"))
        else:
            return
        self.kinds[kind] = (file, int(tile.get("id")))
        self.types[kind] = tile_type
        self.pictures[kind] = picture

    def number(self, file, tile):
        return self.first[file] + tile


@dataclass
class Thing:
    """Something placed in a group: a tile (with a kind; its place is the bottom left corner) or an area (without)."""

    kind: str
    x: float
    y: float
    width: float = 0
    height: float = 0
    name: str = ""
    type: str = ""
    properties: dict = field(default_factory=dict)

    @property
    def center(self):
        if self.kind:
            return self.x + TILE / 2, self.y - TILE / 2
        return self.x + self.width / 2, self.y + self.height / 2

    @property
    def cell(self):
        x, y = self.center
        return int(x // TILE), int(y // TILE)

    def cells(self):
        """The cells that an area touches."""
        for row in range(int(self.y // TILE), -int(-(self.y + self.height) // TILE)):
            for column in range(int(self.x // TILE), -int(-(self.x + self.width) // TILE)):
                yield column, row

    def __str__(self):
        bottom = 1 if self.kind else 0
        return f"{self.kind or self.type or 'area'} at {self.x / TILE:g},{self.y / TILE - bottom:g}"


@dataclass
class Group:
    things: list = field(default_factory=list)
    properties: dict = field(default_factory=dict)


LAYERS = ["Colliders", "Terrain", "PlatformExtend"]
GROUPS = ["Background", "StaticFG", "Marker", "Boundaries", "Hazard", "RunePair", "HazardPair"]


class Level:
    def __init__(self, key, worlds, width, height, light="day"):
        self.key = key
        self.worlds = worlds
        self.light = light
        self.sets = TileSets(worlds)
        self.width = width
        self.height = height
        self.background = self._sky()
        self.properties = {}
        self.layers = {name: {} for name in LAYERS}  # (column, row): (file of the tile set, id)
        self.groups = {name: Group() for name in GROUPS}

    def _sky(self):
        """The colour above the painted pictures, as the game shows them."""
        number = re.match(r"\d+", self.key)
        tint = game.background_tint(int(number[0])) if number else 0xFFFFFF
        color = WORLDS[self.worlds[0]][self.light]
        shown = ((color >> shift & 255) * (tint >> shift & 255) // 255 for shift in (16, 8, 0))
        return "#%02x%02x%02x" % tuple(shown)

    def collider(self, column, row):
        """The id of the collider tile in a cell, or none."""
        return self.layers["Colliders"].get((column, row), (None, None))[1]

    def things(self, pattern=""):
        """All things in the groups whose names begin with the pattern."""
        return [thing for name, group in self.groups.items() if re.match(pattern, name) for thing in group.things]

    def type_of(self, thing):
        return thing.type or self.sets.types.get(thing.kind, "")
