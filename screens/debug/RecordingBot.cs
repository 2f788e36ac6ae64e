using Engine;

namespace Game;

/// <summary>
/// A bot that records the objects on the streets, so that tests can compare two runs. Without a robber, two bots with the same seed take the same
/// way, even if they find different objects.
/// </summary>
internal sealed class RecordingBot(PelloranGame game, int seed) : SkilledBot(game)
{
    private readonly SeededRandom random = new(seed);
    private PlacementStep lastPlacementStep;

    /// <summary>
    /// The objects on each recorded street, as a text. A street is recorded when objects have been placed on it, and again when the hero enters it.
    /// </summary>
    public List<string> StreetObjectRecords { get; } = [];

    /// <summary>Records the streets on which objects have just been placed. Must be called after every frame.</summary>
    public void RecordNewObjects()
    {
        PlacementStep previousStep = lastPlacementStep;
        lastPlacementStep = Game.Run.StreetFiller.NextPlacementStep;
        if (lastPlacementStep == previousStep || !Game.Run.IsActive) return; // at the end of a run the streets are cleared

        // The steps begin again when the hero has entered the next street.
        if (lastPlacementStep < previousStep) RecordStreetObjects(HeroPath.CurrentStreetIndex);
        else if (lastPlacementStep == PlacementStep.Done)
        {
            List<int> nextStreetIndices = HeroPath.GetNextStreetIndices(HeroPath.CurrentStreetIndex, HeroPath.IsStreetReversed);
            foreach (int streetIndex in nextStreetIndices) RecordStreetObjects(streetIndex);
        }
    }

    private void RecordStreetObjects(int streetIndex)
    {
        IEnumerable<StreetObject> coins = Game.Run.PlacedObjects.Coins.Where(coin => coin.StreetIndex == streetIndex);
        IEnumerable<string> objectTexts = Game.Run.PlacedObjects.GetObjectsExceptCoins(streetIndex).Concat(coins).Select(static streetObject =>
            FormattableString.Invariant($"{streetObject.Id}@{streetObject.DistanceFromStreetStart:f1}/{streetObject.LaneOffset:f1}"));
        StreetObjectRecords.Add($"street {streetIndex}: " + string.Join(" ", objectTexts.Order(StringComparer.Ordinal)));
    }

    protected override Side ChooseTurnSide()
    {
        if (GoalStreetIndex is not null) return base.ChooseTurnSide();
        int firstSide = random.Next(0, 3);
        return Enumerable.Range(firstSide, 3).Select(static side => StreetMap.Sides[side % 3]).First(side => HeroPath.GetNextStreet(side).Exists);
    }
}
