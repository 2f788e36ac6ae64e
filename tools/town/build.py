#!/usr/bin/env python3
"""Builds the town from town.json: the kit of pieces, the ground, the shadows on it, the scene file and the street lines.

    python3 tools/town/build.py            everything, a quarter of a minute. Needs numpy"""
import glob, os
import alley_walls, alleys, animals, background, bridges, city, greens, ground, houses, kerbside, landmarks, layout, pits, scene, sites, sunlight, townspeople, wheel
from static import PITS
from things import JOINTS, METRE, PATHS, STREETS, TOWN

CONTENT = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "content")
# The modules with the pieces, and the unit of their coordinates.
KIT = {houses: METRE, landmarks: METRE, greens: METRE, kerbside: METRE, alley_walls: METRE, alleys: METRE, animals: METRE, bridges: METRE, sites: 1, wheel: 1}


def folder(*names):
    path = os.path.join(CONTENT, *names)
    os.makedirs(path, exist_ok=True)
    return path


def kit():
    for old in glob.glob(os.path.join(folder("Town"), "*.glb")): os.remove(old)
    for maker, scale in KIT.items():
        for name, piece in maker.pieces().items(): piece.write(os.path.join(folder("Town"), name + ".glb"), scale)


def grounds():
    out = folder("Town", "Ground")
    for street in STREETS: ground.street_ground(street).write(os.path.join(out, f"street_{street:02d}.glb"))
    west, north = city.SQUARE
    for joint in JOINTS:
        plaza = (west, -0.65, -70.15, north + 0.1) if joint == city.HOME else None
        ground.joint_ground(joint, plaza).write(os.path.join(out, joint.lower() + ".glb"))
    for pit in PITS: ground.lid(pit).write(os.path.join(out, pit.name.lower() + ".glb"))
    ground.lawn().write(os.path.join(out, "lawn.glb"))
    ground.river().write(os.path.join(out, "river.glb"))


def level_map():
    """Writes the path of the level map's camera, with four lines per point."""
    with open(os.path.join(folder("Info"), "MapPoint.txt"), "w", encoding="utf-8") as file:
        file.write("\n".join(str(number) for point in TOWN["levelMap"]["points"] for number in point))


def lines():
    """Writes one line per street: its name and its waypoints."""
    with open(os.path.join(folder("Info"), "StreetLines.txt"), "w", encoding="utf-8") as file:
        for path in PATHS: file.write(" ".join([path["name"], *(",".join(f"{v:g}" for v in p) for p in path["waypoints"])]) + "\n")


if __name__ == "__main__":
    places = layout.town()
    kit()
    grounds()
    behind = background.tiles(places)
    sunlight.draw(os.path.join(folder("Town"), "shade.png"), [thing for things in (*places.values(), *behind.values()) for thing in things])
    scene.write(os.path.join(folder("Scenes", "Game"), "town.object"), places, behind)
    pits.write(os.path.join(folder("Scenes", "Game"), "pits.object"))
    townspeople.write(os.path.join(folder("Info"), "Townspeople.txt"), townspeople.people(places))
    townspeople.write(os.path.join(folder("Info"), "Pigeons.txt"), townspeople.pigeons(places))
    lines()
    level_map()
