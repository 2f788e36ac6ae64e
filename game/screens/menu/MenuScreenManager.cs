using System.Numerics;
using Engine;

namespace Game;

/// <summary>The menu: the ring of characters, what the one in front can do and costs, and ways to the other screens.</summary>
public sealed partial class MenuScreenManager : Component
{
    private const float PanelDistance = 2.7f;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void Created() => findWidgets();

    public override void Shown()
    {
        if (!QEL_GameView.Inst_Canvas || QEL_GameView.HS_selectionCamera is not { } eye) return; // the panel is only being built

        QEL_GameView.bFBbtnClick = QEL_GameView.bHS_about = false; // nothing covers the ring any more
        QEL_GameView.showCharacters(true);
        pCoinAnim.HideCanvas();
        Canvas canvas = Object.Get<Canvas>()!;
        if (canvas.Camera is null) (canvas.Camera, canvas.Distance) = (eye, PanelDistance);
        LeaderBoardAnimOBJ.Active = LeaderBoardTint.Active = false;
        forgetCard();
        showState();
    }

    public override void FrameStep()
    {
        bool free = Cards.Top == Object;
        QEL_GameView.canScrollInMenuScreen = free && !pCoinAnim.bCollectAnim;
        // A touch pad rolls in every frame.
        if (QEL_GameView.canScrollInMenuScreen && Input.Wheel.Notches != 0 && !QEL_GameView.AnotherComes) turn(-Math.Sign(Input.Wheel.Notches));
        showState();
        rollAbout();
    }

    public override void AfterStep() => layShades();

    // Whichever way he leaves.
    public override void Hidden()
    {
        CancelAll();
        if (QEL_GameView.Inst_Canvas) QEL_GameView.keepCharacter();
    }

    public override void AppLeft() => QEL_GameView.keepCharacter();

    private void showState()
    {
        showCard();
        MenuScreen_Left.Active = QEL_GameView.centre_character > 0;
        MenuScreen_Right.Active = QEL_GameView.centre_character < QEL_GameView.array_size - 1;
    }

    // ---- The ring

    public void HS_CharLeftBtn() => turn(-1);

    public void HS_CharRightBtn() => turn(1);

    internal static void turn(int places)
    {
        if (QEL_GameView.turnRing(places)) click();
    }

    // On the large stage of a wide window it shows that they stand on its boards. There are never more than five in sight.
    private void layShades()
    {
        bool large = Object.Get<Canvas>()!.HasRoom;
        int front = QEL_GameView.centre_character;
        for (int place = front - 2; place <= front + 2; place++)
        {
            SceneObject shade = shades.Children[(place + 5) % 5];
            shade.Active = large && QEL_GameView.characters_List.ElementAtOrDefault(place) is { Active: true };
            if (!shade.Active) continue;
            Vector3 feet = QEL_GameView.HS_selectionCamera!.ToScreen(QEL_GameView.characters_List[place].Position);
            shade.Get<Widget>()!.Place = new Vector2(feet.X - Screen.Width / 2f, feet.Y - Screen.Height / 2f) / Canvas.Scale;
        }
    }

    // ---- Away from here

    public void HS_Menubackbtnevent(bool sound)
    {
        if (sound) click();
        bool fromLobby = ScreenSheet.Of((ScreenModes)QEL_GameView.nPrevScreenMode).Race;
        QEL_GameView.turnToOwn();
        Object.Active = false;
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
        NoMoreAlertObj.Active = false;
        click();
        Object.Active = false;
        ShopScreenManager.open(ShopScreenTab.BOOSTTAB);
    }

    public void HS_FreeLives()
    {
        NoMoreAlertObj.Active = false;
        click();
        Object.Active = false;
        ShopScreenManager.open(ShopScreenTab.FREETAB);
        Hero.post_Analytics_Screen_Button_Datas("HomeScreen", "FreeLives", true);
    }

    public void HS_KeyAdd() => HS_FreeLives();
    public void HS_CoinAdd() => HS_FreeLives();

    public void HS_AllShare() => open(QEL_GameView.AllShareAlert);

    public void HS_SettingsBtn() => open(QEL_GameView.SettingsCanvas);

    public void HS_FBLeaderboardBtn() => open(QEL_GameView.LeaderBoardCanvasAlert);

    private static void open(SceneObject? panel)
    {
        click();
        QEL_GameView.show(panel, true);
    }

    public void HS_Achievement()
    {
        click();
        QEL_GameView.openAchievements();
    }

    public void HS_MoreGames()
    {
        click();
        QEL_GameView.openMoreGames("menuScr_");
    }

    // ---- Boards: of the world or of friends

    public void HS_LeaderBoard()
    {
        click();
        LeaderBoardAnimOBJ.Active = LeaderBoardTint.Active = true;
    }

    public void HS_LeaderBoardClose(bool sound) => closeCard(LeaderBoardAnimOBJ.Get<ClipPlayer>()!, "BobbleReverseEffect", ForceCloseLeaderBoard, sound);

    public void ForceCloseLeaderBoard() => LeaderBoardAnimOBJ.Active = LeaderBoardTint.Active = false;

    public void HS_GoogleLeaderBoard()
    {
        click();
        QEL_GameView.openWorldBoards();
    }

    // The card is gone when its clip is over; until then it takes no second answer.
    private void closeCard(ClipPlayer card, string clip, Action gone, bool sound)
    {
        if (!card.Live || Waiting(gone.Method.Name)) return;
        if (sound) click();
        card.Play(clip);
        After(card.Left, gone);
    }

    private static void click() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
