/*
 * Presents a FriendListDialog under a second set of names: its widgets, its rows, its buttons and
 * the id lists waiting in the game's outbox. Instance members work on the given dialog, while the
 * static ones reach the dialog that Current finds or the current game. Private fields and methods
 * are reached through the accessors in Private, so writes to their references change the dialog
 * directly. Button methods pass the dialog's own method to ButtonHandler.Call instead of calling
 * it themselves. Two values without a counterpart in the dialog are kept in State.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenFriendListDialog
{
    extension(FriendListDialog dialog)
    {
        // Hidden children are searched too, so the text is found even while it isn't shown. This
        // and the following paths depend on the names in the dialog's object tree and break if an
        // object there is renamed or moved.
        public Text AskBtTxt =>
            dialog.Object.GetWidget("FL_BackGround/Scroll View/Content/CloneObj/AskCoinIcon").FindInChildren<Text>(includeHidden: true)!;
        public Text FriendsTitleTxt => dialog.Object.GetWidget<Text>("FL_BackGround/Title");
        public Text AddMoreFriendsTxt => dialog.Object.GetWidget<Text>("FL_BackGround/AddFriends/Hint/HintTxt");
        public Text AddFriendsTxt => dialog.Object.GetWidget<Text>("FL_BackGround/AddFriends/AddText");
        public Text RemoveBtTxt => dialog.Object.GetWidget<Text>("FL_BackGround/Scroll View/Content/CloneObj/RemoveIcon/Coin");
        public Text SureRemoveTitle => dialog.Object.GetWidget<Text>("SureToRemove/AreYouSure");
        public Text YesTxt => dialog.Object.GetWidget<Text>("SureToRemove/Yes/YesTxt");
        public Text noTxt => dialog.Object.GetWidget<Text>("SureToRemove/No/NoTxt");

        // ---- screens/online/friends/FriendListDialog.cs

        public ref SceneObject AskIcon => ref Private.askModeButton(dialog);
        public ref SceneObject removeIcon => ref Private.removeModeButton(dialog);
        public ref SceneObject AddMoreToExplore => ref Private.addFriendsHint(dialog);
        public ref Widget AddFriendsButton => ref Private.addFriendsButton(dialog);
        public ref Text AskCoinTxt => ref Private.modeText(dialog);
        public ref Text YouTxt => ref Private.youText(dialog);
        public ref Text unFollowTxt => ref Private.removalQuestionText(dialog);
        public ref SceneObject SureToRemoveAlert => ref Private.removalQuestion(dialog);
        public ref SceneObject ParentContent => ref Private.rowContainer(dialog);
        public ref SceneObject ScrollSourceTab => ref Private.rowTemplate(dialog);
        // Current is looked up on each read. A reference that a caller keeps stays tied to the
        // dialog found at that moment.
        public static ref Text PlayerNameToEdit => ref Private.playerNameText(Current);
        // Reads and writes the outbox list as one string: the ids 12 and 34 read as "12,34,".
        // Writing replaces the whole list with a newly parsed one, so a caller adds an id by
        // reading the string, extending it and assigning it back. The next three properties work
        // the same way on their own lists.
        public static string Str_SendIDs { get => FormatIds(PelloranGame.CurrentOrUnused.Online.Outbox.GiftReceiverIds); set => PelloranGame.CurrentOrUnused.Online.Outbox.GiftReceiverIds = ParseIds(value); }
        public static string Str_AskIDs { get => FormatIds(PelloranGame.CurrentOrUnused.Online.Outbox.AskedFriendIds); set => PelloranGame.CurrentOrUnused.Online.Outbox.AskedFriendIds = ParseIds(value); }
        public static string Str_ClaimIDs { get => FormatIds(PelloranGame.CurrentOrUnused.Online.Outbox.ClaimedGiftSenderIds); set => PelloranGame.CurrentOrUnused.Online.Outbox.ClaimedGiftSenderIds = ParseIds(value); }
        public static string Str_RemoveIds { get => FormatIds(PelloranGame.CurrentOrUnused.Online.Outbox.RemovedFriendIds); set => PelloranGame.CurrentOrUnused.Online.Outbox.RemovedFriendIds = ParseIds(value); }
        public static ref bool bRemoveFriendEnable => ref Private.isInRemoveMode(Current);
        // Collects the objects into a new list each time. Adding or removing elements there leaves
        // the dialog's rows as they are.
        public List<SceneObject> friendListTabs { get => [.. Private.rows(dialog).Select(static row => row.Object)]; set { } }
        public int Count => Private.rows(dialog).Count;
        public int CurrentRemoveIndex
        {
            // Gives -1 if the row to remove isn't among the rows.
            get => Private.rows(dialog).FindIndex(row => row == Private.rowToRemove(dialog));
            // An index outside the list, such as -1, doesn't throw but stores the default value in
            // place of a row.
            set => Private.rowToRemove(dialog) = Private.rows(dialog).ElementAtOrDefault(value);
        }
        public ref double gap => ref GetState(dialog).gap;
        public ref float AskInterval => ref GetState(dialog).AskInterval;
        public ref bool bRefreshOneCall => ref Private.canRebuildRows(dialog);
        public void DisplayRemainsTime() => Private.UpdateAskCooldownTexts(dialog);
        public void AddedFriendsDataSet() => Private.RebuildRows(dialog);
        public static bool canShowAskBox(FriendEntry friend) => PelloranGame.CurrentOrUnused.MailWithAskTimes.HasRecentlyAskedForCoins(friend.Id);
        // The index must be from 0 to Count - 1, unlike in CurrentRemoveIndex, because the list is
        // indexed directly.
        public void getRemainingTimeFor_Ask(int rowIndex) => Private.UpdateAskCooldownText(null, Private.rows(dialog)[rowIndex]);
        public void FriendsTabTouchEventHandler() => TouchedRows.HandleTap(dialog);
        public void YesToRemove() => ButtonHandler.Call(dialog.ConfirmRemoval);
        public void NoToRemove() => ButtonHandler.Call(dialog.CloseRemovalQuestion);
        public void proceedRemoveFriend() => ButtonHandler.Call(dialog.EnterRemoveMode);
        public void proceedAskFriend() => ButtonHandler.Call(dialog.LeaveRemoveMode);
        public void EditName() => ButtonHandler.Call(dialog.EditPlayerName);
        public void AddFriendViaCode() => ButtonHandler.Call(dialog.OpenAddFriendDialog);
        public void FriendsClose() => ButtonHandler.Call(dialog.Close);
    }

    // Each id is followed by a comma.
    private static string FormatIds(List<string> ids) => string.Concat(ids.Select(static id => id + ","));
    /// <summary>
    /// Treats null as empty text and cuts off the commas at the end before parsing, because
    /// FormatIds puts one after the last id too. "12,34," is thus parsed as "12,34".
    /// </summary>
    private static List<string> ParseIds(string? text) => FriendIdLists.ParseIds((text ?? "").TrimEnd(','));

    private static FriendListDialog Current => UnusedComponents.PanelOrUnused<FriendListDialog>();

    /// <summary>
    /// Nothing in this class passes these two values on to the dialog, so a caller that changes
    /// AskInterval must also be the one that uses it.
    /// </summary>
    private sealed class State
    {
        public double gap;
        public float AskInterval = Constants.SecondsPerDay;
    }

    private static readonly ConditionalWeakTable<FriendListDialog, State> states = [];
    private static State GetState(FriendListDialog dialog) => states.GetOrCreateValue(dialog);

    private static class Private
    {
        /// <summary>
        /// Each accessor is bound by its own name and signature to a member of FriendListDialog.
        /// The compiler doesn't check the match, so a renamed member shows up only as an exception
        /// when the accessor is called.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref Widget addFriendsButton(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject addFriendsHint(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject askModeButton(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref bool canRebuildRows(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref bool isInRemoveMode(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text modeText(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text playerNameText(FriendListDialog owner);
        [UnsafeAccessor(Method)] public static extern void RebuildRows(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject removalQuestion(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text removalQuestionText(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject removeModeButton(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject rowContainer(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref List<FriendListDialog.FriendRow> rows(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref FriendListDialog.FriendRow? rowToRemove(FriendListDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject rowTemplate(FriendListDialog owner);
        [UnsafeAccessor(Method)] public static extern void UpdateAskCooldownTexts(FriendListDialog owner);
        /// <summary>
        /// A static method has no owner. The first parameter only tells the runtime which type to
        /// search, which is why callers pass null.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void UpdateAskCooldownText(FriendListDialog? type, FriendListDialog.FriendRow row);
        [UnsafeAccessor(Field)] public static extern ref Text youText(FriendListDialog owner);
    }
}
