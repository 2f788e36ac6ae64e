using System.ComponentModel;
using System.Diagnostics;
using Engine;
using Microsoft.Win32;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>Opens links with the player's default programs. The address is passed as an argument, so a shell never interprets it.</summary>
internal sealed class LinkOpener : ILinks
{
    private static readonly HashSet<string> supportedSchemes = ["https", "http", "mailto", "sms", "whatsapp"];

    private readonly Dictionary<string, bool> canOpenByScheme = [];

    public bool CanOpenScheme(string scheme)
    {
        if (!supportedSchemes.Contains(scheme)) return false;
        if (!canOpenByScheme.TryGetValue(scheme, out bool canOpen)) canOpenByScheme[scheme] = canOpen = HasProgramForScheme(scheme);
        return canOpen;
    }

    public bool TryOpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || !CanOpenScheme(uri.Scheme)) return false;
        try
        {
            ProcessStartInfo command = OperatingSystem.IsWindows()
                ? new(address) { UseShellExecute = true }
                : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address]);
            using Process? process = Process.Start(command);
            return true;
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"Can't open {uri.Scheme} addresses: {exception.Message}");
            return false;
        }
    }

    public void CopyToClipboard(string text) => SetClipboardText(text);

    // Whether a program is installed that opens addresses with this scheme.
    private static bool HasProgramForScheme(string scheme)
    {
        if (OperatingSystem.IsWindows()) return Registry.GetValue($@"HKEY_CLASSES_ROOT\{scheme}", "URL Protocol", null) is not null;
        if (OperatingSystem.IsMacOS()) return true;
        try
        {
            var command = new ProcessStartInfo("xdg-mime", ["query", "default", "x-scheme-handler/" + scheme]) { RedirectStandardOutput = true };
            using Process process = Process.Start(command)!;
            return process.StandardOutput.ReadToEnd().Trim().Length > 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
