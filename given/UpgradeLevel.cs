namespace Game;

public static class GivenUpgradeLevel
{
    extension(UpgradeLevel level)
    {
        // ---- economy/ShopItem.cs

        public ref string Amount => ref level.Price;
    }
}
