using Desktop;
using Engine;

Options options;
try { options = Options.Read(args); }
catch (Exception slip) when (slip is ArgumentException or FormatException)
{
    Console.Error.WriteLine(slip.Message);
    return 2;
}

if (options.Data is { } folder) Store.Folder = Path.GetFullPath(folder);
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
    Company.Join(options.Server, options.Link);
    new Play(window, speakers, options.Frames).Run();
    return 0;
}
catch (Exception slip)
{
    Log.Error("the game ends", slip);
    Preferences.Save();
    return 1;
}
