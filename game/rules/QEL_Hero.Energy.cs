using System.Numerics;
using Engine;

namespace Game;

// The hero's energy. It decreases while he runs, and the run is lost when none is left.
public sealed partial class QEL_Hero
{
    private const float LostRobberDistance = 25, MaxHealthItemDistance = 3, EnergyBarBlinkSeconds = 2;

    private void ResetEnergy()
    {
        HeroPath.Energy = Energy.Full;
        QEL_GameView.HeroEnergy = 1;
        QEL_GameView.IsHeroEnergyLow = false;
        QEL_GameView.HeroEnergyLowStartTime = 0;
    }

    /// <summary>Changes the hero's energy after a bottle hit or a health item, and lets the energy bar blink.</summary>
    private void ChangeEnergy(float energyChange)
    {
        HeroPath.Energy = HeroPath.Energy.StartChange(energyChange);
        StartEnergyBarBlinking();
        UpdateHeartbeat();
    }

    private static void StartEnergyBarBlinking()
    {
        QEL_GameView.IsHeroEnergyLow = true;
        QEL_GameView.HeroEnergyLowStartTime = GameTime;
    }

    /// <summary>Updates the hero's energy for one frame. The run is lost if none is left and no health item is within reach.</summary>
    private void UpdateEnergy()
    {
        HeroPath.Energy = HeroPath.Energy.GetEnergyAfter(Clock.DeltaTime, CalculateEnergyLossPerSecond());
        float level = QEL_GameView.HeroEnergy = HeroPath.EnergyLevel;
        UpdateHeartbeat();
        if (level < Energy.LowLevel)
        {
            if (level <= 0 && !HeroPath.Energy.IsChanging && CanLoseRun && !IsHealthItemNear()) LoseRunWithoutEnergy();
            if (!QEL_GameView.IsHeroEnergyLow) StartEnergyBarBlinking();
        }
        else if (level > Energy.LowLevel && GameTime - QEL_GameView.HeroEnergyLowStartTime > EnergyBarBlinkSeconds) QEL_GameView.IsHeroEnergyLow = false;
    }

    /// <summary>Returns the energy that the hero loses per second.</summary>
    private float CalculateEnergyLossPerSecond()
    {
        if (IsInRace) return 0;

        QEL_PathInfo heroPath = HeroPath;
        float lossPerSecond = heroPath.EnergyLossPerSecond;
        if (IsInMission) lossPerSecond *= MissionSpeedFactor;
        else if (SpeedUpPower.IsActive) lossPerSecond *= SpeedUpPower.SpeedBefore / heroPath.BaseSpeed;
        else if (SlowDownPower.IsActive) lossPerSecond *= SlowDownPower.SpeedBefore / heroPath.BaseSpeed;
        else lossPerSecond *= heroPath.Speed / heroPath.ReferenceSpeed;

        bool hasLostRobber = HasRobber && QEL_AIPlayer.RobberPath.CurrentStreetIndex != heroPath.CurrentStreetIndex
            && Vector3.Distance(Model.Position, QEL_AIPlayer.Model!.Position) > LostRobberDistance;
        if (hasLostRobber) return 2 * lossPerSecond;
        return CatchState == CatchState.None ? lossPerSecond : 0;
    }

    private void UpdateHeartbeat()
    {
        if (!HeroPath.Energy.IsHeartbeatAudible) HeartbeatSource.Stop();
        else if (IsSoundOn && !HeartbeatSource.IsPlaying) HeartbeatSource.Play();
    }

    private void LoseRunWithoutEnergy()
    {
        HeartbeatSource.Stop();
        LoseRunWithMessage(QEL_Constants.OutOfEnergy);
    }

    /// <summary>Whether a health item is close ahead on the hero's side of the street.</summary>
    private bool IsHealthItemNear()
    {
        return HeroPath.PlacedObjects.PowerUps.Exists(IsWithinReach) || HeroPath.PlacedObjects.Obstacles.Exists(IsWithinReach);

        bool IsWithinReach(QEL_ObjInfo streetObject)
        {
            if (!HealthItemChoice.IsHealthItem(streetObject.Id) || streetObject.StreetIndex != HeroPath.CurrentStreetIndex) return false;
            float distanceAhead = HeroPath.GetDistanceAhead(streetObject);
            return distanceAhead is >= 0 and <= MaxHealthItemDistance && MathF.Sign(HeroPath.GetLaneOffset(streetObject)) == MathF.Sign(LaneOffset);
        }
    }
}
