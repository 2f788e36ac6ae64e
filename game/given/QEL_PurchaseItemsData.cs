/*
 * Describes an item as an upgrade with levels or as a free reward read from text columns. Each
 * constructor fills the fields for its kind and doesn't touch the others.
 */
using System.Globalization;

namespace Game;

public partial class QEL_PurchaseItemsData
{
    public int ProductType, PurchaseType;

    internal QEL_PurchaseItemsData() { }

    /// <summary>Creates an upgrade.</summary>
    public QEL_PurchaseItemsData(string pTitle, string sImgName, string priceImg, int state, List<QEL_UpgradeData> upgradeData)
    {
        ProductTitle = pTitle;
        ImageName = sImgName;
        PriceImageName = priceImg;
        BoughtLevelCount = state;
        // Keeps the caller's list itself and not a copy, so levels added to it later appear in
        // this item too.
        Levels = upgradeData;
    }

    /// <summary>Creates a free reward from its row in `content/Info/objDetails.txt`. The first two columns aren't used.</summary>
    public QEL_PurchaseItemsData(
        string id, string group, string title, string description, string price, string image, string type, string purchaseType)
    {
        ProductTitle = title;
        ProductDescription = description;
        DefaultPrice = price;
        ImageName = image;
        // Throws if the column isn't a whole number, so a malformed row fails while the item is
        // created.
        ProductType = int.Parse(type, CultureInfo.InvariantCulture);
        PurchaseType = int.Parse(purchaseType, CultureInfo.InvariantCulture);
    }

    // ---- economy/QEL_PurchaseItemsData.cs

    public ref string priceNotationImg => ref PriceImageName;
    public ref List<QEL_UpgradeData> pQEL_UpgradeData => ref Levels;
    public ref int nCurUpgradeState => ref BoughtLevelCount;
}
