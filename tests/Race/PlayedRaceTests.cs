using Engine;
using Game;
using Wire;
using static Game.ScreenModes;

namespace Tests.Race;

/// <summary>Plays whole races against simulated opponents in the same process.</summary>
public sealed class PlayedRaceTests : ScreenGame
{
    private readonly List<Game.SimulatedRacer> opponents = [];
    private readonly LocalRoomService roomService = new(static () => 1000 + Clock.RealTime);
    private InterruptibleRooms connection = null!;

    private static QEL_MultiplayerManager RaceManager => QEL_GameView.pMultiplayerManager;

    // Opens the home screen of a player who can join races. The opponents wait for a race with this level and duration.
    private void PrepareRace(int opponentCount, int raceLevel, int raceSeconds)
    {
        Server.RoomServiceOverride = connection = new(roomService);
        Server.SetCurrent("http://localhost", "", isLocal: true);
        OpenHomeScreen();
        Services.GamePlatform = new RecordedGamePlatform { IsSignedIn = true };
        Hero.nMpUnlockAlert = 0;
        QEL_GameView.pMapObj.levUnlockPoints(9);
        RaceManager.pMultiplyerData.nMaxPlayerProb = [100, 0, 0];
        for (int i = 0; i < opponentCount; i++) opponents.Add(new(roomService, new Random(i), 8, raceSeconds, $"Rival {i}") { Level = raceLevel });
    }

    // Plays for some seconds or until a condition is met, and checks that no text on the screen is cut off.
    private void PlayRace(double seconds, Func<bool>? isFinished = null)
    {
        var bot = new SkilledBot(Hero);
        double nextTextCheck = 0;
        for (double endTime = Clock.RealTime + seconds; Clock.RealTime < endTime && isFinished?.Invoke() != true;)
        {
            foreach (Game.SimulatedRacer opponent in opponents) opponent.AdvanceRaceTo(Clock.RealTime);
            if (QEL_Hero.IsRunActive) bot.PlayFrame();
            StepFrames();
            if (Clock.RealTime < nextTextCheck) continue;
            nextTextCheck = Clock.RealTime + 0.5;
            AssertNoTextIsCutOff($"{QEL_GameView.CurrentScreen}");
        }
        if (isFinished is not null)
            Assert.True(isFinished(), $"the expected state was not reached, on {QEL_GameView.CurrentScreen}, with {Dialogs.Topmost?.Name} on top");
    }

    private void StartSearch()
    {
        TapWidget("MultiPlayerBtn");
        PlayRace(1);
        TapWidget("PLAY_Btn");
    }

    [Theory]
    [InlineData(0, 1, 3)]
    [InlineData(0, 2, 0)]
    [InlineData(1, 0, 0)]
    public void Only_beginners_have_free_races(int league, int level, int expectedRaces)
    {
        PrepareRace(0, 1, raceSeconds: 20);
        RaceManager.pMultiplyerData.nCurrLeague = league;
        RaceManager.pMultiplyerData.nCurrLevel = level;
        TapWidget("MultiPlayerBtn");
        PlayRace(1);
        Assert.Equal(expectedRaces, RaceManager.pMP_LeaderboardScript.nFreeTrialCnt);
    }

    /// <summary>Gives the player so many points that any race is enough to win this league.</summary>
    private static void SetProgressJustBelowLeague(int league)
    {
        var progress = new LeagueProgress(league - 1, League.LevelRules[league - 1, 0] - 1, League.GetRequiredPoints(league - 1, League.LevelRules[league - 1, 0] - 1) - 5);
        QEL_MultiplayerData raceData = RaceManager.pMultiplyerData;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_Points, progress.Points);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_LevelNum, progress.Level);
        raceData.LeagueProgress = progress;
        raceData.nPrevLeague = progress.League;
        raceData.nPrevLevel = progress.Level;
    }

    // Whether the race is over and its result is about to appear.
    private static bool IsTimeUp() =>
        Hero.IsScheduled(nameof(QEL_Hero.MP_GameoverCanvasSet)) || Hero.IsScheduled(nameof(QEL_Hero.MP_GameoverCanvasSetScore));

    private static bool IsOnScreen(ScreenModes screen) => QEL_GameView.CurrentScreen == screen;

    [Theory]
    [InlineData(7, "English", 320, 480)] // kicks
    [InlineData(5, "German", 810, 1080)] // throws
    [InlineData(9, "French", 640, 960)] // jumps
    [InlineData(15, "Spanish", 608, 1080)] // coins
    [InlineData(8, "Portuguese", 320, 480)] // items
    [InlineData(6, "Japanese", 810, 1080)] // a chase
    [InlineData(10, "French", 608, 1080)] // words
    public void Race_can_be_played_from_the_home_screen_to_the_next_race(int level, string language, int width, int height)
    {
        Device.Language = language;
        Screen.SetSize(width, height);
        PrepareRace(3, level, raceSeconds: 25);
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        Hero.nTot_ThrowCount = 40;
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace);
        Assert.Equal(4, QEL_MP_NetworkManager.players.Count);
        Assert.Equal(2, RaceManager.pMP_LeaderboardScript.nFreeTrialCnt); // the first three races cost nothing

        PlayRace(40, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(25, static () => RaceManager.bGameOverAnimFinished);
        Assert.Equal(4, Scene.Find("playerscorelist_Gameover")!.Children.Count(static line => line.IsActive));
        playerInfo localPlayer = QEL_MP_NetworkManager.players.Single(static player => player.isLocalPlayer);
        Assert.Equal(localPlayer.reward_Points, RaceManager.pMultiplyerData.nCurrRewardPoints);
        Assert.True(QEL_Constants.nTotNoOfCoins >= coinsBefore + (int)localPlayer.coinCount);
        SceneObject figure = Scene.Find("Figure")!;
        float figureHeight = figure.GetWidget<Widget>("Head").GetScreenPosition().Y - figure.GetWidget<Widget>("Feet").GetScreenPosition().Y;
        Assert.True(figureHeight > 0.3f * height && QEL_GameView.pOnGui_3dObj_Hero[Hero.nHeroIndex].IsVisible,
            "the hero must stand beside the result");
        Assert.True(Hero.nTot_ThrowCount >= 40, "the count of hits for the badges was reset");

        Screen.FitToWindow(1.6f);
        PlayRace(0.5);
        AssertNoTextIsCutOff("the result in a wide window");
        Assert.Equal(5,
            CheckOverlapsAndCountButtons(RaceManager.MP_GameOver_canvas, QEL_GameView.pOnGUI_3dObj_Camera.Get<Camera>()!,
                [QEL_GameView.pOnGui_3dObj_Hero[Hero.nHeroIndex]]));
        Screen.SetSize(width, height);
        PlayRace(0.5);

        opponents.Clear();
        PlayRace(2);
        TapWidget("AgainBtn");
        PlayRace(2);
        Assert.True(IsOnScreen(Screen_MultiPlayer) && Scene.Find("CancelBtn") is not null);
        TapWidget("CancelBtn");
        Assert.NotNull(Scene.Find("PLAY_Btn"));
        Assert.Equal(2, RaceManager.pMP_LeaderboardScript.nFreeTrialCnt);
    }

    [Theory]
    [EveryLanguage]
    public void Race_that_wins_a_league_can_be_played_with_the_keyboard_alone(string language)
    {
        Device.Language = language;
        PrepareRace(1, 9, raceSeconds: 10);
        SetProgressJustBelowLeague(league: 1);
        QEL_Constants.nTotNoOfCoins = 1000; // enough for the fees of two races
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        PressKeys(Key.Down, Key.Right, Key.Right, Key.Enter);
        PlayRace(2, static () => IsOnScreen(Screen_MultiPlayer));
        PlayRace(1);
        PressKey(Key.Enter);
        PlayRace(1);
        PressKey(Key.Enter); // an impatient press, which must not cancel the search
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        PlayRace(2);
        PressKeys(Key.Back, Key.Enter); // the player stays in the race
        Assert.True(QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        PlayRace(40, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(25, static () => RaceManager.bGameOverAnimFinished);
        const int LeagueReward = 200, EntryFee = 100;
        Assert.Equal(coinsBefore + LeagueReward - EntryFee, QEL_Constants.nTotNoOfCoins - (int)RaceManager.pMultiplyerData.nLocalPlayerCoincount);
        PressKeys(Key.Enter);
        Assert.Equal(QEL_Constants.Rookie, Scene.Find("StageUPText")!.GetWidget<Text>("League").Value);
        PlayRace(5, static () => Scene.Find("StageUPText") is null);
        PlayRace(0.2);
        PressKeys(Key.Enter);
        Assert.True(RaceManager.bMP_PlayBtnClicked);
        PressKeys(Key.Down, Key.Enter);
        Assert.False(RaceManager.bMP_PlayBtnClicked);
        PressKeys(Key.Back);
        Assert.True(IsOnScreen(Screen_HomeScreen));

        void PressKeys(params Key[] keys)
        {
            foreach (Key key in keys)
            {
                PressKey(key);
                PlayRace(1);
            }
        }
    }

    [Fact]
    public void Lobby_shows_the_current_rank()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        var gamePlatform = (RecordedGamePlatform)Services.GamePlatform;
        gamePlatform.PlayerNamesById["me"] = "Me";
        gamePlatform.PlayerNamesById["friend"] = "Friend";
        foreach (string[] ranking in (string[][])[["me", "friend"], ["friend", "me"]])
        {
            gamePlatform.RowsByLeaderboard[QEL_GameView.RaceLeaderboardId] = [.. ranking
                .Select(static (id, place) => new LeaderboardRow(id, place + 1, 100 - place))];
            TapWidget("MultiPlayerBtn");
            PlayRace(1);
            Assert.Equal($"#{Array.IndexOf(ranking, "me") + 1}", RaceManager.pMP_LeaderboardScript.MP_RankObj.GetWidget<Text>("YourRank").Value);
            for (int press = 0; press < 2; press++, PlayRace(1)) PressKey(Key.Back); // the home screen shows a dialog too
        }
    }

    [Theory]
    [InlineData("Rival0", "#2")] // names of players lose their spaces
    [InlineData("Somebody", "")] // the opponent isn't on the visible part of the leaderboard
    public void Two_racers_never_show_the_same_world_rank_after_one_overtakes_the_other(string opponentName, string expectedRank)
    {
        PrepareRace(1, 9, raceSeconds: 10);
        opponents[0].RoomClient.LocalPlayer.SetMP_PlayersRank(1);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace);
        var gamePlatform = (RecordedGamePlatform)Services.GamePlatform;
        gamePlatform.PlayerNamesById["me"] = "Me";
        gamePlatform.PlayerNamesById["other"] = opponentName;
        gamePlatform.RowsByLeaderboard[QEL_GameView.RaceLeaderboardId] = [new("me", 1, 100), new("other", 2, 90)];
        PlayRace(80, static () => RaceManager.bGameOverAnimFinished);
        PlayRace(2);
        Assert.Equal(["#1", expectedRank], GetShownRanks());

        gamePlatform.RowsByLeaderboard[QEL_GameView.RaceLeaderboardId] = [new("other", 1, 110), new("me", 2, 100)]; // the points of the other racer arrive last
        PlayRace(6);
        Assert.Equal("#2", GetShownRanks()[0]);

        static string[] GetShownRanks() => [.. Scene.Find("playerscorelist_Gameover")!.Children
            .OrderByDescending(static line => line.GetWidget("Mine").IsActive).Select(static line => line.GetWidget<Text>("GlobalRank").Value)];
    }

    [Fact]
    public void Sign_in_is_suggested_once_a_day()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        Services.GamePlatform = new RecordedGamePlatform();
        bool[] wasSuggested = new bool[3];
        for (int visit = 0; visit < wasSuggested.Length; visit++)
        {
            if (visit == 2) SystemTime.Now += TimeSpan.FromHours(25);
            TapWidget("MultiPlayerBtn");
            PlayRace(1);
            wasSuggested[visit] = Scene.Find("SignInAlert") is not null;
            for (int press = wasSuggested[visit] ? 0 : 1; press < 2; press++, PlayRace(0.3)) PressKey(Key.Back);
            Assert.True(IsOnScreen(Screen_HomeScreen));
            PlayRace(1);
        }
        Assert.Equal([true, false, true], wasSuggested);
    }

    [Fact]
    public void Update_is_suggested_a_day_after_a_clock_that_ran_ahead_is_corrected()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_LastShownUpdateGAmeTime, QEL_GameView.currentTimeSecs() + 1e8f);
        TapWidget("MultiPlayerBtn");
        PlayRace(1);
        QEL_GameView.sMp_FirebaseGameVersion = "99.0.0";
        bool[] wasSuggested = new bool[2];
        for (int day = 0; day < wasSuggested.Length; day++, SystemTime.Now += TimeSpan.FromHours(25))
        {
            QEL_GameView.bUpdateAlertOnce = true;
            QEL_GameView.MultiplayerPlayBtn_Event();
            wasSuggested[day] = RaceManager.pMP_LeaderboardScript.Go_UpdateAlert.IsActive;
        }
        Assert.Equal([false, true], wasSuggested);
    }

    [Fact]
    public void Race_continues_and_costs_no_life_while_the_app_is_in_the_background()
    {
        PrepareRace(1, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        int livesBefore = Wallet.GetAmount(Currency.Life);
        float distanceBefore = Hero.PlayerObj.fTotDistTraveled;
        App.NotifyBackground();
        PlayRace(3);
        Assert.True(App.IsInBackground && IsOnScreen(Screen_GameScreen));
        Assert.Equal(livesBefore, Wallet.GetAmount(Currency.Life));
        Assert.True(Hero.PlayerObj.fTotDistTraveled > distanceBefore + 3);
        App.NotifyForeground();
        PlayRace(40, static () => IsOnScreen(Screen_MultiPlayerGameOver));
    }

    [Fact]
    public void Race_result_is_cleared_and_offers_the_leaderboard_or_to_sign_in()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        RaceManager.pMP_GameOverScript.ShowBanner("Winner", 1);
        SceneObject resultRows = RaceManager.MP_GameOver_canvas.GetWidget("MasterObj/playerscorelist_Gameover");
        _ = new SceneObject("somebody of the last race", resultRows);
        StartSearch();
        PlayRace(60, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        Assert.Equal(2, resultRows.Children.Count);
        Assert.Null(Scene.Find("Crown"));
        PlayRace(80, static () => RaceManager.bGameOverAnimFinished);
        PlayRace(1);
        Assert.True(Scene.Find("MP_LeaderBoardBtn") is not null && Scene.Find("MP_ReqSignInBtn") is null);
        var gamePlatform = new RecordedGamePlatform();
        Services.GamePlatform = gamePlatform;
        PlayRace(1);
        TapWidget("MP_ReqSignInBtn");
        Assert.Equal(1, gamePlatform.SignInCount);
    }

    [Fact]
    public void Race_result_shows_the_points_at_once_and_the_time_until_the_race_ends()
    {
        PrepareRace(1, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        QEL_GameView.MultiplayerGameoverEvent(0, (int)MP_GameOverOpt.Level_Failed);
        PlayRace(1);
        Assert.Equal("10", Scene.Find("playerscorelist_Gameover")!.Children[0].GetWidget<Text>("Points").Value);
        Text statusText = Scene.Find("Text_waitTime")!.Get<Text>()!;
        PlayRace(5);
        Assert.True(RaceManager.bCanExitAlert && statusText.Value.StartsWith(QEL_Constants.GameEndsIn, StringComparison.Ordinal), statusText.Value);
        PlayRace(40, () => statusText.Value == QEL_Constants.MP_FetchingResults);
        PlayRace(1.5);
        Assert.Equal(QEL_Constants.GameFinished, statusText.Value);
    }

    [Fact]
    public void Each_racer_pays_and_is_paid_by_his_own_league()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        RaceManager.pMP_LeaderboardScript.SaveFreeTrialCount(0);
        QEL_Constants.nTotNoOfCoins = 5000;
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace);
        Assert.Equal(4900, QEL_Constants.nTotNoOfCoins);
        PlayRace(60, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(25, static () => RaceManager.bGameOverAnimFinished);
        playerInfo opponent = QEL_MP_NetworkManager.players.Single(static racer => !racer.isLocalPlayer);
        int opponentLeague = opponents[0].RoomClient.LocalPlayer.GetLeague()!.Value;
        Assert.Equal(League.CalculateSharedReward(2, opponentLeague, RaceManager.pMultiplyerData.arr_LeagueCoin[opponentLeague], [opponent.nPlayerRank]), (opponent.reward_Points, opponent.coinCount));
    }

    [Fact]
    public void Leader_who_leaves_a_race_keeps_his_score_but_wins_nothing()
    {
        PrepareRace(2, 7, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace);
        opponents[0].PointsPerScore = 100;
        PlayRace(8);
        opponents[0].Session.End();
        opponents.RemoveAt(0);
        PlayRace(40, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(25, static () => RaceManager.bGameOverAnimFinished);

        SceneObject resultRow = Scene.Find("playerscorelist_Gameover")!.Children
            .Single(static line => line.IsActive && line.GetWidget<Text>("PlayerName").Value == "RIVAL0");
        Assert.True(int.Parse(resultRow.GetWidget<Text>("Score").Value) >= 100);
        Assert.Equal(("#", "0", "0"),
            (resultRow.GetWidget<Text>("Position").Value, resultRow.GetWidget<Text>("Points").Value, resultRow.GetWidget<Text>("coin_count").Value));
    }

    [Fact]
    public void Racer_who_quits_has_not_finished_for_the_others()
    {
        PrepareRace(2, 7, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace);
        QEL_MP_Timer.CanMpGameQuit();
        PlayRace(2);
        RoomPlayer quitter = opponents[0].Racers.Single(static racer => !racer.Get_MP_PlayerName().StartsWith("Rival", StringComparison.Ordinal));
        Assert.False(quitter.Get_MP_PlayerCompleted());
    }

    [Fact]
    public void Player_who_quits_when_the_time_is_up_stays_in_the_lobby()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        StartSearch();
        PlayRace(60, IsTimeUp);
        QEL_MP_Timer.CanMpGameQuit();
        PlayRace(3);
        Assert.True(IsOnScreen(Screen_MultiPlayer));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // out of a pit
    public void Revived_racer_runs_on_at_once(bool fellIntoPit)
    {
        PrepareRace(1, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        QEL_Constants.nTotKeysCount = 5;
        Hero.GameOver_AnimationSelection((int)HeroFallKind.Down);
        PlayRace(5, static () => IsOnScreen(Screen_SurviveScreen));
        if (fellIntoPit)
        {
            QEL_AnimStatesCntrler.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Pit;
            Hero.player.LocalScale = new(0.5f);
        }
        PlayRace(0.5);
        QEL_GameView.SaveMeAlertCanvas.Get<SaveMeScript>()!.UseKey();
        StepFrames(2);
        Assert.Equal((Human_Animation_Types.Human_Anim_Running, 1f),
            ((Human_Animation_Types)QEL_AnimStatesCntrler.nHeroAnimState, Hero.player.LocalScale.Y));
    }

    [Fact]
    public void Racer_with_the_same_score_as_others_sees_the_better_rank()
    {
        PrepareRace(3, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        foreach (bool isGrouped in (bool[])[false, true])
        {
            if (isGrouped) QEL_GameView.MP_playerGroupSwapLogic();
            StepFrames();
            Assert.Equal("1", Scene.Find("Pos_Text")!.Get<Text>()!.Value);
        }
    }

    [Theory]
    [InlineData("pause", 3, -0.5)]
    [InlineData("fall", 8, 2.5)] // a revive would only pay for a few steps
    public void Open_questions_are_closed_before_the_race_ends(string cause, double secondsLeftAtQuestion, double secondsLeftAtClosing)
    {
        PrepareRace(1, 9, raceSeconds: 15);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        PlayRace(20, () => GetSecondsLeft() < secondsLeftAtQuestion);
        if (cause == "fall") Hero.GameOver_AnimationSelection((int)HeroFallKind.Down);
        else PressKey(Key.Back);
        PlayRace(3, static () => IsQuestionOpen());
        PlayRace(10, () => GetSecondsLeft() < secondsLeftAtClosing);
        Assert.False(IsQuestionOpen());

        static double GetSecondsLeft() => QEL_GameView.pMP_timer is { IsRemoved: false } clock ? clock.dSecondsUntilItsGameTime : -1;
        static bool IsQuestionOpen() => QEL_GameView.SaveMeAlertCanvas.IsVisible || QEL_GameView.CanMultiPlayerGameQuitCanvas.IsVisible;
    }

    [Fact]
    public void Progress_from_another_installation_counts_at_once_in_the_lobby()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        CloudData.LoadedDataSplit("12?7?0?0?0?5000?7?0?4?5?40");
        QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.HS_CloudData_Retrive();
        TapWidget("MultiPlayerBtn");
        PlayRace(0.5);
        Color lockedLeagueColor = GetLeagueColor(6);
        PlayRace(5.5);
        Assert.Equal((new LeagueProgress(5, 4, 40), 7), (RaceManager.pMultiplyerData.LeagueProgress, Wallet.GetAmount(Currency.Life)));
        Assert.Null(Scene.Find("StageUPText")); // no celebration, because these leagues were won elsewhere
        Assert.All(Enumerable.Range(1, 5), static league => Assert.Equal(new Color(0, 1, 0), GetLeagueColor(league)));
        Assert.NotEqual(lockedLeagueColor, GetLeagueColor(6)); // the next league is highlighted when the stairs have been filled

        static Color GetLeagueColor(int league) => Scene.Find($"League{league}")!.GetWidget<Text>("Text_Level").Color;
    }

    [Fact]
    public void Flying_coins_disappear_when_the_connection_breaks()
    {
        PrepareRace(1, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        Hero.ShowFlyingCoin(new(100, 100, 0), new(200, 200, 0));
        StepFrames();
        Assert.True(IsCoinFlying());
        connection.Disconnect();
        PlayRace(1);
        Assert.True(IsOnScreen(Screen_MultiPlayer) && !IsCoinFlying());

        static bool IsCoinFlying() => QEL_GameView.PickupAnimCanvas is { IsVisible: true } icons && icons.Children.Any(static icon => icon.IsActive);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(9, true)]
    [InlineData(6, true)] // a chase, whose score is sent at the end
    public void Racer_who_has_finished_is_paid_although_the_connection_breaks(int raceLevel, bool isBeforeResult)
    {
        PrepareRace(1, raceLevel, raceSeconds: 10);
        StartSearch();
        PlayRace(60, isBeforeResult ? IsTimeUp : static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(0.5);
        connection.Disconnect();
        PlayRace(2, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        PlayRace(10, static () => RaceManager.bGameOverAnimFinished);
        playerInfo localPlayer = QEL_MP_NetworkManager.players.Single(static player => player.isLocalPlayer);
        Assert.True(IsOnScreen(Screen_MultiPlayerGameOver) && localPlayer.reward_Points > 0);
        Assert.Equal((localPlayer.reward_Points, coinsBefore + (int)localPlayer.coinCount),
            (RaceManager.pMultiplyerData.nCurrRewardPoints, QEL_Constants.nTotNoOfCoins));
        Assert.All(QEL_MP_NetworkManager.players, static player => Assert.False(player.HasLeft));
    }

    [Fact]
    public void Racer_who_has_finished_is_paid_although_the_game_is_closed()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        StartSearch();
        PlayRace(60, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(0.5);
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        App.Quit();
        StepFrames(2);
        playerInfo localPlayer = QEL_MP_NetworkManager.players.Single(static player => player.isLocalPlayer);
        Assert.True(localPlayer.reward_Points > 0);

        Start.ResetGame();
        QEL_Preference preferences = QEL_Preference.getInstance();
        Assert.Equal((localPlayer.reward_Points, coinsBefore + (int)localPlayer.coinCount),
            (preferences._Get(QEL_Constants.playerPref_MP_Points, 0), preferences._Get(QEL_Constants.playerPref_TotCoins, 0)));
    }

    [Fact]
    public void Racer_is_paid_when_leaving_the_result_as_the_last_one_finishes()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        StartSearch();
        PlayRace(60, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(20, static () => RaceManager.bMP_GameFinish);
        PlayRace(0.2); // the player sees the result
        Assert.False(RaceManager.bCanExitAlert);
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        PressKey(Key.Back);
        PlayRace(5);
        Assert.True(IsOnScreen(Screen_MultiPlayer) && RaceManager.pMultiplyerData.nCurrRewardPoints > 0);
        Assert.Equal(coinsBefore + (int)RaceManager.pMultiplyerData.nLocalPlayerCoincount, QEL_Constants.nTotNoOfCoins);
    }

    [Fact]
    public void Leaving_the_result_needs_confirmation_while_the_rank_can_still_change()
    {
        PrepareRace(1, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        QEL_GameView.MultiplayerGameoverEvent(1000, (int)MP_GameOverOpt.Level_Failed);
        PlayRace(2);
        TapWidget("AgainBtn");
        PlayRace(1);
        Assert.True(IsOnScreen(Screen_MultiPlayerGameOver) && RaceManager.MP_ExitAlert_canvas.IsVisible);
        PlayRace(40, static () => RaceManager.bCanExitAlert);
        Assert.False(RaceManager.MP_ExitAlert_canvas.IsVisible);
    }

    [Fact]
    public void Player_without_the_fee_for_another_race_stays_until_this_one_ends()
    {
        PrepareRace(2, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        PlayRace(8);
        RaceManager.pMP_LeaderboardScript.nFreeTrialCnt = 0;
        QEL_Constants.nTotNoOfCoins = 0;
        QEL_GameView.MultiplayerGameoverEvent(-1, (int)MP_GameOverOpt.Level_Failed);
        PlayRace(10, static () => RaceManager.bGameOverDelay);
        TapWidget("AgainBtn");
        Assert.False(RaceManager.bGameOverAnimFinished);
        PlayRace(40, static () => RaceManager.bGameOverAnimFinished);
        Assert.All(QEL_MP_NetworkManager.players, static player => Assert.True(player.bIsGameCompleted));
    }

    [Fact]
    public void Coins_picked_up_in_a_race_are_kept_when_the_game_is_closed()
    {
        PrepareRace(1, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace && IsOnScreen(Screen_GameScreen));
        QEL_Constants.nNoOfCollectedCoins = 30;
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        App.Quit();
        StepFrames();

        Start.ResetGame();
        Assert.Equal(coinsBefore + 30, QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_TotCoins, 0));
    }

    [Fact]
    public void Player_without_a_nickname_races_under_a_random_name()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        QEL_GameView.strNickName = ""; // as after the second start of the game
        StartSearch();
        Assert.Matches("^Gamer[0-9]{5}$", QEL_MP_NetworkManager.Rooms.LocalPlayer.Get_MP_PlayerName());
    }

    [Fact]
    public void Search_on_the_local_server_ends_at_once_because_nobody_can_join()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        Server.RoomServiceOverride = null;
        StartSearch();
        Assert.True(QEL_GameView.ToastCanvas.IsVisible && Scene.Find("PLAY_Btn") is not null);
    }

    [Fact]
    public void Messages_about_joining_players_only_move_upwards()
    {
        OpenHomeScreen();
        QEL_GameView.MultiplayerButtonEvent();
        foreach (string name in (string[])["Ana", "Bo", "Cy"])
        {
            RaceManager.pMP_LeaderboardScript.setPlayerCanvasData(name);
            StepSeconds(0.5);
        }
        Widget lastMessage = MP_LeaderboardCanvasScript.playerStatus.Children[^1].Get<Widget>()!;
        for (float previousHeight = lastMessage.AnchoredPosition.Y; !lastMessage.Object.IsDestroyed; previousHeight = lastMessage.AnchoredPosition.Y)
        {
            StepFrames();
            Assert.True(lastMessage.AnchoredPosition.Y >= previousHeight, $"from {previousHeight} to {lastMessage.AnchoredPosition.Y}");
        }
    }

    [Fact]
    public void Enter_alone_leads_from_a_missing_fee_to_a_video_that_pays()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        QEL_Constants.nTotNoOfCoins = 0;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_FreeTrialCount, 0);
        TapWidget("MultiPlayerBtn");
        PlayRace(1);
        List<RecordedAdvert> videos = ((RecordedAdverts)Services.Adverts).Videos;
        for (int press = 0; press < 3; press++) // presses "Play", to which the hand points, then the button to the shop, then the video
        {
            videos.ForEach(static video => video.RaiseEvent(AdvertEvent.Loaded));
            PressKey(Key.Enter);
            PlayRace(1.5);
        }
        Assert.Equal((Screen_PurchaseScreen, ShopScreenTab.FREETAB), (QEL_GameView.CurrentScreen, (ShopScreenTab)ShopScreenManager.currentTab));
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
        if (isResult) QEL_GameView.testingGameoverevent();
        else QEL_GameView.MultiplayerButtonEvent();
        StepSeconds(2);
        if (isResult) RaceManager.pMP_GameOverScript.PlaceCharacterAndReward();
        SceneObject canvas = isResult ? RaceManager.MP_GameOver_canvas : RaceManager.pMP_LeaderboardScript.Object;
        canvas.GetWidget(dialogPath).IsActive = true;
        StepSeconds(1);
        Assert.True(QEL_GameView.pOnGui_3dObj_Hero[Hero.nHeroIndex].IsVisible && IsInFrontOfFigures(canvas.GetWidget<Image>(cardPath)));
    }

    [Theory]
    [InlineData(-1, 25)]
    [InlineData(9, 0)]
    [InlineData(9, 601)]
    public void Invalid_race_offered_by_a_master_keeps_nobody_waiting(int raceLevel, int raceSeconds)
    {
        PrepareRace(0, raceLevel, raceSeconds);
        var analytics = new RecordedAnalytics();
        Services.AppAnalytics = analytics;
        var master = new RaceRoomClient(roomService) { Version = "4.0" };
        master.Connect();
        PlayRace(0.1);
        master.CreateRoom(8, new Dictionary<string, Value>
        {
            [RoomPropertyKeys.League] = 0, [RoomPropertyKeys.OpenToAllLeagues] = 1, [RoomPropertyKeys.HeartbeatTime] = master.SharedTime, [RoomPropertyKeys.StartTime] = master.SharedTime + 12, [RoomPropertyKeys.EndTime] = master.SharedTime + 50,
            [RoomPropertyKeys.Level] = raceLevel, [RoomPropertyKeys.Duration] = raceSeconds, [RoomPropertyKeys.Seed] = 1,
        });
        StartSearch();
        PlayRace(10, static () => QEL_MP_NetworkManager.Rooms.IsInRoom);
        PlayRace(15, () =>
        {
            master.SetRoomProperties((RoomPropertyKeys.HeartbeatTime, master.SharedTime));
            return Scene.Find("PLAY_Btn") is not null;
        });
        Assert.Equal(3, RaceManager.pMP_LeaderboardScript.nFreeTrialCnt);
        Assert.DoesNotContain(analytics.EventLines,
            static line => line.StartsWith("Mp_disconnect", StringComparison.Ordinal) || line.StartsWith("Mp_Room", StringComparison.Ordinal));
    }

    [Fact]
    public void Player_never_pays_to_race_alone_however_short_the_waiting_time_is()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        QEL_GameView.sMp_RoomWaitingTime = "0~0";
        StartSearch();
        PlayRace(10, static () => QEL_MP_NetworkManager.Rooms.IsInRoom);
        opponents.Add(new(roomService, new Random(1), 8, 10));
        PlayRace(20, static () => QEL_Hero.IsInRace);
        Assert.Equal(2, QEL_MP_NetworkManager.players.Count);
    }

    [Fact]
    public void Fee_is_returned_visibly_when_the_search_ends_at_once()
    {
        PrepareRace(0, 9, raceSeconds: 10);
        RaceManager.pMP_LeaderboardScript.SaveFreeTrialCount(0);
        QEL_Constants.nTotNoOfCoins = 5000;
        var analytics = new RecordedAnalytics();
        Services.AppAnalytics = analytics;
        StartSearch();
        PlayRace(0.5);
        connection.Disconnect();
        PlayRace(2);
        Assert.Equal("5000", MP_LeaderboardCanvasScript.txtCoinCount.Value);
        Assert.Contains("Mp_disconnect mp_disconnect_cause=Lost", analytics.EventLines);
    }

    [Fact]
    public void Level_change_leads_from_the_old_number_to_the_new_one()
    {
        OpenHomeScreen();
        QEL_MultiplayerData raceData = RaceManager.pMultiplyerData;
        raceData.LeagueProgress = new(0, 1, 0);
        raceData.nPrevLevel = 0;
        RaceManager.pMP_LeaderboardScript.bLevelUpOnceAnim = false;
        QEL_GameView.MultiplayerButtonEvent();
        List<string> shownLevels = [];
        for (double endTime = Clock.RealTime + 5; Clock.RealTime < endTime; StepFrames())
            shownLevels.Add(MP_LeaderboardCanvasScript.pTextLevelNumber.Value);
        Assert.Equal(["Level 1", "Level 2"], shownLevels.Distinct());
    }

    [Theory]
    [InlineData(7)] // kicks
    [InlineData(10)] // words
    [InlineData(15)] // coins
    public void Most_frames_of_a_race_with_eight_players_allocate_nothing(int raceLevel)
    {
        OpenHomeScreen();
        QEL_GameView.MultiplayerButtonEvent();
        QEL_GameView.nLevelnum = raceLevel;
        RaceManager.testing();
        while (!IsOnScreen(Screen_GameScreen) || !QEL_Hero.IsRunActive) StepFrames();
        StepSeconds(1);
        long[] allocatedBytes = new long[120];
        for (int frame = 0; frame < allocatedBytes.Length; frame++)
        {
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            Frame.Step(FrameSeconds);
            allocatedBytes[frame] = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        }
        Array.Sort(allocatedBytes);
        Assert.Equal((true, Screen_GameScreen), (QEL_Hero.IsInRace, QEL_GameView.CurrentScreen));
        Assert.Equal(0, allocatedBytes[allocatedBytes.Length / 2]);
    }

    [Fact]
    public void Search_can_be_cancelled_to_the_last_second_but_not_with_the_back_key()
    {
        PrepareRace(7, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(10, static () => QEL_MultiplayerManager.bGameStartTimer);
        PlayRace(1);
        PressKey(Key.Back);
        Assert.True(QEL_MP_NetworkManager.Rooms.IsInRoom);
        TapWidget("CancelBtn");
        Assert.False(QEL_MP_NetworkManager.Rooms.IsInRoom);
        PlayRace(10);
        Assert.True(IsOnScreen(Screen_MultiPlayer) && Scene.Find("PLAY_Btn") is not null);
        Assert.Equal(3, RaceManager.pMP_LeaderboardScript.nFreeTrialCnt);
    }

    [Fact]
    public void Player_who_leaves_the_app_before_the_start_leaves_the_room()
    {
        PrepareRace(1, 9, raceSeconds: 25);
        StartSearch();
        PlayRace(10, static () => QEL_MP_NetworkManager.Rooms.IsInRoom);
        App.NotifyBackground();
        StepFrames();
        Assert.False(QEL_MP_NetworkManager.Rooms.IsInRoom);
        App.NotifyForeground();
        PlayRace(1);
        TapWidget("PLAY_Btn");
        PlayRace(10, static () => QEL_MP_NetworkManager.Rooms.IsInRoom);
    }

    /// <summary>The player's connection to the race rooms, which a test can interrupt.</summary>
    private sealed class InterruptibleRooms(IRoomService rooms) : IRoomService
    {
        private Action? onLost;

        public void Disconnect() => onLost!();

        public Task<IRoomConnection> Connect(IRoomReports reports, Action lost)
        {
            this.onLost = lost;
            return rooms.Connect(reports, lost);
        }
    }
}
