"""Writes glTF binary files: people (one skinned mesh) and clips (the skeleton with its animations)."""
import json
import struct

import numpy as np

from skeleton import BONES, INDEX, PARENT, SCALE, to_quaternion

FLOAT, USHORT, UBYTE = 5126, 5123, 5121


class Glb:
    def __init__(self):
        self.data, self.json = bytearray(), {'asset': {'version': '2.0', 'generator': 'tools/people'}, 'bufferViews': [], 'accessors': []}

    def view(self, raw, **more):
        self.data += b'\0' * (-len(self.data) % 4)
        self.json['bufferViews'].append({'buffer': 0, 'byteOffset': len(self.data), 'byteLength': len(raw), **more})
        self.data += raw
        return len(self.json['bufferViews']) - 1

    def accessor(self, values, kind, component=FLOAT, bounds=False, normalized=False, **more):
        # Rounded, because otherwise values near zero would differ between processors.
        values = np.ascontiguousarray(np.round(values, 12) + 0, {FLOAT: '<f4', USHORT: '<u2', UBYTE: 'u1'}[component])
        entry = {'bufferView': self.view(values.tobytes(), **more), 'componentType': component, 'count': len(values), 'type': kind}
        if normalized:
            entry['normalized'] = True
        if bounds:
            flat = values.reshape(len(values), -1)
            entry |= {'min': flat.min(0).tolist(), 'max': flat.max(0).tolist()}
        self.json['accessors'].append(entry)
        return len(self.json['accessors']) - 1

    def bones(self, skeleton, first, scale=SCALE):
        """Returns the nodes of the skeleton, beginning with `Body`. `first` is the index of the first one."""
        nodes = [{'name': 'Body', 'scale': [scale] * 3, 'children': [first + 1]}]
        for bone in BONES:
            parent = PARENT[bone]
            axes = np.eye(3) if parent is None else skeleton.axes[parent]
            offset = skeleton.at[bone] - (0 if parent is None else skeleton.at[parent])
            node = {'name': bone, 'translation': (np.round(axes.T @ offset / 1000 / SCALE, 8) + 0).tolist(),
                    'rotation': (np.round(to_quaternion(axes.T @ skeleton.axes[bone]), 7) + 0).tolist()}
            children = [first + 1 + INDEX[b] for b in BONES if PARENT[b] == bone]
            nodes.append(node | ({'children': children} if children else {}))
        return nodes

    def save(self, path):
        self.json['buffers'] = [{'byteLength': len(self.data)}]
        text = json.dumps(self.json, separators=(',', ':')).encode()
        text += b' ' * (-len(text) % 4)
        self.data += b'\0' * (-len(self.data) % 4)
        with open(path, 'wb') as file:
            file.write(struct.pack('<4sII', b'glTF', 2, 28 + len(text) + len(self.data)))
            file.write(struct.pack('<I4s', len(text), b'JSON') + text + struct.pack('<I4s', len(self.data), b'BIN\0') + self.data)


def to_linear(tone):
    """Converts an sRGB value to a linear one, as models need it."""
    return np.where(tone <= .04045, tone / 12.92, ((tone + .055) / 1.055) ** 2.4)


def save_person(path, skeleton, mesh, picture, size=1.):
    """Writes a person. `size` scales both mesh and skeleton."""
    glb = Glb()
    weights = np.round(mesh['weights'], 12)              # so that equal weights are always sorted in the same order
    joints = np.argsort(-weights, axis=1, kind='stable')[:, :4]
    weights = np.take_along_axis(weights, joints, 1)
    weights /= weights.sum(1, keepdims=True)
    joints[weights == 0] = 0
    inverse = []
    for bone in BONES:
        axes = skeleton.axes[bone]
        m = np.eye(4)
        m[:3, :3] = axes.T / (SCALE * size)
        m[:3, 3] = -axes.T @ skeleton.at[bone] / 1000 / SCALE
        inverse.append(m.T.reshape(-1))
    small = len(mesh['points']) < 65536
    assert small
    attributes = { 'POSITION': glb.accessor(mesh['points'] / 1000 * size, 'VEC3', bounds=True, target=34962),
        'NORMAL': glb.accessor(mesh['normals'], 'VEC3', target=34962), 'TEXCOORD_0': glb.accessor(mesh['uv'], 'VEC2', target=34962),
        'COLOR_0': glb.accessor(np.column_stack([to_linear(mesh['tint']), np.ones(len(mesh['tint']))]) * 255 + .5, 'VEC4', UBYTE, normalized=True, target=34962),
        'JOINTS_0': glb.accessor(joints, 'VEC4', UBYTE, target=34962), 'WEIGHTS_0': glb.accessor(weights, 'VEC4', target=34962)}
    indices = glb.accessor(mesh['faces'].reshape(-1), 'SCALAR', USHORT, target=34963)
    primitive = {'attributes': attributes, 'indices': indices, 'material': 0}
    if 'distant faces' in mesh:
        primitive['extras'] = {'distantIndices': [glb.accessor(faces.reshape(-1), 'SCALAR', USHORT, target=34963) for faces in mesh['distant faces']]}
    glb.json |= { 'scene': 0, 'scenes': [{'nodes': [0, 1]}],
        'nodes': [{'name': 'Person', 'mesh': 0, 'skin': 0}, *glb.bones(skeleton, 1, SCALE * size)],
        'meshes': [{'name': 'Person', 'primitives': [primitive]}],
        'skins': [{'joints': [2 + i for i in range(len(BONES))], 'skeleton': 1, 'inverseBindMatrices': glb.accessor(np.array(inverse), 'MAT4')}],
        'materials': [{'name': 'Plain_person', 'pbrMetallicRoughness': {'baseColorTexture': {'index': 0}, 'metallicFactor': 0, 'roughnessFactor': .9}}],
        'textures': [{'source': 0, 'sampler': 0}], 'samplers': [{'magFilter': 9729, 'minFilter': 9987, 'wrapS': 33071, 'wrapT': 33071}],
        'images': [{'name': 'palette', 'mimeType': 'image/png', 'bufferView': glb.view(picture)}]}
    glb.save(path)


def save_clips(path, skeleton, clips):
    """Writes clips, given as {name: Baked}. The node `Root` only moves in clips that move the whole figure."""
    glb = Glb()
    animations, times = [], {}

    def time(values):
        key = tuple(np.round(values, 6))
        if key not in times:
            times[key] = glb.accessor(np.array(values), 'SCALAR', bounds=True)
        return times[key]

    for name, baked in clips.items():
        channels, samplers = [], []
        for (bone, what), values in baked.tracks.items():
            still = np.abs(values - values[0]).max() < 1e-6
            keys, values = (baked.times[[0, -1]], values[[0, -1]]) if still else (baked.times, values)
            samplers.append(
                {'input': time(keys), 'output': glb.accessor(values, 'VEC4' if what == 'rotation' else 'VEC3'), 'interpolation': 'LINEAR'})
            node = {'Root': 0, 'Body': 1}.get(bone, 2 + INDEX.get(bone, 0))
            channels.append({'sampler': len(samplers) - 1, 'target': {'node': node, 'path': what}})
        animations.append({'name': name, 'channels': channels, 'samplers': samplers})
    glb.json |= { 'scene': 0, 'scenes': [{'nodes': [0]}], 'nodes': [{'name': 'Root', 'children': [1]}, *glb.bones(skeleton, 1)],
        'animations': animations}
    glb.save(path)
