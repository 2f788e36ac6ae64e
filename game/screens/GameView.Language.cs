using Engine;

namespace Game;

// Languages: the list of languages, and the selected one.
public sealed partial class GameView
{
    internal static readonly string[] Languages = [.. Device.Languages];
    internal static int LanguageIndex, PreviousLanguageIndex;
    internal static bool IsEnglish;
}
