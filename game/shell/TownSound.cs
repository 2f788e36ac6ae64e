using Engine;

namespace Game;

/// <summary>
/// What the street itself lets the player hear: somebody creeps up, a bag is torn away, traffic hums some streets off,
/// steps flee before him, and people call after him and cheer.
/// </summary>
public sealed class TownSound : Component
{
    private const float TrafficVolume = 0.25f, CheerVolume = 0.6f, CallVolume = 0.6f, SecondsToFade = 1.5f;
    private const float SecondsBetweenCalls = 7;

    private enum Act { None, SomebodyCreepsUp, BagIsTorn }

    private Voice tune = null!, traffic = null!, caller = null!, crowd = null!;
    private SoundClip? creeps, torn, cheers, calls, won, lost;
    private bool told;
    private Act act;
    private Deadline nextCall;
    private bool held;

    internal static TownSound? Here => Scene.Find("TownSound")?.Get<TownSound>();

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static bool Running => QEL_Hero.bStrtButton && QEL_Hero.bRobbingSceneFinished && !QEL_Hero.bGameOver;

    public override void Created()
    {
        (tune, traffic, caller, crowd) = (voice("Tune"), voice("Traffic"), voice("Caller"), voice("Crowd"));
        (creeps, torn, cheers, calls) = (clip("robbery_creep"), clip("robbery_hit"), clip("cheer"), clip("bravo"));
        (won, lost) = (clip("result_won"), clip("result_lost"));
        (traffic.Clip, traffic.Loops, traffic.Volume) = (clip("town"), true, 0);
        (caller.HasPlace, caller.Near, caller.Far) = (true, 3, 12);

        Voice voice(string name) => new SceneObject(name, Object).Add<Voice>();
        static SoundClip? clip(string name) => Content.Sound(QEL_Constants.AudioClipsPath + name);
    }

    public override void FrameStep()
    {
        if (!QEL_GameView.Ready || Hero.PlayerObj is null) return;

        hold(QEL_Hero.bPauseButton);
        if (held) return;
        accompanyRobbery();
        accompanyResult();
        hum();
    }

    private void hold(bool wanted)
    {
        if (wanted == held) return;
        held = wanted;
        foreach (Voice voice in (ReadOnlySpan<Voice>)[tune, traffic, caller, crowd])
        {
            if (held) voice.Pause();
            else voice.Resume();
        }
    }

    // The music is silent from the tap on: until the chase has its own, this piece tells what happens.
    private void accompanyRobbery()
    {
        Act now = !QEL_Hero.bStrtButton || !QEL_Hero.bMissionIntro || QEL_Hero.bRobbingSceneFinished || QEL_Hero.fdist_robbingscene <= 0 ? Act.None
            : QEL_Hero.bBagInHeroinHand ? Act.BagIsTorn : Act.SomebodyCreepsUp;
        if (now == act) return;
        act = now;
        if (now == Act.None)
        {
            if (!Running) tune.Stop(); // else the last notes may ring
            return;
        }
        tune.Stop();
        (tune.Clip, tune.Volume) = (now == Act.BagIsTorn ? torn : creeps, Hero.fMaxBGAudioVolume);
        if (Hero.nMusic == 0) tune.Play();
    }

    // The menus' tune waits for five seconds after a run: this piece fills them.
    private void accompanyResult()
    {
        if (QEL_GameView.OnScreen is not (ScreenModes.Screen_MissionCompleted or ScreenModes.Screen_GameOverScreen or ScreenModes.Screen_MultiPlayerGameOver))
        {
            if (told) tune.Stop();
            told = false;
            return;
        }
        if (told || Hero._AudioSource.Playing) return;
        told = true;
        tune.Stop();
        (tune.Clip, tune.Volume) = (Hero.bMissionCompleted || QEL_Hero.bLevelUp ? won : lost, Hero.fMaxBGAudioVolume);
        if (Hero.nMusic == 0) tune.Play();
    }

    // Parks, markets and bridges have a sound of their own.
    private void hum()
    {
        bool heard = Hero.nSound == 0 && Running && (LOCATIONS_TYPE)Hero.PlayerObj.pathLocation[Hero.PlayerObj.currentPathIndex] == LOCATIONS_TYPE.LT_City;
        float step = TrafficVolume * Clock.Frame / SecondsToFade;
        traffic.Volume = Math.Clamp(traffic.Volume + (heard ? step : -step), 0, TrafficVolume);
        if (traffic.Volume > 0 && !traffic.Playing) traffic.Play();
        else if (traffic.Volume == 0 && traffic.Playing) traffic.Stop();
    }

    /// <summary>The street has seen that he has won.</summary>
    internal void Cheer()
    {
        if (Hero.nSound == 0) crowd.PlayOnce(cheers, CheerVolume);
    }

    /// <summary>Somebody at the kerb shouts as the hero runs by; not each of them.</summary>
    internal void Call(SceneObject from)
    {
        if (Hero.nSound != 0 || !nextCall.Passed || !Running) return;
        nextCall = Deadline.In(SecondsBetweenCalls);
        caller.Object.Position = from.Position;
        caller.PlayOnce(calls, CallVolume);
    }
}
