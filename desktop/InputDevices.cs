using System.Numerics;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>Reads mouse, keyboard and gamepads, and passes their input to the game as touches and key presses.</summary>
internal sealed class InputDevices
{
    private static readonly (Key Key, KeyboardKey Arrow, KeyboardKey Digit, GamepadButton DPad)[] arrows =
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
        {
            if (IsGamepadAvailable(pad)) ReadGamepad(pad, sticks[pad] ??= CreateStick());
            else if (sticks[pad] is not null)
            {
                sticks[pad] = null;
                PauseIfSteeredBy(pad);
            }
        }
        // Held arrow keys don't repeat during a run. In a text field they don't repeat either, because the keys of the number pad type digits there.
        bool canRepeat = !QEL_GameView.InRun && InputField.Focused is null;
        Key? heldKey = HeldArrowKey;
        if (keyRepeat.ShouldRepeat(heldKey, canRepeat, GetTime())) PressAndRelease(heldKey!.Value);
    }

    // Pauses a run if the player has lost the connection to the gamepad that steers the hero. Other gamepads may switch themselves off.
    private void PauseIfSteeredBy(int pad)
    {
        if (Input.UsesGamepad && pad == duplicateFilter.LastGamepad && QEL_GameView.InRun && !App.RunsInBackground) PressAndRelease(Key.Back);
    }

    /// <summary>
    /// Cancels the present touch, for example when the window is minimized. The window then wouldn't be notified when the mouse button is released.
    /// </summary>
    internal void CancelTouch() => mouse.Cancel();

    private void ReadMouse()
    {
        Vector2 position = Window.ToScreen(GetMousePosition());
        if (GetMouseWheelMove() is not 0 and var notches) Input.TurnMouseWheel(position, notches);

        if (MouseButtonEvents.IsRecording)
            while (MouseButtonEvents.TryRead(out var change)) SetMouseButton(change.IsDown, Window.ToScreen(change.Position));
        else if (IsMouseButtonDown(Raylib_cs.MouseButton.Left) != mouse.IsButtonDown) SetMouseButton(!mouse.IsButtonDown, position);
        mouse.Move(position);
    }

    private void SetMouseButton(bool down, Vector2 at)
    {
        Input.UsesGamepad = false;
        if (down) mouse.Press(at);
        else mouse.Release(at);
    }

    private void ReadKeyboard()
    {
        // The player may release Alt in the frame in which the press of Enter arrives, or earlier in the same frame. Both count as Alt + Enter.
        bool isAltDown = IsKeyDown(KeyboardKey.LeftAlt) || IsKeyDown(KeyboardKey.RightAlt);
        bool usesAlt = isAltDown || wasAltDown;
        wasAltDown = isAltDown;
        for (int key = GetKeyPressed(); key != 0; key = GetKeyPressed())
        {
            Input.UsesGamepad = false;
            usesAlt |= (KeyboardKey)key is KeyboardKey.LeftAlt or KeyboardKey.RightAlt;
            foreach (var arrow in arrows)
                if ((KeyboardKey)key == arrow.Arrow || (KeyboardKey)key == arrow.Digit) PressAndRelease(arrow.Key);
            switch ((KeyboardKey)key)
            {
                case KeyboardKey.F11:
                case KeyboardKey.Enter when usesAlt:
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
        const int maxLength = 1000;

        string text = GetClipboardText_() ?? ""; // null if the clipboard contains no text
        foreach (char letter in text.AsSpan(0, Math.Min(maxLength, text.Length))) Input.Type(letter);
    }

    // Called when a gamepad is used for the first time. On Linux the window library doesn't know the buttons of gamepads with new firmware.
    private static GamepadStick CreateStick()
    {
        try
        {
            if (OperatingSystem.IsLinux()) SetGamepadMappings(GamepadMappings.CreateForNewFirmware(File.ReadAllText("/proc/bus/input/devices")));
        }
        catch (Exception exception) when (AtomicFile.IsAccessError(exception))
        {
            Log.Info($"Can't read the list of input devices, so the buttons of some gamepads may not work: {exception.Message}");
        }
        return new();
    }

    private void ReadGamepad(int pad, GamepadStick stick)
    {
        foreach (var arrow in arrows)
            if (IsGamepadButtonPressed(pad, arrow.DPad)) PressFromGamepad(pad, arrow.Key);
        if (IsGamepadButtonPressed(pad, GamepadButton.RightFaceDown)) PressFromGamepad(pad, Key.Enter);
        if (IsGamepadButtonPressed(pad, GamepadButton.MiddleRight))
        {
            // The Start button pauses and resumes a run. Everywhere else it works like Enter.
            bool pausesOrResumes = QEL_GameView.InRun || QEL_GameView.CurrentScreen == ScreenModes.Screen_PauseScreen;
            PressFromGamepad(pad, pausesOrResumes ? Key.Back : Key.Enter);
        }
        if (IsGamepadButtonPressed(pad, GamepadButton.RightFaceRight)) PressFromGamepad(pad, Key.Back);

        bool hasNewDirection = stick.SetPosition(GetGamepadAxisMovement(pad, GamepadAxis.LeftX), GetGamepadAxisMovement(pad, GamepadAxis.LeftY));
        if (hasNewDirection) PressFromGamepad(pad, stick.Direction!.Value);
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
                    if (sticks[pad]?.Direction == arrow.Key || IsGamepadButtonDown(pad, arrow.DPad)) return arrow.Key;
            }
            return null;
        }
    }

    // Reports a key press to the game, together with its release. The game only reacts to the release, so the player would otherwise notice a delay.
    private static void PressAndRelease(Key key)
    {
        // While the game loads, the back key would minimize the window, which would look like a crash.
        if (key == Key.Back && Scene.FindComponent<LoadingScreen>() is not null) return;
        Input.Press(key);
        Input.Release(key);
    }
}
