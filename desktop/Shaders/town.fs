#version 330
// How the town looks: warm sun from the south-west, a soft sky, and fine structure (bricks, tiles, cobbles, leaves, panes)
// that is calculated, so it stays sharp near by and fades before it flickers far away.

in vec3 world;
in vec3 normal;
in vec3 paint;
flat in int surface;

uniform vec3 eye;
uniform float time;

out vec4 pixel;

const int Plain = 0, Plaster = 1, Brick = 2, Stone = 3, Cobble = 4, Asphalt = 5, Tile = 6, Wood = 7, Metal = 8, Glass = 9,
          Leaf = 10, Grass = 11, Earth = 12, Water = 13, Cloth = 14, Light = 15, Window = 16;

const vec3 Sun = vec3(-0.557, 0.616, -0.557);       // a little lower than the shadows say, so that walls get their share
const vec3 Horizon = vec3(0.83, 0.92, 0.97);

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

// How much of a structure of this size can still be seen: 1 near by, 0 where it gets smaller than the pixels.
float near(float size, float pixels) { return clamp(1.5 - 2.5 * pixels / size, 0.0, 1.0); }

// Rows of stones: joints are darker, each stone is a little different.
float courses(vec2 at, vec2 size, float joint, float variety, float pixels)
{
    float fade = near(size.y, pixels);
    if (fade <= 0.0) return 1.0;
    float row = floor(at.y / size.y);
    at.x += mod(row, 2.0) * size.x * 0.5 + chance(vec2(row, 7.0)) * size.x * 0.3;
    vec2 stone = floor(at / size), f = fract(at / size);
    vec2 edge = min(f, 1.0 - f) * size;
    float round = min(edge.x, edge.y) - 0.25 * joint * joint / (edge.x + edge.y + 0.001);
    float gap = smoothstep(joint * 0.3 - pixels, joint + pixels, round);
    return 1.0 + fade * ((gap - 0.85) * 0.24 + (chance(stone) - 0.5) * variety);
}

float bar(float at, float half_width, float pixels) { return 1.0 - smoothstep(half_width - pixels, half_width + pixels, abs(at)); }

// Frame, bars and panes. The normal leans towards the window's edges; how far tells the place, -1 to 1 in both directions.
vec3 window(inout vec3 n, vec3 frame, vec3 view)
{
    vec3 wall = normalize(cross(dFdx(world), dFdy(world)));
    wall *= sign(dot(wall, n));
    vec2 q = vec2(dot(n, normalize(vec3(wall.z, 0.0, -wall.x))), n.y) / max(dot(n, wall), 0.2);
    n = wall;
    vec2 p = fwidth(q);
    float wood = max(smoothstep(0.80 - p.x, 0.80 + p.x, abs(q.x)), smoothstep(0.86 - p.y, 0.86 + p.y, abs(q.y)));
    wood = max(wood, max(bar(q.x, 0.045, p.x), max(bar(q.y - 0.30, 0.03, p.y), bar(q.y + 0.28, 0.022, p.y))));

    float high = q.y * 0.5 + 0.5;
    vec3 glass = mix(vec3(0.34, 0.47, 0.58), vec3(0.56, 0.74, 0.86), high + 0.25 * smoothstep(0.1, 0.0, abs(fract(q.x * 0.5 + q.y * 0.9 + dot(view.xz, wall.zx)) - 0.5) - 0.12));
    vec2 house = floor(world.xz * 1.7 + world.y * 0.9);
    if (chance(house) > 0.45) glass = mix(glass, vec3(0.96, 0.92, 0.84), 0.42 * smoothstep(0.0, 0.08, abs(q.x) - 0.42 + 0.16 * q.y));      // curtains
    glass *= 1.0 - 0.38 * smoothstep(0.50, 0.86, q.y) - 0.22 * smoothstep(0.62, 0.80, abs(q.x));                                       // the frame's shadow
    return mix(glass, frame, wood);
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

    vec3 turn = fwidth(n);
    float bent = turn.x + turn.y + turn.z;

    vec3 colour = paint;
    float shine = 0.0;

    if (surface == Plaster) colour *= 0.955 + 0.09 * clouds(at * 4.0);
    else if (surface == Window) colour = window(n, paint, view);
    else if (surface == Brick) colour *= courses(at, vec2(0.11, 0.045), 0.006, 0.24, pixels);
    else if (surface == Stone) colour *= courses(at, vec2(0.27, 0.17), 0.006, 0.09, pixels);
    else if (surface == Cobble) colour *= (0.94 + 0.12 * clouds(at * 0.9)) * courses(at, vec2(0.085, 0.062), 0.014, 0.17, pixels);
    else if (surface == Tile)
    {
        vec2 cell = at / vec2(0.07, 0.08);
        cell.x += mod(floor(cell.y), 2.0) * 0.5;
        vec2 f = fract(cell);
        colour *= 1.0 + near(0.08, pixels) * (0.16 * f.y - 0.12 + (chance(floor(cell)) - 0.5) * 0.20 - 0.18 * smoothstep(0.75, 1.0, abs(f.x - 0.5) * 2.0));
    }
    else if (surface == Wood)
    {
        float f = fract(at.y / 0.045);
        colour *= 1.0 + near(0.045, pixels) * (0.10 * f - 0.03 - 0.22 * smoothstep(0.80, 0.95, f));
    }
    else if (surface == Leaf)
    {
        // Tufts of leaves. Round crowns fray at their rims; flat faces, whose normals don't bend, stay whole.
        vec3 p = world * 17.0;
        float tuft = dot(sin(p), cos(p.zxy)) * 0.5;
        p = world * 52.0 + 2.0 * tuft;
        float leaf = dot(sin(p), cos(p.yzx)) * 0.5, seen = near(0.04, away * 0.0022);
        if (bent > 0.0 && dot(n, -view) < (0.30 + 0.28 * leaf + 0.22 * tuft) * seen) discard;
        colour *= 1.0 + tuft * 0.16 + leaf * 0.20 * seen;
    }
    else if (surface == Grass)
    {
        colour *= 0.90 + 0.16 * clouds(at * 1.1) + near(0.05, pixels) * 0.22 * (clouds(at * vec2(46.0, 30.0)) - 0.5);
        vec2 cell = floor(at * 9.0);
        float flower = chance(cell + 3.0);
        if (flower > 0.90 && near(0.05, pixels) > 0.0)
        {
            vec2 centre = vec2(chance(cell + 11.0), chance(cell + 17.0)) * 0.6 + 0.2;
            float dot_ = 1.0 - smoothstep(0.07, 0.13, length(fract(at * 9.0) - centre));
            colour = mix(colour, flower > 0.965 ? vec3(0.98, 0.72, 0.80) : vec3(1.0, 0.98, 0.86), dot_ * near(0.05, pixels));
        }
    }
    else if (surface == Earth) colour *= 0.93 + 0.10 * clouds(at * 2.2) + near(0.05, pixels) * 0.10 * (clouds(at * 26.0) - 0.5);
    else if (surface == Asphalt) colour *= 0.96 + 0.06 * clouds(at * 1.4);
    else if (surface == Water)
    {
        float wave = clouds(world.xz * vec2(2.0, 5.0) + vec2(time * 0.35, time * 0.2)) + clouds(world.xz * vec2(5.0, 2.4) - vec2(time * 0.3, 0.0));
        colour = mix(colour, Horizon, 0.15 + 0.40 * pow(1.0 - abs(view.y), 3.0)) * (0.88 + 0.14 * wave);
        shine = smoothstep(1.45, 1.70, wave) * 0.35;
    }
    else if (surface == Glass)
    {
        float sky = smoothstep(-0.15, 0.45, reflect(view, n).y);
        colour = mix(colour * 0.62, mix(vec3(0.62, 0.66, 0.68), vec3(0.72, 0.88, 1.0), sky), 0.30 + 0.5 * pow(1.0 - abs(dot(view, n)), 2.0));
    }

    float facing = dot(n, Sun) * 0.5 + 0.5;
    vec3 around = n.y > 0.0 ? mix(vec3(0.60, 0.61, 0.68), vec3(0.53, 0.58, 0.68), n.y) : mix(vec3(0.60, 0.61, 0.68), vec3(0.56, 0.48, 0.42), -n.y);
    vec3 light = around + vec3(0.84, 0.74, 0.56) * facing * facing;
    if (surface == Leaf) light += vec3(0.08, 0.10, 0.0) * max(0.0, dot(view, Sun));           // sun through the leaves
    if (n.y < 0.6) light *= mix(0.80, 1.0, smoothstep(0.03, 0.38, world.y));                    // walls darken towards their feet
    if (surface == Light) light = vec3(1.15);

    colour = colour * light + shine;
    colour = mix(vec3(dot(colour, vec3(0.30, 0.59, 0.11))), colour, 1.14);

    float haze = clamp((away - 6.0) / 34.0, 0.0, 1.0);
    colour = mix(colour, Horizon, haze * haze * 0.45);
    pixel = vec4(mix(colour, Horizon, clamp(away - 32.0, 0.0, 1.0)), 1.0);
}
