/*
 * Lets other code read and set the page's isOpen field under a second name, without a copy to keep
 * in step.
 */
namespace Game;

public partial class MoreGamesPage
{
    internal ref bool bHS_moregames => ref isOpen;
}
