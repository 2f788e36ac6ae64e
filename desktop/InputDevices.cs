using System.Numerics;
using System.Text;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>Reads mouse, keyboard and gamepads, and passes their input to the game as touches and key presses.</summary>
internal sealed class InputDevices
{
    /// <summary>The screens of the game, or null while the loading screen is open.</summary>
    private static Screens? Screens => PelloranGame.Current?.Screens;

    // A click that begins within this time after the window has received the focus only activates the window.
    private const double ActivationClickSeconds = 0.3;

    private static readonly (Key Key, KeyboardKey Arrow, KeyboardKey Digit, GamepadButton DPad)[] arrowKeyMappings =
    [
        (Key.Left, KeyboardKey.Left, KeyboardKey.Kp4, GamepadButton.LeftFaceLeft),
        (Key.Right, KeyboardKey.Right, KeyboardKey.Kp6, GamepadButton.LeftFaceRight),
        (Key.Up, KeyboardKey.Up, KeyboardKey.Kp8, GamepadButton.LeftFaceUp),
        (Key.Down, KeyboardKey.Down, KeyboardKey.Kp2, GamepadButton.LeftFaceDown),
    ];

    private readonly MouseTouch mouseTouch = new();
    private readonly GamepadStick?[] gamepadSticks = new GamepadStick?[4];
    private readonly KeyRepeat keyRepeat = new();
    private readonly DuplicatePressFilter duplicatePressFilter = new();
    private bool wasMouseButtonDown, wasAltKeyDown, wasControlKeyDown;
    private bool hasFocus = true;
    private double focusTime = double.NegativeInfinity; // when the window received the focus again

    internal void ReadInput()
    {
        ReadMouse();
        ReadKeyboard();
        for (int gamepadIndex = 0; gamepadIndex < gamepadSticks.Length; gamepadIndex++)
        {
            if (IsGamepadAvailable(gamepadIndex)) ReadGamepad(gamepadIndex, gamepadSticks[gamepadIndex] ??= CreateGamepadStick());
            else if (gamepadSticks[gamepadIndex] is not null)
            {
                gamepadSticks[gamepadIndex] = null;
                PauseAfterGamepadDisconnect(gamepadIndex);
            }
        }
        // Held arrow keys don't repeat during a run, nor in text fields, where the keys of the number pad type digits.
        bool canRepeat = Screens is not { IsInRun: true } && InputField.Focused is null;
        Key? heldKey = HeldArrowKey;
        if (keyRepeat.ShouldRepeat(heldKey, canRepeat, GetTime())) PressAndReleaseKey(heldKey!.Value);
    }

    // Pauses the run if the player's gamepad was disconnected. Races can't be paused. Unused gamepads may switch themselves off at any time.
    private void PauseAfterGamepadDisconnect(int gamepadIndex)
    {
        bool wasInUse = Input.UsesGamepad && gamepadIndex == duplicatePressFilter.LastGamepadIndex;
        if (wasInUse && Screens is { IsInRun: true } && !PelloranGame.Current.Run.IsRace) PressAndReleaseKey(Key.Back);
    }

    /// <summary>
    /// Cancels the current touch. Needed, for example, when the window is minimized, because the release of the mouse button is then not reported.
    /// </summary>
    internal void CancelTouch() => mouseTouch.CancelTouch();

    /// <summary>Records when the window receives the focus again. Must be called in every frame.</summary>
    internal void UpdateFocus(bool hasFocusNow)
    {
        if (hasFocusNow && !hasFocus) focusTime = GetTime();
        hasFocus = hasFocusNow;
    }

    private void ReadMouse()
    {
        Vector2 position = Window.ToScreenPosition(GetMousePosition());
        Input.MoveMouse(position);
        float notches = MouseButtonEvents.TakeWheelNotches() ?? GetMouseWheelMove();
        if (notches != 0) Input.TurnMouseWheel(position, notches);

        if (MouseButtonEvents.IsRecording)
            while (MouseButtonEvents.TryReadEvent(out var buttonEvent)) OnMouseButtonChanged(buttonEvent.IsDown, Window.ToScreenPosition(buttonEvent.Position));
        else if (IsMouseButtonDown(Raylib_cs.MouseButton.Left) != wasMouseButtonDown) OnMouseButtonChanged(wasMouseButtonDown = !wasMouseButtonDown, position);
        mouseTouch.MovePointer(position);
    }

    private void OnMouseButtonChanged(bool isDown, Vector2 screenPosition)
    {
        Input.UsesGamepad = false;
        // Otherwise a player who returns from another window could buy what happens to be under the mouse, or quit a paused run.
        if (isDown && (!hasFocus || GetTime() - focusTime < ActivationClickSeconds)) return;
        if (isDown) mouseTouch.PressButton(screenPosition);
        else mouseTouch.ReleaseButton(screenPosition);
    }

    private void ReadKeyboard()
    {
        // Alt and Control may already be released when the press of the other key is read, so their previous state counts too.
        bool isAltDown = IsKeyDown(KeyboardKey.LeftAlt) || IsKeyDown(KeyboardKey.RightAlt);
        bool isControlDown = IsKeyDown(KeyboardKey.LeftControl) || IsKeyDown(KeyboardKey.RightControl) || IsKeyDown(KeyboardKey.LeftSuper);
        bool usesAlt = isAltDown || wasAltKeyDown, usesControl = isControlDown || wasControlKeyDown;
        (wasAltKeyDown, wasControlKeyDown) = (isAltDown, isControlDown);
        for (int key = GetKeyPressed(); key != 0; key = GetKeyPressed())
        {
            Input.UsesGamepad = false;
            usesAlt |= (KeyboardKey)key is KeyboardKey.LeftAlt or KeyboardKey.RightAlt;
            usesControl |= (KeyboardKey)key is KeyboardKey.LeftControl or KeyboardKey.RightControl or KeyboardKey.LeftSuper;
            foreach (var arrow in arrowKeyMappings)
                if ((KeyboardKey)key == arrow.Arrow || (KeyboardKey)key == arrow.Digit) PressAndReleaseKey(arrow.Key);
            switch ((KeyboardKey)key)
            {
                case KeyboardKey.F11:
                case KeyboardKey.Enter when usesAlt:
                    Window.ToggleFullScreen();
                    break;
                case KeyboardKey.Space: PressAndReleaseKey(Key.Space); break;
                case KeyboardKey.Enter or KeyboardKey.KpEnter: PressAndReleaseKey(Key.Enter); break;
                case KeyboardKey.Escape: PressAndReleaseKey(Key.Back); break;
                case KeyboardKey.Backspace: Input.TypeCharacter('\b'); break;
                case KeyboardKey.V when usesControl: PasteText(); break;
#if DEBUG
                case KeyboardKey.F12: DeveloperToolsPanel.ToggleTools(); break;
#endif
            }
        }
        if (IsKeyPressedRepeat(KeyboardKey.Backspace)) Input.TypeCharacter('\b');
        for (int letter = GetCharPressed(); letter != 0; letter = GetCharPressed())
            if (Rune.IsValid(letter)) TypeText(new Rune(letter).ToString());
    }

    private static void PasteText()
    {
        const int maxCharacterCount = 1000;

        string text = GetClipboardText_() ?? ""; // null if the clipboard contains no text
        TypeText(text.AsSpan(0, Math.Min(maxCharacterCount, text.Length)));
    }

    private static void TypeText(ReadOnlySpan<char> text)
    {
        foreach (char character in text) Input.TypeCharacter(character);
    }

    // Called when a gamepad is connected. On Linux, also adds button mappings for gamepads that the window library doesn't know.
    private static GamepadStick CreateGamepadStick()
    {
        try
        {
            if (OperatingSystem.IsLinux()) SetGamepadMappings(GamepadMappings.CreateMappingsForNewFirmware(File.ReadAllText("/proc/bus/input/devices")));
        }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Info($"Can't read the list of input devices, so the buttons of some gamepads may not work: {exception.Message}");
        }
        return new();
    }

    private void ReadGamepad(int gamepadIndex, GamepadStick stick)
    {
        foreach (var arrow in arrowKeyMappings)
            if (IsGamepadButtonPressed(gamepadIndex, arrow.DPad)) PressGamepadKey(gamepadIndex, arrow.Key);
        if (IsGamepadButtonPressed(gamepadIndex, GamepadButton.RightFaceDown)) PressGamepadKey(gamepadIndex, Key.Enter);
        if (IsGamepadButtonPressed(gamepadIndex, GamepadButton.MiddleRight))
        {
            // The Start button pauses and resumes a run. Everywhere else it works like Enter.
            bool pausesOrResumes = Screens is { IsInRun: true } or { CurrentScreen: GameScreen.Pause };
            PressGamepadKey(gamepadIndex, pausesOrResumes ? Key.Back : Key.Enter);
        }
        if (IsGamepadButtonPressed(gamepadIndex, GamepadButton.RightFaceRight)) PressGamepadKey(gamepadIndex, Key.Back);

        float x = GetGamepadAxisMovement(gamepadIndex, GamepadAxis.LeftX), y = GetGamepadAxisMovement(gamepadIndex, GamepadAxis.LeftY);
        if (stick.TryPressArrowKey(x, y)) PressGamepadKey(gamepadIndex, stick.PressedArrowKey!.Value);
    }

    private void PressGamepadKey(int gamepadIndex, Key key)
    {
        if (duplicatePressFilter.IsDuplicate(gamepadIndex, key, GetTime())) return;
        Input.UsesGamepad = true;
        ScreenSaverInhibitor.KeepScreenOn();
        PressAndReleaseKey(key);
    }

    private Key? HeldArrowKey
    {
        get
        {
            foreach (var arrow in arrowKeyMappings)
            {
                if (IsKeyDown(arrow.Arrow) || IsKeyDown(arrow.Digit)) return arrow.Key;
                for (int gamepadIndex = 0; gamepadIndex < gamepadSticks.Length; gamepadIndex++)
                    if (gamepadSticks[gamepadIndex]?.PressedArrowKey == arrow.Key || IsGamepadButtonDown(gamepadIndex, arrow.DPad)) return arrow.Key;
            }
            return null;
        }
    }

    // Reports the press and release of a key at once. The game reacts to the release, so the player would otherwise notice a delay.
    private static void PressAndReleaseKey(Key key)
    {
        // While the game loads, the back key would minimize the window, which would look like a crash.
        if (key == Key.Back && Scene.FindComponent<LoadingScreen>() is not null) return;
        Input.PressKey(key);
        Input.ReleaseKey(key);
    }
}
