using System.Numerics;
using Engine;
using static Game.CharacterAnimation;
using static Game.GameScreen;

namespace Game;

// What happens after a catch. A mission ends. In a chase, the robber throws the bag back, and another robber comes for it.
public sealed partial class Hero
{
    internal const float NextRobberHeadStartDistance = 4, CatchAnimationSeconds = 5;
    private const float BehindCameraDistance = 2.2f, SpeedLossPerSecond = 2.6f;

    /// <summary>How far ahead of the hero the bag lands. The next robber comes from behind and needs room to overtake the hero.</summary>
    private const float BagLandingDistance = 1.35f;

    internal static float CatchTime;

    /// <summary>Whether the caught robber has thrown the bag back, and nobody has picked it up yet.</summary>
    internal static bool IsBagThrownBack;

    /// <summary>Whether a catch in a chase still has to be saved.</summary>
    private bool IsCatchUnsaved => Phase == RunPhase.Caught && IsInChase && !IsInRace && CurrentScreen == None;

    private void UpdateCatch()
    {
        if (IsInRace && GameView.RaceData.IsTimeUp)
        {
            EndRaceRun(RunScore.Points, hasFailed: false);
            return;
        }
        if (HasContinuedAfterCatch)
        {
            if (AnimationControl.FinalAnimation == FinalAnimationState.RobberFinished) ThrowBagBack();
            else if (IsBagThrownBack && FlyingCoins.IsAnyFlying) MoveFlyingBag();
            return;
        }
        bool isCatchSaved = CurrentScreen == RobberCaught || IsLastRobberCaught; // after the last robber, the player can also be in the shop
        if (isCatchSaved) return;

        // If the robber isn't in front of the hero any more, the hero counts as arrived.
        float directionMatch = Vector3.Dot(Model.Forward, (Robber.Model!.Position - Model.Position).Normalized());
        bool hasReachedRobber = DistanceToRobber <= CatchAttemptDistance || directionMatch <= 0.35f
            || GameTime - CatchTime > CatchAnimationSeconds;
        if (IsFinalAnimationOver && hasReachedRobber) FinishCatchAnimation();
        else if (directionMatch > 0.15f) WalkToRobber();
    }

    private void WalkToRobber()
    {
        if (!HeroPath.IsInAlley) UpdateLane(0.5f);
        if (BodyAnimator.IsInState("MissionSuccess") || BodyAnimator.IsInState("looser")) return;
        SlowDownAfterRun(SpeedLossPerSecond * Clock.DeltaTime);
        Move();
    }

    private void FinishCatchAnimation()
    {
        Robber.AnimationState = Catch;
        AnimationState = Idle;
        if (IsInChase) FinishAndSaveCatch();
        else if ((CurrentMissionType == MissionType.Catch || IsInLesson) && !IsResultShown) CheerBeforeResult();
        else if (CurrentMissionType == MissionType.Challenge && IsLostByRules)
        {
            LoseMissionByCatch();
            StreetFiller.RemoveObjects(includesAlley: true);
        }
    }

    private void CheerBeforeResult()
    {
        if (BodyAnimator.IsInState("MissionSuccess"))
        {
            ClearStreetsAfterRun();
            ShowMissionResult();
            return;
        }
        AnimationState = Cheering;
        PlayCheerAnimation(holdsRobber: true);
        AnimationControl.OnHeroCheering();
    }

    /// <summary>Plays the animation in which the hero cheers about a won mission. If he holds a robber, he releases him first.</summary>
    internal void PlayCheerAnimation(bool holdsRobber)
    {
        BodyAnimator.SetSlotClip("won", holdsRobber ? "won_catch" : "success");
        if (!holdsRobber) BodyAnimator.SetParameter("FromRight", false);
        BodyAnimator.Play("MissionSuccess");
        TownSound.Instance?.PlayCheers();
    }

    private void FinishAndSaveCatch()
    {
        BodyAnimator.Play("Triumph");
        TownSound.Instance?.PlayCheers();
        SaveData.GetInstance().SaveTogether(SaveCatch);
    }

    // Saves coins, score and catch in one transaction, so that they stay consistent even if the game is killed.
    private void SaveCatch()
    {
        if (IsLastRobber)
        {
            MarkLastRobberCaught();
            if (RobberStatistics[RobberIndex].CatchCount == 1)
            {
                ReportScreen("EndlessRunFinished");
                if (IsOnline()) GameView.Rating.AskAfterChase();
            }
            RunScore.SaveScoreAndCoins(); // before the result, which shows the high score
            GameView.RunResultHandler?.Invoke(RobberIndex, 0, ChaseHighScore, 0);
        }
        GameView.ChangeScreen(IsLastRobberCaught ? GameOver : RobberCaught);
        Sounds.StopHeartbeat();
        if (!IsInRace)
        {
            RobberStatistics[RobberIndex].CatchCount++;
            SaveRobberStatistics();
            AchievementReporter.ReportProgress(AchievementType.RobbersCaught, RobberIndex + 1);
        }
    }

    // ---- The bag flies back, and the next robber picks it up

    private void ThrowBagBack()
    {
        RunnerPath heroPath = HeroPath;
        (int streetIndex, bool isReversed, int waypointIndex) = GetLastPassedWaypoint();
        int side = Side.Straight;
        while (side < Side.Right && heroPath.GetNextStreetIndex(streetIndex, isReversed, side) == -1) side++;

        float distanceAfterWaypoint = Vector3.Dot(CenterLinePoint - heroPath.GetWaypoint(streetIndex, waypointIndex), Direction);
        Vector3 highestPoint = FindPointOnStreet(BagLandingDistance / 2).Point;
        bagLaneOffset = GetBagLaneOffset();
        Vector3 landingPosition = FindPointOnStreet(BagLandingDistance).GetPositionInLane(bagLaneOffset) + 0.1f * WorldSpace.Up;

        FlyingCoins.ThrowBag(StolenBag.Model!, new(Robber.LeftHand!.Position, highestPoint + 0.85f * WorldSpace.Up, landingPosition, 0));
        Robber.AnimationState = Catch;
        AnimationControl.AwaitFinalAnimation();
        IsBagThrownBack = true;

        PointAhead FindPointOnStreet(float distanceAhead) =>
            heroPath.FindThrowTarget(streetIndex, waypointIndex, distanceAfterWaypoint + distanceAhead, isReversed, side);
    }

    // Returns the last waypoint that the hero has passed, but never the last one of a street.
    private (int StreetIndex, bool IsReversed, int WaypointIndex) GetLastPassedWaypoint()
    {
        RunnerPath heroPath = HeroPath;
        if (heroPath.IsInJunction)
        {
            int previousStreetIndex = heroPath.PreviousStreetIndex;
            bool wasReversed = heroPath.WasPreviousStreetReversed;
            return (previousStreetIndex, wasReversed, wasReversed ? 1 : heroPath.WaypointCounts[previousStreetIndex] - 2);
        }
        int streetIndex = heroPath.CurrentStreetIndex;
        if (heroPath.IsReversed) return (streetIndex, true, Math.Max(heroPath.WaypointNumber - 1, 1));
        return (streetIndex, false, Math.Min(heroPath.WaypointNumber, heroPath.WaypointCounts[streetIndex] - 2));
    }

    private void UpdateNextRobber()
    {
        Vector3 robberPosition = Robber.Model!.Position;
        bool isBehindHero = Vector3.Dot(initialDirectionFromNextRobber, (Model.Position - robberPosition).Normalized()) > 0;
        if (isBehindHero)
        {
            // Behind the camera, the robber runs four times as fast, so that the player doesn't have to wait for him.
            bool isBehindCamera = Vector3.Distance(Model.Position, robberPosition) > BehindCameraDistance;
            ChasedRobberPath.Speed = ChasedRobberPath.MaxSpeed * (isBehindCamera ? 4 : 1);
            return;
        }
        ChasedRobberPath.Speed = ChasedRobberPath.BaseSpeed;
        if (BodyAnimator.IsInState("Idle")) BodyAnimator.Play("Startled");

        if (IsBagThrownBack && StolenBag.Model is { } bag && Vector3.Distance(bag.Position, robberPosition) < 1
            && Robber.AnimationState != PickingUp)
        {
            Robber.AnimationState = PickingUp;
            Robber.RestartLaneChange(bagLaneOffset);
        }
        else if (Vector3.Distance(Model.Position, robberPosition) > NextRobberHeadStartDistance) ContinueChase();
    }

    private void ContinueChase()
    {
        StartChasingNextRobber();
        CatchState = CatchState.None;
        GameView.ChangeScreen(InRun);
        StartRunningAnimation();
    }
}
