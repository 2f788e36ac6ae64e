/*
 * Picks tables out of the loaded sections and counts their rows.
 */
namespace Game;

public sealed partial class QEL_FileReading
{
    /// <summary>
    /// Null until tableSections is set. After that, index 3 must exist, or the read throws.
    /// </summary>
    public static string[]? purchaseItemsDatas_store => tableSections?[3];
    public static string[]? purchaseItemsDatas_Deals => tableSections?[4];
    public static int nobjLen => CountRows(data);
    public static int nPurchaseItemsCount_store => CountRows(purchaseItemsDatas_store);
    public static int nPurchaseItemsCount_Deals => CountRows(purchaseItemsDatas_Deals);
    public static int nPurchaseItemsCount_Free => CountRows(purchaseItemsDatas_Free);
}
