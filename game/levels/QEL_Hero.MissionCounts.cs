using Engine;

namespace Game;

// The player's progress in the current mission.
public sealed partial class QEL_Hero
{
    /// <summary>The street on which the run begins.</summary>
    public QEL_ZoneData pQelZoneData = new(StreetMap.HomeStreetIndex, false);

    /// <summary>The player's progress towards the goal, for example the number of collected items or successful jumps.</summary>
    public int nCollectedItemCount;

    /// <summary>How often the hero has kicked or thrown in a challenge, whether or not he has hit anything.</summary>
    public int nNoOfChallengeObjHeroMissed;

    public int nNoOfCollectionObjHeroCrossed, nNoOf_WF_CharCrossed;

    /// <summary>For each kind of item: how many items the hero has collected, and how many he has passed, collected or not.</summary>
    public int[] nCollectedMultipleItemCount = new int[3], nNoOfMulitpleCollObjHeroCrossed = new int[3];

    public int[] nNoOfMultiColObjCrossedUntillTargetAcheived = new int[3];

    /// <summary>The letters of the word that the player has to find.</summary>
    public QEL_CharArray[] pCharArray = [];

    // The time limits of missions, in seconds. The fields below contain the remaining times.
    public double dLiftTime_of_WordFindingMode, dLifeTime_of_BringBackMode;
    public int nTimeLeft_in_WordFindingMode, nTimeLeft_in_BringBackMode;

    /// <summary>The straight-line distance from the start to the lost item.</summary>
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
