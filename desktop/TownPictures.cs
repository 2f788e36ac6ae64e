using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>What lies over the whole town, whatever is drawn: leaves, grass and gravel, where the sun does not reach, clouds, and what stands at the horizon.</summary>
internal sealed unsafe class TownPictures
{
    private static readonly string[] Names = ["surfaces", "shade", "clouds", "skyline"];

    // What hangs in the sky until its pictures are read.
    private static readonly Picture nothing = new("nothing", 1, 1, [0, 0, 0, 0]);

    private Task<Picture?>[]? all;

    /// <summary>Begins to read them, on other threads, while the player looks at the first screen.</summary>
    internal void Fetch() => all ??= [.. Names.Select(static name => Task.Run(() => Read(name)))];

    internal void Wait()
    {
        Fetch();
        Task.WaitAll(all!);
    }

    /// <summary>Hands them to a shader, after the picture of the thing itself.</summary>
    internal void Lay(Shader shader)
    {
        for (int i = 0; i < Names.Length; i++)
        {
            int place = shader.Where(Names[i]), slot = i + 1;
            if (place < 0) continue;
            Rlgl.ActiveTextureSlot(slot);
            Picture? picture = all?[i] is { IsCompletedSuccessfully: true, Result: { } read } ? read : Names[i] is "clouds" or "skyline" ? nothing : null;
            // Without the town there is nothing that could stand in the sun.
            if (Names[i] == "shade" && Scene.Find("Terrian") is null) picture = null;
            Rlgl.EnableTexture(PictureOnCard.Of(picture, tiles: true));
            Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
        }
        Rlgl.ActiveTextureSlot(0);
    }

    private static Picture? Read(string name)
    {
        Picture? picture = Content.Picture("Town/" + name);
        if (picture is not null) PictureOnCard.Prepare(picture);
        return picture;
    }
}
