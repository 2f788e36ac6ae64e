namespace Game;

// The state to which the given members of Hero and GameView forward.
internal partial class GameTexts
{
    internal ref Translator? pQelTranslator => ref translator;
    internal ref int selectedLanguage => ref languageIndex;
    internal ref bool bIsEnglishLanguage => ref isEnglish;
}
