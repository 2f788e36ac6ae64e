namespace Game;

/// <summary>A level of an upgrade: its description and its price.</summary>
public sealed partial class QEL_UpgradeData(string description, string price)
{
    public string Description = description, Price = price;
}

/// <summary>An item in the shop: an upgrade or a free reward.</summary>
public sealed partial class QEL_PurchaseItemsData
{
    public string ProductTitle = "", ProductDescription = "", DefaultPrice = "", ImageName = "", PriceImageName = "";
    public List<QEL_UpgradeData> Levels = [];

    /// <summary>The number of levels that the player has bought.</summary>
    public int BoughtLevelCount;
}
