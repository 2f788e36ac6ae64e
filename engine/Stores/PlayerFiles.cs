namespace Engine;

/// <summary>The location of the player's own files.</summary>
public static class PlayerFiles
{
    /// <summary>By default, a subfolder of the system's folder for application data. `--data DIR` and tests choose another.</summary>
    public static string FolderPath { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Pelloran");
}
