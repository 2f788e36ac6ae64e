using System.Numerics;
using static Game.QEL_Constants;

namespace Game;

// Prepares a run for each kind of mission: the robber, the energy and the speed.
public sealed partial class QEL_Hero
{
    private const float BringBackTimeLimitSeconds = 180;
    private const int FailuresUntilMoreThrowables = 5; // after this many failed runs, more balls and bottles appear in missions with a time limit

    private void PrepareMissionKind()
    {
        switch (CurrentMissionType)
        {
            case MissionTypes.MT_Collection: PrepareCollectionMission(); break;
            case MissionTypes.MT_Challenges: PrepareChallengeMission(); break;
            case MissionTypes.MT_Catching: PrepareCatchMission(); break;
            case MissionTypes.MT_WordFinding: PrepareWordMission(); break;
            case MissionTypes.MT_BringBackHere: PrepareBringBackMission(); break;
            case MissionTypes.MT_MultipleCollection: PrepareMultipleCollectionMission(); break;
        }
    }

    private void PrepareCollectionMission()
    {
        fMinDistBtwCollectionItems = pMissionData.fMinDistBtwCollectionObj;
        nCollItemPlacingProb = pMissionData.nCollectionItemPlacingProb;
        fMissionItemMissingProb = Math.Max(0, pMissionData.fCollectionItem_MissingProb);
        ApplySpeedFactor();
        SetHeroSpeed((IsCoinMission ? 3.75f : 3.25f) * fDiffSpd_CurVal_Mission);
        ApplyRemoteSpeedChange();
    }

    private void PrepareMultipleCollectionMission()
    {
        fMissionItemMissingProb = Math.Max(0, pMissionData.fCollectionItem_MissingProb);
        ApplySpeedFactor();
        SetHeroSpeed(3.25f * fDiffSpd_CurVal_Mission);
        ApplyRemoteSpeedChange();
    }

    private void PrepareChallengeMission()
    {
        ChooseThrowableKind(nMissionID);
        if (isAIplayerAvailable)
        {
            PlaceRobber();
            if (QEL_AIPlayer.AI_PlayerObj is { } robber) robber.speed = robber.BaseSpeed = pHeroData[nHeroIndex].BaseSpeed;
        }
        fMissionItemMissingProb = Math.Max(0, pMissionData.fCollectionItem_MissingProb);
        fChallengeItemCrossedProb = Math.Max(0, pMissionData.fChallengeCrossedProb);
        ApplySpeedFactor();
        SetStartEnergies(isAIplayerAvailable);
        INITIAL_DISTGAP_BTW_HERO_ENEMY = 3;
    }

    private void ChooseThrowableKind(int levelIndex)
    {
        if (CurrentMissionType != MissionTypes.MT_Challenges) return;
        switch ((ChallengesTypes)pMissionData.nChallengesInnerItemType)
        {
            case ChallengesTypes.CT_Kick: QEL_GameView.nBallTypeIndex = levelIndex % 4; break;
            case ChallengesTypes.CT_Throw: QEL_GameView.nBottleTypeIndex = levelIndex % 7; break;
        }
    }

    private void PrepareCatchMission()
    {
        if (IsInRace) return;

        switch ((CatchingModeTypes)pMissionData.nCatchingInnerItemType)
        {
            case CatchingModeTypes.CT_Time:
                fMission_Spd_Multiplier = 1.05f;
                if (pMissionData.nRetryCount >= FailuresUntilMoreThrowables) pMissionData.nKickThrowAdjVal = 3;
                break;
            case CatchingModeTypes.CT_Dist:
                fMission_Spd_Multiplier = pMissionData.nStaticObjEnablingInPathVal < 1 ? 1.08f : 1.12f;
                break;
            case CatchingModeTypes.CT_Energy:
                fMission_Spd_Multiplier = 1.1f;
                break;
        }
        if (!bRestart || isAIplayerAvailable) PlaceRobber();
        ApplySpeedFactor();
        SetStartEnergies(includesRobber: true);
    }

    private void PrepareWordMission()
    {
        fWF_OriginalCharPlacedTime = GameTime;
        pCharArray = WordLetters.CreateLetters(pMissionData.WordTobeFind, IsInRace);
        if (IsInRace) return;

        nTimeLeft_in_WordFindingMode = WordLetters.GetTimeLimitSeconds(pMissionData.WordTobeFind);
        dLiftTime_of_WordFindingMode = nTimeLeft_in_WordFindingMode;
        SetStartEnergies(includesRobber: false);
        ApplyCharacterSpeed();
        ApplyRemoteSpeedChange();
    }

    private void PrepareBringBackMission()
    {
        PlayerObj.pObj.missionObj_PlacedDetails.Clear();
        Vector3 itemPosition = IsBringBackLesson ? PrepareBringBackLesson() : FindLostItemPosition();
        if (!IsBringBackLesson) ApplyCharacterSpeed();
        BringBackItem_instantiation(pMissionData.nBringBackItemInnerType, itemPosition);
        dLifeTime_of_BringBackMode = BringBackTimeLimitSeconds;
        nTimeLeft_in_BringBackMode = (int)BringBackTimeLimitSeconds;
        SetStartEnergies(includesRobber: false);
        QEL_GameView.bBringBackDemoTapToContinueAlert = QEL_GameView.bBringBackAlert = false;
        ApplyRemoteSpeedChange();
    }

    // Prepares the level that explains how to bring something back. Returns the position of the lost item.
    private Vector3 PrepareBringBackLesson()
    {
        const int startStreetIndex = 22, startWaypointIndex = 5, itemStreetIndex = 7;
        const float itemDistance = 10;

        pMissionData.nStartPathID = startStreetIndex;
        pMissionData.nStartPointID = startWaypointIndex;
        pMissionData.bTravRev = false;
        ApplyStartPosition();
        SetHeroSpeed(2.75f);
        Vector3 position = PlayerObj.findPos(itemStreetIndex, itemDistance, 0);
        PlayerObj.pObj.missionObj_PlacedDetails.Add(new ItemDefinition(0.5f, 0.25f, 0.35f, 0.25f, MinLifetimeSeconds: 5, MinGap: 2).CreateStreetObject(
            itemStreetIndex, itemDistance, 0, (position, default), objectId: -1, GameTime));
        return position;
    }

    // Returns the position of the lost item. It stays the same in each run, until the level becomes easier.
    private Vector3 FindLostItemPosition()
    {
        const int dataType = (int)SavingDataType.SDT_ObjPlacedInfo;
        bool usesChallengeStore = IsInDailyChallenge || IsInRace;
        QEL_Objects placedObjects = PlayerObj.pObj;
        if (!ShouldBecomeEasier(pMissionData))
        {
            List<QEL_ObjInfo>? stored = usesChallengeStore
                ? retrive_Saved_DailyChallenge_ObjPlacedInfos(nMissionID, dataType)
                : retrive_Saved_MissionObjPlacedInfos(nMissionID, dataType);
            if (stored is [var item, ..])
            {
                placedObjects.missionObj_PlacedDetails = stored;
                return item.ObjPos;
            }
        }

        QEL_PathInfo heroPath = PlayerObj;
        Vector3 position = heroPath.findPos_Based_AbsoluteDist(
            heroPath.nGameStrtPath, heroPath.nGameStrtPoint, heroPath.bTraverseReverse, pMissionData.fBringBackitem_AbsDistfrmStrt);
        if (position == Vector3.Zero) position = heroPath.bringBackHere_DataSel(heroPath.nGameStrtPath);
        if (usesChallengeStore) Save_DailyChallenge_ObjPlacedInfo(nMissionID, dataType, placedObjects.missionObj_PlacedDetails);
        else Save_MissionObjPlacedInfo(nMissionID, dataType, placedObjects.missionObj_PlacedDetails);
        return position;
    }

    // ---- The robber

    // Places the robber ahead of the hero. If a run is restarted, the robber starts at the same place as before.
    private void PlaceRobber()
    {
        int streetIndex = PlayerObj.nGameStrtPath, waypointIndex = PlayerObj.nGameStrtPoint;
        if (bRestart && QEL_AIPlayer.AI_PlayerObj is { } robber)
        {
            streetIndex = robber.nGameStrtPath;
            waypointIndex = robber.nGameStrtPoint;
        }
        else waypointIndex += (IsInLesson, pQelZoneData.bIsReverse) switch { (true, false) => 2, (true, true) => -3, (false, false) => 4, (false, true) => -4 };

        bool robberExists = QEL_AIPlayer.AI_Player is { IsDestroyed: false };
        if (robberExists && (bRestart || nAIPlayerIndex == pMissionData.nAIplayerIdx)) QEL_AIPlayer.AI_player_Restart(streetIndex, waypointIndex);
        else AIPlayerSelection(pMissionData.nAIplayerIdx, streetIndex, waypointIndex);
    }

    // ---- Energy and speed

    private void SetStartEnergies(bool includesRobber)
    {
        QEL_GameView.nHealth_hero = SetRunnerEnergy(PlayerObj, pMissionData.HeroStartEnergy);
        if (includesRobber) QEL_GameView.nHelath_Enemy = SetRunnerEnergy(QEL_AIPlayer.AI_PlayerObj, pMissionData.EnemyStartEnergy);

        static float SetRunnerEnergy(QEL_PathInfo? runner, int percent)
        {
            float energy = percent / 100f;
            if (runner is not null) runner.nEnergyMeter = runner.nEnergyMeterPrev = runner.nEnergyMeterNext = energy;
            return energy;
        }
    }

    // Sets the factor for the hero's speed, which is lower after failed runs. In races, all players have the same speed.
    private void ApplySpeedFactor()
    {
        if (!IsInRace) fDiffSpd_CurVal_Mission = Mission_Spd_Adjustments_DecOnRetry(pMissionData.nRetryCount, pMissionData.spdFactor);
    }

    private void ApplyCharacterSpeed()
    {
        ApplySpeedFactor();
        SetHeroSpeed(PlayerObj.BaseSpeed * fDiffSpd_CurVal_Mission * fMission_Spd_Multiplier);
    }
}
