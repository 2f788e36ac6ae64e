// An invulnerable figure: pale and half transparent, with moving light along its edges.

in vec3 position;
in vec3 surface_normal;
in vec2 texture_uv;
in vec3 color;

uniform vec4 tint;
uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec3 normal = normalize(surface_normal);
    float edge = pow(max(1.0 - abs(dot(normalize(position - camera_position.xyz), normal)), 0.0), 1.8);
    float wave = pow(0.5 + 0.5 * sin(position.y * 22.0 - atmosphere.z * 7.0), 3.0);
    vec3 figure_color = grade_color(color * texture(picture, texture_uv).rgb * (get_light(normal, true) * 0.9 + 0.25), 0.0);
    vec3 ghost_color = mix(figure_color, tint.rgb, 0.16 + 0.2 * wave);
    float opacity = clamp(tint.a + 0.22 + 0.12 * wave + edge, 0.0, 1.0);
    pixel = vec4(mix(ghost_color, vec3(0.86, 1.0, 1.0), 0.9 * edge) * opacity, opacity);
}
