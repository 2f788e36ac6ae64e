/*
 * Lets programs read and replace the price of an upgrade level as Amount.
 */
namespace Game;

public static class GivenUpgradeLevel
{
    extension(UpgradeLevel level)
    {
        // ---- screens/shop/ShopItem.cs

        public ref string Amount => ref level.Price;
    }
}
