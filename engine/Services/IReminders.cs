namespace Engine;

/// <summary>Plans notifications that the system shows while the game is closed.</summary>
public interface IReminders
{
    /// <summary>The code of the reminder whose notification the player clicked to start the game, or 0 for none.</summary>
    int ClickedReminderCode { get; }

    /// <summary>Plans a reminder, or replaces the one with the same code.</summary>
    void Plan(Reminder reminder);

    void Cancel(int reminderCode);

    /// <summary>Called when the game goes to the background, where reminders may be shown.</summary>
    void OnAppInBackground();

    void OnAppInForeground();
}

/// <summary>
/// A notification with a title and two lines of text. It is shown once after each delay. The delays begin when the game goes to the background.
/// </summary>
public sealed record Reminder(int Code, string Name, IReadOnlyList<int> DelaysInHours, string Title, string FirstLine, string SecondLine);

public sealed class RecordedReminders : IReminders
{
    public Dictionary<int, Reminder> PlannedReminders { get; } = [];
    public int ClickedReminderCode { get; set; }

    public void Plan(Reminder reminder) => PlannedReminders[reminder.Code] = reminder;

    public void Cancel(int reminderCode) => PlannedReminders.Remove(reminderCode);

    public void OnAppInBackground() { }

    public void OnAppInForeground() { }
}
