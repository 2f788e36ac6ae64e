using System.Numerics;
using Engine;

namespace Game;

/// <summary>The kinds of races.</summary>
public enum MP_Modes { Kick_Mode, Throw_Mode, Jump_Mode, Slide_Mode, Coin_Mode, CollectionObj_Mode, Chase_Mode, Word_Mode }

/// <summary>How a race has ended for the player.</summary>
public enum MP_GameOverOpt { Times_Up, Level_Failed, Player_Left }

/// <summary>The state of the current race, the player's progress in the leagues, and the tables for races and leagues.</summary>
public sealed partial class QEL_MultiplayerData
{
    /// <summary>Whether a race is running. Reset when the player's run has ended or the player returns to the lobby.</summary>
    public bool bMultiPlayerMode;

    public bool bEndlessRunMode; // whether the race is a chase
    public bool bEndlessRunModeGameover; // whether the time of the race is up

    /// <summary>The player's score in this race. In a race for words, <see cref="nWordFindScore"/> counts instead.</summary>
    public int MP_PlayerScore;

    /// <summary>The number of letters that the player has found in a race for words.</summary>
    public int nWordFindScore;

    public bool[] bFindWordSuess = new bool[5];

    /// <summary>The seed from which all racers create the same streets.</summary>
    public double dRoomCreationTime = -1;

    /// <summary>The coins that the player has won by the result of the last race.</summary>
    public float nLocalPlayerCoincount;

    // ---- The leagues

    /// <summary>The player's league (9 after winning all leagues), the level in this league, and the points towards the next level.</summary>
    public int nCurrLeague, nCurrLevel, nCurrRewardPoints;

    /// <summary>
    /// The league and the level before the last race, and the points that this level required. The lobby animates the changes since then.
    /// </summary>
    public int nPrevLeague, nPrevLevel, nPrevRewardPoints;

    /// <summary>The points that the current level requires, and all points that the player has won so far.</summary>
    public int nTotalRewardPoints, nTotalPoints;

    public int nMPAttempts, nReward_LeagueCompleted;

    /// <summary>Whether the lobby is showing the animation of the coins for a new league.</summary>
    public bool bLeagueUP;

    public bool bFinishedMultiplayer;

    /// <summary>The reward for a new league, as long as the lobby hasn't shown its animation. The player already owns these coins.</summary>
    internal int PendingLeagueRewardCoins
    {
        get
        {
            if (bLeagueUP) return nReward_LeagueCompleted;
            return nPrevLeague < nCurrLeague ? QEL_GameView.GetLeagueRewardCoins(nPrevLeague) : 0;
        }
    }

    /// <summary>
    /// The number of coins that the race screens show: without a reward whose animation is still to come. It is never negative, even if the
    /// player has spent some of these coins.
    /// </summary>
    internal int DisplayedCoinCount => Math.Max(0, Wallet.GetAmount(Currency.Coin) - PendingLeagueRewardCoins);

    internal LeagueProgress LeagueProgress
    {
        get => new(nCurrLeague, nCurrLevel, nCurrRewardPoints);
        set
        {
            nCurrLeague = value.League;
            nCurrLevel = value.Level;
            nCurrRewardPoints = value.Points;
            bFinishedMultiplayer = value.HasWonAllLeagues;
        }
    }

    /// <summary>The entry fee for a race in the player's league.</summary>
    internal int EntryFee => arr_LeagueCoin[League.GetEffectiveLeague(nCurrLeague)];

    // ---- Tables

    public Dictionary<int, List<int>> nRewardPointsInfoData = League.PointRewards.ToDictionary(static row => row.Length, static row => row.ToList());

    /// <summary>The numbers of the levels in which a race can take place. Each row belongs to one of the <see cref="MP_Modes"/>.</summary>
    public int[,] MP_ModeLevelData => field ??= LevelPlan.Load().GetTable("race-levels");

    /// <summary>The position at which the coin animation starts for each rank in the result, measured from the lower edge of the screen.</summary>
    public List<Vector3> vectCoinSrcPos = [.. ((int[])[392, 359, 328, 294, 262, 231, 200, 168]).Select(static y => new Vector3(286, y, 0))];

    // ---- Remote settings

    /// <summary>The entry fee of each league.</summary>
    public int[] arr_LeagueCoin = [100, 250, 300, 300, 400, 400, 500, 500, 500];

    /// <summary>The percentages of races with eight, four and two seats. The other entries aren't used.</summary>
    public int[] nMaxPlayerProb = [50, 30, 20, 0, 0, 0, 0, 0, 0, 0];

    public int nEightRoomPercentage => nMaxPlayerProb[0];
    public int nFourRoomPercentage => nMaxPlayerProb[1];

    public void MP_League_RemoteConfigData()
    {
        arr_LeagueCoin = ParseNumbers(QEL_GameView.sMp_LeagueCoin, arr_LeagueCoin);
        nMaxPlayerProb = ParseNumbers(QEL_GameView.sMP_RoomProb, nMaxPlayerProb);
    }

    /// <summary>
    /// Parses a remote setting such as "100~250~300". If it contains too few numbers, the defaults are used for the missing ones.
    /// If a number is invalid or out of range, the defaults are used for all.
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
