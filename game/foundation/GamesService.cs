using Engine;

namespace Game;

/// <summary>Access to the games service: sign-in, leaderboards and achievements.</summary>
internal static class GamesService
{
    private static bool wasSignInAttempted;

    /// <summary>
    /// Whether the game sends scores to the service. This begins when the home screen has been open for a second, or when the player opens a leaderboard.
    /// </summary>
    internal static bool IsActivated { get; private set; }

    /// <summary>Begins to use the service. Returns whether the player is signed in.</summary>
    internal static bool ActivateAndCheckSignIn()
    {
        IsActivated = true;
        return IsSignedIn();
    }

    /// <summary>Returns whether the player is signed in. The first call since the start of the game tries to sign the player in.</summary>
    internal static bool IsSignedIn()
    {
        if (!wasSignInAttempted)
        {
            wasSignInAttempted = true;
            SignIn();
        }
        return Services.GamePlatform.IsSignedIn;
    }

    internal static void SignIn()
    {
        if (!IsSignedIn()) Services.GamePlatform.SignIn();
    }

    /// <summary>Opens a leaderboard of the games service. With null, the player can choose one.</summary>
    internal static void ShowLeaderboard(string? leaderboardId) => Services.GamePlatform.ShowLeaderboard(leaderboardId);

    internal static void ShowAchievements() => Services.GamePlatform.ShowAchievements();

    internal static void ReportAchievement(string achievementId, double progressPercent)
    {
        if (IsSignedIn()) Services.GamePlatform.ReportAchievement(achievementId, progressPercent);
    }

    /// <param name="onReported">Called after the report, even if it has failed.</param>
    internal static void ReportScore(string leaderboardId, long score, Action? onReported = null)
    {
        if (IsSignedIn()) Services.GamePlatform.ReportScore(leaderboardId, score, _ => onReported?.Invoke());
    }
}
