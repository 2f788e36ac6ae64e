using Engine;

namespace Game;

// How the player is called.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject SettingsCanvas, EditNickNameCanvas;
#nullable restore annotations

    /// <summary>How he is called, and how he would be called without a choice.</summary>
    public static string strNickName = "", newPlayerName = "Guest";

    /// <summary>What others call him, also before he has chosen a name.</summary>
    internal static string NameForOthers => strNickName.Length > 0 ? strNickName : newPlayerName;

    public static string kNickNameAvailable = "knicknameavailable", kGetNickName = "kgetnickname";

    /// <summary>1: he has been asked for a name.</summary>
    public static int nNickNameAlert;

    private static void readNickName()
    {
        if (QEL_Preference.getInstance()._Get(kNickNameAvailable, 0) == 1 && Preferences.Has(kGetNickName))
            strNickName = Preferences.Text(kGetNickName, "") is { Length: > 0 } kept ? NickName.Cleaned(kept, newPlayerName) : "";
    }

    /// <summary>After some levels the game asks for a name by itself, once.</summary>
    public static void showNickNameAlert(int nMsnIdx)
    {
        if (!nameIsDue(nMsnIdx)) return;
        show(EditNickNameCanvas, true);
        markNameAsked();
    }

    internal static bool nameIsDue(int level) => nNickNameAlert != 1 && QEL_Constants.nNickNameLevels.Contains(level);

    internal static void markNameAsked()
    {
        nNickNameAlert = 1;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_NickNameAlert, 1);
        QEL_Preference.getInstance()._SaveAll();
    }

    /// <summary>From now on he is called so. The name is on the disk when this returns.</summary>
    internal static void storeNickName(string name)
    {
        strNickName = name;
        Preferences.Set(kGetNickName, name);
        QEL_Preference.getInstance()._Set(kNickNameAvailable, 1);
        QEL_Preference.getInstance()._SaveAll();
    }
}
