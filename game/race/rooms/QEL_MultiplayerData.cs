using System.Numerics;
using Engine;

namespace Game;

/// <summary>The kinds of races.</summary>
public enum MP_Modes { Kick_Mode, Throw_Mode, Jump_Mode, Slide_Mode, Coin_Mode, CollectionObj_Mode, Chase_Mode, Word_Mode }

/// <summary>How a race has ended for the player.</summary>
public enum MP_GameOverOpt { Times_Up, Level_Failed, Player_Left }

/// <summary>The state of the race, the player's place in the leagues, and the tables of both.</summary>
public sealed partial class QEL_MultiplayerData
{
    /// <summary>
    /// Whether a race is running. Set right before the random number streams are created, and reset when the player's run has ended
    /// or he returns to the lobby.
    /// </summary>
    public bool bMultiPlayerMode;

    public bool bEndlessRunMode; // whether the race is a chase
    public bool bEndlessRunModeGameover; // whether the time of the race is up

    /// <summary>The player's score in this race: for items and actions, and for letters and words.</summary>
    public int MP_PlayerScore, nWordFindScore;

    public bool[] bFindWordSuess = new bool[5];

    /// <summary>The seed from which all racers create the same streets.</summary>
    public double dRoomCreationTime = -1;

    /// <summary>The coins that the player has won in the last race.</summary>
    public float nLocalPlayerCoincount;

    // ---- The leagues

    /// <summary>The player's league (9 if he has won all of them), his level in it, and his points towards the next level.</summary>
    public int nCurrLeague, nCurrLevel, nCurrRewardPoints;

    /// <summary>League and level before the last race, and the points that this level required. The lobby shows the changes.</summary>
    public int nPrevLeague, nPrevLevel, nPrevRewardPoints;

    /// <summary>The points that the present level requires, and all points that the player has won so far.</summary>
    public int nTotalRewardPoints, nTotalPoints;

    public int nMPAttempts, nReward_LeagueCompleted;

    /// <summary>Whether a league has been won, and the animation of its coins isn't over yet.</summary>
    public bool bLeagueUP;

    public bool bFinishedMultiplayer;

    /// <summary>The reward for a league. The player owns these coins already, but the lobby will show how he gets them.</summary>
    internal int PendingCoins => bLeagueUP ? nReward_LeagueCompleted : nPrevLeague < nCurrLeague ? QEL_GameView.LeagueReward(nPrevLeague) : 0;

    /// <summary>The number of coins that the race screens show until then. It is never negative, even if the player has spent coins meanwhile.</summary>
    internal int DisplayedCoins => Math.Max(0, Wallet.GetAmount(Currency.Coin) - PendingCoins);

    internal LeaguePlace LeaguePlace
    {
        get => new(nCurrLeague, nCurrLevel, nCurrRewardPoints);
        set => (nCurrLeague, nCurrLevel, nCurrRewardPoints, bFinishedMultiplayer) = (value.League, value.Level, value.Points, value.HasWonAllLeagues);
    }

    /// <summary>The entry fee for a race in the player's league.</summary>
    internal int EntryFee => arr_LeagueCoin[League.EffectiveLeague(nCurrLeague)];

    // ---- Tables

    public Dictionary<int, List<int>> nRewardPointsInfoData = League.Points.ToDictionary(static row => row.Length, static row => row.ToList());

    /// <summary>The numbers of the levels for each kind of race.</summary>
    public int[,] MP_ModeLevelData => field ??= LevelPlan.Load().Table("race-levels");

    /// <summary>Where the coin animation of each place on the result starts, measured from the lower edge.</summary>
    public List<Vector3> vectCoinSrcPos = [.. ((int[])[392, 359, 328, 294, 262, 231, 200, 168]).Select(static y => new Vector3(286, y, 0))];

    // ---- Values from the remote config

    public int[] arr_LeagueCoin = [100, 250, 300, 300, 400, 400, 500, 500, 500];
    public int[] nMaxPlayerProb = [50, 30, 20, 0, 0, 0, 0, 0, 0, 0];

    /// <summary>The percentage of races with eight seats, and with four.</summary>
    public int nEightRoomPercentage => nMaxPlayerProb[0];
    public int nFourRoomPercentage => nMaxPlayerProb[1];

    public void MP_League_RemoteConfigData()
    {
        arr_LeagueCoin = ParseNumbers(QEL_GameView.sMp_LeagueCoin, arr_LeagueCoin);
        nMaxPlayerProb = ParseNumbers(QEL_GameView.sMP_RoomProb, nMaxPlayerProb);
    }

    /// <summary>
    /// Parses a text such as "100~250~300". If it has fewer numbers than there are present values, the last of these remain.
    /// If a number is invalid or out of range, all remain.
    /// </summary>
    internal static int[] ParseNumbers(string text, int[] present, int min = 0, int max = int.MaxValue)
    {
        int[] read = [.. present];
        string[] parts = text.Split('~');
        for (int i = 0; i < Math.Min(parts.Length, read.Length); i++)
            if (!int.TryParse(parts[i], out read[i]) || read[i] < min || read[i] > max)
            {
                Log.Warning($"the settings from afar say '{text}', which can't be");
                return present;
            }
        return read;
    }
}
