using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Desktop.Reminders;

/// <summary>
/// Schedules reminders with a systemd timer of the user, which also works after a restart of the machine. When a reminder is due, the timer starts
/// the game with the option "--remind".
/// </summary>
internal sealed class SystemdReminders : IReminders, IDisposable
{
    private const string SystemdUnitName = "pelloran-reminder";

    private static readonly TimeSpan systemctlTimeout = TimeSpan.FromSeconds(3);

    private readonly Dictionary<int, Reminder> plannedReminders = [];
    private Task timerUpdateTask = Task.CompletedTask;
    private string installedTimerUnitText = "";

    public int ClickedReminderCode { get; init; }

    private static string ScheduleFilePath => Path.Combine(PlayerFiles.FolderPath, "reminders.json");

    private static string SystemdUnitFolderPath => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "systemd", "user");

    private static string TimerFilePath => Path.Combine(SystemdUnitFolderPath, SystemdUnitName + ".timer");
    private static string ServiceFilePath => Path.Combine(SystemdUnitFolderPath, SystemdUnitName + ".service");

    /// <summary>Whether this system has a systemd that can run timers for the user.</summary>
    internal static bool IsSystemdAvailable =>
        OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } runtimeFolder
        && Directory.Exists(Path.Combine(runtimeFolder, "systemd"));

    /// <summary>The planned reminder that is due now, or null.</summary>
    internal static DueReminder? DueReminder =>
        File.Exists(ScheduleFilePath) ? ReminderSchedule.FindDueReminder(File.ReadAllText(ScheduleFilePath), DateTime.UtcNow) : null;

    public void Plan(Reminder reminder) => plannedReminders[reminder.Code] = reminder;

    public void Cancel(int reminderCode) => plannedReminders.Remove(reminderCode);

    public void OnAppInBackground()
    {
        List<DueReminder> scheduledReminders = ReminderSchedule.CreateSchedule(plannedReminders.Values, DateTime.UtcNow);
        timerUpdateTask = timerUpdateTask.ContinueWith(_ => UpdateTimer(scheduledReminders), TaskScheduler.Default);
    }

    // The timer needn't be stopped. If it starts another process, that process detects the running game and exits.
    public void OnAppInForeground() { }

    public void Dispose() => timerUpdateTask.Wait(systemctlTimeout);

    private void UpdateTimer(List<DueReminder> scheduledReminders)
    {
        try
        {
            if (scheduledReminders.Count > 0) InstallTimer(scheduledReminders);
            else if (File.Exists(TimerFilePath)) UninstallTimer();
        }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception) || exception is Win32Exception or InvalidOperationException)
        {
            Log.Warning($"Can't schedule reminders: {exception.Message}");
        }
    }

    private void InstallTimer(List<DueReminder> scheduledReminders)
    {
        string timerUnit = ReminderSchedule.CreateSystemdTimerUnit(scheduledReminders);
        if (timerUnit == installedTimerUnitText) return;
        Directory.CreateDirectory(SystemdUnitFolderPath);
        File.WriteAllText(ScheduleFilePath, ReminderSchedule.Serialize(scheduledReminders));
        File.WriteAllText(ServiceFilePath, CreateServiceUnit());
        File.WriteAllText(TimerFilePath, timerUnit);
        RunSystemctl("daemon-reload");
        RunSystemctl("enable", SystemdUnitName + ".timer");
        RunSystemctl("restart", SystemdUnitName + ".timer");
        installedTimerUnitText = timerUnit;
    }

    private void UninstallTimer()
    {
        RunSystemctl("disable", "--now", SystemdUnitName + ".timer");
        foreach (string file in (string[])[TimerFilePath, ServiceFilePath, ScheduleFilePath]) File.Delete(file);
        RunSystemctl("daemon-reload");
        installedTimerUnitText = "";
    }

    // The unit starts the executable of the game, or "dotnet" with the program if the game runs from the source tree.
    private static string CreateServiceUnit()
    {
        string program = Environment.ProcessPath!;
        if (Path.GetFileNameWithoutExtension(program) != "dotnet") return ReminderSchedule.CreateSystemdServiceUnit(program, [program, "--remind"]);
        string gameFile = Path.Combine(AppContext.BaseDirectory, "pelloran.dll");
        return ReminderSchedule.CreateSystemdServiceUnit(gameFile, [program, gameFile, "--remind"]);
    }

    private static void RunSystemctl(params string[] arguments)
    {
        var command = new ProcessStartInfo("systemctl", ["--user", .. arguments]) { RedirectStandardError = true, RedirectStandardOutput = true };
        using Process process = Process.Start(command)!;
        string errors = process.StandardError.ReadToEnd();
        if (!process.WaitForExit(systemctlTimeout) || process.ExitCode != 0) throw new InvalidOperationException($"systemctl {arguments[0]}: {errors.Trim()}");
    }
}
