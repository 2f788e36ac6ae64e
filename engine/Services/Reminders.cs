namespace Engine;

/// <summary>Notifications, which the system shows while the game is closed.</summary>
public interface IReminders
{
    /// <summary>The code of the reminder whose click has started the game; 0 if he started it himself.</summary>
    int StartedBy { get; }

    /// <summary>Replaces what was planned under this code.</summary>
    void Plan(Reminder reminder);

    void Cancel(int code);

    /// <summary>The game goes away: from now on reminders may show.</summary>
    void GameLeft();

    void GameReturned();
}

/// <summary>A title and two lines, shown after each of the hours, counted from the moment it is planned.</summary>
public sealed record Reminder(int Code, string Name, IReadOnlyList<int> Hours, string Title, string FirstLine, string SecondLine);

public sealed class RecordedReminders : IReminders
{
    public Dictionary<int, Reminder> Planned { get; } = [];
    public int StartedBy { get; set; }

    public void Plan(Reminder reminder) => Planned[reminder.Code] = reminder;

    public void Cancel(int code) => Planned.Remove(code);

    public void GameLeft() { }

    public void GameReturned() { }
}
