using Engine;

namespace Game;

/// <summary>Dialog that asks for the player's name, which is shown on leaderboards and in races.</summary>
public sealed partial class NickNameDialog : Component
{
    private InputField nameField = null!;
    private Text placeholderText = null!, nameLabel = null!, currentNameText = null!;
    public Button OkButton = null!;
    private SceneObject pointingHand = null!;

    /// <summary>How often the player has pressed OK although the text field was empty.</summary>
    private int emptyOkPressCount;

    private static Hero Hero => GameView.Hero;

    private static bool HasStoredName => Preferences.HasValue(GameView.NickNameKey);

    public override void OnCreated()
    {
        SceneObject dialog = Object.GetWidget("MasterObj");
        nameField = dialog.GetWidget<InputField>("InputField");
        placeholderText = dialog.GetWidget<Text>("InputField/Placeholder");
        nameLabel = dialog.GetWidget<Text>("PlayerName");
        currentNameText = dialog.GetWidget<Text>("PlayerName/Id");
        OkButton = dialog.GetWidget<Button>("Button");
        pointingHand = dialog.GetWidget("HandTapAnimationNickName");
        emptyOkPressCount = 0;
        nameField.OnInputBegan = ClearDefaultName;
        nameField.OnTap = RemoveInvalidCharacters;
    }

    public override void OnShown()
    {
        emptyOkPressCount = 0;
        nameLabel.Value = Constants.PlayerNameLabel + " :";
        currentNameText.Value = GameView.DisplayName.ToUpperInvariant();
        placeholderText.Value = Constants.EnterName + "...";
        nameField.Value = GameView.ChosenName;
        pointingHand.IsActive = true;
    }

    private void RemoveInvalidCharacters() => nameField.Value = NickName.RemoveInvalidCharacters(nameField.Value);

    // Clears the text field when the player begins to type, if it contains the default name. The player can correct any other name.
    private void ClearDefaultName()
    {
        pointingHand.IsActive = false;
        if (nameField.Value == GameView.DefaultName) nameField.Value = "";
    }

    /// <summary>
    /// Handles the back key: closes the dialog. Outside the settings, the dialog stays open if it contains a new name, so that the name isn't lost.
    /// </summary>
    public void GoBack()
    {
        GameView.MarkNickNameAsked();
        if (nameField.Value.Length == 0)
        {
            if (!HasStoredName) StoreCleanedName(GameView.DefaultName);
            HideDialog();
        }
        else if (nameField.Value == GameView.ChosenName || GameView.SettingsDialog is { IsVisible: true }) HideDialog();
    }

    public void ConfirmName()
    {
        Hero.PlayClickSound();
        GameView.MarkNickNameAsked();
        if (nameField.Value.Length == 0) emptyOkPressCount++;
        if (emptyOkPressCount == 0) ChangeStoredName();
        else if (!HasStoredName)
        {
            StoreCleanedName(GameView.DefaultName);
            Hero.Leaderboards.PostScoresAgain();
        }
        HideDialog();
    }

    private void ChangeStoredName()
    {
        bool isFirstName = !HasStoredName;
        string previousName = Preferences.GetText(GameView.NickNameKey, "PLAYER");
        StoreCleanedName(nameField.Value);
        if (isFirstName) Analytics.ReportScreen("NickNameSuccess");
        if (isFirstName || GameView.ChosenName != previousName) Hero.Leaderboards.PostScoresAgain();
    }

    private void StoreCleanedName(string name)
    {
        GameView.StoreNickName(NickName.Clean(name, GameView.DefaultName));
        nameField.Value = GameView.ChosenName;
    }

    public void Close()
    {
        Hero.PlayClickSound();
        GameView.MarkNickNameAsked();
        HideDialog();
    }

    /// <summary>
    /// Called when the player types a character. Does nothing, because the name is only checked when the player has finished typing.
    /// </summary>
    public void OnTextChanged() { }

    private void HideDialog() => Object.IsActive = false;
}
