using static Game.CharacterAnimation;
using static Game.GameScreen;

namespace Game;

// Won missions: the end of the run, and what happens afterwards.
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

    /// <summary>Ends the run with a win: the hero cheers.</summary>
    internal void EndMissionWithWin()
    {
        WinMission();
        AnimationState = Cheering;
        RobberCatch.PlayCheerAnimation(holdsRobber: false);
        GameView.GestureHint.CancelRequest();
        StreetFiller.RemoveObjects(includesAlley: true);
        Protection.EndProtectedLook();
        Shadows.SetHeroShadowVisible(false);
    }
}
