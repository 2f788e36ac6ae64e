"""Trees, hedges and flowers, in metres. They need few triangles, because the shader makes the outlines of round shapes look like leaves."""
import math, random
from shapes import Shape, unit

COLOURS = {
    "Leaf_crown": "74AE45", "Plain_trunk": "8A6244", "Leaf_hedge": "5C9A44", "Timber_tub": "9A6A45", "Blossom_flower": "EE6A8C",
    "Blossom_second": "FFF1F4", "Blossom_third": "F2C24B", "Stone_edge": "D8CBB6", "Leaf_reed": "9DB458", "Leaf_pad": "6FAE5A", "Plain_cap": "C4453C",
    "Plain_stalk": "FBF3E2", "Wood_fence": "B98A5E", "Timber_fence": "B98A5E", "Grass_bank": "8DB654"}

def shape(): return Shape(dict(COLOURS))


def crown(s, material, x, y, z, wide, high, seed, lumps=0.13, fine=1, dark=0.62):
    """An irregular ball of leaves around (x, y, z), flat at the bottom and lighter towards the sun. It has 70, 40 or 20 triangles."""
    corners, heights = [(5, (0.45, -0.5)), (7, (0.62, 0.05, -0.6)), (9, (0.82, 0.42, -0.08, -0.6))][fine]
    chance = random.Random(seed)
    rings = [[(0, 1, 0)]]
    for i, h in enumerate(heights):
        r = math.sqrt(1 - h * h)
        rings.append([(r * math.sin((k + i / 2) * math.tau / corners), h,
                r * math.cos((k + i / 2) * math.tau / corners)) for k in range(corners)])
    rings.append([(0, -0.8, 0)])
    made = []
    for ring in rings:
        for p in ring:
            size = 1 + lumps * chance.uniform(-1, 1)
            made.append(((x + p[0] * wide / 2 * size, y + p[1] * high / 2 * size, z + p[2] * wide / 2 * size),
                    unit((p[0] / wide, p[1] / high, p[2] / wide)),
                         min(1.0, dark + (1 - dark) * (p[1] * 0.5 + 0.5) * 1.15 + (size - 1) * 0.8)))
    def face(*points): s.face(material, [made[i][0] for i in points], [made[i][2] for i in points], [made[i][1] for i in points])
    for k in range(corners):
        j = (k + 1) % corners
        face(0, 1 + k, 1 + j)
        for ring in range(len(heights) - 1):
            a, b = 1 + ring * corners, 1 + (ring + 1) * corners
            face(a + k, b + k, a + j); face(a + j, b + k, b + j)
        last = 1 + (len(heights) - 1) * corners
        face(last + k, len(made) - 1, last + j)


def trunk(s, high, radius=0.14, x=0.0):
    """A trunk. The thick ones of tall trees have furrows in their bark, and roots that spread over the ground."""
    if radius < 0.2: return s.post("Plain_trunk", x, 0, 0, radius, high, 5, 0.7, lid=False)
    corners = 10
    rings = [[(x + r * math.sin(a), y, r * math.cos(a)) for i in range(corners) for a in [i * math.tau / corners]
            for r in [radius * (crest if i % 2 else furrow)]] for y, crest, furrow in ((-0.05, 2.1, 1.15), (0.5, 1.18, 0.88), (high, 0.74, 0.6))]
    for low, up, shades in ((rings[0], rings[1], (0.72, 0.92)), (rings[1], rings[2], (0.92, 1.0))):
        for i in range(corners):
            j = (i + 1) % corners
            tones = [shade * (1 if k % 2 else 0.74) for shade, k in ((shades[0], i), (shades[0], j), (shades[1], j), (shades[1], i))]
            s.face("Plain_trunk", [low[i], low[j], up[j], up[i]], tones)


def tree(high, seed, extra=0):
    """A tree with one large crown, and with `extra` smaller ones around it if it stands near the street."""
    s = shape()
    trunk(s, high * 0.6, 0.1 + high * 0.012)
    crown(s, "Leaf_crown", 0, high * 0.70, 0, high * 0.56, high * 0.58, seed, 0.10, 2)
    for i in range(extra):
        a = i * math.tau / extra + seed
        crown(s, "Leaf_crown", math.sin(a) * high * 0.20, high * (0.55 + 0.07 * (i % 2)), math.cos(a) * high * 0.20, high * 0.38,
                high * 0.33, seed + i, 0.08, 1)
    return s


def avenue(seed):
    """A tall tree for avenues. Its crown begins above the heads of the runners."""
    s = shape()
    trunk(s, 6.6, 0.26)
    crown(s, "Leaf_crown", 0, 7.8, 0, 5.2, 4.8, seed, 0.08, 2)
    for i, (wide, y) in enumerate(((3.6, 6.9), (3.2, 7.6), (3.4, 6.6), (2.6, 9.3))):
        a, out = i * 2.1 + seed, 1.45 if i < 3 else 0.8
        crown(s, "Leaf_crown", math.sin(a) * out, y, math.cos(a) * out, wide, wide * 0.85, seed + i, 0.08, 1, 0.62 if i < 3 else 0.8)
    return s


def pine(high=8.0):
    s = shape()
    trunk(s, 1.6, 0.2)
    for y, r, h in ((0.16, 0.21, 0.46), (0.38, 0.17, 0.46), (0.62, 0.12, 0.38)):
        s.post("Leaf_crown", 0, high * y, 0, high * r, high * h, 7, 0.05, [0.6, 0.6, 1, 1], lid=False)
    return s


def far_tree(high, seed):
    """A tree for the background, with a crown of 20 triangles."""
    s = shape()
    s.post("Plain_trunk", 0, 0, 0, 0.25, high * 0.6, 3, 0.8, lid=False)
    crown(s, "Leaf_crown", 0, high * 0.66, 0, high * 0.66, high * 0.66, seed, 0.1, 0)
    return s


def far_bush():
    """A bush for the background. Its lowest leaves are below the ground, because it would otherwise seem to float."""
    s = shape()
    crown(s, "Leaf_crown", 0, 0.75, 0, 5.6, 3.8, 9, 0.16, 0, 0.5)
    return s


def cypress(high=7.0):
    s = shape()
    trunk(s, 0.8)
    s.post("Leaf_crown", 0, 0.5, 0, high * 0.13, high * 0.45, 6, 1.0, [0.7, 0.7, 0.9, 0.9], lid=False)
    s.post("Leaf_crown", 0, 0.5 + high * 0.45, 0, high * 0.13, high * 0.5, 6, 0.05, [0.9, 0.9, 1, 1], lid=False)
    return s


def willow(seed=4):
    """A willow, whose crown hangs down on all sides."""
    s, chance = shape(), random.Random(seed)
    trunk(s, 3.6, 0.25)
    crown(s, "Leaf_crown", 0, 4.7, 0, 4.9, 2.9, seed, 0.08, 2, 0.7)
    for i in range(9):
        a, low = (i + chance.uniform(-0.2, 0.2)) * math.tau / 9, chance.uniform(0.8, 2.2)
        crown(s, "Leaf_crown", math.sin(a) * 1.95, (low + 5.0) / 2, math.cos(a) * 1.95, 1.65, 5.0 - low, seed + i, 0.07, 1, 0.6)
    return s


def hedge(length=4.0, high=1.15, deep=0.9):
    s = shape()
    s.box("Leaf_hedge", 0, 0, 0, length, high, deep, "fblrt", [0.62, 0.62, 1, 1], 0.97)
    return s


def bush(seed, flower=None):
    s = shape()
    crown(s, "Leaf_hedge", 0, 0.45, 0, 1.5, 1.3, seed, 0.12, 1 if flower is None else 0, 0.55)
    if flower:
        for i in range(3):
            a = i * 2.1 + seed
            crown(s, flower, math.sin(a) * 0.4, 0.85, math.cos(a) * 0.4, 0.7, 0.5, seed + i, 0.1, 0, 0.8)
    return s


def tub():
    """A round wooden tub of flowers."""
    s = shape()
    s.post("Timber_tub", 0, 0, 0, 0.36, 0.55, 9, 1.2, [0.75, 0.75, 1, 1], lid=False, smooth=False)
    crown(s, "Leaf_hedge", 0, 0.62, 0, 1.0, 0.5, 1, 0.06, 1, 0.5)
    crown(s, "Blossom_flower", 0, 0.80, 0, 0.92, 0.62, 2, 0.08, 1, 0.8)
    return s


def bed(length=3.6):
    """A low bed of flowers in three colours, with stones around it."""
    s = shape()
    s.box("Stone_edge", 0, 0, 0, length, 0.22, 1.3, "fblrt")
    parts, half = [("Blossom_flower", 1.0), ("Blossom_second", 1.15), ("Blossom_third", 0.95), ("Blossom_flower", 1.1)], 0.52
    x = -length / 2 + 0.14
    for flower, size in parts:
        wide = (length - 0.28) / len(parts)
        rim = [(0.1, half), (0.42 * size, half * 0.92), (0.62 * size, half * 0.35), (0.62 * size, -half * 0.35), (0.42 * size, -half * 0.92), (0.1, -half)]
        for (h, z), (g, y) in zip(rim, rim[1:]): s.face(flower, [(x, h, z), (x + wide, h, z), (x + wide, g, y), (x, g, y)], [0.6 + 0.6 * v for v in (h, h, g, g)])
        for at, turn in ((x, 1), (x + wide, -1)): s.face(flower, [(at, h, z) for h, z in rim][::turn], 0.75)
        x += wide
    return s


def mushrooms():
    s = shape()
    for x, z, size in ((0, 0, 1.0), (0.4, 0.18, 0.65), (-0.25, 0.3, 0.5)):
        s.post("Plain_stalk", x, 0, z, 0.09 * size, 0.35 * size, 4, 0.8, lid=False)
        s.post("Plain_cap", x, 0.33 * size, z, 0.3 * size, 0.22 * size, 5, 0.2, lid=False)
    return s


def reeds(seed):
    s = shape()
    chance = random.Random(seed)
    for _ in range(9):
        x, z, high, lean = chance.uniform(-1.2, 1.2), chance.uniform(-0.6, 0.6), chance.uniform(1.0, 2.0), chance.uniform(-0.2, 0.2)
        for turn in (1, -1):
            corners = [(x - 0.1, 0, z), (x + 0.1, 0, z), (x + lean, high, z)]
            s.face("Leaf_reed", corners[::turn], [0.6, 0.6, 1])
    return s


def lilies(seed):
    s = shape()
    chance = random.Random(seed)
    for i in range(7):
        x, z, r = chance.uniform(-2.2, 2.2), chance.uniform(-1.6, 1.6), chance.uniform(0.3, 0.55)
        s.face("Leaf_pad", [(x + r * math.sin(k * math.tau / 6), 0.02 + i * 0.004, z + r * math.cos(k * math.tau / 6)) for k in range(6)],
                0.9)
        if i % 3 == 0: s.post("Blossom_second", x, 0.04, z, 0.08, 0.16, 5, 2.0)
    return s


def fence(length=4.0):
    """A low wooden fence, visible from both sides."""
    s = shape()
    for x in (-length / 2 + 0.1, 0): s.box("Timber_fence", x, 0, 0, 0.16, 0.95, 0.12, "fblrt")
    for y in (0.35, 0.7): s.box("Wood_fence", 0, y, 0.04, length, 0.13, 0.06, "fbt")
    return s


def bank(seed, length=8.0):
    """A grass bank beside a park road, with flowers at the bottom and bushes at the top."""
    s, a, chance = shape(), length / 2, random.Random(seed)
    side = [(0, -0.05), (-0.5, 0.55), (-1.7, 1.35), (-3.2, 1.5), (-5.0, 0.9), (-7.0, -0.05)]
    ends = {-a - 1.6: -0.1, -a: 0.55, -a / 3: 1.0, a / 3: 1.0, a: 0.55, a + 1.6: -0.1}       # height along the bank, lower at its ends
    at = [[(x, max(-0.05, y * high), z) for z, y in side] for x, high in ends.items()]
    for low, up in zip(at, at[1:]):
        for i in range(len(side) - 1):
            tone = [0.78 + 0.14 * max(0, p[1]) for p in (low[i], up[i], up[i + 1], low[i + 1])]
            s.face("Grass_bank", [low[i], up[i], up[i + 1], low[i + 1]], [min(1, t) for t in tone])
    for i in range(4):
        x, size = (i - 1.5) * length / 4.4, chance.uniform(1.0, 1.6)
        crown(s, "Leaf_hedge", x, 1.5, -2.6 - chance.uniform(0, 0.8), size, size * 0.8, seed + i, 0.14, 0, 0.6)
        if i % 2: crown(s, "Blossom_flower" if i == 1 else "Blossom_second", x + 0.8, 0.75, -0.9, 0.9, 0.5, seed + i, 0.12, 0, 0.85)
    return s


def pieces():
    return {
        "tree_02": tree(4.6, 2), "tree_03": tree(7.4, 3, 4), "tree_04": tree(6.2, 7),
        "avenue_01": avenue(1), "avenue_02": avenue(2), "pine": pine(), "far_tree": far_tree(7.0, 5), "far_bush": far_bush(),
        "cypress": cypress(), "willow": willow(), "hedge": hedge(), "bush_01": bush(3), "bush_02": bush(5, "Blossom_flower"),
        "tub": tub(), "bank_01": bank(3), "bank_02": bank(8), "bed": bed(), "mushrooms": mushrooms(), "reeds": reeds(1), "lilies": lilies(2), "fence": fence()}
