using System.Numerics;

namespace Engine;

/// <summary>A picture that can be tapped. Without a picture it is an area that can be tapped.</summary>
public class Button : Image
{
    private const float SinkSeconds = 0.06f;
    private const float Depth = 2;

    private float sunk;

    /// <summary>Takes taps. If not, it is drawn as ever, and taps end here all the same.</summary>
    public bool Usable { get; set; } = true;

    /// <summary>What a tap does, beside the handler that the panel's file names.</summary>
    public Action? Tapped { get; set; }

    /// <summary>What left and right do while the hand of the keys lies on it: -1 or 1. Without it they lead on to a neighbour.</summary>
    public Action<int>? Sideways { get; set; }

    internal Handler? Handler { get; set; }

    /// <summary>A finger lies on it.</summary>
    public bool Held { get; internal set; }

    internal override bool CatchesTaps => true;

    internal override Vector2 Shift => new(0, -Depth * sunk);

    private protected override float Light => 1 - 0.14f * sunk;

    internal virtual void Tap()
    {
        Guard(static button =>
        {
            ((Button)button).Tapped?.Invoke();
            ((Button)button).Handler?.Call((Button)button);
        });
    }

    /// <summary>Sinks or rises a little further. True at the end of the way.</summary>
    internal bool Move()
    {
        float end = Held && Usable && Live ? 1 : 0;
        Set(ref sunk, end > sunk ? Math.Min(end, sunk + Clock.Frame / SinkSeconds) : Math.Max(end, sunk - Clock.Frame / SinkSeconds / 2));
        return sunk == end && !Held;
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        base.CopyFrom(original, twins);
        var from = (Button)original;
        (Usable, Tapped, Handler) = (from.Usable, from.Tapped, from.Handler);
    }
}

/// <summary>A switch that a tap turns on or off. Its mark shows when it is on.</summary>
public sealed class Toggle : Button
{
    private bool turnedOn;
    private Picture? mark;

    public bool TurnedOn
    {
        get => turnedOn;
        set => Set(ref turnedOn, value);
    }

    public Picture? Mark
    {
        get => mark;
        set => Set(ref mark, value);
    }

    internal override void Tap()
    {
        TurnedOn = !TurnedOn;
        base.Tap();
    }

    internal override void Draw(in Brush brush)
    {
        base.Draw(brush);
        if (!turnedOn || mark is null) return;
        (Vector2 low, Vector2 size) = Box;
        brush.Paint(mark, low + new Vector2(0, size.Y), low + new Vector2(size.X, 0), Vector2.Zero, Vector2.One, brush.Tint(Color));
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        base.CopyFrom(original, twins);
        (turnedOn, mark) = (((Toggle)original).turnedOn, ((Toggle)original).mark);
    }
}
