using System.Numerics;

namespace Game;

// Revive: lets the hero continue after a fall.
public sealed partial class GameView
{
    internal static int RevivePrice = 1; // doubles whenever the player pays for a revive in the same run

    /// <summary>
    /// Revives the hero and starts the countdown. The caller has to make sure that the player has enough keys.
    /// </summary>
    /// <param name="paysWithKeys">Whether the player pays with keys. If false, the player has watched a video instead.</param>
    internal static void StartRevive(bool paysWithKeys)
    {
        if (Hero.CameraControl?.FollowCamera is { } camFollow) camFollow.FollowDistance = 1;
        if (paysWithKeys) Wallet.TryPay(Currency.Key, RevivePrice, static () => RevivePrice *= 2);
        Hero.Shadows.Place();
        Hero.Continuation.BeginRevive();

        SetVisible(ReviveDialog, false);
        ChangeScreen(GameScreen.Countdown);
        Hero.AnimationControl.Animator?.Play("Idle");
        if (Hero.HasRobber) Hero.Robber.AnimationControl?.Animator?.Play("Idle");

        Hero.LeaveObstacleOrPit();
        if (RaceData.IsInRace) Hero.Continuation.ContinueAfterCountdown(); // no countdown in a race, because the others don't wait
        else
        {
            Hero.PlaySound(SoundEffect.Countdown);
            RunPanels.SetPanelVisible(RunPanel.Countdown, true);
        }
    }

    /// <summary>Ends the run as lost, because no revive was offered or the time to accept it is over.</summary>
    internal static void EndRunWithoutRevive()
    {
        Hero.MakeLossFinal();
        if (RaceData.IsChase) RaceData.OnTimeUp();
    }
}

public sealed partial class Hero
{
    // Moves the revived hero back, so that his body isn't partly inside the obstacle.
    private const float ReviveStepBackDistance = 0.15f;

    /// <summary>Moves the fallen hero back in front of the obstacle, or out of the pit.</summary>
    internal void LeaveObstacleOrPit()
    {
        if (HeroPath is { IsInAlley: true } runner) StreetModels.ShowSideStreets(runner.CurrentStreetIndex, runner.IsReversed);
        bool hasFallenIntoPit = AnimationState == CharacterAnimation.FallingIntoPit;
        AnimationState = CharacterAnimation.Idle; // otherwise the fall would be animated again
        if (!hasFallenIntoPit)
        {
            Runner.MoveBack(ReviveStepBackDistance);
            return;
        }

        HeroBody.ShowPaleLook();
        Model.LocalScale = Vector3.One;
        Model.Position = Runner.LanePosition;
        AnimationControl.Animator?.Play("Idle", 0, 0.35f);
    }
}
