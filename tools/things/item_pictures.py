"""Renders the interface's pictures of things from their models, so that both look the same, and adds the outline that all pictures of the
interface have. Needs Blender and ImageMagick:

    /usr/bin/python3 tools/things/item_pictures.py [words]     # all, or only those whose path contains one of the words"""
import math
import subprocess
import sys
import tempfile
from pathlib import Path

HERE = Path(__file__).parent
CONTENT = HERE.parents[1] / 'content'
OUTLINE, SIZE, SHARP = '#5B2E0F', 128, 3        # rendered in three times the size first

#        picture: (thing, yaw, pitch, roll, material)
ITEMS = {
    'CollectionItems/0': ('coin', 22, -8, 0), 'CollectionItems/1': ('col_Dimond', 12, -18, 0), 'CollectionItems/2': ('col_Chain', 15, 0, 0),
    'CollectionItems/3': ('col_Ring', 28, -12, 0), 'CollectionItems/4': ('col_Hat', 15, -8, 0), 'CollectionItems/5': ('col_Cooler', 22, -16, 0),
    'CollectionItems/6': ('col_Carcanet', 12, -10, 0), 'CollectionItems/7': ('col_Torc', 15, -10, 0), 'CollectionItems/8': ('col_Necklaces', 12, -10, 0),
    'UI/Coin': ('coin', 22, -8, 0), 'UI/Key': ('Key', 18, 0, -35), 'UI/Life': ('Life', 16, -8, 0),
    'UI/Bottle': ('Throw_Bottle', 0, -10, -22), 'UI/Ball': ('Kick_FootBall', 20, -10, 0),
    'UI/MedPlus': ('spl_MedPlus', 20, -10, 0), 'UI/MedKit': ('spl_MedKit', 22, -16, 0),
    'UI/coin_2x_Store': ('coin', 18, -8, 0, 'Coin2X_Multiplier'), 'UI/coin_3x_Store': ('coin', 18, -8, 0, 'Coin3X_Multiplier'),
    'UI/magnet': ('spl_MagnetYellow', 20, -8, 18), 'UI/invisible': ('spl_Auto', 20, -8, 0),
    'UI/SpeedInc': ('spl_SpdInc', 15, -30, 0), 'UI/SpeedDec': ('spl_SpdDec', 15, -8, 0),
    'UI/Ball_500': ('Kick_BasketBall', 20, -10, 0), 'UI/Ball_501': ('Kick_FootBall', 20, -10, 0), 'UI/Ball_502': ('Kick_RugbyBall', 15, -10, 25), 'UI/Ball_503': ('Kick_PlasticBall', 20, -25, 15),
    'UI/Bottle_700': ('Throw_Bottle', 0, -10, -22), 'UI/Bottle_701': ('Sec_Throw_Bottle', 0, -10, -22), 'UI/Bottle_702': ('thirdBot', 0, -10, -18), 'UI/Bottle_703': ('fourthBot', 0, -8, -18),
    'UI/Bottle_704': ('fifthBot', 0, -14, 0), 'UI/Bottle_705': ('sixthBot', 0, 18, -35), 'UI/Bottle_706': ('seventhBot', 24, -8, -35),
}


def add_outline_and_shadow(raw, out):
    """Adds outline, light and shadow."""
    big, border = SIZE * SHARP, 5 * SHARP
    inside = big - 2 * border - 6 * SHARP
    subprocess.run(['convert', raw, '-trim', '+repage', '-resize', f'{inside}x{inside}', '-background', 'none', '-gravity', 'center', '-extent', f'{big}x{big}',
                    '-channel', 'RGB', '-modulate', '108,118', '-sigmoidal-contrast', '2x45%', '+channel', '-write', 'mpr:thing', '+delete',
                    '(', 'mpr:thing', '-alpha', 'extract', '-morphology', 'Dilate', f'Disk:{border}', '-blur', '0x1', '-write', 'mpr:cover',
                    '-background', OUTLINE, '-alpha', 'shape', ')',
                    '(', 'mpr:cover', '-background', 'black', '-alpha', 'shape', '-channel', 'A', '-evaluate', 'multiply', '0.3', '-blur', f'0x{2 * SHARP}', '+channel', '-roll', f'+0+{2 * SHARP}', ')',
                    '+swap', 'mpr:thing', '-background', 'none', '-layers', 'merge', '+repage', '-gravity', 'center', '-extent', f'{big}x{big}', '-resize', f'{SIZE}x{SIZE}',
                    '-strip', '-define', 'png:exclude-chunks=date,time', str(out)], check=True)


def render_turning_coin(coin, out):
    """Renders half a turn of a coin as eight pictures side by side."""
    widths = [max(6, round(96 * abs(math.cos(i * math.pi / 8)))) for i in range(8)]
    moments = [word for width in widths for word in ('(', '-clone', '0', '-resize', f'{width}x96!', '-gravity', 'center', '-extent', '96x96', ')')]
    subprocess.run(['convert', coin, '-resize', '96x96', '-background', 'none', *moments, '-delete', '0', '+append', '-strip', out], check=True)


def main(words):
    with tempfile.TemporaryDirectory() as folder:
        wanted = {name: item for name, item in ITEMS.items() if not words or any(w in name for w in words)}
        lines = [f'{folder}/{i}.png 400 Objects/{thing} {yaw} {pitch} {roll} {"".join("Objects/Materials/Texture/" + m for m in material)}'
                 for i, (thing, yaw, pitch, roll, *material) in enumerate(wanted.values())]
        (Path(folder) / 'list').write_text('\n'.join(lines))
        subprocess.run(['blender', '-b', '--python-exit-code', '1', '--python', HERE / 'studio.py', '--', 'pictures', f'{folder}/list'], check=True, stdout=subprocess.DEVNULL)
        for i, name in enumerate(wanted):
            out = CONTENT / f'Images/{name}.png'
            out.parent.mkdir(parents=True, exist_ok=True)
            add_outline_and_shadow(f'{folder}/{i}.png', out)
        if 'UI/Coin' in wanted:
            render_turning_coin(CONTENT / 'Images/UI/Coin.png', CONTENT / 'UI/coin_turns.png')


if __name__ == '__main__':
    main(sys.argv[1:])
