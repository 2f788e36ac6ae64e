using System.Globalization;

namespace Game;

/// <summary>A level of an upgrade: its description and its price.</summary>
public sealed partial class QEL_UpgradeData(string desc, string amout)
{
    public string Description = desc, Price = amout;
}

/// <summary>An item in the shop: an upgrade or a free reward.</summary>
public sealed partial class QEL_PurchaseItemsData
{
    public string ProductTitle = "", ProductDescription = "", DefaultPrice = "", ImageName = "", PriceImageName = "";
    public List<QEL_UpgradeData> Levels = [];

    /// <summary>The number of levels that the player has bought.</summary>
    public int BoughtLevelCount;

    public int ProductType, PurchaseType; // not read by the game itself

    /// <summary>Creates an upgrade.</summary>
    public QEL_PurchaseItemsData(string pTitle, string sImgName, string priceImg, int state, List<QEL_UpgradeData> upgradeData)
    {
        ProductTitle = pTitle;
        ImageName = sImgName;
        PriceImageName = priceImg;
        BoughtLevelCount = state;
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
        ProductType = int.Parse(type, CultureInfo.InvariantCulture);
        PurchaseType = int.Parse(purchaseType, CultureInfo.InvariantCulture);
    }
}
