namespace Game;

/// <summary>Starts chases and missions, and goes on to the next level. The buttons of several screens call these methods.</summary>
internal sealed class RunStarter(PelloranGame game)
{
    private Screens Screens => game.Screens;
    private Run Run => game.Run;
    private Town Town => game.Town;
    private MapProgress MapProgress => game.Profile.MapProgress;
    private Levels Levels => game.Levels;
    private Sounds Sounds => game.Sounds;

    /// <summary>Starts a chase, which begins with the robbery. The caller has to check first whether the player has enough lives.</summary>
    public void StartChase()
    {
        Run run = game.CreateRun(RunMode.Chase, levelIndex: -1);
        run.Start(hasMissionDialog: false);
        Town.CameraControl?.FollowCamera?.ResetViewBehindHero();
        Town.Robbers.CreateRobberForRobbery(run, 0, StreetMap.HomeStreetIndex, 0);
        Screens.ChangeScreen(GameScreen.None);
        run.Prepare();
        Sounds.Music.Stop();
    }

    /// <summary>Starts the mission with the given index, which is counted from 0. The first three missions begin with the robbery.</summary>
    /// <param name="isRestart">Whether the robber begins at the same place as in the last run.</param>
    public void StartMission(int missionIndex, bool isRestart = false)
    {
        Run run = game.CreateRun(RunMode.Mission, missionIndex, isRestart);
        Town.CameraControl?.FollowCamera?.ResetViewBehindHero();
        if (run.IsLesson && Lesson.BeginsWithRobbery(missionIndex)) StartLessonRobbery(missionIndex);
        else Town.Robbery.End();

        run.Prepare();
        run.Start(hasMissionDialog: true);
        Screens.MapScreen.Hide();
        OpenMissionDialog();
    }

    private void StartLessonRobbery(int lessonIndex)
    {
        Town.ResetHomeSquare(Run);
        Town.Robbers.CreateRobberForRobbery(Run, Lesson.RobberIndices[lessonIndex], StreetMap.HomeStreetIndex, 0);
    }

    /// <summary>Starts a race level, and opens the dialog with its goal. If the race is a chase, the robbery happens while the dialog is open.</summary>
    public void StartRaceLevel(int level)
    {
        Town.CameraControl?.FollowCamera?.ResetViewBehindHero();
        bool isChase = Run.RaceRun.GetMissionType(level) == MissionType.ChaseRace;
        Run run = game.CreateRun(isChase ? RunMode.Chase : RunMode.Mission, level);
        if (!isChase) Town.Robbery.End();
        else
        {
            Town.ResetHomeSquare(run);
            run.UseMission(new() { Type = MissionType.ChaseRace });
            Town.Robbers.CreateRobberForRobbery(run, 0, StreetMap.HomeStreetIndex, 0);
        }
        PelloranGame.RandomNumbers.ResetTakenNumberCounts();
        run.Prepare();
        run.RaceRun.PrepareDisplay();
        run.Start(hasMissionDialog: !isChase);
        Sounds.Music.Stop();
        OpenMissionDialog();
    }

    /// <summary>Shows the dialog that explains the goal of the mission.</summary>
    public void OpenMissionDialog()
    {
        Screens.ChangeScreen(GameScreen.MissionInfo);
        Screens.IsMissionDialogWaiting = false;
    }

    /// <summary>
    /// Starts the mission after its dialog has closed. The hero starts to run at once, except in the first lessons: there, the robbery only begins now.
    /// </summary>
    public void StartMissionAfterDialog()
    {
        Run.CloseMissionDialog();
        if (Run.HasLessonScreen)
        {
            Run.Lessons.CancelGesture();
            Screens.ChangeScreen(GameScreen.InLesson);
        }
        else
        {
            Screens.ChangeScreen(GameScreen.InRun);
            if (Run.IsMissionOfType(MissionType.BringBack)) Screens.BringBackDisplay.ShowHeroineSpeech();
        }
        if (Town.Robbery.IsOver) Run.Continuation.StartHeroAndRobber();

        Sounds.Music.PlayTrackOfScreen();
    }

    // ---- Going from level to level

    /// <summary>Starts the level that the player has tapped on the map. Levels are counted from 1.</summary>
    public void StartMapLevel(int level)
    {
        Sounds.Play(SoundEffect.BallBounce, 0.5f);
        Levels.DailyChallenges.StopPlayingChallenge();
        if (LivesDialog.OpenIfLifeMissing(level - 1) || TrySkipUnplayableLevel(level)) return;
        StartMission(level - 1);
        Sounds.Music.Stop();
    }

    // Skips a level if its last run was prepared but never ended. The level may be faulty, and the player would be stuck.
    private bool TrySkipUnplayableLevel(int level)
    {
        if (level <= LifeLoss.MissionsWithoutLifeLoss || Levels.PlayedLevels.UnfinishedLevelNumber != level) return false;
        if (MapProgress.UnlockedLevel == level) MapProgress.UnlockLevelAfter(level);
        if (!Screens.Map.NextLevelAnimation.IsRunning) Screens.OpenHomeScreen();
        Levels.PlayedLevels.OnRunFinished();
        return true;
    }

    public void ContinueAfterMission()
    {
        if (Run.IsDailyChallenge)
        {
            Town.ResetHomeSquare(Run);
            Screens.ChangeScreen(GameScreen.DailyChallenges);
        }
        else GoToNextLevel();
    }

    public void GoToNextLevel()
    {
        if (!LivesDialog.OpenIfLifeMissing(Run.LevelIndex + 1)) Screens.Map.NextLevelAnimation.ShowSignAndStartMission(Run.LevelIndex + 1);
    }
}
