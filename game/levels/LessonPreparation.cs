using Engine;

namespace Game;

/// <summary>Prepares the run of a lesson: its level, the objects on the streets, and the speeds of hero and robber.</summary>
internal sealed class LessonPreparation(Hero hero)
{
    /// <summary>Loads the level. The robber always starts where the lesson defines it, even if a stored level contains another start.</summary>
    public void LoadLevel()
    {
        int lessonIndex = hero.LevelIndex;
        var startStreet = new StartStreet(Lesson.StartStreetIndices[lessonIndex], isReversed: false);
        hero.UseMission(Lesson.CreateLevel(
            lessonIndex, Lesson.RobberIndices[lessonIndex], startStreet, hero.HeroPath.WaypointCounts[startStreet.StreetIndex]));
        hero.StartStreets.UseStreetOf(hero.Mission);
        hero.RequestedThrowables.ChooseForLesson(lessonIndex);
        if (lessonIndex == Lesson.ChaseIndex) hero.Model.LookAt(Robbery.VictimPosition);
        if (lessonIndex == Lesson.CatchRobberIndex)
        {
            hero.ApplyStartPosition();
            new MissionPreparation(hero).PlaceRobber();
        }

        if (hero.PlayedLevels.Find(lessonIndex) is { } stored) hero.UseMission(stored);
        else hero.PlayedLevels.Store(lessonIndex, hero.Mission);
        Analytics.ReportMission(lessonIndex, "Demo", hero.Mission.FailedRunCount);
    }

    /// <summary>Places the objects of the lesson on the streets, and sets the speeds. The hero must already be in his place.</summary>
    public void PlaceObjects()
    {
        RunnerPath heroPath = hero.HeroPath;
        int lessonIndex = hero.LevelIndex, startStreetIndex = hero.Mission.StartStreetIndex;
        hero.EndGates.Remove();
        hero.StreetFiller.PlaceLessonObjects(startStreetIndex, lessonIndex);
        if (lessonIndex < Lesson.CatchRobberIndex) hero.EndGates.PlaceGateAtStreetEnd(StreetMap.LanternStreetIndex);
        switch (lessonIndex)
        {
            case Lesson.ThrowIndex or Lesson.KickIndex:
                hero.StreetFiller.PlaceLessonObjectsAhead(lessonIndex, startStreetIndex, heroPath.IsReversed);
                break;
            case Lesson.CatchRobberIndex:
                hero.StreetFiller.PlaceObjectsOnStartStreet(heroPath.StartStreetIndex);
                break;
            case Lesson.CoinsIndex:
                hero.StreetFiller.PlaceCoinsOnStartStreet(heroPath.StartStreetIndex, true);
                break;
        }
        SetSpeeds();
        GameView.GestureHint.CancelRequest();
    }

    private void SetSpeeds()
    {
        if (!hero.HasRobber)
        {
            hero.Speed.SetSpeed(3.25f);
            return;
        }
        if (hero.LevelIndex != Lesson.CatchRobberIndex)
        {
            hero.Speed.SetSpeed(2.5f);
            if (hero.Robber.Path is not null) hero.Robber.Pace.SetSpeed(2.5f);
            return;
        }
        hero.Speed.SetMissionSpeed(3.25f);
        hero.Robber.Pace.PrepareCatchLesson();
    }
}
