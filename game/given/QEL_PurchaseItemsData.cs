namespace Game;

public partial class QEL_PurchaseItemsData
{
    // ---- economy/QEL_PurchaseItemsData.cs

    public ref string priceNotationImg => ref PriceImageName;
    public ref List<QEL_UpgradeData> pQEL_UpgradeData => ref Levels;
    public ref int nCurUpgradeState => ref BoughtLevelCount;
}
