// A quad over the whole picture, at the greatest depth.

layout(location = 0) in vec3 point;

uniform mat4 back;       // from clip space to world coordinates

out vec3 way;

void main()
{
    vec4 far = back * vec4(point.xy, 1.0, 1.0);
    way = far.xyz / far.w - eye.xyz;
    gl_Position = vec4(point.xy, 0.999999, 1.0);
}
