using Engine;

namespace Game;

// Music: plays the track of the current screen. When the track changes, the old one fades out before the new one fades in.
public sealed partial class Hero
{
    private const float FadeInVolumeStep = 0.01f, FadeOutVolumeStep = 0.03f, FadeIntervalSeconds = 0.1f, MusicPauseSeconds = 5;

    private static readonly string[] musicRequestMethodNames =
    [
        nameof(PlayMusicWithFade), nameof(PlayMusicWithFadeAfterDelay), nameof(ResumeMusicWithFade),
        nameof(StopMusicWithFade), nameof(StopMusicWithFadeAndPlayAnother), nameof(StopMusicWithFadeAndPlayAfterDelay),
    ];

    // A separate generator, because the shared random numbers have to be the same for all players of a race.
    private readonly SeededRandom musicRandom = SeededRandom.WithRandomSeed;

    private bool isMusicRequested;
    private double menuMusicPositionSeconds; // the menu music continues at this position when it plays again
    private Deadline musicStartDeadline;

    public float MaxMusicVolume = 0.3f;

    /// <summary>Whether the music of a run has ended, and the menu music hasn't begun yet.</summary>
    internal bool IsMusicPausedAfterRun => isMusicRequested && IsMusicOn && !MusicSource.IsPlaying && !musicStartDeadline.HasPassed;

    internal void ChooseMusic()
    {
        MusicTrack? next = GameView.CurrentScreenProperties.Music switch
        {
            ScreenMusic.Menu => MusicTrack.Menu,
            ScreenMusic.Chase => ChooseNextChaseTrack(),
            _ when IsInChase => ChooseNextChaseTrack(),
            _ when IsInLesson => LevelIndex is Lesson.ThrowIndex or Lesson.CatchRobberIndex ? MusicTrack.ChaseAction : MusicTrack.Chase,
            _ => Mission.Type switch
            {
                MissionType.Collection or MissionType.MultipleCollection => MusicTrack.Chase,
                MissionType.Challenge => MusicTrack.Matrix,
                MissionType.Catch => MusicTrack.ChaseAction,
                MissionType.Word or MissionType.BringBack => MusicTrack.HybridTension,
                _ => null,
            },
        };
        if (next is { } track) MusicSource.Clip = MusicClips.ElementAtOrDefault((int)track);
    }

    // Chooses one of the three chase tracks at random, but never the current one.
    private MusicTrack ChooseNextChaseTrack()
    {
        int current = Array.IndexOf(MusicClips, MusicSource.Clip);
        MusicTrack next = (MusicTrack)current switch
        {
            MusicTrack.Matrix => musicRandom.Next(0, 2) != 0 ? MusicTrack.ChaseAction : MusicTrack.Chase,
            MusicTrack.ChaseAction => musicRandom.Next(0, 2) != 0 ? MusicTrack.Chase : MusicTrack.Matrix,
            MusicTrack.Chase => musicRandom.Next(0, 2) != 0 ? MusicTrack.ChaseAction : MusicTrack.Matrix,
            _ => musicRandom.Next(0, 3) switch { 0 => MusicTrack.Matrix, 1 => MusicTrack.Chase, _ => MusicTrack.ChaseAction },
        };
        GameView.MusicLengthSeconds = (float)(MusicClips.ElementAtOrDefault((int)next)?.DurationSeconds ?? 0);
        GameView.MusicStartTime = GameTime;
        return next;
    }

    // ---- Requests for music

    public void PlayMusicWithFade() => RequestMusicState(isWanted: true);

    public void PlayMusicWithFadeAfterDelay() => RequestMusicState(isWanted: true);

    public void StopMusicWithFade() => RequestMusicState(isWanted: false);

    /// <summary>Changes to the music of the current screen.</summary>
    public void StopMusicWithFadeAndPlayAnother()
    {
        ChooseMusic();
        RequestMusicState(isWanted: true);
    }

    /// <summary>Ends the music, and begins with that of the current screen a few seconds later. Called at the end of a run.</summary>
    public void StopMusicWithFadeAndPlayAfterDelay()
    {
        float fadeOutSeconds = MusicSource.IsPlaying ? (MusicSource.Volume / FadeOutVolumeStep + 1) * FadeIntervalSeconds : 0;
        ChooseMusic();
        RequestMusicState(isWanted: true, delaySeconds: fadeOutSeconds + MusicPauseSeconds);
    }

    public void ResumeMusicWithFade() => RequestMusicState(isWanted: true);

    public void PauseMusicWithFade()
    {
        RequestMusicState(isWanted: false);
        MusicSource.Volume = 0;
        if (MusicSource.CurrentClip == MusicSource.Clip) MusicSource.Pause();
        else MusicSource.Stop(); // this track was already fading out, and must not continue when the run does
    }

    // ---- Fading

    // Starts or stops the music with a fade, and cancels earlier requests that are still scheduled.
    private void RequestMusicState(bool isWanted, float delaySeconds = 0)
    {
        foreach (string methodName in musicRequestMethodNames) CancelCalls(methodName);
        isMusicRequested = isWanted;
        musicStartDeadline = Deadline.FromNow(delaySeconds);
        if (isWanted) MusicSource.Resume();
        if (!IsScheduled(nameof(UpdateMusicFade))) CallEvery(0, FadeIntervalSeconds, UpdateMusicFade);
    }

    private void UpdateMusicFade()
    {
        SoundSource music = MusicSource;
        bool isWanted = isMusicRequested && IsMusicOn;
        if (!music.IsPlaying)
        {
            bool isPaused = music.CurrentClip is not null; // paused by a video
            if (!isWanted || isPaused || !musicStartDeadline.HasPassed || Phase == RunPhase.Robbery) return; // the robbery has its own music
            music.Volume = 0;
            music.Play(music.Clip == MenuMusicClip ? menuMusicPositionSeconds : 0);
        }
        else if (isWanted && music.CurrentClip == music.Clip) music.Volume = Math.Min(MaxMusicVolume, music.Volume + FadeInVolumeStep);
        else if (music.Volume > 0) music.Volume = Math.Max(0, music.Volume - FadeOutVolumeStep);
        else
        {
            if (music.CurrentClip == MenuMusicClip) menuMusicPositionSeconds = music.SecondsPlayed;
            music.Stop();
        }
    }

    private SoundClip? MenuMusicClip => MusicClips[(int)MusicTrack.Menu];
}
