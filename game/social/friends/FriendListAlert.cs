using System.Globalization;
using Engine;

namespace Game;

/// <summary>Dialog with the list of the player's friends. The player can ask them for coins or remove them from the list.</summary>
public sealed partial class FriendListAlert : Component
{
    // Layout of the friends list. FirstRowTop and AddButtonTopBelowList are distances from the top of the dialog.
    private const int RowHeight = 25, FirstRowTop = 220, VisibleRowCount = 5, AddButtonTopBelowList = 360;

#nullable disable annotations
    public SceneObject AskIcon, removeIcon, AddMoreToExplore;
    public Widget AddFriendsButton;
    public Text AskCoinTxt, YouTxt, unFollowTxt;
    public SceneObject SureToRemoveAlert, ParentContent, ScrollSourceTab;

    private SceneObject friendListPanel;
    private ScrollView friendScrollView;

    public static Text PlayerNameToEdit;
#nullable restore annotations

    // The ids of friends in the outbox, each followed by a comma: coins sent, coins requested, gifts received, and friends removed.
    public static string Str_SendIDs { get => Outbox.Current.Sends; set => Outbox.Current.Sends = value; }
    public static string Str_AskIDs { get => Outbox.Current.Asks; set => Outbox.Current.Asks = value; }
    public static string Str_ClaimIDs { get => Outbox.Current.Claims; set => Outbox.Current.Claims = value; }
    public static string Str_RemoveIds { get => Outbox.Current.Removals; set => Outbox.Current.Removals = value; }

    /// <summary>Whether a tap on a friend removes the friend, instead of asking for coins.</summary>
    public static bool bRemoveFriendEnable;

    /// <summary>The rows of the friends list. The name of each row is its index.</summary>
    public List<SceneObject> friendListTabs = [];

    public int Count;

    /// <summary>The row of the friend whose removal the player has to confirm.</summary>
    public int CurrentRemoveIndex = -1;

    /// <summary>The seconds since the player asked a friend for coins. Calculated for one row after the other.</summary>
    public double gap;

    /// <summary>The cooldown after asking a friend for coins, in seconds.</summary>
    public float AskInterval = QEL_Constants.SECONDS_PER_DAY;

    /// <summary>
    /// Whether the rows can still be rebuilt. This happens once at most, if the number of friends changes while the dialog is open.
    /// </summary>
    public bool bRefreshOneCall;

    /// <summary>The friend in each row. New scores don't change this order.</summary>
    private readonly List<QEL_FriendsList> rowFriends = [];

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        friendListPanel = Object.GetWidget("FL_BackGround");
        YouTxt = friendListPanel.GetWidget<Text>("You");
        AskCoinTxt = friendListPanel.GetWidget<Text>("Mode");
        removeIcon = friendListPanel.GetWidget("ToRemove");
        AskIcon = friendListPanel.GetWidget("ToAsk");
        AddFriendsButton = friendListPanel.GetWidget<Widget>("AddFriends");
        AddMoreToExplore = friendListPanel.GetWidget("Hint");
        friendScrollView = friendListPanel.GetWidget<ScrollView>("Scroll View");
        ParentContent = friendScrollView.Object.GetWidget("Content");
        ScrollSourceTab = ParentContent.GetWidget("CloneObj");
        PlayerNameToEdit = friendListPanel.GetWidget<Text>("PlayerName");
        SureToRemoveAlert = Object.GetWidget("SureToRemove");
        unFollowTxt = SureToRemoveAlert.GetWidget<Text>("Who");
    }

    public override void OnShown()
    {
        if (QEL_GameView.Inst_Canvas)
        {
            Hero.AskTimefromString();
            if (QEL_ServerStatus.isReadyForServerCall(Server_CallTypes.FriendsList)) Hero.GetFriends_New(Hero.playerID, "frndList_");
            AddedFriendsDataSet();
        }
        CloseRemovalQuestion();
        if (QEL_GameView.HeroFacePicture is { } face) friendListPanel.GetWidget<Image>("Self/Face").Picture = face;
        YouTxt.Value = QEL_GameView.YouText;
        friendListPanel.GetWidget("EditBtn").IsActive = QEL_GameView.EditNickNameCanvas is not null;
        SwitchToAskMode();
        bRefreshOneCall = true;
    }

    public override void OnHidden()
    {
        if (!QEL_GameView.Inst_Canvas) return;
        Hero.ServerPosting("frndList_");
        RemoveUnfollowedFriends();
    }

    public override void FrameStep()
    {
        // The player can change the name while this dialog is open.
        PlayerNameToEdit.Value = QEL_GameView.DisplayName;
        DisplayRemainsTime();
        // Don't rebuild the rows while the dialog asks whether to remove a friend, because the row's index would change.
        if (!bRefreshOneCall || Count == Hero.FriendsList_Mission.Count || SureToRemoveAlert.IsActive) return;
        bRefreshOneCall = false;
        AddedFriendsDataSet();
        if (bRemoveFriendEnable) ShowRemoveIcons();
    }

    public void DisplayRemainsTime()
    {
        for (int i = 0; i < friendListTabs.Count; i++)
            if (friendListTabs[i].IsActive && friendListTabs[i].GetWidget("AskTime").IsActive) getRemainingTimeFor_Ask(i);
    }

    // ---- Rows

    public void AddedFriendsDataSet()
    {
        foreach (SceneObject row in friendListTabs) row.Destroy();
        friendListTabs.Clear();
        rowFriends.Clear();
        rowFriends.AddRange(Hero.FriendsList_Mission);
        Count = rowFriends.Count;

        // Place the button for adding friends in the next free row, or below a full list.
        bool hasFreeRows = Count < VisibleRowCount;
        AddFriendsButton.AnchoredPosition = new(0, -(hasFreeRows ? FirstRowTop + RowHeight * Count : AddButtonTopBelowList));
        AddMoreToExplore.IsActive = hasFreeRows;
        friendScrollView.AcceptsInput = !hasFreeRows;
        for (int i = 0; i < Count; i++)
        {
            friendListTabs.Add(CreateRow(rowFriends[i], i));
            getRemainingTimeFor_Ask(i);
        }
        ShowAskOrRemoveMode();
    }

    private SceneObject CreateRow(QEL_FriendsList friend, int rowIndex)
    {
        SceneObject row = ScrollSourceTab.Copy(ParentContent);
        row.Name = rowIndex.ToString(CultureInfo.InvariantCulture);
        row.GetWidget<Text>("Name").Value = friend.name;
        row.GetWidget("RemoveIcon").IsActive = false;
        ShowAskIconOrTime(row, isWaiting: canShowAskBox(friend));
        // Hide the player and removed friends instead of leaving them out, so that each row has the same index as its friend.
        row.IsActive = friend.fbid != Hero.playerID && !friend.isRemoved && !Outbox.ParseIds(Str_RemoveIds).Contains(friend.fbid);
        return row;
    }

    // Shows the icon for asking the friend for coins, or the time until it can be used again.
    private static void ShowAskIconOrTime(SceneObject row, bool isWaiting)
    {
        row.GetWidget("AskCoinIcon").IsActive = !isWaiting;
        row.GetWidget("AskTime").IsActive = isWaiting;
    }

    /// <summary>Whether the player has to wait before asking this friend for coins again.</summary>
    public static bool canShowAskBox(QEL_FriendsList friend) => Hero.AskTime_Update.TryGetValue(friend.fbid, out string? asked) && asked != "0";

    /// <summary>Updates the time until the player can ask this friend for coins again.</summary>
    public void getRemainingTimeFor_Ask(int rowIndex)
    {
        string friendId = rowFriends[rowIndex].fbid;
        if (!Hero.AskTime_Update.TryGetValue(friendId, out string? storedTime)) return;
        bool isValidTime = long.TryParse(storedTime, CultureInfo.InvariantCulture, out long askTime);
        long storedAskTime = askTime;
        gap = StoredTime.GetElapsedTime(ref askTime, QEL_GameView.currentTimeSecs());
        if (!isValidTime || gap >= AskInterval)
        {
            ShowAskIconOrTime(friendListTabs[rowIndex], isWaiting: false);
            Hero.AskTime_Update.Remove(friendId);
            Hero.AsktimetoString();
            return;
        }
        if (askTime != storedAskTime)
        {
            Hero.AskTime_Update[friendId] = askTime.ToString(CultureInfo.InvariantCulture);
            Hero.AsktimetoString();
        }
        friendListTabs[rowIndex].GetWidget<Text>("AskTime").Value = RemainingTime.FormatRestOf24Hours((long)gap);
    }

    // ---- Taps

    public void FriendsTabTouchEventHandler()
    {
        if (!int.TryParse(TapDispatcher.LastTouchedButton?.Name, CultureInfo.InvariantCulture, out int rowIndex) || rowIndex >= rowFriends.Count) return;

        bool isOffline = !Hero.isConnectedInternet();
        if (!bRemoveFriendEnable && !friendListTabs[rowIndex].GetWidget("AskCoinIcon").IsActive) return;
        if (!bRemoveFriendEnable || !isOffline) Hero.PlayClickSound();
        if (isOffline) QEL_GameView.Start_Toast(QEL_Constants.NoInternet);
        else if (bRemoveFriendEnable) ShowRemovalQuestion(rowIndex);
        else AskForCoins(rowIndex);
    }

    /// <summary>Asks these friends for coins. Skips those whom the player has asked within the last day.</summary>
    internal void AskForCoins(IReadOnlyCollection<string> friendIds)
    {
        for (int i = 0; i < rowFriends.Count; i++)
            if (friendIds.Contains(rowFriends[i].fbid) && !canShowAskBox(rowFriends[i])) AskForCoins(i);
    }

    private void AskForCoins(int rowIndex)
    {
        string friendId = rowFriends[rowIndex].fbid;
        Hero.AskTime_Update[friendId] = QEL_GameView.currentTimeSecs().ToString(CultureInfo.InvariantCulture);
        Str_AskIDs += friendId + ",";
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            Hero.AsktimetoString();
            Outbox.Save();
        });
        ShowAskIconOrTime(friendListTabs[rowIndex], isWaiting: true);
        getRemainingTimeFor_Ask(rowIndex);
        QEL_GameView.Start_Toast(FriendRewards.InsertCoinCount(QEL_Constants.AskToast, FriendRewards.CoinsPerGift));
    }

    private void ShowRemovalQuestion(int rowIndex)
    {
        CurrentRemoveIndex = rowIndex;
        friendListPanel.IsActive = false;
        SureToRemoveAlert.IsActive = true;
        unFollowTxt.Value = $"{QEL_Constants.unfollowTxt} {rowFriends[rowIndex].name}".ToUpperInvariant();
    }

    public void YesToRemove()
    {
        QEL_FriendsList friend = rowFriends[CurrentRemoveIndex];
        friend.isRemoved = true;
        if (Hero.FindFriend(friend.fbid) is { } leaderboardFriend) leaderboardFriend.isRemoved = true;
        friendListTabs[CurrentRemoveIndex].IsActive = false;
        ShowAskOrRemoveMode();
        Str_RemoveIds += friend.fbid + ",";
        Outbox.Save();
        Hero.PlayClickSound();
        CloseRemovalQuestion();
    }

    public void NoToRemove()
    {
        Hero.PlayClickSound();
        CloseRemovalQuestion();
    }

    /// <summary>Closes the question whether to remove a friend. Also called by the back key.</summary>
    public void CloseRemovalQuestion()
    {
        friendListPanel.IsActive = true;
        SureToRemoveAlert.IsActive = false;
    }

    // ---- Switching between asking and removing

    public void proceedRemoveFriend()
    {
        Hero.PlayClickSound();
        bRemoveFriendEnable = true;
        ShowAskOrRemoveMode();
        ShowRemoveIcons();
    }

    private void ShowRemoveIcons()
    {
        foreach (SceneObject row in friendListTabs)
        {
            row.GetWidget("RemoveIcon").IsActive = true;
            row.GetWidget("AskCoinIcon").IsActive = false;
            row.GetWidget("AskTime").IsActive = false;
        }
    }

    public void proceedAskFriend()
    {
        Hero.PlayClickSound();
        AddedFriendsDataSet();
        SwitchToAskMode();
    }

    private void SwitchToAskMode()
    {
        bRemoveFriendEnable = false;
        ShowAskOrRemoveMode();
    }

    // Updates the text and the button for the current mode: asking friends for coins, or removing them.
    private void ShowAskOrRemoveMode()
    {
        bool hasFriends = friendListTabs.Exists(static row => row.IsActive);
        AskIcon.IsActive = hasFriends && bRemoveFriendEnable;
        removeIcon.IsActive = hasFriends && !bRemoveFriendEnable;
        if (!hasFriends) AskCoinTxt.Value = "";
        else AskCoinTxt.Value = bRemoveFriendEnable ? QEL_Constants.RemoveTxt : QEL_Constants.AskTxt;
    }

    // ---- Buttons that open another dialog or close this one

    public void EditName() => QEL_GameView.OpenDialog(QEL_GameView.EditNickNameCanvas);

    public void AddFriendViaCode()
    {
        FriendsClose();
        QEL_GameView.SetVisible(QEL_GameView.AllShareAlert, true);
    }

    public void FriendsClose()
    {
        Hero.PlayClickSound();
        Hide();
    }

    /// <summary>Closes the dialog. Also called by the back key.</summary>
    public void Hide() => Object.IsActive = false;

    // Deletes removed friends from the lists in memory. The outbox reports the removal to the server.
    private static void RemoveUnfollowedFriends()
    {
        string[] removedIds = Outbox.ParseIds(Str_RemoveIds);
        Hero.FriendsList_Mission.RemoveAll(friend => removedIds.Contains(friend.fbid));
        Hero.FriendsList_Chase.RemoveAll(friend => removedIds.Contains(friend.fbid));
    }
}
