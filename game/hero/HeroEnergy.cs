using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The hero's energy. It decreases while he chases a robber, looks for the letters of a word or brings an item back, but not in races. The run is lost
/// when none is left. Each run has its own instance.
/// </summary>
internal sealed class HeroEnergy(Run run)
{
    private const float MinDistanceToLoseRobber = 25, MaxHealthItemDistance = 3;

    private RunnerEnergy energy = RunnerEnergy.Full;
    private float? energyLossPerSecondInLesson;

    /// <summary>The hero's energy, from 0 to 1.</summary>
    public float Level => energy.Level;

    /// <summary>The energy that the display shows. After a revive, it changes when the hero runs again.</summary>
    public float DisplayedLevel { get; private set; } = 1;

    /// <summary>Lets the energy bar blink while the energy is low, and after each sudden change.</summary>
    public Warning EnergyWarning { get; } = new();

    /// <summary>Lets the hero begin a mission with this energy, from 0 to 1.</summary>
    public void SetStartLevel(float energyLevel)
    {
        energy = energy.WithLevel(energyLevel);
        DisplayedLevel = energyLevel;
    }

    /// <summary>Changes the hero's energy after a bottle hit or a health item, and lets the energy bar blink.</summary>
    public void ChangeEnergy(float energyChange)
    {
        energy = energy.WithSuddenChange(energyChange);
        EnergyWarning.Start();
        run.Sounds.SetHeartbeatAudible(energy.IsHeartbeatAudible);
    }

    /// <summary>Updates the hero's energy for one frame. The run is lost if none is left and no health item is within reach.</summary>
    public void Update()
    {
        energy = energy.GetEnergyAfter(Clock.DeltaTime, CalculateEnergyLossPerSecond());
        DisplayedLevel = energy.Level;
        run.Sounds.SetHeartbeatAudible(energy.IsHeartbeatAudible);
        if (energy.Level < RunnerEnergy.LowLevelThreshold)
        {
            if (energy.Level <= 0 && !energy.IsChanging && run.Protection.CanLoseRun && !IsHealthItemNear()) LoseRunForLackOfEnergy();
            if (!EnergyWarning.IsActive) EnergyWarning.Start();
        }
        else if (energy.Level > RunnerEnergy.LowLevelThreshold) EnergyWarning.StopIfShownLongEnough();
    }

    /// <summary>Lets the hero begin with enough energy after a revive.</summary>
    public void RestoreAfterRevive() => energy = energy.GetEnergyAfterRevive();

    /// <summary>Lets the hero tire faster from now on, in the lesson in which he has to catch the robber.</summary>
    public void IncreaseEnergyLossInLesson() => energyLossPerSecondInLesson = 0.075f;

    private float CalculateEnergyLossPerSecond()
    {
        if (run.IsRace) return 0;

        RunnerPath heroPath = run.Hero.Path;
        float lossPerSecond = energyLossPerSecondInLesson ?? run.Hero.Characters.CurrentProfile.EnergyLossPerSecond;
        if (run.IsMission) lossPerSecond *= run.Speed.MissionSpeedFactor;
        else if (run.PowerUpEffects.HeroSpeedBeforePowerUps is { } speed) lossPerSecond *= speed / heroPath.BaseSpeed;
        else lossPerSecond *= heroPath.Speed / run.Speed.ReferenceSpeedForEnergyLoss;

        bool hasLostRobber = run.HasRobber && run.Robber.Path.CurrentStreetIndex != heroPath.CurrentStreetIndex
            && Vector3.Distance(run.Hero.Model.Position, run.Robber.Model!.Position) > MinDistanceToLoseRobber;
        if (hasLostRobber) return 2 * lossPerSecond;
        return run.RobberCatch.State == CatchState.None ? lossPerSecond : 0;
    }

    private void LoseRunForLackOfEnergy()
    {
        run.Sounds.StopHeartbeat();
        run.RunEnd.LoseRunWithMessage(LossReason.OutOfEnergy);
    }

    /// <summary>Whether a health item is close ahead on the hero's side of the street.</summary>
    internal bool IsHealthItemNear()
    {
        return run.PlacedObjects.PowerUps.Exists(IsWithinReach) || run.PlacedObjects.Obstacles.Exists(IsWithinReach);

        bool IsWithinReach(StreetObject streetObject)
        {
            if (!HealthItemChoice.IsHealthItem(streetObject.Id) || streetObject.StreetIndex != run.Hero.Path.CurrentStreetIndex) return false;
            float distanceAhead = run.Hero.Path.GetDistanceAhead(streetObject);
            return distanceAhead is >= 0 and <= MaxHealthItemDistance
                && MathF.Sign(run.Hero.Path.GetLaneOffsetSeenByRunner(streetObject)) == MathF.Sign(run.Lanes.LaneOffset);
        }
    }
}
