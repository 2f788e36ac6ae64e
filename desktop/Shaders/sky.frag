// The sky with slowly drifting clouds, and below them the skyline with hills, towers and trees, which is visible at the end of every street.

in vec3 view_ray;

uniform vec4 cloud_cover;        // colour of the clouds (rgb), and the share of the sky that they cover (w), which is 0.5 on a fine day
uniform sampler2D clouds;
uniform sampler2D skyline;

out vec4 pixel;

void main()
{
    vec3 direction = normalize(view_ray);
    const float full_turn = 6.2831853, cloud_height = 0.785398;
    vec2 cloud_uv = vec2(atan(direction.x, direction.z) / full_turn + atmosphere.z * 0.0006, asin(direction.y) / cloud_height);
    vec3 cloud_texel = textureLod(clouds, vec2(cloud_uv.x, clamp(cloud_uv.y, 0.01, 0.99)), 0.0).rgb;
    float cloudiness = smoothstep(0.35, 0.65, cloud_texel.g) * smoothstep(0.0, 0.03, cloud_uv.y) * (1.0 - smoothstep(0.9, 1.0, cloud_uv.y));
    cloudiness = max(cloudiness, cloud_cover.w * 2.0 - 1.0);
    vec3 cloud_color = mix(vec3(0.70, 0.80, 0.93), vec3(1.0, 1.0, 0.99), smoothstep(0.74, 0.97, cloud_texel.r)) * cloud_cover.rgb * atmosphere.w;
    // The sky is brighter and warmer towards the sun, but not at the horizon, where the haze of the town has the same colour.
    float towards_sun = max(-dot(direction, sun_direction.xyz), 0.0), glow = 1.3 * max(direction.y, 0.0) * towards_sun * towards_sun * towards_sun;
    vec3 clear_sky = get_sky_color(direction) + vec3(0.42, 0.30, 0.12) * glow * atmosphere.w;
    vec3 sky_color = mix(clear_sky, mix(cloud_color, clear_sky, 0.35 - 0.35 * smoothstep(0.0, 0.25, cloud_uv.y)), cloudiness);

    // The texture of the skyline covers the range from 3 degrees below the horizon to 9 degrees above it.
    vec2 skyline_uv = vec2(atan(direction.x, direction.z) / full_turn, clamp((degrees(asin(direction.y)) + 3.0) / 12.0, 0.005, 0.995));
    vec4 skyline_color = textureLod(skyline, skyline_uv, 0.0);
    vec3 daylight = horizon.rgb / vec3(0.80, 0.91, 0.97) * atmosphere.w;
    pixel = vec4(sky_color * (1.0 - skyline_color.a) + skyline_color.rgb * daylight, 1.0);
}
