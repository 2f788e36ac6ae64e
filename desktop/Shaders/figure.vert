// Figures and the objects that they carry. Each vertex is moved by up to four bones. Objects without a skeleton have a single transform.

layout(location = 0) in vec3 vertex_position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec3 normal;
layout(location = 3) in vec4 vertex_color;
layout(location = 6) in vec4 bone_indices;
layout(location = 7) in vec4 bone_weights;

uniform vec4 transforms[3 * 72];     // transforms of all bones or of all instances, three rows each

uniform vec4 shadow_projection;  // w = 1: draws the shadow on the ground instead. xy: its offset per unit of height, z: height of the ground
uniform vec4 outline;            // xy: the width by which the figure is enlarged to draw its outline, in clip space

out vec3 position;
out vec3 surface_normal;
out vec2 texture_uv;
out vec3 color;

void main()
{
    int first_row = gl_InstanceID * 3;
    vec4 x = transforms[first_row], y = transforms[first_row + 1], z = transforms[first_row + 2];
    float weight_sum = dot(bone_weights, vec4(1.0));
    if (weight_sum > 0.0)
    {
        x = y = z = vec4(0.0);
        for (int i = 0; i < 4; i++)
        {
            int row = int(bone_indices[i] + 0.5) * 3;
            float share = bone_weights[i] / weight_sum;
            x += transforms[row] * share;
            y += transforms[row + 1] * share;
            z += transforms[row + 2] * share;
        }
    }
    vec4 local_position = vec4(vertex_position, 1.0);
    position = vec3(dot(x, local_position), dot(y, local_position), dot(z, local_position));
    surface_normal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    texture_uv = uv;
    color = vertex_color.rgb;
    if (shadow_projection.w > 0.0)
    {
        float height = position.y - shadow_projection.z;
        position = vec3(position.x + shadow_projection.x * height, shadow_projection.z, position.z + shadow_projection.y * height);
    }
    gl_Position = view_projection * vec4(position - camera_position.xyz, 1.0);
    if (outline.x > 0.0)
    {
        vec2 direction = (view_projection * vec4(surface_normal, 0.0)).xy / outline.xy;
        gl_Position.xy += direction / max(length(direction), 0.0001) * outline.xy * gl_Position.w;
    }
}
