#version 330
// The town's still meshes. The colour's last byte is the number of the surface.

in vec3 vertexPosition;
in vec3 vertexNormal;
in vec4 vertexColor;

uniform mat4 mvp;
uniform mat4 matModel;

out vec3 world;
out vec3 normal;
out vec3 paint;
flat out int surface;

void main()
{
    world = (matModel * vec4(vertexPosition, 1.0)).xyz;
    normal = mat3(matModel) * vertexNormal;
    paint = vertexColor.rgb;
    surface = int(vertexColor.a * 255.0 + 0.5);
    gl_Position = mvp * vec4(vertexPosition, 1.0);
}
