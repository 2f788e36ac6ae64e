namespace Engine;

/// <summary>The layers of the scene: who draws what, and who meets whom.</summary>
public static class Layers
{
    public const int Default = 0;

    /// <summary>How the game calls each layer, by its number. Start-up sets them.</summary>
    public static string[] Names { get; set; } = ["Default"];

    public static int? ByName(string name) => Array.IndexOf(Names, name) is >= 0 and var found ? found : null;
}
