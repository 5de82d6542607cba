"""What a fair player sees, and what he does about it in the next moment: he strikes, chases, holds his shield, steps aside,
talks. Whatever lies outside his picture doesn't exist for him. Where he wants to go is decided in player.py."""

import robot
from game import FLYER_CLASSES, REAPERS, STONE_ORCS
from model import TILE

STATE = "state level knight objects boxes alerts"
TICK = 2  # frames
SHOTS = ("Arrow", "FireBullet", "PickaxeBullet", "PickaxeProjectile", "Acid", "RotatingReaper")
FARTHER = 500  # pixels added to the distance of an enemy on another floor, when he chooses one
RUNNERS = ("BossCow", "BossSpider")  # they charge from wall to wall
REACH, SCYTHE = 90, 110  # pixels at which he strikes with his usual weapon, and with the Reaper's scythe
REACTION = 15  # frames
LONGEST_FIGHT = 150  # seconds; then he gives an arena up
PATIENCE = 100  # frames; then he tries another way of getting to a floor
TRIES = [robot.MANNERS[0], *robot.CLIMBS, *robot.MANNERS[1:]]
LEAP, LEAP_FRAMES = 170, 24  # pixels before an orc of stone at which he jumps, and for how long he presses
# Pixels before the spider at which he leaps over her, while she runs and while she stands; pixels behind her where he lands
RUN, STANDING, BEHIND = 190, (100, 160), 130
AWAY, CLOSE = 150, 90  # pixels that he keeps from her, before and after the leap
ACID, HOP_FRAMES = 85, 10  # pixels before her acid at which he hops over it, and for how long he presses
# States of the boss Death in which one must keep away from him, and how many pixels are far enough
OMENS = {"hideWeapon": 165, "withoutWeapon": 165, "atkShadowWeapon": 165, "atkDisappear": 95}
FALL, ROCK = 400, 75  # pixels above him in which he sees a rock, and to his sides in which it hits him


class Fighter:
    def __init__(self, level, game, way, report):
        self.game, self.way, self.report = game, way, report
        self.ways, self.road = None, None  # set for each part of the way: its `reach.Reach`, and the `easiest_way` of that
        self.is_unarmed, self.is_reaper = level.key in STONE_ORCS, level.key in REAPERS
        self.arenas = [thing for thing in level.things("RuneGroup") if thing.type == "DynamicWall"]
        self.shots = []  # (x, y, frame in which it was first seen)
        self.spark = None  # "left" or "right" if a shot hovers there, so that he would walk into it
        self.is_scythe = False  # whether the shot that is about to hit him is a scythe
        self.omen, self.warned = None, 0  # what a boss does, and since which frame
        self.gap, self.leapt = 0, 0  # between him and the spider, and when he leapt over her
        self.frames = 0
        self.next_strike = 0
        self.walked = 0  # until this frame he was on his way
        self.room, self.entered = None, 0  # the arena in which he is, and since which frame
        self.looked = {}  # surface of an arena: the frame in which he last saw it
        self.target = None  # the floor of the enemy that he chases
        self.aim, self.aimed = None, 0  # the floor to which he is under way, and since which frame
        self.look()
        self.health = self.knight["hp"]

    # What he sees

    def look(self):
        self.notice(self.game.tell(STATE))

    def notice(self, seen):
        self.seen, self.knight, self.view = seen, seen["knight"], seen["level"]["view"]
        things = [thing for thing in seen["objects"] if thing["active"]]
        # Lights outside the picture count too, since he hears them flare up and go out.
        self.lights = [thing["x"] for thing in things if thing["kind"] == "RuneBorder"]
        seen["objects"] = [thing for thing in things if self.is_shown(**thing.get("box", {"x": thing["x"], "y": thing["y"]}))]

    def is_shown(self, x, y, width=0, height=0):
        view = self.view
        return -width < x - view["x"] < view["width"] and -height < y - view["y"] < view["height"]

    def tick(self, *keys, frames=TICK):
        before = self.seen
        self.notice(self.game.hold(*keys, then=(f"wait {frames * 0.02}", STATE)))
        self.frames += frames
        if not self.knight:
            return
        lost = self.health - self.knight["hp"]
        if lost > 0:
            x, y = self.knight["x"], self.knight["y"]
            near = sorted(
                (abs(thing["x"] - x) + abs(thing["y"] - y), thing.get("name") or thing["kind"])
                for thing in before["objects"]
                if thing.get("hp", 0) > 0 and thing["kind"] != "Player"
            )
            self.report.hits.append((int(x // TILE), int(y // TILE), lost, " ".join(name for distance, name in near[:3] if distance < 260)))
            self.report.lost += lost
        self.health = self.knight["hp"]

    def enemies(self):
        """The enemies with their distances, the nearest first."""
        x, y = self.knight["x"], self.knight["y"]
        found = []
        for thing in self.seen["objects"]:
            if thing.get("hp", 0) > 0 and (thing["kind"].startswith(("Orc", "Boss")) or self.is_flyer(thing)):
                found.append((thing["x"] - x, thing["y"] - y, thing))
        return sorted(found, key=lambda enemy: abs(enemy[0]))

    def is_flyer(self, thing):
        """Whether he can swat it. He can hurt ghosts only in levels where he wears the Reaper's outfit."""
        return thing["kind"] in FLYER_CLASSES or thing["kind"] == "Ghost" and self.is_reaper

    def shot(self):
        """The side from which a shot is about to hit him. He needs a moment to notice it."""
        x, y = self.knight["x"], self.knight["y"] - 35
        shots, danger, self.spark = [], None, None
        for thing in self.seen["objects"]:
            if thing["kind"] not in SHOTS:
                continue
            old = min(self.shots, key=lambda old: abs(old[0] - thing["x"]) + abs(old[1] - thing["y"]), default=None)
            if not old or abs(old[0] - thing["x"]) + abs(old[1] - thing["y"]) > 60:
                shots.append((thing["x"], thing["y"], self.frames))
                continue
            shots.append((thing["x"], thing["y"], old[2]))
            distance, speed = thing["x"] - x, thing["x"] - old[0]
            if abs(thing["y"] - y) > 60 or self.frames - old[2] <= REACTION:
                continue
            side = "right" if distance > 0 else "left"
            if distance * speed < 0 and abs(distance) < max(110, 9 * abs(speed)):
                danger, self.is_scythe = side, thing["kind"] == "RotatingReaper"
            elif abs(speed) < 5 and abs(distance) < 70:
                self.spark = side
        self.shots = shots
        return danger

    # What he does

    def react(self):
        """Does what the moment asks of him. Answers False if he can simply go on."""
        shot = self.shot()
        if self.seen["alerts"] or self.seen["boxes"] and "Congratulations!" not in self.seen["boxes"]:
            self.talk()
            return True
        if self.outwit() or self.parry(shot) or self.step_back() or self.step_aside():
            return True
        if self.is_unarmed or self.is_on_rotten_wood():
            return self.leap()
        return self.swat() or self.fight() or self.shield(self.spark)

    def parry(self, side):
        """Wards off a shot with his shield. Scythes break it, so he leaps over them."""
        if side and self.is_scythe and self.knight["onGround"]:
            self.tick(side, "jump", frames=LEAP_FRAMES)
            return True
        return self.shield(side)

    def shield(self, side):
        if not side or not self.knight["onGround"]:
            return False
        self.tick(side, "down")
        return True

    def swat(self):
        """Strikes a flyer that comes at him, but not during a leap, which the blow would cut short."""
        for x, y, enemy in self.enemies():
            can_strike = self.knight["onGround"] and self.frames >= self.next_strike
            if can_strike and self.is_flyer(enemy) and abs(x) < 95 and -120 < y < 40:
                self.strike("right" if x > 0 else "left")
                return True
        return False

    def fight(self):
        """Fights enemies near him on his floor; in an arena all enemies, wherever they stand, and then the core."""
        arena = self.arena()
        if arena is not self.room:
            self.room, self.entered = arena, self.frames
        if self.frames > self.entered + LONGEST_FIGHT * 50 if arena else not self.knight["onGround"]:
            return False
        seen = [foe for foe in self.enemies() if not self.is_flyer(foe[2]) and (self.is_in(arena, foe[2], TILE) if arena else self.is_near(*foe))]
        here = self.floor_of(self.knight)
        foes = [foe for foe in seen if not foe[2]["kind"].startswith("Boss") or abs(foe[1]) < 80 or self.floor_of(foe[2]) not in (here, None)]
        if not foes:
            return bool(arena) and (self.strike_core(arena) or not seen and self.search(arena))
        x, y, foe = min(foes, key=lambda foe: abs(foe[0]) + (0 if self.floor_of(foe[2]) == here else FARTHER))
        if abs(x) < 60 and y > 50 and self.floor_of(foe) == here:  # he stands on the enemy's head, or falls on it
            middle = arena.center[0] if arena else self.knight["x"] + x
            self.tick("right" if self.knight["x"] < middle else "left")
        elif abs(x) < (100 if foe["kind"] in RUNNERS else SCYTHE if self.is_reaper else REACH) and abs(y) < 50:
            self.strike("right" if x > 0 else "left")  # an orc's blow comes late: he strikes first
        else:
            self.chase(foe)
        return True

    def is_near(self, x, y, enemy):
        return abs(x) < 420 and abs(y) < 80 and self.floor_of(enemy) == self.floor_of(self.knight)

    def chase(self, thing):
        there = self.floor_of(thing)
        if self.shield(self.spark) or self.travel(there):
            return
        if there is None or thing["kind"].startswith("Boss"):
            self.tick("right" if thing["x"] > self.knight["x"] else "left")
        else:
            below = min(self.ways.floors[there], key=lambda surface: abs(surface.column * TILE + TILE / 2 - thing["x"]))
            self.way.still = 0  # otherwise he would leap over an enemy that stops him
            self.walk([below], robot.MANNERS[0])

    def travel(self, there):
        """Goes one tick toward a floor, by way of others if need be. Answers False if he is there, or `there` is None."""
        if self.knight["onGround"] or there != self.target:
            self.target = there
            here = self.floor_of(self.knight)
            way = self.road(here, there) if None not in (here, there) else []
            aim = None if there in (None, here) else way[1] if len(way) > 1 else there
            if aim != self.aim:
                self.aim, self.aimed = aim, self.frames
        if self.aim is None:
            return False
        self.walk(self.ways.floors[self.aim], TRIES[(self.frames - self.aimed) // PATIENCE % len(TRIES)])
        return True

    def is_on_rotten_wood(self):
        x, y = self.knight["x"], self.knight["y"]
        boards = [thing["box"] for thing in self.seen["objects"] if thing["kind"] == "PlatformObject"]
        return any(0 <= x - box["x"] <= TILE and abs(box["y"] - y) < 20 for box in boards)

    def leap(self):
        """Leaps over an enemy in his way: an orc of stone, which no blade hurts, or any enemy if he is on rotten wood."""
        for x, y, _ in self.enemies():
            side = "right" if x > 0 else "left"
            if side == self.way.side and 60 < abs(x) < LEAP and abs(y) < 80 and self.knight["onGround"]:
                self.tick(side, "jump", frames=LEAP_FRAMES)
                return True
        return False

    def watch(self, kind):
        """Answers the boss of this kind if he sees it, and notes when it begins to do something else."""
        boss = next((thing for thing in self.seen["objects"] if thing["kind"] == kind and thing["hp"] > 0), None)
        if boss and boss["state"] != self.omen:
            self.omen, self.warned = boss["state"], self.frames
        return boss

    def outwit(self):
        """Deals with the spider. When she runs at him, he leaps over her, as the sign before the arena says. She spits
        backward, so he also leaps over her when she turns her back to him. When she roars, he steps back to get room."""
        spider = self.watch("BossSpider")
        if not spider:
            return False
        far, before = spider["x"] - self.knight["x"], self.gap
        self.gap = abs(far)
        runs, spits = self.omen == "atkRush", self.omen == "atkShot"
        if not runs and (not spits and self.omen != "startAni" or self.frames - self.warned <= REACTION):
            return False
        side, back = ("right", "left") if far > 0 else ("left", "right")
        has_leapt = self.leapt > self.warned
        keep = CLOSE if has_leapt else AWAY
        if not self.knight["onGround"]:
            self.tick(self.knight["facing"] if has_leapt else side)
        elif self.gap < min(before, RUN) if runs else spits and not has_leapt and self.can_pass(spider):
            self.tick(side, "jump", frames=LEAP_FRAMES)
            self.leapt = self.frames
        elif spits and not has_leapt and self.is_acid_near():
            self.tick("jump", frames=HOP_FRAMES)
        elif self.gap < keep:
            self.tick(back)
        elif self.gap > keep + TILE:
            self.tick(side)
        else:
            self.tick()
        return True

    def can_pass(self, spider):
        """Whether a leap carries him over her, and she doesn't stand before a wall."""
        arena, behind = self.arena(), BEHIND if spider["x"] > self.knight["x"] else -BEHIND
        return STANDING[0] < self.gap < STANDING[1] and arena and self.is_in(arena, {"x": spider["x"] + behind, "y": spider["y"]})

    def is_acid_near(self):
        """Whether her acid is about to reach him. No shield stops it."""
        return any(thing["kind"] == "Acid" and abs(thing["x"] - self.knight["x"]) < ACID for thing in self.seen["objects"])

    def step_back(self):
        """Keeps away from Death while Death's scythe flies about or strikes by itself, and while Death vanishes:
        that hurts whoever stands there."""
        death = self.watch("BossDeath")
        if not death or self.omen not in OMENS or self.frames - self.warned <= REACTION or not self.knight["onGround"]:
            return False
        far = death["x"] - self.knight["x"]
        if abs(far) > OMENS[self.omen] + TILE:  # far enough away to go on with something else
            return False
        if abs(far) > OMENS[self.omen]:
            self.tick()
        else:
            self.tick("left" if far > 0 else "right")
        return True

    def step_aside(self):
        """Steps out of the way of rocks that fall on him."""
        x, y = self.knight["x"], self.knight["y"]
        above = [thing["x"] - x for thing in self.seen["objects"] if thing["kind"] == "Rock" and 0 < y - thing["y"] < FALL]
        near = min(above, key=abs, default=FALL)
        if abs(near) > ROCK or not self.knight["onGround"]:
            return False
        self.tick("left" if near > 0 else "right")
        return True

    def arena(self):
        """The room of an arena whose lights burn around him."""
        for room in self.arenas:
            if self.is_in(room, self.knight) and any(room.x - TILE <= light <= room.x + room.width for light in self.lights):
                return room
        return None

    @staticmethod
    def is_in(room, thing, beside=0):
        """Whether something is in a room, or at most `beside` pixels beside it. Orcs may stand there, in its lights."""
        x, y = thing["x"], thing["y"] - TILE / 2  # feet are a little in the ground
        return room.x - beside <= x <= room.x + room.width + beside and room.y <= y <= room.y + room.height

    def strike_core(self, arena):
        """Strikes the core of an arena, which puts out its lights. Answers whether he sees it."""
        core = next((thing for thing in self.seen["objects"] if thing["kind"] == "RuneCore" and self.is_in(arena, thing)), None)
        if core:
            self.strike_ball(core)
        return bool(core)

    def search(self, arena):
        """Looks for the last enemies of an arena: goes to the place that he hasn't seen for the longest time."""
        places = [{"kind": "", "x": (surface.column + 0.5) * TILE, "y": surface.middle} for floor in self.ways.floors for surface in floor]
        places = [place for place in places if self.is_in(arena, place)]
        for place in places:
            if self.is_shown(place["x"], place["y"]):
                self.looked[place["x"], place["y"]] = self.frames
        x = self.knight["x"]
        unseen = min(places, key=lambda place: (self.looked.get((place["x"], place["y"]), 0), abs(place["x"] - x)), default=None)
        if unseen:
            self.chase(unseen)
        return bool(unseen)

    def strike_ball(self, core):
        """Goes one tick toward the core, or strikes it."""
        x, y = core["x"] - self.knight["x"], core["y"] - self.knight["y"]
        side, back = ("right", "left") if x > 0 else ("left", "right")
        if abs(x) > 85 or not -200 <= y <= 60:  # far away, or below him
            self.chase(core)
        elif abs(x) < 40:  # too near to strike it
            self.tick(back)
        elif -75 < y < 10:
            self.strike(side)
        elif self.knight["onGround"] and "jump" in self.game.held:
            self.tick()  # he must let go of the key before he can jump again
        else:  # it hangs above him
            self.tick("jump")

    def talk(self):
        """Closes a box without buying anything, and goes on. A shop opens when he presses jump near its seller."""
        self.game.hold()
        self.report.talks.append(self.seen["boxes"] + self.seen["alerts"])
        self.tick(frames=50)
        if self.seen["alerts"]:
            self.game.tell("press 13 0.04")
        else:
            self.game.tell("press 27 0.04")
        self.tick(frames=40)
        if self.game.tell("state level")["level"]["paused"]:  # the box had closed by itself
            self.game.tell("press 27 0.04")
            self.tick(frames=40)
        self.tick(self.way.side, frames=30)

    def strike(self, side):
        if self.knight["facing"] != side:
            self.tick(side, frames=1)
        self.tick("attack", frames=3)
        self.tick(frames=12)
        self.next_strike = self.frames + 5

    def floor_of(self, thing):
        """The floor on which something stands or over which it hangs, or the nearest one beside it."""
        for aside in (24, 1.5 * TILE):
            columns = {int((thing["x"] + way * aside) // TILE) for way in (-1, 0, 1)}
            below = [floor for column in columns for floor in self.ways.floors_at.get(column, ()) if not floor[2] and floor[0] > thing["y"] - 40]
            if below:
                return min(below)[1]
        return None

    def walk(self, floor, manner):
        """Goes one tick toward a floor."""
        if self.frames > self.walked:  # he has done something else
            self.way.still = 0
        keys = self.way.keys(self.knight, self.ways, floor, manner)
        if keys is None:  # through the plank
            self.tick("down")
            self.tick("down", "jump")
            self.tick()
        else:
            self.tick(*keys, frames=1)
        self.walked = self.frames
