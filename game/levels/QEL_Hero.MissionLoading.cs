namespace Game;

// Loads the level of a mission, or generates it if the player has never played it.
public sealed partial class QEL_Hero
{
    private void LoadMission()
    {
        if (IsInDailyChallenge) LoadDailyChallenge();
        else if (IsInRace) MP_LevelLoad();
        else if (IsInLesson) LoadLesson();
        else LoadLevel();
    }

    private void LoadLevel()
    {
        if (FindStoredLevel(nMissionID) is { } stored)
        {
            pMissionData = stored;
            if (ShouldBecomeEasier(stored))
            {
                pQEL_LevGenerator.Level_Prob_Decrement(stored);
                StoreCurrentLevel();
            }
            pQelZoneData = new(stored.nStartPathID, stored.bTravRev);
        }
        else
        {
            (int kind, int variant) = GetMissionKind(nMissionID);
            pMissionData = nMissionID < nPreDefinedMissionLevelInfo.GetLength(0)
                ? pQEL_LevGenerator.StarterLevelDatas(nMissionID, kind, variant)
                : pQEL_LevGenerator.LevelGenerationDatas(nMissionID, kind, variant);
            InitializeLevel(pMissionData, pQelSavelevelData, nMissionID);
            pMissionData.spdFactor = Mission_Spd_Adjustments(nMissionID);
            StoreCurrentLevel();
        }
        Endless_Mode_DataSel();
        post_Analytics_Missions(nMissionID, CurrentMissionType.ToString(), pMissionData.nRetryCount);
    }

    /// <summary>Whether to make a level easier: after every second failed run, until the player has won it once.</summary>
    private static bool ShouldBecomeEasier(QEL_Missions level) => level is { nLevelStarCount: -1, nRetryCount: > 0 } && level.nRetryCount % 2 == 0;

    private void StoreCurrentLevel() => Save_LevelData(nMissionID, (int)SavingDataType.SDT_LevelInfo, pMissionData, false);

    private void InitializeLevel(QEL_Missions level, LevelStore store, int levelIndex)
    {
        // Delete the stored position of the lost item, because the new level has another item.
        store.updateTableInfo(levelIndex, (int)SavingDataType.SDT_ObjPlacedInfo, []);
        ChooseStartStreet(level);
    }

    // Chooses a random start street for a new level, and resets the player's results.
    private void ChooseStartStreet(QEL_Missions level)
    {
        pQelZoneData = selectStartPathInfo(level.nZoneID);
        level.nStartPathID = pQelZoneData.nPathID;
        level.bTravRev = pQelZoneData.bIsReverse;
        bool isBringBack = level.nMissionType == (int)MissionTypes.MT_BringBackHere;
        if (level.bTravRev) level.nStartPointID = PlayerObj.pointCount[level.nStartPathID] - (isBringBack ? 7 : 3);
        else level.nStartPointID = isBringBack ? 7 : 2;

        level.nRetryCount = 0;
        level.nLevelStarCount = -1;
        level.nLevelScore = 0;
    }

    // Loads a lesson. The robber always starts where the lesson defines it, even if a stored level contains another start.
    private void LoadLesson()
    {
        pQelZoneData = new(nTutorialStartPath[nMissionID], false);
        pMissionData = Lesson.CreateLevel(nMissionID, nTutorialAIindex[nMissionID], pQelZoneData, PlayerObj.pointCount[pQelZoneData.nPathID]);
        switch (nMissionID)
        {
            case Lesson.ChaseIndex:
                player.LookAt(victimPosition);
                QEL_GameView.nBottleTypeIndex = 0;
                break;
            case Lesson.ThrowIndex: QEL_GameView.nBottleTypeIndex = 0; break;
            case Lesson.KickIndex: QEL_GameView.nBallTypeIndex = 1; break;
            case Lesson.CatchRobberIndex:
                ApplyStartPosition();
                PlaceRobber();
                break;
        }

        if (FindStoredLevel(nMissionID) is { } stored) pMissionData = stored;
        else StoreCurrentLevel();
        post_Analytics_Missions(nMissionID, "Demo", pMissionData.nRetryCount);
    }
}
