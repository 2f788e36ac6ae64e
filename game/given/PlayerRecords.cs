namespace Game;

// The state to which the given members of the hero forward.
internal sealed partial class PlayerRecords
{
    internal ref int ChaseHighScoreState => ref chaseHighScore;
    internal ref int TotalChaseScoreState => ref totalChaseScore;
    internal ref int TotalMissionScoreState => ref totalMissionScore;
    internal ref int KickHitCountState => ref kickHitCount;
    internal ref int ThrowHitCountState => ref throwHitCount;
    internal ref int ChaseCountState => ref chaseCount;
}
