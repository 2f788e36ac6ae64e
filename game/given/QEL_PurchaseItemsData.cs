namespace Game;

public sealed partial class QEL_PurchaseItemsData
{
    public int ProductType, PurchaseType;
}
