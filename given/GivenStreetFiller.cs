/*
 * Lets a caller run single steps of a StreetFiller for chosen streets, outside its usual order.
 * The extension methods fetch a context, a coin placer or the current run through Private, which
 * reaches members that aren't accessible here, and then leave the work to the placers of the game.
 * They keep no state of their own.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenStreetFiller
{
    extension(StreetFiller filler)
    {
        internal void PlacePowerUps(List<int> streetIndices) => filler.PowerUps.PlacePowerUps(Private.CreateContext(filler), streetIndices);
        internal char ChooseLetter(string word, bool hasLetterOfWord) =>
            Private.ChooseLetter(filler.Letters, word, hasLetterOfWord, Private.get_Progress(filler).Time);
        internal void OpenSites(List<int> streetIndices) =>
            Private.run(filler).Town.PitsAndBuildingSites.OpenSites(Private.CreateContext(filler), Private.run(filler).SpawnChances, streetIndices);

        internal (bool IsLaneChangeImmediate, bool IsRowRaised) PlaceCoinsAndDescribeRow(List<int> streetIndices, bool areCoinsMissionItems)
        {
            // One coin placer serves the whole list, so the flags returned describe its state
            // after the last street. For an empty list they are the values it was created with.
            CoinPlacer coinPlacer = Private.CreateCoinPlacer(filler, areCoinsMissionItems);
            streetIndices.ForEach(coinPlacer.PlaceCoins);
            return (coinPlacer.IsCoinLaneChangeImmediate, coinPlacer.IsCoinRowRaised);
        }

        internal void PlaceAtMarks(int streetIndex, PatternSlotKind kind)
        {
            PlacementContext context = Private.CreateContext(filler);
            // Item is the one kind with its own placer; other values of kind place power-ups. The
            // item placer gets the filler's own array of refill times, not a copy.
            if (kind == PatternSlotKind.Item) new ItemPlacer(context, Private.run(filler).Mission, Private.lastItemRefillTimeByStreet(filler)).PlaceItemsInPatternSlots(streetIndex);
            else filler.PowerUps.PlacePowerUpsInPatternSlots(context, streetIndex);
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Method)]
        public static extern char ChooseLetter(LetterPlacer owner, string word, bool streetHasLetterOfWord, double currentTime);
        [UnsafeAccessor(Method)] public static extern CoinPlacer CreateCoinPlacer(StreetFiller owner, bool areCoinsMissionItems);
        [UnsafeAccessor(Method)] public static extern PlacementContext CreateContext(StreetFiller owner);
        [UnsafeAccessor(Method)] public static extern RunProgress get_Progress(StreetFiller owner);
        [UnsafeAccessor(Field)] public static extern ref Run run(StreetFiller owner);
        [UnsafeAccessor(Field)] public static extern ref float[] lastItemRefillTimeByStreet(StreetFiller owner);
    }
}
