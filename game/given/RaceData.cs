using System.Numerics;
namespace Game;

public sealed partial class RaceData
{
    public int nMaxLeagueNumber = League.Count;
    public int[,] nLeagueInfoData = League.LevelRules;
    public float[] nLeagueScoreFactor = League.LeaguePointFactors;
    public Dictionary<int, List<float>> nRewardCoinsInfoData = League.CoinRewardFactors.ToDictionary(static row => row.Length, static row => row.ToList());
    public bool bMultiplayerGameOver; // the result of the race is about to be shown

    public string sLeagueCoin => GameView.EntryFeesSetting;
    public string sMaxRoomProb => GameView.RoomSizePercentagesSetting;
    public int nEightRoomPercentage => RoomSizePercentages[0];
    public int nFourRoomPercentage => RoomSizePercentages[1];
    public int nTwoRoomPercentage => RoomSizePercentages[2];

    public void MP_League_FirebaseData() => LoadRemoteSettings();

    // ---- race/rooms/RaceData.cs

    public ref bool bMultiPlayerMode => ref IsInRace;
    public bool bEndlessRunMode { get => IsChase; set { } }
    public ref bool bEndlessRunModeGameover => ref IsTimeUp;
    public ref int MP_PlayerScore => ref Score;
    public ref int nWordFindScore => ref FoundLetterCount;
    public ref bool[] bFindWordSuess => ref IsWordFound;
    public ref double dRoomCreationTime => ref StreetSeed;
    public ref float nLocalPlayerCoincount => ref RaceRewardCoins;
    public ref int nCurrLeague => ref CurrentLeague;
    public ref int nCurrLevel => ref CurrentLevel;
    public ref int nCurrRewardPoints => ref CurrentPoints;
    public ref int nPrevLeague => ref PreviousLeague;
    public ref int nPrevLevel => ref PreviousLevel;
    public ref int nPrevRewardPoints => ref PreviousRequiredPoints;
    public ref int nTotalRewardPoints => ref RequiredPoints;
    public ref int nTotalPoints => ref TotalPoints;
    public ref int nMPAttempts => ref RaceCount;
    public ref int nReward_LeagueCompleted => ref LeagueRewardCoins;
    public ref bool bLeagueUP => ref IsCelebratingNewLeague;
    public ref bool bFinishedMultiplayer => ref HasWonAllLeagues;
    public ref Dictionary<int, List<int>> nRewardPointsInfoData => ref PointRewards;
    public int[,] MP_ModeLevelData => LevelsByKind;
    public ref List<Vector3> vectCoinSrcPos => ref CoinStartPositions;
    public ref int[] arr_LeagueCoin => ref EntryFees;
    public ref int[] nMaxPlayerProb => ref RoomSizePercentages;
    public void MP_League_RemoteConfigData() => LoadRemoteSettings();
}
