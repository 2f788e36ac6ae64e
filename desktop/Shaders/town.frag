// The surfaces of the town. Their fine structure is drawn here, by the number that the mesh's colours carry.

in vec3 at;
in vec3 facing;
in vec2 spot;
in vec3 color;
flat in int surface;

uniform vec4 tint;
uniform sampler2D picture;

out vec4 pixel;

const int Plain = 0, Plaster = 1, Brick = 2, Stone = 3, Cobble = 4, Asphalt = 5, Tile = 6, Wood = 7, Metal = 8,
    Glass = 9, Leaf = 10, Grass = 11, Earth = 12, Water = 13, Cloth = 14, Light = 15;

float scatter(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

float noise(vec2 p)
{
    vec2 cell = floor(p), part = fract(p);
    part = part * part * (3.0 - 2.0 * part);
    return mix(mix(scatter(cell), scatter(cell + vec2(1, 0)), part.x),
               mix(scatter(cell + vec2(0, 1)), scatter(cell + vec2(1, 1)), part.x), part.y);
}

// Blocks in rows, each a little lighter or darker, with joints that blur away before they could flicker.
float blocks(vec2 p, vec2 size, float joint)
{
    p /= size;
    p.x += 0.5 * mod(floor(p.y), 2.0);
    vec2 blur = max(fwidth(p), vec2(0.0001));
    vec2 gap = joint / size;
    vec2 edge = min(fract(p), 1.0 - fract(p));
    vec2 inside = smoothstep(gap - blur, gap + blur, edge);
    float clear = clamp(1.4 - 2.0 * max(blur.x, blur.y), 0.0, 1.0);
    return 1.0 + clear * (0.14 * (scatter(floor(p)) - 0.5) - 0.17 * (1.0 - inside.x * inside.y));
}

float grain(vec2 p, float strength)
{
    float clear = clamp(1.5 - 2.0 * length(fwidth(p)), 0.0, 1.0);
    return 1.0 + strength * clear * (noise(p) - 0.5);
}

float structure(vec2 p, vec3 n)
{
    switch (surface)
    {
        case Plaster: return grain(p * 9.0, 0.07) * grain(p * 60.0, 0.05);
        case Brick: return blocks(p, vec2(0.075, 0.03), 0.0025);
        case Stone: return blocks(p, vec2(0.16, 0.09), 0.003) * grain(p * 40.0, 0.06);
        case Cobble: return blocks(p, vec2(0.07, 0.07), 0.005) * grain(p * 3.0, 0.10);
        case Asphalt: return grain(p * 120.0, 0.12) * grain(p * 2.5, 0.08);
        case Tile: return blocks(p, vec2(0.055, 0.065), 0.003);
        case Wood: return grain(p * vec2(70.0, 6.0), 0.16);
        case Leaf: return grain(p * 30.0, 0.22);
        case Grass: return grain(p * 70.0, 0.22) * grain(p * 3.0, 0.15);
        case Earth: return grain(p * 40.0, 0.15);
        case Cloth: return grain(p * 50.0, 0.05);
        default: return 1.0;
    }
}

void main()
{
    vec3 n = normalize(facing);
    // Walls are measured along the wall and upwards, floors and roofs from above.
    vec2 p = abs(n.y) > 0.7 ? at.xz : vec2(dot(at.xz, normalize(vec2(n.z, -n.x) + 1e-5)), at.y);

    vec3 base = color * tint.rgb * texture(picture, spot).rgb * structure(p, n);
    vec3 seen = base * light(n);

    vec3 way = normalize(at - eye.xyz);
    if (surface == Light) seen = base * 1.25;
    if (surface == Glass || surface == Water)
    {
        vec3 wave = surface == Water
            ? normalize(n + 0.12 * vec3(noise(at.xz * 6.0 + air.z * 0.7) - 0.5, 0.0, noise(at.zx * 7.0 - air.z * 0.5) - 0.5)) : n;
        float glance = pow(1.0 - abs(dot(way, wave)), 3.0);
        seen = mix(seen, sky(reflect(way, wave)), 0.18 + 0.55 * glance);
    }
    if (surface == Metal) seen += sun.rgb * 0.35 * pow(max(dot(reflect(way, n), -sunlight.xyz), 0.0), 24.0);

    // Less light reaches the feet of the houses.
    if (n.y < 0.9) seen *= mix(0.74, 1.0, smoothstep(-0.02, 0.35, at.y));

    pixel = vec4(through_air(vivid(seen), at), 1.0);
}
