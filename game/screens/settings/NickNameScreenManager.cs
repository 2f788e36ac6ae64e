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

    private static bool HasName => Preferences.Has(QEL_GameView.kGetNickName);

    public override void Created()
    {
        SceneObject card = Object.Widget("MasterObj");
        (textField, placeHolderText) = (card.Widget<InputField>("InputField"), card.Widget<Text>("InputField/Placeholder"));
        (playerNameText, playerIdText) = (card.Widget<Text>("PlayerName"), card.Widget<Text>("PlayerName/Id"));
        (headingTxt, nickNameOkBtn) = (card.Widget<Text>("Heading"), card.Widget<Button>("Button"));
        btnOktext = nickNameOkBtn.Object.GetBelow<Text>(hidden: true)!;
        NicnNameHandTap = card.Widget("HandTapAnimationNickName");
        buttonClickTimes = 0;
        (textField.Begins, textField.Tapped) = (forgetDrawnName, keepToLetters);
    }

    public override void Shown()
    {
        buttonClickTimes = 0;
        headingTxt.Words = QEL_Constants.GiveNickName;
        playerNameText.Words = QEL_Constants.PlayerNameNick + " :";
        playerIdText.Words = QEL_GameView.NameForOthers.ToUpperInvariant();
        btnOktext.Words = QEL_Constants.OK;
        placeHolderText.Words = QEL_Constants.Click + "...";
        textField.Words = QEL_GameView.strNickName;
        NicnNameHandTap.Active = true;
    }

    private void keepToLetters() => textField.Words = NickName.Letters(textField.Words);

    // When the player begins to type, a name that the game has chosen is cleared. His own name stays, because he may only want to correct it.
    private void forgetDrawnName()
    {
        NicnNameHandTap.Active = false;
        if (textField.Words == QEL_GameView.newPlayerName) textField.Words = "";
    }

    /// <summary>
    /// Called by the back key. If the player has typed another name, the dialog stays open, so that
    /// the name isn't lost. Only over the settings it is closed in any case.
    /// </summary>
    public void GoBack()
    {
        QEL_GameView.markNameAsked();
        if (textField.Words.Length == 0)
        {
            if (!HasName) take(QEL_GameView.newPlayerName);
            close();
        }
        else if (textField.Words == QEL_GameView.strNickName || QEL_GameView.SettingsCanvas is { Visible: true }) close();
    }

    public void HS_nickNameOk()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.markNameAsked();
        if (textField.Words.Length == 0) buttonClickTimes++;
        if (buttonClickTimes == 0) rename();
        else if (!HasName)
        {
            take(QEL_GameView.newPlayerName);
            Hero.PostScoreCall();
        }
        close();
    }

    private void rename()
    {
        bool first = !HasName;
        string before = Preferences.Text(QEL_GameView.kGetNickName, "PLAYER");
        take(textField.Words);
        if (first) Hero.post_Analytics_Screen_Button_Datas("NickNameSuccess", "", false);
        if (first || QEL_GameView.strNickName != before) Hero.PostScoreCall();
    }

    private void take(string name)
    {
        QEL_GameView.storeNickName(NickName.Cleaned(name, QEL_GameView.newPlayerName));
        textField.Words = QEL_GameView.strNickName;
    }

    public void HS_nickNameClose()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.markNameAsked();
        close();
    }

    /// <summary>Called for each typed letter. Does nothing, because the name is checked when the player has finished.</summary>
    public void HS_InputVal() { }

    private void close() => Object.Active = false;
}
