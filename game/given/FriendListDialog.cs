/*
 * Offers the texts, state and actions of the friend list dialog under a second set of names.
 * Instance members work on the dialog at hand, whereas the static ones find their target at each
 * access: Current for the dialog's state, and the current hero's Outbox for the id strings. Texts
 * are looked up below Object by path, so the paths must match the names of the widgets. The
 * methods forward to the dialog's handlers and add no checks.
 */
using Engine;

namespace Game;

public sealed partial class FriendListDialog
{
    public Text AskBtTxt => Object.GetWidget("FL_BackGround/Scroll View/Content/CloneObj/AskCoinIcon").FindInChildren<Text>(includeHidden: true)!;
    public Text FriendsTitleTxt => Object.GetWidget<Text>("FL_BackGround/Title");
    public Text AddMoreFriendsTxt => Object.GetWidget<Text>("FL_BackGround/Hint/HintTxt");
    public Text AddFriendsTxt => Object.GetWidget<Text>("FL_BackGround/AddFriends/AddText");
    public Text RemoveBtTxt => Object.GetWidget<Text>("FL_BackGround/Scroll View/Content/CloneObj/RemoveIcon/Coin");
    public Text SureRemoveTitle => Object.GetWidget<Text>("SureToRemove/AreYouSure");
    public Text YesTxt => Object.GetWidget<Text>("SureToRemove/Yes/YesTxt");
    public Text noTxt => Object.GetWidget<Text>("SureToRemove/No/NoTxt");

    /// <summary>
    /// GameView holds the panel as a scene object, so this gets the dialog component that the
    /// static members need. It is evaluated again on each access, so they follow a panel that has
    /// been replaced.
    /// </summary>
    private static FriendListDialog Current => PanelComponent.OrUnused<FriendListDialog>(GameView.FriendListDialog);

    // ---- social/friends/FriendListDialog.cs

    public ref SceneObject AskIcon => ref askModeButton;
    public ref SceneObject removeIcon => ref removeModeButton;
    public ref SceneObject AddMoreToExplore => ref addFriendsHint;
    public ref Widget AddFriendsButton => ref addFriendsButton;
    public ref Text AskCoinTxt => ref modeText;
    public ref Text YouTxt => ref youText;
    public ref Text unFollowTxt => ref removalQuestionText;
    public ref SceneObject SureToRemoveAlert => ref removalQuestion;
    public ref SceneObject ParentContent => ref rowContainer;
    public ref SceneObject ScrollSourceTab => ref rowTemplate;
    public static ref Text PlayerNameToEdit => ref Current.playerNameText;
    /// <summary>
    /// The four id strings live in the hero's Outbox, not in the dialog, so they don't depend on
    /// which dialog is open. Returning references lets callers append to them in place.
    /// </summary>
    public static ref string Str_SendIDs => ref Hero.Current.Outbox.CoinGifts;
    public static ref string Str_AskIDs => ref Hero.Current.Outbox.CoinRequests;
    public static ref string Str_ClaimIDs => ref Hero.Current.Outbox.ClaimedGifts;
    public static ref string Str_RemoveIds => ref Hero.Current.Outbox.RemovedFriends;
    public static ref bool bRemoveFriendEnable => ref Current.isInRemoveMode;
    public ref List<SceneObject> friendListTabs => ref rows;
    /// <summary>
    /// Counts rowFriends, not the scene objects in friendListTabs, and can't be assigned.
    /// </summary>
    public int Count => rowFriends.Count;
    public ref int CurrentRemoveIndex => ref removalRowIndex;
    /// <summary>
    /// A plain field that nothing here updates or reads, so assigning it has no effect on the
    /// cooldowns shown here.
    /// </summary>
    public double gap;
    /// <summary>
    /// One day in seconds. Each dialog has its own copy, and canShowAskBox doesn't consult it.
    /// </summary>
    public float AskInterval = Constants.SecondsPerDay;
    public ref bool bRefreshOneCall => ref canRebuildRows;
    public void DisplayRemainsTime() => UpdateAllCooldowns();
    public void AddedFriendsDataSet() => RebuildRows();
    /// <summary>
    /// Asks the hero's Mail by the friend's id, so the answer doesn't depend on the rows. True
    /// means that he has been asked recently.
    /// </summary>
    public static bool canShowAskBox(FriendEntry friend) => Hero.Current.Mail.HasAskedRecently(friend.Id);
    public void getRemainingTimeFor_Ask(int rowIndex) => UpdateCooldown(rowIndex);
    public void FriendsTabTouchEventHandler() => AskOrRemoveFriend();
    public void YesToRemove() => ConfirmRemoval();
    public void NoToRemove() => CancelRemoval();
    public void proceedRemoveFriend() => EnterRemoveMode();
    public void proceedAskFriend() => LeaveRemoveMode();
    public void AddFriendViaCode() => OpenAddFriendDialog();
    public void FriendsClose() => Close();
}
