using Engine;

namespace Game;

// One track at a time, chosen by the screen, faded in and out by calls that repeat ten times a second.
public sealed partial class QEL_Hero
{
    private const float LouderBy = 0.01f, SofterBy = 0.03f, Beat = 0.1f;

    private static readonly string[] musicCalls =
    [
        nameof(PlayMusicWithFade), nameof(PlayMusicWithFadeAfterDelay), nameof(ResumeMusicWithFade),
        nameof(StopMusicWithFade), nameof(StopMusicWithFadeAndPlayAnother), nameof(StopMusicWithFadeAndPlayAfterDelay),
    ];

    /// <summary>Music draws for itself: in a race the other dice belong to all racers.</summary>
    private readonly Dice musicDice = new(Clock.UtcNow.Ticks.GetHashCode());

    public float fMaxBGAudioVolume = 0.3f;

    public void MusicAudioSelector()
    {
        BGM? next = QEL_GameView.Sheet.Tune switch
        {
            Tune.OfMenu => BGM.BG_Menu,
            Tune.OfChase => nextChaseTrack(),
            _ when Chasing => nextChaseTrack(),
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

    /// <summary>The tune of the screen that is on now, as soon as the one before has faded.</summary>
    internal void changeTune()
    {
        MusicAudioSelector();
        Cancel(nameof(StopMusicWithFade)); // in silence it would never end, and keep the next tune away
        Every(0, Beat, StopMusicWithFadeAndPlayAnother);
    }

    // The three chase tracks take turns, never the same twice running.
    private BGM nextChaseTrack()
    {
        int now = Array.IndexOf(_AudioClips_BGM, _AudioSource.Clip);
        BGM next = (BGM)now switch
        {
            BGM.BG_Matrix => musicDice.Next(0, 2) != 0 ? BGM.BG_ChaseAction : BGM.BG_Chase,
            BGM.BG_ChaseAction => musicDice.Next(0, 2) != 0 ? BGM.BG_Chase : BGM.BG_Matrix,
            BGM.BG_Chase => musicDice.Next(0, 2) != 0 ? BGM.BG_ChaseAction : BGM.BG_Matrix,
            _ => musicDice.Next(0, 3) switch { 0 => BGM.BG_Matrix, 1 => BGM.BG_Chase, _ => BGM.BG_ChaseAction },
        };
        QEL_GameView.audioclipLength = (float)(_AudioClips_BGM.ElementAtOrDefault((int)next)?.Seconds ?? 0);
        QEL_GameView.audioclipstartTime = Now;
        return next;
    }

    public void PlayMusicWithFade()
    {
        endFirst(nameof(StopMusicWithFade), nMusic == 1 ? nameof(PlayMusicWithFade) : "", nameof(ResumeMusicWithFade),
            nameof(StopMusicWithFadeAndPlayAnother), nameof(StopMusicWithFadeAndPlayAfterDelay));
        fadeIn(nameof(PlayMusicWithFade));
    }

    public void PlayMusicWithFadeAfterDelay()
    {
        endFirst(nameof(PlayMusicWithFade), nameof(StopMusicWithFade), nameof(StopMusicWithFadeAndPlayAnother),
            nMusic == 1 ? nameof(PlayMusicWithFadeAfterDelay) : "", nameof(ResumeMusicWithFade));
        fadeIn(nameof(PlayMusicWithFadeAfterDelay));
    }

    public void StopMusicWithFade()
    {
        endFirst(nameof(PlayMusicWithFade), nameof(StopMusicWithFadeAndPlayAnother), nameof(PlayMusicWithFadeAfterDelay));
        if (fadedOut()) Cancel(nameof(StopMusicWithFade));
    }

    public void StopMusicWithFadeAndPlayAfterDelay()
    {
        endFirst(nameof(PlayMusicWithFade), nameof(PlayMusicWithFadeAfterDelay));
        bool wasSilent = !_AudioSource.Playing;
        if (wasSilent || fadedOut())
        {
            Cancel(nameof(StopMusicWithFadeAndPlayAfterDelay));
            MusicAudioSelector();
            if (nMusic == 0) Every(5, Beat, PlayMusicWithFadeAfterDelay);
        }
        if (nMusic == 1) silence(nameof(StopMusicWithFadeAndPlayAfterDelay));
    }

    public void StopMusicWithFadeAndPlayAnother()
    {
        endFirst(nameof(StopMusicWithFade), nMusic == 1 ? nameof(PlayMusicWithFade) : "", nameof(ResumeMusicWithFade),
            nameof(StopMusicWithFadeAndPlayAfterDelay), nameof(PlayMusicWithFadeAfterDelay));
        if (!_AudioSource.Playing)
        {
            if (nMusic == 0) Every(0, Beat, PlayMusicWithFade);
        }
        else if (fadedOut())
        {
            if (Chasing) MusicAudioSelector();
            Cancel(nameof(StopMusicWithFadeAndPlayAnother));
            Every(0, Beat, PlayMusicWithFade);
        }
        if (nMusic == 1) silence(musicCalls);
    }

    public void ResumeMusicWithFade()
    {
        endFirst(nameof(StopMusicWithFade), nameof(StopMusicWithFadeAndPlayAnother), nameof(PlayMusicWithFade));
        if (!_AudioSource.Playing && nMusic == 0)
        {
            _AudioSource.Resume();
            if (!_AudioSource.Playing) _AudioSource.Play();
        }
        louder(nameof(ResumeMusicWithFade));
    }

    public void PauseMusicWithFade()
    {
        // A tune that was about to go doesn't come back with the run.
        bool leaving = Waiting(nameof(StopMusicWithFade)) || Waiting(nameof(StopMusicWithFadeAndPlayAnother));
        foreach (string call in musicCalls) Cancel(call);
        _AudioSource.Volume = 0;
        if (leaving) _AudioSource.Stop();
        else _AudioSource.Pause();
    }

    public void PlayMusic()
    {
        if (nMusic == 1) _AudioSource.Stop();
        else _AudioSource.Play();
    }

    public void StopMusic()
    {
        _AudioSource.Volume = 0;
        _AudioSource.Stop();
    }

    public void Change_BGM() => _AudioSource.Clip = _AudioClips_BGM[musicDice.Next(0, 5)];

    // Of the fades that work against this one, each beat ends one.
    private void endFirst(params ReadOnlySpan<string> rivals)
    {
        foreach (string rival in rivals)
        {
            if (rival.Length == 0 || !Waiting(rival)) continue;
            Cancel(rival);
            return;
        }
    }

    private void fadeIn(string call)
    {
        if (_AudioSource.Playing) louder(call);
        else if (nMusic == 0)
        {
            _AudioSource.Volume = 0;
            _AudioSource.Play();
        }
        else silence(call);
    }

    private void louder(string call)
    {
        if (_AudioSource.Volume < fMaxBGAudioVolume)
        {
            _AudioSource.Volume += LouderBy;
            return;
        }
        _AudioSource.Volume = fMaxBGAudioVolume;
        Cancel(call);
    }

    /// <summary>Makes the music softer by a step. True in the moment when it has become silent and stops.</summary>
    private bool fadedOut()
    {
        if (!_AudioSource.Playing) return false;
        if (_AudioSource.Volume > 0)
        {
            _AudioSource.Volume = Math.Max(0, _AudioSource.Volume - SofterBy);
            return false;
        }
        _AudioSource.Stop();
        return true;
    }

    private void silence(params ReadOnlySpan<string> calls)
    {
        _AudioSource.Stop();
        foreach (string call in calls) Cancel(call);
    }
}
