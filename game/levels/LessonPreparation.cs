namespace Game;

/// <summary>Prepares the run of a lesson: its level, the objects on the streets, and the speeds of hero and robber.</summary>
internal sealed class LessonPreparation(Run run)
{
    /// <summary>Loads the level. The robber always starts where the lesson defines it, even if a stored level contains another start.</summary>
    public void LoadLevel()
    {
        int lessonIndex = run.LevelIndex;
        var startStreet = new StartStreet(Lesson.StartStreetIndicesByLesson[lessonIndex], isStreetReversed: false);
        run.SetMission(Lesson.CreateLevel(
            lessonIndex, Lesson.RobberIndicesByLesson[lessonIndex], startStreet, run.Hero.Path.WaypointCounts[startStreet.StreetIndex]));
        run.RequestedThrowables.ChooseForLesson(lessonIndex);
        if (lessonIndex == Lesson.ChaseLevelIndex) run.Hero.Model.LookAt(Robbery.CompanionPosition);
        if (lessonIndex == Lesson.CatchRobberLevelIndex)
        {
            run.ApplyMissionStartPosition();
            new MissionPreparation(run).PlaceRobber();
        }

        if (run.Levels.PlayedLevels.Find(lessonIndex) is { } stored) run.SetMission(stored);
        else run.Levels.PlayedLevels.Store(lessonIndex, run.Mission);
        Analytics.ReportMission(lessonIndex, "Demo", run.Mission.FailedRunCount);
    }

    /// <summary>Places the objects of the lesson on the streets, and sets the speeds. The hero must already be in his place.</summary>
    public void PlaceObjects()
    {
        RunnerPath heroPath = run.Hero.Path;
        int lessonIndex = run.LevelIndex, startStreetIndex = run.Mission.StartStreetIndex;
        run.EndGates.RemoveGates();
        run.StreetFiller.PlaceLessonObjects(startStreetIndex, lessonIndex);
        if (Lesson.BeginsWithRobbery(lessonIndex)) run.EndGates.PlaceGateAtStreetEnd(StreetMap.LanternStreetIndex);
        switch (lessonIndex)
        {
            case Lesson.ThrowLevelIndex or Lesson.KickLevelIndex:
                run.StreetFiller.PlaceLessonObjectsAhead(lessonIndex, startStreetIndex, heroPath.IsStreetReversed);
                break;
            case Lesson.CatchRobberLevelIndex:
                run.StreetFiller.PlaceObjectsOnStartStreet(heroPath.StartStreetIndex);
                break;
            case Lesson.CoinsLevelIndex:
                run.StreetFiller.PlaceCoinsOnStartStreet(heroPath.StartStreetIndex, true);
                break;
        }
        SetHeroAndRobberSpeeds();
        run.Lessons.CancelGestureRequest();
    }

    private void SetHeroAndRobberSpeeds()
    {
        if (!run.HasRobber)
        {
            run.Speed.SetSpeed(3.25f);
            return;
        }
        if (run.LevelIndex != Lesson.CatchRobberLevelIndex)
        {
            run.Speed.SetSpeed(2.5f);
            if (run.Robber.Path is not null) run.Robber.Pace.SetSpeed(2.5f);
            return;
        }
        run.Speed.SetMissionSpeed(3.25f);
        run.Robber.Pace.PrepareCatchLesson();
    }
}
