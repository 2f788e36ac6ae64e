using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Offers to revive the hero after a fall, and revives him if the player pays with keys or watches a video. Each run has its own instance.
/// </summary>
internal sealed class HeroRevive(Run run)
{
    /// <summary>How long the player can accept the offer of a revive.</summary>
    internal const float OfferDurationSeconds = 5;

    // Moves the revived hero back, so that his body isn't partly inside the obstacle. The distance that he runs in one frame is added, because he can
    // be that far inside the obstacle when he falls. This is visible at a low frame rate.
    private const float DistanceBackFromObstacle = 0.1f;

    private float offerStartTime, countdownStartTime; // the time since the offer doesn't count as time of the run
    private float offerTimerStartTime; // later than the offer if the player has opened another dialog

    /// <summary>The price in keys. It doubles each time the player pays for a revive in the same run.</summary>
    public int PriceInKeys { get; private set; } = 1;

    /// <summary>Whether a video can still revive the hero. This is allowed once in each run.</summary>
    public bool HasVideoReviveLeft { get; private set; } = true;

    // ---- The offer

    /// <summary>The time since the offer, or since it began again.</summary>
    public float SecondsSinceOffer => run.TimeAsFloat - offerTimerStartTime;

    public void OfferRevive()
    {
        run.EnterReviveOfferedStage();
        RestartOfferTimer();
        offerStartTime = run.TimeAsFloat;
        run.Report(RunEvent.ReviveOffered);
    }

    /// <summary>Gives the player the full time again to accept the offer.</summary>
    public void RestartOfferTimer() => offerTimerStartTime = run.TimeAsFloat;

    // ---- The revive

    /// <summary>Revives the hero and starts the countdown. Does nothing if the player wants to pay with keys and has too few.</summary>
    /// <param name="paysWithKeys">Whether the player pays with keys. If false, the player has watched a video instead.</param>
    public void BeginRevive(bool paysWithKeys)
    {
        if (paysWithKeys && !Wallet.TryPay(Currency.Key, PriceInKeys, () => PriceInKeys *= 2)) return;
        if (!paysWithKeys) HasVideoReviveLeft = false;

        if (run.Town.CameraControl?.FollowCamera is { } followCamera) followCamera.DistanceBehindHero = 1;
        run.Hero.Shadows.PlaceShadowsUnderFeet();
        run.EnterRevivingStage();
        countdownStartTime = run.TimeAsFloat;
        run.Report(RunEvent.ReviveAccepted);

        run.Hero.AnimationControl.Animator?.Play("Idle");
        if (run.HasRobber) run.Robber.AnimationControl?.Animator?.Play("Idle");

        MoveHeroOutOfObstacleOrPit();
        if (run.IsRace) run.PauseControl.ContinueAfterCountdown(); // no countdown in a race, because the others don't wait
        else
        {
            run.Sounds.Play(SoundEffect.Countdown);
            run.Report(RunEvent.ReviveCountdownStarted);
        }
    }

    /// <summary>Moves the fallen hero back in front of the obstacle, or out of the pit.</summary>
    private void MoveHeroOutOfObstacleOrPit()
    {
        if (run.Hero.Path is { IsInAlley: true } path) run.Town.StreetModels.ShowSideStreets(path.CurrentStreetIndex, path.IsStreetReversed);
        bool hasFallenIntoPit = run.Hero.AnimationState == CharacterAnimation.FallingIntoPit;
        run.Hero.Animate(CharacterAnimation.Idle); // otherwise the fall would be animated again
        if (!hasFallenIntoPit)
        {
            run.Runner.MoveBack(DistanceBackFromObstacle + run.Hero.Path.Speed * Clock.RealDeltaTime);
            return;
        }

        // Close the pit, otherwise the hero would stand in the air.
        StreetObject? pit = run.PlacedObjects.PitsAndBuildingSites.Find(site => site.StreetIndex == run.Hero.Path.CurrentStreetIndex
            && Math.Abs(run.Hero.Path.GetDistanceAhead(site)) < site.SizeAlongStreet);
        pit?.IsDisabled = true;
        run.Town.PitsAndBuildingSites.ShowOpenSites(run.PlacedObjects);
        run.Hero.Body.ShowPaleLook();
        run.Hero.Model.LocalScale = Vector3.One;
        run.Hero.Model.Position = run.Runner.LanePosition;
        run.Hero.AnimationControl.Animator?.Play("Idle", 0, 0.35f);
    }

    /// <summary>Lets the revived hero run again after the countdown.</summary>
    public void ContinueRunAfterCountdown()
    {
        run.ContinueAfterRevive();
        run.Speed.StartHeroAndRobber();
        if (run.HasRobber) run.Robber.AnimationControl?.Animator!.Play("Running");
        run.Route.EnterNextStreetAfterRevive();
        if (run.Actions.ReachedObjectKind == StreetObjectKind.Pit) run.Hero.Model.LocalScale = Vector3.One;

        run.Protection.ProtectAfterRevive();
        float offerSeconds = run.TimeAsFloat - offerStartTime;
        run.Sounds.Music.ShiftChaseTrackStartTime(offerSeconds);
        run.RequestedAction.SetSide(run.Route.WasStoppedByGate ? Side.Right : Side.Straight);
        run.Hero.Shadows.SetHeroShadowVisible(true);
        run.BringBackMission.SetHeldItemVisible(true);
        run.Energy.RestoreAfterRevive();

        float reviveSeconds = offerSeconds + MathF.Floor(run.TimeAsFloat - countdownStartTime);
        run.ShiftStartTime(reviveSeconds);
        // In a race, letters appear by distance instead of time.
        if (run.IsMission && !run.IsRace) run.StreetFiller.Letters.ShiftTimer(reviveSeconds);
        run.Report(RunEvent.Continued);
    }
}
