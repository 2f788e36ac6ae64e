using System.Numerics;
using Engine;
using static Game.MissionTypes;

namespace Game;

// Checks in each frame whether a mission is won or lost.
public sealed partial class QEL_Hero
{
    private const double TimeWarningSeconds = 3, MinSecondsToHeroine = 10;
    private const float DistanceWarningMetres = 30, HeroineReach = 1.5f, SizeOfItemInHand = 25;
    private const float GateDistanceFromEnd = 1, MinDistanceToGate = 5, MinStreetLengthForGate = 10;

    private MissionProgress Progress => new(
        nCollectedItemCount, nNoOfCollectionObjHeroCrossed, nNoOfChallengeObjHeroMissed, nCollectedMultipleItemCount, nNoOfMulitpleCollObjHeroCrossed,
        SecondsRun, PlayerObj.fTotDistTraveled * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER);

    /// <summary>
    /// Whether the player has made all hits that the mission asks for. A ball or bottle that is
    /// still flying may hit too, so the mission ends after that. It can't be lost in the meantime.
    /// </summary>
    internal bool HasHitEnough =>
        OnMission && (Mission == MT_Challenges || InLesson && nMissionID is Lesson.Throw or Lesson.Kick)
            && nCollectedItemCount >= pMissionData.nTargetCount;

    public void MissionCompletionChecking()
    {
        if (!bMissionManualEnding) manualMissionEnding();
        if (bGameOver) return;

        bool won = Mission switch
        {
            MT_WordFinding => hasFoundWord(),
            MT_BringBackHere => hasBroughtItemBack(),
            _ => HasHitEnough ? !bkickObjFly && !bPickdObjCanThrow : Mission != MT_Challenges && MissionGoal.IsReached(pMissionData, Progress),
        };
        if (won) setData_MissionCompleted();
    }

    private bool hasFoundWord()
    {
        bool found = pCharArray.Length > 0 && Array.TrueForAll(pCharArray, static letter => letter.isEnable);
        EnergyMeterCalcHero();
        return found && !bGameOver;
    }

    // ---- Missions in which the hero brings a lost item back

    private bool hasBroughtItemBack()
    {
        if (bHasPicked_BBitem && BB_CollectionItem is { IsDestroyed: false } item)
        {
            item.Position = Hero_HandWristPos!.Position;
            item.Rotation = player.Rotation;
            item.LocalScale = new(SizeOfItemInHand);
        }
        bool back = Heroine is { IsDestroyed: false } heroine && SecondsRun > MinSecondsToHeroine && hasReachedHeroine(heroine);
        if (back) QEL_GameView.show(BB_CollectionItem, false);
        display_BringBackHereMap();
        EnergyMeterCalcHero();
        return back && !bGameOver;
    }

    /// <summary>Shows the woman who has lost the item when the hero comes back to her street with it. Returns whether he has reached her.</summary>
    private bool hasReachedHeroine(SceneObject heroine)
    {
        int home = PlayerObj.nGameStrtPath;
        heroine.IsActive = bHasPicked_BBitem && (PlayerObj.currentPathIndex == home || PlayerObj.nAdjPIDs.Contains(home));
        if (!heroine.IsActive) return false;
        heroine.LookAt(player.Position with { Y = heroine.Position.Y });
        return Vector3.Distance(heroine.Position, player.Position) < HeroineReach;
    }

    // ---- The mission is lost

    /// <summary>Updates the time that is left, and ends the run if the mission can't be won any more.</summary>
    public void manualMissionEnding()
    {
        if (IsCatchInProgress || HasHitEnough) return;

        MissionProgress now = Progress;
        double allowed = Mission == MT_WordFinding ? dLiftTime_of_WordFindingMode : dLifeTime_of_BringBackMode;
        if (Mission == MT_WordFinding) nTimeLeft_in_WordFindingMode = MissionGoal.SecondsLeft(allowed, now);
        if (Mission == MT_BringBackHere) nTimeLeft_in_BringBackMode = MissionGoal.SecondsLeft(allowed, now);
        warnNearLimit(now);
        bool hurries = InLesson && nMissionID > Lesson.Chase; // the very first lesson has no time limit
        MissionLoss loss = MissionGoal.Loss(
            pMissionData, hurries, allowed, now, QEL_Constants.fMissionItemMissingProb, QEL_Constants.fChallengeItemCrossedProb);
        switch (loss)
        {
            case MissionLoss.AtGate:
                loseAtGate();
                break;
            case MissionLoss.TimeUp:
                loseWithMessage(QEL_Constants.TimeUp);
                break;
            case MissionLoss.TooFar:
                loseWithMessage(QEL_Constants.DistanceExceed);
                break;
        }
    }

    /// <summary>Shows a warning shortly before the time or distance of a catching mission ends.</summary>
    private void warnNearLimit(in MissionProgress now)
    {
        if (Mission != MT_Catching || QEL_GameView.bCatchMode_End) return;
        bool soon = (CatchingModeTypes)pMissionData.nCatchingInnerItemType switch
        {
            CatchingModeTypes.CT_Time => now.Seconds > pMissionData.nTargetCount - TimeWarningSeconds,
            CatchingModeTypes.CT_Dist => now.Metres > pMissionData.nTargetCount - DistanceWarningMetres,
            _ => false,
        };
        if (!soon) return;
        QEL_GameView.bCatchMode_End = true;
        QEL_GameView.fCatchMode_StartTime = Now;
    }

    /// <summary>Ends the run without a fall, and shows a message with the reason.</summary>
    private void loseWithMessage(string reason)
    {
        QEL_GameView.sAlertText = reason;
        setMissionFailedInCatchMode();
    }

    /// <summary>Ends the run without a fall: the hero stops and looks sad.</summary>
    public void setMissionFailedInCatchMode()
    {
        lose(byRules: true);
        if (!bLevelUp) // a hero who has just caught a robber doesn't look sad
        {
            State = Human_Animation_Types.Human_Anim_Looser;
            BodyAnimator.Play("looser", 0, 0.3f);
        }
        AdjustShadowPosition(); // the hero may have been sliding
        if (!Racing) QEL_GameView.bOutOfEnergyTextAlert = true;
        if (PlayerObj.nEnergyMeter > 0) PlayerObj.DestroyAllTypesofObjects(true, false);
        dropHeldObject();
        splPower_Hide();
        QEL_GameView.show(QEL_GameView.DistanceExceedCanvas, true);
        QEL_ObjPlacing.HideSingleLaneObstacles();
    }

    // ---- The mission is won

    public void setData_MissionCompleted()
    {
        win();
        State = Human_Animation_Types.Human_Anim_MissionSucces;
        cheer(withRobber: false);
        QEL_GameView.nArrowAnimType = -1;
        PlayerObj.DestroyAllTypesofObjects(true, false);
        ReducingPlayerAlphaWhileUsingUseKey(true);
        QEL_GameView.show(Hero_Shadow, false);
    }

    // ---- The gate at which a lost mission ends

    /// <summary>Closes the street ahead of the hero with a gate, if there is room for it. Otherwise the next street gets the gate.</summary>
    public void createEndingWall()
    {
        QEL_PathInfo p = PlayerObj;
        int street = p.currentPathIndex;
        float length = p.pathLength[street], run = p.fDistFrmStrtPnt;
        if (IsChase || Mission == MT_Catching || run < 0.5f || PartialObjPlacement_curStep != 0 || length <= MinStreetLengthForGate) return;

        float gateDistance = p.InAlley ? (int)(length - 2) : length - GateDistanceFromEnd;
        bool mayStandEarlier = !p.InAlley && !InLesson;
        if (mayStandEarlier) gateDistance = Math.Min(gateDistance, Math.Max(QEL_Constants.nDistBtwHero_MissionEndGate, run + MinDistanceToGate));
        if (gateDistance < run + MinDistanceToGate) return;

        SceneObject gate = (p.InAlley ? QEL_ObjPlacing.SL_EndWall : QEL_ObjPlacing.EndWall).Copy();
        float aside = p.InAlley ? 0.35f : 0.4f;
        Vector3 place = On(gateDistance), before = On(gateDistance - 0.5f);
        gate.Position = place;
        gate.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, QEL_PathInfo.findRotation(place, before).Z);
        gate.Tag = QEL_Constants.Tag_MissionFailedGate;
        gate.Name = "EndGate";
        gate.IsActive = true;
        if (p.InAlley) singleLane_missionEndWall = gate;
        else missionEndWall = gate;

        Vector3 On(float distance) =>
            p.bTraverseReverse ? p.findPos(street, length - distance, -aside) : p.findPos(street, distance, aside);
    }
}
