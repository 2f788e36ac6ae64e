"""Trees, bushes and hedges, in metres."""
from shapes import Shape

COLOURS = {"Leaf_crown": "6DAA3F", "Wood_trunk": "7A5638", "Leaf_hedge": "4F8B3B", "Wood_tub": "8A5E3C", "Plain_flower": "EE6A8C", "Plain_second": "FFD0E0"}

def shape(): return Shape(dict(COLOURS))


def tree(high, lumps, fine=1, trunk=0.13):
    """A round-headed tree; `lumps` are (x, y, z, size) as shares of its height."""
    s = shape()
    s.post("Wood_trunk", 0, 0, 0, trunk, high * 0.55, 5, 0.7, lid=False)
    for i, (x, y, z, size) in enumerate(lumps):
        s.blob("Leaf_crown", x * high, (y - size / 2) * high, z * high, size * high, size * high * 0.92, size * high, fine, (0.5 + y * 0.1, 0.72 + y * 0.3), 0.06, i)
    return s


def hedge(length=4.0, high=1.1, deep=0.9):
    s = shape()
    s.box("Leaf_hedge", 0, 0, 0, length, high, deep, "fblrt", [0.6, 0.6, 1, 1], 0.94)
    return s


def pieces():
    return {
        "tree_01": tree(5.6, [(0, .68, 0, .50), (.17, .56, .05, .34), (-.15, .6, -.1, .36), (.02, .55, .17, .33)], 1),
        "tree_02": tree(4.6, [(0, .66, 0, .56), (.12, .84, .02, .34)], 1),
        "tree_03": tree(7.5, [(0, .74, 0, .42), (.18, .58, .05, .34), (-.18, .62, -.06, .36), (.02, .54, .19, .32), (0, .56, -.2, .32)], 1, 0.2),
        "hedge": hedge(),
        "bush": (lambda s: (s.blob("Leaf_hedge", 0, -0.2, 0, 1.5, 1.3, 1.3, 1, (0.5, 1), 0.08, 3), s)[1])(shape()),
    }
