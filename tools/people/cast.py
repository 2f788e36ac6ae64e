"""All main characters, with their build, hair, clothes and props."""
import numpy as np

from body import SIDES, Person, shared, skirted
from figure import smooth_step
from skeleton import normalize

SHORT_HAIR = [(0, 44), (35, 42), (58, 30), (72, 8), (88, 2), (105, -12), (130, -34), (180, -40)]


# ---- the thirteen characters that the player can choose ----

def leo(fine):
    """Red hoodie with cream sleeves, blue jeans, orange headphones; his soles flash when he runs."""
    p = Person(fine, skin='F3C29E')
    p.skull()
    p.neck()
    p.hands()
    p.face(iris='3F6FB0', brow='5A3820', cheeks='EFA98C')
    p.shell(SHORT_HAIR, [(0, 5), (60, 8), (100, 11), (180, 14)], '7A4C2C', crown=9, skin=p.hair, rows=9, strands=18, ragged=12)
    fringe(p, ('7A4C2C', '6B4226'))
    p.trousers('2F5FA8', turn_up='7FA6DC')
    red, dark, cream = 'E23B34', 'B82A2A', 'F7E8CE'
    p.top(red, hem=252, sleeve=112, ease=3, flare=2.6, sleeve_colour=cream, cuff=dark, hem_band=dark)
    p.sheet(p.trunk, [(-5, 5), (-24, 24), (-40, 40)], (370, 396), p.skin, p.trunk_skin, 3.4, rows=4)
    hood(p, 'BE2723', cream)
    p.sheet(p.trunk, (-42, 42), (272, 300), 'C93030', p.trunk_skin, 4.4, rows=3)
    for _, s in SIDES:
        p.hose([(s * 6, 372, 31, 1.1), (s * 8, 360, 33, 1.1), (s * 8.5, 340, 34, 1.2), (s * 8.5, 336, 34, 1.8)], 'FFFFFF', 'chest', 5)
    p.disc(p.trunk, 180, 301, 38, 25, 'FFFFFF', p.trunk_skin, 5.3, 10, 18, dome=1.6, star=.45)
    headphones(p, 'FF8A1F')
    p.shoes('FFFFFF', 'FFC62A')
    return p


def hood(p, colour, lining):
    """Adds a hood that hangs on the back. Its tip moves."""
    def skin(points):
        return shared(points, 'chest', 'cloth', smooth_step(394, 372, points[:, 1]) * smooth_step(0, -24, points[:, 2]))

    p.hose([(0, 393, -24, 30, 10), (0, 381, -35, 36, 16), (0, 364, -42, 33, 18), (0, 350, -43, 23, 14), (0, 340, -40, 13, 9), (0, 334, -37, 5, 4)],
        colour, skin, p.pick(14, 10), steps=p.pick(2, 1))
    rim = [(1, 367, 29, 2.5), (9, 376, 28, 3.6), (19, 387, 21, 4), (26, 392, 4, 5), (30, 391, -17, 6), (25, 390, -36, 6.5)]
    p.hose([*[(-x, *more) for x, *more in rim], (0, 387, -49, 7), *rim[::-1]], lining, skin, p.pick(8, 6), steps=p.pick(3, 2))


def fringe(p, colours):
    """Adds strands of hair from the parting over the forehead. The ones above the forehead stand up."""
    for i, (a, b, top, low, up) in enumerate(((-40, -68, 74, 14, 0), (-34, -50, 74, 27, 1), (-26, -31, 76, 23, 0), (52, 70, 72, 12, 0), (36, 55, 74, 22, 0),
        (12, 34, 76, 27, 2), (-20, 9, 78, 31, 8))):
        u = np.array([0, .3, .6, .84, 1])
        points = p.head(a + (b - a) * u, top + (low - top) * u, np.array([1, 6, 7.5, 5, 2])) + np.outer(u ** 2, (0, up * .6, up))
        outward = normalize(p.head(b, (top + low) / 2, 30) - p.head(b, (top + low) / 2, 0))
        p.hose([(*q, w, f) for q, w, f in zip(points, (6, 11, 11, 6.5, .5), (3, 5, 5, 3, .4))], colours[i % len(colours)], 'head', p.pick(9, 6),
            front=outward, steps=p.pick(2, 1))


def headphones(p, colour):
    """Adds headphones around the neck: the band is on the collar, and the cups are on the chest."""
    band = [(26, 384, 25), (32, 392, 17), (35, 397, 0), (30, 400, -18), (17, 401, -29)]
    p.hose([*[(-x, y, z, 2.4, 3.6) for x, y, z in band], (0, 401, -33, 2.4, 3.6), *[(x, y, z, 2.4, 3.6) for x, y, z in band[::-1]]], colour, 'chest',
        p.pick(8, 6), front=(0, 1, 0), steps=p.pick(2, 1))
    for _, s in SIDES:
        at, ahead = np.array([s * 25, 376, 22.]), np.array([s * .3, .1, .95])
        for tone, way in (('33343A', ((0, 10.5), (4, 10.5))), (colour, ((4, 11), (8, 10.5), (9.5, 8))), ('33343A', ((9, 6), (10.3, 5.2)))):
            p.hose([(*(at + ahead * w), r) for w, r in way], tone, 'chest', p.pick(14, 9), front=(0, 1, 0))


def auburn(p):
    """Adds the head of Nora and of the heroine: chin-length curls and freckles."""
    p.skull(ears=False)
    p.neck()
    p.face(iris='3E8E5A', brow='8A3E1C', brows='thin', mouth='smile', cheeks='F2A58E', freckles='C9804F')
    p.shell([(0, 40), (30, 36), (52, 24), (66, -4), (78, -38), (110, -52), (180, -56)],
        [(0, 8), (50, 9), (90, 10 if p.fine else 14), (180, 10 if p.fine else 14)], 'B4481E', curls=p.pick(0, 2.4), skin=p.hair)
    for rise, count, reach, size in ((-44, 10, 62, 14), (-12, 8, 84, 15), (22, 6, 96, 15), (54, 4, 110, 14)) if p.fine else ((-44, 8, 62, 14), (-12, 6, 92, 15), (24, 4, 108, 15)):
        for i, angle in enumerate(np.linspace(reach, 360 - reach, count)):
            p.ball(p.head(angle, rise + 5 * (i % 2), 7), (size, size, size), ('B4481E', 'C65426', 'A93F18')[(i + rise) % 3], p.hair, p.pick(11, 6),
                p.pick(7, 4))
    for angle, rise in ((-38, 42), (-12, 48), (16, 46), (42, 38)):
        p.ball(p.head(angle, rise, 7), (11, 9, 9), 'C65426', 'head', p.pick(11, 6), p.pick(7, 3))


def suzy(fine):
    """Blond pony-tail, pink top, black leggings, pink sun visor."""
    p = Person(fine, woman=True, skin='F8CDB0', wide=.95, arm=.95, leg=.96)
    p.skull()
    p.neck()
    p.hands()
    p.bare_chest()
    p.face(iris='3C8FC4', brow='C79A3E', brows='thin', cheeks='F49A94')
    hair = 'F7CF52'
    p.shell([(0, 50), (40, 42), (62, 24), (74, -2), (92, -14), (120, -30), (180, -38)], [(0, 6), (90, 6), (180, 8)], hair, strands=p.pick(16, 12))
    p.ball((0, 462, -50), (11, 10, 8), 'FF4F9A', 'head', p.pick(10, 7), 4)
    p.hose(
        [(0, 463, -48, 8), (0, 466, -64, 13), (2, 448, -80, 15.5), (5, 415, -86, 15), (2, 378, -80, 12.5), (-4, 348, -82, 8), (-8, 326, -90, 1.5)],
        hair, lambda points: shared(points, 'head', 'hair', smooth_step(-52, -72, points[:, 2])), p.pick(10, 7), steps=p.pick(2, 1))
    p.ring(p.head, 20, 36, 'FF4F9A', 'head', 10)
    p.peak('FF4F9A', 24, 66, 27, 7, 10)
    p.trousers('26272E', ease=.7, hem=.9, to=226)
    p.stripe(p.leg, 2, 222, 'FF4F9A', lift=1.6)
    p.top('FF5FA5', hem=268, ease=1.3, neck=390)
    scoop(p, 1.3)
    p.ring(p.trunk, 266, 274, 'FFFFFF', p.trunk_skin, 2.2)
    p.strap([(150, 300), (165, 330), (172, 372)], 'FFFFFF', 3, 1.8, 0)
    p.strap([(-150, 300), (-165, 330), (-172, 372)], 'FFFFFF', 3, 1.8, 0)
    for side, _ in SIDES:
        p.ring(p.arm[side], 100, 112, 'FFFFFF', p.arm_skin[side], 2)
    p.shoes('FFFFFF', 'FF4F9A', toe='FF8FC0')
    return p


def bob(fine):
    """As broad as a door: ginger beard, dungarees, yellow hard hat."""
    p = Person(fine, skin='F0B894', wide=1.35, deep=1.25, belly=15, shoulder=61, arm=1.28, leg=1.28, head=1.08)
    p.skull()
    p.neck()
    p.hands(size=1.15)
    p.face(iris='4A7A46', brow='C8611E', brows='bold', mouth=None, cheeks='EE9C80', nose=1.35, nose_colour='EFA384')
    p.beard(104, [(0, -26), (18, -22), (40, -26), (75, -8), (104, 10)], 'D96A1F', 13, bumps=1.2)
    p.moustache('E27A2C', 17, 5, 5)
    p.mouth('smile')
    p.trousers('7A4A28', ease=3, hem=5, waist=285, over=True, to=210)
    p.top('3F9B46', hem=262, sleeve=52, ease=1.5, cuff='357F3C')
    p.arms(32)
    p.sheet(p.trunk, (-40, 40), (280, 346), '7A4A28', p.trunk_skin, 4.5, rows=5)
    p.sheet(p.trunk, (-17, 17), (308, 332), '8F5A34', p.trunk_skin, 6, rows=2, columns=4)
    for s in (1, -1):
        p.ribbon(p.trunk, [(s * 32, 340, 5.5), (s * 38, 366, 5.5), (s * 54, 384, 4), (s * 95, 393, 1.6), (s * 136, 384, 4), (s * 158, 356, 5.5),
            (s * 186, 318, 5.5), (s * 205, 282, 5.5)], '7A4A28', p.trunk_skin, 3.4, 1.2, p.pick(3, 2))
        p.buttons(p.trunk, [(s * 32, 338)], 'F5D26A', p.trunk_skin, 4.2, 6)
    hard_hat(p, 'FFC81E')
    p.shoes('8A5A30', '3A2A1E', size=1.12, shaft=205)
    return p


def hard_hat(p, colour):
    p.shell([(0, 22), (90, 16), (180, 12)], 10, colour, tuck=2)
    p.brim(colour, 17, 10, 3, 10)
    p.peak(colour, 20, 58, 16, 5, 11)
    for x in (-13, 0, 13):
        line = [p.head(a, r, 9.5) + (x, 0, 0) for a, r in ((0, 40), (0, 62), (0, 82), (180, 80), (180, 60), (180, 36))]
        p.hose([(*q, 3.6) for q in line], colour, 'head', p.pick(7, 5))


def nora(fine):
    """Auburn curls, turquoise jumpsuit with wide legs, white belt and hair band."""
    p = Person(fine, woman=True, skin='F7CDAE', wide=.96)
    auburn(p)
    p.hands()
    p.arms(30)
    p.over_crown(14, 'FFFFFF', (10, 15), 5.5, 86)
    suit = '1FB8B0'
    p.trousers(suit, ease=1.5, hem=9.5, to=219, waist=290, over=True)
    p.top(suit, hem=284, sleeve=50, ease=1.4, cuff='FFFFFF', neck=386)
    p.sheet(p.trunk, [(-3, 3), (-22, 22)], (352, 388), 'F7CDAE', p.trunk_skin, 1.9, rows=3)
    for s in (1, -1):
        p.strap([(s * 3, 350), (s * 14, 368), (s * 30, 386), (s * 90, 393), (s * 180, 393)], 'FFFFFF', 3.6, 1.6, 1)
    p.ring(p.trunk, 282, 293, 'FFFFFF', ('hip', 'spine', 'chest', 15), 3)
    p.ball(p.trunk(0, 287.5, 4), (6, 5, 2), 'F2C14E', ('hip', 'spine', 15), 8, 4)
    p.shoes('FFFFFF', '179A93')
    return p


def mira(fine):
    """Silver racing suit with a yellow flash, goggles on the forehead, one white streak."""
    p = Person(fine, woman=True, skin='EDB994', head=.95, wide=.98, chin=398)
    p.skull()
    p.neck()
    p.hands('25272E', cuff='25272E')
    p.face(iris='6B6F78', brow='17171C', brows='bold', mouth='lips')
    p.shell([(0, 40), (30, 34), (56, 22), (72, -14), (84, -20), (104, -18), (140, -44), (180, -52)], [(0, 9), (60, 9), (180, 10)], '1B1B22',
        ragged=12, crown=9, skin=p.hair)
    p.locks(('2A2A35', '1B1B22'), [(180, 74, -62, 178), (145, 70, -58, 146), (215, 70, -58, 214), (112, 66, -36, 104), (248, 66, -36, 256)], 13, 4, 9)
    for i in range(3):                                       # the streak
        p.hose(
            [(*p.head(-24 - 9 * i, 40, 8), 5), (*p.head(-30 - 14 * i, 62, 11), 6.5), (*p.head(-120 + 10 * i, 66, 11), 6), (*p.head(-150 + 8 * i, 30, 9.5), 3)],
            'F4F4F6', 'head', p.pick(7, 5), steps=p.pick(2, 1))
    p.goggles('3A3D47', 'D5DAE2', 'FFC21A', 36, 10)
    suit, flash = 'C4CBD6', 'FFD21F'
    p.trousers(suit, ease=1.2, hem=1.2, to=222, waist=284, over=True)
    p.top(suit, hem=278, sleeve=112, ease=1.2, neck=396)
    for s in (1, -1):
        p.ribbon(p.trunk, [(s * 96, 268, 6), (s * 80, 300, 10), (s * 112, 312, 9), (s * 78, 345, 11), (s * 92, 368, 3)], flash, p.trunk_skin, 1.9,
            steps=1)
    for side, s in SIDES:
        p.ribbon(p.leg[side], [(90, 4, 6), (78, 50, 8), (106, 66, 7), (76, 120, 8), (104, 136, 6), (88, 196, 1)], flash, p.leg_skin[side], 1.8,
            steps=1)
        p.ribbon(p.arm[side], [(90, -4, 5), (84, 30, 6), (96, 70, 4), (90, 100, 1)], flash, p.arm_skin[side], 2.2, steps=1)
    p.ribbon(p.trunk, [(166, 372, 5), (190, 340, 9), (172, 334, 9), (196, 298, 1)], flash, p.trunk_skin, 2.6, steps=1)
    p.ring(p.trunk, 276, 286, '25272E', ('hip', 'spine', 'chest', 15), 2.6)
    p.ring(p.trunk, 388, 400, '25272E', 'chest', 2.6)
    p.shoes('25272E', flash, shaft=180)
    return p


def omar(fine):
    """Tall and lean: yellow vest, navy shorts, afro, water bottles at the belt."""
    p = Person(fine, skin='8A5532', wide=.94, arm=.92, leg=.93, head=.94, chin=398)
    p.skull()
    p.neck()
    p.hands()
    p.bare_chest()
    p.legs(64)
    p.face(iris='3B2314', brow='17100C', mouth='grin')
    p.shell(SHORT_HAIR, [(0, 14), (60, 15), (100, 12), (180, 15)], '33261F', curls=p.pick(1.6, 2.6), rows=p.pick(11, 7))
    p.trousers('23356F', to=72, ease=2.6, hem=7)
    p.stripe(p.leg, 2, 70, 'FFFFFF', lift=(3.8, 6.4), width=3.5)
    p.top('FFCE1F', hem=262, ease=2, neck=391)
    scoop(p, 2)
    p.ring(p.trunk, 336, 348, '23356F', p.trunk_skin, 3)
    p.ring(p.trunk, 264, 273, '2B2B33', ('hip', 'spine', 15), 5)
    for s in (1, -1):
        at = p.trunk(s * 138, 270, 13)
        p.hose([(*(at + (0, -15, 0)), 7), (*(at + (0, -13, 0)), 8), (*(at + (0, 8, 0)), 8), (*(at + (0, 13, 0)), 4.5)], '4FC3F7', 'hip', p.pick(9, 7))
        p.hose([(*(at + (0, 12, 0)), 4.5), (*(at + (0, 19, 0)), 4)], 'FFFFFF', 'hip', p.pick(8, 6))
    for side, _ in SIDES:
        p.ring(p.leg[side], 202, 222, 'FFFFFF', p.leg_skin[side], 1.6)
    p.shoes('FFCE1F', 'FFFFFF', toe='23356F')
    return p


def lucy(fine):
    """The smallest: purple blazer, grey skirt, round glasses, a plait down to the waist."""
    p = Person(fine, woman=True, skin='B9774A', wide=.94, head=1.1, chin=391, arm=.95)
    p.skull()
    p.neck()
    p.hands()
    p.legs(40, '4A4458')
    p.face(iris='3A2216', brow='1C1415', brows='high', mouth='smile', cheeks='C96F50')
    hair = '221A20'
    p.shell([(0, 46), (35, 40), (60, 20), (74, -8), (92, -22), (120, -40), (180, -48)], [(0, 6), (90, 7), (180, 9)], hair, skin=p.hair)
    p.locks(('342831', hair), [(150, 70, -34, 176), (210, 70, -34, 184), (115, 68, -26, 165), (245, 68, -26, 195)], 13, 3.5, 7)
    p.plait([(0, 428, -48), (0, 404, -52), (0, 376, -46), (0, 346, -42), (0, 316, -42), (0, 290, -44)], hair, 12.5, 'FF4FA0', p.hair_on_back)
    p.glasses('E8B53A')
    p.skirt('8B8F9C', waist=278, to=190, flare=12, ease=2)
    p.top('7E3FB0', hem=250, sleeve=112, ease=2.6, cuff='EFE6F7', flare=9, neck=392)
    p.sheet(p.trunk, [(-4, 4), (-24, 24)], (318, 390), 'FFFFFF', p.trunk_skin, 3.4, rows=4)
    for s in (1, -1):
        p.strap([(s * 5, 316), (s * 20, 352), (s * 34, 382), (s * 90, 394), (s * 180, 395)], '9B5BCB', 5.5, 3.4, 1.2)
    p.ribbon(p.trunk, [(0, 388, 3), (0, 372, 4), (0, 340, 5), (0, 328, 1)], 'FF4FA0', p.trunk_skin, 4.8, .5)
    p.buttons(p.trunk, [(2, 304), (2, 286)], 'F2C14E', p.trunk_skin, 3, 4.4)
    p.shoes('5B2C82', '2E1C3C')
    return p


def jack(fine):
    """A sturdy officer: light-blue shirt, black trousers, peaked cap, moustache."""
    p = Person(fine, skin='D9A06E', wide=1.12, arm=1.14, leg=1.08)
    p.skull()
    p.neck()
    p.hands()
    p.arms(30)
    p.face(iris='4A3320', brow='1B1613', brows='bold', mouth='smile', nose=1.15)
    p.moustache('1B1613', 16, 2.5, 4.4)
    p.shell(SHORT_HAIR, 3.5, '1B1613', crown=3, strands=p.pick(12, 8))
    peaked_cap(p, '23252E', '15161B', 'F2C14E')
    p.trousers('24262E', ease=2)
    p.stripe(p.leg, 4, 220, '5FA8E0', lift=2.8)
    shirt = '86C1EC'
    p.top(shirt, hem=266, sleeve=46, ease=2, cuff='6FAEDC')
    p.ring(p.trunk, 264, 276, '17181D', ('hip', 'spine', 15), 4.4)
    p.ball(p.trunk(0, 270, 5.5), (7, 5.5, 2), 'F2C14E', 'hip', 8, 4)
    for s in (1, -1):
        p.hose([(*(p.trunk(s * 112, 262, 8)), 6, 5), (*(p.trunk(s * 112, 248, 9)), 6.5, 5)], '17181D', 'hip', 7)       # pouches
        p.sheet(p.trunk, sorted((s * 18, s * 44)), (330, 350), '6FAEDC', p.trunk_skin, 3.4, rows=2, columns=3)
        p.strap([(s * 8, 388), (s * 16, 378), (s * 30, 386), (s * 90, 394)], '6FAEDC', 4, 2.4, .8)
        p.hose([(s * 27, 392, 0, 5, 1.5), (s * 37, 389, 0, 6, 2.5), (s * 47, 387.5, 0, 6.5, 3), (s * 57, 384, 0, 6, 2.5)], '24262E', 'chest', p.pick(8, 6),
            front=(0, 1, 0))      # shoulder straps
    p.ribbon(p.trunk, [(0, 388, 3.4), (0, 376, 4), (0, 312, 6), (0, 296, 1)], '24262E', p.trunk_skin, 2.6, .7)
    p.ball(p.trunk(30, 358, 3), (5, 5.5, 2), 'F2C14E', 'chest', 8, 4)
    p.shoes('1A1B20', '0E0F12')
    return p


def scoop(p, ease):
    """The low neckline of a vest, front and back."""
    p.open += ['neck', 'chest']
    p.sheet(p.trunk, [(-13, 13), (-30, 30), (-46, 46)], (358, 395), p.skin, p.trunk_skin, ease + .8, rows=5)
    p.sheet(p.trunk, [(166, 194), (148, 212), (134, 226)], (370, 395), p.skin, p.trunk_skin, ease + .8, rows=4)


def peaked_cap(p, colour, peak, badge=None, band=None):
    p.ring(p.head, 14, 34, band or peak, 'head', 6.5)
    p.hose([(0, 466, 1, 38, 42), (0, 476, 2, 43, 47), (0, 489, 3, 47, 51), (0, 497, 4, 45, 49), (0, 502, 4, 34, 38)], colour, 'head', p.pick(18, 12))
    p.peak(peak, 20, 62, 20, 5, 7)
    if badge:
        p.ball(p.head(0, 31, 9), (6.5, 7.5, 2.5), badge, 'head', 8, 4)


def theo(fine):
    """An upright old gentleman: brown suit and waistcoat, red bow tie, tweed cap."""
    p = Person(fine, skin='F4C8AC', wide=.93, arm=.95, leg=.95, head=.98)
    p.skull()
    p.neck()
    p.hands()
    p.face(iris='4C80B0', brow='F3F1EC', brows='bold', mouth='smile', cheeks='F0A898', nose=1.25)
    p.moustache('F6F4EF', 19, 1, 4.6, curl=5)
    p.shell([(0, 60), (60, 40), (72, 6), (88, -6), (110, -26), (180, -36)], 5, 'EDEBE6', crown=-2, strands=p.pick(12, 8))
    cap, tweed = np.array([0, 482, 1]), '9A835C'
    lean = np.array([[1, 0, 0], [0, .985, -.17], [0, .17, .985]])
    p.ball(cap, (48, 16, 53), tweed, 'head', p.pick(20, 12), p.pick(7, 5), lean)
    p.ring(p.head, 20, 42, '7F6A47', 'head', 5.5)
    p.peak('7F6A47', 24, 58, 22, 8, 7)
    p.ball(cap + lean @ (0, 15, 0), (4, 2.5, 4), '7F6A47', 'head', 7, 4)
    suit, dark = '8A5B34', '6E4526'
    p.trousers(suit, ease=2, hem=3.4)
    p.top(suit, hem=236, sleeve=113, ease=3, flare=3, cuff='FFFFFF')
    p.sheet(p.trunk, [(-12, 12), (-16, 16), (-26, 26), (-30, 30)], (281, 366), 'C99B4E', p.trunk_skin, 4, rows=5)
    p.sheet(p.trunk, [(-4, 4), (-26, 26)], (346, 392), 'FFFFFF', p.trunk_skin, 4.8, rows=3)
    for s in (1, -1):
        p.strap([(s * 15, 300), (s * 22, 335), (s * 34, 366), (s * 44, 386), (s * 100, 395), (s * 180, 396)], dark, 5.5, 4.4, 1.2)
        p.hose([(0, 389, 23, 2.5), (s * 7, 390, 24, 5.5, 2.8), (s * 13, 391, 21, 7, 2.6)], 'E02B2B', 'chest', p.pick(8, 6))
    p.buttons(p.trunk, [(0, 332), (0, 314), (0, 296), (0, 278)], '6E4526', p.trunk_skin, 2.6, 5)
    p.strap([(140, 284), (180, 283), (220, 284)], dark, 5, 3.4, 1)
    p.buttons(p.trunk, [(152, 284), (208, 284)], 'C99B4E', p.trunk_skin, 3, 5.5)
    for side, _ in SIDES:
        p.sheet(p.arm[side], (140, 220), (50, 78), 'C99B4E', p.arm_skin[side], 4.2, rows=3, columns=4)
    p.shoes('5A2E1B', '2B1910')
    return p


def ivan(fine):
    """All muscle: white tank top, red shorts, red sweat band."""
    p = Person(fine, skin='D99A66', wide=1.1, chest=1.17, arm=1.34, leg=1.16, head=.97)
    p.skull()
    p.neck()
    p.hands(size=1.08)
    p.bare_chest()
    p.legs(58)
    p.face(iris='3E86C2', brow='C99A3E', brows='bold', mouth='grin', nose=1.1)
    p.shell([(0, 46), (35, 44), (60, 32), (72, 10), (90, 0), (110, -14), (180, -34)], [(0, 9), (60, 6), (90, 3), (180, 4)], 'F3CE62',
        strands=p.pick(12, 8))
    p.ring(p.head, 17, 33, 'E02B2B', 'head', 4.6)
    p.trousers('E02B2B', to=66, ease=2.6, hem=6)
    p.stripe(p.leg, 2, 64, 'FFFFFF', lift=(3.4, 5.4), width=3.5)
    p.top('FFFFFF', hem=262, ease=1.8, neck=391, flare=p.pick(3.2, 1.2))
    scoop(p, 1.8)
    for s in (1, -1):
        p.strap([(s * 74, 360), (s * 82, 330), (s * 90, 300)], 'E02B2B', 3, 2.2, 0)
    for side, _ in SIDES:
        p.ring(p.arm[side], 98, 114, 'E02B2B', p.arm_skin[side], 2.4)
        p.ring(p.leg[side], 196, 222, 'FFFFFF', p.leg_skin[side], 1.8)
    p.shoes('E02B2B', 'FFFFFF')
    return p


def robo(fine):
    """Steel-blue plates, a glowing disc on the chest, an antenna."""
    p = Person(fine, wide=1.04, arm=1.05, leg=1.04, head=1.02)
    steel, dark, glow, light = '6E93B8', '33404F', '35F0F0', '9DBAD6'
    for surface in (p.trunk, *p.arm.values(), *p.leg.values()):
        surface.power = 4.5
    p.head.power, p.head.jaw, p.skin = 4.2, .04, dark
    p.neck()
    p.skull(steel, ears=False)
    p.hands(light, size=1.08)
    face = p.head.face
    u = np.linspace(-1, 1, 9)
    p.grid([face(u * 31, y, lift) for y, lift in ((-26, -1), (-24, 1.6), (0, 2), (20, 1.6), (22, -1))], '16202B', 'head', wrap=False,
        away_from=(0, 440, -30))
    for _, s in SIDES:
        p.disc(face, s * 14, 3, 8.5, 9.5, glow, 'head', 2.6, p.pick(14, 9), dome=.8)
        p.disc(face, s * 14 + 2.5, 6, 2.4, 2.6, 'FFFFFF', 'head', 3.8, 7, dome=.2)
        p.hose([(*p.head(s * 90, 2, -2), 12), (*p.head(s * 90, 2, 6), 12), (*p.head(s * 90, 2, 7), 7)], dark, 'head', p.pick(12, 8), power=2)
        p.ball(p.head(s * 90, 2, 7), (3, 6, 6), glow, 'head', 8, 4)
    for mood, corner in ('glad', -12), ('hurt', -19), ('sad', -19), ('strained', -15.5):
        p.ribbon(face, [(-12, corner, 1.5), (-6, -15.5, 1.9), (6, -15.5, 1.9), (12, corner, 1.5)], glow, mood, 2.8, steps=2)
    p.hose([(0, 484, 0, 7), (0, 490, 0, 6), (0, 491, 0, 1.8), (0, 516, 0, 1.5)], dark, 'head', 7)
    p.ball((0, 520, 0), 6.5, 'FF5A3C', 'head', p.pick(10, 7), p.pick(6, 4))
    p.tube(p.trunk, 296, 392, steel, 'chest', 2, p.pick(20, 12))
    p.tube(p.trunk, 270, 300, dark, ('hip', 'spine', 'chest', 12), -3, p.pick(16, 12))
    p.tube(p.trunk, 228, 274, steel, 'hip', 2, p.pick(20, 12))
    disc = p.trunk(0, 346, 2)
    p.hose([(*disc, 17), (*(disc + (0, 0, 3)), 16)], light, 'chest', p.pick(18, 12), front=(0, 1, 0))
    p.hose([(*(disc + (0, 0, 2.5)), 12.5), (*(disc + (0, 0, 4.6)), 11)], glow, 'chest', p.pick(16, 10), front=(0, 1, 0))
    p.sheet(p.trunk, (150, 210), (318, 374), light, 'chest', 5, rows=3)
    p.buttons(p.trunk, [(168, 356), (180, 356), (192, 356)], glow, 'chest', 3.4, 7)
    for side, s in SIDES:
        arm, leg = p.arm[side], p.leg[side]
        p.ball(p.skeleton.at[f'upper_arm.{side}'], 17.5, light, f'upper_arm.{side}', p.pick(12, 8), p.pick(7, 5))
        p.tube(arm, 8, 52, steel, f'upper_arm.{side}', 1, p.pick(12, 8), rows=1)
        p.ball(p.skeleton.at[f'forearm.{side}'], 11, dark, f'forearm.{side}', p.pick(10, 7), p.pick(6, 4))
        p.tube(arm, 72, 118, steel, f'forearm.{side}', [(72, 2), (118, 5)], p.pick(12, 8), rows=1)
        p.ring(arm, 104, 110, glow, f'forearm.{side}', 6)
        p.tube(leg, -12, 100, steel, f'thigh.{side}', [(-12, -3), (10, .5), (100, 2.5)], p.pick(14, 8), rows=3)
        p.ball(p.skeleton.at[f'shin.{side}'], 13.5, dark, f'shin.{side}', p.pick(10, 7), p.pick(6, 4))
        p.tube(leg, 128, 216, steel, f'shin.{side}', [(128, 2), (216, 6.5)], p.pick(14, 8), rows=2)
        p.ring(leg, 196, 203, glow, f'shin.{side}', 7)
        p.ball(p.skeleton.at[f'foot.{side}'], 11, dark, f'foot.{side}', 8, 5)
    p.shoes(light, dark, size=1.08)
    return p


def carl(fine):
    """The champion: gold track suit with black stripes, black curls, a big medal."""
    p = Person(fine, skin='C98B5A', wide=1.04, chest=1.05, arm=1.05)
    p.skull()
    p.neck()
    p.hands()
    p.face(iris='4A2E18', brow='17120F', mouth='laugh')
    p.shell(SHORT_HAIR, [(0, 10), (60, 9), (180, 9)], '1D1716', curls=1.5, rows=p.pick(10, 7))
    for i, (a, r) in enumerate(((-40, 44), (-22, 50), (-4, 46), (14, 51), (34, 46), (-30, 64), (0, 66), (28, 64), (62, 40), (-62, 40))):
        p.ball(p.head(a, r, 10), (9, 8, 9), '2A211F' if i % 2 else '1D1716', 'head', p.pick(8, 6), p.pick(5, 4))
    for i, a in enumerate(np.linspace(95, 265, p.pick(8, 5))):
        for rise in (-20, 12, 44):
            p.ball(p.head(a + rise * .4, rise, p.pick(6, 2)), p.pick(12, 14), '2A211F' if (i + rise) % 3 else '241C1A', 'head', p.pick(8, 6),
                p.pick(5, 4))
    gold = 'F6B21B'
    p.trousers(gold, ease=2.6, hem=4)
    p.top(gold, hem=256, sleeve=113, ease=3, cuff='1E1E22', hem_band='1E1E22', neck=395)
    p.stripe(p.leg, 2, 222, '1E1E22', lift=4.2, width=4.2)
    p.stripe(p.arm, 0, 106, '1E1E22', lift=4.6, width=4)
    p.ring(p.trunk, 386, 400, '1E1E22', 'chest', 4)
    p.ribbon(p.trunk, [(0, 262, 1.1), (0, 310, 1.1), (0, 386, 1.1)], '1E1E22', p.trunk_skin, 3.6)
    for y in (334, 352):
        p.sheet(p.trunk, (150, 210), (y, y + 10), '1E1E22', p.trunk_skin, 3.8, rows=1, columns=5)
    for s, tone in ((1, 'E02B2B'), (-1, '2B62D9')):
        p.strap([(s * 4, 338), (s * 16, 362), (s * 30, 386), (s * 90, 396), (s * 180, 398)], tone, 4, 4.6, .8)
    at = p.trunk(0, 322, 6)
    p.hose([(*at, 17), (*(at + (0, 0, 4)), 16)], 'FFD84A', p.trunk_skin, p.pick(18, 12), front=(0, 1, 0))
    p.hose([(*(at + (0, 0, 3.5)), 11), (*(at + (0, 0, 5.4)), 9)], 'FFF0A8', p.trunk_skin, p.pick(14, 9), front=(0, 1, 0))
    p.shoes('1E1E22', gold)
    return p


def otto(fine):
    """White suit and hood, black gloves and boots, a long violet scarf in the wind."""
    p = Person(fine, skin='E8B48C', wide=1.0, head=.94, chin=398)
    p.skull(ears=False)
    p.neck()
    p.hands('1C1D24', cuff='1C1D24')
    p.face(iris='5B3FA0', brow='2A2030', brows='stern', mouth='line')
    white, shade, violet = 'F4F5F8', 'D3D8E3', '7B35D6'
    p.shell([(0, 34), (25, 30), (46, 10), (52, -20), (58, -48), (80, -62), (180, -66)], [(0, 11), (50, 8), (100, 9), (180, 13)], white,
        rows=p.pick(9, 6))
    p.hose([(*p.head(a, r, 8), 3.6) for a, r in ((58, -46), (52, -20), (46, 10), (26, 30), (0, 35), (-26, 30), (-46, 10), (-52, -20), (-58, -46))],
        shade, 'head', p.pick(7, 5), steps=p.pick(2, 1))
    p.hose([(*p.head(180, rise, lift), 2) for rise, lift in ((-64, 11), (-48, 13.6), (-30, 13.4), (0, 13.2), (30, 12.4), (55, 11.4), (76, 10.6))], 'AEB6C8', 'head',
        p.pick(7, 5), front=(1, 0, 0), steps=p.pick(2, 1))             # a seam
    p.trousers(white, ease=1.8, hem=1.5, waist=279, over=True)
    p.top(white, hem=274, sleeve=113, ease=1.8)
    p.ring(p.trunk, 270, 281, '1C1D24', ('hip', 'spine', 15), 4)
    p.strap([(-60, 388), (-30, 362), (0, 330), (40, 296), (70, 276)], '1C1D24', 4, 3, 1)
    p.strap([(240, 388), (212, 356), (180, 326), (140, 296), (110, 276)], '1C1D24', 4, 3, 1)
    add_scarf(p, violet, '5F22B0', long=1.35, drop=45)      # otherwise the ends are above the head when the hero bends
    p.shoes('1C1D24', '0F1014', shaft=150)
    return p


def add_scarf(p, colour, dark, long=1., drop=0.):
    """Adds a scarf around the neck. Both ends fly behind in the street, lower by the angle `drop` in degrees, and hang down on the detailed model, which
    stands still."""
    wide = 20 if p.woman else 24
    loop = [(wide * np.sin(a), 394 + 2 * np.cos(a), 2 + (wide - 2) * np.cos(a), 7.5, 8.5) for a in np.linspace(0, 2 * np.pi, p.pick(13, 9))]
    p.hose(loop, colour, 'chest', p.pick(8, 6), front=(0, 1, 0))
    if not long:                                             # tucked in front instead
        p.hose([(6, 392, 20, 7, 4), (9, 378, 27, 9, 3.4), (10, 350, 34, 10, 2.6), (11, 326, 31, 11, 2)], dark, p.trunk_skin, p.pick(8, 6),
            steps=p.pick(2, 1))
        return
    for s, tone, far in ((1, colour, 1.), (-1, dark, .78)):
        tail = [ (s * 8, 392, -22, 8, 4), (s * 12, 388, -40, 11, 2.6), (s * 15, 372, -40 - 30 * far * long, 12.5, 2),
            (s * 20, 366, -40 - 58 * far * long, 13, 2), (s * 16, 346, -40 - 88 * far * long, 14, 1.8),
            (s * 20, 340, -40 - 104 * far * long, 14, 1.4)]
        down, back = np.sin(np.radians(drop)), np.cos(np.radians(drop))
        tail[2:] = [(x, y + (z + 40) * down, -40 + (z + 40) * back, *size) for x, y, z, *size in tail[2:]]
        if p.fine:
            tail = [(s * 8, 392, -22, 8, 4), (s * 11, 386, -42, 11, 2.6), (s * 14, 362, -54, 12.5, 2), (s * 17, 392 - 80 * far * long, -58, 13, 2), (s * 19, 392 - 112 * far * long, -60, 14, 1.4)]
        p.hose(tail, tone, p.flying, p.pick(8, 6), front=(0, 1, 0), steps=p.pick(2, 1))


def girl(fine):
    """The heroine: cream summer dress with red dots, red shoes, small red hat."""
    p = Person(fine, woman=True, skin='F7CDAE')
    auburn(p)
    p.arms()
    p.hands()
    p.legs(60)
    p.top('FFF1D2', hem=268, sleeve=24, ease=1.6)
    skirt = p.skirt('FFF1D2', waist=276, to=156, flare=20, ease=2, rows=p.pick(7, 5))
    p.ring(p.trunk, 282, 292, 'D8262C', ('hip', 'spine', 'chest', 15), 3)
    spots = [(a + 20 * (j % 2), y) for j, y in enumerate((162, 186, 210, 234, 258)) for a in range(0, 360, p.pick(40, 60))]
    for a, y in spots:
        p.disc(skirt, a, y, 7.5, 4.4, 'D8262C', skirted, .6, p.pick(8, 6), dome=.2)
    for a, y in [(a + 25 * (j % 2), y) for j, y in enumerate((306, 328, 350)) for a in range(0, 360, 45)]:
        p.disc(p.trunk, a, y, 7.5, 4, 'D8262C', p.trunk_skin, 2.2, p.pick(8, 6), dome=.2)
    p.sheet(p.trunk, [(-10, 10), (-28, 28), (-42, 42), (-52, 52)], (366, 396), p.skin, p.trunk_skin, 2.1, rows=5)
    for s in (1, -1):
        p.strap([(0, 364), (s * 14, 366), (s * 30, 376), (s * 48, 388), (s * 90, 393), (s * 180, 393)], 'FFFFFF', 2.8, 2.2, 1)
    hat = p.head(-24, 62, 17)
    lean = np.array([[.93, .37, 0], [-.37, .93, 0], [0, 0, 1.]]).T
    p.ball(hat, (27, 3.2, 27), 'D8262C', 'head', p.pick(16, 10), 4, lean)
    p.ball(hat + lean @ (0, 5, 0), (16, 12, 16), 'D8262C', 'head', p.pick(14, 9), p.pick(6, 4), lean)
    p.ball(hat + lean @ (0, 4, 0), (17, 3.6, 17), 'FFFFFF', 'head', p.pick(14, 9), 4, lean)
    p.shoes('D8262C', 'A81B22')
    return p


# ---- the ten robbers ----

MASK = '17181C'


def add_robber_features(p, tied=False, **face):
    """Adds the features of all robbers: a black mask and black gloves. Also a plaster and a bruise, which have the colour of the skin until the robber
    is hit. `tied` adds the knot of the mask, for heads whose back is visible."""
    p.skull(ears=face.pop('ears', True))
    p.neck()
    p.face(**{'mouth': 'smirk', 'brow': '1B1714', 'brows': 'stern', 'over': 2.2, 'lashes': False} | face)
    p.ring(p.head, -21, 21, MASK, 'head', 2)
    if tied:
        knot = p.head(180, 0, 4)
        p.ball(knot, (6, 7, 5), '2B2D35', 'head', 8, 4)
        for _, s in SIDES:
            p.ball(knot + (s * 13, 4, -2), (12, 8, 4.5), MASK, 'head', p.pick(9, 7), 4)
            p.hose([(*knot, 2, 5), (*(knot + (s * 7, -14, -12)), 1.8, 8), (*(knot + (s * 13, -24, -20)), 1.6, 9), (*(knot + (s * 14, -40, -23)), 1.2, 8)],
                MASK, p.hair, 6, front=(1, 0, 0), steps=p.pick(2, 1))
    p.ribbon(p.head.face, [(17, -23, 2.6), (27, -19, 2.6)], f'plaster={p.skin}', 'head', .35, steps=1)
    p.disc(p.head.face, -21, -24, 5, 4, f'bruise={p.skin}', 'head', .3, 7, dome=.1)
    p.hands(MASK, cuff=MASK)


def rico(fine):
    """Thin, stubbled; striped jersey and black beanie."""
    p = Person(fine, skin='E9B58F', wide=.92, arm=.9, leg=.92)
    add_robber_features(p, True, iris='6A4A2A')
    p.beard(100, [(0, -37), (25, -36), (60, -22), (100, -4)], 'BE9278', thick=.9)
    p.shell([(0, 26), (180, 18)], 6.5, '30333C', ribs=p.pick(12, 8))
    p.ring(p.head, 16, 34, '3A3D47', 'head', 8.5)
    p.ball((0, 499, 0), (8, 7, 8), '3A3D47', 'head', p.pick(10, 7), p.pick(6, 4))
    p.trousers('7B8088')
    p.top(['F5F3EC', '20222A'], hem=256, sleeve=114, ease=2)
    p.shoes('2B2D33', 'E8E8E4')
    return p


def mona(fine):
    """Long scarlet hair, black leather jacket, scarlet scarf."""
    p = Person(fine, woman=True, skin='F1C3A4')
    add_robber_features(p, iris='3E9A5E', mouth='lips', brow='8E1420', brows='thin', lashes=True, ears=False)
    red = 'D3172B'
    p.shell([(0, 42), (25, 38), (52, 22), (64, -14), (74, -44), (110, -58), (180, -60)], [(0, 9), (50, 9), (90, 9), (180, 10)], red, crown=8, skin=p.hair)
    p.locks(('E02238', 'B81226'),
        [(180, 78, -30, 180), (146, 78, -34, 150), (214, 78, -34, 210), (112, 78, -40, 118), (248, 78, -40, 242), (78, 70, -40, 84), (282, 70, -40, 276),
            (0, 74, 10, 56), (-14, 76, 12, -54), (34, 80, -22, 66), (-44, 80, -22, -66)], 14, 3.5, 9)
    for x, far, tone in ((-25, 0, red), (-9, 8, 'B81226'), (8, 3, red), (25, -3, 'B81226')):
        p.hose(
            [(x * 1.1, 438, -34, 13), (x * 1.25, 404, -42, 14), (x * 1.3, 370, -43, 13.5), (x * 1.25, 334 - far, -44, 10.5), (x * 1.2, 308 - far, -45, 6), (x * 1.15, 292 - far, -46, 1)],
            tone, p.long_hair, p.pick(9, 6), steps=p.pick(2, 1))
    p.trousers('4A4D57', ease=.8, hem=1, to=224)
    p.top('1E1F25', hem=270, sleeve=112, ease=2.6, cuff='3A3C46', hem_band='3A3C46')
    p.ribbon(p.trunk, [(8, 272, 1.3), (10, 320, 1.3), (22, 372, 1.3)], 'C9CED8', p.trunk_skin, 3.2)
    p.stripe(p.arm, 12, 100, '3A3C46', lift=2.8, width=2.4)
    add_scarf(p, red, 'A01020', 0)
    p.shoes('1E1F25', '0F1014', shaft=150)
    return p


def spike(fine):
    """Green mohawk, sleeveless denim, a chain at the belt."""
    p = Person(fine, skin='E6B08A', wide=.94, arm=.93, leg=.9)
    add_robber_features(p, True, iris='4A7A2A', mouth='grim')
    p.shell([(0, 52), (60, 36), (75, 6), (90, 0), (110, -14), (180, -36)], 1.2, '8A6A52')
    line = [(0, 46), (0, 60), (0, 76), (180, 84), (180, 66), (180, 48), (180, 28), (180, 6)]
    for i, (a, r) in enumerate(line):
        root, tip = p.head(a, r, -2), p.head(a, r + (6 if a else -6), 54 - 2 * abs(i - 3))
        p.hose([(*root, 11, 12), (*((root * .55 + tip * .45)), 11, 10), (*tip, 3, 2)], '45D12E' if i % 2 else '2FA81C', 'head', p.pick(8, 6))
    p.trousers('25262D', ease=.8, hem=1.4)
    p.bare_chest()
    p.top('3D5F8F', hem=262, ease=3, neck=388, hem_band='2F4C75')
    p.sheet(p.trunk, [(-8, 8), (-13, 13), (-20, 20)], (266, 386), 'E9E7E0', p.trunk_skin, 3.8, rows=4)
    p.sheet(p.trunk, (136, 224), (296, 372), '15161A', p.trunk_skin, 4.4, rows=4)
    p.disc(p.trunk, 180, 344, 27, 17, 'F4F2EA', p.trunk_skin, 5.2, 12)
    p.sheet(p.trunk, (166, 194), (312, 334), 'F4F2EA', p.trunk_skin, 5.4, rows=1, columns=3)
    for a in (191, 169):
        p.disc(p.trunk, a, 343, 7.5, 6, '15161A', p.trunk_skin, 6.4, 8)
    for a in (187, 180, 173):
        p.ribbon(p.trunk, [(a, 314, .9), (a, 325, .9)], '15161A', p.trunk_skin, 6.8, steps=1)
    p.ring(p.trunk, 382, 393, '2F4C75', 'chest', 4)
    p.ring(p.trunk, 258, 267, '15161A', 'hip', 4.5)
    p.buttons(p.trunk, [(a, 262) for a in range(0, 360, 30)], 'D5DAE2', 'hip', 2.4, 7.2)
    chain = [p.trunk(a, 256 - 22 * np.sin(np.pi * (a - 50) / 80), 8) for a in np.linspace(50, 130, p.pick(11, 7))]
    for q in chain:
        p.ball(q, 3.2, 'D5DAE2', 'hip', 6, 4)
    p.shoes('1C1D22', '0E0F12', shaft=170)
    return p


def boris(fine):
    """Stout, in an olive greatcoat, with a black beard and a big fur hat."""
    p = Person(fine, skin='EDB795', wide=1.24, deep=1.2, belly=8, arm=1.2, leg=1.1, head=1.04)
    add_robber_features(p, True, iris='4A4A52', mouth=None, nose=1.3)
    p.beard(104, [(0, -25), (18, -22), (45, -26), (75, -14), (104, -2)], '1E1A1A', 14, bumps=1.4)
    p.moustache('1E1A1A', 17, 5, 5)
    p.fluffy([(458, 40), (460, 53), (470, 58), (484, 60), (498, 60), (510, 56), (518, 44), (521, 22)], '6E5340', '5A4232', 11)
    for _, s in SIDES:
        p.ball(p.head(s * 92, -6, 8), (8, 20, 14), '6E5340', 'head', p.pick(9, 7), p.pick(6, 4))
    p.trousers('A08D62', ease=2, hem=2, to=175)
    coat, dark = '5E6B38', '4A552B'
    p.top(coat, hem=262, sleeve=112, ease=4, cuff=dark)
    p.skirt(coat, waist=286, to=160, flare=13, ease=7, opening=7, rows=p.pick(6, 4))
    p.ring(p.trunk, 280, 292, '3B2A1C', ('hip', 'spine', 'chest', 15), 9)
    p.ring(p.trunk, 384, 402, '6E5340', 'chest', 9)
    p.buttons(p.trunk, [(s * 14, y) for s in (1, -1) for y in (366, 344, 322, 300)] + [(165, 286), (195, 286)], 'E0B544', p.trunk_skin, 3.6, 8)
    p.strap([(180, 382), (180, 340), (180, 296)], dark, 2.2, 4.2, .8)
    p.shoes('2B211B', '15110E', shaft=160, size=1.06)
    return p


def zita(fine):
    """Straight out of prison: orange overall, black bob, a handcuff still on."""
    p = Person(fine, woman=True, skin='D9A074', arm=1.08, wide=1.02)
    add_robber_features(p, iris='5A3A20', mouth='smirk', lashes=True, ears=False)
    p.shell([(0, 20), (40, 20), (56, 14), (64, -30), (76, -50), (180, -50)], [(0, 9), (55, 9), (90, 13), (180, 14)], '17161C', rows=p.pick(9, 6),
        crown=10, skin=p.hair)
    p.locks(('26252E', '17161C'), [(180, 78, -50, 180), (144, 78, -50, 146), (216, 78, -50, 214), (108, 78, -50, 108), (252, 78, -50, 252)], 14, 3.5,
        12)
    suit = 'F2701D'
    p.trousers(suit, ease=2.8, hem=5, waist=283, over=True)
    p.top(suit, hem=279, sleeve=52, ease=2.8, cuff='D95E12')
    p.arms(32)
    p.ring(p.trunk, 276, 285, 'D95E12', ('hip', 'spine', 'chest', 15), 4)
    p.ribbon(p.trunk, [(0, 282, 1.2), (0, 330, 1.2), (0, 388, 1.2)], 'FFFFFF', p.trunk_skin, 3.6)
    p.sheet(p.trunk, (132, 228), (308, 362), 'FFFFFF', p.trunk_skin, 3.8, rows=3)
    p.sheet(p.trunk, sorted((16, 46)), (346, 360), 'FFFFFF', p.trunk_skin, 3.8, rows=1, columns=3)
    for line in ([(146, 348), (146, 321)], [(163, 347), (182, 347), (182, 334), (163, 334), (163, 321), (182, 321)], [(198, 348), (216, 348), (204, 321)]):
        p.ribbon(p.trunk, [(a, y, 2.8) for a, y in line], '20222A', p.trunk_skin, 5, steps=1)
    p.ring(p.arm['R'], 94, 100, 'D5DAE2', 'forearm.R', 5.5)
    at = p.arm['R'](90, 97, 8)
    for i in range(3):
        p.ball(at + (-3 * i, -6 * i - 3, 0), (2.4, 3.6, 2.4), 'B9C0CC', 'forearm.R', 6, 4)
    p.hose([(*(at + (-9 + 10 * np.sin(t), -30 + 10 * np.cos(t), 0)), 2.2) for t in np.linspace(.5, 5.6, p.pick(11, 8))], 'D5DAE2', 'forearm.R', 6)
    p.shoes('F4F4F0', '9AA0AA')
    return p


def pepe(fine):
    """Short and stocky: sand-coloured flying suit, leather cap, ginger moustache."""
    p = Person(fine, skin='EDB48C', wide=1.2, deep=1.14, belly=6, arm=1.15, leg=1.16, head=1.1, chin=392)
    p.size = .9
    add_robber_features(p, iris='5A7A3A', mouth='smirk', ears=False, nose=1.35)
    p.moustache('D96A1F', 21, 0, 4.8, curl=7)
    leather, dark = '7A4A2A', '5C361D'
    p.shell([(0, 32), (30, 30), (52, 22), (62, -16), (70, -44), (92, -46), (120, -40), (180, -44)], 5.5, leather)
    p.over_crown(0, dark, 5, 2.4, 80, 1.2)
    p.goggles('2B2420', 'C79A4B', '9FE3F5', 40, 7)
    for _, s in SIDES:
        p.ball(p.head(s * 84, -14, 6), (5, 14, 12), dark, 'head', p.pick(9, 7), p.pick(6, 4))
    suit = 'D6B47C'
    p.trousers(suit, ease=3.2, hem=2, to=172, waist=285, over=True)
    p.top(suit, hem=279, sleeve=112, ease=3.2, cuff=dark)
    add_scarf(p, 'FFFFFF', 'E9E2D2', .75)
    p.ring(p.trunk, 276, 287, dark, ('hip', 'spine', 'chest', 15), 5)
    p.ribbon(p.trunk, [(0, 286, 1.4), (6, 330, 1.4), (16, 384, 1.4)], '8A6A3A', p.trunk_skin, 4.4)
    for s in (1, -1):
        p.sheet(p.trunk, sorted((s * 22, s * 46)), (326, 350), 'C09C62', p.trunk_skin, 4.6, rows=2, columns=3)
    pack = p.trunk(180, 334, 13)                             # a parachute
    p.hose([(*(pack + (0, y, 0)), x, z) for y, x, z in ((-30, 17, 8), (-26, 23, 14), (0, 26, 17), (24, 23, 14), (29, 17, 8))], dark, p.trunk_skin,
        p.pick(14, 10), power=3.4)
    for y in (-12, 10):
        p.hose([(*(pack + (0, y - 2.5, 0)), 27, 18), (*(pack + (0, y + 2.5, 0)), 27, 18)], 'E0C08A', p.trunk_skin, p.pick(14, 10), power=3.4)
    for s in (1, -1):
        p.strap([(s * 48, 296), (s * 34, 330), (s * 40, 372), (s * 90, 392), (s * 146, 372)], dark, 4.5, 4, 1)
    for side, _ in SIDES:
        p.sheet(p.leg[side], (-34, 34), (42, 74), 'C09C62', p.leg_skin[side], 5, rows=2, columns=4)
    p.shoes(dark, '2B1A10', shaft=158)
    return p


def bruno(fine):
    """The fattest man in town: vest, red braces, no hair."""
    p = Person(fine, skin='EDB08C', wide=1.4, deep=1.36, belly=23, arm=1.34, leg=1.3, head=1.08, chin=393)
    add_robber_features(p, True, iris='5A4A3A', mouth='grim', nose=1.35)
    p.beard(100, [(0, -37), (25, -36), (60, -24), (100, -6)], 'CF957A', thick=1)
    p.trousers('6B4529', ease=3, hem=5, waist=272)
    p.bare_chest()
    p.top('E4DFCC', hem=258, ease=1.8, neck=391)
    scoop(p, 1.8)
    for s in (1, -1):
        p.strap(
            [(s * 34, 268), (s * 30, 310), (s * 34, 350), (s * 42, 374), (s * 66, 388), (s * 100, 391), (s * 134, 384), (s * 160, 356), (s * 184, 318), (s * 202, 270)],
            'D8262C', 8, 3.4, 1)
    p.sheet(p.leg['R'], (150, 206), (56, 90), '4F93DC', p.leg_skin['R'], 4, rows=2, columns=4)     # mended trousers
    p.disc(p.trunk, 14, 296, 9, 7, 'C9B98E', p.trunk_skin, 2.2, 9)
    p.disc(p.trunk, -20, 318, 6, 5, 'C9B98E', p.trunk_skin, 2.2, 8)
    p.shoes('33261D', '17110D', size=1.12)
    return p


def skip(fine):
    """Navy pea coat, white trousers, white sailor cap, grey chin beard."""
    p = Person(fine, skin='DDA47C', wide=.98, leg=.95)
    add_robber_features(p, iris='3F78A8', mouth='smirk')
    p.beard(70, [(0, -45), (35, -46), (70, -34)], '8F959F', 8, bumps=.8)
    p.hose([(0, 404, 30, 13, 9), (0, 392, 34, 12, 9), (0, 378, 36, 7, 6), (0, 368, 37, 1)], '9CA2AC', 'head', p.pick(9, 7), steps=p.pick(2, 1))
    p.shell(SHORT_HAIR, 4, 'A9AEB6', crown=4, strands=p.pick(12, 8))
    p.shell([(0, 38), (180, 30)], 8, 'F2F3F5', tuck=3)
    p.ring(p.head, 26, 52, 'FFFFFF', 'head', 13)
    p.ring(p.head, 22, 28, '27375F', 'head', 8)
    p.trousers('F2F3F5', ease=2, hem=8.5, to=221)
    coat, dark = '22325C', '18244A'
    p.top(coat, hem=232, sleeve=113, ease=4, flare=5, cuff='E0B544')
    for s in (1, -1):
        p.strap([(s * 8, 330), (s * 26, 356), (s * 40, 382), (s * 90, 395), (s * 180, 396)], dark, 8, 4.2, 1.6)
    p.sheet(p.trunk, [(-5, 5), (-22, 22)], (346, 392), 'FFFFFF', p.trunk_skin, 4.6, rows=3)
    p.sheet(p.trunk, (122, 238), (322, 393), '7FC0F0', p.trunk_skin, 5.4, rows=4)
    for low, aside in ((330, 50), (338, 44)):
        p.ribbon(p.trunk, [(180 + aside, 388, 1.7), (180 + aside, low, 1.7), (180 - aside, low, 1.7), (180 - aside, 388, 1.7)], 'FFFFFF', p.trunk_skin, 6.6, steps=1)
    for _, s in SIDES:                                       # the ribbons of his cap
        p.hose([(*p.head(180 - s * 8, 24, 9), 1.6, 6), (s * 13, 428, -60, 1.4, 8), (s * 20, 398, -66, 1.3, 8), (s * 24, 368, -74, 1, 8)], '27375F',
            p.hair, 6, front=(1, 0, 0), steps=p.pick(2, 1))
    p.buttons(p.trunk, [(s * 15, y) for s in (1, -1) for y in (322, 300, 278, 256)], 'E0B544', p.trunk_skin, 3.6, 5.4)
    p.shoes('17181D', '0E0F12')
    return p


def magnus(fine):
    """Shoulders like a barn: fur waistcoat, bare arms, blond plaits and beard, a broad gold belt."""
    p = Person(fine, skin='EBB48E', wide=1.2, chest=1.2, arm=1.5, leg=1.2, head=1.0)
    p.size = 1.05
    add_robber_features(p, iris='3F86B8', mouth=None, brow='D9AA3A', nose=1.25)
    hair = 'EFC04A'
    p.beard(104, [(0, -25), (18, -22), (45, -26), (75, -12), (104, 4)], hair, 13, bumps=1.2)
    p.moustache('DDA933', 17, 6, 5)
    p.shell([(0, 44), (35, 40), (60, 26), (74, 0), (92, -20), (120, -44), (180, -56)], [(0, 7), (90, 8), (180, 10)], hair, strands=p.pick(16, 12))
    for _, s in SIDES:
        p.plait([(s * 40, 432, 4), (s * 45, 408, 12), (s * 44, 382, 26), (s * 36, 354, 38), (s * 34, 332, 42)], 'DDA933', 8.5, '8A2B1E')
        p.plait([(s * 24, 424, -46), (s * 30, 398, -54), (s * 33, 372, -62), (s * 34, 344, -68)], hair, 11, '8A2B1E')
    p.ring(p.head, 24, 33, '7A4A28', 'head', 11)
    p.ball(p.head(0, 29, 12.5), (5.5, 6, 3), 'F2C22B', 'head', 8, 4)
    p.bare_chest()
    p.trousers('5B4634', ease=2.4, hem=2, to=170)
    fur, tips = '6B4529', '8A6038'
    p.top(fur, hem=240, ease=4, neck=388, flare=5)
    for y, r in ((243, 7), (388, 7)):
        for i, a in enumerate(np.linspace(0, 360, p.pick(18, 12), endpoint=False)):
            p.ball(p.hanging(a, y, 6), (r * p.pick(1.25, 1.9), r, r), tips if i % 2 else fur, p.trunk_skin, p.pick(7, 5), p.pick(4, 3))
    p.sheet(p.trunk, [(-7, 7), (-13, 13), (-25, 25)], (290, 392), 'EBB48E', p.trunk_skin, 6.4, rows=5)
    shield = p.trunk(180, 328, 6)
    for out, deep, tone in ((52, 5, 'C9CED8'), (47, 7, 'B3202B'), (30, 8.5, 'F4E6C4'), (15, 13, 'F2C22B')):
        p.hose([(*shield, out), (*(shield - (0, 0, deep)), out), (*(shield - (0, 0, deep + 2)), out * .9)], tone, ('spine', 'chest', 15), p.pick(22, 14), front=(0, 1, 0))
    p.ring(p.trunk, 264, 285, 'F2C22B', ('hip', 'spine', 'chest', 15), 7.5)
    p.ball(p.trunk(0, 274, 9), (13, 11, 4), 'FFE27A', ('hip', 'spine', 15), p.pick(10, 8), 4)
    for side, _ in SIDES:
        p.ring(p.arm[side], 84, 104, 'F2C22B', f'forearm.{side}', 2.4)
        p.ring(p.leg[side], 140, 152, tips, p.leg_skin[side], 7)
    p.shoes('4A3322', '261A11', shaft=148, size=1.08)
    return p


def raven(fine):
    """The boss: top hat, black tail coat with gold trim, a short cape lined with red."""
    p = Person(fine, skin='E3C2AC', wide=.98, head=.96, chin=398)
    add_robber_features(p, iris='9A2B2B', mouth='smirk', ears=False, brows='stern')
    p.moustache('17161C', 16, 1, 2.6, curl=5)
    p.beard(16, [(0, -52), (16, -52)], '17161C', 6)
    hair, black, gold = '17161C', '202129', 'E8B83A'
    p.shell([(0, 50), (40, 40), (62, 16), (72, -20), (84, -44), (180, -56)], [(0, 5), (90, 7), (180, 8)], hair, skin=p.hair)
    for x in (-22, 0, 22):
        p.hose([(x, 432, -30, 13), (x * 1.1, 400, -36, 13), (x * 1.2, 372, -39, 10), (x * 1.25, 352, -40, 6), (x * 1.25, 340, -41, 1)], hair,
            p.long_hair, p.pick(9, 6), steps=p.pick(2, 1))
    p.hose([(0, 470, 0, 39), (0, 476, 0, 37), (0, 500, -1, 36), (0, 530, -2, 39), (0, 533, -2, 36)], black, 'head', p.pick(20, 12))
    p.hose([(0, 474, 0, 39), (0, 484, 0, 38.3)], 'B3202B', 'head', p.pick(20, 12))
    a = np.linspace(0, 2 * np.pi, p.pick(22, 14), endpoint=False)
    p.grid(
        [np.column_stack([r * np.sin(a), y + 5 * np.abs(np.sin(a)) ** 3, r * 1.02 * np.cos(a)]) for r, y in ((34, 473), (57, 471), (57, 468), (34, 470))],
        black, 'head')
    p.trousers('2A2B35', ease=1.4, hem=2)
    p.stripe(p.leg, 2, 222, gold, lift=2.4, width=1.8)
    p.top(black, hem=262, sleeve=113, ease=2.6, cuff=gold)
    p.skirt(black, waist=282, to=150, flare=16, ease=4, opening=104, rows=p.pick(6, 4))
    p.sheet(p.trunk, [(-12, 12), (-18, 18), (-26, 26)], (272, 380), 'B3202B', p.trunk_skin, 3.6, rows=4)
    p.sheet(p.trunk, [(-4, 4), (-22, 22)], (350, 392), 'FFFFFF', p.trunk_skin, 4.6, rows=3)
    p.buttons(p.trunk, [(0, 340), (0, 320), (0, 300), (0, 282)], gold, p.trunk_skin, 2.8, 5)
    for s in (1, -1):
        p.strap([(s * 15, 272), (s * 20, 320), (s * 30, 366), (s * 42, 388)], gold, 2.2, 4, 1)
    p.cape('8E1726', 'D4303C', to=232, out=44, reach=84)
    p.ring(p.trunk, 384, 402, black, 'chest', 9)
    p.ring(p.trunk, 380, 386, gold, 'chest', 9.5)
    p.shoes('17181D', '0E0F12')
    return p


# ---- the porters in the alleys ----

def builder(fine):
    """Yellow safety vest, white helmet."""
    p = Person(fine, skin='D9A274', wide=1.06, arm=1.08)
    p.skull()
    p.neck()
    p.hands('C9A06A')
    p.face(brow='2B1F18', brows='bold', mouth='line')
    p.shell(SHORT_HAIR, 3.5, '2B1F18')
    hard_hat(p, 'F4F5F7')
    p.trousers('45607F', ease=2.4, hem=2.4, to=212)
    p.top('6E7F93', hem=262, sleeve=112, ease=1.6)
    p.top('E8F02A', hem=250, ease=4, neck=390)
    for y in (276, 312):
        p.ring(p.trunk, y, y + 9, 'C9D0DA', p.trunk_skin, 5.2)
    for s in (1, -1):
        p.strap([(s * 36, 316), (s * 36, 350), (s * 42, 378), (s * 90, 392), (s * 142, 378), (s * 146, 350), (s * 146, 316)], 'C9D0DA', 4, 4.4, .8)
    p.shoes('B07A3E', '3A2A1E', shaft=205)
    return p


def mechanic(fine):
    """Blue overall and cap."""
    p = Person(fine, skin='8F5B38', wide=1.0)
    p.skull()
    p.neck()
    p.hands()
    p.face(iris='33201A', brow='17110E', mouth='smile')
    p.shell(SHORT_HAIR, 3, '17110E')
    blue, dark = '2F6FD0', '2458AB'
    p.shell([(0, 24), (90, 18), (180, 16)], 7, blue)
    p.peak(dark, 22, 58, 25, 7, 8)
    p.trousers(blue, ease=3, hem=5, waist=284, over=True)
    p.top(blue, hem=279, sleeve=112, ease=3, cuff=dark)
    p.ring(p.trunk, 276, 286, dark, ('hip', 'spine', 'chest', 15), 4.6)
    p.ribbon(p.trunk, [(0, 286, 1.3), (0, 388, 1.3)], 'E8EDF5', p.trunk_skin, 3.8)
    p.sheet(p.trunk, (16, 46), (334, 356), dark, p.trunk_skin, 4.4, rows=2, columns=3)
    p.ring(p.trunk, 386, 399, dark, 'chest', 4)
    p.shoes('33261D', '17110D')
    return p


def baker(fine):
    """White apron and a red head scarf."""
    p = Person(fine, woman=True, skin='F2C3A2', wide=1.12, belly=4, arm=1.12)
    p.skull(ears=False)
    p.neck()
    p.hands()
    p.arms(30)
    p.legs(60)
    p.face(iris='5A7A9A', brow='8A5A2E', brows='soft', mouth='smile', cheeks='F09A88')
    p.shell([(0, 46), (40, 38), (64, 16), (80, -10), (180, -30)], 4, '8A5A2E')
    p.shell([(0, 54), (40, 46), (62, 26), (78, -4), (100, -30), (180, -46)], 7.5, 'E0453A')
    p.ball(p.head(180, -34, 11), (9, 7, 7), 'C2352B', 'head', 8, 4)
    for _, s in SIDES:
        p.hose([(*p.head(180, -34, 12), 4), (s * 12, 404, -56, 7, 2.5), (s * 18, 388, -60, 8, 1.5)], 'C2352B', 'head', 7)
    p.top('5F8FC2', hem=268, sleeve=50, ease=1.8, cuff='FFFFFF')
    p.skirt('5F8FC2', waist=278, to=152, flare=20, ease=2)
    p.sheet(p.trunk, (-38, 38), (280, 352), 'FFFFFF', p.trunk_skin, 5, rows=4)
    p.ring(p.trunk, 278, 287, 'FFFFFF', ('hip', 'spine', 'chest', 15), 4)
    front(p, 'FFFFFF', 60, 284, 168, 24)
    p.shoes('7A4A2E', '3A2418')
    return p


def front(p, colour, reach, waist, to, flare):
    """Adds the lower half of an apron."""
    angle, y = np.linspace(-reach, reach, p.pick(9, 7))[None], np.linspace(to, waist, 6)[:, None]
    for gap in (0, -1.5):
        rows = p.trunk(angle, np.maximum(y, 264), 5.5 + flare * ((waist - y) / (waist - to)) ** 1.1 + gap)
        rows[..., 1] = y
        p.grid(rows, colour, skirted, wrap=False, away_from=(0, 240, -60) if gap == 0 else (0, 240, 300))


def grocer(fine):
    """Green apron, bald."""
    p = Person(fine, skin='EDB48E', wide=1.16, belly=9, arm=1.14, leg=1.05)
    p.skull()
    p.neck()
    p.hands()
    p.arms(32)
    p.face(iris='5A4630', brow='6B4A30', brows='bold', mouth='smile', cheeks='EE9C84', nose=1.25)
    p.moustache('6B4A30', 15, 3, 4)
    p.trousers('4B4F5C', ease=2, hem=4)
    p.top('F4F1E6', hem=262, sleeve=52, ease=1.8, cuff='DDD8C6')
    green = '2F9E4F'
    p.sheet(p.trunk, (-40, 40), (280, 354), green, p.trunk_skin, 3.8, rows=4)
    p.ring(p.trunk, 276, 286, green, ('hip', 'spine', 'chest', 15), 4.6)
    front(p, green, 74, 284, 170, 12)
    for s in (1, -1):
        p.strap([(s * 34, 350), (s * 40, 376), (s * 90, 393), (s * 180, 393)], green, 3, 2.6, .8)
    p.shoes('4A3322', '261A11')
    return p


HEROES = {0: leo, 1: nora, 2: omar, 3: carl, 4: otto, 5: mira, 6: suzy, 7: lucy, 8: ivan, 9: robo, 10: jack, 11: bob, 12: theo}      # by model
HEROINE = girl
THIEVES = dict(enumerate((rico, mona, spike, boris, zita, pepe, bruno, skip, magnus, raven)))
PORTERS = {1: builder, 2: mechanic, 3: baker, 4: grocer}
