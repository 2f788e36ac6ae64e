"""Puts what lies on the streets in rows before a few houses and lets the game draw it:

    python3 tools/things/poster.py OUT_DIR"""
import subprocess
import sys
from pathlib import Path

ROOT = Path(__file__).parents[2]

# Rows from front to back: how far apart, how high above the ground, what.
ROWS = [
    (0.34, 0.16, [f'Letters/{c}' for c in 'PELLORAN']),
    (0.30, 0.12, 'coinModified col_Dimond col_Chain col_Ring col_Hat col_Cooler col_Carcanet col_Torc col_Necklaces'.split()),
    (0.34, 0.13, 'spl_MagnetYellow spl_MedPlus spl_MedKit spl_Auto spl_SpdInc spl_SpdDec spl_Bomb'.split()),
    (0.28, 0.0, 'Kick_BasketBall Kick_FootBall Throw_Bottle@.07 Sec_Throw_Bottle@.07 thirdBot@.065 fourthBot@.075 fifthBot@.06 sixthBot seventhBot Kick_RugbyBall Kick_PlasticBall'.split()),
    (1.08, 0.0, '1_LaneJump_O 3_laneBlock_O 1_LaneJump_R'.split()),
    (1.15, 0.0, '1_LaneSlide_O 3_laneSlide_R 1_LaneSlide_R'.split()),
    (0.98, 0.0, '1_LaneBlock_Barrel_B 1_LaneBlock_O - 1_LaneBlock_R 1_LaneBlock_Barrel_R'.split()),
    (0.98, 0.0, 'Car_Taxi Car_Cop Car_FoodVan Car_IceVan'.split()),
]
HOUSES = ('house_02', 'house_05', 'shop_02', 'house_01', 'house_04')


def main(out):
    lines, z = ['object Poster'], 0.0
    for apart, height, names in ROWS:
        for i, name in enumerate(names):
            if name == '-':
                continue
            name, own = (name.split('@') + [height])[:2]
            first, *rest = (ROOT / f'content/Objects/{name}.object').read_text().splitlines()
            turn = 205 if name.startswith('Car') else 0
            lines += [f'  {first} at={(i - (len(names) - 1) / 2) * apart:.3f},{own},{z:.3f} turn=0,{turn},0', *('  ' + line for line in rest)]
        z += 0.42 if apart < 0.5 else 0.75
    lines += [f'  model Town/{house} at={(i - 2) * 2.1:.2f},0,{z + 0.6:.2f} turn=0,180,0' for i, house in enumerate(HOUSES)]
    scene = ROOT / 'content/Poster.object'
    try:
        scene.write_text('\n'.join(lines) + '\n')
        subprocess.run([ROOT / 'tools/pictures', '--show', 'Poster', '--size', '1440x1080', '--from', '0,2.45,-2.5', '--to', '0,0.16,1.75', '--fov', '43', out], check=True)
    finally:
        scene.unlink()


if __name__ == '__main__':
    main(sys.argv[1])
