using Engine;
using Game;

namespace Tests.Sound;

public sealed class MusicTests : SoundGame
{
    private const int LevelIndex = 9;

    // Each run begins with the speed of the chosen character.
    public MusicTests()
    {
        GameTables.Load();
        Game.Hero.Characters.LoadProfiles();
    }

    /// <summary>Creates a mission of this type, and opens the screen of its run.</summary>
    private void BeginMission(MissionType missionType = MissionType.Collection, int levelIndex = LevelIndex)
    {
        Game.CreateRun(RunKind.ForMapLevel(levelIndex)).SetMission(new() { Type = missionType });
        Screens.ChangeScreen(GameScreen.InRun);
    }

    /// <summary>Begins a mission, and waits until its music has its full volume.</summary>
    private void BeginMissionWithMusic(MissionType missionType = MissionType.Collection)
    {
        BeginMission(missionType);
        Music.PlayTrackOfScreen();
        StepSeconds(5);
        Assert.Equal(Music.MaxVolume, Music.Source.Volume);
    }

    [Theory]
    [InlineData(GameScreen.Home, LevelIndex, MissionType.Catch, "bg_menu")]
    [InlineData(GameScreen.RaceOver, LevelIndex, MissionType.Catch, "bg_menu")]
    [InlineData(GameScreen.DailyChallenges, LevelIndex, MissionType.Catch, "bg_menu")]
    [InlineData(GameScreen.InLesson, 0, MissionType.Word, "bg_chase")]
    [InlineData(GameScreen.InLesson, 3, MissionType.Word, "bg_chaseaction")]
    [InlineData(GameScreen.InRun, LevelIndex, MissionType.Collection, "bg_chase")]
    [InlineData(GameScreen.InRun, LevelIndex, MissionType.Challenge, "bg_matrix")]
    [InlineData(GameScreen.InRun, LevelIndex, MissionType.Catch, "bg_chaseaction")]
    [InlineData(GameScreen.InRun, LevelIndex, MissionType.BringBack, "bg_hybridtension")]
    public void Each_screen_and_mission_has_its_own_track(GameScreen screen, int levelIndex, MissionType missionType, string expectedTrack)
    {
        BeginMission(missionType, levelIndex);
        Screens.ChangeScreen(screen);
        Music.PlayTrackOfScreen();
        Assert.Equal(expectedTrack, TrackName);
    }

    [Fact]
    public void Chase_tracks_alternate_without_using_the_random_numbers_of_a_race()
    {
        const int seed = 1;
        RaceManager.CurrentRace.BeginRace(seed);
        PelloranGame.RandomNumbers.SeedRaceGenerators(seed);
        Screens.ChangeScreen(GameScreen.InRun);
        var playedTracks = new HashSet<string>();
        for (int i = 0; i < 50; i++)
        {
            string previousTrack = TrackName;
            Music.PlayTrackOfScreen();
            Assert.NotEqual(previousTrack, TrackName);
            playedTracks.Add(TrackName);
        }
        Assert.Equal(["bg_chase", "bg_chaseaction", "bg_matrix"], playedTracks.Order());
        Assert.Equal(new SeededRandom(seed).Next(0, int.MaxValue), PelloranGame.RandomNumbers.Next(0, int.MaxValue));
    }

    [Fact]
    public void Track_changes_before_its_end_during_a_long_chase()
    {
        Screens.ChangeScreen(GameScreen.InRun);
        Music.PlayTrackOfScreen();
        string firstTrack = TrackName;
        StepSeconds(Music.Source.Clip!.DurationSeconds - 5);
        Music.ChangeTrackDuringLongChase();
        Assert.Equal(firstTrack, TrackName);
        StepSeconds(2);
        Music.ChangeTrackDuringLongChase();
        Assert.NotEqual(firstTrack, TrackName);
    }

    [Fact]
    public void Music_fades_in_and_out()
    {
        StepFrames();
        Assert.Equal((true, 0), (Music.Source.IsPlaying, Music.Source.Volume));
        StepSeconds(1.5);
        Assert.InRange(Music.Source.Volume, 0.13f, 0.17f);
        StepSeconds(1.8);
        Assert.Equal(0.3f, Music.Source.Volume);

        Music.Stop();
        for (int i = 0; i < 75; i++)
        {
            StepFrames();
            Assert.True(Music.Source.Volume >= 0);
        }
        Assert.False(Music.Source.IsPlaying);
    }

    [Fact]
    public void Old_track_plays_until_it_has_faded_out()
    {
        BeginMissionWithMusic(MissionType.Challenge);
        Screens.ChangeScreen(GameScreen.Pause);
        Screens.ChangeScreen(GameScreen.Home);
        StepSeconds(0.8);
        Assert.Equal(("bg_matrix", "bg_menu"), (PlayingSounds, TrackName));
        StepSeconds(0.6);
        Assert.Equal("bg_menu", PlayingSounds);
        StepSeconds(3.3);
        Assert.Equal(0.3f, Music.Source.Volume);
    }

    [Theory]
    [InlineData(GameScreen.None, GameScreen.InRun, "bg_chase")]          // the next run begins before the result had any music
    [InlineData(GameScreen.MissionInfo, GameScreen.Home, "bg_menu")]
    public void Music_starts_again_with_the_next_screen(GameScreen previousScreen, GameScreen nextScreen, string expectedTrack)
    {
        BeginMissionWithMusic();
        Music.Stop();
        StepSeconds(2);
        Screens.ChangeScreen(previousScreen);
        Screens.ChangeScreen(nextScreen);
        StepSeconds(4);
        Assert.Equal((expectedTrack, 0.3f), (PlayingSounds, Music.Source.Volume));
    }

    [Theory]
    [InlineData(0.1, "bg_menu")]
    [InlineData(0.5, "bg_menu")]  // during the fade
    [InlineData(3, "")]
    public void Music_switched_off_and_on_again_plays(double secondsBetween, string soundsBeforeSwitchingOn)
    {
        StepSeconds(4);
        Game.Profile.Settings.ToggleMusic();
        StepSeconds(secondsBetween);
        Assert.Equal(soundsBeforeSwitchingOn, PlayingSounds);
        Game.Profile.Settings.ToggleMusic();
        StepSeconds(5);
        Assert.Equal(("bg_menu", 0.3f), (PlayingSounds, Music.Source.Volume));
    }

    // The menu music takes a second to fade out.
    [Theory]
    [InlineData(0)]
    [InlineData(0.3)]
    [InlineData(0.9)]
    [InlineData(3)]
    public void Music_is_silent_during_a_pause_and_returns_with_the_run(double secondsBeforePause)
    {
        StepSeconds(4);
        Music.Stop();
        Screens.ChangeScreen(GameScreen.None);
        BeginMission();
        StepSeconds(secondsBeforePause);
        Game.Run.PauseControl.SetRunAndSoundsPaused(true);
        for (int i = 0; i < 120; i++)
        {
            StepFrames();
            Assert.Equal("", PlayingSounds);
        }
        Game.Run.PauseControl.SetRunAndSoundsPaused(false);
        StepSeconds(4);
        Assert.Equal(("bg_chase", 0.3f), (PlayingSounds, Music.Source.Volume));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]    // there was no music before
    public void Menu_music_starts_five_seconds_after_a_run(bool wasMusicPlaying)
    {
        BeginMissionWithMusic();
        if (!wasMusicPlaying)
        {
            Music.Stop();
            StepSeconds(2);
        }
        Screens.ChangeScreen(GameScreen.MissionWon);
        StepSeconds(wasMusicPlaying ? 6 : 4.9);
        Assert.Equal("", PlayingSounds);
        StepSeconds(0.4);
        Assert.Equal("bg_menu", PlayingSounds);
        StepSeconds(3.3);
        Assert.Equal(0.3f, Music.Source.Volume);
    }

    [Fact]
    public void Music_continues_where_it_was_after_a_video()
    {
        StepSeconds(5);
        double secondsPlayed = Music.Source.SecondsPlayed;
        Game.Sounds.OnAdvertVisibilityChanged(isVisible: true);
        StepSeconds(5);
        Game.Sounds.OnAdvertVisibilityChanged(isVisible: false);
        StepSeconds(1);
        Assert.Equal(secondsPlayed + 1, SoundInstance.StartedSounds.Single(static s => !s.HasEnded).SecondsPlayed, 3);
        Assert.Equal(0.3f, Music.Source.Volume);
    }

    [Fact]
    public void Menu_music_continues_where_a_run_interrupted_it()
    {
        StepSeconds(9);
        Music.Stop();
        Screens.ChangeScreen(GameScreen.None);
        StepSeconds(4);
        BeginMission();
        StepSeconds(4);
        foreach (GameScreen screen in (GameScreen[])[GameScreen.Pause, GameScreen.Home])
        {
            Screens.ChangeScreen(screen);
            StepSeconds(4);
        }
        Assert.Equal("bg_menu", PlayingSounds);
        Assert.InRange(Music.Source.SecondsPlayed, 10, 15);
    }

    // The player leaves a pause, and his race ends before the music has faded in again.
    [Fact]
    public void Music_that_is_fading_in_makes_room_for_the_next_track()
    {
        BeginMissionWithMusic();
        Game.Run.PauseControl.SetRunAndSoundsPaused(true);
        StepFrames(30);
        Game.Run.PauseControl.SetRunAndSoundsPaused(false);
        StepSeconds(0.5);
        Screens.ChangeScreen(GameScreen.RaceOver);
        StepSeconds(5);
        Assert.Equal("", PlayingSounds);
        StepSeconds(5);
        Assert.Equal(("bg_menu", 0.3f), (PlayingSounds, Music.Source.Volume));
    }

    [Theory]
    [InlineData(2, GameScreen.Home)]          // the player doesn't wait for the menu music
    [InlineData(12, GameScreen.Home)]
    [InlineData(12, GameScreen.Shop, GameScreen.MissionWon)]
    public void Menu_music_plays_on_every_screen_after_a_result(double seconds, params GameScreen[] nextScreens)
    {
        BeginMissionWithMusic();
        Screens.ChangeScreen(GameScreen.MissionWon);
        StepSeconds(seconds);
        foreach (GameScreen screen in nextScreens)
        {
            Screens.ChangeScreen(screen);
            for (int i = 0; i < 120; i++)
            {
                StepFrames();
                if (i > 10) Assert.Equal("bg_menu", PlayingSounds);
            }
        }
    }
}
