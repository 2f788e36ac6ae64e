namespace Game;

// The state to which a given member of Hero forwards.
internal sealed partial class HeroActions
{
    internal StreetObjectKind ReachedObjectKindState { set => reachedObjectKind = value; }
}
