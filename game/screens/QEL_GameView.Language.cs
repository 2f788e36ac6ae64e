using Engine;

namespace Game;

// The list of languages, and the selected language.
public sealed partial class QEL_GameView
{
    public static readonly string[] sLanguages = [.. Device.Languages];
    public static int selectedLanguage, previousLanguageIdx;
    public static bool bIsEnglishLanguage;
}
