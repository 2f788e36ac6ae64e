namespace Game;

/// <summary>Rewards for sharing and for watching videos. The server can change them within the given limits.</summary>
public static partial class QEL_Constants
{
    // ---- Limits for the values from the server: coins, and the minutes or seconds between two rewards

    internal const int MinVideoRewardCoins = 0, MaxVideoRewardCoins = 1000;
    internal const int MinShopVideoCooldownMinutes = 5, MaxShopVideoCooldownMinutes = 43200; // minutes
    internal const int MinCancelledVideoCooldownMinutes = 1, MaxCancelledVideoCooldownMinutes = 60; // minutes
    internal const int MinWhatsAppShareCoins = 0, MaxWhatsAppShareCoins = 1000;
    internal const int MinWhatsAppShareIntervalSeconds = 3600, MaxWhatsAppShareIntervalSeconds = 604800; // seconds
    internal const int MinTwitterShareCoins = 0, MaxTwitterShareCoins = 1000;
    internal const int MinTwitterShareIntervalSeconds = 3600, MaxTwitterShareIntervalSeconds = 604800; // seconds
    internal const int MinMailShareCoins = 0, MaxMailShareCoins = 1000;
    internal const int MinMailShareIntervalSeconds = 3600, MaxMailShareIntervalSeconds = 604800; // seconds
    internal const int MinMessageShareCoins = 0, MaxMessageShareCoins = 1000;
    internal const int MinMessageShareIntervalSeconds = 3600, MaxMessageShareIntervalSeconds = 604800; // seconds
    internal const int MinMoreGamesRewardCoins = 0, MaxMoreGamesRewardCoins = 1000;
    internal const int MinMoreGamesRewardIntervalSeconds = 3600, MaxMoreGamesRewardIntervalSeconds = 604800; // seconds

    // ---- Lives for sharing, and the text of each offer until the shop replaces it

    internal const int FacebookShareLives = 2;
    private const int WhatsAppShareLives = 1;
    internal const int InstagramShareLives = 1;
    private const int MessageShareLives = 1;
    private const int MailShareLives = 1;
    private const int TwitterShareLives = 1;

    internal static string FacebookShareStatusText = $"Get {FacebookShareLives} Lives";
    internal static string WhatsAppShareStatusText = $"Get {WhatsAppShareLives} Lives";
    internal static string InstagramShareStatusText = $"Get {InstagramShareLives} Lives";
    internal static string MessageShareStatusText = $"Get {MessageShareLives} Lives";
    internal static string MailShareStatusText = $"Get {MailShareLives} Lives";
    internal static string TwitterShareStatusText = $"Get {TwitterShareLives} Lives";
}
