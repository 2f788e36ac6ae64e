using System.Numerics;

namespace Game;

/// <summary>Revives the hero after a fall, if the player pays with keys or watches a video. Each run has its own instance.</summary>
internal sealed class HeroRevive(Run run)
{
    // Moves the revived hero back, so that his body isn't partly inside the obstacle.
    private const float StepBackDistance = 0.15f;

    /// <summary>The price in keys. It doubles each time the player pays for a revive in the same run.</summary>
    public int KeyPrice { get; private set; } = 1;

    /// <summary>
    /// Revives the hero and starts the countdown. The caller has to make sure that the player has enough keys.
    /// </summary>
    /// <param name="paysWithKeys">Whether the player pays with keys. If false, the player has watched a video instead.</param>
    public void Begin(bool paysWithKeys)
    {
        if (run.Town.CameraControl?.FollowCamera is { } followCamera) followCamera.DistanceBehindHero = 1;
        if (paysWithKeys) Wallet.TryPay(Currency.Key, KeyPrice, () => KeyPrice *= 2);
        run.Hero.Shadows.PlaceShadowsUnderFeet();
        run.Continuation.BeginRevive();
        run.Report(RunEvent.ReviveAccepted);

        run.Hero.AnimationControl.Animator?.Play("Idle");
        if (run.HasRobber) run.Robber.AnimationControl?.Animator?.Play("Idle");

        LeaveObstacleOrPit();
        if (run.IsRace) run.Continuation.ContinueAfterCountdown(); // no countdown in a race, because the others don't wait
        else
        {
            run.Sounds.Play(SoundEffect.Countdown);
            run.Report(RunEvent.ReviveCountdownStarted);
        }
    }

    /// <summary>Moves the fallen hero back in front of the obstacle, or out of the pit.</summary>
    private void LeaveObstacleOrPit()
    {
        if (run.Hero.Path is { IsInAlley: true } path) run.Town.StreetModels.ShowSideStreets(path.CurrentStreetIndex, path.IsStreetReversed);
        bool hasFallenIntoPit = run.Hero.AnimationState == CharacterAnimation.FallingIntoPit;
        run.Hero.Animate(CharacterAnimation.Idle); // otherwise the fall would be animated again
        if (!hasFallenIntoPit)
        {
            run.Runner.MoveBack(StepBackDistance);
            return;
        }

        run.Hero.Body.ShowPaleLook();
        run.Hero.Model.LocalScale = Vector3.One;
        run.Hero.Model.Position = run.Runner.LanePosition;
        run.Hero.AnimationControl.Animator?.Play("Idle", 0, 0.35f);
    }
}
