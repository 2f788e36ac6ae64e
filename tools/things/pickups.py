"""Things that the hero can pick up: coins, powers, collection items, letters. Good ones are round and bright, and float. The four bad ones are
black, steel or blue, and are on the ground. The origin is the centre."""
import math

import numpy as np

from obstacles import place_on_both_sides
from shapes import Shape, ball, box, get_circle_points, lathe, letter, plate, ring, rod, get_rounded_rectangle, tube
from thing import Thing, model

POWER = 'tag=SplPowers layer=CollsionCheck'
ITEM = 'tag=CollectionItems layer=CollsionCheck'


def arc(radius, start, end, steps, middle=(0, 0)):
    """Returns points (x, y) on an arc. Angles are in degrees."""
    return [(middle[0] + radius * math.cos(math.radians(a)), middle[1] + radius * math.sin(math.radians(a)), 0) for a in np.linspace(start, end, steps)]


def flatten_faces(shape):
    """Makes every triangle flat, like the facets of a gemstone."""
    corners = shape.points[shape.triangles]
    across = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    across *= np.sign(np.sum(across * shape.normals[shape.triangles].sum(1), 1))[:, None]
    return Shape(corners.reshape(-1, 3), np.repeat(across, 3, 0), np.arange(len(corners) * 3), shape.paints)


def paint_edges(shape, face, edge):
    """Uses one paint for front and back, and another one for the edges."""
    facing = np.abs(shape.normals[shape.triangles][:, :, 2]).min(1) > 0.9
    return Shape(shape.points, shape.normals, shape.triangles, np.where(facing, face, edge).astype(object))


# ---------------------------------------------------------------- coins

def coin(size, sides=26):
    """A coin with a picture on both faces. The rim has the colour of the picture's corner."""
    shape = plate(get_circle_points(size / 2, sides), size * 0.17, size * 0.045)
    x, y, z = shape.points.T
    face = np.abs(shape.normals[:, 2]) > 0.99
    face &= np.arange(len(x)) < 2 * sides
    shape.uv = np.where(face[:, None], np.column_stack([0.5 + x * -np.sign(z) / size * 1.04, 0.5 - y / size * 1.04]), 0.02)
    return model(Plain=shape.painted('plain'))


# ---------------------------------------------------------------- powers

def magnet():
    bow = [(-0.058, 0.045, 0), *arc(0.058, 180, 360, 9, (0, -0.02)), (0.058, 0.045, 0)]
    legs = sum(rod((x, 0.04, 0), (x, 0.088, 0), 0.0275, 8) for x in (-0.058, 0.058))
    return model(Plain=tube(bow, 0.027, 8).painted('yellow').sized(1, 1, 0.9), Metal=legs.painted('silver').sized(1, 1, 0.9))


def cross(size, arm):
    a, s = arm / 2, size / 2
    return [(-a, -s), (a, -s), (a, -a), (s, -a), (s, a), (a, a), (a, s), (-a, s), (-a, a), (-s, a), (-s, -a), (-a, -a)]


def health():
    return model(Plain=plate(cross(0.18, 0.074), 0.036, 0.006).painted('white') + plate(cross(0.156, 0.05), 0.056, 0.01).painted('green'))


def health_kit():
    case = box(0.2, 0.13, 0.085, 0.02).at(y=-0.08).painted('red')
    lid = box(0.204, 0.012, 0.089, 0.004).at(y=-0.005).painted('white')
    handle = tube([(-0.035, 0.045, 0), (-0.035, 0.075, 0), (0.035, 0.075, 0), (0.035, 0.045, 0)], 0.009, 6).painted('white')
    plus = place_on_both_sides(plate(get_circle_points(0.047, 16)).painted('white') + plate(cross(0.068, 0.026)).at(z=-0.002).painted('green'), 0.085)
    return model(Plain=case + lid + handle + plus.at(y=-0.015))


def bomb():
    body = ball(0.083, 15, 8).at(y=-0.1).painted('black')
    neck = lathe([(0.034, 0.055, 'dark'), (0.034, 0.078), (0.026, 0.084), (0, 0.084)], 10)
    fuse = tube([(0, 0.078, 0), (0.004, 0.096, 0), (0.022, 0.107, 0), (0.04, 0.102, 0)], 0.006, 5).painted('straw')
    spark = flatten_faces(lathe([(0, 0.076), (0.021, 0.1), (0, 0.124)], 5)).painted('yellow').at(0.046)
    gleam = lathe([(0.013, 0.0825), (0, 0.084)], 9).sized(1.5, 1, 1).turned(x=-55, z=28).at(y=-0.017)
    shine = (gleam + gleam.turned(y=180)).painted('white')
    return model(Plain=body + neck + fuse + shine, Light=spark)


def trap():
    """A black trap with teeth and a red plate in the middle."""
    floor = lathe([(0.108, 0.004, 'black'), (0, 0.005)], 18)
    jaws = ring(0.108, 0.012, 18, 5).painted('black')
    step = lathe([(0.064, 0.005, 'red'), (0.058, 0.03), (0, 0.032)], 12)
    tooth = lathe([(0.021, 0, 'white'), (0, 0.064)], 4).turned(z=-10)
    teeth = sum(tooth.at(-0.106, 0.008).turned(y=a) for a in range(15, 375, 30))
    return model(Plain=floor + jaws + step + flatten_faces(teeth))


def shield():
    outline = [(0, 0.1), (0.045, 0.085), (0.085, 0.08), (0.083, 0.01), (0.066, -0.045), (0.035, -0.08), (0, -0.1), (-0.035, -0.08), (-0.066, -0.045), (-0.083, 0.01), (-0.085, 0.08), (-0.045, 0.085)]
    small = [(x * 0.78, y * 0.78) for x, y in outline]
    star = [(r * math.sin(i * math.pi / 5), r * math.cos(i * math.pi / 5)) for i, r in enumerate([0.047, 0.02] * 5)]
    return model(Plain=plate(outline, 0.034, 0.008).painted('white'), Light=place_on_both_sides(plate(small).painted('gem') + plate(star).at(z=-0.002).painted('white'), 0.034))


def speed_power():
    """The power that makes faster. It leans forward, so that its direction is visible."""
    chevron = plate([(-0.1, -0.05), (0, 0.01), (0.1, -0.05), (0.1, 0.005), (0, 0.065), (-0.1, 0.005)], 0.045, 0.01)
    pair = paint_edges(chevron, 'red', 'white').at(y=0.035) + paint_edges(chevron, 'red', 'white').at(y=-0.05)
    return model(Plain=pair.turned(x=40))


def slowness_power():
    """The power that makes slower: a snail that looks back."""
    foot = tube([(-0.1, -0.078, 0), (-0.04, -0.07, 0), (0.03, -0.07, 0), (0.072, -0.045, 0), (0.085, 0.005, 0), (0.088, 0.03, 0)], [0.006, 0.022, 0.024, 0.023, 0.021, 0.012], 7).painted('gem')
    house = lathe([(0, -0.036), (0.045, -0.03), (0.067, 0), (0.045, 0.03), (0, 0.036)], 14).turned(x=90).painted('blue').at(-0.012, 0.008)
    turns = [(r * math.cos(a) - 0.012, r * math.sin(a) + 0.008, 0) for a, r in zip(np.linspace(-1.5, 7.5, 14), np.linspace(0.056, 0.008, 14))]
    depth = np.interp([math.hypot(x + 0.012, y - 0.008) for x, y, _ in turns], [0, 0.045, 0.067], [0.036, 0.03, 0.006])
    spirals = sum(tube([(x, y, s * d) for (x, y, _), d in zip(turns, depth)], 0.0065, 3) for s in (-1, 1)).painted('ice')
    eyes = sum(rod((0.086, 0.02, 0), (0.094, 0.062, s * 0.022), 0.005, 4).painted('gem') + ball(0.014, 6, 4).at(0.094, 0.056, s * 0.023).painted('white') +
               ball(0.008, 4, 3).at(0.104, 0.063, s * 0.024).painted('black') for s in (-1, 1))
    return model(Plain=foot + house + spirals + eyes)


# ---------------------------------------------------------------- collection

def gemstone(radius, height, sides=8):
    """A gemstone with a flat top and a point at the bottom."""
    return flatten_faces(lathe([(0, -height * 0.62), (radius, height * 0.1), (radius * 0.62, height * 0.38), (0, height * 0.38)], sides))


def diamond():
    crown = flatten_faces(lathe([(0.08, 0.022, 'gem'), (0.05, 0.06, 'ice'), (0, 0.06)], 8))
    return model(Plain=crown + flatten_faces(lathe([(0, -0.075), (0.08, 0.022)], 8)).painted(lambda x, y, z: ('gem', 'sky')[int(math.degrees(math.atan2(z, x)) // 45) % 2]))


def heart(size):
    right = [(x, y) for x, y, _ in arc(0.262, -38, 152, 18, (0.238, 0.19))]
    return [(x * size, y * size) for x, y in [(0, -0.46), *right, (0, 0.27), *[(-x, y) for x, y in reversed(right)]]]


def pendant():
    chain = [(0, -0.012, 0), (-0.03, 0.03, 0), (-0.052, 0.066, 0), (-0.036, 0.084, 0), (0, 0.09, 0), (0.036, 0.084, 0), (0.052, 0.066, 0), (0.03, 0.03, 0)]
    return model(Metal=tube(chain, 0.006, 5, closed=True).painted('gold') + plate(heart(0.108), 0.024, 0.003).at(y=-0.044).painted('gold'),
                 Plain=plate(heart(0.088), 0.04, 0.006).at(y=-0.044).painted('ruby'))


def finger_ring():
    band = ring(0.046, 0.0095, 20, 6).turned(x=90).painted('gold').at(y=-0.036)
    seat = lathe([(0.014, 0.01, 'gold'), (0.034, 0.03)], 8)
    return model(Metal=band + seat, Plain=gemstone(0.054, 0.09).at(y=0.05).painted(lambda x, y, z: 'pink' if y > 0.07 else 'ruby'))


def hat():
    straw = lathe([(0.083, -0.042, 'straw'), (0.086, -0.036), (0.052, -0.03), (0.051, -0.006, 'straw'), (0.047, 0.026), (0.03, 0.042), (0, 0.045)], 18)
    under = lathe([(0, -0.036, 'wood'), (0.083, -0.042)], 18)
    ribbon = lathe([(0.0535, -0.031, 'red'), (0.0525, -0.006)], 18)
    bow = sum(plate([(0, 0), (s * 0.03, 0.014), (s * 0.03, -0.014)], 0.008).at(0, -0.018, -0.056) for s in (-1, 1)).painted('red')
    return model(Cloth=(straw + under + ribbon + bow).turned(x=-16))


def sunglasses():
    lens = get_rounded_rectangle(0.07, 0.054, 0.02)
    frame = sum(plate([(x * 1.16, y * 1.2) for x, y in lens], 0.014, 0.003).at(s * 0.043, 0.0) for s in (-1, 1)) + box(0.03, 0.01, 0.012, 0).at(y=0.006)
    arms = sum(tube([(s * 0.081, 0.01, 0), (s * 0.08, 0.012, 0.07), (s * 0.077, -0.012, 0.1)], 0.0055, 4) for s in (-1, 1))
    glasses = sum(place_on_both_sides(plate(lens), 0.014).at(s * 0.043) for s in (-1, 1)).painted('sky')
    gleam = sum(place_on_both_sides(plate([(-0.022, -0.014), (-0.014, -0.018), (0.006, 0.018), (-0.004, 0.02)]), 0.018).at(s * 0.043) for s in (-1, 1)).painted('ice')
    return model(Plain=(frame + arms).painted('coral').at(z=-0.04) + gleam.at(z=-0.04), Glass=glasses.at(z=-0.04))


def collar():
    """A collar of blue enamel in a golden frame, widest at the front, with hanging drops."""
    moon = lambda out, inside, up: plate([(x, y) for x, y, _ in arc(out, 142, 398, 16) + arc(inside, 398, 142, 12, (0, up))], 0.02, 0.004)
    field = moon(0.076, 0.051, 0.029).sized(0.94, 0.94, 1.25).painted('teal')
    gem = lathe([(0.017, 0), (0.01, 0.01), (0, 0.011)], 6)
    stones = sum(gem.sized(size, 1, size).turned(x=-90 * s).at(0.064 * math.cos(a), 0.06 * math.sin(a), -s * 0.011).painted('ruby')
                 for a, size in zip(np.radians((200, 235, 270, 305, 340)), (0.6, 0.85, 1.15, 0.85, 0.6)) for s in (-1, 1))
    drops = sum(flatten_faces(lathe([(0, -0.02), (0.011, 0), (0, 0.014)], 5)).at(0.088 * math.cos(a), 0.088 * math.sin(a) - 0.004) for a in np.radians((225, 247, 270, 293, 315))).painted('ruby')
    return model(Metal=moon(0.083, 0.044, 0.03).painted('gold'), Plain=(field + stones + drops).at(y=0.012))


def torc():
    """A neck ring of two twisted wires, open, with balls at the ends."""
    wires = 0
    for phase in (0, math.pi):
        path = []
        for t in np.linspace(0, 1, 25):
            a, twist = math.radians(138 + 264 * t), phase + t * 8 * math.pi
            r = 0.066 + 0.01 * math.cos(twist)
            path.append((r * math.cos(a), r * math.sin(a), 0.01 * math.sin(twist)))
        wires = tube(path, 0.0125, 4).painted('gold' if phase else 'amber') + wires
    ends = sum(ball(0.027, 8, 5).at(0.066 * math.cos(math.radians(a)), 0.066 * math.sin(math.radians(a)) - 0.027) for a in (134, 46)).painted('gold')
    return model(Metal=wires + ends)


def pearls():
    shape = 0
    for i in range(11):
        a = math.radians(90 + i * 360 / 11 + 180 / 11)
        size = 0.0165 + 0.0045 * (1 - math.sin(a)) / 2
        shape = ball(size, 6, 4).at(0.062 * math.cos(a), 0.066 * math.sin(a) - size).painted('pearl') + shape
    return model(Plain=shape + flatten_faces(lathe([(0, -0.03), (0.016, 0), (0, 0.016)], 5)).at(y=-0.066).painted('ruby'))


# ---------------------------------------------------------------- letters

def letter_medal(character):
    """A golden medal with a white letter on both sides, so that it is readable from both."""
    raised = letter(character, 0.135, 0.04, 0)
    width = np.ptp(raised.points[:, 0])
    raised = raised.sized(min(1, 0.16 / width), 1, 1).at(y=-0.0675)
    front = raised.points[raised.triangles][:, :, 2].min(1) < 0         # the other side is hidden inside the medal
    raised = paint_edges(Shape(raised.points, raised.normals, raised.triangles[front]), 'white', 'violet')
    medal = lathe([(0.1, -0.013, 'gold'), (0.108, -0.02), (0.118, 0), (0.108, 0.02), (0.1, 0.013)], 20)
    field = lathe([(0, -0.013, 'violet'), (0.1, -0.013)], 20) + lathe([(0.1, 0.013, 'violet'), (0, 0.013)], 20)
    return model(Light=raised.at(z=-0.01) + raised.turned(y=180).at(z=0.01), Plain=field.turned(x=90), Metal=medal.turned(x=90))


def all_things():
    middle = (0, 0, 0)
    power = lambda name, parts, size, at=middle, ground='Good', shade=0.4: Thing(f'Objects/{name}', parts, POWER, 100, [(at, size, '')], shade=shade, ground=ground)
    item = lambda name, parts, size=(0.16, 0.18, 0.12): Thing(f'Objects/{name}', parts, ITEM, 50, [(middle, size, '')], shade=0.36, ground='Good')
    picture = 'material=Objects/Materials/Texture/Coin'
    return [
        Thing('Objects/coinModified', coin(0.11), 'tag=Coin layer=CollsionCheck', 100, paint=picture, shade=0.13,
              lines=['capsule 0,0,0 0.001 0.005 trigger', 'part PickupRotation']),
        Thing('Objects/coin', coin(0.1), '', 100, [(middle, (0.1, 0.1, 0.1), '')], paint=picture),
        power('spl_MagnetYellow', magnet(), (0.25, 0.18, 0.1)),
        power('spl_MedPlus', health(), (0.35, 0.18, 0.2)),
        power('spl_MedKit', health_kit(), (0.3, 0.3, 0.3)),
        power('spl_Bomb', bomb(), (0.2, 0.2, 0.2), ground='Bad', shade=0.5),
        # The collider is raised, because those of the hero begin at the knee and wouldn't touch it otherwise.
        power('spl_Trap', trap(), (0.25, 0.1, 0.25), (0, 0.14, 0), 'Bad', 0.56),
        power('spl_Auto', shield(), (0.25, 0.2, 0.2)),
        power('spl_SpdInc', speed_power(), (0.25, 0.2, 0.2)),
        power('spl_SpdDec', slowness_power(), (0.35, 0.2, 0.2), ground='Bad', shade=0.44),
        item('col_Dimond', diamond()), item('col_Chain', pendant()), item('col_Ring', finger_ring()), item('col_Hat', hat()),
        item('col_Cooler', sunglasses()), item('col_Carcanet', collar()), item('col_Torc', torc()), item('col_Necklaces', pearls()),
        *[Thing(f'Objects/Letters/{c}', letter_medal(c), 'tag=Letters layer=CollsionCheck', boxes=[(middle, (0.24, 0.24, 0.2), '')], shade=0.24) for c in map(chr, range(65, 91))],
    ]
