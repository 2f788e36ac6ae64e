namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class BagReturn
{
    internal ref float ChaseContinuedTime => ref chaseContinuedTime;
}
