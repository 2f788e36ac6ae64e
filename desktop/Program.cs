using Desktop;
using Desktop.Reminders;
using Engine;
using Game;
using Tmds.DBus.Protocol;

Speakers.AskForReserve();
Terminal.Join();
if (args is ["--help" or "-h"])
{
    Console.WriteLine($"It takes {Options.Known}.");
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
using IDisposable? only = OnlyGame.Begin();
if (only is null)
{
    Console.Error.WriteLine("The game is open already.");
    return 0;
}
using var log = new LogFile();
Task ready = HeadStart.Take();
try
{
    using var window = new Window(options);
    // Something is there to see, however long the disk takes.
    if (!ready.IsCompleted) window.ShowFirstPicture();
    ready.Wait();
    Device.SpeaksCode(SystemLanguage.Code());
    using Speakers? speakers = options.Mute ? null : new();
    using OwnServer? server = options.Server is null ? OwnServer.Begin() : null;
    OnlineServices.Join(options.Server, options.Link);
    Services.Links = new SystemLinks();
    using var told = new KeptEvents("events-engine");
    using var sent = new SentEvents("events-app");
    (Services.EngineEvents, Services.AppEvents) = (told, sent);
    using TimedReminders? reminders = options.Data is null && TimedReminders.Possible ? new() { StartedBy = options.Reminder } : null;
    if (reminders is not null) Services.Reminders = reminders;
    new Play(window, speakers, options.Frames).Run();
    return 0;
}
catch (Exception slip)
{
    Log.Error("the game ends", slip);
    Preferences.Save();
    return 1;
}

// Woken by the timer: a notification instead of a window. Whoever clicks on it plays on in this same process.
async Task<bool> Remind()
{
    using (IDisposable? free = OnlyGame.Begin())
        if (free is null) return false;
    if (TimedReminders.Due is not { } due) return false;
    try { if (!await Notice.Show(due)) return false; }
    catch (Exception slip) when (slip is DBusMessageException or DBusConnectionException) { return false; } // this desktop shows none
    options.Reminder = due.Code;
    return true;
}
