namespace Game;

/// <summary>Returns a random whole number that is at least <c>min</c> and less than <c>exclusiveMax</c>.</summary>
public delegate int RandomInRange(int min, int exclusiveMax);

/// <summary>
/// Random number functions, one for each purpose. Code that needs random numbers receives one of these functions as a parameter, so that tests can
/// replace it. In a race, all racers must take the same numbers in the same order, otherwise they would see different objects.
/// </summary>
internal static class RandomStreams
{
    public static readonly RandomInRange MainStream = static (min, exclusiveMax) => GameWorld.RandomNumbers.Next(min, exclusiveMax);

    /// <summary>Chooses where objects are placed. In a race, the numbers come from a copy of the main stream.</summary>
    public static readonly RandomInRange ObjectPlacement = static (min, exclusiveMax) => GameWorld.RandomNumbers.NextForObjectPlacement(min, exclusiveMax);

    /// <summary>Chooses the street where a run starts, the daily challenges and their prizes, and the hero's turns after a catch.</summary>
    public static readonly RandomInRange StartStreetsAndChallenges = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.Next(RaceRandomStream.StartStreets, min, exclusiveMax);

    /// <summary>Chooses obstacles, coins and items on the streets.</summary>
    public static readonly RandomInRange StreetObjects = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.Next(RaceRandomStream.StreetObjects, min, exclusiveMax);

    public static readonly RandomInRange MissionLetters = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.Next(RaceRandomStream.Letters, min, exclusiveMax);

    public static readonly RandomInRange PowerUps = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.Next(RaceRandomStream.PowerUps, min, exclusiveMax);

    /// <summary>Decides whether an attacker appears, and which one.</summary>
    public static readonly RandomInRange AttackerChoice = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.NextForAttackerChoice(min, exclusiveMax);

    /// <summary>Chooses what an attacker does.</summary>
    public static readonly RandomInRange AttackerActions = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.NextForAttackerActions(min, exclusiveMax);

    /// <summary>Chooses the objects and people in the alleys.</summary>
    public static readonly RandomInRange AlleyObjects = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.NextForAlleyObjects(min, exclusiveMax);

    // The robber's streets and lanes. Each racer chases his own robber, so the racers may take different numbers here.

    public static readonly RandomInRange RobberDirections = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.Next(RaceRandomStream.RobberDirections, min, exclusiveMax);

    public static readonly RandomInRange RobberLanes = static (min, exclusiveMax) =>
        GameWorld.RandomNumbers.Next(RaceRandomStream.RobberLanes, min, exclusiveMax);

    /// <summary>
    /// Returns a random number for the placement of objects, at least 0 and less than <c>exclusiveMax</c>, or −1 if that isn't positive. Small numbers
    /// are more likely.
    /// </summary>
    public static int NextFavoringSmallNumbers(int exclusiveMax)
    {
        if (exclusiveMax <= 0) return -1;
        int random = ObjectPlacement(0, 999999);
        return (random % 89 + random % 9349 + random % 98179) % exclusiveMax;
    }

    /// <summary>Returns a random float that is at least <c>min</c> and less than <c>exclusiveMax</c>. Takes one number from the source.</summary>
    public static float NextFloat(this RandomInRange randomInRange, float min, float exclusiveMax) =>
        min + (exclusiveMax - min) * randomInRange(0, 1 << 24) / (1 << 24);
}
