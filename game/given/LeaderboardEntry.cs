namespace Game;

public partial class LeaderboardEntry
{
    // ---- social/boards/GamesService.Scores.cs

    public ref int userRank => ref Rank;
    public ref string userID => ref Id;
    public ref string userName => ref Name;
    public ref long userScore => ref Score;
}
