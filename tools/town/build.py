#!/usr/bin/env python3
"""Builds the town from town.json: the kit of pieces, the ground, the scene file and the street lines.

    python3 tools/town/build.py            everything
    python3 tools/town/build.py scene      only the scene file and the street lines (seconds)"""
import os, sys
import alleys, greens, ground, houses, kerbside, scene, sites
from static import PITS
from streets import JOINTS, PATHS, STREETS

CONTENT = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "content")
METRE = 0.28                    # scene units


def folder(*names):
    path = os.path.join(CONTENT, *names)
    os.makedirs(path, exist_ok=True)
    return path


def kit():
    for maker, scale in ((houses, METRE), (greens, METRE), (kerbside, METRE), (alleys, METRE), (sites, 1)):
        for name, piece in maker.pieces().items(): piece.write(os.path.join(folder("Town"), name + ".glb"), scale)


def grounds():
    out = folder("Town", "Ground")
    for street in STREETS: ground.street_ground(street).write(os.path.join(out, f"street_{street:02d}.glb"))
    for joint in JOINTS: ground.joint_ground(joint).write(os.path.join(out, joint.lower() + ".glb"))
    for pit in PITS: ground.lid(pit).write(os.path.join(out, pit.name.lower() + ".glb"))
    ground.lawn().write(os.path.join(out, "lawn.glb"))
    ground.river().write(os.path.join(out, "river.glb"))


def lines():
    with open(os.path.join(folder("Info"), "StreetLines.txt"), "w", encoding="utf-8") as file:
        for path in PATHS: file.write(" ".join([path["name"], *(",".join(f"{v:g}" for v in p) for p in path["waypoints"])]) + "\n")


if __name__ == "__main__":
    if "scene" not in sys.argv:
        kit()
        grounds()
    lines()
    scene.write(os.path.join(folder("Scenes", "Game"), "town.object"))
