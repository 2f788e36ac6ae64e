"""Houses, measured in metres. The street side is z = 0 and looks towards +z; the origin is the middle of its foot."""
import math
from shapes import Shape

FLOOR, DEEP, PLINTH = 3.0, 8.0, 0.5

COLOURS = {
    "Plaster_wall": "F3CB6B", "Plaster_trim": "FFF6E4", "Stone_foot": "A79C90", "Wood_shutter": "3F7F78", "Wood_door": "A8473A",
    "Glass_window": "7FA9C4", "Tile_roof": "C8664A", "Brick_chimney": "B5674E", "Metal_rail": "3B3F4A", "Cloth_awning": "D2483F",
    "Cloth_white": "FFF8EA", "Wood_shop": "2F5D6B", "Leaf_box": "5E9A45", "Plain_flower": "E8587A", "Wood_beam": "6B4632", "Plain_sign": "F0D9A8"}


def shape(): return Shape(dict(COLOURS))


def window(s, x, y, wide=1.0, high=1.5, shutters=True, flowers=False, arched=False):
    s.box("Plaster_trim", x, y - 0.12, 0.03, wide + 0.3, high + 0.27, 0.06, "flrt")
    s.face("Glass_window", [(x - wide / 2, y, 0.075), (x + wide / 2, y, 0.075), (x + wide / 2, y + high, 0.075), (x - wide / 2, y + high, 0.075)], [0.85, 0.85, 0.6, 0.6])
    for low, up, left, right in ((0, 1, -0.035, 0.035), (0.6, 0.65, -wide / 2, wide / 2)):
        s.face("Plaster_trim", [(x + left, y + high * low, 0.09), (x + right, y + high * low, 0.09), (x + right, y + high * up, 0.09), (x + left, y + high * up, 0.09)], 0.95)
    s.box("Plaster_trim", x, y - 0.2, 0.12, wide + 0.44, 0.1, 0.24, "ftu")
    if arched:
        s.face("Plaster_trim", [(x - wide / 2 - 0.15, y + high + 0.15, 0.06), (x + wide / 2 + 0.15, y + high + 0.15, 0.06), (x + wide * 0.3, y + high + 0.42, 0.06), (x - wide * 0.3, y + high + 0.42, 0.06)])
    if shutters:
        for side in (-1, 1):
            s.box("Wood_shutter", x + side * (wide / 2 + 0.38), y - 0.04, 0.05, 0.46, high + 0.08, 0.1, "ft" + ("r" if side > 0 else "l"))
    if flowers:
        s.box("Wood_beam", x, y - 0.12, 0.33, wide + 0.1, 0.2, 0.26, "flru", 0.9)
        s.box("Leaf_box", x, y + 0.08, 0.33, wide + 0.2, 0.16, 0.36, "flrt", top=0.8)
        for i in range(4):
            at = x + (i - 1.5) * wide * 0.27
            s.box("Plain_flower", at, y + 0.15 + 0.05 * (i % 2), 0.36, 0.2, 0.15, 0.3, "ft", top=0.5)


def door(s, x, wide=1.15, high=2.3, light=True):
    s.box("Plaster_trim", x, 0, 0.05, wide + 0.4, high + 0.65, 0.1, "flrt")
    s.face("Wood_door", [(x - wide / 2, 0.12, 0.115), (x + wide / 2, 0.12, 0.115), (x + wide / 2, high, 0.115), (x - wide / 2, high, 0.115)], [0.75, 0.75, 1, 1])
    if light: s.face("Glass_window", [(x - wide / 2, high + 0.08, 0.115), (x + wide / 2, high + 0.08, 0.115), (x + wide / 2, high + 0.45, 0.115), (x - wide / 2, high + 0.45, 0.115)], 0.7)
    s.box("Stone_foot", x, 0, 0.3, wide + 0.5, 0.14, 0.6, "flrt")


def awning(s, x, y, wide, out=1.15, drop=0.6, stripes=8):
    """Striped cloth over a shop window; `y` is the upper edge."""
    step = wide / stripes
    for i in range(stripes):
        a, b = x - wide / 2 + i * step, x - wide / 2 + (i + 1) * step
        cloth = "Cloth_white" if i % 2 else "Cloth_awning"
        s.face(cloth, [(a, y - drop, out), (b, y - drop, out), (b, y, 0.1), (a, y, 0.1)])
        s.face(cloth, [(a, y - drop - 0.22, out), (b, y - drop - 0.22, out), (b, y - drop, out), (a, y - drop, out)], 0.92)
    a, b = x - wide / 2, x + wide / 2
    s.face("Cloth_awning", [(a, y - 0.03, 0.1), (b, y - 0.03, 0.1), (b, y - drop - 0.03, out), (a, y - drop - 0.03, out)], 0.5)


def shop_front(s, wide, awnings=True):
    """Ground floor with two panes and a glass door between them."""
    s.box("Wood_shop", 0, 0, 0.06, wide - 0.5, 2.75, 0.12, "flrt")
    pane = (wide - 2.5) / 2
    for side in (-1, 1):
        x = side * (0.85 + pane / 2)
        s.face("Glass_window", [(x - pane / 2, 0.65, 0.135), (x + pane / 2, 0.65, 0.135), (x + pane / 2, 2.25, 0.135), (x - pane / 2, 2.25, 0.135)], [1, 1, 0.6, 0.6])
        s.box("Plaster_trim", x, 0.53, 0.2, pane + 0.1, 0.1, 0.2, "ftu")
    s.face("Glass_window", [(-0.5, 0.25, 0.135), (0.5, 0.25, 0.135), (0.5, 2.25, 0.135), (-0.5, 2.25, 0.135)], [0.8, 0.8, 0.55, 0.55])
    s.box("Stone_foot", 0, 0, 0.35, 1.4, 0.14, 0.5, "flrt")
    s.box("Plain_sign", 0, 2.4, 0.13, wide - 0.8, 0.42, 0.14, "flrtu")
    if awnings: awning(s, 0, 2.55, wide - 0.7)


def balcony(s, x, y, wide=2.1):
    s.box("Plaster_trim", x, y - 0.14, 0.45, wide, 0.14, 0.9, "flrtu")
    s.box("Metal_rail", x, y + 0.85, 0.87, wide, 0.06, 0.05, "ftu")
    for side in (-1, 1): s.box("Metal_rail", x + side * wide / 2, y + 0.85, 0.45, 0.05, 0.06, 0.9, "lrt")
    for i in range(9):
        at = x + (i / 8 - 0.5) * (wide - 0.05)
        s.face("Metal_rail", [(at - 0.025, y, 0.87), (at + 0.025, y, 0.87), (at + 0.025, y + 0.85, 0.87), (at - 0.025, y + 0.85, 0.87)])
        s.face("Metal_rail", [(at + 0.025, y, 0.86), (at - 0.025, y, 0.86), (at - 0.025, y + 0.85, 0.86), (at + 0.025, y + 0.85, 0.86)])


def beams(s, wide, floors):
    """Half-timbering over the upper floors."""
    for floor in range(1, floors):
        y = floor * FLOOR
        for i in range(5):
            x = (i / 4 - 0.5) * (wide - 0.2)
            s.face("Wood_beam", [(x - 0.1, y, 0.03), (x + 0.1, y, 0.03), (x + 0.1, y + FLOOR, 0.03), (x - 0.1, y + FLOOR, 0.03)])
        for h in (0.08, 0.75):
            s.face("Wood_beam", [(-wide / 2, y + h, 0.035), (wide / 2, y + h, 0.035), (wide / 2, y + h + 0.18, 0.035), (-wide / 2, y + h + 0.18, 0.035)])


def front(s, wide, floors, columns, ground="door", shutters=True, flowers=(), balconies=(), timber=False, arched=False, awnings=True, trim=True):
    """One street side: wall, windows, doors. The parts of a house that has several are made one by one."""
    top = floors * FLOOR
    a = wide / 2
    for floor in range(floors):
        y = floor * FLOOR
        s.face("Plaster_wall", [(-a, y, 0), (a, y, 0), (a, y + FLOOR, 0), (-a, y + FLOOR, 0)], [1, 1, 0.96, 0.96] if floor < floors - 1 else [1, 1, 0.8, 0.8])
    s.box("Stone_foot", 0, 0, 0.04, wide, PLINTH, 0.08, "ft", [0.7, 0.7, 1, 1])
    if trim:
        for side in (-1, 1): s.box("Plaster_trim", side * (a - 0.14), PLINTH, 0.04, 0.28, top - PLINTH, 0.08, "flr")
        for floor in range(1, floors): s.box("Plaster_trim", 0, floor * FLOOR - 0.1, 0.06, wide, 0.2, 0.12, "ftu")
    if timber: beams(s, wide, floors)
    places = [(i + 0.5) * (wide - 0.5) / columns - (wide - 0.5) / 2 for i in range(columns)]
    if ground == "shop": shop_front(s, wide, awnings)
    for floor in range(1 if ground == "shop" else 0, floors):
        for i, x in enumerate(places):
            if floor == 0 and i == columns // 2 and ground == "door": door(s, x); continue
            if (floor, i) in balconies:
                window(s, x, floor * FLOOR + 0.3, 1.0, 2.1, shutters); balcony(s, x, floor * FLOOR + 0.2)
            else: window(s, x, floor * FLOOR + 0.95, shutters=shutters and not timber, flowers=floor in flowers, arched=arched)


def dormer(s, x, y, z):
    s.box("Plaster_trim", x, y, z - 0.7, 1.1, 1.2, 1.4, "flr")
    s.face("Glass_window", [(x - 0.38, y + 0.2, z + 0.02), (x + 0.38, y + 0.2, z + 0.02), (x + 0.38, y + 1.1, z + 0.02), (x - 0.38, y + 1.1, z + 0.02)], 0.75)
    tip = (x, y + 1.85, z + 0.1)
    s.face("Plaster_trim", [(x - 0.55, y + 1.2, z), (x + 0.55, y + 1.2, z), (x, y + 1.75, z)])
    for side in (-1, 1):
        eave, back = (x + side * 0.72, y + 1.1, z + 0.1), (x + side * 0.72, y + 1.1, z - 1.6)
        corners = [eave, back, (x, y + 1.85, z - 2.0), tip]
        s.face("Tile_roof", corners if side > 0 else corners[::-1])


def roof_along(s, wide, top, high=2.8, dormers=(), chimney=None):
    """The ridge runs along the street."""
    a, out, drop = wide / 2, 0.45, 0.25
    y = top + 0.12
    s.box("Plaster_trim", 0, top - 0.2, 0.16, wide, 0.32, 0.32, "ftu")
    ridge = (y + high, -DEEP / 2)
    s.face("Tile_roof", [(-a, y - drop, out), (a, y - drop, out), (a, *ridge), (-a, *ridge)], [0.9, 0.9, 1, 1])
    s.face("Tile_roof", [(a, y - drop, -DEEP - out), (-a, y - drop, -DEEP - out), (-a, *ridge), (a, *ridge)], [0.9, 0.9, 1, 1])
    s.box("Wood_beam", 0, y - drop - 0.1, out - 0.02, wide, 0.1, 0.04, "f")
    s.face("Wood_beam", [(a, y - drop - 0.1, out), (-a, y - drop - 0.1, out), (-a, y - 0.1, 0), (a, y - 0.1, 0)], 0.6)
    for side in (-1, 1):
        corners = [(side * a, y - 0.12, 0), (side * a, y - 0.12, -DEEP), (side * a, *ridge)]
        s.face("Plaster_wall", corners if side > 0 else corners[::-1], 0.95)
    for x in dormers: dormer(s, x, y + 0.35, -0.55)
    if chimney is not None:
        s.box("Brick_chimney", chimney, y + high * 0.55, -DEEP / 2 + 1.1, 0.75, high * 0.45 + 0.9, 0.75, "fblr")
        s.box("Plaster_trim", chimney, y + high + 0.9, -DEEP / 2 + 1.1, 0.95, 0.16, 0.95, "fblrt")


def roof_gable(s, wide, top, profile, attic=True):
    """The gable faces the street. `profile` is its outline from the left eave to the tip: (share of the half width, height)."""
    a = wide / 2
    line = [(-a * x, top + h) for x, h in profile]
    line += [(-x, h) for x, h in reversed(line) if abs(x) > 0.001]
    for (x0, h0), (x1, h1) in zip(line, line[1:]):
        if x1 - x0 < 0.001:
            outward = h1 > h0           # a step's upright edge
            corners = [(x0, h0, -0.3), (x0, h0, 0.04), (x0, h1, 0.04), (x0, h1, -0.3)]
            s.face("Plaster_trim", corners if outward else corners, 0.9)
            continue
        s.face("Plaster_wall", [(x0, top, 0), (x1, top, 0), (x1, h1, 0), (x0, h0, 0)])
        s.face("Plaster_trim", [(x0, h0 - 0.28, 0.04), (x1, h1 - 0.28, 0.04), (x1, h1, 0.04), (x0, h0, 0.04)])
        s.face("Plaster_trim", [(x0, h0, 0.04), (x1, h1, 0.04), (x1, h1, -0.3), (x0, h0, -0.3)])
    high = max(h for _, h in profile) - 0.5
    for side in (-1, 1):
        corners = [(side * a, top, -0.05), (side * a, top, -DEEP), (0, top + high, -DEEP), (0, top + high, -0.05)]
        s.face("Tile_roof", corners if side > 0 else corners[::-1], [0.9, 0.9, 1, 1])
    s.face("Plaster_wall", [(a, top, -DEEP), (-a, top, -DEEP), (0, top + high, -DEEP)], 0.9)
    s.box("Plaster_trim", 0, top - 0.14, 0.08, wide, 0.26, 0.16, "ftu")
    if attic: window(s, 0, top + 0.65, 0.9, 1.2, shutters=False, arched=True)


def sides(s, wide, top):
    """The other three walls; neighbours hide most of them."""
    s.box("Plaster_wall", 0, 0, -DEEP / 2, wide, top, DEEP, "lrb", 0.92)


GABLE = [(1, 0), (0, 3.4)]
STEPS = [(1, 0.9), (0.72, 0.9), (0.72, 1.8), (0.46, 1.8), (0.46, 2.7), (0.2, 2.7), (0.2, 3.6), (0, 3.6)]
CURVED = [(1, 0.5), (0.92, 0.95), (0.72, 1.2), (0.6, 1.7), (0.55, 2.3), (0.4, 2.75), (0.2, 3.05), (0, 3.15)]


def house(wide, floors, columns, roof="along", **look):
    s = shape()
    top = floors * FLOOR
    front(s, wide, floors, columns, **look)
    sides(s, wide, top)
    if roof == "along": roof_along(s, wide, top, dormers=[-wide * 0.24, wide * 0.24] if wide > 6 else [0], chimney=wide * 0.32)
    elif roof == "low": roof_along(s, wide, top, high=1.9, chimney=-wide * 0.3)
    else: roof_gable(s, wide, top, {"gable": GABLE, "steps": STEPS, "curved": CURVED}[roof])
    return s


CORNER, CUT = 7.2, 2.1

def corner_house(floors, ground="shop"):
    """Stands in the angle of two streets: fronts at z = 0 and x = 0, the edge between them cut off, the body towards -x and -z."""
    s = shape()
    top, wide = floors * FLOOR, CORNER - CUT
    middle = -CUT - wide / 2
    plain = shape(); front(plain, wide, floors, 2, ground="windows", flowers=(1,))
    s.add(plain, middle, 0, 0, 0)
    s.add(plain, 0, 0, middle, 90)
    edge = shape(); front(edge, CUT * 2 ** 0.5, floors, 1, ground="door", shutters=False, balconies=((1, 0),))
    s.add(edge, -CUT / 2, 0, -CUT / 2, 45)
    s.box("Plaster_wall", -CORNER / 2, 0, -CORNER / 2, CORNER, top, CORNER, "lb", 0.92)
    out = 0.4
    rim = [(-CORNER, 0 + out), (-CUT + 0.1, out), (out, -CUT + 0.1), (out, -CORNER), (-CORNER, -CORNER)]
    tip = (-CORNER * 0.55, top + 3.4, -CORNER * 0.55)
    for (x0, z0), (x1, z1) in zip(rim, rim[1:] + rim[:1]): s.face("Tile_roof", [(x0, top, z0), (x1, top, z1), tip], [0.88, 0.88, 1])
    s.face("Wood_beam", [(x, top - 0.02, z) for x, z in reversed(rim)], 0.6)
    return s


def pieces():
    """Every house of the kit by file name."""
    return {
        "house_01": house(7.6, 3, 3, flowers=(1,), balconies=((1, 1),)),
        "house_02": house(5.6, 3, 2, "steps", flowers=(1,)),
        "house_03": house(7.0, 2, 3, "along", flowers=(1,)),
        "house_04": house(6.0, 3, 2, "gable", timber=True, flowers=(1,), trim=False),
        "house_05": house(6.4, 3, 3, "curved", arched=True, shutters=False),
        "house_06": house(8.6, 3, 4, "low", arched=True, balconies=((1, 0), (1, 3))),
        "house_07": house(5.2, 2, 2, "gable", flowers=(0, 1)),
        "house_08": house(6.8, 4, 3, "along", balconies=((2, 1),)),
        "shop_01": house(7.2, 3, 3, "along", ground="shop", flowers=(2,)),
        "shop_02": house(6.2, 2, 2, "curved", ground="shop"),
        "shop_03": house(6.6, 3, 3, "steps", ground="shop", shutters=False, arched=True),
        "shop_04": house(7.4, 2, 3, "low", ground="shop", flowers=(1,)),
        "shop_05": house(6.0, 3, 2, "gable", ground="shop", timber=True, trim=False),
        "corner_01": corner_house(3), "corner_02": corner_house(2),
    }


# How much of the street each takes.
LENGTHS = {"house_01": 7.6, "house_02": 5.6, "house_03": 7.0, "house_04": 6.0, "house_05": 6.4, "house_06": 8.6, "house_07": 5.2, "house_08": 6.8,
           "shop_01": 7.2, "shop_02": 6.2, "shop_03": 6.6, "shop_04": 7.4, "shop_05": 6.0}
