using Engine;

namespace Game;

// The player's progress in the current mission.
public sealed partial class Hero
{
    /// <summary>The player's progress towards the goal, for example the number of collected items or successful jumps.</summary>
    public int DoneCount;

    /// <summary>How often the hero has kicked or thrown in a challenge, whether or not he has hit anything.</summary>
    public int AttemptCount;

    public int PassedCount, PassedLetterCount;

    internal static float MissableItemFraction = 0.2f, MissableObstacleFraction = 0.5f;

    /// <summary>For each kind of item: how many items the hero has collected, and how many he has passed, collected or not.</summary>
    public int[] DoneCountsByKind = new int[3], PassedCountsByKind = new int[3];

    public int[] PassedCountsUntilTarget = new int[3];

    /// <summary>The letters of the word that the player has to find.</summary>
    public WordLetter[] Letters = [];

    // The time limits of missions, in seconds. The fields below contain the remaining times.
    public double WordLimitSeconds, BringBackLimitSeconds;
    public int WordSecondsLeft, BringBackSecondsLeft;
    internal int CatchSecondsLeft => (int)Math.Max(RunStartTime - Clock.SceneTime + Mission.Target, 0);

    /// <summary>The straight-line distance from the start to the lost item.</summary>
    public float BringBackItemDistance;

    private SceneObject? bringBackItemGlow;

    internal void TakeItemToBringBack()
    {
        IsCarryingBringBackItem = true;
        bringBackItemGlow?.Destroy();
        GameView.BringBackDisplay.ShowSpeech();
    }

    private void ResetMissionCounts()
    {
        DoneCount = PassedCount = AttemptCount = PassedLetterCount = 0;
        DoneCountsByKind = new int[3];
        PassedCountsByKind = new int[3];
        PassedCountsUntilTarget = new int[3];
    }
}
