using System.Numerics;
using Engine;
using static Game.CharacterAnimation;
using static Game.GameScreen;

namespace Game;

/// <summary>
/// The catch: the hero grabs the tired robber, both stop, and the hero cheers. Each run has its own instance. <see cref="BagReturn"/> continues a
/// chase afterwards.
/// </summary>
internal sealed class RobberCatch(Hero hero)
{
    /// <summary>
    /// The distance from which on the hero reaches for the robber, and the shorter distance from which on he can catch the robber. In scene units.
    /// </summary>
    internal const float GrabAttemptDistance = 0.75f, CatchDistance = 0.5f;

    /// <summary>The distance between the hero and the robber during the grab.</summary>
    internal const float GrabDistance = 0.4f;

    internal const float AnimationSeconds = 5;
    private const float SpeedLossPerSecond = 2.6f;

    private float catchTime;

    /// <summary>Whether the hero is close enough to the robber to reach for him, or already holds him.</summary>
    internal CatchState State { get; private set; }

    /// <summary>Whether a catch is in progress, from the grab until the chase continues. During a catch, the run can't be lost.</summary>
    internal bool IsInProgress => State == CatchState.Caught || hero.CurrentRun.IsRobberCaught || hero.CurrentRun.IsNextRobberComing;

    private Robber Robber => hero.Robber;
    private RunnerPath RobberPath => Robber.Path;
    private RunnerPath HeroPath => hero.HeroPath;

    private bool IsOnRobbersStreet =>
        HeroPath.CurrentStreetIndex == RobberPath.CurrentStreetIndex && HeroPath.IsReversed == RobberPath.IsReversed
        && HeroPath.DistanceOnStreet != 0 && RobberPath.DistanceOnStreet != 0;

    /// <summary>Whether the hero leaps at the robber or walks behind him. During this time, the hero can't do anything else.</summary>
    internal bool IsGrabbing => hero.AnimationState is Catch or Walking;

    /// <summary>Lets the hero grab the robber if he can. In lessons, that is easier.</summary>
    internal void TryGrabRobber()
    {
        if (hero.IsInLesson) GrabRobberIfNear();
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
        if (hero.IsMissionOfType(MissionType.Challenge)) return;

        float streetDistance = RobberPath.DistanceOnStreet - HeroPath.DistanceOnStreet, straightDistance = Robber.DistanceToHero;
        if (State != CatchState.Caught && !hero.CurrentRun.IsRobberCaught && IsOnRobbersStreet && !IsGrabbing)
        {
            bool isNear = State == CatchState.Catching || Math.Min(streetDistance, straightDistance) < GrabAttemptDistance;
            State = isNear ? CatchState.Catching : CatchState.None;
            if (isNear) TireRobber(streetDistance, straightDistance);
        }
        if (!IsGrabbing && IsAboutToOvertake(streetDistance, straightDistance)) Robber.Pace.SetSpeed(HeroPath.Speed + 0.8f);

        bool hasLostRobber = State != CatchState.None && straightDistance > 2 * GrabAttemptDistance;
        if (!hasLostRobber) return;
        hero.CurrentRun.CancelCatch();
        State = CatchState.None;
    }

    /// <summary>Whether the hero is so near that he might overtake the robber.</summary>
    private bool IsAboutToOvertake(float streetDistance, float straightDistance) => IsOnRobbersStreet && streetDistance < 0.2f
        || HeroPath.IsInJunction && straightDistance < (Robber.LaneOffset == hero.Lanes.LaneOffset ? 0.25f : 0.35f);

    /// <summary>Reduces the robber's energy while the hero is near, and lets the hero grab the robber when little energy is left.</summary>
    /// <param name="streetDistance">The distance between the hero and the robber along the street.</param>
    /// <param name="straightDistance">The distance between the hero and the robber in a straight line.</param>
    private void TireRobber(float streetDistance, float straightDistance)
    {
        Robber.Pace.TireFaster();

        const float GrabReach = CatchDistance;
        bool isStreetEmpty = hero.ObjectsAhead.StreetObjects.Count == 0;
        if (streetDistance >= GrabReach && straightDistance >= GrabReach && !isStreetEmpty) return;
        Robber.Pace.SetSpeed(0.1f * HeroPath.Speed + 0.9f * RobberPath.Speed);
        if (!Robber.Pace.IsExhausted) return;
        bool hasRoom = isStreetEmpty && HeroPath.DistanceOnStreet > 1.5f || HasRoomForCatch();
        if (!hasRoom) return;

        ChangeToRobbersLane();
        if (straightDistance > GrabReach) Robber.Pace.SetSpeed(0.75f * HeroPath.Speed);
        else GrabRobber();
    }

    private void GrabRobber()
    {
        StartGrab();
        hero.AlleyObjects.HideObjectsInHeroAlley();
        Robber.Pace.SetSpeed(0.85f * RobberPath.Speed);
        hero.Protection.EndProtectedLook();
        RemovePowerUpsForCatch();
    }

    private void StartGrab()
    {
        hero.Throws.DropHeldObject(); // the catch takes both hands
        MoveToSameLane();
        hero.Animate(Catch);
        hero.BodyAnimator.SetParameter("FromRight", Robber.LaneOffset < 0);
        hero.BodyAnimator.Play("GameOverHit", 1);
        State = CatchState.Caught;
        hero.EndGates.Hide();
    }

    /// <summary>Moves the hero and the robber to the same lane offset. A robber between two lanes stays there.</summary>
    private void MoveToSameLane()
    {
        float robberLaneOffset = Robber.LaneOffset;
        Robber.PlaceInLane(robberLaneOffset);
        if (robberLaneOffset != hero.Lanes.LaneOffset) hero.Lanes.StartLaneChange(robberLaneOffset);
    }

    /// <summary>Adapts the robber's speed so that the hero never runs through him.</summary>
    internal void KeepRobberAhead()
    {
        const float MinSpeedDifference = -0.5f, MaxSpeedDifference = 0.8f, SpeedPerDistance = 4;
        float wantedDistance = State == CatchState.Caught ? GrabDistance : GrabAttemptDistance;
        float robberDistance = Vector3.Dot(Robber.Model!.Position - hero.Model.Position, hero.Model.Forward);
        Robber.Pace.SetSpeed(HeroPath.Speed + Math.Clamp(SpeedPerDistance * (wantedDistance - robberDistance), MinSpeedDifference, MaxSpeedDifference));
    }

    /// <summary>Removes bombs and traps from the street, and power-ups that would hide the cheering hero's face.</summary>
    private void RemovePowerUpsForCatch()
    {
        const float maxStoppingDistance = 4;
        PlacedObjects placedObjects = hero.PlacedObjects;
        placedObjects.PowerUps.RemoveAll(powerUp => powerUp.StreetIndex == HeroPath.CurrentStreetIndex
            && ((PowerUpKind)powerUp.Id is PowerUpKind.Bomb or PowerUpKind.Trap || HeroPath.GetDistanceAhead(powerUp) < maxStoppingDistance));
        hero.ShownPickups.ShowPowerUps(placedObjects.PowerUps);
    }

    /// <summary>
    /// Whether the hero has room to grab the robber here: no attacker is near, and <see cref="CatchSpace"/> finds no object in the way.
    /// </summary>
    private bool HasRoomForCatch()
    {
        return !IsAttackerNear && CatchSpace.HasSpaceForCatch(HeroPath.DistanceOnStreet, HeroPath.StreetLengths[HeroPath.CurrentStreetIndex],
            hero.PlacedObjects.GetObjectsOnStreet(HeroPath.CurrentStreetIndex)
                .Select(streetObject => (HeroPath.GetDistanceAhead(streetObject), streetObject.SizeAlongStreet, IsHarmless(streetObject))));

        static bool IsHarmless(StreetObject streetObject) => streetObject.Kind is StreetObjectKind.Ball
            or StreetObjectKind.Bottle or StreetObjectKind.PowerUp;
    }

    private bool IsAttackerNear =>
        hero.Attackers.Current is { Model: { IsDestroyed: false } model } attacker && attacker.AttackKind != AttackKind.SlideTackle
        && attacker.Path.CurrentStreetIndex == HeroPath.CurrentStreetIndex && Vector3.Distance(model.Position, hero.Model.Position) < 8;

    /// <summary>Lets the hero catch the robber in a lesson as soon as he is close to him.</summary>
    private void GrabRobberIfNear()
    {
        if (!hero.CurrentRun.IsRobberCaught && State != CatchState.Caught && !IsGrabbing && Robber.DistanceToHero < GrabAttemptDistance)
        {
            ChangeToRobbersLane();
            StartGrab();
        }
        if (hero.LevelIndex != Lesson.CatchRobberIndex) return;
        if (RobberPath.CurrentStreetIndex == StreetMap.CherryRoadIndex && Robber.LaneOffset != Lane.Middle)
            Robber.StartLaneChange(Lane.Middle);
        if (HeroPath.CurrentStreetIndex is not (StreetMap.ParkAvenueIndex or StreetMap.CherryRoadIndex)) hero.Energy.TireFasterInLesson();
    }

    /// <summary>Moves the hero into the robber's lane, unless the hero or the robber is between two lanes.</summary>
    private void ChangeToRobbersLane()
    {
        Robber.KeepLane();
        float robberLaneOffset = Robber.LaneOffset;
        bool isAnyBetweenLanes = !Lane.IsLane(robberLaneOffset) || !Lane.IsLane(hero.Lanes.LaneOffset);
        if (!isAnyBetweenLanes && robberLaneOffset != hero.Lanes.LaneOffset) hero.Lanes.StartLaneChange(robberLaneOffset);
    }

    // ---- The robber is caught

    internal void OnRobberCaught()
    {
        hero.CurrentRun.EndRunWithCatch();
        hero.Throws.DropHeldObject();
        // Hide the hero's round shadow, because the animation moves his body away from it. The shadow of the lying hero follows the body.
        hero.Shadows.SetHeroShadowVisible(false);
        GameView.ChangeScreen(GameScreen.None);
        catchTime = Hero.GameTime;
        if (!HeroPath.IsInAlley) hero.Lanes.StartLaneChange(Robber.LaneOffset == Lane.Middle ? Lane.Left : Lane.Middle);

        hero.FlyingCoins.Clear();
        hero.Speed.RestartChase();
        hero.EndPowerUps();
        hero.Protection.EndProtectedLook();
    }

    /// <summary>Whether a catch in a chase still has to be saved.</summary>
    internal bool IsCatchUnsaved => hero.Phase == RunPhase.Caught && hero.IsInChase && !Hero.IsInRace && GameView.CurrentScreen == None;

    internal void Update()
    {
        if (Hero.IsInRace && GameView.CurrentRace.IsTimeUp)
        {
            hero.RaceRun.EndRun(hero.RunScore.Points, hasFailed: false);
            return;
        }
        if (hero.CurrentRun.HasContinuedAfterCatch)
        {
            hero.BagReturn.Update();
            return;
        }
        // After the last robber, the player can also be in the shop.
        bool isCatchSaved = GameView.CurrentScreen == RobberCaught || hero.CurrentRun.IsLastRobberCaught;
        if (isCatchSaved) return;

        // If the robber isn't in front of the hero any more, the hero counts as arrived.
        float directionMatch = Vector3.Dot(hero.Model.Forward, (Robber.Model!.Position - hero.Model.Position).Normalized());
        bool hasReachedRobber = Robber.DistanceToHero <= GrabAttemptDistance || directionMatch <= 0.35f
            || Hero.GameTime - catchTime > AnimationSeconds;
        if (hero.RunEnd.IsFinalAnimationOver && hasReachedRobber) FinishCatchAnimation();
        else if (directionMatch > 0.15f) WalkToRobber();
    }

    private void WalkToRobber()
    {
        if (!HeroPath.IsInAlley) hero.Lanes.Update(0.5f);
        if (hero.BodyAnimator.IsInState("MissionSuccess") || hero.BodyAnimator.IsInState("looser")) return;
        hero.Speed.SlowDown(SpeedLossPerSecond * Clock.DeltaTime);
        hero.Route.Move();
    }

    private void FinishCatchAnimation()
    {
        Robber.AnimationState = Catch;
        hero.Animate(Idle);
        if (hero.IsInChase) FinishAndSave();
        else if ((hero.CurrentMissionType == MissionType.Catch || hero.IsInLesson) && !RunEnd.IsResultShown) CheerBeforeResult();
        else if (hero.CurrentMissionType == MissionType.Challenge && hero.CurrentRun.IsLostByRules)
        {
            hero.CurrentRun.LoseMissionByCatch();
            hero.StreetFiller.RemoveObjects(includesAlley: true);
        }
    }

    private void CheerBeforeResult()
    {
        if (hero.BodyAnimator.IsInState("MissionSuccess"))
        {
            hero.RunEnd.ClearStreets();
            hero.RunEnd.ShowMissionResult();
            return;
        }
        hero.Animate(Cheering);
        PlayCheerAnimation(holdsRobber: true);
        hero.AnimationControl.OnHeroCheering();
    }

    /// <summary>Plays the animation in which the hero cheers about a won mission. If he holds a robber, he releases him first.</summary>
    internal void PlayCheerAnimation(bool holdsRobber)
    {
        hero.BodyAnimator.SetSlotClip("won", holdsRobber ? "won_catch" : "success");
        if (!holdsRobber) hero.BodyAnimator.SetParameter("FromRight", false);
        hero.BodyAnimator.Play("MissionSuccess");
        TownSound.Instance?.PlayCheers();
    }

    internal void FinishAndSave()
    {
        hero.BodyAnimator.Play("Triumph");
        TownSound.Instance?.PlayCheers();
        SaveData.GetInstance().SaveTogether(SaveCatch);
    }

    // Saves coins, score and catch in one transaction, so that they stay consistent even if the game is killed.
    private void SaveCatch()
    {
        if (hero.IsLastRobber)
        {
            hero.CurrentRun.MarkLastRobberCaught();
            if (hero.Robbers.Statistics[hero.RobberIndex].CatchCount == 1)
            {
                Analytics.ReportScreen("EndlessRunFinished");
                if (Web.IsConnected) GameView.Rating.AskAfterChase();
            }
            hero.RunScore.SaveScoreAndCoins(); // before the result, which shows the high score
            hero.RunResultHandler?.Invoke(hero.RobberIndex, 0, hero.Records.ChaseHighScore, 0);
        }
        GameView.ChangeScreen(hero.CurrentRun.IsLastRobberCaught ? GameOver : RobberCaught);
        GameView.RaceManager.ContinueAfterCatch();
        hero.Sounds.StopHeartbeat();
        if (!Hero.IsInRace)
        {
            hero.Robbers.CountCatch();
            AchievementReporter.ReportProgress(AchievementType.RobbersCaught, hero.RobberIndex + 1);
        }
    }
}
