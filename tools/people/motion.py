"""Converts tables of key poses to clips.

A pose contains the angles of bones: one number bends the bone (x), three are (x, y, z); see `skeleton.turn`. Bones that a pose doesn't contain
follow the gait: the figure stands, walks or runs. `up`, `forward`, `side` move the hip, in metres for a figure of 1.75 m. `step_L`, `step_R` place a
foot at (side, up, forward[, angle of the heel in degrees]), relative to its standing position. `touch_L`, `touch_R` place a hand at
(bone, side, up, front), in thousandths of a unit from the joint of this bone, or from the figure's position without a bone. `elbow_L`, `elbow_R` are
then the directions of the elbows. `stretch` makes the whole figure taller and thinner (.1: by 10 %), or shorter and thicker if it is negative.
"""
from dataclasses import dataclass, field

import numpy as np
from scipy.interpolate import CubicSpline

from skeleton import ANKLE, ARM_OUT, BONES, CHIN, FACES, HIP, LARGER, LIDS, PARENT, SCALE, SHIN, THIGH, Skeleton, rotation_to_angles, place_bones, to_quaternion, angles_to_rotation, normalize

METRE = 487 / 1.75
RATE = 30
BLINK = .11                                                  # seconds for which the eyes are closed
UPPER, PALM = 62., 72.                                       # lengths from shoulder to elbow, and from elbow to palm
FIGURE = Skeleton()
_ = None                                                     # used in poses: keeps the value of the gait

MOVING = [b for b in BONES if not b.endswith('_end') and b not in (*FACES, LIDS)]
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


def mirror_pose(p):
    """Returns the mirrored pose."""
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


def get_equivalent_angles(x, y, z):
    """Returns equivalent angles whose x can be greater than 90 degrees. `rotation_to_angles` would change y and z instead, so that it would not be possible to
    change a single angle, or to interpolate between two poses."""
    if abs(y) + abs(z) > 180:
        return (180 if x > 0 else -180) - x, y - np.sign(y) * 180, z - np.sign(z) * 180
    return x, y, z


# ---- inverse kinematics of the legs ----

def reach_with_leg(hip, joint, ankle, ahead, foot):
    """Returns the rotations of thigh, lower leg and foot, in the axes of the figure, so that the ankle reaches its position. The knee points forward."""
    way = ankle - joint
    far = min(np.linalg.norm(way), (THIGH + SHIN) * .998)
    down = normalize(way)
    ahead = normalize(ahead - down * (ahead @ down))
    half = np.arccos(far / (THIGH + SHIN))
    bone = down * np.cos(half) + ahead * np.sin(half)
    front = ahead * np.cos(half) - down * np.sin(half)
    thigh = np.column_stack([np.cross(-bone, front), -bone, front])
    knee = angles_to_rotation(np.degrees(2 * half))
    return hip.T @ thigh, knee, (thigh @ knee).T @ foot


class Gait:
    """A walking or running cycle, defined by the path of one ankle: (phase, distance to the front, height, angle of the heel). Phase 0 is the moment at
    which the foot touches the ground. The other foot follows half a cycle later. Lengths are in thousandths of a unit, as in `skeleton`. The hip moves up and
    down by `rise`, is `sink` lower than when standing, and moves by `sway` to both sides. `soft` is the stretch of the body in this rhythm."""

    def __init__(self, seconds, touch_down, ankle, upper, rise, sink, sway=0, soft=0, wind=0):
        def aside(phase):                                    # towards the foot on the ground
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
            hip = angles_to_rotation(*row[SLOT['hip']])
            for side, s, delay in (('L', 1, 0), ('R', -1, .5)):
                forward, height, heel = path((phase - touch_down - delay) % 1)
                joint = np.array([aside(phase), HIP + lift, 0]) + hip @ (FIGURE.at[f'thigh.{side}'] - FIGURE.at['hip'])
                out = 15 + .2 * max(0, height - 30)            # a foot in the air moves outwards, so that it passes the other leg
                thigh, knee, foot = reach_with_leg(hip, joint, np.array([s * out, height, forward]), np.array([s * .16, 0, 1.]), angles_to_rotation(heel))
                row[SLOT[f'thigh.{side}']] = get_equivalent_angles(*rotation_to_angles(thigh))
                row[SLOT[f'shin.{side}']] = np.degrees(np.arccos(np.clip(knee[1, 1], -1, 1))), 0, 0
                row[SLOT[f'foot.{side}']] = rotation_to_angles(foot)

    def at(self, phase):
        f = phase % 1 * len(self.table)
        i, u = int(f), f % 1
        return self.table[i % len(self.table)] * (1 - u) + self.table[(i + 1) % len(self.table)] * u


def _running(phase):
    """Returns the pose of the upper body while running. It is designed for the view from behind: the shoulders turn and tilt against the hip, and each
    hand swings from beside the shoulder to far behind the hip, so that the outline changes clearly. The hands stay below the ears, because the runner
    would otherwise seem to hold a phone. The left foot touches the ground at phase .117."""
    c = np.cos(2 * np.pi * (phase - .13))                    # 1: the left foot is in front and the left arm behind
    late, trailing = np.cos(2 * np.pi * (phase - .15)), np.cos(2 * np.pi * (phase - .24))      # forearms and hands follow the upper arms
    bounce = np.cos(4 * np.pi * (phase - .2))
    nod = np.cos(4 * np.pi * (phase - .27))                  # the head follows the trunk with a short delay
    sway = np.sin(2 * np.pi * (phase - .17 + .25))          # the hip is lower on the side of the leg in the air
    return { 'hip': (10, 8 * sway, -13 * c), 'spine': (6 + 2 * bounce, -5 * sway, 10 * c), 'chest': (8 + 2 * bounce, -12 * sway, 19 * c),
        'neck': (-5, 3 * sway, -6 * c), 'head': (-13 - 5 * nod, 7 * sway, -9 * c),
        'upper_arm.L': (2 + 42 * c, -44 + 2 * c, -6 * c), 'upper_arm.R': (2 - 42 * c, 44 + 2 * c, -6 * c),
        'forearm.L': (-68 + 20 * late, 0, 18 - 10 * late), 'forearm.R': (-68 - 20 * late, 0, -18 - 10 * late),
        'hand.L': (-10 + 14 * trailing, 0, 0), 'hand.R': (-10 - 14 * trailing, 0, 0)}


def _walking(phase):
    c, late = np.cos(2 * np.pi * (phase - .04)), np.cos(2 * np.pi * (phase - .1))
    return { 'hip': (2, 0, -5 * c), 'spine': (1, 0, 3 * c), 'chest': (1, 0, 7 * c), 'head': (-2, 0, -4 * c), 'upper_arm.L': (24 * c + 2, -8, 0),
        'upper_arm.R': (-24 * c + 2, 8, 0), 'forearm.L': (-22 + 11 * late, 0, 0), 'forearm.R': (-22 - 11 * late, 0, 0)}


# The ball of the foot is only on the ground for a tenth of the cycle, because the body moves at 3.5 units per second.
# To make the stride longer, multiply the second number of each point and the duration by the same factor. The clips `run` and `flee` in clips.py must last
# as long as the cycle.
GAITS = {
    'run': Gait(.60, .117, [(0, 90, 23.5, 4), (.03, 17, 24.5, 6), (.06, -42, 31, 16), (.1, -76, 62, 56), (.17, -88, 122, 94), (.29, -82, 168, 102), (.41, -42, 162, 70), (.53, 34, 138, 30),
                             (.66, 104, 86, 4), (.79, 124, 62, -10), (.92, 124, 50, -10)], _running, 15, -16, sway=7, soft=.022, wind=1),
    'walk': Gait(1.05, .04, [(0, 97, 27, -16), (.08, 63, 20, -2), (.2, 13, 20, 0), (.32, -37, 20, 2), (.44, -86, 24, 14), (.54, -120, 36, 36), (.62, -130, 52, 54), (.74, -62, 56, 46), (.86, 40, 36, 10), (.95, 94, 32, -14)],
                 _walking, 4, -9),
}
LEVEL = .38                                                  # the phase of the run at which shoulders and hip are not turned
STAND = np.zeros(WIDTH)
for _side, _s in (('L', 1), ('R', -1)):
    STAND[SLOT[f'upper_arm.{_side}']] = 2, -_s * 9, 0
    STAND[SLOT[f'forearm.{_side}']] = -16, 0, 0


def solve_pose(row):
    """Returns the rotations of the bones, the movement of the hip, the rotation of `Body`, and the movement and rotation of the whole figure."""
    turns = {bone: angles_to_rotation(*row[SLOT[bone]]) for bone in MOVING}
    for side, s in (('L', 1), ('R', -1)):                     # an arm without an angle hangs down, but in the rest pose it points outwards
        x, y, z = row[SLOT[f'upper_arm.{side}']]
        turns[f'upper_arm.{side}'] = angles_to_rotation(x, y + s * ARM_OUT, z)
        out = angles_to_rotation(0, -s * ARM_OUT, 0)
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
        out = angles_to_rotation(0, 0, s * 12)
        ahead = normalize(out @ np.array([0, 0, 1.]) * 2 + hip @ np.array([0, 0, 1.]))
        planted = reach_with_leg(hip, joint, ankle, ahead, out @ angles_to_rotation(row[SLOT['heel'].start + n]))
        for bone, rotation in zip(('thigh', 'shin', 'foot'), planted):
            turns[f'{bone}.{side}'] = interpolate_rotation(turns[f'{bone}.{side}'], rotation, weight)
    for side in 'LR':
        keep_above_ground(turns, move, side)
    keep_hands_above_ground(turns, move)
    return turns, move, angles_to_rotation(*row[SLOT['Body']]), row[SLOT['root']] * 1000, angles_to_rotation(*row[SLOT['root_turn']])


def keep_above_ground(turns, move, side):
    """Bends a leg if its foot would be below the road."""
    hip = turns['hip']
    thigh = hip @ turns[f'thigh.{side}']
    shin = thigh @ turns[f'shin.{side}']
    foot = shin @ turns[f'foot.{side}']
    joint = FIGURE.at['hip'] + move + hip @ (FIGURE.at[f'thigh.{side}'] - FIGURE.at['hip'])
    ankle = joint - thigh[:, 1] * THIGH - shin[:, 1] * SHIN
    sunk = -min((ankle + foot @ np.array(sole))[1] for sole in ((0, -ANKLE, -18), (0, -ANKLE, 34)))
    if sunk > .5 and joint[1] > 25:
        knee = thigh[:, 2] + shin[:, 2]
        for bone, rotation in zip(('thigh', 'shin', 'foot'), reach_with_leg(hip, joint, ankle + (0, sunk, 0), knee, foot)):
            turns[f'{bone}.{side}'] = rotation


def lay_hand(chest, start, goal, elbow):
    """Returns the rotation of an arm (relative to a hanging one) and the angle of the elbow in degrees, so that the palm reaches its goal.
    `elbow` is the direction of the elbow."""
    way = goal - start
    far = np.clip(np.linalg.norm(way), PALM - UPPER + 3, UPPER + PALM - .5)
    along = normalize(way)
    point = normalize(elbow - along * (along @ elbow))
    near = (far ** 2 + UPPER ** 2 - PALM ** 2) / (2 * far)
    joint = along * near + point * np.sqrt(max(0, UPPER ** 2 - near ** 2))
    arm, fore = normalize(joint), normalize(along * far - joint)
    front = normalize(fore - arm * (fore @ arm))
    return chest.T @ np.column_stack([np.cross(-arm, front), -arm, front]), np.degrees(np.arccos(np.clip(arm @ fore, -1, 1)))


def reach_with_hand(row, side, bone, x, y, z, elbow=None):
    """Returns the angles of an arm whose palm touches a point of the body."""
    turns, move, *_more = solve_pose(row)
    placed = place_bones(FIGURE, turns, move)
    s = 1 if side == 'L' else -1
    rotation, joint = placed[bone] if bone else (np.eye(3), 0)
    if bone == 'head':                                       # the surface of the enlarged head
        x, y, z = (np.array([x, y, z]) + FIGURE.at['head'] - CHIN) * LARGER[0][1] + CHIN - FIGURE.at['head']
    chest = placed[f'shoulder.{side}'][0]
    arm, bend = lay_hand(chest, placed[f'upper_arm.{side}'][1], joint + rotation @ np.array([x, y, z]), chest @ normalize(elbow or (s * .8, -.5, -.45)))
    x, y, z = rotation_to_angles(arm)
    if abs(y) + abs(z) > 180:                                # uses the equivalent smaller angles
        x, y, z = (180 if x > 0 else -180) - x, y - np.sign(y) * 180, z - np.sign(z) * 180
    return (x, y, z), (-bend, 0, 0)


def keep_hands_above_ground(turns, move):
    placed = place_bones(FIGURE, turns, move)
    for side, s in (('L', 1), ('R', -1)):
        rotation, wrist = placed[f'hand.{side}']
        palm = wrist + rotation @ normalize(FIGURE.at[f'hand.{side}_end'] - FIGURE.at[f'hand.{side}']) * (PALM - 58)
        start = placed[f'upper_arm.{side}'][1]
        if palm[1] > 12 or start[1] < 20:
            continue
        elbow = placed[f'forearm.{side}'][1] - start + (0, 25, 0)
        out = angles_to_rotation(0, -s * ARM_OUT, 0)
        arm, bend = lay_hand(placed[f'shoulder.{side}'][0], start, np.array([palm[0], 12, palm[2]]), elbow)
        turns[f'upper_arm.{side}'], turns[f'forearm.{side}'] = arm @ out.T, out @ angles_to_rotation(-bend) @ out.T


# ---- clips ----

@dataclass
class Clip:
    """Key poses with their times in seconds. The gait below them reaches the beginning of its cycle at `meets` seconds, so that the following run
    continues smoothly."""
    seconds: float
    keys: list
    loop: bool = False
    meets: float = 0.
    leans: bool = False                                      # contains only the difference to the run, and fits any phase of it
    moods: list = field(default_factory=lambda: [(0, 'glad')])      # the expression of the face, with the second at which it begins
    blinks: tuple = ()                                       # the seconds at which the eyes close for a moment

    def face(self, t):
        return [mood for since, mood in self.moods if since <= t + 1e-6][-1]

    def key(self, i, t):
        """Returns the values of a key pose at a moment: its own angles, and those of the gait for all others."""
        p = self.keys[i][1]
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
        if p.gait != 'stand':                                # the legs of the gait stay below the body, even if the body bends
            for side in 'LR':
                if f'thigh.{side}' not in p.parts:
                    row[SLOT[f'thigh.{side}'].start] -= row[SLOT['hip'].start] - lean
        for side in 'LR':
            if f'touch_{side}' in p.parts:
                row[SLOT[f'upper_arm.{side}']], row[SLOT[f'forearm.{side}']] = reach_with_hand(row, side, *p.parts[f'touch_{side}'],
                    p.parts.get(f'elbow_{side}'))
        return row

    def rows(self, t):
        """Returns the pose at a moment, on a smooth curve through the keys that never exceeds them."""
        times = [k[0] for k in self.keys]
        i = max(0, min(len(times) - 2, int(np.searchsorted(times, t, 'right')) - 1))
        a, b = self.key(i, t), self.key(i + 1, t)
        for before, after in ((a, b), (b, a)):               # a foot that is raised keeps its position until it has left the ground
            for n, name in enumerate(('step_L', 'step_R')):
                if before[SLOT['planted'].start + n] == 0:
                    before[SLOT[name]] = after[SLOT[name]]
        span = times[i + 1] - times[i]
        slope = (b - a) / span
        start, end = np.zeros(WIDTH), np.zeros(WIDTH)
        if i > 0 or self.loop:
            j, length = (i - 1, times[i] - times[i - 1]) if i > 0 else (len(times) - 2, times[-1] - times[-2])
            start = get_slope((a - self.key(j, t)) / length, slope)
        if i + 2 < len(times) or self.loop:
            j, length = (i + 2, times[i + 2] - times[i + 1]) if i + 2 < len(times) else (1, times[1] - times[0])
            end = get_slope(slope, (self.key(j, t) - b) / length)
        u = (t - times[i]) / span
        return a + span * (u * (1 - u) ** 2 * start - u * u * (1 - u) * end) + (b - a) * u * u * (3 - 2 * u)

    def pose(self, t):
        return solve_pose(self.rows(t))

    def placed(self, t):
        """Returns the positions of the bones, including the movement of the whole figure."""
        turns, move, body, root, heading = self.pose(t)
        placed = place_bones(FIGURE, turns, move, body)
        turned, hip = placed['hip']
        tall, grow = self.stretch(t)
        grown = turned @ np.diag(grow) @ turned.T
        return {bone: (heading @ r, heading @ (grown @ (p - hip) + hip * (1, tall, 1)) + root) for bone, (r, p) in placed.items()}

    def stretch(self, t):
        """Returns the additional height of the hip at a moment, and the scale of the figure along the axes of the hip."""
        s = self.rows(t)[SLOT['stretch'].start]
        return 1 + s, np.array([1 - s * .6, 1 + s, 1 - s * .6])

    def bake(self):
        count = int(np.ceil(self.seconds * RATE - 1e-6))
        times = np.append(np.arange(count) / RATE, self.seconds)
        tracks = {(bone, 'rotation'): [] for bone in ('Body', *MOVING)} | {('hip', 'translation'): []}
        roots, headings, sizes = [], [], []
        level, height, *_more = solve_pose(GAITS['run'].at(LEVEL))
        for t in times:
            turns, move, body, root, heading = self.pose(t)
            if self.leans:
                turns, move = {bone: rotation @ level[bone].T for bone, rotation in turns.items()}, move - height
            tracks['Body', 'rotation'].append(to_quaternion(body))
            for bone, rotation in turns.items():
                parent = _parent_axes(bone)
                tracks[bone, 'rotation'].append(to_quaternion(parent.T @ rotation @ FIGURE.axes[bone]))
            tall, grow = (1, np.ones(3)) if self.leans else self.stretch(t)
            tracks['hip', 'translation'].append((FIGURE.at['hip'] + move) * (1, tall, 1) / 1000 / SCALE)
            sizes.append(grow)
            roots.append(root / 1000)
            headings.append(to_quaternion(heading))
        if np.abs(roots).max() > 1e-6 or np.abs(np.array(headings) - headings[0]).max() > 1e-6:
            tracks['Root', 'translation'], tracks['Root', 'rotation'] = roots, headings
        if np.abs(np.array(sizes) - 1).max() > 1e-6:
            tracks['hip', 'scale'] = sizes
        if not self.leans:
            for loose in LOOSE:
                tracks[loose.bone, 'rotation'] = [to_quaternion(_parent_axes(loose.bone).T @ r @ FIGURE.axes[loose.bone]) for r in loose.follow(self, times)]
            for face in FACES:
                tracks[face, 'scale'] = [[1. if self.face(t) == face else .001] * 3 for t in times]
            tracks[LIDS, 'scale'] = [[1. if any(0 <= t - blink < BLINK for blink in self.blinks) else .001] * 3 for t in times]
        for (bone, what), values in tracks.items():
            values = np.array(values)
            if what == 'rotation':
                for i in range(1, len(values)):
                    if values[i] @ values[i - 1] < 0:
                        values[i] *= -1
            tracks[bone, what] = values
        return Baked(times, tracks)


@dataclass
class SwingingPart:
    """A loose part, such as hair, that is connected to a bone by a soft spring. It lags behind movements of the bone, and continues to swing after them."""
    bone: str
    weight: tuple                                            # centre of mass, relative to the joint
    beats: float                                             # natural frequency in swings per second
    lifted: float                                            # angle in degrees by which the wind raises it while running
    damping = .28
    most = 34.                                               # maximum angle in degrees

    def follow(self, clip, times):
        """Returns the rotations for the times of a clip."""
        before = .6                                          # seconds that are simulated before the clip begins
        span = np.arange(0 if clip.loop else -before, clip.seconds - 1e-6, 1 / 60)
        rows = [clip.key(0, t) if t < 0 else clip.rows(t) for t in span]
        where, heading = [], []
        for row in rows:
            turns, move, body, *_more = solve_pose(row)
            rotation, joint = place_bones(FIGURE, turns, move, body)[self.bone]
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
        lively = np.array([2.2, 1, 1])                       # more sideways, because that is visible from behind
        for t in times:
            i = min(len(span) - 1, int(np.searchsorted(span, t - 1e-6)))
            place = round((t % clip.seconds if clip.loop else t) / step)
            away = heading[i if t < clip.seconds or not clip.loop else 0].T @ (behind.get(place, left) * lively)
            angle = np.degrees(np.cross(arm, away) / (arm @ arm)) + (self.lifted * rows[i][SLOT['wind'].start], 0, 0)
            angle *= self.most / (self.most + np.linalg.norm(angle))
            out.append(angles_to_rotation(max(angle[0], -4), -angle[2], angle[1]))
        return out


LOOSE = SwingingPart('hair', (0, -80, -40), 3.1, 12), SwingingPart('cloth', (0, -40, -80), 2.4, 6)


@dataclass
class Baked:
    times: np.ndarray
    tracks: dict


def _parent_axes(bone):
    return np.eye(3) if PARENT[bone] is None else FIGURE.axes[PARENT[bone]]


def get_slope(before, after):
    """Returns the slope of the curve at a key: 0 at a turning point, otherwise a value between the slopes on both sides."""
    product = before * after
    return np.where(product > 0, 2 * product / np.where(product > 0, before + after, 1), 0)


def interpolate_rotation(a, b, weight):
    """Interpolates between two rotations."""
    if weight > .999:
        return b
    p, q = to_quaternion(a), to_quaternion(b)
    q = q if p @ q > 0 else -q
    x, y, z, w = normalize(p * (1 - weight) + q * weight)
    return np.array([[1 - 2 * (y * y + z * z), 2 * (x * y - z * w), 2 * (x * z + y * w)], [2 * (x * y + z * w), 1 - 2 * (x * x + z * z), 2 * (y * z - x * w)],
                     [2 * (x * z - y * w), 2 * (y * z + x * w), 1 - 2 * (x * x + y * y)]])


def once(seconds, *keys, meets=0.):
    return Clip(seconds, list(keys), meets=meets)


def leaning(seconds, *keys):
    """Returns a clip that is played over the run."""
    return Clip(seconds, list(keys), leans=True)


def loop(seconds, *keys, meets=0.):
    """Returns a clip that can be repeated: its last pose is the first one."""
    return Clip(seconds, [*keys, (seconds, keys[0][1])], loop=True, meets=meets)
