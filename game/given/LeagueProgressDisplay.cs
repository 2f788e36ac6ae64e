using Engine;

namespace Game;

// The state to which the given members of RaceLobbyScreen forward.
internal sealed partial class LeagueProgressDisplay
{
    internal ref Text LeagueTitle => ref leagueTitleText;
    internal ref Text LevelText => ref levelText;
    internal ref Text CurrentPoints => ref currentPointsText;
    internal ref Text RequiredPoints => ref requiredPointsText;
    internal ref Text LeagueReward => ref leagueRewardText;
    internal ref Image LevelBar => ref levelBar;
    internal ref Image LeagueBar => ref leagueBar;

    internal ref bool HasAnimatedNewLevel => ref hasAnimatedNewLevel;
    internal ref bool IsLevelBarAnimating => ref isLevelBarAnimating;
    internal ref bool IsLevelNumberAnimating => ref isLevelNumberAnimating;
    internal ref bool IsLeagueBarAnimating => ref isLeagueBarAnimating;
    internal ref bool IsLeagueNameJumping => ref isLeagueNameJumping;
    internal ref float LevelBarTargetFill => ref levelBarTargetFill;
    internal ref float LevelBarElapsedSeconds => ref levelBarElapsedSeconds;
    internal ref float LevelNumberElapsedSeconds => ref levelNumberElapsedSeconds;
    internal ref float LeagueBarTargetFill => ref leagueBarTargetFill;
    internal ref float LeagueBarElapsedSeconds => ref leagueBarElapsedSeconds;
    internal ref float LeagueNameElapsedSeconds => ref leagueNameElapsedSeconds;
    internal ref float CoinFlightProgress => ref coinFlightProgress;
    internal ref int PointCounterTarget => ref pointCounterTarget;
    internal ref List<LeagueStepAnimation> LeagueSteps => ref leagueStepAnimations;

    internal void RestartLeagueBar() => StartLeagueBarAnimation();
    internal void ShowTexts() => UpdateTexts();
    internal void MoveLevelBar() => AnimateLevelBar();
    internal void MoveLevelNumber() => AnimateLevelNumber();
    internal void MoveLeagueBar() => AnimateLeagueBar();
    internal void MoveLeagueSteps() => AnimateLeagueSteps();
    internal void MoveLeagueName() => AnimateNextLeagueName();
    internal void MoveLeagueReward() => AnimateLeagueReward();
    internal void FinishCelebration() => EndCelebration();
}
