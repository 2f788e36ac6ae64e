"""The body of a person, with trunk, limbs, head and face as surfaces, and clothes that follow these surfaces.

A surface is called with (round, along, lift) and returns points. `round` is the angle in degrees from the front towards the figure's left, `along`
is the height or the distance along a limb, and `lift` is the distance from the skin.
"""
import numpy as np
from scipy.interpolate import PchipInterpolator

from figure import Figure, smooth_path, smooth_step
from skeleton import BONES, HIP, INDEX, Skeleton, normalize

SIDES = (('L', 1), ('R', -1))

# height: half width, depth to the front, depth to the back
MAN = [ (234, 7, 4, 5), (240, 19, 9, 11), (250, 33, 15, 18), (260, 37.5, 21, 23), (268, 38, 24, 25), (285, 36, 24, 21), (310, 38.5, 26, 21),
    (335, 43, 28, 24), (354, 46, 27, 26), (368, 46.5, 23.5, 25), (380, 43.5, 20, 22), (388, 37, 17, 19), (394, 27, 15, 16.5), (399, 18, 13.5, 14.5),
    (404, 14, 12.5, 13.5)]
WOMAN = [ (234, 7, 4, 5), (240, 19, 9, 11), (250, 34, 15, 19), (260, 38.5, 20.5, 25), (268, 37.5, 21, 25.5), (285, 29.5, 19, 18), (300, 27.5, 19, 17),
    (322, 32, 23, 18), (342, 37, 30, 20), (358, 39.5, 24.5, 21.5), (370, 39.5, 19.5, 20.5), (380, 37, 16.5, 18), (387, 31.5, 14.2, 16),
    (393, 21.5, 12.8, 14), (398, 14.5, 11.8, 12.5), (403, 11.5, 11, 11.5)]
# distance from the joint: radius to the side, radius to front and back
ARM = [ (-13, 2.5, 2.5), (-11.5, 6, 6), (-7.5, 10.6, 10.8), (-2, 13.2, 13.5), (6, 14.6, 15), (18, 14, 14.5), (36, 12.6, 13), (48, 11.9, 12.3), (56, 11.6, 12),
    (62, 11.6, 12), (68, 11.7, 12), (76, 11.7, 12), (90, 10.6, 11), (112, 8.4, 8.4), (122, 8, 8)]
LEG = [ (-25, 10, 12), (-20, 13.5, 17), (-11, 16, 20), (0, 17.4, 21.2), (16, 18.6, 21.8), (45, 18.2, 20.5), (80, 15.5, 17), (98, 14.4, 15.5),
    (107, 13.9, 14.8), (115, 13.6, 14.4), (123, 13.5, 14.4), (135, 13.4, 14.4), (162, 13, 14.2), (200, 10, 10.6), (226, 9.2, 9.8), (234, 9.2, 9.8)]
# The rows that the simplified figure keeps. Three of them are near elbow and knee, so that these can bend smoothly.
COARSE = {-7.5, 6, 48, 62, 76}, {-20, 0, 98, 115, 135}


# distance to the front: half width. The simplified figure keeps every second point.
SOLE = [(-20.2, 3.6), (-19, 8), (-15, 11.8), (-8, 13.4), (4, 13.6), (15, 14.4), (28, 16.6), (37, 15.6), (43.5, 11.8), (47.5, 7.6), (49.2, 3.4)]


def darken(colour):
    return ''.join(f'{round(c * .8):02X}' for c in bytes.fromhex(colour[-6:]))


def around(angle, power):
    """Returns a point on a rounded square. With power 2 it is a circle, and with a greater power it gets more angular."""
    s, c = np.sin(np.radians(angle)), np.cos(np.radians(angle))
    r = (np.abs(s) ** power + np.abs(c) ** power) ** (-1 / power)
    return s * r, c * r


class Trunk:
    power = 2.25

    def __init__(self, table, wide=1., deep=1., belly=0., chest=1.):
        table = np.array(table, float)
        y = table[:, 0]
        pot = np.exp(-((y - 284) / 34) ** 2) * belly
        upper = 1 + (chest - 1) * smooth_step(300, 345, y) * (1 - smooth_step(375, 392, y))
        self.nodes = y
        self.radii = PchipInterpolator(y,
            np.column_stack([table[:, 1] * wide * upper + pot * .5, table[:, 2] * deep * (1 + (upper - 1) * .6) + pot, table[:, 3] * deep * (1 + (upper - 1) * .6) + pot * .15]))

    def __call__(self, angle, y, lift=0.):
        angle, y, lift = np.broadcast_arrays(np.asarray(angle, float), np.asarray(y, float), np.asarray(lift, float))
        r = self.radii(np.clip(y, self.nodes[0], self.nodes[-1]))
        s, c = around(angle, self.power)
        return np.stack([(r[..., 0] + lift) * s, y, (np.where(c > 0, r[..., 1], r[..., 2]) + lift) * c], -1)


class Hanging:
    """The surface of the trunk for clothes that hang straight down from the hips."""

    def __init__(self, trunk, lowest=264):
        self.trunk, self.lowest = trunk, lowest
        self.nodes = np.array([250, *[y for y in trunk.nodes if y > lowest]])

    def __call__(self, angle, y, lift=0.):
        points = self.trunk(angle, np.maximum(y, self.lowest), lift)
        points[..., 1] = y
        return points


class Limb:
    power = 2.1

    def __init__(self, table, coarse, origin, down, side, thick=1.):
        table = np.array(table, float)
        self.nodes, self.coarse = table[:, 0], coarse
        self.radii = PchipInterpolator(self.nodes, table[:, 1:] * thick)
        self.origin, self.down, self.side = (np.asarray(v, float) for v in (origin, down, side))

    def __call__(self, angle, way, lift=0.):
        angle, way, lift = np.broadcast_arrays(np.asarray(angle, float), np.asarray(way, float), np.asarray(lift, float))
        r = self.radii(np.clip(way, self.nodes[0], self.nodes[-1]))
        s, c = around(angle, self.power)
        return self.origin + way[..., None] * self.down + ((r[..., 0] + lift) * s)[..., None] * self.side + ((r[..., 1] + lift) * c)[..., None] * np.array(
            [0, 0, 1.])


class Head:
    power = 2.3

    def __init__(self, wide=1., chin=392, jaw=.26, top=487):
        self.middle = (chin + top) / 2 + 1
        self.up, self.down = top - self.middle, self.middle - chin
        self.wide, self.front, self.back, self.jaw = 41 * wide, 41 * (1 + wide) / 2, 43 * (1 + wide) / 2, jaw

    def _point(self, s, lift):
        x, y, z = s
        low = np.clip(-y, 0, 1) ** 2
        wide = self.wide * (1 - self.jaw * low)
        deep = np.where(z > 0, self.front * (1 - .06 * low), self.back * (1 - .34 * low))
        high = np.where(y > 0, self.up, self.down)
        p = self.power - 1
        normal = np.stack([np.sign(x) * np.abs(x) ** p / wide, np.sign(y) * np.abs(y) ** p / high, np.sign(z) * np.abs(z) ** p / deep], -1)
        normal /= np.linalg.norm(normal, axis=-1, keepdims=True)
        return np.stack([x * wide, self.middle + y * high, 1 + z * deep], -1) + normal * np.asarray(lift, float)[..., None]

    def __call__(self, angle, rise, lift=0.):
        """`rise` is the angle in degrees above the centre of the head."""
        angle, rise, lift = np.broadcast_arrays(np.asarray(angle, float), np.asarray(rise, float), np.asarray(lift, float))
        s, c = around(angle, self.power)
        up, flat = around(rise, self.power)
        return self._point((flat * s, up, flat * c), lift)

    def face(self, x, y, lift=0.):
        """Returns a point on the face, given as seen from the front: x to the figure's left, y above the centre of the head."""
        x, y, lift = np.broadcast_arrays(np.asarray(x, float), np.asarray(y, float), np.asarray(lift, float))
        up = np.clip(y / np.where(y > 0, self.up, self.down), -.97, .97)
        side = np.clip(x / (self.wide * (1 - self.jaw * np.clip(-up, 0, 1) ** 2)), -.97, .97)
        p = self.power
        return self._point((side, up, np.clip(1 - np.abs(side) ** p - np.abs(up) ** p, .001, 1) ** (1 / p)), lift)


def skirted(points):
    """Returns the bone weights of cloth that hangs from the hip and is moved by both thighs."""
    weights = np.zeros((len(points), len(BONES)))
    weights[:, INDEX['hip']] = 1
    return shifted(weights, points)


def shifted(weights, points):
    """Moves a part of the hip's weight to the thighs, for cloth that hangs over them."""
    hang = .85 * smooth_step(258, 205, points[:, 1]) * weights[:, INDEX['hip']]
    left = smooth_step(-24, 24, points[:, 0])
    weights[:, INDEX['thigh.L']] += hang * left
    weights[:, INDEX['thigh.R']] += hang * (1 - left)
    weights[:, INDEX['hip']] -= hang
    return weights


def shared(points, bone, other, part):
    weights = np.zeros((len(points), len(BONES)))
    weights[:, INDEX[bone]], weights[:, INDEX[other]] = 1 - part, part
    return weights


class Person(Figure):
    def __init__(self, fine=True, woman=False, skin='F2C09A', wide=1., deep=None, belly=0., chest=1., shoulder=None, hip=None, arm=1., leg=1., head=1., jaw=None, chin=392):
        shoulder = shoulder or (37.5 if woman else 43) * (1 + (wide - 1) * .85) * (1 + (chest - 1) * .8)
        hip = hip or (21.5 if woman else 22) * (1 + (wide - 1) * .6)
        super().__init__(Skeleton(shoulder, hip), fine)
        self.skin, self.woman = skin, woman
        self.trunk = Trunk(WOMAN if woman else MAN, wide, deep or (1 + wide) / 2, belly, chest)
        self.head = Head(head, chin, jaw if jaw is not None else (.34 if woman else .24))
        at = self.skeleton.at
        self.arm, self.leg, thin = {}, {}, .86 if woman else 1
        for side, s in SIDES:
            down = normalize(at[f'forearm.{side}'] - at[f'upper_arm.{side}'])
            self.arm[side] = Limb(ARM, COARSE[0], at[f'upper_arm.{side}'], down, (-s * down[1], s * down[0], 0), arm * thin)
            self.leg[side] = Limb(LEG, COARSE[1], at[f'thigh.{side}'], (0, -1, 0), (s, 0, 0), leg * (.97 if woman else 1))
        self.arm_skin = {s: (f'upper_arm.{s}', f'forearm.{s}', f'hand.{s}', 14) for s in 'LR'}
        self.leg_skin = {s: self._leg_skin(s) for s in 'LR'}
        self.hanging = Hanging(self.trunk)

        def trunk_skin(points):
            return shifted(self.weigh(points, ('hip', 'spine', 'chest', 15)), points)
        self.trunk_skin = trunk_skin

    def _leg_skin(self, side):
        """Returns the bone weights of a leg. Its top follows the hip, so that there is no gap behind when the knee is raised."""
        def skin(points):
            weights = self.weigh(points, (f'thigh.{side}', f'shin.{side}', f'foot.{side}', 13))
            stays = smooth_step(-10, 13, points[:, 1] - HIP)[:, None]
            weights *= 1 - stays
            weights[:, INDEX['hip']] += stays[:, 0]
            return weights
        return skin

    # ---- clothes that follow a surface ----

    def tube(self, surface, start, end, colour, skin, ease=0., round_=None, rows=None, close=('flat', 'flat')):
        """Adds a closed tube from `start` to `end` along a surface. `ease` is its distance from the surface: a number, or pairs (along, lift)."""
        n = round_ or self.sides(surface)
        low, high = min(start, end), max(start, end)
        nodes = [t for t in surface.nodes if low + 2 < t < high - 2]
        if not self.fine and isinstance(surface, Limb):
            nodes = [t for t in nodes if t in surface.coarse]
        if not isinstance(colour, str) and rows is None:       # stripes
            rows = round((high - low) / 11.5)
        if rows:
            nodes = list(np.linspace(low, high, rows + 1)[1:-1])
            if not isinstance(colour, str) and low == ARM[0][0]:     # for a round shoulder
                nodes, colour = [-8.5, *nodes], [colour[0], *(colour[i % len(colour)] for i in range(rows))]
        along = np.array([low, *nodes, high])[:, None]
        lift = np.interp(along, *zip(*ease)) if isinstance(ease, (list, tuple)) else ease
        angle = np.linspace(0, 360, n, endpoint=False)[None]
        self.grid(surface(angle, along, lift), colour, skin, start=close[0], end=close[1])

    def sides(self, surface):
        """Returns the number of sides of a surface. Clothes need the same corners, so that the surface doesn't show through."""
        return self.pick(
            *(24, 16) if surface is self.head else (14, 9) if surface in self.arm.values() else (16, 10) if surface in self.leg.values() else (20, 12))

    def ring(self, surface, start, end, colour, skin, lift=2., round_=None):
        """Adds a belt, cuff or hat band with soft edges."""
        angle = np.linspace(0, 360, round_ or self.sides(surface), endpoint=False)
        lift = lift + self.clear_of(surface)
        rows = [(start, -1), (start, lift * .8), ((start + end) / 2, lift * 1.15), (end, lift * .8), (end, -1)]
        if not self.fine and end - start < 13:
            rows = [(start, -1), (start, lift), (end, lift), (end, -1)]
        self.grid([surface(angle, a, b) for a, b in rows], colour, skin)

    def sheet(self, surface, sides, along, colour, skin, lift=2., columns=6, rows=4):
        """Adds a piece of cloth on a surface, such as a bib, an apron or a collar. Its edges reach into the surface. `sides` and `along` are ranges
        (from, to). `sides` can also be a list with a range for each row."""
        t = np.linspace(*along, rows + 1)
        ranges = np.array(sides, float)
        if ranges.ndim == 1:
            ranges = np.repeat(ranges[None], rows + 1, 0)
        else:
            ranges = np.column_stack([np.interp(np.linspace(0, 1, rows + 1), np.linspace(0, 1, len(ranges)), ranges[:, i]) for i in (0, 1)])
        u = np.linspace(0, 1, columns + 1)
        angle = ranges[:, :1] + (ranges[:, 1:] - ranges[:, :1]) * u
        lifts = np.full(angle.shape, float(lift + self.clear_of(surface)))
        angle, t = np.pad(angle, 1, 'edge'), np.pad(np.repeat(t[:, None], columns + 1, 1), 1, 'edge')
        lifts = np.pad(lifts, 1, constant_values=-2.)
        points = surface(angle, t, lifts)
        self.grid(points, colour, skin, wrap=False, away_from=surface(ranges.mean(), np.mean(along), -30))

    # ---- body ----

    def neck(self):
        r = 11 if self.woman else 14
        self.hose([(0, 382, -1, r + 4), (0, 394, 0, r + .5), (0, 402, 1, r - .5), (0, 416, 2, r - .5)][::self.pick(1, 3)], self.skin, ('chest', 'neck', 'head', 6),
            self.pick(12, 8))

    def skull(self, colour=None, ears=True):
        n, rows = self.sides(self.head), self.pick(13, 8)
        rise = np.linspace(-90, 90, rows + 1)[1:-1, None]
        angle = np.linspace(0, 360, n, endpoint=False)[None]
        self.grid(self.head(angle, rise), colour or self.skin, 'head', start=self.head(0, -90), end=self.head(0, 90))
        if ears:
            for _, s in SIDES:
                self.ball(self.head(s * 93, -8, 1.5), (3.6, 9, 6.5), colour or self.skin, 'head', self.pick(9, 6), self.pick(6, 4))

    def face(self, iris='5B3A1E', brow='4A2E1B', brows='soft', mouth='smile', lashes=None, cheeks=None, freckles=None, nose=1., eyes=1., nose_colour=None, look=0, over=0.):
        """Adds the face. `over` is the thickness of a mask around the eyes."""
        d = self.pick(18, 12)

        def place(x, y, lift):
            return self.head.face(x, y, np.asarray(lift, float) + over)
        lashes = self.woman if lashes is None else lashes
        for _, s in SIDES:
            x, y = s * 15.5, 0
            self.disc(place, x, y, 8.6 * eyes, 10.8 * eyes, 'FFFFFF', 'head', .7, d, dome=1.2)
            self.disc(place, x - s * 1.6 + look, y - .4, 5.8 * eyes, 7.2 * eyes, iris, 'head', 1.9, d, dome=.5)
            self.disc(place, x - s * 1.6 + look, y - .4, 3.6 * eyes, 4.8 * eyes, '1A1210', 'head', 2.5, d - 2, dome=.3)
            self.disc(place, x - s * 1.6 + look + 2, y + 2.8, 1.7, 2., 'FFFFFF', 'head', 3.1, 6, dome=.1)
            rim = [ (x + s * 8.9 * np.cos(a) * eyes, y + 10.9 * np.sin(a) * eyes, w) for a,
                w in ((.15, 1.0), (.8, 1.3), (1.57, 1.3), (2.4, 1.1), (2.95, .5))]
            if lashes:
                rim = [(x + s * 12.5, y + 5.5, .3), (x + s * 9, y + 4.5, 1.8), *[(a, b, w * 1.35) for a, b, w in rim[1:]]]
            self.ribbon(place, rim, '2A1B16', 'head', 1.6, steps=self.pick(2, 1))
            shapes = {'soft': [(-8, 15.5, 1.2), (-2, 18, 1.9), (4, 17.8, 1.7), (9, 14.5, .8)],
                      'bold': [(-9, 14.5, 2.2), (-2, 17.5, 2.9), (5, 17.5, 2.5), (10, 14, 1.2)],
                      'thin': [(-7, 16, .8), (-1, 18.8, 1.2), (5, 18.3, 1.1), (9, 15, .5)],
                      'stern': [(-10, 11.5, 2.2), (-3, 14.5, 2.8), (4, 17, 2.5), (10, 16, 1.2)],
                      'high': [(-7, 18, 1.3), (-1, 22, 1.9), (5, 21, 1.6), (9, 17, .8)]}
            # The parts of the face that a mood changes have their own bone.
            pained, angry = [(-9, 20.5, 1.3), (-3, 19, 2.1), (4, 15, 1.9), (9, 11, .9)], [(-10, 10.5, 1.8), (-3, 14, 2.5), (4, 17.5, 2.3), (10, 17, 1.1)]
            if brows:
                for mood, line in ('glad', shapes[brows]), ('hurt', pained), ('sad', pained), ('strained', angry):
                    self.ribbon(place, [(x + s * u, y + v, w) for u, v, w in line], brow, mood, 1., .9, steps=self.pick(2, 1))
            wide, high = (12.4, 12.2) if lashes else (10.1, 11.3) if over else (11, 12.2)         # the lid is clearly visible on a mask, so it is small there
            for mood in 'hurt', 'lids':
                self.closed_lid(place, x + s * (1.4 if lashes else 0), y + .8, wide * eyes, high * eyes, mood)
            self.ribbon(place, [(x + s * 7, y + 5, 1.), (x - s * 6, y - 1, 1.6), (x + s * 7, y - 6, 1.)], '2A1B16', 'hurt', 4.6, steps=1)
            for mood, tilt, height in (('sad', -20, 8.5), ('strained', 22, 9.5)):
                self.disc(place, x, y + height, 11 * eyes, 5.6 * eyes, '17181C' if over else self.skin, mood, 3.2, d, tilt=s * tilt, dome=.6)
            self.ribbon(place, [(x + s * 9 * eyes, y - 1, .6), (x + s * 4 * eyes, y - 4.5, 1.5), (x - s * 4 * eyes, y - 4.5, 1.4), (x - s * 8.5 * eyes, y - 1.5, .5)],
                '2A1B16', 'lids', 4.6, steps=1)
            if cheeks:
                self.disc(place, s * 23, -13.5, 5.5, 4, cheeks, 'head', .45, self.pick(10, 7), dome=.3)
            if freckles:
                for u, v in ((19, -9.5), (23.5, -11), (21, -14), (26, -8)):
                    self.disc(place, s * u, v, 1.1, 1.1, freckles, 'head', .8, 5, dome=.1)
        self.ball(self.head.face(0, -9.5, .5), (4.9 * nose, 4.4 * nose, 5.2 * nose), nose_colour or self.skin, 'head', self.pick(10, 7),
            self.pick(6, 4))
        if mouth:
            self.mouth(mouth)

    def closed_lid(self, place, x, y, wide, high, skin):
        """Adds a lid over an eye. Its edge reaches into the skin, so that the eye and the lashes are hidden from the side too."""
        a = np.linspace(0, 2 * np.pi, self.pick(16, 10), endpoint=False)
        rows = [place(x + np.cos(a) * (wide + out), y + np.sin(a) * (high + out), lift) for out, lift in ((1.4, -.5), (-.4, 3))]
        self.grid(rows, self.skin, skin, end=place(x, y, 4.7), away_from=place(x, y, -30))

    def mouth(self, kind):
        """Adds the mouths of all moods: the normal one, hurt, sad, and with clenched teeth."""
        self._mouth(kind, 'glad')
        place = self.head.face
        self.disc(place, 0, -24, 7.5, 7.8, '7A2420', 'hurt', .9, self.pick(14, 9), dome=.3)
        self.disc(place, 0, -27.5, 4.6, 3.2, 'D9585E', 'hurt', 1.6, self.pick(10, 7), dome=.2)
        self.ribbon(place, [(-9.5, -26.5, .8), (-4, -22, 1.3), (4, -22, 1.3), (9.5, -26.5, .8)], '6A2A22', 'sad', .8, steps=self.pick(3, 2))
        for colour, wide, high, lift in (('5A1E1C', 11, 4.6, .8), ('FFFFFF', 9.6, 3.2, 1.4)):
            self.disc(place, 0, -22.5, wide, high, colour, 'strained', lift, self.pick(14, 9), dome=.2)
        self.ribbon(place, [(-9, -22.5, .35), (9, -22.5, .35)], '8A6A66', 'strained', 2., steps=1)

    def _mouth(self, kind, mood):
        place = self.head.face
        u = np.linspace(-1, 1, self.pick(9, 7))
        if kind in ('smile', 'grin', 'laugh'):
            wide, deep = {'smile': (14, 8.5), 'grin': (16, 10), 'laugh': (15, 12.5)}[kind]
            top = -19.5 + 3.4 * u ** 2
            low = top - deep * (1 - u ** 2) ** .75 - .3
            for colour, a, b, lift in (('7A2420', top, low, .7), ('FFFFFF', top - .1, top - (top - low) * .38, 1.1)):
                self.grid([place(u * wide, a, lift), place(u * wide, (a + b) / 2, lift + .3), place(u * wide, b, lift)], colour, mood, wrap=False,
                    away_from=place(0, -20, -25))
            self.disc(place, 0, -19.5 - deep * .8, wide * .42, deep * .2, 'E0646A', mood, .95, self.pick(12, 8), dome=.2)
        elif kind == 'lips':
            self.grid([place(u * 9, -20.5 + 2.2 * u ** 2 + 1.9 * (1 - u ** 2) * (1 - .35 * np.exp(-(u * 5) ** 2)), .6), place(u * 9, -21.5 + 2.6 * u ** 2, 1.7),
                       place(u * 9, -21.5 + 2.6 * u ** 2 - 3.6 * (1 - u ** 2) ** .8, .6)], 'C43B45', mood, wrap=False, away_from=place(0, -20, -25))
        else:
            line = {'line': [(-9, -19.5, .6), (-3, -22, 1.1), (4, -22, 1.1), (10, -18.5, .6)],
                    'smirk': [(-8, -22, .7), (-1, -22.8, 1.2), (6, -20.5, 1.2), (12, -15.5, .7)],
                    'grim': [(-10, -23.5, .8), (-4, -20.8, 1.2), (4, -20.8, 1.2), (10, -23.5, .8)]}[kind]
            self.ribbon(place, line, '6A2A22', mood, .8, steps=self.pick(3, 2))

    def hands(self, colour=None, cuff=None, size=1.):
        """Adds relaxed hands with bent fingers, which fit all clips."""
        colour = colour or self.skin
        size *= .99 if self.woman else 1.17
        for side, s in SIDES:
            wrist = self.skeleton.at[f'hand.{side}']
            down = normalize(self.skeleton.at[f'hand.{side}_end'] - wrist)
            palm = np.array([-s * abs(down[1]), -abs(down[0]), 0])       # towards the body
            front = np.array([0, 0, 1.])
            skin = (f'forearm.{side}', f'hand.{side}', 6)

            def at(way, fore, inward):
                return wrist + size * (way * down + fore * front + inward * palm)

            def sheath(path, n, **more):
                self.hose([(*at(w, f, p), a * size, b * size) for w, f, p, a, b in path], colour, skin, n, front=front, **more)
            sheath([(-6, 0, 0, 7, 7), (1, 0, 0, 6.8, 8), (8, 0, .4, 7.2, 11.5), (18, 0, .8, 7, 12.8), (22, 0, 1.5, 5.5, 11.5)], self.pick(12, 8),
                power=2.4)
            if self.fine:
                for f, long in ((-8.8, .88), (-3, 1), (3, 1.03), (8.8, .92)):
                    sheath(
                        [(16, f, 1, 3.6, 3.3), (22, f * 1.02, 1.6, 3.9, 3.5), (22 + 7 * long, f, 4, 3.7, 3.4), (22 + 10 * long, f * .95, 9, 3.4, 3.2), (22 + 8.5 * long, f * .93, 13.5, 2.2, 2.2)],
                        7)
            else:
                sheath([(17, 0, 1, 4.2, 12), (25, 0, 2.5, 4.4, 12), (31, 0, 8, 3.8, 11), (29.5, 0, 13.5, 2.3, 9.5)], 8, power=2.8)
            sheath([(4, 8, 2, 3.8, 3.8), (11, 12.5, 5, 4.2, 4.2), (18, 13, 9, 3.8, 3.8), (22, 11.5, 11.5, 2.2, 2.2)], self.pick(7, 6))
            if cuff:
                self.ring(self.arm[side], 110, 120, cuff, f'forearm.{side}', 3.2 * size)

    def arms(self, start=0., colour=None):
        for side, _ in SIDES:
            self.tube(self.arm[side], max(start, -13), 121, colour or self.skin, self.arm_skin[side])

    def legs(self, start=0., colour=None, end=232):
        for side, _ in SIDES:
            self.tube(self.leg[side], start, end, colour or self.skin, self.leg_skin[side])

    # ---- clothes ----

    def top(self, colour, hem=258, sleeve=None, ease=2., neck=394, sleeve_colour=None, cuff=None, hem_band=None, flare=1.2):
        """Adds a shirt, vest or jacket. `sleeve` is the length of the sleeves."""
        if not self.fine:                                    # the thighs would show through the flat sides of the simplified trunk
            flare = max(flare + 1.2, 8 if hem < 240 else 0)

        def cloth():
            self.tube(self.hanging, hem, neck, colour, self.trunk_skin, ease=[(hem, ease + flare), (285, ease), (380, ease), (neck, ease * .6)])
            for side, _ in SIDES if sleeve else ():
                loose = [(-13, 0), (8, ease), (sleeve - 20, ease + .4), (sleeve, ease + 1.6)]
                self.tube(self.arm[side], -13, sleeve, sleeve_colour or colour, self.arm_skin[side], ease=loose)
        self.as_one(cloth) if sleeve and not sleeve_colour else cloth()
        if hem_band:
            self.ring(self.hanging, hem - 1, hem + 8, hem_band, self.trunk_skin, ease + flare + 1.6)
        if cuff:
            for side, _ in SIDES:
                self.ring(self.arm[side], sleeve - 9, sleeve + 1.5, cuff, self.arm_skin[side], ease + 3.2)

    def bare_chest(self):
        self.as_one(lambda: (self.tube(self.trunk, 346, 402, self.skin, self.trunk_skin), self.arms(-13)))

    def trousers(self, colour, waist=270, to=222, ease=1.6, hem=2.5, turn_up=None, over=False):
        """Adds trousers. `over` means that they are worn over the shirt."""
        def cloth():
            self.tube(self.trunk, 234, waist, colour, ('hip', 'spine', 12),
                ease=[(234, ease), (250, ease), (262, ease if over else min(ease, .4)), (waist, ease if over else -.6)])
            for side, _ in SIDES:
                self.tube(self.leg[side], -25, to, colour, self.leg_skin[side], ease=[(-25, ease), (110, ease), (to, hem)])
        self.as_one(cloth)
        if turn_up:
            for side, _ in SIDES:
                self.ring(self.leg[side], to - 13, to + 1, turn_up, self.leg_skin[side], hem + 2.2)

    def skirt(self, colour, waist=272, to=178, flare=14., ease=3., opening=None, rows=5, skin=skirted):
        """Adds a skirt and returns its surface. With an `opening` in degrees it is the lower part of a coat, open in front."""
        def surface(angle, y, lift=0.):
            out = ease + flare * np.clip((waist - np.asarray(y, float)) / (waist - to), 0, 1) ** 1.1
            points = self.trunk(angle, np.maximum(y, 264), out + lift)
            points[..., 1] = y
            return points
        n, y = self.pick(22, 14), np.linspace(to, waist, rows + 1)[:, None]
        if opening is None:
            self.grid(surface(np.linspace(0, 360, n, endpoint=False)[None], y), colour, skin, start='flat', end='flat')
        else:
            angle = np.linspace(opening, 360 - opening, n)[None]
            self.grid(np.concatenate([surface(angle, y), surface(angle, y, -2.5)[:, ::-1]], 1), colour, skin, start='flat', end='flat')
        return surface

    def shoes(self, colour, sole='F4F4F0', shaft=None, toe=None, size=1.):
        size *= 1.02 if self.woman else 1.14
        # distance to the front: half width, height
        shape = [ (-19, 5, 9), (-16.5, 10, 18), (-8, 12.2, 24), (3, 12.4, 24), (14, 13, 19.5), (26, 14.4, 14.5), (37, 13.6, 12), (45, 9.5, 9),
            (48, 4, 6)]
        if not self.fine:
            shape = [shape[i] for i in (0, 1, 3, 5, 7, 8)]
        n = self.pick(12, 8)
        for side, s in SIDES:
            x, skin = self.skeleton.at[f'foot.{side}'][0], f'foot.{side}'
            a = np.linspace(0, 2 * np.pi, n, endpoint=False) + np.pi / n
            rows = [
                [(x + s * z * .05 + w * size * np.sign(np.sin(t)) * abs(np.sin(t)) ** .8, max(2.5, 3 + h * size * np.cos(t)), z * size) for t in a] for z,
                w, h in shape]
            tip = len(rows) - 3 if self.fine else len(rows) - 3
            self.grid(rows, [colour] * tip + [toe or colour] * 9, skin, start='flat', end='flat')
            outline = SOLE if self.fine else SOLE[::2]
            ring = np.array([(x + s * z * .05 + w * size, z * size) for z, w in outline] + [(x + s * z * .05 - w * size, z * size) for z, w in outline[::-1]])
            self.grid([np.column_stack([ring[:, 0], np.full(len(ring), y), ring[:, 1]]) for y in (.8, 5.2)], sole, skin, start='flat', end='flat')
            # The tread is visible at each step, because the player follows the hero.
            for z, wide, long in ((-8, 7.5, 7), (28, 10.5, 12)):
                a = np.linspace(0, 2 * np.pi, self.pick(12, 8), endpoint=False)
                pad = np.column_stack([x + s * z * .05 + wide * size * np.sin(a), np.full(len(a), .2), (z + long * np.cos(a)) * size])
                self.grid(pad[None], darken(sole), skin, start='flat', away_from=(x, 20, z))
            if shaft:
                self.tube(self.leg[side], shaft, 233, colour, self.leg_skin[side], ease=[(shaft, 5), (233, 3.6)], rows=3)

    # ---- hair and hats ----

    @staticmethod
    def hair(points):
        """Returns the bone weights of short hair: fixed on top of the head, and loose at the tips."""
        return shared(points, 'head', 'hair', .9 * smooth_step(470, 412, points[:, 1]))

    def long_hair(self, points):
        """Returns the bone weights of long hair. It is loose too, but lies on the back."""
        weights = self.weigh(points, ('chest', 'head', 14))
        free = .7 * smooth_step(450, 400, points[:, 1])[:, None]
        return weights * (1 - free) + free * self.weigh(points, 'hair')

    def hair_on_back(self, points):
        """Returns the bone weights of hair that follows the back, so that it doesn't sink into the back when the head is bent back."""
        weights = self.weigh(points, ('chest', 'head', 14))
        free = .7 * smooth_step(424, 384, points[:, 1])[:, None]
        return weights * (1 - free) + free * self.weigh(points, 'cloth')

    @staticmethod
    def flying(points):
        """Returns the bone weights of cloth that flies behind the shoulders."""
        return shared(points, 'chest', 'cloth', smooth_step(-22, -60, points[:, 2]))

    def shell(self, line, thick, colour, rows=None, tuck=-2., skin='head', crown=None, ragged=0., curls=0., strands=0, ribs=0):
        """Adds hair or a cap, from the top of the head down to `line`: pairs (round, rise) for one half, or for the whole range from -180 to 180.
        `thick` is a number, or pairs (round, lift). `crown` is the thickness at the top, which is low under a hat. `strands` is the number of strands, in
        two layers. `ragged` is the angle in degrees by which they hang lower at the sides and behind. `curls` is the height of tight curls, and `ribs` the
        number of ribs of a knitted cap."""
        n, rows = 2 * (strands or ribs) or self.pick(24, 16), rows or self.pick(8, 5)
        angle = np.linspace(-180, 180, n, endpoint=False)
        fat = self._round(thick, angle) if isinstance(thick, (list, tuple)) else np.full(n, float(thick))
        deep = np.clip(fat - 5, 0, 4 if strands else 1.5)    # the depth of the grooves; thin hair has only darker lines, because the head would be visible in grooves
        if strands:
            angle = angle + 25 / n * deep * np.sin(np.arange(n) * 7.3)           # so that the strands have different widths
        rim = self._round(line, angle)
        top = fat.mean() if crown is None else crown
        rim = rim - ragged * (np.arange(n) % 2 != (strands > 0)) * (np.abs(angle) > 70)
        points, tones = [], []
        for j, s in enumerate(np.linspace(0, 1, rows + 1)[1:]):
            groove = (np.arange(n) % 2 == (strands > 0 and s > .6)) * (strands + ribs > 0)
            lift = top + (fat - top) * smooth_step(0, .75, s) - deep * groove * min(1, s * 3)
            lift = lift * (1 if s < .99 else .8)
            curl = (-1) ** (np.arange(n) + j)
            lift = lift + curls * curl
            points.append(self.head(angle, 90 - s * (90 - rim), lift))
            tones.append(1 - .35 * groove - .35 * (curls > 0) * (curl < 0))
        points.append(self.head(angle, rim, tuck))
        self.grid(points, colour, skin, start=self.head(0, 90, top), end=None, away_from=(0, self.head.middle, 0), tones=[*tones, tones[-1]])

    def locks(self, colours, spots, wide=11., thick=4.5, lift=6.):
        """Adds broad strands over smooth hair: (round, rise of the root, rise of the tip, round of the tip)."""
        for i, (a, top, low, b) in enumerate(spots):
            u = np.array([0, .3, .62, .86, 1])
            points = self.head(a + (b - a) * u, top + (low - top) * u, lift + np.array([-2.5, .5, 1.2, 2, 4.5]))
            outward = self.head(a + (b - a) * .5, (top + low) / 2, 30) - self.head(a + (b - a) * .5, (top + low) / 2, 0)
            self.hose([(*p, w * wide, f * thick) for p, w, f in zip(points, (.5, .95, 1, .6, .06), (.5, 1, 1, .8, .1))], colours[i % len(colours)],
                self.hair, self.pick(8, 6), front=normalize(outward), steps=self.pick(2, 1))

    @staticmethod
    def _round(pairs, angle):
        a, v = np.array(pairs, float).T
        if a.min() >= 0:
            return PchipInterpolator(a, v)(np.abs(angle))
        return np.interp(angle, a, v, period=360)

    def beard(self, reach, top, colour, thick=6., low=-80, bumps=0., rows=None):
        """Adds a beard that extends `reach` degrees to each side. `top` is its upper edge, as pairs (round, rise)."""
        n, rows = self.pick(15, 9), rows or self.pick(6, 4)
        angle = np.linspace(-reach, reach, n)
        rim = self._round(top, angle)
        points = []
        for s in np.linspace(0, 1, rows + 1):
            lift = thick * np.sin(np.pi * np.clip(.12 + s * .8, 0, 1)) * np.cos(np.radians(angle) * 60 / reach) ** .5
            lift = lift + bumps * np.sin(angle * .35 + s * 8)
            lift[[0, -1]] = -2
            points.append(self.head(angle, rim + s * (low - rim), lift if 0 < s < 1 else -2.))
        self.grid(points, colour, 'head', wrap=False, away_from=(0, self.head.middle, -10))

    def moustache(self, colour, wide=13, drop=3., fat=3.2, curl=0.):
        for _, s in SIDES:
            tip = self.head.face(s * wide, -16 - drop + curl, 2)
            self.hose(
                [(*self.head.face(0, -15, 2.2), fat * .8), (*self.head.face(s * wide * .35, -15.5, 3), fat), (*self.head.face(s * wide * .75, -16.5 - drop * .5, 2.6), fat * .75), (*tip, .6)],
                colour, 'head', self.pick(8, 6), steps=self.pick(2, 1))

    def peak(self, colour, rise=14, reach=62, long=24, drop=6, lift=5., thick=1.8, turned=0):
        """Adds the stiff peak of a cap or visor."""
        angle = np.linspace(-reach, reach, self.pick(11, 7))
        out = long * np.cos(np.radians(angle) * 80 / reach) ** .6
        root = self.head(angle + turned, rise, lift - 2.5)
        a = np.radians(angle * .75 + turned)
        edge = root + np.column_stack([np.sin(a) * out, -drop * out / long, np.cos(a) * out])
        up = np.array([0, thick, 0])
        middle = (root + edge) / 2 + (0, 1.5, 0)
        self.grid(np.stack([root + up, middle + up, edge + up * .6, edge - up * .4, middle - up * .3, root - up], 1), colour, 'head', start='flat',
            end='flat')

    def fluffy(self, path, colour, tips, tufts=9):
        """Adds a thick ring or hat of fur along the points (height, radius), with tufts."""
        n = 2 * self.pick(tufts, tufts * 2 // 3)
        a = np.linspace(0, 2 * np.pi, n, endpoint=False)
        rows = [
            np.column_stack([r * (1 + .05 * (-1) ** (np.arange(n) + i)) * np.sin(a), y + 2 * (-1) ** (np.arange(n) + i), r * (1 + .05 * (-1) ** (np.arange(n) + i)) * np.cos(a)]) for i,
            (y, r) in enumerate(path)]
        self.grid(rows, [colour, tips], 'head', start='flat', end='flat')

    def brim(self, colour, rise=14, long=14, drop=3, lift=5., thick=2.4):
        """Adds the stiff brim of a hat."""
        angle = np.linspace(0, 360, self.sides(self.head), endpoint=False)
        root, a = self.head(angle, rise, lift - 3), np.radians(angle)
        edge = root + np.column_stack([np.sin(a) * long, np.full(len(a), -float(drop)), np.cos(a) * long])
        up = np.array([0, thick, 0])
        self.grid([root + up, edge + up * .7, edge - up * .3, root - up * .3], colour, 'head')

    def over_crown(self, tilt, colour, lift, width=4., reach=90, fat=1.6):
        """Adds a band over the head from ear to ear, tilted forward by `tilt` degrees. `lift` can have two values, for the top and for the ears."""
        t, tilt = np.radians(np.linspace(-reach, reach, self.pick(15, 9))), np.radians(tilt)
        x, y, z = np.sin(t), np.cos(t) * np.cos(tilt), np.cos(t) * np.sin(tilt)
        top, aside = np.broadcast_to(lift, 2)
        lift = top + (aside - top) * x ** 2
        points = self.head(np.degrees(np.arctan2(x, z)), np.degrees(np.arcsin(y)), lift)
        outward = self.head(np.degrees(np.arctan2(x, z)), np.degrees(np.arcsin(y)), lift + 1) - points
        along = np.gradient(points, axis=0)
        side = np.cross(along, outward)
        side /= np.linalg.norm(side, axis=1)[:, None]
        rows = [ np.array([p - s * width, p - s * width * .7 + o * fat, p + s * width * .7 + o * fat, p + s * width, p - o * 2]) for p, o,
            s in zip(points, outward, side)]
        self.grid(rows, colour, 'head', start='flat', end='flat')

    def cape(self, colour, lining, to=285, top=386, reach=100, out=30):
        """Adds a cape that hangs from the shoulders, slightly blown back."""
        def skin(points):
            return shared(points, 'chest', 'cloth', smooth_step(top - 8, to + 30, points[:, 1]))

        angle, y = np.linspace(reach, 360 - reach, self.pick(13, 8))[None], np.linspace(to, top, self.pick(7, 5))[:, None]
        away = (top - y) / (top - to)
        for tone, gap in ((colour, 0), (lining, -1.6)):
            lift = 3.5 + out * away ** 1.3 * np.sin(np.radians((angle - reach) * 90 / (180 - reach))) ** .5 + 2.5 * away * np.sin(np.radians(angle * 9)) + gap
            rows = self.trunk(angle, np.maximum(y, 300), lift)
            rows[..., 1] = y
            self.grid(rows, tone, skin, wrap=False, away_from=(0, 340, 0) if gap == 0 else (0, 340, -300))

    def glasses(self, colour, radius=11.5, fat=1.1, lift=4.5):
        for _, s in SIDES:
            a = np.linspace(0, 2 * np.pi, self.pick(15, 9))
            ring = self.head.face(s * 15.5 + radius * np.cos(a), radius * np.sin(a), lift)
            self.hose([(*p, fat) for p in ring], colour, 'head', self.pick(6, 4))
            self.hose([(*self.head.face(s * 27, 3, lift), fat), (*self.head(s * 66, 4, 2.5), fat), (*self.head(s * 90, 2, 2.5), fat)], colour, 'head',
                5)
        self.hose([(*self.head.face(x, 3, lift + 1.5), fat) for x in (-4.5, 0, 4.5)], colour, 'head', 5)

    def goggles(self, strap, rim, glass, rise=34, lift=8.):
        """Adds goggles on the forehead."""
        self.ring(self.head, rise - 5, rise + 5, strap, 'head', lift)
        ahead = normalize((0, .35, 1))
        for _, s in SIDES:
            at = self.head(s * 24, rise, lift - 2)
            for tone, way in ((rim, ((0, 13.5), (6, 14), (8, 11.5))), (glass, ((5, 11), (8.5, 10.4), (10, 6)))):
                self.hose([(*(at + ahead * w), r, r * .82) for w, r in way], tone, 'head', self.pick(14, 9), front=(0, 1, 0))

    def plait(self, path, colour, fat=8., end=None, skin=None):
        """Adds a plait: balls on alternating sides of a path."""
        skin = skin or self.long_hair
        path = smooth_path(np.array(path, float), self.pick(3, 2))
        for i, p in enumerate(path):
            r = fat * (1 - .35 * i / len(path))
            self.ball(p + ((-1) ** i * r * .28, 0, 0), (r, r * .95, r * .85), colour, skin, self.pick(8, 6), self.pick(4, 3))
        if end:
            self.ball(path[-1] - (0, fat * .8, 0), (fat * .75, 3, fat * .75), end, skin, 8, 4)
            self.ball(path[-1] - (0, fat * 1.6, 0), (fat * .5, fat, fat * .5), colour, skin, 7, 4)

    def buttons(self, surface, spots, colour, skin, size=2.6, lift=3.):
        for angle, y in spots:
            self.ball(surface(angle, y, lift), (size, size, size * .6), colour, skin, 7, 4)

    def strap(self, line, colour, width=4., lift=2.6, thick=1., skin=None):
        """Adds a band on the trunk, along the points (round, height)."""
        self.ribbon(self.trunk, [(a, y, width) for a, y in line], colour, skin or self.trunk_skin, lift, thick, self.pick(3, 2))

    def stripe(self, limbs, start, end, colour, angle=90, width=3., lift=3., skins=None):
        """Adds a stripe down the outside of both arms or legs. `lift` can be a range."""
        skins = skins or (self.arm_skin if limbs is self.arm else self.leg_skin)
        for side, _ in SIDES:
            n = self.pick(7, 5)
            self.ribbon(limbs[side], [(angle, t, width) for t in np.linspace(start, end, n)], colour, skins[side],
                np.linspace(*(lift if isinstance(lift, tuple) else (lift, lift)), n) - .8, .8, steps=1)
