using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The menu screen. It shows the ring of characters, and the abilities and the price of the character in front. Buttons open other screens.
/// </summary>
public sealed partial class MenuScreenManager : Component
{
    private const float PanelDistance = 2.7f;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated() => findWidgets();

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas || QEL_GameView.HS_selectionCamera is not { } eye) return; // the panel is still being created

        QEL_GameView.bFBbtnClick = QEL_GameView.bHS_about = false; // no dialog covers the ring
        QEL_GameView.showCharacters(true);
        pCoinAnim.HideCanvas();
        Canvas canvas = Object.Get<Canvas>()!;
        if (canvas.Camera is null)
        {
            canvas.Camera = eye;
            canvas.Distance = PanelDistance;
        }
        LeaderBoardAnimOBJ.IsActive = LeaderBoardTint.IsActive = false;
        resetDescription();
        showState();
    }

    public override void FrameStep()
    {
        QEL_GameView.canScrollInMenuScreen = Dialogs.Topmost == Object && !pCoinAnim.bCollectAnim;
        // The mouse wheel has no effect while the ring is turning, because a touch pad sends wheel input in every frame.
        float notches = Input.MouseWheel.Notches;
        if (QEL_GameView.canScrollInMenuScreen && notches != 0 && !QEL_GameView.IsRingTurning) turnRing(-Math.Sign(notches));
        showState();
        scrollCredits();
    }

    public override void AfterStep() => placeShadows();

    // The selected character is saved here, because this method is called however the player leaves the menu.
    public override void OnHidden()
    {
        CancelAllCalls();
        if (QEL_GameView.Inst_Canvas) QEL_GameView.saveCharacter();
    }

    public override void OnAppInBackground() => QEL_GameView.saveCharacter();

    private void showState()
    {
        updateCharacterInfo();
        MenuScreen_Left.IsActive = QEL_GameView.centre_character > 0;
        MenuScreen_Right.IsActive = QEL_GameView.centre_character < QEL_GameView.array_size - 1;
    }

    // ---- The ring

    public void HS_CharLeftBtn() => turnRing(-1);

    public void HS_CharRightBtn() => turnRing(1);

    internal static void turnRing(int places)
    {
        if (QEL_GameView.turnRing(places)) playClickSound();
    }

    // Places a shadow under each visible character in a wide window, so that the characters seem
    // to stand on the stage. At most five characters are visible at a time.
    private void placeShadows()
    {
        bool large = Object.Get<Canvas>()!.HasSideRoom;
        int front = QEL_GameView.centre_character;
        for (int place = front - 2; place <= front + 2; place++)
        {
            SceneObject shade = shadows.Children[(place + 5) % 5];
            shade.IsActive = large && QEL_GameView.characters_List.ElementAtOrDefault(place) is { IsActive: true };
            if (!shade.IsActive) continue;
            Vector3 feet = QEL_GameView.HS_selectionCamera!.WorldToScreen(QEL_GameView.characters_List[place].Position);
            Vector2 fromScreenCenter = new(feet.X - Screen.Width / 2f, feet.Y - Screen.Height / 2f);
            shade.Get<Widget>()!.AnchoredPosition = fromScreenCenter / Canvas.PixelsPerUnit;
        }
    }

    // ---- Buttons to other screens

    public void HS_Menubackbtnevent(bool sound)
    {
        if (sound) playClickSound();
        bool fromLobby = ScreenTable.GetRow((ScreenModes)QEL_GameView.nPrevScreenMode).IsRace;
        QEL_GameView.turnToPlayersCharacter();
        Object.IsActive = false;
        if (fromLobby) QEL_GameView.MultiplayerButtonEvent();
        else
        {
            QEL_GameView.setScreenMode(ScreenModes.Screen_HomeScreen);
            QEL_GameView.show(QEL_GameView.HomeScreenCanvas, true);
        }
        Hero.Chase_RobbScene_DataSel();
    }

    public void HS_ShopBtn()
    {
        NoMoreAlertObj.IsActive = false;
        playClickSound();
        Object.IsActive = false;
        ShopScreenManager.open(ShopScreenTab.BOOSTTAB);
    }

    public void HS_FreeLives()
    {
        NoMoreAlertObj.IsActive = false;
        playClickSound();
        Object.IsActive = false;
        ShopScreenManager.open(ShopScreenTab.FREETAB);
        Hero.post_Analytics_Screen_Button_Datas("HomeScreen", "FreeLives", true);
    }

    public void HS_KeyAdd() => HS_FreeLives();
    public void HS_CoinAdd() => HS_FreeLives();

    public void HS_AllShare() => openDialog(QEL_GameView.AllShareAlert);

    public void HS_SettingsBtn() => openDialog(QEL_GameView.SettingsCanvas);

    public void HS_FBLeaderboardBtn() => openDialog(QEL_GameView.LeaderBoardCanvasAlert);

    private static void openDialog(SceneObject? panel)
    {
        playClickSound();
        QEL_GameView.show(panel, true);
    }

    public void HS_Achievement()
    {
        playClickSound();
        QEL_GameView.openAchievements();
    }

    public void HS_MoreGames()
    {
        playClickSound();
        QEL_GameView.openMoreGames("menuScr_");
    }

    // ---- Leaderboards: a dialog in which the player chooses between the global leaderboards and those of his friends

    public void HS_LeaderBoard()
    {
        playClickSound();
        LeaderBoardAnimOBJ.IsActive = LeaderBoardTint.IsActive = true;
    }

    public void HS_LeaderBoardClose(bool sound) => closeDialog(LeaderBoardAnimOBJ.Get<ClipPlayer>()!, "BobbleReverseEffect", ForceCloseLeaderBoard, sound);

    public void ForceCloseLeaderBoard() => LeaderBoardAnimOBJ.IsActive = LeaderBoardTint.IsActive = false;

    public void HS_GoogleLeaderBoard()
    {
        playClickSound();
        QEL_GameView.openLeaderboards();
    }

    // Plays the closing animation of a dialog, and then calls a method that hides it. Another request to close it is ignored until then.
    private void closeDialog(ClipPlayer card, string clip, Action gone, bool sound)
    {
        if (!card.IsLive || IsScheduled(gone.Method.Name)) return;
        if (sound) playClickSound();
        card.Play(clip);
        CallAfter(card.SecondsLeft, gone);
    }

    private static void playClickSound() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
