using Game;

namespace Tests.Race;

public sealed class RaceEndTests
{
    // "2:40!" is a racer with rank 2 and 40 points who has finished. The first racer is the player.
    private static RacerState[] ParseRacers(string description) => [.. description.Split(' ').Select(static (racer, i) =>
    {
        string[] fields = racer.TrimEnd('!').Split(':');
        return new RacerState(int.Parse(fields[0]), int.Parse(fields[1]), racer.EndsWith('!'), i == 0);
    })];

    [Theory]
    [InlineData("3:20! 1:50 2:40 4:10!", true)] // nobody can overtake the player any more
    [InlineData("3:20! 1:50 2:40 4:10", false)]
    [InlineData("3:20! 1:50 2:20 4:10!", false)] // a racer with equal points still runs
    [InlineData("4:10! 1:50 2:40 3:20", true)]
    [InlineData("1:50 2:40! 3:20!", false)] // the player still runs
    public void Rank_is_certain_when_nobody_behind_the_player_still_runs(string racers, bool certain) =>
        Assert.Equal(certain, RaceEnd.IsPlayerRankCertain(ParseRacers(racers)));

    // Each letter is one second. Situations: r = the player's rank can still change, c = it is certain, a = all racers have finished.
    // Actions: p = the player is paid, x = the race ends, b = both, - = nothing.
    [Theory]
    [InlineData("rrccccc", "----p--")]
    [InlineData("rraaaa", "----b-")]
    [InlineData("rccccaaaa", "---p---x-")]
    [InlineData("rcaaaaa", "--p-x--")] // all finish while the player waits: he is paid at once
    public void Player_is_paid_only_once(string situations, string expectedActions)
    {
        string actions = "", actionsInSecond = "";
        var raceEnd = new RaceEnd(payReward: () => actionsInSecond += 'p');
        raceEnd.EventHappened += endEvent => actionsInSecond += endEvent == RaceEndEvent.RaceEnded ? "x" : "";
        for (int second = 0; second < situations.Length; second++)
        {
            actionsInSecond = "";
            raceEnd.OnStandingsUpdated(ParseRacers(situations[second] switch { 'a' => "2:40! 1:50!", 'c' => "2:40! 1:50", _ => "1:50! 2:40" }), second);
            raceEnd.Update(second);
            actions += actionsInSecond switch { "" => "-", "px" => "b", _ => actionsInSecond };
        }
        Assert.Equal(expectedActions, actions);
    }
}
