/*
 * Opens the private state of the wallet, upgrades, shop items, free rewards and wheel spins to
 * other classes under second names. Most members return a ref to a field, so callers can both read
 * and assign it, and an assignment runs no other code of the owning class. The few methods pass
 * their call on to the owner.
 */
using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward. Tests and tools use some of them too.
internal static partial class Wallet
{
    internal static ref int CoinBalance => ref coinBalance;
    internal static ref int KeyBalance => ref keyBalance;
}

internal sealed partial class Upgrades
{
    /// <summary>
    /// The ref is to the array field itself, so a caller can replace the whole array as well as
    /// change single levels.
    /// </summary>
    internal ref int[] Levels => ref levels;
    internal ref float MagnetSecondsNow => ref magnetSeconds;
    internal ref float DoubleCoinsSecondsNow => ref doubleCoinsSeconds;
    internal ref float TripleCoinsSecondsNow => ref tripleCoinsSeconds;
    internal ref float ShieldSecondsNow => ref shieldSeconds;
    internal ref int Multiplier_Score => ref scoreFactor;
    internal ref float Multiplier_MedPlus => ref smallHealthEnergy;
    internal ref float Multiplier_MedKit => ref healthKitEnergy;
    internal ref float Multiplier_Bottle => ref bottleWeightFactor;
    internal ref float Multiplier_Ball => ref ballWeightFactor;
    /// <summary>
    /// The range check runs before the cast, because a cast from int to an enum accepts any number.
    /// An index of -1 or Upgrade.All.Length therefore gives false without a call to TryPayLevel.
    /// </summary>
    internal bool canUpgrade(int index) => index >= 0 && index < Upgrade.All.Length && TryPayLevel((UpgradeKind)index);
}

internal sealed partial class ShopItems
{
    /// <summary>
    /// Assigning through this ref swaps the list that the class itself uses, not a copy.
    /// </summary>
    internal ref List<ShopItem> pPurchaseItemsData_Free => ref freeRewards;
    internal ref List<ShopItem> pPurchaseItemsData_Boost => ref upgradeItems;
}

internal sealed partial class FreeRewardRows
{
    internal ref int videocoins => ref videoCoins;
    internal ref int moregamescoins => ref moreGamesCoins;
    internal void MoreGamesButtonEvents() => OpenMoreGames();
    internal SceneObject RowOf(FreeReward reward) => GetRow(reward);
    internal RewardWidgets WidgetsOf(FreeReward reward) => GetRewardWidgets(reward);
}

internal sealed partial class WheelSpins
{
    internal ref int nLuckyWheel_SpinCount => ref count;
    internal ref double fLuckyWheel_Spin_AddedTime => ref lastSpinTime;
    internal ref bool bLuckywheelAddingAnimEnabled => ref isFreeSpinAnnounced;
}
