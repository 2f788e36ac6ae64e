using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The character menu. It shows a ring of characters, and the abilities and the price of the character in front. Buttons open other screens.
/// </summary>
public sealed partial class CharacterMenuScreen : Component
{
    private const float MenuCameraDistance = 2.7f;

    private static Hero Hero => GameView.Hero;

    public override void OnCreated() => FindWidgets();

    public override void OnShown()
    {
        if (!GameView.ArePanelsLoaded || GameView.RingCamera is not { } camera) return; // the panel is still being created

        GameView.IsFriendListOpen = GameView.IsCreditsDialogOpen = false; // no dialog covers the ring
        GameView.SetCharacterRingVisible(true);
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
        GameView.CanTurnCharacterRing = Dialogs.Topmost == Object && !CoinAnimation.IsPlaying;
        // Ignore the mouse wheel while the ring is turning. A touch pad sends wheel input in every frame, and would turn the ring too far.
        float notches = Input.MouseWheel.Notches;
        if (GameView.CanTurnCharacterRing && notches != 0 && !GameView.IsRingTurning) TurnCharacterRing(-Math.Sign(notches));
        UpdateFrontCharacter();
        ScrollCredits();
    }

    public override void AfterStep() => PlaceCharacterShadows();

    // Saves the selected character here, because there are several ways to leave the menu.
    public override void OnHidden()
    {
        CancelAllCalls();
        if (GameView.ArePanelsLoaded) GameView.SaveSelectedCharacter();
    }

    public override void OnAppInBackground() => GameView.SaveSelectedCharacter();

    private void UpdateFrontCharacter()
    {
        UpdateCharacterDescription();
        leftButton.IsActive = GameView.FrontCharacterIndex > 0;
        rightButton.IsActive = GameView.FrontCharacterIndex < GameView.CharacterCount - 1;
    }

    // ---- The ring

    public void ShowPreviousCharacter() => TurnCharacterRing(-1);

    public void ShowNextCharacter() => TurnCharacterRing(1);

    internal static void TurnCharacterRing(int characterSteps)
    {
        if (GameView.TryTurnCharacterRing(characterSteps)) Hero.PlayClickSound();
    }

    // In a wide window, places a shadow under each visible character. There are five shadows, because at most five characters are visible.
    private void PlaceCharacterShadows()
    {
        bool hasRoomAtSides = Object.Get<Canvas>()!.HasSideSpace;
        int frontIndex = GameView.FrontCharacterIndex;
        for (int ringIndex = frontIndex - 2; ringIndex <= frontIndex + 2; ringIndex++)
        {
            SceneObject shadow = Object.GetWidget("Shades").Children[(ringIndex + 5) % 5];
            shadow.IsActive = hasRoomAtSides && GameView.RingCharacters.ElementAtOrDefault(ringIndex) is { IsActive: true };
            if (!shadow.IsActive) continue;
            Vector3 feetPosition = GameView.RingCamera!.WorldToScreen(GameView.RingCharacters[ringIndex].Position);
            Vector2 fromScreenCenter = new(feetPosition.X - Screen.Width / 2f, feetPosition.Y - Screen.Height / 2f);
            shadow.Get<Widget>()!.AnchoredPosition = fromScreenCenter / Canvas.PixelsPerUnit;
        }
    }

    // ---- Buttons to other screens

    public void GoBack(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        bool cameFromRaces = ScreenProperties.GetProperties(GameView.PreviousScreen).IsRaceScreen;
        GameView.TurnToPlayersCharacter();
        Object.IsActive = false;
        if (cameFromRaces) GameView.Multiplayer.Lobby.Open();
        else
        {
            GameView.ChangeScreen(GameScreen.Home);
            GameView.SetVisible(GameView.HomePanel, true);
        }
        Hero.ResetHomeSquare();
    }

    public void OpenShop()
    {
        NotEnoughCoinsDialog.IsActive = false;
        Hero.PlayClickSound();
        Object.IsActive = false;
        ShopScreen.OpenShop(ShopTab.Upgrades);
    }

    public void OpenShopForLives()
    {
        NotEnoughCoinsDialog.IsActive = false;
        ShopScreen.OpenFreeRewards(Object, "FreeLives");
    }

    public void OpenShopForKeys() => OpenShopForLives();
    public void OpenShopForCoins() => OpenShopForLives();

    public void InviteFriends() => GameView.OpenDialog(GameView.InviteDialog);

    public void OpenSettings() => GameView.OpenDialog(GameView.SettingsDialog);

    public void OpenFriendLeaderboards() => GameView.OpenDialog(GameView.LeaderboardDialog);

    public void OpenAchievements()
    {
        Hero.PlayClickSound();
        GameView.OpenAchievements();
    }

    public void OpenMoreGames()
    {
        Hero.PlayClickSound();
        GameView.TryOpenMoreGamesPage("menuScr_");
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
        GameView.OpenLeaderboards();
    }
}
