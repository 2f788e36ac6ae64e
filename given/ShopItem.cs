/*
 * Gives ShopItem second names for three of its members and two additional numbers, ProductType and
 * PurchaseType, which are kept outside the item in a table.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Game;

public static class GivenShopItem
{
    extension(ShopItem item)
    {
        public ref int ProductType => ref GetState(item).ProductType;
        public ref int PurchaseType => ref GetState(item).PurchaseType;

        // ---- shop/ShopItem.cs

        public ref string priceNotationImg => ref item.CurrencyImageName;
        public ref List<UpgradeLevel> pQEL_UpgradeData => ref item.Levels;
        public ref int nCurUpgradeState => ref item.BoughtLevelCount;
    }

    private sealed class State
    {
        public int ProductType, PurchaseType;
    }

    /// <summary>
    /// Holds its keys weakly, so an entry does not keep its item alive. Items are told apart by
    /// reference, so two equal items have separate states.
    /// </summary>
    private static readonly ConditionalWeakTable<ShopItem, State> states = [];
    /// <summary>
    /// The first access creates the state, with both numbers 0.
    /// </summary>
    private static State GetState(ShopItem item) => states.GetOrCreateValue(item);
}
