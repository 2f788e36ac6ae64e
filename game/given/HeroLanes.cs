namespace Game;

// The state to which the given members of the hero forward.
internal sealed partial class HeroLanes
{
    internal ref bool IsChangingLeft => ref isChangingLeft;
    internal ref bool IsChangingRight => ref isChangingRight;
}
