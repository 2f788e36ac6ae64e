using System.Globalization;

namespace Game;

public partial class ShopItem
{
    public int ProductType, PurchaseType;

    // ---- economy/ShopItem.cs

    public ref string priceNotationImg => ref PriceImageName;
    public ref List<UpgradeLevel> pQEL_UpgradeData => ref Levels;
    public ref int nCurUpgradeState => ref BoughtLevelCount;
}
