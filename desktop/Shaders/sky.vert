// One quad over the whole picture, as far away as anything can be.

layout(location = 0) in vec3 point;

uniform mat4 back;       // from the picture to the world

out vec3 way;

void main()
{
    vec4 far = back * vec4(point.xy, 1.0, 1.0);
    way = far.xyz / far.w - eye.xyz;
    gl_Position = vec4(point.xy, 0.999999, 1.0);
}
