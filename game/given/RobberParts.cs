/*
 * Opens the hits, pace, turns, obstacles and traps of a robber to callers through ref properties
 * and forwarding methods. A ref property hands out the private field itself, so a write changes
 * what the part's own methods read next. The methods turn tags, numbers and colliders into the
 * arguments that those methods take.
 */
using Engine;
using System.Numerics;

namespace Game;

// The state and the methods to which the given members of Robber and Constants forward.
internal partial class RobberHits
{
    internal ref bool AI_Attacked => ref isHitAnimationPlaying;
    internal ref Vector3 lastCollidedEnergyItemPos => ref lastContactPosition;
    internal ref string CollidedBottleTypeName => ref lastHitObjectName;
    /// <summary>
    /// Only BottleTag counts as a thrown object. With another tag, the loss is worked out as for an
    /// object that wasn't thrown.
    /// </summary>
    internal void EnergyMeterCalcFrEnemy(string tag) => ReduceEnergyAfterHit(isThrownObject: tag == Constants.BottleTag);
    internal float ChooseDamageValue(string BottleType) => GetDamage(BottleType);
    /// <summary>
    /// Type 0 means a thrown object and other numbers don't, so 1 and 2 slow the robber down alike.
    /// </summary>
    internal void spdCalc_inAttackedState(int type) => SlowDownAfterHit(isThrownObject: type == 0);
    /// <summary>
    /// The collider may belong to a child of the object that breaks, so an object with a Body among
    /// the parents is preferred. Without one, the collider's own object breaks. The cast gives both
    /// sides of ?? a common type.
    /// </summary>
    internal void BottleHittedCrackAnimation(Collider col) => BreakThrownObject((col.Object.FindInParents<Body>() ?? (Component)col).Object);
    internal void Attack1() => SetHitAnimation(Hero.AttackAnim1);
    internal void Attack2() => SetHitAnimation(Hero.AttackAnim2);
    internal void Attack3() => SetHitAnimation(Hero.AttackAnim3);
    internal void DefaultAttack() => SetHitAnimation(Hero.DefaultAttackClip);
}

internal partial class RobberPace
{
    internal const float HitEffectLength = HitEffectSeconds;
    internal ref float INITIAL_DISTGAP_BTW_HERO_ENEMY => ref intendedLead;
    internal ref Energy EnergyState => ref energy;
    internal ref float EnergyLossPerSecondState => ref energyLossPerSecond;
    internal ref bool bRobberDisconnect => ref isOutOfSight;
    internal ref bool bRobberHighSpd => ref hasHighSpeed;
    internal ref float fRobberHighSpdStrtTime => ref highSpeedStartTime;
    internal ref bool bAttacked => ref wasJustHit;
    internal ref double dAttackedStartTime => ref lastHitTime;
    internal void SpeedCalc_AI() => UpdateSpeedInChase();
    internal void AI_EnergyMeterChanges(float distance) => UpdateEnergy(distance);
    internal void energyMeterChanges_ChallengeMode() => UpdateSpeedInChallenge();
}

internal partial class RobberTurns
{
    internal const float MaxDistanceForUTurn = MaxHeroDistanceForUTurn;
    internal ref float forceUTurnTime => ref lastForcedUTurnTime;
    internal ref bool bUTurnAnimationPlaying => ref isMakingUTurn;
    internal ref int nInputFrAIPlayer => ref nextTurnSide;
    internal ref float lastTurnTIme => ref lastTurnTime;
    internal ref int bSingleLaneLeftTurnCount => ref alleyLeftTurnCount;
    internal ref int bSingleLaneRightTurnCount => ref alleyRightTurnCount;
    internal ref bool bAIPlayerToHeroUturnCheck => ref mustMakeUTurn;
    internal ref bool AI_bNxtPathAvail => ref hasNextStreet;
    internal ref bool bTurning => ref isTurning;
    internal void UTurn() => TurnAwayFromHero();
    /// <summary>
    /// The percentage comes from the robber, but the street index is that of the hero's current
    /// street, not the robber's.
    /// </summary>
    internal int SelectNextPathIDBasedOnIntelligence() => CreateJunctionChoice().ChooseSideByIntelligence(robber.IntelligencePercent, Hero.HeroPath.CurrentStreetIndex);
}

internal partial class RobberObstacles
{
    internal ref List<StreetObject> ObjListInCurPathOfAIPlayer => ref streetObjects;
    internal CharacterAnimation? FindRequiredMoveHere() => FindRequiredJumpOrSlide();
}

internal partial class RobberTraps
{
    internal ref SceneObject? triggerObj => ref pulledObject;
    internal ref float speedBeforePusing => ref speedBeforePullDown;
    internal ref float DistanceRunAtLastPullDown => ref distanceRunAtLastPullDown;
}
