using Desktop;
using Desktop.Reminders;
using Engine;
using Game;
using Tmds.DBus.Protocol;

Speakers.AskForReserve();
Terminal.Join();
if (args is ["--help" or "-h"])
{
    Console.WriteLine(Options.Help);
    return 0;
}
Options options;
try { options = Options.Read(args); }
catch (Exception slip) when (slip is ArgumentException or FormatException)
{
    Console.Error.WriteLine(slip.Message);
    return 2;
}

if (options.Data is { } folder) Store.Folder = Path.GetFullPath(folder);
if (options.Reminds && !await Remind()) return 0;
using IDisposable? folderLock = OnlyGame.Begin();
if (folderLock is null)
{
    Console.Error.WriteLine("The game is already running.");
    return 0;
}
using var log = new LogFile();
Task ready = HeadStart.Take();
try
{
    using var window = new Window(options);
    // Shows the title at once if the preparations take longer.
    if (!ready.IsCompleted) window.ShowFirstPicture();
    ready.Wait();
    Device.SpeaksCode(SystemLanguage.Code());
    using Speakers? speakers = options.Mute ? null : new();
    using OwnServer? server = options.Server is null ? OwnServer.Begin() : null;
    OnlineServices.Join(options.Server, options.Link);
    Services.Links = new SystemLinks();
    using var engineEvents = new KeptEvents("events-engine");
    using var appEvents = new SentEvents("events-app");
    (Services.EngineEvents, Services.AppEvents) = (engineEvents, appEvents);
    using TimedReminders? reminders = options.Data is null && TimedReminders.Possible ? new() { StartedBy = options.Reminder } : null;
    if (reminders is not null) Services.Reminders = reminders;
    new Play(window, speakers, options.Frames).Run();
    return 0;
}
catch (Exception slip)
{
    Log.Error("The game has to end because of an error", slip);
    Preferences.Save();
    return 1;
}

// Called if the timer of the reminders has started the process. Shows a notification, and returns whether the player has clicked on it. In this case
// the game starts in the same process.
async Task<bool> Remind()
{
    using (IDisposable? folderLock = OnlyGame.Begin())
        if (folderLock is null) return false;
    if (TimedReminders.Due is not { } due) return false;
    try { if (!await Notice.Show(due)) return false; }
    catch (Exception slip) when (slip is DBusMessageException or DBusConnectionException) { return false; } // no notifications on this desktop
    options.Reminder = due.Code;
    return true;
}
