// Transparent objects, such as shadows on the ground, glows and smoke. They fade out in the fog.

in vec3 position;
in vec3 surface_normal;
in vec2 texture_uv;
in vec3 color;

uniform vec4 tint;
uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec4 texel = texture(picture, texture_uv);
    texel.rgb *= color * tint.rgb;
    texel *= tint.a;
    float visibility = atmosphere.y <= 0.0 ? 1.0 : 1.0 - smoothstep(atmosphere.x * 0.5, atmosphere.y, distance(position, camera_position.xyz));
    pixel = texel * visibility;
}
