namespace Game;

/// <summary>
/// A racer's rank. The racer with the most points has rank 1 and wins the race. The rank is counted in three ways, which differ only if several racers have
/// the same score. These racers share the rewards for their ranks (<see cref="RaceReward"/>).
/// </summary>
/// <param name="RankWithTies">The displayed rank. Racers with equal scores have the same rank.</param>
/// <param name="PositionInList">
/// The position in the list during the race. Of racers with equal scores, the one who entered the room first comes first.
/// </param>
/// <param name="UniqueRank">
/// The position in the list on the result screen. Of racers with equal scores, the one who entered the room last comes first.
/// </param>
internal readonly record struct RacerRanks(int RankWithTies, int PositionInList, int UniqueRank)
{
    /// <summary>Returns the ranks of each racer. Expects the group with the lowest score first.</summary>
    public static RacerRanks[] CalculateForAllRacers(List<ScoreGroup> scoreGroups)
    {
        int racerCount = scoreGroups.Sum(static group => group.RacerIndices.Count), racersBelow = 0;
        var ranks = new RacerRanks[racerCount];
        foreach (ScoreGroup group in scoreGroups)
        {
            int racersAbove = racerCount - racersBelow - group.RacerIndices.Count;
            for (int indexInGroup = 0; indexInGroup < group.RacerIndices.Count; indexInGroup++)
                ranks[group.RacerIndices[indexInGroup]] = new(
                    RankWithTies: racersAbove + 1,
                    PositionInList: racersAbove + indexInGroup + 1,
                    UniqueRank: racerCount - racersBelow - indexInGroup);
            racersBelow += group.RacerIndices.Count;
        }
        return ranks;
    }
}

/// <summary>A group of racers with the same score.</summary>
/// <param name="Score">The score of the racers. If scores are divided into ranges, the lowest score of the range.</param>
/// <param name="RacerIndices">The indices of the racers in the list of all racers.</param>
internal sealed record ScoreGroup(int Score, List<int> RacerIndices)
{
    /// <summary>Groups the racers by score, the lowest score first.</summary>
    /// <param name="scores">The scores of all racers.</param>
    /// <param name="scoreRangeSize">The size of the score ranges whose racers form a group. With 0, only racers with equal scores do.</param>
    public static List<ScoreGroup> GroupRacersByScore(IReadOnlyList<int> scores, int scoreRangeSize = 0)
    {
        List<ScoreGroup> scoreGroups = [];
        for (int racerIndex = 0; racerIndex < scores.Count; racerIndex++)
        {
            int score = scoreRangeSize > 0 ? scores[racerIndex] / scoreRangeSize * scoreRangeSize : scores[racerIndex];
            int groupIndex = scoreGroups.FindIndex(group => group.Score >= score);
            if (groupIndex < 0) groupIndex = scoreGroups.Count;
            if (groupIndex == scoreGroups.Count || scoreGroups[groupIndex].Score != score) scoreGroups.Insert(groupIndex, new(score, []));
            scoreGroups[groupIndex].RacerIndices.Add(racerIndex);
        }
        return scoreGroups;
    }
}
