// A copy of the whole window, which fades out or is scaled to the window. The alpha of the copy is ignored, because it would make holes.

in vec2 texture_uv;
in vec4 color;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    pixel = vec4(texture(picture, texture_uv).rgb, 1.0) * color.a;
}
