/*
 * Forwards to the loaded texts; `setLanguage` and `setLanguageWeb` end in the same `LoadLanguage`
 * call, whatever their first argument is named.
 */
namespace Game;

public partial class Translator
{
    // ---- screens/Translator.cs

    public ref Dictionary<string, string> Strings => ref texts;
    public void setLanguage(string path, string language) => LoadLanguage(path, language);
    public void setLanguageWeb(string xmlText, string language) => LoadLanguage(xmlText, language);
    public string getString(string name) => GetText(name);
}
