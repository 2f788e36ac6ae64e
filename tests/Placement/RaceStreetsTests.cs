using Engine;
using Game;
using Tests.Run;

namespace Tests.Placement;

public sealed class RaceStreetsTests : TownGame
{
    private const int Room = 4; // a room whose way soon leads back to the same streets

    /// <summary>What a racer meets, street by street: all that was laid there when he comes.</summary>
    private static List<string> Race(float speed, float frame, MissionTypes kind, bool takesAll)
    {
        ComeHome();
        QEL_GameView.Race.bMultiPlayerMode = true;
        QEL_GameView.pMultiplayerManager.SeedStreams(Room);
        // The room's record stands already when a race is set up.
        SetOff(Hero.pMissionData = new QEL_Missions
        {
            nMissionType = (int)kind, nTargetCount = 100_000, nLevelStarCount = -1, HeroStartEnergy = 100, WordTobeFind = "TOWNTHIEF", MP_WordTobeFind = ["TOWN", "THIEF", "", "", ""],
            nCollectionInnerItemType = kind == MissionTypes.MT_Collection ? 1 : -1, nCollectionItemPlacingProb = 80, fMinDistBtwCollectionObj = 2,
            nStaticObjEnablingInPathVal = 50, StaticObjPlacingDifficulty = 50, nDynamicObjPlacingProb = 50, nCoinPlacingProb = 100,
            nWF_NoOfCharPer_20Meters = 2, nWF_OringinalCharPlacingProb = 50, nSplPowersProb = 100, nSpl_Pos_AdjVal = 5, nSpl_Neg_AdjVal = 5, nKickThrowAdjVal = 1, spdFactor = 1,
        });
        Assert.True(QEL_Hero.Racing);
        if (!takesAll) Hero.player.Child("Body")!.Get<Body>()!.Remove();
        var player = new GoodPlayer(Hero, Room);
        var met = new List<string>();
        QEL_PathInfo p = Hero.PlayerObj;
        int before = Hero.PartialObjPlacement_curStep;
        while (p.fTotDistTraveled < 700)
        {
            p.speed = p.BaseSpeed = speed;
            QEL_GameView.nHealth_hero = p.nEnergyMeter = 1;
            (Hero.bMissionCompleted, Hero.bInvisibleMode) = (false, true);
            player.Play();
            Frame.Step(frame);
            Assert.False(QEL_Hero.bGameOver);
            if (Hero.PartialObjPlacement_curStep < before)
                met.Add($"street {p.currentPathIndex}: " + string.Join(" ", p.pObj.On(p.currentPathIndex).Concat(p.pObj.pCoinDatas.Where(coin => coin.nPathId == p.currentPathIndex))
                    .Select(static thing => $"{thing.objID}@{thing.fDistFrmStrtPnt:f1}/{thing.fOffset:f1}").Order()));
            before = Hero.PartialObjPlacement_curStep;
        }
        return met;
    }

    [Theory]
    [InlineData(MissionTypes.MT_Catching)]
    [InlineData(MissionTypes.MT_Collection)]
    [InlineData(MissionTypes.MT_WordFinding)]
    public void Racers_meet_the_same_things_whatever_their_pace_and_whatever_they_take(MissionTypes kind)
    {
        List<string> one = Race(3.5f, 1 / 60f, kind, takesAll: true);
        Start.Fresh();
        List<string> other = Race(5, 1 / 30f, kind, takesAll: false);
        Assert.True(Math.Min(one.Count, other.Count) > 4);
        foreach ((string mine, string his) in one.Zip(other)) Assert.Equal(mine, his);
    }
}
