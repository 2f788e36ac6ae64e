/*
 * Gives other classes a second set of names for the state and steps of catching a robber and
 * bringing back the bag. Each ref property hands out the private field itself, so a write takes
 * effect at once and there is no copy to keep in step. The methods only pass the call on.
 */
using System.Numerics;

namespace Game;

// The state and the methods to which given members of other classes forward.
internal partial class RobberCatch
{
    internal ref float fLevelUpStartTime => ref catchTime;
    internal ref CatchState nAIPlayerActionState => ref state;
    internal void Checking_LevelUp() => GrabRobberIfTired();
    internal bool CanPlayLevelUpSeq() => HasRoomForCatch();
    internal void DemoLevels_LevelUp_Checking() => GrabRobberIfNear();
    internal void offsetSel_HeroMovingTowardsAI() => ChangeToRobbersLane();
}

internal partial class BagReturn
{
    internal ref bool bBagMovingInCurve => ref isBagThrownBack;
    internal ref float fEndlessBag_offset_inPicking => ref bagLaneOffset;
    internal ref Vector3 PlayerToAIStrtVecwhileGonnaPickPurse => ref initialDirectionFromNextRobber;
    internal float findOffsetforPurseandAIinLevelup() => GetBagLaneOffsetOnStreet();
    internal void BagMovementinCurveShape() => MoveFlyingBag();
    internal void NextAIplayerDataSelectionAftrLevelUp() => ReplaceCaughtRobber();
}

internal sealed partial class BagReturn
{
    internal ref float ChaseContinuedTime => ref chaseContinuedTime;
}
