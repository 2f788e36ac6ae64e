// The surfaces of the town. The alpha of the vertex colour is the number of the surface. Its fine structure, such as bricks, tiles, cobbles, leaves and
// panes, is calculated here. It fades out with the distance, because it would flicker where it is smaller than a pixel.

in vec3 from_camera;            // position relative to the camera, because derivatives of the position in the world would be too imprecise
in vec3 surface_normal;
in vec2 texture_uv;
in vec3 color;
in vec3 vertex_light;           // only used for flat surfaces, like the next one
in vec2 vertex_pattern_position;
flat in int surface;

// With software rendering, large meshes are drawn with one shader for each group of surfaces, which leaves out the steps of all others. These meshes
// have no texture of their own. The numbers are those of `SurfaceGroups`: 16 stands for walls that no lamp can reach and that are completely solid.
#ifndef SURFACES
#define SURFACES 15
#endif
const bool walls = (SURFACES & 17) > 0, ground = (SURFACES & 2) > 0, windows = (SURFACES & 4) > 0, plants = (SURFACES & 8) > 0, lamps = SURFACES != 16,
    can_fade = SURFACES != 16;

// Walls and ground are almost always flat. It is then enough to calculate the light and the position in the pattern for each vertex.
const bool is_flat = !windows && !plants;

uniform sampler2D picture;
uniform sampler2D surfaces;      // leaves, grass, gravel
uniform vec4 resolution_scale;   // x: the resolution of the scene as a fraction of the window's resolution

out vec4 pixel;

vec3 position;                  // in world coordinates

const int Plain = 0, Plaster = 1, Brick = 2, Stone = 3, Cobble = 4, Asphalt = 5, Tile = 6, Wood = 7, Metal = 8,
    Glass = 9, Leaf = 10, Grass = 11, Earth = 12, Water = 13, Cloth = 14, Light = 15, Window = 16, Blossom = 17, Fruit = 18, Timber = 19;

// Simple graphics cards execute every branch for every pixel. Therefore all surfaces go through the same steps, with the parameters of these tables.
// Rows of stones: length of a stone, height of a row, width of the joints, difference in brightness between stones.
const vec4 rows[20] = vec4[](vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(0.11, 0.045, 0.006, 0.24), vec4(0.27, 0.17, 0.006, 0.09), vec4(0.078, 0.060, 0.014, 0.13),
    vec4(1, 1, 0, 0), vec4(0.07, 0.08, 0.008, 0.20), vec4(90, 0.045, 0.007, 0.06), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0),
    vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0), vec4(1, 1, 0, 0),
    vec4(90, 0.042, 0.006, 0.09));

// Irregular blotches: number per unit of length, strength.
const vec2 blotches[20] = vec2[](vec2(0), vec2(4, 0.09), vec2(0), vec2(0), vec2(0.9, 0.12), vec2(1.4, 0.06), vec2(0), vec2(0), vec2(0), vec2(0), vec2(0),
    vec2(1.1, 0.16), vec2(2.2, 0.10), vec2(2.6, 0), vec2(0), vec2(0), vec2(0), vec2(0), vec2(0), vec2(0));

// Returns a pseudo-random number from 0 to 1, which is always the same for the same point.
float get_random(vec2 p)
{
    p = fract(p * vec2(0.1031, 0.1130));
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}

// Returns a smooth random pattern with values from 0 to 1.
float get_noise(vec2 p)
{
    vec2 cell = floor(p), part = fract(p);
    part = part * part * (3.0 - 2.0 * part);
    return mix(mix(get_random(cell), get_random(cell + vec2(1, 0)), part.x),
               mix(get_random(cell + vec2(0, 1)), get_random(cell + vec2(1, 1)), part.x), part.y);
}

// Returns the visibility of a pattern whose parts have the given size: 1 near the camera, and 0 where they are smaller than a pixel.
float get_visibility(float size, float pixel_size) { return clamp(1.5 - 2.5 * pixel_size / size, 0.0, 1.0); }

// Returns the brightness of rounded stones in rows, with darker joints and light on their upper or western edge. Roof tiles overlap. The boards of
// timber stand upright.
float get_stone_rows(vec2 p, float pixel_size)
{
    vec4 row = rows[surface];
    if (surface == Timber) p = p.yx;
    float line = floor(p.y / row.y);
    p.x += row.x * (mod(line, 2.0) * 0.5 + 0.3 * fract(line * 0.37));
    vec2 part = fract(p / row.xy), edge = min(part, 1.0 - part) * row.xy;
    float inside = min(edge.x, edge.y) - 0.25 * row.z * row.z / (edge.x + edge.y + 0.001);
    float stone = (smoothstep(row.z * 0.3 - pixel_size, row.z + pixel_size, inside) - 0.85) * 0.19
        + (get_random(floor(p / row.xy)) - 0.5) * row.w + dot(part - 0.5, surface == Tile || surface == Wood ? vec2(0.0, 0.14) : vec2(-0.04, 0.07));
    return row.z > 0.0 ? 1.0 + get_visibility(row.y, pixel_size) * stone : 1.0;
}

// Returns the brightness of leaves (r), grass (g) and gravel (b), from -0.5 to 0.5. The texture is repeated after `tile_size` units.
vec3 read_structure(vec2 p, float tile_size, float camera_distance)
{
    float level = log2(camera_distance * 0.0021 / tile_size * 512.0);
    // Without plants, the structure only makes the shadows of trees irregular. A single mipmap level is enough for that, and twice as fast to read.
    return textureLod(surfaces, p / tile_size, plants ? level : floor(level + 0.5)).rgb - 0.5;
}

// Returns the nearest dot of a pattern with one dot in each square: the offset from its centre (xy), and its own random number (z). Used for flowers.
vec3 get_dot(vec2 p)
{
    p.x += 0.5 * mod(floor(p.y), 2.0);
    float random_value = get_random(floor(p) + 7.0);
    return vec3(fract(p) - 0.5 + 0.16 * vec2(random_value - 0.5, fract(random_value * 17.0) - 0.5), random_value);
}

float get_bar(float p, float half_width, float pixel_size) { return 1.0 - smoothstep(half_width - pixel_size, half_width + pixel_size, abs(p)); }

// Returns the colour of a window with frame, bars and panes. The mesh of a window has normals that are tilted towards its edges. The position in the window,
// from -1 to 1 in both directions, is calculated from this tilt. Sets the normal to that of the wall.
vec3 get_window_color(inout vec3 normal, vec3 frame, vec3 view_direction)
{
    vec3 wall = normalize(cross(dFdx(from_camera), dFdy(from_camera)));
    wall *= sign(dot(wall, normal));
    vec2 p = vec2(dot(normal, normalize(vec3(wall.z, 0.0, -wall.x))), normal.y) / max(dot(normal, wall), 0.2);
    normal = wall;
    vec2 blur = fwidth(p) * resolution_scale.x;
    float wood = max(smoothstep(0.80 - blur.x, 0.80 + blur.x, abs(p.x)), smoothstep(0.86 - blur.y, 0.86 + blur.y, abs(p.y)));
    wood = max(wood, max(get_bar(p.x, 0.045, blur.x), max(get_bar(p.y - 0.30, 0.03, blur.y), get_bar(p.y + 0.28, 0.022, blur.y))));

    float gleam = 1.0 - smoothstep(0.0, 0.1, abs(fract(p.x * 0.5 + p.y * 0.9 + dot(view_direction.xz, wall.zx)) - 0.5) - 0.12);
    vec3 glass = mix(vec3(0.34, 0.47, 0.58), vec3(0.56, 0.74, 0.86), p.y * 0.5 + 0.5 + 0.25 * gleam);
    // Each window has curtains of another width. The width changes gradually with the position, because a sudden change could be in the middle of a window.
    float curtain_width = sin(dot(position, vec3(2.9, 3.4, 2.3)));
    glass = mix(glass, vec3(0.96, 0.92, 0.84), 0.42 * smoothstep(0.0, 0.08, abs(p.x) - 0.62 + 0.16 * p.y + 0.24 * curtain_width));
    glass *= 1.0 - 0.38 * smoothstep(0.50, 0.86, p.y) - 0.22 * smoothstep(0.62, 0.80, abs(p.x));      // shadow of the frame
    return mix(glass, frame, wood);
}

void main()
{
    position = from_camera + camera_position.xyz;
    float opacity = can_fade && occlusion_pass.x + occlusion_pass.y > 0.0 ? get_opacity(position) : 1.0;
    if (can_fade && belongs_to_other_pass(opacity) || is_hidden_by_fog(position)) discard;

    vec3 normal = is_flat ? surface_normal : normalize(surface_normal);
    float camera_distance = length(from_camera);
    vec3 view_direction = from_camera / camera_distance;

    vec2 p = is_flat ? vertex_pattern_position : get_pattern_position(position, normal);
    // `fwidth` refers to pixels of the scene. With software rendering, these are larger than the window's pixels, and so much blur would hide details.
    vec2 blur = fwidth(p) * resolution_scale.x;
    float pixel_size = max(blur.x, blur.y);
    vec3 curvature = fwidth(normal);

    vec3 base_color = color * (SURFACES == 15 ? texture(picture, texture_uv).rgb : vec3(1.0)) * (walls || ground ? get_stone_rows(p, pixel_size) : 1.0);
    float highlight = 0.0;

    vec2 water_movement = surface == Water ? vec2(0.35, 0.2) * atmosphere.z : vec2(0.0);
    float blotch = walls || ground || plants ? get_noise(p * blotches[surface].x + water_movement) : 0.5;
    base_color *= 1.0 + (blotch - 0.5) * blotches[surface].y;

    // Streets look worn and repaired: some stones have a different colour, and some areas are brighter.
    if (ground && normal.y > 0.9 && position.y < 0.2 && rows[surface].z > 0.0)
    {
        vec4 row = rows[surface];
        float line = floor(p.y / row.y), detail = get_visibility(row.y, pixel_size);
        float random_value = get_random(floor(vec2(p.x + row.x * (mod(line, 2.0) * 0.5 + 0.3 * fract(line * 0.37)), p.y) / row.xy) + 31.0);
        base_color *= 1.0 + detail * (random_value > 0.88 ? -0.11 : random_value < 0.08 ? 0.09 : 0.0);
        base_color *= mix(vec3(1.0), random_value > 0.5 ? vec3(1.016, 0.997, 0.98) : vec3(0.984, 0.997, 1.016), detail);
        // Groups of stones differ too. They remain visible where single stones are smaller than a pixel: the street would otherwise look flat there.
        vec2 group_size = row.xy * vec2(4.0, 3.0), group = floor(vec2(p.x + group_size.x * 0.4 * mod(floor(p.y / group_size.y), 3.0), p.y) / group_size);
        base_color *= 1.0 + 0.12 * get_visibility(group_size.y, pixel_size) * (get_random(group + 5.0) - 0.5);
        float wear = get_noise(position.xz * 0.55 + 9.0) + 0.35 * blotch;
        base_color *= mix(vec3(0.88, 0.88, 0.91), vec3(1.03, 1.02, 1.0), smoothstep(0.35, 0.95, wear));
    }

    // Texture coordinates in the plane (horizontal, or vertical in one of two directions) that is closest to the surface.
    vec3 side = abs(normal);
    bool crown = plants && (surface == Leaf || surface == Blossom);
    // A random offset avoids a visible straight edge between two directions.
    if (crown) side.x += 0.6 * (get_noise(vec2(position.x + position.z, position.y) * 16.0) - 0.5);
    vec2 planar_uv = side.y > max(side.x, side.z) ? position.xz : side.x > side.z ? vec2(0.4 - position.z, position.y) : position.xy;
    vec3 fine = ground || plants ? read_structure(planar_uv, surface == Leaf ? 1.25 : 0.95, camera_distance) : vec3(0.0);
    vec2 coarse_uv = crown ? position.xy + 0.7 * position.z : planar_uv + water_movement;        // without a visible edge between two directions
    vec3 coarse = plants ? read_structure(coarse_uv, 5.0, 3.0 + camera_distance * 3.0) : vec3(0.0);
    vec3 nearest_dot = plants ? get_dot(planar_uv * 13.0) : vec3(0.0);
    float dot_distance = length(nearest_dot.xy), detail = get_visibility(0.07, camera_distance * 0.0021);
    if (plants && surface == Earth) base_color *= 1.0 + 1.1 * fine.b;
    if (plants && surface == Grass)
    {
        base_color *= 1.0 + 0.9 * fine.g + 1.2 * coarse.g;
        vec3 flower_color = nearest_dot.z > 0.97 ? vec3(0.98, 0.72, 0.80) : vec3(1.0, 0.98, 0.86);
        if (nearest_dot.z > 0.90) base_color = mix(base_color, flower_color, detail * (1.0 - smoothstep(0.11, 0.15, dot_distance)));
    }

    // The outline of a round crown consists of single leaves: points between them aren't drawn. Flat surfaces, whose normals don't change, keep their outline.
    if (crown)
    {
        float rough = 0.9 * fine.r + 0.6 * coarse.r;
        float tone = 1.0 + rough * (color.r > color.g + 0.1 ? 0.62 : 1.0);
        float petals = 0.38 + 0.075 * cos(5.0 * atan(nearest_dot.y, nearest_dot.x) + 40.0 * nearest_dot.z);        // radius of a flower in this direction
        float flower = surface == Leaf ? 0.0 : mix(0.92, 1.0 - smoothstep(petals - 0.08, petals, dot_distance), detail);
        if (curvature.x + curvature.y + curvature.z > 0.002 && dot(normal, -view_direction) < 0.27 - 0.8 * rough - 0.3 * flower) discard;
        vec3 green = surface == Leaf ? base_color : vec3(0.36, 0.58, 0.22) * max(max(color.r, color.g), color.b);
        vec3 petal = base_color * mix(1.0, 0.75 + 0.75 * dot_distance, detail);
        base_color = mix(green * tone, mix(petal, vec3(1.0, 0.86, 0.35), detail * (1.0 - smoothstep(0.09, 0.14, dot_distance))), flower);
    }
    if (plants && surface == Fruit) highlight = 0.30 * smoothstep(0.90, 0.99, dot(normal, normalize(vec3(0.0, 1.0, 0.0) - view_direction)));
    if (windows && surface == Window) base_color = get_window_color(normal, base_color, view_direction);

    float grazing = 1.0 - abs(dot(view_direction, normal));
    if (plants && surface == Water)
    {
        float ripple = blotch + 0.5 + 3.0 * coarse.g;
        base_color = mix(base_color, horizon.rgb, 0.15 + 0.40 * grazing * grazing * grazing) * (0.88 + 0.14 * ripple);
        highlight = smoothstep(1.35, 1.60, ripple) * 0.35;
    }
    if (windows && surface == Glass)
    {
        vec3 reflected_sky = mix(horizon.rgb, zenith.rgb, clamp(reflect(view_direction, normal).y, 0.0, 1.0));
        base_color = mix(base_color * 0.62, reflected_sky, 0.30 + 0.5 * grazing * grazing);
    }

    vec3 light_color = is_flat ? vertex_light : get_light(normal, false);
    if (plants && surface == Leaf) light_color += vec3(0.08, 0.10, 0.0) * max(0.0, -dot(view_direction, sun_direction.xyz));      // light through the leaves
    // Pink blossoms stay pink in the shade.
    if (crown && color.r > color.g + 0.1) light_color *= mix(vec3(1.42, 1.06, 1.14), vec3(1.0), smoothstep(0.55, 1.15, light_color.r));
    if (surface == Light) light_color = vec3(1.15);
    else if (normal.y < 0.6) light_color *= mix(0.80, 1.0, smoothstep(0.03, 0.38, position.y));                    // less light at the foot of walls

    // The map is only read once, because this is slow without a graphics card.
    bool has_shadow = (ground || plants) && position.y < 0.5 && normal.y > 0.1;
    vec4 shade_texel = read_shade(position.xz + (has_shadow ? get_shadow_offset(position.y) : vec2(0.0)));
    // The alpha of the ground is the share of light that remains in the shadow of a figure.
    float sun_share = 0.0;
    if (has_shadow)
    {
        vec4 shadow = get_shadow(shade_texel, position.y, 1.1 * fine.r + 0.10);
        // Sunlight is golden, and most of all along the edge of a shadow.
        vec3 sunshine = mix(vec3(1.04, 1.03, 1.04), vec3(1.15, 1.11, 1.0), shadow.a) + vec3(0.25, 0.05, -0.08) * (shadow.a - shadow.a * shadow.a);
        base_color *= mix(vec3(1.0), shadow.rgb * (surface == Water ? vec3(1.0) : sunshine), smoothstep(0.1, 0.8, normal.y));
        sun_share = position.y < 0.12 && normal.y > 0.9 ? shadow.a : 0.0;
    }

    if (lamps && surface != Light) base_color *= get_lamp_light(shade_texel, position.y);
    pixel = get_final_color(apply_fog(grade_color(base_color * light_color + highlight, 1.0), position), 1.0 - 0.36 * sun_share, opacity);
}
