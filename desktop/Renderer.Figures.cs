using System.Numerics;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Desktop;

// Draws what makes the running figures stand out from the town: their shadows on the road, and the outline of the one that the player has to catch.
internal sealed unsafe partial class Renderer
{
    private const int BlendFactorOne = 1, BlendFactorZero = 0, DestinationAlpha = 0x0304, OneMinusDestinationAlpha = 0x0305, BlendEquationAdd = 0x8006;

    // The offset of a shadow to the east (x) and north (y) per unit of height, and the height of the road (z). The shader draws a shadow if w is 1.
    private static readonly Vector4 shadowProjection = new(0.46f, 0.46f, 0.045f, 1);

    private static readonly Vector4 silhouetteColor = new(0.17f, 0.14f, 0.24f, 1);

    // As a fraction of the window's height.
    private const float OutlineWidth = 3f / 960;

    private readonly Shader shadowShader = new("figure", "shadow");
    private readonly Shader outlineShader = new("figure", "plain");

    // Draws the shadows of all figures. The alpha of each pixel of the ground contains the share of light that remains in a shadow. Blending
    // multiplies the pixel by this share and then sets the alpha to 1, so that another part of the figure can't darken the pixel again. All other objects
    // have an alpha of 1 from the start. They are never darkened, so no depth test is needed.
    private void DrawShadows(Camera camera, in Matrix4x4 viewProjection)
    {
        bool hasBegun = false;
        foreach (VisiblePart part in visibleParts)
        {
            if (!part.MeshRenderer.CastsShadow) continue;
            if (!hasBegun)
            {
                // The blend mode is set before the shader, because changing it resets the shader.
                Rlgl.SetBlendFactorsSeparate(OneMinusDestinationAlpha, DestinationAlpha, BlendFactorOne, BlendFactorZero, BlendEquationAdd, BlendEquationAdd);
                Rlgl.SetBlendMode(BlendMode.CustomSeparate);
                ActivateShader(shadowShader, camera, viewProjection);
                shadowShader.SetUniform("shadow_projection", shadowProjection);
                Rlgl.DisableDepthTest();
                Rlgl.DisableBackfaceCulling();
                hasBegun = true;
            }
            DrawSinglePart(shadowShader, part);
        }
        if (!hasBegun) return;
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    // Draws the outlines of figures, and within them a dark silhouette. Both are visible through houses. Where nothing hides the figure, the figure
    // itself is drawn over the silhouette afterwards. A figure between the camera and the hero gets no outline, because it is drawn half transparent,
    // and the silhouette would remain visible.
    private void DrawOutlines(Camera camera, in Matrix4x4 viewProjection)
    {
        bool hasBegun = false;
        Matrix4x4 projection = GetProjection(camera);
        foreach (bool isOutline in (ReadOnlySpan<bool>)[true, false])
        {
            foreach (VisiblePart part in visibleParts)
            {
                if (part.MeshRenderer.OutlineColor.A == 0 || part.Occlusion == OcclusionKind.Whole) continue;
                if (!hasBegun)
                {
                    ActivateShader(outlineShader, camera, viewProjection);
                    Rlgl.DisableDepthTest();
                    hasBegun = true;
                }
                float width = isOutline ? 2 * OutlineWidth : 0;
                outlineShader.SetUniform("outline", new(width * projection.M11 / projection.M22, width, 0, 0));
                Vector4 outlineColor = part.MeshRenderer.OutlineColor.RgbaVector;
                DrawSinglePart(outlineShader, part, isOutline ? outlineColor : silhouetteColor with { W = outlineColor.W });
            }
        }
        if (hasBegun) Rlgl.EnableDepthTest();
    }

    private void DrawSinglePart(Shader shader, in VisiblePart part, Vector4 tint = default)
    {
        transformRowCount = 0;
        AddTransforms(part);
        fixed (Vector4* start = transformRows) Shader.SetUniform(shader.TransformsLocation, start, transformRowCount);
        Shader.SetUniform(shader.TintLocation, tint);
        Rlgl.EnableVertexArray(part.VertexArray);
        Rlgl.DrawVertexArrayElementsInstanced(part.VisibleRange.First, part.VisibleRange.Count, null, 1);
        DrawCallCount++;
    }
}
