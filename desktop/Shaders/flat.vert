// Panels and other quads that change in every frame.

layout(location = 0) in vec3 point;
layout(location = 1) in vec2 uv;
layout(location = 3) in vec4 paint;

out vec2 spot;
out vec4 color;

void main()
{
    spot = uv;
    color = paint;
    gl_Position = sight * vec4(point, 1.0);
}
