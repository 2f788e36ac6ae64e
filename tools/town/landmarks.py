"""Landmarks of the streets, in metres: towers, halls, arches, mills. Their fronts face +z."""
import math
from houses import COLOURS as HOUSE, chimney, flowers, pane, panes, window
from greens import crown, trunk
from shapes import Shape, get_cloth_normals

COLOURS = {
    **HOUSE, "Stone_ashlar": "E9D8B8", "Stone_band": "FBF1DC", "Tile_spire": "5E7F96", "Plain_clock": "FFFDF4",
    "Metal_hands": "3B3F4A", "Metal_ring": "B98A4A", "Cloth_flag": "E2574C", "Cloth_flag3": "4FA3C7", "Cloth_emblem": "FFE08A", "Wood_gate": "7A4F38",
    "Plain_dark": "5A4A42", "Plain_hall": "C8A482", "Timber_gate": "7A4F38", "Brick_old": "C78D6C", "Stone_old": "CDBB9C", "Wood_white": "FBF4E6", "Plain_sail": "FBF4E6",
    "Leaf_ivy": "5B9440", "Blossom_rose": "EE7F9C", "Wood_pergola": "F3EADB", "Timber_pergola": "F3EADB", "Earth_mound": "8DB654", "Stone_vault": "D8C6A8",
    "Cloth_awning": "D2483F", "Plaster_hall": "F7C9A0", "Plain_trunk": "7A4F38", "Plain_red": "E2574C", "Plain_blue": "4FA3C7", "Plain_gold": "FFE08A"}

# The light behind an open arch, by its corners: the floor is bright, and the ceiling dark.
INSIDE = [0.95, 0.95, 0.55, 0.42, 0.38, 0.42, 0.55]

def shape(): return Shape(dict(COLOURS))


def street_arch(s, material, half, top, opening, spring, rise, deep, edge="Stone_band", steps=8, trim=True):
    """A wall across a street with a round opening. Its thickness is `deep`, with z = 0 in the middle."""
    curve = [(-opening, spring)] + [(-opening * math.cos(i * math.pi / steps),
            spring + rise * math.sin(i * math.pi / steps)) for i in range(1, steps)] + [(opening, spring)]
    for z, turn in ((deep / 2, 1), (-deep / 2, -1)):
        def face(m, corners, lift=0.0): s.face(m, [(x, y, z + lift * turn) for x, y in corners][::turn])
        face(material, [(-half, 0), (-opening, 0), (-opening, top), (-half, top)])
        face(material, [(opening, 0), (half, 0), (half, top), (opening, top)])
        for (x0, y0), (x1, y1) in zip(curve, curve[1:]):
            face(material, [(x0, y0), (x1, y1), (x1, top), (x0, top)])
            if trim: face(edge, [(x0, y0), (x1, y1), (x1 * 1.13, y1 + 0.45 * (y1 - spring + 0.4) / (rise + 0.4)),
                    (x0 * 1.13, y0 + 0.45 * (y0 - spring + 0.4) / (rise + 0.4))], 0.06)
    s.box(material, 0, 0, 0, half * 2, top, deep, "lr")
    way = [(-opening, 0)] + curve + [(opening, 0)]
    for (x0, y0), (x1, y1) in zip(way, way[1:]):
        s.face(edge, [(x0, y0, deep / 2), (x0, y0, -deep / 2), (x1, y1, -deep / 2), (x1, y1, deep / 2)], (0.74, 0.68, 0.62))


def clock(s, x, y, z, radius, turn=0):
    """A clock face that always shows ten past ten."""
    c = shape()
    ring = lambda r, z: [(r * math.sin(-i * math.tau / 16), r * math.cos(-i * math.tau / 16), z) for i in range(16)]
    c.face("Metal_ring", ring(radius * 1.14, 0.05))
    c.face("Plain_clock", ring(radius, 0.08))
    def hand(angle, start, end, wide):
        u, v = math.sin(angle), math.cos(angle)
        c.face("Metal_hands", [(u * start - v * wide, v * start + u * wide, 0.12), (u * start + v * wide, v * start - u * wide, 0.12),
                (u * end + v * wide, v * end - u * wide, 0.12), (u * end - v * wide, v * end + u * wide, 0.12)])
    for i in range(12): hand(i * math.tau / 12, radius * 0.80, radius * 0.93, radius * 0.03)
    hand(math.radians(305), -radius * 0.1, radius * 0.52, radius * 0.055)
    hand(math.radians(60), -radius * 0.12, radius * 0.76, radius * 0.04)
    s.add(c, x, y, z, turn)


def flag(s, x, y, z, high=3.2, cloth="Cloth_flag"):
    s.post("Wood_white", x, y, z, 0.06, high, 4, lid=False)
    # Strips that end at the corners of the lozenge, because the wind would otherwise move the cloth in front of it.
    ends = [(x + u, y + high - 1.1 + u * 0.088, z + u * 0.147) for u in (0, 0.45, 0.85, 1.25, 1.7)]
    for (x0, y0, z0), (x1, y1, z1) in zip(ends, ends[1:]):
        s.sheet(cloth, [(x0, y0, z0), (x1, y1, z1), (x1, y + high - 0.05, z1), (x0, y + high - 0.05, z0)])
    for side in (1, -1):                # the lozenge, which is the symbol of the town
        lozenge = [(x + u, y + high - 0.55 + v, z + u * 0.147 + side * 0.03) for u, v in ((0.45, 0), (0.85, -0.36), (1.25, 0.03), (0.85, 0.4))]
        s.face("Cloth_emblem", lozenge[::side], 1.0, get_cloth_normals(lozenge[::side]))


def gate_tower():
    """The clock tower over street 25. The runners pass below it."""
    s = shape()
    half, deep = 5.5, 5.2
    street_arch(s, "Plaster_wall", half, 10.4, 3.35, 4.7, 2.7, deep)
    for z, turn in ((deep / 2, 0), (-deep / 2, 180)):
        for x in (-half + 0.35, half - 0.35):
            side = shape(); side.box("Stone_band", x, 0, 0.06, 0.7, 10.4, 0.12, "flr"); s.add(side, 0, 0, z, turn)
        row = shape()
        for x in (-2.9, 0, 2.9): window(row, x, 8.1, 1.0, 1.5, shutters=False, box=True)
        s.add(row, 0, 0, z, turn)
    s.box("Stone_band", 0, 10.4, 0, half * 2 + 0.7, 0.45, deep + 0.7, "fblrtu")
    for x in (-half + 0.6, half - 0.6):         # little round towers on the shoulders
        for z in (-deep / 2 + 0.6, deep / 2 - 0.6):
            s.post("Plaster_wall", x, 10.8, z, 0.85, 2.2, 7)
            s.post("Tile_roof", x, 13.0, z, 1.1, 2.6, 7, 0.03)
    w = 6.2
    s.box("Plaster_wall", 0, 10.8, 0, w, 7.4, w * 0.84, "fblr")
    for x in (-w / 2, w / 2):
        for z in (-w * 0.42, w * 0.42): s.box("Stone_band", x, 10.8, z, 0.5, 7.4, 0.5, "fblr")
    for turn, out in ((0, w * 0.42), (180, w * 0.42), (90, w / 2), (270, w / 2)):
        a = math.radians(turn)
        clock(s, math.sin(a) * out, 14.9, math.cos(a) * out, 2.05, turn)
    s.box("Stone_band", 0, 18.2, 0, w + 0.9, 0.45, w * 0.84 + 0.9, "fblrtu")
    base = [(-w / 2 - 0.3, -w * 0.42 - 0.3), (w / 2 + 0.3, -w * 0.42 - 0.3), (w / 2 + 0.3, w * 0.42 + 0.3), (-w / 2 - 0.3, w * 0.42 + 0.3)]
    ring = lambda size, y: [(x * size, y, z * size) for x, z in base]
    for low, up in ((ring(1, 18.6), ring(0.62, 21.2)),):
        for i in range(4): s.face("Tile_roof", [low[i], low[(i + 1) % 4], up[(i + 1) % 4], up[i]][::-1])
    s.post("Stone_band", 0, 21.2, 0, 1.75, 0.3, 8, smooth=False)
    for i in range(8):
        a = (i + 0.5) * math.tau / 8
        s.post("Stone_band", math.sin(a) * 1.4, 21.4, math.cos(a) * 1.4, 0.16, 2.0, 4, lid=False)
    s.post("Metal_ring", 0, 21.7, 0, 0.75, 1.0, 8, 0.5)         # the bell
    s.post("Stone_band", 0, 23.4, 0, 1.8, 0.3, 8, smooth=False)
    s.post("Tile_roof", 0, 23.7, 0, 1.95, 6.6, 8, 0.03, smooth=False)
    s.post("Metal_ring", 0, 30.1, 0, 0.28, 0.4, 6)
    flag(s, 0, 30.3, 0, 2.6)
    return s


def street_house(opening=3.35, half=4.9, spring=4.6, rise=2.4):
    """A house built over the street."""
    s = shape()
    deep, top = 6.0, 10.6
    street_arch(s, "Plaster_wall", half, top, opening, spring, rise, deep)
    for z, turn in ((deep / 2, 0), (-deep / 2, 180)):
        row = shape()
        for x in (-2.7, 0, 2.7): window(row, x, 8.0, 1.0, 1.5, shutters=False, box=True)
        row.box("Plaster_trim", 0, top - 0.2, 0.13, half * 2, 0.3, 0.26, "fu")
        s.add(row, 0, 0, z, turn)
    for side in (-1, 1):
        corners = [(side * half, top, deep / 2), (side * half, top, -deep / 2), (side * half, top + 2.8, 0)]
        s.face("Plaster_wall", corners if side > 0 else corners[::-1])
    for z, turn in ((1, 1), (-1, -1)):
        s.face("Tile_roof", [(-half - 0.2, top - 0.15, z * (deep / 2 + 0.4)), (half + 0.2, top - 0.15, z * (deep / 2 + 0.4)),
                (half + 0.2, top + 2.9, 0), (-half - 0.2, top + 2.9, 0)][::turn])
    chimney(s, 2.2, top + 1.4, 2.2, 0.6)
    return s


def alley_house():
    """A room over an alley, supported by the walls."""
    s = shape()
    half, deep, low, top = 2.5, 4.0, 6.0, 9.0
    s.box("Plaster_wall", 0, low, 0, half * 2, top - low, deep, "fblru")
    for side in (-1, 1):
        corners = [(side * half, top, deep / 2), (side * half, top, -deep / 2), (side * half, top + 2.2, 0)]
        s.face("Plaster_wall", corners if side > 0 else corners[::-1])
    for z, turn in ((deep / 2, 0), (-deep / 2, 180)):
        row = shape()
        for x in (-1.2, 1.2): window(row, x, low + 0.9, 0.95, 1.4, shutters=False, box=True)
        row.box("Wood_beam", 0, low - 0.05, 0.08, half * 2, 0.3, 0.16, "fu")
        s.add(row, 0, 0, z, turn)
    for turn, z in ((1, 1), (-1, -1)):
        eave = [(-half - 0.6, top - 0.1, z * (deep / 2 + 0.4)), (half + 0.6, top - 0.1, z * (deep / 2 + 0.4))]
        s.face("Tile_roof", [*eave, (half + 0.6, top + 2.2, 0), (-half - 0.6, top + 2.2, 0)][::turn])
        s.face("Plain_soffit", [*eave[::-1], (-half - 0.6, top, z * deep / 2), (half + 0.6, top, z * deep / 2)][::turn], 0.7)
    return s


def town_hall():
    """16 m of arcade, two floors with tall windows, a gable with a clock, and a bell turret."""
    s = shape()
    wide, deep, top = 16.0, 8.0, 10.4
    a = wide / 2
    s.box("Plaster_hall", 0, 0, -deep / 2, wide, top, deep, "fblr")
    s.box("Stone_foot", 0, 0, 0.1, wide, 0.5, 0.2, "ft")
    for x, z, turn, long in ((a, -4, 90, deep), (-a, -4, 270, deep), (0, -deep, 180, wide)): panes(s, x, z, turn, long, 3, 1.1, 1.9)
    for i in range(7):
        x = (i - 3) * 2.2
        arch = [(x - 0.75, 0.1), (x + 0.75, 0.1), (x + 0.75, 2.5), (x + 0.5, 3.05), (x, 3.3), (x - 0.5, 3.05), (x - 0.75, 2.5)]
        s.face("Stone_band", [(x + (u - x) * 1.22, 0.1 + (v - 0.1) * 1.08, 0.08) for u, v in arch])
        s.face("Timber_gate" if i == 3 else "Plain_hall", [(u, v, 0.12) for u, v in arch], [0.8, 0.8, 1, 1, 1, 1, 1] if i == 3 else INSIDE)
        window(s, x, 4.6, 1.0, 2.2, shutters=False, hood=True)
        if i != 3: window(s, x, 8.0, 1.0, 1.4, shutters=False)
    s.box("Stone_band", 0, 3.75, 0.14, wide, 0.35, 0.28, "ftu")
    s.box("Stone_band", 0, top - 0.3, 0.22, wide + 0.4, 0.45, 0.44, "ftu")
    s.face("Tile_roof", [(-a - 0.3, top, 0.4), (a + 0.3, top, 0.4), (a - 2.5, top + 3.6, -deep / 2), (-a + 2.5, top + 3.6, -deep / 2)])
    s.face("Tile_roof", [(a + 0.3, top, -deep - 0.3), (-a - 0.3, top, -deep - 0.3), (-a + 2.5, top + 3.6, -deep / 2),
            (a - 2.5, top + 3.6, -deep / 2)])
    for side in (-1, 1):
        corners = [(side * (a + 0.3), top, 0.4), (side * (a + 0.3), top, -deep - 0.3), (side * (a - 2.5), top + 3.6, -deep / 2)]
        s.face("Tile_roof", corners if side > 0 else corners[::-1])
    gable = [(-2.6, 7.7), (2.6, 7.7), (2.6, top + 0.9), (1.7, top + 1.6), (1.3, top + 3.1), (0, top + 3.9), (-1.3, top + 3.1),
            (-1.7, top + 1.6), (-2.6, top + 0.9)]
    s.face("Stone_band", [(x * 1.08, 7.7 + (y - 7.7) * 1.04, 0.36) for x, y in gable]); s.face("Plaster_hall",
            [(x, y, 0.42) for x, y in gable])
    clock(s, 0, top + 0.4, 0.42, 1.35)
    s.box("Wood_white", 0, top + 3.2, -deep / 2, 2.0, 2.4, 2.0, "fblr")
    for side in (0, 90, 180, 270):
        small = shape(); pane(small, 0, 0, 1.1, 1.5, 1.02); s.add(small, 0, top + 3.9, -deep / 2, side)
    s.post("Tile_spire", 0, top + 5.6, -deep / 2, 1.6, 3.4, 8, 0.03, smooth=False)
    s.box("Stone_band", 0, 4.3, 0.75, 4.6, 0.2, 1.5, "flrtu")
    s.box("Metal_rail", 0, 5.2, 1.45, 4.6, 0.08, 0.08, "ftu")
    for i in range(12): x = (i / 11 - 0.5) * 4.5; s.plate("Metal_rail", x - 0.03, x + 0.03, 4.5, 5.2, 1.45)
    flowers(s, 0, 5.0, 4.2, 1.62)
    for x in (-6.6, 6.6): flag(s, x, top - 0.2, 0.3, 3.0, "Cloth_flag3" if x < 0 else "Cloth_flag")
    return s


def church():
    """A church with the steeple at the street and the nave behind it."""
    s = shape()
    wide = 8.4
    s.box("Stone_ashlar", 0, 0, -5.5, wide, 7.0, 9.0, "fblr")
    for side in (-1, 1):
        corners = [(side * (wide / 2 + 0.3), 6.9, -0.8), (side * (wide / 2 + 0.3), 6.9, -10.2), (0, 11.5, -10.2), (0, 11.5, -0.8)]
        s.face("Tile_roof", corners if side > 0 else corners[::-1])
    s.face("Stone_ashlar", [(-wide / 2, 7, -1), (wide / 2, 7, -1), (0, 11.4, -1)])
    for x, turn in ((wide / 2, 90), (-wide / 2, 270)): panes(s, x, -5.8, turn, 7.5, 1, 2.2, 3.4)
    w = 4.6
    s.box("Stone_ashlar", 0, 0, -w / 2, w, 16.5, w, "fblr")
    for x in (-w / 2, w / 2): s.box("Stone_band", x, 0, 0, 0.5, 16.5, 0.5, "flr")
    for y in (5.6, 10.4, 16.2): s.box("Stone_band", 0, y, -w / 2, w + 0.5, 0.35, w + 0.5, "fblrtu")
    arch = [(-1.05, 0), (1.05, 0), (1.05, 2.6), (0.65, 3.6), (0, 4.1), (-0.65, 3.6), (-1.05, 2.6)]
    s.face("Stone_band", [(x * 1.35, y * 1.1, 0.04) for x, y in arch]); s.face("Wood_gate", [(x, y, 0.08) for x, y in arch])
    for turn in (0, 90, 270):
        a = math.radians(turn)
        small = shape()
        for x in (-0.75, 0.75):
            slit = [(x - 0.42, 11.4), (x + 0.42, 11.4), (x + 0.42, 14.2), (x, 15.1), (x - 0.42, 14.2)]
            small.face("Plain_dark", [(u, v, 0.04) for u, v in slit])
        clock(small, 0, 8.3, 0.0, 1.35)
        s.add(small, math.sin(a) * w / 2, 0, -w / 2 + math.cos(a) * w / 2, turn)
    s.post("Tile_spire", 0, 16.5, -w / 2, w * 0.74, 11.0, 8, 0.02, smooth=False)
    s.post("Metal_ring", 0, 27.3, -w / 2, 0.22, 0.4, 6)
    for side in (-1, 1): pane(s, side * 3.2, 2.2, 1.1, 3.2, -0.96)
    return s


def theatre():
    """A white theatre with columns, which closes the view along a street."""
    s = shape()
    wide, top = 9.6, 9.0
    s.box("Plaster_wall", 0, 0, -4, wide, top, 8, "fblr")
    s.box("Stone_band", 0, 0, 0.5, wide, 0.5, 1.0, "flrt")
    for i in range(6): s.post("Stone_band", (i - 2.5) * 1.72, 0.5, 0.6, 0.3, 5.8, 7, 0.85, lid=False)
    s.box("Stone_band", 0, 6.3, 0.525, wide, 0.7, 1.05, "flrtu")
    s.face("Stone_band", [(-wide / 2, 7.0, 1.0), (wide / 2, 7.0, 1.0), (0, 9.4, 1.0)])
    s.face("Plaster_wall", [(-wide / 2 + 1.2, 7.25, 1.04), (wide / 2 - 1.2, 7.25, 1.04), (0, 8.95, 1.04)])
    for side in (-1, 1):
        corners = [(side * (wide / 2 + 0.2), 6.95, 1.15), (side * (wide / 2 + 0.2), 6.95, -8), (0, 9.6, -8), (0, 9.6, 1.15)]
        s.face("Tile_roof", corners if side > 0 else corners[::-1])
    for x, z, turn, long in ((wide / 2, -4, 90, 8), (-wide / 2, -4, 270, 8), (0, -8, 180, wide)): panes(s, x, z, turn, long, 2, 1.2, 2.0)
    for i in range(5):
        x = (i - 2) * 1.72
        if i % 2 == 0: s.plate("Timber_door", x - 0.55, x + 0.55, 0.5, 3.2, 0.03)
        else: pane(s, x, 1.2, 1.1, 2.2, 0.03)
        pane(s, x, 4.0, 1.0, 1.6, 0.03)
    return s


def market_hall():
    """A market hall of iron and glass, open at the bottom."""
    s = shape()
    wide, a = 12.0, 6.0
    s.box("Plaster_wall", 0, 0, -5, wide, 5.0, 8, "fblr", 0.95)
    s.box("Plaster_wall", 0, 5.0, -5, wide, 0.7, 8, "lr", 0.95)
    for i in range(5):
        x = (i - 2) * 2.35
        arch = [(x - 0.95, 0.1), (x + 0.95, 0.1), (x + 0.95, 2.9), (x + 0.65, 3.6), (x, 3.95), (x - 0.65, 3.6), (x - 0.95, 2.9)]
        s.face("Plaster_trim", [(x + (u - x) * 1.16, v * 1.05, -0.96) for u, v in arch]); s.face("Plain_hall" if i % 2 else "Wood_shop",
                [(u, v, -0.92) for u, v in arch], INSIDE if i % 2 else 1.0)
    for i in range(10):
        x0, x1 = -a + i * 1.2, -a + (i + 1) * 1.2
        cloth = "Cloth_white" if i % 2 else "Cloth_awning"
        s.face(cloth, [(x0, 3.0, 0.6), (x1, 3.0, 0.6), (x1, 4.2, -0.95), (x0, 4.2, -0.95)])
        s.face("Cloth_awning", [(x1, 2.97, 0.6), (x0, 2.97, 0.6), (x0, 4.17, -0.95), (x1, 4.17, -0.95)], 0.6)
    for x, z, turn, long in ((a, -5, 90, 8), (-a, -5, 270, 8), (0, -9, 180, wide)): panes(s, x, z, turn, long, 1, 1.6, 2.4)
    steps = [(-a * math.cos(i * math.pi / 8), 5.0 + 4.2 * math.sin(i * math.pi / 8)) for i in range(9)]
    for (x0, y0), (x1, y1) in zip(steps, steps[1:]):
        s.face("Tile_spire", [(x0 * 1.04, y0, -0.7), (x1 * 1.04, y1, -0.7), (x1 * 1.04, y1, -9), (x0 * 1.04, y0, -9)])
        s.face("Plaster_trim", [(x0 * 0.9, 5 + (y0 - 5) * 0.9, -0.9), (x1 * 0.9, 5 + (y1 - 5) * 0.9, -0.9), (x1, y1, -0.9), (x0, y0, -0.9)])
        s.face("Glass_dome", [(x0 * 0.9, 5, -1.0), (x1 * 0.9, 5, -1.0), (x1 * 0.9, 5 + (y1 - 5) * 0.9, -1.0),
                (x0 * 0.9, 5 + (y0 - 5) * 0.9, -1.0)])
    for i in range(1, 8):
        x, y = steps[i]
        s.face("Plaster_trim", [(x * 0.9 - 0.07, 5, -0.95), (x * 0.9 + 0.07, 5, -0.95), (x * 0.9 + 0.07, 5 + (y - 5) * 0.9, -0.95),
                (x * 0.9 - 0.07, 5 + (y - 5) * 0.9, -0.95)])
    s.face("Plaster_wall", [(x, y, -9) for x, y in steps], 0.95)
    s.box("Plaster_trim", 0, 4.85, -0.9, wide + 0.2, 0.3, 0.3, "ftu")
    clock(s, 0, 7.2, -0.92, 1.0)
    return s

COLOURS["Glass_dome"] = "9CCBE0"


def windmill():
    """A windmill without its sails, which are separate because they turn."""
    s = shape()
    s.post("Stone_old", 0, 0, 0, 3.0, 1.2, 8, 0.96, smooth=False)
    s.post("Plaster_white", 0, 1.2, 0, 2.8, 8.0, 8, 0.68, smooth=False)
    s.post("Wood_gate", 0, 4.4, 0, 3.5, 0.2, 8, smooth=False)
    s.post("Tile_roof", 0, 9.2, 0, 2.3, 2.6, 8, 0.12, smooth=False)
    s.box("Wood_gate", 0, 9.7, 2.0, 0.4, 0.4, 1.6)
    s.face("Timber_door", [(-0.6, 0.1, 2.72), (0.6, 0.1, 2.72), (0.6, 2.4, 2.56), (-0.6, 2.4, 2.56)])
    for y, z in ((5.6, 2.28), (7.6, 2.08)): pane(s, 0, y, 0.9, 1.2, z + 0.05)
    return s

COLOURS["Plaster_white"] = "FFF8EA"


def sails():
    """The sails of the windmill. They turn about z, and the origin is the hub."""
    s = shape()
    for k in range(4):
        wing = shape()
        wing.box("Wood_gate", 0, 0.2, 0, 0.16, 6.0, 0.14)
        for i in range(5): wing.box("Wood_gate", 0.55, 1.3 + i * 1.1, 0, 1.1, 0.08, 0.08, "fbtu")
        cloth = [(0.1, 1.2, 0.05), (1.1, 1.2, 0.05), (1.1, 6.1, 0.05), (0.1, 6.1, 0.05)]
        wing.face("Plain_sail", cloth); wing.face("Plain_sail", [(x, y, -0.05) for x, y, _ in cloth[::-1]], 0.9)
        a = k * math.pi / 2
        def turned(points): return [(x * math.cos(a) + y * math.sin(a), -x * math.sin(a) + y * math.cos(a), z) for x, y, z in points]
        for material, faces in wing.faces.items():
            for corners, normals, shades in faces: s.face(material, turned(corners), shades, turned(normals))
    s.post("Metal_ring", 0, -0.3, 0, 0.3, 0.6, 6)
    return s


def town_wall(length=8.0, high=5.0):
    """A piece of the old town wall, with battlements."""
    s = shape()
    a = length / 2
    s.box("Stone_old", 0, 0, -0.6, length, high, 1.2, "fblr", [0.8, 0.8, 1, 1])
    s.box("Stone_band", 0, high - 0.5, -0.5, length, 0.25, 1.5, "ftu")
    for i in range(4): s.box("Stone_old", (i - 1.5) * 2.0, high, -0.2, 1.1, 0.9, 0.5, "fblrt")
    s.face("Stone_old", [(-a, high, 0), (a, high, 0), (a, high, -1.2), (-a, high, -1.2)])
    return s


def wall_tower():
    s = shape()
    s.post("Stone_old", 0, 0, -0.8, 2.2, 7.6, 12, 0.95, smooth=False)       # not smooth, because the shader draws stones on flat walls only
    s.post("Stone_band", 0, 7.4, -0.8, 2.45, 0.4, 9)
    s.post("Tile_roof", 0, 7.8, -0.8, 2.7, 4.2, 9, 0.03)
    for y in (2.6, 5.2): s.face("Plain_dark", [(-0.16, y, 1.42), (0.16, y, 1.42), (0.16, y + 1.3, 1.4), (-0.16, y + 1.3, 1.4)])
    flag(s, 0, 11.9, -0.8, 2.2, "Cloth_flag3")
    return s


def bandstand():
    """An open pavilion in the park."""
    s = shape()
    s.post("Stone_band", 0, 0, 0, 3.0, 0.7, 8, smooth=False)
    for i in range(8):
        a = i * math.tau / 8
        s.post("Wood_white", math.sin(a) * 2.6, 0.7, math.cos(a) * 2.6, 0.12, 3.0, 5, lid=False)
        b = a + math.tau / 8
        rail = [(math.sin(t) * 2.6, y, math.cos(t) * 2.6) for t, y in ((a, 1.3), (b, 1.3), (b, 1.5), (a, 1.5))]
        s.face("Wood_white", rail); s.face("Wood_white", rail[::-1])
    s.post("Wood_white", 0, 3.6, 0, 3.2, 0.3, 8, smooth=False)
    s.post("Tile_roof", 0, 3.9, 0, 3.4, 1.8, 8, 0.35, smooth=False)
    s.post("Tile_roof", 0, 5.7, 0, 1.15, 1.4, 8, 0.05, smooth=False)
    s.post("Metal_ring", 0, 7.0, 0, 0.16, 0.5, 5, 0.3)
    return s


def pergola():
    """A pergola with roses over the road."""
    s = shape()
    half, top = 3.9, 6.0
    for z in (-1.5, 1.5):
        for x in (-half, half): s.box("Timber_pergola", x, 0, z, 0.3, top, 0.3, "fblr")
        s.box("Wood_pergola", 0, top, z, half * 2 + 1.2, 0.3, 0.25, "fblrtu")
    for i in range(7): s.box("Wood_pergola", (i - 3) * 1.3, top + 0.3, 0, 0.2, 0.2, 4.2, "fblrtu")
    leaves = [(-half, 5.3, 1.5, 1.7), (half, 5.5, 1.5, 1.9), (-half, 5.5, -1.5, 1.7), (half, 5.2, -1.5, 1.5), (-2.2, 6.9, 0, 2.4), (2.0, 6.9, 0.3, 2.6)]
    roses = [(0, 7.0, 0, 2.0), (-half, 3.6, 1.55, 1.0), (half, 3.2, 1.55, 1.0), (-3.3, 7.1, 0.6, 1.2), (3.4, 7.1, -0.4, 1.3)]
    for material, places in (("Leaf_ivy", leaves), ("Blossom_rose", roses)):
        for x, y, z, size in places: crown(s, material, x, y, z, size, size * 0.62, int(x * 7 + y), 0.12, 0 if size < 1.6 else 1, 0.7)
    return s


def tree_arch(seed=1):
    """Two old trees whose crowns meet over the road. 1.7 units of the road are free between them."""
    s = shape()
    for side in (-1, 1):
        trunk(s, 7.0, 0.42, side * 4.6)
        crown(s, "Leaf_ivy", side * 4.5, 8.1, 0, 7.2, 4.8, seed + side, 0.12, 1, 0.55)
    crown(s, "Leaf_ivy", 0, 9.1, 0.4, 8.6, 4.0, seed, 0.12, 1, 0.5)
    return s


def garland():
    """Two white poles with ribbons and a rope of leaves and flowers between them."""
    s = shape()
    half, top = 3.9, 6.4
    for x in (-half, half):
        for i in range(8): s.post("Wood_white" if i % 2 else "Plain_blue", x, i * 0.85, 0, 0.13, 0.85, 5, lid=False)
        crown(s, "Blossom_rose", x, top + 0.55, 0, 1.0, 0.9, 2, 0.12, 0, 0.8)
        flag(s, x, top + 0.6, 0, 2.2, "Cloth_flag" if x < 0 else "Cloth_flag3")
    for i in range(9):
        t = (i + 0.5) / 9
        crown(s, ("Leaf_ivy", "Blossom_rose", "Leaf_ivy")[i % 3], (t - 0.5) * 2 * half, top + 0.5 - 2.0 * t * (1 - t), 0, 1.15, 0.75, i, 0.14, 0, 0.75)
    return s


def footbridge():
    """A wooden footbridge high above the road, from one bank to the other."""
    s = shape()
    half, low = 6.6, 6.1
    for side in (-1, 1):
        s.box("Stone_old", side * 5.3, 0, 0, 2.6, low + 0.1, 2.9, "fblrt", [0.8, 0.8, 1, 1], 0.92)
        s.box("Stone_band", side * 5.3, low, 0, 2.8, 0.3, 3.1, "fblrtu")
    s.box("Wood_gate", 0, low + 0.1, 0, half * 2, 0.32, 2.4, "fbtu")
    for z in (-1.1, 1.1):
        for i in range(9): s.box("Wood_pergola", (i - 4) * 1.6, low + 0.4, z, 0.16, 1.15, 0.16, "fblrt")
        for y in (0.85, 1.4): s.box("Wood_pergola", 0, low + y, z, half * 2, 0.14, 0.12, "fbtu")
        for x in (-2.6, 0, 2.6): crown(s, "Blossom_rose" if x else "Leaf_ivy", x, low + 0.55, z * 1.15, 1.8, 0.7, int(x * 3), 0.12, 0, 0.8)
        for side in (-1, 1):            # struts
            arm = [(side * 4.0, low - 2.2, z), (side * 4.0, low - 1.75, z), (side * 1.6, low + 0.1, z), (side * 2.1, low + 0.1, z)]
            s.face("Wood_gate", arm); s.face("Wood_gate", arm[::-1])
    return s


def ivy(s, x, z, turn, high):
    """Ivy on a wall, as a chain of round shapes that get smaller towards the top."""
    y, wide = 0.5, 0.85
    for i in range(math.ceil(high / 0.6)):
        lobe = [(x + wide * (1 + 0.16 * math.sin(5 * a + i)) * math.cos(a), min(high, max(0.05, y + 0.62 * math.sin(a)))) for a in (k * math.tau / 9 for k in range(9))]
        s.face("Leaf_ivy", [(u, v, z + (0.05 + 0.012 * (i % 3)) * turn) for u, v in lobe][::turn], 0.72 + 0.28 * y / high)
        y += 0.6
        x += 0.22 * math.sin(i * 2.4 + high)
        wide = 0.3 + 0.6 * (1 - y / high) ** 0.7 if y < high else 0.25


def old_gate():
    """The ruin of a gate in the old wall."""
    s = shape()
    street_arch(s, "Stone_old", 5.6, 8.6, 3.5, 4.8, 2.3, 3.0)
    s.box("Stone_band", 0, 8.6, 0, 11.6, 0.35, 3.5, "fblrtu")
    for i in range(6): s.box("Stone_old", (i - 2.5) * 2.0, 8.95, 0, 1.1, 0.9, 3.2, "fblrt")
    for z, turn in ((1.5, 1), (-1.5, -1)):
        for x, high in ((-5.0, 7.5), (-4.2, 4.6), (4.6, 6.4)):
            ivy(s, x, z, turn, high)
        for material, size, out in (("Stone_band", 1.0, 0.1), ("Plain_red", 0.82, 0.13)):          # the coat of arms of the town
            s.face(material, [(x * size, 7.95 + y * size, z + out * turn) for x, y in ((0, -0.95), (0.62, -0.5), (0.85, 0.1), (0.85, 0.65), (-0.85, 0.65), (-0.85, 0.1), (-0.62, -0.5))][::turn])
        s.face("Plain_gold", [(x, 7.92 + y, z + 0.16 * turn) for x, y in ((0, -0.48), (0.38, 0), (0, 0.42), (-0.38, 0))][::turn])
    return s


def barn():
    """A red barn with hay bales before it."""
    s = shape()
    wide, deep, top = 8.0, 11.0, 3.8
    s.box("Wood_barn", 0, 0, -deep / 2, wide, top, deep, "fblr")
    rim = [(-4.4, top - 0.2), (-2.9, top + 2.3), (0, top + 3.6), (2.9, top + 2.3), (4.4, top - 0.2)]
    s.face("Wood_barn", [(-4, top, 0), (4, top, 0), (2.8, top + 2.2, 0), (0, top + 3.4, 0), (-2.8, top + 2.2, 0)])
    s.face("Wood_barn", [(4, top, -deep), (-4, top, -deep), (-2.8, top + 2.2, -deep), (0, top + 3.4, -deep), (2.8, top + 2.2, -deep)])
    for (x0, y0), (x1, y1) in zip(rim, rim[1:]):
        roof = [(x0, y0, 0.4), (x1, y1, 0.4), (x1, y1, -deep - 0.4), (x0, y0, -deep - 0.4)]
        s.face("Tile_spire", roof); s.face("Wood_barn", [(x, y - 0.1, z) for x, y, z in roof[::-1]], 0.6)
    s.box("Wood_white", 0, 0, 0.05, 3.6, 3.3, 0.1, "flr"); s.plate("Wood_barn", -1.55, 1.55, 0, 3.0, 0.12, 0.8)
    for a, b in (((-1.5, 0.1), (1.5, 2.9)), ((1.5, 0.1), (-1.5, 2.9))):
        n = 0.12 if a[0] < 0 else -0.12
        s.face("Wood_white", [(a[0] - n, a[1], 0.15), (a[0] + n, a[1], 0.15), (b[0] + n, b[1], 0.15),
                (b[0] - n, b[1], 0.15)][::1 if n > 0 else -1])
    pane(s, 0, top + 0.7, 1.3, 1.3, 0.04)
    for x, z in ((-3.2, 1.4), (3.4, 1.2), (4.6, 2.4)): s.post("Plaster_hay", x, 0, z, 0.75, 1.1, 8)
    return s


def big_top():
    """A striped tent on the meadow."""
    s = shape()
    ring = lambda r, y: [(r * math.sin(i * math.tau / 16), y, r * math.cos(i * math.tau / 16)) for i in range(17)]
    foot, eave, rise, tip = ring(5.2, 0), ring(5.2, 2.6), ring(2.0, 4.8), ring(0.15, 7.4)
    for i in range(16):
        cloth = "Cloth_white" if i % 2 else "Cloth_tent"
        for low, up in ((foot, eave), (eave, rise), (rise, tip)): s.face(cloth, [low[i], low[i + 1], up[i + 1], up[i]])
        s.face(cloth, [((eave[i][0] + eave[i + 1][0]) * 0.51, 2.1, (eave[i][2] + eave[i + 1][2]) * 0.51),
                (eave[i + 1][0] * 1.01, 2.65, eave[i + 1][2] * 1.01), (eave[i][0] * 1.01, 2.65, eave[i][2] * 1.01)], 0.9)
    s.face("Plain_dark", [(-0.9, 0, 5.16), (0.9, 0, 5.16), (0, 2.5, 5.2)])
    flag(s, 0, 7.3, 0, 2.4, "Cloth_flag3")
    return s


def pond():
    """A pond with bushes around it, a little above the lawn."""
    s = shape()
    rim = [((4.4 + 0.6 * math.sin(i * 2.3)) * math.sin(i * math.tau / 12),
            (3.0 + 0.4 * math.cos(i * 1.7)) * math.cos(i * math.tau / 12)) for i in range(12)]
    s.face("Stone_old", [(x * 1.1, 0.06, z * 1.1) for x, z in rim]); s.face("Water_pond", [(x, 0.1, z) for x, z in rim])
    for i in range(7): crown(s, "Leaf_ivy", rim[i * 5 % 12][0] * 1.1, 0.4, rim[i * 5 % 12][1] * 1.12, 1.0, 1.1, i, 0.15, 0, 0.7)
    return s

COLOURS.update({
    "Wood_barn": "C4543F", "Plaster_hay": "E8CC7A", "Cloth_tent": "D2483F",
    "Water_pond": "7CC4DE"})


def new_house():
    """A house under construction: brick walls, open windows, a scaffold, and a crane behind it."""
    s = shape()
    wide, floors = 8.0, 3
    a = wide / 2
    s.box("Brick_old", 0, 0, -4, wide, 3.0 * floors - 1.0, 8, "fblr")
    for floor in range(floors):
        for x in (-2.6, 0, 2.6):
            if floor == 2 and x > 0: continue
            s.plate("Plain_dark", x - 0.55, x + 0.55, floor * 3 + 0.9, floor * 3 + 2.4, 0.03)
            s.box("Stone_band", x, floor * 3 + 2.4, 0.06, 1.5, 0.25, 0.12, "fu")
    for x in (-a, -a / 3, a / 3, a): s.box("Metal_pole", x, 0, 0.95, 0.1, 9.6, 0.1, "flr")
    for y in (2.7, 5.7, 8.7):
        s.box("Wood_board", 0, y, 0.6, wide + 0.5, 0.12, 0.9, "ftu")
        s.box("Metal_pole", 0, y + 0.95, 0.98, wide + 0.4, 0.07, 0.07, "f")
    s.box("Metal_crane", 2.0, 0, -6.5, 0.7, 17.0, 0.7, "fblr"); s.box("Metal_crane", -1.0, 17.0, -6.5, 13.0, 0.6, 0.6, "fbtu")
    s.box("Metal_crane", 2.0, 17.5, -6.5, 0.5, 2.4, 0.5, "fblr", top=0.3); s.box("Plain_dark", 5.2, 16.4, -6.5, 1.2, 1.2, 0.9, "fblru")
    s.box("Metal_hands", -5.0, 12.0, -6.5, 0.06, 5.0, 0.06, "fb"); s.box("Wood_board", -5.0, 11.3, -6.5, 1.6, 0.5, 0.5, "fblrtu")
    return s

COLOURS["Metal_pole"], COLOURS["Wood_board"], COLOURS["Metal_crane"] = "8FA0AA", "D9A866", "F2C14E"


def pieces():
    return {
        "new_house": new_house(), "barn": barn(), "big_top": big_top(), "pond": pond(),
        "gate_tower": gate_tower(), "street_house": street_house(), "alley_house": alley_house(), "town_hall": town_hall(),
        "church": church(), "theatre": theatre(), "market_hall": market_hall(), "windmill": windmill(), "sails": sails(),
        "town_wall": town_wall(), "wall_tower": wall_tower(), "bandstand": bandstand(), "pergola": pergola(),
        "tree_arch": tree_arch(), "garland": garland(), "footbridge": footbridge(), "old_gate": old_gate()}


# The width of landmarks that stand in a row of houses.
LENGTHS = {"church": 9.4, "theatre": 9.8, "market_hall": 12.4, "town_hall": 16.4, "new_house": 9.2}
