using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Writes the last thousand analytics events to a file in the player's folder, so that the player can see what the game records. Another thread writes
/// the file a few seconds after an event.
/// </summary>
internal class AnalyticsLog : IAnalytics, IDisposable
{
    private const int MaxStoredEvents = 1000;

    private static readonly TimeSpan writeDelay = TimeSpan.FromSeconds(5), disposeTimeout = TimeSpan.FromSeconds(2);

    private readonly string filePath;
    private readonly Queue<string> eventLines = new();
    private readonly Lock linesLock = new();
    private readonly Timer writeTimer;
    private bool isFileWritePending;

    internal AnalyticsLog(string fileName)
    {
        filePath = Path.Combine(PlayerFiles.FolderPath, fileName + ".txt");
        try
        {
            if (File.Exists(filePath)) eventLines = new(File.ReadLines(filePath).TakeLast(MaxStoredEvents));
        }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"Can't read {filePath} ({exception.Message}). The list of analytics events begins again.");
        }
        writeTimer = new(_ => WriteEventsToFile());
    }

    public virtual void SendEvent(string eventName, params (string Name, object Value)[] parameters)
    {
        string line = FormatLine(eventName, parameters);
        lock (linesLock)
        {
            eventLines.Enqueue($"{Clock.UtcNow:yyyy-MM-dd HH:mm:ss} {line}");
            while (eventLines.Count > MaxStoredEvents) eventLines.Dequeue();
            if (!isFileWritePending) writeTimer.Change(writeDelay, Timeout.InfiniteTimeSpan);
            isFileWritePending = true;
        }
    }

    /// <summary>Formats an event as one line, such as "Buttons ScreenName=Pause But_Name=Boost".</summary>
    protected static string FormatLine(string eventName, (string Name, object Value)[] values)
    {
        IEnumerable<string> formattedValues = values.Select(static value => string.Create(CultureInfo.InvariantCulture, $" {value.Name}={value.Value}"));
        return string.Concat(formattedValues.Prepend(eventName)).ReplaceLineEndings(" ");
    }

    public void Dispose()
    {
        using var timerStopped = new ManualResetEvent(false);
        if (writeTimer.Dispose(timerStopped)) timerStopped.WaitOne(disposeTimeout);
        if (isFileWritePending) WriteEventsToFile();
    }

    private void WriteEventsToFile()
    {
        string[] linesToWrite;
        lock (linesLock)
        {
            linesToWrite = [.. eventLines];
            isFileWritePending = false;
        }
        try { File.WriteAllLines(filePath, linesToWrite); }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"Can't write {filePath} ({exception.Message}). The game continues, and tries again after the next analytics event.");
        }
    }
}

/// <summary>
/// Writes analytics events to a file, and sends them to a remote server in groups if the player has agreed to it. An incomplete group is lost when
/// the game closes.
/// </summary>
internal sealed class AnalyticsSender(string fileName) : AnalyticsLog(fileName)
{
    private const int EventsPerRequest = 20;

    private readonly List<string> unsentLines = [];

    /// <summary>
    /// The key under which the player's answer to the question about usage statistics is stored. Each server has its own key, because the answer is only
    /// valid for one server.
    /// </summary>
    internal static string ConsentPreferenceKey => ServerPreferenceKeys.GetKeyForCurrentServer(ScreenConstants.AnalyticsConsentKey);

    /// <summary>Whether the player has agreed to send usage statistics to the current server.</summary>
    internal static bool IsAllowedByPlayer => SaveData.Get(ConsentPreferenceKey, 0) == 1;

    private static bool MaySendToServer => Server.Address is not null && !Server.IsLocal && IsAllowedByPlayer;

    public override void SendEvent(string eventName, params (string Name, object Value)[] parameters)
    {
        base.SendEvent(eventName, parameters);
        if (!MaySendToServer) return;
        unsentLines.Add(FormatLine(eventName, parameters));
        if (unsentLines.Count < EventsPerRequest) return;
        var form = new Dictionary<string, string> { ["events"] = string.Join('\n', unsentLines) };
        Web.PostForm(Server.Address + Wire.ServerPaths.AnalyticsEvents, form, isAnonymous: true);
        unsentLines.Clear();
    }
}
