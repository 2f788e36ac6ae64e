// Transparent things: shadows on the ground, glows, smoke.

in vec3 at;
in vec3 facing;
in vec2 spot;
in vec3 color;

uniform vec4 tint;
uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec4 seen = texture(picture, spot);
    seen.rgb *= color * tint.rgb;
    seen *= tint.a;
    float near = air.y <= 0.0 ? 1.0 : 1.0 - smoothstep(air.x * 0.5, air.y, distance(at, eye.xyz));
    pixel = seen * near;
}
