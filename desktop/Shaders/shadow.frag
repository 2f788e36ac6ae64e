// The shadow of a figure. Blending multiplies the ground by its own alpha, which is the share of light that remains in a shadow. An alpha of 1 leaves the
// ground unchanged, because it gets no sunlight or because another part of the shadow has already been drawn there.

out vec4 pixel;

void main()
{
    pixel = vec4(0.05, 0.06, 0.16, 1.0);
}
