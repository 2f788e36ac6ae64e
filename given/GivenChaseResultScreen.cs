/*
 * Gives the chase result screen a second set of member names and forwards each to the screen, its
 * widgets or the game's services. Instance members work on the screen they are called on, while
 * static ones find it through Screens or Current. Members the screen keeps private are reached
 * through the accessors in Private. Nothing is stored here: a value is looked up anew at each
 * call, so a widget or field that has been replaced is picked up the next time.
 */
using System.Runtime.CompilerServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenChaseResultScreen
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    /// <summary>
    /// Members that use the screen parameter are called on an instance. The static ones are called
    /// on the type, as in ChaseResultScreen.Chs_Score, and so have to look the screen up
    /// themselves.
    /// </summary>
    extension(ChaseResultScreen screen)
    {
        // ---- screens/results/ChaseResultScreen.Lists.cs

        public void GetDataForChaseEnd() => Private.UpdateLeaderboards(screen);
        public void AssignDataForFriendsScroll() => screen.RequestRowUpdate();
        public void LB_friendsBtn() => screen.OpenFriendsTab();
        public void LB_TopChaseBtn() => screen.OpenBestPlayersTab();
        public void LB_CaughtBtn() => screen.OpenRobbersTab();
        public void Alt_gameOverScrollDataSel() => Private.ShowReceivedLeaderboards(screen);
        public void draw_ChaseGameOverScreen() => Private.ShowReceivedLeaderboards(screen);
        // The request status is handed out as the plain number of its enum member, so renumbering
        // that enum changes what callers compare against.
        public int nFrndServSts => (int)PelloranGame.CurrentOrUnused.Online.ServerRequests.GetStatus(ServerRequestKind.FriendsLeaderboard);
        public int nChaseServSts => (int)PelloranGame.CurrentOrUnused.Online.ServerRequests.GetStatus(ServerRequestKind.ChaseLeaderboard);

        // The tabs and their texts are nullable in two steps: without a panel the tab is null, and
        // without a tab the text is null too, so callers must check before use.
        public static SceneObject? Lb_Friends => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget("FriendsTab");
        public static SceneObject? Lb_TopChase => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget("TopChaseTab");
        public static SceneObject? Lb_Caught => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget("CaughtTab");
        public static Text? F_FriendsTxt => ChaseResultScreen.Lb_Friends?.GetWidget<Text>("F_FriendsTxt");
        public static Text? F_TopChaseTxt => ChaseResultScreen.Lb_TopChase?.GetWidget<Text>("F_TopChaseTxt");
        public static Text? F_CaughtTxt => ChaseResultScreen.Lb_Caught?.GetWidget<Text>("F_CaughtTxt");

        public static SceneObject? Chs_RetryBtn => hung?.GetWidget("RetryBtn");
        public static SceneObject? Chs_FInviteBtn => hung?.GetWidget("FInviteBtn");
        public static Text? Chs_NoInternetTxt => hung?.GetWidget<Text>("Connection");
        // This and the next two look inside the ResultLists object that the screen holds, not in
        // the screen's own object, so their widget paths start at the lists.
        public SceneObject? gLoading_Img => Private.resultLists(screen).Object.GetWidget("Loading_Img");
        public SceneObject? go_ChaseFriendsScroll => Private.resultLists(screen).Object.GetWidget("List");
        public SceneObject? ParentObj => Private.resultLists(screen).Object.GetWidget("List/Rows");

        /// <summary>The first row of the list. The other rows are copies of it.</summary>
        public SceneObject? OrigFrndObj => screen.ParentObj!.Children[0];

        public void LB_Retry() => ButtonHandler.Call(Private.resultLists(screen).Retry);

        // ---- screens/results/ChaseResultScreen.cs

        public static ref bool OneTimecall => ref Private.haveScoresChanged(PelloranGame.CurrentOrUnused.Online.Leaderboards.Chase);
        // The ref lets callers replace the Text in the screen's private field, not just read it.
        // The field is declared non-null, and the exclamation mark only quiets the compiler about
        // exposing it as nullable.
        public static ref Text? Chs_DistanceNumber => ref Private.distanceText(Current)!;
        public static ref Text? Chs_HighScrCntTxt => ref Private.highScoreText(Current)!;

        /// <summary>Updates the highest score. Also shows it and its label if a program has disabled them.</summary>
        public void draw_GameOverHighScore()
        {
            // The private method runs first, so that enabling the two texts has the last word even
            // if it changes them. The label is fetched through Screens, but the number comes from
            // the screen passed in.
            Private.ShowHighScore(screen);
            ChaseResultScreen.Chs_HighScrTxt.IsEnabled = Private.highScoreText(screen).IsEnabled = true;
        }

        public void draw_KeyCoinLife_Datas() => Private.runCoinsDisplay(screen).Update(PelloranGame.Current.Run.Score);
        public void scoreCalcAnim() => Private.UpdateScoreAnimation(screen);
        // The button methods pass the action to ButtonHandler.Call instead of running it
        // themselves, so button presses go through one common place. Calling the screen's method
        // directly would bypass that.
        public void LevelUpHomeBtn() => ButtonHandler.Call(screen.OpenHomeScreen);
        public void LevelUpRetryBtn() => ButtonHandler.Call(screen.Retry);
        public void AllShareEvent() => ButtonHandler.Call(screen.InviteFriends);
        public void WatchVideoBtnEvent() => ButtonHandler.Call(screen.PlayCoinDoublingVideo);

        public void CloseAllShare() => Screens.FindPanel<InviteDialog>()?.Hide();
        // This text and the other non-nullable widgets are read through Screens.ChaseResultScreen
        // without a null check, so they need the screen to exist. The nullable ones use FindPanel
        // and give null instead.
        public static Text Chs_Score => Screens.ChaseResultScreen.Object.GetWidget<Text>("ScoreTxt");
        public static Text Chs_Distance => Screens.ChaseResultScreen.Object.GetWidget<Text>("Plate/DistanceTxt");
        public static Text Chs_Meters => Screens.ChaseResultScreen.Object.GetWidget<Text>("Plate/MetersTxt");
        // Progress of the score animation as a fraction. A result of 0 means either that the
        // animation is at its start or that there is none.
        public static float scoreCalcTime
        {
            get => Private.scoreAnimation(Current)?.ProgressFraction ?? 0;
            // Without an animation the assignment is skipped and the value is lost, so setting 0.5
            // and then reading gives 0.
            set => Private.scoreAnimation(Current)?.ProgressFraction = value;
        }

        public static Text? Chs_ScoreNumber => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("ScoreCountTxt");
        public static Text? Chs_CoinCount => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("CoinCnt/CoinText");
        public static SceneObject? Chs_CoinCntImg => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget("CoinCnt");
        public static Text? Chs_WatchVideoCoinCnt => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
        public static SceneObject? Chs_WatchVideoCoinCntImg => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget("CoinCntWatchVideo");
        public static Text Chs_HighScrTxt => Screens.ChaseResultScreen.Object.GetWidget<Text>("RetryBtn/HighScore");
        public static Text InviteFrdsRewardTxt => Screens.ChaseResultScreen.Object.GetWidget<Text>("InviteReward/InviteFrd");
        public static SceneObject InviteNReward => Screens.ChaseResultScreen.Object.GetWidget("InviteReward");

        public static Screens? gameViewOBJ => Screens;
        public static Text? Chs_KeyCount => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("KeyCnt/KeyTxt");
        public static Text? Chs_LifeCount => Screens.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("LifeCnt/LifeTxt");
        public LivesDialog NoMoreLivesOBJ => Screens.LivesDialog;

        /// <summary>Does nothing, because its button is never shown.</summary>
        public void GG_Event(string unitId) { }
    }

    /// <summary>
    /// Members that return a ref need an object whose field they can point to, so they cannot
    /// answer null as the FindPanel members do. PanelOrUnused supplies an object for them.
    /// </summary>
    private static ChaseResultScreen Current => UnusedComponents.PanelOrUnused<ChaseResultScreen>();

    /// <summary>
    /// Hidden children are searched as well, so the retry and invite buttons can be found while the
    /// lists are not shown. The result is null if there is no panel or it has no ResultLists.
    /// </summary>
    private static SceneObject? hung => Screens.FindPanel<ChaseResultScreen>()?.Object.FindInChildren<ResultLists>(includeHidden: true)?.Object;

    /// <summary>
    /// Each accessor is bound by the runtime to the member with the same name in the owner's class.
    /// Renaming that member, changing its type or moving it to a base class still compiles, but the
    /// call then fails at run time, so change both together.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Text distanceText(ChaseResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool haveScoresChanged(Leaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref Text highScoreText(ChaseResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ResultLists resultLists(ChaseResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref RunCoinsDisplay runCoinsDisplay(ChaseResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ScoreAnimation? scoreAnimation(ChaseResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowHighScore(ChaseResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowReceivedLeaderboards(ChaseResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void UpdateLeaderboards(ChaseResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void UpdateScoreAnimation(ChaseResultScreen owner);
    }
}
