using Engine;

namespace Game;

/// <summary>Plays the sounds of the town, such as traffic and cheers, and short music when there is no background music.</summary>
public sealed class TownSound : GameComponent
{
    private const float TrafficVolume = 0.25f, CheerVolume = 0.6f, BystanderShoutVolume = 0.6f, FanfareVolume = 0.7f, AfterBagSnatchMusicVolume = 0.7f;
    private const float TrafficFadeSeconds = 1.8f, ShortMusicFadeSeconds = 3, RobberyMusicFadeInSeconds = 1, SecondsBetweenBystanderShouts = 7;
    private const float DialogMusicFadeInSeconds = 0.5f, DialogMusicFadeOutSeconds = 2;

    private SoundSource missionDialogMusicSource = null!, robberyMusicSource = null!, resultMusicSource = null!;
    private SoundSource trafficSource = null!, bystanderSource = null!, crowdSource = null!;
    private SoundClip? beforeBagSnatchMusicClip, afterBagSnatchMusicClip, cheerClip, wonMusicClip, lostMusicClip, lastRobberyMusicClip;
    private SoundClip?[] bystanderShoutClips = [];
    private Deadline nextBystanderShoutDeadline;
    private bool areSoundsPaused, wasResultMusicNeeded;
    private int playedBystanderShoutCount;

    private static bool IsRunActive => Run.HasStarted && Run.Robbery.IsOver && !Run.IsOver;

    public override void OnCreated()
    {
        robberyMusicSource = CreateSource("Tune");
        resultMusicSource = CreateSource("ResultTune");
        trafficSource = CreateSource("Traffic");
        bystanderSource = CreateSource("Caller");
        crowdSource = CreateSource("Crowd");
        beforeBagSnatchMusicClip = LoadClip("robbery_creep");
        afterBagSnatchMusicClip = LoadClip("robbery_hit");
        cheerClip = LoadClip("cheer");
        bystanderShoutClips = [LoadClip("bravo"), LoadClip("bravo_whistle"), LoadClip("bravo_clap")];
        wonMusicClip = LoadClip("result_won");
        lostMusicClip = LoadClip("result_lost");
        missionDialogMusicSource = CreateSource("Card");
        missionDialogMusicSource.Clip = LoadClip("card_waits");
        missionDialogMusicSource.Loops = true;
        missionDialogMusicSource.Volume = 0;
        trafficSource.Clip = LoadClip("town");
        trafficSource.Loops = true;
        trafficSource.Volume = 0;
        bystanderSource.IsPositional = true;
        bystanderSource.MaxFullVolumeDistance = 3;
        bystanderSource.MinSilentDistance = 12;

        SoundSource CreateSource(string name) => new SceneObject(name, Object).Add<SoundSource>();
        static SoundClip? LoadClip(string name) => Content.LoadSound(Constants.SoundFolder + name);
    }

    public override void FrameStep()
    {
        SetSoundsPaused(Run.IsPaused);
        if (areSoundsPaused) return;
        UpdateRobberyMusic();
        UpdateResultMusic();
        UpdateTrafficVolume();
        UpdateMissionDialogMusic();
    }

    // Plays music during the dialog before a mission, between the menu music and the music of the run. It crossfades with both, because there would
    // be a second of silence before and after it otherwise.
    private void UpdateMissionDialogMusic()
    {
        float maxVolume = Sounds.Music.MaxVolume;
        float otherMusicVolume = maxVolume * Sounds.Music.RelativeVolume + GetShortMusicVolume(robberyMusicSource) + GetShortMusicVolume(resultMusicSource);
        float freeVolume = Math.Max(0, maxVolume - otherMusicVolume);
        missionDialogMusicSource.Volume = Math.Min(missionDialogMusicSource.Volume, freeVolume);
        bool isNeeded = Sounds.Music.ScreenMusic == ScreenMusic.MissionDialog && !IsRobberyInProgress && Profile.Settings.IsMusicOn;
        if (isNeeded) FadeTo(missionDialogMusicSource, freeVolume, DialogMusicFadeInSeconds);
        else FadeTo(missionDialogMusicSource, 0, DialogMusicFadeOutSeconds);

        static float GetShortMusicVolume(SoundSource source) => source.IsPlaying ? source.Volume : 0;
    }

    private void SetSoundsPaused(bool arePaused)
    {
        if (arePaused == areSoundsPaused) return;
        areSoundsPaused = arePaused;
        foreach (SoundSource source in (ReadOnlySpan<SoundSource>)
            [missionDialogMusicSource, robberyMusicSource, resultMusicSource, trafficSource, bystanderSource, crowdSource])
        {
            if (areSoundsPaused) source.Pause();
            else source.Resume();
        }
    }

    // Plays short music during a robbery, because there is no background music at this time.
    private void UpdateRobberyMusic()
    {
        SoundClip? currentClip = !IsRobberyInProgress ? null : Run.Robbery.IsBagSnatched ? afterBagSnatchMusicClip : beforeBagSnatchMusicClip;
        float maxVolume = Sounds.Music.MaxVolume;
        if (currentClip is null) FadeTo(robberyMusicSource, 0, ShortMusicFadeSeconds);
        else if (currentClip != lastRobberyMusicClip && Profile.Settings.IsMusicOn)
        {
            robberyMusicSource.Clip = currentClip;
            // The first piece fades in while the menu music or the music of a result fades out. The second one is louder than other short music.
            robberyMusicSource.Volume = currentClip == beforeBagSnatchMusicClip ? 0 : AfterBagSnatchMusicVolume * maxVolume;
            robberyMusicSource.Play();
        }
        else if (currentClip == beforeBagSnatchMusicClip) FadeTo(robberyMusicSource, maxVolume, RobberyMusicFadeInSeconds);
        lastRobberyMusicClip = currentClip;
    }

    // Plays short music just after a run, until the menu music begins or the player starts another run.
    private void UpdateResultMusic()
    {
        bool isNeeded = Sounds.Music.IsPausedAfterRun;
        if (!isNeeded) FadeTo(resultMusicSource, 0, IsRobberyInProgress ? RobberyMusicFadeInSeconds : ShortMusicFadeSeconds);
        else if (!wasResultMusicNeeded)
        {
            resultMusicSource.Clip = HasWonRunOrRace ? wonMusicClip : lostMusicClip;
            resultMusicSource.Volume = Sounds.Music.MaxVolume;
            resultMusicSource.Play();
        }
        wasResultMusicNeeded = isNeeded;
    }

    // Changes the volume gradually. A change from silence to the full volume of music takes the given time. Loops play as long as they can be heard.
    private static void FadeTo(SoundSource source, float volume, float seconds)
    {
        float maxChange = Sounds.Music.MaxVolume * Clock.DeltaTime / seconds;
        source.Volume += Math.Clamp(volume - source.Volume, -maxChange, maxChange);
        if (source.Volume == 0 && volume == 0) source.Stop();
        else if (source.Loops && !source.IsPlaying) source.Play();
    }

    private static bool IsRobberyInProgress => Run.Phase == RunPhase.Robbery && Run.Robbery.IsRobberApproaching;

    private static bool HasWonRunOrRace => Run.IsRace ? Run.CurrentRace.HasFinishedInBetterHalf : Run.IsMissionWon || Run.IsRobberCaught;

    private static bool IsHeroInCity =>
        Hero.Path.LocationTypes[Hero.Path.CurrentStreetIndex] == LocationType.City;

    // Plays distant traffic in normal streets. It is louder while the music is quiet. Parks, markets and bridges have their own sounds.
    private void UpdateTrafficVolume()
    {
        bool isAudible = Profile.Settings.IsSoundOn && IsRunActive && IsHeroInCity;
        float musicLoudness = Math.Min(1, Sounds.Music.RelativeVolume + missionDialogMusicSource.Volume / Sounds.Music.MaxVolume);
        FadeTo(trafficSource, isAudible ? TrafficVolume * (2 - musicLoudness) : 0, TrafficFadeSeconds);
    }

    internal void PlayCheers()
    {
        if (!Profile.Settings.IsSoundOn) return;
        crowdSource.PlayOnce(cheerClip, CheerVolume);
        // A fanfare fills the time until the music of the result screen begins.
        crowdSource.PlayOnce(Sounds.GetClip(SoundEffect.LevelUp), FanfareVolume);
    }

    /// <summary>
    /// Plays the shout, whistle or applause of a person at the roadside when the hero passes. Does nothing before the run begins and after its end,
    /// or if the last such sound was played only a few seconds ago.
    /// </summary>
    internal void PlayBystanderShout(SceneObject bystander)
    {
        if (!Profile.Settings.IsSoundOn || !nextBystanderShoutDeadline.HasPassed || !IsRunActive || !Run.IsMissionDialogClosed) return;
        nextBystanderShoutDeadline = Deadline.FromNow(SecondsBetweenBystanderShouts);
        bystanderSource.Object.Position = bystander.Position;
        float pitch = 0.82f + 0.09f * (playedBystanderShoutCount * 3 % 7); // there are seven pitches, so that the people have different voices
        SoundClip? clip = bystanderShoutClips[playedBystanderShoutCount % bystanderShoutClips.Length];
        playedBystanderShoutCount++;
        bystanderSource.PlayOnce(clip, BystanderShoutVolume, pitch);
    }
}
