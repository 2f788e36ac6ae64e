using Engine;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>
/// Keeps the screen on while somebody plays with a gamepad. Linux desktops only count mouse and keyboard as activity, so they would turn the screen off
/// and lock it.
/// </summary>
internal static class ScreenSaverInhibitor
{
    private const string Service = "org.freedesktop.ScreenSaver", ObjectPath = "/org/freedesktop/ScreenSaver";

    // The desktop keeps the screen on as long as this connection is open.
    private static DBusConnection? connection;

    /// <summary>Call this for each press on a gamepad.</summary>
    internal static void KeepScreenOn()
    {
        if (connection is not null || !OperatingSystem.IsLinux() || DBusAddress.Session is not { } bus) return;
        DBusConnection created = connection = new(bus);
        _ = Task.Run(() => Inhibit(created));
    }

    /// <summary>Call this when the game moves to the background or ends.</summary>
    internal static void Release()
    {
        connection?.Dispose();
        connection = null;
    }

    private static async Task Inhibit(DBusConnection desktop)
    {
        try
        {
            await desktop.ConnectAsync();
            await desktop.CallMethodAsync(CreateCall());
        }
        catch (Exception slip) when (slip is DBusMessageException or DBusConnectionException or ObjectDisposedException) { } // this desktop has no such service

        MessageBuffer CreateCall()
        {
            using MessageWriter call = desktop.GetMessageWriter();
            call.WriteMethodCallHeader(Service, ObjectPath, Service, "Inhibit", "ss");
            call.WriteString("Pelloran");
            call.WriteString("Playing with a gamepad");
            return call.CreateMessage();
        }
    }
}
