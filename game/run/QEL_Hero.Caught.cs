using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// The robber is caught: the mission is done, or he throws the bag back, and in a chase another one comes for it.
public sealed partial class QEL_Hero
{
    private const int RobbersBadge = 4;
    private const float BehindCamera = 2.2f, Braking = 2.6f;

    /// <summary>So far before the hero the bag comes down: the next robber has passed him and still has room to bend down for it.</summary>
    private const float BagAhead = 1.35f;

    /// <summary>He has a robber of the chase, and they still come to a stand.</summary>
    private bool CatchAwaitsCount => Phase == RunPhase.Caught && Chasing && !Racing && OnScreen == Screen_None;

    private void finishCatch()
    {
        if (Racing && QEL_GameView.Race.bEndlessRunModeGameover)
        {
            endRace(nScore_Current, failed: false);
            return;
        }
        if (bLevelUpButtonPressed)
        {
            if (QEL_AnimStatesCntrler.End == EndMotion.RobberDone) throwBagBack();
            else if (bBagMovingInCurve && pCoinObj.Count > 0) BagMovementinCurveShape();
            return;
        }
        if (OnScreen == Screen_LevelupScreen || b10thEnemyCaught) return; // it is counted; from the last one's result he may look into the shop

        // Between them the street may bend, and if he has overtaken him, the robber tumbles past.
        AIplayerToHeroStrtVecInGameLevelUpScreen = player.Ahead;
        AIplayerToHeroCurVecInGameLevelUpScreen = (QEL_AIPlayer.AI_Player!.Position - player.Position).Normalized();
        float towards = Vector3.Dot(AIplayerToHeroStrtVecInGameLevelUpScreen, AIplayerToHeroCurVecInGameLevelUpScreen);
        bool reached = WayToRobber <= QEL_Constants.fLevelUpOuterRadius || towards <= 0.35f
            || Now - QEL_Constants.fLevelUpStartTime > QEL_Constants.fLevelUpAnimTotTime;
        if (MotionIsOver && reached) completeCatch();
        else if (towards > 0.15f) walkToRobber();
    }

    private void walkToRobber()
    {
        if (!PlayerObj.InAlley) OffsetFixing(0.5f);
        if (Figure.Is("MissionSuccess") || Figure.Is("looser")) return;
        brake(Braking * Clock.Frame);
        Movement();
    }

    private void completeCatch()
    {
        QEL_AIPlayer.pAIPlayerAnimController!.nHeroAnimState = (int)Human_Anim_LevelUp;
        State = Human_Anim_Idle;
        if (Chasing) countCatch();
        else if ((Mission == MissionTypes.MT_Catching || InLesson) && !ResultIsOn) cheerThenFinish();
        else if (Mission == MissionTypes.MT_Challenges && bMissionManualEnding)
        {
            loseByCatch();
            PlayerObj.DestroyAllTypesofObjects(true, false);
        }
    }

    private void cheerThenFinish()
    {
        if (Figure.Is("MissionSuccess"))
        {
            closeRun();
            showMissionResult();
            return;
        }
        State = Human_Anim_MissionSucces;
        cheer(withRobber: true);
        QEL_AnimStatesCntrler.End = EndMotion.Cheers;
    }

    /// <summary>Won: he leaps round to the player. A robber whom he has caught is let go first.</summary>
    internal static void cheer(bool withRobber)
    {
        Figure.Replace("won", withRobber ? "won_catch" : "success");
        if (!withRobber) Figure.Set("FromRight", false);
        Figure.Play("MissionSuccess");
        TownSound.Here?.Cheer();
    }

    private void countCatch()
    {
        Figure.Play("Triumph");
        TownSound.Here?.Cheer();
        QEL_Preference.getInstance().SaveTogether(keepCatch);
    }

    // Whenever the game is killed, coins, score and catch are kept, or none of them.
    private void keepCatch()
    {
        if (ChasesLastRobber)
        {
            winChase();
            if (pQEL_CaughtDet[nAIPlayerIndex].nCaughtCount == 1)
            {
                post_Analytics_Screen_Button_Datas("EndlessRunFinished", "", false);
                if (isConnectedInternet()) QEL_GameView.pRateit.ForceShowRateitAlert();
            }
            HighScore_calc(); // the result shows it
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

    // ---- The bag flies back, and the next robber takes it

    private void throwBagBack()
    {
        QEL_PathInfo p = PlayerObj;
        bool crossing = p.bMovingFinishdInPath;
        (int path, bool reversed) = crossing ? (p.prevPathIndex, p.bTravRevFrPrevPath) : (p.currentPathIndex, p.bTraverseReverse);
        int last = p.pointCount[path] - 1, at = crossing ? (reversed ? 1 : last - 1)
            : reversed ? Math.Max(p.currentPoint - 1, 1) : Math.Min(p.currentPoint, last - 1);
        int side = p.getAdjPathID(path, reversed, 0) != -1 ? 0 : p.getAdjPathID(path, reversed, 1) != -1 ? 1 : 2;
        float stands = Vector3.Dot(PlayerCurPos - p.Waypoint(path, at), movingDirOfPlayer);
        Vector3 middle = p.TarPosFindngfrKickThrowObjBasedDist(path, at, stands + BagAhead / 2, reversed, side)[0];
        Vector3[] end = p.TarPosFindngfrKickThrowObjBasedDist(path, at, stands + BagAhead, reversed, side);
        fEndlessBag_offset_inPicking = LaneOfBag();
        Vector3 comesDown = end[0] + 0.1f * Space.Up + QEL_PathInfo.RightOf(end[0] - end[2]) * fEndlessBag_offset_inPicking;

        pCoinAnim.Add(new(QEL_AIPlayer.AI_Wrist!.Position, middle + 0.85f * Space.Up, comesDown, 0));
        pCoinObj.Add(Endless_Bag!);
        QEL_AIPlayer.pAIPlayerAnimController!.nHeroAnimState = (int)Human_Anim_LevelUp;
        QEL_AnimStatesCntrler.End = EndMotion.Pending;
        bBagMovingInCurve = true;
    }

    private void nextRobberPicksBag()
    {
        Vector3 robber = QEL_AIPlayer.AI_Player!.Position;
        PlayerToAICurVecwhileGonnaPickPurse = (player.Position - robber).Normalized();
        bool comes = Vector3.Dot(PlayerToAIStrtVecwhileGonnaPickPurse, PlayerToAICurVecwhileGonnaPickPurse) > 0;
        // The player waits for him: where no camera sees him, he flies.
        bool unseen = comes && Vector3.Distance(player.Position, robber) > BehindCamera;
        Chased.speed = comes ? Chased.MaxSpeed * (unseen ? 4 : 1) : Chased.BaseSpeed;
        if (comes) return;
        if (Figure.Is("Idle")) Figure.Play("Startled");

        QEL_AIPlayerAnimStateCtrl body = QEL_AIPlayer.pAIPlayerAnimController!;
        if (bBagMovingInCurve && Endless_Bag is { Gone: false } bag && Vector3.Distance(bag.Position, robber) < 1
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
        Catching = ActionState_AI.ActionState_None;
        QEL_GameView.setScreenMode(Screen_GameScreen);
        Figure.Play("IdleToRun", 0, 0.35f);
        State = Human_Anim_Running;
    }
}
