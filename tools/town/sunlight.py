"""Draws the map of the shadows. The sun is in the south-west, 50 degrees above the horizon, and never moves. Needs numpy.

The picture content/Town/shade.png covers the whole map. Its first row is in the south. Red is the sunlight that houses let through, green the
sunlight that trees let through, and blue the visible part of the sky, which is smaller close to houses and trees. Alpha is 1 in the open, and
depends on the distance to a lamp in vaults."""
import math
import numpy as np
import houses, picture
from streets import EAST, NORTH, SOUTH, WEST, calculate_area
from things import FOOTPRINTS

METRE = 0.28
FALL = 0.46                     # offset of a shadow to the east and to the north per unit of height; less than the real angle, for bright streets
FINE, DOTS = 12, 4              # pixels per unit of the map, while drawing and in the final picture

# All in metres. Buildings over a street: half the width, half the depth, and the height of each part.
BODIES = {
    "gate_tower": [(5.5, 2.6, 10.4), (3.1, 2.6, 18.5), (1.6, 1.6, 27.0)],
    "street_house": [(4.9, 3.0, 11.5)],
    "alley_house": [(2.5, 2.0, 9.6)]}

# Landmarks in a row of houses: their upper edge as (across, height), from left to right.
FRONTS = {
    "church": [(-4.2, 7.0), (-2.3, 7.0), (-2.3, 17.0), (0, 27.0), (2.3, 17.0), (2.3, 7.0), (4.2, 7.0)],
    "theatre": [(-4.8, 7.6), (0, 9.6), (4.8, 7.6)],
    "market_hall": [(-6, 5.2), (-4.2, 8.2), (0, 9.3), (4.2, 8.2), (6, 5.2)],
    "town_hall": [(-8, 10.6), (8, 10.6)],
    "new_house": [(-4, 8.4), (4, 8.4)],
    # Lower than in reality, so that every alley gets some sunlight.
    **{f"alley_0{i + 1}": [(-3.5, high), (3.5, high)] for i, high in enumerate((3.1, 2.5, 3.8, 1.5, 3.3, 2.7, 3.3))}}

# Trees: the radius of the crown, and the height of its centre.
CROWNS = {
    "tree_02": (1.4, 3.1), "tree_03": (2.3, 5.0), "tree_04": (1.9, 4.2),
    "willow": (2.7, 3.8), "avenue_01": (2.9, 7.3), "avenue_02": (2.9, 7.3), "pine": (1.2, 3.0), "far_tree": (2.3, 4.6), "far_bush": (2.6, 1.2),
    "bush_01": (0.8, 0.5), "bush_02": (0.8, 0.6), "cypress": (0.9, 2.6)}


def get_front_outline(piece):
    """Returns the upper edge of a house that casts the shadow: (across, height), from left to right."""
    if piece in FRONTS: return FRONTS[piece]
    if piece not in houses.KIT: return None
    length, _, look = houses.KIT[piece]
    top, half = look["floors"] * houses.FLOOR, length / 2
    gable = houses.GABLES.get(look.get("roof"))
    if not gable: return [(-half, top + 0.4), (half, top + 0.4)]
    left = [(-half * x, top + h) for x, h in gable]
    return left + [(-x, h) for x, h in reversed(left) if x]


def get_shadow_shapes(thing):
    """Returns the shadow of a thing, as convex shapes on the ground (x, z)."""
    piece, size = thing.piece, thing.size
    fall = lambda p, h: (p[0] + FALL * h, p[1] + FALL * h)
    if piece in BODIES:
        for half, deep, high in BODIES[piece]:
            foot = [thing.point(x * half * METRE, z * deep * METRE) for x, z in ((-1, -1), (-1, 1), (1, 1), (1, -1))]
            yield get_convex_hull(foot + [fall(p, high * METRE) for p in foot])
    elif piece[:6] in ("vault_", "rock_0") and piece[-2:] in ("01", "02"):
        yield get_convex_hull([thing.point(x * 3.51 * METRE * size[0], z * 2.4 * METRE) for x, z in ((-1, -1), (-1, 1), (1, 1), (1, -1))])
    elif piece.startswith("corner"):
        top = (2 if piece == "corner_02" else 3) * houses.FLOOR * METRE
        a, c = houses.CORNER * METRE, houses.CUT * METRE
        foot = [thing.point(x, z) for x, z in ((a, 0), (c, 0), (0, -c), (0, -a))]        # the game mirrors x, so the house extends towards +x
        for p, q in zip(foot, foot[1:]): yield get_convex_hull([p, q, fall(p, top), fall(q, top)])
    else:
        outline = get_front_outline(piece)
        ahead = math.radians(thing.turn)
        if not outline or math.sin(ahead) + math.cos(ahead) < 0.2: return                # the shadow falls behind the house
        for (x0, h0), (x1, h1) in zip(outline, outline[1:]):
            if x1 - x0 < 0.01: continue
            p, q = (thing.point(x * METRE * size[0] * 1.008) for x in (x0, x1))            # a little wider, so that there is no gap of light between two houses
            # It begins inside the house, so that its soft edge doesn't leave a line of sunlight at the foot of the wall.
            yield get_convex_hull([fall(p, -0.5), fall(q, -0.5), fall(p, h0 * METRE * size[1]), fall(q, h1 * METRE * size[1])])


def get_crown_shadow(thing):
    """Returns the shadow of a tree as several circles, because crowns have an irregular outline."""
    radius, high = CROWNS[thing.piece]
    x, z = (v + FALL * high * METRE * thing.size[1] for v in (thing.x, thing.z))
    radius *= METRE * thing.size[0]
    for lobe in range(4):
        a = thing.turn + lobe * 1.6
        yield get_circle(x + math.sin(a) * radius * 0.42, z + math.cos(a) * radius * 0.42, radius * 0.7)


def get_circle(x, z, radius): return [(x + radius * math.sin(i * math.tau / 12), z + radius * math.cos(i * math.tau / 12)) for i in range(12)]


def get_sky_shadow(thing):
    """Returns the area in which a thing close to the ground hides the light of the sky."""
    if thing.piece in houses.KIT or thing.piece in FRONTS:
        half = (houses.KIT[thing.piece][0] / 2 if thing.piece in houses.KIT else FRONTS[thing.piece][-1][0]) * thing.size[0] * METRE
        return [thing.point(x * half, z * houses.DEEP * METRE) for x, z in ((-1, 0), (1, 0), (1, -1), (-1, -1))]
    if thing.piece in CROWNS: return get_circle(thing.x, thing.z, (1.0 if "bush" in thing.piece else 0.6) * METRE * thing.size[0])
    if thing.piece in FOOTPRINTS:
        a, b = ((half + 0.15) * METRE * size for half, size in zip(FOOTPRINTS[thing.piece], thing.size[::2]))
        return [thing.point(x * a, z * b) for x, z in ((-1, -1), (1, -1), (1, 1), (-1, 1))]


class MapMask:
    """A picture of the whole map, on which shapes can be filled."""
    def __init__(self): self.there = np.zeros(((NORTH - SOUTH) * FINE, (EAST - WEST) * FINE), bool)

    def fill(self, shape, there=True):
        """Fills a convex shape, or clears it if `there` is false."""
        points = [((x - WEST) * FINE, (z - SOUTH) * FINE) for x, z in shape]
        low, high = (f(p[1] for p in points) for f in (min, max))
        for row in range(max(0, math.ceil(low - 0.5)), min(len(self.there), math.floor(high - 0.5) + 1)):
            z, cut = row + 0.5, []
            for (ax, az), (bx, bz) in zip(points, points[1:] + points[:1]):
                if (az <= z) != (bz <= z): cut.append(ax + (bx - ax) * (z - az) / (bz - az))
            if len(cut) == 2: self.there[row, max(0, round(min(cut))):max(0, round(max(cut)))] = there

    def soft(self, width):
        """Returns the picture in its final size, with soft edges of this width in units."""
        tone = self.there.astype(np.float32)
        for axis in (0, 1) * 3:
            reach = max(1, round(width * FINE / 2))
            total = np.cumsum(np.pad(tone, [(reach + 1, reach) if axis == i else (0, 0) for i in (0, 1)], "edge"), axis, np.float64)
            tone = ((total[2 * reach + 1:] - total[:-2 * reach - 1]) if axis == 0 else (total[:, 2 * reach + 1:] - total[:, :-2 * reach - 1])) / (2 * reach + 1)
            tone = tone.astype(np.float32)
        step = FINE // DOTS
        return tone.reshape(tone.shape[0] // step, step, tone.shape[1] // step, step).mean((1, 3))


def write_shadow_map(path, things):
    walls, crowns, feet = MapMask(), MapMask(), MapMask()
    for thing in things:
        if thing.piece in CROWNS:
            for shape in get_crown_shadow(thing): crowns.fill(shape)
        else:
            for shape in get_shadow_shapes(thing): walls.fill(shape)
        if stands := get_sky_shadow(thing): feet.fill(stands)
    for thing in things:
        if thing.piece in ("vault_02", "rock_02"): walls.fill(get_circle(thing.x, thing.z, 0.62), False)         # light under the lamps
    picture.write_png(path, 1 - walls.soft(0.06), 1 - crowns.soft(0.14), 1 - feet.soft(0.30), get_vault_light(things))


def get_vault_light(things):
    """Returns the alpha channel: 1 in the open, and in vaults from 0.25 in the dark to 0.75 under a lamp."""
    dark, light = MapMask(), MapMask()
    for thing in things:
        if thing.piece[:-1] in ("vault_0", "rock_0") and thing.piece[-1] in "12":
            dark.fill(get_convex_hull([thing.point(x * 3.51 * METRE * thing.size[0], z * 3.6 * METRE) for x, z in ((-1, -1), (-1, 1), (1, 1), (1, -1))]))
            if thing.piece[-1] == "2": light.fill(get_circle(thing.x, thing.z, 0.8))
    return 1 - dark.soft(0.12) * (0.75 - 0.5 * np.clip(light.soft(0.75) * 1.6, 0, 1))


def get_convex_hull(points):
    """Returns the convex hull of some points, anticlockwise."""
    points = sorted(set(points))
    def half(row):
        kept = []
        for p in row:
            while len(kept) > 1 and calculate_area([kept[-2], kept[-1], p]) <= 1e-9: kept.pop()
            kept.append(p)
        return kept[:-1]
    return half(points) + half(points[::-1])
