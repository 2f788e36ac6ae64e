using Engine;

namespace Game;

// What the hero has done for his mission so far.
public sealed partial class QEL_Hero
{
    /// <summary>The street where the run begins.</summary>
    public QEL_ZoneData pQelZoneData = new(StreetMap.HomeStreet, false);

    /// <summary>Actions that succeeded, and items or coins of a collection.</summary>
    public int nCollectedItemCount;

    public int nNoOfCollectionObjHeroCrossed, nNoOfChallengeObjHeroMissed, nNoOf_WF_CharCrossed;

    /// <summary>The same where several kinds are collected, a place for each kind.</summary>
    public int[] nCollectedMultipleItemCount = new int[3], nNoOfMulitpleCollObjHeroCrossed = new int[3];

    public int[] nNoOfMultiColObjCrossedUntillTargetAcheived = new int[3];

    /// <summary>The letters of the word that is looked for.</summary>
    public QEL_CharArray[] pCharArray = [];

    // Seconds: what a mission allows, and what is left.
    public double dLiftTime_of_WordFindingMode, dLifeTime_of_BringBackMode;
    public int nTimeLeft_in_WordFindingMode, nTimeLeft_in_BringBackMode;

    /// <summary>From the start to what is to be brought back.</summary>
    public float BB_TarAbsDistfrmStrt;

    public SceneObject? BB_CollectionItemGlow;

    private void clearMissionCounts()
    {
        nCollectedItemCount = nNoOfCollectionObjHeroCrossed = nNoOfChallengeObjHeroMissed = nNoOf_WF_CharCrossed = 0;
        (nCollectedMultipleItemCount, nNoOfMulitpleCollObjHeroCrossed) = (new int[3], new int[3]);
        nNoOfMultiColObjCrossedUntillTargetAcheived = new int[3];
    }
}
