using Wire;

namespace Game;

/// <summary>The web page with other games by the same maker. Several screens have a button for it.</summary>
public sealed class MoreGamesPage : PanelComponent
{
    internal bool IsOpen { get; private set; }

    /// <summary>Opens the page. Returns false if there is no network.</summary>
    internal bool TryOpen(string analyticsLabel)
    {
        Analytics.ReportButtonPress("HomeScreen", "MoreGames");
        const string Path = $"{ServerPaths.MoreGamesPage}?src=pelloran&insts=";
        if (!Screens.CheckOnlineOrShowDialog() || !Online.ServerPages.TryOpenPage(Path, "MoreGames", analyticsLabel)) return false;
        Online.ServerRequests.CountRequest(RequestTopic.MoreGames);
        IsOpen = Object.IsActive = true;
        return true;
    }

    /// <summary>Closes the page. If the player opened it in the shop, the player gets coins for the visit.</summary>
    public void Close()
    {
        if (IsOpen && Screens.CurrentScreen == GameScreen.Shop) Screens.ShopScreen.FreeRewardRows.PayMoreGamesVisitReward();
        Online.PageView.Close();
        IsOpen = Object.IsActive = false;
    }
}
