using Engine;
using Wire;

namespace Game;

/// <summary>Access to the games service: sign-in, leaderboards and achievements.</summary>
internal static partial class GamesService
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

    /// <summary>Opens the sign-in dialog if the player isn't signed in yet. Returns false if that fails because there is no network.</summary>
    internal static bool TrySignIn()
    {
        if (ActivateAndCheckSignIn()) return true;
        if (!PelloranGame.Current.Screens.CheckOnlineOrShowDialog()) return false;
        AdvertRules.OnOtherProgramOpened(); // the player leaves the game only to sign in, and should see no advert when he returns
        SignIn();
        return true;
    }

    internal static void OpenAchievements()
    {
        if (TrySignIn()) ShowAchievements();
    }

    internal static void OpenLeaderboards()
    {
        if (TrySignIn()) ShowLeaderboard(null);
    }

    /// <summary>Opens a leaderboard of the games service. With null, the player can choose one.</summary>
    internal static void ShowLeaderboard(string? leaderboardId) => Services.GamePlatform.ShowLeaderboard(leaderboardId);

    internal static void ShowAchievements() => Services.GamePlatform.ShowAchievements();

    internal static void ReportAchievement(string achievementId, double progressPercent)
    {
        if (IsSignedIn()) Services.GamePlatform.ReportAchievement(achievementId, progressPercent);
    }

    internal static void ReportScore(string leaderboardId, long score)
    {
        if (!IsSignedIn()) return;
        Services.GamePlatform.ReportScore(leaderboardId, score, _ =>
        {
            if (leaderboardId != LeaderboardIds.Race) return;
            // Show the new score at once, even if the report has failed, because the leaderboard needs a while to change.
            OwnLeaderboardEntry.Score = score;
            LoadLeaderboardPlayers(leaderboardId);
        });
    }
}
