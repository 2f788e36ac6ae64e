using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Textures that the whole town shares: the structure of leaves, grass and gravel; a map of the shadows; the clouds; and the skyline at the horizon.
/// </summary>
internal sealed unsafe class TownTextures
{
    private static readonly string[] textureNames = ["surfaces", "shade", "clouds", "skyline"];

    // Placeholder for the clouds and the skyline until they are loaded.
    private static readonly Picture transparentPicture = new("transparent", 1, 1, [0, 0, 0, 0]);

    private Task<Picture?>[]? loadingTasks;

    /// <summary>Starts loading the textures on other threads, while the player sees the first screen.</summary>
    internal void BeginLoading() => loadingTasks ??= [.. textureNames.Select(static name => Task.Run(() => LoadPicture(name)))];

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

    private static Picture? LoadPicture(string name)
    {
        Picture? picture = Content.LoadPicture("Town/" + name);
        if (picture is not null) GpuTexture.PrepareMipmaps(picture);
        return picture;
    }
}
