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
}
