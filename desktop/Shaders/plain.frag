// A single colour, for the outline of the robber and for the dark shape where something hides him.

uniform vec4 tint;

out vec4 pixel;

void main()
{
    pixel = vec4(tint.rgb, 1.0) * tint.a;
}
