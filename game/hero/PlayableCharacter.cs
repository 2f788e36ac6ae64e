namespace Game;

/// <summary>A character with whom the player can play. <see cref="HeroProfile"/> contains the character's abilities.</summary>
/// <param name="ModelNumber">The number in the names of the character's files. The characters that the player owns are stored in this order.</param>
/// <param name="Price">
/// The normal price in coins. If you change it, also adapt the special offer for the character in `server/settings/WeeklyOffers.cs`.
/// </param>
/// <param name="NameKey">The key of the name in the translations, or null for the first character, who has the name of the player.</param>
internal sealed record PlayableCharacter(int ModelNumber, int Price, string? NameKey, bool IsFemale = false)
{
    /// <summary>
    /// All characters. They are sorted by their prices, the cheapest first. This is also the order of the character menu and of the table of abilities.
    /// </summary>
    public static readonly PlayableCharacter[] All =
    [
        new(0, 0, null),
        new(6, 20_000, "SwiftSuzy", IsFemale: true),
        new(11, 30_000, "bigBob"),
        new(1, 50_000, "SuperAgile", IsFemale: true),
        new(5, 75_000, "Mercurial", IsFemale: true),
        new(2, 100_000, "MoreStamina"),
        new(7, 100_000, "Gifted", IsFemale: true),
        new(10, 150_000, "ThiefBuster"),
        new(12, 200_000, "Classic"),
        new(8, 250_000, "Athletic"),
        new(9, 500_000, "RoboChaser"),
        new(3, 1_000_000, "Champion"),
        new(4, 2_000_000, "SpecialOne"),
    ];

    public static readonly int[] PricesByModelNumber =
        [.. All.OrderBy(static character => character.ModelNumber).Select(static character => character.Price)];

    /// <summary>Returns the index in the character menu, or −1 if there is no such character.</summary>
    public static int GetIndex(int modelNumber) => Array.FindIndex(All, character => character.ModelNumber == modelNumber);
}
