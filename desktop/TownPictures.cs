using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>What lies over the whole town, whatever is drawn: leaves, grass and gravel, where the sun does not reach, and clouds.</summary>
internal sealed unsafe class TownPictures
{
    // Read while the player looks at the first screen.
    private readonly Task<Picture?>[] all = [.. Names.Select(static name => Task.Run(() => Read(name)))];

    private static readonly string[] Names = ["surfaces", "shade", "clouds"];

    /// <summary>Hands them to a shader, after the picture of the thing itself.</summary>
    internal void Lay(Shader shader)
    {
        for (int i = 0; i < all.Length; i++)
        {
            int place = shader.Where(Names[i]), slot = i + 1;
            if (place < 0) continue;
            Rlgl.ActiveTextureSlot(slot);
            // Without the town there is nothing that could stand in the sun.
            Rlgl.EnableTexture(PictureOnCard.Of(Names[i] == "shade" && Scene.Find("Terrian") is null ? null : all[i].Result, tiles: true));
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
