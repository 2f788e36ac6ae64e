using System.Numerics;

namespace Desktop;

/// <summary>Draws a texture over the whole window, scaled to its size.</summary>
internal sealed class FullWindowQuad
{
    private readonly QuadBatch quadBatch = new(1);

    private readonly Shader smoothingShader = new("flat", "smooth");

    internal Shader Shader { get; } = new("flat", "fade");

    internal void DrawTexture(uint textureId, float opacity = 1) => Draw(Shader, textureId, opacity);

    /// <summary>Draws a texture and smooths its jagged edges.</summary>
    internal void DrawSmoothedTexture(uint textureId) => Draw(smoothingShader, textureId, opacity: 1);

    private void Draw(Shader shader, uint textureId, float opacity)
    {
        shader.Use();
        shader.SetUniform("view_projection", Matrix4x4.CreateOrthographicOffCenter(0, 1, 0, 1, -1, 1));
        uint color = new Engine.Color(1, 1, 1, opacity).RgbaBytes;
        quadBatch.Add(textureId, CreateCorner(0, 0), CreateCorner(1, 0), CreateCorner(1, 1), CreateCorner(0, 1));
        quadBatch.Draw();

        QuadBatch.Vertex CreateCorner(float x, float y) => new(new(x, y, 0), new(x, y), color);
    }
}
