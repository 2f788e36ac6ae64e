using Engine;
using static Game.GameScreen;

namespace Game;

// What happens after the end of a run. Details are in the files Caught, Won and Lost.
public sealed partial class Hero
{
    private const float ReferenceFrameSeconds = 1 / 60f;

    public bool IsRestarting;

    internal static GameScreen CurrentScreen => GameView.CurrentScreen;

    internal bool IsFinalAnimationOver => AnimationControl.FinalAnimation == FinalAnimationState.HeroFinished;

    private void UpdateAfterRun()
    {
        if (CurrentScreen == InRun) GameView.ChangeScreen(None);
        if (FlyingCoins.IsAnyFlying && !HasContinuedAfterCatch) FlyingCoins.MoveCoinsToHand();
        SlowDownAfterRun();

        switch (Phase)
        {
            case RunPhase.Caught or RunPhase.BagComesBack: RobberCatch.Update(); break;
            case RunPhase.Won: FinishMission(); break;
            default: UpdateLoss(); break;
        }
    }

    // ---- The hero slows down while he cheers or gives up

    internal void SlowDownAfterRun()
    {
        bool isCheering = BodyAnimator.IsInState("MissionSuccess");
        if (!isCheering && !BodyAnimator.IsInState("looser")) return;
        if (isCheering && !IsResultShown) GameView.SetVisible(GameView.ConfettiPanel, true);

        float animationProgress = BodyAnimator.StateProgress, speed = HeroPath.Speed;
        float speedLoss = animationProgress * speed * (isCheering ? 0.05f : 0.08f) * Clock.DeltaTime / ReferenceFrameSeconds;
        Speed.SlowDown(animationProgress >= 0.9f ? speed : speedLoss);
        ChooseTurnAfterRun();
        Lanes.MoveTowardsNewLane();
        if (animationProgress > 0.2f) IncreaseCameraDistance(maxDistance: isCheering ? 1.5f : 1.2f);
        Speed.UpdateAnimation();
        if (animationProgress < (isCheering ? 0.9f : 0.8f)) Route.Move();
        StreetModels.ShowSideStreets(HeroPath.CurrentStreetIndex, HeroPath.IsReversed);
        Route.AllowTurnNearStreetEnd();
    }

    private void IncreaseCameraDistance(float maxDistance)
    {
        FollowCamera camera = CameraControl.FollowCamera!;
        float distance = Math.Min(maxDistance, camera.FollowDistance + Clock.DeltaTime * 0.5f);
        camera.FollowDistance = Math.Max(camera.FollowDistance, distance);
    }

    // Turns the hero to the left or right if no street leads straight on.
    private void ChooseTurnAfterRun()
    {
        if (Route.NextStreetIndices[Side.Straight] == -1)
        {
            if (Route.NextStreetIndices[Side.Left] != -1) RequestedAction.ChooseSide(Side.Left);
            else if (Route.NextStreetIndices[Side.Right] != -1) RequestedAction.ChooseSide(Side.Right);
        }
        bool turnsIntoAlley = RequestedAction.IsSideSwipe && StreetMap.IsAlley(Route.NextStreetIndices[RequestedAction.Side]);
        if (turnsIntoAlley && Lanes.Offset is Lane.Left or Lane.Right) Lanes.StartLaneChange(Lane.Middle);
    }

    internal static bool IsResultShown => CurrentScreen is Shop or Map or MissionWon;

    internal void ClearStreetsAfterRun()
    {
        UnfinishedLevel = 0;
        Sounds.StopHeartbeat();
        StreetFiller.RemoveObjects();
    }
}
