using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>What a wide window shows beside the upright picture: the same once more, drawn out, blurred and dark.</summary>
internal sealed unsafe class Sides
{
    private readonly Shader sides = new("flat", "sides");
    private readonly Quads quads = new(8);
    private readonly Developed developed = new();

    /// <summary>Fills what the picture leaves free of the window.</summary>
    internal void Draw(Area picture)
    {
        int width = GetRenderWidth(), height = GetRenderHeight();
        if (width - picture.Width < 2 && height - picture.Height < 2) return;

        developed.Take(picture);
        int sizes = 1;
        Rlgl.GenTextureMipmaps(developed.Picture, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, &sizes);
        Rlgl.TextureParameters(developed.Picture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        Rlgl.TextureParameters(developed.Picture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);

        Rlgl.Viewport(0, 0, width, height);
        sides.Use();
        sides.Set("sight", Matrix4x4.CreateOrthographicOffCenter(0, width, 0, height, -1, 1));
        sides.Set("middle", new(picture.Left, picture.Bottom, picture.Left + picture.Width, picture.Bottom + picture.Height));
        Add(0, 0, width, picture.Bottom);
        Add(0, picture.Bottom + picture.Height, width, height);
        Add(0, picture.Bottom, picture.Left, picture.Bottom + picture.Height);
        Add(picture.Left + picture.Width, picture.Bottom, width, picture.Bottom + picture.Height);
        quads.Draw();

        void Add(float left, float bottom, float right, float top)
        {
            if (right - left < 1 || top - bottom < 1) return;
            Quads.Point At(float x, float y) => new(new(x, y, 0), new(x / width, y / height), uint.MaxValue);
            quads.Add(developed.Picture, At(left, bottom), At(right, bottom), At(right, top), At(left, top));
        }
    }
}
