#!/usr/bin/env python3
"""Creates all people and their clips. `make.py` creates everything except the small faces, `make.py clips` only the clips, and
`make.py Hero_0 AIPlayer3` only these people.

Needs python3 with numpy and scipy; the small faces (`make.py faces`) also Blender and ImageMagick.
"""
import os
import sys
from concurrent.futures import ProcessPoolExecutor, ThreadPoolExecutor

import numpy as np

import cast
import townspeople
from figure import create_palette, encode_png
from glb import Glb, save_clips, save_person
from motion import FIGURE

CONTENT = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'content')
PLASTER, BRUISE = {'plaster': 'F7E3B5'}, {'bruise': '7C4A7E'}


def write(path, data):
    path = os.path.join(CONTENT, path)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, 'wb' if isinstance(data, bytes) else 'w') as file:
        file.write(data)
    return path


def write_person(make, details, material, lines='', head='layer=Characters', wounds=None):
    """Writes the models of a person. `details` are pairs (path, fine), beginning with the most detailed one. All models share one palette."""
    columns, report = {}, []
    for path, fine in details:
        figure = make(fine)
        mesh = figure.mesh(columns)
        name = os.path.basename(path)
        file = write(path + '.glb', b'')
        size = getattr(figure, 'size', 1.)
        save_person(file, figure.skeleton, mesh, encode_png(create_palette(columns)), size)
        report.append(f'{path}: {len(mesh["faces"])} triangles, {os.path.getsize(file) // 1024} KB')
        animator = lines if isinstance(lines, str) else lines[fine]
        write(path + '.object', f'object {name} {head}'.rstrip() + f'\n  model {path} material={material}\n{animator}')
    write(material + '.png', encode_png(create_palette(columns)))
    for i, changed in enumerate((PLASTER, BRUISE, PLASTER | BRUISE) if wounds else ()):
        write(f'{wounds}_{i}.png', encode_png(create_palette(columns, changed)))
    return '\n'.join(report)


def get_tasks():
    """Returns the tasks by their name on the command line."""
    for m, make in cast.HEROES.items():
        yield f'Hero_{m}', (make, [(f'HeroMaterials/Hero_{m}', True), (f'HeroMaterials/low/Hero_{m}', False)], f'HeroMaterials/Materials/Hero_{m}',
                            {True: '  animator Controller/Anim_menu\n', False: '  animator Controller/Hero\n  part RunnerDust\n'})
    yield 'Girl', (cast.HEROINE, [('HeroMaterials/Girl', True)], 'HeroMaterials/Materials/Girl', '  animator Controller/Heroine\n')
    for i, make in cast.THIEVES.items():
        yield f'AIPlayer{i}', (make, [(f'AIPlayer/low/AIPlayer{i}', False)], f'AIPlayer/Materials/AIPlayer{i}',
                               '  animator Controller/AIPlayerCtrlr motion\n  part RunnerDust\n  box 0,0.243,0 0.12,0.487,0.12\n  body kinematic weightless\n',
                               f'tag=AIPlayer{i} layer=Characters', f'AIPlayer/Materials/WoundedTextures/AIPlayer{i}')
    for i, make in cast.PORTERS.items():
        path = f'SingleLaneObjects/Characters/Robber{i}'
        yield f'Robber{i}', (make, [(path, False)], path + '_palette', '  animator SingleLaneObjects/Animations/CharacterAnimOverRider\n', '')
    for i, make in enumerate(townspeople.ALL):
        path = f'People/Townsperson{i}'
        yield f'Townsperson{i}', (make, [(path, False)], path, '  animator Controller/Townsperson\n', '')


def write_shadow():
    """Writes the shadow spot: a soft dark disc on a vertical quad of 10 × 10 units. The game places it on the ground."""
    y, x = np.mgrid[-1:1:128j, -1:1:128j]
    dark = np.clip(1 - np.hypot(x, y), 0, 1)
    picture = np.zeros((128, 128, 4), np.uint8)
    picture[..., :3] = 18, 16, 30
    picture[..., 3] = 150 * (dark * dark * (3 - 2 * dark)) ** .8
    glb = Glb()
    corners = np.array([(-5, -5, 0), (5, -5, 0), (5, 5, 0), (-5, 5, 0)])
    attributes = {'POSITION': glb.accessor(corners, 'VEC3', bounds=True), 'NORMAL': glb.accessor(np.tile((0, 0, -1), (4, 1)), 'VEC3'),
                  'TEXCOORD_0': glb.accessor(np.array([(1, 1), (0, 1), (0, 0), (1, 0)]), 'VEC2')}
    glb.json |= {
        'scene': 0, 'scenes': [{'nodes': [0]}], 'nodes': [{'name': 'Shadow', 'mesh': 0}],
        'meshes': [{'name': 'Shadow', 'primitives': [{'attributes': attributes, 'indices': glb.accessor(np.array([0, 2, 1, 0, 3, 2]), 'SCALAR', 5123), 'material': 0}]}],
        'materials': [{'name': 'Plain_shadow', 'alphaMode': 'BLEND', 'doubleSided': True, 'extensions': {'KHR_materials_unlit': {}},
                       'pbrMetallicRoughness': {'baseColorTexture': {'index': 0}, 'metallicFactor': 0, 'roughnessFactor': 1}}],
        'extensionsUsed': ['KHR_materials_unlit'], 'textures': [{'source': 0}], 'images': [{'mimeType': 'image/png', 'bufferView': glb.view(encode_png(picture))}]}
    glb.save(write('HeroMaterials/low/Hero_Shadow.glb', b''))
    write('HeroMaterials/low/Hero_Shadow.object', 'object Hero_Shadow\n  model HeroMaterials/low/Hero_Shadow\n')


def write_clips():
    from clips import CLIPS
    with ProcessPoolExecutor() as pool:
        baked = dict(zip(CLIPS, pool.map(bake_clip, CLIPS)))
    path = write('People/Clips.glb', b'')
    save_clips(path, FIGURE, baked)
    print(f'People/Clips: {len(baked)} clips, {os.path.getsize(path) // 1024} KB')


def bake_clip(name):
    from clips import CLIPS
    return CLIPS[name].bake()


def render_faces():
    """Draws the small faces of the display from the models."""
    import look
    with ThreadPoolExecutor(4) as pool:
        wanted = [(f'HeroMaterials/face/hero{m}.png', make) for m, make in cast.HEROES.items()] + [
            (f'AIPlayer/Materials/Faces/AIPlayer{i}.png', make) for i, make in cast.THIEVES.items()]
        list(pool.map(lambda one: look.render_face(os.path.join(CONTENT, one[0]), one[1]), wanted))


def main(names):
    tasks = dict(get_tasks())
    if unknown := set(names) - {*tasks, 'clips', 'faces'}:
        sys.exit(f'{", ".join(unknown)}: unknown. Choose from: {", ".join(tasks)}, clips, faces')
    chosen = [job for name, job in tasks.items() if not names or name in names]
    with ProcessPoolExecutor() as pool:
        for report in pool.map(write_person, *zip(*[(*j, *(('', 'layer=Characters', None)[len(j) - 3:])) for j in chosen])) if chosen else ():
            print(report)
    if not names or 'clips' in names:
        write_clips()
    if 'faces' in names:
        render_faces()
    if not names:
        write_shadow()
        write('HeroMaterials/Materials/hero_Transparent.material', 'material shader=ghost color=BFE6FF66\n')
    if not names or 'clips' in names:
        from check_poses import check
        if faults := check():
            sys.exit('\n'.join(faults))


if __name__ == '__main__':
    main(sys.argv[1:])
