"""The backgrounds of widgets: frames, plates, pills, buttons, bars, tabs. Four pixels are one unit of the 320 x 480 canvas.

The functions of nine-slice pictures return their borders (left, top, right, bottom), which are written to content/UI/slices.txt.
"""
from pen import (BLUE, BROWN, CREAM, DARK, DARK_RED, GOLD, GREEN, GREY, ORANGE, RED, STEEL, VIOLET, WHITE, Letters, Picture, around, box,
                 circle, path, polygon, sector)

BUTTONS = {"orange": ORANGE, "green": GREEN, "blue": BLUE, "red": RED}


def frame(name, band):
    """The background of a dialog: a coloured frame around a cream-coloured area."""
    p = Picture(name, 256, 256)
    p.body((box(12, 10, 232, 226, 54), DARK[band]), outline=7)
    p.flat(box(12, 10, 232, 216, 54), band)
    p.line(path("M24,62 Q24,20 66,20 H190 Q232,20 232,62"), "#FFFFFF", 5, 0.55)
    p.flat(box(32, 30, 192, 180, 34), DARK[band])
    p.flat(box(34, 35, 188, 173, 32), CREAM)
    return p, (80, 80, 80, 80)


def ribbon(name, colour):
    """The ribbon with the title of a dialog."""
    p = Picture(name, 288, 96)
    p.body((path("M4,30 H50 V84 H4 L20,57 Z"), DARK[colour]), (path("M284,30 H238 V84 H284 L268,57 Z"), DARK[colour]), outline=4)
    p.body((box(32, 10, 224, 66, 12), colour), outline=5)
    p.line(path("M42,17 H246"), "#FFFFFF", 4, 0.5)
    return p, (64, 30, 64, 34)


def plate(name, colour, edge, radius=26):
    """A small background for list rows, notices and tabs."""
    p = Picture(name, 128, 128)
    p.body((box(10, 8, 108, 106, radius), edge), outline=5)
    p.flat(box(10, 8, 108, 98, radius), colour)
    p.line(path(f"M{14 + radius * .5},13 H{114 - radius * .5}"), "#FFFFFF", 4, 0.6)
    return p, (44, 40, 44, 48)


def pill(name):
    """The background of a counter, with the icon at the left end and the number on the right."""
    p = Picture(name, 160, 96)
    p.body((box(8, 7, 144, 76, 38), "#E2B877"), outline=5)
    p.flat(box(8, 12, 144, 71, 35.5), CREAM)
    return p, (48, 46, 48, 46)


def tint(name, colour=BROWN, cover=0.8):
    """A dark transparent background for numbers or texts over the street."""
    return Picture(name, 160, 96).flat(box(0, 0, 160, 96, 48), colour, cover), (50, 47, 50, 47)


def header(name):
    """The bar along the upper edge during a run."""
    p = Picture(name, 128, 96)
    p.flat(path("M0,0 H128 V52 Q128,92 88,92 H40 Q0,92 0,52 Z"), ("#5B2E0F", "#84491C"))
    p.flat(path("M0,46 Q0,86 40,86 H88 Q128,86 128,46 V52 Q128,92 88,92 H40 Q0,92 0,52 Z"), "#FFBE45")
    p.flat(path("M0,52 Q0,92 40,92 H88 Q128,92 128,52 V56 Q128,96 88,96 H40 Q0,96 0,56 Z"), "#2A1204", 0.6)
    return p, (44, 2, 44, 48)


def round_button(name, colour):
    """A round button with a thick dark lower edge and a light upper one."""
    p = Picture(name, 160, 160)
    p.body((path("M16,70 A64,64 0 0 1 144,70 V84 A64,64 0 0 1 16,84 Z"), DARK[colour]), outline=6)
    p.flat(circle(80, 70, 64), colour)
    p.flat(path("M18,78 A62,62 0 0 0 142,78 A64,44 0 0 1 18,78 Z"), DARK[colour], 0.2)
    p.flat(sector(80, 70, 54, 60, -78, 78), "#FFFFFF", 0.5)
    p.shine(47, 36, 13, 7, -42, 0.9)
    return p, None


def wide_button(name, colour):
    p = Picture(name, 192, 144)
    p.body((box(10, 9, 172, 118, 42), DARK[colour]), outline=7)
    p.flat(box(10, 9, 172, 103, 42), colour)
    p.line(path("M24,44 Q26,20 52,19 H140 Q166,20 168,44"), "#FFFFFF", 6, 0.5)
    p.shine(38, 33, 10, 5.5, -42, 0.9)
    return p, (62, 56, 62, 66)


def bar(name, colour):
    """A bar for health and progress. All of them have the same shape, so that one can be drawn exactly over another."""
    p = Picture(name, 160, 52)
    p.flat(box(0, 0, 160, 52, 24), BROWN)
    p.flat(box(6, 6, 148, 40, 18), colour)
    if colour != BAR_BACK:
        p.flat(box(16, 11, 128, 9, 4.5), "#FFFFFF", 0.45)
        p.flat(box(10, 36, 140, 8, 4), "#000000", 0.12)
    else:
        p.flat(box(6, 6, 148, 9, 4.5), "#000000", 0.25)
    return p, (27, 25, 27, 25)


BAR_BACK = ("#6E4A33", "#8A6248")


def badge_new():
    p = Picture("UI/badge_new", 120, 60)
    p.body((path("M16,9 H104 L112,29 L104,49 H16 L8,29 Z"), RED), outline=4)
    p.line(path("M18,13 H102"), "#FFFFFF", 3, 0.55)
    return p, None


def bubble_red():
    p = Picture("UI/bubble_red", 96, 96)
    p.body((circle(48, 46, 37), RED), outline=5)
    p.shine(32, 29, 9, 5)
    return p, None


def toggle(name, on):
    """A switch of 96 x 48 pixels. When it is on, it is green and its knob is on the right."""
    p = Picture(name, 96, 48)
    p.body((box(5, 5, 86, 36, 18), GREEN if on else GREY), outline=3)
    p.flat(box(12, 8, 72, 5, 2.5), "#000000", 0.14)
    x = 72 if on else 24
    p.body((circle(x, 22.5, 15), WHITE), outline=2.5, shadow=False)
    p.shine(x - 6, 16, 4, 2.2)
    return p, None


def talk_cloud():
    """A speech bubble of the heroine. Its tail is in the lower right border, which isn't stretched."""
    p = Picture("UI/talk_cloud", 320, 200)
    p.body((box(10, 9, 300, 136, 56), WHITE), (path("M258,130 L276,184 L208,138 Z"), "#F4EADD"), outline=6)
    p.flat(box(34, 18, 252, 10, 5), "#FFFFFF")
    return p, (70, 66, 130, 120)


def map_dock():
    """The round mini-map: blocks of houses, a park, the river. The colours are soft, because faces move over it."""
    p = Picture("UI/map_dock", 256, 256)
    p.definitions.append('<clipPath id="dock"><circle cx="128" cy="126" r="99"/></clipPath>')
    p.flat(circle(128, 128, 107), "#2A1204", 0.3)
    p.add('<g clip-path="url(#dock)" opacity="0.92">').flat(circle(128, 126, 100), "#FFF9EA")
    for x, y, width, height in ((20, 20, 62, 44), (92, 14, 46, 50), (148, 20, 88, 44), (20, 74, 62, 52), (92, 74, 46, 52), (20, 136, 62, 36),
                                (92, 136, 46, 36), (148, 136, 40, 36), (198, 136, 50, 36), (30, 210, 90, 30), (130, 210, 90, 30)):
        p.flat(box(x, y, width, height, 7), "#F0D5A0")
    p.flat(box(148, 74, 88, 52, 12), "#B5DE8C")
    p.line(path("M10,190 Q70,178 128,190 T250,186"), "#8FD0EE", 16)
    p.add("</g>")
    p.line(circle(128, 126, 101), BROWN, 12)
    p.line(circle(128, 126, 101), "#FFB338", 4.5)
    return p, None


def map_arrow():
    """The arrow over the mini-map: a ring with a tip that points up. The game rotates it."""
    p = Picture("UI/map_arrow", 256, 256)
    p.body((path("M128,4 L160,42 Q128,22 96,42 Z"), RED), outline=5, shadow=False)
    p.line(path("M{},{} A108,108 0 0 1 {},{}".format(*around(128, 128, 108, -38), *around(128, 128, 108, 38))), BROWN, 10)
    p.line(path("M{},{} A108,108 0 0 1 {},{}".format(*around(128, 128, 108, -38), *around(128, 128, 108, 38))), "#FF6A4D", 4)
    p.body((path("M128,6 L158,41 Q128,23 98,41 Z"), RED), outline=1, shadow=False)
    return p, None


def tile_letter():
    """The wooden tile for one letter of a word, 15 x 18 units."""
    p = Picture("UI/tile_letter", 90, 108)
    p.body((box(8, 7, 74, 88, 14), "#B9773A"), outline=4.5)
    p.flat(box(8, 7, 74, 80, 14), ("#FFF3D2", "#F5CF8E"))
    p.line(path("M18,34 H44 M50,62 H72 M22,74 H36"), "#E3B168", 3, 0.7)
    p.line(path("M20,12 H70"), "#FFFFFF", 4, 0.8)
    return p, None


def glow():
    """A soft light behind something important."""
    p = Picture("UI/glow", 256, 256)
    p.definitions.append('<radialGradient id="soft"><stop offset="0" stop-color="#FFF6C8" stop-opacity="1"/><stop offset=".35" '
                         'stop-color="#FFE98A" stop-opacity=".62"/><stop offset="1" stop-color="#FFD23C" stop-opacity="0"/></radialGradient>')
    for degrees in range(0, 360, 30):
        p.flat(polygon([(128, 128), around(128, 128, 126, degrees - 6), around(128, 128, 126, degrees + 6)]), "url(#soft)", 0.55)
    return p.flat(circle(128, 128, 127), "url(#soft)"), None


def crown(name, colour, mark):
    """The symbol of a rank on the leaderboards: gold for 1, silver for 2, bronze for 3, and a plain plate for all others."""
    p = Picture(name, 128, 128)
    if not mark:
        p.body((circle(64, 62, 46), CREAM), outline=6)
        p.line(circle(64, 62, 36), "#E2B877", 4)
        return p, None
    p.body((path("M24,100 L16,34 L42,58 L64,18 L86,58 L112,34 L104,100 Q64,112 24,100 Z"), colour), (circle(16, 32, 7), colour),
           (circle(64, 16, 8), colour), (circle(112, 32, 7), colour), outline=6)
    p.line(path("M27,90 Q64,101 101,90"), DARK.get(colour, BROWN), 4, 0.6)
    p.shine(34, 66, 8, 4, 70, 0.7)
    p.body((Letters().line(mark, 64, 91, 50), "#FFFFFF"), outline=4, shadow=False)
    return p, None


def pictures():
    yield frame("UI/frame", ORANGE)
    yield frame("UI/frame_blue", BLUE)
    yield ribbon("UI/ribbon", RED)
    yield ribbon("UI/ribbon_blue", BLUE)
    yield plate("UI/plate", CREAM, "#D9A65C")
    yield plate("UI/tab_on", BLUE, DARK[BLUE])
    yield plate("UI/tab_off", GREY, DARK[GREY])
    yield pill("UI/pill")
    yield tint("UI/tint")
    yield tint("UI/toast", "#2E1506", 0.85)
    yield tint("UI/tint_night", "#221245", 0.86)
    yield header("UI/header")
    for colour, shades in BUTTONS.items():
        yield round_button(f"UI/btn_round_{colour}", shades)
        yield wide_button(f"UI/btn_wide_{colour}", shades)
    yield round_button("UI/btn_round_violet", VIOLET)
    yield round_button("UI/btn_round_grey", STEEL)
    yield round_button("UI/btn_round_gold", GOLD)
    yield wide_button("UI/btn_wide_gold", GOLD)
    yield wide_button("UI/btn_wide_grey", STEEL)
    yield bar("UI/bar_back", BAR_BACK)
    yield bar("UI/bar_green", GREEN)
    yield bar("UI/bar_red", DARK_RED)
    yield bar("UI/bar_power", RED)
    yield badge_new()
    yield bubble_red()
    yield toggle("UI/toggle_on", True)
    yield toggle("UI/toggle_off", False)
    yield talk_cloud()
    yield map_dock()
    yield map_arrow()
    yield tile_letter()
    yield glow()
    yield crown("UI/rank_1", GOLD, "1")
    yield crown("UI/rank_2", ("#F4F7FA", "#A9B4C0"), "2")
    yield crown("UI/rank_3", ("#F3B27A", "#B5652B"), "3")
    yield crown("UI/rank_other", None, "")
