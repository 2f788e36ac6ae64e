"""The textures of things: coins, the signs of the map, smoke, light."""
import math
import subprocess
from pathlib import Path

from fontTools.pens.recordingPen import DecomposingRecordingPen
from fontTools.ttLib import TTFont

from shapes import outlines

CONTENT = Path(__file__).parents[2] / 'content'
GLYPHS = TTFont(CONTENT / 'Fonts/TitanOne-Regular.ttf').getGlyphSet()


def get_word_outlines(text, height, x=128, y=128, fill='#fff', more=''):
    """Returns a word as outlines, centred at x, y, so that no font has to be installed."""
    path, left = '', 0
    scale = height / 710
    for character in text:
        name = character if character in GLYPHS else 'zero one two three four five six seven eight nine'.split()[int(character)]
        for loop in outlines(GLYPHS, character, 6, DecomposingRecordingPen, 1):
            path += 'M' + 'L'.join(f'{(px + left) * scale:.1f} {-py * scale:.1f}' for px, py in loop) + 'Z'
        left += GLYPHS[name].width
    return f'<path transform="translate({x - left * scale / 2:.1f} {y + height / 2:.1f})" d="{path}" fill="{fill}" {more}/>'


def get_star_points(size, x=128, y=128):
    return ' '.join(f'{x + r * math.sin(i * math.pi / 5):.1f},{y - r * math.cos(i * math.pi / 5):.1f}' for i, r in enumerate([size, size * 0.48] * 5))


def write_picture(path, drawing, size=256):
    file = CONTENT / f'{path}.png'
    file.parent.mkdir(parents=True, exist_ok=True)
    svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}" viewBox="0 0 256 256">{drawing}</svg>'
    subprocess.run(['rsvg-convert', '-o', file], input=svg.encode(), check=True)


def write_coin_face(path, bright, main, dark, mark):
    """Draws the face of a coin. It is a circle, and the rest of the square has the colour of the rim."""
    write_picture(path, f'''<rect width="256" height="256" fill="{dark}"/><circle cx="128" cy="128" r="124" fill="{main}"/>
        <circle cx="128" cy="128" r="99" fill="{dark}"/><circle cx="128" cy="131" r="96" fill="{bright}"/><circle cx="128" cy="134" r="92" fill="{main}"/>
        <path d="M42 100 A92 92 0 0 1 100 42" fill="none" stroke="#fff" stroke-opacity=".75" stroke-width="13" stroke-linecap="round"/>{mark}''')


def write_coin_faces():
    gold, orange, blue = ('#FFE873', '#FFC61A', '#D98A06'), ('#FFC07A', '#FF8A1F', '#B84E05'), ('#8FE0FF', '#2AA8F2', '#1565B0')
    five = lambda c: f'<polygon points="{get_star_points(66, y=136)}" fill="{c[2]}" stroke="{c[2]}" stroke-width="10" stroke-linejoin="round"/><polygon points="{get_star_points(62, y=130)}" fill="#FFF6CF" stroke="#FFF6CF" stroke-width="6" stroke-linejoin="round"/>'
    times = lambda text, c: get_word_outlines(text, 92, y=138, fill=c[2], more=f'stroke="{c[2]}" stroke-width="26" stroke-linejoin="round"') + get_word_outlines(text, 92, y=132, fill='#FFFDF0')
    folder = 'Objects/Materials/Texture/'
    write_coin_face(folder + 'Coin', *gold, five(gold))
    write_coin_face(folder + 'Coin_2x', *orange, five(orange))
    write_coin_face(folder + 'Coin_3x', *blue, five(blue))
    write_coin_face(folder + 'Coin2X_Multiplier', *orange, times('2x', orange))
    write_coin_face(folder + 'Coin3X_Multiplier', *blue, times('3x', blue))


def write_soft_shapes():
    """Draws soft shapes. Their colour comes from the material."""
    blur = lambda by: f'<filter id="b" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="{by}"/></filter>'
    folder = 'Objects/Materials/'
    write_picture(folder + 'shadow_soft', blur(13) + '<rect x="28" y="28" width="200" height="200" rx="40" fill="#1A1C2C" fill-opacity=".62" filter="url(#b)"/>', 64)
    write_picture(folder + 'shade', '<radialGradient id="g"><stop offset="0" stop-color="#1A1C2C" stop-opacity=".6"/><stop offset=".45" stop-color="#1A1C2C" stop-opacity=".42"/><stop offset="1" stop-color="#1A1C2C" stop-opacity="0"/></radialGradient>'
            '<circle cx="128" cy="128" r="128" fill="url(#g)"/>', 32)
    # The rings below good and harmful things, both with a shadow in the middle.
    ground = lambda ring, wide, glow, more: ('<radialGradient id="g"><stop offset="0" stop-color="#1A1C2C" stop-opacity=".62"/><stop offset=".3" stop-color="#1A1C2C" stop-opacity=".4"/><stop offset=".52" stop-color="#1A1C2C" stop-opacity="0"/></radialGradient>'
        f'<circle cx="128" cy="128" r="104" fill="{glow}" fill-opacity="{more}"/><circle cx="128" cy="128" r="104" fill="none" stroke="{ring}" stroke-width="{wide}"/><circle cx="128" cy="128" r="128" fill="url(#g)"/>')
    write_picture(folder + 'good', ground('#FFF3A6', 24, '#FFE36A', '.28'), 64)
    write_picture(folder + 'bad', ground('#FF3324', 24, '#FF3324', '.3'), 64)
    spikes = lambda r, turn=0: ' '.join(f'{128 + d * r * math.sin(a):.0f},{128 - d * r * math.cos(a):.0f}' for i in range(22) for a, d in [(turn + i * math.pi / 11, (1, .62, .86, .6)[i % 4] if i < 20 else (.9, .6)[i % 2])])
    write_picture(folder + 'burst', ''.join(f'<polygon points="{spikes(r)}" fill="{c}" stroke="{c}" stroke-width="6" stroke-linejoin="round"/>'
                                      for r, c in ((122, '#E8401C'), (104, '#FFB420'), (80, '#FFE96A'), (52, '#FFFFFF'))), 256)
    arrow = '<path d="M52 62 H204 L128 196 Z" fill="{0}" stroke="{0}" stroke-width="{1}" stroke-linejoin="round"/>'
    write_picture(folder + 'arrow', arrow.format('#7A1016', 76) + arrow.format('#FFF6E0', 58) + arrow.format('#F2241F', 22) + '<path d="M58 62 H198" stroke="#FF8A70" stroke-width="15" stroke-linecap="round"/>', 128)
    # A soft light, a ring and a spark, each in a quarter of one picture, so that one draw call can draw all of them.
    core = '<radialGradient id="c"><stop offset="0" stop-color="#fff"/><stop offset=".18" stop-color="#fff" stop-opacity=".8"/><stop offset=".45" stop-color="#fff" stop-opacity=".28"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>'
    ring = '<radialGradient id="r"><stop offset=".55" stop-color="#fff" stop-opacity="0"/><stop offset=".8" stop-color="#fff" stop-opacity=".35"/><stop offset=".88" stop-color="#fff"/><stop offset=".93" stop-color="#fff" stop-opacity=".3"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>'
    tips = '<radialGradient id="s"><stop offset="0" stop-color="#fff"/><stop offset=".35" stop-color="#fff" stop-opacity=".95"/><stop offset="1" stop-color="#fff" stop-opacity=".1"/></radialGradient>'
    write_picture(folder + 'glow', core + ring + tips + '<circle cx="64" cy="64" r="62" fill="url(#c)"/><circle cx="192" cy="64" r="62" fill="url(#r)"/>'
            '<circle cx="64" cy="192" r="60" fill="url(#c)"/><path d="M64 130 Q70 186 126 192 Q70 198 64 254 Q58 198 2 192 Q58 186 64 130 Z" fill="url(#s)"/>', 256)
    # A wisp of dust. Noise distorts its edge, so that several of them form one cloud instead of separate balls.
    write_picture(folder + 'smoke', '<radialGradient id="g"><stop offset="0" stop-color="#fff" stop-opacity=".9"/><stop offset=".5" stop-color="#FFFAF2" stop-opacity=".65"/><stop offset="1" stop-color="#F3E6D6" stop-opacity="0"/></radialGradient>'
            '<filter id="n" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB"><feTurbulence type="fractalNoise" baseFrequency=".02" numOctaves="2" seed="7"/>'
            '<feDisplacementMap in="SourceGraphic" scale="100" xChannelSelector="R" yChannelSelector="G"/></filter>'
            '<g filter="url(#n)"><rect width="256" height="256" fill="none"/><circle cx="128" cy="128" r="100" fill="url(#g)"/></g>', 128)
    # A petal in the wind, lighter at its tip.
    write_picture(folder + 'petal', '<linearGradient id="g" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#E9C4CE"/></linearGradient>'
            '<path d="M44 36 Q150 10 214 118 Q236 176 212 214 Q168 234 116 204 Q22 146 44 36 Z" fill="url(#g)"/>', 32)
    write_picture(folder + 'light', '<linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFF3B8" stop-opacity="0"/><stop offset=".6" stop-color="#FFE680" stop-opacity=".34"/><stop offset="1" stop-color="#FFD24A" stop-opacity=".85"/></linearGradient>'
            '<linearGradient id="s"><stop offset="0" stop-color="#000"/><stop offset=".3" stop-color="#aaa"/><stop offset=".5" stop-color="#fff"/><stop offset=".7" stop-color="#aaa"/><stop offset="1" stop-color="#000"/></linearGradient>'
            '<mask id="m"><rect width="256" height="256" fill="url(#s)"/></mask><rect width="256" height="256" fill="url(#g)" mask="url(#m)"/>', 64)
    write_picture(folder + 'flame', '<linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset=".5" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>'
            '<rect width="256" height="256" fill="url(#g)"/>', 64)


def write_materials():
    """Writes the materials of things: texture, colour and shader."""
    for path, settings in {
        'Materials/Shadow': 'shader=clear texture=Objects/Materials/shadow_soft',
        'Materials/Shade': 'shader=clear texture=Objects/Materials/shade',
        'Materials/Good': 'shader=clear texture=Objects/Materials/good',
        'Materials/Bad': 'shader=clear texture=Objects/Materials/bad',
        'Materials/Burst': 'shader=clear texture=Objects/Materials/burst',
        'Materials/Arrow': 'shader=over texture=Objects/Materials/arrow',
        'Materials/Glow': 'shader=glow texture=Objects/Materials/glow',
        'Materials/Light': 'shader=clear texture=Objects/Materials/light',
        'Materials/Smoke': 'shader=clear texture=Objects/Materials/smoke',
        'Materials/Petal': 'shader=clear texture=Objects/Materials/petal',
        'Materials/kick_FireTrail': 'shader=clear texture=Objects/Materials/flame color=FFF3D0',
        'Map/base_mbtn': 'color=3FB9FF',
        'Map/base_current_mbtn': 'color=FFC81E',
        'Map/base_mbtn_Glow': 'color=FFF1A0',
        'Map/locked_base_mbtn': 'color=9AA3B2',
        'Map/rays': 'shader=clear texture=UI/evening_rays color=FFF2B0C0',
        'Num/Materials/Star': 'color=FFC81E',
    }.items():
        file = CONTENT / f'Objects/{path}.material'
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(f'material {settings}\n')


def write_sign_symbols():
    """Draws the symbols for the kinds of levels, for the signs of the map."""
    def sign(name, ground, drawing):
        write_picture(f'Objects/Map/{name}_mbtn', f'<rect width="256" height="256" fill="{ground}"/><circle cx="128" cy="128" r="112" fill="#fff" fill-opacity=".16"/>'
                f'<g stroke="#3A2A4A" stroke-width="9" stroke-linejoin="round" stroke-linecap="round">{drawing}</g>')
    disc = lambda x, y, r, fill: f'<circle cx="{x}" cy="{y}" r="{r}" fill="{fill}"/>'
    shape = lambda d, fill: f'<path d="{d}" fill="{fill}"/>'
    sign('collection', '#2FA7E0', ''.join(f'<ellipse cx="{x}" cy="{y}" rx="46" ry="19" fill="#FFC61A"/>' for x, y in ((96, 184), (96, 166), (96, 148), (164, 184), (164, 166), (164, 148), (164, 130), (164, 112), (96, 130))) + disc(112, 82, 34, '#FFD84A'))
    sign('bringback', '#7A5BD6', '<path d="M92 112 C92 44 164 44 164 112" fill="none" stroke-width="26"/><path d="M92 112 C92 44 164 44 164 112" fill="none" stroke="#C8452F" stroke-width="12"/>' +
         shape('M70 106 L186 106 L202 198 L54 198 Z', '#F0264F') + shape('M68 108 L188 108 L168 140 L128 154 L88 140 Z', '#C8452F') + disc(128, 150, 13, '#FFC61A'))
    sign('lexiquest', '#F08A24', ''.join(f'<rect x="{x - 34}" y="{y - 34}" width="68" height="68" rx="14" fill="#FFF6DC" transform="rotate({a} {x} {y})"/>' + f'<g transform="rotate({a} {x} {y})">' + get_word_outlines(c, 44, x, y, '#6A3FA0', 'stroke="none"') + '</g>'
                                         for c, x, y, a in (('A', 84, 104, -8), ('B', 172, 98, 7), ('C', 128, 172, -3))))
    sign('chase', '#E4503C', shape('M128 50 C180 50 194 92 194 128 C194 176 164 206 128 206 C92 206 62 176 62 128 C62 92 76 50 128 50 Z', '#FFD2A6') + shape('M58 100 C90 92 166 92 198 100 L194 138 C164 150 150 138 128 138 C106 138 92 150 62 138 Z', '#2D3039') +
         disc(98, 119, 11, '#fff') + disc(158, 119, 11, '#fff') + '<path d="M100 172 Q128 190 156 172" fill="none"/>' + shape('M60 92 C60 40 196 40 196 92 Z', '#2D3039'))
    ball = [(128 + 78 * math.sin(i * 2 * math.pi / 5), 128 - 78 * math.cos(i * 2 * math.pi / 5)) for i in range(5)]
    inner = [(128 + 32 * math.sin(i * 2 * math.pi / 5), 128 - 32 * math.cos(i * 2 * math.pi / 5)) for i in range(5)]
    sign('ball', '#46B24A', disc(128, 128, 80, '#fff') + ''.join(f'<path d="M{a:.0f} {b:.0f} L{x:.0f} {y:.0f}"/>' for (a, b), (x, y) in zip(inner, ball)) + '<polygon points="' + ' '.join(f'{x:.0f},{y:.0f}' for x, y in inner) + '" fill="#3A2A4A"/>')
    sign('challenge_bottle', '#18A79B', '<g transform="rotate(24 128 128)">' + shape('M112 44 L144 44 L144 92 C144 110 166 112 166 138 L166 196 Q166 212 150 212 L106 212 Q90 212 90 196 L90 138 C90 112 112 110 112 92 Z', '#35B04A') + shape('M90 146 L166 146 L166 188 L90 188 Z', '#FFF1CF') + shape('M108 36 L148 36 L148 56 L108 56 Z', '#FFC61A') + '</g>')
    sign('challenge_jumpingslide', '#F2B01E', shape('M66 128 L82 128 L82 206 L66 206 Z M174 128 L190 128 L190 206 L174 206 Z', '#fff') + shape('M48 104 L208 104 L208 152 L48 152 Z', '#E5362C') + ''.join(f'<path d="M{x} 148 L{x + 20} 108 L{x + 42} 108 L{x + 22} 148 Z" fill="#fff" stroke="none"/>' for x in (60, 106, 152)) + '<path d="M80 78 Q128 14 176 78 M176 78 L178 46 M176 78 L146 70" fill="none" stroke="#fff" stroke-width="15"/>')
    sign('default', '#5B7BE8', f'<polygon points="{get_star_points(88, y=134)}" fill="#FFC61A"/>')
    sign('locked', '#8790A0', '<path d="M92 120 L92 92 C92 42 164 42 164 92 L164 120" fill="none" stroke-width="34"/><path d="M92 120 L92 92 C92 42 164 42 164 92 L164 120" fill="none" stroke="#DDE3EA" stroke-width="17"/>' +
         '<rect x="66" y="114" width="124" height="92" rx="16" fill="#FFC61A"/>' + disc(128, 152, 13, '#3A2A4A') + '<path d="M128 156 L128 180"/>')


def write_all():
    write_coin_faces()
    write_sign_symbols()
    write_soft_shapes()
    write_materials()
