using Engine;

namespace Game;

// The languages of the game, and the selected one.
public sealed partial class QEL_GameView
{
    public static readonly string[] sLanguages = [.. Device.Languages];
    public static int selectedLanguage, previousLanguageIdx;
    public static bool bIsEnglishLanguage;
}
