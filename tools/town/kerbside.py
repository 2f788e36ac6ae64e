"""Things that stand on the pavement, in metres. None may look like an obstacle or a pickup."""
from shapes import Shape

COLOURS = {"Metal_post": "2F4A4A", "Light_lamp": "FFF1C4", "Stone_base": "B3A999"}

def shape(): return Shape(dict(COLOURS))


def lamp():
    s = shape()
    s.post("Metal_post", 0, 0, 0, 0.17, 0.5, 6, 0.6)
    s.post("Metal_post", 0, 0.5, 0, 0.07, 3.0, 5, 0.8, lid=False)
    s.post("Metal_post", 0, 3.45, 0, 0.2, 0.08, 6)
    s.post("Light_lamp", 0, 3.53, 0, 0.14, 0.5, 6, 1.5, lid=False)
    s.post("Metal_post", 0, 4.03, 0, 0.27, 0.24, 6, 0.15)
    return s


def pieces(): return {"lamp": lamp()}
