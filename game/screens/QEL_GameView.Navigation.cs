using Engine;
using Wire;

namespace Game;

// Navigation: opens pages that several screens link to, such as the character menu, leaderboards and web pages.
public sealed partial class QEL_GameView
{
    /// <summary>
    /// Opens the character menu with the given character in front. Without an index, it is the character with which the player runs.
    /// </summary>
    internal static void OpenCharacterMenu(int? frontRingIndex = null)
    {
        PutPlayersCharacterInFront();
        centre_character = frontRingIndex ?? playing_character;
        if (ready_character_idx[centre_character] == 1) playing_character = selected_character = centre_character;
        bLeaderBoardbtnClick = false;
        setScreenMode(ScreenModes.Screen_Menu);
        SetVisible(MenuScreenCanvas, true);
    }

    // ---- The games service

    internal static void OpenAchievements()
    {
        if (TrySignInToGamesService()) pLeaderBoard.OnShowAchievements();
    }

    internal static void OpenLeaderboards()
    {
        bLeaderBoardbtnClick = false;
        if (TrySignInToGamesService()) pLeaderBoard.OnShowLeaderBoard(null);
    }

    /// <summary>Opens the sign-in dialog if the player isn't signed in yet. Returns false if that fails because there is no network.</summary>
    private static bool TrySignInToGamesService()
    {
        pLeaderBoard ??= QEL_LeaderboardAchievements.getInstance();
        if (pLeaderBoard.isLogInSucess()) return true;
        if (!CheckOnline()) return false;
        pHero.bCanShowAdOnForeGround = false; // the player leaves the game only to sign in, and should see no advert when he returns
        pLeaderBoard.LeaderAchivLogin();
        return true;
    }

    // ---- Web pages

    /// <summary>Opens the web page with other games by the same maker. Returns false if there is no network.</summary>
    internal static bool TryOpenMoreGamesPage(string pathTrace)
    {
        pHero.post_Analytics_Screen_Button_Datas("HomeScreen", "MoreGames", true);
        if (!CheckOnline()) return false;
        string path = $"{ServerPaths.MoreGamesPage}?src=pelloran&insts={pMoregame.androidInstalledApps()}";
        if (!TryOpenWebPage(path, nameof(Server_Calls.MoreGames), pathTrace)) return false;
        QEL_ServerStatus.MoreGames++;
        bHS_moregames = true;
        SetVisible(MoreGamesCanvas, true);
        return true;
    }

    /// <summary>Closes the web page with other games. If the player opened it in the shop, the player gets coins for the visit.</summary>
    public static void HS_CloseMoreGames(bool withSound)
    {
        if (CurrentScreen == ScreenModes.Screen_PurchaseScreen) ShopScreenCanvas.Get<ShopScreenManager>()!.MoreGamesClose(withSound);
        else CloseMoreGamesPage(withSound);
    }

    internal static void CloseMoreGamesPage(bool withSound)
    {
        if (withSound) pHero.PlayClickSound();
        pMoregame.OnClose();
        bHS_moregames = false;
        SetVisible(MoreGamesCanvas, false);
    }

    /// <summary>Opens the privacy policy in a part of the current panel.</summary>
    internal static void OpenPrivacyPage(SceneObject pageWidget, string pathTrace)
    {
        pHero.PlayClickSound();
        if (!TryOpenWebPage(ServerPaths.PrivacyPage, nameof(Server_Calls.PrivacyPolicy), pathTrace)) return;
        QEL_ServerStatus.PrivacyPol++;
        pageWidget.IsActive = true;
    }

    internal static void ClosePrivacyPage(SceneObject pageWidget, bool withSound)
    {
        if (withSound) pHero.PlayClickSound();
        pMoregame.OnClose();
        pageWidget.IsActive = false;
    }

    private static bool TryOpenWebPage(string path, string reportedPageName, string pathTrace)
    {
        QEL_ServerStatus.post_Analytics_ServerCalls(reportedPageName, pathTrace);
        if (!CheckOnline()) return false;
        Coroutiner.StartCoroutine(pMoregame.LoadUrl(Server.Address + path));
        return true;
    }
}
