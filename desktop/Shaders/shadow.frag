// The shadow of a figure. What it leaves of the ground, the ground's alpha tells: 1 where no sun shines, and where it lies already.

out vec4 pixel;

void main()
{
    pixel = vec4(0.05, 0.06, 0.16, 1.0);
}
