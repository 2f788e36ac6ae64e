using Engine;

namespace Game;

// Player name: the name that the player has chosen for leaderboards and races.
public sealed partial class GameView
{
    internal static readonly int[] NickNameLevels = [8]; // levels after which the game asks for a nickname

#nullable disable annotations
    internal static SceneObject SettingsDialog, NickNameDialog;
#nullable restore annotations

    /// <summary>The name that the player has chosen (empty if there is none), and the default name for players without a name.</summary>
    internal static string ChosenName = "", DefaultName = "Guest";

    /// <summary>The name that other players see: the chosen name, or the default name.</summary>
    internal static string DisplayName => ChosenName.Length > 0 ? ChosenName : DefaultName;

    internal static string NickNameKey = "kgetnickname";
    private static string hasNickNameKey = "knicknameavailable";

    internal static bool WasNickNameRequested;

    private static void LoadNickName()
    {
        if (SaveData.GetInstance().Get(hasNickNameKey, 0) == 1 && Preferences.HasValue(NickNameKey))
            ChosenName = Preferences.GetText(NickNameKey, "") is { Length: > 0 } storedName ? NickName.Clean(storedName, DefaultName) : "";
    }

    /// <summary>Asks the player for a name after certain levels, but only once.</summary>
    internal static void AskForNickName(int level)
    {
        if (!ShouldAskForNickName(level)) return;
        SetVisible(NickNameDialog, true);
        MarkNickNameAsked();
    }

    internal static bool ShouldAskForNickName(int level) => !WasNickNameRequested && NickNameLevels.Contains(level);

    internal static void MarkNickNameAsked()
    {
        WasNickNameRequested = true;
        SaveData.GetInstance().Set(Constants.NickNameAskedKey, 1);
        SaveData.GetInstance().Save();
    }

    /// <summary>Changes the player's name and saves it at once.</summary>
    internal static void StoreNickName(string name)
    {
        ChosenName = name;
        Preferences.Set(NickNameKey, name);
        SaveData.GetInstance().Set(hasNickNameKey, 1);
        SaveData.GetInstance().Save();
    }
}
