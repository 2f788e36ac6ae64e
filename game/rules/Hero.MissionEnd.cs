using System.Numerics;
using Engine;
using static Game.MissionType;

namespace Game;

// Checks in each frame whether a mission is won or lost.
public sealed partial class Hero
{
    private const double TimeWarningSeconds = 3, MinSecondsToHeroine = 10;
    private const float DistanceWarningMeters = 30, MaxDistanceToHeroine = 1.5f, HeldItemScale = 25;
    private const float GateDistanceFromEnd = 1, MinDistanceToGate = 5, MinStreetLengthForGate = 10;

    private MissionProgress MissionProgress => new(
        DoneCount, PassedCount, AttemptCount, DoneCountsByKind, PassedCountsByKind,
        SecondsRun, HeroPath.DistanceRun * Constants.MetersPerUnit);

    /// <summary>
    /// Whether the player has made all hits that the mission asks for. The mission can't be lost any more, and ends when no ball or bottle is flying,
    /// because a flying one may hit too.
    /// </summary>
    internal bool HasHitEnough =>
        IsInMission && (CurrentMissionType == Challenge || IsInLesson && LevelIndex is Lesson.ThrowIndex or Lesson.KickIndex)
            && DoneCount >= Mission.Target;

    private void CheckMissionEnd()
    {
        if (!IsLostByRules) CheckMissionLoss();
        if (IsRunOver) return;

        bool isWon = CurrentMissionType switch
        {
            Word => TryFinishWordMission(),
            BringBack => TryFinishBringBackMission(),
            _ when HasHitEnough => !Kicks.IsKickedBallFlying && !Throws.IsThrownObjectFlying,
            Challenge => false,
            _ => MissionGoal.IsTargetReached(Mission, MissionProgress),
        };
        if (isWon) EndMissionWithWin();
    }

    /// <summary>Updates the hero's energy, and returns whether the word is complete.</summary>
    private bool TryFinishWordMission()
    {
        bool isComplete = Letters.Length > 0 && Array.TrueForAll(Letters, static letter => letter.IsFound);
        UpdateEnergy();
        return isComplete && !IsRunOver;
    }

    // ---- Missions in which the hero brings a lost item back

    /// <summary>Updates the item in the hero's hand, the small map and his energy, and returns whether he has brought the item back.</summary>
    private bool TryFinishBringBackMission()
    {
        if (IsCarryingBringBackItem && BringBackItem is { IsDestroyed: false } item)
        {
            item.Position = RightHand!.Position;
            item.Rotation = Model.Rotation;
            item.LocalScale = new(HeldItemScale);
        }
        bool isBroughtBack = Companion.Model is { } heroine && SecondsRun > MinSecondsToHeroine && TryReachHeroine(heroine);
        if (isBroughtBack) GameView.SetVisible(BringBackItem, false);
        UpdateBringBackDirection();
        UpdateEnergy();
        return isBroughtBack && !IsRunOver;
    }

    /// <summary>Shows the owner of the lost item when the hero brings it back. Returns whether he has reached her.</summary>
    private bool TryReachHeroine(SceneObject heroine)
    {
        int startStreetIndex = HeroPath.StartStreetIndex;
        bool isNearStart = StreetFiller.IsStreetNearHero(startStreetIndex);
        heroine.IsActive = IsCarryingBringBackItem && isNearStart;
        if (!heroine.IsActive) return false;
        heroine.LookAt(Model.Position with { Y = heroine.Position.Y });
        return Vector3.Distance(heroine.Position, Model.Position) < MaxDistanceToHeroine;
    }

    // ---- The mission is lost

    /// <summary>Updates the time that is left, and ends the run if the mission can't be won any more.</summary>
    private void CheckMissionLoss()
    {
        if (RobberCatch.IsInProgress || HasHitEnough) return;

        MissionProgress progress = MissionProgress;
        double timeLimitSeconds = CurrentMissionType == Word ? WordLimitSeconds : BringBackLimitSeconds;
        if (CurrentMissionType == Word) WordSecondsLeft = MissionGoal.GetSecondsLeft(timeLimitSeconds, progress);
        if (CurrentMissionType == BringBack) BringBackSecondsLeft = MissionGoal.GetSecondsLeft(timeLimitSeconds, progress);
        WarnNearMissionLimit(progress);
        bool hasLessonTimeLimit = IsInLesson && LevelIndex > Lesson.ChaseIndex; // the very first lesson has no time limit
        MissionLoss loss = MissionGoal.GetLoss(
            Mission, hasLessonTimeLimit, timeLimitSeconds, progress, MissableItemFraction, MissableObstacleFraction);
        switch (loss)
        {
            case MissionLoss.AtGate:
                LoseAtNextGate();
                break;
            case MissionLoss.TimeUp:
                LoseRunWithMessage(Constants.TimeUp);
                break;
            case MissionLoss.TooFar:
                LoseRunWithMessage(Constants.RobberEscaped);
                break;
        }
    }

    /// <summary>Shows a warning shortly before the time or distance limit of a catching mission.</summary>
    private void WarnNearMissionLimit(in MissionProgress progress)
    {
        if (CurrentMissionType != Catch || GameView.IsMissionLimitNear) return;
        bool isLimitNear = Mission.CatchingMode switch
        {
            CatchingMode.Time => progress.SecondsRun > Mission.Target - TimeWarningSeconds,
            CatchingMode.Distance => progress.MetersRun > Mission.Target - DistanceWarningMeters,
            _ => false,
        };
        if (!isLimitNear) return;
        GameView.IsMissionLimitNear = true;
        GameView.MissionLimitNearStartTime = GameTime;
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
            AnimationState = CharacterAnimation.Disappointed;
            BodyAnimator.Play("looser", 0, 0.3f);
        }
        PlaceShadows(); // the hero may have been sliding
        if (!IsInRace) GameView.IsLossReasonShown = true;
        if (HeroPath.EnergyLevel > 0) StreetFiller.RemoveObjects(includesAlley: true);
        Throws.DropHeldObject();
        EndPowerUps();
        GameView.SetVisible(GameView.LossReasonPanel, true);
        AlleyObjects.HideObjectsInHeroAlley();
    }

    // ---- The mission is won

    internal void EndMissionWithWin()
    {
        WinMission();
        AnimationState = CharacterAnimation.Cheering;
        RobberCatch.PlayCheerAnimation(holdsRobber: false);
        GameView.GestureHint.CancelRequest();
        StreetFiller.RemoveObjects(includesAlley: true);
        Protection.EndProtectedLook();
        GameView.SetVisible(HeroShadow, false);
    }

    // ---- The gate at which a lost mission ends

    /// <summary>Closes the street ahead of the hero with a gate. If there is no room for it, the next street gets the gate.</summary>
    private void CreateEndGate()
    {
        RunnerPath heroPath = HeroPath;
        int streetIndex = heroPath.CurrentStreetIndex;
        float streetLength = heroPath.StreetLengths[streetIndex], heroDistance = heroPath.DistanceOnStreet;
        if (IsInChase || CurrentMissionType == Catch) return;
        if (heroDistance < 0.5f || StreetFiller.NextStep != PlacementStep.EnterStreet || streetLength <= MinStreetLengthForGate) return;

        float gateDistance = heroPath.IsInAlley ? (int)(streetLength - 2) : streetLength - GateDistanceFromEnd;
        bool mayStandEarlier = !heroPath.IsInAlley && !IsInLesson;
        if (mayStandEarlier) gateDistance = Math.Min(gateDistance, Math.Max(Constants.EndGateDistance, heroDistance + MinDistanceToGate));
        if (gateDistance < heroDistance + MinDistanceToGate) return;

        float gateOffset = heroPath.IsInAlley ? 0.35f : 0.4f;
        Vector3 gatePosition = FindPositionOnStreet(gateDistance), positionBeforeGate = FindPositionOnStreet(gateDistance - 0.5f);
        if (heroPath.IsInAlley) AlleyEndGate = CreateGate(ObjectTemplates.AlleyGate, gatePosition, positionBeforeGate);
        else EndGate = CreateGate(ObjectTemplates.Gate, gatePosition, positionBeforeGate);

        Vector3 FindPositionOnStreet(float distance) =>
            heroPath.IsReversed ? heroPath.GetStreetPosition(streetIndex, streetLength - distance, -gateOffset)
                : heroPath.GetStreetPosition(streetIndex, distance, gateOffset);
    }

    public SceneObject? EndGate, AlleyEndGate;

    /// <summary>Closes the gate ahead of the hero when he is near. Creates it if necessary.</summary>
    internal void CloseGateAtMissionEnd()
    {
        if ((HeroPath.IsInAlley ? AlleyEndGate : EndGate) is not { IsDestroyed: false } gate)
        {
            CreateEndGate();
            return;
        }
        if (Vector3.Distance(gate.Position, Model.Position) <= 3.5f) CloseGate(gate);
    }

    /// <summary>Closes a gate if it is open.</summary>
    internal void CloseGate(SceneObject gate)
    {
        // "close" in AutoPlayClipName marks a closed gate.
        if (gate.FindInChildren<ClipPlayer>() is not { AutoPlayClipName: "" } gateClip) return;
        gateClip.Play();
        gateClip.AutoPlayClipName = "close";
        PlaySound(SoundEffect.GateClose);
    }
}
