"""A contact sheet: pictures with their names, on the grey that shows both light and dark edges."""

import os
import sys

from PIL import Image, ImageDraw, ImageFont

sys.path.append(os.path.join(os.path.dirname(__file__), ".."))
from atlas import Atlas  # noqa: E402

WIDTH = 1500


def draw(prefix, path, scale="2"):
    pictures = {}
    for name in ("start", "ui", "bosses", "mapicon", "objects", "tiles"):
        atlas = Atlas(name, float(scale))
        pictures |= {sprite: atlas.picture(sprite) for sprite in atlas.entries if sprite.startswith(prefix)}
    if not pictures:
        sys.exit(f'no picture\'s name begins with "{prefix}"')

    cell_width = max(picture.width for picture in pictures.values()) + 8
    cell_height = max(picture.height for picture in pictures.values()) + 18
    columns = max(1, min(len(pictures), WIDTH // cell_width))
    sheet = Image.new("RGB", (columns * cell_width, -(-len(pictures) // columns) * cell_height), "#7F8F9A")
    writer = ImageDraw.Draw(sheet)
    for index, (name, picture) in enumerate(sorted(pictures.items())):
        x, y = index % columns * cell_width + 4, index // columns * cell_height + 2
        writer.rectangle((x, y, x + picture.width - 1, y + picture.height - 1), fill="#9FB0BA")
        sheet.paste(picture, (x, y), picture)
        writer.text((x, y + cell_height - 17), name[len(prefix) :] or name, font=ImageFont.load_default())
    sheet.save(path)
