"""Writes models as .glb files. Shapes have the game's left-handed coordinates, but the files are right-handed, so x is mirrored here."""
import json
import struct

import numpy as np

from shapes import normalize


def to_linear_colour(colour):
    """Converts 'F7931E' to linear colours, as a model file needs them."""
    channels = [int(colour[i:i + 2], 16) / 255 for i in (0, 2, 4)]
    return [round(c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4, 5) for c in channels] + [1]


class Part:
    """A part of a model that can move separately. A model without moving parts has one.
    Clips are {name: {'translation' | 'rotation' | 'scale': [(second, value)]}}, with rotations as quaternions (x, y, z, w)."""

    def __init__(self, name='', at=(0, 0, 0), turn=(0, 0, 0, 1), clips=None):
        self.name, self.at, self.turn, self.clips = name, at, turn, clips or {}
        self.shapes = {}

    def add(self, surface, *shapes):
        """Adds shapes with a surface. The surfaces are those of the town: Plain, Metal, Wood, Glass, Light …"""
        for shape in shapes:
            self.shapes[surface] = self.shapes[surface] + shape if surface in self.shapes else shape
        return self

    def triangles(self):
        return sum(len(s.triangles) for s in self.shapes.values())


def write_model(path, parts, palette):
    data, views, accessors, meshes, nodes, materials = bytearray(), [], [], [], [], []

    def store(values, kind, code, component, target=None, bounds=False):
        # Rounded, because otherwise values near zero would differ between processors.
        values = np.ascontiguousarray(np.round(values, 12) + 0, code)
        while len(data) % 4:
            data.append(0)
        views.append({'buffer': 0, 'byteOffset': len(data), 'byteLength': values.nbytes, **({'target': target} if target else {})})
        data.extend(values.tobytes())
        accessor = {'bufferView': len(views) - 1, 'componentType': component, 'count': len(values), 'type': kind}
        if bounds:
            flat = values.reshape(len(values), -1)
            accessor |= {'min': flat.min(0).tolist(), 'max': flat.max(0).tolist()}
        accessors.append(accessor)
        return len(accessors) - 1

    def material(surface, paint):
        name = f'{surface}_{paint}'
        if name not in [m['name'] for m in materials]:
            materials.append({'name': name, 'pbrMetallicRoughness': {'baseColorFactor': to_linear_colour(palette[paint]), 'metallicFactor': 0, 'roughnessFactor': 0.7}})
        return [m['name'] for m in materials].index(name)

    for part in parts:
        node = {'name': part.name}
        if any(part.at):
            node['translation'] = [float(v) for v in np.array(part.at) * (-1, 1, 1)]
        if any(part.turn[:3]):
            node['rotation'] = [float(v) for v in np.array(part.turn) * (1, -1, -1, 1)]
        if part.shapes:
            primitives = []
            for surface, whole in part.shapes.items():
                for paint in dict.fromkeys(whole.paints):
                    used, triangles = np.unique(whole.triangles[whole.paints == paint], return_inverse=True)
                    triangles = triangles.reshape(-1, 3)
                    points, normals = whole.points[used] * (-1, 1, 1), whole.normals[used] * (-1, 1, 1)
                    a, b, c = (points[triangles[:, i]] for i in range(3))
                    across = np.cross(b - a, c - a)
                    flat = np.linalg.norm(across, axis=1) < 1e-14
                    inside_out = np.sum(across * normals[triangles].sum(1), 1) < 0
                    triangles[inside_out] = triangles[inside_out][:, ::-1]
                    attributes = {'POSITION': store(points, 'VEC3', '<f4', 5126, 34962, bounds=True), 'NORMAL': store(normalize(normals), 'VEC3', '<f4', 5126, 34962)}
                    if whole.uv.any():
                        attributes['TEXCOORD_0'] = store(whole.uv[used], 'VEC2', '<f4', 5126, 34962)
                    primitives.append({'attributes': attributes, 'indices': store(triangles[~flat].reshape(-1), 'SCALAR', '<u2', 5123, 34963), 'material': material(surface, paint)})
            meshes.append({'name': part.name, 'primitives': primitives})
            node['mesh'] = len(meshes) - 1
        nodes.append(node)

    clips = {}
    for i, part in enumerate(parts):
        for name, tracks in part.clips.items():
            clip = clips.setdefault(name, {'name': name, 'samplers': [], 'channels': []})
            for what, keys in tracks.items():
                mirror = {'translation': (-1, 1, 1), 'rotation': (1, -1, -1, 1), 'scale': (1, 1, 1)}[what]
                clip['samplers'].append({'input': store([k[0] for k in keys], 'SCALAR', '<f4', 5126, bounds=True),
                                         'output': store(np.array([k[1] for k in keys]) * mirror, 'VEC4' if what == 'rotation' else 'VEC3', '<f4', 5126)})
                clip['channels'].append({'sampler': len(clip['samplers']) - 1, 'target': {'node': i, 'path': what}})

    text = {'asset': {'version': '2.0', 'generator': 'tools/things'}, 'scene': 0,
            'scenes': [{'nodes': list(range(len(parts)))}], 'nodes': nodes, 'meshes': meshes,
            'materials': materials, 'accessors': accessors, 'bufferViews': views, 'buffers': [{'byteLength': len(data)}],
            **({'animations': list(clips.values())} if clips else {})}
    head = json.dumps({key: value for key, value in text.items() if value != []}, separators=(',', ':')).encode()
    head += b' ' * (-len(head) % 4)
    data += b'\0' * (-len(data) % 4)
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(struct.pack('<4sIIII', b'glTF', 2, 20 + len(head) + 8 + len(data), len(head), 0x4E4F534A) + head +
                     struct.pack('<II', len(data), 0x004E4942) + data)
