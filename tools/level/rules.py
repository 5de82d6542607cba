"""The rules that every level keeps. An error must be mended; a remark is for the designer to judge."""

import re

import fairness
import mercy
import reach
from game import BOSS_LEVELS, FLYERS, GHOSTS, HAZARDS, MARKED, ORCS, STONE_ORCS, TILE, level_rules
from model import GROUPS, MARKERS
from terrain import BLOCKS

MATERIALS = ("mud", "lava", "poison", "water")
REWARDS = ("coin", "star", "key", "chest", "merchant", "healer", "ticket")


class Check:
    def __init__(self, level):
        self.level = level
        self.errors = []
        self.remarks = []
        self.is_hub = level.key == "menu0"
        # the statues that also exist in a run against the clock
        self.statues = [thing for thing in self._things("Marker$") if thing.kind == "statue" and "position" not in thing.properties]
        for name, group in level.groups.items():
            if name.startswith("RuneGroup") and "boss" in group.properties and "prob" not in group.properties:
                self.statues += [thing for thing in group.things if thing.kind == "statue"]

        self._starts()
        self._hazards()
        self._runes()
        for name, group in level.groups.items():
            if re.fullmatch("RuneGroup([1-9]|10)", name):
                self._arena(name, group)
            elif name not in GROUPS + ["HiddenGroup"] and not re.fullmatch("Level Objects([1-9]|10)", name):
                self.errors.append(f'the game reads no group "{name}"')
        self._ambushes()
        self._numbers()
        self._footing()
        if not self.errors:
            self._ways()

    def _things(self, pattern=""):
        return self.level.things(pattern)

    def _count(self, *kinds):
        return sum(thing.kind in kinds for thing in self._things())

    def _starts(self):
        starts = [thing for thing in self._things("Marker$") if thing.kind == "start"]
        if len(starts) != 1:
            self.errors.append(f"{len(starts)} starts")
        if self.is_hub:
            return  # other people live there
        if not self.statues:
            self.errors.append("no statue that exists in both modes")
        known = ORCS + GHOSTS + FLYERS + ["death"] + [MARKERS.get(tile, tile.replace(" ", "_")) for tile in MARKED]
        for thing in self._things("Marker$"):
            if thing.kind not in known:
                self.errors.append(f"the game knows nobody like this: {thing}")

    def _hazards(self):
        for thing in self._things("Hazard$"):
            if thing.type == "QuadLiquad":
                if thing.properties.get("material") not in MATERIALS:
                    self.errors.append(f"liquid without a known material: {thing}")
                floor = int((thing.y + thing.height) // TILE)
                if any(self.level.collider(column, floor) is None for column, _ in thing.cells()):
                    self.remarks.append(f"no floor under all of it: {thing}")
            elif thing.type == "PlatformMoving":
                missing = {"horizontalAmt", "tileSpeedX", "tileSpeedY"} - set(thing.properties)
                if missing or not thing.name:
                    self.errors.append(f"{thing} needs {', '.join(sorted(missing)) or 'a name'}")
                elif float(thing.properties["tileSpeedX"]) and float(thing.properties["horizontalAmt"]) < 1:
                    self.errors.append(f"{thing} is at least one tile wide; with a negative speed it starts at the far end")
            elif self.level.type_of(thing) not in HAZARDS and "pierce" not in thing.kind:
                self.errors.append(f"no hazard: {thing}")
        for thing in self._things("HazardPair$"):
            if "pierce" not in thing.kind or thing.kind == "top_pierce" or not re.fullmatch(r"\d+(\.\d+)?", thing.name):
                self.errors.append(f"timed spikes are bottom, left or right spikes named COUNT.DELAY: {thing}")

    def _runes(self):
        things = self._things("RunePair$")
        cores = {thing.name for thing in things if thing.kind == "runeCore"}
        for thing in things:
            if thing.type == "DynamicWall" and thing.name not in cores:
                self.errors.append(f'no core opens the rune wall "{thing.name}"')

    def _arena(self, name, group):
        wall = starter = None
        has_boss = has_area = False
        waves = set()
        for thing in group.things:
            if thing.type == "DynamicWall":
                wall = thing
                if thing.width < 5 * TILE or thing.height < 3 * TILE:
                    self.errors.append(f"{name}: an arena needs 5 x 3 cells")
            elif thing.kind == "statue" or thing.kind == "chest" or thing.type == "Trigger":
                if thing.kind == "statue" and not starter:
                    has_boss = True
                    if level_rules(self.level.key)[0] == "Boss::none":
                        self.errors.append(f"{name}: only levels {', '.join(BOSS_LEVELS)} have a boss")
                elif thing.type == "Trigger" and starter:
                    self.errors.append(f"{name}: a second trigger")
                starter = starter or thing
            elif thing.type == "Area" and has_boss:
                has_area = True
            elif thing.kind in ORCS:
                waves.add(int(thing.name) if thing.name.isdigit() else 0)
            elif thing.kind not in GHOSTS + FLYERS and thing.type != "PlatformMoving" and "." not in thing.kind:
                # it is not even scenery, which has a "." in its kind
                self.errors.append(f"{name}: {thing} can't stand here")
        if not starter:
            self.errors.append(f"{name}: nothing starts it")
        if has_boss and not wall:
            self.errors.append(f"{name}: a boss needs a wall")
        if has_boss and not has_area:
            self.errors.append(f'{name}: a boss needs an "area" after the statue')
        if waves and self.level.key in STONE_ORCS:
            self.errors.append(f"{name}: all orcs are stone here, so the arena never ends")
        if waves - {0} != set(range(1, max(waves, default=0) + 1)):
            self.remarks.append(f"{name}: there are gaps in the waves {sorted(waves)}")

    def _ambushes(self):
        for thing in self._things("HiddenGroup$"):
            if thing.type != "Trigger" and thing.kind not in ORCS + FLYERS + ["ghost", "ghost_king"]:
                self.errors.append(f"HiddenGroup: {thing} can't wait here")
            if not thing.name.isdigit():
                self.errors.append(f"HiddenGroup: {thing} needs a number as its name")

    def _numbers(self):
        if self._count("death") > 1:
            self.errors.append("more than one Death")
        if self.is_hub:
            return
        if self._count("star") != 3:
            self.remarks.append(f"{self._count('star')} stars instead of 3")
        merchants, stock = self._count("merchant"), len(level_rules(self.level.key)[1])
        if merchants > stock:
            self.errors.append(f"{merchants} merchants, but stock for {stock}")
        elif merchants < stock and self.level.key[0].isdigit():
            self.remarks.append(f"{merchants} merchants, but stock for {stock}")

    def _footing(self):
        level = self.level
        for statue in self.statues:
            row = round(statue.y / TILE)
            for column in range(int(statue.center[0] - 75) // TILE, int(statue.center[0] + 135) // TILE + 1):
                if all(level.collider(column, below) is None for below in range(row, level.height)):
                    self.errors.append(f"no ground at column {column} for the broken parts of the statue")
        boards = {cell for board in self._things("Hazard$") if board.type == "PlatformBroken" for cell in board.cells()}
        standing = ORCS + ["statue", "chest", "merchant", "healer", "ticket"]
        for thing in self._things("Marker$|HiddenGroup"):
            column, row = thing.cell
            around = [(column - 1, row), (column + 1, row), (column, row - 1)]
            is_shut_in = thing.kind in standing and all(level.collider(*cell) in BLOCKS for cell in around)
            if thing.kind and (is_shut_in or level.collider(column, row) in BLOCKS):
                self.errors.append(f"inside the ground: {thing}")
        for thing in self._things("Marker$"):
            column, row = thing.cell
            is_on_air = level.collider(column, row + 1) is None is level.collider(column, row) and (column, row + 1) not in boards
            if thing.kind in standing and is_on_air:
                self.errors.append(f"stands on air: {thing}")
            if thing.kind == "ticket" and any(level.collider(column, row - i) in BLOCKS for i in range(1, 5)):
                self.errors.append(f"the knight revives above it, so it needs 4 free cells: {thing}")

    def _ways(self):
        best, usual = reach.explore(self.level), reach.explore(self.level, skill=0.8)
        if not self.is_hub:
            if not best.wins:
                self.errors.append("the statue can't be reached")
            elif not usual.wins:
                self.remarks.append("the statue is reached only with perfect jumps")
            elif best.wins_without_cores and any(thing.type == "DynamicWall" for thing in self._things("RunePair$")):
                self.remarks.append("the statue is reached without striking any rune core")
            for floor in best.traps if best.wins else ():
                if floor[0].right < best.reach.bottom:
                    self.errors.append(f"no way out: ground at {floor[0].column}..{floor[-1].column},{floor[0].left / TILE:g}")
        for thing in self._things():
            if thing.kind not in REWARDS:
                continue
            if thing.cell not in best.reach.touched:
                self.errors.append(f"out of reach: {thing}")
            elif thing.cell not in usual.reach.touched and thing.kind != "coin":
                self.remarks.append(f"only with perfect jumps: {thing}")
        if not self.is_hub:
            self.errors += fairness.Fairness(self.level, best.reach).errors
            self.errors += mercy.Mercy(self.level, best.reach).errors

    def summary(self):
        counts = [f"{self._count(kind)} {kind}s" for kind in ("coin", "star", "key", "chest")]
        counts.append(f"{self._count(*ORCS, *GHOSTS, *FLYERS)} enemies")
        return f"{self.level.width}x{self.level.height}, " + ", ".join(counts)
