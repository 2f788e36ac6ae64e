"""Turns tables of key poses into clips.

A pose names bones and their angles: one number bends (x), three are (x, y, z); see `skeleton.turn`. What a pose doesn't
name comes from what the figure does anyway: it stands, walks or runs. `up`, `forward`, `side` move the hip, in metres
of a figure 1.75 m tall. `step_L`, `step_R` set a foot at (side, up, forward[, heel up in degrees]) from where it stands.
`touch_L`, `touch_R` put a hand on the body: (bone, side, up, front) in thousandths of a unit from that bone's joint, without
a bone from where he stands;
`elbow_L`, `elbow_R` say where the elbow points then. `stretch` makes the whole figure taller from the ground up, and
thinner: .1 by a tenth; below 0 it is squashed.
"""
from dataclasses import dataclass, field

import numpy as np
from scipy.interpolate import CubicSpline

from skeleton import ANKLE, ARM_OUT, BONES, FACES, HIP, PARENT, SCALE, SHIN, THIGH, Skeleton, angles, pose, quaternion, turn, unit

METRE = 487 / 1.75
RATE = 30
UPPER, PALM = 62., 72.                                       # shoulder to elbow, elbow to palm
FIGURE = Skeleton()
_ = None                                                     # in a pose: keep what the gait does

MOVING = [b for b in BONES if not b.endswith('_end') and b not in FACES]
SLOT = {bone: slice(3 * i, 3 * i + 3) for i, bone in enumerate(MOVING)}
SLOT |= { name: slice(3 * (len(MOVING) + i), 3 * (len(MOVING) + i) + 3) for i,
    name in enumerate(('Body', 'move', 'root', 'root_turn', 'step_L', 'step_R', 'planted', 'heel', 'stretch', 'wind'))}
WIDTH = 3 * (len(MOVING) + 10)


@dataclass
class Pose:
    gait: str
    parts: dict = field(default_factory=dict)

    def __or__(self, other):
        return Pose(self.gait, self.parts | (other.parts if isinstance(other, Pose) else other))

    def but(self, **parts):
        return Pose(self.gait, self.parts | _names(parts))


def _names(parts):
    return {(k[:-2] + '.' + k[-1] if k.endswith(('_L', '_R')) and not k.startswith(('step', 'touch', 'elbow')) else k): v for k, v in parts.items()}


def stand(**parts):
    return Pose('stand', _names(parts))


def run(**parts):
    return Pose('run', _names(parts))


def walk(**parts):
    return Pose('walk', _names(parts))


def mirrored(p):
    """The same pose with left and right exchanged."""
    def other(name):
        return name[:-1] + {'L': 'R', 'R': 'L'}[name[-1]] if name[-1] in 'LR' and name[-2] in '._' else name

    def flip(name, v):
        if name == 'side':
            return -v
        if name.startswith('touch'):
            return (other(v[0]), -v[1], *v[2:])
        if isinstance(v, tuple):
            return (-v[0], *v[1:]) if name.startswith(('step', 'elbow')) else tuple(a if a is None or i == 0 else -a for i, a in enumerate(v))
        return v
    return Pose(p.gait, {other(k): flip(k, v) for k, v in p.parts.items()})


def unflipped(x, y, z):
    """A limb that swings past a quarter turn goes on bending, where `angles` would turn it round instead.
    Only so can a pose change one angle, or a clip go from one pose to the next."""
    if abs(y) + abs(z) > 180:
        return (180 if x > 0 else -180) - x, y - np.sign(y) * 180, z - np.sign(z) * 180
    return x, y, z


# ---- legs that reach for a place ----

def reach(hip, joint, ankle, ahead, foot):
    """Two bones from the hip joint to the ankle, knee to the front. Gives the three leg rotations in the figure's axes."""
    way = ankle - joint
    far = min(np.linalg.norm(way), (THIGH + SHIN) * .998)
    down = unit(way)
    ahead = unit(ahead - down * (ahead @ down))
    half = np.arccos(far / (THIGH + SHIN))
    bone = down * np.cos(half) + ahead * np.sin(half)
    front = ahead * np.cos(half) - down * np.sin(half)
    thigh = np.column_stack([np.cross(-bone, front), -bone, front])
    knee = turn(np.degrees(2 * half))
    return hip.T @ thigh, knee, (thigh @ knee).T @ foot


class Gait:
    """A cycle made from the way of one ankle: (phase, to the front, height, heel up); phase 0 is the touch-down.
    The other foot follows half a cycle later. Lengths in thousandths of a unit, as in `skeleton`. The hip rises and falls
    by `rise`, `sink` below the height of who stands, and `sway` to both sides; `soft` is the stretch that goes with it."""

    def __init__(self, seconds, touch_down, ankle, upper, rise, sink, sway=0, soft=0, wind=0):
        def aside(phase):                                    # over the foot that stands
            return sway * np.cos(2 * np.pi * (phase - touch_down - .05))

        self.seconds = seconds
        path = np.array(ankle, float)
        path = CubicSpline(np.append(path[:, 0], path[0, 0] + 1), np.vstack([path[:, 1:], path[0, 1:]]), bc_type='periodic')
        count = 240
        self.table = np.zeros((count, WIDTH))
        for i in range(count):
            phase = i / count
            row = self.table[i]
            for bone, value in upper(phase).items():
                row[SLOT[bone]] = value
            lift = sink + rise * -np.cos(4 * np.pi * (phase - touch_down - .05))
            row[SLOT['move']] = aside(phase) / METRE, lift / METRE, 0
            row[SLOT['stretch'].start] = soft * -np.cos(4 * np.pi * (phase - touch_down - .03))
            row[SLOT['wind'].start] = wind
            hip = turn(*row[SLOT['hip']])
            for side, s, delay in (('L', 1, 0), ('R', -1, .5)):
                forward, height, heel = path((phase - touch_down - delay) % 1)
                joint = np.array([aside(phase), HIP + lift, 0]) + hip @ (FIGURE.at[f'thigh.{side}'] - FIGURE.at['hip'])
                out = 15 + .2 * max(0, height - 30)            # a foot off the ground swings out, past the other leg
                thigh, knee, foot = reach(hip, joint, np.array([s * out, height, forward]), np.array([s * .16, 0, 1.]), turn(heel))
                row[SLOT[f'thigh.{side}']] = unflipped(*angles(thigh))
                row[SLOT[f'shin.{side}']] = np.degrees(np.arccos(np.clip(knee[1, 1], -1, 1))), 0, 0
                row[SLOT[f'foot.{side}']] = angles(foot)

    def at(self, phase):
        f = phase % 1 * len(self.table)
        i, u = int(f), f % 1
        return self.table[i % len(self.table)] * (1 - u) + self.table[(i + 1) % len(self.table)] * u


def _running(phase):
    """Upper body of the run, made to be seen from behind: elbows stand out, shoulders turn and tip against the hip, so
    his outline is another one in every picture. The left foot comes down at phase .117."""
    c = np.cos(2 * np.pi * (phase - .13))                    # 1: left foot in front, so the left arm is back
    late = np.cos(2 * np.pi * (phase - .21))
    bounce = np.cos(4 * np.pi * (phase - .2))
    nod = np.cos(4 * np.pi * (phase - .27))                  # the head follows the trunk a little later
    sway = np.sin(2 * np.pi * (phase - .17 + .25))          # the hip sinks on the side of the swinging leg
    return { 'hip': (10, 8 * sway, -13 * c), 'spine': (6 + 2 * bounce, -5 * sway, 10 * c), 'chest': (8 + 2 * bounce, -12 * sway, 19 * c),
        'neck': (-5, 3 * sway, -6 * c), 'head': (-13 - 5 * nod, 7 * sway, -9 * c),
        'upper_arm.L': (4 + 56 * c, -46 + 4 * c, 10 - 8 * c), 'upper_arm.R': (4 - 56 * c, 46 + 4 * c, -10 - 8 * c),
        'forearm.L': (-100 + 22 * late, 0, -12), 'forearm.R': (-100 - 22 * late, 0, 12), 'hand.L': (-10, 0, 0), 'hand.R': (-10, 0, 0)}


def _walking(phase):
    c, late = np.cos(2 * np.pi * (phase - .04)), np.cos(2 * np.pi * (phase - .1))
    return { 'hip': (2, 0, -5 * c), 'spine': (1, 0, 3 * c), 'chest': (1, 0, 7 * c), 'head': (-2, 0, -4 * c), 'upper_arm.L': (24 * c + 2, -8, 0),
        'upper_arm.R': (-24 * c + 2, 8, 0), 'forearm.L': (-22 + 11 * late, 0, 0), 'forearm.R': (-22 - 11 * late, 0, 0)}


# The ball of the foot is on the ground for a tenth of the run: a body that moves 3.5 units a second leaves it no longer.
GAITS = {
    'run': Gait(.60, .117, [(0, 90, 23.5, 4), (.03, 17, 24.5, 6), (.06, -42, 31, 16), (.1, -76, 62, 56), (.17, -88, 122, 94), (.29, -82, 168, 102), (.41, -42, 162, 70), (.53, 34, 138, 30),
                             (.66, 104, 86, 4), (.79, 124, 62, -10), (.92, 124, 50, -10)], _running, 15, -16, sway=7, soft=.022, wind=1),
    'walk': Gait(1.05, .04, [(0, 97, 27, -16), (.08, 63, 20, -2), (.2, 13, 20, 0), (.32, -37, 20, 2), (.44, -86, 24, 14), (.54, -120, 36, 36), (.62, -130, 52, 54), (.74, -62, 56, 46), (.86, 40, 36, 10), (.95, 94, 32, -14)],
                 _walking, 4, -9),
}
LEVEL = .38                                                  # of the run, where shoulders and hip are square
STAND = np.zeros(WIDTH)
for _side, _s in (('L', 1), ('R', -1)):
    STAND[SLOT[f'upper_arm.{_side}']] = 2, -_s * 9, 0
    STAND[SLOT[f'forearm.{_side}']] = -16, 0, 0


def solve(row):
    """Rotations by bone, hip's way, turn of `Body`, and the way and turn of the whole figure."""
    turns = {bone: turn(*row[SLOT[bone]]) for bone in MOVING}
    for side, s in (('L', 1), ('R', -1)):                     # at no angle an arm hangs; the rest pose holds it out
        x, y, z = row[SLOT[f'upper_arm.{side}']]
        turns[f'upper_arm.{side}'] = turn(x, y + s * ARM_OUT, z)
        out = turn(0, -s * ARM_OUT, 0)
        for bone in ('forearm', 'hand'):
            turns[f'{bone}.{side}'] = out @ turns[f'{bone}.{side}'] @ out.T
    move = row[SLOT['move']] * METRE
    for n, (side, s) in enumerate((('L', 1), ('R', -1))):
        weight = row[SLOT['planted'].start + n]
        if weight < .001:
            continue
        hip = turns['hip']
        joint = FIGURE.at['hip'] + move + hip @ (FIGURE.at[f'thigh.{side}'] - FIGURE.at['hip'])
        ankle = np.array([s * 25, ANKLE, 0]) + row[SLOT[f'step_{side}']] * METRE
        out = turn(0, 0, s * 12)
        ahead = unit(out @ np.array([0, 0, 1.]) * 2 + hip @ np.array([0, 0, 1.]))
        planted = reach(hip, joint, ankle, ahead, out @ turn(row[SLOT['heel'].start + n]))
        for bone, rotation in zip(('thigh', 'shin', 'foot'), planted):
            turns[f'{bone}.{side}'] = between(turns[f'{bone}.{side}'], rotation, weight)
    for side in 'LR':
        keep_above_ground(turns, move, side)
    keep_hands_above_ground(turns, move)
    return turns, move, turn(*row[SLOT['Body']]), row[SLOT['root']] * 1000, turn(*row[SLOT['root_turn']])


def keep_above_ground(turns, move, side):
    """Bends a leg whose foot would sink into the road."""
    hip = turns['hip']
    thigh = hip @ turns[f'thigh.{side}']
    shin = thigh @ turns[f'shin.{side}']
    foot = shin @ turns[f'foot.{side}']
    joint = FIGURE.at['hip'] + move + hip @ (FIGURE.at[f'thigh.{side}'] - FIGURE.at['hip'])
    ankle = joint - thigh[:, 1] * THIGH - shin[:, 1] * SHIN
    sunk = -min((ankle + foot @ np.array(sole))[1] for sole in ((0, -ANKLE, -18), (0, -ANKLE, 34)))
    if sunk > .5 and joint[1] > 25:
        knee = thigh[:, 2] + shin[:, 2]
        for bone, rotation in zip(('thigh', 'shin', 'foot'), reach(hip, joint, ankle + (0, sunk, 0), knee, foot)):
            turns[f'{bone}.{side}'] = rotation


def lay_hand(chest, start, goal, elbow):
    """An arm from the shoulder to a goal for the palm, its elbow towards a side. Gives the arm's rotation, as if it hung
    at rest, and the bend of the elbow in degrees."""
    way = goal - start
    far = np.clip(np.linalg.norm(way), PALM - UPPER + 3, UPPER + PALM - .5)
    along = unit(way)
    point = unit(elbow - along * (along @ elbow))
    near = (far ** 2 + UPPER ** 2 - PALM ** 2) / (2 * far)
    joint = along * near + point * np.sqrt(max(0, UPPER ** 2 - near ** 2))
    arm, fore = unit(joint), unit(along * far - joint)
    front = unit(fore - arm * (fore @ arm))
    return chest.T @ np.column_stack([np.cross(-arm, front), -arm, front]), np.degrees(np.arccos(np.clip(arm @ fore, -1, 1)))


def grasp(row, side, bone, x, y, z, elbow=None):
    """Angles of an arm whose palm lies at a place on the body."""
    turns, move, *_more = solve(row)
    placed = pose(FIGURE, turns, move)
    s = 1 if side == 'L' else -1
    rotation, joint = placed[bone] if bone else (np.eye(3), 0)
    chest = placed[f'shoulder.{side}'][0]
    arm, bend = lay_hand(chest, placed[f'upper_arm.{side}'][1], joint + rotation @ np.array([x, y, z]), chest @ unit(elbow or (s * .8, -.5, -.45)))
    x, y, z = angles(arm)
    if abs(y) + abs(z) > 180:                                # the same rotation, told the other way round
        x, y, z = (180 if x > 0 else -180) - x, y - np.sign(y) * 180, z - np.sign(z) * 180
    return (x, y, z), (-bend, 0, 0)


def keep_hands_above_ground(turns, move):
    placed = pose(FIGURE, turns, move)
    for side, s in (('L', 1), ('R', -1)):
        rotation, wrist = placed[f'hand.{side}']
        palm = wrist + rotation @ unit(FIGURE.at[f'hand.{side}_end'] - FIGURE.at[f'hand.{side}']) * (PALM - 58)
        start = placed[f'upper_arm.{side}'][1]
        if palm[1] > 12 or start[1] < 20:
            continue
        elbow = placed[f'forearm.{side}'][1] - start + (0, 25, 0)
        out = turn(0, -s * ARM_OUT, 0)
        arm, bend = lay_hand(placed[f'shoulder.{side}'][0], start, np.array([palm[0], 12, palm[2]]), elbow)
        turns[f'upper_arm.{side}'], turns[f'forearm.{side}'] = arm @ out.T, out @ turn(-bend) @ out.T


# ---- clips ----

@dataclass
class Clip:
    """Key poses at their seconds. The gait under them reaches its start at `meets` seconds, so that the run that follows
    goes on without a stumble."""
    seconds: float
    keys: list
    loop: bool = False
    meets: float = 0.
    leans: bool = False                                      # tells only how it departs from the run, whatever the stride
    moods: list = field(default_factory=lambda: [(0, 'glad')])      # his face, from that second on

    def face(self, t):
        return [mood for since, mood in self.moods if since <= t + 1e-6][-1]

    def key(self, i, t):
        """The row of numbers that key stands for at this moment: its angles over the gait's."""
        at, p = self.keys[i]
        row = STAND if p.gait == 'stand' else GAITS[p.gait].at(LEVEL if self.leans else (t - self.meets) / GAITS[p.gait].seconds)
        row = row.copy()
        lean = row[SLOT['hip'].start]
        for name, value in p.parts.items():
            if name in ('side', 'up', 'forward'):
                row[SLOT['move'].start + ('side', 'up', 'forward').index(name)] += value
                continue
            if name.startswith(('touch', 'elbow')):
                continue
            if name.startswith('step'):
                foot = 'LR'.index(name[-1])
                row[SLOT['planted'].start + foot] = 1
                row[SLOT['heel'].start + foot] = value[3] if len(value) > 3 else 0
                value = value[:3]
            keep = _ if p.gait != 'stand' else 0
            for j, v in enumerate(value if isinstance(value, tuple) else (value, keep, keep)):
                if v is not None:
                    row[SLOT[name].start + j] = v
        if p.gait != 'stand':                                # whoever bends in the run still runs on legs below him
            for side in 'LR':
                if f'thigh.{side}' not in p.parts:
                    row[SLOT[f'thigh.{side}'].start] -= row[SLOT['hip'].start] - lean
        for side in 'LR':
            if f'touch_{side}' in p.parts:
                row[SLOT[f'upper_arm.{side}']], row[SLOT[f'forearm.{side}']] = grasp(row, side, *p.parts[f'touch_{side}'],
                    p.parts.get(f'elbow_{side}'))
        return row

    def rows(self, t):
        """The pose at a moment: a soft curve through the keys that never swings past them."""
        times = [k[0] for k in self.keys]
        i = max(0, min(len(times) - 2, int(np.searchsorted(times, t, 'right')) - 1))
        a, b = self.key(i, t), self.key(i + 1, t)
        for before, after in ((a, b), (b, a)):               # a foot that lifts keeps its place until it is off the ground
            for n, name in enumerate(('step_L', 'step_R')):
                if before[SLOT['planted'].start + n] == 0:
                    before[SLOT[name]] = after[SLOT[name]]
        span = times[i + 1] - times[i]
        slope = (b - a) / span
        start, end = np.zeros(WIDTH), np.zeros(WIDTH)
        if i > 0 or self.loop:
            j, length = (i - 1, times[i] - times[i - 1]) if i > 0 else (len(times) - 2, times[-1] - times[-2])
            start = gentle((a - self.key(j, t)) / length, slope)
        if i + 2 < len(times) or self.loop:
            j, length = (i + 2, times[i + 2] - times[i + 1]) if i + 2 < len(times) else (1, times[1] - times[0])
            end = gentle(slope, (self.key(j, t) - b) / length)
        u = (t - times[i]) / span
        return a + span * (u * (1 - u) ** 2 * start - u * u * (1 - u) * end) + (b - a) * u * u * (3 - 2 * u)

    def pose(self, t):
        return solve(self.rows(t))

    def placed(self, t):
        """Where the bones are, the whole figure's way included."""
        turns, move, body, root, heading = self.pose(t)
        placed = pose(FIGURE, turns, move, body)
        turned, hip = placed['hip']
        tall, grow = self.stretch(t)
        grown = turned @ np.diag(grow) @ turned.T
        return {bone: (heading @ r, heading @ (grown @ (p - hip) + hip * (1, tall, 1)) + root) for bone, (r, p) in placed.items()}

    def stretch(self, t):
        """How much higher the hip stands at a moment, and by what the figure grows along the hip's axes."""
        s = self.rows(t)[SLOT['stretch'].start]
        return 1 + s, np.array([1 - s * .6, 1 + s, 1 - s * .6])

    def bake(self):
        count = int(np.ceil(self.seconds * RATE - 1e-6))
        times = np.append(np.arange(count) / RATE, self.seconds)
        tracks = {(bone, 'rotation'): [] for bone in ('Body', *MOVING)} | {('hip', 'translation'): []}
        roots, headings, sizes = [], [], []
        level, height, *_more = solve(GAITS['run'].at(LEVEL))
        for t in times:
            turns, move, body, root, heading = self.pose(t)
            if self.leans:
                turns, move = {bone: rotation @ level[bone].T for bone, rotation in turns.items()}, move - height
            tracks['Body', 'rotation'].append(quaternion(body))
            for bone, rotation in turns.items():
                parent = _parent_axes(bone)
                tracks[bone, 'rotation'].append(quaternion(parent.T @ rotation @ FIGURE.axes[bone]))
            tall, grow = (1, np.ones(3)) if self.leans else self.stretch(t)
            tracks['hip', 'translation'].append((FIGURE.at['hip'] + move) * (1, tall, 1) / 1000 / SCALE)
            sizes.append(grow)
            roots.append(root / 1000)
            headings.append(quaternion(heading))
        if np.abs(roots).max() > 1e-6 or np.abs(np.array(headings) - headings[0]).max() > 1e-6:
            tracks['Root', 'translation'], tracks['Root', 'rotation'] = roots, headings
        if np.abs(np.array(sizes) - 1).max() > 1e-6:
            tracks['hip', 'scale'] = sizes
        if not self.leans:
            for loose in LOOSE:
                tracks[loose.bone, 'rotation'] = [quaternion(_parent_axes(loose.bone).T @ r @ FIGURE.axes[loose.bone]) for r in loose.follow(self, times)]
            for face in FACES:
                tracks[face, 'scale'] = [[1. if self.face(t) == face else .001] * 3 for t in times]
        for (bone, what), values in tracks.items():
            values = np.array(values)
            if what == 'rotation':
                for i in range(1, len(values)):
                    if values[i] @ values[i - 1] < 0:
                        values[i] *= -1
            tracks[bone, what] = values
        return Baked(times, tracks)


@dataclass
class Loose:
    """Something that hangs on a bone by a soft spring: it stays behind when that moves, and swings on when it stops."""
    bone: str
    weight: tuple                                            # where its weight hangs, from the joint
    beats: float                                             # swings a second, if left alone
    lifted: float                                            # by the wind of the run, in degrees
    damping = .28
    most = 34.                                               # degrees

    def follow(self, clip, times):
        """Its turns at the clip's moments."""
        before = .6                                          # so long it has swung already when the clip begins
        span = np.arange(0 if clip.loop else -before, clip.seconds - 1e-6, 1 / 60)
        rows = [clip.key(0, t) if t < 0 else clip.rows(t) for t in span]
        where, heading = [], []
        for row in rows:
            turns, move, body, *_more = solve(row)
            rotation, joint = pose(FIGURE, turns, move, body)[self.bone]
            heading.append(rotation)
            where.append(joint + rotation @ np.array(self.weight))
        if clip.loop:
            way = CubicSpline(np.append(span, clip.seconds), [*where, where[0]], bc_type='periodic')
        else:
            way = CubicSpline(span, where)
        pull, step, beat = way.derivative(2), 1 / 240, 2 * np.pi * self.beats
        left, speed, behind = np.zeros(3), np.zeros(3), {}
        rounds = 5 if clip.loop else 1
        moments = np.arange(span[0], clip.seconds + step, step)
        for _round in range(rounds):
            for t in moments[:-1] if clip.loop else moments:
                speed = speed + (-pull(t) - 2 * self.damping * beat * speed - beat ** 2 * left) * step
                left = left + speed * step
                behind[round(t / step)] = left
        arm, out = np.array(self.weight, float), []
        lively = np.array([2.2, 1, 1])                       # to the sides, where the player sees it
        for t in times:
            i = min(len(span) - 1, int(np.searchsorted(span, t - 1e-6)))
            place = round((t % clip.seconds if clip.loop else t) / step)
            away = heading[i if t < clip.seconds or not clip.loop else 0].T @ (behind.get(place, left) * lively)
            angle = np.degrees(np.cross(arm, away) / (arm @ arm)) + (self.lifted * rows[i][SLOT['wind'].start], 0, 0)
            angle *= self.most / (self.most + np.linalg.norm(angle))
            out.append(turn(max(angle[0], -4), -angle[2], angle[1]))
        return out


LOOSE = Loose('hair', (0, -80, -40), 3.1, 12), Loose('cloth', (0, -40, -80), 2.4, 6)


@dataclass
class Baked:
    times: np.ndarray
    tracks: dict


def _parent_axes(bone):
    return np.eye(3) if PARENT[bone] is None else FIGURE.axes[PARENT[bone]]


def gentle(before, after):
    """Slope at a key: none at a turning point, else between the slopes on both sides."""
    product = before * after
    return np.where(product > 0, 2 * product / np.where(product > 0, before + after, 1), 0)


def between(a, b, weight):
    """Part of the way from one rotation to another."""
    if weight > .999:
        return b
    p, q = quaternion(a), quaternion(b)
    q = q if p @ q > 0 else -q
    x, y, z, w = unit(p * (1 - weight) + q * weight)
    return np.array([[1 - 2 * (y * y + z * z), 2 * (x * y - z * w), 2 * (x * z + y * w)], [2 * (x * y + z * w), 1 - 2 * (x * x + z * z), 2 * (y * z - x * w)],
                     [2 * (x * z - y * w), 2 * (y * z + x * w), 1 - 2 * (x * x + y * y)]])


def once(seconds, *keys, meets=0.):
    return Clip(seconds, list(keys), meets=meets)


def leaning(seconds, *keys):
    """Lies over the run."""
    return Clip(seconds, list(keys), leans=True)


def loop(seconds, *keys, meets=0.):
    """Closes by itself: the last pose is the first."""
    return Clip(seconds, [*keys, (seconds, keys[0][1])], loop=True, meets=meets)
