namespace Engine;

/// <summary>
/// A text field. A tap begins the input; Enter, the back key or a tap elsewhere ends it. On the topmost dialog no tap is needed: its field takes
/// the letters as soon as the player types. The first child with a text shows the input, the child "Placeholder" a hint while it is empty.
/// </summary>
public sealed class InputField : Button
{
    private string words = "";
    private long began;

    /// <summary>The field that receives the letters now.</summary>
    public static InputField? Writing { get; private set; }

    /// <summary>The maximum number of characters, or 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Whether Enter begins a new line instead of ending the input.</summary>
    public bool HasLines { get; set; }

    /// <summary>Called when the input begins, before the first letter.</summary>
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

    /// <summary>Handles the letters of this frame. Runs before the game's steps, so that the back key that ends the input doesn't close a panel too.</summary>
    internal static void TakeLetters()
    {
        // Digits of the number pad are arrow keys too, so they only begin the input if the field is empty.
        if (Writing is null && Input.Letters.Length > 0 && Input.Letters.Any(char.IsLetterOrDigit) && Cards.Top?.GetBelow<InputField>() is { Usable: true } open
            && (open.words.Length == 0 || !Input.ArrowPressed))
        {
            open.Write();
            open.Take(Input.Letters);
        }
        if (Writing is not { } field || field.began == Clock.Frames) return; // the key press that opened the field isn't part of the text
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
        foreach (char character in letters)
        {
            if (character == '\b')
            {
                int last = now.Length > 1 && char.IsLowSurrogate(now[^1]) ? 2 : 1;
                now = now.Length > 0 ? now[..^last] : now;
            }
            else if ((character == '\n' && HasLines || !char.IsControl(character)) && (Limit == 0 || now.Length < Limit)) now += character;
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

    protected internal override void CopyFrom(Component original, Twins copies)
    {
        base.CopyFrom(original, copies);
        var from = (InputField)original;
        (words, Limit, HasLines, Begins) = (from.words, from.Limit, from.HasLines, from.Begins);
    }
}
