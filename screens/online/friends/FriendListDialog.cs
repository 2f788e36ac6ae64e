using System.Globalization;
using Engine;

namespace Game;

/// <summary>Dialog with the list of the player's friends. The player can ask them for coins or remove them from the list.</summary>
public sealed class FriendListDialog : PanelComponent
{
    // Layout of the friends list. FirstRowTop and AddButtonTopBelowList are distances from the top of the dialog.
    private const int RowHeight = 25, FirstRowTop = 220, VisibleRowCount = 5, AddButtonTopBelowList = 360;

#nullable disable annotations
    private SceneObject askModeButton, removeModeButton, addFriendsHint;
    private Widget addFriendsButton;
    private Text removalQuestionText, modeText, youText, playerNameText;
    private SceneObject removalQuestion, rowTemplate, rowContainer;

    private SceneObject friendListPanel;
    private ScrollView friendScrollView;
#nullable restore annotations

    /// <summary>Whether a tap on a friend removes the friend, instead of asking for coins.</summary>
    private bool isInRemoveMode;

    private List<FriendRow> rows = [];

    /// <summary>The row of the friend whose removal the player has to confirm.</summary>
    private FriendRow? rowToRemove;

    /// <summary>
    /// Whether the rows can still be rebuilt. This happens once at most, if the number of friends changes while the dialog is open.
    /// </summary>
    private bool canRebuildRows;

    public override void OnCreated()
    {
        friendListPanel = Object.GetWidget("FL_BackGround");
        youText = friendListPanel.GetWidget<Text>("You");
        modeText = friendListPanel.GetWidget<Text>("Mode");
        removeModeButton = friendListPanel.GetWidget("ToRemove");
        askModeButton = friendListPanel.GetWidget("ToAsk");
        addFriendsButton = friendListPanel.GetWidget<Widget>("AddFriends");
        addFriendsHint = addFriendsButton.Object.GetWidget("Hint");
        friendScrollView = friendListPanel.GetWidget<ScrollView>("Scroll View");
        rowContainer = friendScrollView.Object.GetWidget("Content");
        rowTemplate = rowContainer.GetWidget("CloneObj");
        playerNameText = friendListPanel.GetWidget<Text>("PlayerName");
        removalQuestion = Object.GetWidget("SureToRemove");
        removalQuestionText = removalQuestion.GetWidget<Text>("Who");
    }

    protected override void OnOpened()
    {
        Online.Mail.LoadCoinRequestTimes();
        if (Online.ServerRequests.CanSendRequest(ServerRequestKind.FriendsList)) Online.FriendsClient.RequestFriendsAndMail("frndList_");
        RebuildRows();
        CloseRemovalQuestion();
        if (Hero.Characters.CurrentFace is { } face) friendListPanel.GetWidget<Image>("Self/Face").Picture = face;
        youText.Value = Texts.You;
        SwitchToAskMode();
        canRebuildRows = true;
    }

    protected override void OnClosed()
    {
        Online.FriendsClient.PostOutbox("frndList_");
        Online.Friends.ForgetRemovedFriends(); // the outbox reports the removal to the server
    }

    public override void FrameStep()
    {
        // The player can change the name while this dialog is open.
        playerNameText.Value = Profile.NickName.DisplayName;
        UpdateAskCooldownTexts();
        // Don't rebuild the rows while the dialog asks whether to remove a friend, because it will hide the row of this friend.
        if (!canRebuildRows || rows.Count == Online.Friends.ByMissionScore.Count || removalQuestion.IsActive) return;
        canRebuildRows = false;
        RebuildRows();
        if (isInRemoveMode) ShowRemoveIcons();
    }

    private void UpdateAskCooldownTexts()
    {
        foreach (FriendRow row in rows)
            if (row.Object.IsActive && row.AskTime.Object.IsActive) UpdateAskCooldownText(row);
    }

    // ---- Rows

    /// <summary>A row of the list. New scores don't change the order of the rows.</summary>
    internal sealed record FriendRow(FriendEntry Friend, SceneObject Object)
    {
        public SceneObject AskIcon { get; } = Object.GetWidget("AskCoinIcon");
        public SceneObject RemoveIcon { get; } = Object.GetWidget("RemoveIcon");
        public Text AskTime { get; } = Object.GetWidget<Text>("AskTime");
    }

    private void RebuildRows()
    {
        foreach (FriendRow row in rows) row.Object.Destroy();
        rows = [.. Online.Friends.ByMissionScore.Select(CreateRow)];

        // Place the button for adding friends in the next free row, or below a full list.
        bool hasFreeRows = rows.Count < VisibleRowCount;
        addFriendsButton.AnchoredPosition = new(0, -(hasFreeRows ? FirstRowTop + RowHeight * rows.Count : AddButtonTopBelowList));
        addFriendsHint.IsActive = hasFreeRows;
        friendScrollView.AcceptsInput = !hasFreeRows;
        ShowAskOrRemoveMode();
    }

    private FriendRow CreateRow(FriendEntry friend, int rowIndex)
    {
        FriendRow row = new(friend, rowTemplate.Copy(rowContainer));
        row.Object.Name = rowIndex.ToString(CultureInfo.InvariantCulture);
        row.Object.Get<Button>()!.OnTap = () => AskOrRemoveFriend(row);
        row.Object.GetWidget<Text>("Name").Value = friend.Name;
        row.RemoveIcon.IsActive = false;
        ShowAskIconOrTime(row, isAskCooldownRunning: Online.Mail.HasRecentlyAskedForCoins(friend.Id));
        UpdateAskCooldownText(row);
        row.Object.IsActive = friend.Id != Online.Identity.PlayerId && !friend.IsRemoved && !Online.Outbox.RemovedFriendIds.Contains(friend.Id);
        return row;
    }

    // Shows the icon for asking the friend for coins, or the time until it can be used again.
    private static void ShowAskIconOrTime(FriendRow row, bool isAskCooldownRunning)
    {
        row.AskIcon.IsActive = !isAskCooldownRunning;
        row.AskTime.Object.IsActive = isAskCooldownRunning;
    }

    /// <summary>Updates the time until the player can ask this friend for coins again.</summary>
    private static void UpdateAskCooldownText(FriendRow row)
    {
        if (Online.Mail.GetSecondsSinceCoinRequest(row.Friend.Id) is { } secondsSinceAsking)
            row.AskTime.Value = RemainingTime.FormatRestOf24Hours(secondsSinceAsking);
        else ShowAskIconOrTime(row, isAskCooldownRunning: false);
    }

    // ---- Taps

    private void AskOrRemoveFriend(FriendRow row)
    {
        bool isOffline = !Web.IsConnected;
        if (!isInRemoveMode && !row.AskIcon.IsActive) return;
        if (!isInRemoveMode || !isOffline) Sounds.PlayClick();
        if (isOffline) Screens.Toast.ShowText(ScreenTexts.NoInternet);
        else if (isInRemoveMode) ShowRemovalQuestion(row);
        else AskForCoins(row);
    }

    /// <summary>Asks these friends for coins. Skips those whom the player has asked within the last day.</summary>
    internal void AskForCoins(IReadOnlyCollection<string> friendIds)
    {
        foreach (FriendRow row in rows)
            if (friendIds.Contains(row.Friend.Id) && !Online.Mail.HasRecentlyAskedForCoins(row.Friend.Id)) AskForCoins(row);
    }

    private static void AskForCoins(FriendRow row)
    {
        Online.Mail.AskForCoins(row.Friend.Id);
        ShowAskIconOrTime(row, isAskCooldownRunning: true);
        UpdateAskCooldownText(row);
        Screens.Toast.ShowText(Friends.InsertCoinCount(ScreenTexts.CoinsRequestedTemplate, Online.Friends.CoinsPerGift));
    }

    private void ShowRemovalQuestion(FriendRow row)
    {
        rowToRemove = row;
        friendListPanel.IsActive = false;
        removalQuestion.IsActive = true;
        removalQuestionText.Value = $"{ScreenTexts.Remove} {row.Friend.Name}".ToUpperInvariant();
    }

    public void ConfirmRemoval()
    {
        Online.Friends.Remove(rowToRemove!.Friend);
        rowToRemove.Object.IsActive = false;
        ShowAskOrRemoveMode();
        CloseRemovalQuestion();
    }

    /// <summary>Closes the question whether to remove a friend.</summary>
    public void CloseRemovalQuestion()
    {
        friendListPanel.IsActive = true;
        removalQuestion.IsActive = false;
    }

    // ---- Switching between asking and removing

    public void EnterRemoveMode()
    {
        isInRemoveMode = true;
        ShowAskOrRemoveMode();
        ShowRemoveIcons();
    }

    private void ShowRemoveIcons()
    {
        foreach (FriendRow row in rows)
        {
            row.RemoveIcon.IsActive = true;
            row.AskIcon.IsActive = row.AskTime.Object.IsActive = false;
        }
    }

    public void LeaveRemoveMode()
    {
        RebuildRows();
        SwitchToAskMode();
    }

    private void SwitchToAskMode()
    {
        isInRemoveMode = false;
        ShowAskOrRemoveMode();
    }

    // Updates the text and the button for the current mode: asking friends for coins, or removing them.
    private void ShowAskOrRemoveMode()
    {
        bool hasFriends = rows.Exists(static row => row.Object.IsActive);
        askModeButton.IsActive = hasFriends && isInRemoveMode;
        removeModeButton.IsActive = hasFriends && !isInRemoveMode;
        if (!hasFriends) modeText.Value = "";
        else modeText.Value = isInRemoveMode ? ScreenTexts.RemoveFriend : ScreenTexts.AskForCoins;
    }

    // ---- Buttons that open another dialog or close this one

    public void EditPlayerName() => Screens.NickNameDialog.Show();

    public void OpenAddFriendDialog()
    {
        Close();
        Screens.InviteDialog.Show();
    }

    public void Close() => Hide();
}
