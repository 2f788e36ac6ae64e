namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class PickUps
{
    internal ref int nCoinSoundIdx => ref coinSoundIndex;
}
