using Engine;
using Game;
using Wire;
using static Game.ScreenModes;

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
        Opponents[0].RoomClient.LocalPlayer.SetMP_PlayersRank(1);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace);
        GamePlatform.PlayerNamesById["me"] = "Me";
        GamePlatform.PlayerNamesById["other"] = opponentName;
        GamePlatform.RowsByLeaderboard[LeaderboardIds.Race] = [new("me", 1, 100), new("other", 2, 90)];
        PlayRace(80, static () => RaceManager.bGameOverAnimFinished);
        PlayRace(2);
        Assert.Equal(["#1", expectedRank], GetShownRanks());

        GamePlatform.RowsByLeaderboard[LeaderboardIds.Race] = [new("other", 1, 110), new("me", 2, 100)]; // the points of the other racer arrive last
        PlayRace(6);
        Assert.Equal("#2", GetShownRanks()[0]);

        static string[] GetShownRanks() => [.. Scene.Find("playerscorelist_Gameover")!.Children
            .OrderByDescending(static line => line.GetWidget("Mine").IsActive).Select(static line => line.GetWidget<Text>("GlobalRank").Value)];
    }

    [Fact]
    public void Result_shows_the_entry_fee_when_the_player_stops_being_a_beginner()
    {
        PrepareRace(1, 9, raceSeconds: 10);
        QEL_GameView.nMP_FreeTrialcount = 5;
        RaceManager.pMultiplyerData.nCurrLevel = 1;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MP_Points, League.GetRequiredPoints(0, 1) - 5);
        StartSearch();
        PlayRace(60, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(25, static () => RaceManager.bGameOverAnimFinished);
        Assert.Equal(2, RaceManager.pMultiplyerData.nCurrLevel);
        Assert.True(RaceManager.MP_GameOver_canvas.GetWidget("Pay_Coin").IsActive);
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
        Services.GamePlatform = new RecordedGamePlatform();
        PlayRace(1);
        TapWidget("MP_ReqSignInBtn");
        Assert.Equal(1, GamePlatform.SignInCount);
    }

    [Fact]
    public void Race_result_shows_the_points_at_once_and_the_time_until_the_race_ends()
    {
        StartRace(1, 9, raceSeconds: 25);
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
        int opponentLeague = Opponents[0].RoomClient.LocalPlayer.GetLeague()!.Value;
        int entryFee = RaceManager.pMultiplyerData.arr_LeagueCoin[opponentLeague];
        Assert.Equal(League.CalculateSharedReward(2, opponentLeague, entryFee, [opponent.nPlayerRank]), (opponent.reward_Points, opponent.coinCount));
    }

    [Fact]
    public void Leader_who_leaves_a_race_keeps_his_score_but_wins_nothing()
    {
        PrepareRace(2, 7, raceSeconds: 25);
        StartSearch();
        PlayRace(60, static () => QEL_Hero.IsInRace);
        Opponents[0].PointsPerScore = 100;
        PlayRace(8);
        Opponents[0].Session.End();
        Opponents.RemoveAt(0);
        PlayRace(40, static () => IsOnScreen(Screen_MultiPlayerGameOver));
        PlayRace(25, static () => RaceManager.bGameOverAnimFinished);

        SceneObject resultRow = Scene.Find("playerscorelist_Gameover")!.Children
            .Single(static line => line.IsActive && line.GetWidget<Text>("PlayerName").Value == "RIVAL0");
        Assert.True(int.Parse(resultRow.GetWidget<Text>("Score").Value) >= 100);
        Assert.Equal(("#", "0", "0"),
            (resultRow.GetWidget<Text>("Position").Value, resultRow.GetWidget<Text>("Points").Value, resultRow.GetWidget<Text>("coin_count").Value));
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
        Connection.Disconnect();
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
        StartRace(1, 9, raceSeconds: 25);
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
        StartRace(2, 9, raceSeconds: 25);
        PlayRace(8);
        RaceManager.pMP_LeaderboardScript.SaveFreeTrialCount(0);
        QEL_Constants.nTotNoOfCoins = 0;
        QEL_GameView.MultiplayerGameoverEvent(-1, (int)MP_GameOverOpt.Level_Failed);
        PlayRace(10, static () => RaceManager.bGameOverDelay);
        TapWidget("AgainBtn");
        Assert.False(RaceManager.bGameOverAnimFinished);
        PlayRace(40, static () => RaceManager.bGameOverAnimFinished);
        Assert.All(QEL_MP_NetworkManager.players, static player => Assert.True(player.bIsGameCompleted));
    }
}
