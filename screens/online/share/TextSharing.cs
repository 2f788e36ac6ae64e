using Engine;

namespace Game;

/// <summary>Shares a text by opening another program with it. If there is no such program, copies the text to the clipboard.</summary>
public sealed class TextSharing
{
    internal static void ShareViaWhatsApp(string title, string description, string message, Action? onShared)
    {
        if (WarnIfServerIsLocal()) return;
        if (!Services.Links.CanOpenScheme("whatsapp"))
        {
            PelloranGame.Current.Screens.Toast.ShowText(ScreenTexts.WhatsAppNotInstalled);
            return;
        }
        string text = AddBrowserWarning($"{title}\n{description}\n{message}");
        if (ExternalLinks.TryOpen("whatsapp://send?text=" + EscapeForLink(text))) onShared?.Invoke();
    }

    internal static void ShareViaTwitter(string description, string link, Action? onShared) =>
        OpenProgramWithText("https://twitter.com/intent/tweet?text=", $"{description}\n{link}", onShared);

    internal static void ShareViaMail(string recipient, string subject, string text, Action? onShared) =>
        OpenProgramWithText($"mailto:{recipient}?subject={EscapeForLink(subject)}&body=", text, onShared);

    internal static void ShareViaMessage(string text, Action? onShared) => OpenProgramWithText("sms:?&body=", text, onShared);

    /// <summary>If the server runs on this computer, shows a message that friends can't reach it, and returns true.</summary>
    internal static bool WarnIfServerIsLocal()
    {
        if (!Server.IsLocal) return false;
        string message = ScreenTexts.FriendsCannotReachServer;
        if (OperatingSystem.IsWindows()) message = message.Replace("./serve", @".\serve.cmd", StringComparison.Ordinal);
        PelloranGame.Current.Screens.Toast.ShowInstruction(message);
        return true;
    }

    internal static void CopyToClipboard(string text)
    {
        Services.Links.CopyToClipboard(AddBrowserWarning(text));
        PelloranGame.Current.Screens.Toast.ShowText(ScreenTexts.LinkCopied);
    }

    private static void OpenProgramWithText(string linkPrefix, string text, Action? onShared)
    {
        if (WarnIfServerIsLocal()) return;
        string linkScheme = linkPrefix.Split(':')[0];
        if (!Services.Links.CanOpenScheme(linkScheme) || !ExternalLinks.TryOpen(linkPrefix + EscapeForLink(AddBrowserWarning(text))))
        {
            CopyToClipboard(text);
            AdvertRules.OnOtherProgramOpened(); // the player will leave the game to paste the text, and should see no advert on returning
        }
        onShared?.Invoke(); // the game can't find out whether the text was really sent
    }

    // Adds a note to an invitation if the server has a self-signed certificate, because the friend's browser will show a warning.
    private static string AddBrowserWarning(string text) =>
        Server.HasSelfSignedCertificate ? $"{text}\n\n{ScreenTexts.BrowserWarnsOfCertificate}" : text;

    private static string EscapeForLink(string text) => Uri.EscapeDataString(text);
}
