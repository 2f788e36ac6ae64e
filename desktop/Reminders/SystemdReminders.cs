using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Desktop.Reminders;

/// <summary>
/// Schedules reminders with a timer of the user's systemd, which also works after a restart of the machine. If no reminder is planned, no files
/// remain. Everything happens in the background, and no reminder is shown while the game is running.
/// </summary>
internal sealed class SystemdReminders : IReminders, IDisposable
{
    private const string Unit = "pelloran-reminder";

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    private readonly Dictionary<int, Reminder> planned = [];
    private Task work = Task.CompletedTask;
    private string written = "";

    public int StartedBy { get; init; }

    private static string List => Path.Combine(PlayerFiles.Folder, "reminders.json");

    private static string Units => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "systemd", "user");

    private static string Timer => Path.Combine(Units, Unit + ".timer");
    private static string Service => Path.Combine(Units, Unit + ".service");

    /// <summary>Whether this system has a systemd that can start the game.</summary>
    internal static bool IsSupported =>
        OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && Directory.Exists(Path.Combine(folder, "systemd"));

    /// <summary>The reminder that is due now, or null.</summary>
    internal static DueReminder? DueReminder => File.Exists(List) ? ReminderCalendar.Due(File.ReadAllText(List), DateTime.UtcNow) : null;

    public void Plan(Reminder reminder) => planned[reminder.Code] = reminder;

    public void Cancel(int code) => planned.Remove(code);

    public void GameLeft()
    {
        List<DueReminder> due = ReminderCalendar.Plan(planned.Values, DateTime.UtcNow);
        work = work.ContinueWith(_ => Write(due), TaskScheduler.Default);
    }

    public void GameReturned() { } // when the timer starts another process, that process detects the running game and exits

    public void Dispose() => work.Wait(patience);

    private void Write(List<DueReminder> due)
    {
        try
        {
            if (due.Count > 0) Install(due);
            else if (File.Exists(Timer)) Clear();
        }
        catch (Exception slip) when (AtomicFile.IsAccessError(slip) || slip is Win32Exception or InvalidOperationException)
        {
            Log.Warning($"Can't schedule reminders: {slip.Message}");
        }
    }

    private void Install(List<DueReminder> due)
    {
        string timer = ReminderCalendar.Timer(due);
        if (timer == written) return;
        Directory.CreateDirectory(Units);
        File.WriteAllText(List, ReminderCalendar.Write(due));
        File.WriteAllText(Service, ReminderCalendar.Service(Command()));
        File.WriteAllText(Timer, timer);
        RunSystemctl("daemon-reload");
        RunSystemctl("enable", Unit + ".timer");
        RunSystemctl("restart", Unit + ".timer");
        written = timer;
    }

    private void Clear()
    {
        RunSystemctl("disable", "--now", Unit + ".timer");
        foreach (string file in (string[])[Timer, Service, List]) File.Delete(file);
        RunSystemctl("daemon-reload");
        written = "";
    }

    // Returns the command that starts the game: its executable, or "dotnet" with the program if it runs from the source tree.
    private static string[] Command()
    {
        string program = Environment.ProcessPath!;
        return Path.GetFileNameWithoutExtension(program) == "dotnet"
            ? [program, Path.Combine(AppContext.BaseDirectory, "pelloran.dll"), "--remind"]
            : [program, "--remind"];
    }

    private static void RunSystemctl(params string[] arguments)
    {
        using Process process = Process.Start(new ProcessStartInfo("systemctl", ["--user", .. arguments]) { RedirectStandardError = true, RedirectStandardOutput = true })!;
        string errors = process.StandardError.ReadToEnd();
        if (!process.WaitForExit(patience) || process.ExitCode != 0) throw new InvalidOperationException($"systemctl {arguments[0]}: {errors.Trim()}");
    }
}
