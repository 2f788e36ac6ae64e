/*
 * Exposes the points, stars and coins of a run by reference, and raises the previous best score to
 * the one from the cloud if that is higher.
 */
namespace Game;

// The state and the methods to which the given members of Hero and Constants forward.
internal sealed partial class RunScore
{
    internal ref int CurrentPoints => ref points;
    internal ref int CurrentStarCount => ref starCount;
    internal ref int CurrentCoinCount => ref coinCount;
    internal ref int PendingCoinPoints => ref pendingCoinPoints;
    internal ref string CurrentDisplayedPoints => ref displayedPoints;
    internal ref float LastDisplayTime => ref lastDisplayTime;
    internal ref float DisplayIntervalSeconds => ref displayIntervalSeconds;
    internal ref int PreviousBestScore => ref previousBestScore;
    internal void UnlockAchievementsForStars(int previousStarCount, int newStarCount) => UnlockStarAchievements(previousStarCount, newStarCount);

    partial void ApplyImportedScore()
    {
        // The check keeps the lookup to levels with a saved score. With a count of 10, level index
        // 9 is looked up and 10 is not.
        int levelIndex = hero.LevelIndex;
        if (levelIndex < CloudData.nHighScoreSavedMsnCount) previousBestScore = Math.Max(previousBestScore, CloudData.LevelHighScoreReturn(levelIndex));
    }
}
