using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>Keeps the screen on while the player uses a gamepad, because Linux desktops only count mouse and keyboard as activity.</summary>
internal static class ScreenSaverInhibitor
{
    private const string ScreenSaverServiceName = "org.freedesktop.ScreenSaver", ObjectPath = "/org/freedesktop/ScreenSaver";

    // The desktop keeps the screen on as long as this connection is open.
    private static DBusConnection? inhibitingConnection;

    /// <summary>Keeps the screen on until <see cref="AllowScreenOff"/> is called. Must be called for each press of a gamepad button.</summary>
    internal static void KeepScreenOn()
    {
        if (inhibitingConnection is not null || !OperatingSystem.IsLinux() || DBusAddress.Session is not { } bus) return;
        DBusConnection newConnection = inhibitingConnection = new(bus);
        _ = Task.Run(() => InhibitScreenSaver(newConnection));
    }

    /// <summary>Allows the desktop to turn off the screen again. Must be called when the game moves to the background.</summary>
    internal static void AllowScreenOff()
    {
        inhibitingConnection?.Dispose();
        inhibitingConnection = null;
    }

    private static async Task InhibitScreenSaver(DBusConnection sessionBus)
    {
        try
        {
            await sessionBus.ConnectAsync();
            await sessionBus.CallMethodAsync(CreateCall());
        }
        catch (Exception exception) when (exception is DBusMessageException or DBusConnectionException or ObjectDisposedException)
        {
            // The desktop has no such service, or AllowScreenOff was called in the meantime.
        }

        MessageBuffer CreateCall()
        {
            using MessageWriter call = sessionBus.GetMessageWriter();
            call.WriteMethodCallHeader(ScreenSaverServiceName, ObjectPath, ScreenSaverServiceName, "Inhibit", "ss");
            call.WriteString("Pelloran");
            call.WriteString("Playing with a gamepad");
            return call.CreateMessage();
        }
    }
}
