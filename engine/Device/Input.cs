using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen, or the mouse. Pixels from the bottom left.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, int Taps);

public enum Key { Left, Right, Up, Down, Space, Enter, Back }

/// <summary>What the player does in this frame. The window or a test hands it in; the game reads it.</summary>
public static class Input
{
    private static readonly List<Touch> coming = [];
    private static readonly List<Touch> touches = [];
    private static readonly System.Text.StringBuilder comingLetters = new();
    private static (Vector2 At, float Notches) comingWheel;

    // A bit for every key.
    private static int comingPressed, comingReleased, pressed, released;

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>Letters typed in this frame; '\b' takes one back.</summary>
    public static string Letters { get; private set; } = "";

    /// <summary>The mouse wheel in this frame: where the mouse was, and how far it was turned away from the player.</summary>
    public static (Vector2 At, float Notches) Wheel { get; private set; }

    /// <summary>The tilt of the device; a window stands still.</summary>
    public static Vector3 Tilt { get; set; } = new(0, -1, 0);

    public static bool Pressed(Key key) => (pressed & Bit(key)) != 0;

    /// <summary>An arrow: it steers in a run, and leads the hand of the keys elsewhere.</summary>
    public static bool ArrowPressed => Pressed(Key.Left) || Pressed(Key.Right) || Pressed(Key.Up) || Pressed(Key.Down);

    public static bool Released(Key key) => (released & Bit(key)) != 0;

    /// <summary>Whether the back key was let go in this frame and nobody has acted on it yet.</summary>
    public static bool BackReleased => Released(Key.Back);

    /// <summary>The first who acts on the back key uses it up; looking at it doesn't.</summary>
    public static bool UseBack()
    {
        bool there = BackReleased;
        released &= ~Bit(Key.Back);
        return there;
    }

    public static void Hand(Touch touch) => coming.Add(touch);

    public static void Press(Key key) => comingPressed |= Bit(key);

    public static void Release(Key key) => comingReleased |= Bit(key);

    public static void Roll(Vector2 at, float notches) => comingWheel = (at, comingWheel.Notches + notches);

    public static void Type(char letter) => comingLetters.Append(letter);

    internal static void Begin()
    {
        touches.Clear();
        touches.AddRange(coming);
        coming.Clear();
        (pressed, released) = (comingPressed, comingReleased);
        comingPressed = comingReleased = 0;
        (Wheel, comingWheel) = (comingWheel, default);
        Letters = comingLetters.Length == 0 ? "" : comingLetters.ToString();
        comingLetters.Clear();
    }

    internal static void Fresh()
    {
        coming.Clear();
        comingPressed = comingReleased = 0;
        comingLetters.Clear();
        comingWheel = default;
        Begin();
        Tilt = new(0, -1, 0);
    }

    private static int Bit(Key key) => 1 << (int)key;
}
