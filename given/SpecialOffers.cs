using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenSpecialOffers
{
    extension(SpecialOffers offers)
    {
        internal ref double EndTime => ref Private.endUnixSeconds(offers);
        internal ref bool HasOffers => ref Private.hasAny(offers);
        internal ref List<int> OfferedModels => ref Private.modelNumbers(offers);
        internal ref List<int> OfferPrices => ref Private.prices(offers);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref double endUnixSeconds(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasAny(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> modelNumbers(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> prices(SpecialOffers owner);
    }
}
