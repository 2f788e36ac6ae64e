using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>A reminder at its moment.</summary>
public sealed record DueReminder(DateTime At, int Code, string Title, string Text);

/// <summary>
/// What the system shows while the game is closed, as files: a list for the game that is woken, and the timer that wakes it.
/// </summary>
public static class ReminderCalendar
{
    private static readonly TimeSpan apart = TimeSpan.FromHours(1), late = TimeSpan.FromMinutes(10);

    /// <summary>In the order of their moments. Of those that fall together only the one that was planned first stays.</summary>
    public static List<DueReminder> Lay(IEnumerable<Reminder> planned, DateTime now)
    {
        var laid = new List<DueReminder>();
        foreach (Reminder reminder in planned)
            foreach (int hours in reminder.Hours)
            {
                DateTime at = now + TimeSpan.FromHours(hours);
                if (hours > 0 && laid.TrueForAll(other => (other.At - at).Duration() >= apart))
                    laid.Add(new(at, reminder.Code, reminder.Title, Text(reminder)));
            }
        return [.. laid.OrderBy(static reminder => reminder.At)];
    }

    // Some second lines say the first one again and go on: then they are enough.
    private static string Text(Reminder reminder) => reminder.SecondLine.StartsWith(reminder.FirstLine, StringComparison.Ordinal)
        ? reminder.SecondLine : $"{reminder.FirstLine}\n{reminder.SecondLine}";

    public static string Write(List<DueReminder> laid) => JsonSerializer.Serialize(laid);

    /// <summary>The one whose moment this is. What was missed, because the machine slept, stays away.</summary>
    public static DueReminder? Due(string list, DateTime now)
    {
        try
        {
            return JsonSerializer.Deserialize<List<DueReminder>>(list)?.Find(reminder => now >= reminder.At - TimeSpan.FromMinutes(1) && now <= reminder.At + late);
        }
        catch (JsonException slip)
        {
            Log.Warning($"the list of reminders cannot be read: {slip.Message}");
            return null;
        }
    }

    public static string Timer(List<DueReminder> laid)
    {
        var unit = new StringBuilder("[Unit]\nDescription=Reminders of Pelloran\n\n[Timer]\nAccuracySec=1min\n");
        foreach (DueReminder reminder in laid) unit.Append(CultureInfo.InvariantCulture, $"OnCalendar={reminder.At:yyyy-MM-dd HH:mm:ss} UTC\n");
        return unit.Append("\n[Install]\nWantedBy=timers.target\n").ToString();
    }

    /// <param name="command">The program and what stands behind it. The colon keeps the system from looking for variables in it.</param>
    public static string Service(IEnumerable<string> command) =>
        $"[Unit]\nDescription=A reminder of Pelloran\n\n[Service]\nExecStart=:{string.Join(' ', command.Select(Quoted))}\n";

    private static string Quoted(string word) =>
        '"' + word.Replace(@"\", @"\\", StringComparison.Ordinal).Replace("\"", "\\\"", StringComparison.Ordinal).Replace("%", "%%", StringComparison.Ordinal) + '"';
}
