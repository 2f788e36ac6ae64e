using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Textures that the whole town shares: the structure of leaves, grass and gravel; a map of the shadows; the clouds; and the skyline at the horizon.
/// </summary>
internal sealed unsafe class TownTextures
{
    private const int ShadeTextureIndex = 1;
    private static readonly string[] textureNames = ["surfaces", "shade", "clouds", "skyline"];

    // The area of the town that the texture `shade` covers: its corner and its size. The shader `air.glsl` contains the same values.
    private static readonly Vector2 shadeCorner = new(-225, -145), shadeSize = new(325, 385);

    // Placeholder for the clouds and the skyline until they are loaded.
    private static readonly Picture transparentPicture = new("transparent", 1, 1, [0, 0, 0, 0]);

    private Task<Picture?>[]? loadingTasks;
    private Area lampLitArea; // set when the texture `shade` is loaded

    /// <summary>Starts loading the textures on other threads, while the player sees the first screen.</summary>
    internal void BeginLoading() => loadingTasks ??= [.. textureNames.Select(name => Task.Run(() => LoadPicture(name)))];

    /// <summary>
    /// Whether the light of lamps may change the colour of an object. This only happens in the covered passages, which are all in the same part of the
    /// town. Returns true for all objects until the texture `shade` is loaded.
    /// </summary>
    internal bool IsNearLamps((Vector3 Low, Vector3 High) bounds) => loadingTasks?[ShadeTextureIndex] is not { IsCompletedSuccessfully: true }
        || bounds.High.X > lampLitArea.Low.X && bounds.Low.X < lampLitArea.High.X
        && bounds.High.Z > lampLitArea.Low.Y && bounds.Low.Z < lampLitArea.High.Y;

    internal void WaitUntilLoaded()
    {
        BeginLoading();
        Task.WaitAll(loadingTasks!);
    }

    /// <summary>Assigns the textures to a shader. The first texture slot is left for the texture of the drawn object.</summary>
    internal void AssignToShader(Shader shader)
    {
        for (int i = 0; i < textureNames.Length; i++)
        {
            int location = shader.GetUniformLocation(textureNames[i]), slot = i + 1;
            if (location < 0) continue;
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.EnableTexture(GpuTexture.GetTextureId(GetTexturePicture(i), isTiled: true));
            Rlgl.SetUniform(location, &slot, (int)ShaderUniformDataType.Int, 1);
        }
        Rlgl.ActiveTextureSlot(0);
    }

    // Returns the picture of a texture, or null for a plain white texture.
    private Picture? GetTexturePicture(int textureIndex)
    {
        // Scenes without the town have no houses that cast shadows.
        if (textureNames[textureIndex] == "shade" && Scene.Find("Terrian") is null) return null;
        if (loadingTasks?[textureIndex] is { IsCompletedSuccessfully: true, Result: { } picture }) return picture;
        return textureNames[textureIndex] is "clouds" or "skyline" ? transparentPicture : null;
    }

    // Returns the rectangle around all covered passages, where lamps are lit. In the texture `shade`, the alpha of their pixels is less than 255.
    private static Area FindLampLitArea(Picture? shade)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        byte[] pixels = shade?.Pixels ?? [];
        for (int i = 0; i < pixels.Length; i += 4)
        {
            if (pixels[i + 3] == 255) continue;
            var position = new Vector2(i / 4 % shade!.Width, i / 4 / shade.Width);
            low = Vector2.Min(low, position);
            high = Vector2.Max(high, position + Vector2.One);
        }
        Vector2 pixelSize = shade is null ? default : shadeSize / new Vector2(shade.Width, shade.Height);
        return new(shadeCorner + low * pixelSize, shadeCorner + high * pixelSize);
    }

    private Picture? LoadPicture(string name)
    {
        Picture? picture = Content.LoadPicture("Town/" + name);
        // Must happen before the task ends, because the main thread then uploads the pixels and frees them. Only software rendering needs this area.
        if (GpuMesh.SplitsMeshesBySurface && name == textureNames[ShadeTextureIndex]) lampLitArea = FindLampLitArea(picture);
        if (picture is not null) GpuTexture.PrepareMipmaps(picture);
        return picture;
    }

    // A rectangle on the ground. The coordinates are x and z.
    private readonly record struct Area(Vector2 Low, Vector2 High);
}
