namespace Game;

// Loads the level of a mission, or generates it if the player has never played it.
public sealed partial class Hero
{
    private void LoadMission()
    {
        if (IsInDailyChallenge) LoadDailyChallenge();
        else if (IsInRace) LoadRaceLevel();
        else if (IsInLesson) LoadLesson();
        else LoadLevel();
    }

    private void LoadLevel()
    {
        if (FindStoredLevel(LevelIndex) is { } stored)
        {
            Mission = stored;
            if (ShouldBecomeEasier(stored))
            {
                LevelGenerator.MakeEasier(stored);
                StoreCurrentLevel();
            }
            startStreet = new(stored.StartStreetIndex, stored.IsReversed);
        }
        else
        {
            LevelKind kind = GetLevelKind(LevelIndex);
            Mission = LevelIndex < FirstLevelKinds.GetLength(0) ? LevelGenerator.GetStarterLevel(kind) : LevelGenerator.GenerateLevel(kind);
            InitializeLevel(Mission, StoredLevels, LevelIndex);
            Mission.SpeedFactor = GetSpeedFactorForNewLevel(LevelIndex);
            StoreCurrentLevel();
        }
        ApplyRobberData();
        ReportMission(LevelIndex, CurrentMissionType.GetReportedName(), Mission.FailedRunCount);
    }

    /// <summary>Whether to make a level easier: after every second failed run, until the player has won it once.</summary>
    private static bool ShouldBecomeEasier(Mission level) => level is { StarCount: -1, FailedRunCount: > 0 } && level.FailedRunCount % 2 == 0;

    private void StoreCurrentLevel() => StoreLevel(LevelIndex, Mission);

    private void InitializeLevel(Mission level, LevelStore store, int levelIndex)
    {
        // Delete the stored position of the lost item, because the new level has another item.
        store.Update(levelIndex, StoredDataType.PlacedObjects, []);
        ChooseStartStreet(level);
    }

    // Chooses a random start street for a new level, and resets the player's results.
    private void ChooseStartStreet(Mission level)
    {
        startStreet = GetRandomStartStreet(level.ZoneId);
        level.StartStreetIndex = startStreet.StreetIndex;
        level.IsReversed = startStreet.IsReversed;
        bool isBringBack = level.Type == MissionType.BringBack;
        if (level.IsReversed) level.StartWaypointNumber = HeroPath.WaypointCounts[level.StartStreetIndex] - (isBringBack ? 7 : 3);
        else level.StartWaypointNumber = isBringBack ? 7 : 2;

        level.FailedRunCount = 0;
        level.StarCount = -1;
        level.Score = 0;
    }

    // Loads a lesson. The robber always starts where the lesson defines it, even if a stored level contains another start.
    private void LoadLesson()
    {
        startStreet = new(Lesson.StartStreetIndices[LevelIndex], false);
        Mission = Lesson.CreateLevel(LevelIndex, Lesson.RobberIndices[LevelIndex], startStreet, HeroPath.WaypointCounts[startStreet.StreetIndex]);
        RequestedThrowables.ChooseForLesson(LevelIndex);
        switch (LevelIndex)
        {
            case Lesson.ChaseIndex:
                Model.LookAt(victimPosition);
                break;
            case Lesson.CatchRobberIndex:
                ApplyStartPosition();
                PlaceRobber();
                break;
        }

        if (FindStoredLevel(LevelIndex) is { } stored) Mission = stored;
        else StoreCurrentLevel();
        ReportMission(LevelIndex, "Demo", Mission.FailedRunCount);
    }
}
