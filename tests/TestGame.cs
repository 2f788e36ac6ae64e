using System.Globalization;
using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>
/// Base class of tests that play the game without a window. A test loads a scene, advances the frames itself
/// and checks the result. Errors in the log make the test fail at its end, unless it has cleared them.
/// </summary>
[Collection("game")]
public abstract class TestGame : IDisposable
{
    public const float FrameSeconds = 1 / 60f;

    private const double MaxPlayedSeconds = 4000;

    private readonly string temporaryFolder = Directory.CreateTempSubdirectory("pelloran-test-").FullName;

    protected TestGame()
    {
        Log.LineWritten += RecordError;
        Clock.TimeSource = SystemTime;
        Screen.SetSize(640, 960);
        Device.LanguageName = "English";
        PlayerFiles.FolderPath = temporaryFolder;
        App.ReturnsUnusedMemory = false;
        Start.ResetGame();
    }

    /// <summary>The current time. Every test begins at noon of the same day, and only the test advances the time.</summary>
    protected SettableTime SystemTime { get; } = new();

    /// <summary>The game's services, which record what the game requests from them.</summary>
    protected static RecordedGamePlatform GamePlatform => (RecordedGamePlatform)Services.GamePlatform;
    protected static RecordedAdverts Adverts => (RecordedAdverts)Services.Adverts;
    protected static RecordedLinks Links => (RecordedLinks)Services.Links;
    protected static RecordedReminders Reminders => (RecordedReminders)Services.Reminders;

    protected static SceneObject? TopmostDialog => global::Engine.Dialogs.Topmost;

    private protected static Game.Screens Screens => PelloranGame.Current.Screens;
    private protected static RaceManager RaceManager => PelloranGame.Current.RaceManager;
    private protected static PauseDialogControl PauseDialogControl => Screens.PauseDialogControl;
    private protected static RunStarter RunStarter => PelloranGame.Current.RunStarter;

    /// <summary>The toast that is visible now, or an empty text.</summary>
    protected static string ToastText => Screens.Toast.IsVisible ? Screens.Toast.Object.GetWidget<Text>("ToastBg/Tst_Txt").Value : "";

    /// <summary>Errors that the game has logged. A test that provokes an error clears the list.</summary>
    protected List<string> LoggedErrors { get; } = [];

    /// <summary>Parses a number as it is written in files and in the data of tests.</summary>
    internal static float ParseNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Checks that two positions or directions are the same, except for the tolerance.</summary>
    internal static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"{actual} instead of {expected}");

    /// <summary>Runs an action while the player's folder doesn't respond, like a network drive without a connection.</summary>
    protected static void RunWithoutConnectionToPlayerFiles(Action action)
    {
        string folderPath = PlayerFiles.FolderPath;
        Directory.Move(folderPath, folderPath + ".away");
        File.CreateSymbolicLink(folderPath, folderPath); // every access to a link to itself fails, but not because a file is missing
        action();
        File.Delete(folderPath);
        Directory.Move(folderPath + ".away", folderPath);
    }

    /// <summary>Creates an object with a component of this type, and returns the component.</summary>
    protected static T CreateComponent<T>(Vector3 position = default, string objectName = "thing") where T : Component, new() =>
        new SceneObject(objectName) { LocalPosition = position }.Add<T>();

    /// <summary>Runs some frames, each a sixtieth of a second long.</summary>
    protected static void StepFrames(int frameCount = 1)
    {
        for (int i = 0; i < frameCount; i++)
        {
            Frame.Step(FrameSeconds);
            Frame.DrawOverlay();
        }
        Assert.True(Clock.RealTime < MaxPlayedSeconds, "the game has run for more than an hour: the test probably waits for something that never happens");
    }

    /// <summary>Loads a scene and opens it, without running a frame.</summary>
    protected static void OpenScene(string sceneName) => OpenScene(Scene.Load(sceneName));

    protected static void OpenScene(SceneLoad sceneLoad)
    {
        while (Scene.IsLoading)
        {
            Thread.Sleep(1);
            MainThread.RunPostedActions();
        }
        Assert.True(sceneLoad.IsOpened, "the scene cannot be opened");
    }

    protected static void StepSeconds(double seconds) => StepFrames((int)Math.Round(seconds / FrameSeconds));

    /// <summary>Puts a finger on the screen, moves or lifts it, and runs some frames. Positions are in pixels from the bottom left.</summary>
    protected static void Touch(TouchPhase phase, Vector2 position, int frameCount = 1)
    {
        Input.AddTouch(new(0, phase, position, 1));
        StepFrames(frameCount);
    }

    protected static void Tap(Vector2 position)
    {
        Touch(TouchPhase.Began, position);
        Touch(TouchPhase.Ended, position);
    }

    /// <summary>Taps the middle of a widget.</summary>
    protected static void TapWidget(SceneObject widget) => Tap(widget.Get<Widget>()!.GetScreenPosition());

    /// <summary>Swipes over the screen within three frames.</summary>
    protected static void Swipe(Vector2 startPosition, Vector2 movement)
    {
        Touch(TouchPhase.Began, startPosition);
        Touch(TouchPhase.Moved, startPosition + movement);
        Touch(TouchPhase.Ended, startPosition + movement);
    }

    /// <summary>Presses and releases a key within one frame. As in the window, the space key also types a character.</summary>
    protected static void PressKey(Key key)
    {
        if (key == Key.Space) Input.TypeCharacter(' ');
        Input.PressKey(key);
        Input.ReleaseKey(key);
        StepFrames();
    }

    /// <summary>Lets the player own exactly this amount of a currency.</summary>
    private protected static void SetAmount(Currency currency, int amount)
    {
        Wallet.Remove(currency, Wallet.GetAmount(currency));
        Wallet.Add(currency, amount);
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Log.LineWritten -= RecordError;
        Start.ResetGame();
        Directory.Delete(temporaryFolder, true);
        Assert.True(LoggedErrors.Count == 0, string.Join("\n", LoggedErrors.Distinct().Take(5)));
    }

    private void RecordError(LogLevel level, string line)
    {
        // Errors may come from the threads that read files.
        if (level == LogLevel.Error) lock (LoggedErrors) LoggedErrors.Add(line);
    }
}

/// <summary>A time of day that changes only when a test sets it.</summary>
public sealed class SettableTime : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;
}

/// <summary>The tests that share the static state of the game. They run one after another.</summary>
[CollectionDefinition("game", DisableParallelization = true)]
public sealed class GameTests;
