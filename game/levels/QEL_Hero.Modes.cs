using System.Numerics;
using static Game.QEL_Constants;

namespace Game;

// Sets up each kind of mission: the robber, energy and speed.
public sealed partial class QEL_Hero
{
    private const float SecondsToBringBack = 180;
    private const int FailuresUntilEasier = 5; // after this many failed runs there are many more balls and bottles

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
        Vector3 place = IsBringBackLesson ? placeLessonItem() : placeOfItem();
        if (!IsBringBackLesson) startAtOwnSpeed();
        BringBackItem_instantiation(pMissionData.nBringBackItemInnerType, place);
        (dLifeTime_of_BringBackMode, nTimeLeft_in_BringBackMode) = (SecondsToBringBack, (int)SecondsToBringBack);
        fillEnergies(robber: false);
        QEL_GameView.bBringBackDemoTapToContinueAlert = QEL_GameView.bBringBackAlert = false;
        applyRemoteSpeed();
    }

    private Vector3 placeLessonItem()
    {
        const int start = 22, startPoint = 5, street = 7;
        const float distance = 10;

        (pMissionData.nStartPathID, pMissionData.nStartPointID, pMissionData.bTravRev) = (start, startPoint, false);
        applyStartPlace();
        setRunSpeed(2.75f);
        Vector3 place = PlayerObj.findPos(street, distance, 0);
        PlayerObj.pObj.missionObj_PlacedDetails.Add(new()
        {
            objPlaceType = 1, nPathId = street, fDistFrmStrtPnt = distance, ObjPos = place, objID = -1, objType = -1, objName = "null",
            fLength = 0.5f, fWidth = 0.25f, fHeight = 0.35f, fHeight1 = 0.25f, fObjPlacedTime = Now, fLifeTime = 5, fMinDstBwObj = 2,
        });
        return place;
    }

    // Returns the place of the item to bring back. It is the same as the last time, unless the level has just been made easier.
    private Vector3 placeOfItem()
    {
        const int type = (int)SavingDataType.SDT_ObjPlacedInfo;
        bool daily = InDailyChallenge || Racing;
        QEL_Objects placed = PlayerObj.pObj;
        if (!ShouldBecomeEasier(pMissionData)
            && (daily ? retrive_Saved_DailyChallenge_ObjPlacedInfos(nMissionID, type) : retrive_Saved_MissionObjPlacedInfos(nMissionID, type)) is [var first, ..] known)
        {
            placed.missionObj_PlacedDetails = known;
            return first.ObjPos;
        }
        QEL_PathInfo p = PlayerObj;
        Vector3 place = p.findPos_Based_AbsoluteDist(p.nGameStrtPath, p.nGameStrtPoint, p.bTraverseReverse, pMissionData.fBringBackitem_AbsDistfrmStrt);
        if (place == Vector3.Zero) place = p.bringBackHere_DataSel(p.nGameStrtPath);
        if (daily) Save_DailyChallenge_ObjPlacedInfo(nMissionID, type, placed.missionObj_PlacedDetails);
        else Save_MissionObjPlacedInfo(nMissionID, type, placed.missionObj_PlacedDetails);
        return place;
    }

    // ---- The robber

    private void placeRobber()
    {
        bool present = QEL_AIPlayer.AI_Player is { IsDestroyed: false };
        (int street, int point) = (PlayerObj.nGameStrtPath, PlayerObj.nGameStrtPoint);
        if (bRestart && QEL_AIPlayer.AI_PlayerObj is { } robber) (street, point) = (robber.nGameStrtPath, robber.nGameStrtPoint);
        else point += (InLesson, pQelZoneData.bIsReverse) switch { (true, false) => 2, (true, true) => -3, (false, false) => 4, (false, true) => -4 };

        if (present && (bRestart || nAIPlayerIndex == pMissionData.nAIplayerIdx)) QEL_AIPlayer.AI_player_Restart(street, point);
        else AIPlayerSelection(pMissionData.nAIplayerIdx, street, point);
    }

    // ---- Energy and speed

    private void fillEnergies(bool robber)
    {
        QEL_GameView.nHealth_hero = fill(PlayerObj, pMissionData.HeroStartEnergy);
        if (robber) QEL_GameView.nHelath_Enemy = fill(QEL_AIPlayer.AI_PlayerObj, pMissionData.EnemyStartEnergy);

        static float fill(QEL_PathInfo? runner, int percent)
        {
            float energy = percent / 100f;
            if (runner is not null) runner.nEnergyMeter = runner.nEnergyMeterPrev = runner.nEnergyMeterNext = energy;
            return energy;
        }
    }

    // Slows the hero down after failed runs. In a race all players have the same speed.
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
