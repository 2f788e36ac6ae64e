using Engine;

namespace Game;

public enum MusicTrack { Matrix, ChaseAction, HybridTension, Chase, Menu }

/// <summary>
/// The background music of a screen: the track of the current run, a random chase track, or the menu music. During the dialog before a mission,
/// <see cref="TownSound"/> plays the music.
/// </summary>
internal enum ScreenMusic { Run, Chase, Menu, MissionDialog }

/// <summary>Plays the background music, which depends on the screen. When the track changes, the old one fades out before the new one fades in.</summary>
internal sealed class MusicPlayer(PlayerSettings settings, Func<Run> getCurrentRun)
{
    private const float FadeInVolumeStep = 0.01f, FadeOutVolumeStep = 0.03f, FadeIntervalSeconds = 0.1f, PauseAfterRunSeconds = 5;
    private const float TrackChangeSecondsBeforeEnd = 4;

    // In the order of MusicTrack.
    private static readonly string[] trackNames = ["bg_matrix", "bg_chaseaction", "bg_hybridtension", "bg_chase", "bg_menu"];

    // A separate generator, because the shared random numbers have to be the same for all players of a race.
    private readonly SeededRandom random = SeededRandom.WithRandomSeed;

    private SoundClip?[] tracks = [];

    private bool isMusicRequested;
    private double menuTrackPositionSeconds; // the menu music continues at this position when it plays again
    private Deadline musicStartDeadline;

    /// <summary>The length of the current track of a chase, and the time of the run (<see cref="Run.Time"/>) at which it began.</summary>
    private float chaseTrackDurationSeconds, chaseTrackStartTime;

    /// <summary>Loads all tracks and starts the menu music. Called once, when the town is loaded.</summary>
    public void Load()
    {
        tracks = Array.ConvertAll(trackNames, static name => Content.LoadSound(Constants.SoundFolder + name));
        Source = new SceneObject("AudioSource_1").Add<SoundSource>();
        Source.Loops = true;
        PlayTrackOfScreen();
    }

    public SoundSource Source { get; private set; } = null!;
    public float MaxVolume { get; } = 0.3f;

    /// <summary>How loud the music is at the moment: 0 if it is silent, 1 at its full volume.</summary>
    public float RelativeVolume => Source.IsPlaying ? Source.Volume / MaxVolume : 0;

    /// <summary>Whether the music of a run has ended or almost faded out, and the menu music hasn't begun yet.</summary>
    public bool IsPausedAfterRun => isMusicRequested && settings.IsMusicOn && RelativeVolume < 0.5f && !musicStartDeadline.HasPassed;

    // ---- Choosing a track

    /// <summary>The music of the current screen. It is played from the next request on.</summary>
    public ScreenMusic ScreenMusic { get; set; } = ScreenMusic.Menu;

    private void SelectTrackOfScreen()
    {
        Run run = getCurrentRun();
        MusicTrack? next = ScreenMusic switch
        {
            ScreenMusic.Menu => MusicTrack.Menu,
            ScreenMusic.Chase => ChooseNextChaseTrack(),
            _ when run.IsChase => ChooseNextChaseTrack(),
            _ when run.IsLesson =>
                run.LevelIndex is Lesson.ThrowLevelIndex or Lesson.CatchRobberLevelIndex ? MusicTrack.ChaseAction : MusicTrack.Chase,
            _ => run.Mission.Type switch
            {
                MissionType.Collection or MissionType.MultipleCollection => MusicTrack.Chase,
                MissionType.Challenge => MusicTrack.Matrix,
                MissionType.Catch => MusicTrack.ChaseAction,
                MissionType.Word or MissionType.BringBack => MusicTrack.HybridTension,
                _ => null,
            },
        };
        if (next is { } track) Source.Clip = tracks.ElementAtOrDefault((int)track);
    }

    // Chooses one of the three chase tracks at random, but never the current one.
    private MusicTrack ChooseNextChaseTrack()
    {
        int current = Array.IndexOf(tracks, Source.Clip);
        MusicTrack next = (MusicTrack)current switch
        {
            MusicTrack.Matrix => random.Next(0, 2) != 0 ? MusicTrack.ChaseAction : MusicTrack.Chase,
            MusicTrack.ChaseAction => random.Next(0, 2) != 0 ? MusicTrack.Chase : MusicTrack.Matrix,
            MusicTrack.Chase => random.Next(0, 2) != 0 ? MusicTrack.ChaseAction : MusicTrack.Matrix,
            _ => random.Next(0, 3) switch { 0 => MusicTrack.Matrix, 1 => MusicTrack.Chase, _ => MusicTrack.ChaseAction },
        };
        chaseTrackDurationSeconds = (float)(tracks.ElementAtOrDefault((int)next)?.DurationSeconds ?? 0);
        chaseTrackStartTime = getCurrentRun().TimeAsFloat;
        return next;
    }

    /// <summary>Changes to another track shortly before the current one ends, if a chase lasts that long.</summary>
    public void ChangeTrackDuringLongChase()
    {
        Run run = getCurrentRun();
        bool isTrackEnding = run.TimeAsFloat > chaseTrackStartTime + chaseTrackDurationSeconds - TrackChangeSecondsBeforeEnd;
        if (run.IsChase && isTrackEnding) PlayTrackOfScreen();
    }

    /// <summary>Shifts the start time of the current chase track by the length of a revive offer, so that the offer doesn't count.</summary>
    public void ShiftChaseTrackStartTime(float shiftSeconds) => chaseTrackStartTime += shiftSeconds;

    // ---- Requests

    /// <summary>Changes to the music of the current screen.</summary>
    public void PlayTrackOfScreen()
    {
        SelectTrackOfScreen();
        SetMusicRequested(true);
    }

    /// <summary>Ends the music. The music of the current screen begins a few seconds later.</summary>
    public void PlayTrackOfScreenAfterPause()
    {
        float fadeOutSeconds = Source.IsPlaying ? (Source.Volume / FadeOutVolumeStep + 1) * FadeIntervalSeconds : 0;
        SelectTrackOfScreen();
        SetMusicRequested(true, delaySeconds: fadeOutSeconds + PauseAfterRunSeconds);
    }

    /// <summary>Fades the music out.</summary>
    public void Stop() => SetMusicRequested(false);

    /// <summary>Silences the music at once, for example during a pause.</summary>
    public void Pause()
    {
        SetMusicRequested(false);
        Source.Volume = 0;
        if (Source.CurrentClip == Source.Clip) Source.Pause();
        else Source.Stop(); // this track was already fading out, and must not continue when the run does
    }

    /// <summary>Fades the music in again after a pause.</summary>
    public void Resume() => SetMusicRequested(true);

    // ---- Fading

    private void SetMusicRequested(bool isRequested, float delaySeconds = 0)
    {
        ExternalControl.MusicRequestHandler?.Invoke();
        isMusicRequested = isRequested;
        musicStartDeadline = Deadline.FromNow(delaySeconds);
        if (isRequested) Source.Resume();
        if (!Source.IsScheduled(nameof(UpdateFade))) Source.CallEvery(FadeIntervalSeconds, UpdateFade);
    }

    private void UpdateFade()
    {
        bool shouldPlay = isMusicRequested && settings.IsMusicOn;
        if (!Source.IsPlaying)
        {
            bool isPaused = Source.CurrentClip is not null; // paused by a video
            // The robbery has its own music.
            if (!shouldPlay || isPaused || !musicStartDeadline.HasPassed || getCurrentRun().Phase == RunPhase.Robbery) return;
            Source.Volume = 0;
            Source.Play(Source.Clip == MenuTrack ? menuTrackPositionSeconds : 0);
        }
        else if (shouldPlay && Source.CurrentClip == Source.Clip) Source.Volume = Math.Min(MaxVolume, Source.Volume + FadeInVolumeStep);
        else if (Source.Volume > 0) Source.Volume = Math.Max(0, Source.Volume - FadeOutVolumeStep);
        else
        {
            if (Source.CurrentClip == MenuTrack) menuTrackPositionSeconds = Source.SecondsPlayed;
            Source.Stop();
        }
    }

    private SoundClip? MenuTrack => tracks[(int)MusicTrack.Menu];
}
