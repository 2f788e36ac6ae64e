using System.Numerics;
using Engine;
using Game;
using Tests.Characters;
using static Engine.Key;

namespace Tests.Rules;

public sealed class CatchTests : ChaseGame
{
    private static int CoinCount => Wallet.GetAmount(Currency.Coin);

    private static void StartChaseOfLastRobber()
    {
        StartChase();
        Run.CreateRunningRobber(Robbers.LastRobberIndex, RobberPath.CurrentStreetIndex, RobberPath.WaypointNumber);
    }

    [Fact]
    public void After_a_catch_the_next_robber_takes_the_bag_and_the_chase_continues()
    {
        StartChase();
        for (int robber = 0; robber < 3; robber++)
        {
            Assert.Equal(robber, Run.RobberIndex);
            FollowRobber(2);
            RobberEnergy = 0.05f;
            FollowUntil(GameScreen.RobberCaught, 60);
            Assert.Equal(1, Town.Robbers.Statistics[robber].CatchCount);
            StepSeconds(0.5);
            Tap(new(320, 480));
            FollowUntil(GameScreen.InRun, 15);
            Assert.True(Run.Robbery.IsBagSnatched);
            Assert.InRange(RobberLead, 3.9f, 5);
        }
    }

    [Fact]
    public void Throw_key_continues_the_chase_only_after_time_to_see_who_was_caught()
    {
        StartChase();
        FollowRobber(2);
        RobberEnergy = 0.05f;
        FollowUntil(GameScreen.RobberCaught, 60);
        foreach (bool isCaughtScreenOpen in (ReadOnlySpan<bool>)[true, true, false])
        {
            StepSeconds(0.42);
            PressKey(Key.Space);
            Assert.Equal(isCaughtScreenOpen, Screens.CurrentScreen == GameScreen.RobberCaught);
        }
    }

    // The hero changes lanes while he holds the robber. The lane change stops half-way if the hero runs into an alley.
    [Fact]
    public void Hero_does_not_jump_sideways_after_a_catch_that_has_interrupted_his_lane_change()
    {
        const float maxChangePerFrame = 0.05f;
        StartChase();
        FollowRobber(2);
        RobberEnergy = 0.05f;
        FollowUntil(GameScreen.RobberCaught, 60);
        Run.Lanes.StartLaneChange(Run.Lanes.LaneOffset == Lane.Middle ? Lane.Left : Lane.Middle);
        for (int i = 0; i < 10; i++) Run.Lanes.Update(0.5f);
        StepSeconds(0.5);
        Tap(new(320, 480));
        while (Screens.CurrentScreen != GameScreen.InRun) FollowRobber(FrameSeconds);
        Assert.NotEqual(Run.Lanes.TargetLaneOffset, Run.Lanes.LaneOffset);
        while (Run.Lanes.TargetLaneOffset != Run.Lanes.LaneOffset)
        {
            float previousOffset = Run.Lanes.LaneOffset;
            FollowRobber(FrameSeconds);
            Assert.InRange(Run.Lanes.LaneOffset, previousOffset - maxChangePerFrame, previousOffset + maxChangePerFrame);
        }
    }

    [Fact]
    public void In_a_race_the_hero_has_the_speed_of_his_character_until_the_first_catch()
    {
        const int chaseRaceLevel = 6;
        OpenHomeScreen();
        RaceManager.Lobby.Open();
        Screens.TestRaceLevel = chaseRaceLevel;
        RaceManager.StartTestRace();
        Game.IsAutoSteering = true;
        FollowUntil(GameScreen.InRun, 30);
        Assert.Equal(Hero.Characters.CurrentProfile.BaseSpeed, Hero.Path.BaseSpeed);

        FollowRobber(2);
        RobberEnergy = 0.05f;
        while (Run.Phase != RunPhase.NextRobber) FollowRobber(FrameSeconds);
        Assert.Equal(Town.Robbers.Profiles[1].BaseSpeed, Hero.Path.BaseSpeed);
        Assert.NotEqual(Hero.Characters.CurrentProfile.BaseSpeed, Hero.Path.BaseSpeed);
    }

    [Fact]
    public void Player_can_quit_a_mission_while_the_hero_leaps_at_the_robber()
    {
        OpenHomeScreen();
        StartRun(new() { Type = MissionType.Catch, Target = 1000, HasRobber = true, HeroStartEnergy = 100, RobberStartEnergy = 100, StarCount = -1 });
        Game.IsAutoSteering = true;
        FollowRobber(2);
        RobberEnergy = 0.05f;
        while (Run.RobberCatch.State != CatchState.GrabStarted) FollowRobber(FrameSeconds);
        PressKey(Back);
        StepSeconds(1);
        TapAndWait("QuitBtn");
        Assert.Equal(GameScreen.Map, Screens.CurrentScreen);
    }

    [Fact]
    public void Next_robber_runs_past_the_hero_and_the_caught_robber_to_the_bag()
    {
        const float minDistance = 0.25f, armLength = 0.4f;
        StartChase();
        for (int robber = 0; robber < 5; robber++)
        {
            FollowRobber(2);
            RobberEnergy = 0.05f;
            FollowUntil(GameScreen.RobberCaught, 60);
            StepSeconds(0.5);
            Tap(new(320, 480));
            SceneObject caughtRobber = RobberModel;
            while (Run.Phase != RunPhase.NextRobber) StepFrames();
            Vector3 bagPosition = Town.StolenBag.Model!.Position;
            for (; Run.BagReturn.IsBagThrownBack; StepFrames())
            {
                Assert.True(Vector3.Distance(caughtRobber.Position, RobberModel.Position) > minDistance,
                    $"robber {robber + 1} runs through the caught one");
                Assert.True(RobberLead > minDistance, $"robber {robber + 1} runs through the hero");
            }
            Assert.InRange(Vector3.Distance(bagPosition, Run.Robber.LeftHand!.Position), 0, armLength);
            FollowUntil(GameScreen.InRun, 15);
        }
    }

    [Fact]
    public void Each_moment_of_a_catch_has_its_sound()
    {
        string[] expectedSounds = ["grip", "held_back", "on_his_knees", "bag_flies", "bag_caught"];
        var playedSounds = new List<string>();
        StartChase();
        FollowRobber(2);
        RobberEnergy = 0.05f;
        RecordSounds(GameScreen.RobberCaught);
        StepSeconds(0.5);
        Tap(new(320, 480));
        RecordSounds(GameScreen.InRun);
        Assert.Equal(expectedSounds, playedSounds);

        void RecordSounds(GameScreen lastScreen)
        {
            while (Screens.CurrentScreen != lastScreen)
            {
                FollowRobber(FrameSeconds);
                playedSounds.AddRange(SoundInstance.StartedSounds.Select(static s => s.Clip.Name)
                    .Where(name => expectedSounds.Contains(name) && !playedSounds.Contains(name)));
            }
        }
    }

    [Fact]
    public void Last_catch_is_paid_once_although_the_player_visits_the_shop()
    {
        StartChaseOfLastRobber();
        FollowRobber(2);
        RobberEnergy = 0.05f;
        FollowUntil(GameScreen.GameOver, 60);
        StepSeconds(1);
        var payment = GetPayment();
        Assert.Equal(1, payment.Caught);

        Screens.UpgradeSuggestionDialog.OpenUpgrades();
        StepSeconds(1);
        Assert.Equal((GameScreen.Shop, payment), (Screens.CurrentScreen, GetPayment()));
        PressKey(Back);
        StepSeconds(1);
        Assert.Equal((GameScreen.GameOver, payment), (Screens.CurrentScreen, GetPayment()));

        static (int Coins, int Score, int Caught) GetPayment() =>
            (CoinCount, Profile.Records.TotalChaseScore, Town.Robbers.Statistics[Robbers.LastRobberIndex].CatchCount);
    }

    [Fact]
    public void Last_catch_counts_although_the_game_is_closed_before_it_ends()
    {
        StartChaseOfLastRobber();
        // With a network, the game asks for a rating after this catch.
        Web.NetworkOverride = static (_, _, _) => null;
        Town.Robbers.CountCatch(Run.RobberIndex);
        FollowRobber(2);
        RobberEnergy = 0.05f;
        while (!Run.IsRobberCaught) FollowRobber(FrameSeconds);
        Run.Score.AddPickedUpCoin(30);
        int expectedCoins = CoinCount + Run.Score.CoinCount;
        StepFrames(10);
        CloseGame();
        OpenHomeScreen();
        Assert.Equal((expectedCoins, 2), (CoinCount, Town.Robbers.Statistics[Robbers.LastRobberIndex].CatchCount));
        Assert.False(SaveData.HasValue(RatingRequest.LastChaseRequestTimeKey), "the request for a rating counts although the player hasn't seen it");
    }

    [Fact]
    public void Last_catch_counts_although_the_game_is_killed_while_the_result_opens()
    {
        string file = Path.Combine(PlayerFiles.FolderPath, "preferences.json"), fileAtResult = "";
        StartChaseOfLastRobber();
        FollowRobber(2);
        RobberEnergy = 0.05f;
        while (!Run.IsRobberCaught) FollowRobber(FrameSeconds);
        Run.Score.AddPickedUpCoin(30);
        int expectedCoins = CoinCount + Run.Score.CoinCount;
        Run.EventHappened += runEvent =>
        {
            if (runEvent == RunEvent.CatchFinished) fileAtResult = File.ReadAllText(file);
        };
        FollowUntil(GameScreen.GameOver, 60);

        File.WriteAllText(file, fileAtResult);
        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal((expectedCoins, 1), (CoinCount, Town.Robbers.Statistics[Robbers.LastRobberIndex].CatchCount));
    }

    [Theory]
    [InlineData(0, "hand.R")]
    [InlineData(-0.4f, "hand.L")] // the hero comes from the other side
    public void Hand_stays_at_the_robbers_collar_until_both_stand_still(float lane, string handName)
    {
        const int street = 32;
        const float maxDistance = 0.06f;
        StartChase();
        Game.PlaceHeroOnStreet(street, false);
        ClearStreets();
        Run.ObjectsAhead.StreetObjects.Clear();
        Run.Robber.PlaceOnStreet(street, 4, false, lane);
        RobberEnergy = 0.02f;
        while (!Run.IsRobberCaught)
        {
            Run.Robber.LaneChange.PlaceInLane(lane);
            FollowRobber(FrameSeconds);
        }
        FollowRobber(0.05);

        SceneObject hand = Hero.Model.FindDescendant(handName)!, neck = RobberModel.FindDescendant("neck")!;
        int frames = 0;
        for (; Run.RunEnd.FinalAnimation == FinalAnimationState.Pending; frames++)
        {
            Assert.InRange(Vector3.Distance(hand.Position, neck.Position), 0, maxDistance);
            FollowRobber(FrameSeconds);
        }
        Assert.InRange(frames, 30, 60);
        Assert.InRange(Hero.Path.Speed, 0, 0.2f);
    }

    [Theory]
    [InlineData(2)] // the hero has just picked something up
    [InlineData(3)] // the hero has just thrown something
    public void End_of_another_animation_does_not_interrupt_the_catch(int eventCode)
    {
        StartChase();
        RobberEnergy = 0.05f;
        var animator = Hero.AnimationControl.Animator!;
        while (!animator.IsInState("GameOverHit", 1)) FollowRobber(0.01);
        foreach (IAnimationEventReceiver receiver in animator.Object.Components.OfType<IAnimationEventReceiver>()) receiver.OnAnimationEvent(eventCode);
        StepSeconds(0.2);
        Assert.True(animator.IsInState("LevelUp"), $"the hero's legs play {animator.CurrentStateName}");
    }

    [Theory]
    [InlineData(PlayerAction.Up)]
    [InlineData(PlayerAction.Down)]
    public void Unfinished_jump_or_slide_does_not_continue_during_the_catch(PlayerAction unfinishedAction)
    {
        StartChase();
        RobberEnergy = 0.05f;
        Animator animator = Hero.AnimationControl.Animator!;
        while (!animator.IsInState("LevelUp")) FollowRobber(0.01);
        Run.PlayerInput.AddAction(unfinishedAction);
        Run.RequestedAction.TakeNextAction(Run.PlayerInput, canTurn: false); // the jump or slide has not ended
        for (int frame = 0; frame < 12; frame++)
        {
            StepFrames();
            Assert.Equal("LevelUp", animator.CurrentStateName);
        }
    }

    [Theory]
    [InlineData(BottleId, false)]
    [InlineData(FootballId, true)] // the player has requested a kick
    public void Hero_neither_picks_up_bottles_nor_kicks_balls_during_the_catch(int objectId, bool isKickRequested)
    {
        StartChase();
        Game.PlaceHeroOnStreet(LongStreetIndex, false);
        Run.Robber.PlaceOnStreet(LongStreetIndex, 4, false, 0);
        RobberEnergy = 0.02f;
        while (Run.RobberCatch.State != CatchState.InReach) FollowRobber(FrameSeconds);
        if (isKickRequested) Run.Kicks.RequestKick();
        while (!Hero.Animator.IsInState("LevelUp")) FollowRobber(FrameSeconds);
        PlaceObject(objectId, 0, distanceAhead: 0.6f);
        while (Run.RunEnd.FinalAnimation == FinalAnimationState.Pending)
        {
            FollowRobber(FrameSeconds);
            Assert.True(Hero.Animator.IsInState("LevelUp") || Hero.Animator.IsInState("Walking"), $"the hero's legs play {Hero.Animator.CurrentStateName}");
        }
    }

    [Fact]
    public void Hero_cannot_fall_while_he_holds_the_robber()
    {
        StartChase();
        RobberEnergy = 0.05f;
        while (Run.RobberCatch.State != CatchState.GrabStarted) FollowRobber(FrameSeconds);
        Game.IsAutoSteering = false;
        Run.EndPowerUps();
        Run.Contacts.OnContactBegan(new SceneObject("203") { Tag = Constants.ObstacleTag, Position = Hero.Model.Position }.Add<BoxCollider>());
        Assert.False(Run.IsOver);
        while (!Run.IsOver) StepFrames();
        Assert.True(Run.IsRobberCaught);
    }

    [Fact]
    public void Player_can_quit_to_the_home_screen_during_the_catch()
    {
        StartChase();
        RobberEnergy = 0.05f;
        while (!Hero.AnimationControl.Animator!.IsInState("GameOverHit", 1)) FollowRobber(0.01);
        PauseDialogControl.OpenPauseDialog();
        StepSeconds(1);
        Screens.PauseDialog.QuitRun();
        StepSeconds(1);
        Assert.Equal(GameScreen.Home, Screens.CurrentScreen);
    }

    [Fact]
    public void Speed_power_up_does_not_take_the_hero_past_the_robber()
    {
        StartChase();
        FollowRobber(5);
        Run.ActivePowerUps.Start(PowerUpKind.SpeedUp);
        for (int i = 0; i < 9; i++)
        {
            FollowRobber(1);
            Assert.True(Vector3.Dot(RobberModel.Position - Hero.Model.Position, Hero.Model.Forward) > 0.3f);
        }
        Assert.InRange(RobberLead, 0.3f, 1.5f);
    }

    private static void FollowUntil(GameScreen screen, int maxSeconds)
    {
        for (int i = 0; Screens.CurrentScreen != screen; i++)
        {
            Assert.True(i < maxSeconds * 10,
                $"{screen} was not reached; {Screens.CurrentScreen} is on, the hero {Hero.AnimationState}, the robber {RobberAnimation}, {RobberLead} apart");
            FollowRobber(0.1);
        }
    }
}
