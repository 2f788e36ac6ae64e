"""Brick walls of the alleys, and the vaults, in metres. Walls look towards +z and stand on z = 0."""
import math
from shapes import Shape
from houses import window, COLOURS as HOUSE

COLOURS = {**HOUSE, "Brick_wall": "C98A6B", "Stone_coping": "DCCDB6", "Stone_vault": "C9B79C", "Stone_rib": "E0D0B4", "Light_lamp": "FFE3A0", "Metal_post": "3B3F4A"}
LENGTH = 7.0
VAULT = 7.0                     # how much of the way one bay covers


def shape(): return Shape(dict(COLOURS))


def wall(high, openings=(), plaster=False):
    """`openings` are (kind, x, y)."""
    s = shape()
    a = LENGTH / 2
    face = "Plaster_wall" if plaster else "Brick_wall"
    s.face(face, [(-a, 0, 0), (a, 0, 0), (a, high, 0), (-a, high, 0)], [0.8, 0.8, 1, 1])
    s.face(face, [(a, 0, -1.2), (-a, 0, -1.2), (-a, high, -1.2), (a, high, -1.2)])
    for side in (-1, 1):
        corners = [(side * a, 0, 0), (side * a, 0, -1.2), (side * a, high, -1.2), (side * a, high, 0)]
        s.face(face, corners if side > 0 else corners[::-1])
    s.box("Stone_coping", 0, high, -0.55, LENGTH, 0.2, 1.5, "fbtlru")
    s.box("Stone_foot", 0, 0, 0.04, LENGTH, 0.45, 0.08, "ft", [0.7, 0.7, 1, 1])
    for kind, x, y in openings:
        if kind == "window": window(s, x, y, 1.0, 1.4, shutters=True)
        if kind == "flowers": window(s, x, y, 1.0, 1.4, shutters=True, flowers=True)
        if kind == "door":
            s.box("Stone_coping", x, 0, 0.06, 1.5, 2.5, 0.12, "flrt")
            s.face("Wood_door", [(x - 0.55, 0.05, 0.135), (x + 0.55, 0.05, 0.135), (x + 0.55, 2.2, 0.135), (x - 0.55, 2.2, 0.135)], [0.75, 0.75, 1, 1])
    return s


def vault(lamp):
    """One bay over the whole way: two walls and a round ceiling, ribs at its ends. The way runs along x."""
    s = shape()
    half, spring, a = 0.65 / 0.28, 4.0, VAULT / 2
    profile = [(-half, 0.0), (-half, spring)] + [(-half * math.cos(i * math.pi / 8), spring + 2.4 * math.sin(i * math.pi / 8)) for i in range(1, 8)] + [(half, spring), (half, 0.0)]
    tone = lambda y: 0.62 - 0.05 * y if not lamp else 0.95 - 0.07 * abs(y - 3)
    for (z0, y0), (z1, y1) in zip(profile, profile[1:]):
        s.face("Stone_vault", [(a, y0, z0), (a, y1, z1), (-a, y1, z1), (-a, y0, z0)], [tone(y0), tone(y1), tone(y1), tone(y0)])
    for end in (-a + 0.3,):
        inner = [(z * 0.94 if y else z * 0.94, y if y < spring + 0.01 else spring + (y - spring) * 0.9) for z, y in profile]
        for (z0, y0), (z1, y1) in zip(inner, inner[1:]):
            s.face("Stone_rib", [(end + 0.3, y0, z0), (end + 0.3, y1, z1), (end - 0.3, y1, z1), (end - 0.3, y0, z0)], 0.9 if lamp else 0.7)
        for (z0, y0), (z1, y1), (p0, q0), (p1, q1) in zip(profile, profile[1:], inner, inner[1:]):
            for x, turn in ((end - 0.3, 1), (end + 0.3, -1)):
                s.face("Stone_rib", [(x, y0, z0), (x, q0, p0), (x, q1, p1), (x, y1, z1)][::turn], 0.7)
    if lamp:
        for side in (-1, 1):
            s.box("Metal_post", 0, 3.0, side * (half - 0.2), 0.1, 0.1, 0.4)
            s.post("Light_lamp", 0, 2.6, side * (half - 0.4), 0.14, 0.4, 6)
            s.post("Metal_post", 0, 3.0, side * (half - 0.4), 0.2, 0.16, 6, 0.2)
    # the roof as seen from above
    s.box("Stone_coping", 0, spring + 2.6, 0, VAULT, 0.2, half * 2 + 0.8, "fbtlru", 0.8)
    return s


def gate():
    """A closed double gate across an alley's mouth, seen from both sides."""
    s = shape()
    for side in (-1, 1):
        s.box("Wood_door", side * 1.1, 0.05, 0, 2.1, 2.85, 0.16)
        for y in (0.5, 2.3): s.box("Metal_post", side * 1.1, y, 0, 2.0, 0.16, 0.22)
        s.box("Wood_beam", side * 2.22, 0, 0, 0.2, 3.2, 0.3)
        s.post("Metal_post", side * 0.25, 1.3, 0.1, 0.09, 0.12, 6)
    s.box("Wood_beam", 0, 3.0, 0, 4.6, 0.2, 0.3)
    return s


def pieces():
    return {
        "alley_01": wall(6.4, [("door", -1.6, 0), ("window", 1.4, 1.2), ("flowers", -1.6, 3.9), ("window", 1.4, 3.9)]),
        "alley_02": wall(5.4, [("flowers", 0, 2.9)]),
        "alley_03": wall(7.2, [("window", -1.9, 1.2), ("flowers", -1.9, 4.2), ("window", 1.2, 4.2)], True),
        "alley_04": wall(4.6),
        "vault_01": vault(False), "vault_02": vault(True), "gate": gate()}
