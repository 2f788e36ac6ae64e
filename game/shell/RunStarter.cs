namespace Game;

/// <summary>Starts chases and missions, and goes on to the next level. The buttons of several screens call these methods.</summary>
internal static class RunStarter
{
    private static Hero Hero => GameView.Hero;

    /// <summary>Starts a chase, which begins with the robbery. The caller has to check first whether the player has enough lives.</summary>
    public static void StartChase()
    {
        Hero.StartRun(hasMissionDialog: false);
        Hero.CameraControl?.FollowCamera?.ResetViewBehindHero();
        Hero.ChooseRunMode(RunMode.Chase);
        Hero.Robbers.CreateRobberForRobbery(0, StreetMap.HomeStreetIndex, 0);
        GameView.ChangeScreen(GameScreen.None);
        Hero.PrepareRun(-1);
        Hero.Music.Stop();
    }

    /// <summary>Starts the mission with the given index, which is counted from 0. The first three missions begin with the robbery.</summary>
    public static void StartMission(int missionIndex)
    {
        Hero.ChooseRunMode(RunMode.Mission);
        Hero.CameraControl?.FollowCamera?.ResetViewBehindHero();
        if (Hero.IsInDailyChallenge || missionIndex >= Lesson.LessonCount - 2) Hero.Robbery.End();
        else StartLessonRobbery(missionIndex);

        Hero.PrepareRun(missionIndex);
        Hero.StartRun(hasMissionDialog: true);
        GameView.MapScreen.Hide();
        OpenMissionDialog();
    }

    /// <summary>Starts the same mission again. The robber begins at the same place as before.</summary>
    public static void RestartMission(int missionIndex)
    {
        Hero.RepeatLastRun();
        StartMission(missionIndex);
    }

    private static void StartLessonRobbery(int lessonIndex)
    {
        Hero.ResetHomeSquare();
        Hero.ChooseLesson(lessonIndex);
        Hero.Robbers.CreateRobberForRobbery(Lesson.RobberIndices[lessonIndex], StreetMap.HomeStreetIndex, 0);
    }

    /// <summary>Shows the dialog that explains the goal of the mission.</summary>
    public static void OpenMissionDialog()
    {
        GameView.ChangeScreen(GameScreen.MissionInfo);
        GameView.IsMissionDialogWaiting = false;
    }

    /// <summary>
    /// Starts the mission after its dialog has closed. The hero starts to run at once, except in the first lessons: there, the robbery only begins now.
    /// </summary>
    public static void StartMissionAfterDialog()
    {
        Hero.CloseMissionDialog();
        Hero.CurrentRun.RestartTime();
        if (Hero.IsInLesson && Hero.LevelIndex < Lesson.LessonCount - 1)
        {
            GameView.GestureHint.CancelRequest();
            GameView.ChangeScreen(GameScreen.InLesson);
        }
        else
        {
            GameView.ChangeScreen(GameScreen.InRun);
            if (Hero.IsMissionOfType(MissionType.BringBack)) GameView.BringBackDisplay.ShowSpeech();
        }
        if (Hero.Robbery.IsOver) Hero.Continuation.StartHeroAndRobber();

        Hero.Music.PlayTrackOfScreen();
    }

    // ---- Going from level to level

    /// <summary>Starts the level that the player has tapped on the map. Levels are counted from 1.</summary>
    public static void StartMapLevel(int level)
    {
        Hero.PlaySound(SoundEffect.BallBounce, 0.5f);
        Hero.DailyChallenges.StopPlaying();
        if (LivesDialog.OpenIfLifeMissing(level - 1) || TrySkipUnplayableLevel(level)) return;
        StartMission(level - 1);
        Hero.Music.Stop();
    }

    // Skips a level if its last run was prepared but never ended. The level may be faulty, and the player would be stuck.
    private static bool TrySkipUnplayableLevel(int level)
    {
        if (level <= Hero.MissionsWithoutLifeLoss || Hero.PlayedLevels.UnfinishedLevel != level) return false;
        if (GameView.Map.GetUnlockedLevel() == level) GameView.Map.UnlockLevelAfter(level);
        if (!GameView.Map.NextLevelAnimation.IsRunning) GameView.OpenHomeScreen();
        Hero.PlayedLevels.OnRunFinished();
        return true;
    }

    public static void ContinueAfterMission()
    {
        if (Hero.IsInDailyChallenge)
        {
            Hero.ResetHomeSquare();
            GameView.ChangeScreen(GameScreen.DailyChallenges);
        }
        else GoToNextLevel();
    }

    public static void GoToNextLevel()
    {
        if (!LivesDialog.OpenIfLifeMissing(Hero.LevelIndex + 1)) GameView.Map.NextLevelAnimation.ShowMission(Hero.LevelIndex + 1);
    }
}
