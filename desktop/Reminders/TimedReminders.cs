using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Desktop.Reminders;

/// <summary>
/// Reminders by a timer of the user's own systemd, which is there after a restart too. Where nothing is planned, no file is left.
/// All of it happens beside the game, and while it runs nothing is shown.
/// </summary>
internal sealed class TimedReminders : IReminders, IDisposable
{
    private const string Unit = "pelloran-reminder";

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    private readonly Dictionary<int, Reminder> planned = [];
    private Task work = Task.CompletedTask;
    private string written = "";

    public int StartedBy { get; init; }

    private static string List => Path.Combine(Store.Folder, "reminders.json");

    private static string Units => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "systemd", "user");

    private static string Timer => Path.Combine(Units, Unit + ".timer");
    private static string Service => Path.Combine(Units, Unit + ".service");

    /// <summary>Whether this system can wake the game.</summary>
    internal static bool Possible =>
        OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && Directory.Exists(Path.Combine(folder, "systemd"));

    /// <summary>What the timer has woken the game for.</summary>
    internal static DueReminder? Due => File.Exists(List) ? ReminderCalendar.Due(File.ReadAllText(List), DateTime.UtcNow) : null;

    public void Plan(Reminder reminder) => planned[reminder.Code] = reminder;

    public void Cancel(int code) => planned.Remove(code);

    public void GameLeft()
    {
        List<DueReminder> laid = ReminderCalendar.Lay(planned.Values, DateTime.UtcNow);
        work = work.ContinueWith(_ => Write(laid), TaskScheduler.Default);
    }

    public void GameReturned() { } // the woken game sees that this one runs

    public void Dispose() => work.Wait(patience);

    private void Write(List<DueReminder> laid)
    {
        try
        {
            if (laid.Count > 0) Leave(laid);
            else if (File.Exists(Timer)) Clear();
        }
        catch (Exception slip) when (WholeFile.Refused(slip) || slip is Win32Exception or InvalidOperationException)
        {
            Log.Warning($"no reminders: {slip.Message}");
        }
    }

    private void Leave(List<DueReminder> laid)
    {
        string timer = ReminderCalendar.Timer(laid);
        if (timer == written) return;
        Directory.CreateDirectory(Units);
        File.WriteAllText(List, ReminderCalendar.Write(laid));
        File.WriteAllText(Service, ReminderCalendar.Service(Command()));
        File.WriteAllText(Timer, timer);
        Tell("daemon-reload");
        Tell("enable", Unit + ".timer");
        Tell("restart", Unit + ".timer");
        written = timer;
    }

    private void Clear()
    {
        Tell("disable", "--now", Unit + ".timer");
        foreach (string file in (string[])[Timer, Service, List]) File.Delete(file);
        Tell("daemon-reload");
        written = "";
    }

    // The program's own start file, or the .NET that runs it from its source.
    private static string[] Command()
    {
        string program = Environment.ProcessPath!;
        return Path.GetFileNameWithoutExtension(program) == "dotnet"
            ? [program, Path.Combine(AppContext.BaseDirectory, "pelloran.dll"), "--remind"]
            : [program, "--remind"];
    }

    private static void Tell(params string[] words)
    {
        using Process told = Process.Start(new ProcessStartInfo("systemctl", ["--user", .. words]) { RedirectStandardError = true, RedirectStandardOutput = true })!;
        string answer = told.StandardError.ReadToEnd();
        if (!told.WaitForExit(patience) || told.ExitCode != 0) throw new InvalidOperationException($"systemctl {words[0]}: {answer.Trim()}");
    }
}
