namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class RequestedThrowables
{
    internal ref int BallKindIndex => ref ballKind;
    internal ref int BottleKindIndex => ref bottleKind;
    internal ref bool IsBallRestricted => ref hasOnlyRequestedBalls;
    internal ref bool IsBottleRestricted => ref hasOnlyRequestedBottles;
}
