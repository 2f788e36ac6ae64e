using System.Numerics;
using Engine;
using static Game.CharacterAnimation;
using static Game.GameScreen;

namespace Game;

// Lost runs. The player can revive the hero with a key or by watching a video.
public sealed partial class Hero
{
    /// <summary>
    /// Whether a lost run still has to be saved, because the hero is falling or can be revived. Lessons aren't saved, because they restart by
    /// themselves.
    /// </summary>
    private bool IsLossUnsaved =>
        Phase == RunPhase.Lost && !IsInRace && !CurrentRunKind.IsTutorial && (CurrentScreen is InRun or None || IsReviveOffered);

    private static bool IsReviveOffered => GameView.CurrentScreenProperties.OffersReviveForKey;

    private void UpdateLoss()
    {
        if (CurrentRunKind.IsTutorial) Crossfade.ScreenMayChange = true; // a lesson restarts without another screen in between
        if (AnimationState == FallingIntoPit && !IsReviving) SinkIntoPit();
        // The hero's last animation can end after the result is shown. Don't offer a revive then.
        bool isResultPending = CurrentScreen is None or InLesson;
        if (isResultPending && !IsRobberCaught && IsFinalAnimationOver && !GameView.IsLossReasonShown && !IsReviving) OfferRevive();
        else if (IsReviving) return;
        else if (CurrentScreen == Revive && IsFinalAnimationOver
            && GameTime - ReviveTimerStartTime > ReviveTimerSeconds)
            GameView.EndRunWithoutRevive();
        else if (IsLossFinal) ShowLossResult();
    }

    private void SinkIntoPit()
    {
        Model.LocalScale = RunnerPath.ShrinkTowards(Model.LocalScale, new(Constants.HeroMinimumScale), 0.5f);
        LowerIntoPit();
    }

    private void LowerIntoPit()
    {
        Vector3 position = Model.LocalPosition;
        Model.LocalPosition = Vector3.Lerp(position, position with { Y = -0.5f }, Math.Clamp(Clock.DeltaTime, 0, 1));
    }

    private void OfferRevive()
    {
        if (CurrentRunKind.IsTutorial)
        {
            SaveFailedAttempt();
            Crossfade.BeginFade();
            RunStarter.StartMission(LevelIndex);
            PlaySound(SoundEffect.PowerUp);
        }
        else if (!IsLostByRules && IsReviveWorthwhile)
        {
            GameView.ChangeScreen(Revive);
            ReviveTimerStartTime = ReviveOfferStartTime = GameTime;
            GameView.SecondsSinceReviveOffer = 0;
        }
        else GameView.EndRunWithoutRevive();
        FlyingCoins.Clear();
    }

    // Whether enough time is left after a revive. With a few seconds left, the player would waste a key.
    private bool IsReviveWorthwhile => IsInRace ? GameView.Multiplayer.SecondsLeft > 5 : IsInChase || CurrentMissionType switch
    {
        MissionType.Word => WordMission.SecondsLeft > 2,
        MissionType.BringBack => BringBackMission.SecondsLeft > 2,
        MissionType.Catch => Mission.CatchingMode != CatchingMode.Time || MissionRun.CatchSecondsLeft > 2,
        _ => true,
    };

    private void ShowLossResult()
    {
        MarkLossResultShown();
        if (IsInRace) RaceRun.End(IsInChase ? RunScore.Points : null, hasFailed: true);
        else
        {
            GameView.SetVisible(GameView.ReviveDialog, false);
            bool hasCaughtNewRobber = IsInChase && !IsInDailyChallenge && Robbers.Statistics.Take(RobberIndex).Any(static robber => robber.CatchCount == 1);
            if (hasCaughtNewRobber && Web.IsConnected) GameView.Rating.AskAfterChase();
            SaveLoss();
            if (!IsInMission)
            {
                GameView.RunResultHandler?.Invoke(RobberIndex, 0, ChaseHighScore, 0);
                Analytics.ReportChase(RobberIndex);
            }
            GameView.ChangeScreen(GameOver);
        }
        ClearStreetsAfterRun();
        Sounds.StopEnvironmentSound();
    }

    private void SaveLoss() => SaveData.GetInstance().SaveTogether(() =>
    {
        RunScore.SaveScoreAndCoins();
        TakeLifeForLostRun();
        if (IsInMission) SaveFailedAttempt();
    });

    // Counts the failed runs of a level, because a level that was never won becomes easier. Daily challenges aren't counted.
    private void SaveFailedAttempt()
    {
        if (!IsInMapLevel || Mission.StarCount != -1) return;
        Mission.FailedRunCount++;
        PlayedLevels.StoreAfterRun(LevelIndex, Mission);
    }

    /// <summary>Ends the run without a fall, and shows a message with the reason.</summary>
    internal void LoseRunWithMessage(string reason)
    {
        GameView.LossReason = reason;
        LoseRunWithoutFall();
    }

    /// <summary>Ends the run without a fall: the hero stops and looks sad.</summary>
    internal void LoseRunWithoutFall()
    {
        LoseRun(forbidsRevive: true);
        if (!IsRobberCaught) // a hero who has just caught a robber doesn't look sad
        {
            AnimationState = Disappointed;
            BodyAnimator.Play("looser", 0, 0.3f);
        }
        Shadows.Place(); // the hero may have been sliding
        if (!IsInRace) GameView.IsLossReasonShown = true;
        if (HeroPath.EnergyLevel > 0) StreetFiller.RemoveObjects(includesAlley: true);
        Throws.DropHeldObject();
        EndPowerUps();
        GameView.SetVisible(GameView.LossReasonPanel, true);
        AlleyObjects.HideObjectsInHeroAlley();
    }
}
