/*
 * Opens the upgrade levels and the durations and factors of the upgrades to other classes by
 * reference, so that they can be overwritten directly.
 */
namespace Game;

// The state to which the given members of other classes forward.
internal sealed partial class Upgrades
{
    internal ref int[] Levels => ref levels;
    internal ref float MagnetSecondsNow => ref magnetSeconds;
    internal ref float DoubleCoinsSecondsNow => ref doubleCoinsSeconds;
    internal ref float TripleCoinsSecondsNow => ref tripleCoinsSeconds;
    internal ref float ShieldSecondsNow => ref shieldSeconds;
    internal ref int Multiplier_Score => ref scoreFactor;
    internal ref float Multiplier_MedPlus => ref smallHealthEnergy;
    internal ref float Multiplier_MedKit => ref healthKitEnergy;
    internal ref float Multiplier_Bottle => ref bottleWeightFactor;
    internal ref float Multiplier_Ball => ref ballWeightFactor;
    /// <summary>
    /// More than a question: for a valid index it calls `TryPayLevel`, so don't use it just to
    /// test. Other indexes give false before the cast.
    /// </summary>
    internal bool canUpgrade(int index) => index >= 0 && index < Upgrade.All.Length && TryPayLevel((UpgradeKind)index);
}
