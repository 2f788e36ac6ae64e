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
    public static InputField? Focused { get; private set; }

    /// <summary>The maximum number of characters, or 0 for any number.</summary>
    public int MaxLength { get; set; }

    /// <summary>Whether Enter begins a new line instead of ending the input.</summary>
    public bool IsMultiline { get; set; }

    /// <summary>Called when the input begins, before the first letter.</summary>
    public Action? OnInputBegan { get; set; }

    public string Value
    {
        get => words;
        set
        {
            words = MaxLength > 0 && value.Length > MaxLength ? value[..MaxLength] : value;
            Show();
        }
    }

    public override void OnShown() => Show();

    public override void OnHidden() => EndInput();

    public void BeginInput()
    {
        if (Focused == this) return;
        Focused?.EndInput();
        (Focused, began) = (this, Clock.FrameCount);
        RunGuarded(static field => ((InputField)field).OnInputBegan?.Invoke());
        Show();
    }

    public void EndInput()
    {
        if (Focused != this) return;
        Focused = null;
        Show();
    }

    internal override void Tap() => BeginInput();

    /// <summary>Handles the letters of this frame. Runs before the game's steps, so that the back key that ends the input doesn't close a panel too.</summary>
    internal static void HandleLetters()
    {
        // Digits of the number pad are arrow keys too, so they only begin the input if the field is empty.
        if (Focused is null && Input.Letters.Length > 0 && Input.Letters.Any(char.IsLetterOrDigit) && Dialogs.Top?.FindInChildren<InputField>() is { AcceptsTaps: true } open
            && (open.words.Length == 0 || !Input.WasArrowPressed))
        {
            open.BeginInput();
            open.Take(Input.Letters);
        }
        if (Focused is not { } field || field.began == Clock.FrameCount) return; // the key press that opened the field isn't part of the text
        field.Take(Input.Letters);
        if (Input.WasPressed(Key.Enter))
        {
            if (field.IsMultiline) field.Take("\n");
            else
            {
                field.EndInput();
                KeyboardNavigation.MoveOnFrom(field);
            }
        }
        if (Input.ConsumeBack()) field.EndInput();
        field.Blink();
    }

    internal static void Reset() => Focused = null;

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
            else if ((character == '\n' && IsMultiline || !char.IsControl(character)) && (MaxLength == 0 || now.Length < MaxLength)) now += character;
        }
        if (now == words) return;
        Value = now;
        base.Tap();
    }

    private void Show()
    {
        SceneObject? hint = Object.FindChild("Placeholder");
        if (hint?.Get<Text>() is { } placeholder) placeholder.IsEnabled = words.Length == 0 && Focused != this;
        if (Letters is { } letters) letters.Value = words;
        Blink();
    }

    private void Blink()
    {
        if (Letters is { } letters) letters.Caret = Focused == this && Text.CaretIsLit;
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

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        var from = (InputField)original;
        (words, MaxLength, IsMultiline, OnInputBegan) = (from.words, from.MaxLength, from.IsMultiline, from.OnInputBegan);
    }
}
