using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Every press and release of the left mouse button. The window library only tells once a frame how things stand, so
/// it knows nothing of a click that is shorter. Under X11 and Windows they are noted here when they arrive from the system.
/// </summary>
internal static unsafe partial class MouseButton
{
    private const int ButtonPress = 4, ButtonRelease = 5, LeftButton = 1;
    private const int Procedure = -4;
    private const uint LeftDown = 0x201, LeftUp = 0x202, AsksForGestures = 0x2CC;

    private static nint usual;

    private static readonly ConcurrentQueue<(bool Down, Vector2 At)> news = new();
    private static delegate* unmanaged[Cdecl]<nint, nint, WireEvent*, int> readPress, readRelease;

    /// <summary>Every press and release is noted. Where that fails, only the state at each frame is known.</summary>
    internal static bool Heard { get; private set; }

    /// <summary>To be called once the window is open, on its thread.</summary>
    internal static void Listen()
    {
        if (OperatingSystem.IsWindows())
        {
            usual = SetWindowLongPtr((nint)Raylib_cs.Raylib.GetWindowHandle(), Procedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Note);
            Heard = usual != 0;
        }
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            nint display = glXGetCurrentDisplay();
            if (display == 0) return;
            readPress = XESetWireToEvent(display, ButtonPress, &Note);
            readRelease = XESetWireToEvent(display, ButtonRelease, &Note);
            Heard = true;
        }
        catch (Exception slip) when (slip is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>The next press or release since the last question, with the mouse's place in the window.</summary>
    internal static bool Next(out (bool Down, Vector2 At) what) => news.TryDequeue(out what);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Note(nint display, nint made, WireEvent* arrived)
    {
        bool down = (arrived->Kind & 0x7F) == ButtonPress;
        if (arrived->Button == LeftButton) news.Enqueue((down, new(arrived->X, arrived->Y)));
        return (down ? readPress : readRelease)(display, made, arrived);
    }

    [UnmanagedCallersOnly]
    private static nint Note(nint window, uint message, nint keys, nint place)
    {
        // Else a touch screen would wait whether the finger stays, and tell of the press only when it lifts.
        if (message == AsksForGestures) return 1;
        if (message is LeftDown or LeftUp) news.Enqueue((message == LeftDown, new((short)place, (short)(place >> 16))));
        return CallWindowProc(usual, window, message, keys, place);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int what, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint keys, nint place);

    // An event of a button as the X server sends it.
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
