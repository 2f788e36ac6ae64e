namespace Game;

// Loads the record of a mission as the player left it, or creates a new one.
public sealed partial class QEL_Hero
{
    private void loadMission()
    {
        if (InDailyChallenge) loadDailyChallenge();
        else if (Racing) MP_LevelLoad();
        else if (InLesson) loadLesson();
        else loadLevel();
    }

    private void loadLevel()
    {
        if (findStoredLevel(nMissionID) is { } known)
        {
            pMissionData = known;
            if (ShouldBecomeEasier(known))
            {
                pQEL_LevGenerator.Level_Prob_Decrement(known);
                storeLevel();
            }
            pQelZoneData = new(known.nStartPathID, known.bTravRev);
        }
        else
        {
            (int kind, int variant) = missionOf(nMissionID);
            pMissionData = nMissionID < nPreDefinedMissionLevelInfo.GetLength(0)
                ? pQEL_LevGenerator.StarterLevelDatas(nMissionID, kind, variant)
                : pQEL_LevGenerator.LevelGenerationDatas(nMissionID, kind, variant);
            initLevel(pMissionData, pQelSavelevelData, nMissionID);
            pMissionData.spdFactor = Mission_Spd_Adjustments(nMissionID);
            storeLevel();
        }
        Endless_Mode_DataSel();
        post_Analytics_Missions(nMissionID, Mission.ToString(), pMissionData.nRetryCount);
    }

    /// <summary>Whether a level should become easier. It does after every second failed run, as long as the player has never won it.</summary>
    private static bool ShouldBecomeEasier(QEL_Missions level) => level is { nLevelStarCount: -1, nRetryCount: > 0 } && level.nRetryCount % 2 == 0;

    private void storeLevel() => Save_LevelData(nMissionID, (int)SavingDataType.SDT_LevelInfo, pMissionData, false);

    /// <summary>
    /// Draws the street where a new level begins. In missions to bring something back, the hero starts a little further along this street.
    /// </summary>
    private void initLevel(QEL_Missions level, LevelStore store, int number)
    {
        // Deletes the place of the item from an earlier level with this number, because the new item is somewhere else.
        store.updateTableInfo(number, (int)SavingDataType.SDT_ObjPlacedInfo, []);
        placeStart(level);
    }

    private void placeStart(QEL_Missions level)
    {
        pQelZoneData = selectStartPathInfo(level.nZoneID);
        (level.nStartPathID, level.bTravRev) = (pQelZoneData.nPathID, pQelZoneData.bIsReverse);
        bool bringBack = level.nMissionType == (int)MissionTypes.MT_BringBackHere;
        level.nStartPointID = level.bTravRev ? PlayerObj.pointCount[level.nStartPathID] - (bringBack ? 7 : 3) : bringBack ? 7 : 2;
        (level.nRetryCount, level.nLevelStarCount, level.nLevelScore) = (0, -1, 0);
    }

    // Loads a lesson. The robber is always placed as the lesson requires, even if a level has been stored.
    private void loadLesson()
    {
        pQelZoneData = new(nTutorialStartPath[nMissionID], false);
        pMissionData = Lesson.Level(nMissionID, nTutorialAIindex[nMissionID], pQelZoneData, PlayerObj.pointCount[pQelZoneData.nPathID]);
        switch (nMissionID)
        {
            case Lesson.Chase:
                player.LookAt(heroinePosition);
                QEL_GameView.nBottleTypeIndex = 0;
                break;
            case Lesson.Throw: QEL_GameView.nBottleTypeIndex = 0; break;
            case Lesson.Kick: QEL_GameView.nBallTypeIndex = 1; break;
            case Lesson.CatchAlone:
                applyStartPlace();
                placeRobber();
                break;
        }

        if (findStoredLevel(nMissionID) is { } known) pMissionData = known;
        else storeLevel();
        post_Analytics_Missions(nMissionID, "Demo", pMissionData.nRetryCount);
    }
}
