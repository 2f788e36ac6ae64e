using System.Numerics;
using static Game.QEL_Constants;

namespace Game;

// Prepares a run for each kind of mission: the robber, the energy and the speed.
public sealed partial class QEL_Hero
{
    private const float SecondsToBringBack = 180;
    private const int FailuresUntilEasier = 5; // after this many failed runs, more balls and bottles appear in missions with a time limit

    private void setUpMissionKind()
    {
        switch (Mission)
        {
            case MissionTypes.MT_Collection: setUpCollection(); break;
            case MissionTypes.MT_Challenges: setUpChallenge(); break;
            case MissionTypes.MT_Catching: setUpCatching(); break;
            case MissionTypes.MT_WordFinding: setUpWord(); break;
            case MissionTypes.MT_BringBackHere: setUpBringBack(); break;
            case MissionTypes.MT_MultipleCollection: setUpItems(); break;
        }
    }

    private void setUpCollection()
    {
        fMinDistBtwCollectionItems = pMissionData.fMinDistBtwCollectionObj;
        nCollItemPlacingProb = pMissionData.nCollectionItemPlacingProb;
        fMissionItemMissingProb = Math.Max(0, pMissionData.fCollectionItem_MissingProb);
        slowDownAfterFailures();
        setRunSpeed((CollectsCoins ? 3.75f : 3.25f) * fDiffSpd_CurVal_Mission);
        applyRemoteSpeed();
    }

    private void setUpItems()
    {
        fMissionItemMissingProb = Math.Max(0, pMissionData.fCollectionItem_MissingProb);
        slowDownAfterFailures();
        setRunSpeed(3.25f * fDiffSpd_CurVal_Mission);
        applyRemoteSpeed();
    }

    private void setUpChallenge()
    {
        chooseThrowable(nMissionID);
        if (isAIplayerAvailable)
        {
            placeRobber();
            if (QEL_AIPlayer.AI_PlayerObj is { } robber) robber.speed = robber.BaseSpeed = pHeroData[nHeroIndex].BaseSpeed;
        }
        fMissionItemMissingProb = Math.Max(0, pMissionData.fCollectionItem_MissingProb);
        fChallengeItemCrossedProb = Math.Max(0, pMissionData.fChallengeCrossedProb);
        slowDownAfterFailures();
        fillEnergies(isAIplayerAvailable);
        INITIAL_DISTGAP_BTW_HERO_ENEMY = 3;
    }

    private void chooseThrowable(int number)
    {
        if (Mission != MissionTypes.MT_Challenges) return;
        switch ((ChallengesTypes)pMissionData.nChallengesInnerItemType)
        {
            case ChallengesTypes.CT_Kick: QEL_GameView.nBallTypeIndex = number % 4; break;
            case ChallengesTypes.CT_Throw: QEL_GameView.nBottleTypeIndex = number % 7; break;
        }
    }

    private void setUpCatching()
    {
        if (Racing) return;

        switch ((CatchingModeTypes)pMissionData.nCatchingInnerItemType)
        {
            case CatchingModeTypes.CT_Time:
                fMission_Spd_Multiplier = 1.05f;
                if (pMissionData.nRetryCount >= FailuresUntilEasier) pMissionData.nKickThrowAdjVal = 3;
                break;
            case CatchingModeTypes.CT_Dist:
                fMission_Spd_Multiplier = pMissionData.nStaticObjEnablingInPathVal < 1 ? 1.08f : 1.12f;
                break;
            case CatchingModeTypes.CT_Energy:
                fMission_Spd_Multiplier = 1.1f;
                break;
        }
        if (!bRestart || isAIplayerAvailable) placeRobber();
        slowDownAfterFailures();
        fillEnergies(robber: true);
    }

    private void setUpWord()
    {
        fWF_OriginalCharPlacedTime = Now;
        pCharArray = WordLetters.CreateLetters(pMissionData.WordTobeFind, Racing);
        if (Racing) return;

        nTimeLeft_in_WordFindingMode = WordLetters.TimeLimit(pMissionData.WordTobeFind);
        dLiftTime_of_WordFindingMode = nTimeLeft_in_WordFindingMode;
        fillEnergies(robber: false);
        startAtOwnSpeed();
        applyRemoteSpeed();
    }

    private void setUpBringBack()
    {
        PlayerObj.pObj.missionObj_PlacedDetails.Clear();
        Vector3 itemPosition = IsBringBackLesson ? placeLessonItem() : placeOfItem();
        if (!IsBringBackLesson) startAtOwnSpeed();
        BringBackItem_instantiation(pMissionData.nBringBackItemInnerType, itemPosition);
        dLifeTime_of_BringBackMode = SecondsToBringBack;
        nTimeLeft_in_BringBackMode = (int)SecondsToBringBack;
        fillEnergies(robber: false);
        QEL_GameView.bBringBackDemoTapToContinueAlert = QEL_GameView.bBringBackAlert = false;
        applyRemoteSpeed();
    }

    // Sets the start of the level that explains how to bring something back, and returns the position of its item.
    private Vector3 placeLessonItem()
    {
        const int startStreet = 22, startWaypoint = 5, itemStreet = 7;
        const float itemDistance = 10;

        pMissionData.nStartPathID = startStreet;
        pMissionData.nStartPointID = startWaypoint;
        pMissionData.bTravRev = false;
        applyStartPlace();
        setRunSpeed(2.75f);
        Vector3 position = PlayerObj.findPos(itemStreet, itemDistance, 0);
        PlayerObj.pObj.missionObj_PlacedDetails.Add(new()
        {
            objPlaceType = 1, nPathId = itemStreet, fDistFrmStrtPnt = itemDistance, ObjPos = position, objID = -1, objType = -1, objName = "null",
            fLength = 0.5f, fWidth = 0.25f, fHeight = 0.35f, fHeight1 = 0.25f, fObjPlacedTime = Now, fLifeTime = 5, fMinDstBwObj = 2,
        });
        return position;
    }

    // Returns the position of the item that the hero has to bring back. It is the same as in the
    // last run of this level, unless the level has just been made easier.
    private Vector3 placeOfItem()
    {
        const int dataType = (int)SavingDataType.SDT_ObjPlacedInfo;
        bool isDailyChallenge = InDailyChallenge || Racing;
        QEL_Objects objects = PlayerObj.pObj;
        if (!ShouldBecomeEasier(pMissionData))
        {
            List<QEL_ObjInfo>? stored = isDailyChallenge
                ? retrive_Saved_DailyChallenge_ObjPlacedInfos(nMissionID, dataType)
                : retrive_Saved_MissionObjPlacedInfos(nMissionID, dataType);
            if (stored is [var item, ..])
            {
                objects.missionObj_PlacedDetails = stored;
                return item.ObjPos;
            }
        }

        QEL_PathInfo p = PlayerObj;
        Vector3 position = p.findPos_Based_AbsoluteDist(p.nGameStrtPath, p.nGameStrtPoint, p.bTraverseReverse, pMissionData.fBringBackitem_AbsDistfrmStrt);
        if (position == Vector3.Zero) position = p.bringBackHere_DataSel(p.nGameStrtPath);
        if (isDailyChallenge) Save_DailyChallenge_ObjPlacedInfo(nMissionID, dataType, objects.missionObj_PlacedDetails);
        else Save_MissionObjPlacedInfo(nMissionID, dataType, objects.missionObj_PlacedDetails);
        return position;
    }

    // ---- The robber

    // Places the robber a few waypoints ahead of the hero. If the same run is started again, he starts where he started before.
    private void placeRobber()
    {
        int street = PlayerObj.nGameStrtPath, waypoint = PlayerObj.nGameStrtPoint;
        if (bRestart && QEL_AIPlayer.AI_PlayerObj is { } robber)
        {
            street = robber.nGameStrtPath;
            waypoint = robber.nGameStrtPoint;
        }
        else waypoint += (InLesson, pQelZoneData.bIsReverse) switch { (true, false) => 2, (true, true) => -3, (false, false) => 4, (false, true) => -4 };

        bool robberExists = QEL_AIPlayer.AI_Player is { IsDestroyed: false };
        if (robberExists && (bRestart || nAIPlayerIndex == pMissionData.nAIplayerIdx)) QEL_AIPlayer.AI_player_Restart(street, waypoint);
        else AIPlayerSelection(pMissionData.nAIplayerIdx, street, waypoint);
    }

    // ---- Energy and speed

    private void fillEnergies(bool robber)
    {
        QEL_GameView.nHealth_hero = setEnergy(PlayerObj, pMissionData.HeroStartEnergy);
        if (robber) QEL_GameView.nHelath_Enemy = setEnergy(QEL_AIPlayer.AI_PlayerObj, pMissionData.EnemyStartEnergy);

        static float setEnergy(QEL_PathInfo? runner, int percent)
        {
            float energy = percent / 100f;
            if (runner is not null) runner.nEnergyMeter = runner.nEnergyMeterPrev = runner.nEnergyMeterNext = energy;
            return energy;
        }
    }

    // Chooses the factor for the hero's speed. It is lower after failed runs, except in races, where all players have the same speed.
    private void slowDownAfterFailures()
    {
        if (!Racing) fDiffSpd_CurVal_Mission = Mission_Spd_Adjustments_DecOnRetry(pMissionData.nRetryCount, pMissionData.spdFactor);
    }

    private void startAtOwnSpeed()
    {
        slowDownAfterFailures();
        setRunSpeed(PlayerObj.BaseSpeed * fDiffSpd_CurVal_Mission * fMission_Spd_Multiplier);
    }
}
