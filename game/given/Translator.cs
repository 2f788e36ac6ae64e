namespace Game;

public partial class Translator
{
    // ---- screens/Translator.cs

    /// <summary>Reads the texts of a language from an XML document. The first parameter contains the document, not its path.</summary>
    public Translator(string path, string language, bool web) : this(path, language) { }

    public ref Dictionary<string, string> Strings => ref texts;
    public void setLanguage(string path, string language) => LoadLanguage(path, language);
    public void setLanguageWeb(string xmlText, string language) => LoadLanguage(xmlText, language);
    public string getString(string name) => GetText(name);
}
