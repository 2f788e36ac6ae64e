namespace Game;

// What happens in each physics step and in each frame of the run, in this order.
internal sealed partial class Run
{
    internal void FixedUpdate()
    {
        Kicks.EndFinishedBallMovements();
        Throws.EndFinishedObjectMovements();
    }

    internal void Update()
    {
        switch (Phase)
        {
            case RunPhase.None or RunPhase.MissionDialog or RunPhase.Robbery:
                if (!Robbery.IsOver) Robbery.Update();
                break;
            case RunPhase.Running when IsRace && CurrentRace.IsTimeUp: EndRaceAtTimeUp(); break;
            case RunPhase.Running: UpdateRunning(); break;
            case RunPhase.NextRobber: BagReturn.MoveNextRobberToBag(); break;
            default: RunEnd.Update(); break;
        }
    }

    private void EndRaceAtTimeUp()
    {
        EnterLostPhase(forbidsRevive: false);
        HasRobber = false;
        MakeLossFinal();
    }

    private void UpdateRunning()
    {
        Hero.Model.Get<RunnerLean>()?.RestoreLeanAfterPhysics();
        if (HasRobber)
        {
            if (!ActivePowerUps.IsHeroSpeedChanged) RobberCatch.TryGrabRobber();
            if (RobberCatch.State == CatchState.GrabStarted || ActivePowerUps.HasSpeedUp && Robber.DistanceToHero < 1) RobberCatch.KeepRobberAhead();
        }
        if (!game.TryMoveHeroByDevTools()) Actions.Update();

        if (Protection.HasPaleLook) Protection.UpdatePaleLook();
        if (HasRobber)
        {
            TargetDirection.UpdateRobberDirectionAndDistance();
            Energy.Update();
        }
        if (RobberCatch.State == CatchState.None) Speed.Update();
        Speed.UpdateStartAccelerationAndAnimation();
        if (IsChase)
        {
            Score.AddChasePoints();
            Speed.IncreaseChaseSpeedMultiplier();
        }
        Throws.MoveHeldObjectWithHand();
        if (Lessons.IsPlayingGestureLesson) Lessons.RequestThrowIfRobberIsNear();
        if (IsMission && !IsMissionWon)
        {
            if (!IsRace) MissionProgress.EndRunIfWonOrLost();
            else if (MissionType == MissionType.BringBack)
            {
                _ = BringBackMission.UpdateAndCheckIfWon(); // updates the item that the hero carries
                Energy.Update();
            }
        }
        if (ActivePowerUps.IsAnyActive) ActivePowerUps.Update();
        if (AttractedCoins.IsAnyFlying) AttractedCoins.MoveCoinsToHand();
    }
}
