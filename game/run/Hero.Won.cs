using static Game.CharacterAnimation;
using static Game.GameScreen;

namespace Game;

// What happens after the player has won a mission.
public sealed partial class Hero
{
    /// <summary>Whether a won mission still has to be saved, because the hero is cheering.</summary>
    private bool IsWinUnsaved => !IsInRace && !IsResultShown
        && (Phase == RunPhase.Won || Phase == RunPhase.Caught && (IsMissionOfType(MissionType.Catch) || IsInLesson));

    private void FinishMission()
    {
        if (IsInRace) RaceRun.End(RunScore.Points, hasFailed: false);
        else if (IsFinalAnimationOver && !IsResultShown)
        {
            BodyAnimator.Play("Idle");
            AnimationState = Idle;
            ClearStreetsAfterRun();
            ShowMissionResult();
        }
    }

    internal void ShowMissionResult()
    {
        RunScore.SaveWonMission();
        GameView.ChangeScreen(MissionWon);
    }
}
