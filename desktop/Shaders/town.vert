// Houses, streets and other objects of the town: static meshes with vertex colours.

layout(location = 0) in vec3 vertex_position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec3 normal;
layout(location = 3) in vec4 vertex_color;

uniform vec4 transforms[3 * 72];     // transforms of all instances, three rows each
uniform vec4 tint;

out vec3 from_camera;
out vec3 surface_normal;
out vec2 texture_uv;
out vec3 color;
out vec3 vertex_light;
out vec2 vertex_pattern_position;
flat out int surface;

void main()
{
    int first_row = gl_InstanceID * 3;
    vec4 x = transforms[first_row], y = transforms[first_row + 1], z = transforms[first_row + 2], local_position = vec4(vertex_position, 1.0);
    vec3 position = vec3(dot(x, local_position), dot(y, local_position), dot(z, local_position));
    from_camera = position - camera_position.xyz;
    surface_normal = normalize(vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal)));
    vertex_light = get_light(surface_normal, false);
    vertex_pattern_position = get_pattern_position(position, surface_normal);
    texture_uv = uv;
    color = vertex_color.rgb * tint.rgb;
    surface = int(vertex_color.a * 255.0 + 0.5);

    // The wind moves trees and cloth, more at greater heights. The fragment shader gets the position without this movement, because the pattern of the
    // leaves would otherwise slide over the trees.
    float breeze = sin(atmosphere.z * 1.6 + position.x * 1.9 + position.z * 1.5) + 0.5 * sin(atmosphere.z * 3.7 + position.z * 5.0 - position.x * 4.0);
    const int Leaf = 10, Cloth = 14;
    float max_movement = surface == Leaf ? 0.005 : surface == Cloth ? 0.014 : 0.0;       // less than the distance between a wall and its ivy or awning
    vec3 movement = vec3(1.0, 0.35, 0.8) * breeze * max_movement * clamp(position.y, 0.0, 2.0);
    gl_Position = view_projection * vec4(from_camera + movement, 1.0);
}
