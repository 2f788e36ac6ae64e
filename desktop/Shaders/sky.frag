// The sky with slowly drifting clouds, and below them the skyline with hills, towers and trees, which is visible at the end of every street.

in vec3 way;

uniform vec4 cover;      // colour of the clouds (rgb), and the share of the sky that they cover (w): 0.5 on a fine day
uniform sampler2D clouds;
uniform sampler2D skyline;

out vec4 pixel;

void main()
{
    vec3 w = normalize(way);
    const float turn = 6.2831853, height = 0.785398;
    vec2 at = vec2(atan(w.x, w.z) / turn + air.z * 0.0006, asin(w.y) / height);
    vec3 cloud = textureLod(clouds, vec2(at.x, clamp(at.y, 0.01, 0.99)), 0.0).rgb;
    float here = max(smoothstep(0.35, 0.65, cloud.g) * smoothstep(0.0, 0.03, at.y) * smoothstep(1.0, 0.9, at.y), cover.w * 2.0 - 1.0);
    vec3 white = mix(vec3(0.70, 0.80, 0.93), vec3(1.0, 1.0, 0.99), smoothstep(0.74, 0.97, cloud.r)) * cover.rgb * air.w;
    vec3 above = mix(sky(w), mix(white, sky(w), 0.35 * smoothstep(0.25, 0.0, at.y)), here);

    // The texture of the skyline covers the range from 3 degrees below the horizon to 9 degrees above it.
    vec2 place = vec2(atan(w.x, w.z) / turn, clamp((degrees(asin(w.y)) + 3.0) / 12.0, 0.005, 0.995));
    vec4 far = textureLod(skyline, place, 0.0);
    vec3 daylight = horizon.rgb / vec3(0.80, 0.91, 0.97) * air.w;
    pixel = vec4(above * (1.0 - far.a) + far.rgb * daylight, 1.0);
}
