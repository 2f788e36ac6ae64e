using System.Numerics;
using Engine;

namespace Game;

// Sounds: plays effects and the background sound of the street, and pauses all sounds together with the run.
public sealed partial class QEL_Hero
{
    /// <summary>The pitch that makes the recorded voices of a man sound like a woman.</summary>
    internal const float FemaleVoicePitch = 1.35f;

    private static readonly string[] effectClipNames =
    [
        "", "shortscream_and_smokebomb", "coin", "levelup", "glassbreaking", "slap", "buttonclick", "powerpick", "slide", "jump",
        "glassfalling", "kick", "throwing", "water", "forest", "wind", "scoreup", "car", "market", "icecreamtruck", "policevehicle",
        "shortscream_and_barrelhit", "aihit", "shortscream_and_woodhit1", "shortscream_and_woodhit3", "swipe", "humanroll",
        "footstep", "pitfalling", "manscreaming", "countdown", "ballbounce", "construction", "ballmiss", "gateclose",
        "invinsiblestate", "shortscream_and_carhit", "lowenergy", "spin_single", "MP_Sound_UP", "MP_Sound_DOWN", "cratepush",
        "barrelpush", "bamboofallingslow", "woodfalling", "shortscream", "hammerhuman_sud", "bowlinghuman-sud", "bowlinghuman-sud",
        "flowerpot_sud", "missedhammer_sud", "missedbowling_sud", "plasticballhit_Sud", "ballhit_sud", "metalladder_sud", "tyre_sud",
        "divider_sud", "obj_glassbreaking_sud", "obj_hammerhuman_sud", "obj_bowlinghuman-sud", "obj_rubberstick_sud",
        "obj_flowerpot_sud", "obj_ballhit_sud", "obj_plasticballhit_Sud",
    ];

    private static readonly string[] musicClipNames = ["bg_matrix", "bg_chaseaction", "bg_hybridtension", "bg_chase", "bg_menu"];

    public SoundClip?[] _AudioClips = [], _AudioClips_BGM = [], _AudioClips_Coin = [];

    // The clips of effects that aren't in SoundIdx. "beep" is played in each of the last seconds of a race, because the countdown effect of
    // SoundIdx contains three beeps.
    private static readonly string[] extraEffectClipNames = ["beep", "grip", "held_back", "on_his_knees", "bag_flies", "bag_caught", "taken_up"];

    private readonly Dictionary<string, SoundClip?> extraEffectClips = [];

    /// <summary>The sound sources of the music, the street, the heartbeat, the effects, the hero's voice and movements, and the robber.</summary>
    public SoundSource _AudioSource = null!, _AudioSource2 = null!, _AudioSource3 = null!, _AudioSource4 = null!, _AudioSource5 = null!, AI_AudioSource = null!;

    public void loadAudios()
    {
        _AudioClips = Array.ConvertAll(effectClipNames, name => name.Length == 0 ? null : Content.LoadSound(QEL_Constants.AudioClipsPath + name));
        _AudioClips_BGM = Array.ConvertAll(musicClipNames, name => Content.LoadSound(QEL_Constants.AudioClipsPath + name));
        _AudioClips_Coin = [.. Enumerable.Range(0, 6).Select(i => Content.LoadSound(QEL_Constants.AudioClipsPath_Coins + i))];
        foreach (string name in extraEffectClipNames) extraEffectClips[name] = Content.LoadSound(QEL_Constants.AudioClipsPath + name);
        StopMusicWithFadeAndPlayAnother();

        _AudioSource2 = new SceneObject("AudioSource_2").Add<SoundSource>();
        _AudioSource2.Loops = true;
        _AudioSource2.Volume = 0.6f;
        _AudioSource2.IsPositional = true;
        _AudioSource2.FullVolumeDistance = 6;
        _AudioSource2.SilentDistance = 14;
        _AudioSource3 = new SceneObject("HeartSound").Add<SoundSource>();
        _AudioSource3.Loops = true;
        _AudioSource3.Clip = _AudioClips[(int)SoundIdx.Sound_HeartSound];
        _AudioSource4 = new SceneObject("SoundEffects Source").Add<SoundSource>();
    }

    private bool IsHeroFemale => nHeroIndex is 1 or 3 or 4 or 6;

    public void playSound(int idx, float _volumeScale, bool bIsCoinSound, bool bRobberAttackOnHero)
    {
        SoundClip? clip = (bIsCoinSound ? _AudioClips_Coin : _AudioClips).ElementAtOrDefault(idx);
        if (clip is null || !IsSoundOn) return;
        bool isFootstep = !bIsCoinSound && idx == (int)SoundIdx.Sound_Footstep;
        (bIsCoinSound ? _AudioSource4 : GetEffectSource((SoundIdx)idx, bRobberAttackOnHero)).PlayOnce(clip, _volumeScale, isFootstep ? FootstepPitch : 1);
    }

    // The pitch of the next footstep, which varies a little. It isn't random, so that recorded runs are repeated exactly.
    private float FootstepPitch => 1 + 0.07f * MathF.Sin(40 * PlayerObj.fDistFrmStrtPnt);

    internal void playSound(SoundIdx sound, float volume = 1) => playSound((int)sound, volume, false, false);

    /// <summary>Plays the sound of a button.</summary>
    internal void PlayClickSound() => playSound(SoundIdx.Sound_ButtonClick);

    /// <summary>
    /// Plays a footstep of the hero or the robber. Does nothing outside a run, because both characters keep running behind other screens.
    /// </summary>
    internal void PlayFootstep(float volume = 1)
    {
        if (QEL_GameView.CurrentScreenProperties.BelongsToRun) playSound(SoundIdx.Sound_Footstep, volume);
    }

    /// <summary>Plays an effect that isn't in <see cref="SoundIdx"/>, by the name of its clip.</summary>
    internal void playSound(string name, float volume = 1)
    {
        if (IsSoundOn) _AudioSource4.PlayOnce(extraEffectClips[name], volume);
    }

    /// <summary>
    /// Plays an effect that isn't in <see cref="SoundIdx"/> as a sound of the robber. The pitch depends on whether the robber is a man or a woman.
    /// </summary>
    internal void PlayRobberSound(string clipName)
    {
        AI_AudioSource.Pitch = nAIPlayerIndex is 1 or 4 ? FemaleVoicePitch : 1;
        if (IsSoundOn) AI_AudioSource.PlayOnce(extraEffectClips[clipName]);
    }

    private SoundSource GetEffectSource(SoundIdx sound, bool wasHeroHit)
    {
        switch (sound)
        {
            case SoundIdx.Sound_GlassBreak or SoundIdx.Sound_HammerHit or SoundIdx.Sound_BowlingPinHit or SoundIdx.Sound_PlungerHit
                or SoundIdx.Sound_FlowerVaseHit or SoundIdx.Sound_PlasticHit or SoundIdx.Sound_BallHit:
                if (wasHeroHit) _AudioSource4.Pitch = IsHeroFemale ? FemaleVoicePitch : 1;
                else if (nAIPlayerIndex is 1 or 4)
                {
                    AI_AudioSource.Pitch = FemaleVoicePitch;
                    return AI_AudioSource;
                }
                return _AudioSource4;
            case SoundIdx.Sound_SmokeBomb or SoundIdx.Sound_Slide or SoundIdx.Sound_Jump or SoundIdx.Sound_Throw
                or SoundIdx.Sound_BarrelHit or SoundIdx.Sound_AIHit or SoundIdx.Sound_Collision_Wood1 or SoundIdx.Sound_Collision_Wood3
                or SoundIdx.Sound_HumanRoll or SoundIdx.Sound_Footstep or SoundIdx.Sound_PitFall or SoundIdx.Sound_CarHit
                or SoundIdx.Sound_ShortScream or SoundIdx.Sound_TyreHit or SoundIdx.Sound_Dividerhit when IsHeroFemale:
                return _AudioSource5;
            default:
                return _AudioSource4;
        }
    }

    /// <summary>Starts (action 0) or stops (action 1) the background sound of a street, for example that of a market.</summary>
    public void playEnvironmentSound(
        int SoundID, int action, Vector3 pos, float volume, bool is3dSound, bool isloop, float mindistanceVal, float maxdistanceVal)
    {
        if (action == 1) StopEnvironmentSound();
        if (action != 0) return;

        SoundSource streetSource = _AudioSource2;
        streetSource.Clip = _AudioClips[SoundID];
        streetSource.Loops = isloop;
        streetSource.Volume = volume;
        streetSource.IsPositional = is3dSound;
        if (is3dSound)
        {
            streetSource.FullVolumeDistance = mindistanceVal;
            streetSource.SilentDistance = maxdistanceVal;
        }
        streetSource.Object.Position = pos;
        streetSource.Play();
    }

    /// <summary>Stops the background sound, unless it is paused.</summary>
    internal void StopEnvironmentSound()
    {
        if (_AudioSource2.IsPlaying) _AudioSource2.Stop();
    }

    /// <summary>Stops the background sound of the street and the sound of the hero's heartbeat.</summary>
    private void StopRunSounds()
    {
        _AudioSource2.Stop();
        _AudioSource3.Stop();
    }

    public void isPausedSounds(bool flag)
    {
        if (flag) PauseMusicWithFade();
        else ResumeMusicWithFade();

        SetPaused(_AudioSource2);
        SetPaused(_AudioSource3);
        if (isSurpriseAiAvailable && QEL_SurpriseAIplayer.surpriseAIAnimController?.Object.Get<SoundSource>() is { } attackerSource) SetPaused(attackerSource);
        foreach (SceneObject streetObject in QEL_ObjPlacing.dynObjList) SetObjectPaused(streetObject);
        foreach (SceneObject vehicle in QEL_MovingObjPlacing.MovObjList) SetObjectPaused(vehicle);
        foreach (SceneObject staticObject in PlayerObj.pObj.staticSceneObjects) SetObjectPaused(staticObject);

        void SetObjectPaused(SceneObject sceneObject)
        {
            if (sceneObject.Get<SoundSource>() is { } source) SetPaused(source);
        }

        void SetPaused(SoundSource source)
        {
            if (flag) source.Pause();
            else source.Resume();
        }
    }
}
