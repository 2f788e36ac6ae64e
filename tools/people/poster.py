"""Lets the game draw the whole cast in a chase down a street:

    python3 tools/people/poster.py OUT_DIR"""
import subprocess
import sys
from pathlib import Path

ROOT = Path(__file__).parents[2]

# From front to back: how far away, how far to the right, how far apart, and who moves how.
# `h` is a hero's model, `t` a thief, `p` a porter, `g` the heroine.
ROWS = [
    (0.00, -.05, .33, 't0:run t9:run t4:run t6:run t1:snatch'),
    (0.52, .115, .33, 't2:run t5:run t3:run t7:run t8:run'),
    (1.12, -.02, .28, 'h6:run h0:run h1:run h11:run h2:run h5:run h7:run'),
    (1.66, .16, .32, 'h10:run h9:run h3:jump h4:run h8:throw_run h12:run'),
    (2.25, -.04, .46, 'p1:Idle_0 g:plead p3:Idle_3 p4:proud p2:menu_0'),
]
MODELS = { 'h': ('HeroMaterials/Hero_{}', 'HeroMaterials/Materials/Hero_{}'), 't': ('AIPlayer/low/AIPlayer{}', 'AIPlayer/Materials/AIPlayer{}'),
    'g': ('HeroMaterials/Girl', 'HeroMaterials/Materials/Girl'),
    'p': ('SingleLaneObjects/Characters/Robber{}', 'SingleLaneObjects/Characters/Robber{}_palette')}
HOUSES = ('house_02', 'house_05', 'shop_02', 'house_01', 'house_04')


def main(out):
    folder = ROOT / 'content/poster'
    folder.mkdir(exist_ok=True)
    try:
        lines, count = ['object Cast'], 0
        for z, right, apart, row in ROWS:
            row = row.split()
            for i, one in enumerate(row):
                who, clip = one.split(':')
                model, material = (path.format(who[1:]) for path in MODELS[who[0]])
                count += 1
                # Everybody is at another moment of his stride.
                (folder / f'{count}.controller').write_text(f'clips People/Clips\nstate Go {clip} loop speed={.7 + count * .37 % .9:.2f}\n')
                x = right + (i - (len(row) - 1) / 2) * apart
                lines += [f'  object P{count} at={x:.3f},0,{z + .09 * (i % 2):.3f} turn=0,{180 + 5 * (i % 3 - 1) + (150 if who == "g" else 0)},0',
                          f'    model {model} material={material}', f'    animator poster/{count}',
                          '    object Shade at=0,0.004,0 turn=90,0,0 scale=0.032', '      model HeroMaterials/low/Hero_Shadow']
        for side in (-1, 1):
            lines += [f'  model Town/{house} at={side * 2.0},0,{i * 2.1 + .4:.2f} turn=0,{-90 * side},0' for i, house in enumerate(HOUSES)]
        (folder / 'Cast.object').write_text('\n'.join(lines) + '\n')
        subprocess.run(
            [ROOT / 'tools/pictures', '--show', 'poster/Cast', '--size', '1440x960', '--from', '0,0.88,-1.36', '--to', '0,0.3,0.62', '--fov', '44', '--after', '0.47', out],
            check=True)
    finally:
        for file in folder.iterdir():
            file.unlink()
        folder.rmdir()


if __name__ == '__main__':
    main(sys.argv[1])
