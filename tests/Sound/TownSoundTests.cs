using Engine;
using Game;
using Tests.Run;
using static Engine.Key;

namespace Tests.Sound;

public sealed class TownSoundTests : TownGame
{
    [Fact]
    public void Music_plays_without_a_gap_from_the_tap_until_the_chase()
    {
        OpenHomeScreen();
        RunStarter.StartChase();
        var playedTracks = new HashSet<string>();
        var stepPitches = new HashSet<float>();
        float silentSeconds = 0;
        for (float seconds = 0; seconds < 9; seconds += Clock.DeltaTime)
        {
            StepFrames();
            playedTracks.UnionWith(GetPlayingMusic());
            stepPitches.UnionWith(SoundInstance.StartedSounds.Where(static s => s.Clip.Name == "footstep").Select(static s => s.Pitch));
            silentSeconds = GetPlayingMusic().Length > 0 ? 0 : silentSeconds + Clock.DeltaTime;
            Assert.True(silentSeconds < 0.5f, $"silence {seconds} seconds after the tap");
            Assert.True(GetPlayingMusic(minVolume: 0.2f).Length < 2, $"two pieces of music {seconds} seconds after the tap");
        }
        Assert.Superset(new HashSet<string> { "robbery_creep", "robbery_hit" }, playedTracks);
        Assert.True(stepPitches.Count > 4, "all steps sound alike");
    }

    [Theory]
    [InlineData(Lesson.ChaseLevelIndex)]
    [InlineData(Lesson.ThrowLevelIndex)]
    public void Lesson_with_a_robbery_plays_one_piece_of_music_at_a_time(int lesson)
    {
        OpenHomeScreen();
        RunStarter.StartTappedMapLevel(lesson + 1);
        PlayBeginning();

        // A failed lesson begins again at once.
        Run.Falls.LoseRunByFall(FallAnimation.Down);
        while (Run.IsOver) StepFrames();
        PlayBeginning();

        void PlayBeginning()
        {
            StepSeconds(3);
            Assert.Equal(["card_waits"], GetPlayingMusic());
            PressKey(Enter);
            for (int i = 0; i < 20 * 60; i++)
            {
                StepFrames();
                string[] loudTracks = GetPlayingMusic(minVolume: 0.16f); // in the middle of a crossfade, both tracks have half their volume, which is 0.15
                Assert.True(loudTracks.Length < 2, $"{string.Join(" and ", loudTracks)} after {i / 60} s");
            }
        }
    }

    [Theory]
    [InlineData("level", 7)]
    [InlineData("level", 14)] // the run pauses after a few seconds to explain the map
    [InlineData("challenge", 0)]
    [InlineData("race", 0)]
    public void Music_never_becomes_quiet_before_during_or_after_the_dialog_of_a_mission(string runKind, int level)
    {
        OpenHomeScreen();
        UnlockLevel(14);
        StepSeconds(4);
        if (runKind == "level") RunStarter.StartTappedMapLevel(level);
        else if (runKind == "challenge")
        {
            Levels.DailyChallenges.TryLoadIfUnlocked();
            RunStarter.StartDailyChallenge(level);
        }
        else
        {
            RaceManager.CurrentRace.BeginRace(streetSeed: 1);
            PelloranGame.RandomNumbers.SeedRaceGenerators(1);
            RunStarter.StartRaceLevel(level);
        }
        for (int frame = 0; frame < 8 * 60; frame++)
        {
            if (frame == 3 * 60 && runKind != "race") PressKey(Enter); // in a race, the dialog closes by itself
            if (Screens.CurrentScreen == GameScreen.InRun) ProtectHero();
            StepFrames();
            float volume = SoundInstance.StartedSounds.Where(static sound => IsMusic(sound.Clip.Name) && sound is { HasEnded: false, IsPaused: false })
                .Sum(static sound => sound.VolumeAtListener);
            Assert.True(volume > 0.6f * Sounds.Music.MaxVolume || Run.IsPaused, $"volume {volume} after {frame / 60.0:0.0} s");
        }
        Assert.Equal(GameScreen.InRun, Screens.CurrentScreen);
    }

    [Fact]
    public void Traffic_is_soft_during_the_dialog_of_a_mission_because_music_plays()
    {
        OpenHomeScreen();
        UnlockLevel(PlainLevel + 1);
        RunStarter.StartTappedMapLevel(PlainLevel + 1);
        StepSeconds(5);
        SoundInstance traffic = SoundInstance.StartedSounds.Single(static sound => !sound.HasEnded && sound.Clip.Name == "town");
        Assert.InRange(traffic.VolumeAtListener, 0.2f, 0.26f);
    }

    [Fact]
    public void People_at_the_roadside_are_silent_until_the_dialog_of_a_mission_is_closed()
    {
        OpenHomeScreen();
        UnlockLevel(7);
        RunStarter.StartTappedMapLevel(7);
        StepSeconds(2);
        Sounds.TownSound!.PlayBystanderShout(Hero.Model);
        Assert.DoesNotContain(SoundInstance.StartedSounds, IsBystanderShout);
        PressKey(Enter);
        StepSeconds(1.5);
        Sounds.TownSound.PlayBystanderShout(Hero.Model);
        Assert.Contains(SoundInstance.StartedSounds, IsBystanderShout);

        static bool IsBystanderShout(SoundInstance sound) => sound.Clip.Name.StartsWith("bravo", StringComparison.Ordinal);
    }

    [Fact]
    public void No_music_plays_during_the_robbery_if_it_is_switched_off()
    {
        OpenHomeScreen();
        Profile.Settings.ToggleMusic();
        RunStarter.StartChase();
        while (!Run.Robbery.IsOver)
        {
            StepFrames();
            Assert.DoesNotContain(SoundInstance.StartedSounds,
                static s => !s.HasEnded && s.Clip.Name.StartsWith("robbery", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Nothing_is_heard_if_music_and_sound_are_switched_off()
    {
        OpenHomeScreen();
        Profile.Settings.ToggleMusic();
        Profile.Settings.ToggleSound();
        foreach (RobberProfile robber in Town.Robbers.Profiles) robber.AttackerChancePercent = 100;
        Sounds.Music.Source.Stop();
        RunStarter.StartChase();
        var bot = new SkilledBot(Game);
        HashSet<string> playedSounds = [];
        for (int frame = 0; frame < 90 * 60; frame++)
        {
            ProtectHero();
            bot.PlayFrame();
            StepFrames();
            if (frame > 60)
                playedSounds.UnionWith(SoundInstance.StartedSounds.Where(static sound =>
                    sound is { HasEnded: false, IsPaused: false, VolumeAtListener: > 0 })
                    .Select(static sound => sound.Clip.Name));
        }
        Assert.Empty(playedSounds);
    }

    [Theory]
    [InlineData(true, "result_won")]
    [InlineData(false, "result_lost")]
    public void Result_has_its_own_music_followed_by_the_menu_music(bool isWon, string expectedTrack)
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(9);
        StepSeconds(3);
        if (isWon) Run.RunEnd.EndMissionWithWin();
        else Run.Falls.LoseRunByFall(FallAnimation.Down);
        while (!Screens.CurrentScreenProperties.InterruptsMusicOnEntry) StepFrames();
        StepSeconds(2);
        Assert.Equal([expectedTrack], GetPlayingMusic());
        StepSeconds(8);
        Assert.Equal(["bg_menu"], GetPlayingMusic());
        StepSeconds(60);
        Assert.Equal(["bg_menu"], GetPlayingMusic());
    }

    [Fact]
    public void Result_music_fades_out_if_the_player_starts_the_next_chase_at_once()
    {
        OpenHomeScreen();
        Game.StartMissionWithoutDialog(9);
        StepSeconds(3);
        Run.Falls.LoseRunByFall(FallAnimation.Down);
        while (!Screens.CurrentScreenProperties.InterruptsMusicOnEntry) StepFrames();
        StepSeconds(2);
        SoundInstance resultMusic = SoundInstance.StartedSounds.Single(static sound => !sound.HasEnded && sound.Clip.Name == "result_lost");
        Screens.OpenHomeScreen();
        RunStarter.StartChase();
        while (resultMusic.VolumeAtListener > 0.02f)
        {
            StepFrames();
            Assert.False(resultMusic.HasEnded);
        }
        Assert.Equal(["robbery_creep"], GetPlayingMusic(minVolume: 0.2f));
    }

    // Heroes 1, 3, 4 and 6 and robbers 1 and 4 are women.
    [Theory]
    [InlineData("buttonclick", false, 3, 1, 1)]
    [InlineData("jump", false, 0, 1, 1)]
    [InlineData("jump", false, 3, 0, 1.35f)]
    [InlineData("divider_sud", false, 6, 0, 1.35f)]
    [InlineData("glassbreaking", true, 3, 1, 1.35f)]
    [InlineData("glassbreaking", true, 0, 1, 1)]
    [InlineData("glassbreaking", false, 3, 0, 1)]
    [InlineData("ballhit_sud", false, 0, 4, 1.35f)]
    public void Women_have_higher_voices_than_men(string clipName, bool isHeroShouting, int heroIndex, int robberIndex, float expectedPitch)
    {
        OpenHomeScreen();
        Hero.Characters.ChooseCharacter(heroIndex);
        StartRun(new() { Type = MissionType.Catch, CatchingMode = CatchingMode.EnergyLeft, HasRobber = true, RobberIndex = robberIndex, SpeedFactor = 1 });
        Assert.Equal(robberIndex, Run.RobberIndex);
        Sounds.Play(SoundEffect.All.Single(effect => effect.ClipName == clipName), 1, isHeroShouting);
        SoundInstance playedSound = SoundInstance.StartedSounds[^1];
        Assert.Equal((clipName, expectedPitch), (playedSound.Clip.Name, playedSound.Pitch));
    }

    [Fact]
    public void Coin_sounds_rise_and_keep_the_pitch_of_the_last_hit()
    {
        OpenHomeScreen();
        Hero.Characters.ChooseCharacter(3);
        StartRun();
        Sounds.Play(SoundEffect.HammerShout, isHeroShouting: true);
        for (int i = 0; i < Sounds.CoinSoundCount; i++) Sounds.PlayCoinSound(i);
        SoundInstance[] coinSounds = [.. SoundInstance.StartedSounds.TakeLast(Sounds.CoinSoundCount)];
        Assert.Equal(["Coin_0", "Coin_1", "Coin_2", "Coin_3", "Coin_4", "Coin_5"], coinSounds.Select(static sound => sound.Clip.Name));
        Assert.All(coinSounds, static sound => Assert.Equal(1.35f, sound.Pitch));
    }

    [Fact]
    public void Sounds_of_a_run_stop_during_a_pause_and_continue_afterwards()
    {
        OpenHomeScreen();
        StartRun();
        const int iceCreamTruckId = 403;
        Town.ShownObstacles.Show([new() { Id = iceCreamTruckId, Placement = PlacementKind.Dynamic, Position = Hero.Model.Position }], Run.RequestedThrowables);
        Sounds.SetHeartbeatAudible(true);
        Sounds.PlayEnvironmentSound(SoundEffect.Forest, 1, Hero.Model.Position, 8, 30);
        StepSeconds(0.5);
        SoundInstance[] runSounds = [.. ((string[])["icecreamtruck", "lowenergy", "forest"])
            .Select(static name => SoundInstance.StartedSounds.Single(sound => sound.Clip.Name == name))];
        PressKey(Back);
        double[] secondsPlayed = [.. runSounds.Select(static sound => sound.SecondsPlayed)];
        StepSeconds(1);
        Assert.All(runSounds, static sound => Assert.True(sound is { IsPaused: true, HasEnded: false }));
        Sounds.PlayClick();
        Assert.Contains(SoundInstance.StartedSounds, static sound => sound is { IsPaused: false, HasEnded: false } && sound.Clip.Name == "buttonclick");

        PauseDialogControl.StartResumeCountdown();
        while (Run.IsPaused) StepFrames();
        Assert.All(runSounds, static sound => Assert.False(sound.IsPaused));
        Assert.Equal(secondsPlayed, runSounds.Select(static sound => sound.SecondsPlayed));
    }

    [Fact]
    public void No_footsteps_are_heard_on_the_map_after_leaving_a_run()
    {
        OpenHomeScreen();
        StartRun();
        PressKey(Back);
        StepSeconds(1);
        Screens.PauseDialog.QuitRun();
        StepSeconds(1);
        Assert.Equal(GameScreen.Map, Screens.CurrentScreen);
        for (int frame = 0; frame < 120; frame++)
        {
            StepFrames();
            Assert.DoesNotContain(SoundInstance.StartedSounds, static sound => !sound.HasEnded && sound.Clip.Name == "footstep");
        }
    }

    private static string[] GetPlayingMusic(float minVolume = 0) =>
    [
        .. SoundInstance.StartedSounds.Where(sound => sound is { HasEnded: false, IsPaused: false } && sound.VolumeAtListener >= minVolume)
            .Select(static sound => sound.Clip.Name)
            .Where(IsMusic),
    ];

    private static bool IsMusic(string clipName) =>
        Array.Exists(["robbery", "result", "bg_", "card"], prefix => clipName.StartsWith(prefix, StringComparison.Ordinal));
}
