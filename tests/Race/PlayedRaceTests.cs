using System.Numerics;
using Engine;
using Game;
using static Game.GameScreen;

namespace Tests.Race;

/// <summary>Plays whole races.</summary>
public sealed class PlayedRaceTests : RaceGame
{
    /// <summary>Gives the player so many points that any race is enough to win this league.</summary>
    private static void SetProgressJustBelowLeague(int league)
    {
        int lastLevel = League.LevelRulesByLeague[league - 1, 0] - 1;
        SetLeagueProgress(new(league - 1, lastLevel, League.GetPointsToCompleteLevel(league - 1, lastLevel) - 5));
    }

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
        Device.LanguageName = language;
        Screen.SetSize(width, height);
        SaveData.Set(Constants.BottleHitCountKey, 40);
        PrepareRace(3, level, raceSeconds: 25);
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        StartSearch();
        PlayRace(60, static () => Game.Run.IsRace);
        Assert.Equal(4, RaceManager.Racers.Count);
        Assert.Equal(2, RaceManager.PlayerLeague.FreeRacesLeft); // the first three races cost nothing

        PlayRace(40, static () => IsOnScreen(RaceOver));
        PlayRace(25, static () => RaceManager.RaceEnd.HasRaceEnded);
        Assert.Equal(4, Scene.Find("playerscorelist_Gameover")!.Children.Count(static line => line.IsActive));
        Racer localPlayer = RaceManager.Racers.Single(static player => player.IsLocal);
        Assert.Equal(localPlayer.RewardPoints, RaceManager.PlayerLeague.PointsTowardsNextLevel);
        Assert.True(Wallet.GetAmount(Currency.Coin) >= coinsBefore + (int)localPlayer.RewardCoins);
        SceneObject figure = Scene.Find("Figure")!;
        float figureHeight = figure.GetWidget<Widget>("Head").GetScreenPosition().Y - figure.GetWidget<Widget>("Feet").GetScreenPosition().Y;
        Assert.True(figureHeight > 0.3f * height && Screens.ResultScreenCharacters.HeroFigure!.IsVisible,
            "the hero must stand beside the result");
        Assert.True(Profile.Records.ThrowHitCount >= 40, "the count of hits for the badges was reset");

        Screen.FitToWindow(1.6f);
        PlayRace(0.5);
        AssertNoTextIsCutOff("the result in a wide window");
        Assert.Equal(5,
            CheckOverlapsAndCountButtons(RaceManager.ResultScreen.Object, Screens.ResultScreenCharacters.FigureCamera,
                [Screens.ResultScreenCharacters.HeroFigure!]));
        Screen.SetSize(width, height);
        PlayRace(0.5);

        Opponents.Clear();
        PlayRace(2);
        TapWidget("AgainBtn");
        PlayRace(2);
        Assert.True(IsOnScreen(RaceLobby) && Scene.Find("CancelBtn") is not null);
        TapWidget("CancelBtn");
        Assert.NotNull(Scene.Find("PLAY_Btn"));
        Assert.Equal("1", Scene.Find("AttemptCount")!.Get<Text>()!.Value); // the number of finished races
        Assert.Equal(2, RaceManager.PlayerLeague.FreeRacesLeft);
    }

    [Theory]
    [EveryLanguage]
    public void Race_that_wins_a_league_can_be_played_with_the_keyboard_alone(string language)
    {
        Device.LanguageName = language;
        PrepareRace(1, 9, raceSeconds: 10);
        SetProgressJustBelowLeague(league: 1);
        const int coinsBefore = 1000; // enough for the fees of two races
        SetAmount(Currency.Coin, coinsBefore);
        PressKeys(Key.Down, Key.Right, Key.Right, Key.Enter);
        PlayRace(2, static () => IsOnScreen(RaceLobby));
        PlayRace(1);
        PressKey(Key.Enter);
        PlayRace(1);
        PressKey(Key.Enter); // an impatient press, which must not cancel the search
        PlayRace(60, static () => Game.Run.IsRace && IsOnScreen(InRun));
        PlayRace(2);
        PressKeys(Key.Back, Key.Enter); // the player stays in the race
        Assert.True(Game.Run.IsRace && IsOnScreen(InRun));
        PlayRace(40, static () => IsOnScreen(RaceOver));
        PlayRace(25, static () => RaceManager.RaceEnd.HasRaceEnded);
        const int LeagueReward = 200, EntryFee = 100;
        Assert.Equal(coinsBefore + LeagueReward - EntryFee, Wallet.GetAmount(Currency.Coin) - (int)RaceManager.PlayerLeague.LastRaceRewardCoins);
        PressKeys(Key.Enter);
        Assert.Equal(Texts.RookieLeague, Scene.Find("StageUPText")!.GetWidget<Text>("League").Value);
        PlayRace(5, static () => Scene.Find("StageUPText") is null);
        PlayRace(0.2);
        PressKeys(Key.Enter);
        Assert.NotNull(Scene.Find("CancelBtn")); // searches for the next race
        PressKeys(Key.Down, Key.Enter);
        Assert.NotNull(Scene.Find("PLAY_Btn"));
        PressKeys(Key.Back);
        Assert.True(IsOnScreen(Home));

        void PressKeys(params Key[] keys)
        {
            foreach (Key key in keys)
            {
                PressKey(key);
                PlayRace(1);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Race_continues_and_costs_no_life_while_the_app_is_in_the_background(bool leavesResultAtOnce)
    {
        StartRace(1, 9, raceSeconds: 25);
        int livesBefore = Wallet.GetAmount(Currency.Life);
        float distanceBefore = Hero.Path.DistanceRun;
        App.NotifyEnteredBackground();
        PlayRace(3);
        Assert.True(App.IsInBackground && IsOnScreen(InRun));
        Assert.Equal(livesBefore, Wallet.GetAmount(Currency.Life));
        Assert.True(Hero.Path.DistanceRun > distanceBefore + 3);
        PlayRace(40, static () => IsOnScreen(RaceOver));
        PlayRace(40, static () => RaceManager.RaceEnd.HasRaceEnded);
        PlayRace(2);
        Assert.True(App.RunsInBackground, "the reward must be shown before the game pauses");
        if (!leavesResultAtOnce) PlayRace(10, static () => !App.RunsInBackground);
        else
        {
            RaceManager.ResultScreen.ReturnToLobby();
            StepFrames();
            Assert.False(App.RunsInBackground);
        }
    }

    [Theory]
    [InlineData(15)] // coins
    [InlineData(6)] // a chase
    public void Other_racers_see_the_score_while_the_player_is_still_running(int level)
    {
        StartRace(1, level, raceSeconds: 25);
        int playerNumber = RaceConnection.RoomClient.LocalPlayer.PlayerNumber;
        PlayRace(22, () => Opponents[0].Racers.Single(racer => racer.PlayerNumber == playerNumber).GetScore() > 0);
        Assert.True(IsOnScreen(InRun));
    }

    [Fact]
    public void Racer_who_quits_has_not_finished_for_the_others()
    {
        PrepareRace(2, 7, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => Game.Run.IsRace);
        RaceController.QuitToLobby();
        PlayRace(2);
        RoomPlayer quitter = Opponents[0].Racers.Single(static racer => !racer.GetName().StartsWith("Rival", StringComparison.Ordinal));
        Assert.False(quitter.HasFinished());
    }

    [Fact]
    public void Player_who_quits_when_the_time_is_up_stays_in_the_lobby()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        StartSearch();
        PlayRace(60, IsTimeUp);
        RaceController.QuitToLobby();
        PlayRace(3);
        Assert.True(IsOnScreen(RaceLobby));
    }

    [Theory]
    [InlineData(7)] // kicks
    [InlineData(5)] // throws
    [InlineData(9)] // jumps or slides
    public void Racer_with_many_points_can_still_fall(int level)
    {
        StartRace(1, level, raceSeconds: 25);
        Run.MissionProgress.AddProgressTowardsTarget(Run.Mission.Target);
        Run.Contacts.OnContactBegan(new SceneObject("203") { Tag = Constants.ObstacleTag, Position = Hero.Model.Position }.Add<BoxCollider>());
        Assert.True(Run.IsOver);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // out of a pit
    public void Revived_racer_runs_on_at_once(bool fellIntoPit)
    {
        StartRace(1, 9, raceSeconds: 25);
        SetAmount(Currency.Key, 5);
        Run.Falls.LoseRunByFall(FallAnimation.Down);
        PlayRace(5, static () => IsOnScreen(Revive));
        if (fellIntoPit)
        {
            Hero.Animate(CharacterAnimation.FallingIntoPit);
            Hero.Model.LocalScale = new(0.5f);
        }
        PlayRace(0.5);
        Screens.ReviveOfferDialog.ReviveWithKeys();
        StepFrames(2);
        Assert.Equal((CharacterAnimation.Running, 1f),
            (Hero.AnimationState, Hero.Model.LocalScale.Y));
    }

    [Fact]
    public void Names_stay_beside_the_street_when_the_order_of_eight_racers_is_reversed()
    {
        StartRace(7, 9, raceSeconds: 30);
        for (int i = 0; i < Opponents.Count; i++) Opponents[i].PointsPerScoreIncrease = 100 * i;
        float maxX = 0;
        PlayRace(60, () =>
        {
            maxX = Math.Max(maxX, RaceManager.Display.RacerNameLines.Max(static line => line.Get<Text>()!.AnchoredPosition.X));
            return IsOnScreen(RaceOver);
        });
        // The name begins 64 to the left of the position. The list is drawn smaller, so that the middle of the street is at 188.
        Assert.InRange(maxX, 100, 180);
    }

    [Theory]
    [InlineData(540, 1140)]
    [InlineData(640, 960)]
    [InlineData(720, 960)]
    public void Names_of_eight_racers_do_not_cover_the_left_lane(int width, int height)
    {
        const float laneEdgeOffset = Lane.Left - 0.25f;
        Screen.SetSize(width, height);
        PrepareRace(7, 9, raceSeconds: 30);
        foreach (SimulatedRacer opponent in Opponents) opponent.RoomClient.LocalPlayer.SetName("Christopher-Jo");
        StartSearch();
        PlayRace(60, static () => IsOnScreen(InRun));
        Text[] names = [.. RaceManager.Display.RacerNameLines.Select(static line => line.Get<Text>()!)];
        Assert.All(names, static name => Assert.True(name.Object.IsVisible));
        for (float distance = 0; distance < 8; distance += 0.1f)
        {
            Vector3 lanePoint = Hero.Model.Position + Hero.Model.Forward * distance + Hero.Model.Right * (laneEdgeOffset - Hero.LaneOffset);
            Vector3 screenPoint = Camera.Main!.WorldToScreen(lanePoint);
            Assert.DoesNotContain(names, name =>
            {
                Vector2 offset = new Vector2(screenPoint.X, screenPoint.Y) - name.GetScreenPosition();
                float pixelsPerUnit = name.Object.Scale.X, nameEnd = (name.TextSize.X - name.Size.X / 2) * pixelsPerUnit;
                return offset.X < nameEnd && MathF.Abs(offset.Y) < name.Size.Y / 2 * pixelsPerUnit;
            });
        }
    }

    [Fact]
    public void Eight_different_scores_fit_below_the_rank_display_of_a_word_race()
    {
        Screen.SetSize(720, 960); // the widest portrait format, and therefore the lowest one
        StartRace(7, 10, raceSeconds: 30);
        for (int i = 0; i < Opponents.Count; i++) Opponents[i].PointsPerScoreIncrease = 100 * (i + 1);
        PlayRace(20);
        Widget rankDisplay = Scene.Find("Image_Position")!.Get<Widget>()!, highestScore = RaceManager.Display.GetGroupScoreObject(7).Get<Widget>()!;
        Assert.True(highestScore.Object.IsVisible);
        float distance = (rankDisplay.GetScreenPosition().Y - highestScore.GetScreenPosition().Y) / Canvas.PixelsPerUnit;
        Assert.True(distance > (rankDisplay.Size.Y + highestScore.Size.Y) / 2, "the highest score covers the rank");
    }

    [Theory]
    [InlineData(8)]
    [InlineData(20)]
    public void Line_above_a_group_in_a_chase_shows_its_lowest_score_or_0_below_5000(double seconds)
    {
        const int chaseLevel = 6;
        StartRace(5, chaseLevel, raceSeconds: 60);
        for (int i = 0; i < Opponents.Count; i++) Opponents[i].PointsPerScoreIncrease = 1000 - 100 * i;
        PlayRace(seconds);
        for (int i = 0; i < RaceManager.Standings.RacerGroups.Count; i++)
        {
            int lowestScore = RaceManager.Standings.RacerGroups[i].RacerNamesBySeatNumber.Keys.Min(static seat => RaceManager.Racers[seat - 1].LatestScore);
            Assert.Equal($"{(lowestScore < 5000 ? 0 : lowestScore)}+", RaceManager.Display.GetGroupScoreObject(i).GetWidget<Text>("score").Value);
        }
    }

    [Fact]
    public void Racer_with_the_same_score_as_others_sees_the_better_rank()
    {
        StartRace(3, 9, raceSeconds: 25);
        foreach (bool isGrouped in (bool[])[false, true])
        {
            if (isGrouped) RaceManager.Standings.UpdateRanks();
            StepFrames();
            Assert.Equal("1", Scene.Find("Pos_Text")!.Get<Text>()!.Value);
        }
    }

    [Theory]
    [InlineData("pause", 3, -0.5)]
    [InlineData("fall", 8, 2.5)] // a revive would only pay for a few steps
    public void Open_questions_are_closed_before_the_race_ends(string cause, double secondsLeftAtQuestion, double secondsLeftAtClosing)
    {
        StartRace(1, 9, raceSeconds: 15);
        PlayRace(20, () => GetSecondsLeft() < secondsLeftAtQuestion);
        if (cause == "fall") Run.Falls.LoseRunByFall(FallAnimation.Down);
        else PressKey(Key.Back);
        PlayRace(3, static () => IsQuestionOpen());
        PlayRace(10, () => GetSecondsLeft() < secondsLeftAtClosing);
        Assert.False(IsQuestionOpen());

        static double GetSecondsLeft() => RaceManager.Controller is { } clock ? clock.SecondsUntilEnd : -1;
        static bool IsQuestionOpen() => Screens.ReviveOfferDialog.IsVisible || Scene.Find("CanMultiPlayerGameQuitCanvas") is not null;
    }

    [Fact]
    public void Flying_coins_disappear_when_the_connection_breaks()
    {
        StartRace(1, 9, raceSeconds: 25);
        RaceResultScreen.ShowFlyingCoin(new(100, 100, 0), new(200, 200, 0));
        StepFrames();
        Assert.True(IsCoinFlying());
        Connection.Disconnect();
        PlayRace(1);
        Assert.True(IsOnScreen(RaceLobby) && !IsCoinFlying());

        static bool IsCoinFlying() => Screens.PickupIcons.Object is { IsVisible: true } icons && icons.Children.Any(static icon => icon.IsActive);
    }

    [Fact]
    public void Coins_picked_up_in_a_race_are_kept_when_the_game_is_closed()
    {
        StartRace(1, 9, raceSeconds: 25);
        Run.Score.AddPickedUpCoin(coinValue: 30);
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        CloseGame();
        Assert.Equal(coinsBefore + 30, SaveData.Get(Constants.CoinBalanceKey, 0));
    }

    [Theory]
    [InlineData(7)] // kicks
    [InlineData(10)] // words
    [InlineData(15)] // coins
    public void Most_frames_of_a_race_with_eight_players_allocate_nothing(int raceLevel)
    {
        OpenHomeScreen();
        RaceManager.Lobby.Open();
        Screens.TestRaceLevel = raceLevel;
        RaceManager.StartTestRace();
        while (!IsOnScreen(InRun) || !Run.IsActive) StepFrames();
        StepSeconds(1);
        long[] allocatedBytes = new long[120];
        for (int frame = 0; frame < allocatedBytes.Length; frame++)
        {
            long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            Frame.Step(FrameSeconds);
            allocatedBytes[frame] = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        }
        Array.Sort(allocatedBytes);
        Assert.Equal((true, InRun), (Game.Run.IsRace, Screens.CurrentScreen));
        Assert.Equal(0, allocatedBytes[allocatedBytes.Length / 2]);
    }
}
