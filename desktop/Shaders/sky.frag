// A light blue sky with round white clouds that drift slowly.

in vec3 way;

uniform vec4 clouds;     // their colour, and how much of the sky they cover

out vec4 pixel;

float scatter(float p) { return fract(sin(p * 127.1) * 43758.5453); }

// A row of clouds around the horizon: each is a heap of balls on a flat foot. Gives cover and height in the cloud.
vec2 row(vec3 w, float count, float turn, float height, float size, float seed)
{
    float around = (atan(w.x, w.z) / 6.2831853 + air.z * 0.0006) * count + turn;
    if (w.y < height - 0.1 * size || w.y > height + 2.0 * size) return vec2(0.0);
    vec2 found = vec2(0.0);
    for (float i = -1.0; i <= 1.0; i++)
    {
        float cloud = floor(around) + i, who = mod(cloud, count) + seed * 7.0;
        if (scatter(who) > clouds.w * 1.6) continue;
        float scale = size * (0.6 + 0.8 * scatter(who + 0.3));
        vec2 p = vec2((around - cloud - 0.25 - 0.5 * scatter(who + 0.6)) * 6.2831853 / count, w.y - height - 0.5 * size * scatter(who + 0.9)) / scale;
        for (float k = 0.0; k < 5.0; k++)
        {
            float radius = (0.26 + 0.46 * scatter(who + k * 1.7)) * (1.0 - abs(k - 2.0) * 0.20);
            vec2 q = p - vec2((k - 2.0) * 0.42, radius * 0.42);
            float ball = smoothstep(radius, radius * 0.86, length(q)) * smoothstep(-0.10, 0.04, p.y);
            found = mix(found, vec2(1.0, clamp(0.42 + 0.5 * (q.y - q.x * 0.5) / radius, 0.0, 1.0)), ball);
        }
    }
    return found;
}

void main()
{
    vec3 w = normalize(way);
    vec3 color = sky(w);
    vec2 far = row(w, 13.0, 3.0, 0.05, 0.13, 3.0), near = row(w, 7.0, 11.5, 0.24, 0.26, 11.0);
    color = mix(color, mix(vec3(0.84, 0.90, 0.97), vec3(1.0), far.y) * clouds.rgb * air.w, far.x * 0.75);
    color = mix(color, mix(vec3(0.82, 0.89, 0.97), vec3(1.0), near.y) * clouds.rgb * air.w, near.x * 0.95);
    pixel = vec4(color, 1.0);
}
