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

    /// <summary>Starts a chase from the home screen. The caller has to check first whether the player has enough lives.</summary>
    public void StartChase() => Start(RunKind.Chase);

    /// <summary>Starts a level of the map. Its index is counted from 0.</summary>
    public void StartMission(int levelIndex) => Start(RunKind.ForMapLevel(levelIndex));

    public void StartDailyChallenge(int challengeIndex)
    {
        Start(RunKind.ForDailyChallenge(challengeIndex));
        Sounds.Music.Stop();
    }

    public void StartRaceLevel(int levelIndex)
    {
        bool isChase = Levels.LevelSequence.GetRaceMissionType(levelIndex) == MissionType.ChaseRace;
        Start(RunKind.ForRace(isChase ? RunMode.Chase : RunMode.Mission, levelIndex));
    }

    /// <summary>Starts the last mission again.</summary>
    public void RestartMission() => Start(Run.Kind);

    /// <summary>
    /// Prepares a run and opens its first screen. Chases and the first three lessons begin with the robbery. All runs except a chase outside of races
    /// begin with a dialog that explains the goal. In a chase race, the robbery happens while this dialog is open.
    /// </summary>
    internal void Start(RunKind runKind)
    {
        Run run = game.CreateRun(runKind);
        if (GetRobberIndexForRobbery(runKind) is { } robberIndex) CreateRobberForRobbery(run, robberIndex);
        else run.Robbery.End();
        run.Prepare();
        if (run.IsRace) game.RaceManager.RaceRun.PrepareRaceDisplay();
        run.Start(hasMissionDialog: runKind.IsMission);

        Screens.ChangeScreen(runKind.IsChaseOutsideRace ? GameScreen.None : GameScreen.MissionInfo);
        if (!run.Robbery.IsOver || run.IsRace) Sounds.Music.Stop(); // a robbery has its own music
    }

    /// <summary>Returns the index of the robber with whose robbery the run begins, or null if it begins without a robbery.</summary>
    private static int? GetRobberIndexForRobbery(RunKind runKind)
    {
        if (runKind.IsChase) return 0;
        return runKind.IsLesson && Lesson.BeginsWithRobbery(runKind.LevelIndex) ? Lesson.RobberIndicesByLesson[runKind.LevelIndex] : null;
    }

    private void CreateRobberForRobbery(Run run, int robberIndex)
    {
        // A chase outside of races starts from the home screen, which already shows the square before the robbery.
        if (!run.Kind.IsChaseOutsideRace) Town.ResetHomeSquare(run);
        run.CreateRobberForRobbery(robberIndex, StreetMap.HomeStreetIndex, 0);
    }

    /// <summary>
    /// Starts the mission after its dialog has closed. The hero starts to run at once, except in the first lessons: there, the robbery only begins now.
    /// </summary>
    public void StartMissionAfterDialog()
    {
        Run.CloseMissionDialog();
        if (RunEventScreens.HasLessonScreen(Run))
        {
            Run.Lessons.CancelGestureRequest();
            Screens.ChangeScreen(GameScreen.InLesson);
        }
        else
        {
            Screens.ChangeScreen(GameScreen.InRun);
            if (Run.IsMissionOfType(MissionType.BringBack)) Screens.BringBackDisplay.ShowCompanionSpeech();
        }
        if (Run.Robbery.IsOver) Run.Speed.StartHeroAndRobber();

        Sounds.Music.PlayTrackOfScreen();
    }

    // ---- Going from level to level

    /// <summary>Starts the level that the player has tapped on the map. Levels are counted from 1.</summary>
    public void StartTappedMapLevel(int levelNumber)
    {
        Sounds.Play(SoundEffect.BallBounce, 0.5f);
        if (LivesDialog.OpenIfLifeMissing(levelNumber - 1) || TrySkipUnplayableLevel(levelNumber)) return;
        StartMission(levelNumber - 1);
        Sounds.Music.Stop();
    }

    // Skips a level if its last run was prepared but never ended. The level may be faulty, and the player would be stuck.
    private bool TrySkipUnplayableLevel(int levelNumber)
    {
        if (levelNumber <= LifeLoss.MissionsWithoutLifeLoss || Levels.PlayedLevels.UnfinishedLevelNumber != levelNumber) return false;
        if (MapProgress.HighestUnlockedLevel == levelNumber) MapProgress.UnlockLevelAfter(levelNumber);
        if (!Screens.LevelMap.NextLevelAnimation.IsRunning) Screens.OpenHomeScreen();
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
        if (!LivesDialog.OpenIfLifeMissing(Run.LevelIndex + 1)) Screens.LevelMap.NextLevelAnimation.ShowSignAndStartMission(Run.LevelIndex + 1);
    }
}
