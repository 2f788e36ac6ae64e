/*
 * Gives the translator's text table and loading methods a second set of names, so both sets work
 * on the same dictionary.
 */
namespace Game;

public partial class QEL_Translator
{
    // ---- screens/QEL_Translator.cs

    public ref Dictionary<string, string> Strings => ref Texts;
    public void setLanguage(string path, string language) => LoadLanguage(path, language);
    public void setLanguageWeb(string xmlText, string language) => LoadLanguageFromWeb(xmlText, language);
    public string getString(string name) => GetText(name);
}
