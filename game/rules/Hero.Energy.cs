using System.Numerics;
using Engine;

namespace Game;

// The hero's energy. It decreases while he runs, and the run is lost when none is left.
public sealed partial class Hero
{
    private const float LostRobberDistance = 25, MaxHealthItemDistance = 3, EnergyBarBlinkSeconds = 2;

    private void ResetEnergy()
    {
        HeroPath.Energy = Energy.Full;
        GameView.HeroEnergy = 1;
        GameView.IsHeroEnergyLow = false;
        GameView.HeroEnergyLowStartTime = 0;
    }

    /// <summary>Changes the hero's energy after a bottle hit or a health item, and lets the energy bar blink.</summary>
    internal void ChangeEnergy(float energyChange)
    {
        HeroPath.Energy = HeroPath.Energy.StartChange(energyChange);
        StartEnergyBarBlinking();
        Sounds.UpdateHeartbeat(HeroPath.Energy.IsHeartbeatAudible);
    }

    private static void StartEnergyBarBlinking()
    {
        GameView.IsHeroEnergyLow = true;
        GameView.HeroEnergyLowStartTime = GameTime;
    }

    /// <summary>Updates the hero's energy for one frame. The run is lost if none is left and no health item is within reach.</summary>
    internal void UpdateEnergy()
    {
        HeroPath.Energy = HeroPath.Energy.GetEnergyAfter(Clock.DeltaTime, CalculateEnergyLossPerSecond());
        float level = GameView.HeroEnergy = HeroPath.EnergyLevel;
        Sounds.UpdateHeartbeat(HeroPath.Energy.IsHeartbeatAudible);
        if (level < Energy.LowLevel)
        {
            if (level <= 0 && !HeroPath.Energy.IsChanging && Protection.CanLoseRun && !IsHealthItemNear()) LoseRunWithoutEnergy();
            if (!GameView.IsHeroEnergyLow) StartEnergyBarBlinking();
        }
        else if (level > Energy.LowLevel && GameTime - GameView.HeroEnergyLowStartTime > EnergyBarBlinkSeconds) GameView.IsHeroEnergyLow = false;
    }

    /// <summary>Returns the energy that the hero loses per second.</summary>
    private float CalculateEnergyLossPerSecond()
    {
        if (IsInRace) return 0;

        RunnerPath heroPath = HeroPath;
        float lossPerSecond = heroPath.EnergyLossPerSecond;
        if (IsInMission) lossPerSecond *= MissionSpeedFactor;
        else if (PowerUps.SpeedBefore is { } speed) lossPerSecond *= speed / heroPath.BaseSpeed;
        else lossPerSecond *= heroPath.Speed / heroPath.ReferenceSpeed;

        bool hasLostRobber = HasRobber && Robber.RobberPath.CurrentStreetIndex != heroPath.CurrentStreetIndex
            && Vector3.Distance(Model.Position, Robber.Model!.Position) > LostRobberDistance;
        if (hasLostRobber) return 2 * lossPerSecond;
        return RobberCatch.State == CatchState.None ? lossPerSecond : 0;
    }

    private void LoseRunWithoutEnergy()
    {
        Sounds.StopHeartbeat();
        LoseRunWithMessage(Constants.OutOfEnergy);
    }

    /// <summary>Whether a health item is close ahead on the hero's side of the street.</summary>
    private bool IsHealthItemNear()
    {
        return PlacedObjects.PowerUps.Exists(IsWithinReach) || PlacedObjects.Obstacles.Exists(IsWithinReach);

        bool IsWithinReach(StreetObject streetObject)
        {
            if (!HealthItemChoice.IsHealthItem(streetObject.Id) || streetObject.StreetIndex != HeroPath.CurrentStreetIndex) return false;
            float distanceAhead = HeroPath.GetDistanceAhead(streetObject);
            return distanceAhead is >= 0 and <= MaxHealthItemDistance && MathF.Sign(HeroPath.GetLaneOffset(streetObject)) == MathF.Sign(Lanes.Offset);
        }
    }
}
