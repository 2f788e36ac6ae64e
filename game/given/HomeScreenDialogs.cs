using Engine;

namespace Game;

// The members to which the given members of HomeScreen forward.
public partial class HomeScreenDialogs
{
    internal ref SceneObject LeaderBoardAnimOBJ => ref leaderboardDialog;
    internal ref SceneObject LeaderBoardTint => ref backdrop;
    internal ref SceneObject UpdateAlert => ref newVersionDialog;
    internal ref SceneObject ExitAlert => ref quitDialog;
    internal ref SceneObject ChaseUnlockedAlert => ref chaseUnlockedDialog;
    internal ref SceneObject Go_MultiPlayerUnlocked => ref racesUnlockedDialog;
    internal ref SceneObject Go_DailyChallengeUnlocked => ref challengesUnlockedDialog;
    internal void CloseExitAlert() => HideQuitDialog();
    internal void ForceCloseLeaderBoard() => HideLeaderboardDialog();
}
