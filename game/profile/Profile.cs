namespace Game;

/// <summary>What belongs to the player: his progress, possessions and settings. The <see cref="Wallet"/> contains his coins, keys and lives.</summary>
internal sealed class Profile
{
    /// <summary>Loads everything except for the chosen name, which the panels need earlier.</summary>
    internal void Load()
    {
        Records.Load();
        Settings.Load();
        UnlockedFeatures.Load();
        NickName.LoadDefaultName();
        WheelSpins.Load();
    }

    internal PlayerSettings Settings { get; } = new();
    internal NickName NickName { get; } = new();

    // ---- The player's progress and possessions

    internal PlayerRecords Records { get; } = new();
    internal MapProgress MapProgress { get; } = new();
    internal UnlockedFeatures UnlockedFeatures => field ??= new(MapProgress);
    internal OwnedCharacters OwnedCharacters { get; } = new();
    internal OwnedUpgrades OwnedUpgrades { get; } = new();
    internal AchievementAnnouncements AchievementAnnouncements { get; } = new();
    internal WheelSpins WheelSpins { get; } = new();
    internal UnpaidWheelPrize UnpaidWheelPrize { get; } = new();
}
