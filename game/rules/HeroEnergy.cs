using System.Numerics;
using Engine;

namespace Game;

/// <summary>The hero's energy. It decreases while he runs, and the run is lost when none is left. Each run begins with a new object.</summary>
internal sealed partial class HeroEnergy(Hero hero)
{
    private const float LostRobberDistance = 25, MaxHealthItemDistance = 3, EnergyBarBlinkSeconds = 2;

    private float level = 1;

    /// <summary>The energy that the display shows, from 0 to 1.</summary>
    public float Level => level;

    /// <summary>Lets the energy bar blink while the energy is low, and after each sudden change.</summary>
    public BlinkingWarning Warning { get; } = new();

    /// <summary>Lets the hero begin a mission with this energy, from 0 to 1.</summary>
    public void SetStartLevel(float energyLevel)
    {
        hero.HeroPath.Energy = hero.HeroPath.Energy.StartAt(energyLevel);
        level = energyLevel;
    }

    /// <summary>Changes the hero's energy after a bottle hit or a health item, and lets the energy bar blink.</summary>
    public void Change(float energyChange)
    {
        hero.HeroPath.Energy = hero.HeroPath.Energy.StartChange(energyChange);
        Warning.Start();
        hero.Sounds.UpdateHeartbeat(hero.HeroPath.Energy.IsHeartbeatAudible);
    }

    /// <summary>Updates the hero's energy for one frame. The run is lost if none is left and no health item is within reach.</summary>
    public void Update()
    {
        hero.HeroPath.Energy = hero.HeroPath.Energy.GetEnergyAfter(Clock.DeltaTime, CalculateEnergyLossPerSecond());
        level = hero.HeroPath.EnergyLevel;
        hero.Sounds.UpdateHeartbeat(hero.HeroPath.Energy.IsHeartbeatAudible);
        if (level < Energy.LowLevel)
        {
            if (level <= 0 && !hero.HeroPath.Energy.IsChanging && hero.Protection.CanLoseRun && !IsHealthItemNear()) LoseRunWithoutEnergy();
            if (!Warning.IsActive) Warning.Start();
        }
        else if (level > Energy.LowLevel) Warning.StopAfter(EnergyBarBlinkSeconds);
    }

    /// <summary>Returns the energy that the hero loses per second.</summary>
    private float CalculateEnergyLossPerSecond()
    {
        if (Hero.IsInRace) return 0;

        RunnerPath heroPath = hero.HeroPath;
        float lossPerSecond = heroPath.EnergyLossPerSecond;
        if (hero.IsInMission) lossPerSecond *= hero.Speed.MissionFactor;
        else if (hero.PowerUps.SpeedBefore is { } speed) lossPerSecond *= speed / heroPath.BaseSpeed;
        else lossPerSecond *= heroPath.Speed / heroPath.ReferenceSpeed;

        bool hasLostRobber = hero.HasRobber && hero.Robber.Path.CurrentStreetIndex != heroPath.CurrentStreetIndex
            && Vector3.Distance(hero.Model.Position, hero.Robber.Model!.Position) > LostRobberDistance;
        if (hasLostRobber) return 2 * lossPerSecond;
        return hero.RobberCatch.State == CatchState.None ? lossPerSecond : 0;
    }

    private void LoseRunWithoutEnergy()
    {
        hero.Sounds.StopHeartbeat();
        hero.RunEnd.LoseRunWithMessage(Constants.OutOfEnergy);
    }

    /// <summary>Whether a health item is close ahead on the hero's side of the street.</summary>
    internal bool IsHealthItemNear()
    {
        return hero.PlacedObjects.PowerUps.Exists(IsWithinReach) || hero.PlacedObjects.Obstacles.Exists(IsWithinReach);

        bool IsWithinReach(StreetObject streetObject)
        {
            if (!HealthItemChoice.IsHealthItem(streetObject.Id) || streetObject.StreetIndex != hero.HeroPath.CurrentStreetIndex) return false;
            float distanceAhead = hero.HeroPath.GetDistanceAhead(streetObject);
            return distanceAhead is >= 0 and <= MaxHealthItemDistance
                && MathF.Sign(hero.HeroPath.GetLaneOffset(streetObject)) == MathF.Sign(hero.Lanes.Offset);
        }
    }
}
