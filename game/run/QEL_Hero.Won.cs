using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// What happens after the player has won a mission.
public sealed partial class QEL_Hero
{
    /// <summary>Whether a mission is won but not counted yet, because the hero is still cheering.</summary>
    private bool IsWinUncounted => !Racing && !IsResultShown
        && (Phase == RunPhase.Won || Phase == RunPhase.Caught && (IsOnMission(MissionTypes.MT_Catching) || InLesson));

    private void finishMission()
    {
        if (Racing) endRace(nScore_Current, failed: false);
        else if (IsFinalAnimationOver && !IsResultShown)
        {
            BodyAnimator.Play("Idle");
            State = Human_Anim_Idle;
            closeRun();
            showMissionResult();
        }
    }

    private void showMissionResult()
    {
        ScoreCalc_Missions();
        QEL_GameView.setScreenMode(Screen_MissionCompleted);
    }
}
