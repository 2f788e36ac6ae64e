using System.Numerics;
using Engine;
using static Game.CharacterAnimation;
using static Game.GameScreen;

namespace Game;

/// <summary>
/// What happens after the end of a run: the hero slows down, and the result is saved and shown. A lost run can continue if the player revives the
/// hero.
/// </summary>
internal sealed class RunEnd(Hero hero)
{
    private const float ReferenceFrameSeconds = 1 / 60f;

    private static GameScreen CurrentScreen => GameView.CurrentScreen;

    public bool IsFinalAnimationOver => hero.AnimationControl.FinalAnimation == FinalAnimationState.HeroFinished;

    /// <summary>Updates the run for one frame after its end.</summary>
    public void Update()
    {
        if (CurrentScreen == InRun) GameView.ChangeScreen(None);
        if (hero.FlyingCoins.IsAnyFlying && !hero.CurrentRun.HasContinuedAfterCatch) hero.FlyingCoins.MoveCoinsToHand();
        SlowDown();

        switch (hero.Phase)
        {
            case RunPhase.Caught or RunPhase.BagComesBack: hero.RobberCatch.Update(); break;
            case RunPhase.Won: FinishMission(); break;
            default: UpdateLoss(); break;
        }
    }

    // ---- The hero slows down while he cheers or gives up

    public void SlowDown()
    {
        bool isCheering = hero.BodyAnimator.IsInState("MissionSuccess");
        if (!isCheering && !hero.BodyAnimator.IsInState("looser")) return;
        if (isCheering && !IsResultShown) GameView.ResultFigures.ShowConfetti();

        float animationProgress = hero.BodyAnimator.StateProgress, speed = hero.HeroPath.Speed;
        float speedLoss = animationProgress * speed * (isCheering ? 0.05f : 0.08f) * Clock.DeltaTime / ReferenceFrameSeconds;
        hero.Speed.SlowDown(animationProgress >= 0.9f ? speed : speedLoss);
        ChooseTurnAfterRun();
        hero.Lanes.MoveTowardsNewLane();
        if (animationProgress > 0.2f) IncreaseCameraDistance(maxDistance: isCheering ? 1.5f : 1.2f);
        hero.Speed.UpdateAnimation();
        if (animationProgress < (isCheering ? 0.9f : 0.8f)) hero.Route.Move();
        hero.StreetModels.ShowSideStreets(hero.HeroPath.CurrentStreetIndex, hero.HeroPath.IsReversed);
        hero.Route.AllowTurnNearStreetEnd();
    }

    private void IncreaseCameraDistance(float maxDistance)
    {
        FollowCamera camera = hero.CameraControl.FollowCamera!;
        float distance = Math.Min(maxDistance, camera.FollowDistance + Clock.DeltaTime * 0.5f);
        camera.FollowDistance = Math.Max(camera.FollowDistance, distance);
    }

    // Turns the hero to the left or right if no street leads straight on.
    private void ChooseTurnAfterRun()
    {
        if (hero.Route.NextStreetIndices[Side.Straight] == -1)
        {
            if (hero.Route.NextStreetIndices[Side.Left] != -1) hero.RequestedAction.ChooseSide(Side.Left);
            else if (hero.Route.NextStreetIndices[Side.Right] != -1) hero.RequestedAction.ChooseSide(Side.Right);
        }
        bool turnsIntoAlley = hero.RequestedAction.IsSideSwipe && StreetMap.IsAlley(hero.Route.NextStreetIndices[hero.RequestedAction.Side]);
        if (turnsIntoAlley && hero.Lanes.LaneOffset is Lane.Left or Lane.Right) hero.Lanes.StartLaneChange(Lane.Middle);
    }

    /// <summary>Whether the result of a won mission is shown, or a screen that the player has opened from there.</summary>
    public static bool IsResultShown => CurrentScreen is Shop or Map or MissionWon;

    public void ClearStreets()
    {
        hero.PlayedLevels.OnRunFinished();
        hero.Sounds.StopHeartbeat();
        hero.StreetFiller.RemoveObjects();
    }

    // ---- Won missions

    /// <summary>Whether a won mission still has to be saved, because the hero is cheering.</summary>
    public bool IsWinUnsaved => !Hero.IsInRace && !IsResultShown
        && (hero.Phase == RunPhase.Won || hero.Phase == RunPhase.Caught && (hero.IsMissionOfType(MissionType.Catch) || hero.IsInLesson));

    private void FinishMission()
    {
        if (Hero.IsInRace) hero.RaceRun.EndRun(hero.RunScore.Points, hasFailed: false);
        else if (IsFinalAnimationOver && !IsResultShown)
        {
            hero.BodyAnimator.Play("Idle");
            hero.Animate(Idle);
            ClearStreets();
            ShowMissionResult();
        }
    }

    public void ShowMissionResult()
    {
        hero.RunScore.SaveWonMission();
        GameView.ChangeScreen(MissionWon);
    }

    /// <summary>Ends the run with a win: the hero cheers.</summary>
    public void EndMissionWithWin()
    {
        hero.CurrentRun.WinMission();
        hero.Animate(Cheering);
        hero.RobberCatch.PlayCheerAnimation(holdsRobber: false);
        GameView.GestureHint.CancelRequest();
        hero.StreetFiller.RemoveObjects(includesAlley: true);
        hero.Protection.EndProtectedLook();
        hero.Shadows.SetHeroShadowVisible(false);
    }

    // ---- Lost runs

    /// <summary>
    /// Whether a lost run still has to be saved, because the hero is falling or can be revived. Lessons aren't saved, because they restart by
    /// themselves.
    /// </summary>
    public bool IsLossUnsaved =>
        hero.Phase == RunPhase.Lost && !Hero.IsInRace && !hero.CurrentRunKind.IsTutorial && (CurrentScreen is InRun or None || IsReviveOffered);

    private static bool IsReviveOffered => GameView.CurrentScreenProperties.OffersReviveForKey;

    private void UpdateLoss()
    {
        if (hero.CurrentRunKind.IsTutorial) Crossfade.MayBeginAnyTime = true; // a lesson restarts without another screen in between
        if (hero.AnimationState == FallingIntoPit && !hero.Continuation.IsReviving) SinkIntoPit();
        // The hero's last animation can end after the result is shown. Don't offer a revive then.
        bool isResultPending = CurrentScreen is None or InLesson;
        if (isResultPending && !hero.CurrentRun.IsRobberCaught && IsFinalAnimationOver && !IsLossReasonShown && !hero.Continuation.IsReviving) OfferRevive();
        else if (hero.Continuation.IsReviving) return;
        else if (CurrentScreen == Revive && IsFinalAnimationOver
            && Hero.GameTime - hero.Continuation.ReviveTimerStartTime > RunContinuation.ReviveProtectionSeconds)
            EndWithoutRevive();
        else if (hero.CurrentRun.IsLossFinal) ShowLossResult();
    }

    private void SinkIntoPit()
    {
        hero.Model.LocalScale = RunnerPath.ShrinkTowards(hero.Model.LocalScale, new(Constants.HeroMinimumScale), 0.5f);
        LowerIntoPit();
    }

    internal void LowerIntoPit()
    {
        Vector3 position = hero.Model.LocalPosition;
        hero.Model.LocalPosition = Vector3.Lerp(position, position with { Y = -0.5f }, Math.Clamp(Clock.DeltaTime, 0, 1));
    }

    private void OfferRevive()
    {
        if (hero.CurrentRunKind.IsTutorial)
        {
            SaveFailedAttempt();
            Crossfade.BeginFade();
            RunStarter.StartMission(hero.LevelIndex);
            hero.PlaySound(SoundEffect.PowerUp);
        }
        else if (!hero.CurrentRun.IsLostByRules && IsReviveWorthwhile)
        {
            GameView.ChangeScreen(Revive);
            hero.Continuation.OnReviveOffered();
        }
        else EndWithoutRevive();
        hero.FlyingCoins.Clear();
    }

    // Whether enough time is left after a revive. With a few seconds left, the player would waste a key.
    private bool IsReviveWorthwhile => Hero.IsInRace ? GameView.RaceManager.RaceSecondsLeft > 5 : hero.IsInChase || hero.CurrentMissionType switch
    {
        MissionType.Word => hero.WordMission.SecondsLeft > 2,
        MissionType.BringBack => hero.BringBackMission.SecondsLeft > 2,
        MissionType.Catch => hero.Mission.CatchingMode != CatchingMode.Time || hero.MissionRun.CatchSecondsLeft > 2,
        _ => true,
    };

    private void ShowLossResult()
    {
        hero.CurrentRun.MarkLossResultShown();
        if (Hero.IsInRace) hero.RaceRun.EndRun(hero.IsInChase ? hero.RunScore.Points : null, hasFailed: true);
        else
        {
            GameView.ReviveOfferDialog.Hide();
            bool hasCaughtNewRobber = hero.IsInChase && !hero.IsInDailyChallenge
                && hero.Robbers.Statistics.Take(hero.RobberIndex).Any(static robber => robber.CatchCount == 1);
            if (hasCaughtNewRobber && Web.IsConnected) GameView.Rating.AskAfterChase();
            SaveLoss();
            if (!hero.IsInMission)
            {
                hero.RunResultHandler?.Invoke(hero.RobberIndex, 0, hero.Records.ChaseHighScore, 0);
                Analytics.ReportChase(hero.RobberIndex);
            }
            GameView.ChangeScreen(GameOver);
        }
        ClearStreets();
        hero.Sounds.StopEnvironmentSound();
    }

    public void SaveLoss() => SaveData.GetInstance().SaveTogether(() =>
    {
        hero.RunScore.SaveScoreAndCoins();
        TakeLifeForLostRun();
        if (hero.IsInMission) SaveFailedAttempt();
    });

    /// <summary>Takes a life if the failed run costs one.</summary>
    public void TakeLifeForLostRun()
    {
        bool costsLife = hero.FailureCostsLifeNow; // read before the number of chases increases
        if (hero.IsInChase) hero.Records.CountChase();
        if (costsLife) Wallet.Remove(Currency.Life, 1);
    }

    // Counts the failed runs of a level, because a level that was never won becomes easier. Daily challenges aren't counted.
    private void SaveFailedAttempt()
    {
        if (!hero.IsInMapLevel || hero.Mission.StarCount != -1) return;
        hero.Mission.FailedRunCount++;
        hero.PlayedLevels.StoreAfterRun(hero.LevelIndex, hero.Mission);
    }

    /// <summary>Ends the run as lost, because no revive was offered or the time to accept it is over.</summary>
    public void EndWithoutRevive()
    {
        hero.CurrentRun.MakeLossFinal();
        if (GameView.CurrentRace.IsChase) GameView.CurrentRace.OnTimeUp();
    }

    // ---- Losses without a fall

    /// <summary>Why the hero lost the last run that ended without a fall, for example because the time was up.</summary>
    public string LossReason { get; private set; } = " Time's Up ";

    /// <summary>Whether the message with the reason is visible. Not used in races.</summary>
    public bool IsLossReasonShown { get; private set; }

    public void OnLossReasonClosed()
    {
        IsLossReasonShown = false;
        hero.CurrentRun.AcknowledgeLoss();
    }

    public void BeginRun()
    {
        if (Hero.IsInRace) IsLossReasonShown = false;
    }

    /// <summary>Ends the run without a fall, and shows a message with the reason.</summary>
    public void LoseRunWithMessage(string reason)
    {
        LossReason = reason;
        LoseRunWithoutFall();
    }

    /// <summary>Ends the run without a fall: the hero stops and looks sad.</summary>
    public void LoseRunWithoutFall()
    {
        hero.CurrentRun.LoseRun(forbidsRevive: true);
        if (!hero.CurrentRun.IsRobberCaught) // a hero who has just caught a robber doesn't look sad
        {
            hero.Animate(Disappointed);
            hero.BodyAnimator.Play("looser", 0, 0.3f);
        }
        hero.Shadows.PlaceUnderFeet(); // the hero may have been sliding
        if (!Hero.IsInRace) IsLossReasonShown = true;
        if (hero.Energy.Level > 0) hero.StreetFiller.RemoveObjects(includesAlley: true);
        hero.Throws.DropHeldObject();
        hero.EndPowerUps();
        GameView.LossReasonPanel.Show();
        hero.AlleyObjects.HideObjectsInHeroAlley();
    }
}
