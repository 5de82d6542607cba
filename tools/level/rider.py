"""How the fair player gets onto boards that move or break, and off them."""

import robot
from model import TILE

LONGEST_WAIT = 200  # frames for a board that comes nearer; then he leaps farther
GLANCE = 2  # frames at the edge that tell him where the board goes
HOP, LEAP = 4, 20  # frames for which he presses the jump


class Rider:
    def __init__(self, player):
        self.player = player
        self.waits, self.gap = 0, 0  # frames at the edge for a board that comes nearer, and how far it is
        self.idle = 0  # frames there without a key

    def board(self, floor):
        """The board that a floor belongs to; None if it is firm ground."""
        ways = self.player.ways
        number = ways.floors.index(floor) - ways.first_ride
        return ways.boards[number] if number >= 0 else None

    def is_board(self, floor):
        return self.board(floor) is not None

    def cells(self, floor):
        """The upper left corners of a floor's cells. Boards are where he sees them now."""
        board = self.board(floor)
        stays = board and board.type == "PlatformBroken"
        if not board or stays and not self.player.is_shown(board.x, board.y):
            return [(surface.column * TILE, surface.middle) for surface in floor if not surface.deadly]
        length = 1 if stays else int(board.properties["horizontalAmt"]) or int(board.width // TILE)
        boxes = [thing["box"] for thing in self.player.seen["objects"] if thing["kind"].startswith("Platform")]
        return [
            (box["x"] + TILE * cell, box["y"])
            for box in boxes
            if -5 < box["x"] - board.x < board.width and -5 < box["y"] - board.y < board.height
            for cell in range(length)
        ]

    def has_broken(self, floor):
        board = self.board(floor)
        return bool(board) and board.type == "PlatformBroken" and not self.cells(floor)

    def is_near(self, floor):
        x, y = self.player.knight["x"], self.player.knight["y"]
        return any(abs(surface.column * TILE + TILE / 2 - x) < 4 * TILE and -130 < surface.middle - y < 250 for surface in floor)

    def go(self, before, floor):
        """Goes one tick onto a board or off it. He waits at the edge until he can leap."""
        player, way = self.player, self.player.way
        x, y = player.knight["x"], player.knight["y"]
        last_x, way.last_x = way.last_x, x
        far, top, is_in_reach = self._nearest(before, floor)
        if abs(far) < 40 and top > y + 20 and player.knight["onGround"]:  # right below him
            if not self.is_board(before):
                player.walk(floor, robot.MANNERS[0])
                return
            far = 40 if way.side == "right" else -40
        side = [] if abs(far) < 10 else ["right"] if far > 0 else ["left"]
        way.side = side[0] if side else way.side
        if player.knight["onGround"]:
            way.jump = 0
            self._leave(before, floor, far, top, side, is_in_reach, x - last_x)
        elif self.is_board(floor):
            way.jump -= 1
            player.tick(*side, *["jump"][: way.jump > 0], frames=1)
        else:
            player.walk(floor, robot.MANNERS[0])

    def _nearest(self, before, floor):
        """The floor's nearest cell: how far it is to the side, its height, and whether a leap gets that high or low."""
        x, y = self.player.knight["x"], self.player.knight["y"]
        is_lift = any(self.is_board(end) and end[0].middle != end[-1].middle for end in (before, floor))
        height, depth = (110, 130) if is_lift else (200, 250)  # a lift goes on while he leaps
        cells = self.cells(floor)
        there = [(left + TILE / 2 - x, top) for left, top in cells or [(surface.column * TILE, surface.middle) for surface in floor]]
        in_reach = [cell for cell in there if cells and -height < cell[1] - y < depth]  # he doesn't leap for a board that he doesn't see
        return *min(in_reach or there, key=lambda cell: abs(cell[0])), bool(in_reach)

    def _comes_nearer(self, before, floor):
        boards = [board for board in (self.board(before), self.board(floor)) if board]
        slides = any(float(board.properties.get("tileSpeedX") or 0) for board in boards)  # a lift never does
        return slides and self.waits <= LONGEST_WAIT

    def _leave(self, before, floor, far, top, side, is_in_reach, moved):
        """Goes to the edge of the floor or board on which he stands, and over it."""
        x, y = self.player.knight["x"], self.player.knight["y"]
        last_gap, self.gap = self.gap, abs(far)
        ahead = x + (20 if far > 0 else -20)
        is_firm = any(left <= ahead <= left + TILE and abs(height - y) < 40 for left, height in self.cells(before) + self.cells(floor))
        if is_firm and (not is_in_reach or top > y - 20 or abs(far) > 100):
            self.idle = 0
            self.player.tick(*side, frames=1)
        elif is_in_reach and self.idle > GLANCE and abs(far) <= min(2 * TILE if self._comes_nearer(before, floor) else 3 * TILE, last_gap):
            is_step = top > y + 20 and abs(far) < 1.5 * TILE  # he need not jump
            self.player.way.jump = 0 if is_step else HOP if abs(top - y) < 20 and abs(far) < 2 * TILE else LEAP
            self.waits = self.idle = 0
            self.player.tick(*side, *["jump"][is_step:], frames=4)  # until he is off the ground
        else:
            self.waits, self.idle = self.waits + 1, self.idle + 1
            slides = not self.is_board(before) and self.idle > 3 and 2 < abs(moved) < 20
            self.player.tick(*["left" if far > 0 else "right"][:slides], frames=1)  # brakes when he slides on ice
