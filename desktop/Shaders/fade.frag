// A copy of the whole window that fades out. The alpha values of the copy are ignored, because transparent parts would be holes.

in vec2 spot;
in vec4 color;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    pixel = vec4(texture(picture, spot).rgb, 1.0) * color.a;
}
