#version 330
// A light blue sky with round white clouds and a pale horizon.

in vec2 fragTexCoord;

uniform vec3 ahead, right, above;

out vec4 pixel;

float chance(vec2 p)
{
    p = fract(p * vec2(0.1031, 0.1130));
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}

float soft(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(chance(cell), chance(cell + vec2(1, 0)), f.x), mix(chance(cell + vec2(0, 1)), chance(cell + vec2(1, 1)), f.x), f.y);
}

void main()
{
    vec2 screen = vec2(fragTexCoord.x * 2.0 - 1.0, 1.0 - fragTexCoord.y * 2.0);
    vec3 way = normalize(ahead + right * screen.x + above * screen.y);
    float high = max(way.y, 0.0);
    vec3 colour = mix(vec3(0.80, 0.90, 0.96), vec3(0.30, 0.60, 0.93), pow(high, 0.55));
    vec2 p = way.xz / (high + 0.18) * 1.5;
    float puff = soft(p) * 0.55 + soft(p * 2.3 + 4.0) * 0.28 + soft(p * 5.1) * 0.17;
    float cloud = smoothstep(0.52, 0.68, puff) * smoothstep(0.02, 0.22, way.y);
    colour = mix(colour, mix(vec3(0.86, 0.91, 0.97), vec3(1.0, 0.995, 0.98), smoothstep(0.55, 0.8, puff)), cloud * 0.9);
    pixel = vec4(colour, 1.0);
}
