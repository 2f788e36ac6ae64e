// Scales the scene to the size of the window and smooths its jagged edges. Each pixel is interpolated between the four nearest texels. Where an edge has a
// step, the nearest texel is also mixed with its neighbours on both sides.

in vec2 texture_uv;

uniform sampler2D picture;

out vec4 pixel;

vec3 get_color(ivec2 texel)
{
    return texelFetch(picture, texel, 0).rgb;
}

void main()
{
    vec2 size = vec2(textureSize(picture, 0));
    // The limits exclude the outermost texels, because these don't have neighbours on all sides.
    vec2 position = clamp(texture_uv * size, vec2(1.0), size - 1.01);
    ivec2 nearest = ivec2(position);
    vec2 offset = position - vec2(nearest) - 0.5;
    ivec2 side = ivec2(offset.x < 0.0 ? -1 : 1, offset.y < 0.0 ? -1 : 1);
    offset = abs(offset);

    // Only six texels are read, without a filter, and at positions that don't depend on other texels. Software rendering would otherwise take much longer.
    vec3 center = get_color(nearest), diagonal = get_color(nearest + side);
    vec3 near_x = get_color(nearest + ivec2(side.x, 0)), far_x = get_color(nearest - ivec2(side.x, 0));
    vec3 near_y = get_color(nearest + ivec2(0, side.y)), far_y = get_color(nearest - ivec2(0, side.y));

    // Bilinear interpolation blurs oblique edges. The clearer such an edge is, the more it is replaced by interpolation in one of two triangles, whose
    // common side connects the opposite texels that are more alike. Green contributes most to the brightness.
    float difference = abs(center.g - diagonal.g), other_difference = abs(near_x.g - near_y.g);
    float clarity = (difference - other_difference) / (difference + other_difference + 0.02);      // negative if the side begins at the nearest texel
    float diagonal_share = mix(offset.x * offset.y, clarity < 0.0 ? min(offset.x, offset.y) : 0.0, abs(clarity));
    vec3 interpolated = center + offset.x * (near_x - center) + offset.y * (near_y - center) + diagonal_share * (center - near_x - near_y + diagonal);

    // How much the brightness changes horizontally and vertically.
    vec2 change = abs(vec2(near_x.g - far_x.g, near_y.g - far_y.g));
    // If it changes vertically, the edge is horizontal and is blurred horizontally. The blur decreases towards the next texel, which has a blur of its own.
    vec2 blur = clamp(4.0 * change.yx - 2.0 * change, 0.0, 0.25) * (1.0 - 2.0 * offset) * (1.0 - offset.yx);
    pixel = vec4(interpolated + blur.x * (0.5 * (near_x + far_x) - center) + blur.y * (0.5 * (near_y + far_y) - center), 1.0);
}
