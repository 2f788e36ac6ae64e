using Engine;

namespace Game;

/// <summary>One level: what is to be done, and how hard it is.</summary>
[Awaited]
public sealed class QEL_Missions
{
    public int nMissionType, nCollectionInnerItemType, nChallengesInnerItemType = -1, nLevelScore;
}

/// <summary>Makes levels from their number.</summary>
[Awaited]
public sealed class QEL_LevelGenerator;

/// <summary>One day's challenge.</summary>
[Awaited]
public sealed class QEL_DailyChallengeDatas;

public sealed partial class QEL_Hero
{
    public List<QEL_DailyChallengeDatas> pQEL_DailyChallenge = [];

    [Awaited] public void loadPredefinedMissionLevelInfo() { }
    [Awaited] public void Load_ZoneDatas() { }
    [Awaited] public int getMissionModeInfo(int index) => 0;
    [Awaited] public void bCanAdd_Spin() { }
    [Awaited] public QEL_Missions? retrive_Saved_LevelData(int level, int type) => null;
    [Awaited] public void Copy_v111_DailyChallengeDatas() { }

    // A plain run through the town, from the home square.
    [Awaited]
    private void chooseLevel(int missionNum)
    {
        nMissionID = missionNum;
        isAIplayerAvailable = false;
        dMissionStrtTime = Clock.Now;
        (PlayerObj.nGameStrtPath, PlayerObj.nGameStrtPoint) = (HomeStreet, 1);
        if (QEL_AnimStatesCntrler.HeroAnimator is { } body) body.Play("Idle");
        State = Human_Animation_Types.Human_Anim_Idle;
        fTempMissionSpdStrtUpAdj = PlayerObj.speed = PlayerObj.BaseSpeed;
    }
}
