// The shadow of a figure. Its strength comes from the alpha of the ground, by blending: 1 means no shadow, because there is no sun or another part of
// the shadow has been drawn already.

out vec4 pixel;

void main()
{
    pixel = vec4(0.05, 0.06, 0.16, 1.0);
}
