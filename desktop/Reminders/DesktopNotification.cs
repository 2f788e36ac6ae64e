using System.Net;
using Engine;
using Tmds.DBus.Protocol;

namespace Desktop.Reminders;

/// <summary>Shows a reminder as a notification of the Linux desktop.</summary>
internal static class DesktopNotification
{
    private const string Service = "org.freedesktop.Notifications", ObjectPath = "/org/freedesktop/Notifications";

    // Requests a signal when the player clicks on the notification itself, not on one of its buttons.
    private static readonly string[] actions = ["default", "Pelloran"];

    /// <summary>Shows the notification and waits until it has closed. Returns whether the player has clicked on it.</summary>
    internal static async Task<bool> Show(DueReminder reminder)
    {
        if (DBusAddress.Session is not { } bus) return false;
        using var desktop = new DBusConnection(bus);
        await desktop.ConnectAsync();

        var answer = new TaskCompletionSource<bool>();
        uint id = 0;
        using IDisposable clicks = await Subscribe("ActionInvoked", clicked: true);
        using IDisposable ends = await Subscribe("NotificationClosed", clicked: false);
        id = await desktop.CallMethodAsync(CreateMessage(), static (reply, _) => reply.GetBodyReader().ReadUInt32(), null);
        _ = desktop.DisconnectedAsync().ContinueWith(_ => answer.TrySetResult(false), TaskScheduler.Default);
        return await answer.Task;

        ValueTask<IDisposable> Subscribe(string signal, bool clicked) => desktop.AddMatchAsync(
            new MatchRule { Type = MessageType.Signal, Interface = Service, Path = ObjectPath, Member = signal },
            static (message, _) => message.GetBodyReader().ReadUInt32(),
            (Notification<uint> received) =>
            {
                if (received.HasValue && received.Value == id) answer.TrySetResult(clicked);
            });

        MessageBuffer CreateMessage()
        {
            using MessageWriter call = desktop.GetMessageWriter();
            call.WriteMethodCallHeader(Service, ObjectPath, Service, "Notify", "susssasa{sv}i");
            call.WriteString("Pelloran");
            call.WriteUInt32(0);
            call.WriteString(Content.FindFile("UI/icon", ".png") ?? "");
            call.WriteString(reminder.Title);
            call.WriteString(WebUtility.HtmlEncode(reminder.Text)); // some desktops interpret markup in the text
            call.WriteArray(actions);
            call.WriteDictionary(new Dictionary<string, VariantValue>());
            call.WriteInt32(-1);
            return call.CreateMessage();
        }
    }
}
