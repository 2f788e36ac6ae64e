namespace Game;

public sealed partial class QEL_FileReading
{
#nullable disable annotations
    public static string[] purchaseItemsDatas_store, purchaseItemsDatas_Deals;
    public static int nPurchaseItemsCount_store, nPurchaseItemsCount_Deals;
#nullable restore annotations
}
