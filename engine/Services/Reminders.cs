namespace Engine;

/// <summary>Notifications that the system shows while the game is closed.</summary>
public interface IReminders
{
    /// <summary>The code of the reminder with which the player has started the game, or 0 if he has started it in another way.</summary>
    int ClickedReminder { get; }

    /// <summary>Plans a reminder. It replaces an earlier one with the same code.</summary>
    void Plan(Reminder reminder);

    void Cancel(int code);

    /// <summary>Called when the game goes to the background. From now on reminders may be shown.</summary>
    void OnAppInBackground();

    void OnAppInForeground();
}

/// <summary>A title and two lines of text. They are shown after each of the given hours, counted from the moment when the reminder is planned.</summary>
public sealed record Reminder(int Code, string Name, IReadOnlyList<int> DelaysInHours, string Title, string FirstLine, string SecondLine);

public sealed class RecordedReminders : IReminders
{
    public Dictionary<int, Reminder> PlannedReminders { get; } = [];
    public int ClickedReminder { get; set; }

    public void Plan(Reminder reminder) => PlannedReminders[reminder.Code] = reminder;

    public void Cancel(int code) => PlannedReminders.Remove(code);

    public void OnAppInBackground() { }

    public void OnAppInForeground() { }
}
