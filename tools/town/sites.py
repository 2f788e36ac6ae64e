"""Building sites that can stand on a carriageway, in scene units: 0.5 wide, 0.65 high, 0.8 along.

Runners can't get over or under them. So that this is obvious, all are closed down to the ground and have black and yellow stripes. The thing
that is being built is visible above the fence."""
import math
from shapes import Shape
from streets import split_shape

COLOURS = {
    "Plain_contact": "8C8078", "Plain_yellow": "FFD21A", "Plain_black": "2A2A30", "Light_lamp": "FFE27A",
    "Metal_tube": "8FA0AA", "Wood_plank": "D9A866", "Earth_sand": "F3DC9E", "Metal_blue": "3F7FB5", "Metal_dark": "4A4E58",
    "Brick_new": "C9694A", "Metal_drum": "5E93B8", "Plain_grey": "B9BEC4"}
HIGH, WIDE, ALONG = 0.46, 0.5, 0.78

def shape(): return Shape(dict(COLOURS))


def stripes(s, wide, foot, high, place, slant=0.9, count=7):
    """A board with diagonal stripes. `place` converts a point on it, measured from the middle of its lower edge, to its position."""
    board = [(-wide / 2, foot), (wide / 2, foot), (wide / 2, foot + high), (-wide / 2, foot + high)]
    step = (wide + high * slant) / count
    for i in range(count):
        part = board
        for k, keep in ((i, 1), (i + 1, 0)):
            if len(part) < 3: break
            x = -wide / 2 - high * slant + k * step
            part = split_shape(part, (x, foot), (x + high * slant, foot + high))[keep]
        if len(part) > 2: s.face("Plain_black" if i % 2 else "Plain_yellow", [place(x, y) for x, y in part])


def hoarding(wide=WIDE, along=ALONG, high=HIGH):
    """The closed fence around a site, with a warning light at each corner."""
    s = shape()
    a, c = wide / 2, along / 2
    for side in (1, -1):
        stripes(s, wide, 0, high, lambda x, y: (side * x, y, side * c), count=7 if wide < 0.7 else 11)
        stripes(s, along, 0, high, lambda z, y: (side * a, y, -side * z), count=9)
    s.box("Plain_black", 0, high, 0, wide + 0.03, 0.035, along + 0.03, "fblrt")
    for x in (-a, a):
        for z in (-c, c): s.post("Light_lamp", x * 0.94, high + 0.035, z * 0.96, 0.032, 0.07, 6, 0.8)
    return s


def scaffold():
    s = hoarding()
    for x in (-0.2, 0.2):
        for z in (-0.33, 0, 0.33): s.box("Metal_tube", x, HIGH, z, 0.025, 0.3, 0.025, "fblr")
    s.box("Wood_plank", 0, 0.62, 0, 0.44, 0.03, 0.74, "fblrtu")
    s.box("Metal_tube", 0, 0.74, 0.33, 0.44, 0.022, 0.022, "fbtu"); s.box("Metal_tube", 0, 0.74, -0.33, 0.44, 0.022, 0.022, "fbtu")
    return s


def roadworks():
    """Roadworks with a round sign: no entry."""
    s = hoarding()
    for z, turn in ((0.3, 1), (-0.3, -1)):
        s.box("Metal_dark", 0, HIGH, z, 0.03, 0.12, 0.03, "fblr")
        ring = lambda r, out: [(r * math.sin(i * math.tau / 14), 0.66 + r * math.cos(i * math.tau / 14), z + out * turn) for i in range(14)][::-turn]
        s.face("Plain_black", ring(0.15, 0.02)); s.face("Plain_yellow", ring(0.125, 0.024))
        s.face("Plain_black", ring(0.15, 0.015)[::-1])
        for y in (0.64,): s.face("Plain_black", [(x, y + h, z + 0.028 * turn) for x, h in ((-0.09, 0), (0.09, 0), (0.09, 0.045), (-0.09, 0.045))][::turn])
    return s


def sand():
    """A heap of sand and a shovel."""
    s = hoarding()
    s.post("Earth_sand", 0, HIGH - 0.03, 0.0, 0.25, 0.27, 11, 0.1, [0.8, 0.8, 1, 1], lid=False)
    s.box("Wood_plank", 0.1, 0.56, 0.1, 0.035, 0.26, 0.03)
    return s


def skip():
    s = hoarding()
    s.box("Metal_blue", 0, HIGH, 0, 0.34, 0.16, 0.58, "fblr", [0.8, 0.8, 1, 1], 1.2)
    s.box("Plain_grey", 0, 0.58, 0, 0.36, 0.12, 0.6, "fblrt", top=0.5)
    return s


def pipes():
    s = hoarding()
    ring = [(math.sin(i * math.tau / 8), math.cos(i * math.tau / 8)) for i in range(8)]
    for x, y in ((-0.12, 0.58), (0.12, 0.58), (0, 0.73)):
        for (u, v), (p, q) in zip(ring, ring[1:] + ring[:1]):
            outer = [(x + a * 0.09, y + b * 0.09, z) for a, b, z in ((u, v, 0.36), (u, v, -0.36), (p, q, -0.36), (p, q, 0.36))]
            s.face("Metal_blue", outer[::-1], 1.0, [(u, v, 0), (u, v, 0), (p, q, 0), (p, q, 0)][::-1])
        for z, turn in ((0.36, -1), (-0.36, 1)):
            s.face("Metal_blue", [(x + u * 0.09, y + v * 0.09, z) for u, v in ring][::turn], 0.85)
            s.face("Metal_dark", [(x + u * 0.06, y + v * 0.06, z * 1.01) for u, v in ring][::turn])
    return s


def mixer():
    s = hoarding()
    s.post("Metal_drum", 0, HIGH + 0.02, 0, 0.17, 0.14, 10, 1.1, [0.8, 0.8, 1, 1])
    s.post("Metal_drum", 0, HIGH + 0.16, 0, 0.187, 0.17, 10, 0.5)
    s.post("Metal_dark", 0, HIGH + 0.325, 0, 0.085, 0.01, 10)
    return s


def bricks():
    s = hoarding()
    s.box("Brick_new", 0, HIGH, 0, 0.4, 0.16, 0.64)
    s.box("Brick_new", -0.04, 0.62, 0.05, 0.26, 0.1, 0.4)
    return s


def broken_wall():
    s = hoarding(0.9, 0.5)
    for x, high in ((-0.33, 0.26), (-0.12, 0.16), (0.1, 0.22), (0.3, 0.1)): s.box("Brick_new", x, HIGH, 0, 0.21, high, 0.24)
    return s


def pieces():
    kinds = {"scaffold": scaffold(), "roadworks": roadworks(), "sandheap": sand(), "container": skip(), "pipestack": pipes(),
             "cementmixer": mixer(), "brick": bricks(), "brokenwall": broken_wall()}
    return {"site_" + name: piece.grounded(0.62, 0.98, y=0.005) for name, piece in kinds.items()}
