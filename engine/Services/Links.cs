namespace Engine;

/// <summary>Hands addresses to the other programs of the machine: pages, mail, messages.</summary>
public interface ILinks
{
    /// <summary>Whether a program takes addresses that begin so: "https", "mailto", "sms", "whatsapp".</summary>
    bool Known(string scheme);

    /// <summary>False where nobody takes it. An address never reaches a shell.</summary>
    bool Open(string address);

    /// <summary>Puts a text where other programs can paste it from.</summary>
    void Copy(string text);
}

public sealed class RecordedLinks : ILinks
{
    public List<string> Opened { get; } = [];
    public string? Copied { get; private set; }

    /// <summary>What the machine has programs for.</summary>
    public HashSet<string> Schemes { get; } = ["https", "http", "mailto", "sms", "whatsapp"];

    public bool Known(string scheme) => Schemes.Contains(scheme);

    public bool Open(string address)
    {
        bool known = Known(address.Split(':')[0]);
        if (known) Opened.Add(address);
        return known;
    }

    public void Copy(string text) => Copied = text;
}
