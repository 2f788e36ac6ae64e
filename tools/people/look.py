"""Draws figures with Blender: overviews of people, and the small faces of the display."""
import os
import subprocess
import sys
import tempfile

import numpy as np

from figure import create_palette
from skeleton import BONES, FACES, LIDS, place_bones

HERE = os.path.dirname(os.path.abspath(__file__))


def apply_pose(skeleton, mesh, placed=None):
    """Returns the points and normals of the mesh in a pose."""
    points, normals = mesh['points'].copy(), mesh['normals']
    for mood in (*FACES[1:], LIDS):                          # only the glad face with open eyes is visible, the others are inside the head
        weight = mesh['weights'][:, BONES.index(mood):BONES.index(mood) + 1]
        points += weight * (skeleton.at[mood] - points)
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


def get_vertex_colours(mesh, picture):
    u, v = (mesh['uv'].T * picture.shape[0]).astype(int)
    return picture[v, u] / 255 * mesh['tint']


def render(path, items, size=(1600, 800), camera=(0, 250, 2000), target=(0, 245, 0), height=None, clear=False, samples=24, ground=True, lens=None):
    """Draws `items`: (points, normals, faces, colours, position, rotation in degrees). With a `height` in figure units the picture has no perspective."""
    with tempfile.TemporaryDirectory() as folder:
        data = {'camera': np.array(camera, float), 'target': np.array(target, float), 'size': np.array(size),
                'options': np.array([height or 0, clear, samples, ground, lens or 0], float), 'count': np.array(len(items))}
        for i, (points, normals, faces, tone, place, turned) in enumerate(items):
            a = np.radians(turned)
            m = np.array([[np.cos(a), 0, np.sin(a)], [0, 1, 0], [-np.sin(a), 0, np.cos(a)]])
            data |= {f'p{i}': points @ m.T + place, f'n{i}': normals @ m.T, f'f{i}': faces, f'c{i}': tone}
        np.savez(os.path.join(folder, 'scene.npz'), **data)
        done = subprocess.run(
            ['blender', '-b', '--python-exit-code', '1', '--python', os.path.join(HERE, 'blender_draw.py'), '--', os.path.join(folder, 'scene.npz'), os.path.abspath(path)],
            capture_output=True, text=True)
        if done.returncode:
            sys.exit(done.stdout[-2000:] + done.stderr[-2000:])


def create_posed_person(make, clip=None, t=0., fine=True):
    """Returns a person at a moment of a clip, as an item for `render`."""
    figure, columns = make(fine), {}
    mesh = figure.mesh(columns)
    placed = None
    if clip:
        turns, move, body, root, heading = clip.pose(t)
        placed = {b: (heading @ r, heading @ p + root) for b, (r, p) in place_bones(figure.skeleton, turns, move, body).items()}
    points, normals = apply_pose(figure.skeleton, mesh, placed)
    return points * getattr(figure, 'size', 1), normals, mesh['faces'], get_vertex_colours(mesh, create_palette(columns))


def render_people(path, makers, each=165, views=(20, 160), fine=True, across=8, samples=24):
    """Draws all people standing, from the front and from behind."""
    from clips import CLIPS
    items, across = [], min(across, len(makers))
    for i, make in enumerate(makers):
        figure = create_posed_person(make, CLIPS['idle'], 0, fine)
        for j, view in enumerate(views):
            items.append((*figure, ((i % across * len(views) + j - (across * len(views) - 1) / 2) * each, -(i // across) * 600, 0), view))
    rows, wide = -(-len(makers) // across), across * len(views) * each + 40
    render(path, items, (1600, int(1600 * rows * 600 / wide)), (0, 255 - (rows - 1) * 300, 4000), (0, 255 - (rows - 1) * 300, 0),
        min(wide, rows * 600) if wide > rows * 600 else rows * 600, ground=False, samples=samples)


def render_face(path, make):
    """Draws head and shoulders on a transparent background, 256 pixels wide."""
    from clips import CLIPS
    points, *figure = create_posed_person(make, CLIPS['idle'], 0)
    points = points * 487 / np.percentile(points[:, 1], 99.9) if points[:, 1].max() < 480 else points        # enlarges small people, so that they fill the picture
    height = max(190, points[:, 1].max() - 356)     # more for tall hats and hair, so that they aren't cut off
    render(path, [(points, *figure, (0, 0, 0), -24)], (256, 256), (0, 375 + height / 2, 900), (0, 364 + height / 2, 0), height, clear=True, samples=64, ground=False)
    subprocess.run(['mogrify', '-strip', path], check=True)     # removes metadata of Blender, which contains the rendering time


if __name__ == '__main__':
    import cast
    target, *chosen = sys.argv[1:]
    everybody = [*cast.HEROES.values(), cast.HEROINE, *cast.THIEVES.values(), *cast.PORTERS.values()]
    render_people(target, [m for m in everybody if not chosen or m.__name__ in chosen])
