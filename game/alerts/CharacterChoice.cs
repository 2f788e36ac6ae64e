namespace Game;

/// <summary>Who stands in one of the three places of the card: one of four neighbours in the menu's ring, the dearer the further right.</summary>
internal readonly record struct CharacterChoice(int Model, int Price, bool Owned)
{
    private const int Neighbours = 4;

    /// <summary>Someone on offer before all others, then someone the player doesn't have, then one of his own.</summary>
    /// <param name="slot">0 to 2, from the left.</param>
    /// <param name="owned">"1~0~0~…" by model.</param>
    /// <param name="offered">The models on offer, and beside them their prices.</param>
    /// <param name="prices">What each of those costs now.</param>
    internal static CharacterChoice For(int slot, string owned, List<int> offered, List<int> prices, Draw draw)
    {
        int[] his = Wardrobe.Read(owned);
        int[] places = [.. Enumerable.Range(slot * Neighbours + 1, Neighbours)];
        int[] open = [.. places.Where(place => his[place] == 0).Select(static place => Wardrobe.Order[place])];
        int[] onOffer = [.. offered.Where(open.Contains)];

        if (onOffer.Length > 0)
        {
            int model = onOffer[draw(0, onOffer.Length)];
            return new(model, prices[offered.IndexOf(model)], false);
        }
        int[] choice = open.Length > 0 ? open : [.. places.Select(static place => Wardrobe.Order[place])];
        int drawn = choice[draw(0, choice.Length)];
        return new(drawn, CharacterPrices.Usual[drawn], open.Length == 0);
    }
}
