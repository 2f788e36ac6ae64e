/*
 * Lets code reach the data of a CurrentRace under a second set of names. Most members return a ref
 * to a field inside CurrentRace, so a write changes the race itself at once and skips its property
 * setters. Some tables and one flag are kept in a State object per race, which GetState creates on
 * first use and fills from League. The list of coin positions belongs to the result screen
 * instead.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceData
{
    extension(CurrentRace data)
    {
        // This and the next four refs point into State. Assigning another table here affects this
        // race and leaves the one that League refers to in place.
        public ref int nMaxLeagueNumber => ref GetState(data).nMaxLeagueNumber;
        public ref int[,] nLeagueInfoData => ref GetState(data).nLeagueInfoData;
        public ref float[] nLeagueScoreFactor => ref GetState(data).nLeagueScoreFactor;
        public ref Dictionary<int, List<float>> nRewardCoinsInfoData => ref GetState(data).nRewardCoinsInfoData;
        public ref bool bMultiplayerGameOver => ref GetState(data).bMultiplayerGameOver;

        public string sLeagueCoin => GameView.sMp_LeagueCoin;
        public string sMaxRoomProb => GameView.sMP_RoomProb;
        // roomSizeChances is ordered by room size: index 0 for eight players, 1 for four, 2 for
        // two. With { 50, 30, 20 } the three properties give 50, 30 and 20. An array with fewer
        // than three elements makes the later ones throw.
        public int nEightRoomPercentage => Private.roomSizeChances(data)[0];
        public int nFourRoomPercentage => Private.roomSizeChances(data)[1];
        public int nTwoRoomPercentage => Private.roomSizeChances(data)[2];

        public void MP_League_FirebaseData() => data.LoadRemoteSettings();

        // ---- race/rooms/RaceData.cs

        public ref bool bMultiPlayerMode => ref Private.IsInRace(data);
        // IsChase alone decides this. The empty setter lets assignments compile and discards their
        // value.
        public bool bEndlessRunMode { get => data.IsChase; set { } }
        // Uses the IsTimeUp flag of the race, while bMultiplayerGameOver is a separate flag in
        // State; setting one leaves the other as it was.
        public ref bool bEndlessRunModeGameover => ref Private.IsTimeUp(data);
        public ref int MP_PlayerScore => ref Private.Score(data);
        public ref int nWordFindScore => ref Private.FoundLetterCount(data);
        public ref bool[] bFindWordSuess => ref Private.areWordsFound(data);
        // Backed by streetSeed, so writing a time here replaces that seed.
        public ref double dRoomCreationTime => ref Private.streetSeed(data);
        public ref float nLocalPlayerCoincount => ref Private.RewardCoins(data);
        public ref int nCurrLeague => ref Private.CurrentLeague(data);
        public ref int nCurrLevel => ref Private.CurrentLeagueLevel(data);
        public ref int nCurrRewardPoints => ref Private.CurrentLeaguePoints(data);
        public ref int nPrevLeague => ref Private.PreviousLeague(data);
        public ref int nPrevLevel => ref Private.PreviousLeagueLevel(data);
        // Maps to the points that were required before, not to points earned. nTotalRewardPoints
        // is the same for the present, and nTotalPoints is a different field again.
        public ref int nPrevRewardPoints => ref Private.PreviousRequiredLeaguePoints(data);
        public ref int nTotalRewardPoints => ref Private.RequiredLeaguePoints(data);
        public ref int nTotalPoints => ref Private.TotalLeaguePoints(data);
        public ref int nMPAttempts => ref Private.FinishedRaceCount(data);
        public ref int nReward_LeagueCompleted => ref Private.LeagueRewardCoins(data);
        public ref bool bLeagueUP => ref Private.IsCelebratingNewLeague(data);
        public ref bool bFinishedMultiplayer => ref Private.HasWonAllLeagues(data);
        public ref Dictionary<int, List<int>> nRewardPointsInfoData => ref GetState(data).pointRewards;
        public int[,] MP_ModeLevelData => data.LevelNumbersByRaceKind;
        // The data argument plays no part: two races give the same list, that of
        // RaceResultScreen.Current, so a result screen has to exist.
        public ref List<Vector3> vectCoinSrcPos => ref Private.coinStartPositions(RaceResultScreen.Current);
        public ref int[] arr_LeagueCoin => ref Private.entryFees(data);
        // The same array that the three percentage properties index, so replacing it changes them
        // too.
        public ref int[] nMaxPlayerProb => ref Private.roomSizeChances(data);
        public void MP_League_RemoteConfigData() => data.LoadRemoteSettings();
    }

    private sealed class State
    {
        public int nMaxLeagueNumber = League.LeagueCount;
        public int[,] nLeagueInfoData = League.LevelRules;
        public float[] nLeagueScoreFactor = League.PointFactorsByLeague;
        /// <summary>
        /// Keys each row by its length, which stands for the number of racers: a row of four
        /// factors becomes entry 4. Two rows of equal length would throw because of the duplicate
        /// key. ToList copies, so edits to a list don't reach League.
        /// </summary>
        public Dictionary<int, List<float>> nRewardCoinsInfoData =
        League.CoinFactorsByRacerCountAndRank.ToDictionary(static row => row.Length, static row => row.ToList());
        public bool bMultiplayerGameOver;
        public Dictionary<int, List<int>> pointRewards =
        League.PointsByRacerCountAndRank.ToDictionary(static row => row.Length, static row => row.ToList());
    }

    /// <summary>
    /// Weak keys let a CurrentRace be collected together with its State. GetOrCreateValue needs a
    /// parameterless constructor, so State must keep one.
    /// </summary>
    private static readonly ConditionalWeakTable<CurrentRace, State> states = [];
    private static State GetState(CurrentRace data) => states.GetOrCreateValue(data);

    /// <summary>
    /// The runtime looks these fields up by name and exact type. A name in angle brackets is the
    /// storage of an auto-property: if the property is renamed or gets a field of its own, that
    /// storage is gone, and the call throws MissingFieldException although the code compiles.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool[] areWordsFound(CurrentRace owner);
        [UnsafeAccessor(Field)] public static extern ref List<Vector3> coinStartPositions(RaceResultScreen owner);
        [UnsafeAccessor(Field)] public static extern ref int[] entryFees(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<FoundLetterCount>k__BackingField")] public static extern ref int FoundLetterCount(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<HasWonAllLeagues>k__BackingField")] public static extern ref bool HasWonAllLeagues(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<IsCelebratingNewLeague>k__BackingField")]
        public static extern ref bool IsCelebratingNewLeague(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<IsInRace>k__BackingField")] public static extern ref bool IsInRace(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<IsTimeUp>k__BackingField")] public static extern ref bool IsTimeUp(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<CurrentLeague>k__BackingField")] public static extern ref int CurrentLeague(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<LeagueRewardCoins>k__BackingField")] public static extern ref int LeagueRewardCoins(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<CurrentLeagueLevel>k__BackingField")] public static extern ref int CurrentLeagueLevel(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<CurrentLeaguePoints>k__BackingField")] public static extern ref int CurrentLeaguePoints(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<PreviousLeague>k__BackingField")] public static extern ref int PreviousLeague(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<PreviousLeagueLevel>k__BackingField")] public static extern ref int PreviousLeagueLevel(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<PreviousRequiredLeaguePoints>k__BackingField")]
        public static extern ref int PreviousRequiredLeaguePoints(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<FinishedRaceCount>k__BackingField")] public static extern ref int FinishedRaceCount(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<RequiredLeaguePoints>k__BackingField")] public static extern ref int RequiredLeaguePoints(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<RewardCoins>k__BackingField")] public static extern ref float RewardCoins(CurrentRace owner);
        [UnsafeAccessor(Field)] public static extern ref int[] roomSizeChances(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<Score>k__BackingField")] public static extern ref int Score(CurrentRace owner);
        [UnsafeAccessor(Field)] public static extern ref double streetSeed(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<TotalLeaguePoints>k__BackingField")] public static extern ref int TotalLeaguePoints(CurrentRace owner);
    }
}
