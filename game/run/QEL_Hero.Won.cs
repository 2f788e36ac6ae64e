using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// What happens after the player has won a mission.
public sealed partial class QEL_Hero
{
    /// <summary>Whether a won mission still has to be saved, because the hero is cheering.</summary>
    private bool IsWinUnsaved => !IsInRace && !IsResultShown
        && (Phase == RunPhase.Won || Phase == RunPhase.Caught && (IsMissionOfType(MissionTypes.MT_Catching) || IsInLesson));

    private void FinishMission()
    {
        if (IsInRace) EndRaceRun(nScore_Current, hasFailed: false);
        else if (IsFinalAnimationOver && !IsResultShown)
        {
            BodyAnimator.Play("Idle");
            AnimationState = Human_Anim_Idle;
            ClearStreetsAfterRun();
            ShowMissionResult();
        }
    }

    private void ShowMissionResult()
    {
        ScoreCalc_Missions();
        QEL_GameView.setScreenMode(Screen_MissionCompleted);
    }
}
