using System.Globalization;

namespace Game;

public partial class ShopItem
{
    public int ProductType, PurchaseType;

    internal ShopItem() { }

    /// <summary>Creates an upgrade.</summary>
    public ShopItem(string pTitle, string sImgName, string priceImg, int state, List<UpgradeLevel> upgradeData)
    {
        ProductTitle = pTitle;
        ImageName = sImgName;
        PriceImageName = priceImg;
        BoughtLevelCount = state;
        Levels = upgradeData;
    }

    /// <summary>Creates a free reward from its row in `content/Info/objDetails.txt`. The first two columns aren't used.</summary>
    public ShopItem(
        string id, string group, string title, string description, string price, string image, string type, string purchaseType)
    {
        ProductTitle = title;
        ProductDescription = description;
        DefaultPrice = price;
        ImageName = image;
        ProductType = int.Parse(type, CultureInfo.InvariantCulture);
        PurchaseType = int.Parse(purchaseType, CultureInfo.InvariantCulture);
    }

    // ---- economy/ShopItem.cs

    public ref string priceNotationImg => ref PriceImageName;
    public ref List<UpgradeLevel> pQEL_UpgradeData => ref Levels;
    public ref int nCurUpgradeState => ref BoughtLevelCount;
}
