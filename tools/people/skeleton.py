"""The skeleton, which all people share.

Lengths are in thousandths of a scene unit (a person is 487 high). x is the figure's left, y up, and z its front.
Only the widths of shoulders and hips differ between people. The heights are the same, so that every clip fits everybody.
"""
import numpy as np

FACES = ('glad', 'hurt', 'sad', 'strained')                 # each has its own mouth, brows and lids; clips scale all but one to 0
LIDS = 'lids'                                               # the closed eyes of a blink; clips scale them to 0 the rest of the time
SCALE = 20          # scale of the node `Body`, so the units of the bones are 1/20
ARM_OUT = 45        # angle of the arms in the rest pose, in degrees
KNEE, ANKLE, HIP = 135, 20, 250
THIGH = SHIN = 115

PARENT = {
    'hip': None, 'spine': 'hip', 'chest': 'spine', 'neck': 'chest', 'head': 'neck', 'head_end': 'head',
    **{f'{bone}.{side}': parent + (f'.{side}' if parent not in ('chest', 'hip') else '')
       for side in 'LR'
       for bone, parent in (('shoulder', 'chest'), ('upper_arm', 'shoulder'), ('forearm', 'upper_arm'), ('hand', 'forearm'),
                            ('thigh', 'hip'), ('shin', 'thigh'), ('foot', 'shin'))},
    'hand.L_end': 'hand.L', 'hand.R_end': 'hand.R',
    **{face: 'head' for face in (*FACES, LIDS)},
    'hair': 'head', 'cloth': 'chest',                        # loose parts: hair; scarves and capes
}
BONES = list(PARENT)
INDEX = {name: i for i, name in enumerate(BONES)}

# Heads, hands and feet are larger than the scripts describe them, so that faces and gestures are visible from a distance: the bones of each part, and its factor.
LARGER = [(('head', 'hair', *FACES, LIDS), 1.2)] + [((f'{part}.{side}',), size) for part, size in (('hand', 1.17), ('foot', 1.1)) for side in 'LR']
CHIN = np.array([0, 399., 0])


def normalize(v):
    return np.asarray(v, float) / np.linalg.norm(v)


class Skeleton:
    """The positions of the joints in the rest pose, and the axes of each bone."""

    def __init__(self, shoulder=43, hip=22, arm=1.0):
        a = np.radians(ARM_OUT)
        at = {'hip': (0, HIP, 0), 'spine': (0, 287, 0), 'chest': (0, 330, 0), 'neck': (0, 400, 0), 'head': (0, 410, 0), 'head_end': (0, 487, 0),
            **{face: (0, 440, 0) for face in (*FACES, LIDS)}, 'hair': (0, 441, 1), 'cloth': (0, 392, -16)}
        for side, s in (('L', 1), ('R', -1)):
            down = np.array([s * np.sin(a), -np.cos(a), 0])
            top = np.array([s * shoulder, 374, 0.])
            at |= {f'shoulder.{side}': (s * 12, 384, 0), f'upper_arm.{side}': top, f'forearm.{side}': top + down * 62 * arm,
                   f'hand.{side}': top + down * 120 * arm, f'hand.{side}_end': top + down * 154 * arm,
                   f'thigh.{side}': (s * hip, HIP, 0), f'shin.{side}': (s * hip, KNEE, 0), f'foot.{side}': (s * hip, ANKLE, 0)}
        self.at = {name: np.array(p, float) for name, p in at.items()}
        self.axes = {name: self._axes(name) for name in BONES}

    def tip(self, bone):
        following = {'hip': 'spine', 'spine': 'chest', 'chest': 'neck', 'neck': 'head', 'head': 'head_end'}
        for a, b in (('shoulder', 'upper_arm'), ('upper_arm', 'forearm'), ('forearm', 'hand'), ('thigh', 'shin'), ('shin', 'foot')):
            following |= {f'{a}.{s}': f'{b}.{s}' for s in 'LR'}
        if bone.startswith('foot'):
            return self.at[bone] + (0, -14, 38)
        if bone in ('hair', 'cloth', LIDS, *FACES):
            return self.at[bone] + (0, 40, 0)
        if bone.startswith('hand'):
            return self.at[bone[:6] + '_end']
        return self.at[following[bone]]

    def _axes(self, bone):
        """Returns the axes of a bone as columns. y is along the bone, and z to the front (for feet: up)."""
        if bone.endswith('_end'):
            return self._axes(PARENT[bone])
        y = normalize(self.tip(bone) - self.at[bone])
        towards = np.array([0, 1., 0] if bone.startswith('foot') else [0, 0, 1.])
        z = normalize(towards - y * (towards @ y))
        return np.column_stack([np.cross(y, z), y, z])


def angles_to_rotation(x=0, y=0, z=0):
    """Returns the rotation for the angles of the clip tables, in degrees: x bends forward (limbs: back), y tilts to the left, z turns to the left."""
    (sx, cx), (sy, cy), (sz, cz) = ((np.sin(np.radians(a)), np.cos(np.radians(a))) for a in (x, -y, z))
    about_x = np.array([[1, 0, 0], [0, cx, -sx], [0, sx, cx]])
    about_front = np.array([[cy, -sy, 0], [sy, cy, 0], [0, 0, 1]])
    about_up = np.array([[cz, 0, sz], [0, 1, 0], [-sz, 0, cz]])
    return about_up @ about_x @ about_front


def rotation_to_angles(m):
    """Returns the angles for a rotation, the inverse of `angles_to_rotation`. x is between -90 and 90 degrees."""
    return np.degrees([np.arcsin(np.clip(-m[1, 2], -1, 1)), -np.arctan2(m[1, 0], m[1, 1]), np.arctan2(m[0, 2], m[2, 2])])


def to_quaternion(m):
    """Returns the quaternion (x, y, z, w) of a rotation matrix."""
    w = np.sqrt(max(0, 1 + m[0, 0] + m[1, 1] + m[2, 2])) / 2
    if w > .1:
        return np.array([m[2, 1] - m[1, 2], m[0, 2] - m[2, 0], m[1, 0] - m[0, 1], 4 * w * w]) / (4 * w)
    i = int(np.argmax(np.diag(m)))
    j, k = (i + 1) % 3, (i + 2) % 3
    r = np.sqrt(max(1e-12, 1 + m[i, i] - m[j, j] - m[k, k]))
    q = np.zeros(4)
    q[i], q[j], q[k], q[3] = r / 2, (m[j, i] + m[i, j]) / (2 * r), (m[k, i] + m[i, k]) / (2 * r), (m[k, j] - m[j, k]) / (2 * r)
    return q


def enlarge(skeleton, points, weights):
    """Returns the points of a figure with a larger head, larger hands and larger feet. Chin, wrists and soles keep their places."""
    points = points.copy()
    for bones, size in LARGER:
        centre = CHIN if bones[0] == 'head' else skeleton.at[bones[0]] * (1, 0 if bones[0].startswith('foot') else 1, 1)
        points += (points - centre) * (size - 1) * weights[:, [INDEX[bone] for bone in bones]].sum(1)[:, None]
    return points


def place_bones(skeleton, turns, move=(0, 0, 0), body=None):
    """Returns the position of each bone: {bone: (rotation relative to the rest pose, position of its joint)}."""
    body = np.eye(3) if body is None else body
    placed = {}
    for bone in BONES:
        parent, own = PARENT[bone], turns.get(bone)
        if parent is None:
            placed[bone] = (body @ own, body @ (skeleton.at[bone] + move))
        else:
            rotation, joint = placed[parent]
            placed[bone] = (rotation if own is None else rotation @ own, joint + rotation @ (skeleton.at[bone] - skeleton.at[parent]))
    return placed
