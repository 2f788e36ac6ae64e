"""Creates the models and object files of all things on the streets:

    /usr/bin/python3 tools/things/build.py            # all
    /usr/bin/python3 tools/things/build.py Car coin   # only those whose path contains one of these words

`faces` draws the pictures on coins and signs. Needs numpy, fonttools and rsvg-convert. The created files are part of the repository, so the script
isn't needed to build or play."""
import sys
from pathlib import Path

import alley
import extras
import faces
import glb
import obstacles
import pickups
import throwables
import vehicles
from thing import PALETTE

CONTENT = Path(__file__).parents[2] / 'content'


def main(words):
    if not words or 'faces' in words:
        faces.write_all()
    for family in (obstacles, pickups, throwables, vehicles, alley, extras):
        for thing in family.all_things():
            if words and not any(word in thing.path for word in words):
                continue
            if thing.parts:
                glb.write_model(CONTENT / f'{thing.model_path}.glb', thing.parts, PALETTE)
                print(f'{thing.path:48}{sum(p.triangles() for p in thing.parts):6} triangles')
            texts = dict(thing.files)
            if not thing.only_model:
                texts[f'{thing.path}.object'] = thing.text()
            for path, text in texts.items():
                file = CONTENT / path
                file.parent.mkdir(parents=True, exist_ok=True)
                file.write_text(text)


if __name__ == '__main__':
    main(sys.argv[1:])
