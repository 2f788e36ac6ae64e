#!/usr/bin/python3
"""Draws all pictures of the interface into content/, or only those that are named on the command line.

Needs rsvg-convert, imagemagick and fonttools.
"""
import concurrent.futures
import importlib
import sys

from pen import CONTENT

SUBJECTS = ["frames", "icons", "lettering", "evening", "stage"]


def main(wanted):
    made = [entry for subject in SUBJECTS for entry in importlib.import_module(subject).pictures()]
    chosen = [picture for picture, _ in made if not wanted or picture.name.split("/")[-1] in wanted]
    with concurrent.futures.ThreadPoolExecutor(8) as pool:
        list(pool.map(lambda picture: picture.save(), chosen))
    slices = [f"{picture.name.split('/')[-1]} {' '.join(map(str, borders))}" for picture, borders in made if borders]
    (CONTENT / "UI/slices.txt").write_text(
        "# Pictures of UI/ that stretch: name, then the borders left top right bottom in pixels of the file.\n"
        "# 4 pixels are 1 unit of the canvas. Where a widget is smaller than its borders, they shrink evenly.\n"
        + "\n".join(sorted(slices)) + "\n")
    print(f"{len(chosen)} of {len(made)} pictures drawn")


if __name__ == "__main__":
    main(set(sys.argv[1:]))
