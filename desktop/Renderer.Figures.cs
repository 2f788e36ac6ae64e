using System.Numerics;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Desktop;

// Figures: draws their shadows on the road, and the outline of the figure that the player has to catch.
internal sealed unsafe partial class Renderer
{
    private const int BlendFactorOne = 1, BlendFactorZero = 0, DestinationAlpha = 0x0304, OneMinusDestinationAlpha = 0x0305, BlendEquationAdd = 0x8006;

    // x and y: the offset of a shadow to the east and north per unit of height. z: the height of the road. w: 1 if the shader draws a shadow.
    private static readonly Vector4 shadowProjectionParameters = new(0.46f, 0.46f, 0.045f, 1);

    private static readonly Vector4 silhouetteColor = new(0.17f, 0.14f, 0.24f, 1);

    // The width of an outline, as a fraction of the window's height.
    private const float OutlineWidthInWindowHeights = 3f / 960;

    private readonly Shader shadowShader = new("figure", "shadow");
    private readonly Shader outlineShader = new("figure", "plain");

    // Draws the shadows of all figures. The alpha of the ground contains the light that remains in a shadow. Blending multiplies a pixel by its alpha
    // and then sets the alpha to 1, so that overlapping shadows darken the pixel only once. All other objects have an alpha of 1 and stay unchanged, so
    // no depth test is needed.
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
                shadowShader.SetUniform("shadow_projection", shadowProjectionParameters);
                Rlgl.DisableDepthTest();
                Rlgl.DisableBackfaceCulling();
                hasBegun = true;
            }
            DrawSinglePart(shadowShader, part, part.ShadowRange);
        }
        if (!hasBegun) return;
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    // Draws the outline of figures, filled with a dark silhouette. Both are visible through houses. Afterwards the figure is drawn over its
    // silhouette where nothing hides it. A half transparent figure gets no outline, because its silhouette would remain visible.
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
                float width = isOutline ? 2 * OutlineWidthInWindowHeights : 0;
                outlineShader.SetUniform("outline", new(width * projection.M11 / projection.M22, width, 0, 0));
                Vector4 outlineColor = part.MeshRenderer.OutlineColor.RgbaVector;
                DrawSinglePart(outlineShader, part, part.VisibleRange, isOutline ? outlineColor : silhouetteColor with { W = outlineColor.W });
            }
        }
        if (hasBegun) Rlgl.EnableDepthTest();
    }

    private void DrawSinglePart(Shader shader, in VisiblePart part, IndexRange indexRange, Vector4 tint = default)
    {
        transformRowCount = 0;
        AddDrawCallTransforms(part);
        fixed (Vector4* start = drawCallTransformRows) Shader.SetUniform(shader.TransformsUniformLocation, start, transformRowCount);
        Shader.SetUniform(shader.TintUniformLocation, tint);
        Rlgl.EnableVertexArray(part.VertexArrayId);
        Rlgl.DrawVertexArrayElementsInstanced(indexRange.First, indexRange.Count, null, 1);
        DrawCallCount++;
    }
}
