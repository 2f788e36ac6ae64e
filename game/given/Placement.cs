/*
 * Opens the private state of the classes that place and show street objects, so that members
 * elsewhere can forward to it. ObjectTemplates reaches the alley arrays and obstacle pools through
 * here, and PlacedObjects the sites and the objects ahead. The ref properties return the fields
 * themselves: a write is seen by the placer at its next read, with no check in between. Members
 * without ref return a value or an array that callers can't replace.
 */
using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward.
internal sealed partial class RegularObjectPlacer
{
    internal ref int BottleCount => ref bottleCount;
    internal ref int BallCount => ref ballCount;
    /// <summary>
    /// This count, SmallHealthItemCount and HealthKitCount are three separate fields. Setting one
    /// doesn't adjust the others, so code that resets them must set all three.
    /// </summary>
    internal ref int HealthItemCount => ref healthItemCount;
    internal ref int SmallHealthItemCount => ref smallHealthItemCount;
    internal ref int HealthKitCount => ref healthKitCount;
    /// <summary>
    /// The three distances are doubles and belong to bottles, balls and health items in turn, each
    /// independent of the counts above.
    /// </summary>
    internal ref double DistanceRunAtLastBottle => ref distanceRunAtLastBottle;
    internal ref double DistanceRunAtLastBall => ref distanceRunAtLastBall;
    internal ref double DistanceRunAtLastHealthItem => ref distanceRunAtLastHealthItem;
    internal ref double GapToNextHealthItem => ref gapToNextHealthItem;
    internal ref PowerUpKind LastHealthItemKind => ref lastHealthItemKind;
    /// <summary>
    /// The three lists hold street indexes, not positions in a list of objects.
    /// </summary>
    internal ref List<int> MissedBottleStreets => ref missedBottleStreets;
    internal ref List<int> MissedBallStreets => ref missedBallStreets;
    internal ref List<int> MissedHealthItemStreets => ref missedHealthItemStreets;
}

internal sealed partial class PowerUpPlacer
{
    internal ref float CoinIntervalLength => ref coinPowerUpIntervalSeconds;
    internal ref float LastChaseTime => ref lastChasePowerUpTime;
    /// <summary>
    /// Returns the array without ref: a caller can change HasAppeared or LastTime of an element in
    /// place, but not replace the array. Copying an element to a variable first would change the
    /// copy, since tuples are values.
    /// </summary>
    internal (bool HasAppeared, float LastTime)[] ChaseKinds => chasePowerUpStates;
}

internal sealed partial class LetterPlacer
{
    internal ref float LastNeededLetterTime => ref lastNeededLetterTime;
    /// <summary>
    /// Returns the letter that ChooseLetter picks for the word, the flag and the time given here;
    /// the caller supplies the time.
    /// </summary>
    internal char Choose(string word, bool hasLetterOfWord, double currentTime) => ChooseLetter(word, hasLetterOfWord, currentTime);
}

internal sealed partial class AlleyObjects
{
    /// <summary>
    /// The array behind both _Single_Lane_Ladder and cnt_Single_Lane_Ladder of ObjectTemplates.
    /// </summary>
    internal ref SceneObject[] Ladders => ref ladders;
    internal ref SceneObject[] Boxes => ref boxes;
    internal ref SceneObject[] Planks => ref planks;
    internal ref SceneObject[] BambooPoles => ref bambooPoles;
    internal ref SceneObject[] Barrels => ref barrels;
}

internal sealed partial class Sites
{
    /// <summary>
    /// The list from which PlacedObjects counts the sites of a street, by comparing StreetIndex.
    /// </summary>
    internal ref List<StreetObject> All => ref allSites;
    internal ref SceneObject[] SceneObjects => ref models;
}

internal sealed partial class SpawnChances
{
    /// <summary>
    /// The chances are whole percentages, so write 25 and not 0.25.
    /// </summary>
    internal ref int Obstacle => ref obstaclePercent;
    internal ref int Attacker => ref attackerPercent;
    internal ref int PowerUp => ref powerUpPercent;
    internal ref int Coin => ref coinPercent;
    internal ref int Item => ref itemPercent;
    internal ref int SiteStreet => ref siteStreetPercent;
    internal ref int[] SitePercents => ref sitePercents;
    /// <summary>
    /// A factor and not a percentage, and a float, unlike the two power-up factors below.
    /// </summary>
    internal ref float ThrowableWeightFactor => ref throwableWeightFactor;
    internal ref int HelpfulPowerUpFactor => ref helpfulPowerUpFactor;
    internal ref int HarmfulPowerUpFactor => ref harmfulPowerUpFactor;
    /// <summary>
    /// The fixed minimum of the gap, while RandomGap is the upper limit of its random part.
    /// </summary>
    internal ref float ItemGap => ref minItemGap;
    internal ref float RandomGap => ref maxRandomGap;
    internal ref double LastObstacleIncreaseTime => ref lastObstacleIncreaseTime;
}

internal sealed partial class RequestedThrowables
{
    internal ref int BallKindIndex => ref ballKind;
    internal ref int BottleKindIndex => ref bottleKind;
    /// <summary>
    /// A separate flag from BallKindIndex, so setting a kind here doesn't by itself restrict the
    /// balls. The same applies to bottles.
    /// </summary>
    internal ref bool IsBallRestricted => ref hasOnlyRequestedBalls;
    internal ref bool IsBottleRestricted => ref hasOnlyRequestedBottles;
}

internal sealed partial class ObjectsAhead
{
    internal ref int StreetIndex => ref streetIndex;
    internal ref List<StreetObject> Objects => ref streetObjects;
    internal ref int BallIndex => ref ballIndex;
    internal ref int BottleIndex => ref bottleIndex;
    internal ref float BallDistance => ref distanceToBall;
    internal ref float BottleDistance => ref distanceToBottle;
    /// <summary>
    /// Read from the last counted obstacle at every call, so it follows that obstacle and can't be
    /// set here.
    /// </summary>
    internal float LastCountedDistance => lastCountedObstacle.Distance;
}

internal sealed partial class ShownObstacles
{
    internal ref List<SceneObject> Objects => ref sceneObjects;
    /// <summary>
    /// Returns the pool's own array, or an empty one for an id without a pool. ObjectTemplates
    /// relies on this when it asks for copies by fixed ids.
    /// </summary>
    internal SceneObject[] GetCopies(int objectId) => obstaclePools.GetValueOrDefault(objectId) ?? [];
}
