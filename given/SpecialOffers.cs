/*
 * Gives the game assembly direct read and write access to private state of SpecialOffers. Each
 * extension property returns a ref that an UnsafeAccessor method in Private gets from the
 * instance, so an assignment changes the object itself and runs no setter.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenSpecialOffers
{
    extension(SpecialOffers offers)
    {
        internal ref double EndTime => ref Private.OfferEndUnixSeconds(offers);
        internal ref bool HasOffers => ref Private.HadOffersAtLastUpdate(offers);
        internal ref List<int> OfferedModels => ref Private.characterModelNumbers(offers);
        internal ref List<int> OfferPrices => ref Private.reducedPrices(offers);
    }

    private static class Private
    {
        /// <summary>
        /// The field behind an auto-property has a name that isn't a valid C# identifier, so it is
        /// passed as a string. If the property is renamed, this still compiles and fails only when
        /// called.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<OfferEndUnixSeconds>k__BackingField")] public static extern ref double OfferEndUnixSeconds(SpecialOffers owner);
        [UnsafeAccessor(Field, Name = "<HadOffersAtLastUpdate>k__BackingField")] public static extern ref bool HadOffersAtLastUpdate(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> characterModelNumbers(SpecialOffers owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> reducedPrices(SpecialOffers owner);
    }
}
