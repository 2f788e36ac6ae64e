using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Textures for the whole town: the structure of leaves, grass and gravel, a map of the shadows, the clouds, and the skyline at the horizon.
/// </summary>
internal sealed unsafe class TownTextures
{
    private static readonly string[] textureNames = ["surfaces", "shade", "clouds", "skyline"];

    // Used instead of the clouds and the skyline until they are loaded.
    private static readonly Picture transparent = new("transparent", 1, 1, [0, 0, 0, 0]);

    private Task<Picture?>[]? loadTasks;

    /// <summary>Starts loading the textures on other threads, while the player sees the first screen.</summary>
    internal void BeginLoading() => loadTasks ??= [.. textureNames.Select(static name => Task.Run(() => LoadPicture(name)))];

    internal void Wait()
    {
        BeginLoading();
        Task.WaitAll(loadTasks!);
    }

    /// <summary>Assigns the textures to a shader, in the slots after the texture of the object itself.</summary>
    internal void Bind(Shader shader)
    {
        for (int i = 0; i < textureNames.Length; i++)
        {
            int place = shader.GetLocation(textureNames[i]), slot = i + 1;
            if (place < 0) continue;
            Rlgl.ActiveTextureSlot(slot);
            Picture? picture = loadTasks?[i] is { IsCompletedSuccessfully: true, Result: { } read } ? read : textureNames[i] is "clouds" or "skyline" ? transparent : null;
            // Scenes without the town have no houses that cast shadows.
            if (textureNames[i] == "shade" && Scene.Find("Terrian") is null) picture = null;
            Rlgl.EnableTexture(GpuTexture.GetTexture(picture, tiles: true));
            Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
        }
        Rlgl.ActiveTextureSlot(0);
    }

    private static Picture? LoadPicture(string name)
    {
        Picture? picture = Content.LoadPicture("Town/" + name);
        if (picture is not null) GpuTexture.Prepare(picture);
        return picture;
    }
}
