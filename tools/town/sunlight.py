"""Where the sun does not reach the ground: it stands in the south-west, 50 degrees high, and never moves."""
import math
import houses
from streets import area

METRE = 0.28
FALL = 0.5933                   # how far east and how far north a shadow falls for each unit of height
SHADE = (0.76, 0.775, 0.85)     # what the blue sky leaves of the ground's colour

# All in metres. What stands over a street: half the width, half the depth, height of its parts.
BODIES = {
    "gate_tower": [(5.5, 2.6, 10.4), (3.1, 2.6, 18.5), (1.6, 1.6, 27.0)],
    "street_house": [(4.9, 3.0, 11.5)],
    "alley_house": [(2.5, 2.0, 9.6)]}

# Landmarks in a row: their upper edge as (across, height), left to right.
FRONTS = {
    "church": [(-4.2, 7.0), (-2.3, 7.0), (-2.3, 17.0), (0, 27.0), (2.3, 17.0), (2.3, 7.0), (4.2, 7.0)],
    "theatre": [(-4.8, 7.6), (0, 9.6), (4.8, 7.6)],
    "market_hall": [(-6, 5.2), (-4.2, 8.2), (0, 9.3), (4.2, 8.2), (6, 5.2)],
    "town_hall": [(-8, 10.6), (8, 10.6)],
    "new_house": [(-4, 8.4), (4, 8.4)]}

# Trees: the crown's radius and the height of its middle.
CROWNS = {
    "tree_02": (1.4, 3.1), "tree_03": (2.3, 5.0), "tree_04": (1.9, 4.2),
    "willow": (2.7, 3.8), "avenue_01": (2.9, 7.3), "avenue_02": (2.9, 7.3), "pine": (1.2, 3.0)}


def front_outline(piece):
    """The upper edge of a house as the sun sees it: (across, height), left to right."""
    if piece in FRONTS: return FRONTS[piece]
    if piece not in houses.KIT: return None
    length, _, look = houses.KIT[piece]
    top, half = look["floors"] * houses.FLOOR, length / 2
    gable = houses.GABLES.get(look.get("roof"))
    if not gable: return [(-half, top + 0.4), (half, top + 0.4)]
    left = [(-half * x, top + h) for x, h in gable]
    return left + [(-x, h) for x, h in reversed(left) if x]


def shadows(thing, lobes=3):
    """Convex shapes on the ground (x, z). Trees have several, for they are leafy and not round."""
    piece, size = thing.piece, thing.size
    fall = lambda p, h: (p[0] + FALL * h, p[1] + FALL * h)
    if piece in BODIES:
        for half, deep, high in BODIES[piece]:
            foot = [thing.point(x * half * METRE, z * deep * METRE) for x, z in ((-1, -1), (-1, 1), (1, 1), (1, -1))]
            yield hull(foot + [fall(p, high * METRE) for p in foot])
    elif piece[:6] in ("vault_", "rock_0") and piece[-2:] in ("01", "02"):
        yield hull([thing.point(x * 3.51 * METRE * size[0], z * 2.4 * METRE) for x, z in ((-1, -1), (-1, 1), (1, 1), (1, -1))])
    elif piece in CROWNS:
        radius, high = CROWNS[piece]
        x, z = fall((thing.x, thing.z), high * METRE * size[1])
        radius *= METRE * size[0]
        off, size = (0.5, 0.7) if lobes > 1 else (0, 1.05)
        for lobe in range(lobes):
            a = thing.turn + lobe * 2.1
            u, v = x + math.sin(a) * radius * off, z + math.cos(a) * radius * off
            yield [(u + radius * size * math.sin(a + i * math.tau / 6), v + radius * size * math.cos(a + i * math.tau / 6)) for i in range(6)]
    elif piece.startswith("corner"):
        top = (2 if piece == "corner_02" else 3) * houses.FLOOR * METRE
        a, c = houses.CORNER * METRE, houses.CUT * METRE
        foot = [thing.point(x, z) for x, z in ((a, 0), (c, 0), (0, -c), (0, -a))]        # the game mirrors x: the body lies towards +x
        for p, q in zip(foot, foot[1:]): yield hull([p, q, fall(p, top), fall(q, top)])
    else:
        outline = front_outline(piece)
        ahead = math.radians(thing.turn)
        if not outline or math.sin(ahead) + math.cos(ahead) < 0.2: return                # falls behind the house
        for (x0, h0), (x1, h1) in zip(outline, outline[1:]):
            if x1 - x0 < 0.01: continue
            p, q = (thing.point(x * METRE * size[0] * 1.008) for x in (x0, x1))            # a little wider, so that no light falls between neighbours
            yield hull([p, q, fall(p, h0 * METRE * size[1]), fall(q, h1 * METRE * size[1])])


def hull(points):
    """The convex shape around some points, anticlockwise."""
    points = sorted(set(points))
    def half(row):
        kept = []
        for p in row:
            while len(kept) > 1 and area([kept[-2], kept[-1], p]) <= 1e-9: kept.pop()
            kept.append(p)
        return kept[:-1]
    return half(points) + half(points[::-1])
