"""Things on the pavement, in metres, with their front towards the street. They must not look like obstacles or pickups, so there are no barriers,
no orange or gold, no bottles and no balls."""
import math, os, sys
from greens import crown
from shapes import Shape, get_normal, minus, rgb, unit
sys.path.append(os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "people"))
from body import Person

COLOURS = {
    "Metal_post": "2F4F4F", "Light_lamp": "FFF3D0", "Stone_base": "C4B8A6", "Wood_bench": "B5804F", "Metal_foot": "3B3F4A",
    "Cloth_awning": "3F9A6B", "Cloth_white": "FFF8EA", "Wood_stall": "B98A5E", "Timber_stall": "B98A5E", "Wood_basket": "C49A62", "Timber_basket": "C49A62", "Fruit_first": "C8433A",
    "Fruit_second": "8FBF3F", "Fruit_third": "8A5AA8", "Metal_bike": "3F7FB5", "Plain_tyre": "3A3C42", "Metal_box": "3D6FA8",
    "Cloth_flag": "E2574C", "Cloth_flag2": "F7C948", "Cloth_flag3": "4FA3C7", "Cloth_flag4": "7CB85C", "Plain_cord": "6B5A4A",
    "Plain_white": "FFF8EA", "Stone_water": "D8CBB6", "Plain_water": "D8CBB6", "Water_basin": "7CC4DE", "Cloth_linen": "F6F0E2",
    "Cloth_linen2": "9CCBE6", "Cloth_linen3": "F2A38B"}

SIZE = 1.3 / 280        # metres per unit of tools/people. Sellers are larger than other people, because only half of them is visible

def shape(): return Shape(dict(COLOURS))


def lantern(s, y, radius, corners, top):
    """The glass of a street lamp with its frame and its roof. The glass is warmer at the bottom, where the flame is."""
    high, widest = 0.5, radius * top
    s.post("Metal_post", 0, y - 0.07, 0, radius * 1.25, 0.08, corners, lid=False, smooth=False)
    s.post("Light_lamp", 0, y, 0, radius, high, corners, top, [(1.0, 0.86, 0.56)] * 2 + [1.0] * 2, lid=False)
    def corner(i, r, h): return (r * math.sin(i * math.tau / corners), y + h, r * math.cos(i * math.tau / corners))
    for i in range(corners):
        low, up = ([corner(k, r * 1.04, h) for k in (i, i + 1)] for r, h in ((radius, 0), (widest, high)))
        def between(ends, part): return tuple(a + (b - a) * part for a, b in zip(*ends))
        for a, b in ((0, 0.13), (0.87, 1)): s.face("Metal_post", [between(low, a), between(low, b), between(up, b), between(up, a)])
    s.post("Metal_post", 0, y + high, 0, widest * 1.35, 0.24, corners, 0.24, lid=False, smooth=False)
    s.post("Metal_post", 0, y + high + 0.24, 0, widest * 0.32, 0.2, 3, 0.3, lid=False)


def hanging_lantern(s, x, top, z):
    """A smaller lantern for the arm of a lamp on a wall. `top` is the height of the arm."""
    small = shape()
    lantern(small, 0, 0.15, 4, 1.65)
    s.add(small, x, top - 0.74, z, size=0.82)


def lamp(baskets=False):
    s = shape()
    if baskets:
        s.box("Metal_post", 0, 2.72, 0, 1.0, 0.06, 0.06, "fbtu")
        for x in (-0.5, 0.5): crown(s, "Blossom_basket", x, 2.5, 0, 0.62, 0.52, int(x * 4), 0.12, 0, 0.75)
    s.post("Metal_post", 0, 0, 0, 0.18, 0.5, 6, 0.6)
    s.post("Metal_post", 0, 0.5, 0, 0.07, 3.0, 5, 0.8, lid=False)
    lantern(s, 3.5, 0.15, 4, 1.65)
    return s


def bench():
    s = shape()
    for x in (-0.75, 0.75): s.box("Metal_foot", x, 0, 0, 0.08, 0.5, 0.5, "flr")
    s.box("Wood_bench", 0, 0.48, 0.02, 1.9, 0.08, 0.55, "ftlr")
    s.box("Wood_bench", 0, 0.68, -0.28, 1.9, 0.45, 0.07)
    return s


def parasol(s):
    """The striped parasol of a café table."""
    s.post("Plain_white", 0, 0.8, 0, 0.03, 1.75, 5, lid=False)
    rim = [(1.0 * math.sin(i * math.tau / 10), 2.12, 1.0 * math.cos(i * math.tau / 10)) for i in range(11)]
    for i, (a, b) in enumerate(zip(rim, rim[1:])):
        cloth, tip = "Cloth_white" if i % 2 else "Cloth_awning", (0, 2.58, 0)
        low = [(x * 1.02, 1.98, z * 1.02) for x, _, z in (a, b)]
        s.face(cloth, [a, b, tip]); s.face(cloth, [*low, b, a], 0.94)
        s.face("Cloth_awning", [b, a, tip], 0.62, [(0, -1, 0)] * 3)
    s.post("Cloth_awning", 0, 0.8, 0, 0.07, 0.1, 5)


def table(shaded=True):
    """A café table with two chairs, and with a parasol if it isn't under an awning."""
    s = shape()
    if shaded: parasol(s)
    s.post("Metal_foot", 0, 0, 0, 0.2, 0.04, 8)
    s.post("Metal_foot", 0, 0, 0, 0.05, 0.74, 5, lid=False)
    s.post("Plain_white", 0, 0.74, 0, 0.46, 0.05, 12)
    for side in (-1, 1):
        x = side * 0.78
        for dx in (-0.18, 0.18):
            for z in (-0.18, 0.18): s.box("Metal_foot", x + dx, 0, z, 0.045, 0.45, 0.045, "fblr")
        s.box("Cloth_awning", x, 0.45, 0, 0.44, 0.06, 0.44)
        for z in (-0.18, 0.18): s.box("Metal_foot", x + side * 0.2, 0.5, z, 0.04, 0.2, 0.04, "fblr")
        s.box("Cloth_awning", x + side * 0.2, 0.68, 0, 0.05, 0.32, 0.44, "fblrtu", top=0.86)
    return s


def ball(s, material, x, y, z, radius, high=None, corners=6, shade=(0.55, 0.85, 1.0)):
    """A ball without a lower side, because that is not visible."""
    high = high or radius
    rings = [[(x + radius * math.cos(h) * math.sin(i * math.tau / corners), y + high * math.sin(h), z + radius * math.cos(h) * math.cos(i * math.tau / corners))
        for i in range(corners)] for h in (-0.35, 0.65)]
    top = (x, y + high, z)
    out = lambda p: unit((p[0] - x, (p[1] - y) * radius / high, p[2] - z))
    for i in range(corners):
        j = (i + 1) % corners
        low, up = (rings[0][i], rings[0][j]), (rings[1][j], rings[1][i])
        s.face(material, [*low, *up], [shade[0], shade[0], shade[1], shade[1]], [out(p) for p in (*low, *up)])
        s.face(material, [up[1], up[0], top], [shade[1], shade[1], shade[2]], [out(p) for p in (up[1], up[0], top)])


class Seller(Person):
    """A person with even fewer corners than the simplified people, because it is never close to the camera."""
    def pick(self, fine, low): return math.ceil(low * 2 / 3)


def head(s, x, y, z):
    """A head with the face of the other people. (x, y, z) is its middle."""
    skin, hair = COLOURS["Plain_skin"], COLOURS["Plain_hair"]
    figure = Seller(skin=skin)
    def face(material, corners, shade=1.0, normals=None):
        points = [(p[0], p[1] - figure.head.middle, p[2]) for p in corners]
        s.face(material, [(x + a * SIZE, y + b * SIZE, z + c * SIZE) for a, b, c in points], shade, normals or [unit(p) for p in points])

    around, rows = (0, 30, 62, 110, 180, 250, 298, 330), (-62, -28, 8, 45)
    skull = [[figure.head(turn, rise).tolist() for turn in around] for rise in rows]
    for i in range(len(around)):
        j = (i + 1) % len(around)
        face("Plain_skin", [skull[0][j], skull[0][i], figure.head(0, -90).tolist()], 0.9)
        for low, up in zip(skull, skull[1:]): face("Plain_skin", [low[i], low[j], up[j], up[i]])

    figure.face(brow=hair)
    nose = figure.head.face(0, -9.5).tolist()
    for corners, colour in figure.find_visible_triangles():
        normal = get_normal(corners)
        if normal[2] < 0.25: continue                        # hidden, or the edge of an eyebrow
        if colour == skin: face("Plain_skin", corners, 0.95, [unit(minus(p, nose)) for p in corners])
        elif colour == hair: face("Plain_hair", corners)
        else: face("Plain_face", corners, rgb(colour))


def person(s, x, y, z, clothes):
    """A person behind a counter, from the hips up."""
    s.post(clothes, x, y, z, 0.2, 0.5, 6, 1.1, [0.75, 0.75, 1, 1], lid=False)
    ball(s, clothes, x, y + 0.5, z, 0.235, 0.13, shade=(1, 1, 1))
    for side in (-1, 1): s.post(clothes, x + side * 0.27, y + 0.16, z + 0.05, 0.06, 0.4, 4, 1.15)
    head(s, x, y + 0.83, z)
    ball(s, "Plain_hair", x, y + 0.9, z - 0.03, 0.205, 0.17, 7, (0.8, 0.95, 1))


def stall(fruits):
    """A market stall: a counter with baskets of fruit under a striped roof. It leaves room for the sills of the house behind it."""
    s = shape()
    s.box("Wood_stall", 0, 0, 0.22, 2.7, 0.95, 0.9, "fblrt", [0.8, 0.8, 1, 1])
    for x in (-1.35, 1.35): s.box("Timber_stall", x, 0, 0.84, 0.09, 2.15, 0.09, "flr")
    for i in range(8):
        a, b = -1.5 + i * 0.375, -1.5 + (i + 1) * 0.375
        cloth = "Cloth_white" if i % 2 else "Cloth_awning"
        s.face(cloth, [(a, 2.1, 1.07), (b, 2.1, 1.07), (b, 2.6, -0.5), (a, 2.6, -0.5)])
        s.scallop(cloth, a, b, 2.1, 1.07, 0.93)
    s.face("Cloth_awning", [(1.5, 2.08, 1.07), (-1.5, 2.08, 1.07), (-1.5, 2.57, -0.5), (1.5, 2.57, -0.5)], 0.6)
    person(s, 0.35, 0.75, -0.1, "Cloth_apron")
    for i, fruit in enumerate(fruits):
        x = (i - 1) * 0.86
        s.box("Wood_basket", x, 0.95, 0.34, 0.74, 0.16, 0.62, "flr", top=1.1)
        for y, z, places in ((1.08, 0.49, (-0.24, 0, 0.24)), (1.22, 0.3, (-0.14, 0.14))):
            for at in places: ball(s, fruit, x + at, y, z + 0.02 * math.sin(9 * at + i), 0.16)
    return s


def baskets():
    s = shape()
    for i, (x, z, fruit) in enumerate(((-0.45, 0, "Fruit_first"), (0.25, 0.06, "Fruit_second"), (0.9, -0.02, "Fruit_third"))):
        s.post("Timber_basket", x, 0, z, 0.24, 0.34, 7, 1.25, [0.7, 0.7, 1, 1], lid=False, smooth=False)
        for a in range(3): ball(s, fruit, x + 0.14 * math.sin(a * math.tau / 3 + i), 0.36, z + 0.14 * math.cos(a * math.tau / 3 + i), 0.15)
        ball(s, fruit, x, 0.5, z, 0.13)
    return s


def board(s, material, outline, z, deep, shade=1.0):
    """An upright board. Its outline is given in x and y, anticlockwise. Obtuse corners are shaded as round ones."""
    n = len(outline)
    edges = [unit((y1 - y0, x0 - x1, 0)) for (x0, y0), (x1, y1) in zip(outline, outline[1:] + outline[:1])]
    def out(corner, edge):
        other = edges[corner - 1] if edge == corner else edges[corner % n]
        blunt = sum(a * b for a, b in zip(edges[edge], other)) > 0.6
        return unit(tuple(a + b for a, b in zip(edges[edge], other))) if blunt else edges[edge]
    front, back = ([(x, y, z + side * deep / 2) for x, y in outline] for side in (1, -1))
    s.face(material, front, shade); s.face(material, back[::-1], shade)
    for i in range(n):
        j, here, there = (i + 1) % n, out(i, i), out(i + 1, i)
        s.face(material, [front[i], back[i], back[j], front[j]], shade, [here, here, there, there])


def arc(x, y, radius, corners, first=0.0, last=math.tau):
    """Returns points on a circle or on an arc."""
    steps = corners if last - first >= math.tau else corners - 1
    return [(x + radius * math.cos(first + i * (last - first) / steps), y + radius * math.sin(first + i * (last - first) / steps))
        for i in range(corners)]


def bar(s, material, x0, y0, x1, y1, thick):
    n = math.hypot(x1 - x0, y1 - y0); u, v = (y1 - y0) / n * thick / 2, (x0 - x1) / n * thick / 2
    board(s, material, [(x0 + u, y0 + v), (x1 + u, y1 + v), (x1 - u, y1 - v), (x0 - u, y0 - v)], 0, thick)


def bicycle():
    s = shape()
    for x in (-0.52, 0.52):
        outer, inner = arc(x, 0.35, 0.35, 12), arc(x, 0.35, 0.285, 12)
        for i in range(12):
            j = (i + 1) % 12
            for side in (1, -1):
                s.face("Plain_tyre", [(*p, side * 0.022) for p in (outer[i], outer[j], inner[j], inner[i])][::side])
            for a, b, side in ((outer[i], outer[j], 1), (inner[j], inner[i], -1)):
                here, there = (unit((side * (u - x), side * (v - 0.35), 0)) for u, v in (a, b))
                s.face("Plain_tyre", [(*a, 0.022), (*a, -0.022), (*b, -0.022), (*b, 0.022)], 1.0, [here, here, there, there])
        for turn in (0.3, 0.3 + math.pi / 2):
            bar(s, "Plain_white", x - 0.29 * math.cos(turn), 0.35 - 0.29 * math.sin(turn), x + 0.29 * math.cos(turn), 0.35 + 0.29 * math.sin(turn), 0.012)
    for ends in ((-0.52, 0.35, -0.2, 0.75), (-0.05, 0.3, -0.22, 0.86), (-0.05, 0.3, 0.36, 0.8), (-0.2, 0.75, 0.36, 0.8),
            (0.52, 0.35, 0.34, 1.0), (-0.52, 0.35, -0.05, 0.3)): bar(s, "Metal_bike", *ends, 0.045)
    s.box("Plain_tyre", -0.24, 0.86, 0, 0.28, 0.06, 0.15)
    s.box("Metal_foot", 0.3, 1.0, 0, 0.06, 0.05, 0.5, "fbltr")
    s.box("Wood_basket", 0.58, 0.78, 0, 0.26, 0.22, 0.3, "fblrt", top=1.2)
    return s


def scooter():
    s = shape()
    for x in (-0.45, 0.5):
        board(s, "Plain_tyre", arc(x, 0.2, 0.2, 12), 0, 0.11)
        board(s, "Plain_white", arc(x, 0.2, 0.09, 8), 0, 0.13)
    board(s, "Metal_bike", [(-0.8, 0.4), (-0.74, 0.27), (-0.6, 0.2), (-0.1, 0.2), (0.02, 0.32), (0.0, 0.56), (-0.12, 0.66), (-0.55, 0.66), (-0.72, 0.56)], 0, 0.36)
    board(s, "Wood_bench", [(-0.64, 0.66), (0.0, 0.66), (-0.02, 0.73), (-0.1, 0.77), (-0.5, 0.77), (-0.62, 0.74)], 0, 0.27)
    s.box("Metal_bike", 0.16, 0.2, 0, 0.42, 0.07, 0.36)
    board(s, "Metal_bike", [(0.3, 0.2), (0.38, 0.2), (0.33, 0.98), (0.24, 0.98)], 0, 0.4)
    board(s, "Metal_bike", arc(0.5, 0.21, 0.25, 7, 0.15, 2.8), 0, 0.17)
    board(s, "Metal_bike", arc(0.31, 1.0, 0.1, 8), 0, 0.2)
    board(s, "Light_lamp", arc(0.37, 1.0, 0.065, 6), 0, 0.13)
    s.box("Metal_foot", 0.26, 1.02, 0, 0.06, 0.05, 0.66, "fblrtu")
    return s


def bay():
    """Paved ground beside the road, for a van."""
    s = shape()
    s.box("Stone_base", 0, 0, 0, 6.6, 0.23, 3.6, "fblrt")
    return s


def letter_box():
    """An eight-sided letter box. Its slot and the picture of a letter extend over the two front sides."""
    s = shape()
    s.post("Metal_foot", 0, 0, 0, 0.23, 0.1, 8)
    s.post("Metal_box", 0, 0.1, 0, 0.2, 0.95, 8, lid=False)
    s.post("Metal_box", 0, 1.05, 0, 0.25, 0.06, 8, lid=False)
    s.post("Metal_box", 0, 1.11, 0, 0.25, 0.12, 8, 0.45)
    for side in (-1, 1):
        def face(material, corners, out=0.004):
            s.face(material, [(side * u, v, 0.2 + out - 0.414 * u) for u, v in corners][::side])
        face("Plain_tyre", [(0, 0.84), (0.12, 0.84), (0.12, 0.89), (0, 0.89)])
        face("Plain_white", [(0, 0.56), (0.12, 0.56), (0.12, 0.74), (0, 0.74)])
        face("Metal_box", [(0, 0.63), (0.12, 0.715), (0.12, 0.74), (0, 0.655)], 0.008)
    return s


def bunting(wide, drop, flags=15):
    """Small flags on a cord across the street, along x."""
    s = shape()
    high = lambda t: -drop * 4 * t * (1 - t)
    for i in range(flags):
        a, b = i / flags, (i + 1) / flags
        x0, x1, y0, y1 = (a - 0.5) * wide, (b - 0.5) * wide, high(a), high(b)
        cloth = ("Cloth_flag", "Cloth_white", "Cloth_flag3", "Cloth_flag2", "Cloth_flag4")[i % 5]
        flag = [(x0 + 0.06, y0, 0), ((x0 + x1) / 2, (y0 + y1) / 2 - 0.62, 0.05), (x1 - 0.06, y1, 0)]
        s.face(cloth, flag); s.face(cloth, flag[::-1], 0.9)
        cord = [(x0, y0, 0), (x1, y1, 0), (x1, y1 + 0.04, 0), (x0, y0 + 0.04, 0)]
        s.face("Plain_cord", cord); s.face("Plain_cord", cord[::-1])
    return s


def lanterns(wide, drop, count=6):
    """Paper lanterns on a cord."""
    s = shape()
    high = lambda t: -drop * 4 * t * (1 - t)
    for i in range(count + 1):
        a, b = i / (count + 1), (i + 1) / (count + 1)
        cord = [((a - 0.5) * wide, high(a), 0), ((b - 0.5) * wide, high(b), 0), ((b - 0.5) * wide, high(b) + 0.04, 0),
                ((a - 0.5) * wide, high(a) + 0.04, 0)]
        s.face("Plain_cord", cord); s.face("Plain_cord", cord[::-1])
        if i < count:
            crown(s, ("Cloth_flag", "Cloth_flag2", "Cloth_white", "Cloth_flag3")[i % 4], (b - 0.5) * wide, high(b) - 0.3, 0, 0.5, 0.56, i,
                0, 0, 0.85)
    return s


def washing(wide=4.7):
    """A washing line across an alley."""
    s = shape()
    cord = [(-wide / 2, 0, 0), (wide / 2, 0, 0), (wide / 2, 0.04, 0), (-wide / 2, 0.04, 0)]
    s.face("Plain_cord", cord); s.face("Plain_cord", cord[::-1])
    x = -wide / 2 + 0.4
    for i, (w, h) in enumerate(((0.75, 0.95), (0.5, 0.7), (0.9, 1.1), (0.45, 0.6), (0.7, 0.9))):
        cloth = ("Cloth_linen", "Cloth_linen2", "Cloth_linen", "Cloth_linen3", "Cloth_linen2")[i]
        sheet = [(x, -h, 0.08), (x + w, -h, 0.08), (x + w, 0, 0), (x, 0, 0)]
        s.sheet(cloth, sheet)
        x += w + 0.12
    return s


def fountain(high=True):
    """A fountain with a round basin. The low variant doesn't block the view and has flowers in its bowl."""
    s = shape()
    s.post("Stone_water", 0, 0, 0, 1.25, 0.55, 12, 1.0, lid=False, smooth=False)
    rim = [(r * math.sin(i * math.tau / 12), 0.55, r * math.cos(i * math.tau / 12)) for r in (1.25, 1.05) for i in range(12)]
    for i in range(12): s.face("Stone_water", [rim[i], rim[(i + 1) % 12], rim[12 + (i + 1) % 12], rim[12 + i]])
    for (x0, y, z0), (x1, _, z1) in zip(rim[12:], rim[13:] + rim[12:13]):
        s.face("Stone_water", [(x1, 0.42, z1), (x0, 0.42, z0), (x0, y, z0), (x1, y, z1)], 0.8)
    s.face("Water_basin", [(x, 0.42, z) for x, _, z in rim[12:]])
    s.post("Plain_water", 0, 0.3, 0, 0.2, 0.75, 8)
    s.post("Plain_water", 0, 1.05, 0, 0.3, 0.18, 8, 2.0)
    if high:
        s.post("Water_basin", 0, 1.2, 0, 0.45, 0.04, 8)
        s.post("Plain_water", 0, 1.2, 0, 0.12, 0.7, 6)
        s.post("Plain_water", 0, 1.9, 0, 0.18, 0.12, 8, 1.9)
        s.post("Water_basin", 0, 2.0, 0, 0.07, 0.6, 5, 0.2)
    else: crown(s, "Blossom_basket", 0, 1.3, 0, 1.25, 0.6, 2, 0.1, 1, 0.75)
    return s


def kiosk():
    s = shape()
    s.post("Metal_box", 0, 0, 0, 1.0, 1.0, 6, smooth=False)
    s.post("Wood_stall", 0, 1.0, 0, 1.15, 0.1, 6, smooth=False)
    for i in range(6):
        a = (i + 0.0) * math.tau / 6
        s.box("Plain_white", math.sin(a) * 0.95, 1.1, math.cos(a) * 0.95, 0.12, 1.2, 0.12)
    s.post("Cloth_awning", 0, 2.3, 0, 1.5, 1.0, 6, 0.08, smooth=False)
    s.post("Plain_white", 0, 2.2, 0, 1.5, 0.1, 6, smooth=False)
    s.post("Plain_white", 0, 3.28, 0, 0.1, 0.3, 5, 0.2)
    return s


def boat(sail=False):
    """A boat along x."""
    s = shape()
    hull = [(-2.0, 0.25), (-1.2, 0.72), (0.8, 0.72), (2.2, 0.0), (0.8, -0.72), (-1.2, -0.72), (-2.0, -0.25)]
    for (x0, z0), (x1, z1) in zip(hull, hull[1:] + hull[:1]):
        s.face("Wood_hull", [(x0 * 0.85, -0.1, z0 * 0.7), (x1 * 0.85, -0.1, z1 * 0.7), (x1, 0.55, z1), (x0, 0.55, z0)], [0.75, 0.75, 1, 1])
        s.face("Wood_bench", [(x0 * 0.92, 0.55, z0 * 0.84), (x1 * 0.92, 0.55, z1 * 0.84), (x1 * 0.85, 0.2, z1 * 0.7), (x0 * 0.85, 0.2, z0 * 0.7)],
                0.75)
        s.face("Plain_white", [(x0, 0.55, z0), (x1, 0.55, z1), (x1 * 0.92, 0.55, z1 * 0.84), (x0 * 0.92, 0.55, z0 * 0.84)])
    s.face("Wood_bench", [(x * 0.92, 0.3, z * 0.84) for x, z in hull], 0.8)
    for x in (-0.9, 0.4): s.box("Wood_bench", x, 0.36, 0, 0.35, 0.08, 1.2, "flrt")
    if sail:
        s.post("Wood_bench", 0.2, 0.3, 0, 0.06, 2.3, 4, lid=False)
        for corners in ([(0.1, 0.8, 0), (0.1, 2.5, 0), (-1.5, 0.8, 0.12)], [(0.3, 0.8, 0), (1.6, 0.8, 0.1), (0.3, 2.3, 0)]):
            s.sheet("Cloth_white", corners)
    return s

def pinwheel():
    """A pinwheel that turns about z. The origin is its centre."""
    s = shape()
    for i in range(6):
        a, b = (i * math.tau / 6 + t for t in (0, 0.55))
        for turn in (1, -1):
            s.face(("Cloth_flag", "Cloth_flag2", "Cloth_flag3")[i % 3], [(0, 0, 0), (0.5 * math.cos(a), 0.5 * math.sin(a), 0.06),
                    (0.42 * math.cos(b), 0.42 * math.sin(b), 0)][::turn])
    s.post("Plain_white", 0, -0.05, 0.05, 0.05, 0.1, 4)
    return s


def barber_pole():
    """A barber's pole along z, about which it turns. The game places it upright."""
    s = shape()
    def ring(row, radius=0.13, z=None):
        return [(radius * math.cos(a), radius * math.sin(a), row * 0.14 - 0.56 if z is None else z) for a in ((i + row / 2) * math.tau / 8 for i in range(8))]
    for row in range(8):
        low, up = ring(row), ring(row + 1)
        for i in range(8):
            j = (i + 1) % 8
            corners = [low[i], low[j], up[j], up[i]]
            s.face(("Plain_red", "Plain_white", "Plain_blue", "Plain_white")[i // 2], corners, 1.0, [unit((x, y, 0)) for x, y, _ in corners])
    for z in (-0.62, 0.54):                                 # its holders reach the wall
        low, up = ring(0, 0.19, z), ring(0, 0.19, z + 0.08)
        for i in range(8): s.face("Metal_foot", [low[i], low[(i + 1) % 8], up[(i + 1) % 8], up[i]])
        s.face("Metal_foot", up)
        s.face("Metal_foot", low[::-1])
    return s


COLOURS["Blossom_basket"] = "EE6A8C"
COLOURS["Plain_skin"], COLOURS["Plain_face"], COLOURS["Plain_hair"], COLOURS["Cloth_apron"] = "F0C29C", "FFFFFF", "6B4632", "F6F0E2"
COLOURS["Wood_hull"] = "3F7FB5"
COLOURS["Plain_red"], COLOURS["Plain_blue"] = COLOURS["Cloth_flag"], COLOURS["Cloth_flag3"]


def pieces():
    street = 2.7 / 0.28
    return {
        "lamp": lamp(), "lamp_flowers": lamp(True), "bench": bench(), "table": table(), "table_plain": table(False),
        "stall_01": stall(["Fruit_first", "Fruit_second", "Fruit_third"]),
        "stall_02": stall(["Fruit_second", "Fruit_first", "Fruit_second"]), "baskets": baskets(),
        "bicycle": bicycle(), "scooter": scooter(), "letter_box": letter_box(), "bay": bay(), 
        "pinwheel": pinwheel(), "barber_pole": barber_pole(), "bunting": bunting(street, 0.9), "lanterns": lanterns(street, 0.8),
        "lanterns_small": lanterns(4.6, 0.35, 4), "washing": washing(), "fountain": fountain(), "basin": fountain(False),
        "kiosk": kiosk(), "boat_01": boat(), "boat_02": boat(True)}
