using Engine;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>
/// Pauses the game when a Linux system locks the screen or goes to sleep. Under X11 the window keeps the focus while the screen is locked, so the
/// hero would continue to run although the game receives no keys.
/// </summary>
internal static class ScreenLock
{
    private const string LoginServiceName = "org.freedesktop.login1";

    /// <summary>Subscribes on another thread to the signals for screen lock and sleep. Does nothing if the system has no such signals.</summary>
    internal static void StartWatching()
    {
        if (OperatingSystem.IsLinux() && DBusAddress.System is { } bus) _ = Task.Run(() => SubscribeToLockSignals(new(bus)));
    }

    private static async Task SubscribeToLockSignals(DBusConnection systemBus)
    {
        try
        {
            await systemBus.ConnectAsync();
            await SubscribeToSignal(LoginServiceName + ".Manager", "PrepareForSleep", static message => message.GetBodyReader().ReadBool());
            await SubscribeToSignal(LoginServiceName + ".Session", "Lock", static _ => true);
            await SubscribeToSignal("org.freedesktop.DBus.Properties", "PropertiesChanged", IsScreenLocked);
        }
        catch (Exception exception) when (exception is DBusMessageException or DBusConnectionException or IOException)
        {
            systemBus.Dispose();
        }

        async Task SubscribeToSignal(string interfaceName, string signal, Func<Message, bool> isLocked) => await systemBus.AddMatchAsync(
            new MatchRule { Type = MessageType.Signal, Sender = LoginServiceName, Interface = interfaceName, Member = signal },
            (message, _) => isLocked(message),
            static (Notification<bool> received) =>
            {
                if (received is { HasValue: true, Value: true }) MainThread.Post(App.NotifyEnteredBackground);
            });
    }

    private static bool IsScreenLocked(Message message)
    {
        Reader reader = message.GetBodyReader();
        reader.ReadString();
        return reader.ReadDictionaryOfStringToVariantValue().TryGetValue("LockedHint", out VariantValue locked) && locked.GetBool();
    }
}
