using System.Numerics;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Desktop;

// Draws what makes the runners stand out from the town: their shadows on the road, and the outline of the one that the player has to follow.
internal sealed unsafe partial class Painter
{
    private const int One = 1, Zero = 0, OfGround = 0x0304, RestOfGround = 0x0305, Sum = 0x8006;

    /// <summary>The offset of a shadow to the east and north per unit of height, and the height of the road.</summary>
    private static readonly Vector4 fall = new(0.46f, 0.46f, 0.045f, 1);

    private static readonly Vector4 behindCover = new(0.17f, 0.14f, 0.24f, 1);

    /// <summary>As a fraction of the picture's height.</summary>
    private const float OutlineWidth = 3f / 960;

    private readonly Shader shadow = new("figure", "shadow");
    private readonly Shader plain = new("figure", "plain");

    // The alpha channel of the ground contains the share of light that remains in a shadow. Blending darkens a pixel by it and then sets its alpha to
    // 1, so that another part of the figure doesn't darken it again. Everything else has an alpha of 1 from the start, so no depth test is needed.
    private void DrawShadows(Camera camera, in Matrix4x4 sight)
    {
        bool begun = false;
        foreach (Sight next in seen)
        {
            if (!next.View.ThrowsShadow) continue;
            if (!begun)
            {
                // This comes first, because changing the blend mode resets the shader.
                Rlgl.SetBlendFactorsSeparate(RestOfGround, OfGround, One, Zero, Sum, Sum);
                Rlgl.SetBlendMode(BlendMode.CustomSeparate);
                Begin(shadow, camera, sight);
                shadow.Set("fall", fall);
                Rlgl.DisableDepthTest();
                Rlgl.DisableBackfaceCulling();
                begun = true;
            }
            DrawAlone(shadow, next);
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
        Matrix4x4 lens = Lens(camera);
        for (int layer = 0; layer < 2; layer++)
        {
            foreach (Sight next in seen)
            {
                if (next.View.Outline.A == 0 || next.Cover == Cover.Thing) continue;
                if (!begun)
                {
                    Begin(plain, camera, sight);
                    Rlgl.DisableDepthTest();
                    begun = true;
                }
                float width = layer == 0 ? 2 * OutlineWidth : 0;
                plain.Set("outline", new(width * lens.M11 / lens.M22, width, 0, 0));
                DrawAlone(plain, next, layer == 0 ? next.View.Outline.Vector : behindCover with { W = next.View.Outline.A });
            }
        }
        if (begun) Rlgl.EnableDepthTest();
    }

    private void DrawAlone(Shader shader, in Sight next, Vector4 tint = default)
    {
        rows = 0;
        AddPlace(next);
        fixed (Vector4* start = places) Shader.Set(shader.Places, start, rows);
        Shader.Set(shader.Tint, tint);
        Rlgl.EnableVertexArray(next.Array);
        Rlgl.DrawVertexArrayElementsInstanced(next.Shown.First, next.Shown.Corners, null, 1);
        Calls++;
    }
}
