using System.Globalization;
using Engine;
using Game;
using static Game.ScreenModes;
using Button = Engine.Key;

namespace Tests.Play;

/// <summary>
/// Checks that a run doesn't depend on the runs before it. With the same files and
/// random numbers, it must look, sound and end as after a restart of the game.
/// </summary>
public sealed class NextRunTests : ScreenGame
{
    private const double LongestRun = 100;
    private const int FramesBetweenLooks = 15;

    // These parts may differ: people and pigeons gather where the hero has been, the music alternates,
    // leaderboards wait for the network, and the robbed woman has breathed since the home screen opened. Without
    // houses the first robber has no shadow, and a race without other racers has neither a clock nor places.
    private static readonly string[] mayDiffer =
        ["Townspeople", "Pigeons", "sound bravo", "sound bg_", "sound town", "ResultBoard", "Heroine", "AI_Shadow", "Multiplayer_GameScreen"];

    private readonly LocalRoomService rooms = new(static () => 1000 + Clock.RealTime);
    private readonly List<SimulatedRacer> rivals = [];

    [Theory]
    [InlineData("chase", 0)]
    [InlineData("lesson", 3)]
    [InlineData("catch", 6)]
    [InlineData("hit", 7)]
    [InlineData("collect", 8)]
    [InlineData("daily", 0)]
    [InlineData("race", 5)]
    public void Run_is_the_same_after_other_runs_as_after_a_restart(string kind, int level)
    {
        string home = PlayerFiles.FolderPath, later = Path.Combine(home, "later"), anew = Path.Combine(home, "anew");
        PlayerFiles.FolderPath = Directory.CreateDirectory(later).FullName;
        Open();
        QEL_GameView.pMapObj.levUnlockPoints(40);
        Hero.nTutorial = 1;
        Win();
        Lose();
        LeaveRace();
        QuitInPause();
        QEL_Preference.getInstance()._SaveAll();
        foreach (string file in Directory.EnumerateFiles(later, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(anew, Path.GetRelativePath(later, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        double now = Clock.SceneTime;
        List<string[]> afterOthers = Record(kind, level);

        Start.ResetGame();
        PlayerFiles.FolderPath = anew;
        Open();
        while (Clock.SceneTime < now) Step(); // starts at the same time, so that all times are rounded in the same way
        List<string[]> first = Record(kind, level);
        PlayerFiles.FolderPath = home;

        for (int frame = 0; frame < Math.Min(first.Count, afterOthers.Count); frame++)
            Assert.True(first[frame].SequenceEqual(afterOthers[frame]), string.Join('\n',
                [$"{frame * FrameSeconds:0.0} s after the start, in a game after a restart:", .. first[frame].Except(afterOthers[frame]), "in a game after other runs:", .. afterOthers[frame].Except(first[frame])]));
        Assert.Equal(first.Count, afterOthers.Count);
    }

    private void Open()
    {
        Server.RoomServiceOverride = rooms;
        Server.SetCurrent("http://localhost", "", isLocal: true);
        OpenHomeScreen();
        Services.GamePlatform = new RecordedGamePlatform { IsSignedIn = true };
        Hero.nMpUnlockAlert = 0;
    }

    // ---- The runs before

    private void Win()
    {
        Begin("collect", 8);
        Play(300, static () => QEL_GameView.CurrentScreen == Screen_MissionCompleted);
        GoHome();
    }

    private void Lose()
    {
        Begin("chase", 0);
        Play(20);
        Hero.GameOver_AnimationSelection(3);
        Play(20, static () => QEL_GameView.CurrentScreen == Screen_GameOverScreen);
        GoHome();
    }

    private void LeaveRace()
    {
        QEL_GameView.pMultiplayerManager.pMultiplyerData.nMaxPlayerProb = [100, 0, 0];
        rivals.Add(new(rooms, new(1), 8, 60, "Rival") { Level = 5 });
        Touch("MultiPlayerBtn");
        Play(1);
        Touch("PLAY_Btn");
        Play(60, static () => QEL_Hero.IsInRace && QEL_GameView.CurrentScreen == Screen_GameScreen);
        Play(6);
        Key(Button.Back);
        Play(1);
        Touch("QuitOk");
        Play(5);
        rivals.Clear();
        GoHome();
    }

    private void QuitInPause()
    {
        Begin("catch", 6);
        Play(12);
        Key(Button.Back);
        Play(1);
        Touch("QuitBtn");
        GoHome();
    }

    private static void Touch(string widget) => Tap(Scene.Find(widget)!.Get<Widget>()!.GetScreenPosition());

    private void GoHome()
    {
        for (int i = 0; i < 30 && (QEL_GameView.CurrentScreen != Screen_HomeScreen || Dialogs.Topmost != QEL_GameView.HomeScreenCanvas); i++)
        {
            Key(Button.Back);
            Play(1);
        }
        Play(2);
        Assert.Equal((Screen_HomeScreen, false), (QEL_GameView.CurrentScreen, QEL_Hero.bStrtButton));
    }

    // ---- The compared run

    private static void Begin(string kind, int level)
    {
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.bDailyChallenge = kind == "daily" && Hero.bCanPlayDailyChallenges();
        if (kind == "daily") QEL_GameView.nDailyChallengeCurIndex = level;
        if (kind == "race")
        {
            QEL_GameView.MultiplayerButtonEvent();
            QEL_GameView.nLevelnum = level;
            QEL_GameView.pMultiplayerManager.testing();
        }
        else if (kind == "chase") QEL_GameView.Chase_ButtonEvents();
        else QEL_GameView.mission_ButtonEvents(level);
    }

    private void Play(double seconds, Func<bool>? until = null, Action? look = null)
    {
        var player = new SkilledBot(Hero);
        for (int frame = 0; frame < seconds / FrameSeconds && until?.Invoke() != true; frame++)
        {
            foreach (SimulatedRacer rival in rivals) rival.StepRace(Clock.RealTime);
            player.PlayFrame();
            Step();
            look?.Invoke();
        }
        if (look is null) Assert.NotEqual(false, until?.Invoke());
    }

    private List<string[]> Record(string kind, int level)
    {
        Hero.sysRandom = new(7);
        List<string[]> seen = [];
        Begin(kind, level);
        Play(LongestRun, static () => QEL_GameView.CurrentScreen is Screen_MissionCompleted or Screen_GameOverScreen, Look);
        Play(3, look: Look);
        return seen;

        void Look()
        {
            IEnumerable<string> now = [DescribeHero(), .. Sounds()];
            if (seen.Count % FramesBetweenLooks == 0)
                now = now.Concat(Scene.RootObjects.Where(static top => top.IsVisible).SelectMany(static top => top.FindAllInChildren<Component>()).Select(Shown).OfType<string>());
            seen.Add([.. now.Where(static line => !Array.Exists(mayDiffer, line.Contains)).Order(StringComparer.Ordinal)]);
        }
    }

    private static string DescribeHero()
    {
        (Animator body, Camera eye) = (QEL_AnimStatesCntrler.HeroAnimator!, Camera.Main!);
        return Line($"{QEL_GameView.CurrentScreen} {Hero.Phase}: {Hero.player.Position:0.000} {body.CurrentStateName} {body.StateProgress:0.00} {body.Speed:0.00}, seen from {eye.Object.Position:0.00} {eye.FieldOfView:0}; {QEL_Constants.nTotNoOfCoins} coins, {Hero.nScore_Current} points");
    }

    private static IEnumerable<string> Sounds() =>
        SoundInstance.StartedSounds.Where(static sound => !sound.HasEnded && !sound.IsPaused && sound.Volume > 0).Select(static sound => Line($"sound {sound.Clip.Name} {sound.Volume:0.00} {sound.Pitch:0.00}"));

    // Describes a visible component. Digits are left out, because it doesn't matter
    // which of several equal objects is used. Pooled objects are far below the town.
    private static string? Shown(Component part)
    {
        if (part.Object.Position.Y < -50) return null;
        string name = string.Concat(part.Object.Path.Where(static letter => !char.IsAsciiDigit(letter))).Replace("(Clone)", "", StringComparison.Ordinal);
        return part switch
        {
            MeshRenderer mesh => Line($"{name} {part.Object.Position:0.0} {part.Object.LocalScale:0.0} {mesh.Material.Name} {mesh.Material.Color.RgbaBytes:x} {mesh.OutlineColor.RgbaBytes:x}"),
            Animator body => Line($"{name} {body.CurrentStateName} {body.StateProgress:0.0} {body.Speed:0.00}"),
            Text { IsEnabled: true } text => Line($"{name} '{text.Value}' {text.Color.RgbaBytes:x} {text.Alpha:0.0} {text.AnchoredPosition:0}"),
            Image { IsEnabled: true } image => Line($"{name} {image.Color.RgbaBytes:x} {image.Alpha:0.0} {image.FillAmount:0.00} {image.AnchoredPosition:0}"),
            _ => null,
        };
    }

    private static string Line(FormattableString line) => line.ToString(CultureInfo.InvariantCulture);
}
