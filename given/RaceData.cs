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

        public ref bool bMultiPlayerMode => ref Private.IsInRace(data);
        public bool bEndlessRunMode { get => data.IsChase; set { } }
        public ref bool bEndlessRunModeGameover => ref Private.IsTimeUp(data);
        public ref int MP_PlayerScore => ref Private.Score(data);
        public ref int nWordFindScore => ref Private.FoundLetterCount(data);
        public ref bool[] bFindWordSuess => ref Private.areWordsFound(data);
        public ref double dRoomCreationTime => ref Private.streetSeed(data);
        public ref float nLocalPlayerCoincount => ref Private.RewardCoins(data);
        public ref int nCurrLeague => ref Private.CurrentLeague(data);
        public ref int nCurrLevel => ref Private.CurrentLeagueLevel(data);
        public ref int nCurrRewardPoints => ref Private.CurrentLeaguePoints(data);
        public ref int nPrevLeague => ref Private.PreviousLeague(data);
        public ref int nPrevLevel => ref Private.PreviousLeagueLevel(data);
        public ref int nPrevRewardPoints => ref Private.PreviousRequiredLeaguePoints(data);
        public ref int nTotalRewardPoints => ref Private.RequiredLeaguePoints(data);
        public ref int nTotalPoints => ref Private.TotalLeaguePoints(data);
        public ref int nMPAttempts => ref Private.RaceCount(data);
        public ref int nReward_LeagueCompleted => ref Private.LeagueRewardCoins(data);
        public ref bool bLeagueUP => ref Private.IsCelebratingNewLeague(data);
        public ref bool bFinishedMultiplayer => ref Private.HasWonAllLeagues(data);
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
        [UnsafeAccessor(Field, Name = "<FoundLetterCount>k__BackingField")] public static extern ref int FoundLetterCount(RaceData owner);
        [UnsafeAccessor(Field, Name = "<HasWonAllLeagues>k__BackingField")] public static extern ref bool HasWonAllLeagues(RaceData owner);
        [UnsafeAccessor(Field, Name = "<IsCelebratingNewLeague>k__BackingField")]
        public static extern ref bool IsCelebratingNewLeague(RaceData owner);
        [UnsafeAccessor(Field, Name = "<IsInRace>k__BackingField")] public static extern ref bool IsInRace(RaceData owner);
        [UnsafeAccessor(Field, Name = "<IsTimeUp>k__BackingField")] public static extern ref bool IsTimeUp(RaceData owner);
        [UnsafeAccessor(Field, Name = "<CurrentLeague>k__BackingField")] public static extern ref int CurrentLeague(RaceData owner);
        [UnsafeAccessor(Field, Name = "<LeagueRewardCoins>k__BackingField")] public static extern ref int LeagueRewardCoins(RaceData owner);
        [UnsafeAccessor(Field, Name = "<CurrentLeagueLevel>k__BackingField")] public static extern ref int CurrentLeagueLevel(RaceData owner);
        [UnsafeAccessor(Field, Name = "<CurrentLeaguePoints>k__BackingField")] public static extern ref int CurrentLeaguePoints(RaceData owner);
        [UnsafeAccessor(Field, Name = "<PreviousLeague>k__BackingField")] public static extern ref int PreviousLeague(RaceData owner);
        [UnsafeAccessor(Field, Name = "<PreviousLeagueLevel>k__BackingField")] public static extern ref int PreviousLeagueLevel(RaceData owner);
        [UnsafeAccessor(Field, Name = "<PreviousRequiredLeaguePoints>k__BackingField")]
        public static extern ref int PreviousRequiredLeaguePoints(RaceData owner);
        [UnsafeAccessor(Field, Name = "<RaceCount>k__BackingField")] public static extern ref int RaceCount(RaceData owner);
        [UnsafeAccessor(Field, Name = "<RequiredLeaguePoints>k__BackingField")] public static extern ref int RequiredLeaguePoints(RaceData owner);
        [UnsafeAccessor(Field, Name = "<RewardCoins>k__BackingField")] public static extern ref float RewardCoins(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref int[] roomSizeChances(RaceData owner);
        [UnsafeAccessor(Field, Name = "<Score>k__BackingField")] public static extern ref int Score(RaceData owner);
        [UnsafeAccessor(Field)] public static extern ref double streetSeed(RaceData owner);
        [UnsafeAccessor(Field, Name = "<TotalLeaguePoints>k__BackingField")] public static extern ref int TotalLeaguePoints(RaceData owner);
    }
}
