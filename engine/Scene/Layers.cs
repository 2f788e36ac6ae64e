namespace Engine;

/// <summary>The layers of scene objects. Cameras can be limited to some of them.</summary>
public static class Layers
{
    public const int DefaultNumber = 0;

    /// <summary>The names of the layers by their number. Set at start-up.</summary>
    public static string[] NamesByNumber { get; set; } = ["Default"];

    public static int? FindNumber(string layerName) => Array.IndexOf(NamesByNumber, layerName) is >= 0 and var index ? index : null;

    /// <summary>Returns the number of a layer, or the default layer if there is none with this name.</summary>
    public static int FindNumberOrDefault(string layerName) => FindNumber(layerName) ?? DefaultNumber;
}
