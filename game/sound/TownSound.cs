using Engine;

namespace Game;

/// <summary>Plays the sounds of the town, such as traffic and cheers, and short music when there is no background music.</summary>
public sealed class TownSound : GameComponent
{
    private const float TrafficVolume = 0.25f, CheerVolume = 0.6f, BystanderShoutVolume = 0.6f, FanfareVolume = 0.7f, AfterBagSnatchMusicVolume = 0.7f;
    private const float SoundFadeSeconds = 1.5f, ShortMusicFadeSeconds = 3, SecondsBetweenBystanderShouts = 7;
    private const float DialogMusicFadeInSeconds = 0.5f, DialogMusicFadeOutSeconds = 2;

    private SoundSource missionDialogMusicSource = null!, shortMusicSource = null!, trafficSource = null!, bystanderSource = null!, crowdSource = null!;
    private SoundClip? beforeBagSnatchMusicClip, afterBagSnatchMusicClip, cheerClip, wonMusicClip, lostMusicClip, lastShortMusicClip;
    private SoundClip?[] bystanderShoutClips = [];
    private Deadline nextBystanderShoutDeadline;
    private bool areSoundsPaused;
    private int playedBystanderShoutCount;

    private static bool IsRunActive => Run.HasStarted && Run.Robbery.IsOver && !Run.IsOver;

    public override void OnCreated()
    {
        shortMusicSource = CreateSource("Tune");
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
        UpdateShortMusic();
        UpdateTrafficVolume();
        UpdateMissionDialogMusic();
    }

    // Plays music during the dialog before a mission, between the menu music and the music of the run. It crossfades with both, because there would
    // be a second of silence before and after it otherwise.
    private void UpdateMissionDialogMusic()
    {
        bool isDialogOpen = Sounds.Music.ScreenMusic == ScreenMusic.MissionDialog && !IsRobberyInProgress;
        float maxVolume = Sounds.Music.MaxVolume;
        float change = isDialogOpen && Profile.Settings.IsMusicOn ? maxVolume / DialogMusicFadeInSeconds : -maxVolume / DialogMusicFadeOutSeconds;
        float otherMusicVolume = maxVolume * Sounds.Music.RelativeVolume + (shortMusicSource.IsPlaying ? shortMusicSource.Volume : 0);
        missionDialogMusicSource.Volume =
            Math.Clamp(missionDialogMusicSource.Volume + change * Clock.DeltaTime, 0, Math.Max(0, maxVolume - otherMusicVolume));
        if (missionDialogMusicSource.Volume == 0) missionDialogMusicSource.Stop();
        else if (!missionDialogMusicSource.IsPlaying) missionDialogMusicSource.Play();
    }

    private void SetSoundsPaused(bool arePaused)
    {
        if (arePaused == areSoundsPaused) return;
        areSoundsPaused = arePaused;
        foreach (SoundSource voice in (ReadOnlySpan<SoundSource>)[missionDialogMusicSource, shortMusicSource, trafficSource, bystanderSource, crowdSource])
        {
            if (areSoundsPaused) voice.Pause();
            else voice.Resume();
        }
    }

    // Plays short music during a robbery and just after a run, because there is no background music at these times.
    private void UpdateShortMusic()
    {
        SoundClip? currentClip = GetShortMusicClip();
        float maxVolume = Sounds.Music.MaxVolume;
        if (currentClip is not null && currentClip != lastShortMusicClip && Profile.Settings.IsMusicOn)
        {
            shortMusicSource.Clip = currentClip;
            if (currentClip == beforeBagSnatchMusicClip) shortMusicSource.Volume = 0; // it fades in while the menu music fades out
            else if (currentClip == afterBagSnatchMusicClip) shortMusicSource.Volume = AfterBagSnatchMusicVolume * maxVolume; // louder than the others
            else shortMusicSource.Volume = maxVolume;
            shortMusicSource.Play();
        }
        else if (currentClip is not null && currentClip == beforeBagSnatchMusicClip)
            shortMusicSource.Volume = Math.Min(maxVolume, shortMusicSource.Volume + maxVolume * Clock.DeltaTime);
        lastShortMusicClip = currentClip;

        // Fade out the short music when it isn't needed any more, as slowly as the next music fades in.
        if (currentClip is not null || !shortMusicSource.IsPlaying) return;
        shortMusicSource.Volume = Math.Max(0, shortMusicSource.Volume - maxVolume * Clock.DeltaTime / ShortMusicFadeSeconds);
        if (shortMusicSource.Volume == 0) shortMusicSource.Stop();
    }

    private SoundClip? GetShortMusicClip()
    {
        if (Sounds.Music.IsPausedAfterRun) return lastShortMusicClip ?? (HasWonRunOrRace ? wonMusicClip : lostMusicClip);
        if (!IsRobberyInProgress) return null;
        return Run.Robbery.IsBagSnatched ? afterBagSnatchMusicClip : beforeBagSnatchMusicClip;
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
        float targetVolume = isAudible ? TrafficVolume * (2 - musicLoudness) : 0;
        float step = TrafficVolume * Clock.DeltaTime / SoundFadeSeconds;
        trafficSource.Volume += Math.Clamp(targetVolume - trafficSource.Volume, -step, step);
        if (trafficSource.Volume > 0 && !trafficSource.IsPlaying) trafficSource.Play();
        else if (trafficSource.Volume == 0 && trafficSource.IsPlaying) trafficSource.Stop();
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
