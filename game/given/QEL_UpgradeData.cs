namespace Game;

public partial class QEL_UpgradeData
{
    // ---- economy/QEL_PurchaseItemsData.cs

    public ref string Amount => ref Price;
}
