namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class ShopItems
{
    internal ref List<ShopItem> pPurchaseItemsData_Free => ref freeRewards;
    internal ref List<ShopItem> pPurchaseItemsData_Boost => ref upgradeItems;
}
