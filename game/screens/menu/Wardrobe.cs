using System.Globalization;

namespace Game;

/// <summary>Who of the thirteen belongs to the player. Stored by the number of the model, asked for by the place in the ring.</summary>
public static class Wardrobe
{
    /// <summary>The model in each place of the ring: the dearer, the further on.</summary>
    public static readonly int[] Order = [0, 6, 11, 1, 5, 2, 7, 10, 12, 8, 9, 3, 4];

    /// <summary>At first there were five characters, and the player's own was stored by its model.</summary>
    public static bool IsOldForm(string stored) => stored.Split('~').Length <= 5;

    /// <summary>1 for each place whose character he has. The first one belongs to everybody, whatever was stored.</summary>
    public static int[] Read(string stored)
    {
        string[] flags = stored.Split('~');
        int[] owned = [.. Order.Select(model => int.TryParse(flags.ElementAtOrDefault(model), CultureInfo.InvariantCulture, out int flag) && flag == 1 ? 1 : 0)];
        owned[0] = 1;
        return owned;
    }

    public static string Write(int[] owned)
    {
        int[] byModel = new int[Order.Length];
        for (int place = 0; place < Order.Length; place++) byModel[Order[place]] = owned[place];
        return string.Join('~', byModel.Select(static flag => flag.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>The stored choice as a place of the ring. Somebody he doesn't have can't run for him.</summary>
    public static int Chosen(int stored, bool oldForm, int[] owned)
    {
        int place = oldForm ? Array.IndexOf(Order, stored) : stored;
        return place >= 0 && place < owned.Length && owned[place] == 1 ? place : 0;
    }
}
