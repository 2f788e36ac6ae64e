namespace Game;

// Start of a run: starts chases, missions and the next level. The buttons of several screens call these methods.
public sealed partial class GameView
{
    /// <summary>Starts a chase, which begins with the robbery. The caller has to check first whether the player has enough lives.</summary>
    internal static void StartChase()
    {
        Hero.StartRun(hasMissionDialog: false);
        Hero.CameraControl?.FollowCamera?.Reset();
        Hero.RunMode = RunMode.Chase;
        Hero.Robbers.CreateRobberForRobbery(0, StreetMap.HomeStreetIndex, 0);
        ChangeScreen(GameScreen.None);
        Hero.PrepareRun(-1);
        Hero.Music.Stop();
    }

    /// <summary>Starts the mission with the given index, which is counted from 0. The first three missions begin with the robbery.</summary>
    internal static void StartMission(int missionIndex)
    {
        Hero.RunMode = RunMode.Mission;
        Hero.CameraControl?.FollowCamera?.Reset();
        if (Hero.IsInDailyChallenge || missionIndex >= Lesson.Count - 2) Hero.EndRobbery();
        else StartLessonRobbery(missionIndex);

        Hero.PrepareRun(missionIndex);
        Hero.StartRun(hasMissionDialog: true);
        SetVisible(MapPanel, false);
        OpenMissionDialog();
    }

    private static void StartLessonRobbery(int lessonIndex)
    {
        Hero.ResetHomeSquare();
        Hero.Mission.Type = MissionType.None;
        Hero.LevelIndex = lessonIndex;
        (GoalText, GoalPictureName) = lessonIndex switch
        {
            Lesson.ChaseIndex => (Constants.LearnChase, "Null"),
            Lesson.ThrowIndex => (Constants.ThrowBottles, Constants.BottlePicturePath),
            _ => (Constants.KickBalls, Constants.BallPicturePath),
        };
        if (lessonIndex != Lesson.ChaseIndex) Hero.Mission.Target = 2;
        Hero.Robbers.CreateRobberForRobbery(Lesson.RobberIndices[lessonIndex], StreetMap.HomeStreetIndex, 0);
    }

    /// <summary>Shows the dialog that explains the goal of the mission.</summary>
    internal static void OpenMissionDialog()
    {
        ChangeScreen(GameScreen.MissionInfo);
        IsMissionDialogWaiting = false;
    }

    // ---- Going from level to level

    /// <summary>Starts the level that the player has tapped on the map. Levels are counted from 1.</summary>
    internal void StartMapLevel(int level)
    {
        Hero.PlaySound(SoundEffect.BallBounce, 0.5f);
        Hero.DailyChallenges.StopPlaying();
        if (WarnIfLifeMissing(level - 1) || TrySkipUnplayableLevel(level)) return;
        StartMission(level - 1);
        Hero.Music.Stop();
    }

    // Skips a level if its last run was prepared but never ended. The level may be faulty, and the player would be stuck.
    private static bool TrySkipUnplayableLevel(int level)
    {
        if (level <= Hero.MissionsWithoutLifeLoss || Hero.UnfinishedLevel != level) return false;
        if (Map.GetUnlockedLevel() == level) Map.UnlockLevelAfter(level);
        CloseMap();
        Hero.UnfinishedLevel = 0;
        return true;
    }

    /// <summary>Closes the level map and opens the home screen. Does nothing while the map is showing the way to the next level.</summary>
    public static void CloseMap()
    {
        if (!IsShowingWayToNextLevel) OpenHomeScreen();
    }

    internal static void ContinueAfterMission()
    {
        if (Hero.IsInDailyChallenge)
        {
            Hero.ResetHomeSquare();
            ChangeScreen(GameScreen.DailyChallenges);
        }
        else GoToNextLevel();
    }

    internal static void GoToNextLevel()
    {
        if (!WarnIfLifeMissing(Hero.LevelIndex + 1)) ShowWayToNextLevel(Hero.LevelIndex + 1);
    }

    /// <summary>
    /// Opens the list of daily challenges after a run, and resets the town square behind the home screen to its state before the robbery.
    /// </summary>
    internal static void OpenDailyChallenges()
    {
        OpenHomeScreen();
        SetVisible(HomePanel, false);
        ChangeScreen(GameScreen.DailyChallenges);
    }
}
