namespace Game;

// The state to which the given members of other classes forward.
internal sealed partial class Kicks
{
    internal ObjectMovement KickedBall => kickedBall;
    internal ObjectMovement KnockedBall => knockedBall;
    internal ref int BallIndex => ref ballIndex;
    internal ref bool bKickWithinAnimRange => ref isBallInReach;
    internal ref bool bKickAnimCanEnable => ref isKickRequested;
    internal ref bool bKickobjCanMove => ref canKnockBallAside;
    internal void kickObjects() => KickBallAhead();
}
