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

    internal Handler? Handler { get; set; }

    /// <summary>A finger lies on it.</summary>
    public bool Held { get; internal set; }

    internal override bool CatchesTaps => true;

    internal override Vector2 Shift => new(0, -Depth * sunk);

    private protected override float Light => 1 - 0.14f * sunk;

    internal virtual void Tap()
    {
        if (!Usable) return;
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
        if (Usable) TurnedOn = !TurnedOn;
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

/// <summary>Takes letters after a tap, until Enter, the back key or a tap elsewhere. Its first text shows them, "Placeholder" the hint.</summary>
public sealed class InputField : Button
{
    private string words = "";

    /// <summary>The field that takes letters now.</summary>
    public static InputField? Writing { get; private set; }

    /// <summary>The most letters that it takes; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Enter begins a new line.</summary>
    public bool HasLines { get; set; }

    public string Words
    {
        get => words;
        set
        {
            words = Limit > 0 && value.Length > Limit ? value[..Limit] : value;
            Show();
        }
    }

    public override void Shown() => Show();

    public override void Hidden() => EndWriting();

    public void Write()
    {
        if (Writing != this) Writing?.EndWriting();
        Writing = this;
        Show();
    }

    public void EndWriting()
    {
        if (Writing != this) return;
        Writing = null;
        Show();
    }

    internal override void Tap()
    {
        if (Usable) Write();
    }

    /// <summary>Takes this frame's letters. It runs before the game's steps, so the back key that ends the writing closes no panel.</summary>
    internal static void TakeLetters()
    {
        if (Writing is not { } field) return;
        field.Take(Input.Letters);
        if (Input.Pressed(Key.Enter))
        {
            if (field.HasLines) field.Take("\n");
            else field.EndWriting();
        }
        if (Input.UseBack()) field.EndWriting();
        field.Blink();
    }

    internal static void Fresh() => Writing = null;

    private void Take(string letters)
    {
        string now = words;
        foreach (char letter in letters)
        {
            if (letter == '\b')
            {
                int last = now.Length > 1 && char.IsLowSurrogate(now[^1]) ? 2 : 1;
                now = now.Length > 0 ? now[..^last] : now;
            }
            else if ((letter == '\n' && HasLines || !char.IsControl(letter)) && (Limit == 0 || now.Length < Limit)) now += letter;
        }
        if (now == words) return;
        Words = now;
        base.Tap();
    }

    private void Show()
    {
        SceneObject? hint = Object.Child("Placeholder");
        if (hint?.Get<Text>() is { } placeholder) placeholder.On = words.Length == 0 && Writing != this;
        if (Letters is { } letters) letters.Words = words;
        Blink();
    }

    private void Blink()
    {
        if (Letters is { } letters) letters.Caret = Writing == this && Text.CaretIsLit;
    }

    private Text? Letters
    {
        get
        {
            foreach (SceneObject child in Object.Children)
                if (child.Name != "Placeholder" && child.Get<Text>() is { } text) return text;
            return null;
        }
    }

    protected internal override void CopyFrom(Component original, Twins twins)
    {
        base.CopyFrom(original, twins);
        var from = (InputField)original;
        (words, Limit, HasLines) = (from.words, from.Limit, from.HasLines);
    }
}
