"""Who is who: everybody's build, hair, clothes and prop."""
import numpy as np

from body import SIDES, Person

SHORT_HAIR = [(0, 44), (35, 42), (58, 30), (72, 8), (88, 2), (105, -12), (130, -34), (180, -40)]


# ---- the thirteen who run after the thief ----

def leo(fine):
    """Red hoodie, blue jeans, orange headphones."""
    p = Person(fine, skin='F3C29E')
    p.skull(), p.neck(), p.hands()
    p.face(iris='3F6FB0', brow='5A3820', cheeks='EFA98C')
    p.shell(SHORT_HAIR, [(0, 11), (30, 10), (60, 6), (100, 5), (180, 7)], '6B4226', bumps=(7, 2, .9))
    tuft(p, '6B4226')
    p.trousers('2F5FA8', turn_up='7FA6DC')
    p.top('E23B34', hem=254, sleeve=112, ease=3, cuff='B82A2A', hem_band='B82A2A')
    p.hose([(-17, 392, 9, 5), (-20, 389, -8, 8), (-13, 383, -24, 11), (0, 379, -30, 12.5), (13, 383, -24, 11), (20, 389, -8, 8), (17, 392, 9, 5)], 'C93030', 'chest', p.pick(10, 7), steps=p.pick(2, 1))   # hood
    p.sheet(p.trunk, (-42, 42), (272, 300), 'C93030', p.trunk_skin, 4.4, rows=3)               # pocket
    for _, s in SIDES:
        p.hose([(s * 7, 386, 20, 1.1), (s * 7.5, 372, 29, 1.1), (s * 8, 352, 33, 1.3)], 'FFFFFF', 'chest', 5)
    headphones(p, 'FF8A1F')
    p.shoes('FFFFFF', 'E23B34')
    return p


def tuft(p, colour):
    """A lock that stands up over the forehead."""
    for x, y, out in ((-12, 32, 9), (0, 34, 12), (12, 32, 9), (20, 29, 5)):
        a, b = p.head.face(x - 3, y + 3, 6), p.head.face(x + 5, y - 2, out + 3)
        p.hose([(*a, 6.5), (*((a + b) / 2 + (0, 4, 2)), 6), (*b, 1.5)], colour, 'head', p.pick(8, 6), steps=p.pick(2, 1))


def headphones(p, colour):
    """Worn round the neck."""
    p.hose([(s * x, y, z, 2.6) for s, x, y, z in ((-1, 21, 396, 16), (-1, 25, 398, 2), (-1, 18, 400, -15), (1, 0, 401, -21), (1, 18, 400, -15), (1, 25, 398, 2), (1, 21, 396, 16))], colour, 'chest', p.pick(7, 5), steps=p.pick(2, 1))
    for _, s in SIDES:
        p.ball((s * 19, 394, 20), (8.5, 8.5, 5), colour, 'chest', p.pick(10, 7), p.pick(6, 4))
        p.ball((s * 18.5, 394, 23.5), (5.5, 5.5, 3.2), '33343A', 'chest', p.pick(8, 6), 4)


def auburn(p):
    """Nora's head, which the heroine shares: chin-long curls and freckles."""
    p.skull(ears=False), p.neck()
    p.face(iris='3E8E5A', brow='8A3E1C', brows='thin', mouth='smile', cheeks='F2A58E', freckles='C9804F')
    p.shell([(0, 40), (30, 36), (52, 24), (66, -4), (78, -38), (110, -52), (180, -56)], [(0, 8), (50, 9), (90, 12), (180, 13)], 'B4481E', bumps=(9, 3, 1.8))
    for i, angle in enumerate(np.linspace(62, 298, p.pick(12, 8))):
        spot = p.head(angle, -44 + 5 * (i % 2), 12)
        p.ball(spot, (12, 13, 12), 'B4481E' if i % 2 else 'C65426', 'head', p.pick(9, 6), p.pick(6, 4))
    for angle, rise in ((-38, 42), (-12, 48), (16, 46), (42, 38)):
        p.ball(p.head(angle, rise, 7), (11, 9, 9), 'C65426', 'head', p.pick(9, 6), p.pick(6, 4))


def girl(fine):
    """The heroine: cream summer dress with red dots, red shoes, small red hat."""
    p = Person(fine, woman=True, skin='F7CDAE')
    auburn(p), p.arms(), p.hands(), p.legs(60)
    p.top('FFF1D2', hem=268, sleeve=24, ease=1.6)
    skirt = p.skirt('FFF1D2', waist=276, to=150, flare=24, ease=2, rows=p.pick(7, 5))
    p.ring(p.trunk, 282, 292, 'D8262C', ('hip', 'spine', 'chest', 15), 3)
    spots = [(a + 20 * (j % 2), y) for j, y in enumerate((162, 186, 210, 234, 258)) for a in range(0, 360, p.pick(40, 60))]
    for a, y in spots:
        p.disc(skirt, a, y, 7.5, 4.4, 'D8262C', skirt_skin, .6, p.pick(8, 6), dome=.2)
    for a, y in [(a + 25 * (j % 2), y) for j, y in enumerate((306, 328, 350)) for a in range(0, 360, 45)]:
        p.disc(p.trunk, a, y, 7.5, 4, 'D8262C', p.trunk_skin, 2.2, p.pick(8, 6), dome=.2)
    p.ring(p.trunk, 381, 388, 'FFFFFF', 'chest', 3.2)
    hat = p.head(-24, 62, 13)
    lean = np.array([[.93, .37, 0], [-.37, .93, 0], [0, 0, 1.]]).T
    p.ball(hat, (27, 3.2, 27), 'D8262C', 'head', p.pick(16, 10), 4, lean)
    p.ball(hat + lean @ (0, 5, 0), (16, 12, 16), 'D8262C', 'head', p.pick(14, 9), p.pick(6, 4), lean)
    p.ball(hat + lean @ (0, 4, 0), (17, 3.6, 17), 'FFFFFF', 'head', p.pick(14, 9), 4, lean)
    p.shoes('D8262C', 'A81B22')
    return p


def skirt_skin(points):
    from body import skirted
    return skirted(points)


# ---- the ten thieves ----

MASK = '17181C'


def masked(p, **face):
    """What all thieves have in common: black mask and black gloves."""
    p.skull(ears=face.pop('ears', True)), p.neck()
    p.face(**{'mouth': 'smirk', 'brow': '1B1714', 'brows': 'stern', 'over': 1.6, 'lashes': False} | face)
    p.ring(p.head, -21, 21, MASK, 'head', 1.3, p.pick(22, 14))
    knot = p.head(180, 0, 3)
    p.ball(knot, (5, 5, 4), MASK, 'head', 8, 4)
    for _, s in SIDES:
        p.hose([(*knot, 2.2, 4), (*(knot + (s * 8, -8, -7)), 1.6, 5), (*(knot + (s * 17, -13, -17)), 1.2, 5.5), (*(knot + (s * 21, -26, -22)), .8, 4)], MASK, 'head', 6, steps=p.pick(2, 1))
    p.hands(MASK, cuff=MASK)


def rico(fine):
    """Thin, stubbled; striped jersey and black beanie."""
    p = Person(fine, skin='E9B58F', wide=.92, arm=.9, leg=.92)
    masked(p, iris='6A4A2A')
    p.beard(100, [(0, -37), (25, -36), (60, -22), (100, -4)], 'BE9278', thick=.9)
    p.shell([(0, 26), (180, 18)], 6.5, '25272E')
    p.ring(p.head, 16, 34, '3A3D47', 'head', 8.5)
    p.ball((0, 499, 0), (8, 7, 8), '3A3D47', 'head', p.pick(10, 7), p.pick(6, 4))
    p.trousers('7B8088')
    p.top(['F5F3EC', '20222A'], hem=256, sleeve=114, ease=2)
    p.shoes('2B2D33', 'E8E8E4')
    return p


HEROES = {0: leo}
HEROINE = girl
THIEVES = {0: rico}
PORTERS = {}
