// Enamel and gold on the level map: they shine in the shade too.

in vec3 at;
in vec3 facing;
in vec2 spot;
in vec3 color;

uniform vec4 tint;
uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec3 n = normalize(facing);
    vec3 way = normalize(at - eye.xyz);
    vec3 base = color * tint.rgb * texture(picture, spot).rgb;
    float rim = pow(1.0 - abs(dot(way, n)), 3.0);
    vec3 seen = base * (0.66 + 0.4 * light(n)) + vec3(1.0, 0.97, 0.88) * rim * 0.22;
    pixel = vec4(through_air(vivid(seen), at), 1.0);
}
