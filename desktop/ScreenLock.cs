using Engine;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>
/// Hears from a Linux system that the screen is locked or the machine falls asleep. Under X11 the lock takes the keys but not
/// the focus, so the window notices nothing, and the hero would run on alone.
/// </summary>
internal static class ScreenLock
{
    private const string Login = "org.freedesktop.login1";

    /// <summary>Returns at once. A system that tells nothing is no fault.</summary>
    internal static void Listen()
    {
        if (OperatingSystem.IsLinux() && DBusAddress.System is { } bus) _ = Task.Run(() => Listen(new(bus)));
    }

    private static async Task Listen(DBusConnection system)
    {
        try
        {
            await system.ConnectAsync();
            await Hear(Login + ".Manager", "PrepareForSleep", static message => message.GetBodyReader().ReadBool());
            await Hear(Login + ".Session", "Lock", static _ => true);
            await Hear("org.freedesktop.DBus.Properties", "PropertiesChanged", Locks);
        }
        catch (Exception slip) when (slip is DBusMessageException or DBusConnectionException or IOException)
        {
            system.Dispose();
        }

        async Task Hear(string part, string signal, Func<Message, bool> leaves) => await system.AddMatchAsync(
            new MatchRule { Type = MessageType.Signal, Sender = Login, Interface = part, Member = signal }, (message, _) => leaves(message),
            static (Notification<bool> told) =>
            {
                if (told is { HasValue: true, Value: true }) MainThread.Post(App.Leave);
            });
    }

    private static bool Locks(Message news)
    {
        Reader reader = news.GetBodyReader();
        reader.ReadString();
        return reader.ReadDictionaryOfStringToVariantValue().TryGetValue("LockedHint", out VariantValue locked) && locked.GetBool();
    }
}
