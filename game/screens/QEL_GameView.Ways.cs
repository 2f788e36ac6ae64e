using Engine;
using Wire;

namespace Game;

// Ways that several screens share.
public sealed partial class QEL_GameView
{
    /// <param name="before">Who stands in front, by his place in the ring: as a rule with whom the player runs.</param>
    internal static void openMenu(int? before = null)
    {
        faceOwnCharacter();
        centre_character = before ?? playing_character;
        if (ready_character_idx[centre_character] == 1) playing_character = selected_character = centre_character;
        bLeaderBoardbtnClick = false;
        setScreenMode(ScreenModes.Screen_Menu);
        show(MenuScreenCanvas, true);
    }

    // ---- The games service

    internal static void openAchievements()
    {
        if (signedInOrTrying()) pLeaderBoard.OnShowAchievements();
    }

    internal static void openWorldBoards()
    {
        bLeaderBoardbtnClick = false;
        if (signedInOrTrying()) pLeaderBoard.OnShowLeaderBoard(null);
    }

    private static bool signedInOrTrying()
    {
        pLeaderBoard ??= QEL_LeaderboardAchievements.getInstance();
        if (pLeaderBoard.isLogInSucess()) return true;
        if (!online()) return false;
        pHero.bCanShowAdOnForeGround = false; // he comes back from signing in, not from another game
        pLeaderBoard.LeaderAchivLogin();
        return true;
    }

    // ---- Pages

    /// <summary>The maker's other games. False without a network.</summary>
    internal static bool openMoreGames(string pathTrace)
    {
        pHero.post_Analytics_Screen_Button_Datas("HomeScreen", "MoreGames", true);
        if (!online()) return false;
        if (!openPage($"{Paths.MoreGames}?src=pelloran&insts={pMoregame.androidInstalledApps()}", nameof(Server_Calls.MoreGames), pathTrace)) return false;
        QEL_ServerStatus.MoreGames++;
        bHS_moregames = true;
        show(MoreGamesCanvas, true);
        return true;
    }

    /// <summary>The cross of the page. The shop pays for the visit.</summary>
    public static void HS_CloseMoreGames(bool sound)
    {
        if (OnScreen == ScreenModes.Screen_PurchaseScreen) ShopScreenCanvas.Get<ShopScreenManager>()!.MoreGamesClose(sound);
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
        if (!online()) return false;
        Coroutiner.StartCoroutine(pMoregame.LoadUrl(Server.Address + path));
        return true;
    }
}
