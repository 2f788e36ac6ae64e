// A single colour, for the outline of a figure and for its dark silhouette, which is visible where something hides the figure.

uniform vec4 tint;

out vec4 pixel;

void main()
{
    pixel = vec4(tint.rgb, 1.0) * tint.a;
}
