using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Dialog for sharing the game through four channels. Each channel has a reward and a cooldown. Nothing opens this dialog yet: players share the game in
/// the free tab of the shop and in the dialog for friend codes.
/// </summary>
public sealed partial class ShareDialog : Component
{
    private static ClipPlayer? dialogClips;

#nullable disable annotations
    public SceneObject Dialog;
    private SceneObject whatsAppBadge, twitterBadge, messageBadge, mailBadge;
    private Text whatsAppStatusText, twitterStatusText, messageStatusText, mailStatusText;
#nullable restore annotations

    private int whatsAppCoins, twitterCoins, messageCoins, mailCoins;

    private static Hero Hero => GameView.Hero;

    public override void OnCreated()
    {
        Dialog = Object.GetWidget("MasterOBJ");
        dialogClips = Dialog.Get<ClipPlayer>();

        whatsAppBadge = FindRewardBadge("Whatsapp");
        twitterBadge = FindRewardBadge("Twitter");
        messageBadge = FindRewardBadge("Message");
        mailBadge = FindRewardBadge("Mail");

        whatsAppStatusText = FindStatusText("Whatsapp");
        twitterStatusText = FindStatusText("Twitter");
        messageStatusText = FindStatusText("Message");
        mailStatusText = FindStatusText("Mail");

        SceneObject FindRewardBadge(string buttonName) => Dialog.GetWidget(buttonName + "/HeartIMG");
        Text FindStatusText(string buttonName) => Dialog.GetWidget<Text>(buttonName + "/TextBG/Status");
    }

    public override void OnShown()
    {
        whatsAppCoins = GameView.GetShareRewardCoins(ShareChannel.WhatsApp);
        twitterCoins = GameView.GetShareRewardCoins(ShareChannel.Twitter);
        messageCoins = GameView.GetShareRewardCoins(ShareChannel.Message);
        mailCoins = GameView.GetShareRewardCoins(ShareChannel.Mail);
        ShowRewardCoins(whatsAppBadge, whatsAppCoins);
        ShowRewardCoins(twitterBadge, twitterCoins);
        ShowRewardCoins(messageBadge, messageCoins);
        ShowRewardCoins(mailBadge, mailCoins);

        static void ShowRewardCoins(SceneObject badge, int coins) => badge.GetWidget<Text>("Coins").Value = $"+{coins}";
    }

    public override void FrameStep()
    {
        GameView.ReopenShareChannels(ShareChannel.WhatsApp, ShareChannel.Twitter, ShareChannel.Message, ShareChannel.Mail);
        UpdateChannelButton(ShareChannel.WhatsApp, whatsAppBadge, whatsAppStatusText, whatsAppCoins);
        UpdateChannelButton(ShareChannel.Twitter, twitterBadge, twitterStatusText, twitterCoins);
        UpdateChannelButton(ShareChannel.Message, messageBadge, messageStatusText, messageCoins);
        UpdateChannelButton(ShareChannel.Mail, mailBadge, mailStatusText, mailCoins);
    }

    private static void UpdateChannelButton(ShareChannel channel, SceneObject badge, Text status, int coins)
    {
        ShareState state = GameView.GetShareState(channel);
        status.Value = state.IsRewardPending ? Constants.Processing
            : GameView.ReplaceWord(Constants.CoinsAdded, "999", coins.ToString(CultureInfo.InvariantCulture));
        badge.IsActive = state.IsOpen;
        status.Object.Parent!.IsActive = !badge.IsActive;
    }

    // ---- Buttons

    public void ShareViaWhatsApp()
    {
        if (!PlayClickAndCheckOnline()) return;
        GameView.Instance.Sharing.ShareViaWhatsApp("", "", GameView.LongInviteLink, GameView.OnWhatsAppShared);
    }

    public void ShareViaTwitter()
    {
        if (!PlayClickAndCheckOnline()) return;
        GameView.Instance.Sharing.ShareViaTwitter(GameView.ShareMessage, GameView.LongInviteLink, GameView.OnTwitterShared);
    }

    public void ShareViaMessage()
    {
        Hero.PlayClickSound();
        GameView.Instance.Sharing.ShareViaMessage($"{GameView.ShareMessage} {GameView.LongInviteLink}", GameView.OnMessageShared);
    }

    public void ShareViaMail()
    {
        GameView.InvitationLink = GameView.LongInviteLink;
        if (!PlayClickAndCheckOnline()) return;
        GameView.Instance.Sharing.ShareViaMail("", GameView.ShareTitle, GameView.InvitationText, GameView.OnMailShared);
    }

    private static bool PlayClickAndCheckOnline()
    {
        Hero.PlayClickSound();
        return GameView.CheckOnline();
    }

    public void Close(bool sound)
    {
        GreetingScreen.CloseIfOpen(playsSound: true);
        DialogAnimation.Close(this, Dialog, Hide, sound);
    }

    private void Hide() => Object.IsActive = false;
}
