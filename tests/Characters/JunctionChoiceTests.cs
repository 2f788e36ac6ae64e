using Game;
using static Game.Side;

namespace Tests.Characters;

/// <summary>
/// Checks which street a robber takes. The exits straight on, left and right are written
/// as "street:angle", where the angle is measured from the direction to the hero, or as "-" if there is no exit.
/// </summary>
public sealed class JunctionChoiceTests
{
    private static JunctionChoice CreateJunction(string exits, string randomNumbers, int streetIndex = 1, int previousStreetIndex = 2)
    {
        var remainingNumbers = new Queue<int>(randomNumbers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse));
        JunctionExit[] junctionExits = [.. exits.Split(' ')
            .Select(static exit => exit == "-" ? JunctionExit.None : new(int.Parse(exit.Split(':')[0]), float.Parse(exit.Split(':')[1])))];
        return new(streetIndex, previousStreetIndex, junctionExits[0], junctionExits[1], junctionExits[2], (_, _) => remainingNumbers.Dequeue());
    }

    [Theory]
    [InlineData("5:90 6:170 7:20", 100, "100", Left)]
    [InlineData("5:90 6:170 7:20", 40, "41", Right)] // a bad decision: towards the hero
    [InlineData("5:90 6:170 7:20", 0, "0", Left)] // even the least intelligent robber sometimes decides well
    [InlineData("5:90 6:90 7:20", 100, "0", Left)]
    [InlineData("5:90 - 7:20", 100, "0", Straight)]
    [InlineData("5:90 9:170 7:20", 100, "0 1 2", Right)] // never the hero's own street ...
    [InlineData("- 9:170 -", 100, "0 0 2 1 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2 0 1 2", Left)] // ... unless there is no other one
    public void Robber_runs_away_from_the_hero(string exits, int intelligence, string randomNumbers, Side expectedSide) =>
        Assert.Equal(expectedSide, CreateJunction(exits, randomNumbers).ChooseSideByIntelligence(intelligence, heroStreetIndex: 9));

    [Theory]
    [InlineData("5:0 6:0 -", "2 2 1", 1, 2, false, Left)]
    [InlineData("5:0 6:0 7:0", "1", 33, 2, true, Straight)] // straight on, after two turns to the same side in alleys
    [InlineData("17:0 - 11:0", "0", 10, 11, false, Right)]
    [InlineData("- 10:0 17:0", "2", 11, 10, false, Left)]
    [InlineData("1:0 7:0 -", "0", 0, 7, false, Straight)] // the better street doesn't exist at this end
    public void Robber_closely_followed_by_the_hero_takes_a_random_street(
        string exits, string randomNumbers, int streetIndex, int previousStreetIndex, bool continuesStraight, Side expectedSide) =>
        Assert.Equal(expectedSide, CreateJunction(exits, randomNumbers, streetIndex, previousStreetIndex).ChooseSideWhileFollowed(continuesStraight));

    [Theory]
    [InlineData("5:0 9:0 7:0", Left)]
    [InlineData("5:60 6:20 7:20", Right)]
    [InlineData("- - -", Straight)]
    public void Attacker_takes_the_heros_street_or_the_one_towards_him(string exits, Side expectedSide) =>
        Assert.Equal(expectedSide, CreateJunction(exits, "").FindSideTowardsHero(heroStreetIndex: 9));
}
