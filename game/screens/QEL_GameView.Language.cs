using Engine;

namespace Game;

// Another language while the game is on.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static string[] sLanguages = ["English", "Spanish", "Portuguese", "French", "German", "Japanese"];
    public static int selectedLanguage, previousLanguageIdx;
    public static bool bIsEnglishLanguage;
#nullable restore annotations

    // ---- Given names that nothing else here reads or calls

    public static int ChangedLanguageIdx;
    public static bool bShowLanguageWindow, bCanLanguageWindowLoadingDraw;
    public static float fLanguageWindowLoadCircleAngle;

    public IEnumerator<Wait> LoadLangugaeDatas(Action IsLoaded) => SettingsScreenManager.LoadLangugaeDatas(IsLoaded);

    public void LanguageLoadedSuccess()
    {
        bShowLanguageWindow = bCanLanguageWindowLoadingDraw = false;
        fLanguageWindowLoadCircleAngle = 0;
    }

    /// <summary>The shop asks anew in every frame which ways of sharing pay again.</summary>
    public static void setFreeTabLanguageSwitching()
    {
        reopenShares(ShareChannel.Message, ShareChannel.WhatsApp, ShareChannel.Mail);
        canfbShare = cantwitterShare = false;
    }
}
