using System.Numerics;
using Engine;
using Game;
using Tests.Run;

namespace Tests.Dialogs;

public sealed class ReviveTests : TownGame
{
    private static ReviveOfferDialog ReviveDialog => Screens.ReviveOfferDialog;

    // Lets the hero fall during a run, and waits until the dialog for a revive opens.
    private static void FallAndWaitForReviveDialog()
    {
        Run.Falls.LoseRunByFall(FallAnimation.Down);
        while (Screens.CurrentScreen != GameScreen.Revive) StepFrames();
    }

    [Theory]
    [InlineData(5, 1, 4, 2, GameScreen.InRun)]
    [InlineData(5, 2, 2, 4, GameScreen.InRun)]
    [InlineData(5, 3, 2, 4, GameScreen.NotEnoughKeys)]
    [InlineData(1, 1, 0, 2, GameScreen.InRun)]
    [InlineData(0, 1, 0, 1, GameScreen.NotEnoughKeys)]
    public void Price_of_a_revive_doubles_each_time_in_a_run(int keyCount, int fallCount, int expectedKeys, int expectedNextPrice, GameScreen expectedScreen)
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, keyCount);
        for (int i = 0; i < fallCount; i++)
        {
            FallAndWaitForReviveDialog();
            StepSeconds(1.1);
            TapWidget(ReviveDialog.KeysOnlyButton);
            TapWidget(ReviveDialog.KeysOnlyButton); // the second tap costs nothing
            StepSeconds(3.2);
        }
        Assert.Equal(expectedKeys, Wallet.GetAmount(Currency.Key));
        Assert.Equal(expectedNextPrice, Run.Revive.PriceInKeys);
        Assert.Equal(expectedScreen, Screens.CurrentScreen);
        if (expectedKeys < keyCount) Assert.Equal(expectedKeys, SaveData.Get(Constants.KeyBalanceKey, -1));
    }

    [Theory]
    [InlineData("UseKeyBtnOne", 0.9)]
    [InlineData("CloseBtn", 0.2)]
    public void Tap_just_after_the_revive_dialog_opens_neither_pays_nor_closes_it(string buttonName, double secondsAfterOpening)
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, 5);
        FallAndWaitForReviveDialog();
        StepSeconds(secondsAfterOpening);
        TapWidget(ReviveDialog.ReviveOfferWidget.GetWidget(buttonName));
        Assert.Equal(5, Wallet.GetAmount(Currency.Key));
        Assert.True(ReviveDialog.ReviveOfferWidget.IsVisible);
    }

    [Fact]
    public void Enter_pays_for_a_revive_after_a_jump_key_was_pressed_while_the_dialog_opened()
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, 5);
        PressKey(Key.Up);
        FallAndWaitForReviveDialog();
        StepSeconds(0.2);
        PressKey(Key.Up);
        StepSeconds(0.8);
        PressKey(Key.Enter);
        Assert.Equal(4, Wallet.GetAmount(Currency.Key));
    }

    [Fact]
    public void Enter_pays_for_a_revive_after_a_throw_key_was_pressed_in_the_first_frame_of_the_dialog()
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, 5);
        FallAndWaitForReviveDialog();
        PressKey(Key.Space);
        StepSeconds(1.5);
        PressKey(Key.Enter);
        Assert.Equal(4, Wallet.GetAmount(Currency.Key));
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Enter)]
    public void Throw_key_pays_for_a_revive_only_after_time_to_read_the_dialog(Key key)
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, 5);
        FallAndWaitForReviveDialog();
        foreach (int expectedKeys in (ReadOnlySpan<int>)[5, 5, 4])
        {
            StepSeconds(0.45);
            PressKey(key);
            Assert.Equal(expectedKeys, Wallet.GetAmount(Currency.Key));
        }
    }

    [Fact]
    public void Pressing_back_twice_to_leave_a_video_keeps_the_revive_dialog_open()
    {
        OpenHomeScreen();
        StartRun();
        FallAndWaitForReviveDialog();
        StepSeconds(0.5);
        FullScreenCover.Show(new PostcardVideo(static _ => FullScreenCover.Hide()));
        PressKey(Key.Back);
        StepSeconds(0.1);
        PressKey(Key.Back);
        Assert.False(FullScreenCover.IsShown);
        Assert.True(ReviveDialog.ReviveOfferWidget.IsVisible);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Player_who_still_taps_when_a_video_ends_does_not_pay_for_a_revive(bool usesKeys)
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, 5);
        FallAndWaitForReviveDialog();
        StepSeconds(1.1);
        FullScreenCover.Show(new PostcardVideo(static _ => FullScreenCover.Hide()));
        while (FullScreenCover.IsShown) PressAndWait();
        for (int i = 0; i < 4; i++) PressAndWait();
        Assert.Equal(5, Wallet.GetAmount(Currency.Key));
        StepSeconds(1);
        PressAndWait();
        Assert.Equal(4, Wallet.GetAmount(Currency.Key));

        void PressAndWait()
        {
            if (usesKeys) PressKey(Key.Enter);
            else TapWidget(ReviveDialog.KeysOnlyButton);
            StepSeconds(0.2);
        }
    }

    [Fact]
    public void Revive_costs_nothing_if_the_player_taps_after_the_time_is_up()
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, 5);
        Run.Falls.LoseRunByFall(FallAnimation.Down);
        while (Run.LossStage != LossStage.Final) StepFrames();
        ReviveDialog.ReviveWithKeys();
        StepFrames();
        PressKey(Key.Back); // closing the dialog at this moment still shows the result
        Assert.Equal(5, Wallet.GetAmount(Currency.Key));
        Assert.Equal(GameScreen.GameOver, Screens.CurrentScreen);
    }

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(1, true, 0)]
    [InlineData(3, true, 2)]
    public void Hero_is_only_revived_with_keys_if_the_player_has_enough(int keyCount, bool isRevived, int expectedKeyCount)
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, keyCount);
        FallAndWaitForReviveDialog();
        Run.Revive.BeginRevive(paysWithKeys: true);
        StepSeconds(3.5);
        Assert.Equal((!isRevived, expectedKeyCount), (Run.IsOver, Wallet.GetAmount(Currency.Key)));
    }

    [Fact]
    public void Countdown_of_the_revive_dialog_restarts_after_the_dialog_about_missing_keys()
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, 0);
        FallAndWaitForReviveDialog();
        StepSeconds(3.5);
        TapWidget(ReviveDialog.KeysOnlyButton);
        StepSeconds(8);
        Assert.True(ReviveDialog.MissingKeysDialog.IsVisible);

        TapWidget(ReviveDialog.MissingKeysDialog.GetWidget("CloseBtn"));
        StepFrames();
        Assert.Equal(GameScreen.Revive, Screens.CurrentScreen);
        Assert.InRange(ReviveDialog.RedSmiley.FillAmount, 0, 0.02f);
    }

    [Fact]
    public void Street_stays_dark_while_the_dialog_about_missing_keys_replaces_the_revive_dialog()
    {
        OpenHomeScreen();
        StartRun();
        SetAmount(Currency.Key, 0);
        FallAndWaitForReviveDialog();
        StepSeconds(1.5);
        float opacityBefore = GetBackdropOpacity();
        TapWidget(ReviveDialog.KeysOnlyButton);
        Assert.True(ReviveDialog.MissingKeysDialog.IsVisible);
        Assert.Equal(opacityBefore, GetBackdropOpacity());

        static float GetBackdropOpacity()
        {
            UserInterface.UpdateQuadLists();
            DialogBackdrop backdrop = ReviveDialog.Object.FindInChildren<DialogBackdrop>()!;
            return backdrop.Alpha * backdrop.Object.Parent!.Get<Widget>()!.Alpha;
        }
    }

    [Theory]
    [InlineData(true, 0.1f)]
    [InlineData(false, 0.2f)] // the hero gets some energy, otherwise he would fall again at once
    public void Revived_hero_stands_up_during_the_countdown_with_enough_energy(bool hasFallen, float expectedEnergy)
    {
        OpenHomeScreen();
        StartRun();
        HeroEnergy = hasFallen ? 0.1f : 0.01f;
        if (hasFallen) Run.Falls.LoseRunByFall(FallAnimation.Down);
        else Run.RunEnd.LoseRunWithoutFall();
        StepSeconds(5);
        Run.Revive.BeginRevive(paysWithKeys: false);
        StepSeconds(1.9);
        Assert.True(Hero.AnimationControl.Animator!.IsInState("Idle"));
        StepSeconds(0.2);
        Assert.True(Hero.AnimationControl.Animator!.IsInState("GetsReady"));

        StepSeconds(1.4);
        Assert.False(Run.IsOver);
        Assert.Equal(expectedEnergy, HeroEnergy);
    }

    // Unlike other missions, the first three daily challenges don't accelerate the hero after a revive.
    [Fact]
    public void Exhausted_hero_runs_as_fast_as_before_after_a_revive_in_the_first_daily_challenge()
    {
        OpenHomeScreen();
        Mission challenge = Levels.LevelGenerator.CreatePredefinedLevel(new(MissionType.Word, 0));
        (challenge.StartWaypointNumber, challenge.SpeedFactor) = (1, 1);
        Levels.StoredDailyLevels.StoreLevel(0, challenge);
        RunStarter.StartDailyChallenge(0);
        Assert.Equal(MissionType.Word, Run.MissionType); // instead of an invalid level, the game would generate another one
        RunStarter.StartMissionAfterDialog();
        StepSeconds(2);
        float speed = Hero.Path.Speed;
        HeroEnergy = 0;
        while (Screens.CurrentScreen != GameScreen.Revive) StepFrames();
        Run.Revive.BeginRevive(paysWithKeys: false);
        while (Run.IsOver) StepFrames();
        Assert.Equal(speed, Hero.Path.Speed);
    }

    // At a low frame rate, the hero falls when he is already deeper inside the obstacle.
    [Theory]
    [InlineData(60, 0.1f, 0.2f)]
    [InlineData(10, 0.35f, 0.5f)]
    public void Revived_hero_stands_up_just_before_the_obstacle_and_starts_from_there(int framesPerSecond, float minDistanceBack, float maxDistanceBack)
    {
        OpenHomeScreen();
        StartRun();
        StepSeconds(1);
        Run.Falls.LoseRunByFall(FallAnimation.Bumping);
        StepSeconds(3);
        Vector3 fallPosition = Hero.Model.Position, forward = Hero.Model.Forward;
        Frame.Step(1f / framesPerSecond);
        Run.Revive.BeginRevive(paysWithKeys: false);
        Assert.InRange(Vector3.Dot(fallPosition - Hero.Model.Position, forward), minDistanceBack, maxDistanceBack);
        while (Run.IsOver || Vector3.Distance(Hero.Model.Position, fallPosition) < 1)
        {
            Vector3 previousPosition = Hero.Model.Position;
            StepFrames();
            Assert.InRange(Vector3.Dot(Hero.Model.Position - previousPosition, forward), 0, 0.1f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // in a race, letters appear by distance instead of time
    public void Pause_before_a_revive_delays_the_next_letter_except_in_a_race(bool isRace)
    {
        OpenHomeScreen();
        if (isRace) RaceManager.StartTestRace();
        else StartRun();
        double runStart = Run.StartTime, letterTime = Run.StreetFiller.Letters.LastNeededLetterTime;
        Run.EnterLostPhase(forbidsRevive: false);
        Run.Revive.OfferRevive();
        StepSeconds(2);
        Run.Revive.BeginRevive(paysWithKeys: false);
        while (Run.IsOver) StepFrames();
        double delay = Run.StartTime - runStart;
        Assert.InRange(delay, 2, 10);
        Assert.Equal(isRace ? 0 : delay, Run.StreetFiller.Letters.LastNeededLetterTime - letterTime, 0.01);
    }

    [Fact]
    public void Hero_revived_from_a_pit_has_his_full_size_and_stands_on_its_lid()
    {
        OpenHomeScreen();
        StartRun();
        StreetObject pit = new() { StreetIndex = Hero.Path.CurrentStreetIndex, DistanceFromStreetStart = Hero.Path.DistanceOnStreet, SizeAlongStreet = 0.9f };
        Run.PlacedObjects.PitsAndBuildingSites.Add(pit);
        Run.Falls.FallIntoPit();
        while (Screens.CurrentScreen != GameScreen.Revive) StepFrames();
        Assert.NotEqual(Vector3.One, Hero.Model.LocalScale);
        Run.Revive.BeginRevive(paysWithKeys: false);

        Assert.Equal(Vector3.One, Hero.Model.LocalScale);
        Assert.Equal(Run.Runner.LanePosition, Hero.Model.Position);
        Assert.True(pit.IsDisabled);
        Assert.Equal(1, Run.Revive.PriceInKeys);
    }
}
