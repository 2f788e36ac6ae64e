using System.Globalization;
using Engine;

namespace Game;

/// <summary>Keeps the last thousand events in the player's folder, so that he can see what the game could tell. Written beside the game, a few seconds late.</summary>
internal class KeptEvents : IEvents, IDisposable
{
    private const int Most = 1000;

    private static readonly TimeSpan pause = TimeSpan.FromSeconds(5), patience = TimeSpan.FromSeconds(2);

    private readonly string file;
    private readonly Queue<string> lines = new();
    private readonly Lock turn = new();
    private readonly Timer writer;
    private bool waits;

    internal KeptEvents(string name)
    {
        file = Path.Combine(Store.Folder, name + ".txt");
        try
        {
            if (File.Exists(file)) lines = new(File.ReadLines(file).TakeLast(Most));
        }
        catch (Exception slip) when (WholeFile.Refused(slip))
        {
            Log.Warning($"{file} begins anew: {slip.Message}");
        }
        writer = new(_ => Write());
    }

    public virtual void Post(string name, params (string Name, object Value)[] values)
    {
        string line = Line(name, values);
        lock (turn)
        {
            lines.Enqueue($"{Clock.UtcNow:yyyy-MM-dd HH:mm:ss} {line}");
            while (lines.Count > Most) lines.Dequeue();
            if (!waits) writer.Change(pause, Timeout.InfiniteTimeSpan);
            waits = true;
        }
    }

    /// <summary>"Buttons ScreenName=Pause But_Name=Boost", always one line.</summary>
    protected static string Line(string name, (string Name, object Value)[] values) =>
        string.Concat(values.Select(static value => string.Create(CultureInfo.InvariantCulture, $" {value.Name}={value.Value}")).Prepend(name)).ReplaceLineEndings(" ");

    public void Dispose()
    {
        using var over = new ManualResetEvent(false);
        if (writer.Dispose(over)) over.WaitOne(patience);
        if (waits) Write();
    }

    private void Write()
    {
        string[] all;
        lock (turn) (all, waits) = ([.. lines], false);
        try { File.WriteAllLines(file, all); }
        catch (Exception slip) when (WholeFile.Refused(slip)) { Log.Warning($"{file} cannot be written: {slip.Message}"); }
    }
}

/// <summary>The app's events also go to the server, a handful at a time, once the player has said yes. The game's own server wants none.</summary>
internal sealed class SentEvents(string name) : KeptEvents(name)
{
    private const int Handful = 20;

    private readonly List<string> unsent = [];

    private static bool MaySend => Server.Address is not null && !Server.OnlyHere && QEL_Preference.getInstance()._Get(QEL_Constants.GDPR_String, 0) == 1;

    public override void Post(string name, params (string Name, object Value)[] values)
    {
        base.Post(name, values);
        if (!MaySend) return;
        unsent.Add(Line(name, values));
        if (unsent.Count < Handful) return;
        Web.Post(Server.Address + Wire.Paths.Events, new Dictionary<string, string> { ["events"] = string.Join('\n', unsent) });
        unsent.Clear();
    }
}
