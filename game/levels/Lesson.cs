namespace Game;

/// <summary>The first five levels, which teach the game. They are written by hand, not generated.</summary>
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
                (level.nDynamicObjPlacingProb, level.nSurpriseplayerProb, level.nSplPowersProb, level.nCoinPlacingProb) = (15, 20, 10, 30);
                (level.nKickThrowAdjVal, level.nSpl_Pos_AdjVal, level.nSpl_Neg_AdjVal) = (1.25f, 5, 5);
                break;
            case Coins:
                (level.bIsAiPlayerNeed, level.nMissionType, level.nTargetCount, level.spdFactor) = (false, (int)MissionTypes.MT_Collection, 75, 0.8f);
                (level.nDynamicObjPlacingProb, level.nSurpriseplayerProb, level.nSplPowersProb) = (30, 20, 10);
                (level.nSpl_Pos_AdjVal, level.nSpl_Neg_AdjVal) = (2, 5);
                (level.fMinDistBtwCollectionObj, level.nCollectionItemPlacingProb, level.fCollectionItem_MissingProb) = (1, 100, 0.1f);
                break;
        }
        return level;
    }
}
