using Engine;

namespace Game;

public partial class TextSharing
{
    // ---- social/share/TextSharing.cs

    /// <summary>Whether the desktop program for this mobile app is installed.</summary>
    public bool isAppInstalled(string bundleID) => bundleID == "com.whatsapp" && Services.Links.CanOpenScheme("whatsapp");

    public void shareToWhatsApp(string _title, string _description, string _gameLink, Action? shareWhatsAppSucess) =>
        ShareViaWhatsApp(_title, _description, _gameLink, shareWhatsAppSucess);
    public void shareToTwitter(string _title, string _description, string _gameLink, Action? shareTwitterSucess) =>
        ShareViaTwitter(_description, _gameLink, shareTwitterSucess);
    public void shareToMail(string _email, string _subject, string _body, Action? shareMailSucess) =>
        ShareViaMail(_email, _subject, _body, shareMailSucess);
    public void shareToMessage(string _num, string _message, Action? shareSMSSucess) => ShareViaMessage(_message, shareSMSSucess);
}
