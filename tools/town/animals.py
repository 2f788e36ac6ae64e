"""Animals, in metres. They look towards +z."""
import math
from greens import crown
from shapes import Shape

COLOURS = {
    "Plain_bird": "F4F2EE", "Plain_neck": "CFE0E6", "Plain_wing": "FFFFFF", "Plain_tip": "AEBBD0", "Plain_beak": "E9A13B", "Plain_eye": "2A2A30"}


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
    """Twice as large as a real one, or nobody would see it."""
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
    s.face("Plain_tip", tail); s.face("Plain_tip", tail[::-1], 0.8)
    return s


def wing():
    """The right one, spread: from the shoulder outwards."""
    s = shape()
    rim = [(0, 0, 0.10), (0.22, 0.01, 0.13), (0.46, 0, 0.02), (0.50, 0, -0.10), (0.24, 0, -0.12), (0, 0, -0.14)]
    for turn in (1, -1):
        s.face("Plain_wing", [rim[i] for i in (0, 1, 4, 5)][::turn], 1.0 if turn < 0 else 0.85)
        s.face("Plain_tip", [rim[i] for i in (1, 2, 3, 4)][::turn], 1.0 if turn < 0 else 0.85)
    return s


def pieces(): return {"pigeon": pigeon(), "pigeon_wing": wing()}
