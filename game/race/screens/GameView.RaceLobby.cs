using System.Globalization;
using Engine;

namespace Game;

// Race lobby: searches for a race when the player presses Play, and begins the run.
public sealed partial class GameView
{
    private const float StandingsRefreshSeconds = 4;

    private const double MaxDoublePressSeconds = 0.7;

    private static double raceSearchStartTime;

    /// <summary>
    /// While this is true, the Cancel button ignores presses. It replaces the Play button, so pressing Enter twice on Play would cancel the search.
    /// Double clicks with the mouse are ignored on all buttons.
    /// </summary>
    internal static bool HasRaceSearchJustStarted => Clock.RealTime - raceSearchStartTime < MaxDoublePressSeconds;

    /// <summary>Opens the race lobby.</summary>
    internal static void OpenRaceLobby()
    {
        RaceManager raceManager = Multiplayer;
        standingsRefreshIntervalSeconds = StandingsRefreshSeconds;
        raceManager.CreateNetworkManager();
        RaceConnection.Racers.Clear();
        ChangeScreen(GameScreen.RaceLobby);
        SetVisible(raceManager.RaceDisplayPanel, false);
        RaceData.IsInRace = RaceData.IsTimeUp = false;
        bool hasLeftRoom = !RaceConnection.Rooms.IsConnected || RaceManager.ConnectionState == RaceConnectionState.Leaving;
        if (hasLeftRoom || hasConfirmedLeavingResult) raceManager.Lobby.ResetLobby();
        hasConfirmedLeavingResult = false;
    }

    // ---- Play

    public static void PlayRace()
    {
        Hero.PlayClickSound();
        Multiplayer.Lobby.HidePlayHint();
        SearchRace();
    }

    /// <summary>
    /// Searches for a race. Shows a message instead if the player is offline or has too few coins, or if the game recommends an update.
    /// </summary>
    internal static void SearchRace()
    {
        RaceManager raceManager = Multiplayer;
        RaceLobbyScreen lobby = raceManager.Lobby;
        standingsRefreshIntervalSeconds = StandingsRefreshSeconds;
        if (!CheckOnline()) return;
        if (Server.RoomServiceOverride is null && TextSharing.WarnIfServerIsLocal()) return; // other players can't reach a server on this computer
        if (TryRecommendUpdate()) return;
        if (lobby.FreeTrialsLeft == 0 && Wallet.GetMissingAmount(Currency.Coin, RaceData.EntryFee) is > 0 and var missingCoins)
        {
            lobby.ShowMissingCoins(missingCoins);
            return;
        }
        raceManager.DestroyRaceTimer(); // ends an earlier race or search
        raceManager.CreateNetworkManager();
        raceSearchStartTime = Clock.RealTime;
        lobby.SetSearchMode(true);
        if (lobby.FreeTrialsLeft == 0) AnimateEntryFee(RaceData.EntryFee);

        RaceConnection.SeatCount = GetRandomSeatCount();
        SetRoomPlayerProperties(RaceConnection.Rooms.LocalPlayer);
        RaceConnection.IsSearchRequested = true;
        raceManager.CreateRaceTimer();
        RaceData.PreviousLeague = RaceData.CurrentLeague;
    }

    private static int GetRandomSeatCount()
    {
        int[] seatCounts = [8, 4, 2];
        return seatCounts[WeightedChoice.FindIndex(RaceData.RoomSizePercentages.AsSpan(0, seatCounts.Length), RandomNumbers.Next(0, 100))];
    }

    private static void SetRoomPlayerProperties(RoomPlayer player)
    {
        player.SetName(DisplayName);
        player.SetPlaying(true);
        player.SetFinished(false);
        player.SetFailed(false);
        player.SetScore(0);
        player.SetLeague(RaceData.CurrentLeague);
        player.SetGlobalRank(SaveData.GetInstance().Get(Constants.RaceRankKey, 0));
    }

    // Recommends a newer version of the game, once a day at most and not on the first day. Returns whether the dialog is open.
    private static bool TryRecommendUpdate()
    {
        if (!CanRecommendUpdate || !GameVersion.IsNewer(LatestGameVersion, InstalledGameVersion)) return false;

        const string LastRecommendationTimeKey = Constants.LastRaceUpdateNoticeTimeKey;
        SaveData store = SaveData.GetInstance();
        bool hasStoredTime = store.HasValue(LastRecommendationTimeKey);
        float lastRecommendationTime = store.Get(LastRecommendationTimeKey, 0f);
        long currentTime = GetCurrentSeconds();
        bool isDue = hasStoredTime
            && StoredTime.GetElapsedTime(ref lastRecommendationTime, currentTime, LastRecommendationTimeKey) > Constants.SecondsPerDay;
        if (!hasStoredTime || isDue) StoredTime.SetToCurrentTime(ref lastRecommendationTime, currentTime, LastRecommendationTimeKey);
        if (isDue) Multiplayer.Lobby.NewVersionDialog.IsActive = true;
        else CanRecommendUpdate = false;
        return isDue;
    }

    /// <summary>Cancels the search for a race. The player has paid nothing yet.</summary>
    public static void CancelRaceSearch()
    {
        Hero.PlayClickSound();
        Multiplayer.LeaveRace();
        Multiplayer.Lobby.ResetLobby();
    }

    public static void OpenShopForCoins()
    {
        Hero.PlayClickSound();
        Multiplayer.LeaveRace();
        ShopScreen.OpenShop(ShopTab.FreeRewards);
    }

    public static void CloseNotEnoughCoinsDialog() => Multiplayer.Lobby.CloseNotEnoughCoinsDialog(true);

    // ---- Entry fee

    /// <summary>Starts an animation that reduces the displayed coins. The player pays the fee only when the race begins.</summary>
    private static void StartEntryFeeAnimation(int coinsBefore, int coinsAfter, float durationSeconds)
    {
        IsEntryFeeAnimating = true;
        entryFeeAnimationElapsedSeconds = 0;
        coinCountBeforeFee = coinsBefore;
        coinCountAfterFee = coinsAfter;
        entryFeeAnimationDurationSeconds = durationSeconds;
    }

    private static void AnimateEntryFee(int fee) => StartEntryFeeAnimation(RaceData.DisplayedCoinCount, RaceData.DisplayedCoinCount - fee, 1);

    internal static void PayEntryFee()
    {
        Wallet.Remove(Currency.Coin, RaceData.EntryFee);
        SaveData.GetInstance().Save();
    }

    internal static string EntryFeeText => ReplaceWord(Constants.EntryFee, "99", RaceData.EntryFee.ToString(CultureInfo.InvariantCulture));

    // ---- Choice of the race

    /// <summary>Chooses a random kind of race, and returns the number of a random level of this kind.</summary>
    internal static int ChooseRaceLevel()
    {
        raceKindPercentages = RaceData.ParseNumbers(RaceKindPercentagesSetting, raceKindPercentages);
        int kindCount = RaceData.LevelsByKind.GetLength(0);
        int kind = WeightedChoice.FindIndex(raceKindPercentages.AsSpan(0, kindCount), RandomStreams.NextSmallNumber(100));
        ChosenRaceKind = (RaceKind)kind;
        return RaceData.LevelsByKind[kind, RandomNumbers.Next(0, RaceData.LevelsByKind.GetLength(1))];
    }

    /// <summary>Returns the mission type of a race level.</summary>
    internal static MissionType GetRaceMissionType(int level) => Hero.LevelSequence.GetRaceLevelKind(level).Type switch
    {
        MissionType.Catch => MissionType.ChaseRace,
        MissionType.BringBack => MissionType.Challenge,
        var missionType => missionType,
    };

    /// <summary>Begins a race level, and opens the dialog with its goal.</summary>
    internal static void StartRaceLevel(int level)
    {
        Hero.CameraControl?.FollowCamera?.Reset();
        bool isChase = GetRaceMissionType(level) == MissionType.ChaseRace;
        if (isChase) BeginChaseRobbery();
        else
        {
            Hero.RunMode = RunMode.Mission;
            Hero.EndRobbery();
        }
        Hero.PrepareRace(level);
        Hero.StartRun(hasMissionDialog: !isChase);
        Hero.Music.Stop();
        OpenMissionDialog();
    }

    // Prepares a chase. It begins with the robbery, while the dialog with the goal is still open.
    private static void BeginChaseRobbery()
    {
        Hero.ResetHomeSquare();
        Hero.RunMode = RunMode.Chase;
        Hero.Mission = new() { Type = MissionType.ChaseRace };
        Hero.CreateRobberForRobbery(0, StreetMap.HomeStreetIndex, 0);
    }

    // ---- Leaving the lobby

    public static void LeaveRaceLobby()
    {
        if (RaceManager.IsStartImminent) return;
        Hero.PlayClickSound();
        ReturnHomeFromRaceLobby();
    }

    internal static void ReturnHomeFromRaceLobby()
    {
        CloseRaceLobby();
        OpenHomeScreen();
    }

    private static void CloseRaceLobby()
    {
        SetVisible(Multiplayer.RaceDisplayPanel, false);
        SetVisible(Multiplayer.LobbyPanel, false);
        IsEntryFeeAnimating = RaceData.IsInRace = false;
        Multiplayer.LeaveRace();
    }

    /// <summary>Opens the free offers of the shop.</summary>
    public static void OpenFreeRewards()
    {
        Hero.PlayClickSound();
        if (TryLeaveResult()) ShopScreen.OpenShop(ShopTab.FreeRewards);
    }

    /// <summary>Opens the menu in which the player chooses a character.</summary>
    public static void OpenCharacterMenuFromRaces()
    {
        Hero.PlayClickSound();
        if (TryLeaveResult()) OpenCharacterMenu();
    }

    // Leaves the result screen if it is open. Returns false if the player first has to confirm this.
    private static bool TryLeaveResult()
    {
        if (!IsRaceResultShown) return true;
        if (!CheckCanLeaveResult()) return false;
        Multiplayer.LeaveRace();
        SetVisible(Multiplayer.ResultPanel, false);
        return true;
    }
}
