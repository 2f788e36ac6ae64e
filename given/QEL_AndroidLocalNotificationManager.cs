using Engine;

namespace Game;

/// <summary>Plans and cancels reminders, and notifies their service when the game goes to the background or returns.</summary>
public sealed class QEL_AndroidLocalNotificationManager
{
    public static QEL_AndroidLocalNotificationManager pQEL_LocalNotify { get; } = new();
    public static QEL_AndroidLocalNotificationManager getInstance() => pQEL_LocalNotify;

    public void setGameNotification(string notificationName, int notiD, int[] delayInt, string titleText, string contentText, byte[]? imgByte = null) =>
        Services.Reminders.Plan(new(notiD, notificationName, delayInt, titleText, contentText.Split("&&")[0], (contentText + "&&").Split("&&")[1]));

    public void cancelAllNotification(int notID, int count = 6) => Services.Reminders.Cancel(notID);
    public void onPause() => Services.Reminders.OnAppInBackground();
    public void onResume() => Services.Reminders.OnAppInForeground();
}
