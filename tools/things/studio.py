"""Renders things with Blender, from their object files.

    blender -b --python tools/things/studio.py -- street OUT.png PATH@x,z[,yaw] …     the player's view along a street
    blender -b --python tools/things/studio.py -- sheet OUT.png COLUMNS PATH …        each thing alone, as large as possible
    blender -b --python tools/things/studio.py -- pictures FILE                       lines: OUT.png SIZE PATH yaw pitch roll [MATERIAL]"""
import math
import sys
from pathlib import Path

import numpy
numpy.bool = bool            # the importer of this version of Blender uses the old name
import bpy
from mathutils import Euler, Matrix, Vector

CONTENT = Path(__file__).resolve().parents[2] / 'content'
GAME = Matrix(((-1, 0, 0, 0), (0, 0, -1, 0), (0, 1, 0, 0), (0, 0, 0, 1)))      # from the game's coordinates to Blender's
SPECULAR, EMISSION = ('Specular IOR Level', 'Emission Color') if bpy.app.version >= (4, 0, 0) else ('Specular', 'Emission')     # renamed in Blender 4


def place(at, turn, scale):
    x, y, z = (math.radians(a) for a in turn)
    about = lambda axis, a: Matrix.Rotation(a, 4, axis)
    return Matrix.Translation(at) @ about('Y', y) @ about('X', x) @ about('Z', z) @ Matrix.Diagonal((*scale, 1))


def vector(text, missing):
    if text is None:
        return (missing,) * 3
    numbers = [float(n) for n in text.split(',')]
    return numbers * 3 if len(numbers) == 1 else numbers


def put(path, where, material=None):
    """Adds a thing to the scene. `where` is a matrix in the game's coordinates."""
    made, levels = [], [where]
    for line in (CONTENT / f'{path}.object').read_text().splitlines():
        words = line.split()
        if not words or words[0].startswith('#'):
            continue
        level = (len(line) - len(line.lstrip())) // 2
        settings = dict(w.split('=', 1) for w in words if '=' in w)
        here = place(vector(settings.get('at'), 0), vector(settings.get('turn'), 0), vector(settings.get('scale'), 1))
        if words[0] == 'object':
            levels = levels[:level + 1] + [levels[level] @ (here if 'off' not in words[2:] else Matrix.Diagonal((0, 0, 0, 1)))]
        elif words[0] == 'model' and not words[1].endswith('/shadow'):
            if material:
                settings['material'] = material
            made += load(words[1], levels[level] @ here, settings)
    return made


def load(path, where, settings):
    bpy.ops.object.select_all(action='DESELECT')
    bpy.ops.import_scene.gltf(filepath=str(CONTENT / f'{path}.glb'))
    made = list(bpy.context.selected_objects)
    picture = settings.get('material')
    for o in made:
        o.animation_data_clear()
        if o.type != 'MESH':
            continue
        o.matrix_world = GAME @ where @ GAME.inverted() @ o.matrix_world
        for slot in o.material_slots:
            part = slot.material.name.split('.')[0].split('_', 1)[1]
            shader = slot.material.node_tree.nodes['Principled BSDF']
            shader.inputs[SPECULAR].default_value = 0.25
            if f'paint.{part}' in settings:
                hex_ = settings[f'paint.{part}']
                shader.inputs['Base Color'].default_value = [*(((int(hex_[i:i + 2], 16) / 255 + 0.055) / 1.055) ** 2.4 for i in (0, 2, 4)), 1]
            if slot.material.name.startswith('Light'):
                shader.inputs[EMISSION].default_value = shader.inputs['Base Color'].default_value
                shader.inputs['Emission Strength'].default_value = 0.6
            if picture and (CONTENT / f'{picture}.png').exists():
                image = slot.material.node_tree.nodes.new('ShaderNodeTexImage')
                image.image = bpy.data.images.load(str(CONTENT / f'{picture}.png'), check_existing=True)
                slot.material.node_tree.links.new(image.outputs[0], shader.inputs['Base Color'])
    return [o for o in made if o.type == 'MESH']


def clear(width, height, samples, transparent=False):
    bpy.ops.wm.read_factory_settings(use_empty=True)
    scene = bpy.context.scene
    scene.render.engine = 'CYCLES'
    scene.cycles.samples, scene.cycles.use_denoising, scene.cycles.max_bounces = samples, False, 2
    scene.render.resolution_x, scene.render.resolution_y = width, height
    scene.render.film_transparent = transparent
    scene.view_settings.view_transform = 'Standard'
    scene.world = bpy.data.worlds.new('sky')
    scene.world.use_nodes = True
    scene.world.node_tree.nodes['Background'].inputs[0].default_value = (0.62, 0.80, 0.95, 1)
    scene.world.node_tree.nodes['Background'].inputs[1].default_value = 0.75
    sun = bpy.data.objects.new('sun', bpy.data.lights.new('sun', 'SUN'))
    sun.data.energy, sun.data.angle, sun.data.color = 2.6, 0.15, (1, 0.95, 0.85)
    sun.rotation_euler = Euler((math.radians(42), 0, math.radians(215)))
    scene.collection.objects.link(sun)
    return scene


def look(scene, eye, at, fov=None, ortho=None):
    camera = bpy.data.objects.new('camera', bpy.data.cameras.new('camera'))
    eye, at = (GAME @ Vector(p) for p in (eye, at))
    camera.matrix_world = Matrix.Translation(eye) @ (at - eye).to_track_quat('-Z', 'Y').to_matrix().to_4x4()
    camera.data.clip_start = 0.02
    if ortho:
        camera.data.type, camera.data.ortho_scale = 'ORTHO', ortho
    else:
        camera.data.sensor_fit, camera.data.angle = 'VERTICAL', math.radians(fov)
    scene.collection.objects.link(camera)
    scene.camera = camera


def slab(width, length, colour, y=0.0, x=0.0, z=0.0):
    mesh = bpy.data.meshes.new('slab')
    corners = [(x - width / 2, y, z - length / 2), (x + width / 2, y, z - length / 2), (x + width / 2, y, z + length / 2), (x - width / 2, y, z + length / 2)]
    mesh.from_pydata([GAME @ Vector(c) for c in corners], [], [(0, 1, 2, 3)])
    material = bpy.data.materials.new('slab')
    material.use_nodes = True
    material.node_tree.nodes['Principled BSDF'].inputs['Base Color'].default_value = (*colour, 1)
    material.node_tree.nodes['Principled BSDF'].inputs['Roughness'].default_value = 1
    mesh.materials.append(material)
    bpy.context.scene.collection.objects.link(bpy.data.objects.new('slab', mesh))


def render(scene, file):
    scene.render.filepath = str(Path(file).resolve())
    bpy.ops.render.render(write_still=True)


def street(out, *things):
    scene = clear(640, 960, 40)
    slab(1.6, 80, (0.20, 0.20, 0.23), z=30)
    for side in (-1, 1):
        slab(0.8, 80, (0.62, 0.55, 0.45), 0.03, side * 1.2, 30)
        for i in range(40):
            slab(0.02, 0.5, (0.8, 0.78, 0.7), 0.002, side * 0.2, i * 1.2)
    for thing in things:
        path, spot = thing.split('@')
        x, z, *more = (float(n) for n in spot.split(','))
        put(path, place((x, more[1] if len(more) > 1 else 0, z), (0, more[0] if more else 0, 0), (1, 1, 1)))
    look(scene, (0, 0.81, -1), (0, 0.45, 2), fov=80)
    render(scene, out)


def bounds(objects):
    corners = [o.matrix_world @ v.co for o in objects for v in o.data.vertices]
    low, high = (Vector(f(c[i] for c in corners) for i in range(3)) for f in (min, max))
    return (low + high) / 2, max((c - (low + high) / 2).length for c in corners)


def sheet(out, columns, *paths):
    columns = int(columns)
    rows = -(-len(paths) // columns)
    scene = clear(columns * 200, rows * 200, 40)
    for i, path in enumerate(paths):
        objects = put(path, Matrix())
        middle, radius = bounds(objects)
        spot = (i % columns - (columns - 1) / 2, (rows - 1) / 2 - i // columns, 0)
        where = GAME @ place(spot, (-20, 0, 0), (0.44 / radius,) * 3) @ place((0, 0, 0), (0, 25, 0), (1, 1, 1)) @ GAME.inverted()
        for o in objects:
            o.matrix_world = where @ Matrix.Translation(-middle) @ o.matrix_world
    camera_scale = max(columns, rows)
    look(scene, (0, 0, -20), (0, 0, 0), ortho=camera_scale)
    render(scene, out)


def pictures(file):
    """Renders pictures for the interface: bright, and without dark shadows."""
    for line in Path(file).read_text().splitlines():
        out, size, path, yaw, pitch, roll, *material = line.split()
        scene = clear(int(size), int(size), 48, transparent=True)
        scene.world.node_tree.nodes['Background'].inputs[0].default_value = (1, 1, 1, 1)
        scene.world.node_tree.nodes['Background'].inputs[1].default_value = 0.85
        objects = put(path, place((0, 0, 0), (float(pitch), float(yaw), float(roll)), (1, 1, 1)), *material)
        corners = [o.matrix_world @ v.co for o in objects for v in o.data.vertices]
        low, high = (Vector(f(c[i] for c in corners) for i in range(3)) for f in (min, max))
        middle = GAME.inverted() @ ((low + high) / 2)
        look(scene, middle + Vector((0, 0, -5)), middle, ortho=max(high[0] - low[0], high[2] - low[2]) * 1.04)
        render(scene, out)


if __name__ == '__main__':
    command, *rest = sys.argv[sys.argv.index('--') + 1:]
    {'street': street, 'sheet': sheet, 'pictures': pictures}[command](*rest)
