"""Obstacles of the alleys, which have one lane, and the gates that end a run.

The obstacles use the coordinates of their parent objects: x along the alley, y towards the near wall, z up. The middle of the lane is at
y −0.4, and the walls are at 0.25 and −1.05."""
import math

import numpy as np

from glb import Part
from obstacles import place_on_both_sides, crate, stripes
from shapes import Shape, box, lathe, plate, rod, get_rotation_matrix
from thing import Thing, model

LANE = -0.4
TILT = math.radians(30)                     # a fallen ladder leans against the far wall …
FOOT = LANE + 0.28 / math.tan(TILT)         # … with its lower edge 0.28 above the lane


def to_quaternion(m):
    w = math.sqrt(max(0, 1 + m[0, 0] + m[1, 1] + m[2, 2])) / 2
    if w > 0.1:
        return np.array([(m[2, 1] - m[1, 2]) / (4 * w), (m[0, 2] - m[2, 0]) / (4 * w), (m[1, 0] - m[0, 1]) / (4 * w), w])
    i = int(np.argmax(np.diag(m)))
    j, k = (i + 1) % 3, (i + 2) % 3
    s = 2 * math.sqrt(1 + m[i, i] - m[j, j] - m[k, k])
    q = np.zeros(4)
    q[i], q[j], q[k], q[3] = s / 4, (m[j, i] + m[i, j]) / s, (m[k, i] + m[i, k]) / s, (m[k, j] - m[j, k]) / s
    return q


def create_fall_clips(name, frames):
    """Returns the clips `stand` and `fall` for the object `name`. Frames are (second, position, rotation matrix)."""
    turns = [to_quaternion(m) for _, _, m in frames]
    for i in range(1, len(turns)):
        if turns[i] @ turns[i - 1] < 0:
            turns[i] = -turns[i]
    fall = {'translation': [(t, tuple(p)) for t, p, _ in frames], 'rotation': [(t, tuple(q)) for (t, _, _), q in zip(frames, turns)]}
    stand = {what: [(0, keys[0][1]), (0.1, keys[0][1])] for what, keys in fall.items()}
    return Part(name, tuple(frames[0][1]), tuple(turns[0]), {'stand': stand, 'fall': fall})


def create_controller(name):
    """Returns a controller in which the object stands with `AnimVal` 0, and falls over with 1."""
    return f'''clips SingleLaneObjects/Models/{name}_falls
parameter AnimVal
parameter TimeVal 1
state Stands stand AnimVal=0
state Falls fall AnimVal=1
'''


def get_toppling_frames(width, length, ground, seconds, bounces):
    """The fall of a long thing that leans against the wall: it falls across the lane and turns onto its edge."""
    frames = []
    lean = math.radians(6)
    landed = 0.62
    for t in np.linspace(0, 1, 15):
        if t < landed:
            fall = (t / landed) ** 2.2
        else:
            since = (t - landed) / (1 - landed)
            fall = 1 - 0.10 * abs(math.sin(math.pi * bounces * since)) * (1 - since) ** 1.5
        angle = math.pi / 2 + lean - (math.pi / 2 + lean - TILT) * fall     # angle between the long side and the ground, towards the near wall at first
        long = np.array([0, -math.cos(angle), math.sin(angle)])
        over = np.array([0, math.sin(angle), math.cos(angle)])
        turn = min(1, fall * 1.15) * math.pi / 2
        broad = np.array([1, 0, 0]) * math.cos(turn) + over * math.sin(turn)
        foot = np.array([0, FOOT, ground]) + over * width / 2 * math.sin(turn)
        frames.append((round(t * seconds, 3), foot + long * length / 2, np.column_stack([broad, np.cross(long, broad), long])))
    return frames


def get_sliding_frames(ground):
    """The fall of a crate: it tips off its stack and slides into the lane."""
    size = 0.22
    keys = [(0, 0.12, size, 0), (0.12, 0.07, size + 0.015, 12), (0.25, -0.1, size * 0.95, 50), (0.38, -0.24, 0.02, 90), (0.45, -0.29, 0.035, 94), (0.52, -0.33, 0, 90), (0.66, -0.385, 0, 90), (0.8, LANE, 0, 90)]
    return [(t, np.array([0, y, ground + z + size / 2]), get_rotation_matrix(a, 0, 0)) for t, y, z, a in keys]


def get_rolling_frames(ground):
    """The fall of a barrel: it tips over and rolls half a turn."""
    frames = []
    for t, y, tip, roll, z in ((0, 0.1, 0, 0, 0.15), (0.12, 0.1, 25, 0, 0.172), (0.25, 0.09, 62, 0, 0.15), (0.35, 0.06, 90, 8, 0.11), (0.41, 0.0, 90, 30, 0.125),
                               (0.48, -0.07, 90, 62, 0.11), (0.62, -0.2, 90, 110, 0.11), (0.8, -0.34, 90, 155, 0.11), (1.0, LANE, 90, 180, 0.11)):
        frames.append((t, np.array([0, y, ground + z]), get_rotation_matrix(roll, 0, 0) @ get_rotation_matrix(0, tip, 0)))
    return frames


# ---------------------------------------------------------------- models: the long side along z, the wide one along x

def ladder():
    rails = [rod((x, 0, -0.65), (x, 0, 0.65), 0.018, 6).painted(paint) for x, paint in ((-0.14, 'sky'), (0.14, 'steel'))]
    rungs = [rod((-0.14, 0, z), (0.14, 0, z), 0.012, 5).painted('silver') for z in np.linspace(-0.54, 0.54, 8)]
    return model(Metal=sum(rails + rungs))


def plank():
    board = box(0.24, 1.3, 0.035, 0.006).at(y=-0.65)
    nails = sum(place_on_both_sides(plate([(x - 0.008, y), (x, y + 0.008), (x + 0.008, y), (x, y - 0.008)]), 0.036) for x in (-0.08, 0.08) for y in (-0.6, 0.6))
    edge = box(0.03, 1.302, 0.04, 0.006).at(x=-0.108, y=-0.651)
    return model(Wood=board.painted('wood').turned(x=90), Plain=edge.painted('sky').turned(x=90) + nails.painted('dark').turned(x=90))


def bamboo():
    """Three poles, tied together."""
    def pole(x, radius):
        joints = [(0, -0.65)]
        for z in np.linspace(-0.65, 0.65, 5)[:-1]:
            joints += [(radius, z, 'bamboo'), (radius * 0.9, z + 0.28, 'green'), (radius * 1.18, z + 0.305)]
        return lathe(joints + [(0, 0.65)], 6).turned(x=90).at(x)
    ropes = sum(box(0.25, 0.03, 0.075, 0.01).at(y=y) for y in (-0.4, 0.37)).painted('sky').turned(x=90)
    return model(Wood=pole(-0.078, 0.03) + pole(0, 0.032) + pole(0.08, 0.028), Cloth=ropes)


def keg():
    staves = lathe([(0, -0.15, 'wood'), (0.062, -0.15, 'white'), (0.088, -0.15, 'bark'), (0.1, -0.09), (0.103, -0.088, 'white'), (0.108, -0.055, 'bark'), (0.11, 0), (0.108, 0.055, 'white'), (0.103, 0.088, 'bark'), (0.1, 0.09), (0.088, 0.15, 'white'), (0.062, 0.15, 'wood'), (0, 0.15)], 14)
    return model(Wood=staves.turned(x=90))


def alley_thing(name, number, parts, size, frames, stack=''):
    """An alley obstacle. The root object extends into the lane, so that the robber reacts to it. The child with the same number moves, and is the one the hero hits."""
    place, turn = frames[0][1], frames[0][2]
    lean = math.degrees(math.atan2(turn[2, 1], turn[1, 1]))
    folder = 'SingleLaneObjects'
    number_list = lambda v: ','.join(f'{x:.4g}' for x in v)
    thing = Thing(f'{folder}/Prefabs/{name}', parts, 'tag=SingleLaneAIObj', root=str(number), bare=True, lines=[
        'box 0,-0.2,0.25 0.4,0.6,0.6 trigger',
        f'animator Controller/Obstacle_{number}',
        *([f'model {stack}'] if stack else []),
        f'object {number} tag=SingleLaneHeroObj at={number_list(place)} turn={lean:.4g},0,0',
        f'  model {folder}/Models/{name}',
        f'  box 0,0,0 {number_list(size)}'])
    thing.files[f'Controller/Obstacle_{number}.controller'] = create_controller(name)
    return [thing, Thing(f'{folder}/Models/{name}_falls', [create_fall_clips(str(number), frames)], only_model=True)]


# The final position of a box in the hand of a porter, at the end of his clips: its centre, and the directions and lengths of its own axes.
# In his coordinates the lane runs along x, its middle is at z 0.4, and y points up.
LIFTED = (0.002, 0.405, 0.387), ((21.3, 1.5, -77.1), (-67.5, -1.3, -18.7), (-1.6, 70.0, 0.9))
DROPPED = (0.024, 0.112, 0.375), ((21.9, 57.8, -50.8), (-66.3, 6.3, -21.4), (-11.5, 48.0, 49.7))


def hand_box(name, paint, held, height, size):
    """A box that two porters hold over the lane. Its model stays horizontal, independently of the rotation of the hand."""
    middle, axes = np.array(held[0]), np.array(held[1]).T
    inside = np.linalg.inv(axes)                  # from the coordinates of the lane to those of the hand
    local = lambda x, y, z: ','.join(f'{v:.6f}' for v in inside @ (np.array([x, y, z]) - middle))
    picture = crate(0.22, 0.2, 0.33, 0.03).painted(lambda x, y, z: paint if max(abs(x) / 0.11, abs(y - 0.1) / 0.1, abs(z) / 0.165) > 0.97 else 'wood').at(0, height, -LANE)
    moved = Shape((picture.points - middle) @ inside.T, picture.normals @ axes, picture.triangles, picture.paints)
    up = inside @ (0, 1, 0)
    tilt = math.degrees(math.atan2(up[0] * 80, up[2] * 70))
    field = lambda along: f'  box 0,0,0 {0.4 / 80:.5f},{along / 70:.5f},{0.9 / 70:.5f} trigger'
    return Thing(f'SingleLaneObjects/Prefabs/{name}', model(Wood=moved), 'tag=SingleLanePassingObj', lines=[
        f'box 0,0,0 {size[0] / 80:.6f},{size[1] / 70:.6f},{size[2] / 70:.6f}',
        f'object Count tag=SingleLaneAIPassingObj at={local(0, 0.45, -LANE)} turn=0,{tilt:.1f},0',
        field(0.3),
        f'object AIActionTrigger tag=SingleLaneAIPassingObj at={local(0, 0.45, -LANE)} turn=0,{tilt:.1f},0',
        field(2)])


# ---------------------------------------------------------------- gates

def end_gate(path, left, right):
    """A shutter in three parts that drops out of its box. The origin is its right edge, seen in the direction of the run."""
    width, middle = right - left, (left + right) / 2
    frame = Part('frame')
    posts = sum(box(0.08, 1.0, 0.12, 0.012).at(x) for x in (left + 0.04, right - 0.04)).painted('navy')
    head = box(width, 0.26, 0.13, 0.016).at(middle, 0.74).painted('navy')
    sign = place_on_both_sides(stripes(width - 0.2, 0.09, round(width * 7), ('yellow', 'black'), 0.6, 0.83), 0.13).at(middle)
    frame.add('Plain', posts + head + sign)
    parts = [frame]
    for i in range(3):
        leaf = box(width - 0.14, 0.25, 0.02, 0.005).painted('red' if i == 0 else 'steel')
        lines = sum(place_on_both_sides(plate([(-width / 2 + 0.08, y), (width / 2 - 0.08, y), (width / 2 - 0.08, y + 0.012), (-width / 2 + 0.08, y + 0.012)]), 0.02) for y in (0.08, 0.16)).painted('dark' if i else 'white')
        open_, shut, z = 0.742, i * 0.245, (i - 1) * 0.028
        drop = lambda part: (middle, open_ + (shut - open_) * part, z)
        keys = [(0, drop(0)), (0.1, drop(0.09)), (0.2, drop(0.34)), (0.28, drop(0.66)), (0.35, drop(1)), (0.41, drop(0.94)), (0.46, drop(1)), (0.5, drop(1))]
        parts.append(Part(f'leaf{i}', drop(0), clips={'close': {'translation': keys}}).add('Metal', leaf).add('Plain', lines))
    folder = path.split('/', 1)[0]
    return Thing(path, parts, 'tag=MissionFailedGate', boxes=[((middle, 0.5, 0), (width, 1, 0.1), '')], lines=[f'clips {folder}/Models/EndWall'])


def all_things():
    high, low = -0.01, -0.068            # the height of the ground, relative to the parent objects
    crates = 'SingleLaneObjects/Models/Box_stack'
    stack = Thing(crates, model(Wood=crate(0.25, 0.22, 0.25, 0.035).turned(x=90).at(y=0.12, z=low)), only_model=True)
    return [
        *alley_thing('Pipe_Ladder', 1901, ladder(), (0.32, 0.05, 1.3), get_toppling_frames(0.3, 1.3, high, 1.1, 1)),
        *alley_thing('Pipe_Plank', 1910, plank(), (0.24, 0.05, 1.3), get_toppling_frames(0.24, 1.3, low, 1.1, 1)),
        *alley_thing('Pipe_Bamboo', 1911, bamboo(), (0.24, 0.07, 1.3), get_toppling_frames(0.22, 1.3, low, 1.3, 2)),
        *alley_thing('Box', 1905, model(Wood=crate(0.25, 0.22, 0.22, 0.035, 'white').at(y=-0.11).turned(x=90)), (0.25, 0.22, 0.22), get_sliding_frames(low), crates),
        *alley_thing('Barrel', 1912, keg(), (0.22, 0.22, 0.3), get_rolling_frames(low)),
        stack,
        hand_box('HandBox_Lift', 'sky', LIFTED, 0.3, (0.25, 0.22, 0.2)),
        hand_box('HandBox_Drop', 'signal', DROPPED, 0.01, (0.153, 0.22, 0.153)),          # it stands on its edge in the coordinates of the hand
        end_gate('Objects/EndWall', -1.2, 0.4), end_gate('SingleLaneObjects/Prefabs/EndWall', -1.0, 0.3),
    ]
