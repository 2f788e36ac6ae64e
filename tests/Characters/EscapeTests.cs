using Game;

namespace Tests.Characters;

/// <summary>Which way a robber takes. Exits are "street:degrees away from the hero", straight on, left and right.</summary>
public sealed class EscapeTests
{
    private static Escape At(string exits, string draws, int street = 1, int from = 2)
    {
        var left = new Queue<int>(draws.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse));
        Exit[] ways = [.. exits.Split(' ').Select(static way => way == "-" ? Exit.None : new(int.Parse(way.Split(':')[0]), float.Parse(way.Split(':')[1])))];
        return new(street, from, ways[0], ways[1], ways[2], (_, _) => left.Dequeue());
    }

    [Theory]
    [InlineData("5:90 6:170 7:20", 100, "100", 1)]
    [InlineData("5:90 6:170 7:20", 40, "41", 2)]       // a dull moment: into the hero's arms
    [InlineData("5:90 6:170 7:20", 0, "0", 1)]         // even the dullest has a bright one
    [InlineData("5:90 6:90 7:20", 100, "0", 1)]
    [InlineData("5:90 - 7:20", 100, "0", 0)]
    [InlineData("5:90 9:170 7:20", 100, "0 1 2", 2)]   // never the hero's street ...
    [InlineData("- 9:170 -", 100, "0 0 2 1 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2", 1)] // ... but for want of another
    public void He_runs_where_the_hero_is_not(string exits, int intelligence, string draws, int side) =>
        Assert.Equal(side, At(exits, draws).ByWits(intelligence, heroStreet: 9));

    [Theory]
    [InlineData("5:0 6:0 -", "2 2 1", 1, 2, false, 1)]
    [InlineData("5:0 6:0 7:0", "1", 33, 2, true, 0)]   // two turns to the same side are enough
    [InlineData("17:0 - 11:0", "0", 10, 11, false, 2)]
    [InlineData("- 10:0 17:0", "2", 11, 10, false, 1)]
    [InlineData("1:0 7:0 -", "0", 0, 7, false, 0)]     // the better way is not there at this end
    public void With_the_hero_behind_him_he_takes_any_side(string exits, string draws, int street, int from, bool straightOn, int side) =>
        Assert.Equal(side, At(exits, draws, street, from).AtRandom(straightOn));

    [Theory]
    [InlineData("5:0 9:0 7:0", 1)]
    [InlineData("5:60 6:20 7:20", 2)]
    [InlineData("- - -", 0)]
    public void A_hunter_takes_the_heros_street_or_the_way_towards_him(string exits, int side) =>
        Assert.Equal(side, At(exits, "").Hunting(heroStreet: 9));
}
