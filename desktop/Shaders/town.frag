// The surfaces of the town. Their fine structure (bricks, tiles, cobbles, leaves, panes) is calculated here. The alpha of the vertex colours
// selects the surface. The structure is sharp near the camera, and fades out with the distance before it could flicker.

in vec3 from_eye;        // position relative to the camera, because derivatives of the position on the map would be too imprecise
in vec3 facing;
in vec2 spot;
in vec3 color;
flat in int surface;

// With software rendering, large meshes are drawn with one shader for each group of surfaces, which leaves out the steps of all others.
#ifndef SURFACES
#define SURFACES 15
#endif
const bool walls = (SURFACES & 1) > 0, stones = (SURFACES & 2) > 0, windows = (SURFACES & 4) > 0, plants = (SURFACES & 8) > 0;

uniform vec4 tint;
uniform sampler2D picture;
uniform sampler2D surfaces;      // leaves, grass, gravel

out vec4 pixel;

vec3 at;                 // position on the map

const int Plain = 0, Plaster = 1, Brick = 2, Stone = 3, Cobble = 4, Asphalt = 5, Tile = 6, Wood = 7, Metal = 8,
    Glass = 9, Leaf = 10, Grass = 11, Earth = 12, Water = 13, Cloth = 14, Light = 15, Window = 16, Blossom = 17, Fruit = 18;

// Simple graphics cards execute every branch for every pixel. For this reason the surfaces share their steps, with the parameters of these tables.
// Rows of stones: length, height, width of the joints, difference in brightness.
const vec4 rows[19] = vec4[](vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(0.11, 0.045, 0.006, 0.24), vec4(0.27, 0.17, 0.006, 0.09), vec4(0.078, 0.060, 0.014, 0.13),
    vec4(1, 1, 0, 0), vec4(0.07, 0.08, 0.008, 0.20), vec4(90, 0.045, 0.007, 0.06), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0),
    vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0));

// Blotches: number per unit, strength.
const vec2 blotches[19] = vec2[](vec2(0), vec2(4, 0.09), vec2(0), vec2(0), vec2(0.9, 0.12), vec2(1.4, 0.06), vec2(0), vec2(0), vec2(0), vec2(0), vec2(0),
    vec2(1.1, 0.16), vec2(2.2, 0.10), vec2(2.6, 0), vec2(0), vec2(0), vec2(0), vec2(0), vec2(0));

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

// Returns the visibility of a structure: 1 near the camera, 0 where it is smaller than a pixel.
float seen(float size, float pixels) { return clamp(1.5 - 2.5 * pixels / size, 0.0, 1.0); }

// Returns the brightness of rounded stones in rows, with darker joints and light on their upper or western edge. Roof tiles overlap.
float courses(vec2 p, float pixels)
{
    vec4 row = rows[surface];
    float line = floor(p.y / row.y);
    p.x += row.x * (mod(line, 2.0) * 0.5 + 0.3 * fract(line * 0.37));
    vec2 part = fract(p / row.xy), edge = min(part, 1.0 - part) * row.xy;
    float inside = min(edge.x, edge.y) - 0.25 * row.z * row.z / (edge.x + edge.y + 0.001);
    float stone = (smoothstep(row.z * 0.3 - pixels, row.z + pixels, inside) - 0.85) * 0.19
        + (scatter(floor(p / row.xy)) - 0.5) * row.w + dot(part - 0.5, surface == Tile || surface == Wood ? vec2(0.0, 0.14) : vec2(-0.04, 0.07));
    return row.z > 0.0 ? 1.0 + seen(row.y, pixels) * stone : 1.0;
}

// Returns the brightness of leaves (r), grass (g) and gravel (b), from -0.5 to 0.5. The texture is repeated after `wide` units.
vec3 structure(vec2 p, float wide, float away) { return textureLod(surfaces, p / wide, log2(away * 0.0021 / wide * 512.0)).rgb - 0.5; }

// Returns a pattern of round things, one in each square: the offset from the centre of the nearest one (xy), and its random number (z).
vec3 knob(vec2 p)
{
    p.x += 0.5 * mod(floor(p.y), 2.0);
    float lot = scatter(floor(p) + 7.0);
    return vec3(fract(p) - 0.5 + 0.16 * vec2(lot - 0.5, fract(lot * 17.0) - 0.5), lot);
}

float bar(float p, float half_width, float pixels) { return 1.0 - smoothstep(half_width - pixels, half_width + pixels, abs(p)); }

// Returns the colour of a window with frame, bars and panes. The normals of its mesh are tilted towards its edges, so their tilt gives the
// position in the window, from -1 to 1 in both directions.
vec3 window(inout vec3 n, vec3 frame, vec3 way)
{
    vec3 wall = normalize(cross(dFdx(from_eye), dFdy(from_eye)));
    wall *= sign(dot(wall, n));
    vec2 p = vec2(dot(n, normalize(vec3(wall.z, 0.0, -wall.x))), n.y) / max(dot(n, wall), 0.2);
    n = wall;
    vec2 blur = fwidth(p);
    float wood = max(smoothstep(0.80 - blur.x, 0.80 + blur.x, abs(p.x)), smoothstep(0.86 - blur.y, 0.86 + blur.y, abs(p.y)));
    wood = max(wood, max(bar(p.x, 0.045, blur.x), max(bar(p.y - 0.30, 0.03, blur.y), bar(p.y + 0.28, 0.022, blur.y))));

    float gleam = smoothstep(0.1, 0.0, abs(fract(p.x * 0.5 + p.y * 0.9 + dot(way.xz, wall.zx)) - 0.5) - 0.12);
    vec3 glass = mix(vec3(0.34, 0.47, 0.58), vec3(0.56, 0.74, 0.86), p.y * 0.5 + 0.5 + 0.25 * gleam);
    // The curtains have different widths. The width changes gradually with the position, because a sudden change could be in the middle of a window.
    float drawn = sin(dot(at, vec3(2.9, 3.4, 2.3)));
    glass = mix(glass, vec3(0.96, 0.92, 0.84), 0.42 * smoothstep(0.0, 0.08, abs(p.x) - 0.62 + 0.16 * p.y + 0.24 * drawn));
    glass *= 1.0 - 0.38 * smoothstep(0.50, 0.86, p.y) - 0.22 * smoothstep(0.62, 0.80, abs(p.x));      // shadow of the frame
    return mix(glass, frame, wood);
}

void main()
{
    at = from_eye + eye.xyz;
    float left = veil.x + veil.y > 0.0 ? left_of(at) : 1.0;
    if (spared(left) || lost_in_fog(at)) discard;

    vec3 n = normalize(facing);
    float away = length(from_eye);
    vec3 way = from_eye / away;

    // Texture coordinates: along the wall and upwards for walls and roofs, from above for the ground.
    float lean = length(n.xz);
    vec2 p = lean > 0.3 ? vec2(dot(at.xz, vec2(n.z, -n.x)) / lean, at.y / lean) : at.xz;
    vec2 blur = fwidth(p);
    float pixels = max(blur.x, blur.y);
    vec3 bend = fwidth(n);

    vec3 base = color * tint.rgb * texture(picture, spot).rgb * (walls || stones ? courses(p, pixels) : 1.0);
    float shine = 0.0;

    vec2 drift = surface == Water ? vec2(0.35, 0.2) * air.z : vec2(0.0);
    float large = walls || stones || plants ? noise(p * blotches[surface].x + drift) : 0.5;
    base *= 1.0 + (large - 0.5) * blotches[surface].y;

    // Streets look repaired and worn: some stones have a different colour, and some areas are brighter.
    if (stones && n.y > 0.9 && at.y < 0.2 && rows[surface].z > 0.0)
    {
        vec4 row = rows[surface];
        float line = floor(p.y / row.y), close = seen(row.y, pixels);
        float lot = scatter(floor(vec2(p.x + row.x * (mod(line, 2.0) * 0.5 + 0.3 * fract(line * 0.37)), p.y) / row.xy) + 31.0);
        base *= 1.0 + close * (lot > 0.88 ? -0.11 : lot < 0.08 ? 0.09 : 0.0);
        base *= mix(vec3(1.0), lot > 0.5 ? vec3(1.016, 0.997, 0.98) : vec3(0.984, 0.997, 1.016), close);
        base *= mix(vec3(0.88, 0.88, 0.91), vec3(1.03, 1.02, 1.0), smoothstep(0.35, 0.95, noise(at.xz * 0.55 + 9.0) + 0.35 * noise(at.xz * 2.3)));
    }

    // Texture coordinates from the direction that the surface faces most.
    vec3 side = abs(n);
    bool crown = plants && (surface == Leaf || surface == Blossom);
    if (crown) side.x += 0.6 * (noise(vec2(at.x + at.z, at.y) * 16.0) - 0.5);       // avoids a visible straight edge between two directions
    vec2 flat_ = side.y > max(side.x, side.z) ? at.xz : side.x > side.z ? vec2(0.4 - at.z, at.y) : at.xy;
    vec3 fine = stones || plants ? structure(flat_, surface == Leaf ? 1.25 : 0.95, away) : vec3(0.0);
    vec2 wide = crown ? at.xy + 0.7 * at.z : flat_ + drift;                         // coarse structure without a break between the directions
    vec3 coarse = plants ? structure(wide, 5.0, 3.0 + away * 3.0) : vec3(0.0), knob = plants ? knob(flat_ * 13.0) : vec3(0.0);
    float from = length(knob.xy), close = seen(0.07, away * 0.0021);
    if (plants && surface == Earth) base *= 1.0 + 1.1 * fine.b;
    if (plants && surface == Grass)
    {
        base *= 1.0 + 0.9 * fine.g + 1.2 * coarse.g;
        if (knob.z > 0.90) base = mix(base, knob.z > 0.97 ? vec3(0.98, 0.72, 0.80) : vec3(1.0, 0.98, 0.86), close * smoothstep(0.15, 0.11, from));
    }

    // The outline of round crowns consists of leaves. Flat faces, whose normals don't change, keep their outline.
    if (crown)
    {
        float rough = 0.9 * fine.r + 0.6 * coarse.r;
        float tone = 1.0 + rough * (color.r > color.g + 0.1 ? 0.62 : 1.0), petals = 0.38 + 0.075 * cos(5.0 * atan(knob.y, knob.x) + 40.0 * knob.z);
        float flower = surface == Leaf ? 0.0 : mix(0.92, smoothstep(petals, petals - 0.08, from), close);
        if (bend.x + bend.y + bend.z > 0.002 && dot(n, -way) < 0.27 - 0.8 * rough - 0.3 * flower) discard;
        vec3 green = surface == Leaf ? base : vec3(0.36, 0.58, 0.22) * max(max(color.r, color.g), color.b);
        vec3 petal = base * mix(1.0, 0.75 + 0.75 * from, close);
        base = mix(green * tone, mix(petal, vec3(1.0, 0.86, 0.35), close * smoothstep(0.14, 0.09, from)), flower);
    }
    if (plants && surface == Fruit) shine = 0.30 * smoothstep(0.90, 0.99, dot(n, normalize(vec3(0.0, 1.0, 0.0) - way)));
    if (windows && surface == Window) base = window(n, base, way);

    float glance = 1.0 - abs(dot(way, n));
    if (plants && surface == Water)
    {
        float ripple = large + 0.5 + 3.0 * coarse.g;
        base = mix(base, horizon.rgb, 0.15 + 0.40 * glance * glance * glance) * (0.88 + 0.14 * ripple);
        shine = smoothstep(1.35, 1.60, ripple) * 0.35;
    }
    if (windows && surface == Glass) base = mix(base * 0.62, mix(horizon.rgb, zenith.rgb, clamp(reflect(way, n).y, 0.0, 1.0)), 0.30 + 0.5 * glance * glance);

    vec3 lit = light(n, false);
    if (plants && surface == Leaf) lit += vec3(0.08, 0.10, 0.0) * max(0.0, -dot(way, sunlight.xyz));      // sunlight that shines through the leaves
    if (crown && color.r > color.g + 0.1) lit *= mix(vec3(1.42, 1.06, 1.14), vec3(1.0), smoothstep(0.55, 1.15, lit.r));     // keeps pink blossoms pink in the shade
    if (surface == Light) lit = vec3(1.15);
    else if (n.y < 0.6) lit *= mix(0.80, 1.0, smoothstep(0.03, 0.38, at.y));                    // less light at the foot of walls

    // The alpha of the ground is the share of light that remains in the shadow of a runner.
    float sunny = 0.0;
    if (at.y < 0.5)
    {
        vec4 shade = shaded(at, 1.1 * fine.r + 0.10);
        base *= mix(vec3(1.0), shade.rgb, smoothstep(0.1, 0.8, n.y));
        sunny = at.y < 0.12 && n.y > 0.9 ? shade.a : 0.0;
    }

    if (surface != Light) base *= lamplight(at);
    pixel = veiled(through_air(vivid(base * lit + shine, 1.0), at), 1.0 - 0.36 * sunny, left);
}
