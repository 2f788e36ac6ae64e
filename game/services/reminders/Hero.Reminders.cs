using Engine;

namespace Game;


// Reminders: plans those that invite the player to come back to the game.
public sealed partial class Hero
{
    /// <summary>Cancels all planned reminders. If the player hasn't switched them off, plans new ones.</summary>
    internal void UpdateReminders()
    {
        CancelReminders();
        if (AreRemindersOn) PlanReminders();
    }

    private void CancelReminders()
    {
        foreach (ReminderKind kind in Enum.GetValues<ReminderKind>()) Services.Reminders.Cancel((int)kind);
    }

    private void PlanReminders()
    {
        if (GameView.Map is null) return; // the game is still starting
        var plan = new ReminderPlan(
            GameView.Map.GetUnlockedLevel(), Robbers.Statistics.ElementAtOrDefault(Robbers.CaughtCount)?.Name,
            new(GameView.RaceData.CurrentLeague, GameView.RaceData.CurrentLevel, GameView.RaceData.CurrentPoints), SpinCount,
            GetSecondsSinceLastSpin(), DailyChallenges.GetSecondsSinceLast());
        foreach (Reminder reminder in plan.CreateReminders(GameView.GetRemoteText))
        {
            // A server on the player's own computer has no opponents, so the player isn't reminded of races.
            if (!Server.IsLocal || reminder.Code != (int)ReminderKind.Race) Services.Reminders.Plan(reminder);
        }
    }
}
