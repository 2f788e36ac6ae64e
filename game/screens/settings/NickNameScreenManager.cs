using Engine;

namespace Game;

/// <summary>Dialog that asks for the player's name, which is shown on leaderboards and in races.</summary>
public sealed partial class NickNameScreenManager : Component
{
    public InputField textField = null!;
    public Text placeHolderText = null!, playerNameText = null!, playerIdText = null!, headingTxt = null!, btnOktext = null!;
    public Button nickNameOkBtn = null!;
    public SceneObject NicnNameHandTap = null!;

    /// <summary>How often OK was pressed without a name.</summary>
    public int buttonClickTimes;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    private static bool HasName => Preferences.HasValue(QEL_GameView.kGetNickName);

    public override void OnCreated()
    {
        SceneObject card = Object.GetWidget("MasterObj");
        (textField, placeHolderText) = (card.GetWidget<InputField>("InputField"), card.GetWidget<Text>("InputField/Placeholder"));
        (playerNameText, playerIdText) = (card.GetWidget<Text>("PlayerName"), card.GetWidget<Text>("PlayerName/Id"));
        (headingTxt, nickNameOkBtn) = (card.GetWidget<Text>("Heading"), card.GetWidget<Button>("Button"));
        btnOktext = nickNameOkBtn.Object.FindInChildren<Text>(hidden: true)!;
        NicnNameHandTap = card.GetWidget("HandTapAnimationNickName");
        buttonClickTimes = 0;
        (textField.OnInputBegan, textField.OnTap) = (clearDefaultName, removeInvalidCharacters);
    }

    public override void OnShown()
    {
        buttonClickTimes = 0;
        headingTxt.Value = QEL_Constants.GiveNickName;
        playerNameText.Value = QEL_Constants.PlayerNameNick + " :";
        playerIdText.Value = QEL_GameView.DisplayName.ToUpperInvariant();
        btnOktext.Value = QEL_Constants.OK;
        placeHolderText.Value = QEL_Constants.Click + "...";
        textField.Value = QEL_GameView.strNickName;
        NicnNameHandTap.IsActive = true;
    }

    private void removeInvalidCharacters() => textField.Value = NickName.RemoveInvalidCharacters(textField.Value);

    // When the player begins to type, a name that the game has chosen is cleared. His own name stays, because he may only want to correct it.
    private void clearDefaultName()
    {
        NicnNameHandTap.IsActive = false;
        if (textField.Value == QEL_GameView.newPlayerName) textField.Value = "";
    }

    /// <summary>
    /// Called by the back key. If the player has typed another name, the dialog stays open, so that
    /// the name isn't lost. Only over the settings it is closed in any case.
    /// </summary>
    public void GoBack()
    {
        QEL_GameView.markNameAsked();
        if (textField.Value.Length == 0)
        {
            if (!HasName) storeName(QEL_GameView.newPlayerName);
            close();
        }
        else if (textField.Value == QEL_GameView.strNickName || QEL_GameView.SettingsCanvas is { IsVisible: true }) close();
    }

    public void HS_nickNameOk()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.markNameAsked();
        if (textField.Value.Length == 0) buttonClickTimes++;
        if (buttonClickTimes == 0) rename();
        else if (!HasName)
        {
            storeName(QEL_GameView.newPlayerName);
            Hero.PostScoreCall();
        }
        close();
    }

    private void rename()
    {
        bool first = !HasName;
        string before = Preferences.GetText(QEL_GameView.kGetNickName, "PLAYER");
        storeName(textField.Value);
        if (first) Hero.post_Analytics_Screen_Button_Datas("NickNameSuccess", "", false);
        if (first || QEL_GameView.strNickName != before) Hero.PostScoreCall();
    }

    private void storeName(string name)
    {
        QEL_GameView.storeNickName(NickName.Clean(name, QEL_GameView.newPlayerName));
        textField.Value = QEL_GameView.strNickName;
    }

    public void HS_nickNameClose()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.markNameAsked();
        close();
    }

    /// <summary>Called for each typed letter. Does nothing, because the name is checked when the player has finished.</summary>
    public void HS_InputVal() { }

    private void close() => Object.IsActive = false;
}
