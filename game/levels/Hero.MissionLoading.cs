namespace Game;

// Loads the level of a mission, or generates it if the player has never played it.
public sealed partial class Hero
{
    private void LoadMission()
    {
        if (IsInDailyChallenge) DailyChallenges.LoadLevel();
        else if (IsInRace) RaceRun.LoadLevel();
        else if (IsInLesson) LoadLesson();
        else
        {
            Mission = PlayedLevels.GetOrCreate(LevelIndex);
            Robbers.ApplyProfile();
            ReportMission(LevelIndex, CurrentMissionType.GetReportedName(), Mission.FailedRunCount);
        }
    }

    // Loads a lesson. The robber always starts where the lesson defines it, even if a stored level contains another start.
    private void LoadLesson()
    {
        int startStreetIndex = Lesson.StartStreetIndices[LevelIndex];
        Mission = Lesson.CreateLevel(LevelIndex, Lesson.RobberIndices[LevelIndex], new(startStreetIndex, false), HeroPath.WaypointCounts[startStreetIndex]);
        StartStreets.UseStreetOf(Mission);
        RequestedThrowables.ChooseForLesson(LevelIndex);
        if (LevelIndex == Lesson.ChaseIndex) Model.LookAt(Robbery.VictimPosition);
        if (LevelIndex == Lesson.CatchRobberIndex)
        {
            ApplyStartPosition();
            PlaceRobber();
        }

        if (PlayedLevels.Find(LevelIndex) is { } stored) Mission = stored;
        else PlayedLevels.Store(LevelIndex, Mission);
        ReportMission(LevelIndex, "Demo", Mission.FailedRunCount);
    }
}
