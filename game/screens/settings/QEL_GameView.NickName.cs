using Engine;

namespace Game;

// The player's name.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject SettingsCanvas, EditNickNameCanvas;
#nullable restore annotations

    /// <summary>The name that the player has chosen, and the one that he has as long as he hasn't chosen any.</summary>
    public static string strNickName = "", newPlayerName = "Guest";

    /// <summary>The name that other players see, whether the player has chosen it or not.</summary>
    internal static string DisplayName => strNickName.Length > 0 ? strNickName : newPlayerName;

    public static string kNickNameAvailable = "knicknameavailable", kGetNickName = "kgetnickname";

    /// <summary>1 if the player has been asked for a name.</summary>
    public static int nNickNameAlert;

    private static void readNickName()
    {
        if (QEL_Preference.getInstance()._Get(kNickNameAvailable, 0) == 1 && Preferences.HasValue(kGetNickName))
            strNickName = Preferences.GetText(kGetNickName, "") is { Length: > 0 } stored ? NickName.Clean(stored, newPlayerName) : "";
    }

    /// <summary>Asks for a name after certain levels, if the player hasn't been asked before.</summary>
    public static void showNickNameAlert(int nMsnIdx)
    {
        if (!shouldAskForName(nMsnIdx)) return;
        show(EditNickNameCanvas, true);
        markNameAsked();
    }

    internal static bool shouldAskForName(int level) => nNickNameAlert != 1 && QEL_Constants.nNickNameLevels.Contains(level);

    internal static void markNameAsked()
    {
        nNickNameAlert = 1;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_NickNameAlert, 1);
        QEL_Preference.getInstance()._SaveAll();
    }

    /// <summary>Sets the player's name and writes it to the disk at once.</summary>
    internal static void storeNickName(string name)
    {
        strNickName = name;
        Preferences.Set(kGetNickName, name);
        QEL_Preference.getInstance()._Set(kNickNameAvailable, 1);
        QEL_Preference.getInstance()._SaveAll();
    }
}
