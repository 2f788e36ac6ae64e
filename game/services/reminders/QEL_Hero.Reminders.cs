using Engine;

namespace Game;

/// <summary>
/// Tells the reminder service when the game goes to the background and when it returns.
/// Reminders are only shown while it is in the background.
/// </summary>
public sealed partial class QEL_AndroidLocalNotificationManager
{
    public static readonly QEL_AndroidLocalNotificationManager pQEL_LocalNotify = new();

    public static QEL_AndroidLocalNotificationManager getInstance() => pQEL_LocalNotify;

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
        UpdateCaughtRobberCount();
        var plan = new ReminderPlan(
            QEL_GameView.pMapObj.getUnlockedLevel(), pQEL_CaughtDet.ElementAtOrDefault(MailboxChaseEnemyData)?.Name,
            new(QEL_GameView.RaceData.nCurrLeague, QEL_GameView.RaceData.nCurrLevel, QEL_GameView.RaceData.nCurrRewardPoints), nLuckyWheel_SpinCount,
            SecondsSinceLastSpin(), GetSecondsSinceDailyChallenge());
        foreach (Reminder reminder in plan.CreateReminders(QEL_GameView.FireBaseGetStringValue))
        {
            // On the server that the game itself starts on this computer, there are no opponents for a race.
            if (!Server.IsLocal || reminder.Code != (int)NOTIFICATION_ID.Multiplayer_Notification) Services.Reminders.Plan(reminder);
        }
    }
}
