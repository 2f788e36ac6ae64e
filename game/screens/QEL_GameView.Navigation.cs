using Engine;
using Wire;

namespace Game;

// Opens the menu, the games service and web pages. Several screens have buttons for these.
public sealed partial class QEL_GameView
{
    /// <summary>
    /// Opens the menu. The ring of characters shows the one with the given index in front, or without an index the one with which the player runs.
    /// </summary>
    internal static void openMenu(int? position = null)
    {
        selectPlayersCharacter();
        centre_character = position ?? playing_character;
        if (ready_character_idx[centre_character] == 1) playing_character = selected_character = centre_character;
        bLeaderBoardbtnClick = false;
        setScreenMode(ScreenModes.Screen_Menu);
        show(MenuScreenCanvas, true);
    }

    // ---- The games service

    internal static void openAchievements()
    {
        if (trySignIn()) pLeaderBoard.OnShowAchievements();
    }

    internal static void openLeaderboards()
    {
        bLeaderBoardbtnClick = false;
        if (trySignIn()) pLeaderBoard.OnShowLeaderBoard(null);
    }

    /// <summary>Returns whether the player is signed in, or the dialog for signing in has been opened.</summary>
    private static bool trySignIn()
    {
        pLeaderBoard ??= QEL_LeaderboardAchievements.getInstance();
        if (pLeaderBoard.isLogInSucess()) return true;
        if (!checkOnline()) return false;
        pHero.bCanShowAdOnForeGround = false; // the player leaves the game only to sign in, and should see no advert when he returns
        pLeaderBoard.LeaderAchivLogin();
        return true;
    }

    // ---- Web pages

    /// <summary>Opens the page with other games by the same maker. Returns false if there is no network.</summary>
    internal static bool openMoreGames(string pathTrace)
    {
        pHero.post_Analytics_Screen_Button_Datas("HomeScreen", "MoreGames", true);
        if (!checkOnline()) return false;
        string path = $"{Paths.MoreGames}?src=pelloran&insts={pMoregame.androidInstalledApps()}";
        if (!openPage(path, nameof(Server_Calls.MoreGames), pathTrace)) return false;
        QEL_ServerStatus.MoreGames++;
        bHS_moregames = true;
        show(MoreGamesCanvas, true);
        return true;
    }

    /// <summary>Closes the page with other games. If it was opened in the shop, the player gets coins for his visit.</summary>
    public static void HS_CloseMoreGames(bool sound)
    {
        if (CurrentScreen == ScreenModes.Screen_PurchaseScreen) ShopScreenCanvas.Get<ShopScreenManager>()!.MoreGamesClose(sound);
        else closeMoreGames(sound);
    }

    internal static void closeMoreGames(bool sound)
    {
        if (sound) pHero.playSound(SoundIdx.Sound_ButtonClick);
        pMoregame.OnClose();
        bHS_moregames = false;
        show(MoreGamesCanvas, false);
    }

    internal static bool openPage(string path, string call, string pathTrace)
    {
        QEL_ServerStatus.post_Analytics_ServerCalls(call, pathTrace);
        if (!checkOnline()) return false;
        Coroutiner.StartCoroutine(pMoregame.LoadUrl(Server.Address + path));
        return true;
    }
}
