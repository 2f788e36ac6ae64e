in vec3 way;

uniform vec4 clouds;     // their colour, and how much of the sky they cover

out vec4 pixel;

float scatter(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

float noise(vec2 p)
{
    vec2 cell = floor(p), part = fract(p);
    part = part * part * (3.0 - 2.0 * part);
    return mix(mix(scatter(cell), scatter(cell + vec2(1, 0)), part.x),
               mix(scatter(cell + vec2(0, 1)), scatter(cell + vec2(1, 1)), part.x), part.y);
}

float heap(vec2 p)
{
    return noise(p) * 0.5 + noise(p * 2.1 + 3.0) * 0.27 + noise(p * 4.3 + 7.0) * 0.15 + noise(p * 9.1) * 0.08;
}

void main()
{
    vec3 w = normalize(way);
    vec3 color = sky(w);
    // A ceiling of clouds that flattens towards the horizon and drifts slowly.
    vec2 p = w.xz / (max(w.y, 0.0) + 0.22) * 1.7 + air.z * 0.006;
    float thick = heap(p);
    float cover = smoothstep(1.0 - clouds.w, 1.18 - clouds.w, thick) * smoothstep(0.02, 0.22, w.y);
    float shade = smoothstep(0.0, 0.35, heap(p + vec2(0.05, 0.09)) - (1.0 - clouds.w));
    color = mix(color, clouds.rgb * air.w * mix(1.0, 0.90, shade), cover * 0.92);
    pixel = vec4(color, 1.0);
}
