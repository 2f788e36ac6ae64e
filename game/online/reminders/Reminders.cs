using Engine;

namespace Game;

/// <summary>Plans the reminders that invite the player to come back to the game.</summary>
internal sealed class Reminders(Online online)
{
    /// <summary>Cancels all planned reminders. If the player hasn't switched them off, plans new ones.</summary>
    public void Update()
    {
        CancelAll();
        if (online.Profile.Settings.AreRemindersOn) Plan();
    }

    public static void CancelAll()
    {
        foreach (ReminderKind kind in Enum.GetValues<ReminderKind>()) Services.Reminders.Cancel((int)kind);
    }

    public void Plan()
    {
        if (Screens.Map is null) return; // the game is still starting
        var plan = new ReminderPlan(
            Screens.Map.GetUnlockedLevel(), online.Town.Robbers.Statistics.ElementAtOrDefault(online.Town.Robbers.CaughtCount)?.Name,
            new(Screens.PlayerLeague.CurrentLeague, Screens.PlayerLeague.CurrentLeagueLevel, Screens.PlayerLeague.CurrentLeaguePoints), online.Profile.WheelSpins.Count,
            online.Profile.WheelSpins.GetSecondsSinceLastSpin(), online.Levels.DailyChallenges.GetSecondsSinceLastChallenge());
        foreach (Reminder reminder in plan.CreateReminders(online.RemoteSettings.GetText))
        {
            // A server on the player's own computer has no opponents, so the player isn't reminded of races.
            if (!Server.IsLocal || reminder.Code != (int)ReminderKind.Race) Services.Reminders.Plan(reminder);
        }
    }
}
