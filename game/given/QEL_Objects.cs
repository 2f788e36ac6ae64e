using System.Numerics;

namespace Game;

public sealed partial class QEL_Objects
{
    // ---- placement/QEL_Objects.Ahead.cs

    public void CheckCollisions_Tutorial(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int playerPathID, bool bPickdobj, int missionId) =>
        CheckCollisions_Tutorial(PlayerdistFrmStrtPnt, offset, TravRev, TotPathLength, playerPathID, bPickdobj, missionId);

    // ---- placement/QEL_Objects.cs

    public static float prevObjDist => lastCountedObstacle.Distance;

    public int[] nNoOfStaticObjInEachPath =>
        [.. Enumerable.Range(0, StreetMap.Town.StreetLines.Length).Select(path => staticObj_TotalDetails.Count(site => site.nPathId == path))];

    // These values are the same in every run.
    public int[,] StaticObjIndexBasedProbability => PlainChances(ObjectTable.Current.Rows[..ObjectTable.Current.FixedObjectCount]);
    public int[,] CoinObjIndexBasedProbability => PlainChances([ObjectTable.Current.CoinRow]);

    private static int[,] PlainChances(ObjectTableRow[] rows)
    {
        var chances = new int[QEL_Constants.OBJMAXSIZE, 4];
        for (int i = 0; i < rows.Length; i++) SpawnWeights.FillRow(chances, i, rows[i], rows[i].Weight, rows[i].WeightFactor, rows[i].Weight * rows[i].WeightFactor);
        return chances;
    }
}
