using Engine;
using Wire;

namespace Game;

// Navigation: opens pages that several screens link to, such as the character menu, leaderboards and web pages.
public sealed partial class GameView
{
    /// <summary>
    /// Opens the character menu with the given character in front. Without an index, it is the character with which the player runs.
    /// </summary>
    internal static void OpenCharacterMenu(int? frontRingIndex = null)
    {
        PutPlayersCharacterInFront();
        FrontCharacterIndex = frontRingIndex ?? PlayerCharacterIndex;
        if (IsCharacterOwned[FrontCharacterIndex]) PlayerCharacterIndex = SelectedCharacterIndex = FrontCharacterIndex;
        ChangeScreen(GameScreen.CharacterMenu);
        SetVisible(CharacterMenuPanel, true);
    }

    // ---- The games service

    internal static void OpenAchievements()
    {
        if (TrySignInToGamesService()) GamesService.ShowAchievements();
    }

    internal static void OpenLeaderboards()
    {
        if (TrySignInToGamesService()) GamesService.ShowLeaderboard(null);
    }

    /// <summary>Opens the sign-in dialog if the player isn't signed in yet. Returns false if that fails because there is no network.</summary>
    internal static bool TrySignInToGamesService()
    {
        GamesService ??= GamesService.GetInstance();
        if (GamesService.IsSignedIn()) return true;
        if (!CheckOnline()) return false;
        Hero.AdvertRules.OnOtherProgramOpened(); // the player leaves the game only to sign in, and should see no advert when he returns
        GamesService.SignIn();
        return true;
    }

    // ---- Web pages

    /// <summary>Opens the web page with other games by the same maker. Returns false if there is no network.</summary>
    internal static bool TryOpenMoreGamesPage(string pathTrace)
    {
        Analytics.ReportButtonPress("HomeScreen", "MoreGames");
        if (!CheckOnline()) return false;
        string path = $"{ServerPaths.MoreGamesPage}?src=pelloran&insts=";
        if (!TryOpenWebPage(path, "MoreGames", pathTrace)) return false;
        Hero.ServerRequests.CountRequest(RequestTopic.MoreGames);
        IsMoreGamesPageOpen = true;
        SetVisible(MoreGamesPanel, true);
        return true;
    }

    /// <summary>Closes the web page with other games. If the player opened it in the shop, the player gets coins for the visit.</summary>
    public static void CloseMoreGames(bool withSound)
    {
        if (CurrentScreen == GameScreen.Shop) ShopPanel.Get<ShopScreen>()!.CloseMoreGames(withSound);
        else CloseMoreGamesPage(withSound);
    }

    internal static void CloseMoreGamesPage(bool withSound)
    {
        if (withSound) Hero.PlayClickSound();
        Hero.PageView.Close();
        IsMoreGamesPageOpen = false;
        SetVisible(MoreGamesPanel, false);
    }

    /// <summary>Opens the privacy policy in a part of the current panel.</summary>
    internal static void OpenPrivacyPage(SceneObject pageWidget, string pathTrace)
    {
        Hero.PlayClickSound();
        if (!TryOpenWebPage(ServerPaths.PrivacyPage, "PrivacyPolicy", pathTrace)) return;
        Hero.ServerRequests.CountRequest(RequestTopic.Privacy);
        pageWidget.IsActive = true;
    }

    internal static void ClosePrivacyPage(SceneObject pageWidget, bool withSound)
    {
        if (withSound) Hero.PlayClickSound();
        Hero.PageView.Close();
        pageWidget.IsActive = false;
    }

    private static bool TryOpenWebPage(string path, string reportedPageName, string pathTrace)
    {
        Hero.ServerRequests.ReportRequest(reportedPageName, pathTrace);
        if (!CheckOnline()) return false;
        Hero.PageView.LoadPage(Server.Address + path);
        return true;
    }
}
