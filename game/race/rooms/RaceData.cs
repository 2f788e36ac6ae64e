using System.Globalization;
using Engine;

namespace Game;

/// <summary>The kinds of races.</summary>
public enum RaceKind { Kick, Throw, Jump, Slide, Coin, Item, Chase, Word }

/// <summary>Why the race has ended for the player.</summary>
public enum RaceEndReason { TimeUp, MissionLost, PlayerLeft }

/// <summary>The state of the current race, and the player's progress in the leagues.</summary>
public sealed partial class RaceData
{
    private bool isInRace, isTimeUp;
    private double streetSeed = -1; // the same for all racers, so that their games create the same streets
    private int score, foundLetterCount;
    private bool[] areWordsFound = new bool[5];
    private float rewardCoins;

    /// <summary>Whether the player is running a race.</summary>
    public bool IsInRace => isInRace;

    /// <summary>Whether the player can't continue the race, because its time is up or the player's chase has ended.</summary>
    public bool IsTimeUp => isTimeUp;

    /// <summary>Whether the player is running a race in which everybody chases robbers.</summary>
    internal bool IsChase => IsInRace && GameView.Hero.IsInChase;

    /// <summary>The player's score. Word races use <see cref="FoundLetterCount"/> instead, and chases use the hero's Score.</summary>
    internal int Score => score;

    /// <summary>The number of letters that the player has found in a word race. The letters of completed words count twice.</summary>
    internal int FoundLetterCount => foundLetterCount;

    /// <summary>The number of words in a word race.</summary>
    internal int WordCount => areWordsFound.Length;

    /// <summary>The coins that the player has won for the rank in the last race.</summary>
    internal float RewardCoins => rewardCoins;

    // ---- Events of the race

    internal void BeginRace(int seed)
    {
        streetSeed = seed;
        score = foundLetterCount = 0;
        Array.Clear(areWordsFound);
        isInRace = true;
    }

    internal void AddPoint() => score++;

    internal void AddFoundLetter() => foundLetterCount++;

    /// <summary>Adds the letters of a completed word once more. Has no effect if the word is already complete.</summary>
    internal void AddCompletedWord(int wordIndex, int letterCount)
    {
        if (areWordsFound[wordIndex]) return;
        areWordsFound[wordIndex] = true;
        foundLetterCount += letterCount;
    }

    internal void OnRunPrepared() => isTimeUp = false;

    internal void OnTimeUp() => isTimeUp = true;

    internal void EndRace() => isInRace = isTimeUp = false;

    // ---- The leagues

    // The player's league (9 after winning all leagues), the level in this league, and the points towards the next level.
    private int league, level, points;

    // The player's league and level before the last race, and the points that this level required. The lobby animates the progress since then.
    private int previousLeague, previousLevel, previousRequiredPoints;

    private int requiredPoints, totalPoints;

    private int raceCount, leagueRewardCoins;
    private bool isCelebratingNewLeague, hasWonAllLeagues;

    private static SaveData Store => SaveData.GetInstance();

    internal LeagueProgress LeagueProgress
    {
        get => new(league, level, points);
        set
        {
            (league, level, points) = value;
            hasWonAllLeagues = value.HasWonAllLeagues;
        }
    }

    /// <summary>The player's league, or 9 after winning all leagues.</summary>
    public int CurrentLeague => league;

    /// <summary>The player's level in this league, from 0.</summary>
    public int CurrentLeagueLevel => level;

    /// <summary>The points that the player has won towards the next level.</summary>
    internal int CurrentLeaguePoints => points;

    /// <summary>The points that the current level requires.</summary>
    internal int RequiredLeaguePoints => requiredPoints;

    /// <summary>The player's total points from all levels.</summary>
    internal int TotalLeaguePoints => totalPoints;

    /// <summary>The player's level before the last race.</summary>
    internal int PreviousLeagueLevel => previousLevel;

    /// <summary>The points that the level before the last race required.</summary>
    internal int PreviousRequiredLeaguePoints => previousRequiredPoints;

    /// <summary>The player's league before the last race.</summary>
    internal int PreviousLeague => previousLeague;

    internal bool HasNewLeague => previousLeague != league;

    internal bool HasWonAllLeagues => hasWonAllLeagues;

    /// <summary>How many races the player has finished.</summary>
    internal int RaceCount => raceCount;

    /// <summary>Loads the player's stored progress when the game starts.</summary>
    internal void LoadAll()
    {
        LoadLeagueProgress();
        previousLevel = level;
        previousLeague = Store.Get(Constants.PreviousLeagueKey, league);
        raceCount = Store.Get(Constants.RaceCountKey, 0);
    }

    internal void LoadLeagueProgress() => LeagueProgress =
        new(Store.Get(Constants.LeagueKey, league), Store.Get(Constants.LeagueLevelKey, level), Store.Get(Constants.LeaguePointsKey, points));

    internal void CountRace() => Store.Set(Constants.RaceCountKey, ++raceCount);

    /// <summary>Adds the points and coins for a race. <see cref="SaveReward"/> saves them.</summary>
    internal void AddReward(int rewardPoints, float coins)
    {
        points = Store.Get(Constants.LeaguePointsKey, points) + rewardPoints;
        rewardCoins = coins;
    }

    /// <summary>Saves the reward for the race together with the player's progress. Returns whether the player has reached a new level.</summary>
    internal bool SaveReward()
    {
        previousLevel = level;
        previousLeague = league;
        previousRequiredPoints = requiredPoints;
        LeagueProgress oldProgress = LeagueProgress, newProgress = LeagueProgress = League.AdvanceIfLevelCompleted(oldProgress);
        Store.SaveTogether(() =>
        {
            Store.Set(Constants.PreviousLeagueKey, previousLeague);
            Store.Set(Constants.LeaguePointsKey, newProgress.Points);
            Store.Set(Constants.LeagueLevelKey, newProgress.Level);
            Store.Set(Constants.LeagueKey, newProgress.League);
            Wallet.Add(Currency.Coin, (int)rewardCoins);
            // Pay the reward for a new league now, although the lobby animates it later.
            if (newProgress.League > oldProgress.League) Wallet.Add(Currency.Coin, GetLeagueRewardCoins(oldProgress.League));
        });
        return newProgress != oldProgress;
    }

    internal void UpdateRequiredPoints() => requiredPoints = League.GetRequiredPoints(league, level);

    internal void UpdateTotalPoints() => totalPoints = League.GetTotalPoints(LeagueProgress);

    // ---- A new league, which the lobby celebrates

    /// <summary>Whether the lobby is showing the coin animation for a new league.</summary>
    internal bool IsCelebratingNewLeague => isCelebratingNewLeague;

    /// <summary>The reward for the new league that the lobby is celebrating.</summary>
    internal int LeagueRewardCoins => leagueRewardCoins;

    internal void BeginLeagueCelebration()
    {
        isCelebratingNewLeague = true;
        leagueRewardCoins = GetLeagueRewardCoins(previousLeague);
    }

    internal void EndLeagueCelebration() => isCelebratingNewLeague = false;

    /// <summary>Remembers that the player has seen the current league, so that it isn't celebrated again.</summary>
    internal void MarkLeagueAsSeen() => Store.Set(Constants.PreviousLeagueKey, previousLeague = league);

    /// <summary>Returns the reward for winning a league: twice its entry fee.</summary>
    private int GetLeagueRewardCoins(int wonLeague) => 2 * GetEntryFee(wonLeague);

    // The reward for a new league until the lobby has shown its animation, otherwise 0. The player already owns these coins.
    private int PendingLeagueRewardCoins
    {
        get
        {
            if (isCelebratingNewLeague) return leagueRewardCoins;
            return previousLeague < league ? GetLeagueRewardCoins(previousLeague) : 0;
        }
    }

    /// <summary>
    /// The player's coins, without a league reward whose animation the lobby hasn't shown yet. Never negative, even if the player has already spent
    /// some of the reward.
    /// </summary>
    internal int DisplayedCoinCount => Math.Max(0, Wallet.GetAmount(Currency.Coin) - PendingLeagueRewardCoins);

    // ---- The entry fee

    private int[] entryFees = [100, 250, 300, 300, 400, 400, 500, 500, 500];

    /// <summary>The entry fee for a race in the player's league, in coins.</summary>
    internal int EntryFee => GetEntryFee(league);

    internal string EntryFeeText => Constants.EntryFee.Replace("99", EntryFee.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);

    internal int GetEntryFee(int playerLeague) => entryFees[League.GetEffectiveLeague(playerLeague)];

    internal void PayEntryFee()
    {
        Wallet.Remove(Currency.Coin, EntryFee);
        Store.Save();
    }

    // ---- The room

    // The probabilities of rooms with eight, four and two seats, in percent. The other entries aren't used.
    private int[] roomSizeChances = [50, 30, 20, 0, 0, 0, 0, 0, 0, 0];

    /// <summary>Returns a random number of seats for the next race.</summary>
    internal int ChooseSeatCount()
    {
        int[] seatCounts = [8, 4, 2];
        return seatCounts[WeightedChoice.FindIndex(roomSizeChances.AsSpan(0, seatCounts.Length), GameView.RandomNumbers.Next(0, 100))];
    }

    /// <summary>The levels from which a race is chosen. Each row contains the level numbers for one of the <see cref="RaceKind"/>.</summary>
    public int[,] LevelsByKind => field ??= LevelPlan.Load().GetTable("race-levels");

    internal void LoadRemoteSettings()
    {
        RaceSettings settings = GameView.Multiplayer.Settings;
        entryFees = settings.GetEntryFees(entryFees);
        roomSizeChances = settings.GetRoomSizeChances(roomSizeChances);
    }
}
