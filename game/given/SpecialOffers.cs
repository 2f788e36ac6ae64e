namespace Game;

// The state to which the given members of GreetingScreen forward.
internal sealed partial class SpecialOffers
{
    internal ref double EndTime => ref endUnixSeconds;
    internal ref bool HasOffers => ref hasAny;
    internal ref List<int> OfferedModels => ref modelNumbers;
    internal ref List<int> OfferPrices => ref prices;
    internal bool[] SlotFlags => slotHasOffer;
}
