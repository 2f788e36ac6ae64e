/*
 * Opens private state of the hero's helper classes to the rest of the assembly, so that members of
 * other classes can forward to it. Almost every member is a ref to a private field or to a member
 * of an object the class uses, which means that assigning through it changes the helper's own
 * state with no check in between. The classes are partial, and the fields named on the right are
 * declared in their other declarations.
 */
namespace Game;

// The state and the methods to which given members of other classes forward.
internal sealed partial class HeroActions
{
    /// <summary>
    /// Can only be set, so callers can report the kind of object reached but cannot read it back
    /// here.
    /// </summary>
    internal StreetObjectKind ReachedObjectKindState { set => reachedObjectKind = value; }
}

internal sealed partial class RequestedAction
{
    internal ref PlayerAction KindState => ref kind;
}

internal sealed partial class HeroRoute
{
    internal ref bool CanTurnState => ref canTurn;
    internal ref bool IsTurnBlocked => ref isTurnBlocked;
    internal ref bool HasNextStreet => ref hasNextStreet;
    internal ref bool WasStoppedByGateState => ref wasStoppedByGate;
    internal ref bool IsTooLateToTurn => ref isTooLateToTurn;
    /// <summary>
    /// The ref is to the list variable, so a caller can put another list in its place as well as
    /// change the items.
    /// </summary>
    internal ref List<int> NextStreetIndicesState => ref nextStreetIndices;
    /// <summary>
    /// Combines two helpers: the route works out the distance to the wall for the street the hero
    /// is on now, and the runner moves by it and supplies the bool result.
    /// </summary>
    internal bool MoveInDeadEnd() => hero.Runner.MoveInDeadEnd(GetDistanceToWall(HeroPath.CurrentStreetIndex));
}

internal sealed partial class HeroLanes
{
    internal ref bool IsChangingLeft => ref isChangingLeft;
    internal ref bool IsChangingRight => ref isChangingRight;
}

internal sealed partial class HeroSpeed
{
    internal ref float ChaseMultiplierState => ref chaseSpeedMultiplier;
    internal ref float MissionFactorState => ref missionSpeedFactor;
    internal ref float MinMissionFactorState => ref minMissionFactor;
    internal ref float MaxMissionFactorState => ref maxMissionFactor;
    internal ref float CatchMissionFactorState => ref catchMissionFactor;
    internal ref float ChaseSpeedAfterStart => ref chaseSpeedAfterStart;
    internal ref float MissionSpeedAfterStart => ref missionSpeedAfterStart;
    internal ref float ReferenceSpeedState => ref referenceSpeed;
    internal ref LagrangeInterpolation LegAnimationSpeedsState => ref legAnimationSpeeds;
    internal ref Tween StartAcceleration => ref startAcceleration;
}

internal sealed partial class HeroEnergy
{
    internal ref float LevelState => ref displayedLevel;
    internal ref Energy EnergyState => ref energy;
    /// <summary>
    /// The blinking state lives in EnergyWarning, not in a field of this class, so code that uses
    /// EnergyWarning directly sees the same values.
    /// </summary>
    internal ref bool IsBlinkingState => ref EnergyWarning.IsShown;
    internal ref float BlinkingStartTimeState => ref EnergyWarning.StartTime;
}

internal sealed partial class HeroRevive
{
    internal ref int Price => ref keyPrice;
}

internal sealed partial class Protection
{
    internal ref bool bReduceAlpha => ref hasProtectedLook;
}
