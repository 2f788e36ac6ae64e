in vec2 texture_uv;
in vec4 color;

uniform sampler2D picture;
uniform vec4 glow; // x: share of additive blending, from 0 (normal blending) to 1 (the colour is only added)

out vec4 pixel;

void main()
{
    // The colours of the texture have premultiplied alpha.
    pixel = texture(picture, texture_uv) * vec4(color.rgb * color.a, color.a * (1.0 - glow.x));
}
