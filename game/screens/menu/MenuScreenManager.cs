using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The character menu. It shows a ring of characters, and the abilities and the price of the character in front. Buttons open other screens.
/// </summary>
public sealed partial class MenuScreenManager : Component
{
    private const float MenuCameraDistance = 2.7f;

    private static QEL_Hero Hero => QEL_GameView.Hero;

    public override void OnCreated() => FindWidgets();

    public override void OnShown()
    {
        if (!QEL_GameView.ArePanelsLoaded || QEL_GameView.RingCamera is not { } camera) return; // the panel is still being created

        QEL_GameView.IsFriendListOpen = QEL_GameView.IsCreditsDialogOpen = false; // no dialog covers the ring
        QEL_GameView.SetCharacterRingVisible(true);
        CoinAnimation.Stop();
        Canvas canvas = Object.Get<Canvas>()!;
        if (canvas.Camera is null)
        {
            canvas.Camera = camera;
            canvas.CameraDistance = MenuCameraDistance;
        }
        leaderboardDialog.IsActive = backdrop.IsActive = false;
        ResetDescribedCharacterIndex();
        UpdateFrontCharacter();
    }

    public override void FrameStep()
    {
        QEL_GameView.CanTurnCharacterRing = Dialogs.Topmost == Object && !CoinAnimation.IsPlaying;
        // Ignore the mouse wheel while the ring is turning. A touch pad sends wheel input in every frame, and would turn the ring too far.
        float notches = Input.MouseWheel.Notches;
        if (QEL_GameView.CanTurnCharacterRing && notches != 0 && !QEL_GameView.IsRingTurning) TurnCharacterRing(-Math.Sign(notches));
        UpdateFrontCharacter();
        ScrollCredits();
    }

    public override void AfterStep() => PlaceCharacterShadows();

    // Saves the selected character here, because there are several ways to leave the menu.
    public override void OnHidden()
    {
        CancelAllCalls();
        if (QEL_GameView.ArePanelsLoaded) QEL_GameView.SaveSelectedCharacter();
    }

    public override void OnAppInBackground() => QEL_GameView.SaveSelectedCharacter();

    private void UpdateFrontCharacter()
    {
        UpdateCharacterDescription();
        leftButton.IsActive = QEL_GameView.FrontCharacterIndex > 0;
        rightButton.IsActive = QEL_GameView.FrontCharacterIndex < QEL_GameView.CharacterCount - 1;
    }

    // ---- The ring

    public void ShowPreviousCharacter() => TurnCharacterRing(-1);

    public void ShowNextCharacter() => TurnCharacterRing(1);

    internal static void TurnCharacterRing(int characterSteps)
    {
        if (QEL_GameView.TryTurnCharacterRing(characterSteps)) Hero.PlayClickSound();
    }

    // In a wide window, places a shadow under each visible character. There are five shadows, because at most five characters are visible.
    private void PlaceCharacterShadows()
    {
        bool hasRoomAtSides = Object.Get<Canvas>()!.HasSideSpace;
        int frontIndex = QEL_GameView.FrontCharacterIndex;
        for (int ringIndex = frontIndex - 2; ringIndex <= frontIndex + 2; ringIndex++)
        {
            SceneObject shadow = Object.GetWidget("Shades").Children[(ringIndex + 5) % 5];
            shadow.IsActive = hasRoomAtSides && QEL_GameView.RingCharacters.ElementAtOrDefault(ringIndex) is { IsActive: true };
            if (!shadow.IsActive) continue;
            Vector3 feetPosition = QEL_GameView.RingCamera!.WorldToScreen(QEL_GameView.RingCharacters[ringIndex].Position);
            Vector2 fromScreenCenter = new(feetPosition.X - Screen.Width / 2f, feetPosition.Y - Screen.Height / 2f);
            shadow.Get<Widget>()!.AnchoredPosition = fromScreenCenter / Canvas.PixelsPerUnit;
        }
    }

    // ---- Buttons to other screens

    public void GoBack(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        bool cameFromRaces = ScreenProperties.GetProperties(QEL_GameView.PreviousScreen).IsRaceScreen;
        QEL_GameView.TurnToPlayersCharacter();
        Object.IsActive = false;
        if (cameFromRaces) QEL_GameView.OpenRaceLobby();
        else
        {
            QEL_GameView.ChangeScreen(GameScreen.Home);
            QEL_GameView.SetVisible(QEL_GameView.HomePanel, true);
        }
        Hero.ResetHomeSquare();
    }

    public void OpenShop()
    {
        NotEnoughCoinsDialog.IsActive = false;
        Hero.PlayClickSound();
        Object.IsActive = false;
        ShopScreenManager.OpenShop(ShopTab.Upgrades);
    }

    public void OpenShopForLives()
    {
        NotEnoughCoinsDialog.IsActive = false;
        ShopScreenManager.OpenFreeRewards(Object, "FreeLives");
    }

    public void OpenShopForKeys() => OpenShopForLives();
    public void OpenShopForCoins() => OpenShopForLives();

    public void InviteFriends() => QEL_GameView.OpenDialog(QEL_GameView.InviteDialog);

    public void OpenSettings() => QEL_GameView.OpenDialog(QEL_GameView.SettingsDialog);

    public void OpenFriendLeaderboards() => QEL_GameView.OpenDialog(QEL_GameView.LeaderboardDialog);

    public void OpenAchievements()
    {
        Hero.PlayClickSound();
        QEL_GameView.OpenAchievements();
    }

    public void OpenMoreGames()
    {
        Hero.PlayClickSound();
        QEL_GameView.TryOpenMoreGamesPage("menuScr_");
    }

    // ---- Leaderboards: a dialog in which the player chooses between the global leaderboards and those of his friends

    public void OpenLeaderboardDialog()
    {
        Hero.PlayClickSound();
        leaderboardDialog.IsActive = backdrop.IsActive = true;
    }

    public void CloseLeaderboardDialog(bool sound) => DialogAnimation.Close(this, leaderboardDialog, HideLeaderboardDialog, sound, "BobbleReverseEffect");
    private void HideLeaderboardDialog() => leaderboardDialog.IsActive = backdrop.IsActive = false;

    public void OpenGlobalLeaderboards()
    {
        Hero.PlayClickSound();
        QEL_GameView.OpenLeaderboards();
    }
}
