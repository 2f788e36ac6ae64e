"""Draws figures with Blender: sheets of people, strips of clips, the little faces of the HUD."""
import os
import subprocess
import sys
import tempfile

import numpy as np

from figure import COLUMN, palette
from skeleton import BONES, pose

HERE = os.path.dirname(os.path.abspath(__file__))


def posed(skeleton, mesh, placed=None):
    """The mesh in a pose: points and normals."""
    points, normals = mesh['points'], mesh['normals']
    if placed is None:
        return points, normals
    out, turned = np.zeros_like(points), np.zeros_like(normals)
    for i, bone in enumerate(BONES):
        weight = mesh['weights'][:, i:i + 1]
        if weight.any():
            rotation, joint = placed[bone]
            out += weight * ((points - skeleton.at[bone]) @ rotation.T + joint)
            turned += weight * (normals @ rotation.T)
    return out, turned / (np.linalg.norm(turned, axis=1)[:, None] + 1e-9)


def colours(mesh, picture):
    u = (mesh['uv'][:, 0] * picture.shape[1]).astype(int)
    v = np.clip(mesh['uv'][:, 1] * picture.shape[0], 0, picture.shape[0] - 1).astype(int)
    return picture[v, u] / 255


def draw(path, items, size=(1600, 800), camera=(0, 250, 2000), target=(0, 245, 0), height=None, clear=False, samples=24, ground=True, lens=None):
    """`items`: (points, normals, faces, colours, place, turn in degrees). `height` of the picture in figure units: no perspective."""
    with tempfile.TemporaryDirectory() as folder:
        data = {'camera': np.array(camera, float), 'target': np.array(target, float), 'size': np.array(size),
                'options': np.array([height or 0, clear, samples, ground, lens or 0], float), 'count': np.array(len(items))}
        for i, (points, normals, faces, tone, place, turned) in enumerate(items):
            a = np.radians(turned)
            m = np.array([[np.cos(a), 0, np.sin(a)], [0, 1, 0], [-np.sin(a), 0, np.cos(a)]])
            data |= {f'p{i}': points @ m.T + place, f'n{i}': normals @ m.T, f'f{i}': faces, f'c{i}': tone}
        np.savez(os.path.join(folder, 'scene.npz'), **data)
        done = subprocess.run(['blender', '-b', '--python-exit-code', '1', '--python', os.path.join(HERE, 'blender_draw.py'), '--', os.path.join(folder, 'scene.npz'), os.path.abspath(path)], capture_output=True, text=True)
        if done.returncode:
            sys.exit(done.stdout[-2000:] + done.stderr[-2000:])
