using Engine;
using Game;
using Wire;
using static Game.GameScreen;

namespace Tests.Race;

/// <summary>Tests the result screen of a race, and what the racers win.</summary>
public sealed class RaceResultTests : RaceGame
{
    [Theory]
    [InlineData("Rival0", "#2")] // names of players lose their spaces
    [InlineData("Somebody", "")] // the opponent isn't on the visible part of the leaderboard
    public void Two_racers_never_show_the_same_world_rank_after_one_overtakes_the_other(string opponentName, string expectedRank)
    {
        PrepareRace(1, 9, raceSeconds: 10);
        Opponents[0].RoomClient.LocalPlayer.SetGlobalRank(1);
        StartSearch();
        PlayRace(60, static () => Game.Run.IsRace);
        GamePlatform.PlayerNamesById["me"] = "Me";
        GamePlatform.PlayerNamesById["other"] = opponentName;
        GamePlatform.RowsByLeaderboardId[LeaderboardIds.Race] = [new("me", 1, 100), new("other", 2, 90)];
        PlayRace(80, static () => RaceManager.RaceEnd.HasRaceEnded);
        PlayRace(2);
        Assert.Equal(["#1", expectedRank], GetShownRanks());

        // The points of the other racer arrive last.
        GamePlatform.RowsByLeaderboardId[LeaderboardIds.Race] = [new("other", 1, 110), new("me", 2, 100)];
        PlayRace(6);
        Assert.Equal("#2", GetShownRanks()[0]);

        static string[] GetShownRanks() => [.. Scene.Find("playerscorelist_Gameover")!.Children
            .OrderByDescending(static line => line.GetWidget("Mine").IsActive).Select(static line => line.GetWidget<Text>("GlobalRank").Value)];
    }

    [Fact]
    public void Long_names_and_world_ranks_are_readable_in_a_result_with_eight_racers()
    {
        PrepareRace(7, 9, raceSeconds: 10);
        Opponents[0].RoomClient.LocalPlayer.SetName("Christopher-Jo");
        foreach (SimulatedRacer opponent in Opponents) opponent.RoomClient.LocalPlayer.SetGlobalRank(1234);
        StartSearch();
        PlayRace(60, static () => IsOnScreen(RaceOver));
        PlayRace(25, static () => RaceManager.RaceEnd.HasRaceEnded);
        foreach (SceneObject row in Scene.Find("playerscorelist_Gameover")!.Children)
        {
            Text name = row.GetWidget<Text>("PlayerName"), rank = row.GetWidget<Text>("GlobalRank"), score = row.GetWidget<Text>("Score");
            if (rank.Value.Length == 0) continue;

            Assert.True(name.TextSize.Y > 0.6f * score.TextSize.Y, $"'{name.Value}' is too small to read");
            float nameEnd = name.AnchoredPosition.X + name.TextSize.X, rankStart = rank.AnchoredPosition.X;
            float scoreStart = row.Get<Widget>()!.Size.X / 2 + score.AnchoredPosition.X - score.TextSize.X / 2;
            Assert.True(nameEnd < rankStart && rankStart + rank.TextSize.X < scoreStart, $"'{name.Value}' {rank.Value} {score.Value} overlap");
        }
    }

    [Fact]
    public void Result_shows_the_entry_fee_when_the_player_stops_being_a_beginner()
    {
        ServerSettings["mp_freetrial"] = "5";
        PrepareRace(1, 9, raceSeconds: 10);
        SetLeagueProgress(new(0, 1, League.GetPointsToCompleteLevel(0, 1) - 5));
        StartSearch();
        PlayRace(60, static () => IsOnScreen(RaceOver));
        PlayRace(25, static () => RaceManager.RaceEnd.HasRaceEnded);
        Assert.Equal(2, RaceManager.PlayerLeague.CurrentLeagueLevel);
        Assert.True(RaceManager.ResultScreen.Object.GetWidget("Pay_Coin").IsActive);
    }

    [Fact]
    public void Race_result_is_cleared_and_offers_the_leaderboard_or_to_sign_in()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        RaceManager.ResultScreen.ShowRankBanner("Winner", 1);
        SceneObject resultRows = RaceManager.ResultScreen.Object.GetWidget("MasterObj/playerscorelist_Gameover");
        _ = new SceneObject("somebody of the last race", resultRows);
        StartSearch();
        PlayRace(60, static () => IsOnScreen(RaceOver));
        Assert.Equal(2, resultRows.Children.Count);
        Assert.Null(Scene.Find("Crown"));
        PlayRace(80, static () => RaceManager.RaceEnd.HasRaceEnded);
        PlayRace(1);
        Assert.True(Scene.Find("MP_LeaderBoardBtn") is not null && Scene.Find("MP_ReqSignInBtn") is null);
        AssertNoButtonCoversScrollingLeaderboard();
        Services.GamePlatform = new RecordedGamePlatform();
        PlayRace(1);
        AssertNoButtonCoversScrollingLeaderboard();
        TapWidget("MP_ReqSignInBtn");
        Assert.Equal(1, GamePlatform.SignInCount);

        static void AssertNoButtonCoversScrollingLeaderboard()
        {
            SceneObject panel = RaceManager.ResultScreen.Object;
            float leaderboardTop = GetHeight(panel.GetWidget<Widget>("Scroll View"), 1);
            Assert.All(panel.Children.Select(static child => child.Get<Button>()).OfType<Button>().Where(static button => button.IsLive),
                button => Assert.True(GetHeight(button, -1) >= leaderboardTop, button.Object.Name));
        }

        // Returns the height of the upper (1) or lower (-1) edge above the lower edge of the screen.
        static float GetHeight(Widget widget, int edge) => widget.GetScreenPosition().Y + edge * widget.Size.Y / 2 * Canvas.PixelsPerUnit;
    }

    [Fact]
    public void Race_result_shows_the_points_at_once_and_the_time_until_the_race_ends()
    {
        StartRace(1, 9, raceSeconds: 25);
        RaceManager.FinishRace(0, RaceEndReason.MissionLost);
        PlayRace(1);
        Assert.Equal("10", Scene.Find("playerscorelist_Gameover")!.Children[0].GetWidget<Text>("Points").Value);
        Text statusText = Scene.Find("Text_waitTime")!.Get<Text>()!;
        PlayRace(5);
        Assert.True(RaceManager.RaceEnd.IsRewardPaid && statusText.Value.StartsWith(ScreenTexts.RaceEndsIn, StringComparison.Ordinal), statusText.Value);
        PlayRace(40, () => statusText.Value == ScreenTexts.FetchingResults);
        PlayRace(1.5);
        Assert.Equal(ScreenTexts.RaceFinished, statusText.Value);
    }

    [Fact]
    public void Text_about_the_reward_appears_after_the_badge_although_the_race_ends_meanwhile()
    {
        StartRace(2, 9, raceSeconds: 15);
        Opponents[0].PointsPerScoreIncrease = 100;
        PlayRace(20, static () => RaceManager.CurrentRace.SecondsLeft < 1);
        Opponents[1].Session.EndSession();
        Opponents.RemoveAt(1);
        RaceManager.FinishRace(50, RaceEndReason.MissionLost);
        bool wasBadgeShownAtEnd = false;
        PlayRace(20, () =>
        {
            bool isBadgeShown = Scene.Find("AddReward") is not null, isTextShown = Scene.Find("Rewarded") is not null;
            Assert.False(isBadgeShown && isTextShown);
            wasBadgeShownAtEnd |= isBadgeShown && RaceManager.RaceEnd.HasRaceEnded;
            return isTextShown;
        });
        Assert.True(wasBadgeShownAtEnd);
    }

    [Fact]
    public void Each_racer_pays_and_is_paid_by_his_own_league()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        RaceManager.PlayerLeague.SaveFreeRaceCount(0);
        SetAmount(Currency.Coin, 5000);
        StartSearch();
        PlayRace(60, static () => Game.Run.IsRace);
        Assert.Equal(4900, Wallet.GetAmount(Currency.Coin));
        PlayRace(60, static () => IsOnScreen(RaceOver));
        PlayRace(25, static () => RaceManager.RaceEnd.HasRaceEnded);
        Racer opponent = RaceManager.Racers.Single(static racer => !racer.IsLocal);
        int opponentLeague = Opponents[0].RoomClient.LocalPlayer.GetLeagueIndex()!.Value;
        int entryFee = RaceManager.PlayerLeague.GetEntryFee(opponentLeague);
        Assert.Equal(RaceReward.Calculate([opponent.UniqueRank], 2, opponentLeague, entryFee), new(opponent.RewardPoints, opponent.RewardCoins));
    }

    [Fact]
    public void Leader_who_leaves_a_race_keeps_his_score_but_wins_nothing()
    {
        PrepareRace(2, 7, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => Game.Run.IsRace);
        Opponents[0].PointsPerScoreIncrease = 100;
        PlayRace(8);
        Opponents[0].Session.EndSession();
        Opponents.RemoveAt(0);
        PlayRace(40, static () => IsOnScreen(RaceOver));
        PlayRace(25, static () => RaceManager.RaceEnd.HasRaceEnded);

        SceneObject resultRow = Scene.Find("playerscorelist_Gameover")!.Children
            .Single(static line => line.IsActive && line.GetWidget<Text>("PlayerName").Value == "RIVAL0");
        Assert.True(int.Parse(resultRow.GetWidget<Text>("Score").Value) >= 100);
        Assert.Equal(("#", "0", "0"),
            (resultRow.GetWidget<Text>("Position").Value, resultRow.GetWidget<Text>("Points").Value, resultRow.GetWidget<Text>("coin_count").Value));
        Text leftNote = resultRow.GetWidget<Text>("Status"), score = resultRow.GetWidget<Text>("Score");
        foreach (string language in Device.Languages)
        {
            Texts.Load(language);
            leftNote.Value = ScreenTexts.LeftRace;
            Assert.True(leftNote.TextSize.Y > 0.75f * score.TextSize.Y, $"'{leftNote.Value}' is too small to read");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the room has only noticed it when the race had ended for other players
    public void Racer_whose_connection_breaks_when_the_time_is_up_has_not_left(bool isNoticedLate)
    {
        StartRace(2, 9, raceSeconds: 15);
        PlayRace(20, IsTimeUp);
        SimulatedRacer disconnectedOpponent = Opponents[0];
        Opponents.RemoveAt(0);
        if (isNoticedLate) PlayRace(20, static () => RaceManager.RaceEnd.HaveAllRacersFinished);
        disconnectedOpponent.Session.EndSession();
        PlayRace(20, static () => RaceManager.RaceEnd.HasRaceEnded);
        Assert.All(RaceManager.Racers, static racer => Assert.False(racer.HasLeft));
    }

    [Fact]
    public void Score_that_reaches_the_room_too_late_counts_in_no_game()
    {
        StartRace(2, 9, raceSeconds: 15);
        PlayRace(20, IsTimeUp);
        Opponents.RemoveAt(0); // sends nothing any more, so that the others wait as long as the room accepts scores
        PlayRace(20, static () => RaceManager.RaceEnd.HaveAllRacersFinished);
        PlayRace(0.6);
        RaceManager.Standings.UpdateAndSendPlayerScore(1000);
        PlayRace(5, static () => RaceManager.RaceEnd.HasRaceEnded);
        RoomPlayer playerSeenByOpponent = Opponents[0].Racers.Single(static racer => !racer.GetName().StartsWith("Rival", StringComparison.Ordinal));
        Assert.Equal(playerSeenByOpponent.GetScore(), RaceManager.LocalRacer!.LatestScore);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(9, true)]
    [InlineData(6, true)] // a chase, whose score is sent at the end
    public void Racer_who_has_finished_is_paid_although_the_connection_breaks(int raceLevel, bool isBeforeResult)
    {
        PrepareRace(1, raceLevel, raceSeconds: 10);
        StartSearch();
        PlayRace(60, isBeforeResult ? IsTimeUp : static () => IsOnScreen(RaceOver));
        PlayRace(0.5);
        Connection.Disconnect();
        PlayRace(2, static () => IsOnScreen(RaceOver));
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        PlayRace(10, static () => RaceManager.RaceEnd.HasRaceEnded);
        Racer localPlayer = RaceManager.Racers.Single(static player => player.IsLocal);
        Assert.True(IsOnScreen(RaceOver) && localPlayer.RewardPoints > 0);
        Assert.Equal((localPlayer.RewardPoints, coinsBefore + (int)localPlayer.RewardCoins),
            (RaceManager.PlayerLeague.PointsTowardsNextLevel, Wallet.GetAmount(Currency.Coin)));
        Assert.All(RaceManager.Racers, static player => Assert.False(player.HasLeft));
    }

    [Fact]
    public void Racer_who_has_finished_is_paid_although_the_game_is_closed()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        StartSearch();
        PlayRace(60, static () => IsOnScreen(RaceOver));
        PlayRace(0.5);
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        App.Quit();
        StepFrames(2);
        Racer localPlayer = RaceManager.Racers.Single(static player => player.IsLocal);
        Assert.True(localPlayer.RewardPoints > 0);

        Start.ResetGame();
        Assert.Equal((localPlayer.RewardPoints, coinsBefore + (int)localPlayer.RewardCoins),
            (SaveData.Get(Constants.PointsTowardsNextLeagueLevelKey, 0), SaveData.Get(Constants.CoinBalanceKey, 0)));
    }

    [Fact]
    public void Racer_is_paid_when_leaving_the_result_as_the_last_one_finishes()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        StartSearch();
        PlayRace(60, static () => IsOnScreen(RaceOver));
        PlayRace(20, static () => RaceManager.RaceEnd.HaveAllRacersFinished);
        PlayRace(0.2); // the player sees the result
        Assert.False(RaceManager.RaceEnd.IsRewardPaid);
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        PressKey(Key.Back);
        PlayRace(5);
        Assert.True(IsOnScreen(RaceLobby) && RaceManager.PlayerLeague.PointsTowardsNextLevel > 0);
        Assert.Equal(coinsBefore + (int)RaceManager.PlayerLeague.LastRaceRewardCoins, Wallet.GetAmount(Currency.Coin));
    }

    [Fact]
    public void Leaving_the_result_needs_confirmation_while_the_rank_can_still_change()
    {
        StartRace(1, 9, raceSeconds: 25);
        RaceManager.FinishRace(1000, RaceEndReason.MissionLost);
        PlayRace(2);
        TapWidget("AgainBtn");
        PlayRace(1);
        Assert.True(IsOnScreen(RaceOver) && IsLeavingQuestionOpen());
        PlayRace(40, static () => RaceManager.RaceEnd.IsRewardPaid);
        Assert.False(IsLeavingQuestionOpen());

        static bool IsLeavingQuestionOpen() => Scene.Find("Multiplayer_ExitAlert") is not null;
    }

    [Fact]
    public void Player_without_the_fee_for_another_race_stays_until_this_one_ends()
    {
        StartRace(2, 9, raceSeconds: 25);
        PlayRace(8);
        RaceManager.PlayerLeague.SaveFreeRaceCount(0);
        SetAmount(Currency.Coin, 0);
        RaceManager.FinishRace(null, RaceEndReason.MissionLost);
        PlayRace(10, static () => RaceManager.RaceEnd.IsPlayerRankFinal);
        TapWidget("AgainBtn");
        Assert.False(RaceManager.RaceEnd.HasRaceEnded);
        PlayRace(40, static () => RaceManager.RaceEnd.HasRaceEnded);
        Assert.All(RaceManager.Racers, static player => Assert.True(player.HasFinished));
    }
}
