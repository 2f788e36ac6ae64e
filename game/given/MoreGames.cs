/*
 * Gives other classes their own names for private state of MoreGames and MoreGamesPage. The ref
 * properties return the fields themselves, so a write through them changes the owner's state at
 * once, while the methods pass the call on.
 */
namespace Game;

// The state and the methods to which given members of other classes forward.
internal sealed partial class MoreGames
{
    internal ref double dMoregamesLastShownIntervalTimeSec => ref lastVisitTime;
    internal ref bool didClickMoreGames => ref hasVisited;
    internal ref bool bMoreGameEnableInPurchaseWindow => ref isRewardAvailable;
    internal ref bool bNewBadgeInMoreGames => ref isButtonMarkedAsNew;
    internal bool canEnableMoreGamesButtonInPurchaseWindow() => IsRewardDue;
    internal static bool canEnable_NewBadge_in_MoreGames_HomeScreen() => TryMarkButtonAsNew();
    internal int IntervalSeconds => RewardIntervalSeconds;
}

public partial class MoreGamesPage
{
    internal ref bool bHS_moregames => ref isOpen;
}
