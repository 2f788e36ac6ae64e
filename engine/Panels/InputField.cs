namespace Engine;

/// <summary>
/// A text field. A tap begins the input; Enter, the back key or a tap elsewhere ends it. On the topmost dialog no tap is needed: its field takes
/// the letters as soon as the player types. The first child with a text shows the input, the child "Placeholder" a hint while it is empty.
/// </summary>
public sealed class InputField : Button
{
    private string typedText = "";
    private long beganInFrame;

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
        get => typedText;
        set
        {
            typedText = MaxLength > 0 && value.Length > MaxLength ? value[..MaxLength] : value;
            UpdateTexts();
        }
    }

    public override void OnShown() => UpdateTexts();

    public override void OnHidden() => EndInput();

    public void BeginInput()
    {
        if (Focused == this) return;
        Focused?.EndInput();
        (Focused, beganInFrame) = (this, Clock.FrameCount);
        RunGuarded(static field => ((InputField)field).OnInputBegan?.Invoke());
        UpdateTexts();
    }

    public void EndInput()
    {
        if (Focused != this) return;
        Focused = null;
        UpdateTexts();
    }

    internal override void Tap() => BeginInput();

    /// <summary>Handles the letters of this frame. Runs before the game's steps, so that the back key that ends the input doesn't close a panel too.</summary>
    internal static void HandleLetters()
    {
        // Digits of the number pad are arrow keys too, so they only begin the input if the field is empty.
        if (Focused is null && Input.TypedText.Length > 0 && Input.TypedText.Any(char.IsLetterOrDigit) && Dialogs.Topmost?.FindInChildren<InputField>() is { AcceptsTaps: true } open
            && (open.typedText.Length == 0 || !Input.WasArrowPressed))
        {
            open.BeginInput();
            open.TypeLetters(Input.TypedText);
        }
        if (Focused is not { } field || field.beganInFrame == Clock.FrameCount) return; // the key press that opened the field isn't part of the text
        field.TypeLetters(Input.TypedText);
        if (Input.WasPressed(Key.Enter))
        {
            if (field.IsMultiline) field.TypeLetters("\n");
            else
            {
                field.EndInput();
                KeyboardNavigation.MoveToNearestButton(field);
            }
        }
        if (Input.ConsumeBackKey()) field.EndInput();
        field.UpdateCaret();
    }

    internal static void Reset() => Focused = null;

    private void TypeLetters(string letters)
    {
        string now = typedText;
        foreach (char character in letters)
        {
            if (character == '\b')
            {
                int last = now.Length > 1 && char.IsLowSurrogate(now[^1]) ? 2 : 1;
                now = now.Length > 0 ? now[..^last] : now;
            }
            else if ((character == '\n' && IsMultiline || !char.IsControl(character)) && (MaxLength == 0 || now.Length < MaxLength)) now += character;
        }
        if (now == typedText) return;
        Value = now;
        base.Tap();
    }

    private void UpdateTexts()
    {
        SceneObject? hint = Object.FindChild("Placeholder");
        if (hint?.Get<Text>() is { } placeholder) placeholder.IsEnabled = typedText.Length == 0 && Focused != this;
        if (TextWidget is { } letters) letters.Value = typedText;
        UpdateCaret();
    }

    private void UpdateCaret()
    {
        if (TextWidget is { } letters) letters.HasCaret = Focused == this && Text.IsCaretVisible;
    }

    private Text? TextWidget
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
        (typedText, MaxLength, IsMultiline, OnInputBegan) = (from.typedText, from.MaxLength, from.IsMultiline, from.OnInputBegan);
    }
}
