using Engine;

namespace Game;

// Music: plays the track of the current screen. When the track changes, the old one fades out before the new one fades in.
public sealed partial class QEL_Hero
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

    public float fMaxBGAudioVolume = 0.3f;

    /// <summary>Whether the music of a run has ended, and the menu music hasn't begun yet.</summary>
    internal bool IsMusicPausedAfterRun => isMusicRequested && nMusic == 0 && !_AudioSource.IsPlaying && !musicStartDeadline.HasPassed;

    public void MusicAudioSelector()
    {
        BGM? next = QEL_GameView.CurrentScreenProperties.Music switch
        {
            ScreenMusic.Menu => BGM.BG_Menu,
            ScreenMusic.Chase => ChooseNextChaseTrack(),
            _ when IsInChase => ChooseNextChaseTrack(),
            _ when IsInLesson => nMissionID is Lesson.ThrowIndex or Lesson.CatchRobberIndex ? BGM.BG_ChaseAction : BGM.BG_Chase,
            _ => pMissionData.nMissionType switch
            {
                0 or 5 => BGM.BG_Chase,
                1 => BGM.BG_Matrix,
                2 => BGM.BG_ChaseAction,
                3 or 4 => BGM.BG_HybridTension,
                _ => null,
            },
        };
        if (next is { } track) _AudioSource.Clip = _AudioClips_BGM.ElementAtOrDefault((int)track);
    }

    // Chooses one of the three chase tracks at random, but never the current one.
    private BGM ChooseNextChaseTrack()
    {
        int current = Array.IndexOf(_AudioClips_BGM, _AudioSource.Clip);
        BGM next = (BGM)current switch
        {
            BGM.BG_Matrix => musicRandom.Next(0, 2) != 0 ? BGM.BG_ChaseAction : BGM.BG_Chase,
            BGM.BG_ChaseAction => musicRandom.Next(0, 2) != 0 ? BGM.BG_Chase : BGM.BG_Matrix,
            BGM.BG_Chase => musicRandom.Next(0, 2) != 0 ? BGM.BG_ChaseAction : BGM.BG_Matrix,
            _ => musicRandom.Next(0, 3) switch { 0 => BGM.BG_Matrix, 1 => BGM.BG_Chase, _ => BGM.BG_ChaseAction },
        };
        QEL_GameView.audioclipLength = (float)(_AudioClips_BGM.ElementAtOrDefault((int)next)?.DurationSeconds ?? 0);
        QEL_GameView.audioclipstartTime = GameTime;
        return next;
    }

    // ---- Requests for music

    public void PlayMusicWithFade() => RequestMusicState(isWanted: true);

    public void PlayMusicWithFadeAfterDelay() => RequestMusicState(isWanted: true);

    public void StopMusicWithFade() => RequestMusicState(isWanted: false);

    /// <summary>Changes to the music of the current screen.</summary>
    public void StopMusicWithFadeAndPlayAnother()
    {
        MusicAudioSelector();
        RequestMusicState(isWanted: true);
    }

    /// <summary>Ends the music, and begins with that of the current screen a few seconds later. Called at the end of a run.</summary>
    public void StopMusicWithFadeAndPlayAfterDelay()
    {
        float fadeOutSeconds = _AudioSource.IsPlaying ? (_AudioSource.Volume / FadeOutVolumeStep + 1) * FadeIntervalSeconds : 0;
        MusicAudioSelector();
        RequestMusicState(isWanted: true, delaySeconds: fadeOutSeconds + MusicPauseSeconds);
    }

    public void ResumeMusicWithFade() => RequestMusicState(isWanted: true);

    public void PauseMusicWithFade()
    {
        RequestMusicState(isWanted: false);
        _AudioSource.Volume = 0;
        if (_AudioSource.CurrentClip == _AudioSource.Clip) _AudioSource.Pause();
        else _AudioSource.Stop(); // this track was already fading out, and must not continue when the run does
    }

    // ---- Fading

    // Starts or stops the music with a fade, and cancels earlier requests that are still scheduled.
    private void RequestMusicState(bool isWanted, float delaySeconds = 0)
    {
        foreach (string methodName in musicRequestMethodNames) CancelCalls(methodName);
        isMusicRequested = isWanted;
        musicStartDeadline = Deadline.FromNow(delaySeconds);
        if (isWanted) _AudioSource.Resume();
        if (!IsScheduled(nameof(UpdateMusicFade))) CallEvery(0, FadeIntervalSeconds, UpdateMusicFade);
    }

    private void UpdateMusicFade()
    {
        SoundSource music = _AudioSource;
        bool isWanted = isMusicRequested && nMusic == 0;
        if (!music.IsPlaying)
        {
            bool isPaused = music.CurrentClip is not null; // paused by a video
            if (!isWanted || isPaused || !musicStartDeadline.HasPassed || Phase == RunPhase.Robbery) return; // the robbery has its own music
            music.Volume = 0;
            music.Play(music.Clip == MenuMusicClip ? menuMusicPositionSeconds : 0);
        }
        else if (isWanted && music.CurrentClip == music.Clip) music.Volume = Math.Min(fMaxBGAudioVolume, music.Volume + FadeInVolumeStep);
        else if (music.Volume > 0) music.Volume = Math.Max(0, music.Volume - FadeOutVolumeStep);
        else
        {
            if (music.CurrentClip == MenuMusicClip) menuMusicPositionSeconds = music.SecondsPlayed;
            music.Stop();
        }
    }

    private SoundClip? MenuMusicClip => _AudioClips_BGM[(int)BGM.BG_Menu];
}
