"""The vaults, their mouths, and the signs at closed corners, in metres. Vaults run along x."""
import math, random
from greens import crown
from houses import COLOURS as HOUSE
from kerbside import hanging_lantern
from landmarks import street_arch
from shapes import Shape

COLOURS = {
    **HOUSE, "Brick_wall": "D2906E", "Stone_coping": "E6D6BC", "Stone_vault": "D9C4A0", "Stone_rib": "EFDDBB",
    "Light_lamp": "FFE3A0", "Metal_post": "3B3F4A", "Stone_band": "EFDDBB", "Grass_mound": "86B04E", "Leaf_ivy": "5B9440",
    "Wood_gate": "9A6A48", "Earth_rock": "C2A482", "Light_board": "17508F", "Metal_bolt": "D8B25A", "Light_arrow": "FFFFFF", "Plain_frame": "FFF8EA",
    "Light_crystal": "6FC6D8", "Light_crystal2": "B58AD6"}
LENGTH = 7.0                    # of a wall, and of a vault's bay
HALF = 0.65 / 0.28
HILL, ROCK_HILL = 7.3, 8.4      # heights of the hills over vaults of stones and over vaults in the rock


def shape(): return Shape(dict(COLOURS))


def lamps(s):
    for side in (-1, 1):
        s.box("Metal_post", 0, 3.45, side * (HALF - 0.21), 0.1, 0.08, 0.42, "lrt")
        hanging_lantern(s, 0, 3.45, side * (HALF - 0.35))


def well(s, rim, spring, top):
    """A light shaft above a bay. `rim` is half the width of its opening. It ends at the `top` of the hill, because its walls have no outer sides."""
    a = LENGTH / 2 + 0.02               # behind the ribs of the next bay, which would flicker otherwise
    for side in (-1, 1):
        s.face("Stone_vault", [(a, spring, side * rim), (a, top, side * rim), (-a, top, side * rim), (-a, spring, side * rim)][::-side],
                [0.85, 1, 1, 0.85])
        s.face("Stone_vault", [(side * a, spring, -rim), (side * a, top, -rim), (side * a, top, rim), (side * a, spring, rim)][::-side],
                [0.85, 1, 1, 0.85])
    for z in (-rim, rim): crown(s, "Leaf_ivy", 0, top, z, 3.0, 1.2, int(z * 3), 0.14, 0, 0.7)


def mound(s, a, opening, is_open, high):
    """The grassy hill over a bay. Its flat top is as wide as the opening of a light shaft, so that the hill has no steps between two bays."""
    hill = [(-HALF - 3.4, -0.2), (-HALF - 1.4, high - 2.7), (-opening, high), (opening, high), (HALF + 1.4, high - 2.7), (HALF + 3.4, -0.2)]
    for (z0, y0), (z1, y1) in zip(hill, hill[1:]):
        if not (is_open and z0 == -opening): s.face("Grass_mound", [(-a, y0, z0), (-a, y1, z1), (a, y1, z1), (a, y0, z0)])
    for i, (x, up, size) in enumerate(((-2.6, 0.06, 2.2), (-0.4, 0.34, 1.6), (1.6, 0.10, 2.0), (2.8, 0.62, 1.5), (-1.8, 0.74, 1.8))):          # bushes on its sides
        for side in (-1, 1):
            z = side * (HALF + 3.4 - 2.0 * up)
            crown(s, "Blossom_flower" if i == 1 else "Leaf_ivy", x * side, (high - 2.7) * up + 0.2, z, size, size * 0.8, i, 0.12, 0, 0.6)


def barrel(s, x, y, side):
    """The end of a great barrel that lies in the wall."""
    ring = lambda r, out: [(x + r * math.cos(i * math.tau / 20), y + r * math.sin(i * math.tau / 20), side * (HALF - out)) for i in range(21)]
    for material, wide, narrow, far, near, shade in (("Stone_rib", 1.26, 1.08, 0.0, 0.10, 0.9), ("Metal_post", 1.08, 1.0, 0.06, 0.06, 1.0)):
        outer, inner = ring(wide, far), ring(narrow, near)
        for i in range(20): s.face(material, [outer[i], outer[i + 1], inner[i + 1], inner[i]][::-side], shade)
    s.face("Wood_gate", ring(1.0, 0.05)[:20][::-side], 0.95)
    s.box("Metal_bolt", x, y - 0.62, side * (HALF - 0.14), 0.09, 0.09, 0.24, "fblrtu", 0.85)
    s.box("Metal_bolt", x, y - 0.53, side * (HALF - 0.18), 0.05, 0.14, 0.05, "fblrt", 0.85)


def vault(kind):
    """One bay of a vault, over the whole width: walls, a round ceiling and a rib. `kind` is plain, lamp, or well (with a light shaft)."""
    s = shape()
    spring, a = 4.0, LENGTH / 2
    arc = [(-HALF * math.cos(i * math.pi / 8), spring + 2.4 * math.sin(i * math.pi / 8)) for i in range(1, 8)]
    profile = [(-HALF, 0.0), (-HALF, spring), *arc, (HALF, spring), (HALF, 0.0)]
    tone = {"lamp": lambda y: (1.0, 0.95 - 0.02 * abs(y - 3.4), 0.86 - 0.05 * abs(y - 3.4)), "plain": lambda y: 0.86 - 0.03 * y,
            "well": lambda y: 0.92 + 0.01 * y}[kind]
    for (z0, y0), (z1, y1) in zip(profile, profile[1:]):
        if kind == "well" and max(abs(z0), abs(z1)) < 1.7: continue
        s.face("Stone_vault", [(a, y0, z0), (a, y1, z1), (-a, y1, z1), (-a, y0, z0)], [tone(y0), tone(y1), tone(y1), tone(y0)])
    if kind == "well": well(s, abs(arc[1][0]), arc[1][1], HILL)
    inner = [(z * 0.94, y if y < spring + 0.01 else spring + (y - spring) * 0.9) for z, y in profile]
    end = -a + 0.3
    for (z0, y0), (z1, y1), (p0, q0), (p1, q1) in zip(profile, profile[1:], inner, inner[1:]):
        s.face("Stone_rib", [(end + 0.3, q0, p0), (end + 0.3, q1, p1), (end - 0.3, q1, p1), (end - 0.3, q0, p0)], 0.85)
        for x, turn in ((end - 0.3, 1), (end + 0.3, -1)):
            s.face("Stone_rib", [(x, y0, z0), (x, q0, p0), (x, q1, p1), (x, y1, z1)][::turn], 0.8)
    if kind == "lamp": lamps(s)
    if kind == "plain":
        for side in (-1, 1):
            for x in (-1.15, 1.75): barrel(s, x, 1.55, side)
    mound(s, a, 1.6, kind == "well", HILL)
    return s


def crystal(s, material, x, z, radius, high):
    """A glowing crystal. There are no shadows on it, so each side has its own tone."""
    around = [(radius * math.sin(i * math.tau / 5), radius * math.cos(i * math.tau / 5)) for i in range(5)]
    for i, tone in enumerate((0.78, 0.62, 0.9, 0.7, 0.84)):
        (a, b), (c, d) = around[i], around[(i + 1) % 5]
        low, up = ([(x + u * size, y, z + v * size) for u, v in ((a, b), (c, d))] for size, y in ((1, 0), (0.75, high)))
        s.face(material, [*low, *up[::-1]], [tone * 0.6, tone * 0.6, tone, tone])
        s.face(material, [*up, (x, high + radius * 1.5, z)], min(1, tone + 0.15))


def shored(s, side):
    """Boards that support the rock, with crystals beside them."""
    z = side * (HALF - 0.04)
    for i in range(5):
        s.box("Wood_gate", -1.55, 0.35 + i * 0.92, z, 3.2, 0.62, 0.1, "fblrtu", 0.9 - 0.06 * (i % 2))
    s.box("Wood_gate", 0.1, 0, side * (HALF - 0.12), 0.3, 5.0, 0.24, "fblrt")
    for x, radius, high in ((1.25, 0.13, 0.8), (1.55, 0.2, 1.5), (1.9, 0.15, 1.0), (2.2, 0.1, 0.5), (2.75, 0.12, 0.7)):
        crystal(s, "Light_crystal" if side * (x - 1.7) < 0 else "Light_crystal2", x, side * (HALF - 0.05), radius, high)


def rock(kind):
    """One bay of a vault in the rock, with crooked walls and wooden supports. `kind` as for `vault`."""
    s = shape()
    a, chance = LENGTH / 2, random.Random("rock")
    outline = [(-HALF, 0.0), (-HALF * 1.03, 2.4), (-HALF * 1.04, 4.6), (-1.5, 6.1), (0, 6.7), (1.5, 6.1), (HALF * 1.04, 4.6),
            (HALF * 1.03, 2.4), (HALF, 0.0)]
    end = [(z * chance.uniform(1.0, 1.12), y * chance.uniform(1.0, 1.05)) for z, y in outline]
    between = [[(z * chance.uniform(1.0, 1.22), y * chance.uniform(1.0, 1.12)) for z, y in outline] for _ in range(2)]
    rings = [(-a, end), (-a / 3, between[0]), (a / 3, between[1]), (a, end)]
    light = {"lamp": 1.0, "plain": 0.84, "well": 1.0}[kind]
    def tone(x, y):
        dim = light - 0.025 * y - (0.14 * abs(x) / a if kind == "lamp" else 0)
        return (dim, dim * 0.94, dim * 0.82) if kind == "lamp" else dim
    for (x0, low), (x1, up) in zip(rings, rings[1:]):
        for i in range(8):
            if kind == "well" and 3 <= i <= 4: continue
            corners = [(x1, up[i][1], up[i][0]), (x1, up[i + 1][1], up[i + 1][0]), (x0, low[i + 1][1], low[i + 1][0]),
                    (x0, low[i][1], low[i][0])]
            for part in (corners[:3], [corners[0], *corners[2:]]): s.face("Earth_rock", part, [tone(x, y) for x, y, _ in part])
    if kind == "well": well(s, 1.7, 6.0, ROCK_HILL)
    for side in (-1, 1): s.box("Wood_gate", -a + 0.3, 0, side * (HALF - 0.1), 0.35, 6.0, 0.35, "fblr")
    s.box("Wood_gate", -a + 0.3, 5.9, 0, 0.4, 0.4, HALF * 2 + 0.4, "fblru")
    if kind == "lamp": lamps(s)
    if kind == "plain":
        for side in (-1, 1): shored(s, side)
    for i in range(0 if kind == "well" else 7):           # stones hang from the ceiling
        x, z = chance.uniform(-a + 0.8, a), chance.uniform(-1.6, 1.6)
        s.post("Earth_rock", x, 6.4 - abs(z) * 0.35, z, 0.06, -chance.uniform(0.5, 1.1) + 1.2, 5, 4.0, [0.95, 0.95, 0.7, 0.7], lid=False)
    mound(s, a, 1.7, kind == "well", ROCK_HILL)
    return s


def inner_mouth():
    """The arch where a vault opens into a light well."""
    s = shape()
    street_arch(s, "Stone_vault", HALF + 0.005, 7.6, HALF, 4.0, 2.4, 0.7, "Stone_rib", 8, trim=False)
    # The walls in the rock are further apart than the arch. Without these plates, there would be a gap beside it.
    for side, outer in ((-1, "l"), (1, "r")): s.box("Stone_vault", side * HALF * 1.09, 0, -0.325, HALF * 0.18, 7.6, 0.05, "fb" + outer, 0.78)
    s.box("Stone_rib", 0, 7.6, 0, HALF * 2, 0.25, 1.0, "fbtu")
    for x in (-1.6, 0.1, 1.7): crown(s, "Leaf_ivy", x, 7.9, 0, 2.3, 1.3, int(x * 2), 0.14, 0, 0.7)
    return s


def mouth():
    """The entrance of a vault: an arch in a wall, visible from both sides."""
    s = shape()
    street_arch(s, "Stone_vault", HALF + 3.2, 7.6, HALF, 4.0, 2.4, 0.7, "Stone_rib", 8)
    s.box("Stone_rib", 0, 7.6, 0, HALF * 2 + 6.6, 0.25, 1.0, "fbtu")
    for i, x in enumerate((-4.9, -3.2, -1.4, 0.4, 2.2, 3.6, 5.0)):
        crown(s, "Leaf_ivy" if i % 3 else "Blossom_flower", x, 7.9 + 0.2 * (i % 2), 0, 2.3, 1.3, i, 0.14, 0, 0.7)
    for x in (-HALF - 1.0, HALF + 1.0):
        s.box("Metal_post", x, 3.7, 0.56, 0.06, 0.06, 0.42, "lrt")
        hanging_lantern(s, x, 3.7, 0.7)
    return s


def sign(left, right):
    """An illuminated sign at a closed corner. Its arrows must be readable from ten units away, because the wrong direction ends the run.
    `left` and `right` are the open directions. If there is only one, the next wall has a sign too, and both leave the corner between them free."""
    s = shape()
    wide, foot, high, out = 4.4 if left and right else 3.5, 1.6, 3.2, 0.5              # the distance from the wall is that of the flower boxes
    x = 0.45 * (right - left)
    s.box("Wood_gate", x, foot, out / 2, wide, high, out, "flrtu")
    for material, rim, z in (("Plain_frame", 0.17, out + 0.01), ("Light_board", 0.25, out + 0.02)):
        s.plate(material, x - wide / 2 + rim, x + wide / 2 - rim, foot + rim, foot + high - rim, z)
    for bolt in (x - wide / 2 + 0.45, x + wide / 2 - 0.45):
        for level in (foot + 0.45, foot + high - 0.45): s.post("Metal_bolt", bolt, level - 0.07, out + 0.02, 0.08, 0.14, 6)
    y, z, neck, tip = foot + high / 2, out + 0.04, 0.5 if left and right else 0.15, wide / 2 - 0.4
    s.plate("Light_arrow", x - (neck if left else tip), x + (neck if right else tip), y - 0.45, y + 0.45, z)
    if right: s.face("Light_arrow", [(x + neck, y - 1.32, z), (x + tip, y, z), (x + neck, y + 1.32, z)])
    if left: s.face("Light_arrow", [(x - neck, y + 1.32, z), (x - tip, y, z), (x - neck, y - 1.32, z)])
    for lamp in (x - wide * 0.32, x + wide * 0.32):
        s.box("Metal_post", lamp, foot + high + 0.25, out / 2 + 0.25, 0.07, 0.07, out + 0.5, "flrtu")
        s.post("Metal_post", lamp, foot + high + 0.08, out + 0.45, 0.26, 0.2, 8, 0.3)
        s.face("Light_lamp", [(lamp + 0.24 * math.cos(i * math.tau / 8), foot + high + 0.09, out + 0.45 + 0.24 * math.sin(i * math.tau / 8)) for i in range(8)])
    return s


def court():
    """The wall that closes one side of a light well."""
    s = shape()
    wide = HALF * 2 + 0.04              # ends at the arches beside it, because both would flicker otherwise
    s.box("Stone_vault", 0, 0, -0.35, wide, 7.6, 0.7, "fblr", [0.8, 0.8, 1, 1])
    s.box("Stone_rib", 0, 7.6, -0.35, wide, 0.25, 1.0, "fbtu")
    s.box("Stone_rib", 0, 0, 0.06, HALF * 2, 0.6, 0.12, "ft")
    for x in (-1.8, 0.3, 2.0): crown(s, "Leaf_ivy", x, 7.4, 0.1, 2.0, 1.4, int(x * 3), 0.12, 0, 0.7)
    return s


def gate():
    """A closed double gate at the entrance of an alley, visible from both sides."""
    s = shape()
    for side in (-1, 1):
        s.box("Wood_gate", side * 1.1, 0.05, 0, 2.1, 2.85, 0.16)
        for y in (0.5, 2.3): s.box("Metal_post", side * 1.1, y, 0, 2.0, 0.16, 0.22)
        s.box("Wood_beam", side * 2.22, 0, 0, 0.2, 3.2, 0.3)
        s.post("Metal_post", side * 0.25, 1.3, 0.1, 0.09, 0.12, 6)
    s.box("Wood_beam", 0, 3.0, 0, 4.6, 0.2, 0.3)
    return s


def pieces():
    return {
        "vault_01": vault("plain"), "vault_02": vault("lamp"), "vault_03": vault("well"), "rock_01": rock("plain"),
        "rock_02": rock("lamp"), "rock_03": rock("well"), "vault_mouth": mouth(), "vault_inner": inner_mouth(), "vault_court": court(), "gate": gate(),
        "sign_left": sign(True, False), "sign_right": sign(False, True), "sign_both": sign(True, True)}
