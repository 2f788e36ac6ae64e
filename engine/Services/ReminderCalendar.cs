using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>A reminder with the time at which it is shown.</summary>
public sealed record DueReminder([property: JsonPropertyName("At")] DateTime At, int Code, string Title, string Text);

/// <summary>
/// Creates the files with which Linux shows reminders while the game is closed: the units of a timer that starts the game for a moment, and the
/// schedule in which the game then finds the reminder that is due.
/// </summary>
public static class ReminderCalendar
{
    private static readonly TimeSpan minInterval = TimeSpan.FromHours(1);

    // The timer may start the game a little early or late.
    private static readonly TimeSpan maxEarliness = TimeSpan.FromMinutes(1), maxDelay = TimeSpan.FromMinutes(10);

    /// <summary>
    /// Returns all reminders sorted by time. Of those that are less than an hour apart, only the one that was planned first is kept.
    /// </summary>
    public static List<DueReminder> CreateSchedule(IEnumerable<Reminder> planned, DateTime now)
    {
        var schedule = new List<DueReminder>();
        foreach (Reminder reminder in planned)
        {
            foreach (int hours in reminder.DelaysInHours)
            {
                DateTime time = now + TimeSpan.FromHours(hours);
                if (hours > 0 && schedule.TrueForAll(other => (other.At - time).Duration() >= minInterval))
                    schedule.Add(new(time, reminder.Code, reminder.Title, GetText(reminder)));
            }
        }
        return [.. schedule.OrderBy(static reminder => reminder.At)];
    }

    // Some second lines begin with the text of the first one. Then the first one is left out.
    private static string GetText(Reminder reminder) => reminder.SecondLine.StartsWith(reminder.FirstLine, StringComparison.Ordinal)
        ? reminder.SecondLine : $"{reminder.FirstLine}\n{reminder.SecondLine}";

    public static string SerializeSchedule(List<DueReminder> due) => JsonSerializer.Serialize(due);

    /// <summary>Returns the reminder that is due now. Those that were missed because the device was asleep are not shown later.</summary>
    public static DueReminder? FindDue(string list, DateTime now)
    {
        try
        {
            List<DueReminder>? schedule = JsonSerializer.Deserialize<List<DueReminder>>(list);
            return schedule?.Find(reminder => now >= reminder.At - maxEarliness && now <= reminder.At + maxDelay);
        }
        catch (JsonException exception)
        {
            Log.Warning($"the list of reminders cannot be read: {exception.Message}");
            return null;
        }
    }

    public static string CreateTimerUnit(List<DueReminder> due)
    {
        var unit = new StringBuilder("[Unit]\nDescription=Reminders of Pelloran\n\n[Timer]\nAccuracySec=1min\n");
        foreach (DueReminder reminder in due) unit.Append(CultureInfo.InvariantCulture, $"OnCalendar={reminder.At:yyyy-MM-dd HH:mm:ss} UTC\n");
        return unit.Append("\n[Install]\nWantedBy=timers.target\n").ToString();
    }

    /// <param name="command">The program and its arguments. In the unit, a colon before them prevents systemd from replacing variables in them.</param>
    public static string CreateServiceUnit(IEnumerable<string> command) =>
        $"[Unit]\nDescription=A reminder of Pelloran\n\n[Service]\nExecStart=:{string.Join(' ', command.Select(Quote))}\n";

    private static string Quote(string word)
    {
        string escaped = word.Replace(@"\", @"\\", StringComparison.Ordinal)
            .Replace("\"", "\\\"", StringComparison.Ordinal)
            .Replace("%", "%%", StringComparison.Ordinal);
        return $"\"{escaped}\"";
    }
}
