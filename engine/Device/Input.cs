using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>The state of a finger on the screen, or of the mouse. The position is in pixels from the bottom left.</summary>
public readonly record struct Touch(int FingerId, TouchPhase Phase, Vector2 Position, int TapCount);

public enum Key { Left, Right, Up, Down, Space, Enter, Back }

/// <summary>The player's input in this frame. The window or a test writes it, and the game reads it.</summary>
public static class Input
{
    private static readonly List<Touch> nextFrameTouches = [];
    private static readonly List<Touch> touches = [];
    private static readonly System.Text.StringBuilder nextFrameTypedText = new();
    private static (Vector2 MousePosition, float Notches) nextFrameMouseWheel;
    private static Vector2? nextFrameMousePosition, lastMousePosition;

    private static readonly Queue<(Key Key, bool IsPressed)> waitingKeyEvents = new();

    // Bit masks with one bit for each key.
    private static int pressedKeyBits, releasedKeyBits;

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>The characters typed in this frame. '\b' deletes the last one.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>The movement of the mouse wheel in this frame, in notches. Positive values turn it away from the player.</summary>
    public static (Vector2 MousePosition, float Notches) MouseWheel { get; private set; }

    /// <summary>The position of the mouse, in pixels from the bottom left. Null if the player has pressed a key since the mouse last moved.</summary>
    public static Vector2? MousePosition { get; private set; }

    /// <summary>Whether the last input came from a gamepad.</summary>
    public static bool UsesGamepad { get; set; }

    public static bool WasPressed(Key key) => (pressedKeyBits & GetKeyBit(key)) != 0;

    /// <summary>Whether any arrow key was pressed in this frame.</summary>
    public static bool WasArrowKeyPressed => WasPressed(Key.Left) || WasPressed(Key.Right) || WasPressed(Key.Up) || WasPressed(Key.Down);

    public static bool WasReleased(Key key) => (releasedKeyBits & GetKeyBit(key)) != 0;

    /// <summary>Whether the back key was released in this frame and nothing has reacted to it yet.</summary>
    public static bool WasBackKeyReleased => WasReleased(Key.Back);

    /// <summary>Returns <see cref="WasBackKeyReleased"/> and resets it, so that only the first caller reacts to the back key.</summary>
    public static bool TryConsumeBackKey()
    {
        bool wasReleased = WasBackKeyReleased;
        releasedKeyBits &= ~GetKeyBit(Key.Back);
        return wasReleased;
    }

    public static void AddTouch(Touch touch) => nextFrameTouches.Add(touch);

    public static void PressKey(Key key) => waitingKeyEvents.Enqueue((key, IsPressed: true));

    public static void ReleaseKey(Key key) => waitingKeyEvents.Enqueue((key, IsPressed: false));

    public static void TurnMouseWheel(Vector2 mousePosition, float notches) => nextFrameMouseWheel = (mousePosition, nextFrameMouseWheel.Notches + notches);

    public static void MoveMouse(Vector2 position) => nextFrameMousePosition = position;

    public static void TypeCharacter(char character) => nextFrameTypedText.Append(character);

    internal static void BeginFrame()
    {
        touches.Clear();
        touches.AddRange(nextFrameTouches);
        nextFrameTouches.Clear();
        TakeKeyEvents();
        MouseWheel = nextFrameMouseWheel;
        nextFrameMouseWheel = default;
        if (nextFrameMousePosition != lastMousePosition) MousePosition = lastMousePosition = nextFrameMousePosition;
        else if (pressedKeyBits != 0) MousePosition = null;
        TypedText = nextFrameTypedText.Length == 0 ? "" : nextFrameTypedText.ToString();
        nextFrameTypedText.Clear();
    }

    internal static void ClearAllInput()
    {
        nextFrameTouches.Clear();
        waitingKeyEvents.Clear();
        nextFrameTypedText.Clear();
        nextFrameMouseWheel = default;
        nextFrameMousePosition = null;
        BeginFrame();
        UsesGamepad = false;
    }

    // Takes the key events for this frame, with at most one key press. On a slow computer, the player may press several keys during a frame. The later ones
    // wait for the next frames, so that each of them counts. A text field gets all keys at once, because some keys of the number pad report both a digit and
    // an arrow key, and an arrow key without a digit moves the focus out of the field.
    private static void TakeKeyEvents()
    {
        pressedKeyBits = releasedKeyBits = 0;
        while (waitingKeyEvents.TryPeek(out var keyEvent) && (!keyEvent.IsPressed || pressedKeyBits == 0 || InputField.Focused is not null))
        {
            waitingKeyEvents.Dequeue();
            if (keyEvent.IsPressed) pressedKeyBits |= GetKeyBit(keyEvent.Key);
            else releasedKeyBits |= GetKeyBit(keyEvent.Key);
        }
    }

    private static int GetKeyBit(Key key) => 1 << (int)key;
}
