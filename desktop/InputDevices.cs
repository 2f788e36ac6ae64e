using System.Numerics;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>Reads mouse, keyboard and gamepads, and passes them to the game as touches and keys.</summary>
internal sealed class InputDevices
{
    private static readonly (Key Key, KeyboardKey Arrow, KeyboardKey Digit, GamepadButton Cross)[] arrows =
    [
        (Key.Left, KeyboardKey.Left, KeyboardKey.Kp4, GamepadButton.LeftFaceLeft),
        (Key.Right, KeyboardKey.Right, KeyboardKey.Kp6, GamepadButton.LeftFaceRight),
        (Key.Up, KeyboardKey.Up, KeyboardKey.Kp8, GamepadButton.LeftFaceUp),
        (Key.Down, KeyboardKey.Down, KeyboardKey.Kp2, GamepadButton.LeftFaceDown),
    ];

    private readonly Mouse mouse = new();
    private readonly GamepadStick?[] sticks = new GamepadStick?[4];
    private readonly KeyRepeat keyRepeat = new();
    private readonly DuplicatePressFilter duplicateFilter = new();
    private bool wasAltDown;

    internal void Update()
    {
        ReadMouse();
        ReadKeyboard();
        for (int pad = 0; pad < sticks.Length; pad++)
            if (IsGamepadAvailable(pad)) ReadGamepad(pad, sticks[pad] ??= CreateStick());
            else if (sticks[pad] is not null)
            {
                sticks[pad] = null;
                // The player's gamepad was unplugged or its battery is empty, so he can't steer. An unused one may switch itself off.
                if (Input.UsesGamepad && pad == duplicateFilter.LastGamepad && QEL_GameView.InRun && !App.RunsInBackground) PressAndRelease(Key.Back);
            }
        // Held arrow keys don't repeat during a run. In a text field they don't either, because the keys of the number pad are digits there.
        if (HeldArrowKey is var arrow && keyRepeat.ShouldRepeat(arrow, can: !QEL_GameView.InRun && InputField.Focused is null, GetTime())) PressAndRelease(arrow!.Value);
    }

    /// <summary>Cancels the present touch, for example because the window is minimized and the release of the mouse will not be reported.</summary>
    internal void CancelTouch() => mouse.Cancel();

    private void ReadMouse()
    {
        Vector2 now = Window.ToScreen(GetMousePosition());
        if (GetMouseWheelMove() is not 0 and var notches) Input.TurnMouseWheel(now, notches);

        if (MouseButtonEvents.IsRecording)
            while (MouseButtonEvents.TryRead(out (bool Down, Vector2 At) what)) SetMouseButton(what.Down, Window.ToScreen(what.At));
        else if (IsMouseButtonDown(Raylib_cs.MouseButton.Left) != mouse.IsButtonDown) SetMouseButton(!mouse.IsButtonDown, now);
        mouse.Move(now);
    }

    private void SetMouseButton(bool down, Vector2 at)
    {
        Input.UsesGamepad = false;
        if (down) mouse.Press(at);
        else mouse.Release(at);
    }

    private void ReadKeyboard()
    {
        bool altNow = IsKeyDown(KeyboardKey.LeftAlt) || IsKeyDown(KeyboardKey.RightAlt);
        bool alt = altNow || wasAltDown; // Alt may have been released in the frame in which Enter arrives
        wasAltDown = altNow;
        for (int key = GetKeyPressed(); key != 0; key = GetKeyPressed())
        {
            Input.UsesGamepad = false;
            alt |= (KeyboardKey)key is KeyboardKey.LeftAlt or KeyboardKey.RightAlt; // Alt may have been released already
            foreach (var arrow in arrows)
                if ((KeyboardKey)key == arrow.Arrow || (KeyboardKey)key == arrow.Digit) PressAndRelease(arrow.Key);
            switch ((KeyboardKey)key)
            {
                case KeyboardKey.F11:
                case KeyboardKey.Enter when alt:
                    Window.ToggleFullScreen();
                    break;
                case KeyboardKey.Space: PressAndRelease(Key.Space); break;
                case KeyboardKey.Enter or KeyboardKey.KpEnter: PressAndRelease(Key.Enter); break;
                case KeyboardKey.Escape: PressAndRelease(Key.Back); break;
                case KeyboardKey.Backspace: Input.Type('\b'); break;
                case KeyboardKey.V when IsCommandKeyDown: Paste(); break;
#if DEBUG
                case KeyboardKey.F12: TestingScript.Toggle(); break;
#endif
            }
        }
        if (IsKeyPressedRepeat(KeyboardKey.Backspace)) Input.Type('\b');
        for (int letter = GetCharPressed(); letter != 0; letter = GetCharPressed())
            if (letter <= char.MaxValue) Input.Type((char)letter);
    }

    private static bool IsCommandKeyDown => IsKeyDown(KeyboardKey.LeftControl) || IsKeyDown(KeyboardKey.RightControl) || IsKeyDown(KeyboardKey.LeftSuper);

    private static void Paste()
    {
        const int longest = 1000;

        string pasted = GetClipboardText_() ?? ""; // null if the clipboard contains no text
        foreach (char letter in pasted.AsSpan(0, Math.Min(longest, pasted.Length))) Input.Type(letter);
    }

    private static GamepadStick CreateStick()
    {
        try { if (OperatingSystem.IsLinux()) SetGamepadMappings(GamepadMappings.CreateForNewFirmware(File.ReadAllText("/proc/bus/input/devices"))); }
        catch (Exception slip) when (AtomicFile.IsAccessError(slip)) { Log.Info($"a gamepad may be unknown: {slip.Message}"); }
        return new();
    }

    private void ReadGamepad(int pad, GamepadStick stick)
    {
        foreach (var arrow in arrows)
            if (IsGamepadButtonPressed(pad, arrow.Cross)) PressFromGamepad(pad, arrow.Key);
        if (IsGamepadButtonPressed(pad, GamepadButton.RightFaceDown)) PressFromGamepad(pad, Key.Enter);
        // During a run the Start button pauses and resumes the game.
        if (IsGamepadButtonPressed(pad, GamepadButton.MiddleRight)) PressFromGamepad(pad, QEL_GameView.InRun || QEL_GameView.CurrentScreen == ScreenModes.Screen_PauseScreen ? Key.Back : Key.Enter);
        if (IsGamepadButtonPressed(pad, GamepadButton.RightFaceRight)) PressFromGamepad(pad, Key.Back);

        if (stick.SetPosition(GetGamepadAxisMovement(pad, GamepadAxis.LeftX), GetGamepadAxisMovement(pad, GamepadAxis.LeftY))) PressFromGamepad(pad, stick.Direction!.Value);
    }

    private void PressFromGamepad(int pad, Key key)
    {
        if (duplicateFilter.IsDuplicate(pad, key, GetTime())) return;
        Input.UsesGamepad = true;
        ScreenSaverInhibitor.KeepScreenOn();
        PressAndRelease(key);
    }

    private Key? HeldArrowKey
    {
        get
        {
            foreach (var arrow in arrows)
            {
                if (IsKeyDown(arrow.Arrow) || IsKeyDown(arrow.Digit)) return arrow.Key;
                for (int pad = 0; pad < sticks.Length; pad++)
                    if (sticks[pad]?.Direction == arrow.Key || IsGamepadButtonDown(pad, arrow.Cross)) return arrow.Key;
            }
            return null;
        }
    }

    // The game reacts when a key is released. The release is reported at once, so that the player doesn't have to wait for it.
    private static void PressAndRelease(Key key)
    {
        // While the game loads, the back key would minimize the window, which would look like a crash.
        if (key == Key.Back && Scene.FindComponent<LoadingScreen>() is not null) return;
        Input.Press(key);
        Input.Release(key);
    }
}
