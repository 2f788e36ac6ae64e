using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Game;

/// <summary>The texts of one language by their keys.</summary>
public sealed class QEL_Translator
{
    private const string Fallback = "English";

    public Dictionary<string, string> Strings = [];

    public QEL_Translator(string path, string language, bool web)
    {
        if (web) setLanguageWeb(path, language);
        else setLanguage(path, language);
    }

    public void setLanguage(string path, string language) => read(XDocument.Parse(path), language);

    public void setLanguageWeb(string xmlText, string language)
    {
        using var reader = XmlReader.Create(new StringReader(xmlText));
        read(XDocument.Load(reader), language);
    }

    /// <summary>The text of a key, or nothing and a line in the log.</summary>
    public string getString(string name)
    {
        if (Strings.TryGetValue(name, out string? text)) return text;
        Log.Error($"The specified string does not exist: {name}");
        return "";
    }

    private void read(XDocument texts, string language)
    {
        XElement? wanted = texts.Root!.Element(language);
        if (wanted is null) Log.Error($"The specified language does not exist: {language}");
        Strings = (wanted ?? texts.Root.Element(Fallback))?.Elements()
            .ToDictionary(static text => text.Attribute("name")!.Value, static text => text.Value) ?? [];
    }
}
