using Engine;

namespace Game;

// What the player has achieved in a mission so far.
public sealed partial class QEL_Hero
{
    /// <summary>The street on which the run begins.</summary>
    public QEL_ZoneData pQelZoneData = new(StreetMap.HomeStreetIndex, false);

    /// <summary>The player's progress towards the goal: the number of successful jumps, slides or hits, or of collected items or coins.</summary>
    public int nCollectedItemCount;

    public int nNoOfCollectionObjHeroCrossed, nNoOfChallengeObjHeroMissed, nNoOf_WF_CharCrossed;

    /// <summary>The numbers of collected and of missed items in missions with several kinds of items. Each kind has one element.</summary>
    public int[] nCollectedMultipleItemCount = new int[3], nNoOfMulitpleCollObjHeroCrossed = new int[3];

    public int[] nNoOfMultiColObjCrossedUntillTargetAcheived = new int[3];

    /// <summary>The letters of the word that the player has to find.</summary>
    public QEL_CharArray[] pCharArray = [];

    // The time limits of missions, and below them the remaining times, in seconds.
    public double dLiftTime_of_WordFindingMode, dLifeTime_of_BringBackMode;
    public int nTimeLeft_in_WordFindingMode, nTimeLeft_in_BringBackMode;

    /// <summary>The distance from the start to the item that has to be brought back, in a straight line.</summary>
    public float BB_TarAbsDistfrmStrt;

    public SceneObject? BB_CollectionItemGlow;

    private void ResetMissionCounts()
    {
        nCollectedItemCount = nNoOfCollectionObjHeroCrossed = nNoOfChallengeObjHeroMissed = nNoOf_WF_CharCrossed = 0;
        nCollectedMultipleItemCount = new int[3];
        nNoOfMulitpleCollObjHeroCrossed = new int[3];
        nNoOfMultiColObjCrossedUntillTargetAcheived = new int[3];
    }
}
