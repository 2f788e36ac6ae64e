using System.Numerics;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Desktop;

// Draws what makes the runners stand out from the town: their shadows on the road, and the outline of the one that the player has to follow.
internal sealed unsafe partial class Renderer
{
    private const int One = 1, Zero = 0, DestinationAlpha = 0x0304, OneMinusDestinationAlpha = 0x0305, BlendAdd = 0x8006;

    /// <summary>The offset of a shadow to the east and north per unit of height, and the height of the road.</summary>
    private static readonly Vector4 shadowProjection = new(0.46f, 0.46f, 0.045f, 1);

    private static readonly Vector4 silhouetteColor = new(0.17f, 0.14f, 0.24f, 1);

    /// <summary>As a fraction of the picture's height.</summary>
    private const float OutlineWidth = 3f / 960;

    private readonly Shader shadowShader = new("figure", "shadow");
    private readonly Shader plainShader = new("figure", "plain");

    // The alpha channel of the ground contains the share of light that remains in a shadow. Blending darkens a pixel by it and then sets its alpha to
    // 1, so that another part of the figure doesn't darken it again. Everything else has an alpha of 1 from the start, so no depth test is needed.
    private void DrawShadows(Camera camera, in Matrix4x4 sight)
    {
        bool begun = false;
        foreach (VisiblePart next in visibleParts)
        {
            if (!next.MeshRenderer.CastsShadow) continue;
            if (!begun)
            {
                // This comes first, because changing the blend mode resets the shader.
                Rlgl.SetBlendFactorsSeparate(OneMinusDestinationAlpha, DestinationAlpha, One, Zero, BlendAdd, BlendAdd);
                Rlgl.SetBlendMode(BlendMode.CustomSeparate);
                BeginShader(shadowShader, camera, sight);
                shadowShader.Set("fall", shadowProjection);
                Rlgl.DisableDepthTest();
                Rlgl.DisableBackfaceCulling();
                begun = true;
            }
            DrawSingle(shadowShader, next);
        }
        if (!begun) return;
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    // Outlines are drawn over the whole town, but before the figures. Where nothing hides the runner, the figure is drawn over its outline
    // afterwards. A figure between the camera and the hero gets no outline, because it is drawn half transparent and would remain a dark shape.
    private void DrawOutlines(Camera camera, in Matrix4x4 sight)
    {
        bool begun = false;
        Matrix4x4 lens = GetProjection(camera);
        for (int layer = 0; layer < 2; layer++)
        {
            foreach (VisiblePart next in visibleParts)
            {
                if (next.MeshRenderer.OutlineColor.A == 0 || next.Occlusion == Occluder.Whole) continue;
                if (!begun)
                {
                    BeginShader(plainShader, camera, sight);
                    Rlgl.DisableDepthTest();
                    begun = true;
                }
                float width = layer == 0 ? 2 * OutlineWidth : 0;
                plainShader.Set("outline", new(width * lens.M11 / lens.M22, width, 0, 0));
                DrawSingle(plainShader, next, layer == 0 ? next.MeshRenderer.OutlineColor.RgbaVector : silhouetteColor with { W = next.MeshRenderer.OutlineColor.A });
            }
        }
        if (begun) Rlgl.EnableDepthTest();
    }

    private void DrawSingle(Shader shader, in VisiblePart next, Vector4 tint = default)
    {
        transformRows = 0;
        AddTransforms(next);
        fixed (Vector4* start = transforms) Shader.Set(shader.TransformsLocation, start, transformRows);
        Shader.Set(shader.TintLocation, tint);
        Rlgl.EnableVertexArray(next.VertexArray);
        Rlgl.DrawVertexArrayElementsInstanced(next.VisibleRange.First, next.VisibleRange.Count, null, 1);
        DrawCalls++;
    }
}
