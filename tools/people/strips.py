"""Lets the game draw clips as rows of moments: from behind, as the player sees them, and below that from the front.

    /usr/bin/python3 tools/people/strips.py OUT.png jump slide          add one of these in front for another person: h4, t6
    /usr/bin/python3 tools/people/strips.py OUT.png 1_LaneJump_O fall     with a thing of `Objects/Models` in front of the person
"""
import re
import shutil
import subprocess
import sys
import tempfile
from pathlib import Path

from clips import CLIPS

ROOT = Path(__file__).parents[2]
MODELS = {'h': ('HeroMaterials/low/Hero_{}', 'HeroMaterials/Materials/Hero_{}'), 't': ('AIPlayer/low/AIPlayer{}', 'AIPlayer/Materials/AIPlayer{}')}
MOMENTS, AFTER = 8, .5
# The view from behind uses the camera position of the game. Each view is a part of the picture: width, height, left, top.
VIEWS = {'--from 0,0.765,-1 --to 0,0.72,0 --fov 80': '400x500+120+440', '--from -0.35,0.42,1.05 --to 0,0.25,0 --fov 46': '600x750+20+160'}


def main(out, names):
    who = names.pop(0) if re.fullmatch(r'[ht]\d+', names[0]) else 'h0'
    model, material = (path.format(who[1:]) for path in MODELS[who[0]])
    thing = f'  object Thing at=0,0,0.2\n    model Objects/Models/{names.pop(0)}\n' if names[0] not in CLIPS else ''
    folder = ROOT / 'content/strips'
    folder.mkdir()
    try:
        shown, pictures = [], []
        for name in names:
            clip = CLIPS[name]
            for i in range(MOMENTS):
                # The game plays half a second. The speed is set so that the clip is then at the wanted moment.
                speed = max(1e-3, clip.seconds * i / (MOMENTS - (not clip.loop)) / AFTER)
                (folder / f'{name}_{i}.controller').write_text(f'clips People/Clips\nstate Go {name} {"loop" * clip.loop} speed={speed:.4f}\n')
                (folder / f'{name}_{i}.object').write_text(f'object Somebody\n  model {model} material={material}\n  animator strips/{name}_{i}\n{thing}')
                shown += ['--show', f'strips/{name}_{i}']
        with tempfile.TemporaryDirectory() as raw:
            for n, view in enumerate(VIEWS):
                subprocess.run([ROOT / 'tools/pictures', *shown, *view.split(), '--size', '640x960', '--after', str(AFTER), f'{raw}/{n}'], check=True, stdout=subprocess.DEVNULL)
            for name in names:
                for n, part in enumerate(VIEWS.values()):
                    pictures += [arg for i in range(MOMENTS) for arg in ('(', f'{raw}/{n}/{name}_{i}.png', '-crop', part, '+repage', ')')]
            subprocess.run(['montage', *pictures, '-tile', f'{MOMENTS}x', '-geometry', '200x250+2+2', out], check=True)
    finally:
        shutil.rmtree(folder)


if __name__ == '__main__':
    main(sys.argv[1], sys.argv[2:])
