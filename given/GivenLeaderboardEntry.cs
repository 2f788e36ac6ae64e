/*
 * Gives members of LeaderboardEntry second names that return references, so assignments change the
 * entry itself.
 */
namespace Game;

public static class GivenLeaderboardEntry
{
    extension(LeaderboardEntry entry)
    {
        // ---- screens/race/RaceLeaderboard.cs

        public ref int userRank => ref entry.Rank;
        public ref string userID => ref entry.Id;
        public ref string userName => ref entry.Name;
        public ref long userScore => ref entry.Score;
    }
}
