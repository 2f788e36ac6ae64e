namespace Game;

public partial class QEL_MP_LeaderUserData
{
    // ---- social/boards/QEL_LeaderboardAchievements.Scores.cs

    public ref int userRank => ref Rank;
    public ref string userID => ref Id;
    public ref string userName => ref Name;
    public ref long userScore => ref Score;
}
