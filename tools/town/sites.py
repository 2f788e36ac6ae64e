"""Building sites and other things that can stand on a carriageway, in scene units: 0.5 wide, 0.65 high, 0.8 along."""
import math
from shapes import Shape

COLOURS = {
    "Plain_contact": "8C8078",
    "Metal_tube": "8FA0AA", "Wood_plank": "D9A866", "Earth_sand": "EBCB86", "Metal_red": "D9503F", "Plain_white": "FFF8EA",
    "Metal_skip": "F2B233", "Metal_dark": "4A4E58", "Brick_new": "C9694A", "Plain_blue": "3F7FB5", "Light_lamp": "FFC04D",
    "Stone_old": "C9BBA5"}

def shape(): return Shape(dict(COLOURS))


def scaffold():
    s = shape()
    for x in (-0.23, 0.23):
        for z in (-0.37, 0, 0.37): s.box("Metal_tube", x, 0, z, 0.025, 0.64, 0.025)
    for y in (0.27, 0.5): s.box("Wood_plank", 0, y, 0, 0.44, 0.025, 0.78, "fblrtu")
    for x in (-0.23, 0.23): s.box("Metal_red", x, 0.6, 0, 0.022, 0.022, 0.78, "fblrtu")
    for z in (-0.38, 0.38):
        s.box("Plain_white", 0, 0.36, z, 0.48, 0.1, 0.015, "fblrtu")
        s.box("Metal_red", 0, 0.36, z, 0.16, 0.1, 0.02, "fblrtu")
    return s


def roadworks():
    s = shape()
    for z in (-0.36, 0.36):
        for x in (-0.23, 0.23): s.box("Metal_dark", x, 0, z, 0.03, 0.5, 0.05)
        for i in range(5):
            for y in (0.2, 0.38): s.box("Metal_red" if i % 2 else "Plain_white", (i - 2) * 0.1, y, z, 0.1, 0.1, 0.02, "fblrtu")
        s.post("Light_lamp", 0.23, 0.5, z, 0.035, 0.07, 6)
    s.box("Earth_sand", 0, 0, 0, 0.42, 0.16, 0.6, top=0.5)
    return s


def sand():
    """Two cones of it, and a shovel."""
    s = shape()
    s.post("Earth_sand", 0, 0, 0.14, 0.26, 0.40, 11, 0.12, [0.75, 0.75, 1, 1], lid=False)
    s.post("Earth_sand", 0.02, 0, -0.17, 0.23, 0.31, 11, 0.12, [0.75, 0.75, 1, 1], lid=False)
    s.box("Wood_plank", 0.1, 0.28, 0.05, 0.035, 0.36, 0.03)
    s.box("Metal_tube", 0.1, 0.2, 0.05, 0.09, 0.12, 0.02)
    return s


def skip():
    s = shape()
    s.box("Metal_skip", 0, 0.05, 0, 0.38, 0.42, 0.62, "fblr", [0.75, 0.75, 1, 1], 1.28)
    s.box("Metal_dark", 0, 0, 0, 0.3, 0.05, 0.5)
    s.box("Stone_old", 0, 0.34, 0, 0.4, 0.22, 0.62, top=0.5)
    s.box("Wood_plank", 0.05, 0.4, -0.1, 0.05, 0.22, 0.3)
    return s


def pipes():
    s = shape()
    ring = [(math.sin(i * math.tau / 8), math.cos(i * math.tau / 8)) for i in range(8)]
    for row, count in enumerate((3, 2, 1)):
        for i in range(count):
            x, y = (i - (count - 1) / 2) * 0.17, 0.115 + row * 0.148
            for (u, v), (p, q) in zip(ring, ring[1:] + ring[:1]):
                outer = [(x + a * 0.085, y + b * 0.085, z) for a, b, z in ((u, v, 0.39), (u, v, -0.39), (p, q, -0.39), (p, q, 0.39))]
                s.face("Plain_blue", outer[::-1], 1.0, [(u, v, 0), (u, v, 0), (p, q, 0), (p, q, 0)][::-1])
            for z, turn in ((0.39, -1), (-0.39, 1)):
                s.face("Plain_blue", [(x + u * 0.085, y + v * 0.085, z) for u, v in ring][::turn], 0.85)
                s.face("Metal_dark", [(x + u * 0.06, y + v * 0.06, z * 1.005) for u, v in ring][::turn])
    for z in (-0.25, 0.25): s.box("Wood_plank", 0, 0, z, 0.52, 0.03, 0.06)
    return s


def mixer():
    s = shape()
    for side in (-1, 1):
        s.box("Metal_dark", side * 0.2, 0, 0, 0.04, 0.36, 0.5, top=0.5)
        s.post("Metal_dark", side * 0.23, 0, 0.2, 0.08, 0.03, 8)
    s.post("Metal_skip", 0, 0.16, 0, 0.2, 0.2, 10, 1.05, [0.75, 0.75, 1, 1])
    s.post("Metal_skip", 0, 0.36, 0, 0.21, 0.24, 10, 0.5)
    s.post("Metal_dark", 0, 0.6, 0, 0.1, 0.01, 10)
    return s


def bricks():
    s = shape()
    s.box("Wood_plank", 0, 0, 0, 0.48, 0.06, 0.76)
    s.box("Brick_new", 0, 0.06, 0, 0.46, 0.4, 0.72)
    s.box("Brick_new", -0.05, 0.46, 0.06, 0.32, 0.12, 0.5)
    return s


def broken_wall():
    s = shape()
    for x, high in ((-0.35, 0.62), (-0.15, 0.5), (0.05, 0.56), (0.25, 0.34), (0.39, 0.2)): s.box("Brick_new", x, 0, 0, 0.2, high, 0.22)
    for x, z, size in ((0.2, 0.25, 0.12), (-0.1, 0.28, 0.1), (0.32, -0.24, 0.14), (-0.3, -0.26, 0.1)):
        s.box("Brick_new", x, 0, z, size, size * 0.7, size)
    return s


def pieces():
    kinds = {"scaffold": scaffold(), "roadworks": roadworks(), "sandheap": sand(), "container": skip(), "pipestack": pipes(),
             "cementmixer": mixer(), "brick": bricks(), "brokenwall": broken_wall()}
    return {"site_" + name: piece.grounded(0.62, 0.98, y=0.005) for name, piece in kinds.items()}
