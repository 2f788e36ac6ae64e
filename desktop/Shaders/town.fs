#version 330
// How the town looks: warm sun from the south-west, a soft sky, and fine structure (bricks, tiles, cobbles, leaves)
// that is calculated, so it stays sharp near by and fades before it flickers far away.

in vec3 world;
in vec3 normal;
in vec3 paint;
flat in int surface;

uniform vec3 eye;
uniform float time;

out vec4 pixel;

const int Plain = 0, Plaster = 1, Brick = 2, Stone = 3, Cobble = 4, Asphalt = 5, Tile = 6, Wood = 7, Metal = 8, Glass = 9,
          Leaf = 10, Grass = 11, Earth = 12, Water = 13, Cloth = 14, Light = 15;

const vec3 Sun = vec3(-0.4545, 0.7660, -0.4545);
const vec3 Horizon = vec3(0.80, 0.90, 0.96);

float chance(vec2 p)
{
    p = fract(p * vec2(0.1031, 0.1130));
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}

float clouds(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(chance(cell), chance(cell + vec2(1, 0)), f.x), mix(chance(cell + vec2(0, 1)), chance(cell + vec2(1, 1)), f.x), f.y);
}

// Rows of stones: how bright a point is, joints darker, each stone a little different. `fade` is 0 where stones get smaller than pixels.
float courses(vec2 at, vec2 size, float joint, float variety, float pixels)
{
    float fade = clamp(1.6 - 3.0 * pixels / size.y, 0.0, 1.0);
    if (fade <= 0.0) return 1.0;
    float row = floor(at.y / size.y);
    at.x += mod(row, 2.0) * size.x * 0.5 + chance(vec2(row, 7.0)) * size.x * 0.3;
    vec2 stone = floor(at / size), f = fract(at / size);
    vec2 edge = min(f, 1.0 - f) * size;
    float gap = smoothstep(joint * 0.4 - pixels, joint + pixels, min(edge.x, edge.y));
    return 1.0 + fade * ((gap - 1.0) * 0.20 + (chance(stone) - 0.5) * variety);
}

void main()
{
    vec3 n = normalize(normal);
    vec3 view = world - eye;
    float away = length(view);
    view /= away;

    // Where on its surface the point lies: along and up on walls and roofs, east and north on the ground.
    float lean = length(n.xz);
    vec2 at = lean > 0.3 ? vec2(dot(world.xz, vec2(n.z, -n.x)) / lean, world.y / lean) : world.xz;
    vec2 step2 = fwidth(at);
    float pixels = max(step2.x, step2.y);

    vec3 colour = paint;
    float shine = 0.0;

    if (surface == Plaster) colour *= 0.965 + 0.07 * clouds(at * 5.0);
    else if (surface == Brick) colour *= courses(at, vec2(0.11, 0.045), 0.006, 0.22, pixels);
    else if (surface == Stone) colour *= courses(at, vec2(0.26, 0.15), 0.006, 0.10, pixels);
    else if (surface == Cobble) colour *= courses(at, vec2(0.105, 0.08), 0.012, 0.16, pixels);
    else if (surface == Tile)
    {
        float fade = clamp(1.6 - 3.0 * pixels / 0.08, 0.0, 1.0);
        vec2 cell = at / vec2(0.07, 0.08);
        cell.x += mod(floor(cell.y), 2.0) * 0.5;
        vec2 f = fract(cell);
        colour *= 1.0 + fade * (0.16 * f.y - 0.14 + (chance(floor(cell)) - 0.5) * 0.18 - 0.18 * smoothstep(0.75, 1.0, abs(f.x - 0.5) * 2.0));
    }
    else if (surface == Wood)
    {
        float fade = clamp(1.6 - 3.0 * pixels / 0.045, 0.0, 1.0);
        float f = fract(at.y / 0.045);
        colour *= 1.0 + fade * (0.10 * f - 0.05 - 0.22 * smoothstep(0.82, 0.95, f));
    }
    else if (surface == Leaf)
    {
        vec2 p = lean > 0.3 ? at : world.xz;
        float fade = clamp(1.6 - 3.0 * pixels / 0.07, 0.0, 1.0);
        float tuft = clouds(p * 14.0 + world.y * 3.0);
        colour *= 1.0 + fade * (tuft - 0.5) * 0.55;
        colour.r += fade * 0.06 * max(0.0, tuft - 0.55);
    }
    else if (surface == Grass) colour *= 0.88 + 0.16 * clouds(at * 1.3) + clamp(1.6 - pixels * 40.0, 0.0, 1.0) * 0.14 * (clouds(at * vec2(30.0, 18.0)) - 0.5);
    else if (surface == Earth) colour *= 0.92 + 0.10 * clouds(at * 3.0) + clamp(1.6 - pixels * 30.0, 0.0, 1.0) * 0.08 * (clouds(at * 24.0) - 0.5);
    else if (surface == Water)
    {
        float wave = clouds(world.xz * vec2(2.0, 5.0) + vec2(time * 0.35, time * 0.2)) + clouds(world.xz * vec2(5.0, 2.4) - vec2(time * 0.3, 0.0));
        colour = mix(colour, Horizon, 0.25 + 0.35 * pow(1.0 - abs(view.y), 3.0)) * (0.86 + 0.16 * wave);
        shine = smoothstep(1.45, 1.7, wave) * 0.35;
    }
    else if (surface == Glass)
    {
        vec3 mirrored = reflect(view, n);
        float sky = smoothstep(-0.15, 0.45, mirrored.y);
        colour = mix(colour * 0.62, mix(vec3(0.62, 0.66, 0.68), vec3(0.72, 0.88, 1.0), sky), 0.30 + 0.5 * pow(1.0 - abs(dot(view, n)), 2.0));
    }

    float facing = dot(n, Sun) * 0.5 + 0.5;
    vec3 sky = mix(vec3(0.50, 0.44, 0.40), vec3(0.56, 0.66, 0.84), n.y * 0.5 + 0.5);
    vec3 light = sky * 0.62 + vec3(1.08, 0.97, 0.80) * facing * facing * 0.88;
    if (surface == Leaf) light += vec3(0.10, 0.13, 0.0) * max(0.0, dot(view, Sun));           // sun through the leaves
    if (n.y < 0.6) light *= mix(0.78, 1.0, smoothstep(0.03, 0.38, world.y));                    // walls darken towards their feet
    if (surface == Light) light = vec3(1.15);

    colour = colour * light + shine;
    colour = mix(vec3(dot(colour, vec3(0.30, 0.59, 0.11))), colour, 1.16);

    float haze = clamp((away - 6.0) / 34.0, 0.0, 1.0);
    colour = mix(colour, Horizon, haze * haze * 0.45);
    pixel = vec4(mix(colour, Horizon, clamp(away - 32.0, 0.0, 1.0)), 1.0);
}
