using Engine;

namespace Game;

/// <summary>Notifies the reminder service when the game goes to the background or returns, because reminders are only shown in the background.</summary>
public sealed partial class QEL_AndroidLocalNotificationManager
{
    public static readonly QEL_AndroidLocalNotificationManager pQEL_LocalNotify = new();

    public static QEL_AndroidLocalNotificationManager getInstance() => pQEL_LocalNotify;

    public void onPause() => Services.Reminders.OnAppInBackground();

    public void onResume() => Services.Reminders.OnAppInForeground();
}

// Reminders: plans those that invite the player to come back to the game.
public sealed partial class QEL_Hero
{
    /// <summary>Cancels all planned reminders. If the player hasn't switched them off, plans new ones.</summary>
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
            GetSecondsSinceLastSpin(), GetSecondsSinceLastChallenge());
        foreach (Reminder reminder in plan.CreateReminders(QEL_GameView.FireBaseGetStringValue))
        {
            // A server on the player's own computer has no opponents, so the player isn't reminded of races.
            if (!Server.IsLocal || reminder.Code != (int)NOTIFICATION_ID.Multiplayer_Notification) Services.Reminders.Plan(reminder);
        }
    }
}
