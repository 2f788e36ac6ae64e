/*
 * Adds type numbers and an upgrade level to ShopItem. The type numbers live in a State tied weakly
 * to the item, while the level is a ref into the profile or the item.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenShopItem
{
    extension(ShopItem item)
    {
        public ref int ProductType => ref GetState(item).ProductType;
        public ref int PurchaseType => ref GetState(item).PurchaseType;

        // ---- screens/shop/ShopItem.cs

        public ref string priceNotationImg => ref item.CurrencyImageName;
        public ref List<UpgradeLevel> pQEL_UpgradeData => ref item.Levels;

        // ---- profile/OwnedUpgrades.cs

        public ref int nCurUpgradeState
        {
            get
            {
                Profile profile = PelloranGame.CurrentOrUnused.Profile;
                // The position in upgradeItems doubles as the index into levelsByKind, so both
                // must keep the same order: the third item, index 2, uses levelsByKind[2]. An item
                // outside the list gives -1 and uses its own LevelOutsideShop.
                int upgradeIndex = Private.upgradeItems(PelloranGame.Current.Screens.ShopItems).IndexOf(item);
                return ref upgradeIndex < 0 ? ref item.LevelOutsideShop : ref Private.levelsByKind(profile.OwnedUpgrades)[upgradeIndex];
            }
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int[] levelsByKind(OwnedUpgrades owner);
        [UnsafeAccessor(Field)] public static extern ref List<ShopItem> upgradeItems(ShopItems owner);
    }

    private sealed class State
    {
        public int ProductType, PurchaseType; // the type of a free reward is its place in the list
    }

    private static readonly ConditionalWeakTable<ShopItem, State> states = [];
    /// <summary>
    /// The place is found once, at first access. Items that aren't free rewards give -1, which
    /// Math.Max raises to 0.
    /// </summary>
    private static State GetState(ShopItem item) =>
        states.GetValue(item, static item => new() { ProductType = Math.Max(0, PelloranGame.CurrentOrUnused.Screens.ShopItems.FreeRewards.ToList().IndexOf(item)) });
}
