using System.Numerics;
using Engine;

namespace Game;

/// <summary>The kinds of races.</summary>
public enum RaceKind { Kick, Throw, Jump, Slide, Coin, Item, Chase, Word }

/// <summary>Why the race has ended for the player.</summary>
public enum RaceEndReason { TimeUp, MissionLost, PlayerLeft }

/// <summary>Data of the current race, the player's progress in the leagues, and the settings of races and leagues.</summary>
public sealed partial class RaceData
{
    /// <summary>Whether the player is running a race.</summary>
    public bool IsInRace;

    /// <summary>Whether the player can't continue the race, because its time is up or the player's chase has ended.</summary>
    public bool IsTimeUp;

    /// <summary>Whether the player is running a race in which everybody chases robbers.</summary>
    internal bool IsChase => IsInRace && GameView.Hero.IsInChase;

    /// <summary>
    /// The player's score in the current race. Word races use <see cref="FoundLetterCount"/> instead, and chases use the hero's Score.
    /// </summary>
    public int Score;

    /// <summary>The number of letters that the player has found in a word race.</summary>
    public int FoundLetterCount;

    public bool[] IsWordFound = new bool[5];

    /// <summary>The random seed from the race room, with which the games of all racers create the same streets.</summary>
    public double StreetSeed = -1;

    /// <summary>The coins that the player has won for the rank in the last race.</summary>
    public float RaceRewardCoins;

    // ---- The leagues

    /// <summary>The player's league (9 after winning all leagues), the level in this league, and the points towards the next level.</summary>
    public int CurrentLeague, CurrentLevel, CurrentPoints;

    /// <summary>
    /// The player's league and level before the last race, and the points that this level required. The lobby animates the progress since then.
    /// </summary>
    public int PreviousLeague, PreviousLevel, PreviousRequiredPoints;

    /// <summary>The points that the current level requires, and the player's total points from all levels.</summary>
    public int RequiredPoints, TotalPoints;

    public int RaceCount, LeagueRewardCoins;

    /// <summary>Whether the lobby is showing the coin animation for a new league.</summary>
    public bool IsCelebratingNewLeague;

    public bool HasWonAllLeagues;

    /// <summary>The reward for a new league until the lobby has shown its animation, otherwise 0. The player already owns these coins.</summary>
    internal int PendingLeagueRewardCoins
    {
        get
        {
            if (IsCelebratingNewLeague) return LeagueRewardCoins;
            return PreviousLeague < CurrentLeague ? GameView.GetLeagueRewardCoins(PreviousLeague) : 0;
        }
    }

    /// <summary>
    /// The player's coins, without a league reward whose animation the lobby hasn't shown yet. Never negative, even if the player has already spent
    /// some of the reward.
    /// </summary>
    internal int DisplayedCoinCount => Math.Max(0, Wallet.GetAmount(Currency.Coin) - PendingLeagueRewardCoins);

    internal LeagueProgress LeagueProgress
    {
        get => new(CurrentLeague, CurrentLevel, CurrentPoints);
        set
        {
            CurrentLeague = value.League;
            CurrentLevel = value.Level;
            CurrentPoints = value.Points;
            HasWonAllLeagues = value.HasWonAllLeagues;
        }
    }

    /// <summary>The entry fee for a race in the player's league, in coins.</summary>
    internal int EntryFee => EntryFees[League.GetEffectiveLeague(CurrentLeague)];

    // ---- Tables

    public Dictionary<int, List<int>> PointRewards = League.PointRewards.ToDictionary(static row => row.Length, static row => row.ToList());

    /// <summary>The levels from which a race is chosen. Each row contains the level numbers for one of the <see cref="RaceKind"/>.</summary>
    public int[,] LevelsByKind => field ??= LevelPlan.Load().GetTable("race-levels");

    /// <summary>
    /// For each rank in the result, the position from which the reward coins fly to the coin counter. The positions are in a layout of 320 × 480 units,
    /// with the origin at the lower left.
    /// </summary>
    public List<Vector3> CoinStartPositions = [.. ((int[])[392, 359, 328, 294, 262, 231, 200, 168]).Select(static y => new Vector3(286, y, 0))];

    // ---- Remote settings

    /// <summary>The entry fee of each league, in coins.</summary>
    public int[] EntryFees = [100, 250, 300, 300, 400, 400, 500, 500, 500];

    /// <summary>The probabilities of rooms with eight, four and two seats, in percent. The other entries aren't used.</summary>
    public int[] RoomSizePercentages = [50, 30, 20, 0, 0, 0, 0, 0, 0, 0];

    internal void LoadRemoteSettings()
    {
        EntryFees = ParseNumbers(GameView.EntryFeesSetting, EntryFees);
        RoomSizePercentages = ParseNumbers(GameView.RoomSizePercentagesSetting, RoomSizePercentages);
    }

    /// <summary>
    /// Parses a remote setting such as "100~250~300". Missing numbers are replaced by their defaults. If any number is invalid, all
    /// defaults are used.
    /// </summary>
    internal static int[] ParseNumbers(string text, int[] defaults, int min = 0, int max = int.MaxValue)
    {
        int[] numbers = [.. defaults];
        string[] parts = text.Split('~');
        for (int i = 0; i < Math.Min(parts.Length, numbers.Length); i++)
            if (!int.TryParse(parts[i], out numbers[i]) || numbers[i] < min || numbers[i] > max)
            {
                Log.Warning($"The remote setting '{text}' is ignored, because '{parts[i]}' isn't a valid number here.");
                return defaults;
            }
        return numbers;
    }
}
