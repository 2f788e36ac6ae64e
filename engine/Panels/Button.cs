using System.Numerics;

namespace Engine;

/// <summary>A picture that can be tapped, or an invisible area if it has no picture.</summary>
public class Button : Image
{
    private const float SinkSeconds = 0.06f;
    private const float Depth = 2;

    private float sunk;

    /// <summary>Whether the button reacts to taps. If not, it looks the same and still keeps taps from what lies below it.</summary>
    public bool AcceptsTaps { get; set; } = true;

    /// <summary>Called after a tap, in addition to the handler that the panel's file names.</summary>
    public Action? OnTap { get; set; }

    /// <summary>
    /// Called with -1 for the left and 1 for the right arrow key while the keyboard cursor is on the button.
    /// If it is null, these keys move the cursor to another button.
    /// </summary>
    public Action<int>? OnArrowKey { get; set; }

    internal ClickHandler? Handler { get; set; }

    /// <summary>Whether a finger is pressing the button.</summary>
    public bool IsPressed { get; internal set; }

    internal override bool CatchesTaps => true;

    internal override Vector2 DrawOffset => new(0, -Depth * sunk);

    private protected override float Light => 1 - 0.14f * sunk;

    internal virtual void Tap()
    {
        RunGuarded(static button =>
        {
            ((Button)button).OnTap?.Invoke();
            ((Button)button).Handler?.Call((Button)button);
        });
    }

    /// <summary>Animates the button down or up by one frame. Returns true when it has been released and the animation is over.</summary>
    internal bool Animate()
    {
        float target = IsPressed && AcceptsTaps && IsLive ? 1 : 0;
        Set(ref sunk, target > sunk ? Math.Min(target, sunk + Clock.Delta / SinkSeconds) : Math.Max(target, sunk - Clock.Delta / SinkSeconds / 2));
        return sunk == target && !IsPressed;
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        var from = (Button)original;
        (AcceptsTaps, OnTap, Handler) = (from.AcceptsTaps, from.OnTap, from.Handler);
    }
}

/// <summary>A switch that each tap turns on or off. It shows its mark while it is on.</summary>
public sealed class Toggle : Button
{
    private bool turnedOn;
    private Picture? mark;

    public bool IsOn
    {
        get => turnedOn;
        set => Set(ref turnedOn, value);
    }

    public Picture? CheckMark
    {
        get => mark;
        set => Set(ref mark, value);
    }

    internal override void Tap()
    {
        IsOn = !IsOn;
        base.Tap();
    }

    internal override void Draw(in SheetWriter brush)
    {
        base.Draw(brush);
        if (!turnedOn || mark is null) return;
        (Vector2 low, Vector2 size) = Box;
        brush.DrawRectangle(mark, low + new Vector2(0, size.Y), low + new Vector2(size.X, 0), Vector2.Zero, Vector2.One, brush.Tint(Color));
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        (turnedOn, mark) = (((Toggle)original).turnedOn, ((Toggle)original).mark);
    }
}
