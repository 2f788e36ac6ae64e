using Engine;
using Wire;

namespace Game;

/// <summary>Access to the games service: sign-in, leaderboards and achievements.</summary>
public sealed partial class GamesService
{
    private static GamesService? instance;

    internal static GamesService GetInstance()
    {
        if (instance is not null) return instance;
        instance = new();
        instance.SignIn();
        return instance;
    }

    internal bool IsSignedIn() => Services.GamePlatform.IsSignedIn;

    internal void SignIn()
    {
        if (!IsSignedIn()) Services.GamePlatform.SignIn();
    }

    /// <summary>Opens the sign-in dialog if the player isn't signed in yet. Returns false if that fails because there is no network.</summary>
    internal static bool TrySignIn()
    {
        Screens.GamesService ??= GetInstance();
        if (Screens.GamesService.IsSignedIn()) return true;
        if (!Screens.CheckOnline()) return false;
        AdvertRules.OnOtherProgramOpened(); // the player leaves the game only to sign in, and should see no advert when he returns
        Screens.GamesService.SignIn();
        return true;
    }

    internal static void OpenAchievements()
    {
        if (TrySignIn()) Screens.GamesService.ShowAchievements();
    }

    internal static void OpenLeaderboards()
    {
        if (TrySignIn()) Screens.GamesService.ShowLeaderboard(null);
    }

    /// <summary>Opens a leaderboard of the games service. With null, the player can choose one.</summary>
    internal void ShowLeaderboard(string? leaderboardId) => Services.GamePlatform.ShowLeaderboard(leaderboardId);

    internal void ShowAchievements() => Services.GamePlatform.ShowAchievements();

    internal void ReportAchievement(string achievementId, double progress)
    {
        if (IsSignedIn()) Services.GamePlatform.ReportAchievement(achievementId, progress);
    }

    internal void ReportScore(string leaderboardId, long score)
    {
        if (!IsSignedIn()) return;
        Services.GamePlatform.ReportScore(leaderboardId, score, _ =>
        {
            if (leaderboardId != LeaderboardIds.Race) return;
            // Show the new score at once, even if the report has failed, because the leaderboard needs a while to change.
            OwnLeaderboardEntry.Score = score;
            GlobalRaceLeaderboard.Load();
        });
    }
}
