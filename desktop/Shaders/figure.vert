// People and the things they carry. Each vertex is moved by up to four bones. Things without a skeleton have a single transform.

layout(location = 0) in vec3 point;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec3 normal;
layout(location = 3) in vec4 paint;
layout(location = 6) in vec4 bone;
layout(location = 7) in vec4 weight;

uniform vec4 places[3 * 72];     // transforms of all bones or of all instances, three rows each

uniform vec4 fall;               // w = 1 draws the shadow: offset per unit of height (x, y), height of the ground (z)
uniform vec4 outline;            // the width by which the figure is enlarged, as a fraction of the picture (x, y)

out vec3 at;
out vec3 facing;
out vec2 spot;
out vec3 color;

void main()
{
    int own = gl_InstanceID * 3;
    vec4 x = places[own], y = places[own + 1], z = places[own + 2];
    float all = dot(weight, vec4(1.0));
    if (all > 0.0)
    {
        x = y = z = vec4(0.0);
        for (int i = 0; i < 4; i++)
        {
            int row = int(bone[i] + 0.5) * 3;
            float part = weight[i] / all;
            x += places[row] * part;
            y += places[row + 1] * part;
            z += places[row + 2] * part;
        }
    }
    vec4 p = vec4(point, 1.0);
    at = vec3(dot(x, p), dot(y, p), dot(z, p));
    facing = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    spot = uv;
    color = paint.rgb;
    if (fall.w > 0.0) at = vec3(at.x + fall.x * (at.y - fall.z), fall.z, at.z + fall.y * (at.y - fall.z));
    gl_Position = sight * vec4(at, 1.0);
    if (outline.x > 0.0)
    {
        vec2 out_ = (sight * vec4(facing, 0.0)).xy / outline.xy;
        gl_Position.xy += out_ / max(length(out_), 0.0001) * outline.xy * gl_Position.w;
    }
}
