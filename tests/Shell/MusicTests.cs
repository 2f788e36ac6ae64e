using Engine;
using Game;

namespace Tests.Shell;

public sealed class MusicTests : SoundGame
{
    private static void SetScreen(GameScreen screen) => Screens.nScreenMode = (int)screen;

    /// <summary>Plays a track at full volume, without any fades.</summary>
    private void PlayAtFullVolume(MusicTrack track = MusicTrack.Chase)
    {
        Music.CancelAllCalls();
        Music.Clip = Game._AudioClips_BGM[(int)track];
        Music.Volume = 0.3f;
        Music.Play();
    }

    [Theory]
    [InlineData(GameScreen.Home, RunMode.Chase, 9, MissionType.Catch, "bg_menu")]
    [InlineData(GameScreen.RaceOver, RunMode.Mission, 9, MissionType.Catch, "bg_menu")]
    [InlineData(GameScreen.DailyChallenges, RunMode.Mission, 9, MissionType.Catch, "bg_menu")]
    [InlineData(GameScreen.InLesson, RunMode.Mission, 0, MissionType.Word, "bg_chase")]
    [InlineData(GameScreen.InLesson, RunMode.Mission, 3, MissionType.Word, "bg_chaseaction")]
    [InlineData(GameScreen.InRun, RunMode.Mission, 9, MissionType.Collection, "bg_chase")]
    [InlineData(GameScreen.InRun, RunMode.Mission, 9, MissionType.Challenge, "bg_matrix")]
    [InlineData(GameScreen.InRun, RunMode.Mission, 9, MissionType.Catch, "bg_chaseaction")]
    [InlineData(GameScreen.InRun, RunMode.Mission, 9, MissionType.BringBack, "bg_hybridtension")]
    [InlineData(GameScreen.InRun, RunMode.Mission, 9, MissionType.ChaseRace, "bg_menu")]   // an endless race keeps the current track
    public void Each_screen_and_mission_has_its_own_track(GameScreen screen, RunMode runMode, int missionIndex, MissionType missionType, string expectedTrack)
    {
        Game.RunModeState = runMode;
        Game.LevelIndexState = missionIndex;
        Game.Run.Mission.Type = missionType;
        SetScreen(screen);
        Game.MusicAudioSelector();
        Assert.Equal(expectedTrack, TrackName);
    }

    [Fact]
    public void Chase_tracks_alternate_without_using_the_random_numbers_of_a_race()
    {
        RaceManager.CurrentRace.bMultiPlayerMode = true; // there are no shared random numbers, so that any use of them would fail
        SetScreen(GameScreen.InRun);
        var playedTracks = new HashSet<string>();
        for (int i = 0; i < 50; i++)
        {
            string previousTrack = TrackName;
            Game.MusicAudioSelector();
            Assert.NotEqual(previousTrack, TrackName);
            Assert.Equal(Music.Clip!.DurationSeconds, Screens.audioclipLength, 3);
            playedTracks.Add(TrackName);
        }
        Game.Change_BGM();
        Assert.Equal(["bg_chase", "bg_chaseaction", "bg_matrix"], playedTracks.Order());
        Assert.Equal(0, PelloranGame.RandomNumbers.MainCount);
    }

    [Fact]
    public void Music_fades_in_and_out()
    {
        StepFrames();
        Assert.Equal((true, 0), (Music.IsPlaying, Music.Volume));
        StepSeconds(1.5);
        Assert.InRange(Music.Volume, 0.13f, 0.17f);
        StepSeconds(1.8);
        Assert.Equal((0.3f, false), (Music.Volume, Game.IsScheduled("PlayMusicWithFade")));

        Game.CallEvery(0, 0.1f, Game.StopMusicWithFade);
        for (int i = 0; i < 75; i++)
        {
            StepFrames();
            Assert.True(Music.Volume >= 0);
        }
        Assert.Equal((false, false), (Music.IsPlaying, Game.IsScheduled("StopMusicWithFade")));
    }

    [Fact]
    public void Old_track_plays_until_it_has_faded_out()
    {
        PlayAtFullVolume(MusicTrack.Matrix);
        Screens.ChangeScreen(GameScreen.Pause);
        Screens.ChangeScreen(GameScreen.Home);
        StepSeconds(0.8);
        Assert.Equal(("bg_matrix", "bg_menu"), (PlayingSounds, TrackName));
        StepSeconds(0.6);
        Assert.Equal("bg_menu", PlayingSounds);
        StepSeconds(3.3);
        Assert.Equal(0.3f, Music.Volume);
    }

    [Theory]
    [InlineData(GameScreen.None, GameScreen.InRun, "bg_chase")]          // the next run begins before the result had any music
    [InlineData(GameScreen.MissionInfo, GameScreen.Home, "bg_menu")]
    public void Music_starts_again_with_the_next_screen(GameScreen previousScreen, GameScreen nextScreen, string expectedTrack)
    {
        PlayAtFullVolume();
        Music.Stop();
        Game.RunModeState = RunMode.Mission;
        Game.LevelIndexState = 9;
        Game.CallEvery(0, 0.1f, Game.StopMusicWithFade);
        SetScreen(previousScreen);
        Screens.ChangeScreen(nextScreen);
        StepSeconds(4);
        Assert.Equal((expectedTrack, 0.3f), (PlayingSounds, Music.Volume));
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.5)]  // during the fade
    [InlineData(3)]
    public void Music_switched_off_and_on_again_plays(double secondsBetween)
    {
        PlayAtFullVolume(MusicTrack.Menu);
        SetScreen(GameScreen.Home);
        var settings = new SettingsScreen();
        for (int i = 0; i < 2; i++)
        {
            settings.ToggleMusic();
            StepSeconds(secondsBetween);
        }
        StepSeconds(5);
        Assert.Equal(("bg_menu", 0.3f), (PlayingSounds, Music.Volume));
    }

    // The menu music takes a second to fade out.
    [Theory]
    [InlineData(0)]
    [InlineData(0.3)]
    [InlineData(0.9)]
    [InlineData(3)]
    public void Music_is_silent_during_a_pause_and_returns_with_the_run(double secondsBeforePause)
    {
        PlayAtFullVolume(MusicTrack.Menu);
        Game.RunModeState = RunMode.Mission;
        Game.LevelIndexState = 9;
        Game.CallEvery(0, 0.1f, Game.StopMusicWithFade);
        Screens.ChangeScreen(GameScreen.None);
        Screens.ChangeScreen(GameScreen.InRun);
        StepSeconds(secondsBeforePause);
        Game.isPausedSounds(true);
        for (int i = 0; i < 120; i++)
        {
            StepFrames();
            Assert.Equal("", PlayingSounds);
        }
        Game.isPausedSounds(false);
        StepSeconds(4);
        Assert.Equal(("bg_chase", 0.3f), (PlayingSounds, Music.Volume));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]    // there was no music before
    public void Menu_music_starts_five_seconds_after_a_run(bool wasMusicPlaying)
    {
        PlayAtFullVolume();
        if (!wasMusicPlaying) Music.Stop();
        Screens.ChangeScreen(GameScreen.MissionWon);
        StepSeconds(wasMusicPlaying ? 6 : 4.9);
        Assert.Equal("", PlayingSounds);
        StepSeconds(0.4);
        Assert.Equal("bg_menu", PlayingSounds);
        StepSeconds(3.3);
        Assert.Equal(0.3f, Music.Volume);
    }

    [Theory]
    [InlineData("StopMusicWithFadeAndPlayAnother")]
    [InlineData("StopMusicWithFadeAndPlayAfterDelay")]
    [InlineData("PlayMusicWithFade")]
    [InlineData("PlayMusicWithFadeAfterDelay")]
    public void Music_stops_when_switched_off_and_other_timed_calls_continue(string callName)
    {
        int otherCallCount = 0;
        PlayAtFullVolume();
        if (callName.StartsWith("Play", StringComparison.Ordinal)) Music.Stop();
        Game.Profile.Settings.IsMusicOnState = false;
        Game.CallAfter(7, () => otherCallCount++);
        Game.CallEvery(0, 0.1f, CreateCall(callName));
        StepSeconds(8);
        Assert.Equal(("", 1), (PlayingSounds, otherCallCount));
        Assert.DoesNotContain(MusicCallNames, Game.IsScheduled);
    }

    [Fact]
    public void Music_continues_where_it_was_after_a_video()
    {
        Music.CancelAllCalls();
        Game.PlayMusicWithFade();
        StepSeconds(5);
        double secondsPlayed = SoundInstance.StartedSounds[0].SecondsPlayed;
        Music.Pause();
        StepSeconds(5);
        Music.Resume();
        StepSeconds(1);
        Assert.Equal(secondsPlayed + 1, SoundInstance.StartedSounds.Single(static s => !s.HasEnded).SecondsPlayed, 3);
        Assert.Equal(0.3f, Music.Volume);
    }

    [Fact]
    public void Menu_music_continues_where_a_run_interrupted_it()
    {
        PlayAtFullVolume(MusicTrack.Menu);
        StepSeconds(9);
        Game.RunModeState = RunMode.Mission;
        Game.LevelIndexState = 9;
        Game.CallEvery(0, 0.1f, Game.StopMusicWithFade);
        foreach (GameScreen screen in (GameScreen[])[GameScreen.None, GameScreen.InRun, GameScreen.Pause, GameScreen.Home])
        {
            Screens.ChangeScreen(screen);
            StepSeconds(4);
        }
        Assert.Equal("bg_menu", PlayingSounds);
        Assert.InRange(Music.SecondsPlayed, 10, 15);
    }

    // The player leaves a pause, and his race ends before the music has faded in again.
    [Fact]
    public void Music_that_is_fading_in_makes_room_for_the_next_track()
    {
        PlayAtFullVolume();
        Game.isPausedSounds(true);
        StepFrames(30);
        Game.isPausedSounds(false);
        StepSeconds(0.5);
        Screens.ChangeScreen(GameScreen.RaceOver);
        StepSeconds(5);
        Assert.Equal("", PlayingSounds);
        StepSeconds(5);
        Assert.Equal(("bg_menu", 0.3f), (PlayingSounds, Music.Volume));
    }

    [Theory]
    [InlineData(2, GameScreen.Home)]          // the player doesn't wait for the menu music
    [InlineData(12, GameScreen.Home)]
    [InlineData(12, GameScreen.Shop, GameScreen.MissionWon)]
    public void Menu_music_plays_on_every_screen_after_a_result(double seconds, params GameScreen[] nextScreens)
    {
        PlayAtFullVolume();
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

    private static readonly string[] MusicCallNames =
    [
        "PlayMusicWithFade", "PlayMusicWithFadeAfterDelay", "StopMusicWithFade", "StopMusicWithFadeAndPlayAfterDelay",
        "StopMusicWithFadeAndPlayAnother", "ResumeMusicWithFade",
    ];

    private Action CreateCall(string methodName) => typeof(GivenPelloranGame).GetMethod(methodName)!.CreateDelegate<Action>(Game);
}
