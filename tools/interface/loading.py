#!/usr/bin/python3
"""Draws running people: the hero of the loading screen, in colour and in grey, because he is gradually filled with colour, and the chase in the
first dialog. Needs Blender, ImageMagick, numpy and scipy."""
import json
import pathlib
import subprocess
import sys
import tempfile

import numpy as np

from pen import BROWN, CONTENT

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1] / "people"))
import cast  # noqa: E402
import look  # noqa: E402
from clips import CLIPS  # noqa: E402
from motion import loop, run  # noqa: E402
from skeleton import place_bones  # noqa: E402

WIDTH, HEIGHT = 640, 880

# The thief swings the bag in front of him, so that it is visible.
got_away = run(upper_arm_L=(-112, -26, 0), forearm_L=-24, upper_arm_R=(50, 40, 0), forearm_R=-80, chest=(4, 0, -8), head=(-4, 0, -6))
CLIPS["got_away"] = loop(.60, (0, got_away), (.30, got_away))


def bag(who, clip, moment, larger):
    """The stolen bag in the left hand of the thief."""
    data = (CONTENT / "Objects/Models/Bag.glb").read_bytes()
    size = int.from_bytes(data[12:16], "little")
    tree, blob = json.loads(data[20:20 + size]), data[28 + size:]

    def read(index):
        column = tree["accessors"][index]
        view = tree["bufferViews"][column["bufferView"]]
        kind, width = {5126: "<f4", 5125: "<u4", 5123: "<u2"}[column["componentType"]], {"SCALAR": 1, "VEC3": 3}[column["type"]]
        return np.frombuffer(blob, kind, column["count"] * width, view.get("byteOffset", 0) + column.get("byteOffset", 0)).reshape(-1, width)

    points, normals, faces, tones = [], [], [], []
    for part in tree["meshes"][0]["primitives"]:
        faces.append(read(part["indices"]).reshape(-1, 3).astype(int) + sum(map(len, points)))
        points.append(read(part["attributes"]["POSITION"]) * 1000.)
        normals.append(read(part["attributes"]["NORMAL"]))
        linear = np.array(tree["materials"][part["material"]]["pbrMetallicRoughness"]["baseColorFactor"][:3])
        tones.append(np.tile(np.where(linear <= .0031308, linear * 12.92, 1.055 * linear ** (1 / 2.4) - .055), (len(points[-1]), 1)))
    turns, move, body, root, heading = clip.pose(moment)
    _, hand = place_bones(who(True).skeleton, turns, move, body)["hand.L_end"]
    return np.vstack(points) * larger + heading @ hand + root, np.vstack(normals), np.vstack(faces), np.vstack(tones)


def running(name, size, people, height):
    """Draws people (who, clip, moment, place, turn) with the brown outline of all pictures of the interface. Thieves carry the bag."""
    high = size[1]
    with tempfile.TemporaryDirectory() as folder:
        plain, line = f"{folder}/people.png", max(3, round(7 * high / HEIGHT))
        figures = [(*look.create_posed_person(who, CLIPS[clip], moment), place, turn) for who, clip, moment, place, turn in people]
        figures += [(*bag(who, CLIPS[clip], moment, 1.15), place, turn) for who, clip, moment, place, turn in people if who in cast.THIEVES.values()]
        look.render(plain, figures, size, (0, 330, 1500), (0, 246, 0), height, clear=True, samples=96, ground=False)
        edge = ["(", "+clone", "-alpha", "extract", "-morphology", "Dilate", f"Disk:{line}", "-blur", "0x0.8", "-background", BROWN, "-alpha", "shape", ")", "+swap", "-composite"]
        subprocess.run(["convert", plain, "-channel", "RGB", "-gamma", "1.18", "+channel", *edge, "-strip", f"png32:{CONTENT}/UI/{name}.png"], check=True)


def main():
    hero, rico = cast.HEROES[0], cast.THIEVES[0]
    if "loading" in sys.argv or len(sys.argv) == 1:
        running("loading_hero", (WIDTH, HEIGHT), [(hero, "run", 0.47, (0, 0, 0), 34)], 560)
        subprocess.run(["convert", f"{CONTENT}/UI/loading_hero.png", "-colorspace", "Gray", "-colorspace", "sRGB",
                        "-channel", "RGB", "+level-colors", "#2E3654,#AEB9D4", "+channel", "-strip", f"png32:{CONTENT}/UI/loading_hero_grey.png"], check=True)
    if "chase" in sys.argv or len(sys.argv) == 1:
        running("learn_chase", (384, 256), [(hero, "run", 0.47, (-175, -4, 0), 50), (rico, "got_away", 0.43, (95, 6, -30), 48)], 500)


if __name__ == "__main__":
    main()
