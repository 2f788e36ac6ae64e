in vec2 spot;
in vec4 color;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    // The picture's colours are multiplied by their cover already.
    pixel = texture(picture, spot) * vec4(color.rgb * color.a, color.a);
}
