using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>
/// The catch: the hero grabs the tired robber, both stop, and the hero cheers. Each run has its own instance. <see cref="BagReturn"/> continues a
/// chase afterwards.
/// </summary>
internal sealed class RobberCatch(Run run)
{
    /// <summary>
    /// The distance from which on the hero reaches for the robber, and the shorter distance from which on he can catch the robber. In scene units.
    /// </summary>
    internal const float MaxDistanceToReachForRobber = 0.75f, MaxDistanceToCatchRobber = 0.5f;

    /// <summary>The distance between the hero and the robber during the grab.</summary>
    internal const float RobberDistanceDuringGrab = 0.4f;

    internal const float CatchAnimationSeconds = 5;
    private const float HeroSpeedLossPerSecond = 2.6f;

    private float catchStartTime;
    private bool isCatchSaved; // whether the last catch of a chase is saved

    internal CatchState State { get; private set; }

    /// <summary>Whether a catch is in progress, from the grab until the chase continues. During a catch, the run can't be lost.</summary>
    internal bool IsInProgress => State == CatchState.GrabStarted || run.IsRobberCaught || run.Phase == RunPhase.NextRobber;

    private Robber Robber => run.Robber;
    private RunnerPath RobberPath => Robber.Path;
    private RunnerPath HeroPath => run.Hero.Path;

    private bool IsHeroOnRobbersStreet =>
        HeroPath.CurrentStreetIndex == RobberPath.CurrentStreetIndex && HeroPath.IsStreetReversed == RobberPath.IsStreetReversed
        && HeroPath.DistanceOnStreet != 0 && RobberPath.DistanceOnStreet != 0;

    /// <summary>Whether the hero leaps at the robber or walks behind him. During this time, the hero can't do anything else.</summary>
    internal bool IsGrabbing => run.Hero.AnimationState is Catch or Walking;

    /// <summary>Lets the hero grab the robber if he can. In lessons, that is easier.</summary>
    internal void TryGrabRobber()
    {
        if (run.IsLesson) GrabRobberIfNear();
        else GrabRobberIfTired();
    }

    /// <summary>Ends the catch, because the next robber is being chased.</summary>
    internal void EndCatch() => State = CatchState.None;

    // ---- The hero comes closer

    /// <summary>
    /// Lets the hero grab the robber when both run on the same street in the same direction, the robber is tired, and there is room.
    /// </summary>
    private void GrabRobberIfTired()
    {
        if (run.IsMissionOfType(MissionType.Challenge)) return;

        float distanceAlongStreet = RobberPath.DistanceOnStreet - HeroPath.DistanceOnStreet, straightLineDistance = Robber.DistanceToHero;
        if (State != CatchState.GrabStarted && !run.IsRobberCaught && IsHeroOnRobbersStreet && !IsGrabbing)
        {
            bool isNear = State == CatchState.InReach || Math.Min(distanceAlongStreet, straightLineDistance) < MaxDistanceToReachForRobber;
            State = isNear ? CatchState.InReach : CatchState.None;
            if (isNear) ReduceRobberEnergy(distanceAlongStreet, straightLineDistance);
        }
        if (!IsGrabbing && IsHeroAboutToOvertake(distanceAlongStreet, straightLineDistance)) Robber.Pace.SetSpeed(HeroPath.Speed + 0.8f);

        bool hasLostRobber = State != CatchState.None && straightLineDistance > 2 * MaxDistanceToReachForRobber;
        if (hasLostRobber) State = CatchState.None;
    }

    /// <summary>Whether the hero is so near that he might overtake the robber.</summary>
    private bool IsHeroAboutToOvertake(float distanceAlongStreet, float straightLineDistance) => IsHeroOnRobbersStreet && distanceAlongStreet < 0.2f
        || HeroPath.IsInJunction && straightLineDistance < (Robber.LaneOffset == run.Lanes.LaneOffset ? 0.25f : 0.35f);

    /// <summary>Reduces the robber's energy while the hero is near, and lets the hero grab the robber when little energy is left.</summary>
    /// <param name="distanceAlongStreet">The distance between the hero and the robber along the street.</param>
    /// <param name="straightLineDistance">The distance between the hero and the robber in a straight line.</param>
    private void ReduceRobberEnergy(float distanceAlongStreet, float straightLineDistance)
    {
        Robber.Pace.LoseDoubleEnergyThisFrame();

        const float MaxDistanceToGrab = MaxDistanceToCatchRobber;
        bool isStreetEmpty = run.ObjectsAhead.StreetObjects.Count == 0;
        if (distanceAlongStreet >= MaxDistanceToGrab && straightLineDistance >= MaxDistanceToGrab && !isStreetEmpty) return;
        AdaptRobberSpeedToHero();
        if (!Robber.Pace.IsExhausted) return;
        bool hasRoom = isStreetEmpty && HeroPath.DistanceOnStreet > 1.5f || HasRoomForCatch();
        if (!hasRoom) return;

        MoveHeroToRobbersLane();
        if (straightLineDistance > MaxDistanceToGrab) Robber.Pace.SetSpeed(0.75f * HeroPath.Speed);
        else GrabRobber();
    }

    // Brings the robber's speed nearer to the hero's speed. At 60 frames per second, the difference decreases by a tenth in each frame. At other frame
    // rates, it decreases equally fast.
    private void AdaptRobberSpeedToHero()
    {
        double remainingFraction = Math.Pow(0.9, Clock.DeltaTime / Constants.ReferenceFrameSeconds);
        Robber.Pace.SetSpeed((float)(1 - remainingFraction) * HeroPath.Speed + (float)remainingFraction * RobberPath.Speed);
    }

    private void GrabRobber()
    {
        StartGrab();
        run.Town.AlleyObjects.HideObjectsInHeroAlley();
        Robber.Pace.SetSpeed(0.85f * RobberPath.Speed);
        run.Protection.EndPaleLook();
        RemovePowerUpsForCatch();
    }

    private void StartGrab()
    {
        run.Throws.RemoveHeldObject(); // the catch takes both hands
        MoveHeroAndRobberToSameLane();
        run.Hero.Animate(Catch);
        run.Hero.Animator.SetParameter("FromRight", Robber.LaneOffset < 0);
        run.Hero.Animator.Play("GameOverHit", 1);
        State = CatchState.GrabStarted;
        run.EndGates.HideGate();
    }

    /// <summary>Moves the hero and the robber to the same lane offset. A robber between two lanes stays there.</summary>
    private void MoveHeroAndRobberToSameLane()
    {
        float robberLaneOffset = Robber.LaneOffset;
        Robber.PlaceInLane(robberLaneOffset);
        if (robberLaneOffset != run.Lanes.LaneOffset) run.Lanes.StartLaneChange(robberLaneOffset);
    }

    /// <summary>Adapts the robber's speed so that the hero never runs through him.</summary>
    internal void KeepRobberAhead()
    {
        const float MinSpeedDifference = -0.5f, MaxSpeedDifference = 0.8f, SpeedPerDistance = 4;
        float wantedDistance = State == CatchState.GrabStarted ? RobberDistanceDuringGrab : MaxDistanceToReachForRobber;
        float robberDistance = Vector3.Dot(Robber.Model!.Position - run.Hero.Model.Position, run.Hero.Model.Forward);
        float speedDifference = Math.Clamp(SpeedPerDistance * (wantedDistance - robberDistance), MinSpeedDifference, MaxSpeedDifference);
        Robber.Pace.SetSpeed(HeroPath.Speed + speedDifference);
    }

    /// <summary>Removes bombs and traps from the street, and power-ups that would hide the cheering hero's face.</summary>
    private void RemovePowerUpsForCatch()
    {
        const float maxStoppingDistance = 4;
        PlacedObjects placedObjects = run.PlacedObjects;
        placedObjects.PowerUps.RemoveAll(powerUp => powerUp.StreetIndex == HeroPath.CurrentStreetIndex
            && (PowerUp.FindById(powerUp.Id) is { MakesHeroFall: true } || HeroPath.GetDistanceAhead(powerUp) < maxStoppingDistance));
        run.Town.ShownPickups.ShowPowerUps(placedObjects.PowerUps);
    }

    /// <summary>
    /// Whether the hero has room to grab the robber here: no attacker is near, and <see cref="CatchSpace"/> finds no object in the way.
    /// </summary>
    private bool HasRoomForCatch()
    {
        return !IsAttackerNear && CatchSpace.HasSpaceForCatch(HeroPath.DistanceOnStreet, HeroPath.StreetLengths[HeroPath.CurrentStreetIndex],
            run.PlacedObjects.GetObjectsExceptCoins(HeroPath.CurrentStreetIndex)
                .Select(streetObject => (HeroPath.GetDistanceAhead(streetObject), streetObject.SizeAlongStreet, IsHarmless(streetObject))));

        static bool IsHarmless(StreetObject streetObject) => streetObject.Kind is StreetObjectKind.Ball
            or StreetObjectKind.Bottle or StreetObjectKind.PowerUp;
    }

    private bool IsAttackerNear =>
        run.Town.Attackers.Current is { Model: { IsDestroyed: false } model } attacker && attacker.AttackKind != AttackKind.SlideTackle
        && attacker.Path.CurrentStreetIndex == HeroPath.CurrentStreetIndex && Vector3.Distance(model.Position, run.Hero.Model.Position) < 8;

    /// <summary>Lets the hero catch the robber in a lesson as soon as he is close to him.</summary>
    private void GrabRobberIfNear()
    {
        if (!run.IsRobberCaught && State != CatchState.GrabStarted && !IsGrabbing && Robber.DistanceToHero < MaxDistanceToReachForRobber)
        {
            MoveHeroToRobbersLane();
            StartGrab();
        }
        if (run.LevelIndex != Lesson.CatchRobberLevelIndex) return;
        if (RobberPath.CurrentStreetIndex == StreetMap.CherryRoadIndex && Robber.LaneOffset != Lane.Middle)
            Robber.StartLaneChange(Lane.Middle);
        if (HeroPath.CurrentStreetIndex is not (StreetMap.ParkAvenueIndex or StreetMap.CherryRoadIndex)) run.Energy.IncreaseEnergyLossInLesson();
    }

    /// <summary>Moves the hero into the robber's lane, unless the hero or the robber is between two lanes.</summary>
    private void MoveHeroToRobbersLane()
    {
        Robber.PostponeNextLaneChange();
        float robberLaneOffset = Robber.LaneOffset;
        bool isAnyBetweenLanes = !Lane.IsExactlyInLane(robberLaneOffset) || !Lane.IsExactlyInLane(run.Lanes.LaneOffset);
        if (!isAnyBetweenLanes && robberLaneOffset != run.Lanes.LaneOffset) run.Lanes.StartLaneChange(robberLaneOffset);
    }

    // ---- The robber is caught

    /// <summary>Slows the hero and the robber down, because the hero has got hold of him. Called by the animation of the grab.</summary>
    internal void OnRobberGrabbed()
    {
        run.Hero.Animate(Walking);
        run.Speed.SetSpeed(2);
        Robber.Pace.SetSpeed(2.85f);
        run.Sounds.Play(SoundEffect.Slap, 0.1f);
        run.Sounds.Play("grip");
        OnRobberCaught();
    }

    internal void OnRobberCaught()
    {
        run.EnterCaughtPhase();
        isCatchSaved = false;
        run.Throws.RemoveHeldObject();
        // Hide the hero's round shadow, because the animation moves his body away from it. The shadow of the lying hero follows the body.
        run.Hero.Shadows.SetHeroShadowVisible(false);
        run.Report(RunEvent.RobberCaught);
        catchStartTime = run.TimeAsFloat;
        if (!HeroPath.IsInAlley) run.Lanes.StartLaneChange(Robber.LaneOffset == Lane.Middle ? Lane.Left : Lane.Middle);

        run.AttractedCoins.Clear();
        run.Speed.ResetChaseSpeedMultiplier();
        run.EndPowerUps();
    }

    /// <summary>Whether a catch in a chase still has to be saved.</summary>
    internal bool IsCatchUnsaved => run.Phase == RunPhase.Caught && run.IsChase && !run.IsRace && !isCatchSaved;

    /// <summary>Whether a chase waits until the player has seen the result of the catch. Races don't wait.</summary>
    internal bool IsWaitingForPlayer => run.Phase == RunPhase.Caught && isCatchSaved && !run.IsRace && !run.IsLastRobberCaught;

    internal void Update()
    {
        if (run.IsRace && run.CurrentRace.IsTimeUp)
        {
            run.Report(RunEvent.RaceRunOver);
            return;
        }
        if (run.Phase == RunPhase.BagComesBack)
        {
            run.BagReturn.Update();
            return;
        }
        if (isCatchSaved) return; // the player looks at the result

        // If the robber isn't in front of the hero any more, the hero counts as arrived.
        float directionMatch = Vector3.Dot(run.Hero.Model.Forward, (Robber.Model!.Position - run.Hero.Model.Position).Normalized());
        bool hasReachedRobber = Robber.DistanceToHero <= MaxDistanceToReachForRobber || directionMatch <= 0.35f
            || run.TimeAsFloat - catchStartTime > CatchAnimationSeconds;
        if (run.RunEnd.IsFinalHeroAnimationOver && hasReachedRobber) FinishCatchAnimation();
        else if (directionMatch > 0.15f) WalkToRobber();
    }

    private void WalkToRobber()
    {
        if (!HeroPath.IsInAlley) run.Lanes.Update(0.5f);
        if (run.Hero.Animator.IsInState("MissionSuccess") || run.Hero.Animator.IsInState("looser")) return;
        run.Speed.SlowDown(HeroSpeedLossPerSecond * Clock.DeltaTime);
        run.Route.MoveHero();
    }

    private void FinishCatchAnimation()
    {
        Robber.AnimationState = Catch;
        run.Hero.Animate(Idle);
        if (run.IsChase) CheerAndFinishCatch();
        else if ((run.MissionType == MissionType.Catch || run.IsLesson) && !run.Score.IsWinSaved) CheerBeforeResult();
        else if (run.MissionType == MissionType.Challenge && run.IsGoalUnreachable)
        {
            run.LoseMissionByCatch();
            run.StreetFiller.RemoveObjects(includesHeroAlley: true);
        }
    }

    private void CheerBeforeResult()
    {
        if (run.Hero.Animator.IsInState("MissionSuccess"))
        {
            run.RunEnd.CleanUpAfterRun();
            run.RunEnd.SaveAndShowMissionResult();
            return;
        }
        run.Hero.Animate(Cheering);
        PlayCheerAnimation(holdsRobber: true);
        run.RunEnd.OnHeroCheering();
    }

    /// <summary>Plays the animation in which the hero cheers about a won mission. If he holds a robber, he releases him first.</summary>
    internal void PlayCheerAnimation(bool holdsRobber)
    {
        run.Hero.Animator.SetSlotClip("won", holdsRobber ? "won_catch" : "success");
        if (!holdsRobber) run.Hero.Animator.SetParameter("FromRight", false);
        run.Hero.Animator.Play("MissionSuccess");
        run.Sounds.TownSound?.PlayCheers();
    }

    private void CheerAndFinishCatch()
    {
        run.Hero.Animator.Play("Triumph");
        run.Sounds.TownSound?.PlayCheers();
        if (run.IsLastRobber)
        {
            run.MarkLastRobberCaught();
            run.Report(RunEvent.LastRobberCaught);
        }
        SaveCatch();
        run.Report(RunEvent.CatchFinished);
        run.Sounds.StopHeartbeat();
        if (run.IsRace) run.ContinueAfterCatch(); // other chases wait until the player taps the screen
    }

    /// <summary>Saves a catch in a chase, and unlocks achievements for it. After the last robber, also saves the score and the coins.</summary>
    internal void SaveCatch()
    {
        SaveData.SaveTogether(SaveCatchAndScore);
        isCatchSaved = true;
        if (run.IsRace) return;
        AchievementReporter.ReportProgress(AchievementType.RobbersCaught, run.RobberIndex + 1);
        SaveData.Save();
    }

    // Called in one transaction, so that coins, score and catch stay consistent even if the game is killed.
    private void SaveCatchAndScore()
    {
        if (run.IsLastRobber)
        {
            run.Score.SaveScoreAndCoins();
            RunResults.SaveStarsAndReportScore(run, 0, run.Profile.Records.ChaseHighScore);
        }
        if (!run.IsRace) run.Town.Robbers.CountCatch(run.RobberIndex);
        run.Profile.UnlockedFeatures.Chase.MarkAsUsed();
    }
}
