// An invulnerable figure: pale and half transparent, with moving light along its edges.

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
    float edge = pow(max(1.0 - abs(dot(normalize(at - eye.xyz), n)), 0.0), 1.8);
    float wave = pow(0.5 + 0.5 * sin(at.y * 22.0 - air.z * 7.0), 3.0);
    vec3 own = vivid(color * texture(picture, spot).rgb * (light(n, true) * 0.9 + 0.25), 0.0);
    vec3 body = mix(own, tint.rgb, 0.16 + 0.2 * wave);
    float cover = clamp(tint.a + 0.22 + 0.12 * wave + edge, 0.0, 1.0);
    pixel = vec4(mix(body, vec3(0.86, 1.0, 1.0), 0.9 * edge) * cover, cover);
}
