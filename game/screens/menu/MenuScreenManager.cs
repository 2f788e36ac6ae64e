using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The character menu. It shows a ring of characters, and the abilities and the price of the character in front. Buttons open other screens.
/// </summary>
public sealed partial class MenuScreenManager : Component
{
    private const float MenuCameraDistance = 2.7f;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated() => FindWidgets();

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas || QEL_GameView.HS_selectionCamera is not { } camera) return; // the panel is still being created

        QEL_GameView.bFBbtnClick = QEL_GameView.bHS_about = false; // no dialog covers the ring
        QEL_GameView.SetCharacterRingVisible(true);
        pCoinAnim.HideCanvas();
        Canvas canvas = Object.Get<Canvas>()!;
        if (canvas.Camera is null)
        {
            canvas.Camera = camera;
            canvas.CameraDistance = MenuCameraDistance;
        }
        LeaderBoardAnimOBJ.IsActive = LeaderBoardTint.IsActive = false;
        ResetDescribedCharacterIndex();
        UpdateFrontCharacter();
    }

    public override void FrameStep()
    {
        QEL_GameView.canScrollInMenuScreen = Dialogs.Topmost == Object && !pCoinAnim.bCollectAnim;
        // Ignore the mouse wheel while the ring is turning. A touch pad sends wheel input in every frame, and would turn the ring too far.
        float notches = Input.MouseWheel.Notches;
        if (QEL_GameView.canScrollInMenuScreen && notches != 0 && !QEL_GameView.IsRingTurning) TurnCharacterRing(-Math.Sign(notches));
        UpdateFrontCharacter();
        ScrollCredits();
    }

    public override void AfterStep() => PlaceCharacterShadows();

    // Saves the selected character here, because there are several ways to leave the menu.
    public override void OnHidden()
    {
        CancelAllCalls();
        if (QEL_GameView.Inst_Canvas) QEL_GameView.SaveSelectedCharacter();
    }

    public override void OnAppInBackground() => QEL_GameView.SaveSelectedCharacter();

    private void UpdateFrontCharacter()
    {
        UpdateCharacterDescription();
        MenuScreen_Left.IsActive = QEL_GameView.centre_character > 0;
        MenuScreen_Right.IsActive = QEL_GameView.centre_character < QEL_GameView.array_size - 1;
    }

    // ---- The ring

    public void HS_CharLeftBtn() => TurnCharacterRing(-1);

    public void HS_CharRightBtn() => TurnCharacterRing(1);

    internal static void TurnCharacterRing(int characterSteps)
    {
        if (QEL_GameView.TryTurnCharacterRing(characterSteps)) Hero.PlayClickSound();
    }

    // In a wide window, places a shadow under each visible character. There are five shadows, because at most five characters are visible.
    private void PlaceCharacterShadows()
    {
        bool hasRoomAtSides = Object.Get<Canvas>()!.HasSideSpace;
        int frontIndex = QEL_GameView.centre_character;
        for (int ringIndex = frontIndex - 2; ringIndex <= frontIndex + 2; ringIndex++)
        {
            SceneObject shadow = Object.GetWidget("Shades").Children[(ringIndex + 5) % 5];
            shadow.IsActive = hasRoomAtSides && QEL_GameView.characters_List.ElementAtOrDefault(ringIndex) is { IsActive: true };
            if (!shadow.IsActive) continue;
            Vector3 feetPosition = QEL_GameView.HS_selectionCamera!.WorldToScreen(QEL_GameView.characters_List[ringIndex].Position);
            Vector2 fromScreenCenter = new(feetPosition.X - Screen.Width / 2f, feetPosition.Y - Screen.Height / 2f);
            shadow.Get<Widget>()!.AnchoredPosition = fromScreenCenter / Canvas.PixelsPerUnit;
        }
    }

    // ---- Buttons to other screens

    public void HS_Menubackbtnevent(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        bool cameFromRaces = ScreenProperties.GetProperties((ScreenModes)QEL_GameView.nPrevScreenMode).IsRaceScreen;
        QEL_GameView.TurnToPlayersCharacter();
        Object.IsActive = false;
        if (cameFromRaces) QEL_GameView.MultiplayerButtonEvent();
        else
        {
            QEL_GameView.setScreenMode(ScreenModes.Screen_HomeScreen);
            QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, true);
        }
        Hero.Chase_RobbScene_DataSel();
    }

    public void HS_ShopBtn()
    {
        NoMoreAlertObj.IsActive = false;
        Hero.PlayClickSound();
        Object.IsActive = false;
        ShopScreenManager.OpenShop(ShopScreenTab.BOOSTTAB);
    }

    public void HS_FreeLives()
    {
        NoMoreAlertObj.IsActive = false;
        ShopScreenManager.OpenFreeRewards(Object, "FreeLives");
    }

    public void HS_KeyAdd() => HS_FreeLives();
    public void HS_CoinAdd() => HS_FreeLives();

    public void HS_AllShare() => QEL_GameView.OpenDialog(QEL_GameView.AllShareAlert);

    public void HS_SettingsBtn() => QEL_GameView.OpenDialog(QEL_GameView.SettingsCanvas);

    public void HS_FBLeaderboardBtn() => QEL_GameView.OpenDialog(QEL_GameView.LeaderBoardCanvasAlert);

    public void HS_Achievement()
    {
        Hero.PlayClickSound();
        QEL_GameView.OpenAchievements();
    }

    public void HS_MoreGames()
    {
        Hero.PlayClickSound();
        QEL_GameView.TryOpenMoreGamesPage("menuScr_");
    }

    // ---- Leaderboards: a dialog in which the player chooses between the global leaderboards and those of his friends

    public void HS_LeaderBoard()
    {
        Hero.PlayClickSound();
        LeaderBoardAnimOBJ.IsActive = LeaderBoardTint.IsActive = true;
    }

    public void HS_LeaderBoardClose(bool sound) => DialogAnimation.Close(this, LeaderBoardAnimOBJ, ForceCloseLeaderBoard, sound, "BobbleReverseEffect");
    public void ForceCloseLeaderBoard() => LeaderBoardAnimOBJ.IsActive = LeaderBoardTint.IsActive = false;

    public void HS_GoogleLeaderBoard()
    {
        Hero.PlayClickSound();
        QEL_GameView.OpenLeaderboards();
    }
}
