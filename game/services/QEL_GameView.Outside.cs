using Engine;
using Wire;

namespace Game;

// Opens links in other programs, for example web pages in the browser.
public sealed partial class QEL_GameView
{
    /// <summary>
    /// Opens a link in another program, for example a web page in the browser. Returns false if no program can open it. The next advert that is shown
    /// when the player returns to the game is skipped.
    /// </summary>
    internal static bool TryOpenLink(string address)
    {
        if (!Services.Links.TryOpenAddress(address)) return false;
        pHero.bCanShowAdOnForeGround = false;
        return true;
    }

    /// <summary>Opens the web page where the player can install the newest version of the game and rate it.</summary>
    internal static void OpenInstallPage()
    {
        if (Server.Address is not null) TryOpenLink(Server.GetPageLink(ServerPaths.InstallPage));
    }
}
