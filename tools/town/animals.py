"""Animals, in metres. They face +z."""
import math
from greens import crown
from shapes import Shape, cross, minus, unit

COLOURS = {
    "Plain_bird": "F4F2EE", "Plain_neck": "CFE0E6", "Plain_wing": "FFFFFF", "Plain_tip": "AEBBD0", "Plain_beak": "E9A13B", "Plain_eye": "2A2A30",
    "Plaster_wool": "FBF6EA", "Plain_sheep": "6B5A52", "Plain_duck": "FBF8F0", "Plain_drake": "8B6A4E", "Plain_head": "3F7A5A",
    "Plain_cat": "D98A4A", "Plain_white": "FFF8EA", "Plain_nose": "E58A86"}

# The positions of five grazing sheep: across, out, and their direction.
FLOCK = ((0, 0, 0.4), (2.2, 0.8, 2.2), (-2.0, 1.2, 3.9), (1.0, 2.8, 5.0), (-1.2, -1.6, 1.3))

# Moving parts, by the piece to which they belong: piece, position in metres (across, up, out), direction, and clip.
MOVING = {
    "sheep": [("sheep_head", (x + 0.52 * math.sin(a), 0.92, z + 0.52 * math.cos(a)), math.degrees(a), f"graze_{i % 3 + 1}") for i, (x, z, a) in enumerate(FLOCK)],
    "pond": [("duck", (-1.2, 0.1, 0.4), 0, "swim_1"), ("drake", (0.4, 0.1, 0.9), 130, "swim_2"), ("duck", (1.2, 0.1, -0.9), 250, "swim_1")],
    "cat": [("cat_tail", (0.08, 0.0, -0.16), 0, "swish")],
    "bridge_gate": [("gulls", (19, 13, 14), 0, "circle_1"), ("gulls", (-17, 15, -16), 90, "circle_2")],
    "gate_tower": [("gulls", (2, 21, 6), 0, "circle_1")]}


def shape(): return Shape(dict(COLOURS))


def egg(s, material, x, y, z, wide, high, long, lean=0.0, fine=1):
    """A smooth body, longer than wide, its front raised by `lean` degrees."""
    ball = shape()
    crown(ball, material, 0, 0, 0, 1, 1, 1, 0, fine, 0.78)
    c, n = math.cos(math.radians(lean)), math.sin(math.radians(lean))
    for name, faces in ball.faces.items():
        for corners, normals, shades in faces:
            def place(p): return (x + p[0] * wide, y + p[1] * high * c + p[2] * long * n, z + p[2] * long * c - p[1] * high * n)
            def aim(p):
                q = (p[0] / wide, p[1] / high, p[2] / long)
                q = (q[0], q[1] * c + q[2] * n, q[2] * c - q[1] * n)
                size = math.sqrt(sum(v * v for v in q))
                return tuple(v / size for v in q)
            s.face(name, [place(p) for p in corners], shades, [aim(n_) for n_ in normals])


def pigeon():
    """A pigeon, twice as large as a real one, so that it is visible."""
    s = shape()
    egg(s, "Plain_bird", 0, 0.23, 0, 0.24, 0.24, 0.46, 16)
    egg(s, "Plain_neck", 0, 0.34, 0.17, 0.15, 0.26, 0.16, 0, 0)
    egg(s, "Plain_bird", 0, 0.46, 0.21, 0.14, 0.14, 0.15, 0, 0)
    s.face("Plain_beak", [(-0.025, 0.45, 0.27), (0.025, 0.45, 0.27), (0, 0.435, 0.36)]); s.face("Plain_beak", [(0.025, 0.45, 0.27), (-0.025, 0.45, 0.27), (0, 0.435, 0.36)])
    for side in (-1, 1):
        egg(s, "Plain_wing", side * 0.10, 0.25, -0.05, 0.08, 0.16, 0.40, 14, 0)
        s.box("Plain_eye", side * 0.062, 0.465, 0.225, 0.02, 0.03, 0.03, "lrf")
        s.box("Plain_beak", side * 0.05, 0, 0.02, 0.03, 0.13, 0.03, "fblr")
    tail = [(-0.07, 0.17, -0.16), (0.07, 0.17, -0.16), (0.10, 0.10, -0.40), (-0.10, 0.10, -0.40)]
    s.sheet("Plain_tip", tail)
    for faces in s.faces.values():          # the belly is visible when it flies, and isn't dark
        faces[:] = [(corners, [unit((x, max(y, -0.1), z)) for x, y, z in normals], shades) for corners, normals, shades in faces]
    return s


def wing():
    """A spread right wing, from the shoulder outwards."""
    s = shape()
    rim = [(0, 0, 0.10), (0.22, 0.01, 0.13), (0.46, 0, 0.02), (0.50, 0, -0.10), (0.24, 0, -0.12), (0, 0, -0.14)]
    s.sheet("Plain_wing", [rim[i] for i in (0, 1, 4, 5)])
    s.sheet("Plain_tip", [rim[i] for i in (1, 2, 3, 4)])
    return s


def gulls():
    """Four gulls that glide around the origin, clockwise from above. They are larger than real ones, so that they are visible."""
    s = shape()
    for i, (out, up) in enumerate(((7.5, 0), (9.5, 1.6), (6.0, 2.6), (10.5, -1.2))):
        one = shape()
        egg(one, "Plain_bird", 0, 0, 0, 0.34, 0.3, 1.15, 4, 0)
        one.face("Plain_beak", [(-0.05, 0.05, 0.5), (0.05, 0.05, 0.5), (0, 0.02, 0.72)])
        for side in (-1, 1):
            joints = [((0.08, 0.06, 0.26), (0.08, 0.06, -0.22)), ((0.78, 0.34, 0.36), (0.74, 0.32, -0.14)), ((1.7, 0.12, -0.1), (1.66, 0.12, -0.22))]
            inner, middle, tip = ([(side * x, y, z) for x, y, z in ends] for ends in joints)
            one.sheet("Plain_wing", [inner[0], middle[0], middle[1], inner[1]]); one.sheet("Plain_tip", [middle[0], tip[0], tip[1], middle[1]])
        a = i * 1.7
        s.add(one, -out * math.sin(a), up, out * math.cos(a), math.degrees(math.atan2(-math.cos(a), -math.sin(a))), 1.1)
    return s


def sheep():
    """Five sheep without their heads, which are separate because they move."""
    s = shape()
    for x, z, turn in FLOCK:
        one = shape()
        for i, (along, up, size) in enumerate(((0.28, 0.80, 0.80), (-0.05, 0.84, 0.90), (-0.36, 0.78, 0.76))):
            crown(one, "Plaster_wool", 0, up, along, size, size * 0.86, i, 0.07, 1, 0.7)
        for a, b in ((0.17, 0.3), (-0.17, 0.3), (0.17, -0.3), (-0.17, -0.3)): one.box("Plain_sheep", a, 0, b, 0.11, 0.5, 0.11, "fblr")
        s.add(one, x, 0, z, math.degrees(turn))
    return s


def sheep_head():
    """The moving head of a sheep, from the neck forwards."""
    s = shape()
    egg(s, "Plain_sheep", 0, 0.02, 0.26, 0.27, 0.28, 0.44, -18, 1)
    crown(s, "Plaster_wool", 0, 0.13, 0.10, 0.36, 0.26, 2, 0.08, 0, 0.85)
    for side in (-1, 1):
        egg(s, "Plain_sheep", side * 0.20, 0.06, 0.16, 0.22, 0.07, 0.10, 0, 0)
        s.box("Plain_white", side * 0.115, 0.06, 0.30, 0.03, 0.07, 0.07, "lrf"); s.box("Plain_eye", side * 0.125, 0.07, 0.32, 0.03, 0.04, 0.05, "lrf")
    return s


def duck(drake=False):
    s = shape()
    body, head = ("Plain_drake", "Plain_head") if drake else ("Plain_duck", "Plain_duck")
    egg(s, body, 0, 0.13, 0, 0.42, 0.34, 0.70, 8, 1)
    egg(s, body, 0, 0.24, -0.32, 0.20, 0.12, 0.26, 35, 0)
    egg(s, head, 0, 0.36, 0.24, 0.15, 0.34, 0.16, 0, 0); egg(s, head, 0, 0.52, 0.27, 0.23, 0.22, 0.25, 0, 0)
    s.box("Plain_beak", 0, 0.46, 0.42, 0.13, 0.05, 0.17, "flrtu")
    for side in (-1, 1): s.box("Plain_eye", side * 0.10, 0.53, 0.33, 0.03, 0.05, 0.04, "lrf")
    return s


def turned(s, material, rings, corners=12, shade=(0.78, 1.0)):
    """A smooth body through rings that lie above each other, the lowest first: (up, out, half as wide, half as long)."""
    made = []
    for i, (y, z, wide, long) in enumerate(rings):
        under, over = rings[max(i - 1, 0)], rings[min(i + 1, len(rings) - 1)]
        rise = over[0] - under[0]
        slopes = [(under[k] - over[k]) / rise for k in (1, 2, 3)]
        tone = shade[0] + (shade[1] - shade[0]) * (y - rings[0][0]) / (rings[-1][0] - rings[0][0])
        ring = []
        for k in range(corners):
            x_part, z_part = math.sin(k * math.tau / corners), math.cos(k * math.tau / corners)
            up = slopes[1] * x_part * x_part + slopes[2] * z_part * z_part + slopes[0] * z_part
            out = unit((x_part * long, up * min(wide, long), z_part * wide)) if wide > 0.001 else (0, 1 if i else -1, 0)
            ring.append(((wide * x_part, y, z + long * z_part), out, tone))
        made.append(ring)
    for low, up in zip(made, made[1:]):
        for k in range(corners):
            four = (low[k], low[(k + 1) % corners], up[(k + 1) % corners], up[k])
            s.face(material, [p[0] for p in four], [p[2] for p in four], [p[1] for p in four])


def ball(s, material, x, y, z, wide, high, long, fine=6, shade=(0.85, 1.0)):
    one = shape()
    arcs = [math.pi * i / fine for i in range(fine + 1)]
    turned(one, material, [(-high / 2 * math.cos(a), 0, wide / 2 * math.sin(a), long / 2 * math.sin(a)) for a in arcs], fine * 2, shade)
    s.add(one, x, y, z)


def cat():
    """A sitting cat without its tail, which moves."""
    s = shape()
    turned(s, "Plain_cat", [(0.0, -0.06, 0.14, 0.17), (0.05, -0.06, 0.19, 0.22), (0.15, -0.06, 0.20, 0.23), (0.28, -0.03, 0.17, 0.19), (0.42, 0.01, 0.13, 0.14),
        (0.58, 0.04, 0.10, 0.10)], 14)
    ball(s, "Plain_white", 0, 0.36, 0.085, 0.20, 0.40, 0.20, 5)
    ball(s, "Plain_cat", 0, 0.69, 0.06, 0.44, 0.34, 0.35, 8)
    ball(s, "Plain_white", 0, 0.62, 0.19, 0.20, 0.12, 0.13, 5)
    ball(s, "Plain_nose", 0, 0.66, 0.25, 0.05, 0.035, 0.03, 3)
    for side in (-1, 1):
        ear = shape()
        turned(ear, "Plain_cat", [(0, 0, 0.085, 0.05), (0.08, 0, 0.06, 0.035), (0.17, 0, 0.012, 0.01)], 8)
        turned(ear, "Plain_nose", [(0.05, 0.028, 0.045, 0.02), (0.14, 0.010, 0.006, 0.004)], 6)
        s.add(ear, side * 0.13, 0.765, 0.05, side * 12)
        ball(s, "Plain_white", side * 0.095, 0.715, 0.195, 0.11, 0.12, 0.075, 5)
        ball(s, "Plain_eye", side * 0.085, 0.712, 0.222, 0.06, 0.085, 0.035, 4)
        ball(s, "Plain_white", side * 0.085 + 0.012, 0.735, 0.239, 0.02, 0.022, 0.012, 2)
        ball(s, "Plain_cat", side * 0.08, 0.17, 0.12, 0.10, 0.34, 0.12, 4)
        ball(s, "Plain_white", side * 0.085, 0.04, 0.16, 0.12, 0.09, 0.17, 4)
    return s


def cat_tail():
    """The moving tail of a cat."""
    s = shape()
    way = [(0, 0.05, 0), (0.12, 0.05, -0.04), (0.23, 0.06, -0.04), (0.32, 0.10, -0.02), (0.37, 0.18, 0.0), (0.38, 0.27, 0.0), (0.36, 0.35, 0.0)]
    rings = []
    for i, p in enumerate(way):
        along = unit(minus(way[min(i + 1, len(way) - 1)], way[max(i - 1, 0)]))
        side = unit(cross(along, (0, 0, 1)))
        other = cross(side, along)
        thick = 0.0 if i == len(way) - 1 else 0.042
        out = [tuple(math.sin(k * math.tau / 8) * a + math.cos(k * math.tau / 8) * b for a, b in zip(side, other)) for k in range(8)]
        rings.append([(tuple(m + thick * n for m, n in zip(p, o)), o) for o in out])
    for i, (near, far) in enumerate(zip(rings, rings[1:])):
        for k in range(8):
            four = (near[k], near[(k + 1) % 8], far[(k + 1) % 8], far[k])
            s.face("Plain_white" if i > 3 else "Plain_cat", [p[0] for p in four], 0.95, [p[1] for p in four])
    return s


def pieces():
    return {"pigeon": pigeon(), "pigeon_wing": wing(), "sheep": sheep(), "sheep_head": sheep_head(), "duck": duck(), "drake": duck(True),
        "cat": cat(), "cat_tail": cat_tail(), "gulls": gulls()}
