using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>A reminder with the time at which it is shown.</summary>
public sealed record DueReminder([property: JsonPropertyName("At")] DateTime ShowTime, int Code, string Title, string Text);

/// <summary>
/// Creates the files with which Linux shows reminders while the game is closed: the units of a systemd timer that starts the game for a moment, and
/// the schedule of the reminders.
/// </summary>
public static class ReminderSchedule
{
    // The server defines the delays. Without these limits, a faulty or malicious one could show a reminder every hour for years.
    private const int MaxDelayHours = 30 * 24, MaxReminderCount = 20;

    private static readonly TimeSpan minReminderInterval = TimeSpan.FromHours(1);

    // Tolerances for a timer that starts the game a little early or late.
    private static readonly TimeSpan maxTimerEarliness = TimeSpan.FromMinutes(1), maxTimerDelay = TimeSpan.FromMinutes(10);

    /// <summary>Returns all reminders sorted by time. If several are less than an hour apart, only the one that was planned first is kept.</summary>
    public static List<DueReminder> CreateSchedule(IEnumerable<Reminder> reminders, DateTime currentTime)
    {
        var schedule = new List<DueReminder>();
        foreach (Reminder reminder in reminders)
        {
            foreach (int delayHours in reminder.DelaysInHours)
            {
                if (delayHours is <= 0 or > MaxDelayHours || schedule.Count == MaxReminderCount) continue;
                DateTime showTime = currentTime + TimeSpan.FromHours(delayHours);
                if (schedule.TrueForAll(other => (other.ShowTime - showTime).Duration() >= minReminderInterval))
                    schedule.Add(new(showTime, reminder.Code, reminder.Title, GetNotificationText(reminder)));
            }
        }
        return [.. schedule.OrderBy(static reminder => reminder.ShowTime)];
    }

    // Leaves out the first line if the second one begins with the same text.
    private static string GetNotificationText(Reminder reminder) => reminder.SecondLine.StartsWith(reminder.FirstLine, StringComparison.Ordinal)
        ? reminder.SecondLine : $"{reminder.FirstLine}\n{reminder.SecondLine}";

    public static string Serialize(List<DueReminder> schedule) => JsonSerializer.Serialize(schedule);

    /// <summary>Returns the reminder that is due now, or null. Reminders that were missed while the device was asleep are not shown later.</summary>
    public static DueReminder? FindDueReminder(string scheduleJson, DateTime currentTime)
    {
        try
        {
            List<DueReminder>? schedule = JsonSerializer.Deserialize<List<DueReminder>>(scheduleJson);
            return schedule?.Find(reminder =>
                currentTime >= reminder.ShowTime - maxTimerEarliness && currentTime <= reminder.ShowTime + maxTimerDelay);
        }
        catch (JsonException exception)
        {
            Log.Warning($"the list of reminders cannot be read: {exception.Message}");
            return null;
        }
    }

    public static string CreateSystemdTimerUnit(List<DueReminder> schedule)
    {
        var unit = new StringBuilder("[Unit]\nDescription=Reminders of Pelloran\n\n[Timer]\nAccuracySec=1min\n");
        foreach (DueReminder reminder in schedule) unit.Append(CultureInfo.InvariantCulture, $"OnCalendar={reminder.ShowTime:yyyy-MM-dd HH:mm:ss} UTC\n");
        return unit.Append("\n[Install]\nWantedBy=timers.target\n").ToString();
    }

    /// <summary>Returns the systemd unit that starts the game to show a reminder.</summary>
    /// <param name="gameFile">The program file of the game. If the player has deleted it, systemd skips the reminder instead of reporting an error.</param>
    /// <param name="command">The program and its arguments.</param>
    public static string CreateSystemdServiceUnit(string gameFile, IEnumerable<string> command) =>
        $"[Unit]\nDescription=A reminder of Pelloran\nConditionPathExists={gameFile.Replace("%", "%%", StringComparison.Ordinal)}\n\n"
        // The colon prevents systemd from replacing variables in the command.
        + $"[Service]\nExecStart=:{string.Join(' ', command.Select(QuoteArgument))}\n";

    private static string QuoteArgument(string argument)
    {
        string escaped = argument.Replace(@"\", @"\\", StringComparison.Ordinal)
            .Replace("\"", "\\\"", StringComparison.Ordinal)
            .Replace("%", "%%", StringComparison.Ordinal);
        return $"\"{escaped}\"";
    }
}
