namespace Game;

/// <summary>Returns a random whole number that is at least <c>min</c> and less than <c>limit</c>.</summary>
public delegate int RandomInRange(int min, int limit);

/// <summary>
/// Random number functions, one for each purpose. Code that needs random numbers receives one of these functions as a parameter, so that tests can
/// replace it. In a race, all racers must take the same numbers in the same order, otherwise they would see different objects.
/// </summary>
internal static class RandomStreams
{
    public static readonly RandomInRange MainStream = static (min, limit) => Screens.RandomNumbers.Next(min, limit);

    /// <summary>Chooses where objects are placed. In a race, the numbers come from a copy of the main stream.</summary>
    public static readonly RandomInRange ObjectPlacement = static (min, limit) => Screens.RandomNumbers.NextForPlacement(min, limit);

    /// <summary>Chooses the street where a run starts, the daily challenges and their prizes, and the hero's turns after a catch.</summary>
    public static readonly RandomInRange StartStreetsAndChallenges = static (min, limit) =>
        Screens.RandomNumbers.Next(RaceStream.StartStreets, min, limit);

    /// <summary>Chooses obstacles, coins and items on the streets.</summary>
    public static readonly RandomInRange StreetObjects = static (min, limit) =>
        Screens.RandomNumbers.Next(RaceStream.StreetObjects, min, limit);

    public static readonly RandomInRange MissionLetters = static (min, limit) =>
        Screens.RandomNumbers.Next(RaceStream.Letters, min, limit);

    public static readonly RandomInRange PowerUps = static (min, limit) =>
        Screens.RandomNumbers.Next(RaceStream.PowerUps, min, limit);

    /// <summary>Decides whether an attacker appears, and which one.</summary>
    public static readonly RandomInRange AttackerChoice = static (min, limit) =>
        Screens.RandomNumbers.NextForAttackerChoice(min, limit);

    /// <summary>Chooses what an attacker does.</summary>
    public static readonly RandomInRange AttackerActions = static (min, limit) =>
        Screens.RandomNumbers.NextForAttackerActions(min, limit);

    /// <summary>Chooses the objects and people in the alleys.</summary>
    public static readonly RandomInRange AlleyObjects = static (min, limit) =>
        Screens.RandomNumbers.NextForAlleyObjects(min, limit);

    // The robber's streets and lanes. Each racer chases his own robber, so the racers may take different numbers here.

    public static readonly RandomInRange RobberDirections = static (min, limit) =>
        Screens.RandomNumbers.Next(RaceStream.RobberDirections, min, limit);

    public static readonly RandomInRange RobberLanes = static (min, limit) =>
        Screens.RandomNumbers.Next(RaceStream.RobberLanes, min, limit);

    /// <summary>
    /// Returns a random number from 0 to limit − 1 for the placement of objects, or −1 if the limit isn't positive. Small numbers are more likely.
    /// </summary>
    public static int NextSmallNumber(int limit)
    {
        if (limit <= 0) return -1;
        int random = ObjectPlacement(0, 999999);
        return (random % 89 + random % 9349 + random % 98179) % limit;
    }

    /// <summary>Returns a random float that is at least <c>min</c> and less than <c>limit</c>. Takes one number from the source.</summary>
    public static float NextFloat(this RandomInRange randomInRange, float min, float limit) =>
        min + (limit - min) * randomInRange(0, 1 << 24) / (1 << 24);
}
