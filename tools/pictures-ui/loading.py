#!/usr/bin/python3
"""Draws the hero of the loading screen: in colour, and as the grey shape that the colour fills from below. Needs Blender."""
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


def main():
    with tempfile.TemporaryDirectory() as folder:
        plain = f"{folder}/hero.png"
        run = CLIPS["run"]
        figure = look.dressed(cast.HEROES[0], run, run.seconds * 0.72)
        look.draw(plain, [(*figure, (0, 0, 0), 34)], (WIDTH, HEIGHT), (0, 330, 1500), (0, 246, 0), 560, clear=True, samples=96, ground=False)
        # A brown line round the figure, as on all pictures of the interface.
        edge = ["(", "+clone", "-alpha", "extract", "-morphology", "Dilate", "Disk:7", "-blur", "0x0.8", "-background", BROWN, "-alpha", "shape", ")", "+swap", "-composite"]
        subprocess.run(["convert", plain, "-channel", "RGB", "-gamma", "1.18", "+channel", *edge, "-strip", f"png32:{CONTENT}/UI/loading_hero.png"], check=True)
        subprocess.run(["convert", f"{CONTENT}/UI/loading_hero.png", "-alpha", "extract", "-background", "#6B717C", "-alpha", "shape", "-strip",
                        f"png32:{CONTENT}/UI/loading_hero_grey.png"], check=True)


if __name__ == "__main__":
    main()
