/*
 * Exercises the static RaceConnection members that programs use to follow and steer a race, and
 * checks the resulting events, coins and screens. The first test plays a real lobby with a
 * simulated opponent; the others open the home screen and then set the state of the race directly.
 */
using Game;
using Tests.Race;

namespace Tests.Given;

public sealed class RaceConnectionTests : RaceGame
{
    [Fact]
    public void Program_receives_the_events_of_a_race_room()
    {
        PrepareRace(opponentCount: 0, raceLevel: 1, raceSeconds: 60);
        OpenLobby();
        List<MP_NetworkManager> events = [];
        RaceConnection.inst!.setDelegate(code => events.Add((MP_NetworkManager)code));
        TapWidget("PLAY_Btn");
        PlayRace(10, () => events.Count == 2);
        // The rival joins only after the first two events have arrived, so that its arrival has to
        // show up as a separate third event.
        Opponents.Add(new(RoomService, new Random(0), 8, 60, "Rival") { Level = 1 });
        PlayRace(10, () => events.Count == 3);
        Assert.Equal([MP_NetworkManager.ConnectedToMaster, MP_NetworkManager.JoinedRoom, MP_NetworkManager.PlayerConnected], events);
    }

    [Theory]
    [InlineData(true, 150)]
    [InlineData(false, 0)]
    public void Program_can_change_the_reward_of_a_racer_who_has_finished(bool hasFinished, int coins)
    {
        OpenHomeScreen();
        Screens.nScreenMode = (int)GameScreen.RaceOver;
        RaceManager.Racers.Add(new() { isLocalPlayer = true, bIsGameCompleted = hasFinished, coinCount = 150 });
        // Only the difference counts, because the wallet may already hold coins: 150 are added for
        // a finished racer, none otherwise.
        int coinsBefore = Wallet.GetAmount(Currency.Coin);
        RaceConnection.MP_Player_GameOverPoints();
        Assert.Equal(coins, Wallet.GetAmount(Currency.Coin) - coinsBefore);
    }

    [Fact]
    public void Program_can_end_a_race()
    {
        OpenHomeScreen();
        RaceManager.createMP_Manager();
        RaceConnection.inst!.setGameOverDelay();
        Assert.True(RaceManager.bCanExitAlert && RaceManager.bGameOverAnimFinished);
    }

    [Fact]
    public void Counters_of_the_menu_do_not_interrupt_a_race()
    {
        OpenHomeScreen();
        RaceManager.Lobby.Open();
        RaceManager.bGameStartTimer = true;
        Screens.CharacterMenuScreen.HS_CoinAdd();
        Assert.Equal(GameScreen.RaceLobby, Screens.CurrentScreen);

        // On the result screen the counter must leave the screen as it is and show the exit alert
        // instead.
        Screens.ChangeScreen(GameScreen.RaceOver);
        Screens.CharacterMenuScreen.HS_LifeAdd();
        Assert.Equal((GameScreen.RaceOver, true), (Screens.CurrentScreen, RaceManager.MP_ExitAlert_canvas.IsVisible));
    }
}
