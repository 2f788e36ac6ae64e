using Engine;

namespace Game;

// The state and the requests to which the given members of Hero and GameView forward.
internal sealed partial class MusicPlayer
{
    private static readonly string[] requestNames =
    [
        nameof(Hero.PlayMusicWithFade), nameof(Hero.PlayMusicWithFadeAfterDelay), nameof(Hero.ResumeMusicWithFade),
        nameof(Hero.StopMusicWithFade), nameof(Hero.StopMusicWithFadeAndPlayAnother), nameof(Hero.StopMusicWithFadeAndPlayAfterDelay),
    ];

    internal ref float HighestVolume => ref maxVolume;
    internal ref SoundClip?[] Clips => ref tracks;
    internal ref SoundSource MainSource => ref source;
    internal ref float TrackSeconds => ref chaseTrackSeconds;
    internal ref float TrackStartTime => ref chaseTrackStartTime;

    internal void SelectTrack() => ChooseTrack();
    internal void PlayAfterDelay() => PlayTrackOfScreenAfterPause();
    internal void PlayRandomTrack() => source.Clip = tracks[random.Next(0, 5)];

    internal void PlayNow()
    {
        SetMusicRequested(true);
        if (hero.Settings.IsMusicOn) source.Play();
        else source.Stop();
    }

    internal void StopNow()
    {
        SetMusicRequested(false);
        source.Volume = 0;
        source.Stop();
    }

    // Programs outside schedule these requests by their names, also repeatedly. A new request replaces them.
    partial void CancelScheduledRequests()
    {
        foreach (string name in requestNames) hero.CancelCalls(name);
    }
}
