// Copies the scene to the window and smooths its jagged edges (a simple variant of FXAA): each pixel is the average of two places along the edge.

in vec2 texture_uv;

uniform sampler2D picture;

out vec4 pixel;

// Green contributes most to the brightness.
float get_brightness(ivec2 position)
{
    return texelFetch(picture, position, 0).g;
}

void main()
{
    vec2 size = vec2(textureSize(picture, 0));
    ivec2 center = ivec2(texture_uv * size);
    // How much the brightness changes in four directions.
    float right = get_brightness(center + ivec2(1, 0)) - get_brightness(center - ivec2(1, 0));
    float up = get_brightness(center + ivec2(0, 1)) - get_brightness(center - ivec2(0, 1));
    float up_right = get_brightness(center + ivec2(1, 1)) - get_brightness(center - ivec2(1, 1));
    float up_left = get_brightness(center + ivec2(-1, 1)) - get_brightness(center - ivec2(-1, 1));

    // The direction of the edge. The steps of an almost horizontal or vertical edge are long, so the two places are farther apart there.
    vec2 edge = vec2(-2.0 * up - up_right - up_left, 2.0 * right + up_right - up_left);
    vec2 offset = clamp(edge / (min(abs(edge.x), abs(edge.y)) + 0.1), -3.0, 3.0) * 0.35 / size;
    pixel = 0.5 * (texture(picture, texture_uv - offset) + texture(picture, texture_uv + offset));
}
