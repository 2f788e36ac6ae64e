"""The walls of the brick alleys, in metres. They face +z and stand at z = 0. The runner passes close to them, so each wall needs details
at every height. Details that stand out from the wall are visible from ahead, and flat ones only while passing."""
import math, random
from greens import crown
from houses import COLOURS as HOUSE, awning, door, flowers, hanging_sign, pane, window
from kerbside import hanging_lantern
from shapes import Shape

COLOURS = {
    **HOUSE, "Brick_wall": "D2906E", "Stone_coping": "E6D6BC", "Light_lamp": "FFE3A0", "Metal_post": "3B3F4A",
    "Wood_gate": "9A6A48", "Metal_pipe": "7E9AA0", "Brick_patch": "C08468", "Light_pane": "FFD070", "Light_curtain": "F5B45C", "Plain_dark": "41506A",
    "Plain_paper": "FFF3D6", "Plain_red": "D9473F", "Plain_skin": "EDB48A", "Plain_mask": "33343C", "Plain_blue": "3F8FC0", "Plain_gold": "F2B93C",
    "Cloth_shirt": "F6F0E2", "Cloth_shirt2": "9CCBE6", "Cloth_shirt3": "F2A38B", "Plain_cord": "6B5A4A", "Plaster_arch": "F3E2C4",
    "Metal_box": "C8433A", "Plain_pink": "F2A38B"}
LENGTH = 7.0


def disc(s, material, x, y, z, radius, corners=10, squeeze=1.0, start=0.0, end=math.tau):
    s.face(material, [(x + radius * math.cos(start + (end - start) * i / corners), y + radius * squeeze * math.sin(start + (end - start) * i / corners), z)
            for i in range(corners + (end - start < 6))])


def lamp(s, x, y):
    s.box("Metal_post", x, y + 0.55, 0.28, 0.06, 0.06, 0.56, "lrt")
    hanging_lantern(s, x, y + 0.55, 0.5)


def pipe(s, x, high):
    """A drainpipe with clamps."""
    s.post("Metal_pipe", x, 0.15, 0.15, 0.09, high - 0.15, 7, shade=0.95, lid=False)
    s.box("Metal_pipe", x, high - 0.35, 0.2, 0.42, 0.35, 0.34, "flru")
    for y in (0.9, 2.6, 4.3):
        if y < high - 0.6: s.post("Metal_pipe", x, y, 0.15, 0.125, 0.12, 7, shade=0.7)


def lit(s, x, y, wide=1.0, high=1.3):
    """A window with warm light behind the panes."""
    s.box("Plaster_trim", x, y - 0.14, 0.1, wide + 0.4, 0.14, 0.2, "ftlr", 0.95)
    s.plate("Plaster_trim", x - wide / 2 - 0.13, x + wide / 2 + 0.13, y, y + high + 0.13, 0.03)
    s.plate("Light_pane", x - wide / 2, x + wide / 2, y + 0.02, y + high, 0.045, [(1, 0.92, 0.8), (1, 0.92, 0.8), 1, 1])
    for side in (-1, 1):
        a, b = x + side * wide / 2, x + side * wide * 0.22
        corners = [(a, y, 0.05), (a - side * wide * 0.1, y, 0.05), (b, y + high, 0.05), (a, y + high, 0.05)]
        s.face("Light_curtain", corners[::-1] if side > 0 else corners)
    s.plate("Plaster_trim", x - 0.04, x + 0.04, y, y + high, 0.06)
    s.plate("Plaster_trim", x - wide / 2, x + wide / 2, y + high * 0.62, y + high * 0.62 + 0.07, 0.06)
    for side in (-1, 1):
        a = x + side * (wide / 2 + 0.39)
        s.plate("Wood_shutter", a - 0.23, a + 0.23, y - 0.02, y + high + 0.1, 0.08)


def cellar(s, x, y):
    """A barred cellar window with light behind it."""
    s.box("Stone_coping", x, y - 0.12, 0.05, 1.3, 0.82, 0.1, "ftlr")
    s.plate("Light_pane", x - 0.5, x + 0.5, y, y + 0.56, 0.105, [1, 1, 0.8, 0.8])
    for i in range(4): s.plate("Metal_post", x - 0.36 + i * 0.24, x - 0.30 + i * 0.24, y, y + 0.56, 0.12)


def poster(s, x, y, kind):
    """A poster: a wanted thief, a circus or ice cream, depending on `kind`."""
    w, h = 0.46, 1.3
    tilt = 0.03 * (1 if kind == "thief" else -1)
    paper = {"thief": "Plain_paper", "circus": "Plain_red", "ice": "Plain_blue"}[kind]
    s.face(paper, [(x - w, y - tilt, 0.05), (x + w, y + tilt, 0.05), (x + w, y + h + tilt, 0.05), (x - w, y + h - tilt, 0.05)])
    if kind == "thief":
        s.plate("Plain_red", x - w + 0.08, x + w - 0.08, y + 0.1, y + 0.24, 0.06)
        disc(s, "Plain_skin", x, y + 0.66, 0.06, 0.31, 16)
        s.plate("Plain_mask", x - 0.31, x + 0.31, y + 0.6, y + 0.78, 0.065)
        disc(s, "Plain_dark", x, y + 0.82, 0.07, 0.32, 12, 1.0, 0, math.pi)
        s.plate("Plain_mask", x - 0.35, x + 0.35, y + 0.78, y + 0.88, 0.075)
        s.plate("Plain_red", x - 0.09, x + 0.13, y + 0.46, y + 0.49, 0.07)
        for side in (-1, 1):
            disc(s, "Plain_paper", x + side * 0.12, y + 0.69, 0.075, 0.07, 10)
            disc(s, "Plain_mask", x + side * 0.12 + 0.02, y + 0.69, 0.08, 0.032, 6)
    if kind == "circus":
        for i in range(0, 10, 2):
            a, b = (math.tau * v / 10 for v in (i, i + 1))
            s.face("Plain_gold", [(x, y + 0.62, 0.06), (x + 0.44 * math.cos(a), y + 0.62 + 0.6 * math.sin(a), 0.06), (x + 0.44 * math.cos(b), y + 0.62 + 0.6 * math.sin(b), 0.06)])
        for side in (-1, 1): disc(s, "Plain_blue", x + side * 0.23, y + 0.64, 0.065, 0.12)
        disc(s, "Plain_paper", x, y + 0.6, 0.07, 0.25, 16)
        s.face("Plain_blue", [(x - 0.15, y + 0.78, 0.075), (x + 0.15, y + 0.78, 0.075), (x + 0.04, y + 1.12, 0.075)])
        disc(s, "Plain_red", x, y + 0.57, 0.08, 0.065)
        disc(s, "Plain_red", x, y + 0.48, 0.08, 0.12, 8, 0.6, math.pi, math.tau)
        for side in (-1, 1): disc(s, "Plain_mask", x + side * 0.1, y + 0.68, 0.08, 0.035, 8)
    if kind == "ice":
        s.face("Plain_gold", [(x, y + 0.12, 0.06), (x + 0.2, y + 0.62, 0.06), (x - 0.2, y + 0.62, 0.06)])
        disc(s, "Plain_paper", x - 0.1, y + 0.74, 0.065, 0.18, 14)
        disc(s, "Plain_pink", x + 0.1, y + 0.76, 0.07, 0.18, 14)
        disc(s, "Plain_paper", x, y + 0.95, 0.075, 0.16, 14)


def laundry(s, x, y, seed):
    """A pole with three pieces of laundry. It stands out from the wall, so that a runner sees the pieces from the front."""
    s.box("Wood_beam", x, y, 0.5, 0.07, 0.07, 1.0, "lrt")
    s.box("Wood_beam", x, y - 0.5, 0.05, 0.09, 0.6, 0.09, "flr")
    for i, (z, wide, high) in enumerate(((0.2, 0.25, 0.6), (0.53, 0.27, 0.8), (0.85, 0.22, 0.5))):
        cloth, a = ("Cloth_shirt", "Cloth_shirt2", "Cloth_shirt3")[(i + seed) % 3], wide / 2
        if i == 1:      # a shirt, hung up by its hem
            line = [(-a, 0), (a, 0), (a, -high * 0.55), (a * 1.6, -high * 0.75), (a * 1.2, -high), (-a * 1.2, -high), (-a * 1.6, -high * 0.75), (-a, -high * 0.55)]
        else: line = [(-a, 0), (a, 0), (a, -high), (-a, -high)]
        corners = [(x, y + v, z + u) for u, v in line]
        s.face(cloth, corners); s.face(cloth, corners[::-1], 0.93)


def basket(s, x, y):
    """A hanging basket with flowers."""
    s.box("Metal_post", x, y + 0.85, 0.3, 0.05, 0.05, 0.6, "lrt")
    s.box("Metal_post", x, y + 0.2, 0.5, 0.03, 0.65, 0.03, "flr")
    crown(s, "Leaf_box", x, y, 0.5, 0.62, 0.5, 3, 0.1, 0, 0.6)
    crown(s, "Blossom_flower", x, y + 0.16, 0.5, 0.66, 0.42, 5, 0.12, 0, 0.8)


def roses(s, x, high, seed=0):
    """Roses that climb beside and over a door."""
    chance = random.Random(f"roses {seed}")
    way = [(0, 0.35), (0.05, 0.95), (-0.08, 1.55), (0.04, 2.1), (0.1, 2.6), (0.5, high - 0.25), (1.05, high - 0.1), (1.6, high - 0.25)]
    plants = Shape(dict(COLOURS))
    for i, (aside, y) in enumerate(way):
        size = 0.62 + chance.uniform(0, 0.22)
        crown(plants, "Leaf_ivy" if i in (0, 2, 5) else "Blossom_flower", x + aside, y, 0.04, size, size * 1.1, i + seed, 0.2, 0 if i in (0, 2, 5) else 1, 0.6)
    for faces in plants.faces.values(): faces[:] = [face for face in faces if max(z for _, _, z in face[0]) > 0]           # the others are inside the wall
    s.add(plants)


def patch(s, x, y, wide, high, seed):
    """A place where the plaster is gone and the bricks are visible."""
    chance = random.Random(f"patch {seed}")
    s.face("Brick_patch", [(x + wide / 2 * math.cos(i * math.tau / 9) * chance.uniform(0.75, 1.15), y + high / 2 * math.sin(i * math.tau / 9) * chance.uniform(0.75, 1.15), 0.012)
            for i in range(9)])


def arch(s, x, wide=1.7, high=2.5):
    """A blind arch, plastered in another colour."""
    a = wide / 2
    for material, r, z in (("Stone_coping", a + 0.2, 0.03), ("Plaster_arch", a, 0.045)):
        round_ = [(x + r * math.cos(i * math.pi / 8), high + r * math.sin(i * math.pi / 8), z) for i in range(9)]
        s.face(material, [(x - r, 0.45, z), (x + r, 0.45, z), *round_], 0.97)


def curtain(s, left, right, top, deep, z=0.1, wide=0.28):
    """Ivy that hangs down a wall, in strands of different lengths."""
    chance, count = random.Random(f"{left} {deep}"), round((right - left) / wide)
    for i in range(count):
        x0, x1 = (left + (right - left) * v / count for v in (i, i + 1))
        low = top - deep * (0.62 + 0.28 * math.sin(i * 0.55) * math.sin(i * 0.21 + 1) + chance.uniform(-0.12, 0.16))
        s.face("Leaf_ivy", [(x0, low + 0.35, z), ((x0 + x1) / 2, low, z), (x1, low + 0.35, z), (x1, top, z), (x0, top, z)], [0.95, 1, 0.95, 0.72, 0.72])


def bare(high, face):
    s = Shape(dict(COLOURS))
    a = LENGTH / 2
    s.plate(face, -a, a, 0, high, 0, [0.82, 0.82, 1, 1])
    s.plate(face, a, -a, 0, high, -1.2)
    for side in (-1, 1):
        corners = [(side * a, 0, 0), (side * a, 0, -1.2), (side * a, high, -1.2), (side * a, high, 0)]
        s.face(face, corners if side > 0 else corners[::-1])
    s.box("Stone_coping", 0, high, -0.55, LENGTH, 0.2, 1.5, "fbtlru")
    s.box("Stone_foot", 0, 0, 0.04, LENGTH, 0.45, 0.08, "ft", [0.75, 0.75, 1, 1])
    return s


def home():
    """A home: a door with roses, and a lit kitchen window."""
    s = bare(6.4, "Brick_wall")
    door(s, -1.9); roses(s, -2.95, 3.4); lamp(s, -0.85, 2.5)
    lit(s, 0.75, 1.05); poster(s, 2.55, 1.0, "thief")
    window(s, -1.9, 3.9, 1.0, 1.4, box=True); window(s, 0.9, 3.9, 1.0, 1.4); laundry(s, 2.4, 4.4, 0)
    pipe(s, 3.3, 6.4)
    return s


def shop():
    """A tiny shop under its awning."""
    s = bare(5.6, "Brick_wall")
    s.box("Wood_shop", -0.9, 0, 0.06, 3.5, 2.75, 0.12, "flrt")
    pane(s, -1.5, 0.75, 1.9, 1.65, 0.135); pane(s, 0.25, 0.15, 0.95, 2.25, 0.135)
    awning(s, -0.9, 2.75, 3.5, 0.85, 0.45, 6)
    hanging_sign(s, 1.35, 2.7, "loaf"); poster(s, 2.4, 1.15, "ice")
    window(s, -1.7, 3.45, 0.95, 1.3, box=True); lit(s, 0.6, 3.45, 0.95, 1.25); basket(s, 2.6, 2.9)
    return s


def old():
    """A tall old wall with patches of bare bricks."""
    s = bare(7.2, "Plaster_wall")
    patch(s, 0.1, 1.3, 1.7, 1.2, 1); patch(s, -3.0, 3.5, 1.1, 1.7, 2); patch(s, 2.4, 6.2, 1.6, 0.9, 3)
    window(s, -1.9, 1.2, 1.0, 1.4, box=True); door(s, 2.0); basket(s, 0.4, 2.6)
    window(s, -1.6, 4.3, 1.0, 1.4); lit(s, 1.5, 4.3, 1.0, 1.4); laundry(s, 0.0, 4.6, 1)
    pipe(s, 3.3, 7.2)
    return s


def garden():
    """A low garden wall with a gate in an arch. The plants of the garden are visible above it."""
    s = bare(4.4, "Brick_wall")
    arch(s, 0.9, 1.5, 1.75)
    s.plate("Wood_gate", 0.25, 1.55, 0.1, 1.9, 0.06, [0.75, 0.75, 1, 1])
    disc(s, "Wood_gate", 0.9, 1.9, 0.06, 0.65, 8, 0.9, 0, math.pi)
    for y in (0.5, 1.6): s.plate("Metal_post", 0.25, 1.55, y, y + 0.1, 0.075)
    roses(s, -0.6, 2.7, 4); lamp(s, 2.3, 2.1); poster(s, -2.3, 0.95, "circus")
    curtain(s, -LENGTH / 2, LENGTH / 2, 4.65, 1.8)
    for i in range(5): crown(s, "Leaf_ivy", -2.7 + i * 1.3, 4.6, -0.2, 1.9, 0.9, i, 0.12, 0, 0.7)
    return s


def painted(behind_sign=False):
    """A wall in two colours, with a lit cellar window and posters. Behind a sign it has no lamp, which would stick out through the sign."""
    s = bare(6.6, "Plaster_wall")
    s.box("Plaster_arch", 0, 0.45, 0.02, LENGTH, 2.15, 0.04, "f", [0.85, 0.85, 1, 1])
    s.box("Plaster_trim", 0, 2.6, 0.05, LENGTH, 0.16, 0.1, "fut")
    cellar(s, -2.3, 0.6); poster(s, -0.6, 0.95, "circus"); poster(s, 0.5, 1.05, "thief"); cellar(s, 2.2, 0.6)
    window(s, -1.7, 3.5, 1.0, 1.5, box=True); lit(s, 1.3, 3.5, 1.0, 1.4)
    if not behind_sign: lamp(s, -0.1, 3.0)
    pipe(s, -3.3, 6.6)
    return s


def arcade():
    """Three blind arches with flowers before them."""
    s = bare(5.9, "Brick_wall")
    for x in (-2.2, 0, 2.2): arch(s, x, 1.5, 1.9)
    door(s, 0, 1.0, 2.0)
    for x in (-2.2, 2.2): flowers(s, x, 1.15, 1.1); lit(s, x, 3.7, 0.9, 1.2)
    window(s, 0, 3.7, 0.9, 1.2, box=True)
    for x in (-1.1, 1.1): lamp(s, x, 2.4)
    return s


def pieces(): return {f"alley_0{i + 1}": make() for i, make in enumerate((home, shop, old, garden, painted, arcade))} | {"alley_07": painted(True)}

