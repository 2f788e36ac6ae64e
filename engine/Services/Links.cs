namespace Engine;

/// <summary>Passes addresses to other programs of the device, for pages, mails and messages.</summary>
public interface ILinks
{
    /// <summary>Whether a program handles addresses with this scheme: "https", "mailto", "sms", "whatsapp".</summary>
    bool CanOpen(string scheme);

    /// <summary>Opens an address in another program. Returns false if there is none for it. The address is never passed to a shell.</summary>
    bool Open(string address);

    /// <summary>Copies a text to the clipboard.</summary>
    void Copy(string text);
}

public sealed class RecordedLinks : ILinks
{
    public List<string> Opened { get; } = [];
    public string? Copied { get; private set; }

    /// <summary>The schemes for which the device has a program.</summary>
    public HashSet<string> Schemes { get; } = ["https", "http", "mailto", "sms", "whatsapp"];

    public bool CanOpen(string scheme) => Schemes.Contains(scheme);

    public bool Open(string address)
    {
        bool known = CanOpen(address.Split(':')[0]);
        if (known) Opened.Add(address);
        return known;
    }

    public void Copy(string text) => Copied = text;
}
