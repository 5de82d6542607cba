"""Makes the pictures that the Tiled editor shows for the tile sets, and saves them in assets/levels/pictures."""

import os
import sys

from PIL import Image, ImageDraw, ImageFont

from model import LEVELS, MARKERS, TILE, WORLDS, TileSets

sys.path.append(os.path.join(os.path.dirname(__file__), ".."))
from atlas import Atlas  # noqa: E402

COLUMNS = 20


def draw():
    sets = TileSets(list(WORLDS))
    ui, objects, tiles = (Atlas(name, 1) for name in ("ui", "objects", "tiles"))
    for kind, (file, _) in sets.kinds.items():
        if file != "Ground":
            name, width, height = sets.pictures[kind]
            _save(name, ui.picture(name) or objects.picture(name) or _written(kind, width, height))
    for world in WORLDS:
        name = world + "_tiles"
        _save(name, _grid({tile: tiles.picture(f"{name}/{tile}") for tile in range(80)}))
    shapes = {collider: _shape(*ratios) for collider, ratios in sets.ratios.items()}
    marks = {sets.kinds[kind][1]: _written(kind, TILE, TILE) for kind in MARKERS.values()}
    _save("ground", _grid(shapes | marks))


def _save(name, picture):
    path = os.path.join(LEVELS, "pictures", name + ".png")
    os.makedirs(os.path.dirname(path), exist_ok=True)
    picture.save(path)


def _grid(tiles):
    grid = Image.new("RGBA", (COLUMNS * TILE, 4 * TILE))
    for tile, picture in tiles.items():
        if picture:
            grid.paste(picture, (tile % COLUMNS * TILE, tile // COLUMNS * TILE))
    return grid


def _shape(left, right):
    picture = Image.new("RGBA", (TILE, TILE))
    corners = [(0, TILE - left * TILE), (TILE, TILE - right * TILE), (TILE, TILE), (0, TILE)]
    ImageDraw.Draw(picture).polygon(corners, fill=(255, 0, 80, 120), outline=(255, 0, 80, 255))
    return picture


def _written(text, width, height):
    picture = Image.new("RGBA", (width, height), (255, 240, 80, 120))
    ImageDraw.Draw(picture).text((2, height / 2 - 6), text, fill="black", font=ImageFont.load_default())
    return picture
