namespace Game;

/// <summary>The first five levels, which teach the game. The constants are their numbers. Unlike other levels, they are defined in code.</summary>
internal static class Lesson
{
    public const int Chase = 0, Throw = 1, Kick = 2, CatchAlone = 3, Coins = 4;

    public static QEL_Missions Level(int lesson, int robber, QEL_ZoneData start, int pointsOfStreet)
    {
        var level = new QEL_Missions
        {
            nMissionType = -1, bIsAiPlayerNeed = true, nAIplayerIdx = robber, nLevelStarCount = -1,
            nStartPathID = start.nPathID, bTravRev = start.bIsReverse,
            nStartPointID = lesson < CatchAlone ? 1 : start.bIsReverse ? pointsOfStreet - 3 : 0,
        };
        switch (lesson)
        {
            case Throw or Kick:
                level.nTargetCount = 2;
                break;
            case CatchAlone:
                level.nDynamicObjPlacingProb = 15;
                level.nSurpriseplayerProb = 20;
                level.nSplPowersProb = 10;
                level.nCoinPlacingProb = 30;
                level.nKickThrowAdjVal = 1.25f;
                level.nSpl_Pos_AdjVal = 5;
                level.nSpl_Neg_AdjVal = 5;
                break;
            case Coins:
                level.bIsAiPlayerNeed = false;
                level.nMissionType = (int)MissionTypes.MT_Collection;
                level.nTargetCount = 75;
                level.spdFactor = 0.8f;
                level.nDynamicObjPlacingProb = 30;
                level.nSurpriseplayerProb = 20;
                level.nSplPowersProb = 10;
                level.nSpl_Pos_AdjVal = 2;
                level.nSpl_Neg_AdjVal = 5;
                level.fMinDistBtwCollectionObj = 1;
                level.nCollectionItemPlacingProb = 100;
                level.fCollectionItem_MissingProb = 0.1f;
                break;
        }
        return level;
    }
}
