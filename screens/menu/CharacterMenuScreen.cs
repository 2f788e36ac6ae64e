using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The character menu. It shows a ring of characters, and the abilities and the price of the character in front. Buttons open other screens.
/// </summary>
public sealed partial class CharacterMenuScreen : PanelComponent
{
    private const float MenuDistanceFromCamera = 2.7f;

    private static CharacterCarousel Carousel => Screens.CharacterCarousel;

    /// <summary>
    /// Opens the menu with the given character in front. Without an index, it is the character with which the player runs.
    /// </summary>
    internal static void Open(int? frontCharacterIndex = null)
    {
        Carousel.PrepareMenu(frontCharacterIndex);
        Screens.ChangeScreen(GameScreen.CharacterMenu);
    }

    public override void OnCreated() => FindWidgets();

    protected override void OnOpened()
    {
        if (Carousel.Camera is not { } camera) return;

        Carousel.Show();
        coinAnimation.Stop();
        Canvas canvas = Object.Get<Canvas>()!;
        if (canvas.Camera is null)
        {
            canvas.Camera = camera;
            canvas.DistanceFromCamera = MenuDistanceFromCamera;
        }
        leaderboardDialog.IsActive = backdrop.IsActive = false;
        ResetDescribedCharacterIndex();
        UpdateFrontCharacter();
    }

    public override void FrameStep()
    {
        Carousel.OnMenuUpdated(isTurningBlocked: Dialogs.Topmost != Object || coinAnimation.IsPlaying);
        // Ignore the mouse wheel while the ring is turning. A touch pad sends wheel input in every frame, and would turn the ring too far.
        float notches = Input.MouseWheel.Notches;
        if (Carousel.CanPlayerTurnRing && notches != 0 && !Carousel.IsTurning) Carousel.TurnByCharacters(-Math.Sign(notches));
        UpdateFrontCharacter();
        ScrollCredits();
    }

    public override void LateFrameStep() => PlaceCharacterShadows();

    // Saves the selected character here, because there are several ways to leave the menu.
    protected override void OnClosed()
    {
        CancelAllCalls();
        Carousel.SaveSelection();
    }

    public override void OnAppInBackground() => Carousel.SaveSelection();

    private void UpdateFrontCharacter()
    {
        UpdateCharacterDescription();
        leftButton.IsActive = !Carousel.IsFirstCharacterInFront;
        rightButton.IsActive = !Carousel.IsLastCharacterInFront;
    }

    // ---- The ring

    public void ShowPreviousCharacter() => Carousel.TurnByCharacters(-1);

    public void ShowNextCharacter() => Carousel.TurnByCharacters(1);

    // In a wide window, places a shadow under each visible character. There are five shadows, because at most five characters are visible.
    private void PlaceCharacterShadows()
    {
        bool hasRoomAtSides = Object.Get<Canvas>()!.HasSideSpace;
        int frontIndex = Carousel.FrontCharacterIndex;
        for (int characterIndex = frontIndex - 2; characterIndex <= frontIndex + 2; characterIndex++)
        {
            SceneObject shadow = Object.GetWidget("Shades").Children[(characterIndex + 5) % 5];
            shadow.IsActive = hasRoomAtSides && Carousel.Characters.ElementAtOrDefault(characterIndex) is { IsActive: true };
            if (!shadow.IsActive) continue;
            Vector3 feetPosition = Carousel.Camera!.WorldToScreen(Carousel.Characters[characterIndex].Position);
            Vector2 fromScreenCenter = new(feetPosition.X - Screen.Width / 2f, feetPosition.Y - Screen.Height / 2f);
            shadow.Get<Widget>()!.AnchoredPosition = fromScreenCenter / Canvas.PixelsPerUnit;
        }
    }

    // ---- Buttons to other screens

    public void GoBack()
    {
        Carousel.TurnToPlayersCharacter();
        Screens.GoBack();
    }

    public void OpenShop()
    {
        notEnoughCoinsDialog.IsActive = false;
        Screens.ShopScreen.Open(ShopTab.Upgrades);
    }

    public void OpenShopForLives()
    {
        notEnoughCoinsDialog.IsActive = false;
        Screens.ShopScreen.OpenFreeRewards("FreeLives");
    }

    public void OpenShopForKeys() => OpenShopForLives();
    public void OpenShopForCoins() => OpenShopForLives();

    public void InviteFriends() => Screens.InviteDialog.Show();

    public void OpenSettings() => Screens.SettingsScreen.Show();

    public void OpenFriendLeaderboards() => Screens.LeaderboardDialog.Show();

    public void OpenAchievements() => Screens.OpenAchievements();

    public void OpenMoreGames() => Screens.MoreGamesPage.TryOpen("menuScr_");

    // ---- Leaderboards: a dialog in which the player chooses between the global leaderboards and those of his friends

    public void OpenLeaderboardDialog() => leaderboardDialog.IsActive = backdrop.IsActive = true;

    public void CloseLeaderboardDialog() => CloseWithAnimation(leaderboardDialog, HideLeaderboardDialog, "BobbleReverseEffect");
    private void HideLeaderboardDialog() => leaderboardDialog.IsActive = backdrop.IsActive = false;

    public void OpenGlobalLeaderboards() => Screens.OpenLeaderboard(null);
}
