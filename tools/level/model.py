"""A level as the tool knows it: cells, things, and the tile sets that give them their numbers."""

import os
import re
import xml.etree.ElementTree as ElementTree
from dataclasses import dataclass, field
from typing import NamedTuple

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


class Coat(NamedTuple):
    """The terrain, the sky and some scenery of one level. What it lacks comes from the world `like`."""

    like: str
    sky: int  # colour of its top, or of its middle if there is `air`
    hills: str  # the tint that the light gives the hills
    light: str = "day"
    # The colours of a plain sky, high up and on the horizon. Some levels have one because the game would dim a painted sky.
    air: tuple = ()


COATS = {
    "overture": Coat("forest", 0x2E86BE, "0xFFFFFF"),
    "canopy": Coat("forest", 0x2C8A7C, "0xE8FFC8"),
    "roses": Coat("forest", 0x5A6EB8, "0xFFD4E2"),
    "meadow": Coat("forest", 0x4A3C84, "0xFFC0B0"),
    "reaping": Coat("forest", 0x38205E, "0xFFC0A0"),
    "quarry": Coat("stone", 0x2C76C0, "0xFFE8C4"),
    "chimney": Coat("stone", 0x3E5E98, "0xF4E8E0"),
    "toll": Coat("stone", 0x4A3E7C, "0xECBCC8"),
    "stair": Coat("stone", 0x6A8AC8, "0xFFF0F0"),
    "windlass": Coat("stone", 0x2E7E8E, "0xD4F0E0"),
    "cellar": Coat("stone", 0x2E6E86, "0xC8F0D0"),
    "gallery": Coat("stone", 0x241A48, "0x9A74B0", "night"),
    "clock": Coat("stone", 0x2A88A8, "0xFFF4D8"),
    "market": Coat("stone", 0x0E1238, "0x7C8CCC", "night"),
    "bells": Coat("stone", 0x2E3A7E, "0xE8B0C4"),
    "needles": Coat("stone", 0x4E7A5E, "0xF4E8B8"),
    "choir": Coat("brick", 0x140A1E, "0xB88898"),
    "locks": Coat("brick", 0x2A1838, "0xF0B8B0"),
    "pincushion": Coat("brick", 0x1C0A2C, "0xE498C8"),
    "lake": Coat("ice", 0x2E6AC8, "0xFFFFFF"),
    "quilt": Coat("snow", 0x5A96D8, "0xFFFFFF"),
    "library": Coat("ice", 0x4A4A9C, "0xDCD4F8"),
    "hunters": Coat("snow", 0x0A1030, "0x7C8CCC", "night"),
    "organ": Coat("ice", 0x4A2E86, "0xECCCF4"),
    "mirror": Coat("ice", 0x08142E, "0x6ACCB4", "night"),
    "paper": Coat("snow", 0x4E3C7E, "0xFFC8D8"),
    "balloons": Coat("cloud", 0x84CCF8, "0xFFFFFF", air=("0x2270DC", "0xE8F8F4")),
    "laundry": Coat("cloud", 0x7CE0DC, "0xE4F8F4", air=("0x1590BC", "0xFFFFF0")),
    "court": Coat("cloud", 0x8C4A9C, "0xFFD8DC", light="evening", air=("0x2C1A5C", "0xFFB078")),
    "crown": Coat("cloud", 0xA888F0, "0xFFDCA8", light="evening", air=("0x4434B4", "0xFFC8B4")),
    "torn": Coat("darkCloud", 0x2E2466, "0xFFFFFF"),
    "curtain": Coat("darkCloud", 0x100D25, "0xC0A0B0"),
    "rink": Coat("ice", 0x3A2C7E, "0xFFC8D0"),
    "whiteout": Coat("snow", 0x6E8CB4, "0xFFFFFF"),
    "spire": Coat("ice", 0x1A1048, "0xE8B0F0"),
    "backstage": Coat("stone", 0x0C2E3C, "0xB0E0D0"),
    "harvest": Coat("forest", 0x2C5C9C, "0xFFCCA4"),
    "party": Coat("stone", 0xF09A38, "0xFFF0E0"),
    "rigging": Coat("stone", 0x240E34, "0xE8C0E0"),
    "circus": Coat("stone", 0x2474C4, "0xFFF4E4"),
    "encore": Coat("darkCloud", 0x120A3A, "0xD08AD0"),
}


def like(world):
    """The world whose scenery stands in a level."""
    return COATS[world].like if world in COATS else world


# The tint that the light gives the hills
TINTS_OF_LIGHT = {"sunset": "0xFFD8CC", "evening": "0xFFC8E0", "night": "0x7C8CCC"}

# The roles that scenery can play. Each world has pictures of its own for most of them.
ROLES = "a b c d e f g hang tall tall2 wing drop drop2 under sun high cloud cloud2 land land2 mid mid2 far far2 grand".split()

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

    def scenery(self, world, role):
        """The kind of thing that plays this role in a world; none if nothing does."""
        kinds = (f"{world}.{role}", f"{like(world)}.{role}")
        return next((kind for kind in kinds if kind in self.pictures), None)


@dataclass
class Thing:
    """Something placed in a group. With a kind it is a tile, and `x` and `y` are its bottom left corner. Without one it is
    an area, and they are its top left corner."""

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
    def __init__(self, key, worlds, width, height, light=None):
        self.key = key
        self.worlds = worlds
        self.coat = COATS.get(worlds[0])
        self.light = light or (self.coat.light if self.coat else "day")
        self.sets = TileSets(worlds)
        self.width = width
        self.height = height
        self.background = self._sky()
        self.properties = {}
        self.allowed = {}  # what it does on purpose against the rules: (rule, column, row): why
        self.layers = {name: {} for name in LAYERS}  # (column, row): (file of the tile set, id)
        self.groups = {name: Group() for name in GROUPS}

    def _sky(self):
        """The colour above the painted pictures. It is tinted like them, unless the coat tells the colours of its air."""
        color = self.coat.sky if self.coat else WORLDS[self.worlds[0]][self.light]
        tint = 0xFFFFFF if self.coat and self.coat.air else self.tint
        shown = ((color >> shift & 255) * (tint >> shift & 255) // 255 for shift in (16, 8, 0))
        return "#%02x%02x%02x" % tuple(shown)

    @property
    def tint(self):
        """The colour by which the game multiplies the painted pictures behind the level."""
        number = re.match(r"\d+", self.key)
        return game.background_tint(int(number[0])) if number else 0xFFFFFF

    def collider(self, column, row):
        """The id of the collider tile in a cell, or none."""
        return self.layers["Colliders"].get((column, row), (None, None))[1]

    def things(self, pattern=""):
        """All things in the groups whose names begin with the pattern."""
        return [thing for name, group in self.groups.items() if re.match(pattern, name) for thing in group.things]

    def type_of(self, thing):
        return thing.type or self.sets.types.get(thing.kind, "")
