using System.Globalization;

namespace Game;

/// <summary>One level of an upgrade: what it does, and its price.</summary>
public sealed class QEL_UpgradeData(string desc, string amout)
{
    public string Description = desc, Amount = amout;
}

/// <summary>One thing in the shop: an upgrade, or a free reward.</summary>
public sealed class QEL_PurchaseItemsData
{
    public string ProductTitle = "", ProductDescription = "", DefaultPrice = "", ImageName = "", priceNotationImg = "";
    public List<QEL_UpgradeData> pQEL_UpgradeData = [];

    /// <summary>How many levels are bought.</summary>
    public int nCurUpgradeState;

    public int ProductType, PurchaseType; // the game itself doesn't read them

    public QEL_PurchaseItemsData(string pTitle, string sImgName, string priceImg, int state, List<QEL_UpgradeData> upgradeData) =>
        (ProductTitle, ImageName, priceNotationImg, nCurUpgradeState, pQEL_UpgradeData) = (pTitle, sImgName, priceImg, state, upgradeData);

    /// <summary>A row of the free rewards; its first two columns say nothing.</summary>
    public QEL_PurchaseItemsData(
        string id, string group, string title, string description, string price, string image, string type, string purchaseType)
    {
        (ProductTitle, ProductDescription, DefaultPrice, ImageName) = (title, description, price, image);
        (ProductType, PurchaseType) = (int.Parse(type, CultureInfo.InvariantCulture), int.Parse(purchaseType, CultureInfo.InvariantCulture));
    }
}
