namespace Engine;

/// <summary>
/// Takes letters after a tap, until Enter, the back key or a tap elsewhere. Whoever types needn't tap the field of the top card first.
/// Its first text shows the letters, "Placeholder" the hint.
/// </summary>
public sealed class InputField : Button
{
    private string words = "";
    private long began;

    /// <summary>The field that takes letters now.</summary>
    public static InputField? Writing { get; private set; }

    /// <summary>The most letters that it takes; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Enter begins a new line.</summary>
    public bool HasLines { get; set; }

    /// <summary>What happens before the first letter.</summary>
    public Action? Begins { get; set; }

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
        if (Writing == this) return;
        Writing?.EndWriting();
        (Writing, began) = (this, Clock.Frames);
        Guard(static field => ((InputField)field).Begins?.Invoke());
        Show();
    }

    public void EndWriting()
    {
        if (Writing != this) return;
        Writing = null;
        Show();
    }

    internal override void Tap() => Write();

    /// <summary>Takes this frame's letters. It runs before the game's steps, so the back key that ends the writing closes no panel.</summary>
    internal static void TakeLetters()
    {
        if (Writing is null && Input.Letters.Length > 0 && Input.Letters.Any(char.IsLetterOrDigit) && Cards.Top?.GetBelow<InputField>() is { Usable: true } open
            && (open.words.Length == 0 || !Input.ArrowPressed)) // those of a number pad are digits too
        {
            open.Write();
            open.Take(Input.Letters);
        }
        if (Writing is not { } field || field.began == Clock.Frames) return; // the key that opened it is no letter
        field.Take(Input.Letters);
        if (Input.Pressed(Key.Enter))
        {
            if (field.HasLines) field.Take("\n");
            else
            {
                field.EndWriting();
                Pointer.LeadOn(field);
            }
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
        (words, Limit, HasLines, Begins) = (from.words, from.Limit, from.HasLines, from.Begins);
    }
}
