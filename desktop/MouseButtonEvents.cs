using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Records all presses and releases of the left mouse button under X11, Windows and macOS. The window library only reads the button once per frame,
/// so it misses shorter clicks. Under X11 and Windows, also adds up the movement of the mouse wheel, of which the library reports only the last event
/// in a frame.
/// </summary>
internal static unsafe partial class MouseButtonEvents
{
    private const int X11ButtonPressEvent = 4, X11ButtonReleaseEvent = 5, X11LeftButton = 1, X11WheelUp = 4, X11WheelDown = 5, X11WheelLeft = 6, X11WheelRight = 7;
    private const int WindowProcedureIndex = -4;
    private const uint WindowsLeftDownMessage = 0x201, WindowsLeftUpMessage = 0x202, WindowsQueryGesturesMessage = 0x2CC;
    private const uint WindowsWheelMessage = 0x20A, WindowsSidewaysWheelMessage = 0x20E;
    private const float WindowsUnitsPerNotch = 120;

    private static nint originalWindowProcedure;
    private static float? wheelNotches;

    private static readonly ConcurrentQueue<(bool IsDown, Vector2 Position)> recordedEvents = new();
    private static delegate* unmanaged[Cdecl]<nint, nint, X11ButtonEvent*, int> originalX11PressReader, originalX11ReleaseReader;
    private static delegate* unmanaged[Cdecl]<nint, nint, nint, void> originalMacMouseDownMethod, originalMacMouseUpMethod;

    /// <summary>Whether events are recorded. If not, the caller has to poll the mouse button in each frame.</summary>
    internal static bool IsRecording { get; private set; }

    /// <summary>Starts recording, if the system allows it. Must be called on the window's thread after the window has opened.</summary>
    internal static void StartRecording()
    {
        if (OperatingSystem.IsWindows())
        {
            nint window = (nint)Raylib_cs.Raylib.GetWindowHandle(), handler = (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&HandleWindowsMessage;
            originalWindowProcedure = SetWindowLongPtr(window, WindowProcedureIndex, handler);
            IsRecording = originalWindowProcedure != 0;
            if (IsRecording) wheelNotches = 0;
        }
        if (OperatingSystem.IsMacOS()) ReplaceMacMouseMethods();
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            nint display = GetCurrentX11Display();
            if (display == 0) return;
            originalX11PressReader = SetX11EventReader(display, X11ButtonPressEvent, &ReadX11Event);
            originalX11ReleaseReader = SetX11EventReader(display, X11ButtonReleaseEvent, &ReadX11Event);
            IsRecording = true;
            wheelNotches = 0;
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException) { } // the system doesn't use X11
    }

    /// <summary>Takes the oldest recorded press or release from the queue, with its position in the window. Returns false if there is none.</summary>
    internal static bool TryReadEvent(out (bool IsDown, Vector2 Position) buttonEvent) => recordedEvents.TryDequeue(out buttonEvent);

    /// <summary>Returns how far the mouse wheel has been turned since the last call, in notches. Null if the wheel isn't recorded.</summary>
    internal static float? TakeWheelNotches()
    {
        float? notches = wheelNotches;
        if (notches is not null) wheelNotches = 0;
        return notches;
    }

    // Called by the X11 library for each mouse button event. Records the events of the left button and the wheel, and passes all events on to the
    // original function.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int ReadX11Event(nint display, nint convertedEvent, X11ButtonEvent* rawEvent)
    {
        bool isDown = (rawEvent->Kind & 0x7F) == X11ButtonPressEvent;
        if (rawEvent->Button == X11LeftButton) recordedEvents.Enqueue((isDown, new(rawEvent->X, rawEvent->Y)));
        // X11 reports each notch as the press of a button.
        else if (isDown) wheelNotches += rawEvent->Button switch { X11WheelUp or X11WheelLeft => 1, X11WheelDown or X11WheelRight => -1, _ => 0 };
        return (isDown ? originalX11PressReader : originalX11ReleaseReader)(display, convertedEvent, rawEvent);
    }

    // Called by Windows for each message to the window. Records events of the left mouse button and the wheel, and passes messages on to the window
    // library.
    [UnmanagedCallersOnly]
    private static nint HandleWindowsMessage(nint window, uint message, nint heldKeys, nint position)
    {
        // The return value 1 disables the press-and-hold gesture of Windows. Otherwise Windows would report a touch only when the finger is lifted.
        if (message == WindowsQueryGesturesMessage) return 1;
        if (message is WindowsLeftDownMessage or WindowsLeftUpMessage)
            recordedEvents.Enqueue((message == WindowsLeftDownMessage, new((short)position, (short)(position >> 16))));
        // Turning the wheel to the right is positive here, but negative under X11.
        if (message is WindowsWheelMessage or WindowsSidewaysWheelMessage)
            wheelNotches += (message == WindowsWheelMessage ? 1 : -1) * (short)(heldKeys >> 16) / WindowsUnitsPerNotch;
        return CallWindowProc(originalWindowProcedure, window, message, heldKeys, position);
    }

    // Replaces the two Objective-C methods with which the window library receives events of the left mouse button.
    private static void ReplaceMacMouseMethods()
    {
        nint viewClass = GetMacClass("GLFWContentView");
        nint mouseDownMethod = GetMacMethod(viewClass, GetMacSelector("mouseDown:")), mouseUpMethod = GetMacMethod(viewClass, GetMacSelector("mouseUp:"));
        if (mouseDownMethod == 0 || mouseUpMethod == 0) return;
        originalMacMouseDownMethod = ReplaceMacMethod(mouseDownMethod, &HandleMacMouseDown);
        originalMacMouseUpMethod = ReplaceMacMethod(mouseUpMethod, &HandleMacMouseUp);
        IsRecording = true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void HandleMacMouseDown(nint view, nint selector, nint mouseEvent)
    {
        recordedEvents.Enqueue((true, Raylib_cs.Raylib.GetMousePosition()));
        originalMacMouseDownMethod(view, selector, mouseEvent);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void HandleMacMouseUp(nint view, nint selector, nint mouseEvent)
    {
        recordedEvents.Enqueue((false, Raylib_cs.Raylib.GetMousePosition()));
        originalMacMouseUpMethod(view, selector, mouseEvent);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int index, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint heldKeys, nint position);

    // A mouse button event in the format of the X11 protocol.
    [StructLayout(LayoutKind.Explicit, Size = 32)]
    private struct X11ButtonEvent
    {
        [FieldOffset(0)] public byte Kind;
        [FieldOffset(1)] public byte Button;
        [FieldOffset(24)] public short X;
        [FieldOffset(26)] public short Y;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint GetCurrentX11Display();

    // Replaces the function that reads X11 events of one kind, and returns the previous function.
    [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, X11ButtonEvent*, int> SetX11EventReader(
        nint display, int eventKind, delegate* unmanaged[Cdecl]<nint, nint, X11ButtonEvent*, int> reader);

    private const string ObjectiveCRuntimePath = "/usr/lib/libobjc.A.dylib";

    [LibraryImport(ObjectiveCRuntimePath, EntryPoint = "objc_getClass", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetMacClass(string name);

    [LibraryImport(ObjectiveCRuntimePath, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetMacSelector(string name);

    [LibraryImport(ObjectiveCRuntimePath, EntryPoint = "class_getInstanceMethod")]
    private static partial nint GetMacMethod(nint classPointer, nint selector);

    // Returns the previous implementation of the method.
    [LibraryImport(ObjectiveCRuntimePath, EntryPoint = "method_setImplementation")]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, nint, void> ReplaceMacMethod(
        nint method, delegate* unmanaged[Cdecl]<nint, nint, nint, void> implementation);
}
