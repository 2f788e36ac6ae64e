using Engine;

namespace Game;

// Languages: the list of languages, and the selected one.
public sealed partial class QEL_GameView
{
    public static readonly string[] sLanguages = [.. Device.Languages];
    public static int selectedLanguage, previousLanguageIdx;
    public static bool bIsEnglishLanguage;
}
