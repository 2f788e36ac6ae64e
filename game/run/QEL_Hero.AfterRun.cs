using Engine;
using static Game.ScreenModes;

namespace Game;

// What happens after the end of a run. Details are in the files Caught, Won and Lost.
public sealed partial class QEL_Hero
{
    private const float ReferenceFrameSeconds = 1 / 60f;

    public float fEndlessBag_offset_inPicking;
    public bool bRestart;

    private static ScreenModes CurrentScreen => QEL_GameView.CurrentScreen;

    private static bool IsFinalAnimationOver => QEL_AnimStatesCntrler.FinalAnimation == FinalAnimationState.HeroFinished;

    private void ResetBagAndReviveOffer() => fEndlessBag_offset_inPicking = QEL_Constants.fSurviveScreenStrtTime = 0;

    private void UpdateAfterRun()
    {
        if (CurrentScreen == Screen_GameScreen) QEL_GameView.setScreenMode(Screen_None);
        if (pCoinObj.Count > 0 && !bLevelUpButtonPressed) CoinAnimation();
        SlowDownAfterRun();

        switch (Phase)
        {
            case RunPhase.Caught or RunPhase.BagComesBack: UpdateCatch(); break;
            case RunPhase.Won: FinishMission(); break;
            default: UpdateLoss(); break;
        }
    }

    // ---- The hero slows down while he cheers or gives up

    private void SlowDownAfterRun()
    {
        bool isCheering = BodyAnimator.IsInState("MissionSuccess");
        if (!isCheering && !BodyAnimator.IsInState("looser")) return;
        if (isCheering && !IsResultShown) QEL_GameView.SetVisible(QEL_GameView.ConfettiPanel, true);

        float animationProgress = BodyAnimator.StateProgress, speed = PlayerObj.speed;
        float speedLoss = animationProgress * speed * (isCheering ? 0.05f : 0.08f) * Clock.DeltaTime / ReferenceFrameSeconds;
        SlowDownAfterRun(animationProgress >= 0.9f ? speed : speedLoss);
        ChooseTurnAfterRun();
        MoveTowardsNewLane();
        if (animationProgress > 0.2f) IncreaseCameraDistance(maxDistance: isCheering ? 1.5f : 1.2f);
        AnimationSpeedCalc();
        if (animationProgress < (isCheering ? 0.9f : 0.8f)) Movement();
        PlayerObj.Show_AdjStreets(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse);
        AllowTurnNearStreetEnd();
    }

    private void IncreaseCameraDistance(float maxDistance)
    {
        CamFollow camera = pQelCamControl.pCamFollow!;
        float distance = Math.Min(maxDistance, camera.CamdistFrmTarget + Clock.DeltaTime * 0.5f);
        camera.CamdistFrmTarget = Math.Max(camera.CamdistFrmTarget, distance);
    }

    // Turns the hero to the left or right if no street leads straight on.
    private void ChooseTurnAfterRun()
    {
        if (nHeroAdjPath[Side.Straight] == -1)
        {
            if (nHeroAdjPath[Side.Left] != -1) RequestedAction = Touch_Swipe_Action.Swipe_Left;
            else if (nHeroAdjPath[Side.Right] != -1) RequestedAction = Touch_Swipe_Action.Swipe_Right;
        }
        bool turnsIntoAlley = IsSideSwipeRequested && StreetMap.IsAlley(nHeroAdjPath[nUserInput]);
        if (turnsIntoAlley && MathF.Abs(offset_Laneoffset) == PlayerObj.fTotalOffsetDeviation) StartLaneChange(centerOffset);
    }

    private static bool IsResultShown => CurrentScreen is Screen_PurchaseScreen or Screen_MapScreen or Screen_MissionCompleted;

    private void ClearStreetsAfterRun()
    {
        nLastLoadedLevel = 0;
        _AudioSource3.Stop();
        PlayerObj.DestroyAllTypesofObjects(false, false);
    }
}
