// A figure that nothing can hurt: one sees through it, and light runs along its edges.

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
    float edge = pow(1.0 - abs(dot(normalize(at - eye.xyz), n)), 1.6);
    float wave = 0.5 + 0.5 * sin(at.y * 22.0 - air.z * 7.0);
    vec3 body = tint.rgb * mix(vec3(0.34, 0.62, 1.0), vec3(1.0), 0.5 * light(n) + 0.25 * wave);
    float cover = clamp(tint.a + 0.1 + 0.2 * wave + edge, 0.0, 1.0);
    pixel = vec4(mix(body, vec3(0.86, 1.0, 1.0), edge) * cover, cover);
}
