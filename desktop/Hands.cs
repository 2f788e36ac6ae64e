using System.Numerics;
using Engine;
using Raylib_cs;
using static Raylib_cs.Raylib;
using Touch = Engine.Touch;

namespace Desktop;

/// <summary>The player's hands: mouse, keys and gamepad, told to the game as a finger and a few keys.</summary>
internal sealed class Hands
{
    private const double SecondTapWithin = 0.35;
    private const float SameSpot = 30, StickPushed = 0.6f, StickBack = 0.35f;

    private bool down;
    private Vector2 place;
    private int taps;
    private double lastTap = double.NegativeInfinity;
    private readonly bool[] stickPushed = new bool[4];

    internal void Tell()
    {
        TellFinger();
        TellKeys();
        for (int pad = 0; pad < 4; pad++)
            if (IsGamepadAvailable(pad)) TellPad(pad);
    }

    /// <summary>The app goes away: nobody will see the finger lift.</summary>
    internal void LetGo()
    {
        if (down) Input.Hand(new(0, TouchPhase.Cancelled, place, taps));
        down = false;
    }

    private void TellFinger()
    {
        Vector2 now = Window.ToScreen(GetMousePosition());
        bool inside = now.X >= 0 && now.Y >= 0 && now.X < Screen.Width && now.Y < Screen.Height;
        now = Vector2.Clamp(now, Vector2.Zero, new(Screen.Width - 1, Screen.Height - 1));
        if (GetMouseWheelMove() is not 0 and var notches) Input.Roll(now, notches);
        if (!down && IsMouseButtonPressed(MouseButton.Left) && inside)
        {
            bool again = GetTime() - lastTap < SecondTapWithin && Vector2.Distance(now, place) < SameSpot;
            (down, taps, lastTap) = (true, again ? taps + 1 : 1, GetTime());
            Hand(TouchPhase.Began, now);
        }
        else if (down && IsMouseButtonUp(MouseButton.Left))
        {
            down = false;
            Hand(TouchPhase.Ended, now);
        }
        else if (down) Hand(now == place ? TouchPhase.Stationary : TouchPhase.Moved, now);
    }

    private void Hand(TouchPhase phase, Vector2 at)
    {
        place = at;
        Input.Hand(new Touch(0, phase, at, taps));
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
                case KeyboardKey.F11: Window.ToggleFullScreen(); break;
            }
        }
        if (IsKeyPressedRepeat(KeyboardKey.Backspace)) Input.Type('\b');
        for (int letter = GetCharPressed(); letter != 0; letter = GetCharPressed())
            if (letter <= char.MaxValue) Input.Type((char)letter);
    }

    private void TellPad(int pad)
    {
        if (IsGamepadButtonPressed(pad, GamepadButton.LeftFaceLeft)) Strike(Key.Left);
        if (IsGamepadButtonPressed(pad, GamepadButton.LeftFaceRight)) Strike(Key.Right);
        if (IsGamepadButtonPressed(pad, GamepadButton.LeftFaceUp)) Strike(Key.Up);
        if (IsGamepadButtonPressed(pad, GamepadButton.LeftFaceDown)) Strike(Key.Down);
        if (IsGamepadButtonPressed(pad, GamepadButton.RightFaceDown)) Strike(Key.Space);
        if (IsGamepadButtonPressed(pad, GamepadButton.MiddleRight)) Strike(Key.Enter);
        if (IsGamepadButtonPressed(pad, GamepadButton.RightFaceRight)) Strike(Key.Back);

        float x = GetGamepadAxisMovement(pad, GamepadAxis.LeftX), y = GetGamepadAxisMovement(pad, GamepadAxis.LeftY);
        float far = Math.Max(Math.Abs(x), Math.Abs(y));
        if (!stickPushed[pad] && far > StickPushed)
        {
            stickPushed[pad] = true;
            Strike(Math.Abs(x) > Math.Abs(y) ? x < 0 ? Key.Left : Key.Right : y < 0 ? Key.Up : Key.Down);
        }
        else if (far < StickBack) stickPushed[pad] = false;
    }

    // The game acts when a key is let go, and a player should not have to wait for that.
    private static void Strike(Key key)
    {
        Input.Press(key);
        Input.Release(key);
    }
}
