/*
 * Offers race, score, league and room data under a second set of names on CurrentRace. Most
 * members return a ref into a private field of the race manager's objects, so a write through them
 * changes the live game value at once. A few values have no such field and are kept in a State
 * object, which is tied to each CurrentRace by a weak table and created on first use. Members that
 * go through RaceManager ignore which race they are called on, while those that use GetState or
 * the race itself depend on it.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenCurrentRace
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    extension(CurrentRace race)
    {
        // This and the next four live in State, so a write is seen only through the same
        // CurrentRace object. Setting nMaxLeagueNumber, for instance, leaves League.LeagueCount as
        // it is.
        public ref int nMaxLeagueNumber => ref GetState(race).nMaxLeagueNumber;
        public ref int[,] nLeagueInfoData => ref GetState(race).nLeagueInfoData;
        public ref float[] nLeagueScoreFactor => ref GetState(race).nLeagueScoreFactor;
        public ref Dictionary<int, List<float>> nRewardCoinsInfoData => ref GetState(race).nRewardCoinsInfoData;
        public ref bool bMultiplayerGameOver => ref GetState(race).bMultiplayerGameOver;

        // Screens is the type here, as this class has no property of that name, so both texts are
        // static members.
        public string sLeagueCoin => Screens.sMp_LeagueCoin;
        public string sMaxRoomProb => Screens.sMP_RoomProb;
        // The chances are stored by position: index 0 is for eight racers, 1 for four and 2 for
        // two. The array needs at least three entries, and a new order must be matched here.
        public int nEightRoomPercentage => Private.roomSizeChances(RaceManager.RaceChoice)[0];
        public int nFourRoomPercentage => Private.roomSizeChances(RaceManager.RaceChoice)[1];
        public int nTwoRoomPercentage => Private.roomSizeChances(RaceManager.RaceChoice)[2];

        // Entry fees belong to the race manager and room size chances to its race choice, so both
        // must be loaded to refresh all this data.
        public void MP_League_FirebaseData()
        {
            RaceManager.LoadEntryFees();
            RaceManager.RaceChoice.LoadRoomSizeChances();
        }

        // ---- race/CurrentRace.cs, RaceScore.cs, PlayerLeague.cs, screens/race/rooms/RaceChoice.cs

        public bool bMultiPlayerMode { get => race.IsInRace; set => PelloranGame.CurrentOrUnused.IsRaceState = value; }
        // The value is worked out from the race and the run, so assigning to it has no effect.
        // Outside a race the run is not even looked at.
        public bool bEndlessRunMode { get => race.IsInRace && PelloranGame.Current.Run.IsChase; set { } }
        // From here on, refs to the hidden fields of properties let callers write values without
        // running the property's setter.
        public ref bool bEndlessRunModeGameover => ref Private.IsTimeUp(race);
        public ref int MP_PlayerScore => ref Private.Points(RaceManager.RaceRun.Score);
        public ref int nWordFindScore => ref Private.LetterPoints(RaceManager.RaceRun.Score);
        public ref bool[] bFindWordSuess => ref Private.areWordsComplete(RaceManager.RaceRun.Score);
        public ref double dRoomCreationTime => ref Private.streetSeed(race);
        public ref float nLocalPlayerCoincount => ref Private.LastRaceRewardCoins(RaceManager.PlayerLeague);
        public ref int nCurrLeague => ref Private.CurrentLeagueIndex(RaceManager.PlayerLeague);
        public ref int nCurrLevel => ref Private.CurrentLeagueLevel(RaceManager.PlayerLeague);
        public ref int nCurrRewardPoints => ref Private.PointsTowardsNextLevel(RaceManager.PlayerLeague);
        public ref int nPrevLeague => ref Private.PreviousLeagueIndex(RaceManager.PlayerLeague);
        public ref int nPrevLevel => ref Private.PreviousLeagueLevel(RaceManager.PlayerLeague);
        public ref int nPrevRewardPoints => ref Private.PointsRequiredForPreviousLevel(RaceManager.PlayerLeague);
        public ref int nTotalRewardPoints => ref Private.PointsRequiredForNextLevel(RaceManager.PlayerLeague);
        public ref int nTotalPoints => ref Private.TotalLeaguePoints(RaceManager.PlayerLeague);
        public ref int nMPAttempts => ref Private.FinishedRaceCount(RaceManager.PlayerLeague);
        public ref int nReward_LeagueCompleted => ref Private.CelebratedLeagueRewardCoins(RaceManager.PlayerLeague);
        public ref bool bLeagueUP => ref Private.IsCelebratingNewLeague(RaceManager.PlayerLeague);
        public ref bool bFinishedMultiplayer => ref Private.HasWonAllLeagues(RaceManager.PlayerLeague);
        // Kept in State like nRewardCoinsInfoData, but with whole points instead of coin factors.
        public ref Dictionary<int, List<int>> nRewardPointsInfoData => ref GetState(race).pointRewards;
        public int[,] MP_ModeLevelData => RaceManager.RaceChoice.LevelNumbersByRaceKind;
        // The positions come from the list that GivenRaceResultScreen currently reports, so they
        // do not depend on this race.
        public ref List<Vector3> vectCoinSrcPos => ref Private.coinStartPositionsByRank(GivenRaceResultScreen.CurrentList);
        public ref int[] arr_LeagueCoin => ref Private.EntryFeesByLeague(RaceManager.PlayerLeague);
        public ref int[] nMaxPlayerProb => ref Private.roomSizeChances(RaceManager.RaceChoice);
        // Takes the same two steps as MP_League_FirebaseData. Change both together if they are to
        // go on loading the same data.
        public void MP_League_RemoteConfigData()
        {
            RaceManager.LoadEntryFees();
            RaceManager.RaceChoice.LoadRoomSizeChances();
        }
    }

    /// <summary>
    /// Holds the values that have no field of their own elsewhere. The initial values come from the
    /// game's rule tables when the object is created, so later changes to this copy are lost for a
    /// new race.
    /// </summary>
    private sealed class State
    {
        public int nMaxLeagueNumber = League.LeagueCount;
        /// <summary>
        /// Only the reference is assigned here, and the array is not copied, unlike the reward rows
        /// below, which ToList copies.
        /// </summary>
        public int[,] nLeagueInfoData = League.LevelRulesByLeague;
        public float[] nLeagueScoreFactor = RaceReward.PointFactorsByLeague;
        /// <summary>
        /// Each row is filed under its length, which is the number of racers: a row with four
        /// factors gets key 4, and its first entry is at index 0. Two rows of equal length would
        /// make ToDictionary throw.
        /// </summary>
        public Dictionary<int, List<float>> nRewardCoinsInfoData =
        RaceReward.CoinFactorsByRacerCountAndRank.ToDictionary(static row => row.Length, static row => row.ToList());
        public bool bMultiplayerGameOver;
        public Dictionary<int, List<int>> pointRewards =
        RaceReward.PointsByRacerCountAndRank.ToDictionary(static row => row.Length, static row => row.ToList());
    }

    /// <summary>
    /// The table holds its keys weakly, so keeping a State here does not keep its race alive, and
    /// the State can be collected along with the race.
    /// </summary>
    private static readonly ConditionalWeakTable<CurrentRace, State> states = [];
    /// <summary>
    /// Creates the State on the first request for a race and returns the same object afterwards,
    /// which is what makes the refs handed out above stay valid between calls.
    /// </summary>
    private static State GetState(CurrentRace race) => states.GetOrCreateValue(race);

    /// <summary>
    /// Plain fields are bound by the accessor's own name. Auto-properties need the explicit name of
    /// their hidden field, so turning one into a property with a hand-written field breaks its
    /// accessor at run time, not at compile time.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool[] areWordsComplete(RaceScore owner);
        [UnsafeAccessor(Field)] public static extern ref List<Vector3> coinStartPositionsByRank(RaceResultList owner);
        [UnsafeAccessor(Field, Name = "<EntryFeesByLeague>k__BackingField")] public static extern ref int[] EntryFeesByLeague(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<LetterPoints>k__BackingField")] public static extern ref int LetterPoints(RaceScore owner);
        [UnsafeAccessor(Field, Name = "<HasWonAllLeagues>k__BackingField")] public static extern ref bool HasWonAllLeagues(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<IsCelebratingNewLeague>k__BackingField")]
        public static extern ref bool IsCelebratingNewLeague(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<IsTimeUp>k__BackingField")] public static extern ref bool IsTimeUp(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<CurrentLeagueIndex>k__BackingField")] public static extern ref int CurrentLeagueIndex(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<CelebratedLeagueRewardCoins>k__BackingField")] public static extern ref int CelebratedLeagueRewardCoins(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<CurrentLeagueLevel>k__BackingField")] public static extern ref int CurrentLeagueLevel(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<PointsTowardsNextLevel>k__BackingField")] public static extern ref int PointsTowardsNextLevel(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<PreviousLeagueIndex>k__BackingField")] public static extern ref int PreviousLeagueIndex(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<PreviousLeagueLevel>k__BackingField")] public static extern ref int PreviousLeagueLevel(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<PointsRequiredForPreviousLevel>k__BackingField")]
        public static extern ref int PointsRequiredForPreviousLevel(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<FinishedRaceCount>k__BackingField")] public static extern ref int FinishedRaceCount(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<PointsRequiredForNextLevel>k__BackingField")] public static extern ref int PointsRequiredForNextLevel(PlayerLeague owner);
        [UnsafeAccessor(Field, Name = "<LastRaceRewardCoins>k__BackingField")] public static extern ref float LastRaceRewardCoins(PlayerLeague owner);
        [UnsafeAccessor(Field)] public static extern ref int[] roomSizeChances(RaceChoice owner);
        [UnsafeAccessor(Field, Name = "<Points>k__BackingField")] public static extern ref int Points(RaceScore owner);
        [UnsafeAccessor(Field)] public static extern ref double streetSeed(CurrentRace owner);
        [UnsafeAccessor(Field, Name = "<TotalLeaguePoints>k__BackingField")] public static extern ref int TotalLeaguePoints(PlayerLeague owner);
    }
}
