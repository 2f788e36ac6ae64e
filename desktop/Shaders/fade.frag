// A picture of the whole window, fading away. What it had drawn clear is no hole in it.

in vec2 spot;
in vec4 color;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    pixel = vec4(texture(picture, spot).rgb, 1.0) * color.a;
}
