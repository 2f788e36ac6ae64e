using Engine;

namespace Game;

// Reminders: not there yet, and the game plays without them.

[Awaited]
public sealed class QEL_AndroidLocalNotificationManager
{
    private static readonly QEL_AndroidLocalNotificationManager one = new();

    public static QEL_AndroidLocalNotificationManager getInstance() => one;
    public void onPause() { }
    public void onResume() { }
}

public sealed partial class QEL_Hero
{
    [Awaited] public void cancelAllNotification() { }
    [Awaited] public void Game_Notification() { }
}
