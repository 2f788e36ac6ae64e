// Panels and other quads that change in every frame.

layout(location = 0) in vec3 vertex_position;
layout(location = 1) in vec2 uv;
layout(location = 3) in vec4 vertex_color;

out vec2 texture_uv;
out vec4 color;

void main()
{
    texture_uv = uv;
    color = vertex_color;
    gl_Position = view_projection * vec4(vertex_position, 1.0);
}
