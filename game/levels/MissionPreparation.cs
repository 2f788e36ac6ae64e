/*
 * Chooses the set-up of a run by the type of its mission and writes the results into the run and
 * the mission, so nothing is returned. PrepareMission first raises the hero's start energy, then
 * calls one method per mission type; types without a case get no further set-up here. Those
 * methods share the helpers at the end for the robber, the energies and the speed. The order
 * inside them matters: the robber is placed before his pace or energy is set, and the mission's
 * speed factor is set before a speed is multiplied by it.
 */
namespace Game;

/// <summary>Prepares the run of a mission: the robber, the lost item, the energies and the speeds.</summary>
internal sealed class MissionPreparation(Run run)
{
    private const int MinHeroStartEnergyPercent = 25;
    private const int FailedRunsUntilMoreThrowables = 5; // after this many failed runs, more balls and bottles appear in missions with a time limit

    private Mission Mission => run.Mission;

    public void PrepareMission()
    {
        // Written back to the mission because SetStartEnergies reads it from there later: a stored
        // 10 becomes 25, which starts the hero at 0.25.
        Mission.HeroStartEnergy = Math.Max(MinHeroStartEnergyPercent, Mission.HeroStartEnergy);
        switch (Mission.Type)
        {
            case MissionType.Collection:
                run.SpawnChances.ApplyMissionItemChances(Mission);
                PrepareCollectionMission(run.IsCoinMission ? 3.75f : 3.25f);
                break;
            case MissionType.MultipleCollection: PrepareCollectionMission(3.25f); break;
            case MissionType.Challenge: PrepareChallengeMission(); break;
            case MissionType.Catch when !run.IsRace: PrepareCatchMission(); break;
            case MissionType.Word: PrepareWordMission(); break;
            case MissionType.BringBack: PrepareBringBackMission(); break;
        }
    }

    private void PrepareCollectionMission(float heroSpeed)
    {
        ApplyMissionSpeedFactor();
        // Reads the factor that the call above has just set. With a factor of 0.9, 3.25 becomes
        // 2.925.
        run.Speed.SetSpeed(heroSpeed * run.Speed.MissionSpeedFactor);
        run.RemoteLevelAdjustment.ApplyToHeroSpeed();
    }

    private void PrepareChallengeMission()
    {
        run.RequestedThrowables.ChooseForMission(Mission, run.LevelIndex);
        if (run.HasRobber)
        {
            PlaceRobber();
            run.Robber.Pace.SetBaseSpeed(run.Hero.Characters.CurrentProfile.BaseSpeed);
            run.Robber.Pace.SetIntendedLeadDistance(3);
        }
        ApplyMissionSpeedFactor();
        SetStartEnergies(run.HasRobber);
    }

    private void PrepareCatchMission()
    {
        switch (Mission.CatchingMode)
        {
            case CatchingMode.Time:
                run.Speed.SetCatchMissionSpeedFactor(1.05f);
                if (Mission.FailedRunCount >= FailedRunsUntilMoreThrowables) Mission.ThrowableWeightFactor = 3;
                break;
            case CatchingMode.Distance:
                run.Speed.SetCatchMissionSpeedFactor(Mission.BuildingSiteStreetPercent < 1 ? 1.08f : 1.12f);
                break;
            case CatchingMode.EnergyLeft:
                run.Speed.SetCatchMissionSpeedFactor(1.1f);
                break;
        }
        PlaceRobber();
        ApplyMissionSpeedFactor();
        SetStartEnergies(includesRobber: true);
    }

    private void PrepareWordMission()
    {
        run.StreetFiller.Letters.PrepareForMission(run.TimeAsFloat);
        // In a race only the letters are prepared; energies and speed stay as they are.
        if (run.IsRace) return;

        SetStartEnergies(includesRobber: false);
        SetHeroSpeedFromBaseSpeed();
        run.RemoteLevelAdjustment.ApplyToHeroSpeed();
    }

    private void PrepareBringBackMission()
    {
        run.BringBackMission.PlaceLostItem();
        // The lesson runs at a fixed speed, so earlier failures don't slow it down.
        if (run.IsBringBackLesson) run.Speed.SetSpeed(2.75f);
        else SetHeroSpeedFromBaseSpeed();
        SetStartEnergies(includesRobber: false);
        run.RemoteLevelAdjustment.ApplyToHeroSpeed();
    }

    /// <summary>Places the robber ahead of the hero.</summary>
    public void PlaceRobber()
    {
        RunnerPath heroPath = run.Hero.Path;
        // Waypoint numbers fall in the running direction on a reversed street, so "ahead" is
        // negative there: from waypoint 10 the robber starts at 14, or at 6 if reversed. Lessons
        // use 2 whatever the direction.
        int waypointsAhead = run.IsLesson ? 2 : heroPath.IsStreetReversed ? -4 : 4;
        run.CreateRunningRobber(Mission.RobberIndex, heroPath.StartStreetIndex, heroPath.StartWaypointNumber + waypointsAhead);
    }

    // ---- Energy and speed

    private void SetStartEnergies(bool includesRobber)
    {
        run.Energy.SetStartLevel(Mission.HeroStartEnergy / 100f);
        if (includesRobber) run.Robber.Pace.SetStartEnergy(Mission.RobberStartEnergy / 100f);
    }

    // Sets the factor for the hero's speed, which is lower after failed runs. In races, all players have the same speed.
    private void ApplyMissionSpeedFactor()
    {
        // With a SpeedFactor of 1, five failed runs give 1 - 0.05 * 2 = 0.9. The reduction stops
        // at 0.25, reached after eight.
        if (!run.IsRace) run.Speed.SetMissionSpeedFactor(MissionSpeed.GetSpeedFactorAfterFailures(Mission.FailedRunCount, Mission.SpeedFactor));
    }

    private void SetHeroSpeedFromBaseSpeed()
    {
        ApplyMissionSpeedFactor();
        run.Speed.SetSpeed(run.Hero.Path.BaseSpeed * run.Speed.MissionSpeedFactor * run.Speed.CatchMissionSpeedFactor);
    }
}
