in vec2 spot;
in vec4 color;

uniform sampler2D picture;
uniform vec4 glow; // light shines on what lies behind it instead of hiding it, by so much

out vec4 pixel;

void main()
{
    // The picture's colours are multiplied by their cover already.
    pixel = texture(picture, spot) * vec4(color.rgb * color.a, color.a * (1.0 - glow.x));
}
