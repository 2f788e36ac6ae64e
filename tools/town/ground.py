"""Carriageways, kerbs, pavements, the lawn below the town and the river."""
import math
from shapes import Shape, on_map
from static import PITS
from streets import *

COLOURS = {"Cobble_road": "A39C98", "Earth_road": "C9A877", "Stone_kerb": "E4DCCD", "Stone_pavement": "CDBFAB", "Plain_mark": "F3EDE0", "Brick_lane": "B98F77",
           "Stone_vault": "A89B8C", "Grass_lawn": "86B04E", "Water_river": "4FA3C7", "Stone_quay": "B8AB9A", "Stone_bridge": "CFC2AE", "Stone_floor": "BFB09A", "Grass_verge": "8DB654", "Earth_shaft": "8A6A4C"}
RAISED = SURFACE + 0.025


def road_material(street):
    if street >= FIRST_VAULT: return "Stone_vault"
    if is_alley(street): return "Brick_lane"
    return "Earth_road" if PATHS[street]["location"] == 1 else "Cobble_road"


def pavement_material(street): return "Grass_verge" if PATHS[street]["location"] == 1 else "Stone_pavement"


def band(s, material, line, inner, outer, y, high=None):
    """A strip of ground between two distances from the line."""
    high = y if high is None else high
    a, b = line.offset(inner), line.offset(outer)
    for p, q, r, t in zip(a.points, a.points[1:], b.points[1:], b.points):
        s.ground(material, [on_map(p[0], y, p[1]), on_map(q[0], y, q[1]), on_map(r[0], high, r[1]), on_map(t[0], high, t[1])])


def upright(s, material, p, q, low, high, seen_from, shade=0.85):
    """A small wall from p to q that looks towards the point it is seen from."""
    left = (q[0] - p[0]) * (seen_from[1] - p[1]) - (q[1] - p[1]) * (seen_from[0] - p[0])
    if left > 0: p, q = q, p
    s.face(material, [on_map(p[0], low, p[1]), on_map(p[0], high, p[1]), on_map(q[0], high, q[1]), on_map(q[0], low, q[1])][::-1], shade)


def rise(s, material, line, at, low, high, seen_from):
    """An upright strip beside the line, seen from another distance beside it."""
    a, b = line.offset(at), line.offset(seen_from)
    for p, q, view in zip(a.points, a.points[1:], b.points): upright(s, material, p, q, low, high, view)


def stretch(s, street, start, end):
    """A street's ground from start to end, counted from the middle of its first junction."""
    line = LINES[street].part(start, end).simple()
    road = road_of(street)
    left, right = line.offset(-road), line.offset(road)
    pits = [pit for pit in PITS if pit.street == street]
    for corners in zip(left.points, left.points[1:], right.points[1:], right.points):
        shapes = [list(corners)]
        for pit in pits: shapes, _ = cut_out(shapes, pit.outline())
        for shape in shapes: s.ground(road_material(street), [on_map(x, SURFACE, z) for x, z in shape])
    if is_alley(street): return
    for side in (-1, 1):
        rise(s, "Stone_kerb", line, side * ROAD, SURFACE, RAISED, 0)
        band(s, "Stone_kerb", line, side * ROAD, side * KERB, RAISED)
        band(s, pavement_material(street), line, side * KERB, side * (FRONT + 0.1), RAISED)
    if PATHS[street]["location"] != 1: marks(s, LINES[street], start, end)


def marks(s, line, start, end):
    """Dashes between the lanes."""
    first = math.ceil(start / 1.3)
    for i in range(first, int(end / 1.3) + 1):
        a, b = i * 1.3, i * 1.3 + 0.55
        if a < start or b > end or a < 2.4 or b > line.length - 2.4: continue
        for lane in (-0.2, 0.2):
            corners = [line.beside(a, lane - 0.012), line.beside(a, lane + 0.012), line.beside(b, lane + 0.012), line.beside(b, lane - 0.012)]
            s.ground("Plain_mark", [on_map(x, SURFACE + 0.003, z) for x, z, _, _ in corners])


def shaft(s, pit):
    """The hole under a pit's lid."""
    rim = pit.outline()
    for p, q in zip(rim, rim[1:] + rim[:1]): upright(s, "Earth_shaft", p, q, -0.7, SURFACE, (pit.x, pit.z), [0.08, 0.8, 0.8, 0.08])
    s.ground("Earth_shaft", [on_map(x, -0.7, z) for x, z in rim], 0.05)


def lid(pit):
    """Closes a pit with the street's own surface."""
    s = Shape(dict(COLOURS))
    s.ground(road_material(pit.street), [on_map(x, SURFACE, z) for x, z in pit.outline()])
    return s


def street_ground(street):
    s = Shape(dict(COLOURS))
    stretch(s, street, ARM, LINES[street].length - ARM)
    for pit in PITS:
        if pit.street == street: shaft(s, pit)
    return s


def joint_ground(name):
    s = Shape(dict(COLOURS))
    joint = JOINTS[name]
    cx, cz = middle(name)
    arms = joint["arms"]
    for arm, street in arms.items():
        line = LINES[street]
        first = PATHS[street]["from"] == [name, arm]
        stretch(s, street, *((1.5, ARM) if first else (line.length - ARM, line.length - 1.5)))
    for arm in "NESW": quarter(s, (cx, cz), arms, arm, CLOCKWISE[arm])
    return s


def quarter(s, centre, arms, a, b):
    """The crossing's quarter between the directions a and b. The kerb goes round the corner between two streets,
    and straight on where no street leads out. Points are (along a, along b)."""
    at = lambda p: (centre[0] + ARMS[a][0] * p[0] + ARMS[b][0] * p[1], centre[1] + ARMS[a][1] * p[0] + ARMS[b][1] * p[1])
    lay = lambda material, y, *corners: s.ground(material, [on_map(x, y, z) for x, z in map(at, corners)])
    across = lambda arm: road_of(arms[arm]) if arm in arms else None
    opposite = lambda arm: CLOCKWISE[CLOCKWISE[arm]]
    toward_a, toward_b = across(b) or across(opposite(b)), across(a) or across(opposite(a))      # where the carriageway ends in each direction
    strip = KERB - ROAD
    if a in arms and b in arms:
        turns = [i * math.pi / 10 for i in range(6)]
        edge = [(1.5 - (1.5 - toward_a) * math.sin(t), 1.5 - (1.5 - toward_b) * math.cos(t)) for t in turns]
        kerb = [(1.5 - (1.5 - toward_a - strip) * math.sin(t), 1.5 - (1.5 - toward_b - strip) * math.cos(t)) for t in turns]
        back = [(1.5, 1.5)] * 6
    elif a in arms: edge, kerb, back = ([(1.5, v), (0, v)] for v in (toward_b, toward_b + strip, FRONT + 0.1))
    elif b in arms: edge, kerb, back = ([(u, 0), (u, 1.5)] for u in (toward_a, toward_a + strip, FRONT + 0.1))
    else: edge, kerb, back = ([(u, 0), (u, v), (0, v)] for u, v in ((toward_a, toward_b), (toward_a + strip, toward_b + strip), (FRONT + 0.1, FRONT + 0.1)))

    streets = [n for n in arms.values() if not is_alley(n)] or list(arms.values())
    rim = ([(1.5, 0)] if a in arms else []) + edge + ([(0, 1.5)] if b in arms else [])
    for p, q in zip(rim, rim[1:]): lay(road_material(streets[0]), SURFACE, (0, 0), p, q)
    if is_alley(streets[0]): return
    for i in range(len(edge) - 1):
        lay("Stone_kerb", RAISED, edge[i], edge[i + 1], kerb[i + 1], kerb[i])
        upright(s, "Stone_kerb", at(edge[i]), at(edge[i + 1]), SURFACE, RAISED, centre)
        lay(pavement_material(streets[0]), RAISED, kerb[i], kerb[i + 1], back[i + 1], back[i])
    if a in arms and b in arms:
        lay(pavement_material(streets[0]), RAISED, (1.45, 1.45), (2.3, 1.45), (2.3, 2.3), (1.45, 2.3))


# ---------------------------------------------------------------- lawn and river

WEST, EAST, SOUTH, NORTH = -225, 100, -145, 240
LAKES = {"park": (-154, 77, 13), "lower": (-107, -58, 9)}

def round_shape(x, z, radius, corners=16):
    return [(x + radius * math.sin(i * math.tau / corners), z + radius * math.cos(i * math.tau / corners)) for i in range(corners)]


def river_shapes():
    """The river as convex pieces side by side, and its two lakes."""
    line = Line(RIVER["line"])
    a, b = line.offset(-RIVER["width"] / 2), line.offset(RIVER["width"] / 2)
    return [[p, q, r, t] for p, q, r, t in zip(a.points, a.points[1:], b.points[1:], b.points)], [round_shape(*lake) for lake in LAKES.values()]


def lawn(cell=12):
    """Grass under the whole town, with the river's bed cut out."""
    s = Shape(dict(COLOURS))
    bands, lakes = river_shapes()
    for i in range(WEST, EAST, cell):
        for k in range(SOUTH, NORTH, cell):
            shapes = [[(i, k), (i + cell, k), (i + cell, k + cell), (i, k + cell)]]
            for hole in bands + lakes + [pit.outline() for pit in PITS]: shapes, _ = cut_out(shapes, hole)
            for shape in shapes: s.ground("Grass_lawn", [on_map(x, 0, z) for x, z in shape])
    return s


def river():
    """Water, and the walls down to it."""
    s = Shape(dict(COLOURS))
    bands, lakes = river_shapes()
    for shape in bands + lakes: s.ground("Water_river", [on_map(x, RIVER["y"], z) for x, z in shape])
    line = Line(RIVER["line"])
    for side in (-1, 1): rise(s, "Stone_quay", line, side * RIVER["width"] / 2, RIVER["y"] - 0.3, 0, 0)
    for lake in lakes:
        for p, q in zip(lake, lake[1:] + lake[:1]): upright(s, "Stone_quay", p, q, RIVER["y"] - 0.3, 0, lake[(lake.index(p) + 8) % 16])
    return s
