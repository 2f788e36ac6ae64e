"""The lucky wheel, in scene units: a face that shows a picture, and a rim with lamps around it. Its front looks towards +z."""
import math
from shapes import Shape

RADIUS = 0.62

def face():
    s = Shape({"Plain_face": "FFFFFF"})
    s.face("Plain_face", [(RADIUS * math.cos(i * math.tau / 64), RADIUS * math.sin(i * math.tau / 64), 0.03) for i in range(64)])
    s.spot = lambda x, y, z: ((x / RADIUS + 1) / 2, (1 - y / RADIUS) / 2)
    return s


def rim():
    s = Shape({"Metal_rim": "F2A93B", "Light_bulb": "FFF6D8", "Plain_back": "8A3C2E", "Metal_hub": "FFD873"})
    ring = lambda r, z: [(r * math.cos(i * math.tau / 40), r * math.sin(i * math.tau / 40), z) for i in range(41)]
    shapes = [ring(RADIUS - 0.015, 0.035), ring(RADIUS + 0.01, 0.07), ring(RADIUS + 0.06, 0.07), ring(RADIUS + 0.08, 0.0),
            ring(RADIUS + 0.06, -0.06)]
    for inner, outer in zip(shapes, shapes[1:]):
        for i in range(40): s.face("Metal_rim", [inner[i], outer[i], outer[i + 1], inner[i + 1]])
    s.face("Plain_back", shapes[-1][:40][::-1])
    for i in range(20):
        a = (i + 0.5) * math.tau / 20
        x, y = (RADIUS + 0.035) * math.cos(a), (RADIUS + 0.035) * math.sin(a)
        bulb = [(x + 0.02 * math.cos(k * math.tau / 6), y + 0.02 * math.sin(k * math.tau / 6), 0.071) for k in range(6)]
        for p, q in zip(bulb, bulb[1:] + bulb[:1]): s.face("Light_bulb", [p, q, (x, y, 0.095)])
    hub = [(0.085 * math.cos(i * math.tau / 20), 0.085 * math.sin(i * math.tau / 20), 0.035) for i in range(20)]
    for p, q in zip(hub, hub[1:] + hub[:1]): s.face("Metal_hub", [p, q, (q[0] * 0.6, q[1] * 0.6, 0.09), (p[0] * 0.6, p[1] * 0.6, 0.09)])
    s.face("Metal_hub", [(x * 0.6, y * 0.6, 0.09) for x, y, _ in hub])
    return s


def rays():
    """The background of the wheel: sunbeams in two shades of blue."""
    s = Shape({"Light_dark": "4FA3D9", "Light_pale": "6BB7E6"})
    for i in range(24):
        a, b = i * math.tau / 24, (i + 1) * math.tau / 24
        s.face("Light_pale" if i % 2 else "Light_dark", [(0, 0, 0), (6 * math.cos(a), 6 * math.sin(a), 0),
                (6 * math.cos(b), 6 * math.sin(b), 0)])
    return s


def pieces(): return {"wheel_face": face(), "wheel_rim": rim(), "wheel_rays": rays()}
