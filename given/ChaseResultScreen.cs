using System.Runtime.CompilerServices;
using Engine;
using Wire;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenChaseResultScreen
{
    extension(ChaseResultScreen screen)
    {
        // ---- alerts/ChaseResultScreen.Board.cs

        public void GetDataForChaseEnd() => Private.UpdateLeaderboards(screen);
        public void AssignDataForFriendsScroll() => screen.RequestRowUpdate();
        public void LB_friendsBtn() => screen.OpenFriendsTab();
        public void LB_TopChaseBtn() => screen.OpenBestPlayersTab();
        public void LB_CaughtBtn() => screen.OpenRobbersTab();
        public void Alt_gameOverScrollDataSel() => Private.ShowNewLeaderboards(screen);
        public void draw_ChaseGameOverScreen() => Private.ShowNewLeaderboards(screen);

        public static SceneObject? Lb_Friends => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget("FriendsTab");
        public static SceneObject? Lb_TopChase => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget("TopChaseTab");
        public static SceneObject? Lb_Caught => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget("CaughtTab");
        public static Text? F_FriendsTxt => ChaseResultScreen.Lb_Friends?.GetWidget<Text>("F_FriendsTxt");
        public static Text? F_TopChaseTxt => ChaseResultScreen.Lb_TopChase?.GetWidget<Text>("F_TopChaseTxt");
        public static Text? F_CaughtTxt => ChaseResultScreen.Lb_Caught?.GetWidget<Text>("F_CaughtTxt");

        public static SceneObject? Chs_RetryBtn => hung?.GetWidget("RetryBtn");
        public static SceneObject? Chs_FInviteBtn => hung?.GetWidget("FInviteBtn");
        public static Text? Chs_NoInternetTxt => hung?.GetWidget<Text>("Connection");
        public SceneObject? gLoading_Img => Private.resultLists(screen).Object.GetWidget("Loading_Img");
        public SceneObject? go_ChaseFriendsScroll => Private.resultLists(screen).Object.GetWidget("List");
        public SceneObject? ParentObj => Private.resultLists(screen).Object.GetWidget("List/Rows");

        /// <summary>The first row of the list. The other rows are copies of it.</summary>
        public SceneObject? OrigFrndObj => screen.ParentObj!.Children[0];

        public void LB_Retry() => Private.resultLists(screen).Retry();

        // ---- alerts/ChaseResultScreen.cs

        public static ref bool OneTimecall => ref Private.haveScoresChanged(PelloranGame.CurrentOrUnused.Online.Leaderboards.Chase);
        public static ref Text? Chs_DistanceNumber => ref Private.distanceText(Current)!;
        public static ref Text? Chs_HighScrCntTxt => ref Private.highScoreText(Current)!;
        public void draw_GameOverHighScore() => Private.ShowHighScore(screen);
        public void draw_KeyCoinLife_Datas() => Private.runCoinsDisplay(screen).Update();
        public void scoreCalcAnim() => Private.UpdateScore(screen);
        public void LevelUpHomeBtn() => screen.OpenHomeScreen();
        public void LevelUpRetryBtn() => screen.Retry();
        public void AllShareEvent() => screen.InviteFriends();
        public void WatchVideoBtnEvent() => screen.PlayCoinDoublingVideo();

        public void CloseAllShare() => GameView.FindPanel<InviteDialog>()?.Hide();
        public static Text Chs_Score => GameView.ChaseResultScreen.Object.GetWidget<Text>("ScoreTxt");
        public static Text Chs_Distance => GameView.ChaseResultScreen.Object.GetWidget<Text>("Plate/DistanceTxt");
        public static Text Chs_Meters => GameView.ChaseResultScreen.Object.GetWidget<Text>("Plate/MetersTxt");
        public static float scoreCalcTime
        {
            get => Private.scoreAnimation(Current).Progress;
            set => Private.scoreAnimation(Current).Progress = value;
        }

        public static Text? Chs_ScoreNumber => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("ScoreCountTxt");
        public static Text? Chs_CoinCount => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("CoinCnt/CoinText");
        public static SceneObject? Chs_CoinCntImg => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget("CoinCnt");
        public static Text? Chs_WatchVideoCoinCnt => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("CoinCntWatchVideo/CoinTextWatchVideo");
        public static SceneObject? Chs_WatchVideoCoinCntImg => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget("CoinCntWatchVideo");
        public static Text Chs_HighScrTxt => GameView.ChaseResultScreen.Object.GetWidget<Text>("RetryBtn/HighScore");
        public static Text InviteFrdsRewardTxt => GameView.ChaseResultScreen.Object.GetWidget<Text>("InviteReward/InviteFrd");
        public static SceneObject InviteNReward => GameView.ChaseResultScreen.Object.GetWidget("InviteReward");

        public static GameView? gameViewOBJ => GameView.Instance;
        public static Text? Chs_KeyCount => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("KeyCnt/KeyTxt");
        public static Text? Chs_LifeCount => GameView.FindPanel<ChaseResultScreen>()?.Object.GetWidget<Text>("LifeCnt/LifeTxt");
        public LivesDialog NoMoreLivesOBJ => GameView.LivesDialog;

        /// <summary>Does nothing, because its button is never shown.</summary>
        public void GG_Event(string unitId) { }
    }

    private static ChaseResultScreen Current => UnusedComponents.PanelOrUnused<ChaseResultScreen>();

    private static SceneObject? hung => GameView.FindPanel<ChaseResultScreen>()?.Object.FindInChildren<ResultLists>(includeHidden: true)?.Object;

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Text distanceText(ChaseResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref bool haveScoresChanged(Leaderboard owner);
        [UnsafeAccessor(Field)] public static extern ref Text highScoreText(ChaseResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ResultLists resultLists(ChaseResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref RunCoinsDisplay runCoinsDisplay(ChaseResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref ScoreAnimation scoreAnimation(ChaseResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowHighScore(ChaseResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void ShowNewLeaderboards(ChaseResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void UpdateLeaderboards(ChaseResultScreen owner);
        [UnsafeAccessor(Method)] public static extern void UpdateScore(ChaseResultScreen owner);
    }
}
