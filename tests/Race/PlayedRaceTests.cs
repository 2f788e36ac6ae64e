using Engine;
using Game;
using Wire;
using static Game.ScreenModes;
using Button = Engine.Key;

namespace Tests.Race;

/// <summary>Plays whole races against simulated rivals in the same process.</summary>
public sealed class PlayedRaceTests : ScreenGame
{
    private readonly List<Game.SimulatedRacer> rivals = [];
    private readonly LocalRoomService here = new(static () => 1000 + Clock.RealTime);
    private InterruptibleRooms connection = null!;

    private static QEL_MultiplayerManager Race => QEL_GameView.pMultiplayerManager;

    private void Invite(int count, int level, int seconds)
    {
        Server.RoomServiceOverride = connection = new(here);
        Server.SetCurrent("http://localhost", "", isLocal: true);
        OpenHomeScreen();
        Services.GamePlatform = new RecordedGamePlatform { IsSignedIn = true };
        Hero.nMpUnlockAlert = 0;
        QEL_GameView.pMapObj.levUnlockPoints(9);
        Race.pMultiplyerData.nMaxPlayerProb = [100, 0, 0];
        for (int i = 0; i < count; i++) rivals.Add(new(here, new Random(i), 8, seconds, $"Rival {i}") { Level = level });
    }

    // Plays on, and checks that all texts on the way fit into their place.
    private void Play(double seconds, Func<bool>? until = null)
    {
        var player = new SkilledBot(Hero);
        double read = 0;
        for (double end = Clock.RealTime + seconds; Clock.RealTime < end && until?.Invoke() != true;)
        {
            foreach (Game.SimulatedRacer rival in rivals) rival.StepRace(Clock.RealTime);
            if (QEL_Hero.IsRunActive) player.PlayFrame();
            Step();
            if (Clock.RealTime < read) continue;
            read = Clock.RealTime + 0.5;
            AssertTextsFit($"{QEL_GameView.CurrentScreen}");
        }
        if (until is not null) Assert.True(until(), $"the expected state was not reached, on {QEL_GameView.CurrentScreen}, with {Dialogs.Topmost?.Name} on top");
    }

    private void StartSearch()
    {
        Touch("MultiPlayerBtn");
        Play(1);
        Touch("PLAY_Btn");
    }

    /// <summary>Puts the player so close to this league that any race wins it.</summary>
    private static void PutBeforeLeague(int league)
    {
        var place = new LeagueProgress(league - 1, League.LevelRules[league - 1, 0] - 1, League.GetRequiredPoints(league - 1, League.LevelRules[league - 1, 0] - 1) - 5);
        QEL_MultiplayerData leagues = Race.pMultiplyerData;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_Points, place.Points);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_LevelNum, place.Level);
        (leagues.LeagueProgress, leagues.nPrevLeague, leagues.nPrevLevel) = (place, place.League, place.Level);
    }

    private static void Touch(string widget) => Tap(Scene.Find(widget)!.Get<Widget>()!.GetScreenPosition());

    private static bool On(ScreenModes screen) => QEL_GameView.CurrentScreen == screen;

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
        Invite(3, level, seconds: 25);
        int coins = QEL_Constants.nTotNoOfCoins;
        Hero.nTot_ThrowCount = 40;
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace);
        Assert.Equal(4, QEL_MP_NetworkManager.players.Count);
        Assert.Equal(2, Race.pMP_LeaderboardScript.nFreeTrialCnt); // the first three races cost nothing

        Play(40, static () => On(Screen_MultiPlayerGameOver));
        Play(25, static () => Race.bGameOverAnimFinished);
        Assert.Equal(4, Scene.Find("playerscorelist_Gameover")!.Children.Count(static line => line.IsActive));
        playerInfo me = QEL_MP_NetworkManager.players.Single(static player => player.isLocalPlayer);
        Assert.Equal(me.reward_Points, Race.pMultiplyerData.nCurrRewardPoints);
        Assert.True(QEL_Constants.nTotNoOfCoins >= coins + (int)me.coinCount);
        SceneObject figure = Scene.Find("Figure")!;
        float tall = figure.GetWidget<Widget>("Head").GetScreenPosition().Y - figure.GetWidget<Widget>("Feet").GetScreenPosition().Y;
        Assert.True(tall > 0.3f * height && QEL_GameView.pOnGui_3dObj_Hero[Hero.nHeroIndex].IsVisible, "the hero must stand beside the result");
        Assert.True(Hero.nTot_ThrowCount >= 40, "the count of hits for the badges was reset");

        Screen.FitToWindow(1.6f);
        Play(0.5);
        AssertTextsFit("the result in a wide window");
        Assert.Equal(5, AssertNothingOverlaps(Race.MP_GameOver_canvas, QEL_GameView.pOnGUI_3dObj_Camera.Get<Camera>()!, [QEL_GameView.pOnGui_3dObj_Hero[Hero.nHeroIndex]]));
        Screen.SetSize(width, height);
        Play(0.5);

        rivals.Clear();
        Play(2);
        Touch("AgainBtn");
        Play(2);
        Assert.True(On(Screen_MultiPlayer) && Scene.Find("CancelBtn") is not null);
        Touch("CancelBtn");
        Assert.NotNull(Scene.Find("PLAY_Btn"));
        Assert.Equal(2, Race.pMP_LeaderboardScript.nFreeTrialCnt);
    }

    [Theory]
    [EveryLanguage]
    public void Race_that_wins_a_league_can_be_played_with_the_keyboard_alone(string language)
    {
        Device.Language = language;
        Invite(1, 9, seconds: 10);
        PutBeforeLeague(league: 1);
        int coins = QEL_Constants.nTotNoOfCoins;
        Press(Button.Down, Button.Right, Button.Right, Button.Enter);
        Play(2, static () => On(Screen_MultiPlayer));
        Play(1);
        Key(Button.Enter);
        Play(1);
        Key(Button.Enter); // an impatient press, which must not cancel the search
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        Play(2);
        Press(Button.Back, Button.Enter); // the player stays in the race
        Assert.True(QEL_Hero.IsInRace && On(Screen_GameScreen));
        Play(40, static () => On(Screen_MultiPlayerGameOver));
        Play(25, static () => Race.bGameOverAnimFinished);
        Assert.Equal(coins + 200, QEL_Constants.nTotNoOfCoins - (int)Race.pMultiplyerData.nLocalPlayerCoincount);
        Press(Button.Enter);
        Assert.Equal(QEL_Constants.Rookie, Scene.Find("StageUPText")!.GetWidget<Text>("League").Value);
        Play(5, static () => Scene.Find("StageUPText") is null);
        Play(0.2);
        Press(Button.Enter);
        Assert.True(Race.bMP_PlayBtnClicked);
        Press(Button.Down, Button.Enter);
        Assert.False(Race.bMP_PlayBtnClicked);
        Press(Button.Back);
        Assert.True(On(Screen_HomeScreen));

        void Press(params Button[] keys)
        {
            foreach (Button key in keys)
            {
                Key(key);
                Play(1);
            }
        }
    }

    [Fact]
    public void Lobby_shows_the_current_rank()
    {
        Invite(0, 9, seconds: 10);
        var games = (RecordedGamePlatform)Services.GamePlatform;
        (games.PlayerNamesById["me"], games.PlayerNamesById["friend"]) = ("Me", "Friend");
        foreach (string[] order in (string[][])[["me", "friend"], ["friend", "me"]])
        {
            games.RowsByLeaderboard[QEL_GameView.RaceLeaderboardId] = [.. order.Select(static (id, place) => new LeaderboardRow(id, place + 1, 100 - place))];
            Touch("MultiPlayerBtn");
            Play(1);
            Assert.Equal($"#{Array.IndexOf(order, "me") + 1}", Race.pMP_LeaderboardScript.MP_RankObj.GetWidget<Text>("YourRank").Value);
            for (int press = 0; press < 2; press++, Play(1)) Key(Button.Back); // the home screen shows a dialog too
        }
    }

    [Theory]
    [InlineData("Rival0", "#2")] // names of players lose their spaces
    [InlineData("Somebody", "")] // the rival isn't on the visible part of the leaderboard
    public void Two_racers_never_show_the_same_world_rank_after_one_overtakes_the_other(string second, string rank)
    {
        Invite(1, 9, seconds: 10);
        rivals[0].Rooms.LocalPlayer.SetMP_PlayersRank(1);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace);
        var games = (RecordedGamePlatform)Services.GamePlatform;
        (games.PlayerNamesById["me"], games.PlayerNamesById["other"]) = ("Me", second);
        games.RowsByLeaderboard[QEL_GameView.RaceLeaderboardId] = [new("me", 1, 100), new("other", 2, 90)];
        Play(80, static () => Race.bGameOverAnimFinished);
        Play(2);
        Assert.Equal(["#1", rank], Ranks());

        games.RowsByLeaderboard[QEL_GameView.RaceLeaderboardId] = [new("other", 1, 110), new("me", 2, 100)]; // the points of the other racer arrive last
        Play(6);
        Assert.Equal("#2", Ranks()[0]);

        static string[] Ranks() => [.. Scene.Find("playerscorelist_Gameover")!.Children
            .OrderByDescending(static line => line.GetWidget("Mine").IsActive).Select(static line => line.GetWidget<Text>("GlobalRank").Value)];
    }

    [Fact]
    public void Sign_in_is_suggested_once_a_day()
    {
        Invite(0, 9, seconds: 10);
        Services.GamePlatform = new RecordedGamePlatform();
        bool[] asked = new bool[3];
        for (int visit = 0; visit < asked.Length; visit++)
        {
            if (visit == 2) Calendar.Now += TimeSpan.FromHours(25);
            Touch("MultiPlayerBtn");
            Play(1);
            asked[visit] = Scene.Find("SignInAlert") is not null;
            for (int press = asked[visit] ? 0 : 1; press < 2; press++, Play(0.3)) Key(Button.Back);
            Assert.True(On(Screen_HomeScreen));
            Play(1);
        }
        Assert.Equal([true, false, true], asked);
    }

    [Fact]
    public void Update_is_suggested_a_day_after_a_clock_that_ran_ahead_is_corrected()
    {
        Invite(0, 9, seconds: 10);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_LastShownUpdateGAmeTime, QEL_GameView.currentTimeSecs() + 1e8f);
        Touch("MultiPlayerBtn");
        Play(1);
        QEL_GameView.sMp_FirebaseGameVersion = "99.0.0";
        bool[] suggested = new bool[2];
        for (int day = 0; day < suggested.Length; day++, Calendar.Now += TimeSpan.FromHours(25))
        {
            QEL_GameView.bUpdateAlertOnce = true;
            QEL_GameView.MultiplayerPlayBtn_Event();
            suggested[day] = Race.pMP_LeaderboardScript.Go_UpdateAlert.IsActive;
        }
        Assert.Equal([false, true], suggested);
    }

    [Fact]
    public void Race_continues_and_costs_no_life_while_the_app_is_in_the_background()
    {
        Invite(1, 9, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        (int lives, float way) = (Wallet.GetAmount(Currency.Life), Hero.PlayerObj.fTotDistTraveled);
        App.NotifyBackground();
        Play(3);
        Assert.True(App.IsInBackground && On(Screen_GameScreen));
        Assert.Equal(lives, Wallet.GetAmount(Currency.Life));
        Assert.True(Hero.PlayerObj.fTotDistTraveled > way + 3);
        App.NotifyForeground();
        Play(40, static () => On(Screen_MultiPlayerGameOver));
    }

    [Fact]
    public void Race_result_is_cleared_and_offers_the_leaderboard_or_to_sign_in()
    {
        Invite(1, 9, seconds: 10);
        Race.pMP_GameOverScript.ShowBanner("Winner", 1);
        SceneObject list = Race.MP_GameOver_canvas.GetWidget("MasterObj/playerscorelist_Gameover");
        _ = new SceneObject("somebody of the last race", list);
        StartSearch();
        Play(60, static () => On(Screen_MultiPlayerGameOver));
        Assert.Equal(2, list.Children.Count);
        Assert.Null(Scene.Find("Crown"));
        Play(80, static () => Race.bGameOverAnimFinished);
        Play(1);
        Assert.True(Scene.Find("MP_LeaderBoardBtn") is not null && Scene.Find("MP_ReqSignInBtn") is null);
        var games = new RecordedGamePlatform();
        Services.GamePlatform = games;
        Play(1);
        Touch("MP_ReqSignInBtn");
        Assert.Equal(1, games.SignInCount);
    }

    [Fact]
    public void Race_result_shows_the_points_at_once_and_the_time_until_the_race_ends()
    {
        Invite(1, 9, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        QEL_GameView.MultiplayerGameoverEvent(0, (int)MP_GameOverOpt.Level_Failed);
        Play(1);
        Assert.Equal("10", Scene.Find("playerscorelist_Gameover")!.Children[0].GetWidget<Text>("Points").Value);
        Text state = Scene.Find("Text_waitTime")!.Get<Text>()!;
        Play(5);
        Assert.True(Race.bCanExitAlert && state.Value.StartsWith(QEL_Constants.GameEndsIn, StringComparison.Ordinal), state.Value);
        Play(40, () => state.Value == QEL_Constants.MP_FetchingResults);
        Play(1.5);
        Assert.Equal(QEL_Constants.GameFinished, state.Value);
    }

    [Fact]
    public void Each_racer_pays_and_is_paid_by_his_own_league()
    {
        Invite(1, 9, seconds: 10);
        Race.pMP_LeaderboardScript.SaveFreeTrialCount(0);
        QEL_Constants.nTotNoOfCoins = 5000;
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace);
        Assert.Equal(4900, QEL_Constants.nTotNoOfCoins);
        Play(60, static () => On(Screen_MultiPlayerGameOver));
        Play(25, static () => Race.bGameOverAnimFinished);
        playerInfo other = QEL_MP_NetworkManager.players.Single(static racer => !racer.isLocalPlayer);
        int league = rivals[0].Rooms.LocalPlayer.GetLeague()!.Value;
        Assert.Equal(League.CalculateSharedReward(2, league, Race.pMultiplyerData.arr_LeagueCoin[league], [other.nPlayerRank]), (other.reward_Points, other.coinCount));
    }

    [Fact]
    public void Leader_who_leaves_a_race_keeps_his_score_but_wins_nothing()
    {
        Invite(2, 7, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace);
        rivals[0].PointsPerScore = 100;
        Play(8);
        rivals[0].Session.End();
        rivals.RemoveAt(0);
        Play(40, static () => On(Screen_MultiPlayerGameOver));
        Play(25, static () => Race.bGameOverAnimFinished);

        SceneObject line = Scene.Find("playerscorelist_Gameover")!.Children.Single(static line => line.IsActive && line.GetWidget<Text>("PlayerName").Value == "RIVAL0");
        Assert.True(int.Parse(line.GetWidget<Text>("Score").Value) >= 100);
        Assert.Equal(("#", "0", "0"), (line.GetWidget<Text>("Position").Value, line.GetWidget<Text>("Points").Value, line.GetWidget<Text>("coin_count").Value));
    }

    [Fact]
    public void Racer_who_quits_has_not_finished_for_the_others()
    {
        Invite(2, 7, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace);
        QEL_MP_Timer.CanMpGameQuit();
        Play(2);
        RoomPlayer quitter = rivals[0].Racers.Single(static racer => !racer.Get_MP_PlayerName().StartsWith("Rival", StringComparison.Ordinal));
        Assert.False(quitter.Get_MP_PlayerCompleted());
    }

    [Fact]
    public void Player_who_quits_when_the_time_is_up_stays_in_the_lobby()
    {
        Invite(1, 9, seconds: 10);
        StartSearch();
        Play(60, TimeIsUp);
        QEL_MP_Timer.CanMpGameQuit();
        Play(3);
        Assert.True(On(Screen_MultiPlayer));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // out of a pit
    public void Revived_racer_runs_on_at_once(bool pit)
    {
        Invite(1, 9, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        QEL_Constants.nTotKeysCount = 5;
        Hero.GameOver_AnimationSelection((int)HeroFallKind.Down);
        Play(5, static () => On(Screen_SurviveScreen));
        if (pit) (QEL_AnimStatesCntrler.nHeroAnimState, Hero.player.LocalScale) = ((int)Human_Animation_Types.Human_Anim_Pit, new(0.5f));
        Play(0.5);
        QEL_GameView.SaveMeAlertCanvas.Get<SaveMeScript>()!.UseKey();
        Step(2);
        Assert.Equal((Human_Animation_Types.Human_Anim_Running, 1f), ((Human_Animation_Types)QEL_AnimStatesCntrler.nHeroAnimState, Hero.player.LocalScale.Y));
    }

    [Fact]
    public void Racer_with_the_same_score_as_others_sees_the_better_place()
    {
        Invite(3, 9, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        foreach (bool counted in (bool[])[false, true])
        {
            if (counted) QEL_GameView.MP_playerGroupSwapLogic();
            Step();
            Assert.Equal("1", Scene.Find("Pos_Text")!.Get<Text>()!.Value);
        }
    }

    [Theory]
    [InlineData("pause", 3, -0.5)]
    [InlineData("fall", 8, 2.5)] // a revive would only pay for a few steps
    public void Open_questions_are_closed_before_the_race_ends(string how, double asked, double gone)
    {
        Invite(1, 9, seconds: 15);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        Play(20, () => Left() < asked);
        if (how == "fall") Hero.GameOver_AnimationSelection((int)HeroFallKind.Down);
        else Key(Button.Back);
        Play(3, static () => Questioned());
        Play(10, () => Left() < gone);
        Assert.False(Questioned());

        static double Left() => QEL_GameView.pMP_timer is { IsRemoved: false } clock ? clock.dSecondsUntilItsGameTime : -1;
        static bool Questioned() => QEL_GameView.SaveMeAlertCanvas.IsVisible || QEL_GameView.CanMultiPlayerGameQuitCanvas.IsVisible;
    }

    [Fact]
    public void Progress_from_another_installation_counts_at_once_in_the_lobby()
    {
        Invite(0, 9, seconds: 10);
        CloudData.LoadedDataSplit("12?7?0?0?0?5000?7?0?4?5?40");
        QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!.HS_CloudData_Retrive();
        Touch("MultiPlayerBtn");
        Play(0.5);
        Color empty = ColorOf(6);
        Play(5.5);
        Assert.Equal((new LeagueProgress(5, 4, 40), 7), (Race.pMultiplyerData.LeagueProgress, Wallet.GetAmount(Currency.Life)));
        Assert.Null(Scene.Find("StageUPText")); // no celebration, because these leagues were won elsewhere
        Assert.All(Enumerable.Range(1, 5), static league => Assert.Equal(new Color(0, 1, 0), ColorOf(league)));
        Assert.NotEqual(empty, ColorOf(6)); // the next league is highlighted when the stairs have been filled

        static Color ColorOf(int league) => Scene.Find($"League{league}")!.GetWidget<Text>("Text_Level").Color;
    }

    private static bool TimeIsUp() => Hero.IsScheduled(nameof(QEL_Hero.MP_GameoverCanvasSet)) || Hero.IsScheduled(nameof(QEL_Hero.MP_GameoverCanvasSetScore));

    [Fact]
    public void Flying_coins_disappear_when_the_connection_breaks()
    {
        Invite(1, 9, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        Hero.ShowFlyingCoin(new(100, 100, 0), new(200, 200, 0));
        Step();
        Assert.True(CoinFlies());
        connection.Cut();
        Play(1);
        Assert.True(On(Screen_MultiPlayer) && !CoinFlies());

        static bool CoinFlies() => QEL_GameView.PickupAnimCanvas is { IsVisible: true } icons && icons.Children.Any(static icon => icon.IsActive);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(9, true)]
    [InlineData(6, true)] // a chase, whose score is sent at the end
    public void Racer_who_has_finished_is_paid_although_the_connection_breaks(int level, bool beforeResult)
    {
        Invite(1, level, seconds: 10);
        StartSearch();
        Play(60, beforeResult ? TimeIsUp : static () => On(Screen_MultiPlayerGameOver));
        Play(0.5);
        connection.Cut();
        Play(2, static () => On(Screen_MultiPlayerGameOver));
        int coins = QEL_Constants.nTotNoOfCoins;
        Play(10, static () => Race.bGameOverAnimFinished);
        playerInfo me = QEL_MP_NetworkManager.players.Single(static player => player.isLocalPlayer);
        Assert.True(On(Screen_MultiPlayerGameOver) && me.reward_Points > 0);
        Assert.Equal((me.reward_Points, coins + (int)me.coinCount), (Race.pMultiplyerData.nCurrRewardPoints, QEL_Constants.nTotNoOfCoins));
        Assert.All(QEL_MP_NetworkManager.players, static player => Assert.False(player.HasLeft));
    }

    [Fact]
    public void Racer_who_has_finished_is_paid_although_the_game_is_closed()
    {
        Invite(1, 9, seconds: 10);
        StartSearch();
        Play(60, static () => On(Screen_MultiPlayerGameOver));
        Play(0.5);
        int coins = QEL_Constants.nTotNoOfCoins;
        App.Quit();
        Step(2);
        playerInfo me = QEL_MP_NetworkManager.players.Single(static player => player.isLocalPlayer);
        Assert.True(me.reward_Points > 0);

        Start.ResetGame();
        QEL_Preference store = QEL_Preference.getInstance();
        Assert.Equal((me.reward_Points, coins + (int)me.coinCount), (store._Get(QEL_Constants.playerPref_MP_Points, 0), store._Get(QEL_Constants.playerPref_TotCoins, 0)));
    }

    [Fact]
    public void Racer_is_paid_when_leaving_the_result_as_the_last_one_finishes()
    {
        Invite(1, 9, seconds: 10);
        StartSearch();
        Play(60, static () => On(Screen_MultiPlayerGameOver));
        Play(20, static () => Race.bMP_GameFinish);
        Play(0.2); // the player sees the result
        Assert.False(Race.bCanExitAlert);
        int coins = QEL_Constants.nTotNoOfCoins;
        Key(Button.Back);
        Play(5);
        Assert.True(On(Screen_MultiPlayer) && Race.pMultiplyerData.nCurrRewardPoints > 0);
        Assert.Equal(coins + (int)Race.pMultiplyerData.nLocalPlayerCoincount, QEL_Constants.nTotNoOfCoins);
    }

    [Fact]
    public void Leaving_the_result_needs_confirmation_while_the_place_can_still_change()
    {
        Invite(1, 9, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        QEL_GameView.MultiplayerGameoverEvent(1000, (int)MP_GameOverOpt.Level_Failed);
        Play(2);
        Touch("AgainBtn");
        Play(1);
        Assert.True(On(Screen_MultiPlayerGameOver) && Race.MP_ExitAlert_canvas.IsVisible);
        Play(40, static () => Race.bCanExitAlert);
        Assert.False(Race.MP_ExitAlert_canvas.IsVisible);
    }

    [Fact]
    public void Player_without_the_fee_for_another_race_stays_until_this_one_ends()
    {
        Invite(2, 9, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        Play(8);
        (Race.pMP_LeaderboardScript.nFreeTrialCnt, QEL_Constants.nTotNoOfCoins) = (0, 0);
        QEL_GameView.MultiplayerGameoverEvent(-1, (int)MP_GameOverOpt.Level_Failed);
        Play(10, static () => Race.bGameOverDelay);
        Touch("AgainBtn");
        Assert.False(Race.bGameOverAnimFinished);
        Play(40, static () => Race.bGameOverAnimFinished);
        Assert.All(QEL_MP_NetworkManager.players, static player => Assert.True(player.bIsGameCompleted));
    }

    [Fact]
    public void Coins_picked_up_in_a_race_are_kept_when_the_game_is_closed()
    {
        Invite(1, 9, seconds: 25);
        StartSearch();
        Play(60, static () => QEL_Hero.IsInRace && On(Screen_GameScreen));
        QEL_Constants.nNoOfCollectedCoins = 30;
        int coins = QEL_Constants.nTotNoOfCoins;
        App.Quit();
        Step();

        Start.ResetGame();
        Assert.Equal(coins + 30, QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_TotCoins, 0));
    }

    [Fact]
    public void Player_without_a_nickname_races_under_a_random_name()
    {
        Invite(0, 9, seconds: 10);
        QEL_GameView.strNickName = ""; // as after the second start of the game
        StartSearch();
        Assert.Matches("^Gamer[0-9]{5}$", QEL_MP_NetworkManager.Rooms.LocalPlayer.Get_MP_PlayerName());
    }

    [Fact]
    public void Search_on_the_local_server_ends_at_once_because_nobody_can_join()
    {
        Invite(0, 9, seconds: 10);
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
            Race.pMP_LeaderboardScript.setPlayerCanvasData(name);
            StepSeconds(0.5);
        }
        Widget last = MP_LeaderboardCanvasScript.playerStatus.Children[^1].Get<Widget>()!;
        for (float height = last.AnchoredPosition.Y; !last.Object.IsDestroyed; height = last.AnchoredPosition.Y)
        {
            Step();
            Assert.True(last.AnchoredPosition.Y >= height, $"from {height} to {last.AnchoredPosition.Y}");
        }
    }

    [Fact]
    public void Enter_alone_leads_from_a_missing_fee_to_a_video_that_pays()
    {
        Invite(0, 9, seconds: 10);
        QEL_Constants.nTotNoOfCoins = 0;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_FreeTrialCount, 0);
        Touch("MultiPlayerBtn");
        Play(1);
        List<RecordedAdvert> videos = ((RecordedAdverts)Services.Adverts).Videos;
        for (int i = 0; i < 3; i++) // presses "Play", to which the hand points, then the button to the shop, then the video
        {
            videos.ForEach(static video => video.RaiseEvent(AdvertEvent.Loaded));
            Key(Button.Enter);
            Play(1.5);
        }
        Assert.Equal((Screen_PurchaseScreen, ShopScreenTab.FREETAB), (QEL_GameView.CurrentScreen, (ShopScreenTab)ShopScreenManager.currentTab));
        Assert.Equal(1, videos.Sum(static video => video.ShowCount));
    }

    [Theory]
    [InlineData(false, "NotEnoughAlert", "NotEnoughAlert/Card")]
    [InlineData(false, "UpdateAlert", "UpdateAlert/UpdateBg")]
    [InlineData(false, "SignInBG", "SignInBG/SignInAlert")]
    [InlineData(true, "NotEnoughAlert", "NotEnoughAlert/Card")]
    public void Hero_stays_visible_behind_an_open_dialog_of_lobby_and_result(bool result, string dialog, string picture)
    {
        OpenHomeScreen();
        if (result) QEL_GameView.testingGameoverevent();
        else QEL_GameView.MultiplayerButtonEvent();
        StepSeconds(2);
        if (result) Race.pMP_GameOverScript.ShowFigure();
        SceneObject panel = result ? Race.MP_GameOver_canvas : Race.pMP_LeaderboardScript.Object;
        panel.GetWidget(dialog).IsActive = true;
        StepSeconds(1);
        Assert.True(QEL_GameView.pOnGui_3dObj_Hero[Hero.nHeroIndex].IsVisible && IsInFrontOfFigures(panel.GetWidget<Image>(picture)));
    }

    [Theory]
    [InlineData(-1, 25)]
    [InlineData(9, 0)]
    [InlineData(9, 601)]
    public void Invalid_race_offered_by_a_master_keeps_nobody_waiting(int level, int seconds)
    {
        Invite(0, level, seconds);
        var events = new RecordedAnalytics();
        Services.AppAnalytics = events;
        var master = new RaceRoomClient(here) { Version = "4.0" };
        master.Connect();
        Play(0.1);
        master.CreateRoom(8, new Dictionary<string, Value>
        {
            [RoomPropertyKeys.League] = 0, [RoomPropertyKeys.OpenToAllLeagues] = 1, [RoomPropertyKeys.HeartbeatTime] = master.SharedTime, [RoomPropertyKeys.StartTime] = master.SharedTime + 12, [RoomPropertyKeys.EndTime] = master.SharedTime + 50,
            [RoomPropertyKeys.Level] = level, [RoomPropertyKeys.Duration] = seconds, [RoomPropertyKeys.Seed] = 1,
        });
        StartSearch();
        Play(10, static () => QEL_MP_NetworkManager.Rooms.IsInRoom);
        Play(15, () =>
        {
            master.SetRoomProperties((RoomPropertyKeys.HeartbeatTime, master.SharedTime));
            return Scene.Find("PLAY_Btn") is not null;
        });
        Assert.Equal(3, Race.pMP_LeaderboardScript.nFreeTrialCnt);
        Assert.DoesNotContain(events.EventLines, static line => line.StartsWith("Mp_disconnect", StringComparison.Ordinal) || line.StartsWith("Mp_Room", StringComparison.Ordinal));
    }

    [Fact]
    public void Player_never_pays_to_race_alone_however_short_the_waiting_time_is()
    {
        Invite(0, 9, seconds: 10);
        QEL_GameView.sMp_RoomWaitingTime = "0~0";
        StartSearch();
        Play(10, static () => QEL_MP_NetworkManager.Rooms.IsInRoom);
        rivals.Add(new(here, new Random(1), 8, 10));
        Play(20, static () => QEL_Hero.IsInRace);
        Assert.Equal(2, QEL_MP_NetworkManager.players.Count);
    }

    [Fact]
    public void Fee_is_returned_visibly_when_the_search_ends_at_once()
    {
        Invite(0, 9, seconds: 10);
        Race.pMP_LeaderboardScript.SaveFreeTrialCount(0);
        QEL_Constants.nTotNoOfCoins = 5000;
        var events = new RecordedAnalytics();
        Services.AppAnalytics = events;
        StartSearch();
        Play(0.5);
        connection.Cut();
        Play(2);
        Assert.Equal("5000", MP_LeaderboardCanvasScript.txtCoinCount.Value);
        Assert.Contains("Mp_disconnect mp_disconnect_cause=Lost", events.EventLines);
    }

    [Fact]
    public void Level_change_leads_from_the_old_number_to_the_new_one()
    {
        OpenHomeScreen();
        QEL_MultiplayerData leagues = Race.pMultiplyerData;
        (leagues.LeagueProgress, leagues.nPrevLevel, Race.pMP_LeaderboardScript.bLevelUpOnceAnim) = (new(0, 1, 0), 0, false);
        QEL_GameView.MultiplayerButtonEvent();
        List<string> seen = [];
        for (double end = Clock.RealTime + 5; Clock.RealTime < end; Step()) seen.Add(MP_LeaderboardCanvasScript.pTextLevelNumber.Value);
        Assert.Equal(["Level 1", "Level 2"], seen.Distinct());
    }

    /// <summary>The player's connection to the race rooms, which a test can interrupt.</summary>
    private sealed class InterruptibleRooms(IRoomService rooms) : IRoomService
    {
        private Action? lost;

        public void Cut() => lost!();

        public Task<IRoomConnection> Connect(IRoomReports reports, Action lost)
        {
            this.lost = lost;
            return rooms.Connect(reports, lost);
        }
    }

    [Theory]
    [InlineData(7)] // kicks
    [InlineData(10)] // words
    [InlineData(15)] // coins
    public void Most_frames_of_a_race_with_eight_players_allocate_nothing(int level)
    {
        OpenHomeScreen();
        QEL_GameView.MultiplayerButtonEvent();
        QEL_GameView.nLevelnum = level;
        Race.testing();
        while (!On(Screen_GameScreen) || !QEL_Hero.IsRunActive) Step();
        StepSeconds(1);
        long[] made = new long[120];
        for (int frame = 0; frame < made.Length; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frame.Step(FrameSeconds);
            made[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(made);
        Assert.Equal((true, Screen_GameScreen), (QEL_Hero.IsInRace, QEL_GameView.CurrentScreen));
        Assert.Equal(0, made[made.Length / 2]);
    }

    [Fact]
    public void Search_can_be_cancelled_to_the_last_second_but_not_with_the_back_key()
    {
        Invite(7, 9, seconds: 25);
        StartSearch();
        Play(10, static () => QEL_MultiplayerManager.bGameStartTimer);
        Play(1);
        Key(Button.Back);
        Assert.True(QEL_MP_NetworkManager.Rooms.IsInRoom);
        Touch("CancelBtn");
        Assert.False(QEL_MP_NetworkManager.Rooms.IsInRoom);
        Play(10);
        Assert.True(On(Screen_MultiPlayer) && Scene.Find("PLAY_Btn") is not null);
        Assert.Equal(3, Race.pMP_LeaderboardScript.nFreeTrialCnt);
    }

    [Fact]
    public void Player_who_leaves_the_app_before_the_start_leaves_the_room()
    {
        Invite(1, 9, seconds: 25);
        StartSearch();
        Play(10, static () => QEL_MP_NetworkManager.Rooms.IsInRoom);
        App.NotifyBackground();
        Step();
        Assert.False(QEL_MP_NetworkManager.Rooms.IsInRoom);
        App.NotifyForeground();
        Play(1);
        Touch("PLAY_Btn");
        Play(10, static () => QEL_MP_NetworkManager.Rooms.IsInRoom);
    }
}
