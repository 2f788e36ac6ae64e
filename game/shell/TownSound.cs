using Engine;

namespace Game;

/// <summary>
/// The sounds of the town: distant traffic, and people who cheer or call out to the hero. Also
/// plays the music of the robbery, the mission dialog and the result.
/// </summary>
public sealed class TownSound : Component
{
    private const float TrafficVolume = 0.25f, CheerVolume = 0.6f, CallVolume = 0.6f, FanfareVolume = 0.7f, RobberyVolume = 0.7f;
    private const float FadeSeconds = 1.5f, DialogFadeSeconds = 0.5f, SecondsBetweenCalls = 7;

    private SoundSource dialogMusic = null!, shortMusic = null!, traffic = null!, caller = null!, crowd = null!;
    private SoundClip? creepClip, robberyClip, cheerClip, callClip, wonClip, lostClip, lastShortClip;
    private Deadline nextCall;
    private bool isPaused;
    private int callCount;

    internal static TownSound? Instance => Scene.Find("TownSound")?.Get<TownSound>();

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static bool Running => QEL_Hero.bStrtButton && QEL_Hero.bRobbingSceneFinished && !QEL_Hero.bGameOver;

    public override void OnCreated()
    {
        shortMusic = voice("Tune");
        traffic = voice("Traffic");
        caller = voice("Caller");
        crowd = voice("Crowd");
        creepClip = clip("robbery_creep");
        robberyClip = clip("robbery_hit");
        cheerClip = clip("cheer");
        callClip = clip("bravo");
        wonClip = clip("result_won");
        lostClip = clip("result_lost");
        dialogMusic = voice("Card");
        dialogMusic.Clip = clip("card_waits");
        dialogMusic.Loops = true;
        dialogMusic.Volume = 0;
        traffic.Clip = clip("town");
        traffic.Loops = true;
        traffic.Volume = 0;
        caller.IsPositional = true;
        caller.FullVolumeDistance = 3;
        caller.SilentDistance = 12;

        SoundSource voice(string name) => new SceneObject(name, Object).Add<SoundSource>();
        static SoundClip? clip(string name) => Content.Sound(QEL_Constants.AudioClipsPath + name);
    }

    public override void FrameStep()
    {
        if (!QEL_GameView.Ready || Hero.PlayerObj is null) return;

        setPaused(QEL_Hero.bPauseButton);
        if (isPaused) return;
        updateShortMusic();
        updateTraffic();
        read();
    }

    // Plays music while the player reads the mission dialog. At that time, the menu music has ended and the music of the run hasn't begun yet.
    private void read()
    {
        bool isReading = Hero.nMusic == 0 && QEL_GameView.CurrentScreen == ScreenModes.Screen_MissionInfoScreen && !QEL_GameView.Race.bMultiPlayerMode
            && !IsRobberyRunning && !Hero._AudioSource.Playing;
        float maxVolume = Hero.fMaxBGAudioVolume;
        float change = (isReading ? maxVolume : -maxVolume) * Clock.DeltaTime / DialogFadeSeconds;
        dialogMusic.Volume = Math.Clamp(dialogMusic.Volume + change, 0, maxVolume);
        if (dialogMusic.Volume == 0) dialogMusic.Stop();
        else if (!dialogMusic.Playing) dialogMusic.Play();
    }

    private void setPaused(bool paused)
    {
        if (paused == isPaused) return;
        isPaused = paused;
        foreach (SoundSource voice in (ReadOnlySpan<SoundSource>)[dialogMusic, shortMusic, traffic, caller, crowd])
        {
            if (isPaused) voice.Pause();
            else voice.Resume();
        }
    }

    // Plays short pieces of music during a robbery, and for some seconds after a run, because the background music is silent then.
    private void updateShortMusic()
    {
        SoundClip? current = getShortMusicClip();
        float full = Hero.fMaxBGAudioVolume;
        if (current is not null && current != lastShortClip && Hero.nMusic == 0)
        {
            shortMusic.Clip = current;
            if (current == creepClip) shortMusic.Volume = 0; // it fades in while the menu music fades out
            else if (current == robberyClip) shortMusic.Volume = RobberyVolume * full; // this clip is louder than the others
            else shortMusic.Volume = full;
            shortMusic.Play();
        }
        else if (current is not null && current == creepClip) shortMusic.Volume = Math.Min(full, shortMusic.Volume + full * Clock.DeltaTime);
        lastShortClip = current;

        // The short music fades out when the background music is back, or when the player has already continued.
        if (current is not null || !shortMusic.Playing) return;
        shortMusic.Volume = Math.Max(0, shortMusic.Volume - full * Clock.DeltaTime / FadeSeconds);
        if (shortMusic.Volume == 0) shortMusic.Stop();
    }

    private SoundClip? getShortMusicClip()
    {
        if (Hero.IsMusicPausedAfterRun) return lastShortClip ?? (HasWon ? wonClip : lostClip);
        if (!IsRobberyRunning) return null;
        return QEL_Hero.bBagInHeroinHand ? robberyClip : creepClip;
    }

    private static bool IsRobberyRunning => Hero.Phase == RunPhase.Robbery && QEL_Hero.fdist_robbingscene > 0;

    private static bool HasWon => QEL_GameView.IsRaceResultShown ? DidWellInRace : Hero.bMissionCompleted || QEL_Hero.bLevelUp;

    // Whether the player has finished the race in the better half of the racers. The rewards can't be used for this, because they are determined later.
    private static bool DidWellInRace =>
        QEL_MP_NetworkManager.Rooms.Me is var me && me.Get_MP_PlayerCompleted() && !me.Get_MP_PlayerMissionFailed()
        && QEL_MP_NetworkManager.players.Find(static racer => racer.isLocalPlayer)?.playerGroupRank * 2 <= QEL_MP_NetworkManager.players.Count;

    private static bool IsHeroInCity =>
        (LOCATIONS_TYPE)Hero.PlayerObj.pathLocation[Hero.PlayerObj.currentPathIndex] == LOCATIONS_TYPE.LT_City;

    // Plays the sound of distant traffic, except in parks, in markets and on bridges, which have
    // their own sounds. The traffic becomes louder while the music is quiet or silent.
    private void updateTraffic()
    {
        bool heard = Hero.nSound == 0 && Running && IsHeroInCity;
        float music = Hero._AudioSource.Playing ? Hero._AudioSource.Volume / Hero.fMaxBGAudioVolume : 0;
        float wanted = heard ? TrafficVolume * (2 - music) : 0;
        float step = TrafficVolume * Clock.DeltaTime / FadeSeconds;
        traffic.Volume += Math.Clamp(wanted - traffic.Volume, -step, step);
        if (traffic.Volume > 0 && !traffic.Playing) traffic.Play();
        else if (traffic.Volume == 0 && traffic.Playing) traffic.Stop();
    }

    /// <summary>Plays the cheers of the people in the street after a win.</summary>
    internal void Cheer()
    {
        if (Hero.nSound != 0) return;
        crowd.PlayOnce(cheerClip, CheerVolume);
        // The fanfare is played here because that of the result screen can't be heard over the music of the run.
        crowd.PlayOnce(Hero._AudioClips[(int)SoundIdx.Sound_LevelUp], FanfareVolume);
    }

    /// <summary>Plays the call of a person at the roadside whom the hero passes. Does nothing if the last call was only a few seconds ago.</summary>
    internal void PlayRoadsideCall(SceneObject from)
    {
        if (Hero.nSound != 0 || !nextCall.HasPassed || !Running) return;
        nextCall = Deadline.FromNow(SecondsBetweenCalls);
        caller.Object.Position = from.Position;
        caller.PlayOnce(callClip, CallVolume, 0.82f + 0.09f * (callCount++ * 3 % 7)); // seven pitches in turn, so that the voices are different
    }
}
