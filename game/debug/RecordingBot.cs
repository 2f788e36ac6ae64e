using Engine;

namespace Game;

/// <summary>
/// A bot that records which objects it finds on the streets. Tests compare the records of two bots. Two bots with the same number take the same
/// way, whatever lies on the streets, except that they follow a robber.
/// </summary>
internal sealed class RecordingBot(QEL_Hero hero, int number) : SkilledBot(hero)
{
    private readonly SeededRandom dice = new(number);
    private int lastPlacementStep;

    /// <summary>
    /// One text for each recorded street, with its objects. A street is recorded after objects have been placed on it, and again when the hero enters it.
    /// </summary>
    public List<string> Records { get; } = [];

    /// <summary>Must be called after every frame.</summary>
    public void Record()
    {
        int placedBefore = lastPlacementStep;
        lastPlacementStep = Hero.PartialObjPlacement_curStep;
        if (lastPlacementStep == placedBefore || QEL_Hero.bGameOver || !QEL_Hero.IsRunActive) return; // at the end of a run the streets are cleared

        if (lastPlacementStep < placedBefore) recordStreet(Path.currentPathIndex);
        else if (lastPlacementStep == QEL_Constants.PartialObjPlacement_MaxStep)
            foreach (int street in Path.findAdjPathFrObjPlacing(Path.currentPathIndex, Path.bTraverseReverse)) recordStreet(street);
    }

    private void recordStreet(int street)
    {
        IEnumerable<QEL_ObjInfo> things = Path.pObj.GetObjects(street).Concat(Path.pObj.pCoinDatas.Where(coin => coin.nPathId == street));
        Records.Add($"street {street}: " + string.Join(" ", things.Select(static thing => FormattableString.Invariant($"{thing.objID}@{thing.fDistFrmStrtPnt:f1}/{thing.fOffset:f1}")).Order(StringComparer.Ordinal)));
    }

    protected override int ChooseSide()
    {
        if (GoalStreet is not null) return base.ChooseSide();
        int drawn = dice.Next(0, 3);
        return Enumerable.Range(drawn, 3).Select(static side => side % 3).First(side => StreetMap.Town.GetNextStreet(Path.currentPathIndex, Path.bTraverseReverse, side).Exists);
    }
}
