using System.Numerics;

namespace Engine;

/// <summary>A window on something longer. A finger drags it, it glides on and comes back from beyond its ends.</summary>
public sealed class ScrollView : Widget
{
    // What is left of the speed after a second of gliding.
    private const float LeftAfterSecond = 0.13f;
    private const float ReturnsPerSecond = 12;
    private const float SlowestGlide = 4;

    private float speed;
    private bool gliding;

    /// <summary>Moves sideways instead of up and down.</summary>
    public bool Sideways { get; set; }

    /// <summary>Answers to fingers.</summary>
    public bool Usable { get; set; } = true;

    /// <summary>What moves: the rows below it, or else the first thing in its "Viewport".</summary>
    public Widget? Content
    {
        get
        {
            if (Object.GetBelow<Rows>(hidden: true) is { } rows) return rows;
            IReadOnlyList<SceneObject> inside = (Object.Child("Viewport") ?? Object).Children;
            return inside.Count > 0 ? inside[0].Get<Widget>() : null;
        }
    }

    internal override bool Clips => On;

    internal override bool CatchesTaps => true;

    /// <summary>How far the part of a finger's way that counts is, in units.</summary>
    internal float Along(Vector2 way) => Sideways ? way.X : way.Y;

    internal void Grab() => (gliding, speed) = (false, 0);

    internal void Drag(float way)
    {
        // Beyond its ends it follows only half.
        Move(way * (Beyond() * way > 0 ? 0.5f : 1));
        if (Clock.Frame > 0) speed += (way / Clock.Frame - speed) * 0.4f;
    }

    internal void LetGo() => gliding = true;

    /// <summary>Turns of a mouse wheel; towards the player leads on in the list. False where hardly anything was left.</summary>
    internal bool Roll(float notches)
    {
        const float UnitsPerNotch = 40, Hardly = 4;
        if (Content is not { } content) return false;
        Vector3 before = content.Object.LocalPosition;
        Move((Sideways ? notches : -notches) * UnitsPerNotch);
        Move(-Beyond());
        Grab();
        return Vector3.Distance(before, content.Object.LocalPosition) > Hardly;
    }

    /// <summary>Moves what it holds just so far that a thing in it is to be seen, with all of its row.</summary>
    public void Reveal(Widget thing)
    {
        Widget row = thing;
        for (SceneObject part = thing.Object; part != Object; part = part.Parent!)
            if (part.Parent!.Get<Rows>() is not null) row = part.Get<Widget>()!;
        (Vector2 low, Vector2 size) = Box;
        (Vector2 rowLow, Vector2 rowSize) = row.Box;
        for (SceneObject below = row.Object; below != Object; below = below.Parent!) rowLow += Flat(below.LocalPosition);
        Vector2 under = Vector2.Max(low - rowLow, default), over = Vector2.Max(rowLow + rowSize - low - size, default);
        Grab();
        Move(Along(under - over));
    }

    public override void AfterStep()
    {
        if (!gliding) return;
        float beyond = Beyond();
        if (beyond != 0)
        {
            float way = -beyond * (1 - MathF.Exp(-ReturnsPerSecond * Clock.Frame));
            (speed, gliding) = (0, MathF.Abs(beyond) > 0.1f);
            Move(gliding ? way : -beyond);
            return;
        }
        Move(speed * Clock.Frame);
        speed *= MathF.Pow(LeftAfterSecond, Clock.Frame);
        if (MathF.Abs(speed) < SlowestGlide && Beyond() == 0) gliding = false;
    }

    // A list read to its end would lie beyond it in a window of another shape.
    internal override void Follow(Vector2 growth)
    {
        base.Follow(growth);
        LetGo();
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        base.CopyFrom(original, twins);
        (Sideways, Usable) = (((ScrollView)original).Sideways, ((ScrollView)original).Usable);
    }

    private void Move(float way)
    {
        if (Content is { } content) content.Object.LocalPosition += Sideways ? new(way, 0, 0) : new(0, way, 0);
    }

    /// <summary>How far the content has been moved beyond its ends; 0 within them.</summary>
    private float Beyond()
    {
        if (Content is not { } content) return 0;
        (Vector2 low, Vector2 size) = Box;
        (Vector2 contentLow, Vector2 contentSize) = content.Box;
        Vector2 at = contentLow * Flat(content.Object.LocalScale);
        for (SceneObject below = content.Object; below != Object; below = below.Parent!) at += Flat(below.LocalPosition);
        contentSize *= Flat(content.Object.LocalScale);

        // Positive gaps are empty room at the start and at the end. What is short rests at its start.
        float start = Sideways ? at.X - low.X : low.Y + size.Y - at.Y - contentSize.Y;
        float end = Sideways ? low.X + size.X - at.X - contentSize.X : at.Y - low.Y;
        float back = start > 0 || start + end > 0 ? start : end > 0 ? -end : 0;
        if (MathF.Abs(back) < 0.001f) return 0;
        return Sideways ? back : -back;
    }
}

/// <summary>Puts what hangs below it one under the other and grows with it. Hidden ones take no room.</summary>
public sealed class Rows : Widget
{
    private int abreast = 1;

    /// <summary>The room between two rows.</summary>
    public float Gap { get; set; }

    /// <summary>They stand side by side too, as many as there is room for. All are equally high then.</summary>
    public bool Columns { get; set; }

    public override void Shown() => Lay();

    public override void AfterStep() => Lay();

    internal override void Follow(Vector2 growth)
    {
        base.Follow(growth);
        if (Columns) Lay();
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        base.CopyFrom(original, twins);
        (Gap, Columns) = (((Rows)original).Gap, ((Rows)original).Columns);
    }

    /// <summary>Does so at once, for who has to know now where a row lies.</summary>
    public void Lay()
    {
        int count = 0;
        for (int i = 0; i < Object.Children.Count; i++)
            if (Row(i) is not null) count++;
        int room = Columns ? (int)(Object.Parent!.Get<Widget>()!.Size.X / (Size.X + Gap)) : 1;
        abreast = Math.Clamp(room, 1, Math.Max(1, count)); // few stand in the middle
        count = 0;
        float height = 0;
        for (int i = 0; i < Object.Children.Count; i++)
            if (Row(i) is { } row && count++ % abreast == 0) height += (height > 0 ? Gap : 0) + row.Size.Y;

        // It grows downwards, wherever its pivot is.
        Vector2 size = Size;
        if (height != size.Y)
        {
            Size = size with { Y = height };
            Object.LocalPosition += new Vector3(0, (1 - Pivot.Y) * (size.Y - height) * Object.LocalScale.Y, 0);
        }
        float top = (1 - Pivot.Y) * height;
        count = 0;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (Row(i) is not { } row) continue;
            int column = count++ % abreast;
            Vector3 at = row.Object.LocalPosition with { Y = top - (1 - row.Pivot.Y) * row.Size.Y };
            if (Columns) at.X = (column - (abreast - 1) / 2f) * (Size.X + Gap);
            if (row.Object.LocalPosition != at) row.Object.LocalPosition = at;
            if (column == abreast - 1) top -= row.Size.Y + Gap;
        }
    }

    private Widget? Row(int at) => Object.Children[at] is { Active: true } child ? child.Get<Widget>() : null;
}
