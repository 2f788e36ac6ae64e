using System.Numerics;

namespace Desktop;

/// <summary>Draws a texture over the whole window, scaled to its size.</summary>
internal sealed class FullWindowQuad
{
    private readonly QuadBatch quadBatch = new(1);

    internal Shader Shader { get; } = new("flat", "fade");

    internal void DrawTexture(uint textureId, float opacity = 1)
    {
        Shader.Use();
        Shader.SetUniform("view_projection", Matrix4x4.CreateOrthographicOffCenter(0, 1, 0, 1, -1, 1));
        uint color = new Engine.Color(1, 1, 1, opacity).RgbaBytes;
        quadBatch.Add(textureId, CreateCorner(0, 0), CreateCorner(1, 0), CreateCorner(1, 1), CreateCorner(0, 1));
        quadBatch.Draw();

        QuadBatch.Vertex CreateCorner(float x, float y) => new(new(x, y, 0), new(x, y), color);
    }
}
