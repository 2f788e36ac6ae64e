"""The people at the kerb. All of them can be visible at the same time, so each has a different outline and main colour. None of them looks like
one of the main characters."""
import numpy as np

from body import SIDES, Person
from cast import SHORT_HAIR, add_scarf

BOB = [(0, 46), (32, 42), (56, 24), (68, -10), (82, -34), (120, -44), (180, -48)]
TIED_BACK = [(0, 46), (40, 40), (64, 18), (78, -4), (96, -16), (130, -30), (180, -36)]


def someone(fine, size=1., sleeve=112, legs=None, hands=None, brow='4A2E1B', mouth='smile', eyes='5B3A1E', cheeks=None, brows='soft', nose=1., **build):
    """Returns a person with head, hands and the visible parts of arms and legs, for the clothes to be added."""
    p = Person(fine, **build)
    p.size = size
    p.skull()
    p.neck()
    p.hands(hands)
    if sleeve < 100:
        p.arms(sleeve - 18)
    if legs is not None:
        p.legs(legs)
    p.face(iris=eyes, brow=brow, brows=brows, mouth=mouth, cheeks=cheeks, nose=nose)
    return p


def bun(p, colour, rise=60, size=15):
    p.ball(p.head(180, rise, size * .75), (size, size * .85, size), colour, 'head', p.pick(10, 8), 5)


def straw_hat(p, straw, band, long=24):
    p.shell([(0, 26), (90, 22), (180, 18)], 9, straw, tuck=2)
    p.brim(straw, 24, long, 6, 9)
    p.ring(p.head, 25, 36, band, 'head', 10)


def grandmother(fine):
    """Small: white bun, lilac cardigan, long skirt."""
    p = someone(fine, .9, woman=True, legs=120, skin='F2CDB4', wide=1.1, belly=5, brow='D8D4CE', eyes='5A86A8', cheeks='F0A090')
    p.shell(TIED_BACK, 7, 'EFEDE8', skin=p.hair, strands=p.pick(12, 8))
    bun(p, 'E2DFD8')
    p.glasses('8A5A9E')
    p.skirt('5B5470', waist=262, to=104, flare=15, ease=3)
    p.top('B58AD6', hem=246, sleeve=112, ease=3.6, cuff='9C6FC2', flare=4)
    p.sheet(p.trunk, [(-6, 6), (-16, 16)], (250, 390), 'FBF4E6', p.trunk_skin, 4.8, rows=4)
    p.shoes('4A3A44', '2A2028')
    return p


def schoolboy(fine):
    """Knee-high to the others: orange T-shirt, the cap back to front."""
    p = someone(fine, .70, sleeve=44, legs=60, skin='F0C09A', head=1.22, chin=386, brow='A8662E', eyes='4A8A4A', mouth='grin', cheeks='F09A80')
    p.shell(SHORT_HAIR, 5, 'C07A36', ragged=8, skin=p.hair, strands=p.pick(12, 8))
    p.shell([(0, 30), (90, 22), (180, 16)], 8, '2FA36B')
    p.peak('23855A', 18, 56, 24, 7, 8, turned=180)
    p.trousers('3A5FA0', to=104, ease=3, hem=7)
    p.top('FF8A2A', hem=256, sleeve=44, ease=2.6, cuff='FFFFFF')
    p.ring(p.trunk, 318, 334, 'FFFFFF', p.trunk_skin, 3.4)
    p.shoes('F4F4F0', '2FA36B')
    return p


def clerk(fine):
    """Long and thin: grey suit, green tie, a bald crown."""
    p = someone(fine, 1.05, skin='EDBE9C', wide=.92, head=.96, chin=396, brow='3A2E28', brows='high', eyes='4A4038', mouth='line', nose=1.3)
    p.shell([(0, 88), (50, 80), (72, 12), (92, -4), (112, -18), (180, -34)], 4.5, '4A3C34', crown=-3)
    p.glasses('2A2A30')
    p.trousers('6C7684', ease=2.2, hem=4)
    p.top('7D8897', hem=232, sleeve=113, ease=3, flare=3, cuff='FFFFFF')
    p.sheet(p.trunk, [(-3, 3), (-24, 24)], (300, 392), 'FFFFFF', p.trunk_skin, 4.2, rows=3)
    p.ribbon(p.trunk, [(0, 388, 3.4), (0, 376, 3.6), (0, 322, 5.4), (0, 306, 1)], '1F9A5A', p.trunk_skin, 5.6, .6)
    p.shoes('33261D', '17110D')
    return p


def redhead(fine):
    """Long copper hair over a bottle-green coat."""
    p = someone(fine, .98, woman=True, skin='F8D4BC', brow='A8521E', brows='thin', eyes='3E8E5A', mouth='lips', cheeks='F2A58E')
    hair = 'D8672A'
    p.shell(BOB, 9, hair, crown=7, skin=p.hair, strands=p.pick(12, 8))
    for x in (-24, -8, 8, 24):
        p.hose([(x * 1.1, 432, -36, 13), (x * 1.25, 396, -42, 14), (x * 1.25, 356, -43, 12), (x * 1.15, 318, -44, 3)], hair, p.long_hair, 7)
    p.legs(80, '3A3440')
    p.top('1F6B4A', hem=262, sleeve=112, ease=3, cuff='E9D9B0', neck=392)
    p.skirt('1F6B4A', waist=276, to=146, flare=16, ease=4)
    p.ring(p.trunk, 278, 288, '14492F', ('hip', 'spine', 'chest', 15), 5)
    p.shoes('6A3A22', '3A2014', shaft=176)
    return p


def painter(fine):
    """Mustard beret, white smock full of colours."""
    p = someone(fine, skin='E6AE86', wide=1.08, belly=8, brow='2A1E18', eyes='5A3A20', mouth='smile', nose=1.2)
    p.shell(SHORT_HAIR, 7, '2A1E18', ragged=10, skin=p.hair, strands=p.pick(12, 8))
    p.moustache('2A1E18', 18, 2, 3.4, curl=8)
    p.ball(p.head(200, 74, 9), (50, 13, 48), 'E0A51E', 'head', 14, 5)
    p.trousers('5A4A7A', ease=2.4, hem=5)
    p.top('F6F1E4', hem=212, sleeve=112, ease=4.6, flare=8, cuff='E0D8C4')
    for i, (a, y) in enumerate(((24, 262), (-30, 286), (10, 318), (-18, 240), (40, 300), (150, 270), (200, 310), (215, 246))):
        p.disc(p.trunk, a, max(y, 266), 8, 6, ('E2483A', '2F8FD0', 'F2B81E', '35A060')[i % 4], p.trunk_skin, 6.6, 7)
    p.shoes('8A5A3A', '4A2E1C')
    return p


def grandfather(fine):
    """White beard, flat cap, a knitted moss-green waistcoat."""
    p = someone(fine, .95, skin='E9B794', wide=1.08, belly=10, brow='F0EEE8', brows='bold', eyes='4C80B0', mouth=None, nose=1.35, cheeks='EE9C84')
    p.beard(100, [(0, -24), (20, -22), (45, -24), (75, -8), (100, 6)], 'F1EFEA', 10, bumps=1)
    p.shell(SHORT_HAIR, 4.5, 'EDEBE6', strands=p.pick(12, 8))
    p.ball((0, 480, 2), (46, 14, 51), '6B5A44', 'head', 14, 5)
    p.peak('54452F', 24, 58, 20, 8, 7)
    p.trousers('7A6248', ease=3, hem=5)
    p.top('FBF3DC', hem=258, sleeve=112, ease=2, cuff='E6DCC0')
    p.top('6F8A3A', hem=254, ease=4.4, neck=390, hem_band='556C2A')
    p.shoes('4A3322', '261A11')
    return p


def schoolgirl(fine):
    """Two plaits and a sunny yellow dress."""
    p = someone(fine, .66, woman=True, sleeve=30, legs=60, skin='C98A5E', head=1.24, chin=386, brow='2A1B14', eyes='3A2418', mouth='laugh', cheeks='DE7F60')
    p.shell(TIED_BACK, 6, '33221A', skin=p.hair, strands=p.pick(12, 8))
    for _, s in SIDES:
        p.plait([(s * 44, 440, -16), (s * 56, 418, -18), (s * 58, 392, -16), (s * 56, 368, -12)], '33221A', 10, 'FF6FA8')
    p.top('FFD93A', hem=266, sleeve=30, ease=2.4, cuff='FFFFFF')
    p.skirt('FFD93A', waist=280, to=168, flare=26, ease=3)
    p.ring(p.trunk, 280, 290, 'FF6FA8', ('hip', 'spine', 'chest', 15), 3.6)
    for side, _ in SIDES:
        p.ring(p.leg[side], 186, 222, 'FFFFFF', p.leg_skin[side], 1.8)
    p.shoes('FF6FA8', 'FFFFFF')
    return p


def tourist(fine):
    """Straw hat, a shirt full of flowers, a camera."""
    p = someone(fine, sleeve=48, legs=60, skin='F4B494', wide=1.2, belly=14, brow='C79A4E', eyes='4A90C0', mouth='grin', nose=1.25, cheeks='F08A74')
    p.shell(SHORT_HAIR, 5, 'D8AE5E', strands=p.pick(12, 8))
    straw_hat(p, 'F0D898', 'E2483A', 20)
    p.trousers('D9C49A', to=112, ease=4, hem=8)
    p.top('17A3B8', hem=250, sleeve=48, ease=3, flare=4)
    for i, (a, y) in enumerate([(a + 18 * (j % 2), y) for j, y in enumerate((272, 300, 328, 354)) for a in range(0, 360, 40)]):
        p.disc(p.trunk, a, y, 6.5, 6.5, ('FFF2C0', 'FF7A5A')[i % 2], p.trunk_skin, 3.8, 10, star=.5)
    for s in (1, -1):
        p.strap([(s * 10, 322), (s * 22, 356), (s * 34, 386), (s * 90, 395), (s * 180, 396)], '2A2A30', 2.4, 4.6, .8)
    p.ball(p.trunk(0, 314, 10), (15, 10, 7), '2A2A30', p.trunk_skin, 8, 4)
    p.ball(p.trunk(0, 314, 17), (6, 6, 5), '8FA3B8', p.trunk_skin, 8, 4)
    p.shoes('8A5A3A', 'E9DCC0')
    return p


def student(fine):
    """Round dark curls, violet hoodie, a yellow satchel on her back."""
    p = someone(fine, woman=True, skin='7A4A2E', wide=.98, brow='17100C', eyes='2E1C12', mouth='smile')
    p.shell(BOB, 19, '1E1614', crown=17, curls=1.6, rows=7, skin=p.hair)
    p.over_crown(16, 'FFC21A', 22, 6, 84)
    p.trousers('4F7FC0', ease=1.8, hem=5, turn_up='9DBDE6')
    p.top('7A48C8', hem=250, sleeve=112, ease=3.4, cuff='5F34A6', hem_band='5F34A6')
    p.hose([(0, 372, -34, 22, 9), (0, 352, -42, 27, 14), (0, 312, -42, 28, 14), (0, 298, -36, 24, 8)], 'FFC21A', p.trunk_skin, 8)
    for s in (1, -1):
        p.strap([(s * 64, 312), (s * 48, 350), (s * 56, 384), (s * 90, 393), (s * 150, 380)], 'E0A30E', 4, 4.4, 1)
    p.shoes('FFFFFF', '7A48C8')
    return p


def waitress(fine):
    """Blonde bob, black dress, a white apron as long as the skirt."""
    p = someone(fine, woman=True, sleeve=50, legs=100, skin='F6CFB0', brow='B98A3A', brows='thin', eyes='3C8FC4', mouth='lips', cheeks='F49A94')
    p.shell(BOB, [(0, 8), (80, 12), (180, 12)], 'F3D27A', crown=8, skin=p.hair, strands=p.pick(12, 8))
    p.over_crown(18, 'FFFFFF', (10, 13), 6, 70)
    black = '2E3040'
    p.skirt(black, waist=278, to=172, flare=16, ease=2.4)
    p.top(black, hem=268, sleeve=50, ease=1.8, cuff='FFFFFF', neck=390)
    p.sheet(p.trunk, (-34, 34), (280, 346), 'FFFFFF', p.trunk_skin, 3.6, rows=3)
    angle, y = np.linspace(-58, 58, 7)[None], np.linspace(184, 284, 5)[:, None]
    rows = p.trunk(angle, np.maximum(y, 264), 6 + 16 * ((284 - y) / 112) ** 1.1)
    rows[..., 1] = y
    p.grid(rows, 'FFFFFF', p.trunk_skin, wrap=False, away_from=(0, 240, -60))
    p.strap([(172, 284), (158, 268), (150, 266)], 'FFFFFF', 4, 4, 1)
    p.strap([(188, 284), (202, 268), (210, 266)], 'FFFFFF', 4, 4, 1)
    p.shoes('2E3040', '17181D')
    return p


def fisherman(fine):
    """Oilskins and a sou'wester, as yellow as a buoy."""
    p = someone(fine, 1.02, skin='C98A62', wide=1.18, deep=1.1, brow='7A5A3A', brows='bold', eyes='3F78A8', mouth=None, nose=1.3)
    p.beard(100, [(0, -25), (20, -22), (45, -24), (75, -6), (100, 8)], '8A623A', 9, bumps=1.2)
    yellow, dark = 'F7C21E', 'D99F0E'
    p.shell([(0, 28), (90, 12), (180, -6)], 10, yellow, tuck=2)
    p.brim(yellow, 20, 15, 9, 10)
    p.trousers('2B4A6F', to=170, ease=1.6, hem=1.6)
    p.top(yellow, hem=186, sleeve=112, ease=5, flare=10, cuff=dark)
    p.ribbon(p.trunk, [(0, 266, 2), (0, 320, 2), (0, 386, 2)], dark, p.trunk_skin, 5.8, 1)
    p.shoes('2E6B4A', '1D4630', shaft=150, size=1.06)
    return p


def lady(fine):
    """A white hat as wide as her shoulders, a rose-coloured dress to the ground."""
    p = someone(fine, 1.02, woman=True, legs=150, skin='EBC0A0', wide=.94, hands='FFFFFF', brow='3A2418', brows='high', eyes='5A3F8A', mouth='lips')
    p.shell(TIED_BACK, 7, '4A2E20', skin=p.hair, strands=p.pick(12, 8))
    bun(p, '4A2E20', -10, 17)
    straw_hat(p, 'FFFFFF', 'D8487E', 30)
    rose = 'E77BA4'
    p.skirt(rose, waist=280, to=64, flare=24, ease=2)
    p.top(rose, hem=268, sleeve=112, ease=1.6, cuff='FFFFFF')
    p.ring(p.trunk, 280, 290, 'FFFFFF', ('hip', 'spine', 'chest', 15), 3)
    p.shoes('D8487E', '9A2E58')
    return p


def woodsman(fine):
    """Woollen hat, chequered shirt, a black beard."""
    p = someone(fine, 1.04, skin='D39A70', wide=1.14, chest=1.08, arm=1.15, brow='1B1512', brows='bold', eyes='4A3320', mouth=None, nose=1.15)
    p.beard(102, [(0, -25), (20, -22), (45, -25), (75, -4), (102, 12)], '1F1815', 9, bumps=1)
    p.shell([(0, 30), (90, 14), (180, -4)], 8, '1F5E7A', rows=6)
    p.ring(p.head, 16, 32, '2F86A8', 'head', 10)
    p.ball(p.head(0, 90, 14), 11, 'F2EBDD', 'head', 8, 5)
    p.trousers('4A3A2E', ease=2.4, hem=4)
    p.top('C9502E', hem=250, sleeve=112, ease=3)
    for y in (270, 298, 326, 354):
        p.ring(p.trunk, y, y + 6, '6E2418', p.trunk_skin, 3)
    for a in range(20, 360, 40):
        p.ribbon(p.trunk, [(a, 262, 2.4), (a, 310, 2.4), (a, 372, 2.4)], '6E2418', p.trunk_skin, 4, steps=1)
    p.shoes('A8703A', '4A2E1C', shaft=200)
    return p


def shopper(fine):
    """Turquoise head scarf, a long apricot dress."""
    p = someone(fine, .96, woman=True, legs=160, skin='B87A50', wide=1.08, brow='22150F', eyes='3A2216', mouth='smile', cheeks='CC7250')
    teal = '12909A'
    p.shell([(0, 44), (30, 38), (52, 14), (58, -22), (66, -48), (90, -62), (180, -66)], [(0, 8), (60, 8), (180, 11)], teal)
    add_scarf(p, teal, '0D6E77', 0)
    p.skirt('F4A261', waist=280, to=56, flare=14, ease=5)
    p.top('F4A261', hem=262, sleeve=112, ease=3.6, cuff='D9803C')
    p.shoes('7A4A2E', '3A2418')
    return p


ALL = (grandmother, clerk, schoolgirl, fisherman, redhead, tourist, woodsman, waitress, schoolboy, painter, shopper, grandfather, student, lady)
