#version 330
// Light, fog and transparency, shared by all shaders of the scene.

uniform mat4 sight;      // from world coordinates to clip space
uniform vec4 eye;        // position of the camera
uniform vec4 subject;    // position of the figure that the camera follows; w: end of the part of the line to it that is kept free, as a fraction
uniform vec4 sunlight;   // direction of the light
uniform vec4 sun;
uniform vec4 ambient;
uniform vec4 horizon;    // colour of the sky at the horizon
uniform vec4 zenith;     // colour of the sky at its highest point
uniform vec4 air;        // distance where fog begins, distance where it is opaque (0: no fog), time in seconds, brightness of the sky
uniform vec4 veil;       // x = 1: the part that hides the hero is drawn, half transparent; y = 1: a street, which is drawn in two passes

uniform sampler2D shade; // the map from above: sunlight that houses (r) and trees (g) let through, light of the sky (b), light of the lamps in vaults (a)

const vec2 map_corner = vec2(-225.0, -145.0), map_size = vec2(325.0, 385.0);      // the same values as in tools/town

// Returns the colour of the light. In vaults it is half as bright, and warm near the lamps. Elsewhere it is white.
vec3 lamplight(vec3 at)
{
    float open = at.y > 1.95 ? 1.0 : textureLod(shade, (at.xz - map_corner) / map_size, 0.0).a;
    vec3 inside = mix(vec3(0.60, 0.57, 0.68), vec3(1.06, 0.97, 0.90), smoothstep(0.25, 0.75, open));
    return mix(inside, vec3(1.0), smoothstep(0.76, 1.0, open));
}

// Returns the colour factor for the light at a point, which is bluish in the shade, and the share of sunlight in w. `leaf` makes the edges of tree
// shadows irregular. The shadows are calculated for high objects such as houses and trees.
vec4 shaded(vec3 at, float leaf)
{
    const vec2 fall = vec2(0.46);
    vec4 there = textureLod(shade, (at.xz + fall * (at.y - 0.04) - map_corner) / map_size, 0.0);
    vec3 sunny = there.rgb / max(there.a, 0.1);
    float sun = min(smoothstep(0.34, 0.66, sunny.r), smoothstep(0.25, 0.75, sunny.g + leaf * (1.0 - sunny.g)));
    return at.y < -2.0 ? vec4(1.0, 1.0, 1.0, 0.0)
        : vec4(mix(vec3(0.72, 0.73, 0.83), vec3(1.0), sun) * mix(0.62 + 0.38 * sunny.b, 1.0, smoothstep(0.08, 0.16, at.y)), sun);
}

vec3 sky(vec3 way)
{
    float height = clamp(way.y, 0.0, 1.0);
    return mix(horizon.rgb, zenith.rgb, sqrt(height)) * air.w;
}

// Returns the colour at the end of the view: trees, and the sky above them.
vec3 view_end(vec3 way)
{
    return mix(horizon.rgb * vec3(0.78, 0.86, 0.68), sky(way), smoothstep(0.0, 0.045, way.y));
}

// Blends a colour with the colour of the sky behind it, depending on the distance. In the end fog hides it completely.
vec3 through_air(vec3 color, vec3 at)
{
    vec3 way = at - eye.xyz;
    float away = length(way);
    float haze = 1.12 * smoothstep(3.0, 30.0, away);
    float fog = air.y <= 0.0 ? 0.0 : clamp((away - air.x) / max(air.y - air.x, 0.01), 0.0, 1.0);
    return mix(mix(color, sky(way / away), haze * haze * 0.45), view_end(way / away), fog);
}

// Whether fog hides a point completely. It is then not drawn, so that the skyline behind it is visible.
bool lost_in_fog(vec3 at) { return air.y > 0.0 && distance(at, eye.xyz) > air.y; }

// Returns the light on a surface. It is soft: surfaces that face away from the sun still get some sunlight, and light from the sky and from the walls
// on the other side of the street. People get more light, because their faces would be dark otherwise.
vec3 light(vec3 normal, bool person)
{
    // The sun is a little lower here than for the shadows, so that walls get enough light.
    float lit = dot(normal, -sunlight.xyz * vec3(1.22, 0.81, 1.22)) * 0.5 + 0.5;
    vec3 side = person ? vec3(0.68, 0.66, 0.67) : vec3(0.57, 0.59, 0.68);
    vec3 around = normal.y > 0.0 ? mix(side, vec3(0.55, 0.59, 0.68), normal.y) : mix(side, vec3(0.60, 0.51, 0.44), -normal.y);
    if (!person) around += vec3(0.30, 0.22, 0.14) * max(1.0 - 2.0 * lit, 0.0);        // what the sunny side of the street throws back
    return around * (0.75 + 0.25 * ambient.rgb) * 1.06 + sun.rgb * vec3(0.74, 0.69, 0.58) * (lit * lit * (person ? 1.0 : mix(1.25, 0.95, max(normal.y, 0.0))));
}

// Returns the opacity of a point that may hide the hero: 0 near the line from the camera to the hero, and 1 further away.
float left_of(vec3 at)
{
    vec3 line = subject.xyz - eye.xyz;
    float along = dot(at - eye.xyz, line) / dot(line, line);
    return along > subject.w ? 1.0 : smoothstep(0.16, 0.36, length(at - eye.xyz - line * along));
}

// Returns the final colour of a solid thing. In the pass for things that hide the hero (veil.x = 1) it is half transparent.
vec4 veiled(vec3 color, float alpha, float left)
{
    return mix(vec4(color, alpha), vec4(color, 1.0) * left, veil.x);
}

// Whether a point of a street is left out in this pass. The first pass draws its solid parts, and the second one the transparent parts.
bool spared(float left)
{
    return veil.y > 0.0 && (veil.x > 0.0 ? left >= 1.0 : left < 1.0);
}

// Colour grading: increases the saturation, makes shadows bluish, and limits the brightness so that shapes remain visible. `contrast` is 0 or 1.
vec3 vivid(vec3 color, float contrast)
{
    float grey = max(dot(color, vec3(0.30, 0.59, 0.11)), 0.001);
    color = max(mix(vec3(grey), color, 1.14 + 0.14 * contrast), 0.0) * pow(grey, 0.38 * contrast) * (1.0 + 0.07 * contrast);
    color *= mix(vec3(0.96, 0.985, 1.08), vec3(1.0), smoothstep(0.15, 0.75, grey));
    float most = max(max(color.r, color.g), max(color.b, 0.001)), over = max(most - 0.76, 0.0);
    return color * (min(most, 0.76) + over / (1.0 + 2.6 * over)) / most;
}
