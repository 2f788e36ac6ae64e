"""The part of look.py that runs inside Blender."""
import sys

import bpy
import numpy as np
from mathutils import Vector

scene_file, picture = sys.argv[sys.argv.index('--') + 1:]
data = np.load(scene_file)
height, clear, samples, ground, lens = data['options']
bpy.ops.wm.read_factory_settings(use_empty=True)
scene = bpy.context.scene
SPECULAR = 'Specular IOR Level' if bpy.app.version >= (4, 0, 0) else 'Specular'      # renamed in Blender 4


def place(p):
    """Converts a point of a figure (y up, in thousandths of a unit) to Blender (z up)."""
    p = np.asarray(p, float) / 100
    return np.stack([p[..., 0], -p[..., 2], p[..., 1]], -1)


def material(name):
    m = bpy.data.materials.new(name)
    m.use_nodes = True
    shader = m.node_tree.nodes['Principled BSDF']
    shader.inputs['Roughness'].default_value, shader.inputs[SPECULAR].default_value = .75, .18
    return m, shader


painted, shader = material('painted')
tone = painted.node_tree.nodes.new('ShaderNodeVertexColor')
tone.layer_name = 'tone'
painted.node_tree.links.new(tone.outputs['Color'], shader.inputs['Base Color'])
for i in range(int(data['count'])):
    points, normals, faces, colours = (data[f'{k}{i}'] for k in 'pnfc')
    mesh = bpy.data.meshes.new(str(i))
    mesh.from_pydata(place(points).tolist(), [], faces.tolist())
    layer = mesh.color_attributes.new('tone', 'FLOAT_COLOR', 'POINT')
    linear = np.where(colours <= .04045, colours / 12.92, ((colours + .055) / 1.055) ** 2.4)
    layer.data.foreach_set('color', np.column_stack([linear, np.ones(len(linear))]).ravel())
    mesh.polygons.foreach_set('use_smooth', np.ones(len(mesh.polygons), bool))
    if bpy.app.version < (4, 1, 0):
        mesh.use_auto_smooth = True      # otherwise these versions ignore the normals set below
    mesh.normals_split_custom_set_from_vertices((place(normals) * 100).tolist())
    mesh.materials.append(painted)
    scene.collection.objects.link(bpy.data.objects.new(str(i), mesh))
if ground:
    bpy.ops.mesh.primitive_plane_add(size=2000)
    floor, shader = material('floor')
    shader.inputs['Base Color'].default_value = (.36, .42, .5, 1)
    bpy.context.object.data.materials.append(floor)

world = scene.world = bpy.data.worlds.new('sky')
world.use_nodes = True
world.node_tree.nodes['Background'].inputs[0].default_value = (.74, .80, .92, 1)
world.node_tree.nodes['Background'].inputs[1].default_value = .72
sun = bpy.data.lights.new('sun', 'SUN')
sun.energy, sun.angle, sun.color = 3.1, .08, (1, .95, .86)
light = bpy.data.objects.new('sun', sun)
scene.collection.objects.link(light)
camera = bpy.data.objects.new('camera', bpy.data.cameras.new('camera'))
scene.collection.objects.link(camera)
scene.camera = camera
eye, target = Vector(place(data['camera'])), Vector(place(data['target']))
camera.location = eye
camera.rotation_euler = (target - eye).to_track_quat('-Z', 'Y').to_euler()
ahead = (target - eye).normalized()
side = ahead.cross(Vector((0, 0, 1))).normalized()
light.rotation_euler = (ahead * .75 + side * .55 - Vector((0, 0, .8))).to_track_quat('-Z', 'Y').to_euler()
scene.render.resolution_x, scene.render.resolution_y = (int(v) for v in data['size'])
if height:
    camera.data.type = 'ORTHO'
    camera.data.ortho_scale = height / 100 * max(1, scene.render.resolution_x / scene.render.resolution_y)
else:
    camera.data.lens = lens or 50
camera.data.clip_end = 1000
scene.render.engine = 'CYCLES'
scene.cycles.samples, scene.cycles.use_denoising, scene.cycles.max_bounces = int(samples), False, 2
scene.render.film_transparent = bool(clear)
scene.view_settings.view_transform = 'Standard'
scene.render.image_settings.color_mode = 'RGBA' if clear else 'RGB'
scene.render.filepath = picture
bpy.ops.render.render(write_still=True)
