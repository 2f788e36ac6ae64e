"""Obstacles of the streets with three lanes. The player must recognize at once what to do, so each kind has its own features:

jump over     low, slanted white stripes
slide under   a board on sky-blue posts with a sky-blue lower edge, and arrows that point down
change lane   a tower with a black and yellow belt"""
import math
import random

import numpy as np

from shapes import box, get_circle_points, lathe, plate, get_rounded_rectangle
from thing import RED, Thing, model

OBSTACLE = 'tag=Obj layer=CollsionCheck'
PAINTED_RED = f'paint.signal={RED}'


def stripes(width, height, count, paints, lean=0.6, at=0.0):
    """Diagonal stripes that fill a rectangle, visible from −z. `at` is the height of its lower edge."""
    step = width / count
    shapes = []
    for i in range(-int(height * abs(lean) / step) - 2, count + int(height * abs(lean) / step) + 2):
        left = -width / 2 + i * step
        corners = [(left, 0), (left + step, 0), (left + step + lean * height, height), (left + lean * height, height)]
        for edge, side in ((-width / 2, 1), (width / 2, -1)):
            corners = clip_polygon(corners, edge, side)
        if len(corners) > 2:
            shapes.append(plate(corners).painted(paints[i % len(paints)]))
    return sum(shapes).at(y=at)


def clip_polygon(corners, edge, side):
    kept = []
    for (ax, ay), (bx, by) in zip(corners, corners[1:] + corners[:1]):
        if (ax - edge) * side >= 0:
            kept.append((ax, ay))
        if (ax - edge) * (bx - edge) < 0:
            kept.append((edge, ay + (by - ay) * (edge - ax) / (bx - ax)))
    return [p for i, p in enumerate(kept) if math.dist(p, kept[i - 1]) > 1e-6]


def place_on_both_sides(shape, depth):
    """Places a flat figure on the front and on the back of a board."""
    return shape.at(z=-depth / 2 - 0.002) + shape.turned(y=180).at(z=depth / 2 + 0.002)


# ---------------------------------------------------------------- jump over

def divider():
    """A barrier of three hollow plastic pieces, wider at the bottom."""
    side = [(-0.1, 0), (0.1, 0), (0.1, 0.045), (0.062, 0.1), (0.045, 0.22), (-0.045, 0.22), (-0.062, 0.1), (-0.1, 0.045)]
    piece = plate(side, 0.455, 0.012).turned(y=90).painted('signal')
    stripe = plate([(x * 1.025, y * 1.012) for x, y in side], 0.055).turned(y=90).painted('white').bent(lambda x, y, z: (x + 0.45 * (y - 0.1), y, z))
    return model(Plain=sum(piece.at(x) + sum(stripe.at(x + s) for s in (-0.12, 0.02, 0.16)) for x in (-0.4725, 0, 0.4725)))


def board(width, height, foot, count, depth=0.04, paints=('signal', 'white'), lean=0.6):
    return box(width, height, depth, 0.01).at(y=foot).painted(paints[0]) + \
        place_on_both_sides(stripes(width - 0.02, height - 0.02, count, paints, lean, foot + 0.01), depth)


def trestles():
    """A beam on three low trestles."""
    leg = box(0.035, 0.215, 0.03, 0.005).turned(x=24).at(z=-0.088) + box(0.035, 0.215, 0.03, 0.005).turned(x=-24).at(z=0.088)
    foot = leg + box(0.03, 0.025, 0.12, 0.004).at(y=0.055)
    return model(Wood=sum(foot.painted('wood').at(x) for x in (-0.56, 0, 0.56)),
                 Plain=board(1.4, 0.115, 0.105, 15, 0.035))


def hurdle():
    stand = box(0.035, 0.03, 0.2, 0.008) + box(0.03, 0.19, 0.03, 0.006)
    return model(Metal=sum(stand.painted('white').at(x) for x in (-0.185, 0.185)), Plain=board(0.45, 0.12, 0.1, 7))


def pit_edge(across, along=0.9):
    """The edge of an open pit: light broken slabs, broken planks, and a striped board in front of it and behind it."""
    chance, slabs, planks = random.Random(across), [], []
    for turned, long, off in ((0, across, along), (90, along, across)):
        count = round(long / 0.11)
        for side in (-1, 1):
            for i in range(count + 1):
                slab = box(long / count * chance.uniform(0.8, 0.98), chance.uniform(0.02, 0.034), chance.uniform(0.07, 0.11), 0)
                slabs.append(slab.turned(x=side * chance.uniform(2, 14), y=chance.uniform(-9, 9))
                             .at((i / count - 0.5) * long, -0.004, side * (off / 2 + 0.025)).turned(y=turned))
    for x in np.arange(0.12 - across / 2, across / 2, 0.3):
        for side in (-1, 1):
            long = chance.uniform(0.2, 0.32)
            plank = plate([(-0.035, 0), (0.035, 0), (0.035, long * 0.8), (0.012, long * 0.9), (0, long * 0.74), (-0.02, long), (-0.035, long * 0.86)], 0.014, 0.002)
            planks.append(plank.turned(x=90 + chance.uniform(3, 9), y=90 + side * 90 + chance.uniform(-16, 16)).at(x + side * 0.05, 0.03, side * (along / 2 + 0.06)))
    boards = sum(board(across + 0.06, 0.075, 0.012, round((across + 0.06) / 0.075), 0.02).turned(x=-8 * side).at(z=side * (along / 2 + 0.1)) for side in (-1, 1))
    return model(Stone=sum(slabs).painted('cream'), Wood=sum(planks).painted('wood'), Plain=boards)


# ---------------------------------------------------------------- slide under

def post(height=0.65):
    return lathe([(0.05, 0, 'dark'), (0.05, 0.02), (0.03, 0.035), (0.026, 0.035, 'sky'), (0.026, height - 0.05), (0.035, height - 0.04, 'white'), (0.035, height - 0.015), (0, height)], 10)


def arrow_down(width=0.1, height=0.1):
    return plate([(-width / 2, height), (-width / 2, height * 0.5), (0, 0), (width / 2, height * 0.5), (width / 2, height), (0, height * 0.5)])


def lower_edge(width):
    return box(width, 0.035, 0.075, 0.012).at(y=0.28).painted('sky')


def gate_bar(width, arrows):
    """Two boards with arrows between them."""
    between = sum(arrow_down(0.15, 0.15).at((i - (arrows - 1) / 2) * (width - 0.06) / arrows, 0.345) for i in range(arrows)).painted('white')
    field_ = box(width, 0.3, 0.03, 0.008).at(y=0.31).painted('signal')
    return field_ + place_on_both_sides(between, 0.03) + place_on_both_sides(plate([(-width / 2, 0.55), (width / 2, 0.55), (width / 2, 0.58), (-width / 2, 0.58)]).painted('white'), 0.03) + lower_edge(width)


def slide_bar(width, arrows):
    posts = sum(post().at(x) for x in (-width / 2 - 0.02, width / 2 + 0.02))
    return model(Plain=gate_bar(width, arrows).at() + posts)


def closed_board():
    """A sign that hangs on a beam."""
    sign = plate(get_rounded_rectangle(1.12, 0.27, 0.05), 0.035, 0.008).at(y=0.43).painted('white')
    sides = sum(place_on_both_sides(stripes(0.3, 0.21, 4, ('signal', 'white'), lean, 0.325), 0.035).at(x) for x, lean in ((-0.36, -0.7), (0.36, 0.7)))
    mark = place_on_both_sides(plate(get_circle_points(0.115, 18)).at(y=0.43).painted('red'), 0.035) + place_on_both_sides(plate(get_rounded_rectangle(0.15, 0.042, 0.008, 1)).at(y=0.43).painted('white'), 0.04)
    beam = box(1.4, 0.045, 0.045, 0.01).at(y=0.6).painted('signal')
    chains = sum(box(0.02, 0.05, 0.02, 0).at(x, 0.56).painted('dark') for x in (-0.42, 0.42))
    return model(Plain=sign + sides + mark + beam + chains + lower_edge(1.16) + post().at(-0.72) + post().at(0.72))


def hanging_bar():
    """A bar over one lane, on a bent arm beside it."""
    arm = box(0.5, 0.04, 0.04, 0.01).at(0.02, 0.61).painted('sky')
    return model(Plain=gate_bar(0.45, 2) + arm + post().at(0.262))


# ---------------------------------------------------------------- change lane

def striped_belt(radius, fields, sides):
    """A belt of black and yellow fields, at the same height on all towers."""
    ring = lathe([(radius, 0.27), (radius, 0.37)], sides)
    return ring.painted(lambda x, y, z: ('yellow', 'black')[int((math.atan2(z, x) / math.pi + 1) * fields / 2) % 2])


def barrel(paint, height=0.32):
    ribs = [(0.17, 0, paint), (0.185, 0.01), (0.196, height * 0.3), (0.207, height * 0.34, 'steel'), (0.207, height * 0.4), (0.2, height * 0.44, paint),
            (0.196, height * 0.75), (0.185, height - 0.01), (0.17, height), (0.16, height - 0.015, 'steel'), (0, height - 0.015)]
    return lathe(ribs, 14)


def barrels():
    return model(Metal=barrel('blue') + barrel('blue').turned(y=30).at(0.008, 0.325, -0.008), Plain=striped_belt(0.206, 14, 14))


def tyres():
    tyre = lathe([(0.17, 0), (0.212, 0.03), (0.212, 0.1), (0.17, 0.13)], 24).painted('tyre')
    places = [(0.006, 0), (-0.008, 0.004), (0, 0), (0.008, -0.006), (-0.004, 0.004)]
    hole = lathe([(0.17, 0.65, 'tyre'), (0.12, 0.63, 'black'), (0, 0.6)], 24)
    inside = lathe([(0.172, 0.05), (0.172, 0.6)], 24).painted('black')        # hides the gaps between them
    return model(Plain=sum(tyre.at(x, i * 0.13, z) for i, (x, z) in enumerate(places)) + hole + inside + striped_belt(0.218, 12, 24))


def crate(width, height, length, bar=0.045, paint='bark'):
    """A crate of boards in a frame. `paint` is the colour of the frame."""
    inside = box(width - 0.03, height - 0.02, length - 0.03, 0).at(y=0.01).painted('wood')
    frame = [box(width, bar, bar, 0).at(0, y, z) for y in (0, height - bar) for z in (-length / 2 + bar / 2, length / 2 - bar / 2)]
    frame += [box(bar, bar, length, 0).at(x, y) for y in (0, height - bar) for x in (-width / 2 + bar / 2, width / 2 - bar / 2)]
    frame += [box(bar, height, bar, 0).at(x, 0, z) for x in (-width / 2 + bar / 2, width / 2 - bar / 2) for z in (-length / 2 + bar / 2, length / 2 - bar / 2)]
    lean = math.degrees(math.atan2(width - 2 * bar, height - 2 * bar))
    brace = box(bar, math.hypot(width, height) - 2 * bar, 0.02, 0).at(y=-math.hypot(width, height) / 2 + bar).turned(z=lean).at(y=height / 2)
    return inside + sum(frame).painted(paint) + sum(brace.at(z=z) for z in (-length / 2 + 0.018, length / 2 - 0.018)).painted(paint)


def crates():
    front = place_on_both_sides(stripes(0.44, 0.1, 6, ('yellow', 'black'), 0.6, 0.27), 0.396)
    side = place_on_both_sides(stripes(0.4, 0.1, 6, ('yellow', 'black'), 0.6, 0.27), 0.436).turned(y=90)
    return model(Wood=crate(0.43, 0.325, 0.39) + crate(0.4, 0.32, 0.36).turned(y=5).at(y=0.326), Plain=front + side)


def get_shadow_size(width, height, length):
    return width * 1.06 + 0.05, length + 0.14


def all_things():
    jump = [((0, 0.11, 0), (1.4, 0.22, 0.2), '')], [((0, 0.11, 0), (0.45, 0.22, 0.2), '')]
    slide = lambda width: [((0, 0.465, 0), (width, 0.37, 0.15), '')]
    tower = [((0, 0.375, 0), (0.45, 0.75, 0.4), '')]
    thing = lambda name, parts, boxes, **more: Thing(f'Objects/{name}', parts, OBSTACLE, boxes=boxes, shadow=get_shadow_size(*boxes[0][1]), **more)
    return [
        *(Thing(f'Objects/Models/PitEdge_{name}', pit_edge(across), only_model=True) for name, across in (('Narrow', 0.5), ('Wide', 1.4))),
        thing('3_laneBlock_O', divider(), jump[0]),
        thing('3_laneBlock_R', trestles(), jump[0], paint=PAINTED_RED),
        thing('1_LaneJump_O', hurdle(), jump[1]),
        thing('1_LaneJump_R', [], jump[1], model='1_LaneJump_O', paint=PAINTED_RED),
        thing('3_laneSlide_O', slide_bar(1.4, 7), slide(1.4)),
        thing('3_laneSlide_R', [], slide(1.4), model='3_laneSlide_O', paint=PAINTED_RED),
        thing('3_laneSlide1_O', closed_board(), slide(1.4)),
        thing('3_laneSlide1_R', [], slide(1.4), model='3_laneSlide1_O', paint=PAINTED_RED),
        thing('1_LaneSlide_O', hanging_bar(), slide(0.45)),
        thing('1_LaneSlide_R', [], slide(0.45), model='1_LaneSlide_O', paint=PAINTED_RED),
        thing('2_LaneSlide', slide_bar(0.9, 5), slide(0.9), paint=PAINTED_RED),
        thing('1_LaneBlock_Barrel_B', barrels(), tower),
        thing('1_LaneBlock_Barrel_R', [], tower, model='1_LaneBlock_Barrel_B', paint=f'paint.blue={RED}'),
        thing('1_LaneBlock_R', tyres(), tower),
        thing('1_LaneBlock_O', crates(), tower),
    ]
