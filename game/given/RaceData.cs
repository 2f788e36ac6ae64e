/*
 * Gives league progress, race state and reward tables second names. The properties that return
 * references let callers write straight into the underlying fields, while the reward dictionaries
 * are built from the League tables for each instance.
 */
using System.Numerics;
namespace Game;

public sealed partial class RaceData
{
    public int nMaxLeagueNumber = League.LeagueCount;
    public int[,] nLeagueInfoData = League.LevelRules;
    public float[] nLeagueScoreFactor = League.PointFactorsByLeague;
    /// <summary>
    /// The key is the number of racers, taken from the row's length: a row with four factors is
    /// found under 4, with the ranks in row order. Two rows of equal length would make ToDictionary
    /// throw.
    /// </summary>
    public Dictionary<int, List<float>> nRewardCoinsInfoData =
        League.CoinFactorsByRacerCountAndRank.ToDictionary(static row => row.Length, static row => row.ToList());
    public bool bMultiplayerGameOver; // the result of the race is about to be shown

    public string sLeagueCoin => GameView.sMp_LeagueCoin;
    public string sMaxRoomProb => GameView.sMP_RoomProb;
    /// <summary>
    /// The position in the array decides the room size: 0 for eight seats, 1 for four, 2 for two.
    /// An array assigned through nMaxPlayerProb needs at least three entries.
    /// </summary>
    public int nEightRoomPercentage => roomSizeChances[0];
    public int nFourRoomPercentage => roomSizeChances[1];
    public int nTwoRoomPercentage => roomSizeChances[2];

    public void MP_League_FirebaseData() => LoadRemoteSettings();

    /// <summary>
    /// Each row is copied into a new list, so changes made through nRewardPointsInfoData leave the
    /// League table as it was.
    /// </summary>
    private Dictionary<int, List<int>> pointRewards =
        League.PointsByRacerCountAndRank.ToDictionary(static row => row.Length, static row => row.ToList());

    // ---- race/rooms/RaceData.cs

    public ref bool bMultiPlayerMode => ref isInRace;
    /// <summary>
    /// The value follows IsChase; the setter accepts an assignment and ignores it.
    /// </summary>
    public bool bEndlessRunMode { get => IsChase; set { } }
    public ref bool bEndlessRunModeGameover => ref isTimeUp;
    public ref int MP_PlayerScore => ref score;
    public ref int nWordFindScore => ref foundLetterCount;
    public ref bool[] bFindWordSuess => ref areWordsFound;
    /// <summary>
    /// Shares its storage with streetSeed, so assigning a creation time also changes the seed.
    /// </summary>
    public ref double dRoomCreationTime => ref streetSeed;
    public ref float nLocalPlayerCoincount => ref rewardCoins;
    public ref int nCurrLeague => ref league;
    public ref int nCurrLevel => ref level;
    public ref int nCurrRewardPoints => ref points;
    public ref int nPrevLeague => ref previousLeague;
    public ref int nPrevLevel => ref previousLevel;
    public ref int nPrevRewardPoints => ref previousRequiredPoints;
    public ref int nTotalRewardPoints => ref requiredPoints;
    public ref int nTotalPoints => ref totalPoints;
    public ref int nMPAttempts => ref raceCount;
    public ref int nReward_LeagueCompleted => ref leagueRewardCoins;
    public ref bool bLeagueUP => ref isCelebratingNewLeague;
    public ref bool bFinishedMultiplayer => ref hasWonAllLeagues;
    public ref Dictionary<int, List<int>> nRewardPointsInfoData => ref pointRewards;
    public int[,] MP_ModeLevelData => LevelsByKind;
    /// <summary>
    /// The list belongs to the result screen, and Current supplies a spare screen if there is none
    /// yet.
    /// </summary>
    public ref List<Vector3> vectCoinSrcPos => ref RaceResultScreen.Current.CoinStartPositions;
    public ref int[] arr_LeagueCoin => ref entryFees;
    public ref int[] nMaxPlayerProb => ref roomSizeChances;
    public void MP_League_RemoteConfigData() => LoadRemoteSettings();
}
