using Engine;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>Who plays with a gamepad touches neither mouse nor keys. A Linux desktop would take him for gone, and darken and lock the screen.</summary>
internal static class LitScreen
{
    private const string Saver = "org.freedesktop.ScreenSaver", Place = "/org/freedesktop/ScreenSaver";

    // The screen stays lit as long as this is open.
    private static DBusConnection? wish;

    /// <summary>To be called at each deed with a gamepad.</summary>
    internal static void Keep()
    {
        if (wish is not null || !OperatingSystem.IsLinux() || DBusAddress.Session is not { } bus) return;
        DBusConnection made = wish = new(bus);
        _ = Task.Run(() => Ask(made));
    }

    /// <summary>The game goes away.</summary>
    internal static void LetGo()
    {
        wish?.Dispose();
        wish = null;
    }

    private static async Task Ask(DBusConnection desktop)
    {
        try
        {
            await desktop.ConnectAsync();
            await desktop.CallMethodAsync(Written());
        }
        catch (Exception slip) when (slip is DBusMessageException or DBusConnectionException or ObjectDisposedException) { } // this desktop leaves it lit, or not

        MessageBuffer Written()
        {
            using MessageWriter call = desktop.GetMessageWriter();
            call.WriteMethodCallHeader(Saver, Place, Saver, "Inhibit", "ss");
            call.WriteString("Pelloran");
            call.WriteString("A gamepad plays");
            return call.CreateMessage();
        }
    }
}
