using Engine;

namespace Game;

/// <summary>Dialog that asks for the player's name, which is shown on leaderboards and in races.</summary>
public sealed partial class NickNameScreenManager : Component
{
    public InputField textField = null!;
    public Text placeHolderText = null!, playerNameText = null!, playerIdText = null!;
    public Button nickNameOkBtn = null!;
    public SceneObject NicnNameHandTap = null!;

    /// <summary>How often the player has pressed OK although the text field was empty.</summary>
    public int buttonClickTimes;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    private static bool HasStoredName => Preferences.HasValue(QEL_GameView.kGetNickName);

    public override void OnCreated()
    {
        SceneObject dialog = Object.GetWidget("MasterObj");
        textField = dialog.GetWidget<InputField>("InputField");
        placeHolderText = dialog.GetWidget<Text>("InputField/Placeholder");
        playerNameText = dialog.GetWidget<Text>("PlayerName");
        playerIdText = dialog.GetWidget<Text>("PlayerName/Id");
        nickNameOkBtn = dialog.GetWidget<Button>("Button");
        NicnNameHandTap = dialog.GetWidget("HandTapAnimationNickName");
        buttonClickTimes = 0;
        textField.OnInputBegan = ClearDefaultName;
        textField.OnTap = RemoveInvalidCharacters;
    }

    public override void OnShown()
    {
        buttonClickTimes = 0;
        playerNameText.Value = QEL_Constants.PlayerNameNick + " :";
        playerIdText.Value = QEL_GameView.DisplayName.ToUpperInvariant();
        placeHolderText.Value = QEL_Constants.Click + "...";
        textField.Value = QEL_GameView.strNickName;
        NicnNameHandTap.IsActive = true;
    }

    private void RemoveInvalidCharacters() => textField.Value = NickName.RemoveInvalidCharacters(textField.Value);

    // Clears the text field when the player begins to type, if it contains the default name. The player can correct any other name.
    private void ClearDefaultName()
    {
        NicnNameHandTap.IsActive = false;
        if (textField.Value == QEL_GameView.newPlayerName) textField.Value = "";
    }

    /// <summary>
    /// Handles the back key: closes the dialog. Outside the settings, the dialog stays open if it contains a new name, so that the name isn't lost.
    /// </summary>
    public void GoBack()
    {
        QEL_GameView.MarkNickNameAsked();
        if (textField.Value.Length == 0)
        {
            if (!HasStoredName) StoreCleanedName(QEL_GameView.newPlayerName);
            HideDialog();
        }
        else if (textField.Value == QEL_GameView.strNickName || QEL_GameView.SettingsCanvas is { IsVisible: true }) HideDialog();
    }

    public void HS_nickNameOk()
    {
        Hero.PlayClickSound();
        QEL_GameView.MarkNickNameAsked();
        if (textField.Value.Length == 0) buttonClickTimes++;
        if (buttonClickTimes == 0) ChangeStoredName();
        else if (!HasStoredName)
        {
            StoreCleanedName(QEL_GameView.newPlayerName);
            Hero.PostScoreCall();
        }
        HideDialog();
    }

    private void ChangeStoredName()
    {
        bool isFirstName = !HasStoredName;
        string previousName = Preferences.GetText(QEL_GameView.kGetNickName, "PLAYER");
        StoreCleanedName(textField.Value);
        if (isFirstName) Hero.post_Analytics_Screen_Button_Datas("NickNameSuccess", "", false);
        if (isFirstName || QEL_GameView.strNickName != previousName) Hero.PostScoreCall();
    }

    private void StoreCleanedName(string name)
    {
        QEL_GameView.StoreNickName(NickName.Clean(name, QEL_GameView.newPlayerName));
        textField.Value = QEL_GameView.strNickName;
    }

    public void HS_nickNameClose()
    {
        Hero.PlayClickSound();
        QEL_GameView.MarkNickNameAsked();
        HideDialog();
    }

    /// <summary>
    /// Called when the player types a character. Does nothing, because the name is only checked when the player has finished typing.
    /// </summary>
    public void HS_InputVal() { }

    private void HideDialog() => Object.IsActive = false;
}
