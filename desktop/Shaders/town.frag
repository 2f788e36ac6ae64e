// The surfaces of the town. Their fine structure (bricks, tiles, cobbles, leaves, panes) is calculated here, by the number
// that the mesh's colours carry. So it is sharp near by, and fades before it could flicker far away.

in vec3 at;
in vec3 facing;
in vec2 spot;
in vec3 color;
flat in int surface;

uniform vec4 tint;
uniform sampler2D picture;

out vec4 pixel;

const int Plain = 0, Plaster = 1, Brick = 2, Stone = 3, Cobble = 4, Asphalt = 5, Tile = 6, Wood = 7, Metal = 8,
    Glass = 9, Leaf = 10, Grass = 11, Earth = 12, Water = 13, Cloth = 14, Light = 15, Window = 16;

float scatter(vec2 p)
{
    p = fract(p * vec2(0.1031, 0.1130));
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}

float noise(vec2 p)
{
    vec2 cell = floor(p), part = fract(p);
    part = part * part * (3.0 - 2.0 * part);
    return mix(mix(scatter(cell), scatter(cell + vec2(1, 0)), part.x),
               mix(scatter(cell + vec2(0, 1)), scatter(cell + vec2(1, 1)), part.x), part.y);
}

// How much of a structure can still be seen: 1 near by, 0 where it gets smaller than the pixels.
float seen(float size, float pixels) { return clamp(1.5 - 2.5 * pixels / size, 0.0, 1.0); }

// Stones in rows: rounded, each a little different, with darker joints and the light on their upper or western edge.
float courses(vec2 p, vec2 size, float joint, float variety, float pixels)
{
    float clear = seen(size.y, pixels);
    if (clear <= 0.0) return 1.0;
    float row = floor(p.y / size.y);
    p.x += mod(row, 2.0) * size.x * 0.5 + scatter(vec2(row, 7.0)) * size.x * 0.3;
    vec2 part = fract(p / size);
    vec2 edge = min(part, 1.0 - part) * size;
    float inside = min(edge.x, edge.y) - 0.25 * joint * joint / (edge.x + edge.y + 0.001);
    float lump = dot(part - 0.5, vec2(-0.04, 0.07)) * step(0.01, joint);
    return 1.0 + clear * ((smoothstep(joint * 0.3 - pixels, joint + pixels, inside) - 0.85) * 0.19 + (scatter(floor(p / size)) - 0.5) * variety + lump);
}

float bar(float p, float half_width, float pixels) { return 1.0 - smoothstep(half_width - pixels, half_width + pixels, abs(p)); }

// Frame, bars and panes. The normal leans towards the window's edges; how far tells the place, -1 to 1 in both directions.
vec3 window(inout vec3 n, vec3 frame, vec3 way)
{
    vec3 wall = normalize(cross(dFdx(at), dFdy(at)));
    wall *= sign(dot(wall, n));
    vec2 p = vec2(dot(n, normalize(vec3(wall.z, 0.0, -wall.x))), n.y) / max(dot(n, wall), 0.2);
    n = wall;
    vec2 blur = fwidth(p);
    float wood = max(smoothstep(0.80 - blur.x, 0.80 + blur.x, abs(p.x)), smoothstep(0.86 - blur.y, 0.86 + blur.y, abs(p.y)));
    wood = max(wood, max(bar(p.x, 0.045, blur.x), max(bar(p.y - 0.30, 0.03, blur.y), bar(p.y + 0.28, 0.022, blur.y))));

    float gleam = smoothstep(0.1, 0.0, abs(fract(p.x * 0.5 + p.y * 0.9 + dot(way.xz, wall.zx)) - 0.5) - 0.12);
    vec3 glass = mix(vec3(0.34, 0.47, 0.58), vec3(0.56, 0.74, 0.86), p.y * 0.5 + 0.5 + 0.25 * gleam);
    bool curtains = scatter(floor(at.xz * 1.7 + at.y * 0.9)) > 0.45;
    if (curtains) glass = mix(glass, vec3(0.96, 0.92, 0.84), 0.42 * smoothstep(0.0, 0.08, abs(p.x) - 0.42 + 0.16 * p.y));
    glass *= 1.0 - 0.38 * smoothstep(0.50, 0.86, p.y) - 0.22 * smoothstep(0.62, 0.80, abs(p.x));      // the frame's shadow
    return mix(glass, frame, wood);
}

void main()
{
    vec3 n = normalize(facing);
    vec3 way = at - eye.xyz;
    float away = length(way);
    way /= away;

    // Walls and roofs are measured along and upwards, the ground from above.
    float lean = length(n.xz);
    vec2 p = lean > 0.3 ? vec2(dot(at.xz, vec2(n.z, -n.x)) / lean, at.y / lean) : at.xz;
    vec2 blur = fwidth(p);
    float pixels = max(blur.x, blur.y);
    vec3 bend = fwidth(n);

    vec3 base = color * tint.rgb * texture(picture, spot).rgb;
    float shine = 0.0;

    if (surface == Plaster) base *= 0.955 + 0.09 * noise(p * 4.0);
    else if (surface == Window) base = window(n, base, way);
    else if (surface == Brick) base *= courses(p, vec2(0.11, 0.045), 0.006, 0.24, pixels);
    else if (surface == Stone) base *= courses(p, vec2(0.27, 0.17), 0.006, 0.09, pixels);
    else if (surface == Cobble) base *= (0.94 + 0.12 * noise(p * 0.9)) * courses(p, vec2(0.078, 0.060), 0.014, 0.13, pixels);
    else if (surface == Tile)
    {
        vec2 cell = p / vec2(0.07, 0.08);
        cell.x += mod(floor(cell.y), 2.0) * 0.5;
        vec2 part = fract(cell);
        base *= 1.0 + seen(0.08, pixels) * (0.16 * part.y - 0.12 + (scatter(floor(cell)) - 0.5) * 0.20 - 0.18 * smoothstep(0.75, 1.0, abs(part.x - 0.5) * 2.0));
    }
    else if (surface == Wood)
    {
        float plank = fract(p.y / 0.045);
        base *= 1.0 + seen(0.045, pixels) * (0.10 * plank - 0.03 - 0.22 * smoothstep(0.80, 0.95, plank));
    }
    else if (surface == Leaf)
    {
        // Little leaves in clumps. Round crowns fray at their rims; flat faces, whose normals don't bend, stay whole.
        vec3 q = at * 13.0;
        float tuft = dot(sin(q), cos(q.zxy * 1.3)) * 0.5, clear = seen(0.035, away * 0.0022);
        q = floor(at * 30.0 + 0.8 * sin(at.zxy * 41.0) + 0.6 * sin(at.yzx * 23.0));
        float leaf = scatter(q.xy + q.z * vec2(3.7, 9.1)) - 0.5;
        if (bend.x + bend.y + bend.z > 0.002 && dot(n, -way) < (0.30 + 0.45 * leaf + 0.20 * tuft) * clear) discard;
        base *= 1.0 + tuft * 0.17 + leaf * 0.26 * clear;
    }
    else if (surface == Grass)
    {
        float clear = seen(0.05, pixels);
        base *= 0.90 + 0.16 * noise(p * 1.1) + clear * 0.22 * (noise(p * vec2(46.0, 30.0)) - 0.5);
        vec2 cell = floor(p * 9.0);
        float flower = scatter(cell + 3.0);
        if (flower > 0.90 && clear > 0.0)
        {
            vec2 middle = vec2(scatter(cell + 11.0), scatter(cell + 17.0)) * 0.6 + 0.2;
            float petals = 1.0 - smoothstep(0.07, 0.13, length(fract(p * 9.0) - middle));
            base = mix(base, flower > 0.965 ? vec3(0.98, 0.72, 0.80) : vec3(1.0, 0.98, 0.86), petals * clear);
        }
    }
    else if (surface == Earth)
    {
        float clear = seen(0.05, pixels);
        base *= 0.93 + 0.10 * noise(p * 2.2) + clear * 0.09 * (noise(p * 31.0) - 0.5);
        vec2 cell = floor(p * 13.0);                                            // pebbles
        float pebble = scatter(cell + 5.0);
        if (pebble > 0.72 && clear > 0.0)
        {
            vec2 off = (fract(p * 13.0) - 0.3 - 0.4 * vec2(scatter(cell + 9.0), scatter(cell + 2.0))) * vec2(1.0, 1.3);
            float size = 0.06 + 0.16 * scatter(cell + 21.0);
            base *= 1.0 + clear * (1.0 - smoothstep(size * 0.7, size, length(off))) * (0.10 + 0.6 * (off.y - off.x) - 0.2 * step(0.86, pebble));
        }
    }
    else if (surface == Asphalt) base *= 0.96 + 0.06 * noise(p * 1.4);
    else if (surface == Water)
    {
        float wave = noise(at.xz * vec2(2.0, 5.0) + vec2(0.35, 0.2) * air.z) + noise(at.xz * vec2(5.0, 2.4) - vec2(0.3 * air.z, 0.0));
        base = mix(base, horizon.rgb, 0.15 + 0.40 * pow(1.0 - abs(way.y), 3.0)) * (0.88 + 0.14 * wave);
        shine = smoothstep(1.45, 1.70, wave) * 0.35;
    }
    else if (surface == Glass) base = mix(base * 0.62, sky(reflect(way, n)), 0.30 + 0.5 * pow(1.0 - abs(dot(way, n)), 2.0));
    else if (surface == Metal) shine = 0.30 * pow(max(dot(reflect(way, n), -sunlight.xyz), 0.0), 24.0);

    vec3 lit = light(n);
    if (surface == Leaf) lit += vec3(0.08, 0.10, 0.0) * max(0.0, -dot(way, sunlight.xyz));      // sun through the leaves
    if (surface == Light) lit = vec3(1.15);
    else if (n.y < 0.6) lit *= mix(0.80, 1.0, smoothstep(0.03, 0.38, at.y));                    // less light reaches the feet of walls

    pixel = vec4(through_air(vivid(base * lit + shine), at), 1.0);
}
