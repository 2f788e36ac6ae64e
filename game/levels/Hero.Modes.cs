using System.Numerics;

namespace Game;

// Prepares a run for each kind of mission: the robber, the energy and the speed.
public sealed partial class Hero
{
    private const float BringBackTimeLimitSeconds = 180;
    private const int FailuresUntilMoreThrowables = 5; // after this many failed runs, more balls and bottles appear in missions with a time limit

    private void PrepareMissionKind()
    {
        switch (CurrentMissionType)
        {
            case MissionType.Collection: PrepareCollectionMission(); break;
            case MissionType.Challenge: PrepareChallengeMission(); break;
            case MissionType.Catch: PrepareCatchMission(); break;
            case MissionType.Word: PrepareWordMission(); break;
            case MissionType.BringBack: PrepareBringBackMission(); break;
            case MissionType.MultipleCollection: PrepareMultipleCollectionMission(); break;
        }
    }

    private void PrepareCollectionMission()
    {
        SpawnChances.ApplyItems(Mission);
        MissableItemFraction = Math.Max(0, Mission.MissableItemFraction);
        ApplySpeedFactor();
        SetHeroSpeed((IsCoinMission ? 3.75f : 3.25f) * MissionSpeedFactor);
        LevelDifficulty.ApplyToSpeed();
    }

    private void PrepareMultipleCollectionMission()
    {
        MissableItemFraction = Math.Max(0, Mission.MissableItemFraction);
        ApplySpeedFactor();
        SetHeroSpeed(3.25f * MissionSpeedFactor);
        LevelDifficulty.ApplyToSpeed();
    }

    private void PrepareChallengeMission()
    {
        RequestedThrowables.ChooseForMission(Mission, LevelIndex);
        if (HasRobber)
        {
            PlaceRobber();
            if (Robber.RobberPath is { } robber) robber.Speed = robber.BaseSpeed = CharacterData[CharacterIndex].BaseSpeed;
        }
        MissableItemFraction = Math.Max(0, Mission.MissableItemFraction);
        MissableObstacleFraction = Math.Max(0, Mission.MissableObstacleFraction);
        ApplySpeedFactor();
        SetStartEnergies(HasRobber);
        Robber.IntendedLead = 3;
    }

    private void PrepareCatchMission()
    {
        if (IsInRace) return;

        switch (Mission.CatchingMode)
        {
            case CatchingMode.Time:
                CatchMissionSpeedFactor = 1.05f;
                if (Mission.FailedRunCount >= FailuresUntilMoreThrowables) Mission.ThrowableWeightFactor = 3;
                break;
            case CatchingMode.Distance:
                CatchMissionSpeedFactor = Mission.SiteStreetPercent < 1 ? 1.08f : 1.12f;
                break;
            case CatchingMode.EnergyLeft:
                CatchMissionSpeedFactor = 1.1f;
                break;
        }
        if (!IsRestarting || HasRobber) PlaceRobber();
        ApplySpeedFactor();
        SetStartEnergies(includesRobber: true);
    }

    private void PrepareWordMission()
    {
        StreetFiller.Letters.BeginMission(GameTime);
        Letters = WordLetters.CreateLetters(Mission.Word, IsInRace);
        if (IsInRace) return;

        WordSecondsLeft = WordLetters.GetTimeLimitSeconds(Mission.Word);
        WordLimitSeconds = WordSecondsLeft;
        SetStartEnergies(includesRobber: false);
        ApplyCharacterSpeed();
        LevelDifficulty.ApplyToSpeed();
    }

    private void PrepareBringBackMission()
    {
        PlacedObjects.MissionItems.Clear();
        Vector3 itemPosition = IsBringBackLesson ? PrepareBringBackLesson() : FindLostItemPosition();
        if (!IsBringBackLesson) ApplyCharacterSpeed();
        CreateBringBackItem(Mission.BringBackItemType, itemPosition);
        BringBackLimitSeconds = BringBackTimeLimitSeconds;
        BringBackSecondsLeft = (int)BringBackTimeLimitSeconds;
        SetStartEnergies(includesRobber: false);
        LevelDifficulty.ApplyToSpeed();
    }

    // Prepares the level that explains how to bring something back. Returns the position of the lost item.
    private Vector3 PrepareBringBackLesson()
    {
        const int startStreetIndex = 22, startWaypointIndex = 5, itemStreetIndex = 7;
        const float itemDistance = 10;

        Mission.StartStreetIndex = startStreetIndex;
        Mission.StartWaypointNumber = startWaypointIndex;
        Mission.IsReversed = false;
        ApplyStartPosition();
        SetHeroSpeed(2.75f);
        Vector3 position = HeroPath.GetStreetPosition(itemStreetIndex, itemDistance, 0);
        PlacedObjects.MissionItems.Add(new ItemDefinition(0.5f, 0.25f, 0.35f, 0.25f, MinLifetimeSeconds: 5, MinGap: 2).CreateStreetObject(
            itemStreetIndex, itemDistance, 0, (position, default), objectId: -1, GameTime));
        return position;
    }

    // Returns the position of the lost item. It stays the same in each run, until the level becomes easier.
    private Vector3 FindLostItemPosition()
    {
        LevelStore store = IsInDailyChallenge || IsInRace ? StoredDailyLevels : StoredLevels;
        RunnerPath heroPath = HeroPath;
        if (!Mission.ShouldBecomeEasier && store.FindObjects(LevelIndex) is [var item, ..] storedItems)
        {
            PlacedObjects.MissionItems = storedItems;
            return item.Position;
        }

        LostItemPlacer itemPlacer = StreetFiller.CreateLostItemPlacer();
        Vector3 position = itemPlacer.PlaceAtDistance(
            heroPath.StartStreetIndex, heroPath.StartWaypointNumber, heroPath.IsReversed, Mission.BringBackItemDistance);
        if (position == Vector3.Zero) position = itemPlacer.PlaceAnywhere(heroPath.StartStreetIndex);
        store.StoreObjects(LevelIndex, PlacedObjects.MissionItems);
        return position;
    }

    // ---- The robber

    // Places the robber ahead of the hero. If a run is restarted, the robber starts at the same place as before.
    private void PlaceRobber()
    {
        int streetIndex = HeroPath.StartStreetIndex, waypointIndex = HeroPath.StartWaypointNumber;
        if (IsRestarting && Robber.RobberPath is { } robber)
        {
            streetIndex = robber.StartStreetIndex;
            waypointIndex = robber.StartWaypointNumber;
        }
        else if (IsInLesson) waypointIndex += StartStreets.Current.IsReversed ? -3 : 2;
        else waypointIndex += StartStreets.Current.IsReversed ? -4 : 4;

        bool robberExists = Robber.Model is { IsDestroyed: false };
        if (robberExists && (IsRestarting || RobberIndex == Mission.RobberIndex)) Robber.Restart(streetIndex, waypointIndex);
        else Robbers.CreateRunningRobber(Mission.RobberIndex, streetIndex, waypointIndex);
    }

    // ---- Energy and speed

    private void SetStartEnergies(bool includesRobber)
    {
        GameView.HeroEnergy = SetRunnerEnergy(HeroPath, Mission.HeroStartEnergy);
        if (includesRobber) GameView.RobberEnergy = SetRunnerEnergy(Robber.RobberPath, Mission.RobberStartEnergy);

        static float SetRunnerEnergy(RunnerPath? runner, int percent)
        {
            float energy = percent / 100f;
            if (runner is not null) runner.Energy = runner.Energy with { Level = energy, StartLevel = energy, TargetLevel = energy };
            return energy;
        }
    }

    // Sets the factor for the hero's speed, which is lower after failed runs. In races, all players have the same speed.
    private void ApplySpeedFactor()
    {
        if (!IsInRace) MissionSpeedFactor = MissionSpeed.GetFactorAfterFailures(Mission.FailedRunCount, Mission.SpeedFactor);
    }

    private void ApplyCharacterSpeed()
    {
        ApplySpeedFactor();
        SetHeroSpeed(HeroPath.BaseSpeed * MissionSpeedFactor * CatchMissionSpeedFactor);
    }
}
