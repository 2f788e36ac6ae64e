using Engine;
using Wire;

namespace Game;

// Links: opens them in other programs, for example web pages in the browser.
public sealed partial class GameView
{
    /// <summary>
    /// Opens a link in another program, such as the browser. Returns false if this isn't possible. Prevents the advert that would be shown when the
    /// player returns to the game.
    /// </summary>
    internal static bool TryOpenLink(string address)
    {
        if (!Services.Links.TryOpenAddress(address)) return false;
        Hero.CanShowAdvertOnReturn = false;
        return true;
    }

    /// <summary>Opens the web page where the player can install the newest version of the game and rate it.</summary>
    internal static void OpenInstallPage()
    {
        if (Server.Address is not null) TryOpenLink(Server.GetPageLink(ServerPaths.InstallPage));
    }
}
