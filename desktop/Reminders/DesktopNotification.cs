using System.Net;
using Engine;
using Tmds.DBus.Protocol;

namespace Desktop.Reminders;

/// <summary>Shows a reminder as a notification of the Linux desktop.</summary>
internal static class DesktopNotification
{
    private const string NotificationServiceName = "org.freedesktop.Notifications", ObjectPath = "/org/freedesktop/Notifications";

    // The action "default" reports clicks on the notification itself.
    private static readonly string[] notificationActions = ["default", "Pelloran"];

    /// <summary>Shows the notification and waits until it has closed. Returns whether the player has clicked on it.</summary>
    internal static async Task<bool> ShowAndWaitForClick(DueReminder reminder)
    {
        if (DBusAddress.Session is not { } bus) return false;
        using var sessionBus = new DBusConnection(bus);
        await sessionBus.ConnectAsync();

        var clickResult = new TaskCompletionSource<bool>();
        uint notificationId = 0;
        using IDisposable clickSubscription = await Subscribe("ActionInvoked", clicked: true);
        using IDisposable closeSubscription = await Subscribe("NotificationClosed", clicked: false);
        notificationId = await sessionBus.CallMethodAsync(CreateMessage(), static (reply, _) => reply.GetBodyReader().ReadUInt32(), null);
        _ = sessionBus.DisconnectedAsync().ContinueWith(_ => clickResult.TrySetResult(false), TaskScheduler.Default);
        return await clickResult.Task;

        ValueTask<IDisposable> Subscribe(string signal, bool clicked) => sessionBus.AddMatchAsync(
            new MatchRule { Type = MessageType.Signal, Interface = NotificationServiceName, Path = ObjectPath, Member = signal },
            static (message, _) => message.GetBodyReader().ReadUInt32(),
            (Notification<uint> received) =>
            {
                if (received.HasValue && received.Value == notificationId) clickResult.TrySetResult(clicked);
            });

        MessageBuffer CreateMessage()
        {
            using MessageWriter call = sessionBus.GetMessageWriter();
            call.WriteMethodCallHeader(NotificationServiceName, ObjectPath, NotificationServiceName, "Notify", "susssasa{sv}i");
            call.WriteString("Pelloran");
            call.WriteUInt32(0);
            call.WriteString(Content.FindFile("UI/icon", ".png") ?? "");
            call.WriteString(reminder.Title);
            call.WriteString(WebUtility.HtmlEncode(reminder.Text)); // some desktops interpret markup in the text
            call.WriteArray(notificationActions);
            call.WriteDictionary(new Dictionary<string, VariantValue>());
            call.WriteInt32(-1);
            return call.CreateMessage();
        }
    }
}
