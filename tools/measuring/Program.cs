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
        new DrawingMeasurement(int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture)).PrintRelativeDuration();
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
        ChaseMeasurement.Measure(1632, 918, measuresProcessorTime: false);
        break;
    case ["chase-wide-work"]:
        ChaseMeasurement.Measure(1632, 918, measuresProcessorTime: true);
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
    case ["levels", var from, var to, var challenges]:
        Campaign.PlayLevels(int.Parse(from, CultureInfo.InvariantCulture), int.Parse(to, CultureInfo.InvariantCulture), int.Parse(challenges, CultureInfo.InvariantCulture));
        break;
    case ["lessons", var beginners]:
        Campaign.PlayLessons(int.Parse(beginners, CultureInfo.InvariantCulture));
        break;
    case ["ordinary" or "good", var from, var to, var tries]:
        Campaign.TestLevels(args[0] == "ordinary", int.Parse(from, CultureInfo.InvariantCulture), int.Parse(to, CultureInfo.InvariantCulture), int.Parse(tries, CultureInfo.InvariantCulture));
        break;
    case ["chases", var chases]:
        Campaign.MeasureChases(int.Parse(chases, CultureInfo.InvariantCulture));
        break;
    case ["random", var hours]:
        Campaign.PlayRandomly(int.Parse(hours, CultureInfo.InvariantCulture));
        break;
    case ["start", var game]:
        string data = Directory.CreateTempSubdirectory("bench-").FullName;
        double Empty() => UntilShown(Environment.ProcessPath!, "exec", Environment.GetCommandLineArgs()[0], "empty");
        double Game() => UntilShown(Environment.ProcessPath!, "exec", game, "--mute", "--data", data, "--frames", "1");
        Empty();
        Game();
        Console.WriteLine(Rounds.GetMedian(() => Game() / Empty()));
        Directory.Delete(data, true);
        break;
}

static double UntilShown(string program, params string[] words)
{
    long began = Stopwatch.GetTimestamp();
    using Process process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true })!;
    process.StandardOutput.ReadLine();
    double seconds = Stopwatch.GetElapsedTime(began).TotalSeconds;
    process.WaitForExit();
    return seconds;
}
