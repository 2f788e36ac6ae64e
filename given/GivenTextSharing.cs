/*
 * Lets programs share texts through instance methods of TextSharing. Each share method hands its
 * texts and the optional callback to the static method for its channel, and the sharing object
 * itself holds nothing that they use. isAppInstalled recognizes one app and asks the system
 * whether a program handles its link scheme.
 */
using Engine;

namespace Game;

public static class GivenTextSharing
{
    extension(TextSharing sharing)
    {
        // ---- screens/online/share/TextSharing.cs

        /// <summary>Whether the desktop program for this mobile app is installed.</summary>
        public bool isAppInstalled(string bundleID) => bundleID == "com.whatsapp" && Services.Links.CanOpenScheme("whatsapp");

        public void shareToWhatsApp(string _title, string _description, string _gameLink, Action? shareWhatsAppSucess) =>
            TextSharing.ShareViaWhatsApp(_title, _description, _gameLink, shareWhatsAppSucess);
        // ShareViaTwitter is called with the description and the link, so the title doesn't appear
        // in the post.
        public void shareToTwitter(string _title, string _description, string _gameLink, Action? shareTwitterSucess) =>
            TextSharing.ShareViaTwitter(_description, _gameLink, shareTwitterSucess);
        public void shareToMail(string _email, string _subject, string _body, Action? shareMailSucess) =>
            TextSharing.ShareViaMail(_email, _subject, _body, shareMailSucess);
        public void shareToMessage(string _num, string _message, Action? shareSMSSucess) => TextSharing.ShareViaMessage(_message, shareSMSSucess);
    }
}
