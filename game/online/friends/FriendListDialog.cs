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

    /// <summary>The rows of the friends list. The name of each row is its index.</summary>
    private List<SceneObject> rows = [];

    /// <summary>The row of the friend whose removal the player has to confirm.</summary>
    private int removalRowIndex = -1;

    /// <summary>
    /// Whether the rows can still be rebuilt. This happens once at most, if the number of friends changes while the dialog is open.
    /// </summary>
    private bool canRebuildRows;

    /// <summary>The friend in each row. New scores don't change this order.</summary>
    private readonly List<FriendEntry> friendsByRow = [];

    public override void OnCreated()
    {
        friendListPanel = Object.GetWidget("FL_BackGround");
        youText = friendListPanel.GetWidget<Text>("You");
        modeText = friendListPanel.GetWidget<Text>("Mode");
        removeModeButton = friendListPanel.GetWidget("ToRemove");
        askModeButton = friendListPanel.GetWidget("ToAsk");
        addFriendsButton = friendListPanel.GetWidget<Widget>("AddFriends");
        addFriendsHint = friendListPanel.GetWidget("Hint");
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
        youText.Value = DisplayText.You;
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
        // Don't rebuild the rows while the dialog asks whether to remove a friend, because the row's index would change.
        if (!canRebuildRows || friendsByRow.Count == Online.Friends.ByMissionScore.Count || removalQuestion.IsActive) return;
        canRebuildRows = false;
        RebuildRows();
        if (isInRemoveMode) ShowRemoveIcons();
    }

    private void UpdateAskCooldownTexts()
    {
        for (int i = 0; i < rows.Count; i++)
            if (rows[i].IsActive && rows[i].GetWidget("AskTime").IsActive) UpdateAskCooldownText(i);
    }

    // ---- Rows

    private void RebuildRows()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
        friendsByRow.Clear();
        friendsByRow.AddRange(Online.Friends.ByMissionScore);

        // Place the button for adding friends in the next free row, or below a full list.
        bool hasFreeRows = friendsByRow.Count < VisibleRowCount;
        addFriendsButton.AnchoredPosition = new(0, -(hasFreeRows ? FirstRowTop + RowHeight * friendsByRow.Count : AddButtonTopBelowList));
        addFriendsHint.IsActive = hasFreeRows;
        friendScrollView.AcceptsInput = !hasFreeRows;
        for (int i = 0; i < friendsByRow.Count; i++)
        {
            rows.Add(CreateRow(friendsByRow[i], i));
            UpdateAskCooldownText(i);
        }
        ShowAskOrRemoveMode();
    }

    private SceneObject CreateRow(FriendEntry friend, int rowIndex)
    {
        SceneObject row = rowTemplate.Copy(rowContainer);
        row.Name = rowIndex.ToString(CultureInfo.InvariantCulture);
        row.GetWidget<Text>("Name").Value = friend.Name;
        row.GetWidget("RemoveIcon").IsActive = false;
        ShowAskIconOrTime(row, isAskCooldownRunning: Online.Mail.HasRecentlyAskedForCoins(friend.Id));
        // Hide the player and removed friends instead of leaving them out, so that each row has the same index as its friend.
        row.IsActive = friend.Id != Online.Identity.PlayerId && !friend.IsRemoved && !Online.Outbox.RemovedFriendIds.Contains(friend.Id);
        return row;
    }

    // Shows the icon for asking the friend for coins, or the time until it can be used again.
    private static void ShowAskIconOrTime(SceneObject row, bool isAskCooldownRunning)
    {
        row.GetWidget("AskCoinIcon").IsActive = !isAskCooldownRunning;
        row.GetWidget("AskTime").IsActive = isAskCooldownRunning;
    }

    /// <summary>Updates the time until the player can ask this friend for coins again.</summary>
    private void UpdateAskCooldownText(int rowIndex)
    {
        if (Online.Mail.GetSecondsSinceCoinRequest(friendsByRow[rowIndex].Id) is { } secondsSinceAsking)
            rows[rowIndex].GetWidget<Text>("AskTime").Value = RemainingTime.FormatRestOf24Hours(secondsSinceAsking);
        else ShowAskIconOrTime(rows[rowIndex], isAskCooldownRunning: false);
    }

    // ---- Taps

    public void AskOrRemoveFriend()
    {
        if (!int.TryParse(TapDispatcher.LastTouchedButton?.Name, CultureInfo.InvariantCulture, out int rowIndex) || rowIndex >= friendsByRow.Count) return;

        bool isOffline = !Web.IsConnected;
        if (!isInRemoveMode && !rows[rowIndex].GetWidget("AskCoinIcon").IsActive) return;
        if (!isInRemoveMode || !isOffline) Sounds.PlayClick();
        if (isOffline) Screens.Toast.ShowText(Texts.NoInternet);
        else if (isInRemoveMode) ShowRemovalQuestion(rowIndex);
        else AskForCoins(rowIndex);
    }

    /// <summary>Asks these friends for coins. Skips those whom the player has asked within the last day.</summary>
    internal void AskForCoins(IReadOnlyCollection<string> friendIds)
    {
        for (int i = 0; i < friendsByRow.Count; i++)
            if (friendIds.Contains(friendsByRow[i].Id) && !Online.Mail.HasRecentlyAskedForCoins(friendsByRow[i].Id)) AskForCoins(i);
    }

    private void AskForCoins(int rowIndex)
    {
        Online.Mail.AskForCoins(friendsByRow[rowIndex].Id);
        ShowAskIconOrTime(rows[rowIndex], isAskCooldownRunning: true);
        UpdateAskCooldownText(rowIndex);
        Screens.Toast.ShowText(Friends.InsertCoinCount(Texts.CoinsRequestedTemplate, Online.Friends.CoinsPerGift));
    }

    private void ShowRemovalQuestion(int rowIndex)
    {
        removalRowIndex = rowIndex;
        friendListPanel.IsActive = false;
        removalQuestion.IsActive = true;
        removalQuestionText.Value = $"{Texts.Remove} {friendsByRow[rowIndex].Name}".ToUpperInvariant();
    }

    public void ConfirmRemoval()
    {
        Online.Friends.Remove(friendsByRow[removalRowIndex]);
        rows[removalRowIndex].IsActive = false;
        ShowAskOrRemoveMode();
        Sounds.PlayClick();
        CloseRemovalQuestion();
    }

    public void CancelRemoval()
    {
        Sounds.PlayClick();
        CloseRemovalQuestion();
    }

    /// <summary>Closes the question whether to remove a friend. Also called by the back key.</summary>
    public void CloseRemovalQuestion()
    {
        friendListPanel.IsActive = true;
        removalQuestion.IsActive = false;
    }

    // ---- Switching between asking and removing

    public void EnterRemoveMode()
    {
        Sounds.PlayClick();
        isInRemoveMode = true;
        ShowAskOrRemoveMode();
        ShowRemoveIcons();
    }

    private void ShowRemoveIcons()
    {
        foreach (SceneObject row in rows)
        {
            row.GetWidget("RemoveIcon").IsActive = true;
            row.GetWidget("AskCoinIcon").IsActive = false;
            row.GetWidget("AskTime").IsActive = false;
        }
    }

    public void LeaveRemoveMode()
    {
        Sounds.PlayClick();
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
        bool hasFriends = rows.Exists(static row => row.IsActive);
        askModeButton.IsActive = hasFriends && isInRemoveMode;
        removeModeButton.IsActive = hasFriends && !isInRemoveMode;
        if (!hasFriends) modeText.Value = "";
        else modeText.Value = isInRemoveMode ? Texts.RemoveFriend : Texts.AskForCoins;
    }

    // ---- Buttons that open another dialog or close this one

    public void EditPlayerName() => Screens.OpenDialog(Screens.NickNameDialog);

    public void OpenAddFriendDialog()
    {
        Close(true);
        Screens.InviteDialog.Show();
    }

    public void Close(bool playsSound)
    {
        if (playsSound) Sounds.PlayClick();
        Hide();
    }
}
