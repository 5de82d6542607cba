"""Writes a level as a map of the Tiled editor, which is what the game reads."""

import base64
import struct
import zlib
from xml.sax.saxutils import quoteattr

from model import LAYERS, TILE


def write(level, path):
    lines = ['<?xml version="1.0" encoding="UTF-8"?>']
    size = f'width="{level.width}" height="{level.height}"'
    lines.append(
        f'<map version="1.0" orientation="orthogonal" renderorder="right-down" {size}'
        f' tilewidth="{TILE}" tileheight="{TILE}" backgroundcolor={quoteattr(level.background)}>'
    )
    lines += _properties(level.properties, " ")
    for file, first in level.sets.first.items():
        lines.append(f' <tileset firstgid="{first}" source="../{file}.tsx"/>')
    lines += _group(level, "Background", level.groups["Background"])  # the editor draws the first group behind the rest
    for name in LAYERS:
        lines.append(f' <layer name="{name}" {size}>')
        lines.append(f'  <data encoding="base64" compression="zlib">{_cells(level, name)}</data>')
        lines.append(" </layer>")
    for name, group in level.groups.items():
        if name != "Background":
            lines += _group(level, name, group)
    lines.append("</map>")
    with open(path, "w", encoding="utf-8") as file:
        file.write("\n".join(lines) + "\n")


def _group(level, name, group):
    lines = [f" <objectgroup name={quoteattr(name)}>", *_properties(group.properties, "  ")]
    for thing in group.things:
        lines += _thing(level, thing)
    return [*lines, " </objectgroup>"]


def _cells(level, layer):
    cells = level.layers[layer]
    numbers = [
        level.sets.number(*cells[column, row]) if (column, row) in cells else 0
        for row in range(level.height)
        for column in range(level.width)
    ]
    return base64.b64encode(zlib.compress(struct.pack(f"<{len(numbers)}I", *numbers), 9)).decode()


def _properties(properties, indent):
    if not properties:
        return []
    entries = [f"{indent} <property name={quoteattr(name)} value={quoteattr(value)}/>" for name, value in properties.items()]
    return [f"{indent}<properties>", *entries, f"{indent}</properties>"]


def _thing(level, thing):
    attributes = f'x="{thing.x:.10g}" y="{thing.y:.10g}"'
    if thing.kind:
        attributes += f' gid="{level.sets.number(*level.sets.kinds[thing.kind])}"'
    else:
        attributes += f' width="{thing.width:.10g}" height="{thing.height:.10g}"'
    for name, value in (("name", thing.name), ("type", thing.type)):
        if value:
            attributes += f" {name}={quoteattr(value)}"
    properties = _properties(thing.properties, "   ")
    return [f"  <object {attributes}>", *properties, "  </object>"] if properties else [f"  <object {attributes}/>"]
