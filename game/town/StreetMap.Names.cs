namespace Game;

// The names of streets that play a special part. Their indices are also the numbers in the names of the scene objects, for example Street_25.
public sealed partial class StreetMap
{
    /// <summary>The street with the clock tower, where the robbery takes place and each chase begins.</summary>
    public const int HomeStreetIndex = 25;

    /// <summary>The streets that lead from the home square to the west and to the east.</summary>
    internal const int WestOfHomeStreetIndex = 26, EastOfHomeStreetIndex = 27;

    /// <summary>The streets that lead straight on from the home street: first between blossoming trees, then past the market hall.</summary>
    internal const int BlossomStreetIndex = 23, MarketStreetIndex = 10;

    /// <summary>The curved market street that connects the two ends of the straight one.</summary>
    internal const int MarketBendIndex = 11;

    /// <summary>
    /// The street below rows of lanterns, after the market. It leads straight to the second gate of the alleys. The first lessons end there.
    /// </summary>
    internal const int LanternStreetIndex = 17;

    /// <summary>The stone bridge that leads straight to the first gate of the alleys.</summary>
    internal const int NorthBridgeIndex = 16;

    /// <summary>The long road round the east of the town.</summary>
    internal const int RingRoadIndex = 4;

    /// <summary>The curved street with a church, west of the home street.</summary>
    internal const int ChurchStreetIndex = 5;

    /// <summary>The curved street with a theatre. It begins at the southern end of the wooden bridge.</summary>
    internal const int TheatreStreetIndex = 7;

    /// <summary>The street of brick houses between the park and the first gate of the alleys.</summary>
    internal const int BrickStreetIndex = 15;

    /// <summary>Roads in the park: the avenue past the fountain, the one with cherry trees, and the low wooden bridge.</summary>
    internal const int ParkAvenueIndex = 29, CherryRoadIndex = 13, WoodenBridgeIndex = 22;

    /// <summary>The path on which the camera flies to the home square at the start of the game. No street leads to it.</summary>
    public const int IntroPathIndex = 28;

    /// <summary>Streets from the first index on are alleys with a single lane. From the second one on, they are vaults.</summary>
    internal const int FirstAlleyIndex = 30, FirstVaultIndex = 40;

    /// <summary>Whether a street is an alley. Alleys have one lane instead of three.</summary>
    internal static bool IsAlley(int streetIndex) => streetIndex >= FirstAlleyIndex;

    /// <summary>Whether a street is one of the two alleys that begin behind a gate.</summary>
    internal static bool IsAlleyBehindGate(int streetIndex) => streetIndex is FirstAlleyIndex or 33;

    /// <summary>Whether a street is one of the high stone bridges, where the wind blows.</summary>
    internal static bool IsStoneBridge(int streetIndex) => streetIndex is NorthBridgeIndex or 20 or 24;
}
