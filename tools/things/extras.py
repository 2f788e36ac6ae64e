"""Stolen things, effects, and the signs of the level map."""
import math

import numpy as np

from obstacles import place_on_both_sides
from pickups import paint_edges, heart
from shapes import box, get_circle_points, lathe, letter, plate, ring, tube
from thing import Thing, model


# ---------------------------------------------------------------- stolen things; the origin is the handle

def handbag():
    side = [(-0.062, -0.135), (0.062, -0.135), (0.052, -0.062), (-0.052, -0.062)]
    body = plate(side, 0.05, 0.012).painted('ruby')
    flap = place_on_both_sides(plate([(-0.054, -0.064), (0.054, -0.064), (0.04, -0.1), (0, -0.112), (-0.04, -0.1)]), 0.05).painted('leather')
    handle = tube([(-0.036, -0.066, 0), (-0.034, -0.025, 0), (-0.016, -0.004, 0), (0.016, -0.004, 0), (0.034, -0.025, 0), (0.036, -0.066, 0)], 0.0065, 6).painted('leather')
    clasp = place_on_both_sides(plate(get_circle_points(0.012, 8)).at(y=-0.106), 0.054).painted('gold')
    return model(Cloth=body + flap + handle, Metal=clasp)


def suitcase():
    body = box(0.18, 0.115, 0.055, 0.014).at(y=-0.145).painted('bark')
    straps = sum(box(0.018, 0.119, 0.059, 0.004).at(x, -0.147).painted('brown') for x in (-0.05, 0.05))
    handle = tube([(-0.026, -0.032, 0), (-0.024, -0.008, 0), (0.024, -0.008, 0), (0.026, -0.032, 0)], 0.0065, 6).painted('brown')
    corners = sum(box(0.026, 0.026, 0.06, 0.004).at(x, y).painted('gold') for x in (-0.079, 0.079) for y in (-0.1475, -0.0545))
    return model(Cloth=body + straps + handle, Metal=corners)


# ---------------------------------------------------------------- only for pictures of the interface

def key():
    bow = sum(ring(0.026, 0.0105, 12, 6).turned(x=90).at(x, y) for x, y in ((0, 0.052), (-0.028, 0.018), (0.028, 0.018)))
    shaft = box(0.022, 0.13, 0.02, 0.005).at(y=-0.13)
    teeth = sum(box(0.036, 0.02, 0.018, 0.004).at(0.02, y) for y in (-0.128, -0.094))
    return model(Metal=(bow + shaft + teeth).painted('gold'))


def life():
    return model(Plain=plate(heart(0.2), 0.06, 0.014).painted('red'))


# ---------------------------------------------------------------- effects

def danger_ring():
    """A turning ring around a bomb, so that red is always visible beside black."""
    band, rays = ring(0.15, 0.007, 20, 4).turned(x=90), 0
    for a in range(0, 360, 30):
        rays = plate([(-0.011, 0.125), (0.011, 0.125), (0, 0.172)], 0.006).turned(z=a) + rays
    return model(Light=(band.at(z=0.0) + rays).painted('red'))


def column(width, height):
    """A column of light on the road: vertical planes through its middle, with soft edges."""
    plane = plate([(-width / 2, 0), (width / 2, 0), (width / 2, height), (-width / 2, height)])
    plane.uv = np.column_stack([plane.points[:, 0] / width + 0.5, 0.98 - plane.points[:, 1] / height * 0.96])
    return model(Plain=sum(plane.turned(y=a) for a in (20, 80, 140)).painted('plain'))


def ground_shadow():
    shape = plate([(-0.5, -0.5), (0.5, -0.5), (0.5, 0.5), (-0.5, 0.5)]).turned(x=90)
    shape.uv = shape.points[:, [0, 2]] + 0.5
    return model(Plain=shape.painted('plain'))


# ---------------------------------------------------------------- signs of the level map

def facing_ahead(shape):
    return shape.turned(y=180)


def sign_plate():
    """The plate that shows the kind of a level. z points up, and the front faces −y."""
    shape = plate(get_circle_points(0.125, 40))
    shape.uv = np.column_stack([0.5 + shape.points[:, 0] / 0.25, 0.5 - shape.points[:, 1] / 0.25])
    return model(Plain=facing_ahead(shape.painted('plain')).at(0, 0.27, 0.0225).turned(x=90))


def sign_stand():
    """The rim has a dark edge, so that the sign stands out from the street. The foot is narrow enough to be hidden behind the number."""
    rim = lathe([(0, -0.024, 'shade'), (0.14, -0.024), (0.15, -0.016), (0.15, 0.014), (0.142, 0.024, 'plain'), (0.125, 0.026), (0.125, 0.02)], 40).turned(x=90).at(0, 0.27)
    foot = lathe([(0.036, 0, 'shade'), (0.034, 0.01, 'plain'), (0.024, 0.018), (0.022, 0.13)], 16)
    return model(Plain=(rim + foot).turned(x=90))


def sign_rays():
    """The light behind the sign of the next level."""
    shape = plate([(-0.5, -0.5), (0.5, -0.5), (0.5, 0.5), (-0.5, 0.5)])
    shape.uv = shape.points[:, [0, 1]] + 0.5
    return model(Plain=facing_ahead(shape.painted('plain')))


def star():
    points = [(r * math.sin(i * math.pi / 5), r * math.cos(i * math.pi / 5)) for i, r in enumerate([0.045, 0.0215] * 5)]
    return model(Plain=plate(points, 0.02, 0.005).painted('plain'))


WIDTHS = (0.081, 0.055, 0.075, 0.078, 0.077, 0.07, 0.076, 0.062, 0.081, 0.076)


def digit(number):
    shape = letter(str(number), 0.1, 0.022, 0.003, steps=3)
    shape = shape.sized(WIDTHS[number] / np.ptp(shape.points[:, 0]), 1, 1)
    return model(Plain=paint_edges(facing_ahead(shape), 'plain', 'night'))


def number_board(digits):
    """An enamel plate behind the level number, like that of a house number, for this many digits."""
    def rounded(width, height, radius):
        corners = [(width / 2 - radius, height / 2 - radius, 0), (radius - width / 2, height / 2 - radius, 90),
                   (radius - width / 2, radius - height / 2, 180), (width / 2 - radius, radius - height / 2, 270)]
        return [(x + radius * math.cos(math.radians(start + a)), y + radius * math.sin(math.radians(start + a))) for x, y, start in corners for a in (0, 30, 60, 90)]
    width = (0.14, 0.225, 0.315)[digits - 1]
    rim = plate(rounded(width, 0.15, 0.03), 0.014, 0.003).painted('white')
    field = plate(rounded(width - 0.018, 0.132, 0.022), 0.016, 0.002).painted('navy')
    return model(Plain=facing_ahead(rim + field))


def all_things():
    shared = lambda name, parts: Thing(f'Objects/Models/{name}', parts, only_model=True)
    sign = Thing('Objects/Map/map_level_btn', scale=150, boxes=[((0, 0, 0.33), (0.5, 0.18, 0.7), '')], lines=[
        'model Objects/Models/sign_plate scale=0.01 material=Objects/Map/default_mbtn',
        'model Objects/Models/sign_stand scale=0.01 material=Objects/Map/base_mbtn',
        'object Shadow', '  shade 0.42 material=Objects/Materials/Shade'])
    return [
        Thing('Objects/Bag', handbag(), 'tag=Bag layer=CollsionCheck', boxes=[((0, -0.07, 0), (0.13, 0.14, 0.06), '')]),
        Thing('Objects/suitcase', suitcase(), 'tag=Bag layer=CollsionCheck', boxes=[((0, -0.08, 0), (0.18, 0.16, 0.06), '')]),
        Thing('Objects/WhiteSmoke', lines=['particles material=Objects/Materials/Smoke count=16 seconds=1.5 size=0.27 growth=1.7 speed=0,0.4,0 spread=0.42 color=FFFFFFE6']),
        Thing('Objects/Sparks', lines=[      # shown when something is picked up
            'particles material=Objects/Materials/Glow quarter=1 count=1 seconds=0.2 size=0.3 growth=1.3 spread=0 color=FFA41E',
            'particles material=Objects/Materials/Glow quarter=2 count=1 seconds=0.28 size=0.09 growth=4 spread=0 color=FFC83C',
            'particles material=Objects/Materials/Glow quarter=3 count=6 seconds=0.45 size=0.1 growth=0.35 spread=0.42 speed=0,0.3,0 color=FFD250']),
        Thing('Objects/Glow_Spin', danger_ring(), 'tag=Glow layer=CollsionCheck', lines=['clips Objects/Models/Glow_Spin_pulse plays=pulse'],
              files={'Objects/Models/Glow_Spin_pulse.clips': 'clip pulse 0.7 loop\n  scale 0:1 0.35:1.14 0.7:1\n'}),
        Thing('Objects/BB_Destination', column(0.5, 0.8), paint='material=Objects/Materials/Light'),
        shared('shadow', ground_shadow()), shared('sign_plate', sign_plate()), shared('sign_stand', sign_stand()), sign,
        Thing('Objects/Map/next_rays', sign_rays(), paint='material=Objects/Map/rays', lines=['clips Objects/Models/next_rays_turn plays=turn'],
              files={'Objects/Models/next_rays_turn.clips': 'clip turn 24 loop\n  turn 0:0 24:360 even\n'}),
        Thing('Objects/Key', key()), Thing('Objects/Life', life()),
        Thing('Objects/Num/Star', star(), paint='material=Objects/Num/Materials/Star'),
        *[Thing(f'Objects/Num/{n}', digit(n), scale=76.6) for n in range(10)],
        *[Thing(f'Objects/Map/number_{n}', number_board(n)) for n in (1, 2, 3)],
    ]
