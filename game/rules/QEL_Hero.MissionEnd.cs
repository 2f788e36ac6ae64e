using System.Numerics;
using Engine;
using static Game.MissionTypes;

namespace Game;

// Checks in each frame whether a mission is won or lost.
public sealed partial class QEL_Hero
{
    private const double TimeWarningSeconds = 3, MinSecondsToHeroine = 10;
    private const float DistanceWarningMeters = 30, MaxDistanceToHeroine = 1.5f, HeldItemScale = 25;
    private const float GateDistanceFromEnd = 1, MinDistanceToGate = 5, MinStreetLengthForGate = 10;

    private MissionProgress MissionProgress => new(
        nCollectedItemCount, nNoOfCollectionObjHeroCrossed, nNoOfChallengeObjHeroMissed, nCollectedMultipleItemCount, nNoOfMulitpleCollObjHeroCrossed,
        SecondsRun, PlayerObj.fTotDistTraveled * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER);

    /// <summary>
    /// Whether the player has made all hits that the mission asks for. The mission can't be lost any more, and ends when no ball or bottle is flying,
    /// because a flying one may hit too.
    /// </summary>
    internal bool HasHitEnough =>
        IsInMission && (CurrentMissionType == MT_Challenges || IsInLesson && nMissionID is Lesson.ThrowIndex or Lesson.KickIndex)
            && nCollectedItemCount >= pMissionData.nTargetCount;

    public void MissionCompletionChecking()
    {
        if (!bMissionManualEnding) manualMissionEnding();
        if (bGameOver) return;

        bool isWon = CurrentMissionType switch
        {
            MT_WordFinding => TryFinishWordMission(),
            MT_BringBackHere => TryFinishBringBackMission(),
            _ when HasHitEnough => !bkickObjFly && !bPickdObjCanThrow,
            MT_Challenges => false,
            _ => MissionGoal.IsTargetReached(pMissionData, MissionProgress),
        };
        if (isWon) setData_MissionCompleted();
    }

    /// <summary>Updates the hero's energy, and returns whether the word is complete.</summary>
    private bool TryFinishWordMission()
    {
        bool isComplete = pCharArray.Length > 0 && Array.TrueForAll(pCharArray, static letter => letter.isEnable);
        EnergyMeterCalcHero();
        return isComplete && !bGameOver;
    }

    // ---- Missions in which the hero brings a lost item back

    /// <summary>Updates the item in the hero's hand, the small map and his energy, and returns whether he has brought the item back.</summary>
    private bool TryFinishBringBackMission()
    {
        if (bHasPicked_BBitem && BB_CollectionItem is { IsDestroyed: false } item)
        {
            item.Position = Hero_HandWristPos!.Position;
            item.Rotation = player.Rotation;
            item.LocalScale = new(HeldItemScale);
        }
        bool isBroughtBack = Heroine is { IsDestroyed: false } heroine && SecondsRun > MinSecondsToHeroine && TryReachHeroine(heroine);
        if (isBroughtBack) QEL_GameView.SetVisible(BB_CollectionItem, false);
        display_BringBackHereMap();
        EnergyMeterCalcHero();
        return isBroughtBack && !bGameOver;
    }

    /// <summary>Shows the owner of the lost item when the hero brings it back. Returns whether he has reached her.</summary>
    private bool TryReachHeroine(SceneObject heroine)
    {
        int startStreetIndex = PlayerObj.nGameStrtPath;
        heroine.IsActive = bHasPicked_BBitem && (PlayerObj.currentPathIndex == startStreetIndex || PlayerObj.nAdjPIDs.Contains(startStreetIndex));
        if (!heroine.IsActive) return false;
        heroine.LookAt(player.Position with { Y = heroine.Position.Y });
        return Vector3.Distance(heroine.Position, player.Position) < MaxDistanceToHeroine;
    }

    // ---- The mission is lost

    /// <summary>Updates the time that is left, and ends the run if the mission can't be won any more.</summary>
    public void manualMissionEnding()
    {
        if (IsCatchInProgress || HasHitEnough) return;

        MissionProgress progress = MissionProgress;
        double timeLimitSeconds = CurrentMissionType == MT_WordFinding ? dLiftTime_of_WordFindingMode : dLifeTime_of_BringBackMode;
        if (CurrentMissionType == MT_WordFinding) nTimeLeft_in_WordFindingMode = MissionGoal.GetSecondsLeft(timeLimitSeconds, progress);
        if (CurrentMissionType == MT_BringBackHere) nTimeLeft_in_BringBackMode = MissionGoal.GetSecondsLeft(timeLimitSeconds, progress);
        WarnNearMissionLimit(progress);
        bool hasLessonTimeLimit = IsInLesson && nMissionID > Lesson.ChaseIndex; // the very first lesson has no time limit
        MissionLoss loss = MissionGoal.GetLoss(
            pMissionData, hasLessonTimeLimit, timeLimitSeconds, progress, QEL_Constants.fMissionItemMissingProb, QEL_Constants.fChallengeItemCrossedProb);
        switch (loss)
        {
            case MissionLoss.AtGate:
                LoseAtNextGate();
                break;
            case MissionLoss.TimeUp:
                LoseRunWithMessage(QEL_Constants.TimeUp);
                break;
            case MissionLoss.TooFar:
                LoseRunWithMessage(QEL_Constants.DistanceExceed);
                break;
        }
    }

    /// <summary>Shows a warning shortly before the time or distance limit of a catching mission.</summary>
    private void WarnNearMissionLimit(in MissionProgress progress)
    {
        if (CurrentMissionType != MT_Catching || QEL_GameView.bCatchMode_End) return;
        bool isLimitNear = (CatchingModeTypes)pMissionData.nCatchingInnerItemType switch
        {
            CatchingModeTypes.CT_Time => progress.SecondsRun > pMissionData.nTargetCount - TimeWarningSeconds,
            CatchingModeTypes.CT_Dist => progress.MetersRun > pMissionData.nTargetCount - DistanceWarningMeters,
            _ => false,
        };
        if (!isLimitNear) return;
        QEL_GameView.bCatchMode_End = true;
        QEL_GameView.fCatchMode_StartTime = GameTime;
    }

    /// <summary>Ends the run without a fall, and shows a message with the reason.</summary>
    private void LoseRunWithMessage(string reason)
    {
        QEL_GameView.sAlertText = reason;
        setMissionFailedInCatchMode();
    }

    /// <summary>Ends the run without a fall: the hero stops and looks sad.</summary>
    public void setMissionFailedInCatchMode()
    {
        LoseRun(forbidsRevive: true);
        if (!bLevelUp) // a hero who has just caught a robber doesn't look sad
        {
            AnimationState = Human_Animation_Types.Human_Anim_Looser;
            BodyAnimator.Play("looser", 0, 0.3f);
        }
        AdjustShadowPosition(); // the hero may have been sliding
        if (!IsInRace) QEL_GameView.bOutOfEnergyTextAlert = true;
        if (PlayerObj.nEnergyMeter > 0) PlayerObj.DestroyAllTypesofObjects(true, false);
        DropHeldObject();
        splPower_Hide();
        QEL_GameView.SetVisible(QEL_GameView.DistanceExceedCanvas, true);
        QEL_ObjPlacing.HideSingleLaneObstacles();
    }

    // ---- The mission is won

    public void setData_MissionCompleted()
    {
        WinMission();
        AnimationState = Human_Animation_Types.Human_Anim_MissionSucces;
        PlayCheerAnimation(holdsRobber: false);
        QEL_GameView.RequestedGesture = LessonGesture.None;
        PlayerObj.DestroyAllTypesofObjects(true, false);
        ReducingPlayerAlphaWhileUsingUseKey(true);
        QEL_GameView.SetVisible(Hero_Shadow, false);
    }

    // ---- The gate at which a lost mission ends

    /// <summary>Closes the street ahead of the hero with a gate. If there is no room for it, the next street gets the gate.</summary>
    public void createEndingWall()
    {
        QEL_PathInfo heroPath = PlayerObj;
        int streetIndex = heroPath.currentPathIndex;
        float streetLength = heroPath.pathLength[streetIndex], heroDistance = heroPath.fDistFrmStrtPnt;
        if (IsInChase || CurrentMissionType == MT_Catching) return;
        if (heroDistance < 0.5f || PartialObjPlacement_curStep != 0 || streetLength <= MinStreetLengthForGate) return;

        float gateDistance = heroPath.IsInAlley ? (int)(streetLength - 2) : streetLength - GateDistanceFromEnd;
        bool mayStandEarlier = !heroPath.IsInAlley && !IsInLesson;
        if (mayStandEarlier) gateDistance = Math.Min(gateDistance, Math.Max(QEL_Constants.nDistBtwHero_MissionEndGate, heroDistance + MinDistanceToGate));
        if (gateDistance < heroDistance + MinDistanceToGate) return;

        float gateOffset = heroPath.IsInAlley ? 0.35f : 0.4f;
        Vector3 gatePosition = FindPositionOnStreet(gateDistance), positionBeforeGate = FindPositionOnStreet(gateDistance - 0.5f);
        if (heroPath.IsInAlley) singleLane_missionEndWall = CreateGate(QEL_ObjPlacing.SL_EndWall, gatePosition, positionBeforeGate);
        else missionEndWall = CreateGate(QEL_ObjPlacing.EndWall, gatePosition, positionBeforeGate);

        Vector3 FindPositionOnStreet(float distance) =>
            heroPath.bTraverseReverse
                ? heroPath.findPos(streetIndex, streetLength - distance, -gateOffset) : heroPath.findPos(streetIndex, distance, gateOffset);
    }
}
