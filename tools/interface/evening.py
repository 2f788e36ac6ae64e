"""The background of the result screens: the old town at dusk. Sky, roofs and street are separate pictures, so that they fit windows of any shape."""
import math
import random

from pen import Picture, box, circle, ellipse, path, polygon

LAMP = "#FFD77A"


def sky():
    """The sky. It is only a gradient, so it can be stretched."""
    p = Picture("UI/evening_sky", 16, 512)
    stops = ((0, "#39306F"), (.28, "#7B4292"), (.52, "#D75F78"), (.7, "#FF9A5A"), (.84, "#FFCB73"), (1, "#FFDF9A"))
    p.definitions.append('<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">'
                         + "".join(f'<stop offset="{at}" stop-color="{colour}"/>' for at, colour in stops) + "</linearGradient>")
    return p.add('<rect width="16" height="512" fill="url(#sky)"/>')


def rays():
    """Rays of light behind a winner, which turn slowly."""
    p = Picture("UI/evening_rays", 512, 512)
    p.definitions.append('<radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="256" cy="256" r="250">'
                         '<stop offset="0" stop-color="#FFF6C8" stop-opacity="0.95"/><stop offset="0.35" stop-color="#FFE79A" stop-opacity="0.5"/>'
                         '<stop offset="1" stop-color="#FFE79A" stop-opacity="0"/></radialGradient>')
    p.definitions.append('<radialGradient id="halo"><stop offset="0" stop-color="#FFF6C8" stop-opacity="0.8"/>'
                         '<stop offset="1" stop-color="#FFE79A" stop-opacity="0"/></radialGradient>')
    d = ""
    for k in range(12):
        a, b = math.radians(k * 30 - 7), math.radians(k * 30 + 7)
        d += f"M256,256 L{256 + 256 * math.sin(a):.1f},{256 - 256 * math.cos(a):.1f} L{256 + 256 * math.sin(b):.1f},{256 - 256 * math.cos(b):.1f} Z "
    return p.add(f'<path d="{d}" fill="url(#ray)"/><circle cx="256" cy="256" r="190" fill="url(#halo)"/>')


def house(dice, x, width, height, ground):
    """Returns the outline of a house with a gable."""
    roof = width * dice.uniform(.55, .9)
    top = ground - height
    kind = dice.randrange(3)
    if kind == 0:   # plain gable
        shape = [(x, ground), (x, top), (x + width / 2, top - roof), (x + width, top), (x + width, ground)]
    elif kind == 1:  # stepped gable
        steps, shape = 4, [(x, ground), (x, top)]
        for k in range(steps):
            shape += [(x + width * k / (2 * steps), top - roof * (k + 1) / steps), (x + width * (k + 1) / (2 * steps), top - roof * (k + 1) / steps)]
        for k in reversed(range(steps)):
            shape += [(x + width - width * (k + 1) / (2 * steps), top - roof * (k + 1) / steps), (x + width - width * k / (2 * steps), top - roof * (k + 1) / steps)]
        shape += [(x + width, top), (x + width, ground)]
    else:           # hipped roof with a chimney
        shape = [(x, ground), (x, top), (x + width * .2, top - roof * .7), (x + width * .62, top - roof * .7), (x + width * .62, top - roof),
                 (x + width * .74, top - roof), (x + width * .74, top - roof * .7), (x + width * .8, top - roof * .7), (x + width, top), (x + width, ground)]
    return polygon(shape)


def roofs():
    """Two rows of houses, with light in some windows of the nearer ones, and the town's tower."""
    p, ground = Picture("UI/evening_roofs", 1440, 640), 640
    dice = random.Random(5)
    p.flat(polygon([(980, ground), (980, 230), (966, 230), (1020, 60), (1074, 230), (1060, 230), (1060, ground)]), "#B8557A")
    p.flat(circle(1020, 270, 19), LAMP).line(path("M1020,270 V258 M1020,270 H1029"), "#7A3560", 4)
    x = -30
    while x < 1440:
        width = dice.uniform(90, 130)
        p.flat(house(dice, x, width + 1, dice.uniform(190, 300), ground), "#B8557A")
        x += width
    x = -60
    while x < 1440:
        width, height = dice.uniform(130, 190), dice.uniform(170, 260)
        # Lower in the middle, so that the hero stands in front of the bright sky.
        height *= .5 + .7 * abs((x + width / 2) / 720 - 1)
        p.flat(house(dice, x, width + 1, height, ground), ("#6B2F63", "#552657"))
        columns = 2 if width < 155 else 3
        for column in range(columns):
            for row in range(int(height // 74)):
                lit = dice.random() < .55
                wx, wy = x + width * (column + 1) / (columns + 1) - 13, ground - height + 18 + row * 72
                p.flat(box(wx, wy, 26, 38, 13), (LAMP, "#FFA94F") if lit else "#43204C")
                p.line(path(f"M{wx + 13},{wy + 2} V{wy + 37} M{wx + 2},{wy + 19} H{wx + 24}"), "#43204C", 3)
        x += width
    return p


def street():
    """A cobbled street in perspective."""
    p = Picture("UI/evening_street", 1440, 480)
    p.definitions.append('<linearGradient id="road" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#8E4A5E"/><stop offset="1" stop-color="#4A2547"/></linearGradient>')
    p.add('<rect width="1440" height="480" fill="url(#road)"/>')
    dice, y, row = random.Random(9), 6.0, 0
    while y < 480:
        deep = 8 + y * .1
        wide = 30 + y * .3
        for k in range(-int(760 / wide) - 1, int(760 / wide) + 2):
            x = 720 + (k + (.5 if row % 2 else 0)) * wide
            light = dice.choice(("#FFC9A0", "#E79A8C", "#C97A86", "#FFB38A"))
            p.flat(box(round(x - wide * .46, 1), round(y, 1), round(wide * .92, 1), round(deep * .86, 1), round(deep * .36, 1)), light, round(dice.uniform(.16, .34), 2))
        y += deep
        row += 1
    return p


def pool():
    """The light on the street below the hero, and the hero's shadow. They are separate, because the picture of the street is repeated in wide windows."""
    p = Picture("UI/evening_pool", 960, 320)
    p.definitions.append('<radialGradient id="pool"><stop offset="0" stop-color="#FFE39B" stop-opacity="0.85"/><stop offset="0.5" stop-color="#FFB765" stop-opacity="0.4"/>'
                         '<stop offset="1" stop-color="#FFB765" stop-opacity="0"/></radialGradient>')
    p.add('<ellipse cx="480" cy="160" rx="470" ry="150" fill="url(#pool)"/>')
    return p.flat(ellipse(480, 182, 132, 24), "#2A1204", 0.45)


def start_line():
    """The street where races begin: three lanes that lead to the houses, and the chequered starting line."""
    wide, high, eye = 1720, 560, -120  # the lanes meet above the picture
    p = Picture("UI/race_start", wide, high)
    p.definitions.append('<linearGradient id="start" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#B5607A"/><stop offset="0.35" stop-color="#7F4372"/>'
                         '<stop offset="1" stop-color="#43245C"/></linearGradient>')
    p.definitions.append('<radialGradient id="lamp"><stop offset="0" stop-color="#FFE39B" stop-opacity="0.75"/><stop offset="0.5" stop-color="#FFB765" stop-opacity="0.3"/>'
                         '<stop offset="1" stop-color="#FFB765" stop-opacity="0"/></radialGradient>')
    p.add(f'<rect width="{wide}" height="{high}" fill="url(#start)"/>')

    def x_at(lane, y):
        return wide / 2 + lane * (y - eye)

    dice, y, row = random.Random(4), 0.0, 0
    while y < high:
        deep, stone = 9 + y * .055, .088
        for k in range(-34, 35):
            left, right = k + (.5 if row % 2 else 0), 0
            left, right = (left - .46) * stone, (left + .46) * stone
            if x_at(right, y) < 0 or x_at(left, y) > wide:
                continue
            light = dice.choice(("#FFC9A0", "#E79A8C", "#C97A86", "#FFB38A", "#B58BD0"))
            p.flat(polygon([(round(x_at(left, y), 1), round(y, 1)), (round(x_at(right, y), 1), round(y, 1)),
                            (round(x_at(right, y + deep * .86), 1), round(y + deep * .86, 1)), (round(x_at(left, y + deep * .86), 1), round(y + deep * .86, 1))]),
                   light, round(dice.uniform(.10, .24), 2))
        y += deep
        row += 1
    # The lines end before the edges, because very wide windows continue with a mirrored street.
    p.definitions.append(f'<linearGradient id="lines" gradientUnits="userSpaceOnUse" x1="0" x2="{wide}">'
                         + "".join(f'<stop offset="{at}" stop-color="#FFF3D6" stop-opacity="{seen}"/>' for at, seen in ((0.02, 0), (0.08, 1), (0.92, 1), (0.98, 0))) + "</linearGradient>")
    for lane in (-1.32, -.44, .44, 1.32):
        p.flat(polygon([(x_at(lane - .012, 0), 0), (x_at(lane + .012, 0), 0), (x_at(lane + .012, high), high), (x_at(lane - .012, high), high)]), "url(#lines)", .5)
    top, deep = 250, 17
    for line in range(3):
        y0, y1 = top + line * deep, top + (line + 1) * deep + line
        for k in range(-24, 24):
            a, b = k * .11, (k + 1) * .11
            p.flat(polygon([(x_at(a, y0), y0), (x_at(b, y0), y0), (x_at(b, y1), y1), (x_at(a, y1), y1)]), "#FFF6DF" if (k + line) % 2 else "#2F1B45", .92)
    return p.add(f'<ellipse cx="{wide / 2}" cy="330" rx="620" ry="190" fill="url(#lamp)"/>')


def cloud():
    """The cloud above a player who has lost."""
    p = Picture("UI/evening_cloud", 512, 256)
    puffs = [(62, 120, 56), (150, 146, 74), (256, 158, 88), (364, 140, 76), (450, 116, 56)]
    for lift, shades in ((0, ("#6B4A80", "#A8648C")), (-10, ("#2B2955", "#4A3F77")), (-44, ("#232148", "#39336A"))):
        for x, y, radius in puffs:
            p.flat(circle(x, y + lift, radius), shades)
    return p


def confetti():
    """A piece of confetti. Panels tint it."""
    return Picture("UI/confetti", 32, 32).flat(polygon([(5, 9), (24, 4), (28, 22), (9, 28)]), ("#FFFFFF", "#DADADA"))


def pictures():
    for picture in (sky(), rays(), roofs(), street(), pool(), start_line(), cloud(), confetti()):
        yield picture, None
