using Game;
using Tests.Run;
using static Game.CatchingModeTypes;
using static Game.ChallengesTypes;
using static Game.MissionTypes;

namespace Tests.Rules;

/// <summary>Plays whole missions and chases with a simulated player.</summary>
public sealed class PlayTests : TownGame
{
    private static void PlayUntil(Func<bool> isFinished, int seed = 1)
    {
        var bot = new SkilledBot(Hero, seed);
        while (!isFinished())
        {
            bot.PlayFrame();
            StepFrames();
        }
    }

    // The variant of the mission and its target.
    [Theory]
    [InlineData(MT_Collection, (int)CollectionItemTypes.Coins, 50)]
    [InlineData(MT_Collection, (int)CollectionItemTypes.Rings, 8)]
    [InlineData(MT_MultipleCollection, 2, 4)]
    [InlineData(MT_Challenges, (int)CT_Kick, 3)]
    [InlineData(MT_Challenges, (int)CT_Throw, 3)]
    [InlineData(MT_Challenges, (int)CT_Jump, 6)]
    [InlineData(MT_Challenges, (int)CT_Slide, 6)]
    [InlineData(MT_Catching, (int)CT_Time, 120)]
    [InlineData(MT_Catching, (int)CT_Dist, 1000)]
    [InlineData(MT_Catching, (int)CT_Energy, 0)]
    [InlineData(MT_WordFinding, 0, -1)]
    [InlineData(MT_BringBackHere, 0, -1)]
    public void Simulated_player_can_win_each_kind_of_mission(MissionTypes missionType, int variant, int target)
    {
        var mission = new QEL_Missions
        {
            nMissionType = (int)missionType, nTargetCount = target, nLevelStarCount = -1, HeroStartEnergy = 100, EnemyStartEnergy = 100, spdFactor = 0.9f,
            bIsAiPlayerNeed = missionType == MT_Catching || missionType == MT_Challenges && variant < (int)CT_Jump,
            nCollectionInnerItemType = missionType == MT_Collection ? variant : -1,
            nCollectionItemPlacingProb = 90, fMinDistBtwCollectionObj = 2, fCollectionItem_MissingProb = 0.3f,
            nChallengesInnerItemType = missionType == MT_Challenges ? variant : -1,
            nChallengeItem_BaseProb = 10, nChallengeItem_DiffProb = 5, fChallengeCrossedProb = 0.5f,
            nCatchingInnerItemType = missionType == MT_Catching ? variant : -1,
            WordTobeFind = "TOWN", nWF_NoOfCharPer_20Meters = 4, nWF_OringinalCharPlacingProb = 55,
            fBringBackitem_AbsDistfrmStrt = 40, nNumOfMultipleCollection = missionType == MT_MultipleCollection ? variant : 0,
            nDynamicObjPlacingProb = 60, nSurpriseplayerProb = 40, nSplPowersProb = 80, nSpl_Pos_AdjVal = 7, nSpl_Neg_AdjVal = 3, nCoinPlacingProb = 30, nKickThrowAdjVal = 1,
        };
        for (int item = 0; item < mission.nNumOfMultipleCollection; item++)
            foreach ((int detail, int value) in ((int, int)[])[(0, 1 + 3 * item), (1, 50), (2, target), (3, 3), (4, 90)])
                mission.nMultipleCollectionDatas[item, detail] = value;

        OpenHomeScreen();
        StartRun(mission);
        PlayUntil(static () => QEL_GameView.CurrentScreen is ScreenModes.Screen_MissionCompleted or ScreenModes.Screen_GameOverScreen);
        Assert.Equal(ScreenModes.Screen_MissionCompleted, QEL_GameView.CurrentScreen);
        Assert.InRange(Hero.nStar_Current, 1, 3);
    }

    [Fact]
    public void Simulated_player_catches_three_robbers_in_a_row()
    {
        OpenHomeScreen();
        Assert.Contains(Enumerable.Range(1, 5), TryCatchThreeRobbers);
        Assert.All(Hero.pQEL_CaughtDet.Take(3), static robber => Assert.InRange(robber.nCaughtCount, 1, 5));
    }

    private static bool TryCatchThreeRobbers(int seed)
    {
        QEL_GameView.SetVisible(QEL_GameView.ChaseEndCanvas, false);
        QEL_GameView.homeScreenButtonEvents();
        HideHomeScreen();
        QEL_GameView.Chase_ButtonEvents();
        PlayUntil(static () => Hero.nAIPlayerIndex == 3 || QEL_GameView.CurrentScreen == ScreenModes.Screen_GameOverScreen, seed);
        return Hero.nAIPlayerIndex == 3;
    }
}
