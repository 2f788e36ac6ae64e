"""Bridges and their parts, in metres. Bridges run along x, and parapets face +z."""
import math
from greens import crown
from animals import turned
from kerbside import lantern
from landmarks import street_arch
from shapes import Shape, get_cloth_normals

COLOURS = {
    "Stone_bridge": "E3D2B0", "Stone_band": "FBF1DC", "Stone_old": "CDBB9C", "Metal_post": "2F4F4F", "Light_lamp": "FFF3D0",
    "Wood_rail": "B98A5E", "Timber_rail": "B98A5E", "Plain_baluster": "EADBBC", "Plain_ball": "FBF1DC", "Wood_white": "FBF4E6", "Cloth_flag": "E2574C", "Cloth_flag3": "4FA3C7", "Cloth_emblem": "FFE08A", "Blossom_urn": "EE6A8C", "Tile_spire": "D0694A"}
LENGTH, HALF = 7.0, 5.2         # length of a parapet; distance from the middle of the street to the outer face of a bridge
WATER, LID = -3.4, -0.2         # heights of the water and of the surface that carries the road

def shape(): return Shape(dict(COLOURS))


def parapet(lamp, urn=False):
    s = shape()
    s.box("Stone_bridge", 0, 0, 0, LENGTH, 0.16, 0.5, "fbt", 0.9)
    for i in range(8):          # balusters, widest in their lower third
        x = (i + 0.5 - 4) * (LENGTH - 0.8) / 8 + (0.4 if i > 3 else -0.4)
        s.post("Plain_baluster", x, 0.16, 0, 0.09, 0.22, 5, 1.9, [0.8, 0.8, 1, 1], lid=False)
        s.post("Plain_baluster", x, 0.38, 0, 0.171, 0.46, 5, 0.45, [1, 1, 0.88, 0.88], lid=False)
    s.box("Stone_band", 0, 0.84, 0, LENGTH, 0.16, 0.5, "fbtu")
    s.box("Stone_band", 0, 0, 0, 0.7, 1.2, 0.7, "fblr")
    s.box("Stone_band", 0, 1.2, 0, 0.9, 0.16, 0.9, "fblrt")
    if lamp:
        s.post("Metal_post", 0, 1.36, 0, 0.09, 2.0, 5, 0.8, lid=False)
        lantern(s, 3.33, 0.16, 6, 1.5)
    elif urn:
        s.post("Plain_ball", 0, 1.36, 0, 0.22, 0.5, 8, 1.9, lid=False)
        crown(s, "Blossom_urn", 0, 2.1, 0, 1.15, 0.8, 3, 0.14, 1, 0.8)
    else:
        turned(s, "Plain_ball", [(y, 0, r, r) for y, r in ((1.36, 0.24), (1.46, 0.16), (1.6, 0.3), (1.78, 0.36), (1.96, 0.28), (2.06, 0.0))], 8)
    return s


def flagpole(cloth):
    s = shape()
    s.post("Wood_white", 0, 0, 0, 0.07, 6.2, 5, lid=False)
    wave = [(0, 0), (0.7, 0.22), (1.5, -0.12), (2.2, 0.15)]
    for (x0, z0), (x1, z1) in zip(wave, wave[1:]):
        corners = [(x0, 4.7, z0), (x1, 4.7, z1), (x1, 6.1, z1), (x0, 6.1, z0)]
        s.sheet(cloth, corners)
    lozenge = [(0.2, 0.06, 0), (0.7, 0.22, 0.31), (1.1, 0.05, 0.56), (1.5, -0.12, 0.31), (2.0, 0.07, 0)]           # the town's: x, z and half its height
    for (x0, z0, h0), (x1, z1, h1) in zip(lozenge, lozenge[1:]):
        for side in (1, -1):
            corners = [(x0, 5.4 - h0, z0 + side * 0.03), (x1, 5.4 - h1, z1 + side * 0.03), (x1, 5.4 + h1, z1 + side * 0.03), (x0, 5.4 + h0, z0 + side * 0.03)]
            corners = list(dict.fromkeys(corners))[::side]
            s.face("Cloth_emblem", corners, 1.0, get_cloth_normals(corners))
    return s


def arches():
    """A bridge of 30 m with three stone arches, below a flat street."""
    s = shape()
    for side in (-1, 1):
        def face(material, corners, out=0.0): s.face(material, [(x, y, side * (HALF + out)) for x, y in corners][::side])
        for k in range(3):
            x = (k - 1) * 9.6
            curve = [(x - 4.2 * math.cos(i * math.pi / 10), WATER + 0.6 + 2.3 * math.sin(i * math.pi / 10)) for i in range(11)]
            for (x0, y0), (x1, y1) in zip(curve, curve[1:]):
                face("Stone_bridge", [(x0, y0), (x1, y1), (x1, LID), (x0, LID)])
                face("Stone_band", [(x0, y0), (x1, y1), (x + (x1 - x) * 1.08, y1 + 0.22), (x + (x0 - x) * 1.08, y0 + 0.22)], 0.05)
                if side > 0: s.face("Stone_old", [(x0, y0, HALF), (x0, y0, -HALF), (x1, y1, -HALF), (x1, y1, HALF)], 0.7)
        for x in (-14.4, -4.8, 4.8, 14.4): face("Stone_old", [(x - 0.6, WATER - 1), (x + 0.6, WATER - 1), (x + 0.6, LID), (x - 0.6, LID)])
    for x in (-14.4, -4.8, 4.8, 14.4):
        for side in (-1, 1):
            s.face("Stone_old", [(x + side * 0.6, WATER - 1, HALF), (x + side * 0.6, WATER - 1, -HALF),
                (x + side * 0.6, WATER + 0.6, -HALF), (x + side * 0.6, WATER + 0.6, HALF)][::side], 0.7)
    s.box("Stone_old", 0, WATER - 1, 0, 30, LID - WATER + 1, HALF * 2, "lr")
    s.face("Stone_old", [(-15, LID, HALF), (15, LID, HALF), (15, LID, -HALF), (-15, LID, -HALF)])
    for x in (-4.8, 4.8):
        for side in (-1, 1): s.post("Stone_old", x, WATER - 1, side * HALF, 1.0, 2.2, 6, 0.8)
    return s


def gate():
    """An arch with two small towers for the middle of a bridge."""
    s = shape()
    street_arch(s, "Stone_bridge", 5.0, 8.4, 3.35, 4.9, 2.2, 2.2)
    s.box("Stone_band", 0, 8.4, 0, 10.6, 0.4, 2.8, "fblrtu")
    for x in (-3.9, -2.3, -0.75, 0.75, 2.3, 3.9): s.box("Stone_bridge", x, 8.8, 0, 0.8, 0.7, 2.4, "fblrt")
    for x in (-4.7, 4.7):
        s.post("Stone_bridge", x, 0, 0, 1.15, 10.2, 8, smooth=False)
        s.post("Stone_band", x, 10.0, 0, 1.35, 0.35, 8, smooth=False)
        s.post("Tile_spire", x, 10.3, 0, 1.5, 3.4, 8, 0.03, smooth=False)
    return s


def rail():
    """The railing of the wooden footbridge."""
    s = shape()
    for x in (-LENGTH / 2 + 0.15, -0.1, LENGTH / 4, -LENGTH / 4): s.box("Timber_rail", x, -0.3, 0, 0.22, 1.5, 0.22, "fblrt")
    for y in (0.55, 1.05): s.box("Wood_rail", 0, y, 0, LENGTH, 0.14, 0.12, "fbtu")
    return s


def piles():
    """Posts under the footbridge."""
    s = shape()
    for i in range(5):
        x = (i - 2) * 6.6
        for z in (-4.6, 0, 4.6): s.post("Wood_rail", x, WATER - 1, z, 0.24, 3.4 + 1, 5, lid=False, shade=0.7)
        s.box("Wood_rail", x, -0.45, 0, 0.4, 0.35, 10.4, "fblrtu", 0.75)
    for side in (-1, 1): s.box("Wood_rail", 0, -0.3, side * 5.1, 30.0, 0.35, 0.2, "fblrt", 0.9)
    return s


def pieces():
    return {
        "parapet_01": parapet(False), "parapet_02": parapet(True), "parapet_03": parapet(False, True),
        "flagpole_01": flagpole("Cloth_flag"), "flagpole_02": flagpole("Cloth_flag3"), "bridge_arches": arches(), "bridge_gate": gate(),
        "bridge_rail": rail(), "bridge_piles": piles()}
