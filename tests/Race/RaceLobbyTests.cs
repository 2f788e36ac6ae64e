using Engine;
using Game;
using Wire;
using static Game.GameScreen;

namespace Tests.Race;

/// <summary>Tests the lobby, and the search for other players.</summary>
public sealed class RaceLobbyTests : RaceGame
{
    [Theory]
    [InlineData(0, 1, 3)]
    [InlineData(0, 2, 0)]
    [InlineData(1, 0, 0)]
    public void Only_beginners_have_free_races(int league, int level, int expectedRaces)
    {
        PrepareRace(0, 1, raceSeconds: 20);
        SetLeagueProgress(new(league, level, 0));
        OpenLobby();
        Assert.Equal(expectedRaces, RaceManager.PlayerLeague.FreeRacesLeft);
        SceneObject lobby = RaceManager.Lobby.Object; // shows either the free races or the price
        Assert.Equal((expectedRaces > 0, expectedRaces == 0), (lobby.GetWidget("FreeTrialCount").IsVisible, lobby.GetWidget("Pay_Coin").IsVisible));
    }

    [Theory]
    [InlineData("5000", 5000)]
    [InlineData("1200000000", 100)] // ignored, because the reward for winning the league would be negative
    public void Player_pays_the_entry_fee_that_the_lobby_shows(string newFee, int expectedFeeOnNextVisit)
    {
        ServerSettings["unknown"] = new('x', 70_000); // the game ignores this answer, because it is too long, and requests the settings again in the lobby
        PrepareRace(0, 9, raceSeconds: 10);
        ServerSettings.Remove("unknown");
        ServerSettings["mp_leag_coin"] = newFee;
        foreach (int expectedFee in (int[])[100, expectedFeeOnNextVisit])
        {
            OpenLobby();
            Assert.True(Online.RemoteSettings.AreReceived);
            Assert.Equal($"{expectedFee} to play", RaceManager.Lobby.Object.GetWidget<Text>("Pay_Coin/Count").Value);
            Assert.Equal(expectedFee, RaceManager.PlayerLeague.EntryFee);
            ReturnToHomeScreen();
        }
    }

    [Fact]
    public void Lobby_shows_the_current_rank()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        GamePlatform.PlayerNamesById["me"] = "Me";
        GamePlatform.PlayerNamesById["friend"] = "Friend";
        foreach (string[] ranking in (string[][])[["me", "friend"], ["friend", "me"]])
        {
            GamePlatform.RowsByLeaderboardId[LeaderboardIds.Race] = [.. ranking
                .Select(static (id, place) => new LeaderboardRow(id, place + 1, 100 - place))];
            OpenLobby();
            Assert.Equal($"#{Array.IndexOf(ranking, "me") + 1}", RaceManager.Lobby.Object.GetWidget<Text>("OnlineLeageRank/YourRank").Value);
            ReturnToHomeScreen();
        }
    }

    // Leaves the lobby, and closes the dialog that the home screen then shows.
    private void ReturnToHomeScreen()
    {
        for (int press = 0; press < 2; press++, PlayRace(1)) PressKey(Key.Back);
    }

    [Fact]
    public void Sign_in_is_suggested_once_a_day()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        GamePlatform.IsSignedIn = false;
        bool[] wasSuggested = new bool[3];
        for (int visit = 0; visit < wasSuggested.Length; visit++)
        {
            if (visit == 2) SystemTime.Now += TimeSpan.FromHours(25);
            OpenLobby();
            wasSuggested[visit] = Scene.Find("SignInAlert") is not null;
            for (int press = wasSuggested[visit] ? 0 : 1; press < 2; press++, PlayRace(0.3)) PressKey(Key.Back);
            Assert.True(IsOnScreen(Home));
            PlayRace(1);
        }
        Assert.Equal([true, false, true], wasSuggested);
    }

    [Fact]
    public void Update_is_suggested_a_day_after_a_clock_that_ran_ahead_is_corrected()
    {
        ServerSettings["mp_version"] = "99.0.0";
        PrepareRace(0, 9, raceSeconds: 10);
        SaveData.Set(Constants.LastRaceLobbyUpdateNoticeTimeKey, CurrentTime.GetSecondsSince2017() + 1e8f);
        bool[] wasSuggested = new bool[2];
        for (int day = 0; day < wasSuggested.Length; day++, SystemTime.Now += TimeSpan.FromHours(25))
        {
            StartSearch();
            wasSuggested[day] = Scene.Find("UpdateAlert") is not null;
            ReturnToHomeScreen();
        }
        Assert.Equal([false, true], wasSuggested);
    }

    [Fact]
    public void Play_button_accepts_no_taps_in_a_wide_window_while_a_new_league_is_shown()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        Screen.FitToWindow(16 / 9f);
        SetLeagueProgress(new(1, 0, 0));
        SaveData.Set(Constants.PreviousLeagueKey, 0);
        RaceManager.PlayerLeague.LoadStoredProgress();
        OpenLobby();
        Assert.NotNull(Scene.Find("StageUPText"));
        Assert.False(TapDispatcher.CanTap(Scene.Find("PLAY_Btn")!.Get<Button>()!));
    }

    [Fact]
    public void Lobby_highlights_the_won_leagues_and_the_next_one()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        SetLeagueProgress(new(5, 4, 40));
        TapWidget("MultiPlayerBtn");
        PlayRace(0.5);
        Color lockedLeagueColor = GetLeagueColor(6);
        PlayRace(5.5);
        Assert.All(Enumerable.Range(1, 5), static league => Assert.Equal(new Color(0, 1, 0), GetLeagueColor(league)));
        Assert.NotEqual(lockedLeagueColor, GetLeagueColor(6)); // the next league is highlighted when the stairs have been filled

        static Color GetLeagueColor(int league) => Scene.Find($"League{league}")!.GetWidget<Text>("Text_Level").Color;
    }

    [Fact]
    public void Level_bar_is_empty_when_the_player_has_won_all_leagues()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        foreach ((LeagueProgress progress, bool isEmpty) in ((LeagueProgress, bool)[])[(new(8, 49, 150_000), false), (new(9, 0, 0), true)])
        {
            SetLeagueProgress(progress);
            OpenLobby();
            Assert.Equal(isEmpty, RaceManager.Lobby.Object.GetWidget<Image>("Image_level/Image_Green").FillAmount == 0);
            ReturnToHomeScreen();
        }
    }

    [Fact]
    public void Player_without_a_nickname_races_under_a_random_name()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        Online.ServerRequests.MarkPlayerKnownToServer();
        CloseGame();
        PrepareRace(0, 9, raceSeconds: 10);
        PressKey(Key.Back); // closes a dialog of the home screen
        PlayRace(1);
        Assert.Empty(Profile.NickName.ChosenName); // the second start of the game doesn't load the random name
        StartSearch();
        Assert.Matches("^Gamer[0-9]{5}$", RaceConnection.RoomClient.LocalPlayer.GetName());
    }

    [Fact]
    public void Search_on_the_local_server_ends_at_once_because_nobody_can_join()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        Server.RoomServiceOverride = null;
        StartSearch();
        Assert.True(Screens.Toast.Object.IsVisible && Scene.Find("PLAY_Btn") is not null);
    }

    [Fact]
    public void Lobby_requests_the_settings_of_a_server_that_has_started_after_the_game()
    {
        Web.NetworkOverride = static (_, _, _) => null;
        Server.SetCurrent("https://there", "there", isLocal: false);
        OpenHomeScreen();
        Web.NetworkOverride = static (address, _, _) => address.EndsWith(ServerPaths.RemoteSettings, StringComparison.Ordinal) ? "{}" : null;
        RaceManager.Lobby.Open();
        StepFrames(2);
        Assert.True(Online.RemoteSettings.AreReceived);
    }

    [Fact]
    public void Messages_about_joining_players_only_move_upwards_and_never_cover_each_other()
    {
        OpenHomeScreen();
        RaceManager.Lobby.Open();
        foreach (string name in (string[])["Ana", "Bo", "Cy"])
        {
            RaceManager.Lobby.OnPlayerEnteredOrLeft(name, hasEntered: true);
            StepSeconds(0.5);
        }
        IReadOnlyList<SceneObject> messages = RaceManager.Lobby.Object.GetWidget("PlayerStatus").Children;
        Widget lastMessage = messages[^1].Get<Widget>()!;
        for (float previousHeight = lastMessage.AnchoredPosition.Y; !lastMessage.Object.IsDestroyed; previousHeight = lastMessage.AnchoredPosition.Y)
        {
            StepFrames();
            Assert.True(lastMessage.AnchoredPosition.Y >= previousHeight, $"from {previousHeight} to {lastMessage.AnchoredPosition.Y}");
            float[] heights = [.. messages.Select(static message => message.Get<Widget>()!.AnchoredPosition.Y).Order()];
            Assert.All(heights.Zip(heights.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 14, $"{pair} overlap"));
        }
    }

    [Fact]
    public void Messages_leave_the_leagues_visible_when_many_players_join_at_once()
    {
        OpenHomeScreen();
        RaceManager.Lobby.Open();
        for (int i = 0; i < 8; i++) RaceManager.Lobby.OnPlayerEnteredOrLeft($"Ana{i}", hasEntered: true);
        StepSeconds(0.8);
        Assert.Equal(4, RaceManager.Lobby.Object.GetWidget("PlayerStatus").Children.Count(static message => message.Get<Widget>()!.Alpha > 0));
    }

    [Fact]
    public void Enter_alone_leads_from_a_missing_fee_to_a_video_that_pays()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        SetAmount(Currency.Coin, 0);
        SaveData.Set(Constants.RemainingFreeRaceCountKey, 0);
        OpenLobby();
        List<RecordedAdvert> videos = Adverts.RewardedVideos;
        for (int press = 0; press < 3; press++) // presses "Play", to which the hand points, then the button to the shop, then the video
        {
            videos.ForEach(static video => video.RaiseEvent(AdvertEvent.Loaded));
            PressKey(Key.Enter);
            PlayRace(1.5);
        }
        Assert.Equal((GameScreen.Shop, ShopTab.FreeRewards), (Screens.CurrentScreen, Screens.ShopScreen.CurrentTab));
        Assert.Equal(1, videos.Sum(static video => video.ShowCount));
    }

    [Theory]
    [InlineData(false, "NotEnoughAlert", "NotEnoughAlert/Card")]
    [InlineData(false, "UpdateAlert", "UpdateAlert/UpdateBg")]
    [InlineData(false, "SignInBG", "SignInBG/SignInAlert")]
    [InlineData(true, "NotEnoughAlert", "NotEnoughAlert/Card")]
    public void Hero_stays_visible_behind_an_open_dialog_of_lobby_and_result(bool isResult, string dialogPath, string cardPath)
    {
        OpenHomeScreen();
        if (isResult) Screens.ShowTestRaceResult();
        else RaceManager.Lobby.Open();
        StepSeconds(2);
        SceneObject canvas = isResult ? RaceManager.ResultScreen.Object : RaceManager.Lobby.Object;
        canvas.GetWidget(dialogPath).IsActive = true;
        StepSeconds(1);
        Assert.True(Screens.ResultScreenCharacters.HeroFigure!.IsVisible && IsInFrontOfFigures(canvas.GetWidget<Image>(cardPath)));
    }

    [Theory]
    [InlineData(-1, 25)]
    [InlineData(9, 0)]
    [InlineData(9, 601)]
    public void Invalid_race_offered_by_a_master_keeps_nobody_waiting(int raceLevel, int raceSeconds)
    {
        PrepareRace(0, raceLevel, raceSeconds);
        var analytics = new RecordedAnalytics();
        Services.MainAnalytics = analytics;
        var master = new RaceRoomClient(RoomService) { GameVersion = "4.0" };
        master.Connect();
        PlayRace(0.1);
        master.CreateRoom(8, new Dictionary<string, Value>
        {
            [RoomPropertyKeys.RoomLeague] = 0, [RoomPropertyKeys.IsOpenToAllLeagues] = 1,
            [RoomPropertyKeys.MasterHeartbeatTime] = master.SharedClockTime,
            [RoomPropertyKeys.RaceStartTime] = master.SharedClockTime + 12, [RoomPropertyKeys.RaceEndTime] = master.SharedClockTime + 50,
            [RoomPropertyKeys.RaceLevelNumber] = raceLevel, [RoomPropertyKeys.RaceDurationSeconds] = raceSeconds, [RoomPropertyKeys.StreetSeed] = 1,
        });
        StartSearch();
        PlayRace(10, static () => RaceConnection.RoomClient.IsInRoom);
        PlayRace(15, () =>
        {
            master.SetRoomProperties((RoomPropertyKeys.MasterHeartbeatTime, master.SharedClockTime));
            return Scene.Find("PLAY_Btn") is not null;
        });
        Assert.Equal(3, RaceManager.PlayerLeague.FreeRacesLeft);
        Assert.DoesNotContain(analytics.EventLines,
            static line => line.StartsWith("Mp_disconnect", StringComparison.Ordinal) || line.StartsWith("Mp_Room", StringComparison.Ordinal));
    }

    [Fact]
    public void Player_never_pays_to_race_alone_however_short_the_waiting_time_is()
    {
        ServerSettings["mp_room_wait"] = "0~0";
        PrepareRace(0, 9, raceSeconds: 10);
        StartSearch();
        PlayRace(10, static () => RaceConnection.RoomClient.IsInRoom);
        Opponents.Add(new(RoomService, new Random(1), 8, 10));
        PlayRace(20, static () => Game.Run.IsRace);
        Assert.Equal(2, RaceManager.Racers.Count);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Refund_returns_the_fee_or_the_free_race(int freeRaceCount)
    {
        PrepareRace(0, 9, raceSeconds: 10);
        PlayerLeague league = RaceManager.PlayerLeague;
        league.SaveFreeRaceCount(freeRaceCount);
        SetAmount(Currency.Coin, 5000);
        league.PayForRace();
        Assert.NotEqual((freeRaceCount, 5000), (league.FreeRacesLeft, Wallet.GetAmount(Currency.Coin)));
        league.RefundRace();
        Assert.Equal((freeRaceCount, 5000), (league.FreeRacesLeft, Wallet.GetAmount(Currency.Coin)));
    }

    [Fact]
    public void Fee_is_returned_visibly_when_the_search_ends_at_once()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        RaceManager.PlayerLeague.SaveFreeRaceCount(0);
        SetAmount(Currency.Coin, 5000);
        var analytics = new RecordedAnalytics();
        Services.MainAnalytics = analytics;
        StartSearch();
        PlayRace(0.5);
        Connection.Disconnect();
        PlayRace(2);
        Assert.Equal("5000", RaceManager.Lobby.Object.GetWidget<Text>("TopBar/Image_coin/count").Value);
        Assert.Contains("Mp_disconnect mp_disconnect_cause=Lost", analytics.EventLines);
    }

    [Fact]
    public void Level_change_leads_from_the_old_number_to_the_new_one()
    {
        OpenHomeScreen();
        RaceManager.PlayerLeague.AddRaceReward(League.GetPointsToCompleteLevel(0, 0), coins: 0);
        RaceManager.PlayerLeague.SaveReward();
        RaceManager.Lobby.OnRewardPaid();
        RaceManager.Lobby.Open();
        List<string> shownLevels = [];
        for (double endTime = Clock.RealTime + 5; Clock.RealTime < endTime; StepFrames())
            shownLevels.Add(RaceManager.Lobby.Object.GetWidget<Text>("Text/Text_level_No").Value);
        Assert.Equal(["Level 1", "Level 2"], shownLevels.Distinct());
    }

    [Fact]
    public void Search_can_be_cancelled_to_the_last_second_but_not_with_the_back_key()
    {
        PrepareRace(7, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(10, static () => RaceManager.IsRaceStartImminent);
        PlayRace(1);
        PressKey(Key.Back);
        Assert.True(RaceConnection.RoomClient.IsInRoom);
        TapWidget("CancelBtn");
        Assert.False(RaceConnection.RoomClient.IsInRoom);
        PlayRace(10);
        Assert.True(IsOnScreen(RaceLobby) && Scene.Find("PLAY_Btn") is not null);
        Assert.Equal(3, RaceManager.PlayerLeague.FreeRacesLeft);
    }

    [Fact]
    public void Player_who_leaves_the_app_before_the_start_leaves_the_room()
    {
        PrepareRace(1, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(10, static () => RaceConnection.RoomClient.IsInRoom);
        App.NotifyEnteredBackground();
        StepFrames();
        Assert.False(RaceConnection.RoomClient.IsInRoom);
        App.NotifyEnteredForeground();
        PlayRace(1);
        TapWidget("PLAY_Btn");
        PlayRace(10, static () => RaceConnection.RoomClient.IsInRoom);
    }
}
