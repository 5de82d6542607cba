"""The rules for drawings that a program can check."""

import glob
import os
import re
import sys
from urllib.parse import unquote

sys.path.append(os.path.join(os.path.dirname(__file__), ".."))
from atlas import Atlas  # noqa: E402

ART = os.path.normpath(os.path.join(os.path.dirname(__file__), "../../assets/art"))
# These come out wrong, or depend on the machine that builds the game.
FORBIDDEN = ("<symbol", "<filter", "<text", "<image", "<foreignObject", "<script", "var(")
# The game multiplies these by a colour, so they are white and grey.
TINTED = (
    "character.psd/body/normal",
    "character.psd/leg/",
    "character.psd/left hand/",
    "character.psd/right hand/",
    "effect small.psd/air",
    "effect small.psd/run",
    "effect small.psd/hit/",
    "effect small.psd/spot",
    "effect small.psd/rect",
    "effect large.psd/cloudA",
    "hazard.psd/rune",
)
FULL_BLEED = ("hazard.psd", "liquid.psd", "map.psd/mapTop/normal")
# Scenery that fills the view, hangs from above or goes on in the picture beside it. Other scenery must not be cut off.
ENDLESS = tuple(
    "/day /noon /sunset /evening /night /drop /drop2 /under /wing /hang /booth /cabin /crowd /dragonBody /dragonTail /rump /sleeper /spot /thin"
    " organ/awake toll/far toll/far2".split()
) + ("wall 1", "wall 2", "/wall1")
LONGEST_CUT = 30  # pixels of a straight edge that nobody notices


def check():
    remarks = [remark for path in sorted(glob.glob(ART + "/*/*.svg")) for remark in drawing_remarks(path)]
    for atlas in (Atlas("ui", 1), Atlas("bosses", 1)):
        remarks += [remark for name in sorted(atlas.entries) for remark in picture_remarks(name, atlas.picture(name))]
    scenery = Atlas("objects", 1)
    remarks += [f"{name}: is cut off" for name in sorted(scenery.entries) if not name.endswith(ENDLESS) and is_cut_off(scenery.picture(name))]
    print("\n".join(remarks) or "nothing to remark")
    return 1 if remarks else 0


def drawing_remarks(path):
    file = os.path.relpath(path, ART)
    with open(path, encoding="utf-8") as source:
        text = source.read()
    for word in FORBIDDEN:
        if word in text:
            yield f"{file}: uses {word}"
    own, shared = ids(path), ids(ART + "/shared/definitions.svg") if not path.endswith("definitions.svg") else []
    # Names that the drawing may refer to, and may also define itself: terrain sheets redraw some parts of tile_cells.svg.
    borrowed = ids(ART + "/shared/tile_cells.svg") if "_tiles" in path else []
    for other in re.findall(r"\S+", "".join(re.findall(r'data-with="([^"]+)"', text))):
        borrowed += ids(os.path.join(os.path.dirname(path), other))
    for name in sorted({name for name in own if (own + shared).count(name) > 1}):
        yield f'{file}: two things are called "{name}"'
    if "tile_cells" not in path:  # tile_cells.svg refers to parts of the terrain sheets
        for reference in sorted({unquote(name) for name in re.findall(r'(?:href="#|url\(#)([^")]+)', text)} - {*own, *shared, *borrowed}):
            yield f'{file}: there is no "{reference}"'


def ids(path):
    with open(path, encoding="utf-8") as source:
        return re.findall(r'\bid="([^"]+)"', source.read())


def is_cut_off(picture):
    """Whether a picture ends in a straight cut at its sides or its top. Its lower edge doesn't count, since it stands on that."""
    form, (width, height) = silhouette(picture), picture.size
    edges = (0, 0, 1, height), (width - 1, 0, width, height), (0, 0, width, 1)
    return any(form.crop(edge).histogram()[255] > LONGEST_CUT for edge in edges)


def silhouette(picture):
    return picture.getchannel("A").point(lambda value: 255 if value > 40 else 0)


def picture_remarks(name, picture):
    alpha = silhouette(picture)
    box = alpha.getbbox()
    if not box:
        if name != "mini_null":
            yield f"{name}: empty"
    elif ".psd" in name and not name.startswith(FULL_BLEED):
        if box[0] == 0 or box[1] == 0 or box[2] == picture.width or box[3] == picture.height:
            yield f"{name}: touches the edge of its canvas"
    if name.startswith(TINTED):
        colours = picture.resize((picture.width // 2, picture.height // 2)).getdata()
        if any(a > 200 and max(r, g, b) > 110 and max(r, g, b) - min(r, g, b) > 34 for r, g, b, a in colours):
            yield f"{name}: is tinted by the game, but not grey"
