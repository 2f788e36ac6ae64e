using System.Numerics;
using Engine;

namespace Game;

/// <summary>What a race is about.</summary>
public enum MP_Modes { Kick_Mode, Throw_Mode, Jump_Mode, Slide_Mode, Coin_Mode, CollectionObj_Mode, Chase_Mode, Word_Mode }

/// <summary>How a race has ended for the player.</summary>
public enum MP_GameOverOpt { Times_Up, Level_Failed, Player_Left }

/// <summary>The state of the race, the player's place in the leagues, and the tables of both.</summary>
public sealed partial class QEL_MultiplayerData
{
    /// <summary>A race is on, from just before its streams are seeded until its screens close.</summary>
    public bool bMultiPlayerMode;

    public bool bEndlessRunMode; // the race is a chase without end
    public bool bEndlessRunModeGameover; // and the room has ended it

    /// <summary>Items and actions of the player in this race, and the score of his letters and words.</summary>
    public int MP_PlayerScore, nWordFindScore;

    public bool[] bFindWordSuess = new bool[5];

    /// <summary>The number from which all racers have made their streets.</summary>
    public double dRoomCreationTime = -1;

    /// <summary>What the last race has paid.</summary>
    public float nLocalPlayerCoincount;

    // ---- The leagues

    /// <summary>His league, 9 when he has won them all; his level in it, and his points towards the next one.</summary>
    public int nCurrLeague, nCurrLevel, nCurrRewardPoints;

    /// <summary>The same before the last race; the lobby shows what has changed.</summary>
    public int nPrevLeague, nPrevLevel, nPrevRewardPoints;

    /// <summary>The points that his level takes, and all that he has won in his career.</summary>
    public int nTotalRewardPoints, nTotalPoints;

    public int nMPAttempts, nReward_LeagueCompleted;

    /// <summary>A league has been won, and its coins are still to be seen.</summary>
    public bool bLeagueUP;

    public bool bFinishedMultiplayer;

    /// <summary>Coins for a league won: they are his already, but he sees them come only in the lobby.</summary>
    internal int CoinsToCome => bLeagueUP ? nReward_LeagueCompleted : nPrevLeague < nCurrLeague ? QEL_GameView.LeagueReward(nPrevLeague) : 0;

    /// <summary>What the screens of the races show until then, whatever he has spent meanwhile.</summary>
    internal int CoinsSeen => Math.Max(0, Purse.Held(Currency.Coin) - CoinsToCome);

    internal LeaguePlace Place
    {
        get => new(nCurrLeague, nCurrLevel, nCurrRewardPoints);
        set => (nCurrLeague, nCurrLevel, nCurrRewardPoints, bFinishedMultiplayer) = (value.League, value.Level, value.Points, value.Finished);
    }

    /// <summary>What a race costs him.</summary>
    internal int Fee => arr_LeagueCoin[League.Paying(nCurrLeague)];

    // ---- Tables

    public Dictionary<int, List<int>> nRewardPointsInfoData = League.Points.ToDictionary(static row => row.Length, static row => row.ToList());

    /// <summary>Numbers of levels by what a race is about.</summary>
    public int[,] MP_ModeLevelData => field ??= LevelPlan.Packaged().Table("race-levels");

    /// <summary>Where the coins of a place on the result set off, from the lower edge.</summary>
    public List<Vector3> vectCoinSrcPos = [.. ((int[])[392, 359, 328, 294, 262, 231, 200, 168]).Select(static y => new Vector3(286, y, 0))];

    // ---- Set from afar

    public int[] arr_LeagueCoin = [100, 250, 300, 300, 400, 400, 500, 500, 500];
    public int[] nMaxPlayerProb = [50, 30, 20, 0, 0, 0, 0, 0, 0, 0];

    /// <summary>How many of a hundred races have so many seats.</summary>
    public int nEightRoomPercentage => nMaxPlayerProb[0];
    public int nFourRoomPercentage => nMaxPlayerProb[1];

    public void MP_League_RemoteConfigData()
    {
        arr_LeagueCoin = Numbers(QEL_GameView.sMp_LeagueCoin, arr_LeagueCoin);
        nMaxPlayerProb = Numbers(QEL_GameView.sMP_RoomProb, nMaxPlayerProb);
    }

    /// <summary>The numbers of "100~250~300". What the text doesn't reach stays; one that can't be read, or has a number out of range, changes nothing.</summary>
    internal static int[] Numbers(string text, int[] before, int least = 0, int most = int.MaxValue)
    {
        int[] read = [.. before];
        string[] parts = text.Split('~');
        for (int i = 0; i < Math.Min(parts.Length, read.Length); i++)
            if (!int.TryParse(parts[i], out read[i]) || read[i] < least || read[i] > most)
            {
                Log.Warning($"the settings from afar say '{text}', which can't be");
                return before;
            }
        return read;
    }
}
