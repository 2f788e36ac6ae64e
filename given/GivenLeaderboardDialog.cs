/*
 * Maps a second set of names onto the leaderboard dialog. Static members that touch the dialog act
 * on the one that Current finds, while instance members act on the one they are called on. Many
 * widgets and a selection flag are returned as references to the dialog's private fields; others
 * are looked up by widget name on each call. The button methods hand the dialog's own handlers to
 * ButtonHandler.Call. Two flags, chase or missions and friends or global, hold the selected board,
 * and the four board properties are derived from them.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLeaderboardDialog
{
    extension(LeaderboardDialog dialog)
    {
        // ---- screens/online/boards/LeaderboardDialog.Widgets.cs

        public static ref SceneObject ChaseSet => ref Private.chaseTabs(Current);
        public static ref SceneObject Chs_World => ref Private.globalChaseHighlight(Current);
        public static ref SceneObject Chs_Friends => ref Private.friendsChaseHighlight(Current);
        public static ref SceneObject MissionSet => ref Private.missionTabs(Current);
        public static ref SceneObject Msn_World => ref Private.globalMissionsHighlight(Current);
        public static ref SceneObject Msn_Friends => ref Private.friendsMissionsHighlight(Current);
        public static ref SceneObject TabWithOutDots => ref Private.friendRowGroup(Current);
        public static ref SceneObject TabWithDots => ref Private.globalRowGroup(Current);
        public static ref SceneObject RetryBtn => ref Private.tryAgainButton(Current);
        public static ref SceneObject InviteBtn => ref Private.inviteButton(Current);
        public static ref Text LoadingTxt => ref Private.statusText(Current);
        // The reference is to the array field, so assigning replaces the whole array in the
        // dialog, while assigning to an index replaces a single row.
        public static ref SceneObject[] WDTab => ref Private.friendRows(Current);
        public static ref SceneObject[] DTab => ref Private.globalRows(Current);
        public static ref Text[] WDRank => ref Private.friendRankTexts(Current);
        public static ref Text[] WDName => ref Private.friendNameTexts(Current);
        public static ref Text[] WDScore => ref Private.friendScoreTexts(Current);
        public static ref Text[] DRank => ref Private.globalRankTexts(Current);
        public static ref Text[] DName => ref Private.globalNameTexts(Current);
        public static ref Text[] DScore => ref Private.globalScoreTexts(Current);
        // Uses the dialog it is called on, unlike the static widget properties above, so it can
        // refer to a different dialog than they do.
        public ref SceneObject gLoadingImg => ref Private.loadingIcon(dialog);

        // Searches from the parent of the try-again button, because no accessor here leads to this
        // widget directly. The button must therefore be attached to a parent.
        public static SceneObject LoginWithFB => Private.tryAgainButton(Current).Parent!.GetWidget("LoginWithFB");
        // The path continues from LoginWithFB, so the image has to stay below ConnectBtn to be
        // found.
        public static SceneObject HeartIMG => LeaderboardDialog.LoginWithFB.GetWidget("ConnectBtn/HeartIMG");
        // Depends on the title and the try-again button being below the same parent.
        public static Text HeadingTxt => Private.tryAgainButton(Current).Parent!.GetWidget<Text>("LBTitle");
        public static Text RetryTxt => Private.tryAgainButton(Current).GetWidget<Text>("RetryTxt");
        public static Text InviteTxt => Private.inviteButton(Current).GetWidget<Text>("Text");
        // Builds a new array on each access, so replacing an element of it has no effect on the
        // dialog. Code that needs several pictures should keep the array instead of repeating the
        // lookup.
        public static Image[] WDPic => Pictures(Private.friendRows(Current));
        public static Image[] DPic => Pictures(Private.globalRows(Current));
        public SceneObject LeaderBoardParent => dialog.Object.GetWidget("LB_BG");

        // ---- screens/online/boards/LeaderboardDialog.cs

        public static ref bool OneTimeCall_Chase => ref hasNewGlobalChase;
        public static ref bool OneTimeCall_Mission => ref hasNewGlobalMissions;
        public static ref bool bAssignChsFrnds => ref hasNewFriendsChase;
        public static ref bool bAssignMsnFrnds => ref hasNewFriendsMissions;
        // Assigning this also switches bMission and decides which of the four board properties
        // below is true.
        public static ref bool bChase => ref Private.isChaseSelected(Current);
        // The four board properties cover the four combinations of the two flags, so just one of
        // them is true for a given dialog state. With chase selected and the friends flag off,
        // that is bChaseWorld.
        public static bool bChaseFriends => Private.isChaseSelected(Current) && Private.isFriendsBoardSelected(Current);
        public static bool bChaseWorld => Private.isChaseSelected(Current) && !Private.isFriendsBoardSelected(Current);
        public static bool bMissionFriends => !Private.isChaseSelected(Current) && Private.isFriendsBoardSelected(Current);
        public static bool bMissionWorld => !Private.isChaseSelected(Current) && !Private.isFriendsBoardSelected(Current);
        // The cast exposes the numeric value of the request status, so comparisons with fixed
        // numbers depend on how the status values are numbered.
        public int nFrndServSts => (int)PelloranGame.CurrentOrUnused.Online.ServerRequests.GetStatus(ServerRequestKind.FriendsLeaderboard);
        public int nChaseServSts => (int)PelloranGame.CurrentOrUnused.Online.ServerRequests.GetStatus(ServerRequestKind.ChaseLeaderboard);
        public int nMsnServSts => (int)PelloranGame.CurrentOrUnused.Online.ServerRequests.GetStatus(ServerRequestKind.MissionLeaderboard);
        // Leads to the same call as AssigningMissionDatas. No board is passed, so this name
        // doesn't ask for chase rows in particular.
        public void AssigningChaseDatas() => Private.UpdateRows(dialog);
        public void AssigningMissionDatas() => Private.UpdateRows(dialog);
        // Updates the rows of the online chase leaderboard, not those of the dialog as
        // AssigningChaseDatas does. It therefore needs no dialog.
        public static void GetFriendsChaseData() => PelloranGame.CurrentOrUnused.Online.Leaderboards.Chase.UpdateRows();
        public static void GetFriendsMissionData() => PelloranGame.CurrentOrUnused.Online.Leaderboards.Missions.UpdateRows();
        // Runs the same handler as ChsFriends, so the chase tab opens with the friends board and
        // not with the global one.
        public void ChaseBtn() => ButtonHandler.Call(dialog.ShowFriendsChaseLeaderboard);
        // Has a handler of its own, whereas ChaseBtn shares the one of its friends board.
        public void MissionBtn() => ButtonHandler.Call(dialog.SwitchToMissionLeaderboards);
        public void ChsWorld() => ButtonHandler.Call(dialog.ShowGlobalChaseLeaderboard);
        public void ChsFriends() => ButtonHandler.Call(dialog.ShowFriendsChaseLeaderboard);
        public void MsnWorld() => ButtonHandler.Call(dialog.ShowGlobalMissionLeaderboard);
        public void MsnFriends() => ButtonHandler.Call(dialog.ShowFriendsMissionLeaderboard);
        public void RetryButton() => ButtonHandler.Call(dialog.Retry);
        // Lets the caller choose the sound argument, which the other button methods leave out.
        public void LeaderBoardCloseBtn(bool sound) => ButtonHandler.Call(dialog.Close, sound);

        // The inverse of bChase. It can only be read, so the selection has to be changed through
        // bChase.
        public static bool bMission => !Private.isChaseSelected(Current);
    }

    /// <summary>
    /// Evaluated on each access and not stored, so a static member follows whichever dialog the
    /// lookup returns at that moment. A reference taken earlier keeps pointing into the earlier
    /// dialog.
    /// </summary>
    private static LeaderboardDialog Current => UnusedComponents.PanelOrUnused<LeaderboardDialog>();

    /// <summary>
    /// The row's index is part of the widget's name, so row 0 must contain ProfPic0 and row 3 must
    /// contain ProfPic3. Reordering the rows without renaming their pictures breaks the lookup.
    /// </summary>
    private static Image[] Pictures(SceneObject[] tabs) => [.. tabs.Select(static (tab, i) => tab.GetWidget<Image>($"ProfPic{i}"))];

    // Whether a new leaderboard has to be displayed. Unused, because the dialog updates its rows in every frame.
    private static bool hasNewGlobalChase, hasNewGlobalMissions, hasNewFriendsChase, hasNewFriendsMissions;

    /// <summary>
    /// The names must match the dialog's members letter for letter, as no Name is set. A mismatch
    /// isn't noticed when compiling and throws a MissingFieldException or MissingMethodException on
    /// use.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject chaseTabs(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] friendNameTexts(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] friendRankTexts(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject friendRowGroup(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] friendRows(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject friendsChaseHighlight(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] friendScoreTexts(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject friendsMissionsHighlight(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject globalChaseHighlight(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject globalMissionsHighlight(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] globalNameTexts(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] globalRankTexts(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject globalRowGroup(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] globalRows(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text[] globalScoreTexts(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject inviteButton(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref bool isChaseSelected(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref bool isFriendsBoardSelected(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject loadingIcon(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject missionTabs(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text statusText(LeaderboardDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject tryAgainButton(LeaderboardDialog owner);
        /// <summary>
        /// Binds to an instance method that has no parameters and returns nothing. Adding even an
        /// optional parameter to UpdateRows would break the binding at run time.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void UpdateRows(LeaderboardDialog owner);
    }
}
