namespace Game;

public sealed partial class Hero
{
    /// <summary>Returns the factor for the hero's speed in a level that the player plays for the first time.</summary>
    private float GetSpeedFactorForNewLevel(int levelIndex) =>
        levelIndex < Lesson.Count && !IsInDailyChallenge
            ? MissionSpeedFactor
            : MissionSpeed.GetNextSpeedFactor(FindStoredLevel(levelIndex - 1), FindStoredLevel(levelIndex - 2));

    /// <summary>Returns the factor for the hero's speed in a level that the player has failed before.</summary>
    private float GetSpeedFactorAfterFailures(int retryCount, float curFactor) => MissionSpeed.GetFactorAfterFailures(retryCount, curFactor);
}
