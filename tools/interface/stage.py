"""The stage of the menu, in several pictures, so that it fits windows of any shape: floor, footlights with the velvet below them, curtains and
valance. The middle is transparent, for the painted town and the characters. Their feet are 0.365 of the height below the upper edge."""
from pen import BROWN, GOLD, Picture, box, path

WIDTH, HEIGHT = 960, 1440
BACK, FRONT, RIM = 474, 600, 640
STRETCHED = 4 / 3  # nine-slice pictures have 4 pixels per unit, and the others here 3


def gradient(p, name, *stops, across=False):
    p.definitions.append(f'<linearGradient id="{name}" x1="0" y1="0" x2="{int(across)}" y2="{int(not across)}">'
                         + "".join(f'<stop offset="{at}" stop-color="{colour}"/>' for at, colour in stops) + "</linearGradient>")
    return f"url(#{name})"


def floor():
    """The floor, with boards in perspective. The picture is wide, because it can't be repeated sideways."""
    wide, high, deep = 3 * WIDTH, 180, FRONT - BACK
    p = Picture("UI/stage_floor", wide, high)
    p.add(f'<rect width="{wide}" height="{high}" fill="{gradient(p, "boards", (0, "#8A4B22"), (deep / high, "#D58A3F"))}"/>')
    for k in range(-28, 29):
        p.line(path(f"M{wide / 2 + k * 52},0 L{wide / 2 + k * 92},{deep} L{wide / 2 + k * 109},{high}"), "#6B3413", 4, 0.55)
    return p.add(f'<rect width="{wide}" height="16" fill="#2A1204" opacity="0.3"/>')


def front():
    """The edge of the stage with its lamps, and the velvet below it, which is the background of the card."""
    p = Picture("UI/stage", WIDTH, HEIGHT)
    p.add(f'<rect x="0" y="{RIM}" width="{WIDTH}" height="{HEIGHT - RIM}" fill="{gradient(p, "velvet", (0, "#8E1F2B"), (0.35, "#6A1730"), (1, "#34103A"))}"/>')
    for k in range(17):
        x = k * 60
        p.flat(path(f"M{x},{RIM} H{x + 26} L{x + 20},{HEIGHT} H{x + 4} Z"), "#000000", 0.13).flat(box(x + 40, RIM, 7, HEIGHT - RIM), "#FF9C86", 0.07)
    p.add(f'<rect x="-10" y="{FRONT}" width="{WIDTH + 20}" height="{RIM - FRONT}" fill="{gradient(p, "rim", (0, "#FFCB57"), (0.5, "#E58A1C"), (1, "#9A4E0A"))}" '
          f'stroke="{BROWN}" stroke-width="7"/>')
    for k in range(8):
        x = 60 + k * 120
        p.definitions.append(f'<radialGradient id="lamp{k}" gradientUnits="userSpaceOnUse" cx="{x}" cy="{FRONT}" r="90"><stop offset="0" stop-color="#FFF6C8" '
                             f'stop-opacity="0.8"/><stop offset="1" stop-color="#FFE79A" stop-opacity="0"/></radialGradient>')
        p.add(f'<path d="M{x - 90},{FRONT} A90,90 0 0 1 {x + 90},{FRONT} Z" fill="url(#lamp{k})"/>')
        p.body((path(f"M{x - 27},{FRONT + 22} A27,27 0 0 1 {x + 27},{FRONT + 22} Z"), GOLD), outline=5, shadow=False)
        p.line(path(f"M{x},{FRONT + 20} V{FRONT} M{x - 9},{FRONT + 20} L{x - 15},{FRONT + 4} M{x + 9},{FRONT + 20} L{x + 15},{FRONT + 4}"), "#B76A05", 3, 0.7)
    return p


def curtains():
    """The curtains at both edges of the window."""
    apart = 420
    p = Picture("UI/curtains", round(apart * STRETCHED), HEIGHT).add(f'<g transform="scale({STRETCHED} 1)">')
    for side in (1, -1):
        curtain(p, lambda at: at if side > 0 else apart - at)
    return p.add("</g>")


def curtain(p, x):
    """One curtain, held back by a cord. `x` converts a distance from the outer edge to a position."""
    red = gradient(p, "curtain", (0, "#F0503F"), (0.7, "#C4212B"), (1, "#8E1226"))
    shape = f"M{x(-20)},0 H{x(196)} C{x(196)},190 {x(150)},300 {x(74)},352 C{x(104)},400 {x(116)},460 {x(122)},548 H{x(-20)} Z"
    p.add(f'<path d="{shape}" fill="{red}" stroke="{BROWN}" stroke-width="8" stroke-linejoin="round"/>')
    for top, hand, low in ((156, 60, 96), (116, 46, 70), (74, 32, 44), (34, 16, 18)):
        p.line(path(f"M{x(top)},40 C{x(top)},190 {x(hand + 40)},290 {x(hand)},350 C{x(low)},410 {x(low)},470 {x(low + 4)},540"), "#7A0E1E", 9, 0.4)
        p.line(path(f"M{x(top + 16)},40 C{x(top + 16)},190 {x(hand + 54)},290 {x(hand + 8)},346"), "#FF9C86", 6, 0.4)
    p.body((path(f"M{x(-14)},338 Q{x(50)},366 {x(88)},338 L{x(92)},362 Q{x(50)},392 {x(-14)},366 Z"), GOLD), outline=5, shadow=False)


def valance():
    """The valance along the upper edge, with a golden fringe."""
    p = Picture("UI/valance", WIDTH, 150)
    red = gradient(p, "swag", (0, "#A81826"), (1, "#F25A45"))
    for k in range(4):
        left = -8 + k * 244
        middle, right = left + 122, left + 244
        for drop, colour in ((30, "#FFB52E"), (0, red)):
            p.add(f'<path d="M{left},-10 H{right} V{52 + drop / 2} Q{middle},{168 + drop} {left},{52 + drop / 2} Z" fill="{colour}" stroke="{BROWN}" stroke-width="7" stroke-linejoin="round"/>')
        for depth in (30, 58, 86):
            p.line(path(f"M{left + 16},{depth * 0.45:.0f} Q{middle},{depth * 1.45:.0f} {right - 16},{depth * 0.45:.0f}"), "#7A0E1E", 5, 0.4)
    return p


def pictures():
    for picture in (floor(), front(), valance()):
        yield picture, None
    side = round(208 * STRETCHED)
    yield curtains(), (side, 0, side, 0)
