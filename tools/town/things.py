"""Placed things, the choice of their colours, and their arrangement along a street."""
import math, random
from dataclasses import dataclass, field
import looks
from streets import *

METRE = 0.28                    # scene units
PAVED = SURFACE + 0.025         # height of the pavements

# Half the width and half the depth of things that can be close to a kerb, in metres.
FOOTPRINTS = {
    "stall_01": (1.5, 1.07), "stall_02": (1.5, 1.07), "bench": (0.95, 0.35), "bed": (1.8, 0.65), "fence": (2.0, 0.1), "hedge": (2.0, 0.45),
    "Objects/Models/Car_IceVan": (0.9, 2.2), "Objects/Models/Car_FoodVan": (0.9, 2.2), "bicycle": (0.9, 0.3), "scooter": (0.7, 0.3), "table": (1.0, 0.45), "table_plain": (1.0, 0.45), "tub": (0.5, 0.5), "baskets": (1.1, 0.3), "bush_01": (0.85, 0.85),
    "bush_02": (0.85, 0.85), "letter_box": (0.25, 0.25), "lamp": (0.2, 0.2), "lamp_flowers": (0.2, 0.2), "cat": (0.3, 0.2),
    "mushrooms": (0.5, 0.5), "reeds": (1.2, 0.6), "avenue_01": (3.0, 3.0), "avenue_02": (3.0, 3.0), "pine": (1.7, 1.7),
    "willow": (2.6, 2.6), "tree_02": (1.4, 1.4), "tree_03": (2.4, 2.4), "tree_04": (1.8, 1.8)}

# The parts of larger pieces that stand on the pavement or beside the road. The numbers are the distances to the right and to the front from the middle of
# the piece, and half the width and depth of the part, in metres.
PILLARS = {
    "theatre": [(0, 0.55, 4.9, 0.55)], "letter_box": [(0, 0, 0.2, 0.2)],
    "stall_01": [(0, 0.6, 1.5, 0.5)], "stall_02": [(0, 0.6, 1.5, 0.5)],
    **{piece: [(side * across, out, half, deep) for side in (-1, 1) for out in outs] for piece, across, outs, half, deep in (
        ("gate_tower", 4.4, (0,), 1.1, 2.6), ("street_house", 4.1, (0,), 0.8, 3.0), ("bridge_gate", 4.6, (0,), 1.25, 1.15),
        ("old_gate", 4.55, (0,), 1.05, 1.5), ("footbridge", 5.3, (0,), 1.3, 1.45), ("tree_arch", 4.6, (0,), 0.6, 0.6),
        ("garland", 3.9, (0,), 0.15, 0.15), ("pergola", 3.9, (-1.5, 1.5), 0.15, 0.15))}}


@dataclass
class Thing:
    """A piece with its position. Without `turn` it faces +z."""
    piece: str
    x: float
    z: float
    turn: float = 0.0
    y: float = PAVED
    scale: object = None
    detail: int = 0
    paint: dict = field(default_factory=dict)

    @property
    def size(self): return self.scale if isinstance(self.scale, tuple) else (self.scale or 1,) * 3

    def point(self, across, out=0.0):
        """Returns a point relative to the thing: `across` to its own right and `out` in front of it, in scene units."""
        a = math.radians(self.turn)
        return self.x + math.cos(a) * across + math.sin(a) * out, self.z - math.sin(a) * across + math.cos(a) * out

    def far_from(self, x, z): return math.dist((self.x, self.z), (x, z))

    def rectangle(self, across, out, half, deep):
        """Returns the corners of a rectangle around a point relative to the thing, from its half width and half depth in metres."""
        return [self.point((across + u * half) * METRE * self.size[0], (out + v * deep) * METRE * self.size[2])
            for u, v in ((-1, -1), (1, -1), (1, 1), (-1, 1))]

    def pillars(self, room=0.0):
        """Returns the shapes on the ground that its pillars cover, with some room around them, in metres."""
        return [self.rectangle(across, out, half + room, deep + room) for across, out, half, deep in PILLARS.get(self.piece, [])]


class RandomStyle:
    """Chooses pieces and colours at random, but never the same for two neighbours. The result only depends on the seed."""
    def __init__(self, seed): self.random, self.recent = random.Random(f"town {seed}"), {}

    def pick(self, kind, choices, apart=2):
        last = self.recent.setdefault(kind, [])
        free = [c for c in choices if c not in last[-apart:]] or choices
        last.append(self.random.choice(free))
        return last[-1]

    def house(self, of):
        """Returns the colours of a house in a street of this style."""
        return {
            "wall": self.pick("wall", of["walls"]),
            "roof": self.pick("roof", of.get("roofs", looks.ROOFS), 1),
            "shutter": self.pick("shutter", looks.SHUTTERS),
            "door": self.pick("door", looks.DOORS),
            "awning": self.pick("awning", looks.AWNINGS),
            "shop": self.pick("shop", looks.SHOPS, 1),
            "flower": self.pick("flower", looks.FLOWERS, 1)}


def group_by_square(things, size=40):
    """Groups things by squares of the map, so that the game can draw only the nearby ones."""
    found = {}
    for thing in things: found.setdefault((int(thing.x // size), int(thing.z // size)), []).append(thing)
    return dict(sorted(found.items()))


def get_facing_angle(dx, dz): return math.degrees(math.atan2(dx, dz)) % 360
def is_built_up(street): return PATHS[street]["location"] in (0, 2) and not is_alley(street)
def is_park(street): return PATHS[street]["location"] == 1
def is_bridge(street): return PATHS[street]["location"] == 3
def is_vault(street): return street >= FIRST_VAULT


def place_beside_street(line, s, right):
    """Returns the position and rotation of a thing beside a line that faces the street."""
    x, z, dx, dz = line.beside(s, right)
    side = math.copysign(1, right)
    return x, z, get_facing_angle(-side * dz, side * dx)


def create_sales_van(line, s, right, look):
    """Returns a sales van in its bay beside the road, with its hatch towards the street."""
    x, z, turn = place_beside_street(line, s, right - math.copysign(0.14, right))
    yield Thing("bay", x, z, turn, 0.0)
    x, z, turn = place_beside_street(line, s, right)
    yield Thing(look.pick("van", ["Objects/Models/Car_IceVan", "Objects/Models/Car_FoodVan"], 1), x, z, turn - 90, PAVED + 0.004)


def place_across_street(line, s):
    """Returns the position and rotation of a thing that spans the street."""
    x, z, dx, dz = line.at(s)
    return x, z, get_facing_angle(dx, dz)


def fill_row(front, side, start, end, lengths):
    """Places pieces side by side along the line of the houses, and scales them so that they fill it. Each one reaches a little into its neighbours, because
    rounding would otherwise leave gaps. Yields (middle, x, z, turn, scale along)."""
    stretch = (end - start) / sum(lengths)
    s = start
    for length in lengths:
        wide = length * stretch
        (ax, az, _, _), (bx, bz, _, _) = front.at(s), front.at(s + wide)
        dx, dz = get_direction((ax, az), (bx, bz))
        scale = (math.dist((ax, az), (bx, bz)) + 0.002) / length / METRE
        yield s + wide / 2, (ax + bx) / 2, (az + bz) / 2, get_facing_angle(-side * dz, side * dx), scale
        s += wide


def fill_row_with_equal_pieces(front, side, start, end, length):
    """Like `fill_row`, with as many pieces of the same length as fit."""
    count = max(1, round((end - start) / (length * METRE)))
    return fill_row(front, side, start, end, [length] * count)
