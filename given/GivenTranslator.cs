/*
 * Gives programs the text table of a Translator and lets them load a language into it. Loading
 * goes through the private LoadLanguage, lookups through GetText.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenTranslator
{
    extension(Translator translator)
    {
        // ---- foundation/Translator.cs

        public ref Dictionary<string, string> Strings => ref Private.textsByKey(translator);
        // The path goes to the same parameter of LoadLanguage as the XML text of setLanguageWeb
        // does.
        public void setLanguage(string path, string language) => Private.LoadLanguage(translator, path, language);
        public void setLanguageWeb(string xmlText, string language) => Private.LoadLanguage(translator, xmlText, language);
        public string getString(string name) => translator.GetText(name);
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void LoadLanguage(Translator owner, string xml, string language);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<string, string> textsByKey(Translator owner);
    }
}
