using Engine;
using Wire;

namespace Game;

// Ways to the menu, the games service and web pages, which several screens share.
public sealed partial class QEL_GameView
{
    /// <param name="position">The position in the ring of the character that is shown in front. Null for the one with which the player runs.</param>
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

    private static bool trySignIn()
    {
        pLeaderBoard ??= QEL_LeaderboardAchievements.getInstance();
        if (pLeaderBoard.isLogInSucess()) return true;
        if (!checkOnline()) return false;
        pHero.bCanShowAdOnForeGround = false; // the player leaves the game only to sign in, and should see no advert when he returns
        pLeaderBoard.LeaderAchivLogin();
        return true;
    }

    // ---- Pages

    /// <summary>Shows the page with other games by the same maker. Returns false without a network.</summary>
    internal static bool openMoreGames(string pathTrace)
    {
        pHero.post_Analytics_Screen_Button_Datas("HomeScreen", "MoreGames", true);
        if (!checkOnline()) return false;
        if (!openPage($"{Paths.MoreGames}?src=pelloran&insts={pMoregame.androidInstalledApps()}", nameof(Server_Calls.MoreGames), pathTrace)) return false;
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
