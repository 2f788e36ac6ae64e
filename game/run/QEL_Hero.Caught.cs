using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// What happens after a catch. A mission ends. In a chase, the robber throws the bag back, and another robber comes for it.
public sealed partial class QEL_Hero
{
    private const int RobbersBadgeId = 4;
    private const float BehindCameraDistance = 2.2f, SpeedLossPerSecond = 2.6f;

    /// <summary>How far ahead of the hero the bag lands. The next robber comes from behind and needs room to overtake the hero.</summary>
    private const float BagLandingDistance = 1.35f;

    /// <summary>Whether a catch in a chase still has to be saved.</summary>
    private bool IsCatchUnsaved => Phase == RunPhase.Caught && IsInChase && !IsInRace && CurrentScreen == Screen_None;

    private void UpdateCatch()
    {
        if (IsInRace && QEL_GameView.RaceData.bEndlessRunModeGameover)
        {
            EndRaceRun(nScore_Current, hasFailed: false);
            return;
        }
        if (bLevelUpButtonPressed)
        {
            if (QEL_AnimStatesCntrler.FinalAnimation == FinalAnimationState.RobberFinished) ThrowBagBack();
            else if (bBagMovingInCurve && pCoinObj.Count > 0) BagMovementinCurveShape();
            return;
        }
        bool isCatchSaved = CurrentScreen == Screen_LevelupScreen || b10thEnemyCaught; // after the last robber, the player can also be in the shop
        if (isCatchSaved) return;

        // If the robber isn't in front of the hero any more, the hero counts as arrived.
        AIplayerToHeroStrtVecInGameLevelUpScreen = player.Forward;
        AIplayerToHeroCurVecInGameLevelUpScreen = (QEL_AIPlayer.AI_Player!.Position - player.Position).Normalized();
        float directionMatch = Vector3.Dot(AIplayerToHeroStrtVecInGameLevelUpScreen, AIplayerToHeroCurVecInGameLevelUpScreen);
        bool hasReachedRobber = DistanceToRobber <= QEL_Constants.fLevelUpOuterRadius || directionMatch <= 0.35f
            || GameTime - QEL_Constants.fLevelUpStartTime > QEL_Constants.fLevelUpAnimTotTime;
        if (IsFinalAnimationOver && hasReachedRobber) FinishCatchAnimation();
        else if (directionMatch > 0.15f) WalkToRobber();
    }

    private void WalkToRobber()
    {
        if (!PlayerObj.IsInAlley) OffsetFixing(0.5f);
        if (BodyAnimator.IsInState("MissionSuccess") || BodyAnimator.IsInState("looser")) return;
        SlowDownAfterRun(SpeedLossPerSecond * Clock.DeltaTime);
        Movement();
    }

    private void FinishCatchAnimation()
    {
        QEL_AIPlayer.AnimationState = Human_Anim_LevelUp;
        AnimationState = Human_Anim_Idle;
        if (IsInChase) FinishAndSaveCatch();
        else if ((CurrentMissionType == MissionTypes.MT_Catching || IsInLesson) && !IsResultShown) CheerBeforeResult();
        else if (CurrentMissionType == MissionTypes.MT_Challenges && bMissionManualEnding)
        {
            LoseMissionByCatch();
            PlayerObj.DestroyAllTypesofObjects(true, false);
        }
    }

    private void CheerBeforeResult()
    {
        if (BodyAnimator.IsInState("MissionSuccess"))
        {
            ClearStreetsAfterRun();
            ShowMissionResult();
            return;
        }
        AnimationState = Human_Anim_MissionSucces;
        PlayCheerAnimation(holdsRobber: true);
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.HeroCheering;
    }

    /// <summary>Plays the animation in which the hero cheers about a won mission. If he holds a robber, he releases him first.</summary>
    internal static void PlayCheerAnimation(bool holdsRobber)
    {
        BodyAnimator.SetSlotClip("won", holdsRobber ? "won_catch" : "success");
        if (!holdsRobber) BodyAnimator.SetParameter("FromRight", false);
        BodyAnimator.Play("MissionSuccess");
        TownSound.Instance?.PlayCheers();
    }

    private void FinishAndSaveCatch()
    {
        BodyAnimator.Play("Triumph");
        TownSound.Instance?.PlayCheers();
        QEL_Preference.getInstance().SaveTogether(SaveCatch);
    }

    // Saves coins, score and catch in one transaction, so that they stay consistent even if the game is killed.
    private void SaveCatch()
    {
        if (IsLastRobber)
        {
            MarkLastRobberCaught();
            if (pQEL_CaughtDet[nAIPlayerIndex].nCaughtCount == 1)
            {
                post_Analytics_Screen_Button_Datas("EndlessRunFinished", "", false);
                if (isConnectedInternet()) QEL_GameView.pRateit.ForceShowRateitAlert();
            }
            HighScore_calc(); // before the result, which shows the high score
            QEL_GameView.pMissionLevelComplitedInfo?.Invoke(nAIPlayerIndex, 0, nHigh_Score_Chase, 0);
        }
        QEL_GameView.setScreenMode(b10thEnemyCaught ? Screen_GameOverScreen : Screen_LevelupScreen);
        _AudioSource3.Stop();
        if (!IsInRace)
        {
            pQEL_CaughtDet[nAIPlayerIndex].nCaughtCount++;
            save_CaugthDetails();
            QEL_Achivements.completeAchivements(RobbersBadgeId, nAIPlayerIndex + 1, -1);
        }
    }

    // ---- The bag flies back, and the next robber picks it up

    private void ThrowBagBack()
    {
        QEL_PathInfo heroPath = PlayerObj;
        (int streetIndex, bool isReversed, int waypointIndex) = GetLastPassedWaypoint();
        int side = Side.Straight;
        while (side < Side.Right && heroPath.getAdjPathID(streetIndex, isReversed, side) == -1) side++;

        float distanceAfterWaypoint = Vector3.Dot(PlayerCurPos - heroPath.GetWaypoint(streetIndex, waypointIndex), movingDirOfPlayer);
        Vector3 highestPoint = FindPointOnStreet(BagLandingDistance / 2).Point;
        fEndlessBag_offset_inPicking = GetBagLaneOffset();
        Vector3 landingPosition = FindPointOnStreet(BagLandingDistance).GetPositionInLane(fEndlessBag_offset_inPicking) + 0.1f * WorldSpace.Up;

        pCoinAnim.Add(new(QEL_AIPlayer.AI_Wrist!.Position, highestPoint + 0.85f * WorldSpace.Up, landingPosition, 0));
        pCoinObj.Add(Endless_Bag!);
        QEL_AIPlayer.AnimationState = Human_Anim_LevelUp;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.Pending;
        bBagMovingInCurve = true;

        PointAhead FindPointOnStreet(float distanceAhead) =>
            heroPath.FindThrowTarget(streetIndex, waypointIndex, distanceAfterWaypoint + distanceAhead, isReversed, side);
    }

    // Returns the last waypoint that the hero has passed, but never the last one of a street.
    private (int StreetIndex, bool IsReversed, int WaypointIndex) GetLastPassedWaypoint()
    {
        QEL_PathInfo heroPath = PlayerObj;
        if (heroPath.bMovingFinishdInPath)
        {
            int previousStreetIndex = heroPath.prevPathIndex;
            bool wasReversed = heroPath.bTravRevFrPrevPath;
            return (previousStreetIndex, wasReversed, wasReversed ? 1 : heroPath.pointCount[previousStreetIndex] - 2);
        }
        int streetIndex = heroPath.currentPathIndex;
        if (heroPath.bTraverseReverse) return (streetIndex, true, Math.Max(heroPath.currentPoint - 1, 1));
        return (streetIndex, false, Math.Min(heroPath.currentPoint, heroPath.pointCount[streetIndex] - 2));
    }

    private void UpdateNextRobber()
    {
        Vector3 robberPosition = QEL_AIPlayer.AI_Player!.Position;
        PlayerToAICurVecwhileGonnaPickPurse = (player.Position - robberPosition).Normalized();
        bool isBehindHero = Vector3.Dot(PlayerToAIStrtVecwhileGonnaPickPurse, PlayerToAICurVecwhileGonnaPickPurse) > 0;
        if (isBehindHero)
        {
            // Behind the camera, the robber runs four times as fast, so that the player doesn't have to wait for him.
            bool isBehindCamera = Vector3.Distance(player.Position, robberPosition) > BehindCameraDistance;
            ChasedRobberPath.speed = ChasedRobberPath.MaxSpeed * (isBehindCamera ? 4 : 1);
            return;
        }
        ChasedRobberPath.speed = ChasedRobberPath.BaseSpeed;
        if (BodyAnimator.IsInState("Idle")) BodyAnimator.Play("Startled");

        if (bBagMovingInCurve && Endless_Bag is { IsDestroyed: false } bag && Vector3.Distance(bag.Position, robberPosition) < 1
            && QEL_AIPlayer.AnimationState != Human_Anim_Picking)
        {
            QEL_AIPlayer.AnimationState = Human_Anim_Picking;
            QEL_AIPlayer.RestartLaneChange(fEndlessBag_offset_inPicking);
        }
        else if (Vector3.Distance(player.Position, robberPosition) > QEL_Constants.fRadius_heroStrtToChaseNewAiPlayer) ContinueChase();
    }

    private void ContinueChase()
    {
        StartChasingNextRobber();
        CatchState = ActionState_AI.ActionState_None;
        QEL_GameView.setScreenMode(Screen_GameScreen);
        StartRunningAnimation();
    }
}
