using Engine;
using static Game.ScreenModes;

namespace Game;

// What happens after the end of a run, whether the hero has caught the robber, won or lost. Details are in the files Caught, Won and Lost.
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
        if (progress > 0.2f) moveCameraAway(maxDistance: cheers ? 1.5f : 1.2f);
        AnimationSpeedCalc();
        if (progress < (cheers ? 0.9f : 0.8f)) Movement();
        PlayerObj.Show_AdjStreets(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse);
        openTurnWindow();
    }

    private void moveCameraAway(float maxDistance)
    {
        CamFollow camera = pQelCamControl.pCamFollow!;
        float distance = Math.Min(maxDistance, camera.CamdistFrmTarget + Clock.DeltaTime * 0.5f);
        camera.CamdistFrmTarget = Math.Max(camera.CamdistFrmTarget, distance);
    }

    // If the street doesn't lead straight on, the hero turns to the left or right.
    private void turnAtDeadEnd()
    {
        if (nHeroAdjPath[0] == -1)
        {
            if (nHeroAdjPath[1] != -1) RequestedAction = Touch_Swipe_Action.Swipe_Left;
            else if (nHeroAdjPath[2] != -1) RequestedAction = Touch_Swipe_Action.Swipe_Right;
        }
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
