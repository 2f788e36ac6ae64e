#version 330
// Light, fog and transparency. This text is inserted before all other shaders.

uniform mat4 view_projection;    // to clip space. The town and the figures use positions relative to the camera
uniform vec4 camera_position;
uniform vec4 followed_figure;    // position of the figure that the camera follows. w: end of the part of the line from the camera to it beside which objects
                                 // are transparent, as a fraction of its length
uniform vec4 sun_direction;      // from the sun to the town
uniform vec4 sun;                // colour of the sunlight
uniform vec4 ambient;            // colour of the light from all other directions
uniform vec4 horizon;            // colour of the sky at the horizon
uniform vec4 zenith;             // colour of the sky at its highest point
uniform vec4 atmosphere;         // x: distance where fog begins, y: distance where it is opaque (0: no fog), z: time in seconds, w: brightness of the sky
uniform vec4 occlusion_pass;     // x = 1: this is the pass that draws, half transparent, what hides the followed figure
                                 // y = 1: the object is a street, which is drawn in both passes

// A map of the town from above: sunlight that houses (r) and trees (g) let through, light of the sky (b), light of the lamps in covered passages (a).
uniform sampler2D shade;

const vec2 map_corner = vec2(-225.0, -145.0), map_size = vec2(325.0, 385.0);      // the same values as in tools/town

vec4 read_shade(vec2 point) { return textureLod(shade, (point - map_corner) / map_size, 0.0); }

// Returns the offset from a point to the place where its shadow falls on the ground, which is the only place with shadows in the map.
vec2 get_shadow_offset(float height) { return vec2(0.46 * (height - 0.04)); }

// Returns the colour of the lamp light. In covered passages it is half as bright as daylight, and warm near the lamps. Elsewhere it is white.
vec3 get_lamp_light(vec4 shade_texel, float height)
{
    float openness = height > 1.95 ? 1.0 : shade_texel.a;
    vec3 inside = mix(vec3(0.60, 0.57, 0.68), vec3(1.06, 0.97, 0.90), smoothstep(0.25, 0.75, openness));
    return mix(inside, vec3(1.0), smoothstep(0.76, 1.0, openness));
}

// Returns the factor by which the shadows of houses and trees change a colour (rgb), and the share of sunlight (a). Shadows are bluish. `irregularity`
// gives the shadows of trees an irregular edge.
vec4 get_shadow(vec4 shade_texel, float height, float irregularity)
{
    vec3 light_shares = shade_texel.rgb / max(shade_texel.a, 0.1);
    float sunlight = min(smoothstep(0.34, 0.66, light_shares.r), smoothstep(0.25, 0.75, light_shares.g + irregularity * (1.0 - light_shares.g)));
    return height < -2.0 ? vec4(1.0, 1.0, 1.0, 0.0)
        : vec4(mix(vec3(0.72, 0.73, 0.83), vec3(1.0), sunlight) * mix(0.62 + 0.38 * light_shares.b, 1.0, smoothstep(0.08, 0.16, height)), sunlight);
}

vec3 get_sky_color(vec3 direction)
{
    float height = clamp(direction.y, 0.0, 1.0);
    return mix(horizon.rgb, zenith.rgb, sqrt(height)) * atmosphere.w;
}

// Returns the colour that is visible beyond the fog: distant trees, and the sky above them.
vec3 get_far_color(vec3 direction)
{
    return mix(horizon.rgb * vec3(0.78, 0.86, 0.68), get_sky_color(direction), smoothstep(0.0, 0.045, direction.y));
}

// Blends a colour with the colour of the sky behind it. The effect increases with the distance, until fog hides the colour completely.
vec3 apply_fog(vec3 color, vec3 position)
{
    vec3 from_camera = position - camera_position.xyz;
    float camera_distance = length(from_camera);
    float haze = 1.12 * smoothstep(3.0, 30.0, camera_distance);
    float fog = atmosphere.y <= 0.0 ? 0.0 : clamp((camera_distance - atmosphere.x) / max(atmosphere.y - atmosphere.x, 0.01), 0.0, 1.0);
    vec3 hazy_color = mix(color, get_sky_color(from_camera / camera_distance), haze * haze * 0.45);
    return mix(hazy_color, get_far_color(from_camera / camera_distance), fog);
}

// Whether fog hides a point completely. The point is then not drawn, so that the skyline behind it is visible.
bool is_hidden_by_fog(vec3 position) { return atmosphere.y > 0.0 && distance(position, camera_position.xyz) > atmosphere.y; }

// Returns the light on a surface. It is soft: surfaces that face away from the sun still get some sunlight, and light from the sky and from the walls
// on the other side of the street. Figures get more light, because their faces would otherwise be dark.
vec3 get_light(vec3 normal, bool is_figure)
{
    // The sun is a little lower here than for the shadows, so that walls get enough light.
    float sunlight = dot(normal, -sun_direction.xyz * vec3(1.22, 0.81, 1.22)) * 0.5 + 0.5;
    vec3 from_side = is_figure ? vec3(0.75, 0.71, 0.70) : vec3(0.57, 0.59, 0.68);
    vec3 around = normal.y > 0.0 ? mix(from_side, vec3(0.55, 0.59, 0.68), normal.y) : mix(from_side, is_figure ? vec3(0.79, 0.67, 0.58) : vec3(0.60, 0.51, 0.44), -normal.y);
    if (!is_figure) around += vec3(0.30, 0.22, 0.14) * max(1.0 - 2.0 * sunlight, 0.0);        // reflected by the sunny side of the street
    float strength = is_figure ? 1.0 : mix(1.25, 0.95, max(normal.y, 0.0));
    return around * (0.75 + 0.25 * ambient.rgb) * 1.06 + sun.rgb * vec3(0.74, 0.69, 0.58) * (sunlight * sunlight * strength);
}

// Returns the position in the pattern of a surface of the town, such as bricks: along the wall and upwards for walls and roofs, from above for the ground.
vec2 get_pattern_position(vec3 position, vec3 normal)
{
    float steepness = length(normal.xz);
    return steepness > 0.3 ? vec2(dot(position.xz, vec2(normal.z, -normal.x)) / steepness, position.y / steepness) : position.xz;
}

// Returns the opacity of a point that may hide the followed figure: 0 near the line from the camera to the figure, and 1 further away.
float get_opacity(vec3 position)
{
    vec3 line = followed_figure.xyz - camera_position.xyz, from_camera = position - camera_position.xyz;
    float fraction = dot(from_camera, line) / dot(line, line);
    // For a street, the line always ends in front of the figure. Otherwise the ground below its feet would be transparent while it can run through obstacles.
    float line_end = occlusion_pass.y > 0.0 ? min(followed_figure.w, 0.8) : followed_figure.w;
    // Houses are transparent only where they cover the figure on the screen. Otherwise a wall that the camera passes closely would disappear, and the
    // lawn behind it would be visible.
    float width = occlusion_pass.y > 0.0 ? clamp(fraction / 0.8, 0.01, 1.0) : 1.0;
    return fraction > line_end ? 1.0 : smoothstep(0.16 * width, 0.36 * width, length(from_camera - line * fraction));
}

// Returns the final colour of a solid object, with premultiplied alpha. The opacity only counts in the pass for objects that hide the followed figure.
vec4 get_final_color(vec3 color, float alpha, float opacity)
{
    return mix(vec4(color, alpha), vec4(color, 1.0) * opacity, occlusion_pass.x);
}

// Whether a point of a street is drawn in the other pass. The first pass draws the solid points, and the second one the transparent points.
bool belongs_to_other_pass(float opacity)
{
    return occlusion_pass.y > 0.0 && (occlusion_pass.x > 0.0 ? opacity >= 1.0 : opacity < 1.0);
}

// Colour grading: increases the saturation, makes dark colours bluish, and limits the brightness so that shapes remain visible. `contrast` is 0 or 1.
vec3 grade_color(vec3 color, float contrast)
{
    float grey = max(dot(color, vec3(0.30, 0.59, 0.11)), 0.001);
    color = max(mix(vec3(grey), color, 1.14 + 0.14 * contrast), 0.0);
    // The factor is almost the same as 1.07 * pow(grey, 0.38), which is slow without a graphics card.
    color *= mix(1.0, 0.116 + 1.101 * sqrt(grey) - 0.147 * grey, contrast);
    color *= mix(vec3(0.96, 0.985, 1.08), vec3(1.0), smoothstep(0.15, 0.75, grey));
    float brightness = max(max(color.r, color.g), max(color.b, 0.001)), excess = max(brightness - 0.76, 0.0);
    return color * (min(brightness, 0.76) + excess / (1.0 + 2.6 * excess)) / brightness;
}
