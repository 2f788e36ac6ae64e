using System.Net;
using Engine;
using Tmds.DBus.Protocol;

namespace Desktop.Reminders;

/// <summary>A notification of the desktop.</summary>
internal static class Notice
{
    private const string Notices = "org.freedesktop.Notifications", Place = "/org/freedesktop/Notifications";

    private static readonly string[] actions = ["default", "Pelloran"]; // a click on the notification itself

    /// <summary>Shows it and waits until it has gone. True: the player has clicked on it.</summary>
    internal static async Task<bool> Show(DueReminder reminder)
    {
        if (DBusAddress.Session is not { } bus) return false;
        using var desktop = new DBusConnection(bus);
        await desktop.ConnectAsync();

        var answer = new TaskCompletionSource<bool>();
        uint shown = 0;
        using IDisposable clicks = await Hear("ActionInvoked", clicked: true);
        using IDisposable ends = await Hear("NotificationClosed", clicked: false);
        shown = await desktop.CallMethodAsync(Written(), static (reply, _) => reply.GetBodyReader().ReadUInt32(), null);
        _ = desktop.DisconnectedAsync().ContinueWith(_ => answer.TrySetResult(false), TaskScheduler.Default);
        return await answer.Task;

        ValueTask<IDisposable> Hear(string signal, bool clicked) => desktop.AddMatchAsync(
            new MatchRule { Type = MessageType.Signal, Interface = Notices, Path = Place, Member = signal },
            static (message, _) => message.GetBodyReader().ReadUInt32(),
            (Notification<uint> told) =>
            {
                if (told.HasValue && told.Value == shown) answer.TrySetResult(clicked);
            });

        MessageBuffer Written()
        {
            using MessageWriter call = desktop.GetMessageWriter();
            call.WriteMethodCallHeader(Notices, Place, Notices, "Notify", "susssasa{sv}i");
            call.WriteString("Pelloran");
            call.WriteUInt32(0);
            call.WriteString(Content.File("UI/icon", ".png") ?? "");
            call.WriteString(reminder.Title);
            call.WriteString(WebUtility.HtmlEncode(reminder.Text)); // some desktops read markup in it
            call.WriteArray(actions);
            call.WriteDictionary(new Dictionary<string, VariantValue>());
            call.WriteInt32(-1);
            return call.CreateMessage();
        }
    }
}
