in vec2 spot;
in vec4 color;

uniform sampler2D picture;
uniform vec4 glow; // x: additive blending, from 0 (normal) to 1 (only adds light)

out vec4 pixel;

void main()
{
    // The colours of the texture have premultiplied alpha.
    pixel = texture(picture, spot) * vec4(color.rgb * color.a, color.a * (1.0 - glow.x));
}
