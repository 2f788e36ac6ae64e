namespace Game;

public sealed partial class QEL_FileReading
{
    public static string[]? purchaseItemsDatas_store => sections?[3];
    public static string[]? purchaseItemsDatas_Deals => sections?[4];
    public static int nobjLen => Filled(data);
    public static int nPurchaseItemsCount_store => Filled(purchaseItemsDatas_store);
    public static int nPurchaseItemsCount_Deals => Filled(purchaseItemsDatas_Deals);
    public static int nPurchaseItemsCount_Free => Filled(purchaseItemsDatas_Free);
}
