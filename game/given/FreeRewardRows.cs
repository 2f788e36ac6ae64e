using Engine;

namespace Game;

// The state to which the given members of ShopScreen forward.
internal sealed partial class FreeRewardRows
{
    internal ref int videocoins => ref videoCoins;
    internal ref int moregamescoins => ref moreGamesCoins;
    internal void MoreGamesButtonEvents() => OpenMoreGames();
    internal SceneObject RowOf(FreeReward reward) => GetRow(reward);
    internal RewardWidgets WidgetsOf(FreeReward reward) => GetRewardWidgets(reward);
}
