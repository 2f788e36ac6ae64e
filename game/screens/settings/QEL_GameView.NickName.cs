using Engine;

namespace Game;

// Player name: the name that the player has chosen for leaderboards and races.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject SettingsCanvas, EditNickNameCanvas;
#nullable restore annotations

    /// <summary>The name that the player has chosen (empty if there is none), and the default name for players without a name.</summary>
    public static string strNickName = "", newPlayerName = "Guest";

    /// <summary>The name that other players see: the chosen name, or the default name.</summary>
    internal static string DisplayName => strNickName.Length > 0 ? strNickName : newPlayerName;

    public static string kNickNameAvailable = "knicknameavailable", kGetNickName = "kgetnickname";

    /// <summary>1 if the game has already asked the player for a name, otherwise 0.</summary>
    public static int nNickNameAlert;

    private static void LoadNickName()
    {
        if (QEL_Preference.getInstance()._Get(kNickNameAvailable, 0) == 1 && Preferences.HasValue(kGetNickName))
            strNickName = Preferences.GetText(kGetNickName, "") is { Length: > 0 } storedName ? NickName.Clean(storedName, newPlayerName) : "";
    }

    /// <summary>Asks the player for a name after certain levels, but only once.</summary>
    public static void showNickNameAlert(int nMsnIdx)
    {
        if (!ShouldAskForNickName(nMsnIdx)) return;
        SetVisible(EditNickNameCanvas, true);
        MarkNickNameAsked();
    }

    internal static bool ShouldAskForNickName(int level) => nNickNameAlert != 1 && QEL_Constants.nNickNameLevels.Contains(level);

    internal static void MarkNickNameAsked()
    {
        nNickNameAlert = 1;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_NickNameAlert, 1);
        QEL_Preference.getInstance()._SaveAll();
    }

    /// <summary>Changes the player's name and saves it at once.</summary>
    internal static void StoreNickName(string name)
    {
        strNickName = name;
        Preferences.Set(kGetNickName, name);
        QEL_Preference.getInstance()._Set(kNickNameAvailable, 1);
        QEL_Preference.getInstance()._SaveAll();
    }
}
