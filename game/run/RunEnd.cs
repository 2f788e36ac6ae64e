using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>
/// What happens after the end of a run: the hero slows down, and the result is saved and shown. A lost run can continue if the player revives the
/// hero.
/// </summary>
internal sealed class RunEnd(Run run)
{
    // ---- The last animation of the run

    /// <summary>Progress of the last animation of the run. The result is shown only when this animation has ended.</summary>
    public FinalAnimationState FinalAnimation { get; private set; }

    public bool IsFinalHeroAnimationOver => FinalAnimation == FinalAnimationState.HeroFinished;

    public void SetFinalAnimationPending() => FinalAnimation = FinalAnimationState.Pending;
    public void MarkFinalAnimationEnded() => FinalAnimation = FinalAnimationState.HeroFinished;
    public void OnHeroCheering() => FinalAnimation = FinalAnimationState.HeroCheering;
    public void OnRobberOnKnees() => FinalAnimation = FinalAnimationState.RobberFinished;

    // ---- One frame

    /// <summary>Updates the run for one frame after its end.</summary>
    public void Update()
    {
        if (run.AttractedCoins.IsAnyFlying && run.Phase != RunPhase.BagComesBack) run.AttractedCoins.MoveCoinsToHand();
        SlowHeroDown();

        switch (run.Phase)
        {
            case RunPhase.Caught or RunPhase.BagComesBack: run.RobberCatch.Update(); break;
            case RunPhase.Won: FinishWonMission(); break;
            default: UpdateLostRun(); break;
        }
    }

    // ---- The hero slows down while he cheers or gives up

    public void SlowHeroDown()
    {
        bool isCheering = run.Hero.Animator.IsInState("MissionSuccess");
        if (!isCheering && !run.Hero.Animator.IsInState("looser")) return;

        float animationProgress = run.Hero.Animator.StateProgress, speed = run.Hero.Path.Speed;
        float speedLoss = animationProgress * speed * (isCheering ? 0.05f : 0.08f) * Clock.DeltaTime / Constants.ReferenceFrameSeconds;
        run.Speed.SlowDown(animationProgress >= 0.9f ? speed : speedLoss);
        TurnHeroAtDeadEnd();
        run.Lanes.MoveTowardsNewLane();
        if (animationProgress > 0.2f) IncreaseCameraDistanceBehindHero(maxDistanceBehindHero: isCheering ? 1.5f : 1.2f);
        run.Speed.UpdateStartAccelerationAndAnimation();
        if (animationProgress < (isCheering ? 0.9f : 0.8f)) run.Route.MoveHero();
        run.Town.StreetModels.ShowSideStreets(run.Hero.Path.CurrentStreetIndex, run.Hero.Path.IsStreetReversed);
        run.Route.AllowTurnNearStreetEnd();
    }

    private void IncreaseCameraDistanceBehindHero(float maxDistanceBehindHero)
    {
        FollowCamera camera = run.Town.CameraControl.FollowCamera!;
        float distance = Math.Min(maxDistanceBehindHero, camera.DistanceBehindHero + Clock.DeltaTime * 0.5f);
        camera.DistanceBehindHero = Math.Max(camera.DistanceBehindHero, distance);
    }

    // Turns the hero to the left or right if no street leads straight on.
    private void TurnHeroAtDeadEnd()
    {
        if (run.Route.GetNextStreetIndex(Side.Straight) == -1)
        {
            if (run.Route.GetNextStreetIndex(Side.Left) != -1) run.RequestedAction.SetSide(Side.Left);
            else if (run.Route.GetNextStreetIndex(Side.Right) != -1) run.RequestedAction.SetSide(Side.Right);
        }
        bool turnsIntoAlley = run.RequestedAction.IsSideSwipe && StreetMap.IsAlley(run.Route.GetNextStreetIndex(run.RequestedAction.Side));
        if (turnsIntoAlley && run.Lanes.LaneOffset is Lane.Left or Lane.Right) run.Lanes.StartLaneChange(Lane.Middle);
    }

    /// <summary>Marks the level as finished, and removes the objects of the run from the streets.</summary>
    public void CleanUpAfterRun()
    {
        run.Levels.PlayedLevels.OnRunFinished();
        run.Sounds.StopHeartbeat();
        run.StreetFiller.RemoveObjects();
    }

    // ---- Won missions

    /// <summary>Whether a won mission still has to be saved, because the hero is cheering.</summary>
    public bool IsWinUnsaved => !run.IsRace && !run.Score.IsWinSaved
        && (run.Phase == RunPhase.Won || run.Phase == RunPhase.Caught && (run.IsMissionOfType(MissionType.Catch) || run.IsLesson));

    /// <summary>Whether the hero is cheering about a won mission, and its result hasn't appeared yet.</summary>
    public bool IsHeroCheering => IsWinUnsaved && run.Hero.Animator.IsInState("MissionSuccess");

    private void FinishWonMission()
    {
        run.BringBackMission.MoveCheeringCompanion();
        if (run.IsRace) run.Report(RunEvent.RaceRunOver);
        else if (IsFinalHeroAnimationOver && !run.Score.IsWinSaved)
        {
            run.Hero.Animator.Play("Idle");
            run.Hero.Animate(Idle);
            CleanUpAfterRun();
            SaveAndShowMissionResult();
        }
    }

    public void SaveAndShowMissionResult()
    {
        run.Score.SaveWonMission();
        run.Report(RunEvent.WinSaved);
        run.Report(RunEvent.MissionWon);
    }

    /// <summary>Ends the run with a win: the hero cheers. When he has finished, <see cref="Update"/> saves the result and shows it.</summary>
    public void EndMissionWithWin()
    {
        run.EnterWonPhase();
        run.Hero.Animate(Cheering);
        run.RobberCatch.PlayCheerAnimation(holdsRobber: false);
        run.BringBackMission.StartCompanionCheer();
        run.Lessons.CancelGestureRequest();
        run.StreetFiller.RemoveObjects(includesHeroAlley: true);
        run.Protection.EndPaleLook();
        run.Hero.Shadows.SetHeroShadowVisible(false);
    }

    // ---- Lost runs

    /// <summary>
    /// Whether a lost run still has to be saved, because the hero is falling or can be revived. Lessons aren't saved, because they restart by
    /// themselves.
    /// </summary>
    public bool IsLossUnsaved =>
        run.Phase == RunPhase.Lost && !run.IsRace && !run.Kind.IsTutorial && run.LossStage is not (LossStage.Reviving or LossStage.ResultShown);

    private void UpdateLostRun()
    {
        if (run.Hero.AnimationState == FallingIntoPit) ShrinkAndLowerHeroIntoPit();
        switch (run.LossStage)
        {
            case LossStage.Initial when IsFinalHeroAnimationOver && AreStreetsVisible: OfferReviveOrEndRun(); break;
            case LossStage.ReviveOffered when run.Revive.SecondsSinceOffer > HeroRevive.OfferDurationSeconds: run.MakeLossFinal(); break;
            case LossStage.Final: ShowLossResult(); break;
        }
    }

    // Programs that use the old names (given/) can open a screen without pausing the run. A lost run then waits until the player returns.
    private bool AreStreetsVisible => run.Town.View is TownView.Run or TownView.Cutscene;

    private void ShrinkAndLowerHeroIntoPit()
    {
        run.Hero.Model.LocalScale = RunnerPath.ShrinkTowards(run.Hero.Model.LocalScale, new(Constants.HeroMinimumScale), 0.5f);
        LowerHeroIntoPit();
    }

    internal void LowerHeroIntoPit()
    {
        Vector3 position = run.Hero.Model.LocalPosition;
        run.Hero.Model.LocalPosition = Vector3.Lerp(position, position with { Y = -0.5f }, Math.Clamp(Clock.DeltaTime, 0, 1));
    }

    // Offers to revive the hero if that is possible. Lessons restart instead.
    private void OfferReviveOrEndRun()
    {
        run.AttractedCoins.Clear();
        if (run.Kind.IsTutorial)
        {
            CountAndSaveFailedAttempt();
            run.Sounds.Play(SoundEffect.PowerUp);
            run.Report(RunEvent.LessonFailed); // must be the last call, because the next run begins at once
        }
        else if (!run.IsGoalUnreachable && IsReviveWorthwhile) run.Revive.OfferRevive();
        else run.MakeLossFinal();
    }

    // Whether enough time is left after a revive. With a few seconds left, the player would waste a key.
    private bool IsReviveWorthwhile => run.IsRace ? run.CurrentRace.SecondsLeft > 5 : run.IsChase || run.MissionType switch
    {
        MissionType.Word => run.WordMission.SecondsLeft > 2,
        MissionType.BringBack => run.BringBackMission.SecondsLeft > 2,
        MissionType.Catch => run.Mission.CatchingMode != CatchingMode.Time || run.MissionProgress.SecondsLeftToCatchRobber > 2,
        _ => true,
    };

    private void ShowLossResult()
    {
        run.MarkLossResultShown();
        if (run.IsRace) run.Report(RunEvent.RaceRunOver);
        else
        {
            run.Report(RunEvent.LossFinal);
            if (run.IsChase) run.Profile.UnlockedFeatures.Chase.MarkAsUsed();
            SaveLoss();
            if (!run.IsMission)
            {
                RunResults.SaveStarsAndReportScore(run, 0, run.Profile.Records.ChaseHighScore);
                Analytics.ReportChase(run.RobberIndex);
            }
            run.Report(RunEvent.LossSaved);
        }
        CleanUpAfterRun();
        run.Sounds.StopEnvironmentSound();
    }

    public void SaveLoss() => SaveData.SaveTogether(() =>
    {
        run.Score.SaveScoreAndCoins();
        run.LifeLoss.TakeLifeForLostRun();
        if (run.IsMission) CountAndSaveFailedAttempt();
    });

    // Counts the failed runs of a level, because a level that was never won becomes easier. Daily challenges aren't counted.
    private void CountAndSaveFailedAttempt()
    {
        if (!run.IsMapLevel || run.Mission.StarCount != -1) return;
        run.Mission.FailedRunCount++;
        run.RemoteLevelAdjustment.RevertAdjustment(run.LevelIndex, run.Mission);
        run.Levels.PlayedLevels.Store(run.LevelIndex, run.Mission);
    }

    // ---- Losses without a fall

    /// <summary>Why the hero lost the run without a fall, or null if this hasn't happened.</summary>
    public LossReason? LossReason { get; private set; }

    /// <summary>Ends the run without a fall, and shows a message with the reason.</summary>
    public void LoseRunWithMessage(LossReason reason)
    {
        LossReason = reason;
        LoseRunWithoutFall();
    }

    /// <summary>Ends the run without a fall: the hero stops and looks sad.</summary>
    public void LoseRunWithoutFall()
    {
        run.EnterLostPhase(forbidsRevive: true);
        if (!run.IsRobberCaught) // a hero who has just caught a robber doesn't look sad
        {
            run.Hero.Animate(Disappointed);
            run.Hero.Animator.Play("looser", 0, 0.3f);
        }
        run.Hero.Shadows.PlaceShadowsUnderFeet(); // the hero may have been sliding
        if (!run.IsRace) run.EnterReasonShownStage();
        if (run.Energy.Level > 0) run.StreetFiller.RemoveObjects(includesHeroAlley: true);
        run.Throws.RemoveHeldObject();
        run.EndPowerUps();
        run.Report(RunEvent.LostWithoutFall);
        run.Town.AlleyObjects.HideObjectsInHeroAlley();
    }
}
