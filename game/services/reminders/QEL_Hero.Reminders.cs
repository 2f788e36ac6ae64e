using Engine;

namespace Game;

/// <summary>Reports to the reminders of the system whether the player is in the game.</summary>
public sealed partial class QEL_AndroidLocalNotificationManager
{
    public static readonly QEL_AndroidLocalNotificationManager pQEL_LocalNotify = new();

    public static QEL_AndroidLocalNotificationManager getInstance() => pQEL_LocalNotify;

    /// <summary>Called when the game goes to the background. From now on reminders may be shown.</summary>
    public void onPause() => Services.Reminders.OnAppInBackground();

    public void onResume() => Services.Reminders.OnAppInForeground();
}

// The reminders that invite the player to come back.
public sealed partial class QEL_Hero
{
    /// <summary>Cancels all reminders and plans them again, unless the player has switched them off.</summary>
    public void Game_Notification()
    {
        cancelAllNotification();
        if (nGameNotification == 0) setupNotifications();
    }

    public void cancelAllNotification()
    {
        foreach (NOTIFICATION_ID kind in Enum.GetValues<NOTIFICATION_ID>()) Services.Reminders.Cancel((int)kind);
    }

    public void setupNotifications()
    {
        if (QEL_GameView.pMapObj is null) return; // the game is still starting
        countCaughtRobbers();
        var plan = new ReminderPlan(
            QEL_GameView.pMapObj.getUnlockedLevel(), pQEL_CaughtDet.ElementAtOrDefault(MailboxChaseEnemyData)?.Name,
            new(QEL_GameView.Race.nCurrLeague, QEL_GameView.Race.nCurrLevel, QEL_GameView.Race.nCurrRewardPoints), nLuckyWheel_SpinCount,
            secondsSinceLastSpin(), secondsSinceLastChallenge());
        foreach (Reminder reminder in plan.CreateReminders(QEL_GameView.FireBaseGetStringValue))
        {
            // The game's own server has no other racers.
            if (!Server.IsLocal || reminder.Code != (int)NOTIFICATION_ID.Multiplayer_Notification) Services.Reminders.Plan(reminder);
        }
    }
}
