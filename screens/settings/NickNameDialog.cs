using Engine;

namespace Game;

/// <summary>Dialog that asks for the player's name, which is shown on leaderboards and in races.</summary>
public sealed class NickNameDialog : PanelComponent
{
    private InputField nameField = null!;
    private Text placeholderText = null!, nameLabel = null!, currentNameText = null!;
    private SceneObject pointingHand = null!;

    /// <summary>How often the player has pressed OK although the text field was empty.</summary>
    private int confirmationCountWithoutName;

    private static NickName NickName => Profile.NickName;

    public override void OnCreated()
    {
        SceneObject dialog = Object.GetWidget("MasterObj");
        nameField = dialog.GetWidget<InputField>("InputField");
        placeholderText = dialog.GetWidget<Text>("InputField/Placeholder");
        nameLabel = dialog.GetWidget<Text>("PlayerName");
        currentNameText = dialog.GetWidget<Text>("PlayerName/Id");
        pointingHand = dialog.GetWidget("HandTapAnimationNickName");
        confirmationCountWithoutName = 0;
        nameField.OnInputBegan = ClearDefaultName;
        nameField.OnTap = RemoveInvalidCharacters;
    }

    protected override void OnOpened()
    {
        confirmationCountWithoutName = 0;
        nameLabel.Value = ScreenTexts.PlayerNameLabel + ScreenTexts.Colon;
        currentNameText.Value = NickName.DisplayName.ToUpperInvariant();
        placeholderText.Value = ScreenTexts.EnterName + "...";
        nameField.Value = NickName.ChosenName;
        pointingHand.IsActive = true;
    }

    private void RemoveInvalidCharacters() => nameField.Value = NickName.RemoveInvalidCharacters(nameField.Value);

    // Clears the text field when the player begins to type, if it contains the default name. The player can correct any other name.
    private void ClearDefaultName()
    {
        pointingHand.IsActive = false;
        if (nameField.Value == NickName.DefaultName) nameField.Value = "";
    }

    /// <summary>
    /// Handles the back key: closes the dialog. Outside the settings, the dialog stays open if it contains a new name, so that the name isn't lost.
    /// </summary>
    public void GoBack()
    {
        NickName.MarkNameQuestionAsAsked();
        if (nameField.Value.Length == 0)
        {
            if (!NickName.IsStored) StoreCleanedName(NickName.DefaultName);
            Hide();
        }
        else if (nameField.Value == NickName.ChosenName || Screens.SettingsScreen.IsVisible) Hide();
    }

    public void ConfirmName()
    {
        NickName.MarkNameQuestionAsAsked();
        if (nameField.Value.Length == 0) confirmationCountWithoutName++;
        if (confirmationCountWithoutName == 0) ChangeStoredName();
        else if (!NickName.IsStored)
        {
            StoreCleanedName(NickName.DefaultName);
            Online.Leaderboards.PostScoresAgain();
        }
        Hide();
    }

    private void ChangeStoredName()
    {
        string? previousName = NickName.StoredName;
        StoreCleanedName(nameField.Value);
        if (previousName is null) Analytics.ReportScreen("NickNameSuccess");
        if (NickName.ChosenName != previousName) Online.Leaderboards.PostScoresAgain();
    }

    private void StoreCleanedName(string name)
    {
        NickName.SaveChosenName(NickName.Clean(name, NickName.DefaultName));
        nameField.Value = NickName.ChosenName;
    }

    public void Close()
    {
        NickName.MarkNameQuestionAsAsked();
        Hide();
    }

    /// <summary>
    /// Called when the player types a character. Does nothing, because the name is only checked when the player has finished typing.
    /// </summary>
    public void OnTextChanged() { }
}
