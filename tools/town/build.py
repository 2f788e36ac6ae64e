#!/usr/bin/env python3
"""Builds the town from town.json: the kit of pieces, the ground, the shadows on it, the scene file and the street lines.

    /usr/bin/python3 tools/town/build.py            everything, a quarter of a minute. Needs numpy and scipy"""
import glob, os
import alley_walls, alleys, animals, background, bridges, city, greens, ground, houses, kerbside, landmarks, layout, pits, scene, sites, sunlight, townspeople, wheel
from static import PITS
from things import JOINTS, METRE, PATHS, STREETS, TOWN

CONTENT = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "content")
# The modules with the pieces, and the unit of their coordinates.
KIT = {houses: METRE, landmarks: METRE, greens: METRE, kerbside: METRE, alley_walls: METRE, alleys: METRE, animals: METRE, bridges: METRE, sites: 1, wheel: 1}


def create_content_folder(*names):
    path = os.path.join(CONTENT, *names)
    os.makedirs(path, exist_ok=True)
    return path


def write_pieces():
    for old in glob.glob(os.path.join(create_content_folder("Town"), "*.glb")): os.remove(old)
    for maker, scale in KIT.items():
        for name, piece in maker.pieces().items(): piece.write(os.path.join(create_content_folder("Town"), name + ".glb"), scale)


def write_grounds():
    out = create_content_folder("Town", "Ground")
    for street in STREETS: ground.create_street_ground(street).write(os.path.join(out, f"street_{street:02d}.glb"))
    west, north = city.SQUARE
    for joint in JOINTS:
        plaza = (west, -0.65, -69.8, north + 0.1) if joint == city.HOME else None          # begins where the pavement of street 26 ends
        ground.create_junction_ground(joint, plaza).write(os.path.join(out, joint.lower() + ".glb"))
    for pit in PITS: ground.create_pit_lid(pit).write(os.path.join(out, pit.name.lower() + ".glb"))
    ground.create_lawn().write(os.path.join(out, "lawn.glb"))
    ground.create_river().write(os.path.join(out, "river.glb"))


def write_level_map():
    """Writes the path of the level map's camera, with four lines per point."""
    with open(os.path.join(create_content_folder("Info"), "MapPoint.txt"), "w", encoding="utf-8") as file:
        file.write("\n".join(str(number) for point in TOWN["levelMap"]["points"] for number in point))


def write_street_lines():
    """Writes one line per street: its name and its waypoints."""
    with open(os.path.join(create_content_folder("Info"), "StreetLines.txt"), "w", encoding="utf-8") as file:
        for path in PATHS: file.write(" ".join([path["name"], *(",".join(f"{v:g}" for v in p) for p in path["waypoints"])]) + "\n")


if __name__ == "__main__":
    places = layout.create_town()
    write_pieces()
    write_grounds()
    behind = background.create_background(places)
    sunlight.write_shadow_map(os.path.join(create_content_folder("Town"), "shade.png"), [thing for things in (*places.values(), *behind.values()) for thing in things])
    scene.write(os.path.join(create_content_folder("Scenes", "Game"), "town.object"), places, behind)
    pits.write(os.path.join(create_content_folder("Scenes", "Game"), "pits.object"))
    townspeople.write(os.path.join(create_content_folder("Info"), "Townspeople.txt"), townspeople.place_people(places))
    townspeople.write(os.path.join(create_content_folder("Info"), "Pigeons.txt"), townspeople.place_pigeons(places))
    write_street_lines()
    write_level_map()
