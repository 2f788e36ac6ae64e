/*
 * Translates notification calls into reminders planned and cancelled through Services.Reminders,
 * and passes pausing and resuming on to the manager's background and foreground handlers.
 */
using Engine;

namespace Game;

public sealed partial class QEL_AndroidLocalNotificationManager
{
    /// <summary>
    /// "&amp;&amp;" separates two texts: "A&amp;&amp;B" gives "A" and "B". The appended
    /// "&amp;&amp;" guarantees a second part, so a plain "A" gives "A" and an empty text instead of
    /// an index error. Anything after a second "&amp;&amp;" is dropped.
    /// </summary>
    public void setGameNotification(string notificationName, int notiD, int[] delayInt, string titleText, string contentText, byte[]? imgByte = null) =>
        Services.Reminders.Plan(new(notiD, notificationName, delayInt, titleText, contentText.Split("&&")[0], (contentText + "&&").Split("&&")[1]));

    public void cancelAllNotification(int notID, int count = 6) => Services.Reminders.Cancel(notID);

    // ---- services/reminders/QEL_Hero.Reminders.cs

    public static QEL_AndroidLocalNotificationManager pQEL_LocalNotify => instance;
    public static QEL_AndroidLocalNotificationManager getInstance() => GetInstance();
    public void onPause() => OnAppInBackground();
    public void onResume() => OnAppInForeground();
}
