"""Houses, in metres. The street side is at z = 0 and faces +z. The origin is the middle of its lower edge. A house has 150 to 250 triangles.
The shader draws the panes, so a window is a single face with a sill and shutters."""
from shapes import Shape, rgb, unit

FLOOR, DEEP, PLINTH = 3.0, 8.0, 0.5

COLOURS = {
    "Plaster_wall": "F3CB6B", "Plaster_trim": "FFF6E4", "Plaster_edge": "FFF6E4", "Stone_foot": "B0A596",
    "Wood_shutter": "3F7F78", "Timber_door": "A8473A", "Plain_door": "A8473A", "Metal_knob": "F2C14E", "Window_trim": "FFF6E4", "Tile_roof": "D0694A", "Brick_chimney": "BC6E54",
    "Metal_rail": "3B3F4A", "Cloth_awning": "D2483F", "Cloth_white": "FFF8EA", "Wood_shop": "2F5D6B", "Leaf_box": "5E9A45",
    "Blossom_flower": "E8587A", "Wood_beam": "7A4F38", "Plain_sign": "F0D9A8", "Plain_soffit": "8A6A52", "Leaf_ivy": "5B9440",
    "Metal_sign": "3B3F4A", "Plain_shop": "2F5D6B", "Plain_goods": "FFFFFF", "Plain_emblem": "FFE9B0", "Stone_wall": "E3D2B4"}


def shape(): return Shape(dict(COLOURS))


def pane(s, x, y, wide, high, z=0.05):
    """A whole window as one face. Its normals are tilted towards the corners, so that the shader can calculate the position in the window."""
    a, b = wide / 2, high
    s.face("Window_trim", [(x - a, y, z), (x + a, y, z), (x + a, y + b, z), (x - a, y + b, z)], 1.0,
           [unit(n) for n in ((-1, -1, 1), (1, -1, 1), (1, 1, 1), (-1, 1, 1))])


def flowers(s, x, y, wide, z=0.3):
    s.box("Wood_beam", x, y - 0.14, z, wide + 0.05, 0.2, 0.3, "flr")
    s.box("Leaf_box", x, y + 0.04, z + 0.02, wide + 0.15, 0.2, 0.34, "flr", 0.85)
    s.box("Blossom_flower", x, y + 0.2, z + 0.02, wide + 0.1, 0.2, 0.32, "flrt", 1.0, 0.75)


def window(s, x, y, wide=1.05, high=1.55, shutters=True, box=False, hood=False):
    """A window with frame and sill. `y` is the height of the sill. The frame is a little larger than the opening."""
    pane(s, x, y - 0.06, wide + 0.3, high + 0.24)
    s.box("Plaster_trim", x, y - 0.18, 0.1, wide + 0.5, 0.12, 0.2, "ft", 0.95)
    if hood: s.box("Plaster_trim", x, y + high + 0.2, 0.12, wide + 0.6, 0.14, 0.24, "fu")
    if shutters:
        for side in (-1, 1):
            a = x + side * (wide / 2 + 0.39)
            s.plate("Wood_shutter", a - 0.23, a + 0.23, y - 0.04, y + high + 0.08, 0.08)
    if box: flowers(s, x, y, wide)


def door(s, x, wide=1.15, high=2.3):
    s.box("Plaster_trim", x, 0, 0.05, wide + 0.45, high + 0.75, 0.1, "flr")
    s.plate("Timber_door", x - wide / 2, x + wide / 2, 0.12, high, 0.115, [0.75, 0.75, 1, 1])
    for y in (0.12, 1.05, high - 0.2): s.plate("Plain_door", x - wide / 2, x + wide / 2, y, y + 0.2, 0.14, 0.92)
    s.plate("Metal_knob", x + wide / 2 - 0.22, x + wide / 2 - 0.1, 1.1, 1.22, 0.16)
    pane(s, x, high + 0.06, wide + 0.06, 0.5, 0.12)
    s.box("Stone_foot", x, 0, 0.25, wide + 0.5, 0.14, 0.5, "flrt")


def awning(s, x, y, wide, out=1.15, drop=0.6, stripes=8):
    """Striped cloth over a shop window; `y` is the upper edge."""
    step = wide / stripes
    for i in range(stripes):
        a, b = x - wide / 2 + i * step, x - wide / 2 + (i + 1) * step
        cloth = "Cloth_white" if i % 2 else "Cloth_awning"
        s.face(cloth, [(a, y - drop, out), (b, y - drop, out), (b, y, 0.1), (a, y, 0.1)])
        s.scallop(cloth, a, b, y - drop, out, 0.94)
    a, b = x - wide / 2, x + wide / 2
    s.face("Cloth_awning", [(a, y - 0.03, 0.1), (b, y - 0.03, 0.1), (b, y - drop - 0.03, out), (a, y - drop - 0.03, out)], 0.6)


# The goods in the windows of each kind of shop, by the name of its sign. Each shop has two different goods. Each of them is a list of parts with a
# colour and an outline in metres.
LOAF = [(-0.15, 0), (0.15, 0), (0.2, 0.09), (0.15, 0.2), (0, 0.25), (-0.15, 0.2), (-0.2, 0.09)]
GOODS = {
    "loaf": ([("E09A48", LOAF)], [("FFF3DC", [(-0.16, 0), (0.16, 0), (0.16, 0.16), (-0.16, 0.16)]),
        ("F07F9C", [(-0.17, 0.14), (0.17, 0.14), (0.13, 0.26), (-0.13, 0.26)])]),
    "cup": ([("FFF8EA", [(-0.09, 0), (0.09, 0), (0.16, 0.25), (-0.16, 0.25)]), ("7A4A30", [(-0.13, 0.2), (0.13, 0.2), (0.13, 0.24), (-0.13, 0.24)])],
        [("E2574C", [(-0.13, 0), (0.13, 0), (0.13, 0.32), (-0.13, 0.32)]), ("FFE9B0", [(-0.13, 0.1), (0.13, 0.1), (0.13, 0.21), (-0.13, 0.21)])]),
    "book": tuple([(colour, [(x, 0), (x + 0.095, 0), (x + 0.095, high), (x, high)]) for colour, x, high in books] for books in (
        (("E2574C", -0.17, 0.4), ("F7C948", -0.06, 0.33), ("4FA3C7", 0.05, 0.42)), (("7CB85C", -0.17, 0.35), ("FFF3DC", -0.06, 0.42), ("B06AB8", 0.05, 0.37)))),
    "flower": tuple([("C8663F", [(-0.09, 0), (0.09, 0), (0.13, 0.17), (-0.13, 0.17)]),
        (colour, [(-0.12, 0.16), (0.12, 0.16), (0.2, 0.29), (0.1, 0.44), (-0.1, 0.44), (-0.2, 0.29)])] for colour in ("F58FB0", "FFE27A")),
    "hat": tuple([(colour, [(-0.11, 0.05), (0.11, 0.05), (0.09, high), (-0.09, high)]), (colour, [(-0.2, 0), (0.2, 0), (0.2, 0.05), (-0.2, 0.05)]),
        (band, [(-0.11, 0.05), (0.11, 0.05), (0.105, 0.1), (-0.105, 0.1)])] for colour, band, high in (("F4DFA8", "E2574C", 0.2), ("C9483F", "FFE9B0", 0.34)))}


def goods(s, x, y, wide, kind):
    """Four things for sale in the lower part of a shop window, between its bars."""
    for i, place in enumerate((-0.295, -0.115, 0.115, 0.295)):
        for level, (colour, outline) in enumerate(GOODS[kind][i % 2]):
            top = max(v for _, v in outline)
            s.face("Plain_goods", [(x + place * wide + u, y + v, 0.145 + 0.006 * level + 0.003 * (i % 2)) for u, v in outline],
                [tuple(c * (0.75 + 0.25 * v / top) for c in rgb(colour)) for _, v in outline])


def shop_front(s, wide, awnings=True, sign=None):
    """Ground floor with two big panes and a glass door between them. The goods match the sign."""
    s.box("Wood_shop", 0, 0, 0.06, wide - 0.5, 2.8, 0.12, "flr")
    big = (wide - 2.4) / 2
    for side in (-1, 1):
        x = side * (0.75 + big / 2)
        pane(s, x, 0.6, big, 1.75, 0.135)
        s.box("Plaster_trim", x, 0.5, 0.2, big + 0.1, 0.1, 0.2, "ft")
        if sign and awnings: goods(s, x, 0.73, big, sign)
    pane(s, 0, 0.2, 1.15, 2.2, 0.135)
    s.box("Plain_shop", 0, 2.42, 0.13, wide - 0.8, 0.4, 0.14, "fu", 0.92)
    for y in (2.77,) if awnings else (2.42, 2.77): s.plate("Metal_knob", 0.4 - wide / 2, wide / 2 - 0.4, y, y + 0.05, 0.205)
    if awnings: awning(s, 0, 2.55, wide - 0.7)


def hanging_sign(s, x, y, emblem):
    """A small sign like a coat of arms, on an arm with a strut, with a picture instead of letters."""
    z, crest = 0.62, [(-0.36, 0.34), (-0.36, -0.06), (-0.22, -0.3), (0, -0.42), (0.22, -0.3), (0.36, -0.06), (0.36, 0.34)]
    s.box("Metal_sign", x, y + 0.66, 0.52, 0.06, 0.06, 1.04, "lrtf")
    rim = [(x, y + 0.29 + v, z + u) for u, v in crest]
    for a, b in zip(rim, rim[1:]): s.face("Metal_knob", [(x - 0.045, *a[1:]), (x + 0.045, *a[1:]), (x + 0.045, *b[1:]), (x - 0.045, *b[1:])], 0.85)
    for side in (-1, 1):
        def face(points, material="Plain_emblem", out=0.06, size=1.12):
            corners = [(x + side * out, y + 0.29 + v * size, z + u * size) for u, v in points]
            s.face(material, corners[::-1] if side > 0 else corners)
        face(crest, "Metal_knob", 0.045, 1)
        face(crest, "Plain_shop", 0.052, 0.86)
        face([(-0.62, 0.02), (-0.55, 0.02), (-0.3, 0.35), (-0.37, 0.35)], "Metal_sign", 0.02, 1)
        if emblem == "cup":
            face([(-0.2, 0.12), (-0.14, -0.1), (-0.08, -0.14), (0.03, -0.14), (0.09, -0.1), (0.15, 0.12)])
            for part in ([(0.13, 0.04), (0.14, 0.09), (0.24, 0.09), (0.2, 0.04)], [(0.2, 0.04), (0.24, 0.09), (0.24, -0.03), (0.2, -0.01)],
                    [(0.11, -0.08), (0.12, -0.03), (0.2, -0.01), (0.24, -0.03), (0.19, -0.08)]): face(part[::-1])
            face([(-0.18, -0.2), (0.14, -0.2), (0.18, -0.165), (-0.22, -0.165)])
        elif emblem == "loaf":
            face([(-0.2, -0.12), (0.2, -0.12), (0.25, -0.02), (0.21, 0.08), (0.1, 0.14), (-0.1, 0.14), (-0.21, 0.08), (-0.25, -0.02)])
            for cut in (-0.12, 0, 0.12): face([(cut - 0.04, -0.03), (cut - 0.01, -0.03), (cut + 0.04, 0.1), (cut + 0.01, 0.1)], "Plain_shop", 0.066)
        elif emblem == "book":
            face([(-0.19, 0.12), (-0.19, -0.12), (0, -0.07), (0, 0.16)])
            face([(0, 0.16), (0, -0.07), (0.19, -0.12), (0.19, 0.12)])
            face([(-0.012, -0.08), (0.012, -0.08), (0.012, 0.16), (-0.012, 0.16)], "Plain_shop", 0.066)
        elif emblem == "hat":
            face([(-0.2, -0.1), (0.2, -0.1), (0.23, -0.03), (-0.23, -0.03)])
            face([(-0.12, -0.03), (0.12, -0.03), (0.14, 0.2), (-0.14, 0.2)])
            face([(-0.122, 0.0), (0.122, 0.0), (0.126, 0.045), (-0.126, 0.045)], "Metal_knob", 0.066)
        else: face([(0, -0.2), (0.17, 0.0), (0.18, 0.09), (0.1, 0.15), (0, 0.08), (-0.1, 0.15), (-0.18, 0.09), (-0.17, 0.0)])


def balcony(s, x, y, wide=2.1, green=True):
    s.box("Plaster_trim", x, y - 0.14, 0.42, wide, 0.14, 0.84, "flrtu")
    for i in range(7):
        at = x + (i / 6 - 0.5) * (wide - 0.06)
        s.plate("Metal_rail", at - 0.03, at + 0.03, y, y + 0.85, 0.82)
    s.box("Metal_rail", x, y + 0.82, 0.82, wide, 0.07, 0.07, "ft")
    for side in (-1, 1):
        s.box("Metal_rail", x + side * wide / 2, y + 0.82, 0.42, 0.06, 0.07, 0.84, "lrt")
        for z in (0.1, 0.34, 0.58): s.box("Metal_rail", x + side * (wide / 2 - 0.03), y, z, 0.03, 0.82, 0.06, "lr")
    if green: flowers(s, x, y + 0.62, wide - 0.3, 0.98)


def beams(s, wide, floor):
    """Half-timbering of one upper floor."""
    y = floor * FLOOR
    for i in range(5):
        x = (i / 4 - 0.5) * (wide - 0.18)
        s.plate("Wood_beam", x - 0.09, x + 0.09, y, y + FLOOR, 0.025)
    for h in (0.02, 0.72): s.plate("Wood_beam", -wide / 2, wide / 2, y + h, y + h + 0.18, 0.03)
    for side in (-1, 1):
        a, b = side * wide * 0.49, side * wide * 0.27
        corners = [(a, y + 0.85, 0.028), (a - side * 0.16, y + 0.85, 0.028), (b, y + FLOOR, 0.028), (b + side * 0.16, y + FLOOR, 0.028)]
        s.face("Wood_beam", corners[::-1] if side > 0 else corners)


def front(s, wide, floors, columns, ground="door", shutters=True, boxes=(), balconies=(), timber=False, hoods=False, awnings=True,
        trim=True, bay=None, sign=None, ivy=0):
    """The front of a house: wall, windows, doors. `boxes` are the floors with flower boxes, `balconies` are (floor, column)."""
    top, a = floors * FLOOR, wide / 2
    s.plate("Plaster_wall", -a, a, 0, top - 1.2, 0)
    s.plate("Plaster_wall", -a, a, top - 1.2, top, 0, [1, 1, 0.8, 0.8])
    s.box("Stone_foot", 0, 0, 0.04, wide, PLINTH, 0.08, "ft", [0.75, 0.75, 1, 1])
    if trim:
        for side in (-1, 1):
            s.box("Plaster_edge", side * (a - 0.13), PLINTH, 0.03, 0.26, top - PLINTH, 0.06, "f" + ("l" if side > 0 else "r"))
        s.box("Plaster_edge", 0, FLOOR - 0.1, 0.05, wide, 0.2, 0.1, "f")
    if timber:
        for floor in range(1, floors): beams(s, wide, floor)
    places = [(i + 0.5) * (wide - 0.5) / columns - (wide - 0.5) / 2 for i in range(columns)]
    if ground == "shop": shop_front(s, wide, awnings, sign)
    for floor in range(1 if ground == "shop" else 0, floors):
        for i, x in enumerate(places):
            y = floor * FLOOR
            if floor == 0 and i == columns // 2 and ground == "door": door(s, x)
            elif (floor, i) in balconies: window(s, x, y + 0.25, 1.05, 2.2, shutters); balcony(s, x, y + 0.2)
            elif bay is not None and i == bay and floor: continue
            else: window(s, x, y + 0.95, shutters=shutters and not timber, box=floor in boxes, hood=hoods and floor > 0)
    in_its_light(s)
    if bay is not None: oriel(s, places[bay], FLOOR, (floors - 1) * FLOOR)
    if sign: hanging_sign(s, -a + 0.5, 2.95, sign)
    if ivy:
        for i in range(ivy):
            x, high = a - 0.35 - i * 0.55, top * (0.85 - 0.25 * i)
            # The ivy is in front of the shutters, even when the wind moves it.
            s.face("Leaf_ivy", [(x - 0.45, 0.1, 0.13), (x + 0.35, 0.1, 0.13), (x + 0.3, high * 0.7, 0.13), (x, high, 0.13),
                    (x - 0.3, high * 0.75, 0.13)], [0.7, 0.7, 0.9, 1, 0.9])


def in_its_light(s):
    """Gives the narrow sides of everything on the wall about the same light as the wall. Otherwise the sun would light them in a street that lies in
    the shade. Plants keep more of their direction, because the shader would otherwise stretch their leaves."""
    for material, faces in s.faces.items():
        aside = 2 if material.startswith(("Leaf", "Blossom")) else 0.4
        faces[:] = [(corners, [unit((n[0] * aside, n[1], 1)) if abs(n[0]) > 0.9 else n for n in normals], shades) for corners, normals, shades in faces]


def oriel(s, x, y, high):
    """A bay window over the street, with its own small roof."""
    w, out = 1.9, 0.75
    s.box("Plaster_edge", x, y - 0.25, out / 2 + 0.025, w + 0.1, 0.3, out + 0.05, "flru")
    s.box("Plaster_wall", x, y, out / 2, w, high - 0.4, out, "flr", 0.97)
    for k in range(round(high / FLOOR)):
        pane(s, x, y + k * FLOOR + 0.7, 1.5, 1.8, out + 0.02)
        for side in (-1, 1):
            small = shape(); pane(small, 0, 0, 0.55, 1.8, 0.0)
            s.add(small, x + side * (w / 2 + 0.02), y + k * FLOOR + 0.7, out / 2 + 0.05, side * 90)
    top = y + high - 0.4
    tip = (x, top + 1.1, 0.05)
    rim = [(x - w / 2 - 0.15, 0), (x - w / 2 - 0.15, out + 0.18), (x + w / 2 + 0.15, out + 0.18), (x + w / 2 + 0.15, 0)]
    for (x0, z0), (x1, z1) in zip(rim, rim[1:]): s.face("Tile_roof", [(x0, top, z0), (x1, top, z1), tip])


def dormer(s, x, y, z):
    """A dormer window on a roof. `z` is its front."""
    pane(s, x, y, 1.1, 1.25, z)
    for side in (-1, 1):
        corners = [(x + side * 0.55, y, z), (x + side * 0.55, y + 1.25, z - 1.8), (x + side * 0.55, y + 1.25, z)]
        s.face("Plaster_trim", corners if side > 0 else corners[::-1], 0.9)
        corners = [(x + side * 0.75, y + 1.1, z + 0.16), (x + side * 0.75, y + 1.1, z - 1.6), (x, y + 1.8, z - 2.4), (x, y + 1.8, z + 0.16)]
        s.face("Tile_roof", corners if side > 0 else corners[::-1])
    s.face("Plaster_trim", [(x - 0.55, y + 1.25, z), (x + 0.55, y + 1.25, z), (x, y + 1.76, z)])


def chimney(s, x, y, high=1.9, z=-DEEP / 2 + 1.0):
    s.box("Brick_chimney", x, y, z, 0.75, high, 0.75, "fblr")
    s.box("Plaster_trim", x, y + high, z, 0.95, 0.16, 0.95, "flrt")


def roof_along(s, wide, top, high=2.8, dormers=(), smoke=None):
    """A roof whose ridge is parallel to the street."""
    a, out, y = wide / 2, 0.45, top + 0.1
    s.box("Plaster_trim", 0, top - 0.22, 0.13, wide, 0.3, 0.26, "fu", 0.95)
    ridge = (y + high, -DEEP / 2)
    s.face("Tile_roof", [(-a, y - 0.25, out), (a, y - 0.25, out), (a, *ridge), (-a, *ridge)], [0.9, 0.9, 1, 1])
    s.face("Tile_roof", [(a, y - 0.25, -DEEP - out), (-a, y - 0.25, -DEEP - out), (-a, *ridge), (a, *ridge)], [0.9, 0.9, 1, 1])
    s.face("Plain_soffit", [(-a, y - 0.25, -DEEP - out), (a, y - 0.25, -DEEP - out), (a, y - 0.1, -DEEP), (-a, y - 0.1, -DEEP)], 0.7)
    s.plate("Plain_soffit", -a, a, y - 0.37, y - 0.25, out)
    s.face("Plain_soffit", [(a, y - 0.37, out), (-a, y - 0.37, out), (-a, y - 0.1, 0), (a, y - 0.1, 0)], 0.7)
    for side in (-1, 1):
        corners = [(side * a, y - 0.12, 0), (side * a, y - 0.12, -DEEP), (side * a, *ridge)]
        s.face("Plaster_wall", corners if side > 0 else corners[::-1], 0.95)
        if high > 2.5:
            attic = shape(); pane(attic, 0, 0, 0.9, 1.1, 0.03)
            s.add(attic, side * a, top + 0.85, -DEEP / 2, side * 90)
    for x in dormers: dormer(s, x, y + 0.3, -0.5)
    if smoke is not None: chimney(s, smoke, y + high * 0.5, high * 0.5 + 0.9)


def roof_mansard(s, wide, top, dormers):
    """A mansard roof: steep below and flat above, with large dormers."""
    a, y = wide / 2, top + 0.15
    s.box("Plaster_trim", 0, top - 0.25, 0.18, wide, 0.4, 0.36, "ftu")
    lower = [(y, 0.05), (y + 2.3, -0.9), (y + 3.0, -DEEP / 2), (y + 2.3, -DEEP + 0.9), (top, -DEEP)]
    for (y0, z0), (y1, z1) in zip(lower, lower[1:]): s.face("Tile_roof", [(-a, y0, z0), (a, y0, z0), (a, y1, z1), (-a, y1, z1)])
    for side in (-1, 1):
        corners = [(side * a, h, z) for h, z in [(top, 0), *lower]]
        s.face("Plaster_wall", corners[::-1] if side > 0 else corners, 0.95)
    for x in dormers: dormer(s, x, y + 0.25, 0.0)
    chimney(s, a - 0.8, y + 2.2, 1.5)


def roof_gable(s, wide, top, profile, timber=False, attic=True):
    """A roof whose gable faces the street. `profile` is the outline from the left eave to the top: (fraction of the half width, height)."""
    a = wide / 2
    line = [(-a * x, top + h) for x, h in profile]
    line += [(-x, h) for x, h in reversed(line) if abs(x) > 0.001]
    for (x0, h0), (x1, h1) in zip(line, line[1:]):
        if x1 - x0 < 0.001:             # the vertical edge of a step
            low, up = min(h0, h1), max(h0, h1)
            corners = [(x0, low, 0.05), (x0, up, 0.05), (x0, up, -0.3), (x0, low, -0.3)]
            s.face("Plaster_trim", corners if h1 > h0 else corners[::-1], 0.9)
            continue
        s.face("Plaster_wall", [(x0, top, 0), (x1, top, 0), (x1, h1, 0), (x0, h0, 0)])
        if len(profile) > 2: s.face("Plaster_wall", [(x1, top, -0.3), (x0, top, -0.3), (x0, h0, -0.3), (x1, h1, -0.3)], 0.9)
        s.face("Plaster_trim", [(x0, h0 - 0.26, 0.05), (x1, h1 - 0.26, 0.05), (x1, h1, 0.05), (x0, h0, 0.05)])
        s.face("Plaster_trim", [(x0, h0, 0.05), (x1, h1, 0.05), (x1, h1, -0.3), (x0, h0, -0.3)])
    high = max(h for _, h in profile) - 0.5
    for side in (-1, 1):
        corners = [(side * a, top, -0.05), (side * a, top, -DEEP), (0, top + high, -DEEP), (0, top + high, -0.05)]
        s.face("Tile_roof", corners if side > 0 else corners[::-1], [0.9, 0.9, 1, 1])
    s.face("Plaster_wall", [(a, top, -DEEP), (-a, top, -DEEP), (0, top + high, -DEEP)], 0.9)
    s.box("Wood_beam" if timber else "Plaster_trim", 0, top - 0.12, 0.08, wide, 0.24, 0.16, "ftu")
    if attic: window(s, 0, top + 0.65, 0.9, 1.25, shutters=False, box=timber)


def panes(s, x, z, turn, wide, floors, foot=0.95, high=1.5):
    """Simple windows on a side that is only visible from afar. (x, z) is its middle."""
    row = shape()
    count = max(1, round(wide / 2.9))
    for floor in range(floors):
        for i in range(count): pane(row, ((i + 0.5) / count - 0.5) * wide, floor * FLOOR + foot, 1.15, high, 0.03)
    s.add(row, x, 0, z, turn)


def sides(s, wide, top):
    """The other three walls, which are mostly hidden by the neighbouring houses."""
    s.box("Plaster_wall", 0, 0, -DEEP / 2, wide, top, DEEP, "lrb", 0.95)
    panes(s, 0, -DEEP, 180, wide, round(top / FLOOR))
    for way in (-1, 1): panes(s, way * wide / 2, -DEEP / 2, way * 90, DEEP - 0.2, round(top / FLOOR))


GABLE = [(1, 0), (0, 3.4)]
STEPS = [(1, 0.9), (0.72, 0.9), (0.72, 1.8), (0.46, 1.8), (0.46, 2.7), (0.2, 2.7), (0.2, 3.6), (0, 3.6)]
CURVED = [(1, 0.5), (0.9, 1.0), (0.7, 1.2), (0.58, 2.2), (0.4, 2.75), (0, 3.15)]
BELL = [(1, 0.7), (0.62, 0.9), (0.5, 2.3), (0.62, 2.6), (0.3, 3.1), (0, 3.6)]
GABLES = {"gable": GABLE, "steps": STEPS, "curved": CURVED, "bell": BELL}


def house(wide, floors, columns, roof="along", **look):
    s = shape()
    top = floors * FLOOR
    front(s, wide, floors, columns, **look)
    sides(s, wide, top)
    if roof == "along": roof_along(s, wide, top, dormers=[-wide * 0.24, wide * 0.24] if wide > 6 else [0], smoke=wide * 0.3)
    elif roof == "low": roof_along(s, wide, top, high=1.9, smoke=-wide * 0.3)
    elif roof == "big": roof_along(s, wide, top, high=4.0, dormers=[0], smoke=wide * 0.28)
    elif roof == "mansard": roof_mansard(s, wide, top, [-wide * 0.27, wide * 0.27] if wide < 7 else [-wide * 0.32, 0, wide * 0.32])
    else: roof_gable(s, wide, top, GABLES[roof], look.get("timber", False))
    return s


CORNER, CUT = 7.2, 2.1

def corner_house(floors, turret=False, shop=False):
    """A house at the corner of two streets. Its fronts are at z = 0 and x = 0, with a cut corner between them. The house extends towards -x and -z."""
    s = shape()
    top, wide = floors * FLOOR, CORNER - CUT
    middle = -CUT - wide / 2
    plain = shape(); front(plain, wide, floors, 2, ground="shop" if shop else "windows", boxes=(1,), hoods=floors > 2)
    s.add(plain, middle, 0, 0, 0)
    s.add(plain, 0, 0, middle, 90)
    edge = shape(); front(edge, CUT * 2 ** 0.5, floors, 1, ground="door", shutters=False, balconies=((1, 0),) if not turret else ())
    s.add(edge, -CUT / 2, 0, -CUT / 2, 45)
    s.box("Plaster_wall", -CORNER / 2, 0, -CORNER / 2, CORNER, top, CORNER, "lb", 0.92)
    out = 0.4
    rim = [(-CORNER, out), (-CUT + 0.1, out), (out, -CUT + 0.1), (out, -CORNER), (-CORNER, -CORNER)]
    tip = (-CORNER * 0.55, top + 3.4, -CORNER * 0.55)
    for (x0, z0), (x1, z1) in zip(rim, rim[1:] + rim[:1]): s.face("Tile_roof", [(x0, top, z0), (x1, top, z1), tip], [0.88, 0.88, 1])
    s.face("Plain_soffit", [(x, top - 0.02, z) for x, z in reversed(rim)], 0.75)
    if turret:
        x = z = -CUT / 2 - 0.55
        s.post("Plaster_wall", x, top - 0.4, z, 1.45, 2.3, 8, smooth=False)
        s.post("Plaster_trim", x, top + 1.85, z, 1.6, 0.22, 8, smooth=False)
        s.post("Tile_roof", x, top + 2.0, z, 1.8, 3.4, 8, 0.02, smooth=False)
        s.post("Metal_knob", x, top + 5.3, z, 0.12, 0.5, 4, 0.1)
        small = shape(); window(small, 0, 0, 0.8, 1.3, shutters=False)
        for turn in (45, 0, 90):
            s.add(small, x + 1.36 * {45: .7071, 0: 0, 90: 1}[turn], top + 0.3, z + 1.36 * {45: .7071, 0: 1, 90: 0}[turn], turn)
    return s


def side_wall(ivy, floors=2, gable=False):
    """Windows for the side of a house beside a garden. The wall is part of the house."""
    s = shape()
    if gable: window(s, 0, floors * FLOOR + 0.8, 0.95, 1.3)
    for floor in range(floors):
        for x in (-2.6, 2.6) if ivy else (-2.6, 0, 2.6): window(s, x, floor * FLOOR + 0.95, 0.95, 1.4)
    if ivy:
        for x, high in ((-0.7, 4.2), (0.1, 5.6), (0.8, 4.9)):
            s.face("Leaf_ivy", [(x - 0.5, 0, 0.06), (x + 0.5, 0, 0.06), (x + 0.45, high * 0.6, 0.06), (x + 0.05, high, 0.06),
                    (x - 0.4, high * 0.7, 0.06)], [0.7, 0.7, 0.9, 1, 0.9])
    return s


def far_house():
    """A simple house for the background, 7 m wide. It is lower than all real houses, so that they hide it."""
    s = shape()
    top, a = 9.0, 3.5
    s.box("Plaster_wall", 0, 0, -3.0, 7.0, top, 6.0, "fblr")
    front = shape()
    for x in (-1.7, 1.7):
        for y in (3.9, 6.9): pane(front, x, y, 1.4, 1.7, 0.05)
    side = shape()
    for x in (-1.4, 1.4): pane(side, x, 6.3, 1.3, 1.6, 0.05)
    s.add(front)
    s.add(front, z=-6.0, turn=180)
    for x, turn in ((a, 90), (-a, -90)): s.add(side, x, 0, -3.0, turn)
    rim = [(-a, 0.2), (a, 0.2), (a, -6), (-a, -6)]
    for (x0, z0), (x1, z1) in zip(rim, rim[1:] + rim[:1]): s.face("Tile_roof", [(x0, top, z0), (x1, top, z1), (0, top + 1.5, -3)])
    return s


# For each house: its width along the street, the function that builds it, and the arguments for that.
KIT = {
    "house_01": (7.6, house, dict(floors=3, columns=3, boxes=(1,), balconies=((1, 1),))),
    "house_02": (5.6, house, dict(floors=3, columns=2, roof="steps", boxes=(1,))),
    "house_03": (7.0, house, dict(floors=2, columns=3, roof="big", boxes=(1,), ivy=2)),
    "house_04": (6.0, house, dict(floors=3, columns=2, roof="gable", timber=True, boxes=(1,), trim=False)),
    "house_05": (6.4, house, dict(floors=3, columns=3, roof="curved", shutters=False, hoods=True)),
    "house_06": (8.4, house, dict(floors=3, columns=4, roof="mansard", shutters=False, hoods=True, balconies=((1, 1), (1, 2)))),
    "house_07": (5.2, house, dict(floors=2, columns=2, roof="gable", boxes=(1,))),
    "house_08": (6.8, house, dict(floors=4, columns=3, roof="low", balconies=((2, 1),))),
    "house_09": (5.8, house, dict(floors=3, columns=2, roof="bell", bay=1, shutters=False)),
    "house_10": (6.6, house, dict(floors=3, columns=3, roof="along", bay=1)),
    "shop_01": (7.2, house, dict(floors=3, columns=3, roof="along", ground="shop", boxes=(2,), sign="loaf")),
    "shop_02": (6.2, house, dict(floors=2, columns=2, roof="curved", ground="shop", sign="cup")),
    "shop_03": (6.6, house, dict(floors=3, columns=3, roof="steps", ground="shop", shutters=False, hoods=True, sign="book")),
    "shop_04": (7.4, house, dict(floors=2, columns=3, roof="mansard", ground="shop", boxes=(1,), sign="flower")),
    "shop_05": (6.0, house, dict(floors=3, columns=2, roof="gable", ground="shop", timber=True, trim=False, sign="hat")),
    # Variants without awnings, for streets with market stalls.
    "hall_01": (7.0, house, dict(floors=3, columns=3, roof="curved", ground="shop", awnings=False, boxes=(1,), sign="loaf")),
    "hall_02": (6.2, house, dict(floors=2, columns=2, roof="steps", ground="shop", awnings=False, boxes=(1,), sign="cup")),
    "hall_03": (6.6, house, dict(floors=3, columns=2, roof="gable", ground="shop", awnings=False, timber=True, trim=False, sign="flower")),
    "hall_04": (7.4, house, dict(floors=2, columns=3, roof="mansard", ground="shop", awnings=False, hoods=True, sign="hat")),
}
LENGTHS = {name: length for name, (length, _, _) in KIT.items()}


def floors(name): return KIT[name][2]["floors"]
def has_side_gable(name): return KIT[name][2].get("roof", "along") in ("along", "big")


def has_low_projection(name):
    """Whether an oriel or a balcony projects from the first upper floor, where the crowns of street trees are."""
    look = KIT[name][2]
    return "bay" in look or any(floor == 1 for floor, _ in look.get("balconies", ()))


def pieces():
    """Returns all houses by file name."""
    corners = {"corner_01": corner_house(3), "corner_02": corner_house(2, shop=True), "corner_03": corner_house(3, turret=True),
            "far_house": far_house(), "side_wall_01": side_wall(False), "side_wall_02": side_wall(True), "side_wall_03": side_wall(True, 3),
            "side_wall_04": side_wall(False, gable=True)}
    return {**{name: make(length, **look) for name, (length, make, look) in KIT.items()}, **corners}
