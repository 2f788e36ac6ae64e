using System.Globalization;
using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>
/// A game without a window that a test plays: it sets a scene, steps frames by hand and looks at the result.
/// An error in the log fails the test when it ends, unless the test has looked at it.
/// </summary>
[Collection("game")]
public abstract class TestGame : IDisposable
{
    public const float FrameSeconds = 1 / 60f;

    private readonly string scratch = Directory.CreateTempSubdirectory("pelloran-test-").FullName;

    protected TestGame()
    {
        Log.Written += Hear;
        Clock.Calendar = Calendar;
        Screen.Set(640, 960);
        Device.Language = "English";
        Store.Folder = scratch;
        Start.Fresh();
    }

    /// <summary>Every test begins at noon of the same day, and only the test moves it on.</summary>
    protected SettableTime Calendar { get; } = new();

    /// <summary>Errors that the game has logged. A test that provokes one clears the list.</summary>
    protected List<string> Errors { get; } = [];

    /// <summary>A number as files and tables of cases write it.</summary>
    internal static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    protected static T Add<T>(Vector3 at = default, string name = "thing") where T : Component, new() =>
        new SceneObject(name) { LocalPosition = at }.Add<T>();

    protected static void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Frame.Step(FrameSeconds);
            Frame.Overlay();
        }
        Assert.True(Clock.Running < 4000, "more than an hour has been played, and what the test waits for never came");
    }

    /// <summary>Reads a scene and opens it, while the game stands still.</summary>
    protected static void Open(string scene) => Open(Scene.Load(scene));

    protected static void Open(SceneLoad load)
    {
        while (Scene.Loading)
        {
            Thread.Sleep(1);
            MainThread.RunPosted();
        }
        Assert.True(load.Done, "the scene cannot be opened");
    }

    protected static void StepSeconds(double seconds) => Step((int)Math.Round(seconds / FrameSeconds));

    /// <summary>Puts a finger down and lifts it again, in pixels from the bottom left.</summary>
    protected static void Tap(Vector2 at)
    {
        Input.Hand(new(0, TouchPhase.Began, at, 1));
        Step();
        Input.Hand(new(0, TouchPhase.Ended, at, 1));
        Step();
    }

    /// <summary>Draws a finger over the screen in three frames.</summary>
    protected static void Swipe(Vector2 from, Vector2 way)
    {
        Input.Hand(new(0, TouchPhase.Began, from, 1));
        Step();
        Input.Hand(new(0, TouchPhase.Moved, from + way, 1));
        Step();
        Input.Hand(new(0, TouchPhase.Ended, from + way, 1));
        Step();
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Log.Written -= Hear;
        Start.Fresh();
        Directory.Delete(scratch, true);
        Assert.True(Errors.Count == 0, string.Join("\n", Errors.Distinct().Take(5)));
    }

    private void Hear(LogLevel level, string line)
    {
        // Files are read on other threads.
        if (level == LogLevel.Error) lock (Errors) Errors.Add(line);
    }
}

public sealed class SettableTime : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;
}

/// <summary>The game's state is shared, so its tests run one after another.</summary>
[CollectionDefinition("game", DisableParallelization = true)]
public sealed class GameTests;
