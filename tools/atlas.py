"""Reads the pictures of the last build."""

import os
import xml.etree.ElementTree as ElementTree

from PIL import Image

from built import built


class Atlas:
    """The sprites of one atlas, drawn with `scale` pixels per unit of the game."""

    def __init__(self, name, scale):
        file = built(f"assets/atlases/{name}.xml", "assets")
        root = ElementTree.parse(file).getroot()
        self.pages = [Image.open(os.path.join(os.path.dirname(file), page.get("path"))) for page in root.iter("Page")]
        self.entries = {entry.get("name"): entry for entry in root.iter("SubTexture")}
        self.scale = scale
        self.built_scale = root.get("scale")
        self.cache = {}

    def picture(self, name):
        """The sprite on its whole canvas, or None."""
        if name not in self.cache:
            self.cache[name] = self._cut(self.entries[name]) if name in self.entries else None
        return self.cache[name]

    def _cut(self, entry):
        x, y, width, height, left, top, frame_width, frame_height = (
            int(entry.get(key)) for key in ("x", "y", "width", "height", "frameX", "frameY", "frameWidth", "frameHeight")
        )
        canvas = Image.new("RGBA", (frame_width, frame_height))
        canvas.paste(self.pages[int(entry.get("page"))].crop((x, y, x + width, y + height)), (-left, -top))
        scale = self.scale / float(entry.get("scale", self.built_scale))
        return canvas.resize((max(1, round(frame_width * scale)), max(1, round(frame_height * scale))), Image.LANCZOS)
