// The picture once more beside itself: drawn out over the whole window, blurred, and darker towards the picture's edges.

in vec2 spot;

uniform vec4 middle;     // where the picture itself lies: left, bottom, right, top
uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec3 sum = vec3(0.0);
    for (float i = 0.5; i < 16.0; i++)
    {
        vec2 off = sqrt(i / 16.0) * vec2(cos(i * 2.4), sin(i * 2.4)) * vec2(0.032, 0.055);
        sum += textureLod(picture, spot + off, 4.0).rgb;
    }
    vec2 away = max(middle.xy - gl_FragCoord.xy, gl_FragCoord.xy - middle.zw);
    float edge = 1.0 - exp(-max(away.x, away.y) / 14.0);
    pixel = vec4(sum / 16.0 * (0.25 + 0.31 * edge), 1.0);
}
