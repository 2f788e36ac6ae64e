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
        Clock.TimeSource = Calendar;
        Screen.SetSize(640, 960);
        Device.Language = "English";
        PlayerFiles.FolderPath = temporaryFolder;
        Start.ResetGame();
    }

    /// <summary>The current time. Every test begins at noon of the same day, and only the test advances the time.</summary>
    protected SettableTime Calendar { get; } = new();

    /// <summary>Errors that the game has logged. A test that provokes an error clears the list.</summary>
    protected List<string> Errors { get; } = [];

    /// <summary>Parses a number as it is written in files and in the data of tests.</summary>
    internal static float ParseNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Creates an object with a component of this type, and returns the component.</summary>
    protected static T Add<T>(Vector3 at = default, string name = "thing") where T : Component, new() =>
        new SceneObject(name) { LocalPosition = at }.Add<T>();

    /// <summary>Runs some frames, each a sixtieth of a second long.</summary>
    protected static void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Frame.Step(FrameSeconds);
            Frame.DrawOverlay();
        }
        Assert.True(Clock.RealTime < MaxPlayedSeconds, "the game has run for more than an hour: the test probably waits for something that never happens");
    }

    /// <summary>Loads a scene and opens it, without running a frame.</summary>
    protected static void Open(string scene) => Open(Scene.Load(scene));

    protected static void Open(SceneLoad load)
    {
        while (Scene.IsLoading)
        {
            Thread.Sleep(1);
            MainThread.RunPostedActions();
        }
        Assert.True(load.IsOpened, "the scene cannot be opened");
    }

    protected static void StepSeconds(double seconds) => Step((int)Math.Round(seconds / FrameSeconds));

    /// <summary>Taps the screen at a position in pixels from the bottom left.</summary>
    protected static void Tap(Vector2 at)
    {
        Input.AddTouch(new(0, TouchPhase.Began, at, 1));
        Step();
        Input.AddTouch(new(0, TouchPhase.Ended, at, 1));
        Step();
    }

    /// <summary>Swipes over the screen within three frames. Positions are in pixels from the bottom left.</summary>
    protected static void Swipe(Vector2 from, Vector2 way)
    {
        Input.AddTouch(new(0, TouchPhase.Began, from, 1));
        Step();
        Input.AddTouch(new(0, TouchPhase.Moved, from + way, 1));
        Step();
        Input.AddTouch(new(0, TouchPhase.Ended, from + way, 1));
        Step();
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Log.LineWritten -= RecordError;
        Start.ResetGame();
        Directory.Delete(temporaryFolder, true);
        Assert.True(Errors.Count == 0, string.Join("\n", Errors.Distinct().Take(5)));
    }

    private void RecordError(LogLevel level, string line)
    {
        // Errors may come from the threads that read files.
        if (level == LogLevel.Error) lock (Errors) Errors.Add(line);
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
