// A quad that fills the whole picture, behind everything else.

layout(location = 0) in vec3 vertex_position;

uniform mat4 clip_to_world;      // from clip space to world coordinates

out vec3 view_ray;

void main()
{
    vec4 far_point = clip_to_world * vec4(vertex_position.xy, 1.0, 1.0);
    view_ray = far_point.xyz / far_point.w - camera_position.xyz;
    gl_Position = vec4(vertex_position.xy, 0.999999, 1.0);
}
