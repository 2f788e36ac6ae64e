/*
 * Gives the mission result screen, its leaderboard lists and some related dialogs further names.
 * Instance members mostly work on the given screen, while static ones find a screen through the
 * current game. Static references to widgets use Current, which supplies an unused panel when
 * there is none, whereas static members with a nullable type search with FindPanel and can give
 * null. Others read Screens.MissionResultScreen directly. Button actions, star steps and
 * leaderboard steps are forwarded to the screen, with private members reached through Private.
 */
using System.Runtime.CompilerServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenMissionResultScreen
{
    /// <summary>
    /// Evaluated on each use, so the static names follow when another game becomes current.
    /// </summary>
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(MissionResultScreen screen)
    {
        // ---- screens/results/MissionResultScreen.Lists.cs

        public void GetFriendsallData() => Private.UpdateLeaderboards(screen);
        public void AssignDataForFriendsScroll() => Private.RequestRowUpdate(screen);
        public void MsnFriendsTab() => screen.OpenFriendsTab();
        public void MsnWorldTab() => screen.OpenBestPlayersTab();
        public void Alt_missionCompletedScrollDataSel() => Private.ShowReceivedLeaderboards(screen);
        // Callers get the bare number of the status, so renumbering the enum behind GetStatus
        // changes what they see.
        public int nFrndServSts => (int)PelloranGame.CurrentOrUnused.Online.ServerRequests.GetStatus(ServerRequestKind.FriendsLeaderboard);
        public int nMsnServSts => (int)PelloranGame.CurrentOrUnused.Online.ServerRequests.GetStatus(ServerRequestKind.MissionLeaderboard);

        // Null while no result panel exists. F_MsnFriendsTxt builds on this with a null check, so
        // it is null in the same case instead of throwing.
        public static SceneObject? Lb_MsnFriends => Screens.FindPanel<MissionResultScreen>()?.Object.GetWidget("FriendsTab");
        public static SceneObject? Lb_MsnWorld => Screens.FindPanel<MissionResultScreen>()?.Object.GetWidget("WorldTab");
        public static Text? F_MsnFriendsTxt => MissionResultScreen.Lb_MsnFriends?.GetWidget<Text>("F_FriendsTxt");
        public static Text? F_MsnWorldTxt => MissionResultScreen.Lb_MsnWorld?.GetWidget<Text>("F_WorldTxt");

        // Searches below the lists object, not the whole panel, since hung returns the object that
        // carries ResultLists. MsnLB_RetryTxt then searches below the button.
        public static SceneObject? MsnLB_RetryBtn => hung?.GetWidget("RetryBtn");
        public static Text? MsnLB_RetryTxt => MissionResultScreen.MsnLB_RetryBtn?.GetWidget<Text>("retryTxt");
        public static SceneObject? Msn_FInviteBtn => hung?.GetWidget("FInviteBtn");
        public static Text? Msn_FInviteTxt => MissionResultScreen.Msn_FInviteBtn?.GetWidget<Text>("FInviteTxt");
        public static Text? Msn_NoInternetTxt => hung?.GetWidget<Text>("Connection");
        // Reads the lists from the screen's field and so needs them to be set, whereas the static
        // names above search for them and tolerate their absence.
        public SceneObject? gLoading_Img => Private.resultLists(screen).Object.GetWidget("Loading_Img");
        public SceneObject? go_MissionFriendsScroll => Private.resultLists(screen).Object.GetWidget("List");
        public SceneObject? ParentObj => Private.resultLists(screen).Object.GetWidget("List/Rows");

        /// <summary>The first row of the list. The other rows are copies of it.</summary>
        public SceneObject? OrigFrndObj => screen.ParentObj!.Children[0];

        // Retries the lists, not the mission; MsnRetryBtn is the one that calls the screen's own
        // Retry.
        public void MsnLb_RetryBtn() => ButtonHandler.Call(Private.resultLists(screen).Retry);
        public void draw_MissionGameOverScreen() => Private.ShowReceivedLeaderboards(screen);

        // ---- screens/results/MissionResultScreen.Widgets.cs

        public static ref Text Msn_MissionScoreNumber => ref Private.scoreText(Current);
        // Refers to the field itself: assigning another Text makes the screen use it. Without a
        // result panel the assignment ends in the unused one and does not reach a shown screen.
        public static ref Text Msn_MissionFailed => ref Private.failureText(Current);
        public static ref Text Msn_TotalScoreTxt => ref Private.totalScoreLabel(Current);
        public static ref SceneObject GreyThreeStars => ref Current.GreyStars;
        public static ref SceneObject Star1 => ref Private.firstStar(Current);
        public static ref SceneObject Star2 => ref Private.secondStar(Current);
        public static ref SceneObject Star3 => ref Private.thirdStar(Current);
        public static ref ClipPlayer Star1Anim => ref Private.firstStarAnimation(Current);
        public static ref ClipPlayer Star2Anim => ref Private.secondStarAnimation(Current);
        public static ref ClipPlayer Star3Anim => ref Private.thirdStarAnimation(Current);
        public static ref Image Msn_NextBtn => ref Private.nextButton(Current);
        public static ref Image Msn_RetryBtn => ref Private.retryButton(Current);
        public static ref Image Msn_HomeBtn => ref Private.homeButton(Current);
        public static ref SceneObject Msn_SkipBtn => ref Private.skipButton(Current);
        public static ref SceneObject InviteNReward => ref Private.inviteButton(Current);
        public static ref SceneObject Msn_GreyLay => ref Private.screenDimmer(Current);
        public static ref SceneObject Msn_TapNextBtnAnim => ref Private.tappingHand(Current);
        public ref SceneObject NotEnoughCoinToSkip => ref Private.missingCoinsDialog(screen);

        // Found by path on each read and not kept in a field, so it has no ref and cannot be
        // replaced.
        public static Text Msn_CoinCount => Screens.MissionResultScreen.Object.GetWidget<Text>("CoinCnt/CoinText");
        public static SceneObject Msn_CoinCntImg => Screens.MissionResultScreen.Object.GetWidget("CoinCnt");
        public static Text Msn_WatchVideoCoinCnt => Screens.MissionResultScreen.Object.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
        public static SceneObject Msn_WatchVideoCoinCntImg => Screens.MissionResultScreen.Object.GetWidget("CoinCntWatchVideo");
        // This is the text at Plate/TotalScoreTxt. The similar name Msn_TotalScoreTxt refers to
        // the field totalScoreLabel instead.
        public static Text Msn_TotalScore => Screens.MissionResultScreen.Object.GetWidget<Text>("Plate/TotalScoreTxt");
        public static Text SkipBtnTxt => Screens.MissionResultScreen.Object.GetWidget<Text>("SkipBtn/Skip");
        public static Text InviteFrdsRewardTxt => Private.inviteButton(Current).GetWidget<Text>("InviteFrd");
        // Searches below the dialog held in missingCoinsDialog, so it follows an object assigned
        // to NotEnoughCoinToSkip. skipAlertLater and skipAlertStore use a fixed path from the
        // screen and do not follow.
        public Text SkipnotEnoughAlert_Heading => Private.missingCoinsDialog(screen).GetWidget<Text>("Heading");
        public Text SkipnotEnoughAlert_Description => Private.missingCoinsDialog(screen).GetWidget<Text>("Description");
        public Text skipAlertLater => screen.Object.GetWidget<Text>("BGNotEnoughAlert/LaterBtn/Text");
        public Text skipAlertStore => screen.Object.GetWidget<Text>("BGNotEnoughAlert/StoreBtn/Text");

        public static Screens gameViewOBJ => Screens;
        public static Text? Msn_KeyCount => Screens.FindPanel<MissionResultScreen>()?.Object.GetWidget<Text>("KeyCnt/KeyTxt");
        public static Text? Msn_LifeCount => Screens.FindPanel<MissionResultScreen>()?.Object.GetWidget<Text>("LifeCnt/LifeTxt");
        // The same button as Msn_RetryBtn, but returned by value as a Widget: its position can be
        // used, but the field cannot be reassigned.
        public static Widget Msn_RetryBtnPosition => Private.retryButton(Current);
        public static Widget Msn_HomeBtnPosition => Private.homeButton(Current);
        public LivesDialog? NoMoreLivesOBJ => Screens.LivesDialog;

        // ---- screens/results/MissionResultScreen.cs

        public static ref bool OnetimeCall => ref Private.haveScoresChanged(PelloranGame.CurrentOrUnused.Online.Leaderboards.Missions);
        public void activateNxtAnim() => Private.ShowNextButtonHint(screen);
        public void deactivateNxtAnim() => Private.HideNextButtonHint(screen);
        public void playTwoStar() => Private.ShowSecondStar(screen);
        public void playThreeStar() => Private.ShowThirdStar(screen);
        public static void homeScreenButtonEvents() => MissionResultScreen.OpenDailyChallenges();
        // Home, next, retry and invite go through ButtonHandler.Call, which receives the action as
        // a delegate. Skip, the missing coins dialog and the video call the screen directly.
        public void MsnHomeBtn() => ButtonHandler.Call(screen.OpenHomeScreen);
        public void MsnNextBtn() => ButtonHandler.Call(screen.PlayNextLevel);
        public void MsnRetryBtn() => ButtonHandler.Call(screen.Retry);
        public void MsnSkipBtn() => screen.SkipLevel();
        public void CloseSkipNotEnoughAlert() => screen.CloseMissingCoinsDialog();
        public void StoreSkipNotEnoughAlert() => screen.OpenFreeRewards();
        public void HS_WatchVideo() => screen.PlayCoinDoublingVideo();
        public void AllShareEvent() => ButtonHandler.Call(screen.InviteFriends);

        public static float scoreCalcTime
        {
            // Without a score animation there is no progress to report, and the result is 0. A
            // caller cannot tell this from an animation that is at 0.
            get => Private.scoreAnimation(Current)?.ProgressFraction ?? 0;
            // Without an animation the assignment is dropped and the right side is not evaluated,
            // so setting 1 and reading back gives 0 in that case.
            set => Private.scoreAnimation(Current)?.ProgressFraction = value;
        }

        // Acts on the invite dialog and ignores the screen it is called on; without such a dialog
        // nothing happens.
        public void CloseAllShare() => Screens.FindPanel<InviteDialog>()?.Hide();
        // On screens other than GameOver the first test settles it and the mission is not read. On
        // GameOver the icon depends on the star count: -1 gives true, while 0 or 2 gives false.
        public static bool showCoinIcon => Screens.CurrentScreen != GameScreen.GameOver || PelloranGame.Current.Run.Mission.StarCount == -1;

        // ---- screens/dialogs/Suggestions.cs

        public static void ChooseAndShowGameOverAlert() => Screens.Suggestions.SuggestActivity(PelloranGame.Current.Run);
    }

    /// <summary>
    /// The references above need an object whose fields they can refer to, so this cannot simply
    /// give null as FindPanel may.
    /// </summary>
    private static MissionResultScreen Current => UnusedComponents.PanelOrUnused<MissionResultScreen>();

    /// <summary>
    /// Includes hidden objects, so that the buttons and texts of the lists can be reached while the
    /// lists are not visible. Null without a result panel or without lists in it.
    /// </summary>
    private static SceneObject? hung => Screens.FindPanel<MissionResultScreen>()?.Object.FindInChildren<ResultLists>(includeHidden: true)?.Object;

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject screenDimmer(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text failureText(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject firstStar(MissionResultScreen owner);
        /// <summary>
        /// This flag lives in a Leaderboard, not in the screen. OnetimeCall passes the mission
        /// leaderboard of the current game, so the flag does not depend on which result screen is
        /// shown.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref bool haveScoresChanged(Leaderboard owner);
        [UnsafeAccessor(Method)] public static extern void HideNextButtonHint(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image homeButton(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject inviteButton(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject missingCoinsDialog(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image nextButton(MissionResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void RequestRowUpdate(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ResultLists resultLists(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Image retryButton(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ScoreAnimation? scoreAnimation(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text scoreText(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject secondStar(MissionResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowReceivedLeaderboards(MissionResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowNextButtonHint(MissionResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowSecondStar(MissionResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowThirdStar(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject skipButton(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer firstStarAnimation(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer secondStarAnimation(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ClipPlayer thirdStarAnimation(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject tappingHand(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject thirdStar(MissionResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref Text totalScoreLabel(MissionResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void UpdateLeaderboards(MissionResultScreen owner);
    }
}
