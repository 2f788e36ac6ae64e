using System.Numerics;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Desktop;

// Draws what makes the running figures stand out from the town: their shadows on the road, and the outline of the one that the player has to catch.
internal sealed unsafe partial class Renderer
{
    private const int One = 1, Zero = 0, DestinationAlpha = 0x0304, OneMinusDestinationAlpha = 0x0305, BlendAdd = 0x8006;

    // The offset of a shadow to the east (x) and north (y) per unit of height, and the height of the road (z). The shader draws a shadow if w is 1.
    private static readonly Vector4 shadowProjection = new(0.46f, 0.46f, 0.045f, 1);

    private static readonly Vector4 silhouetteColor = new(0.17f, 0.14f, 0.24f, 1);

    // In fractions of the window's height.
    private const float OutlineWidth = 3f / 960;

    private readonly Shader shadowShader = new("figure", "shadow");
    private readonly Shader plainShader = new("figure", "plain");

    // Draws the shadows of all figures. The alpha of each pixel of the ground contains the share of light that remains in a shadow. Blending
    // multiplies the pixel by it and then sets the alpha to 1, so that another part of the figure can't darken the pixel again. All other objects
    // have an alpha of 1 from the start. They are never darkened, so no depth test is needed.
    private void DrawShadows(Camera camera, in Matrix4x4 sight)
    {
        bool begun = false;
        foreach (VisiblePart next in visibleParts)
        {
            if (!next.MeshRenderer.CastsShadow) continue;
            if (!begun)
            {
                // The blend mode is set before the shader, because changing it resets the shader.
                Rlgl.SetBlendFactorsSeparate(OneMinusDestinationAlpha, DestinationAlpha, One, Zero, BlendAdd, BlendAdd);
                Rlgl.SetBlendMode(BlendMode.CustomSeparate);
                BeginShader(shadowShader, camera, sight);
                shadowShader.Set("shadow_projection", shadowProjection);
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

    // Draws the outlines of figures, and within them a dark silhouette. Both are visible through houses. Where nothing hides the figure, the figure
    // itself is drawn over the silhouette afterwards. A figure between the camera and the hero gets no outline, because it is drawn half transparent,
    // and the silhouette would remain visible.
    private void DrawOutlines(Camera camera, in Matrix4x4 sight)
    {
        bool begun = false;
        Matrix4x4 lens = GetProjection(camera);
        foreach (bool isOutline in (ReadOnlySpan<bool>)[true, false])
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
                float width = isOutline ? 2 * OutlineWidth : 0;
                plainShader.Set("outline", new(width * lens.M11 / lens.M22, width, 0, 0));
                Vector4 outlineColor = next.MeshRenderer.OutlineColor.RgbaVector;
                DrawSingle(plainShader, next, isOutline ? outlineColor : silhouetteColor with { W = outlineColor.W });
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
