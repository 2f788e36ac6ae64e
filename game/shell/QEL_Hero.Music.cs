using Engine;

namespace Game;

// Background music. The current screen determines which track plays. When the track changes, the
// old one fades out before the new one fades in. The volume changes in steps, ten times per second.
public sealed partial class QEL_Hero
{
    private const float FadeInStep = 0.01f, FadeOutStep = 0.03f, FadeInterval = 0.1f, MusicPauseSeconds = 5;

    private static readonly string[] musicRequestMethods =
    [
        nameof(PlayMusicWithFade), nameof(PlayMusicWithFadeAfterDelay), nameof(ResumeMusicWithFade),
        nameof(StopMusicWithFade), nameof(StopMusicWithFadeAndPlayAnother), nameof(StopMusicWithFadeAndPlayAfterDelay),
    ];

    /// <summary>A separate random generator for the music, because the numbers of the other generators have to be the same for all players of a race.</summary>
    private readonly SeededRandom musicRandom = SeededRandom.Unpredictable;

    private bool isMusicRequested;
    private double menuMusicPosition; // where the menu music continues
    private Deadline musicStart;

    public float fMaxBGAudioVolume = 0.3f;

    /// <summary>Whether the music pauses between the music of a run and the menu music.</summary>
    internal bool IsMusicPausedAfterRun => isMusicRequested && nMusic == 0 && !_AudioSource.Playing && !musicStart.HasPassed;

    public void MusicAudioSelector()
    {
        BGM? next = QEL_GameView.ScreenInfo.Music switch
        {
            ScreenMusic.Menu => BGM.BG_Menu,
            ScreenMusic.Chase => nextChaseTrack(),
            _ when IsChase => nextChaseTrack(),
            _ when InLesson => nMissionID is Lesson.Throw or Lesson.CatchAlone ? BGM.BG_ChaseAction : BGM.BG_Chase,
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

    // Chooses one of the three chase tracks at random, but never the same one twice in a row.
    private BGM nextChaseTrack()
    {
        int current = Array.IndexOf(_AudioClips_BGM, _AudioSource.Clip);
        BGM next = (BGM)current switch
        {
            BGM.BG_Matrix => musicRandom.Next(0, 2) != 0 ? BGM.BG_ChaseAction : BGM.BG_Chase,
            BGM.BG_ChaseAction => musicRandom.Next(0, 2) != 0 ? BGM.BG_Chase : BGM.BG_Matrix,
            BGM.BG_Chase => musicRandom.Next(0, 2) != 0 ? BGM.BG_ChaseAction : BGM.BG_Matrix,
            _ => musicRandom.Next(0, 3) switch { 0 => BGM.BG_Matrix, 1 => BGM.BG_Chase, _ => BGM.BG_ChaseAction },
        };
        QEL_GameView.audioclipLength = (float)(_AudioClips_BGM.ElementAtOrDefault((int)next)?.Duration ?? 0);
        QEL_GameView.audioclipstartTime = Now;
        return next;
    }

    // ---- Requests for music

    public void PlayMusicWithFade() => requestMusic(music: true);

    public void PlayMusicWithFadeAfterDelay() => requestMusic(music: true);

    public void StopMusicWithFade() => requestMusic(music: false);

    /// <summary>Changes to the music of the current screen.</summary>
    public void StopMusicWithFadeAndPlayAnother()
    {
        MusicAudioSelector();
        requestMusic(music: true);
    }

    /// <summary>Changes to the music of the current screen after a pause. Called at the end of a run.</summary>
    public void StopMusicWithFadeAndPlayAfterDelay()
    {
        float fading = _AudioSource.Playing ? (_AudioSource.Volume / FadeOutStep + 1) * FadeInterval : 0;
        MusicAudioSelector();
        requestMusic(music: true, delay: fading + MusicPauseSeconds);
    }

    public void ResumeMusicWithFade() => requestMusic(music: true);

    public void PauseMusicWithFade()
    {
        requestMusic(music: false);
        _AudioSource.Volume = 0;
        if (_AudioSource.CurrentClip == _AudioSource.Clip) _AudioSource.Pause();
        else _AudioSource.Stop(); // this track was already fading out, and must not continue when the run does
    }

    // ---- Fading

    // Only the last request counts. Earlier requests that are still scheduled are cancelled.
    private void requestMusic(bool music, float delay = 0)
    {
        foreach (string wish in musicRequestMethods) Cancel(wish);
        isMusicRequested = music;
        musicStart = Deadline.FromNow(delay);
        if (music) _AudioSource.Resume();
        if (!IsScheduled(nameof(fadeMusic))) CallEvery(0, FadeInterval, fadeMusic);
    }

    private void fadeMusic()
    {
        SoundSource music = _AudioSource;
        bool wanted = isMusicRequested && nMusic == 0;
        if (!music.Playing)
        {
            bool paused = music.CurrentClip is not null; // paused by a video
            if (!wanted || paused || !musicStart.HasPassed || Phase == RunPhase.Robbery) return; // the robbery has its own music
            music.Volume = 0;
            music.Play(music.Clip == MenuMusic ? menuMusicPosition : 0);
        }
        else if (wanted && music.CurrentClip == music.Clip) music.Volume = Math.Min(fMaxBGAudioVolume, music.Volume + FadeInStep);
        else if (music.Volume > 0) music.Volume = Math.Max(0, music.Volume - FadeOutStep);
        else
        {
            if (music.CurrentClip == MenuMusic) menuMusicPosition = music.SecondsPlayed;
            music.Stop();
        }
    }

    private SoundClip? MenuMusic => _AudioClips_BGM[(int)BGM.BG_Menu];
}
