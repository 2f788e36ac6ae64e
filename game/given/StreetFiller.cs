namespace Game;

// The state and the steps to which the given members of RunnerPath, Hero and Constants forward.
internal sealed partial class StreetFiller
{
    internal RegularObjectPlacer RegularObjectPlacer => regularObjectPlacer;
    internal ref float[] LastRefillTimeByStreet => ref lastRefillTimeByStreet;
    internal ref List<int> StreetsAhead => ref streetsAhead;
    internal ref PlacementStep Step => ref nextStep;
    internal ref float StepDistance => ref distanceBetweenSteps;
    internal double GameTime => Progress.GameTime;

    internal ObstacleChoice Obstacles => ObstacleChoice;
    internal PatternChoice Patterns => PatternChoice;
    internal void PlacePatternObjects() => PatternPlacer.PlaceObjects();
    internal void PlaceRegularObjects(List<int> streetIndices) => PlaceObstacles(streetIndices);
    internal void PlaceItems(List<int> streetIndices) => PlaceMissionItems(streetIndices);
    internal void PlaceWordLetters(List<int> streetIndices) => PlaceLetters(streetIndices);
    internal void PlacePowerUps(List<int> streetIndices) => PowerUps.PlacePowerUps(CreateContext(), streetIndices);
    internal char ChooseLetter(string word, bool hasLetterOfWord) => Letters.Choose(word, hasLetterOfWord, GameTime);
    internal void OpenSites(List<int> streetIndices) => hero.Sites.OpenSites(CreateContext(), streetIndices);
    internal void SynchronizeRandom() => SynchronizeRandomNumbers();
    internal void RemoveExpired(List<StreetObject> streetObjects) => RemoveExpiredObjects(streetObjects);
    internal void RemoveDistant(List<StreetObject> streetObjects) => RemoveDistantObjects(streetObjects);

    internal (bool IsLaneChangeImmediate, bool IsRowRaised) PlaceCoinsAndDescribeRow(List<int> streetIndices, bool areCoinsMissionItems)
    {
        CoinPlacer coinPlacer = CreateCoinPlacer(areCoinsMissionItems);
        streetIndices.ForEach(coinPlacer.PlaceCoins);
        return (coinPlacer.IsLaneChangeImmediate, coinPlacer.IsRowRaised);
    }

    internal void PlaceAtMarks(int streetIndex, PatternMark kind)
    {
        PlacementContext context = CreateContext();
        if (kind == PatternMark.Item) new ItemPlacer(context, hero.Mission, lastRefillTimeByStreet).PlaceItemsAtPatternMarks(streetIndex);
        else PowerUps.PlacePowerUpsAtMarks(context, streetIndex);
    }
}
