using System.Runtime.InteropServices;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>
/// Asks the window manager of a Linux desktop to show the window in full screen mode. The window library only makes the window as large as the
/// screen. Without this request, some desktops keep their panels in front of the game, and the window keeps its size when the resolution changes.
/// </summary>
internal static unsafe partial class FullScreenRequest
{
    private const int ClientMessageEvent = 33;
    private const nint SubstructureNotifyAndRedirectMask = 1 << 19 | 1 << 20;

    private static bool isFullScreen;

    /// <summary>
    /// Begins or ends the full screen mode, unless this has already been requested. Does nothing while another window has the focus: the window library
    /// doesn't provide the X11 identifier of its window, so it is read from the focus.
    /// </summary>
    internal static void Send(bool fullScreen)
    {
        if (!OperatingSystem.IsLinux() || fullScreen == isFullScreen || !IsWindowFocused()) return;
        isFullScreen = fullScreen;
        nint display = GetCurrentX11Display();
        GetX11Focus(display, out nint window, out _);
        var message = new X11ClientMessage
        {
            Kind = ClientMessageEvent, Window = window, MessageType = GetX11Atom(display, "_NET_WM_STATE", 0), BitsPerValue = 32,
            Action = fullScreen ? 1 : 0, State = GetX11Atom(display, "_NET_WM_STATE_FULLSCREEN", 0), SourceIsApplication = 1,
        };
        _ = SendX11Event(display, GetX11RootWindow(display), 0, SubstructureNotifyAndRedirectMask, &message);
    }

    // The structure XClientMessageEvent of the X11 library, with the values of a request to change the state of a window.
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    private struct X11ClientMessage
    {
        public nint Kind, Serial, IsSent, Display, Window, MessageType, BitsPerValue, Action, State, SecondState, SourceIsApplication;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint GetCurrentX11Display();

    [LibraryImport("libX11.so.6", EntryPoint = "XGetInputFocus")]
    private static partial int GetX11Focus(nint display, out nint window, out int nextFocus);

    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetX11Atom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint GetX11RootWindow(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XSendEvent")]
    private static partial int SendX11Event(nint display, nint window, int propagate, nint eventMask, X11ClientMessage* message);
}
