using Engine;
using Wire;

namespace Game;

// Ways out of the game: pages in a browser, other programs of the machine.
public sealed partial class QEL_GameView
{
    /// <summary>False where nobody takes such an address. Who comes back from there wasn't at another game, and sees no advert.</summary>
    internal static bool goOutside(string address)
    {
        if (!Services.Links.Open(address)) return false;
        pHero.bCanShowAdOnForeGround = false;
        return true;
    }

    /// <summary>Where the newest version is, and the game can be rated.</summary>
    internal static void showInstallPage()
    {
        if (Server.Address is not null) goOutside(Server.Link(Paths.Install));
    }
}
