/*
 * Lets other classes read and replace the private speed settings of the hero through refs. No
 * setter runs on a write, so nothing here limits a value or recalculates others that depend on it.
 */
namespace Game;

// The state to which the given members of Hero and Constants forward.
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
    /// <summary>
    /// The ref allows the whole tween to be replaced, not just its values to be changed.
    /// </summary>
    internal ref Tween StartAcceleration => ref startAcceleration;
}
