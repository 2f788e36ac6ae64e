using Engine;
using static Game.ScreenModes;

namespace Game;

// What a catch, a win and a loss have in common at the end of a run. Each of them has its own file: Caught, Won, Lost.
public sealed partial class QEL_Hero
{
    private const float ReferenceFrame = 1 / 60f;

    public float fEndlessBag_offset_inPicking;
    public bool bRestart;

    private static ScreenModes CurrentScreen => QEL_GameView.CurrentScreen;

    private static bool IsFinalAnimationOver => QEL_AnimStatesCntrler.FinalAnimation == FinalAnimation.HeroDone;

    private void clearAfterRun() => fEndlessBag_offset_inPicking = QEL_Constants.fSurviveScreenStrtTime = 0;

    private void updateAfterRun()
    {
        if (CurrentScreen == Screen_GameScreen) QEL_GameView.setScreenMode(Screen_None);
        if (pCoinObj.Count > 0 && !bLevelUpButtonPressed) CoinAnimation();
        slowDownAfterRun();

        switch (Phase)
        {
            case RunPhase.Caught or RunPhase.BagComesBack: finishCatch(); break;
            case RunPhase.Won: finishMission(); break;
            default: finishFailure(); break;
        }
    }

    // ---- The hero slows down while he cheers or gives up

    private void slowDownAfterRun()
    {
        bool cheers = BodyAnimator.IsInState("MissionSuccess");
        if (!cheers && !BodyAnimator.IsInState("looser")) return;
        if (cheers && !IsResultShown) QEL_GameView.show(QEL_GameView.ConfettiPanel, true);

        float progress = BodyAnimator.StateProgress, speed = PlayerObj.speed;
        brake(progress >= 0.9f ? speed : progress * speed * (cheers ? 0.05f : 0.08f) * Clock.DeltaTime / ReferenceFrame);
        turnAtDeadEnd();
        if (offset_Laneoffset != fDestinationLaneOffset) easeLane();
        CamFollow camera = pQelCamControl.pCamFollow!;
        if (progress > 0.2f) camera.CamdistFrmTarget = Math.Max(camera.CamdistFrmTarget, Math.Min(cheers ? 1.5f : 1.2f, camera.CamdistFrmTarget + Clock.DeltaTime * 0.5f));
        AnimationSpeedCalc();
        if (progress < (cheers ? 0.9f : 0.8f)) Movement();
        PlayerObj.Show_AdjStreets(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse);
        openTurnWindow();
    }

    private void turnAtDeadEnd()
    {
        if (nHeroAdjPath[0] == -1) RequestedAction = nHeroAdjPath[1] != -1 ? Touch_Swipe_Action.Swipe_Left
            : nHeroAdjPath[2] != -1 ? Touch_Swipe_Action.Swipe_Right : RequestedAction;
        bool intoAlley = IsSideRequested && StreetMap.IsAlley(nHeroAdjPath[nUserInput]);
        if (intoAlley && MathF.Abs(offset_Laneoffset) == PlayerObj.fTotalOffsetDeviation) goToLane(centerOffset);
    }

    private static bool IsResultShown => CurrentScreen is Screen_PurchaseScreen or Screen_MapScreen or Screen_MissionCompleted;

    private void closeRun()
    {
        nLastLoadedLevel = 0;
        _AudioSource3.Stop();
        PlayerObj.DestroyAllTypesofObjects(false, false);
    }
}
