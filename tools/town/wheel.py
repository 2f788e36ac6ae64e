"""The lucky wheel, in scene units: a face that shows a picture, and a rim with lamps around it. Its front looks towards +z."""
import math
from shapes import Shape, rgb

RADIUS = 0.62

def face():
    s = Shape({"Plain_face": "FFFFFF"})
    s.face("Plain_face", [(RADIUS * math.cos(i * math.tau / 64), RADIUS * math.sin(i * math.tau / 64), 0.03) for i in range(64)])
    s.spot = lambda x, y, z: ((x / RADIUS + 1) / 2, (1 - y / RADIUS) / 2)
    return s


def turned_ring(s, material, profile, corners):
    """Adds a smooth surface around the axis of the wheel. The profile has one (radius, height, outwards, upwards) for each of its points, from the
    inside to the outside. The last two numbers are the direction in which the surface looks there."""
    def place(radius, angle, z): return (radius * math.cos(angle), radius * math.sin(angle), z)
    for inner, outer in zip(profile, profile[1:]):
        for i in range(corners):
            a, b = i * math.tau / corners, (i + 1) * math.tau / corners
            s.face(material, [place(inner[0], a, inner[1]), place(outer[0], a, outer[1]), place(outer[0], b, outer[1]), place(inner[0], b, inner[1])],
                   normals=[place(inner[2], a, inner[3]), place(outer[2], a, outer[3]), place(outer[2], b, outer[3]), place(inner[2], b, inner[3])])


def get_arch(radius, foot, half_width, height, steps):
    """Returns the profile of a ring with a round back, for `turned_ring`."""
    turns = [math.pi * (1 - i / steps) for i in range(steps + 1)]
    return [(radius + half_width * math.cos(a), foot + height * math.sin(a), math.cos(a), math.sin(a)) for a in turns]


LAMPS, LAMP_CIRCLE, RIM_TOP = 20, RADIUS + 0.03, 0.078


def rim():
    s = Shape({"Metal_rim": "F7AE34", "Plain_edge": "8A3C0E", "Plain_lamp": "C9741A", "Metal_hub": "FFD873"})
    turned_ring(s, "Metal_rim", get_arch(LAMP_CIRCLE, 0.03, 0.045, RIM_TOP - 0.03, 8), 80)
    turned_ring(s, "Plain_edge", [(LAMP_CIRCLE + 0.043, 0.03, 0.3, 1), (LAMP_CIRCLE + 0.054, 0.02, 1, 0.3)], 80)
    for i in range(LAMPS):
        a = (i + 0.5) * math.tau / LAMPS
        x, y = LAMP_CIRCLE * math.cos(a), LAMP_CIRCLE * math.sin(a)
        s.face("Plain_lamp", [(x + 0.021 * math.cos(k * math.tau / 14), y + 0.021 * math.sin(k * math.tau / 14), RIM_TOP + 0.001) for k in range(14)])
    turned_ring(s, "Metal_hub", get_arch(0.088, 0.033, 0.022, 0.03, 8), 48)       # leaves the star on the picture of the face free
    return s


def lamps():
    """Every second lamp of the rim, lit. The game shows this model twice, and hides one of them in turn."""
    s = Shape({"Light_lamp": "FFF3B8", "Light_glass": "FFFFFF"})
    for i in range(0, LAMPS, 2):
        a = (i + 0.5) * math.tau / LAMPS
        x, y = LAMP_CIRCLE * math.cos(a), LAMP_CIRCLE * math.sin(a)
        for material, radius, z in (("Light_lamp", 0.02, RIM_TOP + 0.003), ("Light_glass", 0.012, RIM_TOP + 0.005)):
            s.face(material, [(x + radius * math.cos(k * math.tau / 14), y + radius * math.sin(k * math.tau / 14), z) for k in range(14)])
    return s


def rays():
    """The background of the wheel: sunbeams in two shades of blue. They are light behind the wheel and dark at the edges of the window. The last circle
    is only visible in windows that are wider than 2.8:1."""
    s = Shape({"Light_rays": "FFFFFF"})
    circles = [(0, "BFE9FF", "D9F3FF"), (1.1, "9ADAFB", "BCE8FF"), (2.2, "4DADE8", "6DC3F4"), (3.8, "2A86CC", "3A9ADD"), (6, "2376BA", "2E86CB"),
               (12, "2376BA", "2E86CB")]
    for i in range(24):
        a, b = i * math.tau / 24, (i + 1) * math.tau / 24
        for (inner, *inner_colours), (outer, *outer_colours) in zip(circles, circles[1:]):
            near, far = rgb(inner_colours[i % 2]), rgb(outer_colours[i % 2])
            s.face("Light_rays", [(inner * math.cos(a), inner * math.sin(a), 0), (outer * math.cos(a), outer * math.sin(a), 0),
                    (outer * math.cos(b), outer * math.sin(b), 0), (inner * math.cos(b), inner * math.sin(b), 0)], [near, far, far, near])
    return s


def pieces(): return {"wheel_face": face(), "wheel_rim": rim(), "wheel_lamps": lamps(), "wheel_rays": rays()}
