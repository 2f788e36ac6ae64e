using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Records every press and release of the left mouse button. The window library only reports the state once per frame, so it misses clicks
/// that are shorter. Under X11 and Windows the events are intercepted here when they arrive from the system.
/// </summary>
internal static unsafe partial class MouseButtonEvents
{
    private const int ButtonPress = 4, ButtonRelease = 5, LeftButton = 1;
    private const int WindowProcedureIndex = -4;
    private const uint LeftDownMessage = 0x201, LeftUpMessage = 0x202, QueryGesturesMessage = 0x2CC;

    private static nint originalProcedure;

    private static readonly ConcurrentQueue<(bool Down, Vector2 At)> events = new();
    private static delegate* unmanaged[Cdecl]<nint, nint, WireEvent*, int> readPress, readRelease;

    /// <summary>Whether presses and releases are recorded. If not, only the state in each frame is known.</summary>
    internal static bool IsRecording { get; private set; }

    /// <summary>Starts recording. Must be called on the thread of the window after it has been opened.</summary>
    internal static void StartRecording()
    {
        if (OperatingSystem.IsWindows())
        {
            originalProcedure = SetWindowLongPtr((nint)Raylib_cs.Raylib.GetWindowHandle(), WindowProcedureIndex, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Note);
            IsRecording = originalProcedure != 0;
        }
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            nint display = glXGetCurrentDisplay();
            if (display == 0) return;
            readPress = XESetWireToEvent(display, ButtonPress, &Note);
            readRelease = XESetWireToEvent(display, ButtonRelease, &Note);
            IsRecording = true;
        }
        catch (Exception slip) when (slip is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>Returns the next press or release that hasn't been read yet, with the position of the mouse in the window.</summary>
    internal static bool TryRead(out (bool Down, Vector2 At) change) => events.TryDequeue(out change);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Note(nint display, nint result, WireEvent* source)
    {
        bool down = (source->Kind & 0x7F) == ButtonPress;
        if (source->Button == LeftButton) events.Enqueue((down, new(source->X, source->Y)));
        return (down ? readPress : readRelease)(display, result, source);
    }

    [UnmanagedCallersOnly]
    private static nint Note(nint window, uint message, nint keys, nint position)
    {
        // Disables the press-and-hold gesture. Otherwise Windows would report the press of a touch screen only when the finger is lifted.
        if (message == QueryGesturesMessage) return 1;
        if (message is LeftDownMessage or LeftUpMessage) events.Enqueue((message == LeftDownMessage, new((short)position, (short)(position >> 16))));
        return CallWindowProc(originalProcedure, window, message, keys, position);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int index, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint keys, nint position);

    // A mouse button event in the format of the X11 protocol.
    [StructLayout(LayoutKind.Explicit, Size = 32)]
    private struct WireEvent
    {
        [FieldOffset(0)] public byte Kind;
        [FieldOffset(1)] public byte Button;
        [FieldOffset(24)] public short X;
        [FieldOffset(26)] public short Y;
    }

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport("libX11.so.6")]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, WireEvent*, int> XESetWireToEvent(
        nint display, int kind, delegate* unmanaged[Cdecl]<nint, nint, WireEvent*, int> reader);
}
