"""Places the pieces: the scene file of the town."""
import math, random
import alleys, houses
from static import PITS, SITES
from streets import *

METRE = 0.28
WALLS = ["F6CF6E", "F2A38B", "A9D8C0", "9CCBE6", "F7E0B0", "F4B76A", "E8A0A8", "C7DE9E", "D9C4E4", "FBEFD6"]
ROOFS = ["C8664A", "B8573F", "D27B56", "A65A4C", "5F7488"]
SHUTTERS = ["3F7F78", "B8483F", "4A6FA5", "5C8A4A", "8A5E3C", "F6F0E2"]
AWNINGS = ["D2483F", "2E86B0", "3F9A6B", "E07F9A", "7A5AA8"]


class Sheet:
    """The lines of a scene file."""
    def __init__(self): self.lines = []
    def put(self, depth, text): self.lines.append("  " * depth + text)
    def model(self, depth, piece, x, z, turn=0, y=0.0, scale=None, detail=None, **paint):
        parts = [f"model {piece}", f"at={x:.3f},{y:.3f},{z:.3f}"]
        if turn: parts.append(f"turn=0,{turn % 360:.1f},0")
        if scale: parts.append("scale=" + (f"{scale:.3f}" if not isinstance(scale, tuple) else ",".join(f"{v:.3f}" for v in scale)))
        parts += [f"paint.{part}={colour}" for part, colour in paint.items()]
        if detail: parts.append(f"detail={detail}")
        self.put(depth, " ".join(parts))


def facing(dx, dz): return math.degrees(math.atan2(dx, dz))


def built_up(street): return PATHS[street]["location"] in (0, 2) and not is_alley(street)


class Look:
    """Picks pieces and colours so that neighbours differ."""
    def __init__(self, seed): self.random, self.recent = random.Random(seed), {}
    def pick(self, kind, choices, apart=3):
        last = self.recent.setdefault(kind, [])
        free = [c for c in choices if c not in last[-apart:]] or choices
        last.append(self.random.choice(free))
        return last[-1]


def house_paint(look): return {"wall": look.pick("wall", WALLS), "roof": look.pick("roof", ROOFS, 1), "shutter": look.pick("shutter", SHUTTERS, 2), "awning": look.pick("awning", AWNINGS, 2)}


def row(put, line, start, end, side, look):
    """A row of houses beside a street, from start to end along the house line. `put(s, …)` writes one house."""
    front = line.offset(side * FRONT)
    kinds, total = [], 0
    while total < end - start - 0.8:
        shop = len(kinds) % 3 == 1
        kinds.append(look.pick("house", [k for k in houses.LENGTHS if k.startswith("shop") == shop], 2))
        total += houses.LENGTHS[kinds[-1]] * METRE
    if not kinds: return
    stretch, at = (end - start) / total, start
    for kind in kinds:
        wide = houses.LENGTHS[kind] * METRE * stretch
        a, b = front.at(at), front.at(at + wide)
        dx, dz = direction(a[:2], b[:2])
        chord = math.dist(a[:2], b[:2])
        put(at + wide / 2, "Town/" + kind, (a[0] + b[0]) / 2, (a[1] + b[1]) / 2, facing(-side * dz, side * dx),
            scale=(chord / houses.LENGTHS[kind] / METRE, 1, 1), **house_paint(look))
        at += wide


def walls(put, line, start, end, side, look):
    """The wall on one side of an alley."""
    front = line.offset(side * ALLEY_WALL)
    count = max(1, round((end - start) / (alleys.LENGTH * METRE)))
    wide = (end - start) / count
    for i in range(count):
        x, z, dx, dz = front.at(start + (i + 0.5) * wide)
        put(start + (i + 0.5) * wide, "Town/" + look.pick("wall", ["alley_01", "alley_02", "alley_03", "alley_04"], 2), x, z, facing(-side * dz, side * dx),
            scale=(wide / alleys.LENGTH / METRE, 1, 1), shutter=look.pick("shutter", SHUTTERS, 2), door=look.pick("door", SHUTTERS, 2))


def vaults(put, line, start, end):
    """The bays of a vault, every second one with lamps."""
    count = max(1, round((end - start) / (alleys.VAULT * METRE)))
    wide = (end - start) / count
    for i in range(count):
        x, z, dx, dz = line.at(start + (i + 0.5) * wide)
        put(start + (i + 0.5) * wide, f"Town/vault_0{1 + i % 2}", x, z, facing(dx, dz) - 90, scale=(wide / alleys.VAULT / METRE, 1, 1))


def neighbour(joint, arm, dx, dz):
    """The street that leaves a junction in a given direction, if there is one."""
    for other, street in JOINTS[joint]["arms"].items():
        if other != arm and ARMS[other][0] * dx + ARMS[other][1] * dz > 0.9: return street


def dress(sheet, street):
    """Everything beside one street, sorted into the street and its two junctions."""
    line, path = LINES[street], PATHS[street]
    pieces = {"street": [], "from": [], "to": []}
    look = Look(street)

    def put(s, piece, *where, **more): pieces["from" if s < ARM else "to" if s > line.length - ARM else "street"].append((piece, where, more))

    if street >= FIRST_VAULT: vaults(put, line, *(FRONT + houses.CORNER * METRE if any(not is_alley(n) for n in JOINTS[path[end][0]]["arms"].values()) else ALLEY_WALL for end in ("from",)), line.length - ALLEY_WALL)
    for side in (-1, 1):
        if street >= FIRST_VAULT: break
        front = line.offset(side * wall_of(street))
        ends = []
        for end, s in (("from", 0.0), ("to", line.length)):
            x, z, dx, dz = line.at(s)
            beside = neighbour(*path[end], side * dz, -side * dx)
            mixed = any(not is_alley(n) for n in JOINTS[path[end][0]]["arms"].values())
            ahead = neighbour(*path[end], *((-dx, -dz) if end == "from" else (dx, dz)))
            ends.append((FRONT + houses.CORNER * METRE if mixed else ALLEY_WALL) if beside is not None else 0 if ahead is not None else -wall_of(street))
        start, stop = ends[0], front.length - ends[1]
        if is_alley(street): walls(put, line, start, stop, side, look); continue
        if built_up(street): row(put, line, start, stop, side, look)
        else:
            s = start + 1
            while s < stop:
                x, z, dx, dz = front.at(s)
                put(s, "Town/" + look.pick("tree", ["tree_01", "tree_02", "tree_03"], 1), x + side * dz * 0.6, z - side * dx * 0.6, look.random.uniform(0, 360), crown=look.pick("crown", ["6DAA3F", "8DBB45", "579A45"], 1))
                s += look.random.uniform(1.8, 2.8)
    if not is_alley(street):
        s = ARM - 3
        while s < line.length - 3:
            for side in (-1, 1):
                x, z, dx, dz = line.beside(s, side * 0.95)
                put(s, "Town/lamp", x, z, detail=1)
            s += 4.4
    return pieces


def corners(joint):
    """Corner houses between two arms."""
    cx, cz = middle(joint)
    arms = JOINTS[joint]["arms"]
    look = Look(joint)
    for i, arm in enumerate("NESW"):
        other = CLOCKWISE[arm]
        if arm not in arms or other not in arms: continue
        a, b = arms[arm], arms[other]
        x = cx + ARMS[arm][0] * wall_of(b) + ARMS[other][0] * wall_of(a)
        z = cz + ARMS[arm][1] * wall_of(b) + ARMS[other][1] * wall_of(a)
        if built_up(a) or built_up(b): yield look.pick("corner", ["Town/corner_01", "Town/corner_02"], 1), (x, z, i * 90 - 90), house_paint(look)


def carriers(sheet, street):
    """Where obstacles and passers-by may appear in an alley. Their z axis points up, x along the street."""
    for alley in TOWN["alleys"]:
        if alley["street"] != street: continue
        at = lambda c: ",".join(f"{v:g}" for v in c["position"])
        for carrier in alley["obstacles"]: sheet.put(2, f"object {carrier['name']} tag=SingleLaneAIObj at={at(carrier)} turn=270,{(carrier['yaw'] - 90) % 360:g},0")
        for carrier in alley["passing"]:
            sheet.put(2, f"object {carrier['name']} tag=SingleLanePassingObj at={at(carrier)} turn=270,{(carrier['yaw'] - 90) % 360:g},0 off")
            sheet.put(3, "object 1 at=0,0.4,0")
            sheet.put(3, "object 2 at=0,-0.4,0")
            sheet.put(3, "object TriggerAnim tag=SingleLanePassingObj")
            sheet.put(4, "box 0,0,0.4 6,0.8,0.8 trigger")


def gates(sheet):
    """The gates that close the alleys until the first run."""
    for gate in TOWN["gates"]:
        x, _, z = gate["position"]
        sheet.put(0, f"object {gate['name']} at={x:g},{SURFACE:g},{z:g} turn=0,{gate['yaw']:g},0")
        sheet.put(1, "model Town/gate")


def pits_and_sites(sheet):
    sheet.put(0, "object StaticObjects")
    for pit in PITS:
        sheet.put(1, f"object {pit.name}Cap")
        sheet.put(2, f"model Town/Ground/{pit.name.lower()}")
    for site in SITES:
        kind = "".join(c for c in site.name.split("_")[0] if c.isalpha()).lower()
        itself = kind in ("brick", "brokenwall")             # these two are the obstacle themselves, the others have it as a child
        obstacle = "tag=Obj layer=CollsionCheck"
        sheet.put(0, f"object {site.name} at={site.x:.3f},{SURFACE:g},{site.z:.3f} turn=0,{facing(site.dx, site.dz) % 360:.1f},0" + (" " + obstacle if itself else ""))
        sheet.put(1, f"model Town/site_{kind}" + (f" scale={site.across / 0.5:g},1,1" if site.across > 0.5 and kind != "brokenwall" else ""))
        if not itself: sheet.put(1, f"object {site.id} {obstacle}")
        sheet.put(1 if itself else 2, f"box 0,0.375,0 {site.across:g},0.75,{site.along:g}")


def write(file):
    sheet = Sheet()
    sheet.put(0, "# Written by tools/town/build.py; change the scripts, not this file.")
    sheet.put(0, "object Terrian")
    for name, ground in (("Ground", "lawn"), ("River", "river")):
        sheet.put(1, f"object {name}")
        sheet.put(2, f"model Town/Ground/{ground}")
    sheet.put(1, "object Skyline")
    at_joints = {name: [] for name in JOINTS}
    for street in STREETS:
        pieces = dress(sheet, street)
        for end in ("from", "to"): at_joints[PATHS[street][end][0]] += pieces[end]
        sheet.put(1, f"object Street_{street:02d}")
        sheet.put(2, f"model Town/Ground/street_{street:02d}")
        for piece, where, more in pieces["street"]: sheet.model(2, piece, *where, **more)
        carriers(sheet, street)
    for joint in JOINTS:
        sheet.put(1, f"object {joint}")
        sheet.put(2, f"model Town/Ground/{joint.lower()}")
        for piece, where, paint in corners(joint): sheet.model(2, piece, *where, **paint)
        for piece, where, more in at_joints[joint]: sheet.model(2, piece, *where, **more)
    gates(sheet)
    pits_and_sites(sheet)
    with open(file, "w", encoding="utf-8") as out: out.write("\n".join(sheet.lines) + "\n")
