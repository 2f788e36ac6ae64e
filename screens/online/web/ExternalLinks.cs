using Engine;
using Wire;

namespace Game;

/// <summary>Opens links in other programs, for example web pages in the browser.</summary>
internal static class ExternalLinks
{
    /// <summary>
    /// Opens a link in another program, such as the browser. Returns false if this isn't possible. Prevents the advert that would be shown when the
    /// player returns to the game.
    /// </summary>
    public static bool TryOpen(string address)
    {
        if (!Services.Links.TryOpenAddress(address)) return false;
        AdvertRules.OnOtherProgramOpened();
        return true;
    }

    /// <summary>Opens the web page where the player can install the newest version of the game and rate it.</summary>
    public static void OpenInstallPage()
    {
        if (Server.Address is not null) TryOpen(Server.GetPageLink(ServerPaths.InstallPage));
    }
}
