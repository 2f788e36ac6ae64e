using Engine;

namespace Game;

/// <summary>
/// Somebody whose way doesn't depend on what lies on it: two with the same number turn the same corners. Only a robber makes
/// him follow. He notes what he meets, street by street.
/// </summary>
internal sealed class Stroller(QEL_Hero hero, int number) : GoodPlayer(hero)
{
    private readonly Dice dice = new(number);
    private int placed;

    /// <summary>All that lies on a street: once it has been laid there, and once more when he comes.</summary>
    public List<string> Met { get; } = [];

    /// <summary>To be called after every frame.</summary>
    public void Look()
    {
        int before = placed;
        placed = Hero.PartialObjPlacement_curStep;
        if (placed == before || QEL_Hero.bGameOver || !QEL_Hero.RunActive) return; // at the end the streets are cleared

        if (placed < before) note(Path.currentPathIndex);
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
