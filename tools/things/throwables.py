"""Balls to kick, things to throw, and their fragments when they hit something."""
import math
import random

import numpy as np

from glb import Part
from shapes import Shape, ball, box, lathe, plate, rod, tube
from thing import Thing, model

# ---------------------------------------------------------------- balls; the origin is on the ground


def basketball(size):
    r = size / 2
    seams = []
    for turn in ((90, 0, 0), (0, 0, 90), (0, 0, 0)):
        seams.append(band(r, 0).turned(*turn))
    for side in (-1, 1):
        seams.append(band(r, side * 0.62).turned(z=90))
    return ball(r, 26, 14).painted('signal') + sum(seams).painted('black').at(y=r)


def band(radius, height, width=0.11, sides=26):
    """A flat band around a ball, slightly above its surface. `height` is from −1 to 1."""
    r = radius * 1.012
    a, b = math.asin(height) - width / 2, math.asin(height) + width / 2
    line = lathe([(r * math.cos(a), r * math.sin(a)), (r * math.cos(b), r * math.sin(b))], sides)
    return line.copy(normals=line.points)


def football(size):
    """A football with 12 black and 20 white fields."""
    golden = (1 + 5 ** 0.5) / 2
    corners = np.array([p for a in (-1, 1) for b in (-golden, golden) for p in ((0, a, b), (a, b, 0), (b, 0, a))])
    corners /= np.linalg.norm(corners[0])
    near = [[j for j in range(12) if i != j and corners[i] @ corners[j] > 0.4] for i in range(12)]
    faces = [(i, j, k) for i in range(12) for j in near[i] for k in near[i] if i < j < k and k in near[j]]
    points, triangles, paints = [], [], []

    def field(loop, paint):
        loop = [point for a, b in zip(loop, loop[1:] + loop[:1]) for point in (a, (a + b) / 2)]      # more points, so that the outline is round from the side too
        middle = sum(loop) / len(loop)
        start = len(points)
        points.extend([middle, *loop])
        triangles.extend((start, start + 1 + k, start + 1 + (k + 1) % len(loop)) for k in range(len(loop)))
        paints.extend([paint] * len(loop))

    third = lambda i, j: corners[i] * 0.65 + corners[j] * 0.35
    for i in range(12):
        loop, at = [near[i][0]], near[i][0]
        while len(loop) < 5:
            at = next(j for j in near[at] if j in near[i] and j not in loop)
            loop.append(at)
        field([third(i, j) for j in loop], 'black')
    for i, j, k in faces:
        field([third(i, j), third(j, i), third(j, k), third(k, j), third(k, i), third(i, k)], 'plain')
    points = np.array(points)
    points /= np.linalg.norm(points, axis=1)[:, None]
    return Shape(points * size / 2, points, triangles, paints).turned(20, 10).at(y=size / 2)


def rugby_ball(length):
    skin = ball(0.055, 20, 12).at(y=-0.055).painted(lambda x, y, z: 'white' if 0.026 < abs(y) < 0.041 else 'leather')
    laces = rod((0, -0.022, -0.0545), (0, 0.022, -0.0545), 0.0035, 4) + sum(box(0.016, 0.004, 0.005, 0).at(0, y, -0.056) for y in (-0.018, -0.006, 0.006, 0.018))
    return (skin.sized(1, length / 0.11, 1) + laces.painted('white')).turned(y=35).turned(z=90).at(y=0.055)


def plastic_ball(size):
    r = size / 2
    return ball(r, 24, 13).painted(lambda x, y, z: 'plain' if abs(y - r) > r * 0.93 else ('red', 'plain', 'sky', 'plain', 'yellow', 'plain')[int((math.atan2(z, x) / math.pi + 1) * 5.999 / 2 * 2) % 6])


def kickable(name, shape, size, length=0.0):
    along = f' along=x' if length else ''
    return Thing(f'Objects/{name}', model(Plain=shape), 'tag=KickObj', shade=0.5, ground='Good', lines=[
        'part PickupGlow',
        f'capsule 0,{size / 2:g},0 {size / 2:g} {length or size:g}{along} off',
        f'object TrailRenderer at=0,{size / 2:g},0',
        '  trail material=Objects/Materials/kick_FireTrail seconds=0.14 width=0.09 color=FFF3D060 off'])


# ---------------------------------------------------------------- things to throw; the origin is the centre, or the end of the handle

def bottle(glass, cap):
    return [('Plain', lathe([(0, -0.07, glass), (0.021, -0.07), (0.0235, -0.064), (0.0235, -0.035), (0.0235, -0.035, glass), (0.0235, 0.008), (0.019, 0.022), (0.0105, 0.036), (0.0095, 0.058)], 12)),
            ('Plain', lathe([(0.0245, -0.05, 'cream'), (0.0245, -0.012)], 12) + lathe([(0.0115, 0.056, cap), (0.0115, 0.068), (0, 0.07)], 10))]


def round_bottle():
    return [('Plain', lathe([(0, -0.065, 'violet'), (0.017, -0.065), (0.031, -0.05), (0.036, -0.03), (0.031, -0.008), (0.017, 0.008), (0.01, 0.018), (0.0095, 0.044)], 12)),
            ('Plain', lathe([(0.0365, -0.038, 'pink'), (0.037, -0.03), (0.0365, -0.022)], 12) + lathe([(0.0135, 0.042, 'bark'), (0.012, 0.063), (0, 0.065)], 8))]


def pin():
    return [('Plain', lathe([(0, -0.075, 'plain'), (0.015, -0.075), (0.02, -0.05), (0.0245, -0.025), (0.021, 0.0), (0.013, 0.02, 'red'), (0.0115, 0.027, 'plain'), (0.0115, 0.032, 'red'),
                              (0.0125, 0.039, 'plain'), (0.016, 0.052), (0.0145, 0.065), (0.008, 0.073), (0, 0.075)], 12))]


def vase():
    pot = lathe([(0, -0.06, 'teal'), (0.02, -0.06), (0.032, -0.04, 'teal'), (0.036, -0.022, 'cream'), (0.034, -0.008, 'teal'), (0.022, 0.01), (0.018, 0.018), (0.027, 0.03), (0.018, 0.026, 'navy'), (0, 0.02)], 12)
    flower = sum(ball(0.0095, 6, 4).at(0.0125 * math.cos(a), 0.035, 0.0125 * math.sin(a)) for a in np.arange(5) * 2 * math.pi / 5).painted('pink') + ball(0.009, 6, 4).at(y=0.041).painted('yellow')
    leaves = sum(plate([(0, 0.02), (s * 0.018, 0.034), (s * 0.03, 0.05), (s * 0.012, 0.045)], 0.004) for s in (-1, 1)).painted('green')
    return [('Plain', pot + flower + leaves)]


def plunger():
    return [('Wood', tube([(0, y, 0) for y in (0, 0.105, 0.13, 0.235)], 0.0105, 8).painted('wood')),
            ('Plain', lathe([(0.016, 0.222, 'red'), (0.02, 0.236), (0.038, 0.25), (0.047, 0.28), (0.05, 0.3), (0.042, 0.3), (0.03, 0.262, 'black'), (0, 0.25)], 14))]


def mallet():
    head = lathe([(0, -0.06, 'dark'), (0.034, -0.06), (0.038, -0.054), (0.038, -0.036, 'yellow'), (0.038, -0.024, 'dark'), (0.038, 0.024, 'yellow'), (0.038, 0.036, 'dark'), (0.038, 0.054), (0.034, 0.06), (0, 0.06)], 14)
    return [('Wood', tube([(0, y, 0) for y in (0, 0.105, 0.13, 0.29)], 0.0115, 8).painted('wood')), ('Plain', head.turned(z=90).at(y=0.262))]


def whole(pieces):
    part = Part('model')
    for surface, shape in pieces:
        part.add(surface, shape)
    return [part]


# ---------------------------------------------------------------- breaking

def broken(pieces, around, levels, chance):
    """The same thing in fragments that fly apart for 0.6 s. They are thin, and visible from both sides.
    `levels` are the heights at which the thing breaks, `around` is the number of fragments between two of them."""
    rng = random.Random(chance)
    shards = {}
    for surface, shape in pieces:
        for i, (x, y, z) in enumerate(shape.points[shape.triangles].mean(1)):
            floor = sum(y > level for level in levels)
            side = int((math.atan2(z, x) / (2 * math.pi) + 0.5 + floor * 0.17) * around) % around if around > 1 else 0
            shards.setdefault((floor, side), {}).setdefault(surface, (shape, []))[1].append(i)
    parts = []
    for number, (_, surfaces) in enumerate(sorted(shards.items())):
        points = np.vstack([shape.points[shape.triangles[which]].reshape(-1, 3) for shape, which in surfaces.values()])
        middle = (points.min(0) + points.max(0)) / 2
        part = Part(f'shard{number}', tuple(middle))
        for surface, (shape, which) in surfaces.items():
            skin = Shape(shape.points - middle, shape.normals, shape.triangles[which], shape.paints[which])
            inner = Shape(skin.points * 0.96, -skin.normals, skin.triangles, skin.paints)
            part.add(surface, skin, inner)
        out = np.array([middle[0], 0, middle[2]])
        out = out / np.linalg.norm(out) if np.linalg.norm(out) > 0.004 else np.array([math.cos(number * 2.4), 0, math.sin(number * 2.4)])
        way = out * rng.uniform(0.16, 0.3) + (0, rng.uniform(0.02, 0.14) + middle[1] * 0.5, 0)
        axis = np.array([rng.uniform(-1, 1) for _ in range(3)])
        axis /= np.linalg.norm(axis)
        turns = rng.uniform(260, 480)
        times = (0, 0.1, 0.2, 0.35, 0.6)
        eased = [1 - (1 - t / 0.6) ** 2 for t in times]
        part.clips['burst'] = {
            'translation': [(t, tuple(middle + way * e)) for t, e in zip(times, eased)],
            'rotation': [(t, (*(axis * math.sin(math.radians(turns * e / 2))), math.cos(math.radians(turns * e / 2)))) for t, e in zip(times, eased)]}
        parts.append(part)
    return parts


def all_things():
    balls = [kickable('Kick_BasketBall', basketball(0.15), 0.15), kickable('Kick_FootBall', football(0.14), 0.14),
             kickable('Kick_RugbyBall', rugby_ball(0.17), 0.11, 0.17), kickable('Kick_PlasticBall', plastic_ball(0.14), 0.14)]
    #         resource, scale in the hand, pieces, box, name of the breaking version, fragments around, heights of the breaks
    thrown = [('Throw_Bottle', 40, bottle('bottle', 'gold'), (0.05, 0.14, 0.05), 'Throw_BottleCrackAnim', 4, [0.0]),
              ('Sec_Throw_Bottle', 30, bottle('gold', 'red'), (0.05, 0.14, 0.05), 'YellowBottleCrackAnim', 4, [0.0]),
              ('thirdBot', 30, round_bottle(), (0.07, 0.13, 0.07), 'VioletBottleCrackAnim', 4, [0.005]),
              ('fourthBot', 22, pin(), (0.05, 0.15, 0.05), 'BowlingPinCrackAnim', 1, [-0.03, 0.02]),
              ('fifthBot', 30, vase(), (0.07, 0.12, 0.07), 'flowervaseCrackAnim', 4, [-0.02]),
              ('sixthBot', 30, plunger(), (0.1, 0.3, 0.1), 'PlungerCrackAnim', 1, [0.118, 0.222]),
              ('seventhBot', 30, mallet(), (0.12, 0.3, 0.08), 'MalletCrackAnim', 1, [0.118])]
    things = []
    for number, (name, scale, pieces, size, breaking, around, levels) in enumerate(thrown):
        middle = 0.15 if name in ('sixthBot', 'seventhBot') else 0
        things.append(Thing(f'Objects/{name}', whole(pieces), 'tag=ThrowObj', scale, [((0, middle, 0), size, '')], shade=0.42, ground='Good', lines=[
            'particles material=Objects/Materials/Glow quarter=3 loop plays count=2 seconds=1.3 size=0.26 growth=1.3 spread=0 speed=0,0.07,0 color=FFE27A', 'part PickupGlow']))
        centred = [(surface, shape.at(y=-middle)) for surface, shape in pieces]
        things.append(Thing(f'Objects/{breaking}', broken(centred, around, [level - middle for level in levels], number),
                            lines=[f'clips Objects/Models/{breaking} plays=burst', 'part FallingPieces']))
    return balls + things
