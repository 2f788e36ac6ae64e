using Engine;

namespace Game;

/// <summary>The game's way to the reminders of the system.</summary>
public sealed partial class QEL_AndroidLocalNotificationManager
{
    public static readonly QEL_AndroidLocalNotificationManager pQEL_LocalNotify = new();

    public static QEL_AndroidLocalNotificationManager getInstance() => pQEL_LocalNotify;

    /// <summary>The game goes away: from now on they may come.</summary>
    public void onPause() => Services.Reminders.GameLeft();

    public void onResume() => Services.Reminders.GameReturned();
}

// What may call the player back.
public sealed partial class QEL_Hero
{
    /// <summary>Plans them anew, or none if he doesn't want any.</summary>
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
        if (QEL_GameView.pMapObj is null) return; // still starting
        countCaught();
        var plan = new ReminderPlan(
            QEL_GameView.pMapObj.getUnlockedLevel(), pQEL_CaughtDet.ElementAtOrDefault(MailboxChaseEnemyData)?.Name,
            new(QEL_GameView.Race.nCurrLeague, QEL_GameView.Race.nCurrLevel, QEL_GameView.Race.nCurrRewardPoints), nLuckyWheel_SpinCount,
            secondsSinceLastSpin(), secondsSinceLastChallenge());
        foreach (Reminder reminder in plan.Lay(QEL_GameView.FireBaseGetStringValue))
            if (!Server.OnlyHere || reminder.Code != (int)NOTIFICATION_ID.Multiplayer_Notification) Services.Reminders.Plan(reminder); // nobody to race
    }
}
