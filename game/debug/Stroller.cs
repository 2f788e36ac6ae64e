using Engine;

namespace Game;

/// <summary>
/// A bot whose way doesn't depend on the objects on the streets: two bots with the same number take the
/// same turns. Only a robber makes it follow him. It records the objects that it meets, street by street.
/// </summary>
internal sealed class Stroller(QEL_Hero hero, int number) : GoodPlayer(hero)
{
    private readonly Dice dice = new(number);
    private int placed;

    /// <summary>The objects on each street. A street is recorded after it has been filled, and again when the hero enters it.</summary>
    public List<string> Met { get; } = [];

    /// <summary>Must be called after every frame.</summary>
    public void Look()
    {
        int placedBefore = placed;
        placed = Hero.PartialObjPlacement_curStep;
        if (placed == placedBefore || QEL_Hero.bGameOver || !QEL_Hero.RunActive) return; // at the end of a run the streets are cleared

        if (placed < placedBefore) note(Path.currentPathIndex);
        else if (placed == QEL_Constants.PartialObjPlacement_MaxStep)
            foreach (int street in Path.findAdjPathFrObjPlacing(Path.currentPathIndex, Path.bTraverseReverse)) note(street);
    }

    private void note(int street)
    {
        IEnumerable<QEL_ObjInfo> things = Path.pObj.On(street).Concat(Path.pObj.pCoinDatas.Where(coin => coin.nPathId == street));
        Met.Add($"street {street}: " + string.Join(" ", things.Select(static thing => FormattableString.Invariant($"{thing.objID}@{thing.fDistFrmStrtPnt:f1}/{thing.fOffset:f1}")).Order(StringComparer.Ordinal)));
    }

    protected override int Side()
    {
        if (Goal is not null) return base.Side();
        int drawn = dice.Next(0, 3);
        return Enumerable.Range(drawn, 3).Select(static side => side % 3).First(side => StreetMap.Town.After(Path.currentPathIndex, Path.bTraverseReverse, side).Exists);
    }
}
