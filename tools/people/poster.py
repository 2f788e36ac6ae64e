"""Lets the game draw a picture of all characters in a chase:

    /usr/bin/python3 tools/people/poster.py OUT_DIR
    convert OUT_DIR/Poster.png -resize 1440x -crop 1440x1000+0+0 -quality 86 docs/people.jpg"""
import shutil
import subprocess
import sys
from pathlib import Path

ROOT = Path(__file__).parents[2]

# From front to back: distance, offset to the right, distance between two people, and the people with their clips.
# `h` is a playable character, `t` a robber, `p` a porter, `g` the heroine, `c` a person of the town.
ROWS = [
    (0.00, -.05, .33, 't0:run t9:run t4:run t6:run t1:run'),
    (0.52, .115, .33, 't2:run t5:run t3:run t7:run t8:run'),
    (1.16, .02, .285, 'h6:run h0:run h1:run h11:run h2:run h5:run h7:run'),
    (1.82, -.02, .31, 'h10:run h9:run h3:run h4:run h8:throw_run h12:run'),
    (2.5, .0, .40, 'p1:Idle_0 g:plead p3:Idle_3 p4:proud p2:menu_0'),
    (3.15, .05, .33, 'c0:idle c3:talk c7:menu_0 c8:menu_5 c1:proud c12:menu_1 c6:idle c4:talk'),
    (3.7, -.02, .36, 'c9:menu_0 c5:proud c2:menu_5 c13:talk c10:idle c11:talk'),
]
MODELS = { 'h': ('HeroMaterials/Hero_{}', 'HeroMaterials/Materials/Hero_{}'), 't': ('AIPlayer/low/AIPlayer{}', 'AIPlayer/Materials/AIPlayer{}'),
    'g': ('HeroMaterials/Girl', 'HeroMaterials/Materials/Girl'),
    'c': ('People/Townsperson{}', 'People/Townsperson{}'),
    'p': ('SingleLaneObjects/Characters/Robber{}', 'SingleLaneObjects/Characters/Robber{}_palette')}
HOME = .7, .042, -57.6                                       # in the street in front of the clock tower


def main(out):
    folder = ROOT / 'content/Scenes/Poster'
    folder.mkdir()
    try:
        shutil.copy(ROOT / 'content/Scenes/Game/town.object', folder)
        x0, y0, z0 = HOME
        lines, count = [f'object Cast at={x0},{y0},{z0}'], 0
        for z, right, apart, row in ROWS:
            row = row.split()
            for i, one in enumerate(row):
                who, clip = one.split(':')
                model, material = (path.format(who[1:]) for path in MODELS[who[0]])
                count += 1
                # Each person is at a different moment of the clip.
                (folder / f'{count}.controller').write_text(f'clips People/Clips\nstate Go {clip} loop speed={.7 + count * .37 % .9:.2f}\n')
                x = right + (i - (len(row) - 1) / 2) * apart
                lines += [f'  object P{count} at={x:.3f},0,{z + .09 * (i % 2):.3f} turn=0,{180 + 5 * (i % 3 - 1) + (150 if who == "g" else 0)},0',
                          f'    model {model} material={material}', f'    animator Scenes/Poster/{count}',
                          '    object Shade at=0,0.004,0 turn=90,0,0 scale=0.032', '      model HeroMaterials/low/Hero_Shadow']
        (folder / 'cast.object').write_text('\n'.join(lines) + '\n')
        subprocess.run(
            [ROOT / 'tools/pictures', '--show', 'Scenes/Poster', '--size', '1600x1200', '--from', f'{x0},{y0 + 1.2},{z0 - 1.5}', '--to', f'{x0},{y0 + .36},{z0 + .8}',
             '--fov', '49', '--after', '0.47', out], check=True)
    finally:
        shutil.rmtree(folder)


if __name__ == '__main__':
    main(sys.argv[1])
