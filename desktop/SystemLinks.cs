using System.ComponentModel;
using System.Diagnostics;
using Engine;
using Microsoft.Win32;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>Hands addresses to the programs that the player has chosen for them. No shell ever reads one.</summary>
internal sealed class SystemLinks : ILinks
{
    private static readonly HashSet<string> schemes = ["https", "http", "mailto", "sms", "whatsapp"];

    private readonly Dictionary<string, bool> known = [];

    public bool Known(string scheme)
    {
        if (!schemes.Contains(scheme)) return false;
        if (!known.TryGetValue(scheme, out bool taken)) known[scheme] = taken = OperatingSystem.IsWindows()
            ? Registry.GetValue($@"HKEY_CLASSES_ROOT\{scheme}", "URL Protocol", null) is not null
            : OperatingSystem.IsMacOS() || HasProgram(scheme);
        return taken;
    }

    public bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? whole) || !Known(whole.Scheme)) return false;
        try
        {
            // On Windows the system itself looks the program up.
            ProcessStartInfo call = OperatingSystem.IsWindows()
                ? new(address) { UseShellExecute = true }
                : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address]);
            using Process? opened = Process.Start(call);
            return true;
        }
        catch (Win32Exception slip)
        {
            Log.Warning($"nothing opens {whole.Scheme} addresses: {slip.Message}");
            return false;
        }
    }

    public void Copy(string text) => SetClipboardText(text);

    private static bool HasProgram(string scheme)
    {
        try
        {
            using Process asked = Process.Start(new ProcessStartInfo("xdg-mime", ["query", "default", "x-scheme-handler/" + scheme]) { RedirectStandardOutput = true })!;
            return asked.StandardOutput.ReadToEnd().Trim().Length > 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
