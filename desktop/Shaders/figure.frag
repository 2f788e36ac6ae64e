// Figures, and objects that are drawn like them. They have softer shadows than the town and a bright rim, so that they stand out.

in vec3 position;
in vec3 surface_normal;
in vec2 texture_uv;
in vec3 color;

uniform vec4 tint;
uniform sampler2D picture;

out vec4 pixel;

void main()
{
    if (is_hidden_by_fog(position)) discard;
    float opacity = occlusion_pass.x > 0.0 ? get_opacity(position) : 1.0;

    vec3 normal = normalize(surface_normal);
    vec3 view_direction = normalize(position - camera_position.xyz);
    vec3 base_color = color * tint.rgb * texture(picture, texture_uv).rgb;
    // In the shade, colours get deeper instead of greyer: skin becomes warm there, because light shines through it.
    float shade = 0.5 + 0.5 * dot(normal, sun_direction.xyz);
    base_color = mix(base_color, base_color * base_color / max(max(base_color.r, base_color.g), max(base_color.b, 0.01)), 0.34 * shade);
    // Multiplications, because `pow` is slow without a graphics card.
    float highlight = max(dot(normal, normalize(-sun_direction.xyz - view_direction)), 0.0);
    highlight *= highlight;
    highlight *= highlight;
    highlight *= highlight * highlight * highlight;
    float grazing = 1.0 - min(abs(dot(view_direction, normal)), 1.0);
    float rim_light = grazing * grazing * grazing * (0.35 + 0.65 * clamp(normal.y + 0.4, 0.0, 1.0));
    vec3 lit_color = base_color * (get_light(normal, true) * 1.04 + 0.06) + vec3(1.0, 0.96, 0.88) * (rim_light * 0.28 + highlight * 0.13);
    lit_color *= mix(vec3(1.0), get_shadow(read_shade(position.xz + get_shadow_offset(position.y)), position.y, 0.2).rgb, 0.75);
    lit_color *= mix(vec3(1.0), get_lamp_light(read_shade(position.xz), position.y), 0.65);
    // The alpha of the tint is the influence of the light. Some objects on the level map use a low value, so that they are also bright in the shade.
    lit_color = mix(base_color * (0.66 + 0.4 * get_light(normal, true)) + rim_light * 0.22, lit_color, tint.a);
    pixel = get_final_color(apply_fog(grade_color(lit_color, 0.0), position), 1.0, opacity);
}
