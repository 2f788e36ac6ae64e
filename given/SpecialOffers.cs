using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenSpecialOffers
{
    extension(SpecialOffers offers)
    {
        internal ref double EndTime => ref Private.EndUnixSeconds(offers);
        internal ref bool HasOffers => ref Private.HasAny(offers);
        internal ref List<int> OfferedModels => ref Private.modelNumbers(offers);
        internal ref List<int> OfferPrices => ref Private.prices(offers);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<EndUnixSeconds>k__BackingField")] public static extern ref double EndUnixSeconds(SpecialOffers owner);
        [UnsafeAccessor(Field, Name = "<HasAny>k__BackingField")] public static extern ref bool HasAny(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> modelNumbers(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> prices(SpecialOffers owner);
    }
}
