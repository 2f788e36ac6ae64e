"""What stands where. Every street, junction and the background gets a list of things."""
import math, random
from dataclasses import dataclass, field
import alleys, bridges, houses, landmarks, looks, sunlight
from streets import *

METRE = 0.28
PAVED = SURFACE + 0.025
CORNER = houses.CORNER * METRE
MOUND = 2.0                     # from the middle of a vault's way to the foot of its mound
LENGTHS = {**houses.LENGTHS, **landmarks.LENGTHS}
SQUARE = (-17.3, -67.0)         # the little square beside the home crossing: its west end and its north side
HOME = "Joint_25_26_27"


@dataclass
class Thing:
    piece: str
    x: float
    z: float
    turn: float = 0.0
    y: float = PAVED
    scale: object = None
    detail: int = 0
    paint: dict = field(default_factory=dict)

    def point(self, across, out=0.0):
        """A point beside the thing's middle: `across` to its own right, `out` in front of it, in scene units."""
        a = math.radians(self.turn)
        return self.x + math.cos(a) * across + math.sin(a) * out, self.z - math.sin(a) * across + math.cos(a) * out


class Look:
    """Picks pieces and colours so that neighbours differ."""
    def __init__(self, seed): self.random, self.recent = random.Random(f"town {seed}"), {}

    def pick(self, kind, choices, apart=2):
        last = self.recent.setdefault(kind, [])
        free = [c for c in choices if c not in last[-apart:]] or choices
        last.append(self.random.choice(free))
        return last[-1]


def facing(dx, dz): return math.degrees(math.atan2(dx, dz)) % 360
def built_up(street): return PATHS[street]["location"] in (0, 2) and not is_alley(street)
def is_vault(street): return street >= FIRST_VAULT
def is_park(street): return PATHS[street]["location"] == 1
def style(street): return looks.STREETS.get(street, {"walls": looks.MIXED})


def house_paint(look, of):
    return {"wall": look.pick("wall", of["walls"]), "roof": look.pick("roof", of.get("roofs", looks.ROOFS), 1), "shutter": look.pick("shutter", looks.SHUTTERS),
            "door": look.pick("door", looks.SHUTTERS[:5]), "awning": look.pick("awning", looks.AWNINGS), "shop": look.pick("shop", ["2F5D6B", "7A3F3A", "3F5F3F", "5A4A7A"], 1), "flower": look.pick("flower", ["E8587A", "F58FB0", "F6F0F2", "C9559A"], 1)}


# ---------------------------------------------------------------- how streets meet

def beside(joint, arm, dx, dz):
    """The street that leaves a junction in a given direction, if there is one."""
    for other, street in JOINTS[joint]["arms"].items():
        if other != arm and ARMS[other][0] * dx + ARMS[other][1] * dz > 0.9: return street


def corner(a, b):
    """What stands in the corner between two streets."""
    if is_alley(a) and is_alley(b): return "wall"
    if is_vault(a) or is_vault(b): return "mound"
    return "house" if built_up(a) or built_up(b) else "green"


def clear(joint, arm, dx, dz, ahead):
    """How far from the middle of a junction the row on one side of a street begins."""
    street, other = JOINTS[joint]["arms"][arm], beside(joint, arm, dx, dz)
    if other is None:
        if beside(joint, arm, *ahead) is None: return -wall_of(street)
        return LENGTHS[looks.CLOSED[joint]] * METRE / 2 if joint in looks.CLOSED else 0
    return {"wall": ALLEY_WALL, "mound": MOUND, "house": wall_of(other) + CORNER, "green": FRONT + 0.8}[corner(street, other)]


# ---------------------------------------------------------------- rows

def along(line, s, right, inward=True):
    """Place and turn of a thing that stands beside a line and looks at the street."""
    x, z, dx, dz = line.beside(s, right)
    side = math.copysign(1, right)
    return x, z, facing(-side * dz, side * dx)


def chain(front, side, start, lengths, stretch):
    """Places pieces edge to edge along a bent house line: yields (middle, x, z, turn, width)."""
    s = start
    for length in lengths:
        wide = length * METRE * stretch
        (ax, az, _, _), (bx, bz, _, _) = front.at(s), front.at(s + wide)
        dx, dz = direction((ax, az), (bx, bz))
        yield s + wide / 2, (ax + bx) / 2, (az + bz) / 2, facing(-side * dz, side * dx), math.dist((ax, az), (bx, bz))
        s += wide


def row(put, front, side, start, end, look, of):
    """Houses, every third a shop. At the market there are only shops."""
    kinds, total, room = [], 0, end - start
    plain = ["house_03", "house_04", "house_07", "house_09", "house_02", "shop_02", "shop_05"] if "gardens" in of or of.get("plain") else list(houses.LENGTHS)      # long streets can't have the richest
    while total < room - 0.8:
        shop = len(kinds) % 3 != 0 if of.get("market") else len(kinds) % 3 == 1 and ("gardens" not in of or look.random.random() < 0.5)
        kinds.append(look.pick("house", [k for k in plain if k.startswith("shop") == shop]))
        total += houses.LENGTHS[kinds[-1]] * METRE
    if not kinds: return
    for kind, (s, x, z, turn, wide) in zip(kinds, chain(front, side, start, [houses.LENGTHS[k] for k in kinds], room / total)):
        put(s, Thing("Town/" + kind, x, z, turn, scale=(wide / houses.LENGTHS[kind] / METRE, look.random.uniform(0.95, 1.08), 1), paint=house_paint(look, of)))


def garden(put, front, side, start, end, look, of):
    """A low wall with trees and bushes behind it: air between the houses of long streets."""
    straight = math.dist(front.at(start)[2:], front.at(end)[2:]) < 0.01
    count = max(1, round((end - start) / (5 if straight else 1.9)))
    for s, x, z, turn, wide in chain(front, side, start, [4.0] * count, (end - start) / count / 4.0 / METRE):
        put(s, Thing("Town/hedge", x, z, turn, scale=(wide / 4.0 / METRE, 1, 0.6)))
    for s, way in ((start, 1), (end, -1)):                  # the houses beside it show their sides
        x, z, dx, dz = front.beside(s + 0.012 * way, side * 1.12)
        put(s, Thing("Town/" + look.pick("side", ["side_wall_01", "side_wall_02"], 1), x, z, facing(dx * way, dz * way), paint={"shutter": look.pick("shutter", looks.SHUTTERS)}))
    s = start + 0.8
    while s < end - 0.4:
        x, z, dx, dz = front.beside(s, side * 0.9)
        put(s, Thing("Town/" + look.pick("tree", ["tree_02", "tree_04", "bush_01", "cypress"], 1), x, z, look.random.uniform(0, 360), 0.0, paint={"crown": look.pick("crown", of.get("trees") or looks.GREENS, 1)}))
        s += look.random.uniform(1.7, 2.9) * (1 if end - start < 14 else 2)


def built(put, line, side, start, end, look, of):
    """A street's side in the town: houses, landmarks between them, and gardens in the long ones."""
    front = line.offset(side * FRONT)
    gaps = sorted((s, "Town/" + piece, LENGTHS[piece] * METRE) for s, on, piece in of.get("features", []) if on == side)
    at = start
    for s, piece, wide in [*gaps, (end, None, 0)]:
        stop = s - wide / 2
        if "gardens" in of:
            rows, green = of["gardens"]
            while stop - at > rows * 1.7:
                after = min(at + rows + green, stop)
                row(put, front, side, at, at + rows, look, of)
                garden(put, front, side, at + rows, after, look, of)
                at = after
        row(put, front, side, at, stop, look, of)
        if piece: put(s, Thing(piece, *along(line, s, side * FRONT), paint=house_paint(look, of)))
        at = s + wide / 2


def alley_walls(put, line, side, start, end, look, colours):
    front = line.offset(side * ALLEY_WALL)
    count = max(1, round((end - start) / (alleys.LENGTH * METRE)))
    for s, x, z, turn, wide in chain(front, side, start, [alleys.LENGTH] * count, (end - start) / count / alleys.LENGTH / METRE):
        put(s, Thing("Town/" + look.pick("wall", ["alley_01", "alley_02", "alley_03", "alley_04", "alley_05"]), x, z, turn, SURFACE, (wide / alleys.LENGTH / METRE, look.random.uniform(0.95, 1.15), 1),
                     paint={"wall": look.pick("colour", colours, 1), "shutter": look.pick("shutter", looks.SHUTTERS), "door": look.pick("door", looks.SHUTTERS[:5])}))


def vaults(put, line, start, end, built, stone, light):
    """The bays of a vault: lamps, darkness, daylight; and an arch at each end."""
    thick = 0.35 * METRE
    paint = {"vault": stone, "rock": stone, "lamp": light}
    for s, back in ((start + thick, 180), (end - thick, 0)):
        x, z, dx, dz = line.at(s)
        put(s, Thing("Town/vault_mouth", x, z, (facing(dx, dz) + back) % 360, SURFACE, paint=paint))
    start, end = start + 2 * thick, end - 2 * thick
    count = max(1, round((end - start) / (alleys.LENGTH * METRE)))
    wide = (end - start) / count
    for i in range(count):
        s = start + (i + 0.5) * wide
        x, z, dx, dz = line.at(s)
        put(s, Thing(f"Town/{built}_0{(2, 1, 3, 1)[i % 4]}", x, z, (facing(dx, dz) - 90) % 360, SURFACE, (wide / alleys.LENGTH / METRE, 1, 1), paint=paint))


def woods(put, line, side, start, end, look, of):
    """A park road's side: an avenue of trees, and hedges, fences or flowers at the kerb."""
    long = line.length > 150
    sights = [s for s, right, _ in of.get("sights", []) if right * side > 0]
    if of.get("wall") and side == inner_side(line): town_wall(put, line, side, start)
    else:
        tree, out, apart = of["trees"]
        kinds = {"avenue": ["avenue_01", "avenue_02"], "tree": ["tree_04", "tree_02"] if long else ["tree_04", "tree_01", "tree_02"]}.get(tree, [tree])
        s = start + (0.4 if side > 0 else 0.4 + apart / 2)
        while s < end:
            x, z, dx, dz = line.beside(s, side * (out + look.random.uniform(-0.08, 0.15)))
            if all(abs(s - sight) > 1.7 for sight in sights): put(s, Thing("Town/" + look.pick("tree", kinds, 1), x, z, look.random.uniform(0, 360), 0.0, look.random.uniform(0.92, 1.12), paint={"crown": look.pick("crown", of["crowns"], 1)}))
            s += apart * look.random.uniform(0.85, 1.15)
    s = start + 1.2
    while s < end:
        kind = look.pick("low", of["low"], 1)
        x, z, turn = along(line, s, side * {"bush_01": 1.4, "reeds": 1.5, "bed": 1.3}.get(kind, 1.22))
        put(s, Thing("Town/" + kind, x, z, turn, PAVED - 0.01, detail=1))
        s += look.random.uniform(1.4, 2.4) * (2.6 if long else 1)
    for s, right, piece in of.get("sights", []):
        if right * side > 0 and not (of.get("wall") and side == inner_side(line)): put(s, Thing("Town/" + piece, *along(line, s, right), 0.0))


def town_wall(put, line, side, start):
    """The old wall on a road's inner side, with a tower now and then."""
    front = line.offset(side * 1.7)
    room = front.length - start - 2.4
    count = round(room / (8 * METRE))
    for i, (s, x, z, turn, wide) in enumerate(chain(front, side, start, [8.0] * count, room / count / 8 / METRE)):
        s *= line.length / front.length
        put(s, Thing("Town/town_wall", x, z, turn, 0.0, (wide / 8 / METRE, 1, 1)))
        if i % 11 == 5: put(s, Thing("Town/wall_tower", x, z, turn, 0.0))


def inner_side(line):
    """The side of a long bend on which the town lies."""
    x, z = line.at(line.length / 2)[:2]
    return min((-1, 1), key=lambda side: math.dist(line.beside(line.length / 2, side)[:2], (0, 0)))


def bridge(put, line, start, end, look, street):
    """Parapets all along, arches where the water is."""
    wooden = street == 22
    for side in (-1, 1):
        count = round((end - start) / (bridges.LENGTH * METRE))
        for i, (s, x, z, turn, wide) in enumerate(chain(line.offset(side * 1.34), side, start, [bridges.LENGTH] * count, (end - start) / count / bridges.LENGTH / METRE)):
            put(s, Thing("Town/bridge_rail" if wooden else "Town/parapet_02" if i % 2 else "Town/parapet_03" if street == 20 else "Town/parapet_01", x, z, turn, SURFACE, (wide / bridges.LENGTH / METRE, 1, 1)))
            if street in (16, 24) and i % 4 == 1: put(s, Thing(f"Town/flagpole_0{1 if street == 24 else 1 + i // 4 % 2}", *line.beside(s + 0.9, side * 1.34)[:2], 60 * side, SURFACE))
    river = Line(RIVER["line"])
    s = min((s / 4 for s in range(int(line.length * 4))), key=lambda s: river.distance(*line.at(s)[:2]))
    x, z, dx, dz = line.at(s)
    put(s, Thing("Town/bridge_piles" if wooden else "Town/bridge_arches", x, z, (facing(dx, dz) - 90) % 360, SURFACE - 0.005))


# ---------------------------------------------------------------- the kerb

def kerb(put, line, street, look, of):
    """Lamps, and small things between them. They stand beyond 0.85 and leave the carriageway alone."""
    lamp, i = ARM - 4.4, 0
    apart = 2.9 if line.length < 80 else 4.8 if line.length < 150 else 6.0
    while lamp < line.length - 3:
        side = 1 if i % 2 else -1
        x, z, dx, dz = line.beside(lamp, side * 0.96)
        if not home_square(x, z): put(lamp, Thing("Town/lamp_flowers" if street in (25, 23, 8, 29, 6) else "Town/lamp", x, z, facing(line.at(lamp)[2], line.at(lamp)[3]) + 90, detail=1))
        lamp += apart; i += 1
    if not built_up(street): return
    things = looks.MARKET if of.get("market") else looks.CITY
    for side in (-1, 1):
        s = ARM - 3.4 + look.random.uniform(0, 0.8)
        while s < line.length - ARM + 3.4:
            kind = look.pick("thing", things, 1)
            if of.get("trees") and look.random.random() < 0.45: kind = "tree"
            if any(piece in ("gate_tower", "street_house") and abs(at - s) < 1.6 for at, _, piece in of.get("features", [])): s += 0.6; continue
            if kind == "tree":
                x, z, turn = along(line, s, side * 1.2)
                if not home_square(x, z): put(s, Thing("Town/" + look.pick("street tree", ["tree_02", "tree_04"], 1), x, z, look.random.uniform(0, 360), scale=0.6, paint={"crown": look.pick("crown", of["trees"], 1)}))
            else:
                x, z, turn = along(line, s, side * {"letter_box": 0.97, "stall_01": 1.2, "stall_02": 1.2}.get(kind, 1.2))
                paint = {"awning": look.pick("cloth", looks.AWNINGS, 1), "hair": look.pick("hair", ["6B4632", "C98A4A", "3B2E2A", "B9B2AA"], 1), "apron": look.pick("apron", ["F6F0E2", "7FB3D9", "E98F8C"], 1), "bike": look.pick("bike", ["3F7FB5", "C4505A", "4F9A6B", "F3E9D6"], 1), "flower": look.pick("tub flower", ["EE6A8C", "F9F1F4", "C9559A"], 1)}
                if not home_square(x, z): put(s, Thing("Town/" + kind, x, z, turn, detail=1, paint=paint))
            s += look.random.uniform(1.3, 2.3) * (1 if line.length < 60 else (2.3 if of.get("market") else 1.6) if line.length < 100 else 5)


def over(put, line, of):
    """What spans the street."""
    for s, side, piece in of.get("features", []):
        if side: continue
        x, z, dx, dz = line.at(s)
        high = {"bunting": 2.35, "lanterns": 2.45}.get(piece, PAVED - 0.01)
        put(s, Thing("Town/" + piece, x, z, (facing(dx, dz) + 180) % 360, high, paint={"wall": "FBEBCB"} if piece == "gate_tower" else {"wall": of["walls"][2]} if piece == "street_house" else {}))


# ---------------------------------------------------------------- all of it

def home_square(x, z): return SQUARE[0] < x < -0.9 and -70.6 < z < SQUARE[1]


def dress(street):
    """Everything beside one street, sorted into the street and the junctions at its ends."""
    line, path, look, of = LINES[street], PATHS[street], Look(street), style(street)
    things = {"from": [], "street": [], "to": []}
    put = lambda s, thing: things["from" if s < ARM else "to" if s > line.length - ARM else "street"].append(thing)

    for side in (-1, 1):
        ends = []
        for end, s, way in (("from", 0.0, 1), ("to", line.length, -1)):
            x, z, dx, dz = line.at(s)
            ends.append(clear(*path[end], side * dz, -side * dx, (-dx * way, -dz * way)))
        start, stop = ends[0], line.offset(side * wall_of(street)).length - ends[1]
        if path["from"][0] == HOME and side == (-1 if street == 25 else 1) and street != 27:       # the open corner of the home square
            start = SQUARE[1] - middle(HOME)[1] + CORNER if street == 25 else middle(HOME)[0] - SQUARE[0]
        if is_vault(street): continue
        if is_alley(street): alley_walls(put, line, side, start, stop, look, looks.ALLEYS[street][0])
        elif built_up(street): built(put, line, side, start, stop, look, of)
        elif is_park(street): woods(put, line, side, start, stop, look, looks.PARKS[street])
    if is_vault(street):
        vaults(put, line, near_end(path["from"][0]), line.length - near_end(path["to"][0]), *looks.VAULTS[street])
    elif is_alley(street):
        for s in range(9, int(line.length) - 6, 6):
            x, z, dx, dz = line.at(s)
            put(s, Thing("Town/" + looks.ALLEYS[street][1], x, z, facing(dx, dz), 1.95, detail=1))
        x, z, dx, dz = line.at(line.length - 8.4)
        put(line.length - 8.4, Thing("Town/alley_house", x, z, facing(dx, dz), SURFACE, paint={"wall": look.pick("colour", looks.MIXED)}))
    else: kerb(put, line, street, look, of)
    if path["location"] == 3: bridge(put, line, 2.6, line.length - 2.6, look, street)
    if street in (2, 13): [put(s, Thing("Town/tree_arch", *line.at(s)[:2], facing(*line.at(s)[2:]), 0.0)) for s in (8.2, line.length - 8.2)]
    if street in (22, 29): [put(s, Thing("Town/pergola", *line.at(s)[:2], facing(*line.at(s)[2:]), PAVED)) for s in (8.2, line.length - 8.2)]
    over(put, line, of)
    return things


def near_end(joint): return FRONT + 0.05 if any(not is_alley(n) for n in JOINTS[joint]["arms"].values()) else ALLEY_WALL


def crossing(joint):
    """What stands in the corners of a junction, and on its closed sides."""
    cx, cz = middle(joint)
    arms, look = JOINTS[joint]["arms"], Look(joint)
    streets = [n for n in arms.values() if built_up(n)]
    of = style(streets[0]) if streets else {"walls": looks.MIXED}
    for i, arm in enumerate("NESW"):
        other = CLOCKWISE[arm]
        if arm in arms and other in arms:
            a, b = arms[arm], arms[other]
            x = cx + ARMS[arm][0] * wall_of(b) + ARMS[other][0] * wall_of(a)
            z = cz + ARMS[arm][1] * wall_of(b) + ARMS[other][1] * wall_of(a)
            kind = corner(a, b)
            if (joint, arm) == (HOME, "W"): z = SQUARE[1]
            if kind == "house":
                paint = house_paint(look, of)
                if (joint, arm) == (HOME, "W"): paint.update(wall="F7E3B4", roof="C25D42", shutter="3F7F78", door="3F7F78")         # in the title picture
                yield Thing("Town/" + ("corner_03" if joint == HOME else look.pick("corner", ["corner_01", "corner_02", "corner_03"], 2)), x, z, i * 90 - 90, paint=paint)
            if kind in ("green", "mound"):
                dx, dz = ARMS[arm][0] + ARMS[other][0], ARMS[arm][1] + ARMS[other][1]
                yield Thing("Town/tree_03", x + dx * 1.2, z + dz * 1.2, i * 70, 0.0, paint={"crown": look.pick("crown", looks.GREENS)})
                yield Thing("Town/bush_02", x + dx * 0.35, z + dz * 0.35, i * 50, PAVED - 0.02)
        if arm not in arms:
            dx, dz = ARMS[arm]
            streets_here = list(arms.values())
            if all(is_vault(n) for n in streets_here): yield Thing("Town/vault_court", cx + dx * ALLEY_WALL, cz + dz * ALLEY_WALL, facing(-dx, -dz), SURFACE, paint={"vault": looks.VAULTS[streets_here[0]][1], "door": look.pick("door", ["C4505A", "3F7FB5", "3F9A6B"])})
            elif joint in looks.CLOSED:
                yield Thing("Town/" + looks.CLOSED[joint], cx + dx * 1.3, cz + dz * 1.3, facing(-dx, -dz), paint=house_paint(look, of))
                for side in (-1, 1):                        # where the streets beside it have no houses, it gets neighbours
                    if built_up(arms[CLOCKWISE[arm] if side > 0 else CLOCKWISE[CLOCKWISE[CLOCKWISE[arm]]]]): continue
                    at = LENGTHS[looks.CLOSED[joint]] * METRE / 2
                    for _ in range(3):
                        kind = look.pick("house", list(houses.KIT))
                        at += houses.LENGTHS[kind] * METRE / 2
                        yield Thing("Town/" + kind, cx + dx * 1.5 + dz * side * at, cz + dz * 1.5 - dx * side * at, facing(-dx, -dz), scale=(1, 1, 1), paint=house_paint(look, of))
                        at += houses.LENGTHS[kind] * METRE / 2
            elif joint == "Joint_13_14_22":
                yield Thing("Town/fountain", cx + dx * 1.75, cz + dz * 1.75, 0, 0.0)
                yield Thing("Town/bandstand", cx + dx * 4.4, cz + dz * 4.4, 0, 0.0)
                for k in (-1.6, 1.6): yield Thing("Town/hedge", cx + dx * 1.35 + k, cz + dz * 1.35, 0, PAVED - 0.01)


def square():
    """The little square beside the home crossing. Only thin lampposts rise above 0.4 there."""
    west, north = SQUARE
    look, of = Look("square"), style(26)
    front = Line([(west, north), (middle(HOME)[0] - FRONT - CORNER, north)])
    found = []
    row(lambda s, thing: found.append(thing), front, -1, 0, front.length, look, {**of, "walls": looks.MIXED})
    yield from found
    yield Thing("Town/side_wall_02", west + 0.012, middle(HOME)[1] + FRONT + 1.12, 90, paint={"shutter": "4A6FA5"})
    for x in (-2.6, -5.4, -8.2, -11.0, -13.8):
        yield Thing("Town/table", x, -67.75, 90, detail=1, paint={"awning": look.pick("chair", looks.AWNINGS)})
        yield Thing("Town/table", x - 1.1, -67.85, 60, detail=1, paint={"awning": look.pick("chair", looks.AWNINGS)})
    for x in (-4.0, -9.6, -15.2): yield Thing("Town/bed", x, -69.1, 0, paint={"flower": look.pick("flower", ["EE6A8C", "F58FB0"], 1)})
    yield Thing("Town/basin", -6.8, -69.0, 0, scale=(1, 0.8, 1))
    for x in (-1.5, -12.4): yield Thing("Town/tub", x, -68.0, 0)
    for x in (-2.2, -8.4, -12.4): yield Thing("Town/lamp", x, -70.1, 0, detail=1)
    for x, z in ((-1.9, -69.0), (-3.3, -69.9), (-7.6, -70.0), (-11.5, -69.2)): yield Thing("Town/pigeons", x, z, x * 50, detail=1)
    for x in (-5.4, -8.2): yield Thing("Town/bench", x, -69.6, 180, detail=1)


# Half the width and half the depth of what may stand close to a kerb, in metres.
FOOTPRINTS = {"stall_01": (1.5, 0.85), "stall_02": (1.5, 0.85), "bench": (0.95, 0.35), "bed": (1.8, 0.65), "fence": (2.0, 0.1), "hedge": (2.0, 0.45), "bicycle": (0.9, 0.3), "scooter": (0.7, 0.3), "table": (1.0, 0.45),
              "tub": (0.5, 0.5), "baskets": (1.1, 0.3), "bush_01": (0.85, 0.85), "bush_02": (0.85, 0.85), "letter_box": (0.25, 0.25), "lamp": (0.2, 0.2), "lamp_flowers": (0.2, 0.2), "cat": (0.3, 0.2), "mushrooms": (0.5, 0.5), "reeds": (1.2, 0.6),
              "avenue_01": (3.0, 3.0), "avenue_02": (3.0, 3.0), "pine": (1.7, 1.7), "willow": (2.6, 2.6), "tree_01": (1.7, 1.7), "tree_02": (1.4, 1.4), "tree_04": (1.8, 1.8)}


def in_the_way(thing):
    """In a bend or at a crossing something could reach into a carriageway: then it is left out."""
    name = thing.piece.split("/")[-1]
    if name not in FOOTPRINTS: return False
    size = thing.scale if isinstance(thing.scale, tuple) else (thing.scale or 1,) * 3
    a, b = (half * METRE * scale for half, scale in zip(FOOTPRINTS[name], (size[0], size[2])))
    corner = 0.7 if name in sunlight.CROWNS else 1                  # crowns are round
    rim = [thing.point(u * a, v * b) for u, v in ((0, 1), (1, 0), (0, -1), (-1, 0), *((u * corner, v * corner) for u in (-1, 1) for v in (-1, 1)))]
    near = [LINES[n] for n in STREETS if not is_alley(n) and LINES[n].distance(thing.x, thing.z) < 2.5]
    return any(line.distance(x, z) < 0.84 for line in near for x, z in rim)


def repaint(things):
    """Two neighbours of the same colour, one from the street and one from its corner: the second gets another."""
    houses_ = [thing for thing in things if "wall" in thing.paint]
    for i, one in enumerate(houses_):
        near = [other for other in houses_ if other is not one and math.dist((one.x, one.z), (other.x, other.z)) < 2.7]
        if any(other.paint["wall"] == one.paint["wall"] for other in near):
            taken = {other.paint["wall"] for other in near}
            one.paint["wall"] = next(colour for colour in looks.MIXED[i % 5:] + looks.MIXED if colour not in taken)


def raise_sides(things):
    """The windows at the side of a high house go up one floor more."""
    high = [thing for thing in things if houses.KIT.get(thing.piece[5:], (0, 0, {}))[2].get("floors", 0) > 2]
    for thing in things:
        if thing.piece.startswith("Town/side_wall") and any(math.dist((thing.x, thing.z), (other.x, other.z)) < 1.75 for other in high): thing.piece = "Town/side_wall_03"


def town():
    """All things by the object they belong to."""
    places = {f"Street_{n:02d}": [] for n in STREETS} | {name: list(crossing(name)) for name in JOINTS}
    places[HOME] += square()
    for street in STREETS:
        things = dress(street)
        places[f"Street_{street:02d}"] += things["street"]
        for end in ("from", "to"): places[PATHS[street][end][0]] += things[end]
    for street in STREETS:
        if is_alley(street): continue
        together = places[f"Street_{street:02d}"] + places[PATHS[street]["from"][0]] + places[PATHS[street]["to"][0]]
        repaint(together)
        raise_sides(together)
    return {name: [thing for thing in things if not in_the_way(thing)] for name, things in places.items()}
