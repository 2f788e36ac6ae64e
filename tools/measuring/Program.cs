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
        new Drawing(int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture)).Compare();
        break;
    case ["town"]:
        new Drawing(640, 960, Drawing.ShowSquare).Compare();
        break;
    case ["town-calls"]:
        new Drawing(640, 960, Drawing.ShowSquare).CountCalls();
        break;
    case ["map"]:
        new Drawing(640, 960, Drawing.ShowMap).Compare();
        break;
    case ["map-bytes"]:
        new Drawing(640, 960, Drawing.ShowMap).CountFrameBytes();
        break;
    case ["map-opens"]:
        new Drawing(64, 96, Drawing.ShowSquare).TimeMap();
        break;
    case ["menu"]:
        new Drawing(640, 960, Drawing.ShowMenu).Compare();
        break;
    case ["menu-bytes"]:
        new Drawing(640, 960, Drawing.ShowMenu).CountFrameBytes();
        break;
    case ["street"]:
        new Drawing(640, 960, FullStreet.Find).Compare();
        break;
    case ["street-calls"]:
        new Drawing(640, 960, FullStreet.Find).CountCalls();
        break;
    case ["wide-street"]:
        new Drawing(1920, 1080, FullStreet.Find).Compare();
        break;
    case ["wide-street-calls"]:
        new Drawing(1920, 1080, FullStreet.Find).CountCalls();
        break;
    case ["wide-street-bytes"]:
        new Drawing(1920, 1080, FullStreet.Find).CountFrameBytes();
        break;
    case ["chase-wide"]:
        Chase.Measure(1632, 918, work: false);
        break;
    case ["chase-wide-work"]:
        Chase.Measure(1632, 918, work: true);
        break;
    case ["race"]:
        Races.Compare();
        break;
    case ["race-bytes"]:
        Races.CountBytes();
        break;
    case ["place"]:
        FullStreet.TimePlacement();
        break;
    case ["bytes"]:
        new Drawing(640, 960).CountBytes();
        break;
    case ["headless"]:
        Headless.Run();
        break;
    case ["stutter"]:
        Stutter.Measure();
        break;
    case ["run"]:
        Running.Race();
        break;
    case ["run-bytes"]:
        Running.CountBytes();
        break;
    case ["level"]:
        Levels.Compare();
        break;
    case ["levels", var from, var to, var challenges]:
        Campaign.Play(int.Parse(from, CultureInfo.InvariantCulture), int.Parse(to, CultureInfo.InvariantCulture), int.Parse(challenges, CultureInfo.InvariantCulture));
        break;
    case ["lessons", var beginners]:
        Campaign.PlayLessons(int.Parse(beginners, CultureInfo.InvariantCulture));
        break;
    case ["ordinary" or "good", var from, var to, var tries]:
        Campaign.TestLevels(args[0] == "ordinary", int.Parse(from, CultureInfo.InvariantCulture), int.Parse(to, CultureInfo.InvariantCulture), int.Parse(tries, CultureInfo.InvariantCulture));
        break;
    case ["chases", var chases]:
        Campaign.Chase(int.Parse(chases, CultureInfo.InvariantCulture));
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
        Console.WriteLine(Rounds.Median(() => Game() / Empty()));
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
