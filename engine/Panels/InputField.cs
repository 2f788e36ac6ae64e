namespace Engine;

/// <summary>
/// A text field. A tap begins the input. The back key or a tap elsewhere ends it. Enter also taps the nearest button, for example "OK". In the
/// topmost dialog, typing also begins the input. The first child with a text shows the input, and the child "Placeholder" a hint while the field is
/// empty.
/// </summary>
public sealed class InputField : Button
{
    private string typedText = "";
    private long inputStartFrame;

    /// <summary>The text field that receives typed letters at the moment, or null.</summary>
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
            UpdateTextWidgets();
        }
    }

    public override void OnShown() => UpdateTextWidgets();

    public override void OnHidden() => EndInput();

    public void BeginInput()
    {
        if (Focused == this) return;
        Focused?.EndInput();
        Focused = this;
        inputStartFrame = Clock.FrameCount;
        RunAndLogErrors(static field => ((InputField)field).OnInputBegan?.Invoke());
        UpdateTextWidgets();
    }

    public void EndInput()
    {
        if (Focused != this) return;
        Focused = null;
        UpdateTextWidgets();
    }

    internal override void Tap() => BeginInput();

    /// <summary>
    /// Passes typed letters to the focused text field. Must run before dialogs receive the back key, so that ending the input doesn't also close the
    /// dialog.
    /// </summary>
    internal static void HandleTypedText()
    {
        if (Focused is null && Input.TypedText.Length > 0 && Input.TypedText.Any(char.IsLetterOrDigit)
            && Dialogs.Topmost?.FindInChildren<InputField>() is { AcceptsTaps: true } dialogField
            // A key of the number pad is both a digit and an arrow key. It begins the input only if the field is empty.
            && (dialogField.typedText.Length == 0 || !Input.WasArrowKeyPressed))
        {
            dialogField.BeginInput();
            dialogField.TypeText(Input.TypedText);
        }
        if (Focused is not { } field || field.inputStartFrame == Clock.FrameCount) return; // the key press that began the input isn't part of the text
        field.TypeText(Input.TypedText);
        if (Input.WasPressed(Key.Enter))
        {
            if (field.IsMultiline) field.TypeText("\n");
            else
            {
                field.EndInput();
                KeyboardNavigation.TapButtonNearestTo(field);
            }
        }
        if (Input.TryConsumeBackKey()) field.EndInput();
        field.UpdateCaret();
    }

    internal static void ClearFocus() => Focused = null;

    private void TypeText(string addedText)
    {
        string newText = typedText;
        foreach (char character in addedText)
        {
            if (character == '\b')
            {
                int removedLength = newText.Length > 1 && char.IsLowSurrogate(newText[^1]) ? 2 : 1;
                newText = newText.Length > 0 ? newText[..^removedLength] : newText;
                continue;
            }
            bool isAllowed = character == '\n' && IsMultiline || !char.IsControl(character);
            if (isAllowed && (MaxLength == 0 || newText.Length < MaxLength)) newText += character;
        }
        if (newText == typedText) return;

        Value = newText;
        CallHandlers();
    }

    private void UpdateTextWidgets()
    {
        if (Object.FindChild("Placeholder")?.Get<Text>() is { } placeholder) placeholder.IsEnabled = typedText.Length == 0 && Focused != this;
        if (TextWidget is { } text) text.Value = typedText;
        UpdateCaret();
    }

    private void UpdateCaret()
    {
        if (TextWidget is { } text) text.HasCaret = Focused == this && Text.IsCaretVisible;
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

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        base.CopyPrivateStateFrom(original, copiesByOriginal);
        typedText = ((InputField)original).typedText;
    }
}
