using Desktop;
using Desktop.Reminders;
using Engine;
using Game;
using Tmds.DBus.Protocol;
using Wire;

AudioOutput.SetSoundServerDefaults();
OpenSsl.AllowVersion4();
ParentConsole.Attach();
if (args.Any(static argument => argument is "--help" or "-h"))
{
    Console.WriteLine(Options.HelpText);
    Console.WriteLine($"If you report a fault, please attach the log: {LogFile.FilePath}");
    return 0;
}
Options options;
try { options = Options.Parse(args); }
catch (Exception exception) when (exception is ArgumentException or FormatException)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}

if (options.DataFolder is { } folder) PlayerFiles.FolderPath = Path.GetFullPath(folder);
int clickedReminderCode = options.WasStartedByReminderTimer ? await ShowReminderAndWaitForClick() : 0;
if (options.WasStartedByReminderTimer && clickedReminderCode == 0) return 0;
using IDisposable? folderLock = SingleInstance.TryLockPlayerFolder();
if (folderLock is null)
{
    string message = $"The game is already running with the files in {PlayerFiles.FolderPath}. "
        + "Close it first, also on other computers that use this folder.";
    Console.Error.WriteLine(message);
    ParentConsole.ShowErrorIfMissing(message);
    return 1;
}
using var log = new LogFile();
Log.Info($"The game starts ({ProgramDescription.Create()}). Its server: {options.Server?.Url ?? "on this machine"}");
Task preloadingTask = StartupPreloader.StartPreloading();
try
{
    using var window = new Window(options);
    if (!preloadingTask.IsCompleted) window.ShowTitleScreen();
    preloadingTask.Wait();
    Device.SetLanguageFromCode(SystemLanguage.GetLanguageCode());
    using AudioOutput? audioOutput = options.IsMuted ? null : new();
    using LocalServer? server = options.Server is null ? LocalServer.Start() : null;
    OnlineServices.Connect(options.Server, options.ServerAddressText);
    Services.Links = new LinkOpener();
    using var engineEvents = new AnalyticsLog("events-engine");
    using var appEvents = new AnalyticsSender("events-app");
    Services.SecondaryAnalytics = engineEvents;
    Services.MainAnalytics = appEvents;
    bool canScheduleReminders = options.DataFolder is null && SystemdReminders.IsSystemdAvailable;
    using SystemdReminders? reminders = canScheduleReminders ? new() { ClickedReminderCode = clickedReminderCode } : null;
    if (reminders is not null) Services.Reminders = reminders;
    new GameLoop(window, audioOutput, options.FramesUntilExit).Run();
    return App.HasFailedToStart ? 1 : 0; // with 1, play.cmd keeps its window open, so that the player can read the reason
}
catch (DllNotFoundException exception) when (exception.Message.Contains("raylib", StringComparison.Ordinal))
{
    Log.Error("The game can't load its window library. On Linux, this library needs an x64 processor and at least Debian 12, Ubuntu 22.04 or Fedora 36. "
        + exception.Message);
    return 1;
}
catch (Exception exception)
{
    Log.Error("The game has to end because of an error", exception);
    Preferences.Save();
    return 1;
}

// Shows the due reminder as a notification, and waits until it is closed. If the player clicks on it, returns its code, and the game starts in this
// process. Otherwise returns 0.
static async Task<int> ShowReminderAndWaitForClick()
{
    using (IDisposable? folderLock = SingleInstance.TryLockPlayerFolder())
        if (folderLock is null) return 0;
    if (SystemdReminders.DueReminder is not { } due) return 0;
    try { return await DesktopNotification.ShowAndWaitForClick(due) ? due.Code : 0; }
    catch (Exception exception) when (exception is DBusMessageException or DBusConnectionException) { return 0; } // no notifications on this desktop
}
