namespace Game;

/// <summary>
/// The first five levels, which teach the game. Unlike other levels, they are defined in code. The constants are their level indices.
/// </summary>
internal static class Lesson
{
    public const int ChaseIndex = 0, ThrowIndex = 1, KickIndex = 2, CatchRobberIndex = 3, CoinsIndex = 4;

    public static QEL_Missions CreateLevel(int lessonIndex, int robberIndex, QEL_ZoneData startStreet, int startStreetWaypointCount)
    {
        var level = new QEL_Missions
        {
            nMissionType = -1, bIsAiPlayerNeed = true, nAIplayerIdx = robberIndex, nLevelStarCount = -1,
            nStartPathID = startStreet.nPathID, bTravRev = startStreet.bIsReverse,
            nStartPointID = lessonIndex < CatchRobberIndex ? 1 : startStreet.bIsReverse ? startStreetWaypointCount - 3 : 0,
        };
        switch (lessonIndex)
        {
            case ThrowIndex or KickIndex:
                level.nTargetCount = 2;
                break;
            case CatchRobberIndex:
                level.nDynamicObjPlacingProb = 15;
                level.nSurpriseplayerProb = 20;
                level.nSplPowersProb = 10;
                level.nCoinPlacingProb = 30;
                level.nKickThrowAdjVal = 1.25f;
                level.nSpl_Pos_AdjVal = 5;
                level.nSpl_Neg_AdjVal = 5;
                break;
            case CoinsIndex:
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
