/*
 * Lets callers read and write the Price of an UpgradeLevel as Amount.
 */
namespace Game;

public static class GivenUpgradeLevel
{
    extension(UpgradeLevel level)
    {
        // ---- shop/ShopItem.cs

        public ref string Amount => ref level.Price;
    }
}
