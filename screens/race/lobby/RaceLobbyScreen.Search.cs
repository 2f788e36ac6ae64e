using Engine;

namespace Game;

// Race lobby: the Play button with its price, and the search for a race.
public sealed partial class RaceLobbyScreen
{
    private const double MaxDoublePressSeconds = 0.7;

    private double searchStartTime;

    /// <summary>
    /// While this is true, the Cancel button ignores presses. It replaces the Play button, so pressing Enter twice on Play would cancel the search.
    /// Double clicks with the mouse are ignored on all buttons.
    /// </summary>
    private bool HasSearchJustStarted => Clock.RealTime - searchStartTime < MaxDoublePressSeconds;

    // ---- The price

    // The number of free races depends on the settings of the server, and on whether the player is still a beginner.
    private static void LoadFreeRaceCount() => PlayerLeague.LoadFreeRaceCount(RaceManager.Settings.InitialFreeRaceCount);

    private void SetRacePriceVisible(bool isVisible)
    {
        Object.GetWidget("Pay_Coin").IsActive = isVisible && PlayerLeague.FreeRacesLeft == 0;
        freeRaceDisplay.IsActive = isVisible && PlayerLeague.FreeRacesLeft != 0;
        freeRaceDisplay.GetWidget<Text>("Count").Value = $"{PlayerLeague.FreeRacesLeft}";
    }

    // ---- The search

    public void PlayRace()
    {
        HidePlayButtonHint();
        SearchRace();
    }

    private void HidePlayButtonHint()
    {
        isPlayButtonHintNeeded = isPlayButtonHintVisible = false;
        SaveData.Set(Constants.RacePlayButtonHintNeededKey, 0);
        SaveData.Save();
    }

    /// <summary>
    /// Searches for a race. Shows a message instead if the player is offline or has too few coins, or if the game recommends an update.
    /// </summary>
    internal void SearchRace()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        if (Server.RoomServiceOverride is null && TextSharing.WarnIfServerIsLocal()) return; // other players can't reach a server on this computer
        if (TryRecommendGameUpdate()) return;
        if (PlayerLeague.MissingCoinsForEntryFee is { } missingCoins)
        {
            ShowNotEnoughCoinsDialog(missingCoins);
            return;
        }
        RaceManager.DestroyController(); // ends an earlier race or search
        PlayerLeague.ResetEntryPayment();
        RaceManager.CreateConnection();
        searchStartTime = Clock.RealTime;
        SetSearchMode(true);
        if (PlayerLeague.FreeRacesLeft == 0) AnimateEntryFee(PlayerLeague.EntryFee);

        int seatCount = RaceManager.RaceChoice.ChooseSeatCount();
        InitializeRoomPlayer(RaceConnection.RoomClient.LocalPlayer);
        RaceManager.BeginRoomSearch(seatCount);
        PlayerLeague.MarkLeagueAsSeen();
    }

    private static void InitializeRoomPlayer(RoomPlayer player)
    {
        player.SetName(Profile.NickName.DisplayName);
        player.SetPlaying(true);
        player.SetFinished(false);
        player.SetFailed(false);
        player.SetScore(0);
        player.SetLeagueIndex(PlayerLeague.CurrentLeagueIndex);
        player.SetGlobalRank(SaveData.Get(Constants.GlobalRaceRankKey, 0));
    }

    private void AnimateEntryFee(int entryFee) => entryFeeAnimation.Start(PlayerLeague.DisplayedCoinCount, PlayerLeague.DisplayedCoinCount - entryFee);

    /// <summary>Switches the lobby between the search for a race (true) and the Play button (false).</summary>
    internal void SetSearchMode(bool isSearching)
    {
        waitingRoom.SetSearchMessageVisible(isSearching);
        leaderboardButton.IsActive = !isSearching;
        ReadOnlySpan<string> widgetsBeforeSearch =
            ["PLAY_Btn", "BackBtn", "Races", "AttemptCount", "NextLeaguePlate", "Text_League", "Text_LeagueName"];
        foreach (string widgetName in widgetsBeforeSearch) Object.GetWidget(widgetName).IsActive = !isSearching;
        SetSideButtonsVisible(!isSearching);
        SetRacePriceVisible(!isSearching);
        UpdateCoinCounter();
    }

    // Shows two random buttons out of three: characters, free offers and sharing. If the parameter is false, hides all three buttons.
    private void SetSideButtonsVisible(bool areVisible) =>
        RaceSideButtons.ShowRandomButtons(Object, RaceManager.Settings.LobbySideButtonChances, areVisible, random.Next);

    /// <summary>Cancels the search for a race. The player has paid nothing yet.</summary>
    public void CancelSearch()
    {
        RaceManager.LeaveRace();
        ResetLobby();
    }

    /// <summary>Shows who is in the room now, and that this player has entered or left it.</summary>
    internal void OnPlayerEnteredOrLeft(string playerName, bool hasEntered)
    {
        waitingRoom.ShowPlayersAndMessage($"{playerName} {(hasEntered ? ScreenTexts.JoinedRace : ScreenTexts.LeftRace)}");
        rankCard.IsActive = pointsCard.IsActive = false;
        Sounds.Play(SoundEffect.PowerUp, 0.75f);
    }

    /// <summary>Shows the time until the start, or that the player is still alone.</summary>
    internal void UpdateRaceStartCountdown(int playerCount, int seatCount, int secondsUntilStart)
    {
        if (playerCount <= 1) waitingRoom.ShowWaitingDashes();
        else if (secondsUntilStart >= 1 && secondsUntilStart <= (seatCount == 2 ? 4 : 25)) waitingRoom.ShowSecondsUntilStart(secondsUntilStart);
    }

    // ---- Not enough coins

    private void ShowNotEnoughCoinsDialog(int missingCoins) => InsufficientFundsDialog.ShowMissingCoins(notEnoughCoinsDialog, missingCoins);

    public void OpenShopForCoins()
    {
        RaceManager.LeaveRace();
        Screens.ShopScreen.Open(ShopTab.FreeRewards);
    }

    public void CloseNotEnoughCoinsDialog() => CloseWithAnimation(notEnoughCoinsDialog, HideNotEnoughCoinsDialog);
    private void HideNotEnoughCoinsDialog() => notEnoughCoinsDialog.IsActive = false;

    // ---- A newer version of the game

    private bool canRecommendGameUpdate;

    /// <summary>Lets the next search for a race recommend a newer version of the game, if there is one.</summary>
    internal void AllowGameUpdateRecommendation() => canRecommendGameUpdate = true;

    // Recommends a newer version of the game, once a day at most and not on the first day. Returns whether the dialog is open.
    private bool TryRecommendGameUpdate()
    {
        if (!canRecommendGameUpdate || !RaceManager.Settings.HasNewerGameVersion) return false;

        const string LastRecommendationTimeKey = Constants.LastRaceLobbyUpdateNoticeTimeKey;
        bool hasStoredTime = SaveData.HasValue(LastRecommendationTimeKey);
        float lastRecommendationTime = SaveData.Get(LastRecommendationTimeKey, 0f);
        long currentTime = CurrentTime.GetSecondsSince2017();
        bool isDue = hasStoredTime
            && StoredTime.GetElapsedTime(ref lastRecommendationTime, currentTime, LastRecommendationTimeKey) > Constants.SecondsPerDay;
        if (!hasStoredTime || isDue) StoredTime.SetToCurrentTime(ref lastRecommendationTime, currentTime, LastRecommendationTimeKey);
        if (isDue) gameUpdateDialog.IsActive = true;
        else canRecommendGameUpdate = false;
        return isDue;
    }

    public void OpenInstallPage()
    {
        CloseNewVersionDialog();
        ExternalLinks.OpenInstallPage();
    }

    public void CloseNewVersionDialog() => gameUpdateDialog.IsActive = false;
}
