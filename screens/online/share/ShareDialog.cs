/*
 * Links four sharing buttons to the state that ShareRewards keeps for each channel. OnCreated
 * finds the widgets, OnOpened reads the rewards, and FrameStep redraws the buttons from the
 * current state. The share methods give TextSharing a callback to OnGameShared, which closes the
 * channel and marks its reward as pending. No coins are paid here: PayNextDueReward in
 * ShareRewards adds them once 30 seconds have passed.
 */
using Engine;

namespace Game;

/// <summary>
/// Dialog for sharing the game through four channels. Each channel has a reward and a cooldown. Nothing opens this dialog yet: players share the game in
/// the free tab of the shop and in the dialog for friend codes.
/// </summary>
public sealed class ShareDialog : PanelComponent
{
    /// <summary>The button of a channel. It shows the reward for sharing, or why the channel isn't available.</summary>
    internal sealed class ChannelButton(string widgetName)
    {
        public string WidgetName { get; } = widgetName;
        public SceneObject RewardBadge = null!;
        public Text StatusText = null!;
        public int RewardCoins;
    }

    /// <summary>
    /// OnCreated builds widget paths from these names, such as "Whatsapp/HeartIMG", so they must
    /// match the scene, not the enum's spelling.
    /// </summary>
    private readonly Dictionary<ShareChannel, ChannelButton> channelButtons = new()
    {
        [ShareChannel.WhatsApp] = new("Whatsapp"), [ShareChannel.Twitter] = new("Twitter"),
        [ShareChannel.Message] = new("Message"), [ShareChannel.Mail] = new("Mail"),
    };

    private SceneObject dialog = null!;

    public override void OnCreated()
    {
        dialog = Object.GetWidget("MasterOBJ");
        foreach (ChannelButton button in channelButtons.Values)
        {
            button.RewardBadge = dialog.GetWidget(button.WidgetName + "/HeartIMG");
            button.StatusText = dialog.GetWidget<Text>(button.WidgetName + "/TextBG/Status");
        }
    }

    protected override void OnOpened()
    {
        foreach ((ShareChannel channel, ChannelButton button) in channelButtons)
        {
            button.RewardCoins = Online.ShareRewards.GetRewardCoins(channel);
            button.RewardBadge.GetWidget<Text>("Coins").Value = $"+{button.RewardCoins}";
        }
    }

    public override void FrameStep()
    {
        foreach ((ShareChannel channel, ChannelButton button) in channelButtons)
        {
            // Must come before IsAvailable is read below. Reopens a channel only if its reward is
            // no longer pending and its cooldown is over.
            Online.ShareRewards.ReopenChannelsAfterCooldown(channel);
            // With a reward of 50, "999" in the template becomes "50".
            button.StatusText.Value = Online.ShareRewards.IsRewardPending(channel) ? ScreenTexts.Processing
                : ScreenTexts.CoinsAddedTemplate.Replace("999", $"{button.RewardCoins}", StringComparison.Ordinal);
            button.RewardBadge.IsActive = Online.ShareRewards.IsAvailable(channel);
            // Switches the parent, so that the text's background disappears with it. Exactly one
            // of badge and status is active.
            button.StatusText.Object.Parent!.IsActive = !button.RewardBadge.IsActive;
        }
    }

    // ---- Buttons

    public void ShareViaWhatsApp()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        // The callback runs only if the WhatsApp link was opened. OnGameShared ignores it during
        // the cooldown, so sharing again earns nothing.
        TextSharing.ShareViaWhatsApp("", "", Online.Invitations.LongInvitationLink, static () => Online.ShareRewards.OnGameShared(ShareChannel.WhatsApp));
    }

    public void ShareViaTwitter()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        // Unlike with WhatsApp, the callback also runs if no program opens and the text is copied
        // to the clipboard.
        TextSharing.ShareViaTwitter(
            Online.Invitations.InvitationText, Online.Invitations.LongInvitationLink, static () => Online.ShareRewards.OnGameShared(ShareChannel.Twitter));
    }

    public void ShareViaMessage()
    {
        TextSharing.ShareViaMessage(
            $"{Online.Invitations.InvitationText} {Online.Invitations.LongInvitationLink}",
            static () => Online.ShareRewards.OnGameShared(ShareChannel.Message));
    }

    public void ShareViaMail()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        string text = Online.Invitations.CreateInvitationText(Online.Invitations.LongInvitationLink);
        TextSharing.ShareViaMail("", Online.Invitations.InvitationTitle, text, static () => Online.ShareRewards.OnGameShared(ShareChannel.Mail));
    }

    public void Close()
    {
        GreetingScreen.CloseIfOpen();
        CloseWithAnimation(dialog, Hide);
    }
}
