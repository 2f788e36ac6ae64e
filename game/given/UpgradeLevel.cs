namespace Game;

public partial class UpgradeLevel
{
    // ---- economy/ShopItem.cs

    public ref string Amount => ref Price;
}
