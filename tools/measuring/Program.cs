using System.Diagnostics;
using System.Globalization;
using Bench;
using static Raylib_cs.Raylib;

// Each value is measured in its own process, so that the measurements don't influence each other.
switch (args)
{
    case ["empty"]:
        SetTraceLogLevel(Raylib_cs.TraceLogLevel.Error);
        SetConfigFlags(Raylib_cs.ConfigFlags.Msaa4xHint | Raylib_cs.ConfigFlags.VSyncHint | Raylib_cs.ConfigFlags.ResizableWindow);
        InitWindow(640, 960, "empty");
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.SkyBlue);
        EndDrawing();
        Console.WriteLine("frames shown");
        CloseWindow();
        break;
    case ["frame", var width, var height]:
        new DrawingMeasurement(ParseInteger(width), ParseInteger(height)).PrintRelativeDuration();
        break;
    case ["town"]:
        new DrawingMeasurement(640, 960, DrawingMeasurement.ShowTown).PrintRelativeDuration();
        break;
    case ["town-calls"]:
        new DrawingMeasurement(640, 960, DrawingMeasurement.ShowTown).PrintDrawCallCount();
        break;
    case ["map"]:
        new DrawingMeasurement(640, 960, DrawingMeasurement.ShowMap).PrintRelativeDuration();
        break;
    case ["map-bytes"]:
        new DrawingMeasurement(640, 960, DrawingMeasurement.ShowMap).PrintBytesPerFrame();
        break;
    case ["map-opens"]:
        new DrawingMeasurement(64, 96, DrawingMeasurement.ShowTown).MeasureMapOpening();
        break;
    case ["menu"]:
        new DrawingMeasurement(640, 960, DrawingMeasurement.ShowMenu).PrintRelativeDuration();
        break;
    case ["menu-bytes"]:
        new DrawingMeasurement(640, 960, DrawingMeasurement.ShowMenu).PrintBytesPerFrame();
        break;
    case ["street"]:
        new DrawingMeasurement(640, 960, FullStreet.OpenFullestView).PrintRelativeDuration();
        break;
    case ["alley"]:
        new DrawingMeasurement(640, 960, DrawingMeasurement.ShowAlley).PrintRelativeDuration();
        break;
    case ["street-calls"]:
        new DrawingMeasurement(640, 960, FullStreet.OpenFullestView).PrintDrawCallCount();
        break;
    case ["wide-street"]:
        new DrawingMeasurement(1920, 1080, FullStreet.OpenFullestView).PrintRelativeDuration();
        break;
    case ["wide-street-calls"]:
        new DrawingMeasurement(1920, 1080, FullStreet.OpenFullestView).PrintDrawCallCount();
        break;
    case ["wide-street-bytes"]:
        new DrawingMeasurement(1920, 1080, FullStreet.OpenFullestView).PrintBytesPerFrame();
        break;
    case ["chase-wide"]:
        Console.WriteLine(ChaseMeasurement.Measure(1632, 918).FramesPerSecond.ToString("0.0", CultureInfo.InvariantCulture));
        break;
    case ["chase-wide-work"]:
        Console.WriteLine(ChaseMeasurement.Measure(1632, 918).ProcessorMilliseconds.ToString("0.0", CultureInfo.InvariantCulture));
        break;
    case ["chase-wide-resolution"]:
        Console.WriteLine(ChaseMeasurement.Measure(1632, 918).Resolution.ToString("0.00", CultureInfo.InvariantCulture));
        break;
    case ["race"]:
        RaceMeasurement.Compare();
        break;
    case ["race-bytes"]:
        RaceMeasurement.PrintBytesPerFrame();
        break;
    case ["place"]:
        FullStreet.MeasurePlacement();
        break;
    case ["bytes"]:
        new DrawingMeasurement(640, 960).PrintBytesPerDrawnFrame();
        break;
    case ["headless"]:
        Headless.Measure();
        break;
    case ["stutter"]:
        Stutter.Measure();
        break;
    case ["run"]:
        Running.MeasureSpeed();
        break;
    case ["run-bytes"]:
        Running.PrintBytesPerFrame();
        break;
    case ["level"]:
        LevelSetupMeasurement.Compare();
        break;
    case ["levels", var firstLevel, var lastLevel, var challengeCount]:
        Campaign.PlayLevels(ParseInteger(firstLevel), ParseInteger(lastLevel), ParseInteger(challengeCount));
        break;
    case ["lessons", var beginners]:
        Campaign.PlayLessons(ParseInteger(beginners));
        break;
    case ["ordinary" or "good", var firstLevel, var lastLevel, var runCount]:
        Campaign.TestLevels(args[0] == "ordinary", ParseInteger(firstLevel), ParseInteger(lastLevel), ParseInteger(runCount));
        break;
    case ["ordinary" or "good", "challenges", var dayCount]:
        Campaign.TestDailyChallenges(args[0] == "ordinary", ParseInteger(dayCount));
        break;
    case ["ordinary" or "good", "chases", var chaseCount]:
        Campaign.TestChases(args[0] == "ordinary", ParseInteger(chaseCount));
        break;
    case ["chases", var chases]:
        Campaign.MeasureChases(ParseInteger(chases));
        break;
    case ["random", var hours]:
        Campaign.PlayRandomly(ParseInteger(hours));
        break;
    case ["compare", var oldProgram]:
        Environment.ExitCode = Comparison.CompareAllRuns(oldProgram) ? 0 : 1;
        break;
    case ["record", var run]:
        RecordedRuns.Play(run);
        break;
    case ["start", var gamePath]:
        string dataFolder = Directory.CreateTempSubdirectory("bench-").FullName;
        double StartEmptyWindow() => MeasureSecondsToFirstFrame(Environment.ProcessPath!, "exec", Environment.GetCommandLineArgs()[0], "empty");
        double StartGame() => MeasureSecondsToFirstFrame(Environment.ProcessPath!, "exec", gamePath, "--mute", "--data", dataFolder, "--frames", "1");
        StartEmptyWindow();
        StartGame();
        Console.WriteLine(Rounds.GetMedian(() => StartGame() / StartEmptyWindow()));
        Directory.Delete(dataFolder, true);
        break;
    default:
        Console.Error.WriteLine($"Unknown arguments: {string.Join(' ', args)}. The comment at the top of the script lists the possible ones.");
        Environment.ExitCode = 2;
        break;
}

static int ParseInteger(string text) => int.Parse(text, CultureInfo.InvariantCulture);

// Starts a program and returns the seconds until it writes its first line, which it does after showing its first frame.
static double MeasureSecondsToFirstFrame(string program, params string[] arguments)
{
    long startTime = Stopwatch.GetTimestamp();
    using Process process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
    if (process.StandardOutput.ReadLine() is null) throw new InvalidOperationException($"{string.Join(' ', arguments)} has ended before its first frame");
    double seconds = Stopwatch.GetElapsedTime(startTime).TotalSeconds;
    process.WaitForExit();
    return seconds;
}
