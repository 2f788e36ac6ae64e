/*
 * Offers the texts, state and actions of the friend list under a second set of names. The texts
 * are looked up below Object by path on each access, so renaming a widget breaks them only at run
 * time. The other properties read and write the list's own state, and the methods pass straight to
 * its handlers without checks of their own. Remove mode is entered and left through
 * proceedRemoveFriend and proceedAskFriend, and a pending removal ends in YesToRemove or
 * NoToRemove.
 */
using Engine;

namespace Game;

public sealed partial class FriendListAlert
{
    /// <summary>
    /// Searches hidden children too, so the label is found even while it is inactive. The "!" only
    /// quiets the compiler and doesn't check that a Text was found.
    /// </summary>
    public Text AskBtTxt => Object.GetWidget("FL_BackGround/Scroll View/Content/CloneObj/AskCoinIcon").FindInChildren<Text>(includeHidden: true)!;
    public Text FriendsTitleTxt => Object.GetWidget<Text>("FL_BackGround/Title");
    public Text AddMoreFriendsTxt => Object.GetWidget<Text>("FL_BackGround/Hint/HintTxt");
    public Text AddFriendsTxt => Object.GetWidget<Text>("FL_BackGround/AddFriends/AddText");
    public Text RemoveBtTxt => Object.GetWidget<Text>("FL_BackGround/Scroll View/Content/CloneObj/RemoveIcon/Coin");
    public Text SureRemoveTitle => Object.GetWidget<Text>("SureToRemove/AreYouSure");
    public Text YesTxt => Object.GetWidget<Text>("SureToRemove/Yes/YesTxt");
    public Text noTxt => Object.GetWidget<Text>("SureToRemove/No/NoTxt");

    // ---- social/friends/FriendListAlert.cs

    public ref SceneObject AskIcon => ref AskModeButton;
    public ref SceneObject removeIcon => ref RemoveModeButton;
    public ref SceneObject AddMoreToExplore => ref AddFriendsHint;
    public ref Text AskCoinTxt => ref ModeText;
    public ref Text YouTxt => ref YouText;
    public ref Text unFollowTxt => ref RemovalQuestionText;
    public ref SceneObject SureToRemoveAlert => ref RemovalQuestion;
    public ref SceneObject ParentContent => ref RowContainer;
    public ref SceneObject ScrollSourceTab => ref RowTemplate;
    public static ref Text PlayerNameToEdit => ref playerNameText;
    /// <summary>
    /// This and the next three id strings use get and set instead of a reference, so callers can
    /// assign them but can't pass them by ref.
    /// </summary>
    public static string Str_SendIDs { get => CoinGiftIds; set => CoinGiftIds = value; }
    public static string Str_AskIDs { get => CoinRequestIds; set => CoinRequestIds = value; }
    public static string Str_ClaimIDs { get => ClaimedGiftIds; set => ClaimedGiftIds = value; }
    public static string Str_RemoveIds { get => RemovedFriendIds; set => RemovedFriendIds = value; }
    /// <summary>
    /// Static, so one remove mode applies to all instances of the list.
    /// </summary>
    public static ref bool bRemoveFriendEnable => ref isInRemoveMode;
    public ref List<SceneObject> friendListTabs => ref Rows;
    /// <summary>
    /// Stored separately from friendListTabs: assigning it adds or removes no rows.
    /// </summary>
    public ref int Count => ref FriendCount;
    public ref int CurrentRemoveIndex => ref RemovalRowIndex;
    public ref double gap => ref SecondsSinceAsking;
    public ref float AskInterval => ref AskCooldownSeconds;
    public ref bool bRefreshOneCall => ref CanRebuildRows;
    public void DisplayRemainsTime() => UpdateAllCooldowns();
    public void AddedFriendsDataSet() => RebuildRows();
    /// <summary>
    /// True means that HasCooldown holds for this friend, so don't read it as permission to ask.
    /// </summary>
    public static bool canShowAskBox(QEL_FriendsList friend) => HasCooldown(friend);
    public void getRemainingTimeFor_Ask(int rowIndex) => UpdateCooldown(rowIndex);
    public void FriendsTabTouchEventHandler() => AskOrRemoveFriend();
    public void YesToRemove() => ConfirmRemoval();
    public void NoToRemove() => CancelRemoval();
    public void proceedRemoveFriend() => EnterRemoveMode();
    public void proceedAskFriend() => LeaveRemoveMode();
    public void AddFriendViaCode() => OpenAddFriendDialog();
    public void FriendsClose() => Close();
}
