using Engine;
using Wire;

namespace Game;

// Opens web pages in the browser, and links in other programs.
public sealed partial class QEL_GameView
{
    /// <summary>
    /// Opens an address in the program that is responsible for it, such as the browser. Returns false if there is none. A player who has
    /// left the game in this way sees no advert when he returns.
    /// </summary>
    internal static bool TryOpenLink(string address)
    {
        if (!Services.Links.TryOpenAddress(address)) return false;
        pHero.bCanShowAdOnForeGround = false;
        return true;
    }

    /// <summary>Opens the page that offers the newest version of the game, and on which the game can be rated.</summary>
    internal static void OpenInstallPage()
    {
        if (Server.Address is not null) TryOpenLink(Server.GetPageLink(ServerPaths.InstallPage));
    }
}
