#version 330
// Light and air, the same for everything in the town.

uniform mat4 sight;      // from the world to the picture
uniform vec4 eye;
uniform vec4 sunlight;   // the way the light goes
uniform vec4 sun;
uniform vec4 ambient;
uniform vec4 horizon;    // colour of the sky low down
uniform vec4 zenith;     // and high up
uniform vec4 air;        // fog begins, fog ends (0: no fog), seconds, brightness of the sky

vec3 sky(vec3 way)
{
    float height = clamp(way.y, 0.0, 1.0);
    return mix(horizon.rgb, zenith.rgb, pow(height, 0.55)) * air.w;
}

// Far things melt into the sky behind them.
vec3 through_air(vec3 color, vec3 at)
{
    if (air.y <= 0.0) return color;
    vec3 way = at - eye.xyz;
    float far = clamp((length(way) - air.x * 0.3) / (air.y - air.x * 0.3), 0.0, 1.0);
    return mix(color, sky(normalize(way)), far * far);
}

// Soft light: the sun reaches round the corner, the sky lights what looks up, the street what looks down.
vec3 light(vec3 normal)
{
    float lit = dot(normal, -sunlight.xyz) * 0.5 + 0.5;
    vec3 around = mix(vec3(0.50, 0.45, 0.40), ambient.rgb, normal.y * 0.5 + 0.5);
    return around * 0.55 + sun.rgb * (lit * lit * 0.87);
}

vec3 vivid(vec3 color)
{
    return mix(vec3(dot(color, vec3(0.30, 0.59, 0.11))), color, 1.18);
}
