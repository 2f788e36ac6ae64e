using Engine;

namespace Game;

/// <summary>Plans the reminders that invite the player to come back to the game.</summary>
internal sealed class Reminders(PlayerSettings playerSettings, MapProgress mapProgress, WheelSpins wheelSpins, RemoteSettings remoteSettings, PlayerLeague league)
{
    /// <summary>Cancels all planned reminders. If the player hasn't switched them off, plans new ones.</summary>
    public void ReplanAll(Robbers robbers, DailyChallengeList dailyChallenges)
    {
        CancelAll();
        if (playerSettings.AreRemindersOn) PlanAll(robbers, dailyChallenges);
    }

    public static void CancelAll()
    {
        foreach (ReminderKind kind in Enum.GetValues<ReminderKind>()) Services.Reminders.Cancel((int)kind);
    }

    public void PlanAll(Robbers robbers, DailyChallengeList dailyChallenges)
    {
        var plan = new ReminderPlan(
            mapProgress.HighestUnlockedLevel, robbers.Statistics.ElementAtOrDefault(robbers.CaughtCount)?.Name,
            new(league.CurrentLeagueIndex, league.CurrentLeagueLevel, league.PointsTowardsNextLevel),
            wheelSpins.Count, wheelSpins.GetSecondsSinceLastSpin(), dailyChallenges.GetSecondsSinceLastChallengeAdded());
        foreach (Reminder reminder in plan.CreateReminders(remoteSettings.GetText))
        {
            // A server on the player's own computer has no opponents, so the player isn't reminded of races.
            if (!Server.IsLocal || reminder.Code != (int)ReminderKind.Race) Services.Reminders.Plan(reminder);
        }
    }
}
