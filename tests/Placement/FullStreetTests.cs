using Game;
using Tests.Run;

namespace Tests.Placement;

/// <summary>Plays on streets that are filled during the run.</summary>
public sealed class FullStreetTests : TownGame
{
    private static readonly QEL_Missions levelWithAllObjects = new()
    {
        nMissionType = (int)MissionTypes.MT_Catching, nTargetCount = 10_000, nLevelStarCount = -1, HeroStartEnergy = 100,
        nStaticObjEnablingInPathVal = 50, StaticObjPlacingDifficulty = 50, nDynamicObjPlacingProb = 50, nCoinPlacingProb = 100,
        nSplPowersProb = 100, nSpl_Pos_AdjVal = 5, nSpl_Neg_AdjVal = 5, nKickThrowAdjVal = 1, spdFactor = 1,
    };

    [Theory]
    [InlineData(3.5f)]
    [InlineData(5f)]
    [InlineData(6.2f)]
    public void Simulated_player_finds_a_way_through_all_obstacles(float speed)
    {
        OpenHomeScreen();
        StartRun(levelWithAllObjects);
        var bot = new SkilledBot(Hero);
        for (int frameIndex = 0; frameIndex < 60 * 60 * 3; frameIndex++)
        {
            QEL_PathInfo pathInfo = Hero.PlayerObj;
            pathInfo.speed = pathInfo.BaseSpeed = speed;
            QEL_GameView.nHealth_hero = pathInfo.nEnergyMeter = 1;
            Hero.bMissionCompleted = false;
            bot.PlayFrame();
            StepFrames();
            Assert.False(QEL_Hero.bGameOver, $"the hero fell on street {pathInfo.currentPathIndex}, {pathInfo.fDistFrmStrtPnt:f1} after its start, in lane {Hero.offset_Laneoffset:f1}");
        }
        Assert.True(Hero.PlayerObj.fTotDistTraveled > 400, "the hero stands still");
    }

    [Fact]
    public void Coins_to_collect_keep_their_spin_speed_when_streets_are_refilled()
    {
        OpenHomeScreen();
        List<QEL_ObjInfo> coins = [.. Enumerable.Range(0, 5).Select(static distance => new QEL_ObjInfo { ObjPos = new(distance, 0, 0) })];
        Assert.Equal(GetSpinSpeeds(), GetSpinSpeeds());

        float[] GetSpinSpeeds()
        {
            QEL_ObjPlacing.collectionItemsDestruction();
            QEL_ObjPlacing.CollectionItemPlacing(ref coins);
            QEL_ObjPlacing.Rotate_CollectionItems_Coins();
            return [.. QEL_ObjPlacing.missionObjInstanceList.Select(static coin => coin.Get<QEL_CoinRotation>()!.RotateSpeed)];
        }
    }
}
