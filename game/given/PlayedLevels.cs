namespace Game;

// The state to which a given member of Hero forwards.
internal sealed partial class PlayedLevels
{
    internal ref int nLastLoadedLevel => ref unfinishedLevel;
}
