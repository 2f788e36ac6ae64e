using System.Numerics;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>The player's hands: mouse, keys and gamepad, told to the game as a finger and a few keys.</summary>
internal sealed class Hands
{
    private const float StickPushed = 0.6f, StickBack = 0.35f;
    private const double GoesOnAfter = 0.4, GoesOnEvery = 0.06;

    private static readonly (KeyboardKey, Key)[] arrows = [(KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down)];

    private readonly Mouse mouse = new();
    private readonly bool[] stickPushed = new bool[4];
    private readonly double[] goesOn = new double[4];

    internal void Tell()
    {
        TellFinger();
        TellKeys();
        for (int pad = 0; pad < 4; pad++)
            if (IsGamepadAvailable(pad)) TellPad(pad);
    }

    /// <summary>The app goes away: nobody will see the finger lift.</summary>
    internal void LetGo() => mouse.LetGo();

    private void TellFinger()
    {
        Vector2 now = Window.ToScreen(GetMousePosition());
        if (GetMouseWheelMove() is not 0 and var notches) Input.Roll(now, notches);

        if (MouseButton.Heard)
            while (MouseButton.Next(out (bool Down, Vector2 At) what)) Turn(what.Down, Window.ToScreen(what.At));
        else if (IsMouseButtonDown(Raylib_cs.MouseButton.Left) != mouse.Down) Turn(!mouse.Down, now);
        mouse.Move(now);
    }

    private void Turn(bool down, Vector2 at)
    {
        if (down) mouse.Press(at, GetTime());
        else mouse.Release(at);
    }

    private static void TellKeys()
    {
        for (int key = GetKeyPressed(); key != 0; key = GetKeyPressed())
        {
            switch ((KeyboardKey)key)
            {
                case KeyboardKey.Left or KeyboardKey.Kp4: Strike(Key.Left); break;
                case KeyboardKey.Right or KeyboardKey.Kp6: Strike(Key.Right); break;
                case KeyboardKey.Up or KeyboardKey.Kp8: Strike(Key.Up); break;
                case KeyboardKey.Down or KeyboardKey.Kp2: Strike(Key.Down); break;
                case KeyboardKey.Space: Strike(Key.Space); break;
                case KeyboardKey.Enter or KeyboardKey.KpEnter: Strike(Key.Enter); break;
                case KeyboardKey.Escape: Strike(Key.Back); break;
                case KeyboardKey.Backspace: Input.Type('\b'); break;
                case KeyboardKey.V when Commands: Paste(); break;
                case KeyboardKey.F11: Window.ToggleFullScreen(); break;
#if DEBUG
                case KeyboardKey.F12: TestingScript.Toggle(); break;
#endif
            }
        }
        if (IsKeyPressedRepeat(KeyboardKey.Backspace)) Input.Type('\b');
        foreach ((KeyboardKey held, Key key) in arrows)
            if (!QEL_GameView.InRun && IsKeyPressedRepeat(held)) Strike(key);
        for (int letter = GetCharPressed(); letter != 0; letter = GetCharPressed())
            if (letter <= char.MaxValue) Input.Type((char)letter);
    }

    private static bool Commands => IsKeyDown(KeyboardKey.LeftControl) || IsKeyDown(KeyboardKey.RightControl) || IsKeyDown(KeyboardKey.LeftSuper);

    private static void Paste()
    {
        const int longest = 1000;

        string pasted = GetClipboardText_() ?? ""; // a picture is no text
        foreach (char letter in pasted.AsSpan(0, Math.Min(longest, pasted.Length))) Input.Type(letter);
    }

    private void TellPad(int pad)
    {
        if (IsGamepadButtonPressed(pad, GamepadButton.LeftFaceLeft)) Strike(Key.Left);
        if (IsGamepadButtonPressed(pad, GamepadButton.LeftFaceRight)) Strike(Key.Right);
        if (IsGamepadButtonPressed(pad, GamepadButton.LeftFaceUp)) Strike(Key.Up);
        if (IsGamepadButtonPressed(pad, GamepadButton.LeftFaceDown)) Strike(Key.Down);
        if (IsGamepadButtonPressed(pad, GamepadButton.RightFaceDown)) Strike(Key.Space);
        // In a run, Start pauses and goes on.
        if (IsGamepadButtonPressed(pad, GamepadButton.MiddleRight)) Strike(QEL_GameView.InRun || QEL_GameView.OnScreen == ScreenModes.Screen_PauseScreen ? Key.Back : Key.Enter);
        if (IsGamepadButtonPressed(pad, GamepadButton.RightFaceRight)) Strike(Key.Back);

        float x = GetGamepadAxisMovement(pad, GamepadAxis.LeftX), y = GetGamepadAxisMovement(pad, GamepadAxis.LeftY);
        float far = Math.Max(Math.Abs(x), Math.Abs(y));
        if (!stickPushed[pad] && far > StickPushed)
        {
            stickPushed[pad] = true;
            Strike(Pushed(x, y));
        }
        else if (far < StickBack) stickPushed[pad] = false;

        // Held, it goes on as a held key does.
        Key? held = stickPushed[pad] ? Pushed(x, y) : Cross(pad);
        if (held is null || QEL_GameView.InRun) goesOn[pad] = GetTime() + GoesOnAfter;
        else if (GetTime() >= goesOn[pad])
        {
            Strike(held.Value);
            goesOn[pad] = GetTime() + GoesOnEvery;
        }
    }

    private static Key Pushed(float x, float y) => Math.Abs(x) > Math.Abs(y) ? x < 0 ? Key.Left : Key.Right : y < 0 ? Key.Up : Key.Down;

    private static Key? Cross(int pad) =>
        IsGamepadButtonDown(pad, GamepadButton.LeftFaceLeft) ? Key.Left
        : IsGamepadButtonDown(pad, GamepadButton.LeftFaceRight) ? Key.Right
        : IsGamepadButtonDown(pad, GamepadButton.LeftFaceUp) ? Key.Up
        : IsGamepadButtonDown(pad, GamepadButton.LeftFaceDown) ? Key.Down : null;

    // The game acts when a key is let go, and a player should not have to wait for that.
    private static void Strike(Key key)
    {
        Input.Press(key);
        Input.Release(key);
    }
}
