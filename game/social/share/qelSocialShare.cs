using Engine;

namespace Game;

/// <summary>
/// Hands a text to another program of the machine. Nobody learns whether it was sent: a share counts as soon as the
/// program was asked to open. Where none takes such texts, the player finds it among what he can paste.
/// </summary>
public sealed class qelSocialShare
{
    /// <summary>Whether some program takes what this app would take.</summary>
    public bool isAppInstalled(string bundleID) => bundleID == "com.whatsapp" && Services.Links.Known("whatsapp");

    public void shareToWhatsApp(string _title, string _description, string _gameLink, Action? shareWhatsAppSucess)
    {
        if (OnlyHere()) return;
        if (!isAppInstalled("com.whatsapp")) QEL_GameView.Start_Toast(QEL_Constants.WhatsAppNotInstall);
        else if (QEL_GameView.goOutside("whatsapp://send?text=" + Escaped(Explained($"{_title}\n{_description}\n{_gameLink}")))) shareWhatsAppSucess?.Invoke();
    }

    public void shareToTwitter(string _title, string _description, string _gameLink, Action? shareTwitterSucess) => Share(
        "https://twitter.com/intent/tweet?text=", $"{_description}\n{_gameLink}", shareTwitterSucess);

    public void shareToMail(string _email, string _subject, string _body, Action? shareMailSucess) => Share(
        $"mailto:{_email}?subject={Escaped(_subject)}&body=", _body, shareMailSucess);

    public void shareToMessage(string _num, string _message, Action? shareSMSSucess) => Share("sms:?&body=", _message, shareSMSSucess);

    /// <summary>Friends can't reach the game's own server: an invitation to it would lead nowhere. Tells the player so.</summary>
    internal static bool OnlyHere()
    {
        if (!Server.OnlyHere) return false;
        string how = QEL_Hero.pQelTranslator!.getString("OnlyHere");
        QEL_GameView.Start_Toast(OperatingSystem.IsWindows() ? how.Replace("./serve", @".\serve.cmd", StringComparison.Ordinal) : how);
        return true;
    }

    internal static void Copy(string text)
    {
        Services.Links.Copy(Explained(text));
        QEL_GameView.Start_Toast(QEL_Constants.Copy_Link);
    }

    private static void Share(string address, string text, Action? success)
    {
        if (OnlyHere()) return;
        if (Services.Links.Known(address.Split(':')[0]) && QEL_GameView.goOutside(address + Escaped(Explained(text)))) success?.Invoke();
        else
        {
            Copy(text);
            QEL_GameView.pHero.bCanShowAdOnForeGround = false; // he goes out by himself, to paste it
        }
    }

    // Who is invited shall know what his browser will say to the link.
    private static string Explained(string text) =>
        Server.VouchesForItself ? $"{text}\n\n{QEL_Hero.pQelTranslator!.getString("BrowserWarns")}" : text;

    private static string Escaped(string text) => Uri.EscapeDataString(text);
}
