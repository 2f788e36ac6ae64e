using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// What happens after the hero has caught a robber. A mission ends. In a chase the robber throws the bag back, and another robber comes for it.
public sealed partial class QEL_Hero
{
    private const int RobbersBadge = 4;
    private const float DistanceBehindCamera = 2.2f, BrakingPerSecond = 2.6f;

    /// <summary>
    /// How far ahead of the hero the bag lands. The next robber comes from behind, and needs enough room to pass the hero before he bends down for the bag.
    /// </summary>
    private const float BagLandingDistance = 1.35f;

    /// <summary>Whether a robber of a chase is caught but not counted yet, because hero and robber are still coming to a stop.</summary>
    private bool IsCatchUncounted => Phase == RunPhase.Caught && IsChase && !Racing && CurrentScreen == Screen_None;

    private void finishCatch()
    {
        if (Racing && QEL_GameView.Race.bEndlessRunModeGameover)
        {
            endRace(nScore_Current, failed: false);
            return;
        }
        if (bLevelUpButtonPressed)
        {
            if (QEL_AnimStatesCntrler.FinalAnimation == FinalAnimation.RobberDone) throwBagBack();
            else if (bBagMovingInCurve && pCoinObj.Count > 0) BagMovementinCurveShape();
            return;
        }
        bool isCounted = CurrentScreen == Screen_LevelupScreen || b10thEnemyCaught; // after the last robber, the player can also be in the shop
        if (isCounted) return;

        // The hero walks to the robber. If the robber isn't in front of him, because the street bends or the hero has overtaken him, the hero has
        // also arrived.
        AIplayerToHeroStrtVecInGameLevelUpScreen = player.Forward;
        AIplayerToHeroCurVecInGameLevelUpScreen = (QEL_AIPlayer.AI_Player!.Position - player.Position).Normalized();
        float towards = Vector3.Dot(AIplayerToHeroStrtVecInGameLevelUpScreen, AIplayerToHeroCurVecInGameLevelUpScreen);
        bool reached = DistanceToRobber <= QEL_Constants.fLevelUpOuterRadius || towards <= 0.35f
            || Now - QEL_Constants.fLevelUpStartTime > QEL_Constants.fLevelUpAnimTotTime;
        if (IsFinalAnimationOver && reached) completeCatch();
        else if (towards > 0.15f) walkToRobber();
    }

    private void walkToRobber()
    {
        if (!PlayerObj.InAlley) OffsetFixing(0.5f);
        if (BodyAnimator.IsInState("MissionSuccess") || BodyAnimator.IsInState("looser")) return;
        brake(BrakingPerSecond * Clock.DeltaTime);
        Movement();
    }

    private void completeCatch()
    {
        QEL_AIPlayer.pAIPlayerAnimController!.nHeroAnimState = (int)Human_Anim_LevelUp;
        State = Human_Anim_Idle;
        if (IsChase) countCatch();
        else if ((Mission == MissionTypes.MT_Catching || InLesson) && !IsResultShown) cheerThenFinish();
        else if (Mission == MissionTypes.MT_Challenges && bMissionManualEnding)
        {
            loseByCatch();
            PlayerObj.DestroyAllTypesofObjects(true, false);
        }
    }

    private void cheerThenFinish()
    {
        if (BodyAnimator.IsInState("MissionSuccess"))
        {
            closeRun();
            showMissionResult();
            return;
        }
        State = Human_Anim_MissionSucces;
        cheer(withRobber: true);
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.Cheers;
    }

    /// <summary>
    /// Plays the animation in which the hero cheers about a won mission. He turns round to the player. If he holds a robber, he releases him first.
    /// </summary>
    internal static void cheer(bool withRobber)
    {
        BodyAnimator.SetSlotClip("won", withRobber ? "won_catch" : "success");
        if (!withRobber) BodyAnimator.SetParameter("FromRight", false);
        BodyAnimator.Play("MissionSuccess");
        TownSound.Instance?.Cheer();
    }

    private void countCatch()
    {
        BodyAnimator.Play("Triumph");
        TownSound.Instance?.Cheer();
        QEL_Preference.getInstance().SaveTogether(saveCatch);
    }

    // Saved in one transaction: if the game is killed, either coins, score and catch are all saved, or none of them.
    private void saveCatch()
    {
        if (IsLastRobber)
        {
            winChase();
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
        if (!Racing)
        {
            pQEL_CaughtDet[nAIPlayerIndex].nCaughtCount++;
            save_CaugthDetails();
            QEL_Achivements.completeAchivements(RobbersBadge, nAIPlayerIndex + 1, -1);
        }
    }

    // ---- The bag flies back, and the next robber picks it up

    private void throwBagBack()
    {
        QEL_PathInfo p = PlayerObj;
        (int path, bool reversed, int waypoint) = findWaypointBehindHero();
        int side = 0;
        while (side < 2 && p.getAdjPathID(path, reversed, side) == -1) side++;

        float beyondWaypoint = Vector3.Dot(PlayerCurPos - p.Waypoint(path, waypoint), movingDirOfPlayer);
        Vector3 middle = p.TarPosFindngfrKickThrowObjBasedDist(path, waypoint, beyondWaypoint + BagLandingDistance / 2, reversed, side)[0];
        Vector3[] end = p.TarPosFindngfrKickThrowObjBasedDist(path, waypoint, beyondWaypoint + BagLandingDistance, reversed, side);
        fEndlessBag_offset_inPicking = LaneOfBag();
        Vector3 landing = end[0] + 0.1f * WorldSpace.Up + QEL_PathInfo.RightOf(end[0] - end[2]) * fEndlessBag_offset_inPicking;

        pCoinAnim.Add(new(QEL_AIPlayer.AI_Wrist!.Position, middle + 0.85f * WorldSpace.Up, landing, 0));
        pCoinObj.Add(Endless_Bag!);
        QEL_AIPlayer.pAIPlayerAnimController!.nHeroAnimState = (int)Human_Anim_LevelUp;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.Pending;
        bBagMovingInCurve = true;
    }

    // Between two streets, returns the street that the hero has left.
    private (int Street, bool IsReversed, int Waypoint) findWaypointBehindHero()
    {
        QEL_PathInfo p = PlayerObj;
        if (p.bMovingFinishdInPath) return (p.prevPathIndex, p.bTravRevFrPrevPath, p.bTravRevFrPrevPath ? 1 : p.pointCount[p.prevPathIndex] - 2);

        int street = p.currentPathIndex;
        return (street, p.bTraverseReverse, p.bTraverseReverse ? Math.Max(p.currentPoint - 1, 1) : Math.Min(p.currentPoint, p.pointCount[street] - 2));
    }

    private void nextRobberPicksBag()
    {
        Vector3 robber = QEL_AIPlayer.AI_Player!.Position;
        PlayerToAICurVecwhileGonnaPickPurse = (player.Position - robber).Normalized();
        bool isBehindHero = Vector3.Dot(PlayerToAIStrtVecwhileGonnaPickPurse, PlayerToAICurVecwhileGonnaPickPurse) > 0;
        if (isBehindHero)
        {
            // As long as the robber is behind the camera, he runs four times as fast, so that the player doesn't have to wait for him.
            bool isBehindCamera = Vector3.Distance(player.Position, robber) > DistanceBehindCamera;
            ChasedRobber.speed = ChasedRobber.MaxSpeed * (isBehindCamera ? 4 : 1);
            return;
        }
        ChasedRobber.speed = ChasedRobber.BaseSpeed;
        if (BodyAnimator.IsInState("Idle")) BodyAnimator.Play("Startled");

        QEL_AIPlayerAnimStateCtrl body = QEL_AIPlayer.pAIPlayerAnimController!;
        if (bBagMovingInCurve && Endless_Bag is { IsDestroyed: false } bag && Vector3.Distance(bag.Position, robber) < 1
            && body.nHeroAnimState != (int)Human_Anim_Picking)
        {
            body.nHeroAnimState = (int)Human_Anim_Picking;
            QEL_AIPlayer.GoToLane(fEndlessBag_offset_inPicking);
        }
        else if (Vector3.Distance(player.Position, robber) > QEL_Constants.fRadius_heroStrtToChaseNewAiPlayer) goOnChasing();
    }

    private void goOnChasing()
    {
        followNextRobber();
        CatchState = ActionState_AI.ActionState_None;
        QEL_GameView.setScreenMode(Screen_GameScreen);
        BodyAnimator.Play("IdleToRun", 0, 0.35f);
        State = Human_Anim_Running;
    }
}
