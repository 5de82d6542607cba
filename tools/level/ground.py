"""Answers questions about the ground of a level for the rules."""

from game import TILE
from terrain import BLOCKS, PLATFORM


class Ground:
    """`ways` tells which places a perfect player can reach."""

    def __init__(self, level, ways):
        self.level = level
        self.ways = ways
        self.errors = []
        self.start = next(thing for thing in level.things("Marker$") if thing.kind == "start")
        self.statue = next(thing for thing in level.things() if thing.kind == "statue")
        self.spikes = {cell: thing for thing in level.things("Hazard") for cell in self._spiked(thing)}

    def _is_solid(self, column, row):
        return self.level.collider(column, row) in BLOCKS and (column, row) in self.level.layers["Terrain"]

    def _is_free(self, column, row):
        inside = 0 <= column < self.level.width and 0 <= row < self.level.height
        return inside and not self._is_solid(column, row) and self.level.collider(column, row) != PLATFORM

    def _floor_under(self, thing):
        """The surfaces of the floor on which something stands; None if there is no floor."""
        return self._floor_at(thing.cell[0], thing.cell[1] + 1)

    def _floor_at(self, column, row):
        for y, index, _ in self.ways.floors_at.get(column, ()):
            if abs(y - row * TILE) < 40:
                return self.ways.floors[index]
        return None

    @staticmethod
    def _spiked(thing):
        """The cells of spikes, also of those that come and go."""
        if "pierce" not in thing.kind:
            return []
        column, row = thing.cell
        count = int(float(thing.name or 1))
        return [(column + i, row) if "bottom" in thing.kind else (column, row + i) for i in range(count)]
