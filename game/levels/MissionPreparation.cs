using Engine;

namespace Game;

/// <summary>Prepares the run of a mission: the robber, the lost item, the energies and the speeds.</summary>
internal sealed class MissionPreparation(Hero hero)
{
    private const int MinStartEnergyPercent = 25;
    private const int FailuresUntilMoreThrowables = 5; // after this many failed runs, more balls and bottles appear in missions with a time limit

    private Mission Mission => hero.Mission;

    private bool NeedsNoRobber => Mission.Type switch
    {
        MissionType.Challenge => Mission.ChallengeType is ChallengeType.Jump or ChallengeType.Slide,
        MissionType.Catch => false,
        _ => hero.LevelIndex >= Lesson.LessonCount - 1,
    };

    public void PrepareMission()
    {
        if (NeedsNoRobber) hero.Robbers.DestroyRobbers();
        Mission.HeroStartEnergy = Math.Max(MinStartEnergyPercent, Mission.HeroStartEnergy);
        switch (Mission.Type)
        {
            case MissionType.Collection:
                hero.SpawnChances.ApplyMissionItems(Mission);
                PrepareCollection(hero.IsCoinMission ? 3.75f : 3.25f);
                break;
            case MissionType.MultipleCollection: PrepareCollection(3.25f); break;
            case MissionType.Challenge: PrepareChallenge(); break;
            case MissionType.Catch when !Hero.IsInRace: PrepareCatch(); break;
            case MissionType.Word: PrepareWord(); break;
            case MissionType.BringBack: PrepareBringBack(); break;
        }
    }

    private void PrepareCollection(float heroSpeed)
    {
        ApplySpeedFactor();
        hero.Speed.SetSpeed(heroSpeed * hero.Speed.MissionSpeedFactor);
        hero.LevelDifficulty.ApplyToHeroSpeed();
    }

    private void PrepareChallenge()
    {
        hero.RequestedThrowables.ChooseForMission(Mission, hero.LevelIndex);
        if (hero.HasRobber)
        {
            PlaceRobber();
            hero.Robber.Pace.SetBaseSpeed(hero.Characters.CurrentProfile.BaseSpeed);
        }
        ApplySpeedFactor();
        SetStartEnergies(hero.HasRobber);
        hero.Robber.Pace.SetIntendedLead(3);
    }

    private void PrepareCatch()
    {
        switch (Mission.CatchingMode)
        {
            case CatchingMode.Time:
                hero.Speed.SetCatchMissionSpeedFactor(1.05f);
                if (Mission.FailedRunCount >= FailuresUntilMoreThrowables) Mission.ThrowableWeightFactor = 3;
                break;
            case CatchingMode.Distance:
                hero.Speed.SetCatchMissionSpeedFactor(Mission.SiteStreetPercent < 1 ? 1.08f : 1.12f);
                break;
            case CatchingMode.EnergyLeft:
                hero.Speed.SetCatchMissionSpeedFactor(1.1f);
                break;
        }
        if (!hero.IsRestarting || hero.HasRobber) PlaceRobber();
        ApplySpeedFactor();
        SetStartEnergies(includesRobber: true);
    }

    private void PrepareWord()
    {
        hero.StreetFiller.Letters.PrepareForMission(Hero.GameTime);
        if (Hero.IsInRace) return;

        SetStartEnergies(includesRobber: false);
        ApplyCharacterSpeed();
        hero.LevelDifficulty.ApplyToHeroSpeed();
    }

    private void PrepareBringBack()
    {
        hero.BringBackMission.PlaceItem();
        if (hero.IsBringBackLesson) hero.Speed.SetSpeed(2.75f);
        else ApplyCharacterSpeed();
        SetStartEnergies(includesRobber: false);
        hero.LevelDifficulty.ApplyToHeroSpeed();
    }

    /// <summary>Places the robber ahead of the hero. If a run is restarted, the robber starts at the same place as before.</summary>
    public void PlaceRobber()
    {
        int streetIndex = hero.HeroPath.StartStreetIndex, waypointIndex = hero.HeroPath.StartWaypointNumber;
        bool isReversed = hero.StartStreets.CurrentStartStreet.IsReversed;
        if (hero.IsRestarting && hero.Robber.Path is { } robber)
        {
            streetIndex = robber.StartStreetIndex;
            waypointIndex = robber.StartWaypointNumber;
        }
        else if (hero.IsInLesson) waypointIndex += isReversed ? -3 : 2;
        else waypointIndex += isReversed ? -4 : 4;

        bool robberExists = hero.Robber.Model is { IsDestroyed: false };
        if (robberExists && (hero.IsRestarting || hero.RobberIndex == Mission.RobberIndex)) hero.Robber.RestartOnStreet(streetIndex, waypointIndex);
        else hero.Robbers.CreateRunningRobber(Mission.RobberIndex, streetIndex, waypointIndex);
    }

    // ---- Energy and speed

    private void SetStartEnergies(bool includesRobber)
    {
        hero.Energy.SetStartLevel(Mission.HeroStartEnergy / 100f);
        if (includesRobber) hero.Robber.Pace.SetStartEnergy(Mission.RobberStartEnergy / 100f);
    }

    // Sets the factor for the hero's speed, which is lower after failed runs. In races, all players have the same speed.
    private void ApplySpeedFactor()
    {
        if (!Hero.IsInRace) hero.Speed.SetMissionSpeedFactor(MissionSpeed.GetSpeedFactorAfterFailures(Mission.FailedRunCount, Mission.SpeedFactor));
    }

    private void ApplyCharacterSpeed()
    {
        ApplySpeedFactor();
        hero.Speed.SetSpeed(hero.HeroPath.BaseSpeed * hero.Speed.MissionSpeedFactor * hero.Speed.CatchMissionSpeedFactor);
    }
}
