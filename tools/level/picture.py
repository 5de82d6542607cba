"""Draws a whole level with the pictures of the game, and marks what has no picture of its own."""

import os
import sys

from PIL import Image, ImageChops, ImageColor, ImageDraw, ImageFont

from backdrop import scroll
from model import TILE

sys.path.append(os.path.join(os.path.dirname(__file__), ".."))
from atlas import Atlas  # noqa: E402

SCALE = 0.5  # pixels a unit
LIQUIDS = {"water": (70, 150, 235, 150), "lava": (255, 110, 30, 225), "mud": (120, 80, 50, 215), "poison": (120, 220, 50, 170)}
RUNES = {"R": (255, 32, 32), "G": (102, 255, 0), "B": (0, 228, 255), "Y": (255, 255, 78)}
STANDING = {  # sprites for markers: name, point of the canvas that stands on the marker's bottom edge
    "start": ("helmet/freedom", 52, 92),
    "statue": ("statue.psd/statue/normal", 160, 315),
    "coin": ("collectable.psd/coin/coin1", 25, 57),
    "star": ("collectable.psd/star/star1", 25, 57),
    "key": ("collectable.psd/key/key1", 25, 57),
    "bat": ("flying.psd/bat/fly1", 52, 91),
    "purple_bat": ("flying.psd/purple bat/fly1", 52, 91),
    "bottom_pierce": ("hazard.psd/pierce/bottom", 32, 64),
    "top_pierce": ("hazard.psd/pierce/top", 32, 64),
    "left_pierce": ("hazard.psd/pierce/left", 32, 64),
    "right_pierce": ("hazard.psd/pierce/right", 32, 64),
}


class Painter:
    def __init__(self, level):
        self.level = level
        self.image = Image.new("RGBA", (self._pixels(level.width * TILE), self._pixels(level.height * TILE)), level.background)
        self.draw = ImageDraw.Draw(self.image, "RGBA")
        self.font = ImageFont.load_default()
        self.ui, self.objects, self.tiles = (Atlas(name, SCALE) for name in ("ui", "objects", "tiles"))

        self._scenery("Background")
        for number in range(10, 0, -1):
            self._scenery(f"Level Objects{number}$")
        self._layer("PlatformExtend")
        self._layer("Terrain")
        for name, group in level.groups.items():
            if name not in ("Background", "StaticFG") and not name.startswith("Level Objects"):
                for thing in group.things:
                    self._thing(thing) if thing.kind else self._area(name, thing)
        self._scenery("StaticFG")

    @staticmethod
    def _pixels(units):
        return round(units * SCALE)

    def _paste(self, picture, x, y):
        left, top = max(0, -self._pixels(x)), max(0, -self._pixels(y))
        if left < picture.width and top < picture.height:
            self.image.alpha_composite(picture.crop((left, top, picture.width, picture.height)), (self._pixels(x) + left, self._pixels(y) + top))

    def _box(self, thing):
        return [self._pixels(value) for value in (thing.x, thing.y, thing.x + thing.width, thing.y + thing.height)]

    def _label(self, x, y, text):
        x, y = self._pixels(x), self._pixels(y)
        width = self.draw.textlength(text, font=self.font)
        self.draw.rectangle((x - width / 2 - 2, y - 6, x + width / 2 + 2, y + 6), fill=(30, 20, 50, 190))
        self.draw.text((x - width / 2, y - 6), text, font=self.font, fill="white")

    def _scenery(self, pattern):
        # The background moves more slowly than the level, so there its pictures must be wider to fill the same columns.
        stretch = scroll(self.level.worlds[0]) if pattern == "Background" else 1
        things = self.level.things(pattern)
        for thing in things:
            if thing.kind:
                name, width, height = self.level.sets.pictures[thing.kind]
                picture = self.objects.picture(name)
                if picture:
                    is_dimmed = pattern == "Background" and self.level.tint != 0xFFFFFF
                    picture = self._tinted(picture, f"#{self.level.tint:06X}" if is_dimmed else thing.properties.get("color"))
                    is_panel = pattern == "Background" and width > 500
                    wide = picture.resize((round(picture.width * stretch) + 1, picture.height)) if is_panel else picture
                    self._paste(wide, thing.x, thing.y - height)
            elif "color1" in thing.properties:
                self._veil(thing)
            elif thing.type in ("Quad", "GradientQuad"):
                left, top, right, bottom = self._box(thing)
                alpha = round(float(thing.properties.get("alpha", 1)) * 255)
                color = thing.properties.get("color", "0x4E766D").replace("0x", "#") + f"{alpha:02X}"
                if bottom > top:
                    self._paste(Image.new("RGBA", (round((right - left) * stretch), bottom - top), color), thing.x, thing.y)

    def _veil(self, thing):
        left, top, right, bottom = self._box(thing)
        if bottom <= top:
            return
        look = thing.properties
        ends = [(*ImageColor.getrgb(look[f"color{end}"].replace("0x", "#")), float(look[f"alpha{end}"]) * 255) for end in (1, 2)]
        veil = Image.new("RGBA", (1, 2))
        for y, end in enumerate(ends):
            veil.putpixel((0, y), tuple(map(round, end)))
        veil = veil.resize((right - left, bottom - top), Image.BILINEAR, (0, 0.5, 1, 1.5))
        self._paste(veil, thing.x, thing.y)

    @staticmethod
    def _tinted(picture, color):
        if not color:
            return picture
        tint = Image.new("RGBA", picture.size, color.replace("0x", "#"))
        return ImageChops.multiply(picture, tint)

    def _layer(self, name):
        for (column, row), (file, tile) in self.level.layers[name].items():
            picture = self.tiles.picture(f"{file}/{tile}")
            if picture:
                self._paste(picture, column * TILE, row * TILE)

    def _thing(self, thing):
        sprite, x, y = STANDING.get(thing.kind, (None, 0, 0))
        picture = self.ui.picture(sprite)
        if picture:
            self._paste(picture, thing.center[0] - x, thing.y - y)
        else:
            self._label(thing.center[0], thing.y - TILE / 2, f"{thing.kind} {thing.name}".strip())

    def _area(self, group, thing):
        box = self._box(thing)
        if thing.type == "QuadLiquad":
            self.draw.rectangle(box, fill=LIQUIDS[thing.properties["material"]])
        elif group == "RunePair":
            self.draw.rectangle(box, fill=(*RUNES.get(thing.name, (255, 255, 255)), 200), outline="#2B1F3A")
        else:
            self.draw.rectangle(box, outline="white" if group == "Boundaries" else "#FFF050")
            if group != "Boundaries":
                self._label(thing.center[0], thing.y + 8, f"{thing.type} {thing.name}")


def draw(level, path):
    """Long levels are drawn in strips, one under the other."""
    picture = Painter(level).image.convert("RGB")
    strips = -(-picture.width // 2600)
    width = -(-picture.width // strips)
    sheet = Image.new("RGB", (width, strips * (picture.height + 8)))
    for strip in range(strips):
        sheet.paste(picture.crop((strip * width, 0, min(picture.width, (strip + 1) * width), picture.height)), (0, strip * (picture.height + 8)))
    sheet.save(path)
