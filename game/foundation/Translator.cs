using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Game;

/// <summary>The texts of one language, by their keys.</summary>
public sealed partial class Translator
{
    private const string FallbackLanguage = "English";

    private Dictionary<string, string> textsByKey = [];

    internal Translator(string xml, string language) => LoadLanguage(xml, language);

    private void LoadLanguage(string xml, string language)
    {
        textsByKey = [];
        try
        {
            XElement languages = XElement.Parse(xml);
            XElement? languageElement = languages.Element(language);
            if (languageElement is null) Log.Error($"The specified language does not exist: {language}");
            foreach (XElement textElement in (languageElement ?? languages.Element(FallbackLanguage))?.Elements() ?? [])
                if (textElement.Attribute("name") is { } nameAttribute) textsByKey[nameAttribute.Value] = textElement.Value;
        }
        catch (XmlException exception) { Log.Error($"The texts cannot be read: {exception.Message}"); }
    }

    /// <summary>Returns the text with the given key. If it doesn't exist, logs an error once and returns an empty text.</summary>
    internal string GetText(string key)
    {
        if (textsByKey.TryGetValue(key, out string? text)) return text;
        Log.Error($"The specified string does not exist: {key}");
        return textsByKey[key] = "";
    }
}
