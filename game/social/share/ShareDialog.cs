using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Dialog for sharing the game through four channels. Each channel has a reward and a cooldown. Nothing opens this dialog yet: players share the game in
/// the free tab of the shop and in the dialog for friend codes.
/// </summary>
public sealed class ShareDialog : PanelComponent
{
#nullable disable annotations
    private SceneObject dialog, whatsAppBadge, twitterBadge, messageBadge, mailBadge;
    private Text whatsAppStatusText, twitterStatusText, messageStatusText, mailStatusText;
#nullable restore annotations

    private int whatsAppCoins, twitterCoins, messageCoins, mailCoins;

    public override void OnCreated()
    {
        dialog = Object.GetWidget("MasterOBJ");

        whatsAppBadge = FindRewardBadge("Whatsapp");
        twitterBadge = FindRewardBadge("Twitter");
        messageBadge = FindRewardBadge("Message");
        mailBadge = FindRewardBadge("Mail");

        whatsAppStatusText = FindStatusText("Whatsapp");
        twitterStatusText = FindStatusText("Twitter");
        messageStatusText = FindStatusText("Message");
        mailStatusText = FindStatusText("Mail");

        SceneObject FindRewardBadge(string buttonName) => dialog.GetWidget(buttonName + "/HeartIMG");
        Text FindStatusText(string buttonName) => dialog.GetWidget<Text>(buttonName + "/TextBG/Status");
    }

    public override void OnShown()
    {
        whatsAppCoins = Hero.ShareRewards.GetRewardCoins(ShareChannel.WhatsApp);
        twitterCoins = Hero.ShareRewards.GetRewardCoins(ShareChannel.Twitter);
        messageCoins = Hero.ShareRewards.GetRewardCoins(ShareChannel.Message);
        mailCoins = Hero.ShareRewards.GetRewardCoins(ShareChannel.Mail);
        ShowRewardCoins(whatsAppBadge, whatsAppCoins);
        ShowRewardCoins(twitterBadge, twitterCoins);
        ShowRewardCoins(messageBadge, messageCoins);
        ShowRewardCoins(mailBadge, mailCoins);

        static void ShowRewardCoins(SceneObject badge, int coins) => badge.GetWidget<Text>("Coins").Value = $"+{coins}";
    }

    public override void FrameStep()
    {
        Hero.ShareRewards.MakeChannelsAvailable(ShareChannel.WhatsApp, ShareChannel.Twitter, ShareChannel.Message, ShareChannel.Mail);
        UpdateChannelButton(ShareChannel.WhatsApp, whatsAppBadge, whatsAppStatusText, whatsAppCoins);
        UpdateChannelButton(ShareChannel.Twitter, twitterBadge, twitterStatusText, twitterCoins);
        UpdateChannelButton(ShareChannel.Message, messageBadge, messageStatusText, messageCoins);
        UpdateChannelButton(ShareChannel.Mail, mailBadge, mailStatusText, mailCoins);
    }

    private static void UpdateChannelButton(ShareChannel channel, SceneObject badge, Text status, int coins)
    {
        status.Value = Hero.ShareRewards.IsRewardPending(channel) ? Constants.Processing
            : Constants.CoinsAdded.Replace("999", coins.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        badge.IsActive = Hero.ShareRewards.IsAvailable(channel);
        status.Object.Parent!.IsActive = !badge.IsActive;
    }

    // ---- Buttons

    public void ShareViaWhatsApp()
    {
        if (!PlayClickAndCheckOnline()) return;
        TextSharing.ShareViaWhatsApp("", "", Hero.Invitations.LongInvitationLink, static () => Hero.ShareRewards.OnShared(ShareChannel.WhatsApp));
    }

    public void ShareViaTwitter()
    {
        if (!PlayClickAndCheckOnline()) return;
        TextSharing.ShareViaTwitter(
            Hero.Invitations.InvitationText, Hero.Invitations.LongInvitationLink, static () => Hero.ShareRewards.OnShared(ShareChannel.Twitter));
    }

    public void ShareViaMessage()
    {
        Hero.PlayClickSound();
        TextSharing.ShareViaMessage(
            $"{Hero.Invitations.InvitationText} {Hero.Invitations.LongInvitationLink}",
            static () => Hero.ShareRewards.OnShared(ShareChannel.Message));
    }

    public void ShareViaMail()
    {
        if (!PlayClickAndCheckOnline()) return;
        string text = Hero.Invitations.CreateInvitationText(Hero.Invitations.LongInvitationLink);
        TextSharing.ShareViaMail("", Hero.Invitations.InvitationTitle, text, static () => Hero.ShareRewards.OnShared(ShareChannel.Mail));
    }

    private static bool PlayClickAndCheckOnline()
    {
        Hero.PlayClickSound();
        return GameView.CheckOnline();
    }

    public void Close(bool playsSound)
    {
        GreetingScreen.CloseIfOpen(playsSound: true);
        DialogAnimation.Close(this, dialog, Hide, playsSound);
    }

    private void Hide() => Object.IsActive = false;
}
