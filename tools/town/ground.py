"""Carriageways, kerbs, pavements, the lawn below the town and the river."""
import math, random
import looks
from shapes import Shape, on_map
from static import PITS
from streets import *

COLOURS = {
    "Cobble_square": "C2B5A6", "Earth_square": "DDC595", "Stone_kerb": "EFE6D6", "Stone_pavement": "DCCDB6",
    "Plain_mark": "F6F0E4", "Plain_paver": "FBF3E0", "Plain_seam": "A47F56", "Grass_lawn": "8DB654", "Water_river": "4FA9CC", "Stone_quay": "C9BA9F", "Stone_rim": "E2D2B4",
    "Grass_verge": "8DB654", "Earth_shaft": "8A6A4C", "Stone_plaza": "E6D5B8", "Earth_path": "D9BA88"}
RAISED = SURFACE + 0.025
VERGE = 3.4                     # width of the grass beside a park road that is part of the road's mesh


def road_material(street):
    """Returns the material of a carriageway. Each street has its own, so that each can have its own colour."""
    return f"{looks.PAVING[street].split()[0]}_road{street:02d}"


for _street, _paving in looks.PAVING.items(): COLOURS[road_material(_street)] = _paving.split()[1]


def pavement_material(street): return "Grass_verge" if PATHS[street]["location"] == 1 else "Stone_pavement"


class Floor(Shape):
    """Flat ground. Corners are (x, z) on the map, and heights are 0 or more."""

    def __init__(self):
        super().__init__(dict(COLOURS))
        self.flats = []

    def lay(self, material, corners, y, holes=()):
        shapes = [corners]
        for hole in holes: shapes, _ = cut_out(shapes, hole)
        self.flats += [(material, shape, y) for shape in shapes]

    def settle(self):
        for material, shape, y in self.flats:
            height = y if callable(y) else lambda x, z: y
            self.ground(material, [on_map(x, height(x, z), z) for x, z in shape])
        return self

    def upright(self, material, p, q, low, high, seen_from, shade=0.85):
        """A small wall from p to q that faces the point `seen_from`."""
        if (q[0] - p[0]) * (seen_from[1] - p[1]) - (q[1] - p[1]) * (seen_from[0] - p[0]) > 0: p, q = q, p
        self.face(material, [on_map(q[0], low, q[1]), on_map(q[0], high, q[1]), on_map(p[0], high, p[1]), on_map(p[0], low, p[1])], shade)


def is_inside(x, z, shape):
    turns = [(q[0] - p[0]) * (z - p[1]) - (q[1] - p[1]) * (x - p[0]) for p, q in zip(shape, shape[1:] + shape[:1])]
    return all(t >= 0 for t in turns) or all(t <= 0 for t in turns)


def add_strip(floor, material, line, inner, outer, y, holes=()):
    """A strip of ground between the distances `inner` and `outer` from the line."""
    a, b = line.offset(inner), line.offset(outer)
    for corners in zip(a.points, a.points[1:], b.points[1:], b.points): floor.lay(material, list(corners), y, holes)


def add_vertical_strip(floor, material, line, at, low, high, seen_from):
    """A vertical strip at the distance `at` from the line. It faces the distance `seen_from`."""
    a, b = line.offset(at), line.offset(seen_from)
    for p, q, view in zip(a.points, a.points[1:], b.points): floor.upright(material, p, q, low, high, view)


def add_street_part(floor, street, start, end):
    """The ground of a street from `start` to `end`, measured from the middle of its first junction."""
    line = LINES[street].part(start, end).simple()
    road = get_road_half_width(street) + (0.2 if street >= FIRST_VAULT else 0)           # rock walls are crooked
    add_strip(floor, road_material(street), line, -road, road, SURFACE, [pit.outline() for pit in PITS if pit.street == street])
    if is_alley(street): return
    park = PATHS[street]["location"] == 1
    bridge = PATHS[street]["location"] == 3
    if bridge:
        for side in (-1, 1): add_vertical_strip(floor, "Stone_quay", line, side * (FRONT + 0.1), RIVER["y"] - 0.1, RAISED, side * 3)
    for side in (-1, 1):
        add_vertical_strip(floor, "Stone_kerb", line, side * ROAD, SURFACE, RAISED, 0)
        add_strip(floor, "Stone_kerb", line, side * ROAD, side * KERB, RAISED)
        add_strip(floor, pavement_material(street), line, side * KERB, side * (FRONT + (0.1 if park or bridge else 0.45)), RAISED)
        if park:                        # the grass slopes down to the lawn, so that trees stand on their own shadows
            slope = lambda x, z: RAISED + (0.004 - RAISED) * max(0, min(1, (line.distance(x, z) - FRONT - 0.1) / (VERGE - FRONT - 0.1)))
            add_strip(floor, "Grass_verge", line, side * (FRONT + 0.1), side * VERGE, slope)
    for material, shape, high in get_lane_marks(street, start, end): floor.lay(material, shape, SURFACE + high, [pit.outline() for pit in PITS])


def get_lane_marks(street, start, end):
    """The marks between the lanes: painted dashes in the town, and rows of light stones in a dark joint in the park and on the wooden bridge."""
    country = street == 22 or PATHS[street]["location"] == 1
    pitch, long, half, material = (0.4, 0.34, 0.016, "Plain_paver") if country else (1.3, 0.55, 0.012, "Plain_mark")
    line = LINES[street]
    start, end = max(start, 2.4), min(end, line.length - 2.4)
    if start >= end: return
    for lane in (-0.2, 0.2):
        if country:
            a, b = (line.part(start, end).simple().offset(lane + side * 0.028).points for side in (-1, 1))
            for corners in zip(a, a[1:], b[1:], b): yield "Plain_seam", list(corners), 0.002
        for i in range(math.ceil(start / pitch), math.ceil(min(end, line.length - 2.4 - long) / pitch)):
            yield material, get_strip_shape(line, i * pitch, i * pitch + long, lane, half), 0.004


def get_strip_shape(line, start, end, right, half):
    """A narrow piece of ground along the line."""
    return [line.beside(s, right + aside)[:2] for s, aside in ((start, -half), (start, half), (end, half), (end, -half))]


def add_pit_shaft(floor, pit):
    """The hole below the lid of a pit, with broken edges."""
    rim, chance = pit.outline(), random.Random(pit.name)
    for p, q in zip(rim, rim[1:] + rim[:1]):
        floor.upright("Earth_shaft", p, q, -0.7, SURFACE, (pit.x, pit.z), [0.08, 0.8, 0.8, 0.08])
        teeth = round(math.dist(p, q) / 0.11)
        at = [(p[0] + (q[0] - p[0]) * i / teeth, p[1] + (q[1] - p[1]) * i / teeth) for i in range(teeth + 1)]
        for a, b in zip(at, at[1:]):
            x, z = (a[0] + b[0]) / 2, (a[1] + b[1]) / 2
            deep = chance.uniform(0.01, 0.055) / math.dist((x, z), (pit.x, pit.z))
            tip = (x + (pit.x - x) * deep, z + (pit.z - z) * deep)
            floor.ground(road_material(pit.street), [on_map(x, SURFACE - 0.004, z) for x, z in (a, b, tip)], 0.8)
    floor.ground("Earth_shaft", [on_map(x, -0.7, z) for x, z in rim], 0.05)


def create_pit_lid(pit):
    """The lid that closes a pit. It looks like the surface of the street."""
    floor = Floor()
    floor.lay(road_material(pit.street), pit.outline(), SURFACE)
    for material, shape, high in get_lane_marks(pit.street, 0, LINES[pit.street].length):
        for part in cut_out([shape], pit.outline())[1]: floor.lay(material, part, SURFACE + high)
    return floor.settle()


def create_street_ground(street):
    floor = Floor()
    add_street_part(floor, street, ARM, LINES[street].length - ARM)
    for pit in PITS:
        if pit.street == street: add_pit_shaft(floor, pit)
    return floor.settle()


def create_junction_ground(name, plaza=None):
    """The ground of a crossing and of the beginning of its streets. `plaza` is a paved square beside it (west, east, south, north)."""
    floor = Floor()
    arms = JOINTS[name]["arms"]
    for arm, street in arms.items():
        line = LINES[street]
        add_street_part(floor, street, *((1.5, ARM) if PATHS[street]["from"] == [name, arm] else (line.length - ARM, line.length - 1.5)))
    for arm in "NESW": add_junction_quarter(floor, get_junction_centre(name), arms, arm, CLOCKWISE[arm])
    if plaza:
        west, east, south, north = plaza
        floor.lay("Stone_plaza", [(west, south), (east, south), (east, north), (west, north)], RAISED)
        floor.lay("Stone_plaza", [(west, south - 0.55), (east, south - 0.55), (east, south), (west, south)], RAISED - 0.001)      # no gap if the next street is hidden
    return floor.settle()


def add_junction_quarter(floor, centre, arms, a, b):
    """The quarter of a crossing between the directions a and b. The kerb turns around the corner between two streets, and continues straight
    on a side without a street. Points are (along a, along b)."""
    at = lambda p: (centre[0] + ARMS[a][0] * p[0] + ARMS[b][0] * p[1], centre[1] + ARMS[a][1] * p[0] + ARMS[b][1] * p[1])
    lay = lambda material, y, *corners: floor.lay(material, [at(p) for p in corners], y)
    across = lambda arm: get_road_half_width(arms[arm]) if arm in arms else None
    opposite = lambda arm: CLOCKWISE[CLOCKWISE[arm]]
    toward_a, toward_b = across(b) or across(opposite(b)), across(a) or across(opposite(a))      # ends of the carriageway
    strip = KERB - ROAD
    behind = FRONT + (0.45 if any(PATHS[n]["location"] in (0, 2) and not is_alley(n) for n in arms.values()) else 0.1)            # halls are a little further away from the street
    if a in arms and b in arms:
        turns = [i * math.pi / 10 for i in range(6)]
        edge = [(1.5 - (1.5 - toward_a) * math.sin(t), 1.5 - (1.5 - toward_b) * math.cos(t)) for t in turns]
        kerb = [(1.5 - (1.5 - toward_a - strip) * math.sin(t), 1.5 - (1.5 - toward_b - strip) * math.cos(t)) for t in turns]
        back = [(1.5, 1.5)] * 6
    elif a in arms: edge, kerb, back = ([(1.5, v), (0, v)] for v in (toward_b, toward_b + strip, behind))
    elif b in arms: edge, kerb, back = ([(u, 0), (u, 1.5)] for u in (toward_a, toward_a + strip, behind))
    else:
        edge, kerb, back = ([(u, 0), (u, v), (0, v)] for u,
            v in ((toward_a, toward_b), (toward_a + strip, toward_b + strip), (behind, behind)))

    streets = [n for n in arms.values() if not is_alley(n)] or list(arms.values())
    if is_alley(streets[0]): square = road_material(streets[0])
    else: square = "Earth_square" if all(PATHS[n]["location"] == 1 for n in streets) else "Cobble_square"
    rim = ([(1.5, 0)] if a in arms else []) + edge + ([(0, 1.5)] if b in arms else [])
    for p, q in zip(rim, rim[1:]): lay(square, SURFACE, (0, 0), p, q)
    if streets[0] >= FIRST_VAULT:                       # rock walls are crooked
        for far_a, far_b in ((1.5, 0.85), (0.85, 1.5)): lay(square, SURFACE - 0.003, (0, 0), (far_a, 0), (far_a, far_b), (0, far_b))
    if is_alley(streets[0]): return
    pavement = pavement_material(streets[0])
    for i in range(len(edge) - 1):
        lay("Stone_kerb", RAISED, edge[i], edge[i + 1], kerb[i + 1], kerb[i])
        floor.upright("Stone_kerb", at(edge[i]), at(edge[i + 1]), SURFACE, RAISED, centre)
        lay(pavement, RAISED, kerb[i], kerb[i + 1], back[i + 1], back[i])
    if a not in arms or b not in arms: return
    lay(pavement, RAISED - 0.001, (1.45, 1.45), (3.4, 1.45), (3.4, 3.4), (1.45, 3.4))
    for arm, turned in ((a, 1), (b, -1)):               # in front of the cut corner of a house at the entrance of an alley
        if not FIRST_ALLEY <= arms[arm] < FIRST_VAULT: continue
        lay(pavement, RAISED - 0.001, *((p, q)[::turned] for p, q in ((1.5, ALLEY_WALL), (2.1, ALLEY_WALL), (2.1, 1.5), (1.5, 1.5))))
        floor.upright("Stone_kerb", at((1.5, ALLEY_WALL)[::turned]), at((2.1, ALLEY_WALL)[::turned]), SURFACE, RAISED, at((1.8, 0)[::turned]))


# ---------------------------------------------------------------- lawn and river

LAKES = {"park": (-154, 77, 13), "lower": (-107, -58, 9)}

def get_circle(x, z, radius, corners=16):
    return [(x + radius * math.sin(i * math.tau / corners), z + radius * math.cos(i * math.tau / corners)) for i in range(corners)]


def get_basin_shape(street):
    """The water at a bridge, as long as the bridge: a convex shape with 16 corners."""
    line, corners = LINES[street], []
    for i in range(16):
        along, aside = (math.copysign(abs(v) ** 0.5, v) for v in (math.cos(i * math.tau / 16), math.sin(i * math.tau / 16)))
        corners.append(line.beside(line.length / 2 + along * (line.length / 2 - SHORE), aside * HARBOUR)[:2])
    return corners


SHORE, HARBOUR = 8.4, 19        # distances from a junction to the water, and from a bridge to the quays on both sides
BASINS = {street: get_basin_shape(street) for street in STREETS if PATHS[street]["location"] == 3}
QUAYS = [shape for street, shape in BASINS.items() if street != 22]           # except for the footbridge, which crosses a pond with reeds


def get_river_shapes():
    """Returns the river as adjacent convex shapes, and its two lakes."""
    line = Line(RIVER["line"])
    a, b = line.offset(-RIVER["width"] / 2), line.offset(RIVER["width"] / 2)
    return [[p, q, r, t] for p, q, r, t in zip(a.points, a.points[1:], b.points[1:],
            b.points)], [*(get_circle(*lake) for lake in LAKES.values()), *BASINS.values()]


BANK, LOW = 3.2, -0.62          # width of the slope from the lawn to the water, and height at its lower end

def get_distance_to_banks(x, z):
    """Returns the distance to the water, where grass slopes down to it. Negative in the water."""
    return min(Line(RIVER["line"]).distance(x, z) - RIVER["width"] / 2, get_distance_to_shape(x, z, BASINS[22]),
            *(math.dist((x, z), lake[:2]) - lake[2] for lake in LAKES.values()))


def get_distance_to_shape(x, z, shape):
    away = min(get_distance_to_segment(x, z, p, q) for p, q in zip(shape, shape[1:] + shape[:1]))
    return -away if is_inside(x, z, shape) else away


def get_distance_to_water(x, z): return min(get_distance_to_banks(x, z), *(get_distance_to_shape(x, z, shape) for shape in QUAYS))


def get_lawn_height(x, z):
    """Returns the height of the lawn."""
    t = max(0.0, min(1.0, get_distance_to_banks(x, z) / BANK))
    return LOW * (1 - t * t * (3 - 2 * t))


def create_lawn(cell=12):
    """The grass below the whole town, without the river. It also shows the carriageways of all streets, for a view into streets that are still hidden."""
    floor = Floor()
    bands, lakes = get_river_shapes()
    holes = bands + lakes + [pit.outline() for pit in PITS]
    for i in range(WEST, EAST, cell):
        for k in range(SOUTH, NORTH, cell):
            wet = get_distance_to_banks(i + cell / 2, k + cell / 2) < BANK + cell * 0.75
            size = 1.5 if wet else cell                  # smaller pieces on slopes
            steps = round(cell / size)
            for a in range(steps):
                for b in range(steps):
                    x, z = i + a * size, k + b * size
                    near = get_distance_to_water(x + size / 2, z + size / 2)
                    if near < -0.8 * size: continue             # the whole piece is in the water
                    floor.lay("Grass_lawn", [(x, z), (x + size, z), (x + size, z + size), (x, z + size)], get_lawn_height if near < BANK + 1.2 else 0,
                            holes)
    for street in STREETS:
        line = LINES[street].simple()
        cut = [pit.outline() for pit in PITS] if street in BASINS else holes          # bridges don't interrupt the water
        if not is_alley(street): add_strip(floor, pavement_material(street), line, -FRONT - 0.1, FRONT + 0.1, 0.006, cut)
        add_strip(floor, road_material(street), line, -get_road_half_width(street), get_road_half_width(street), 0.014, cut)
    return floor.settle()


def create_river():
    """Water, the walls down to it, and paved quays around the harbours."""
    floor = Floor()
    bands, lakes = get_river_shapes()
    waters = bands + lakes
    ways = [[LINES[n].beside(s, side * (FRONT + 0.1))[:2] for s, side in ((0, -1), (0, 1), (LINES[n].length, 1), (LINES[n].length, -1))] for n in BASINS]
    for shape in waters: floor.lay("Water_river", shape, RIVER["y"])
    for shape in waters:
        sides = [(shape[0], shape[1]), (shape[2], shape[3])] if shape in bands else zip(shape, shape[1:] + shape[:1])
        middle = [sum(p[i] for p in shape) / len(shape) for i in (0, 1)]
        is_in_other_water = lambda p: any(other is not shape and is_inside(*p, other) for other in waters)
        for a, b in sides:
            steps = math.ceil(math.dist(a, b) / 1.6) * 32
            at = [(a[0] + (b[0] - a[0]) * i / steps, a[1] + (b[1] - a[1]) * i / steps) for i in range(steps + 1)]
            # Pieces of 1.6 units, and shorter ones at the mouth of another water. Otherwise there would be a gap beside it.
            at = [p for i, p in enumerate(at) if i % 32 == 0 or is_in_other_water(p) != is_in_other_water(at[i - 1])]
            for p, q in zip(at, at[1:]):
                x, z = (p[0] + q[0]) / 2, (p[1] + q[1]) / 2
                if is_in_other_water((x, z)): continue           # no wall where two waters meet
                below_bridge = any(LINES[n].distance(x, z) < FRONT + 0.9 for n in BASINS)
                floor.upright("Stone_quay", p, q, RIVER["y"] - 0.3, get_lawn_height(x, z) + (0.02 if below_bridge else 0.05), middle)
                if shape in QUAYS: floor.lay("Stone_rim", [p, q, get_point_beyond(q, middle), get_point_beyond(p, middle)], lambda x, z: get_lawn_height(x, z) + 0.05, ways)
    return floor.settle()


def get_point_beyond(p, middle, wide=1.2):
    size = math.dist(p, middle)
    return p[0] + (p[0] - middle[0]) / size * wide, p[1] + (p[1] - middle[1]) / size * wide
