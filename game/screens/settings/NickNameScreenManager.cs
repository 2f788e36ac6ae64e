using Engine;

namespace Game;

/// <summary>Dialog that asks for the player's name, which is shown on leaderboards and in races.</summary>
public sealed partial class NickNameScreenManager : Component
{
    public InputField NameField = null!;
    public Text PlaceholderText = null!, NameLabel = null!, CurrentNameText = null!;
    public Button OkButton = null!;
    public SceneObject PointingHand = null!;

    /// <summary>How often the player has pressed OK although the text field was empty.</summary>
    public int EmptyOkPressCount;

    private static QEL_Hero Hero => QEL_GameView.Hero;

    private static bool HasStoredName => Preferences.HasValue(QEL_GameView.NickNameKey);

    public override void OnCreated()
    {
        SceneObject dialog = Object.GetWidget("MasterObj");
        NameField = dialog.GetWidget<InputField>("InputField");
        PlaceholderText = dialog.GetWidget<Text>("InputField/Placeholder");
        NameLabel = dialog.GetWidget<Text>("PlayerName");
        CurrentNameText = dialog.GetWidget<Text>("PlayerName/Id");
        OkButton = dialog.GetWidget<Button>("Button");
        PointingHand = dialog.GetWidget("HandTapAnimationNickName");
        EmptyOkPressCount = 0;
        NameField.OnInputBegan = ClearDefaultName;
        NameField.OnTap = RemoveInvalidCharacters;
    }

    public override void OnShown()
    {
        EmptyOkPressCount = 0;
        NameLabel.Value = QEL_Constants.PlayerNameLabel + " :";
        CurrentNameText.Value = QEL_GameView.DisplayName.ToUpperInvariant();
        PlaceholderText.Value = QEL_Constants.EnterName + "...";
        NameField.Value = QEL_GameView.ChosenName;
        PointingHand.IsActive = true;
    }

    private void RemoveInvalidCharacters() => NameField.Value = NickName.RemoveInvalidCharacters(NameField.Value);

    // Clears the text field when the player begins to type, if it contains the default name. The player can correct any other name.
    private void ClearDefaultName()
    {
        PointingHand.IsActive = false;
        if (NameField.Value == QEL_GameView.DefaultName) NameField.Value = "";
    }

    /// <summary>
    /// Handles the back key: closes the dialog. Outside the settings, the dialog stays open if it contains a new name, so that the name isn't lost.
    /// </summary>
    public void GoBack()
    {
        QEL_GameView.MarkNickNameAsked();
        if (NameField.Value.Length == 0)
        {
            if (!HasStoredName) StoreCleanedName(QEL_GameView.DefaultName);
            HideDialog();
        }
        else if (NameField.Value == QEL_GameView.ChosenName || QEL_GameView.SettingsDialog is { IsVisible: true }) HideDialog();
    }

    public void ConfirmName()
    {
        Hero.PlayClickSound();
        QEL_GameView.MarkNickNameAsked();
        if (NameField.Value.Length == 0) EmptyOkPressCount++;
        if (EmptyOkPressCount == 0) ChangeStoredName();
        else if (!HasStoredName)
        {
            StoreCleanedName(QEL_GameView.DefaultName);
            Hero.PostScoresAgain();
        }
        HideDialog();
    }

    private void ChangeStoredName()
    {
        bool isFirstName = !HasStoredName;
        string previousName = Preferences.GetText(QEL_GameView.NickNameKey, "PLAYER");
        StoreCleanedName(NameField.Value);
        if (isFirstName) Hero.ReportButtonPress("NickNameSuccess", "", false);
        if (isFirstName || QEL_GameView.ChosenName != previousName) Hero.PostScoresAgain();
    }

    private void StoreCleanedName(string name)
    {
        QEL_GameView.StoreNickName(NickName.Clean(name, QEL_GameView.DefaultName));
        NameField.Value = QEL_GameView.ChosenName;
    }

    public void Close()
    {
        Hero.PlayClickSound();
        QEL_GameView.MarkNickNameAsked();
        HideDialog();
    }

    /// <summary>
    /// Called when the player types a character. Does nothing, because the name is only checked when the player has finished typing.
    /// </summary>
    public void OnTextChanged() { }

    private void HideDialog() => Object.IsActive = false;
}
