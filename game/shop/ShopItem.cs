namespace Game;

/// <summary>A level of an upgrade: its description and its price.</summary>
public sealed class UpgradeLevel(string description, string price)
{
    public string Description = description, Price = price;
}

/// <summary>An item in the shop: an upgrade or a free reward.</summary>
public sealed partial class ShopItem
{
    public string ProductTitle = "", ProductDescription = "", DefaultPrice = "", ImageName = "", CurrencyImageName = "";
    public List<UpgradeLevel> Levels = [];

    internal ShopItem() { }

    /// <summary>
    /// Creates a free reward from its row in `content/Info/objDetails.txt`, also for programs that use the given names. The two first and the two last
    /// columns aren't used.
    /// </summary>
    public ShopItem(string id, string group, string title, string description, string price, string image, string type, string purchaseType) =>
        (ProductTitle, ProductDescription, DefaultPrice, ImageName) = (title, description, price, image);
}
