using Engine;

namespace Game;

/// <summary>
/// A bot that records which objects it finds on the streets. Tests compare the records of two bots. Two bots with the same number take the same
/// way, whatever lies on the streets, except that they follow a robber.
/// </summary>
internal sealed class RecordingBot(QEL_Hero hero, int number) : SkilledBot(hero)
{
    private readonly SeededRandom random = new(number);
    private int lastPlacementStep;

    /// <summary>
    /// One text for each recorded street, with its objects. A street is recorded after objects have been placed on it, and again when the hero enters it.
    /// </summary>
    public List<string> StreetRecords { get; } = [];

    /// <summary>Must be called after every frame.</summary>
    public void RecordNewObjects()
    {
        int previousStep = lastPlacementStep;
        lastPlacementStep = Hero.PartialObjPlacement_curStep;
        if (lastPlacementStep == previousStep || QEL_Hero.bGameOver || !QEL_Hero.IsRunActive) return; // at the end of a run the streets are cleared

        if (lastPlacementStep < previousStep) RecordStreet(HeroPath.currentPathIndex);
        else if (lastPlacementStep == QEL_Constants.PartialObjPlacement_MaxStep)
            foreach (int streetIndex in HeroPath.findAdjPathFrObjPlacing(HeroPath.currentPathIndex, HeroPath.bTraverseReverse)) RecordStreet(streetIndex);
    }

    private void RecordStreet(int streetIndex)
    {
        IEnumerable<QEL_ObjInfo> streetObjects = HeroPath.pObj.GetObjectsOnStreet(streetIndex).Concat(HeroPath.pObj.pCoinDatas.Where(coin => coin.nPathId == streetIndex));
        StreetRecords.Add($"street {streetIndex}: " + string.Join(" ", streetObjects.Select(static thing => FormattableString.Invariant($"{thing.objID}@{thing.fDistFrmStrtPnt:f1}/{thing.fOffset:f1}")).Order(StringComparer.Ordinal)));
    }

    protected override int ChooseSide()
    {
        if (GoalStreetIndex is not null) return base.ChooseSide();
        int firstSide = random.Next(0, 3);
        return Enumerable.Range(firstSide, 3).Select(static side => side % 3).First(side => StreetMap.Town.GetNextStreet(HeroPath.currentPathIndex, HeroPath.bTraverseReverse, side).Exists);
    }
}
