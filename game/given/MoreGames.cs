namespace Game;

// The state to which the given members of GameView forward.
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
