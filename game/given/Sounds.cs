using Engine;

namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class Sounds
{
    internal ref SoundClip?[] EffectClips => ref effectClips;
    internal ref SoundClip?[] CoinClips => ref coinClips;
    internal ref SoundSource EnvironmentSource => ref environmentSource;
    internal ref SoundSource HeartbeatSource => ref heartbeatSource;
    internal ref SoundSource EffectSource => ref effectSource;
    internal ref SoundSource VoiceSource => ref voiceSource;
    internal ref SoundSource RobberSource => ref robberSource;
}
