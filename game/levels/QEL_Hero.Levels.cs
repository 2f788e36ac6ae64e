using Engine;

namespace Game;

public sealed partial class QEL_Hero
{
    public List<QEL_DailyChallengeDatas> pQEL_DailyChallenge = [];
    public double dailyChallenge_Interval = 86400;

    [Awaited] private void fillStartStreet() => PlayerObj.placingObjAtStartPah(PlayerObj.currentPathIndex);

    // A plain run through the town, from the home square.
    [Awaited]
    private void chooseLevel(int missionNum)
    {
        nMissionID = missionNum;
        pMissionData = new() { nMissionType = (int)MissionTypes.MT_Catching, nLevelStarCount = -1 };
        QEL_Constants.nCoin_PlacingProb = 100;
        isAIplayerAvailable = false;
        clearMissionCounts();
        dMissionStrtTime = Clock.Now;
        (PlayerObj.nGameStrtPath, PlayerObj.nGameStrtPoint) = (StreetMap.HomeStreet, 1);
        if (QEL_AnimStatesCntrler.HeroAnimator is { } body) body.Play("Idle");
        State = Human_Animation_Types.Human_Anim_Idle;
        fTempMissionSpdStrtUpAdj = PlayerObj.speed = PlayerObj.BaseSpeed;
    }
}
