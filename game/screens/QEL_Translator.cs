using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Game;

/// <summary>The texts of one language, by their keys.</summary>
public sealed partial class QEL_Translator
{
    private const string FallbackLanguage = "English";

    public Dictionary<string, string> Texts = [];

    public QEL_Translator(string path, string language, bool web)
    {
        if (web) LoadLanguageFromWeb(path, language);
        else LoadLanguage(path, language);
    }

    /// <summary>
    /// Reads the texts of a language from an XML document. <paramref name="path"/> contains the document itself, not the path of a file.
    /// </summary>
    private void LoadLanguage(string path, string language)
    {
        Texts = [];
        try
        {
            XElement languages = XElement.Parse(path);
            XElement? languageElement = languages.Element(language);
            if (languageElement is null) Log.Error($"The specified language does not exist: {language}");
            foreach (XElement textElement in (languageElement ?? languages.Element(FallbackLanguage))?.Elements() ?? [])
                if (textElement.Attribute("name") is { } nameAttribute) Texts[nameAttribute.Value] = textElement.Value;
        }
        catch (XmlException exception) { Log.Error($"The texts cannot be read: {exception.Message}"); }
    }

    /// <summary>Reads the texts of a language from XML that comes from a web service.</summary>
    private void LoadLanguageFromWeb(string xmlText, string language) => LoadLanguage(xmlText, language);

    /// <summary>Returns the text with the given key. If it doesn't exist, logs an error and returns an empty text.</summary>
    internal string GetText(string name)
    {
        if (Texts.TryGetValue(name, out string? text)) return text;
        Log.Error($"The specified string does not exist: {name}");
        return "";
    }
}
