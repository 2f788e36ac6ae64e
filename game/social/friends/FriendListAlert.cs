using System.Globalization;
using Engine;

namespace Game;

/// <summary>Dialog with the list of the player's friends. The player can ask them for coins or remove them from the list.</summary>
public sealed partial class FriendListAlert : Component
{
    // The layout of the list. FirstRowTop and AddButtonTopBelowList are distances from the top of the dialog.
    private const int RowHeight = 25, FirstRowPlace = 220, VisibleRows = 5, PlaceBelowList = 360;

#nullable disable annotations
    public SceneObject AskIcon, removeIcon, AddMoreToExplore;
    public Widget AddFriendsButton;
    public Text AskCoinTxt, YouTxt, unFollowTxt;
    public SceneObject SureToRemoveAlert, ParentContent, ScrollSourceTab;

    private SceneObject FL_BackGround, editButton;
    private ScrollView scroll;

    public static Text PlayerNameToEdit;
#nullable restore annotations

    // What the outbox still has to report to the server: the ids of friends to whom the player has sent coins, whom the player has asked for coins,
    // whose gifts have been received, and who have been removed. Each id is followed by a comma.
    public static string Str_SendIDs { get => Outbox.Current.Sends; set => Outbox.Current.Sends = value; }
    public static string Str_AskIDs { get => Outbox.Current.Asks; set => Outbox.Current.Asks = value; }
    public static string Str_ClaimIDs { get => Outbox.Current.Claims; set => Outbox.Current.Claims = value; }
    public static string Str_RemoveIds { get => Outbox.Current.Removals; set => Outbox.Current.Removals = value; }

    /// <summary>Whether a tap on a friend removes the friend. Otherwise it asks the friend for coins.</summary>
    public static bool bRemoveFriendEnable;

    /// <summary>The rows, one for each friend. The name of a row is its index in the list.</summary>
    public List<SceneObject> friendListTabs = [];

    public int Count;

    /// <summary>The row of the friend whom the dialog asks whether to remove.</summary>
    public int CurrentRemoveIndex = -1;

    /// <summary>The seconds since the player has asked a friend for coins. The value belongs to the row that was updated last.</summary>
    public double gap;

    /// <summary>The time after which the player can ask the same friend for coins again, in seconds.</summary>
    public float AskInterval = QEL_Constants.SECONDS_PER_DAY;

    /// <summary>
    /// Whether the rows can still be rebuilt. This happens at most once while the dialog is open, when the server sends another number of friends.
    /// </summary>
    public bool bRefreshOneCall;

    /// <summary>The friend in each row. The rows keep their order when new scores change the order of the friends.</summary>
    private readonly List<QEL_FriendsList> rowFriends = [];

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        FL_BackGround = Object.GetWidget("FL_BackGround");
        SureToRemoveAlert = Object.GetWidget("SureToRemove");
        scroll = FL_BackGround.GetWidget<ScrollView>("Scroll View");
        ParentContent = scroll.Object.GetWidget("Content");
        ScrollSourceTab = ParentContent.GetWidget("CloneObj");
        ScrollSourceTab.IsActive = false;
        PlayerNameToEdit = FL_BackGround.GetWidget<Text>("PlayerName");
        editButton = FL_BackGround.GetWidget("EditBtn");
    }

    public override void OnShown()
    {
        if (QEL_GameView.Inst_Canvas)
        {
            Hero.AskTimefromString();
            if (QEL_ServerStatus.isReadyForServerCall(Server_CallTypes.FriendsList)) Hero.GetFriends_New(Hero.playerID, "frndList_");
            AddedFriendsDataSet();
        }
        closeQuestion();
        if (Hero.heroFaceSprites.ElementAtOrDefault(Hero.nHeroIndex) is { } face) FL_BackGround.GetWidget<Image>("Self/Face").Picture = face;
        YouTxt.Value = QEL_GameView.YouText;
        editButton.IsActive = QEL_GameView.EditNickNameCanvas is not null;
        switchToAsking();
        bRefreshOneCall = true;
    }

    public override void OnHidden()
    {
        if (!QEL_GameView.Inst_Canvas) return;
        Hero.ServerPosting("frndList_");
        removeFromLists();
    }

    public override void FrameStep()
    {
        // Update the name in each frame, because the player can change it in a dialog above this one.
        PlayerNameToEdit.Value = QEL_GameView.DisplayName;
        DisplayRemainsTime();
        // Don't rebuild the rows while the dialog asks whether to remove a friend, because the question refers to the index of an old row.
        if (!bRefreshOneCall || Count == Hero.FriendsList_Mission.Count || SureToRemoveAlert.IsActive) return;
        bRefreshOneCall = false;
        AddedFriendsDataSet();
        if (bRemoveFriendEnable) showRemoveIcons();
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

        // Place the button to add friends where the next row would be, or below the list if there is no room for another row.
        bool few = Count < VisibleRows;
        AddFriendsButton.AnchoredPosition = new(0, -(few ? FirstRowPlace + RowHeight * Count : PlaceBelowList));
        AddMoreToExplore.IsActive = few;
        scroll.AcceptsInput = !few;
        for (int i = 0; i < Count; i++)
        {
            friendListTabs.Add(createRow(rowFriends[i], i));
            getRemainingTimeFor_Ask(i);
        }
        updateMode();
    }

    private SceneObject createRow(QEL_FriendsList friend, int place)
    {
        SceneObject row = ScrollSourceTab.Copy(ParentContent);
        row.Name = place.ToString(CultureInfo.InvariantCulture);
        row.GetWidget<Text>("Name").Value = friend.name;
        row.GetWidget("RemoveIcon").IsActive = false;
        showAskState(row, running: canShowAskBox(friend));
        // Hide the rows of the player himself and of removed friends instead of leaving them out, so that each row has the same index as its friend.
        row.IsActive = friend.fbid != Hero.playerID && !friend.isRemoved && !Outbox.ParseIds(Str_RemoveIds).Contains(friend.fbid);
        return row;
    }

    // Shows either the icon to ask the friend for coins, or the time until the player can ask again.
    private static void showAskState(SceneObject row, bool running)
    {
        row.GetWidget("AskCoinIcon").IsActive = !running;
        row.GetWidget("AskTime").IsActive = running;
    }

    /// <summary>Whether the player has asked this friend for coins within the last day.</summary>
    public static bool canShowAskBox(QEL_FriendsList friend) => Hero.AskTime_Update.TryGetValue(friend.fbid, out string? asked) && asked != "0";

    /// <summary>Updates the time until the player can ask the friend in this row for coins again.</summary>
    public void getRemainingTimeFor_Ask(int place)
    {
        string friend = rowFriends[place].fbid;
        if (!Hero.AskTime_Update.TryGetValue(friend, out string? text)) return;
        bool known = long.TryParse(text, CultureInfo.InvariantCulture, out long asked);
        long before = asked;
        gap = StoredTime.GetElapsed(ref asked, QEL_GameView.currentTimeSecs());
        if (!known || gap >= AskInterval)
        {
            showAskState(friendListTabs[place], running: false);
            Hero.AskTime_Update.Remove(friend);
            Hero.AsktimetoString();
            return;
        }
        if (asked != before)
        {
            Hero.AskTime_Update[friend] = asked.ToString(CultureInfo.InvariantCulture);
            Hero.AsktimetoString();
        }
        friendListTabs[place].GetWidget<Text>("AskTime").Value = RemainingTime.FormatRestOfDay((long)gap);
    }

    // ---- Taps

    public void FriendsTabTouchEventHandler()
    {
        if (!int.TryParse(TapDispatcher.LastButton?.Name, CultureInfo.InvariantCulture, out int place) || place >= rowFriends.Count) return;

        bool offline = !Hero.isConnectedInternet();
        if (!bRemoveFriendEnable && !friendListTabs[place].GetWidget("AskCoinIcon").IsActive) return;
        if (!bRemoveFriendEnable || !offline) playClickSound();
        if (offline) QEL_GameView.Start_Toast(QEL_Constants.NoInternet);
        else if (bRemoveFriendEnable) confirmRemoval(place);
        else askForCoins(place);
    }

    /// <summary>Asks the friends with these ids for coins. Skips those whom the player has asked within the last day.</summary>
    internal void askForCoins(IReadOnlyCollection<string> friends)
    {
        for (int i = 0; i < rowFriends.Count; i++)
            if (friends.Contains(rowFriends[i].fbid) && !canShowAskBox(rowFriends[i])) askForCoins(i);
    }

    private void askForCoins(int place)
    {
        string friend = rowFriends[place].fbid;
        Hero.AskTime_Update[friend] = QEL_GameView.currentTimeSecs().ToString(CultureInfo.InvariantCulture);
        Str_AskIDs += friend + ",";
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            Hero.AsktimetoString();
            Outbox.Save();
        });
        showAskState(friendListTabs[place], running: true);
        getRemainingTimeFor_Ask(place);
        QEL_GameView.Start_Toast(Friends.InsertCoins(QEL_Constants.AskToast, Friends.GiftCoins));
    }

    private void confirmRemoval(int place)
    {
        CurrentRemoveIndex = place;
        FL_BackGround.IsActive = false;
        SureToRemoveAlert.IsActive = true;
        unFollowTxt.Value = $"{QEL_Constants.unfollowTxt} {rowFriends[place].name}".ToUpperInvariant();
    }

    public void YesToRemove()
    {
        QEL_FriendsList friend = rowFriends[CurrentRemoveIndex];
        friend.isRemoved = true;
        if (Hero.findFriend(friend.fbid) is { } record) record.isRemoved = true;
        friendListTabs[CurrentRemoveIndex].IsActive = false;
        updateMode();
        Str_RemoveIds += friend.fbid + ",";
        Outbox.Save();
        playClickSound();
        closeQuestion();
    }

    public void NoToRemove()
    {
        playClickSound();
        closeQuestion();
    }

    /// <summary>Closes the question whether to remove a friend. Also called by the back key.</summary>
    public void closeQuestion()
    {
        FL_BackGround.IsActive = true;
        SureToRemoveAlert.IsActive = false;
    }

    // ---- Switching between asking and removing

    public void proceedRemoveFriend()
    {
        playClickSound();
        bRemoveFriendEnable = true;
        updateMode();
        showRemoveIcons();
    }

    private void showRemoveIcons()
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
        playClickSound();
        AddedFriendsDataSet();
        switchToAsking();
    }

    private void switchToAsking()
    {
        bRemoveFriendEnable = false;
        updateMode();
    }

    // Updates the text that says what a tap on a friend does, and the button that switches between asking and removing. Without friends, both are
    // hidden.
    private void updateMode()
    {
        bool some = friendListTabs.Exists(static row => row.IsActive);
        AskIcon.IsActive = some && bRemoveFriendEnable;
        removeIcon.IsActive = some && !bRemoveFriendEnable;
        if (!some) AskCoinTxt.Value = "";
        else AskCoinTxt.Value = bRemoveFriendEnable ? QEL_Constants.RemoveTxt : QEL_Constants.AskTxt;
    }

    // ---- Buttons that open another dialog or close this one

    public void EditName()
    {
        playClickSound();
        QEL_GameView.show(QEL_GameView.EditNickNameCanvas, true);
    }

    public void AddFriendViaCode()
    {
        FriendsClose();
        QEL_GameView.show(QEL_GameView.AllShareAlert, true);
    }

    public void FriendsClose()
    {
        playClickSound();
        hide();
    }

    /// <summary>Closes the dialog. Called by the back key.</summary>
    public void hide() => Object.IsActive = false;

    // Removes the friends whom the player has removed from the lists in memory. The outbox keeps their ids until it has reported them to the server.
    private static void removeFromLists()
    {
        string[] removed = Outbox.ParseIds(Str_RemoveIds);
        Hero.FriendsList_Mission.RemoveAll(friend => removed.Contains(friend.fbid));
        Hero.FriendsList_Chase.RemoveAll(friend => removed.Contains(friend.fbid));
    }

    private static void playClickSound() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
