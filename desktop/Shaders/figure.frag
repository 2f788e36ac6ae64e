// People. They have softer shadows than the town and a bright rim, so that they stand out.

in vec3 at;
in vec3 facing;
in vec2 spot;
in vec3 color;

uniform vec4 tint;
uniform sampler2D picture;

out vec4 pixel;

void main()
{
    if (lost_in_fog(at)) discard;
    float left = veil.x > 0.0 ? left_of(at) : 1.0;

    vec3 n = normalize(facing);
    vec3 way = normalize(at - eye.xyz);
    vec3 base = color * tint.rgb * texture(picture, spot).rgb;
    float rim = pow(max(1.0 - abs(dot(way, n)), 0.0), 3.0) * (0.35 + 0.65 * clamp(n.y + 0.4, 0.0, 1.0));
    vec3 seen = base * (light(n, true) * 1.04 + 0.06) + vec3(1.0, 0.96, 0.88) * rim * 0.28;
    seen *= mix(vec3(1.0), shaded(at, 0.2).rgb, 0.75);
    seen *= mix(vec3(1.0), lamplight(at), 0.65);
    // Some things, such as the enamel and gold on the level map, are also bright in the shade. The tint's alpha is the influence of the light.
    seen = mix(base * (0.66 + 0.4 * light(n, true)) + rim * 0.22, seen, tint.a);
    pixel = veiled(through_air(vivid(seen, 0.0), at), 1.0, left);
}
