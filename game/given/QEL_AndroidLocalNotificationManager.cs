using Engine;

namespace Game;

public sealed partial class QEL_AndroidLocalNotificationManager
{
    public void setGameNotification(string notificationName, int notiD, int[] delayInt, string titleText, string contentText, byte[]? imgByte = null) =>
        Services.Reminders.Plan(new(notiD, notificationName, delayInt, titleText, contentText.Split("&&")[0], (contentText + "&&").Split("&&")[1]));

    public void cancelAllNotification(int notID, int count = 6) => Services.Reminders.Cancel(notID);
}
