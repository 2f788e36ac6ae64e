using System.Numerics;
using Engine;

namespace Game;

// Sounds: plays effects and the background sound of the street, and pauses all sounds together with the run.
public sealed partial class Hero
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

    public SoundClip?[] EffectClips = [], MusicClips = [], CoinClips = [];

    // The clips of effects that aren't in SoundEffect. "beep" is played in each of the last seconds of a race, because the countdown effect of
    // SoundEffect contains three beeps.
    private static readonly string[] extraEffectClipNames = ["beep", "grip", "held_back", "on_his_knees", "bag_flies", "bag_caught", "taken_up"];

    private readonly Dictionary<string, SoundClip?> extraEffectClips = [];

    // VoiceSource plays the voice and the movements of the hero.
    public SoundSource MusicSource = null!, EnvironmentSource = null!, HeartbeatSource = null!;
    public SoundSource EffectSource = null!, VoiceSource = null!, RobberSource = null!;

    internal void LoadSounds()
    {
        EffectClips = Array.ConvertAll(effectClipNames, name => name.Length == 0 ? null : Content.LoadSound(Constants.SoundFolder + name));
        MusicClips = Array.ConvertAll(musicClipNames, name => Content.LoadSound(Constants.SoundFolder + name));
        CoinClips = [.. Enumerable.Range(0, 6).Select(i => Content.LoadSound(Constants.CoinSoundPathPrefix + i))];
        foreach (string name in extraEffectClipNames) extraEffectClips[name] = Content.LoadSound(Constants.SoundFolder + name);
        StopMusicWithFadeAndPlayAnother();

        EnvironmentSource = new SceneObject("AudioSource_2").Add<SoundSource>();
        EnvironmentSource.Loops = true;
        EnvironmentSource.Volume = 0.6f;
        EnvironmentSource.IsPositional = true;
        EnvironmentSource.FullVolumeDistance = 6;
        EnvironmentSource.SilentDistance = 14;
        HeartbeatSource = new SceneObject("HeartSound").Add<SoundSource>();
        HeartbeatSource.Loops = true;
        HeartbeatSource.Clip = EffectClips[(int)SoundEffect.Heartbeat];
        EffectSource = new SceneObject("SoundEffects Source").Add<SoundSource>();
    }

    internal bool IsHeroFemale => CharacterIndex is 1 or 3 or 4 or 6;

    /// <summary>Plays an effect. If it is a shout, <paramref name="wasHeroHit"/> tells whether the hero or the robber shouts.</summary>
    internal void PlaySound(SoundEffect sound, float volume = 1, bool wasHeroHit = false)
    {
        if (!IsSoundOn || EffectClips.ElementAtOrDefault((int)sound) is not { } clip) return;
        GetEffectSource(sound, wasHeroHit).PlayOnce(clip, volume, sound == SoundEffect.Footstep ? FootstepPitch : 1);
    }

    // The pitch of the next footstep, which varies a little. It isn't random, so that recorded runs are repeated exactly.
    private float FootstepPitch => 1 + 0.07f * MathF.Sin(40 * HeroPath.DistanceOnStreet);

    /// <summary>Plays one of the sounds of a collected coin, which become higher with their index.</summary>
    internal void PlayCoinSound(int soundIndex)
    {
        if (IsSoundOn) EffectSource.PlayOnce(CoinClips.ElementAtOrDefault(soundIndex));
    }

    /// <summary>Plays the sound of a button.</summary>
    internal void PlayClickSound() => PlaySound(SoundEffect.ButtonClick);

    /// <summary>
    /// Plays a footstep of the hero or the robber. Does nothing outside a run, because both characters keep running behind other screens.
    /// </summary>
    internal void PlayFootstep(float volume = 1)
    {
        if (GameView.CurrentScreenProperties.BelongsToRun) PlaySound(SoundEffect.Footstep, volume);
    }

    /// <summary>Plays an effect that isn't in <see cref="SoundEffect"/>, by the name of its clip.</summary>
    internal void PlaySound(string name, float volume = 1)
    {
        if (IsSoundOn) EffectSource.PlayOnce(extraEffectClips[name], volume);
    }

    /// <summary>
    /// Plays an effect that isn't in <see cref="SoundEffect"/> as a sound of the robber. The pitch depends on whether the robber is a man or a woman.
    /// </summary>
    internal void PlayRobberSound(string clipName)
    {
        RobberSource.Pitch = RobberIndex is 1 or 4 ? FemaleVoicePitch : 1;
        if (IsSoundOn) RobberSource.PlayOnce(extraEffectClips[clipName]);
    }

    private SoundSource GetEffectSource(SoundEffect sound, bool wasHeroHit)
    {
        switch (sound)
        {
            case SoundEffect.GlassShout or SoundEffect.HammerShout or SoundEffect.BowlingPinShout or SoundEffect.PlungerShout
                or SoundEffect.VaseShout or SoundEffect.PlasticBallShout or SoundEffect.BallShout:
                if (wasHeroHit) EffectSource.Pitch = IsHeroFemale ? FemaleVoicePitch : 1;
                else if (RobberIndex is 1 or 4)
                {
                    RobberSource.Pitch = FemaleVoicePitch;
                    return RobberSource;
                }
                return EffectSource;
            case SoundEffect.Bomb or SoundEffect.Slide or SoundEffect.Jump or SoundEffect.Throw
                or SoundEffect.BarrelHit or SoundEffect.AttackerHit or SoundEffect.WoodHit1 or SoundEffect.WoodHit3
                or SoundEffect.Tumble or SoundEffect.Footstep or SoundEffect.PitFall or SoundEffect.CarHit
                or SoundEffect.ShortScream or SoundEffect.TyreHit or SoundEffect.DividerHit when IsHeroFemale:
                return VoiceSource;
            default:
                return EffectSource;
        }
    }

    /// <summary>Repeats the background sound of a street, for example that of a market. It is only heard near its position.</summary>
    internal void PlayEnvironmentSound(SoundEffect sound, float volume, Vector3 position, float fullVolumeDistance, float silentDistance)
    {
        EnvironmentSource.Object.Position = position;
        EnvironmentSource.FullVolumeDistance = fullVolumeDistance;
        EnvironmentSource.SilentDistance = silentDistance;
        PlayEnvironmentSound(sound, volume, isPositional: true);
    }

    /// <summary>Repeats a background sound that is heard everywhere.</summary>
    internal void PlayEnvironmentSound(SoundEffect sound) => PlayEnvironmentSound(sound, volume: 1, isPositional: false);

    private void PlayEnvironmentSound(SoundEffect sound, float volume, bool isPositional)
    {
        EnvironmentSource.Clip = EffectClips[(int)sound];
        EnvironmentSource.Loops = true;
        EnvironmentSource.Volume = volume;
        EnvironmentSource.IsPositional = isPositional;
        EnvironmentSource.Play();
    }

    /// <summary>Stops the background sound, unless it is paused.</summary>
    internal void StopEnvironmentSound()
    {
        if (EnvironmentSource.IsPlaying) EnvironmentSource.Stop();
    }

    /// <summary>Stops the background sound of the street and the sound of the hero's heartbeat.</summary>
    private void StopRunSounds()
    {
        EnvironmentSource.Stop();
        HeartbeatSource.Stop();
    }

    internal void SetSoundsPaused(bool isPaused)
    {
        if (isPaused) PauseMusicWithFade();
        else ResumeMusicWithFade();

        SetPaused(EnvironmentSource);
        SetPaused(HeartbeatSource);
        if (HasAttacker && Attacker.Animator?.Object.Get<SoundSource>() is { } attackerSource) SetPaused(attackerSource);
        foreach (SceneObject streetObject in StreetObjectPool.ShownObstacles) SetObjectPaused(streetObject);
        foreach (SceneObject staticObject in HeroPath.PlacedObjects.SiteModels) SetObjectPaused(staticObject);

        void SetObjectPaused(SceneObject sceneObject)
        {
            if (sceneObject.Get<SoundSource>() is { } source) SetPaused(source);
        }

        void SetPaused(SoundSource source)
        {
            if (isPaused) source.Pause();
            else source.Resume();
        }
    }
}
