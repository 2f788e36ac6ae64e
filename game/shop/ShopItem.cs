namespace Game;

/// <summary>A level of an upgrade: its description and its price.</summary>
public sealed class UpgradeLevel(string description, string price)
{
    public string Description = description, Price = price;
}

/// <summary>An item in the shop: an upgrade or a free reward.</summary>
public sealed class ShopItem
{
    public string ProductTitle = "", ProductDescription = "", DefaultPrice = "", ImageName = "", CurrencyImageName = "";
    public List<UpgradeLevel> Levels = [];

    /// <summary>The level of an upgrade that isn't in the shop. Only programs that use the given names (given/) create such items.</summary>
    internal int LevelOutsideShop;

    internal ShopItem() { }

    /// <summary>Creates an upgrade. For programs that use the given names (given/), because a constructor can't be added from outside.</summary>
    public ShopItem(string pTitle, string sImgName, string priceImg, int state, List<UpgradeLevel> upgradeData) =>
        (ProductTitle, ImageName, CurrencyImageName, LevelOutsideShop, Levels) = (pTitle, sImgName, priceImg, state, upgradeData);

    /// <summary>
    /// Creates a free reward from its row in `content/Info/objDetails.txt`, also for programs that use the given names. The two first and the two last
    /// columns aren't used.
    /// </summary>
    public ShopItem(string id, string group, string title, string description, string price, string image, string type, string purchaseType) =>
        (ProductTitle, ProductDescription, DefaultPrice, ImageName) = (title, description, price, image);
}
