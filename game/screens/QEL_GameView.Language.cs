using Engine;

namespace Game;

// Another language while the game is on.
public sealed partial class QEL_GameView
{
    public static readonly string[] sLanguages = [.. Device.Languages];
    public static int selectedLanguage, previousLanguageIdx;
    public static bool bIsEnglishLanguage;
}
