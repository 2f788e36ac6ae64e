namespace Game;

/// <summary>The characters that are cheaper for some time. The server defines them, and characters that the player owns are left out.</summary>
internal sealed class SpecialOffers(RemoteSettings remoteSettings)
{
    // The model numbers of the characters, and their reduced prices in the same order.
    private List<int> characterModelNumbers = [], reducedPrices = [];

    // For each slot of the dialog with characters: whether a character that can appear there has a special offer.
    private readonly bool[] hasOfferBySlotIndex = new bool[GreetingScreen.CharacterSlotCount];

    /// <summary>Whether there were special offers at the last update. They may have ended since then.</summary>
    public bool HadOffersAtLastUpdate { get; private set; }

    /// <summary>Whether there is a special offer that hasn't ended.</summary>
    public bool HasActiveOffers => HadOffersAtLastUpdate && OfferEndUnixSeconds > CurrentTime.GetUnixSeconds();

    /// <summary>The time at which the special offers end, in seconds since 1970.</summary>
    public double OfferEndUnixSeconds { get; private set; }

    /// <summary>The model numbers of the characters with a special offer.</summary>
    public IReadOnlyList<int> CharacterModelNumbers => characterModelNumbers;

    /// <summary>The reduced prices, in the order of <see cref="CharacterModelNumbers"/>.</summary>
    public IReadOnlyList<int> ReducedPrices => reducedPrices;

    public bool HasOfferInSlot(int slotIndex) => hasOfferBySlotIndex[slotIndex];

    /// <summary>Applies the newest settings from the server.</summary>
    public void Update()
    {
        string offersText = remoteSettings.GetText("offer_avatars");
        if (!offersText.Contains(',')) return;

        CharacterOffers offers = CharacterOffers.Parse(offersText, OwnedCharacters.GetStoredList(), CurrentTime.GetUnixSeconds());
        OfferEndUnixSeconds = offers.EndUnixSeconds;
        characterModelNumbers = [.. offers.Offers.Select(static offer => offer.ModelNumber)];
        reducedPrices = [.. offers.Offers.Select(static offer => offer.OfferPrice)];
        HadOffersAtLastUpdate = offers.Offers.Count > 0;
        hasOfferBySlotIndex[0] = offers.Offers.Any(static offer => offer.CharacterIndex <= 4);
        hasOfferBySlotIndex[1] = offers.Offers.Any(static offer => offer.CharacterIndex is > 4 and <= 8);
        hasOfferBySlotIndex[2] = offers.Offers.Any(static offer => offer.CharacterIndex > 8);
    }

    /// <summary>Returns the time until the special offers end as a text for the player.</summary>
    /// <param name="daysTemplate">The text for more than a day. It contains the placeholder "99" for the number of days.</param>
    public string FormatTimeLeft(string daysTemplate) =>
        RemainingTime.FormatAsDaysOrHours(OfferEndUnixSeconds - CurrentTime.GetUnixSeconds(), daysTemplate);
}
