#!/usr/bin/python3
"""Draws people as they run: the hero of the loading screen, in colour and as the grey shape that the colour fills from below,
and the chase on the first card. Needs Blender."""
import pathlib
import subprocess
import sys
import tempfile

from pen import BROWN, CONTENT

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1] / "people"))
import cast  # noqa: E402
import look  # noqa: E402
from clips import CLIPS  # noqa: E402

WIDTH, HEIGHT = 640, 880


def running(name, size, people, height):
    """People (who, moment of the stride, place, turn) with a brown line round them, as on all pictures of the interface."""
    run, (wide, high) = CLIPS["run"], size
    with tempfile.TemporaryDirectory() as folder:
        plain, line = f"{folder}/people.png", max(3, round(7 * high / HEIGHT))
        figures = [(*look.dressed(who, run, run.seconds * moment), place, turn) for who, moment, place, turn in people]
        look.draw(plain, figures, size, (0, 330, 1500), (0, 246, 0), height, clear=True, samples=96, ground=False)
        edge = ["(", "+clone", "-alpha", "extract", "-morphology", "Dilate", f"Disk:{line}", "-blur", "0x0.8", "-background", BROWN, "-alpha", "shape", ")", "+swap", "-composite"]
        subprocess.run(["convert", plain, "-channel", "RGB", "-gamma", "1.18", "+channel", *edge, "-strip", f"png32:{CONTENT}/UI/{name}.png"], check=True)


def main():
    hero, rico = cast.HEROES[0], cast.THIEVES[0]
    if "loading" in sys.argv or len(sys.argv) == 1:
        running("loading_hero", (WIDTH, HEIGHT), [(hero, 0.72, (0, 0, 0), 34)], 560)
        subprocess.run(["convert", f"{CONTENT}/UI/loading_hero.png", "-alpha", "extract", "-background", "#6B717C", "-alpha", "shape", "-strip",
                        f"png32:{CONTENT}/UI/loading_hero_grey.png"], check=True)
    if "chase" in sys.argv or len(sys.argv) == 1:
        running("learn_chase", (384, 256), [(hero, 0.72, (-155, -4, 0), 50), (rico, 0.2, (165, 12, -60), 42)], 500)


if __name__ == "__main__":
    main()
