using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceData
{
    extension(RaceData data)
    {
        public ref int nMaxLeagueNumber => ref GetState(data).nMaxLeagueNumber;
        public ref int[,] nLeagueInfoData => ref GetState(data).nLeagueInfoData;
        public ref float[] nLeagueScoreFactor => ref GetState(data).nLeagueScoreFactor;
        public ref Dictionary<int, List<float>> nRewardCoinsInfoData => ref GetState(data).nRewardCoinsInfoData;
        public ref bool bMultiplayerGameOver => ref GetState(data).bMultiplayerGameOver;

        public string sLeagueCoin => GameView.sMp_LeagueCoin;
        public string sMaxRoomProb => GameView.sMP_RoomProb;
        public int nEightRoomPercentage => Private.roomSizeChances(data)[0];
        public int nFourRoomPercentage => Private.roomSizeChances(data)[1];
        public int nTwoRoomPercentage => Private.roomSizeChances(data)[2];

        public void MP_League_FirebaseData() => data.LoadRemoteSettings();

        // ---- race/rooms/RaceData.cs

        public ref bool bMultiPlayerMode => ref Private.isInRace(data);
        public bool bEndlessRunMode { get => data.IsChase; set { } }
        public ref bool bEndlessRunModeGameover => ref Private.isTimeUp(data);
        public ref int MP_PlayerScore => ref Private.score(data);
        public ref int nWordFindScore => ref Private.foundLetterCount(data);
        public ref bool[] bFindWordSuess => ref Private.areWordsFound(data);
        public ref double dRoomCreationTime => ref Private.streetSeed(data);
        public ref float nLocalPlayerCoincount => ref Private.rewardCoins(data);
        public ref int nCurrLeague => ref Private.league(data);
        public ref int nCurrLevel => ref Private.level(data);
        public ref int nCurrRewardPoints => ref Private.points(data);
        public ref int nPrevLeague => ref Private.previousLeague(data);
        public ref int nPrevLevel => ref Private.previousLevel(data);
        public ref int nPrevRewardPoints => ref Private.previousRequiredPoints(data);
        public ref int nTotalRewardPoints => ref Private.requiredPoints(data);
        public ref int nTotalPoints => ref Private.totalPoints(data);
        public ref int nMPAttempts => ref Private.raceCount(data);
        public ref int nReward_LeagueCompleted => ref Private.leagueRewardCoins(data);
        public ref bool bLeagueUP => ref Private.isCelebratingNewLeague(data);
        public ref bool bFinishedMultiplayer => ref Private.hasWonAllLeagues(data);
        public ref Dictionary<int, List<int>> nRewardPointsInfoData => ref GetState(data).pointRewards;
        public int[,] MP_ModeLevelData => data.LevelsByKind;
        public ref List<Vector3> vectCoinSrcPos => ref Private.coinStartPositions(RaceResultScreen.Current);
        public ref int[] arr_LeagueCoin => ref Private.entryFees(data);
        public ref int[] nMaxPlayerProb => ref Private.roomSizeChances(data);
        public void MP_League_RemoteConfigData() => data.LoadRemoteSettings();
    }

    private sealed class State
    {
        public int nMaxLeagueNumber = League.LeagueCount;
        public int[,] nLeagueInfoData = League.LevelRules;
        public float[] nLeagueScoreFactor = League.PointFactorsByLeague;
        public Dictionary<int, List<float>> nRewardCoinsInfoData =
        League.CoinFactorsByRacerCountAndRank.ToDictionary(static row => row.Length, static row => row.ToList());
        public bool bMultiplayerGameOver;
        public Dictionary<int, List<int>> pointRewards =
        League.PointsByRacerCountAndRank.ToDictionary(static row => row.Length, static row => row.ToList());
    }

    private static readonly ConditionalWeakTable<RaceData, State> states = [];
    private static State GetState(RaceData data) => states.GetOrCreateValue(data);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool[] areWordsFound(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref List<Vector3> coinStartPositions(RaceResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int[] entryFees(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int foundLetterCount(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasWonAllLeagues(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref bool isCelebratingNewLeague(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref bool isInRace(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref bool isTimeUp(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int league(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int leagueRewardCoins(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int level(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int points(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int previousLeague(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int previousLevel(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int previousRequiredPoints(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int raceCount(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int requiredPoints(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref float rewardCoins(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int[] roomSizeChances(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int score(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref double streetSeed(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int totalPoints(RaceData owner);
    }
}
