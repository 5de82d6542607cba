"""Puts a costume on the knight, as the game does."""

import math
import os
import sys

from PIL import Image, ImageChops

sys.path.append(os.path.join(os.path.dirname(__file__), ".."))
from atlas import Atlas  # noqa: E402

SCALE = 4  # pixels a unit while drawing
SHOWN = 1.4  # pixels a unit in the game
BODY_CENTER, WEAPON_GRIP, SHIELD_GRIP = (52, 92), (71, 60), (19, 25)
LEFT_FIST = {"normal": (16, -17), "wave": (20, -38)}  # from the body's centre
RIGHT_FIST = {"normal": (-26, -14), "up": (-25, -17), "defence": (4, -27)}

KNIGHT = {
    "body": "A0A0A0",
    "arms": "AAAAAA",
    "legs": "A0A0A0",
    "armor": "normal2",
    "helmet": "normal2",
    "face": "normal",
    "weapon": "sword",
    "shield": "normal",
}
POSES = [  # left hand, turn of the weapon in radians, right hand, leg, shift of the head
    ("normal", 0, "normal", "normal", (0, 0)),
    ("wave", -2.0, "up", "jump", (0, 0)),
    ("normal", 0.07, "up", "run1", (4, 2)),
    ("normal", 0, "defence", "normal", (0, 0)),
]


class Puppet:
    def __init__(self, costume):
        self.costume = KNIGHT | costume
        self.atlas = Atlas("ui", SCALE)

    def pose(self, left, turn, right, leg, head):
        self.canvas = Image.new("RGBA", (160 * SCALE, 130 * SCALE))
        costume = self.costume
        self._put(f"character.psd/leg/{leg}", tint=costume["legs"])
        self._put(f"character.psd/left hand/{left}", tint=costume["arms"])
        self._put("character.psd/body/normal", tint=costume["body"])
        self._put(f"character.psd/armor/{costume['armor']}")
        self._put(f"character.psd/accessory/{costume.get('accessory')}")
        head = (1 + head[0], 1 + head[1])
        self._put("character.psd/head/normal", at=head)
        self._put(f"character.psd/face/{costume['face']}", at=head)
        self._put(f"character.psd/hair/{costume.get('hair')}", at=head)
        self._put(f"character.psd/helmet/{costume['helmet']}", at=head)
        self._put(f"character.psd/right hand/{right}", tint=costume["arms"])
        self._put(f"weapon.psd/weapon/{costume['weapon']}", WEAPON_GRIP, LEFT_FIST[left], turn=turn)
        self._put(f"shield.psd/shield/{costume['shield']}", SHIELD_GRIP, RIGHT_FIST[right])
        return self.canvas

    def _put(self, name, pivot=BODY_CENTER, at=(0, 0), tint="FFFFFF", turn=0.0):
        picture = self.atlas.picture(name)
        if not picture:
            return  # the game hides a layer without a picture too
        tinted = ImageChops.multiply(picture, Image.new("RGBA", picture.size, f"#{tint}"))
        origin = (60 + at[0], 110 + at[1])
        layer = Image.new("RGBA", self.canvas.size)
        layer.paste(tinted, tuple(round((origin[i] - pivot[i]) * SCALE) for i in (0, 1)))
        center = tuple(value * SCALE for value in origin)
        self.canvas.alpha_composite(layer.rotate(-math.degrees(turn), Image.BICUBIC, center=center))


def draw(path, costume):
    puppet = Puppet(costume)
    poses = [puppet.pose(*pose) for pose in POSES]
    silhouette = Image.new("RGBA", poses[0].size, "#181022")
    silhouette.putalpha(poses[0].getchannel("A"))
    shown = poses[0].resize([round(side * 2 * SHOWN / SCALE) for side in poses[0].size], Image.LANCZOS)  # the sheet is halved below

    width, height = poses[0].size
    sheet = Image.new("RGBA", (width * 6, height), "#96D8D2")
    for index, picture in enumerate([*poses, silhouette, shown]):
        sheet.alpha_composite(picture, (index * width, 0))
    sheet.resize((sheet.width // 2, sheet.height // 2), Image.LANCZOS).convert("RGB").save(path)
