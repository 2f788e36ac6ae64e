"""Arranges all things of the streets in rows in front of the clock tower, and lets the game draw a picture of them:

    /usr/bin/python3 tools/things/poster.py OUT_DIR
    convert OUT_DIR/Poster.png -resize 1440x -quality 86 docs/things.jpg"""
import re
import shutil
import subprocess
import sys
from pathlib import Path

ROOT = Path(__file__).parents[2]
HOME = .7, .042, -59.4                                       # in the street in front of the clock tower

# Rows from front to back: distance, distance between two things, height above the ground, names. A name can have its own height.
ROWS = [
    (0.00, 0.255, 0.15, [f'Letters/{c}' for c in 'PELLORAN']),
    (0.40, 0.190, 0.12, 'Bag@.2 coinModified col_Dimond col_Chain col_Ring col_Hat col_Cooler col_Carcanet col_Torc col_Necklaces suitcase@.2'.split()),
    (0.80, 0.270, 0.13, 'spl_MagnetYellow spl_MedPlus spl_MedKit spl_Auto spl_SpdInc spl_SpdDec spl_Bomb spl_Trap@.01'.split()),
    (1.17, 0.205, 0.00, 'Kick_BasketBall Kick_FootBall Throw_Bottle@.07 Sec_Throw_Bottle@.07 thirdBot@.065 fourthBot@.075 fifthBot@.06 sixthBot seventhBot Kick_RugbyBall '
                        'Kick_PlasticBall'.split()),
    (1.64, 0.945, 0.00, '1_LaneJump_O 3_laneBlock_O 1_LaneJump_R'.split()),
    (2.40, 0.550, 0.00, '1_LaneBlock_Barrel_B 1_LaneBlock_O 1_LaneBlock_R 1_LaneBlock_Barrel_R'.split()),
    (4.55, 0.600, 0.00, 'Car_Taxi Car_Cop Car_FoodVan Car_IceVan'.split()),
    (6.10, 0.980, 0.00, '1_LaneSlide_O 3_laneSlide_R 1_LaneSlide_R'.split()),
]


def main(out):
    folder = ROOT / 'content/Scenes/Poster'
    folder.mkdir()
    try:
        shutil.copy(ROOT / 'content/Scenes/Game/town.object', folder)
        x0, y0, z0 = HOME
        lines = [f'object Things at={x0},{y0},{z0}']
        for z, apart, height, names in ROWS:
            for i, name in enumerate(names):
                name, own = (name.split('@') + [height])[:2]
                text = (ROOT / f'content/Objects/{name}.object').read_text()
                # A plain shadow replaces the rings below good and bad things, because these would overlap here.
                first, *rest = re.sub(r'shade .*(Good|Bad)', 'shade 0.18 material=Objects/Materials/Shade', text).splitlines()
                turn = 196 if name.startswith('Car') else 0
                lines += [f'  {first} at={(i - (len(names) - 1) / 2) * apart:.3f},{own},{z:.3f} turn=0,{turn},0', *('  ' + line for line in rest)]
        (folder / 'things.object').write_text('\n'.join(lines) + '\n')
        subprocess.run(
            [ROOT / 'tools/pictures', '--show', 'Scenes/Poster', '--size', '1600x1200', '--from', f'{x0},{y0 + 2.0},{z0 - 1.6}', '--to', f'{x0},{y0 + .2},{z0 + 1.6}',
             '--fov', '50', out], check=True)
    finally:
        shutil.rmtree(folder)


if __name__ == '__main__':
    main(sys.argv[1])
