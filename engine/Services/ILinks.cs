namespace Engine;

/// <summary>Opens web pages, mails and messages in other programs of the device.</summary>
public interface ILinks
{
    /// <summary>Whether a program handles addresses with this scheme: "https", "mailto", "sms", "whatsapp".</summary>
    bool CanOpenScheme(string scheme);

    /// <summary>Opens an address in another program. Returns false if no program handles it. The address is never passed to a shell.</summary>
    bool TryOpenAddress(string address);

    /// <summary>Copies a text to the clipboard.</summary>
    void CopyToClipboard(string text);
}

public sealed class RecordedLinks : ILinks
{
    public List<string> OpenedAddresses { get; } = [];
    public string? CopiedText { get; private set; }

    /// <summary>The schemes for which the device has a program.</summary>
    public HashSet<string> SupportedSchemes { get; } = ["https", "http", "mailto", "sms", "whatsapp"];

    public bool CanOpenScheme(string scheme) => SupportedSchemes.Contains(scheme);

    public bool TryOpenAddress(string address)
    {
        bool canOpen = CanOpenScheme(address.Split(':')[0]);
        if (canOpen) OpenedAddresses.Add(address);
        return canOpen;
    }

    public void CopyToClipboard(string text) => CopiedText = text;
}
