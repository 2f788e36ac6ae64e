using Engine;

namespace Game;

/// <summary>Plays the sounds of the town, such as traffic and cheers, and short music when there is no background music.</summary>
public sealed class TownSound : GameComponent
{
    private const float TrafficVolume = 0.25f, CheerVolume = 0.6f, BystanderShoutVolume = 0.6f, FanfareVolume = 0.7f, AfterBagSnatchMusicVolume = 0.7f;
    private const float SoundFadeSeconds = 1.5f, DialogFadeSeconds = 0.5f, SecondsBetweenBystanderShouts = 7;

    private SoundSource dialogMusicSource = null!, shortMusicSource = null!, trafficSource = null!, bystanderSource = null!, crowdSource = null!;
    private SoundClip? beforeBagSnatchClip, afterBagSnatchClip, cheerClip, bystanderShoutClip, wonMusicClip, lostMusicClip, lastShortMusicClip;
    private Deadline nextBystanderShoutDeadline;
    private bool areSoundsPaused;
    private int bystanderShoutCount;

    private static bool IsRunActive => Run.HasStarted && Town.Robbery.IsOver && !Run.IsOver;

    public override void OnCreated()
    {
        shortMusicSource = CreateSource("Tune");
        trafficSource = CreateSource("Traffic");
        bystanderSource = CreateSource("Caller");
        crowdSource = CreateSource("Crowd");
        beforeBagSnatchClip = LoadClip("robbery_creep");
        afterBagSnatchClip = LoadClip("robbery_hit");
        cheerClip = LoadClip("cheer");
        bystanderShoutClip = LoadClip("bravo");
        wonMusicClip = LoadClip("result_won");
        lostMusicClip = LoadClip("result_lost");
        dialogMusicSource = CreateSource("Card");
        dialogMusicSource.Clip = LoadClip("card_waits");
        dialogMusicSource.Loops = true;
        dialogMusicSource.Volume = 0;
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
        UpdateDialogMusic();
    }

    // Plays music during the dialog before a mission, between the menu music and the music of the run.
    private void UpdateDialogMusic()
    {
        bool isReading = Profile.Settings.IsMusicOn && Screens.CurrentScreen == GameScreen.MissionInfo && !RaceManager.CurrentRace.IsInRace
            && !IsRobberyInProgress && !Sounds.Music.Source.IsPlaying;
        float maxVolume = Sounds.Music.MaxVolume;
        float change = (isReading ? maxVolume : -maxVolume) * Clock.DeltaTime / DialogFadeSeconds;
        dialogMusicSource.Volume = Math.Clamp(dialogMusicSource.Volume + change, 0, maxVolume);
        if (dialogMusicSource.Volume == 0) dialogMusicSource.Stop();
        else if (!dialogMusicSource.IsPlaying) dialogMusicSource.Play();
    }

    private void SetSoundsPaused(bool arePaused)
    {
        if (arePaused == areSoundsPaused) return;
        areSoundsPaused = arePaused;
        foreach (SoundSource voice in (ReadOnlySpan<SoundSource>)[dialogMusicSource, shortMusicSource, trafficSource, bystanderSource, crowdSource])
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
            if (currentClip == beforeBagSnatchClip) shortMusicSource.Volume = 0; // it fades in while the menu music fades out
            else if (currentClip == afterBagSnatchClip) shortMusicSource.Volume = AfterBagSnatchMusicVolume * maxVolume; // louder than the others
            else shortMusicSource.Volume = maxVolume;
            shortMusicSource.Play();
        }
        else if (currentClip is not null && currentClip == beforeBagSnatchClip)
            shortMusicSource.Volume = Math.Min(maxVolume, shortMusicSource.Volume + maxVolume * Clock.DeltaTime);
        lastShortMusicClip = currentClip;

        // Fade out the short music when it isn't needed any more.
        if (currentClip is not null || !shortMusicSource.IsPlaying) return;
        shortMusicSource.Volume = Math.Max(0, shortMusicSource.Volume - maxVolume * Clock.DeltaTime / SoundFadeSeconds);
        if (shortMusicSource.Volume == 0) shortMusicSource.Stop();
    }

    private SoundClip? GetShortMusicClip()
    {
        if (Sounds.Music.IsPausedAfterRun) return lastShortMusicClip ?? (HasWonRunOrRace ? wonMusicClip : lostMusicClip);
        if (!IsRobberyInProgress) return null;
        return Town.Robbery.IsBagSnatched ? afterBagSnatchClip : beforeBagSnatchClip;
    }

    private static bool IsRobberyInProgress => Run.Phase == RunPhase.Robbery && Town.Robbery.IsRobberApproaching;

    private static bool HasWonRunOrRace => Screens.IsRaceResultShown ? HasFinishedRaceInBetterHalf : Run.IsMissionWon || Run.IsRobberCaught;

    // Whether the player has finished the race and has a rank in the better half of the racers.
    private static bool HasFinishedRaceInBetterHalf =>
        RaceConnection.RoomClient.LocalPlayer is var me && me.HasFinished() && !me.HasFailed()
        && RaceManager.Racers.Find(static racer => racer.IsLocal)?.RankWithTies * 2 <= RaceManager.Racers.Count;

    private static bool IsHeroInCity =>
        Hero.Path.LocationTypes[Hero.Path.CurrentStreetIndex] == LocationType.City;

    // Plays distant traffic in normal streets. It is louder while the music is quiet. Parks, markets and bridges have their own sounds.
    private void UpdateTrafficVolume()
    {
        bool isAudible = Profile.Settings.IsSoundOn && IsRunActive && IsHeroInCity;
        float musicLoudness = Sounds.Music.RelativeVolume;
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
    /// Plays the shout of a person at the roadside when the hero passes. Does nothing if the last shout was only a few seconds ago.
    /// </summary>
    internal void PlayBystanderShout(SceneObject bystander)
    {
        if (!Profile.Settings.IsSoundOn || !nextBystanderShoutDeadline.HasPassed || !IsRunActive) return;
        nextBystanderShoutDeadline = Deadline.FromNow(SecondsBetweenBystanderShouts);
        bystanderSource.Object.Position = bystander.Position;
        float pitch = 0.82f + 0.09f * (bystanderShoutCount * 3 % 7); // there are seven pitches, so that the people have different voices
        bystanderShoutCount++;
        bystanderSource.PlayOnce(bystanderShoutClip, BystanderShoutVolume, pitch);
    }
}
