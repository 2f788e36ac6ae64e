namespace Game;

// The state to which the given members of Constants forward.
internal sealed partial class HeroRevive
{
    internal ref int Price => ref keyPrice;
}
