#version 330
// Light and air, the same for everything in the town.

uniform mat4 sight;      // from the world to the picture
uniform vec4 eye;
uniform vec4 subject;    // what the camera follows; w: so much of the way to it is kept free
uniform vec4 sunlight;   // the way the light goes
uniform vec4 sun;
uniform vec4 ambient;
uniform vec4 horizon;    // colour of the sky low down
uniform vec4 zenith;     // and high up
uniform vec4 air;        // fog begins, fog ends (0: no fog), seconds, brightness of the sky
uniform vec4 veil;       // x 1: in the way, and blended; y 1: a whole street, drawn in two parts

uniform sampler2D shade; // the whole map from above: what houses and what trees leave of the sun, and what both leave of the sky

const vec2 map_corner = vec2(-225.0, -145.0), map_size = vec2(325.0, 385.0);      // as tools/town draws it

// In vaults it is half as bright, and warm below the lamps.
vec3 lamplight(vec3 at)
{
    float open = at.y > 1.95 ? 1.0 : textureLod(shade, (at.xz - map_corner) / map_size, 0.0).a;
    vec3 inside = mix(vec3(0.60, 0.57, 0.68), vec3(1.06, 0.97, 0.90), smoothstep(0.25, 0.75, open));
    return mix(inside, vec3(1.0), smoothstep(0.76, 1.0, open));
}

// What the blue sky leaves of a colour that the sun does not reach, and how much sun does. `leaf` frays the shadows of trees.
// Whatever casts them is high.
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

// The colour of what closes the view: trees, and the sky above them.
vec3 view_end(vec3 way)
{
    return mix(horizon.rgb * vec3(0.78, 0.86, 0.68), sky(way), smoothstep(0.0, 0.045, way.y));
}

// Distance turns things a little towards the sky behind them, and fog swallows them in the end.
vec3 through_air(vec3 color, vec3 at)
{
    vec3 way = at - eye.xyz;
    float away = length(way);
    float haze = 1.12 * smoothstep(3.0, 30.0, away);
    float fog = air.y <= 0.0 ? 0.0 : clamp((away - air.x) / max(air.y - air.x, 0.01), 0.0, 1.0);
    return mix(mix(color, sky(way / away), haze * haze * 0.45), view_end(way / away), fog);
}

// What is hidden by fog doesn't hide the skyline behind it.
bool lost_in_fog(vec3 at) { return air.y > 0.0 && distance(at, eye.xyz) > air.y; }

// Soft light: the sun reaches round the corner; what lies in the shade is lit by the sky and by the walls across the street.
// People get more of it, or their faces would be dark.
vec3 light(vec3 normal, bool person)
{
    // Seen a little lower than the shadows say, so that walls get their share.
    float lit = dot(normal, -sunlight.xyz * vec3(1.22, 0.81, 1.22)) * 0.5 + 0.5;
    vec3 side = person ? vec3(0.68, 0.66, 0.67) : vec3(0.57, 0.59, 0.68);
    vec3 around = normal.y > 0.0 ? mix(side, vec3(0.55, 0.59, 0.68), normal.y) : mix(side, vec3(0.60, 0.51, 0.44), -normal.y);
    if (!person) around += vec3(0.30, 0.22, 0.14) * max(1.0 - 2.0 * lit, 0.0);        // what the sunny side of the street throws back
    return around * (0.75 + 0.25 * ambient.rgb) * 1.06 + sun.rgb * vec3(0.74, 0.69, 0.58) * (lit * lit * (person ? 1.0 : mix(1.25, 0.95, max(normal.y, 0.0))));
}

// What comes between the camera and the hero lets him be seen: so much of it is left here.
float left_of(vec3 at)
{
    vec3 line = subject.xyz - eye.xyz;
    float along = dot(at - eye.xyz, line) / dot(line, line);
    return along > subject.w ? 1.0 : smoothstep(0.16, 0.36, length(at - eye.xyz - line * along));
}

// The colour of a solid thing. One that is in the way (veil.x 1) is blended over what lies behind it. Of a whole street, the
// first drawing spares what the second one blends (veil.y 1).
vec4 veiled(vec3 color, float alpha, float left)
{
    return mix(vec4(color, alpha), vec4(color, 1.0) * left, veil.x);
}

bool spared(float left)
{
    return veil.y > 0.0 && (veil.x > 0.0 ? left >= 1.0 : left < 1.0);
}

// Strong colours, cool shade, and nothing so bright that it loses its form; with contrast 1 more between light and dark.
vec3 vivid(vec3 color, float contrast)
{
    float grey = max(dot(color, vec3(0.30, 0.59, 0.11)), 0.001);
    color = max(mix(vec3(grey), color, 1.14 + 0.14 * contrast), 0.0) * pow(grey, 0.38 * contrast) * (1.0 + 0.07 * contrast);
    color *= mix(vec3(0.96, 0.985, 1.08), vec3(1.0), smoothstep(0.15, 0.75, grey));
    float most = max(max(color.r, color.g), max(color.b, 0.001)), over = max(most - 0.76, 0.0);
    return color * (min(most, 0.76) + over / (1.0 + 2.6 * over)) / most;
}
