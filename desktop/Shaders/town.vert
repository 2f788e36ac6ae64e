// Houses, streets and things: static meshes with vertex colours.

layout(location = 0) in vec3 point;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec3 normal;
layout(location = 3) in vec4 paint;

uniform vec4 places[3 * 72];     // transforms of all instances, three rows each

out vec3 from_eye;
out vec3 facing;
out vec2 spot;
out vec3 color;
flat out int surface;

void main()
{
    int own = gl_InstanceID * 3;
    vec4 x = places[own], y = places[own + 1], z = places[own + 2], p = vec4(point, 1.0);
    vec3 at = vec3(dot(x, p), dot(y, p), dot(z, p));
    from_eye = at - eye.xyz;
    facing = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    spot = uv;
    color = paint.rgb;
    surface = int(paint.a * 255.0 + 0.5);

    // Wind: trees and cloth move, more at greater heights. The fragment shader gets the position without this movement, because the structure of the
    // leaves would otherwise move over the trees.
    float breeze = sin(air.z * 1.6 + at.x * 1.9 + at.z * 1.5) + 0.5 * sin(air.z * 3.7 + at.z * 5.0 - at.x * 4.0);
    const int Leaf = 10, Cloth = 14;
    float give = surface == Leaf ? 0.005 : surface == Cloth ? 0.014 : 0.0;         // less than the distance between a wall and its ivy or awning
    vec3 blown = at + vec3(1.0, 0.35, 0.8) * breeze * give * clamp(at.y, 0.0, 2.0);
    gl_Position = sight * vec4(blown, 1.0);
}
