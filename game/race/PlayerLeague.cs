namespace Game;

/// <summary>The player's progress in the leagues of the races: league, level, points, rewards, and the entry fee of the league.</summary>
public sealed partial class PlayerLeague
{
    /// <summary>The coins that the player has won for the rank in the last race.</summary>
    internal float LastRaceRewardCoins { get; private set; }

    internal LeagueProgress LeagueProgress
    {
        get => new(CurrentLeagueIndex, CurrentLeagueLevel, PointsTowardsNextLevel);
        set
        {
            (CurrentLeagueIndex, CurrentLeagueLevel, PointsTowardsNextLevel) = value;
            HasWonAllLeagues = value.HasWonAllLeagues;
        }
    }

    /// <summary>The player's league, or 9 after winning all leagues.</summary>
    public int CurrentLeagueIndex { get; private set; }

    /// <summary>The player's level in this league, from 0.</summary>
    public int CurrentLeagueLevel { get; private set; }

    /// <summary>The points that the player has won towards the next level.</summary>
    internal int PointsTowardsNextLevel { get; private set; }

    /// <summary>The points that the current level requires.</summary>
    internal int PointsRequiredForNextLevel { get; private set; }

    /// <summary>The player's total points from all levels.</summary>
    internal int TotalLeaguePoints { get; private set; }

    /// <summary>The player's level before the last race.</summary>
    internal int PreviousLeagueLevel { get; private set; }

    /// <summary>The points that the level before the last race required.</summary>
    internal int PointsRequiredForPreviousLevel { get; private set; }

    /// <summary>The player's league before the last race. The lobby animates the progress since then.</summary>
    internal int PreviousLeagueIndex { get; private set; }

    internal bool HasReachedNewLeague => PreviousLeagueIndex != CurrentLeagueIndex;

    internal bool HasReachedNewLevel => HasReachedNewLeague || PreviousLeagueLevel != CurrentLeagueLevel;

    internal bool HasWonAllLeagues { get; private set; }

    /// <summary>How many races the player has finished.</summary>
    internal int FinishedRaceCount { get; private set; }

    /// <summary>Loads the player's stored progress when the game starts.</summary>
    internal void LoadStoredProgress()
    {
        LoadLeagueProgress();
        PreviousLeagueLevel = CurrentLeagueLevel;
        PreviousLeagueIndex = SaveData.Get(Constants.PreviousLeagueKey, CurrentLeagueIndex);
        FinishedRaceCount = SaveData.Get(Constants.FinishedRaceCountKey, 0);
    }

    internal void LoadLeagueProgress() => LeagueProgress = new(
        SaveData.Get(Constants.CurrentLeagueKey, CurrentLeagueIndex),
        SaveData.Get(Constants.CurrentLeagueLevelKey, CurrentLeagueLevel),
        SaveData.Get(Constants.PointsTowardsNextLeagueLevelKey, PointsTowardsNextLevel));

    internal void CountFinishedRace() => SaveData.Set(Constants.FinishedRaceCountKey, ++FinishedRaceCount);

    /// <summary>Adds the points and coins for a race. <see cref="SaveReward"/> saves them.</summary>
    internal void AddRaceReward(int points, float coins)
    {
        PointsTowardsNextLevel = SaveData.Get(Constants.PointsTowardsNextLeagueLevelKey, PointsTowardsNextLevel) + points;
        LastRaceRewardCoins = coins;
    }

    /// <summary>Saves the reward for the race together with the player's progress, which may have reached a new level.</summary>
    internal void SaveReward()
    {
        PreviousLeagueLevel = CurrentLeagueLevel;
        PreviousLeagueIndex = CurrentLeagueIndex;
        PointsRequiredForPreviousLevel = PointsRequiredForNextLevel;
        LeagueProgress oldProgress = LeagueProgress, newProgress = LeagueProgress = League.AdvanceIfLevelCompleted(oldProgress);
        SaveData.SaveTogether(() =>
        {
            SaveData.Set(Constants.PreviousLeagueKey, PreviousLeagueIndex);
            SaveData.Set(Constants.PointsTowardsNextLeagueLevelKey, newProgress.Points);
            SaveData.Set(Constants.CurrentLeagueLevelKey, newProgress.Level);
            SaveData.Set(Constants.CurrentLeagueKey, newProgress.LeagueIndex);
            Wallet.Add(Currency.Coin, (int)LastRaceRewardCoins);
            // Pay the reward for a new league now, although the lobby animates it later.
            if (newProgress.LeagueIndex > oldProgress.LeagueIndex) Wallet.Add(Currency.Coin, GetLeagueRewardCoins(oldProgress.LeagueIndex));
        });
    }

    internal void UpdatePointsRequiredForNextLevel() => PointsRequiredForNextLevel = League.GetPointsToCompleteLevel(CurrentLeagueIndex, CurrentLeagueLevel);

    internal void UpdateTotalLeaguePoints() => TotalLeaguePoints = League.GetTotalPoints(LeagueProgress);

    // ---- A new league, which the lobby celebrates

    /// <summary>Whether the lobby is showing the coin animation for a new league.</summary>
    internal bool IsCelebratingNewLeague { get; private set; }

    /// <summary>The reward for the new league that the lobby is celebrating.</summary>
    internal int CelebratedLeagueRewardCoins { get; private set; }

    internal void BeginLeagueCelebration()
    {
        IsCelebratingNewLeague = true;
        CelebratedLeagueRewardCoins = GetLeagueRewardCoins(PreviousLeagueIndex);
    }

    internal void EndLeagueCelebration() => IsCelebratingNewLeague = false;

    /// <summary>Remembers that the player has seen the current league, so that it isn't celebrated again.</summary>
    internal void MarkLeagueAsSeen() => SaveData.Set(Constants.PreviousLeagueKey, PreviousLeagueIndex = CurrentLeagueIndex);

    /// <summary>Returns the reward for winning a league: twice its entry fee.</summary>
    private int GetLeagueRewardCoins(int wonLeagueIndex) => 2 * GetEntryFee(wonLeagueIndex);

    // The reward for a new league until the lobby has shown its animation, otherwise 0. The player already owns these coins.
    private int UnshownLeagueRewardCoins
    {
        get
        {
            if (IsCelebratingNewLeague) return CelebratedLeagueRewardCoins;
            return PreviousLeagueIndex < CurrentLeagueIndex ? GetLeagueRewardCoins(PreviousLeagueIndex) : 0;
        }
    }

    /// <summary>
    /// The player's coins, without a league reward whose animation the lobby hasn't shown yet. Never negative, even if the player has already spent
    /// some of the reward.
    /// </summary>
    internal int DisplayedCoinCount => Math.Max(0, Wallet.GetAmount(Currency.Coin) - UnshownLeagueRewardCoins);
}
