"""Parked cars and vans, with the front towards +z. They have no logos, number plates or letters."""
import math

from obstacles import OBSTACLE
from shapes import ball, box, get_circle_points, lathe, plate, get_rounded_rectangle, tube
from thing import Thing, model

HALF = 0.235          # half the width of a body, without mirrors and awnings


def along(outline, width, bevel):
    """A body with this outline in side view: (forward, up)."""
    return plate(outline, width, bevel).turned(y=-90)


def wheels(front, back, radius=0.088):
    wheel = lathe([(radius, -0.034, 'tyre'), (radius, 0.024), (radius * 0.9, 0.034), (radius * 0.58, 0.034, 'silver'), (radius * 0.45, 0.04), (0, 0.04)], 13)
    right = wheel.turned(z=-90).at(HALF - 0.026, radius)
    arch = plate(get_circle_points(radius * 1.17, 16)).painted('black').turned(y=-90).at(HALF + 0.0015, radius + 0.004)
    pair = right + right.mirrored() + arch + arch.mirrored()
    return pair.at(z=front) + pair.at(z=back)


def lamps(front, back, height):
    """Round headlights and red tail lights."""
    eyes = sum(lathe([(0.034, 0, 'lamp'), (0.027, 0.014), (0, 0.018)], 10).turned(x=90).at(x, height, front) for x in (-0.16, 0.16))
    rear = sum(box(0.07, 0.042, 0.016, 0.006).at(x, height - 0.02, back).painted('red') for x in (-0.165, 0.165))
    return eyes + rear


def bumpers(front, back):
    return sum(box(0.46, 0.045, 0.05, 0.014).at(0, 0.075, z) for z in (front, back)).painted('steel')


def sloped(shape, low, high):
    """Places a flat figure, whose height is 0 to 1, on a sloped pane from `low` to `high`, both (forward, up)."""
    (z0, y0), (z1, y1) = low, high
    length = math.hypot(z1 - z0, y1 - y0)
    ahead = z1 < z0
    up, out = abs(z1 - z0) / length, (1 if ahead else -1) * (y1 - y0) / length      # the direction out of the pane
    off = lambda z: 0.002 + (z if ahead else -z)
    return (shape.turned(y=180) if ahead else shape).bent(lambda x, y, z: (x, y0 + (y1 - y0) * y + up * off(z), z0 + (z1 - z0) * y + out * off(z)))


def cabin(back, back_top, front_top, front, foot, top, paint):
    """The cabin of a vehicle. It gets narrower towards the top, and has windows on all sides."""
    narrow = lambda x, y, z: (x * (1 - 0.75 * (y - foot)), y, z)
    walls = along([(back, foot - 0.01), (front, foot - 0.01), (front_top, top), (back_top, top)], 2 * HALF - 0.03, 0.014).painted(paint)
    middle = (back_top + front_top) / 2 + 0.01
    rear_side = [(back + 0.055, foot + 0.012), (middle - 0.014, foot + 0.012), (middle - 0.014, top - 0.026), (back_top + 0.012, top - 0.026)]
    front_side = [(middle + 0.014, foot + 0.012), (front - 0.06, foot + 0.012), (front_top - 0.012, top - 0.026), (middle + 0.014, top - 0.026)]
    side = (plate(rear_side) + plate(front_side)).turned(y=-90).at(HALF - 0.0135)
    pane = plate([(-0.185, 0.1), (0.185, 0.1), (0.185, 0.86), (-0.185, 0.86)])
    panes = side + side.mirrored() + sloped(pane, (front, foot - 0.01), (front_top, top)) + sloped(pane, (back, foot - 0.01), (back_top, top))
    return walls.bent(narrow), panes.bent(narrow).painted('glass')


def side_strip(outline, paint, x=HALF + 0.002):
    right = plate(outline).turned(y=-90).at(x).painted(paint)
    return right + right.mirrored()


def saloon(paint):
    body = along([(-0.6, 0.07), (0.6, 0.07), (0.615, 0.15), (0.59, 0.225), (0.5, 0.25), (0.2, 0.272), (-0.42, 0.278), (-0.58, 0.262), (-0.61, 0.19)], 2 * HALF, 0.022).painted(paint)
    walls, panes = cabin(-0.47, -0.3, 0.06, 0.24, 0.275, 0.425, paint)
    mirrors = sum(box(0.035, 0.03, 0.02, 0.006).at(x, 0.28, 0.17) for x in (-0.232, 0.232)).painted(paint)
    grille = plate(get_rounded_rectangle(0.17, 0.05, 0.02, 2)).turned(y=180).at(0, 0.165, 0.615).painted('dark')
    return body + walls + mirrors + grille, panes


def taxi():
    body, panes = saloon('yellow')
    squares = sum(side_strip([(z, y), (z + 0.04, y), (z + 0.04, y + 0.022), (z, y + 0.022)], 'black') for row, y in enumerate((0.19, 0.212)) for z in [-0.24 + 0.08 * i + 0.04 * row for i in range(6)])
    belt = side_strip([(-0.24, 0.19), (0.24, 0.19), (0.24, 0.234), (-0.24, 0.234)], 'white', HALF + 0.001)
    sign = box(0.17, 0.06, 0.07, 0.016).at(0, 0.422, -0.1).painted('lamp')
    marks = sum(plate([(x, 0.44), (x + 0.03, 0.44), (x + 0.03, 0.466), (x, 0.466)]).turned(y=a).at(z=-0.1 + z).painted('black')
                for a, z in ((0, -0.037), (180, 0.037)) for x in (-0.07, -0.015, 0.04))
    return model(Plain=body + squares + belt + marks + wheels(0.36, -0.37), Glass=panes, Metal=bumpers(0.6, -0.6), Light=lamps(0.608, -0.608, 0.19) + sign)


def police():
    body, panes = saloon('white')
    band = side_strip([(-0.6, 0.13), (0.6, 0.13), (0.59, 0.2), (-0.6, 0.2)], 'blue')
    star = [(r * math.sin(i * math.pi / 5), r * math.cos(i * math.pi / 5)) for i, r in enumerate([0.05, 0.023] * 5)]
    badge = side_strip([(x, y + 0.165) for x, y in star], 'gold', HALF + 0.004)
    bar = box(0.3, 0.018, 0.07, 0.006).at(0, 0.424, -0.1).painted('dark')
    lights = sum(box(0.12, 0.04, 0.06, 0.014).at(x, 0.44, -0.1).painted(p) for x, p in ((-0.075, 'red'), (0.075, 'sky')))
    trunk = plate([(-0.2, 0.165), (0.2, 0.165), (0.2, 0.215), (-0.2, 0.215)]).at(z=-0.614).painted('blue')
    return model(Plain=body + band + badge + bar + trunk + wheels(0.36, -0.37), Glass=panes, Metal=bumpers(0.6, -0.6), Light=lamps(0.608, -0.608, 0.19) + lights)


def van(lower, upper, top=0.47):
    """A van: a box on wheels with a short front."""
    under = along([(-0.6, 0.07), (0.6, 0.07), (0.61, 0.17), (0.585, 0.235), (-0.61, 0.235), (-0.615, 0.15)], 2 * HALF, 0.02).painted(lower)
    over = along([(-0.605, 0.225), (0.575, 0.225), (0.54, 0.26), (0.43, top - 0.03), (0.38, top), (-0.57, top), (-0.6, top - 0.03)], 2 * HALF - 0.012, 0.02).painted(upper)
    pane = sloped(plate([(-0.185, 0.06), (0.185, 0.06), (0.175, 0.92), (-0.175, 0.92)]), (0.54, 0.26), (0.43, top - 0.03))
    door = side_strip([(0.28, 0.26), (0.485, 0.26), (0.415, top - 0.06), (0.28, top - 0.06)], 'glass', HALF - 0.004)
    rear = plate(get_rounded_rectangle(0.3, 0.11, 0.02, 2)).at(0, 0.35, -0.605)
    return under + over, (pane + rear).painted('glass') + door


def hatch(awning, counter):
    """A sales hatch on both sides, below a striped awning."""
    opening = side_strip([(-0.5, 0.275), (0.17, 0.275), (0.17, 0.405), (-0.5, 0.405)], 'dark', HALF - 0.003)
    inside = side_strip([(-0.47, 0.275), (0.14, 0.275), (0.14, 0.325), (-0.47, 0.325)], 'lamp', HALF - 0.0015)
    board = box(0.035, 0.014, 0.72, 0.004).at(HALF + 0.008, 0.262, -0.165).painted(counter)
    stripes = 0
    for i in range(9):
        z = -0.53 + i * 0.082
        cloth = plate([(z, 0), (z + 0.082, 0), (z + 0.082, 0.062), (z, 0.062)]).turned(y=-90).turned(z=55).at(HALF + 0.04, 0.39) + \
            plate([(z, 0.368), (z + 0.082, 0.368), (z + 0.082, 0.39), (z, 0.39)]).turned(y=-90).at(HALF + 0.04)
        stripes = cloth.painted(awning if i % 2 else 'white') + stripes
    return opening + inside + board + board.mirrored() + stripes + stripes.mirrored()


def food_van():
    body, panes = van('teal', 'cream')
    bun = ball(0.05, 10, 6).sized(0.95, 0.9, 3.6).at(0, 0.475, -0.1).painted('bark')
    sausage = tube([(0, 0.545, -0.33), (0, 0.552, -0.28), (0, 0.555, -0.1), (0, 0.552, 0.08), (0, 0.545, 0.13)], [0.012, 0.03, 0.033, 0.03, 0.012], 8).painted('coral')
    mustard = tube([(0.016 * (-1) ** i, 0.588, -0.27 + i * 0.042) for i in range(9)], 0.007, 4).painted('yellow')
    return model(Plain=body + hatch('coral', 'wood') + bun + sausage + mustard + wheels(0.36, -0.37), Glass=panes, Metal=bumpers(0.6, -0.6), Light=lamps(0.602, -0.612, 0.185))


def ice_van():
    body, panes = van('pink', 'white', 0.45)
    dots = sum(side_strip([(z + x, 0.155 + y) for x, y in get_circle_points(0.026, 8)], p) for z, p in ((-0.15, 'white'), (-0.03, 'mint'), (0.09, 'white'), (-0.58 + 0.04, 'mint'), (0.2, 'mint')))
    cone = lathe([(0.02, 0, 'wood'), (0.06, 0.085), (0.068, 0.085, 'bark'), (0.068, 0.1)], 12)
    scoop = ball(0.062, 12, 6)
    ice = scoop.at(0, 0.06).painted('pink') + ball(0.05, 10, 6).sized(1, 0.7, 1).at(0, 0.13).painted('white') + ball(0.015, 7, 4).at(0, 0.18).painted('red')
    big = (cone + ice).at(0, 0.447, -0.12)
    return model(Plain=body + hatch('mint', 'white') + dots + big + wheels(0.36, -0.37), Glass=panes, Metal=bumpers(0.6, -0.6), Light=lamps(0.602, -0.612, 0.185))


def all_things():
    def parked(name, parts, sound, volume):
        return Thing(f'Objects/{name}', parts, OBSTACLE, boxes=[((0, 0.375, 0), (0.5, 0.75, 1.25), '')],
                     shadow=(0.66, 1.45),
                     lines=[f'voice Audio/{sound} loop volume={volume} near=4 far=6'])
    return [parked('Car_Cop', police(), 'policevehicle', 0.2), parked('Car_FoodVan', food_van(), 'car', 0.6),
            parked('Car_Taxi', taxi(), 'car', 0.6), parked('Car_IceVan', ice_van(), 'icecreamtruck', 0.6)]
