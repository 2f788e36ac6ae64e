using System.Numerics;
using Engine;

namespace Game;

// The preparation of the run: its level, the hero and the robber, and the objects on the first street. At the end, the removal of these objects.
internal sealed partial class Run
{
    /// <summary>Loads the level, and places the hero, the robber and the objects on the first street.</summary>
    internal void Prepare()
    {
        game.Town.GraphicsQuality.ApplyQualityForNextRun();
        PrepareTown();
        if (IsMission) PrepareMission();
        else PrepareChase();
        RequestedThrowables.PrepareForRun(Challenge);
        PlaceHeroAtStart();
        if (IsMissionOfType(MissionType.BringBack) && game.Town.Robbery.IsOver) BringBackMission.PlaceCompanion();
        PlaceStartStreetObjects();
        ShowStartStreet();
    }

    private void PrepareTown()
    {
        if (game.Town.FirstAlleyGate is { } first) first.IsActive = false;
        if (game.Town.SecondAlleyGate is { } second) second.IsActive = false;
        game.Town.CameraControl?.FollowCamera?.ResetViewBehindHero();
        game.Hero.Shadows.PlaceShadowsUnderFeet();
        CurrentRace.OnRunPrepared();
        game.Levels.PlayedLevels.OnRunPrepared(IsMapLevel ? LevelIndex : null);
        game.Online.RewardedVideos.PrepareForRun();
        RandomNumbers.DiscardStreetRandomStreams();

        Physics.IsPaused = false;
        game.Town.Attackers.PrepareForRun();
        game.Hero.AnimationControl.SetFinalAnimationPending();
        game.Hero.Path.PrepareForRun();
        game.Hero.Model.LocalScale = Vector3.One;
        if (IsMission && LevelIndex is not (Lesson.ThrowIndex or Lesson.KickIndex)) game.Hero.Model.Rotation = Quaternion.Identity;

        game.Town.ShownObstacles.PrepareForRun();
        game.Town.ShownPickups.PrepareForRun();
        game.Town.Porters.PrepareForRun();
        game.Hero.AnimationControl.Animator?.Speed = Constants.DefaultAnimationSpeed;
    }

    private void PrepareMission()
    {
        LoadMission();
        if (!IsRace) Mission.LimitRequiredHits();
        RemoteLevelAdjustment.ApplyToObstacleFrequency();
        ApplyStartPosition();
        MissionRun = new(this, Mission);
        if (IsMissionOfType(MissionType.Word)) WordMission = new(Mission.Word, IsRace);
        HasRobber = Mission.HasRobber;
        new MissionPreparation(this).PrepareMission();
        GoalDescription.DescribeMission();
        SpawnChances.ApplyMission(Mission);
        if (game.Town.Robbery.IsOver) PlayIdleAnimations();
        Speed.SetMissionSpeed(game.Hero.Path.Speed);
    }

    private void LoadMission()
    {
        if (IsDailyChallenge) LoadDailyChallenge();
        else if (IsRace) RaceRun.CreateMissionForRaceLevel();
        else if (IsLesson) new LessonPreparation(this).LoadLevel();
        else
        {
            Mission = game.Levels.PlayedLevels.GetOrCreate(LevelIndex);
            game.Town.Robbers.ApplyProfile(this);
            Analytics.ReportMission(LevelIndex, MissionType.GetReportedName(), Mission.FailedRunCount);
        }
    }

    private void LoadDailyChallenge()
    {
        DailyChallengeList challenges = game.Levels.DailyChallenges;
        Mission = challenges.GetOrCreateLevel(LevelIndex);
        game.Town.Robbers.ApplyProfile(this);
        int day = challenges.All.ElementAtOrDefault(LevelIndex)?.Day ?? 0;
        Analytics.ReportDailyChallenge(day, $"Diff_B{(int)MissionType}{Mission.Variant}_S{day / 25}");
    }

    internal void ApplyStartPosition() =>
        game.Hero.Path.SetStart(Mission.StartStreetIndex, Mission.StartWaypointNumber, Mission.IsStartStreetReversed);

    private void PlayIdleAnimations()
    {
        if (game.Hero.AnimationControl.Animator is { } body)
        {
            body.Play("Idle");
            body.Speed = Constants.DefaultAnimationSpeed;
            game.Hero.Animate(CharacterAnimation.Idle);
        }
        if (!HasRobber || Robber.AnimationControl is not { Animator: { } animator } robber) return;
        animator.Play("Idle");
        robber.AnimationState = CharacterAnimation.Idle;
    }

    private void PrepareChase()
    {
        HasRobber = true;
        game.Hero.Path.SetStart(StreetMap.HomeStreetIndex, 1);
        SpawnChances.PrepareForChase();
        if (!IsRace) game.Town.Robbers.CountChase();
        if (IsRace) GoalDescription.DescribeChaseRace();
    }

    internal void PlaceHeroAtStart(bool? isReversed = null)
    {
        RunnerPath heroPath = game.Hero.Path;
        bool startsInSecondHalf = heroPath.StartWaypointNumber >= heroPath.WaypointCounts[heroPath.StartStreetIndex] / 2;
        heroPath.EnterStreetInDirection(heroPath.StartStreetIndex, heroPath.StartWaypointNumber, isReversed ?? startsInSecondHalf);
        Runner.PlaceAtStart();

        SpawnChances.PrepareForRun();
        StreetFiller.OnHeroEnteredStreet();
        if (!game.Town.Robbery.IsOver) return;
        game.Hero.Model.Position = Runner.CenterLinePoint;
        game.Hero.Model.LookAt(heroPath.GetWaypoint(heroPath.CurrentStreetIndex, heroPath.NextWaypointIndex));
    }

    private void PlaceStartStreetObjects()
    {
        RunnerPath heroPath = game.Hero.Path;
        if (IsLesson) new LessonPreparation(this).PlaceObjects();
        else StreetFiller.PlaceObjectsOnStartStreet(heroPath.StartStreetIndex);
        if (IsChase) StreetFiller.PlaceCoinsOnStartStreet(heroPath.StartStreetIndex, false);
        if (IsMission && !IsLesson && !IsRace && !IsBringBackLesson) StreetFiller.PlaceItemsOnStartStreet(heroPath.StartStreetIndex);
        if (IsBringBackLesson) StreetFiller.PlaceLessonObjects(heroPath.StartStreetIndex, LevelIndex);

        // Keep the camera at the home square until the robbery is over.
        if (!IsMission || !game.Town.Robbery.IsOver) return;
        game.Town.CameraControl.FollowCamera?.PlaceBehind(game.Hero.Model);
        if (MissionType != MissionType.BringBack) game.Town.Companion.Model?.IsActive = false;
    }

    internal void ShowStartStreet()
    {
        if (HasRobber) game.Town.StolenBag.AppearInRobbersHand();
        Route.UpdateNextStreetIndices();
        game.Hero.Shadows.SetHeroShadowVisible(true);
        StreetFiller.PowerUps.PrepareForChase();
        game.Town.StreetModels.ShowStreetsAround(game.Hero.Path.CurrentStreetIndex, game.Hero.Path.IsReversed, hidesAllFirst: true);
        game.Town.GraphicsQuality.ClearFrameRateSamples();
        Report(RunEvent.Prepared);
    }

    // ---- The end of the run

    /// <summary>Removes all objects of this run from the town. Called before the next run begins.</summary>
    internal void End()
    {
        FlyingCoins.Clear();
        StreetFiller.RemoveObjects();
        Protection.EndProtectedLook();
        game.Town.StreetEffects.HideBombSmoke();
        game.Sounds.StopRunSounds();
    }

    /// <summary>Removes the objects that only exist during the current run.</summary>
    internal void DestroyRunObjects()
    {
        game.Town.Attackers.RemoveAttacker();
        DestroyTaggedObjects(Constants.BottleTag);
        foreach (ThrowableKind bottle in ThrowableKind.Bottles) Scene.Find(bottle.ObjectName)?.Destroy();
        DestroyTaggedObjects(Constants.BallTag);
        DestroyTaggedObjects(Constants.FinishTag);
        Throws.ForgetHeldObject();
        BringBackMission.RemoveItem();
        EndGates.Remove();
        game.Town.StolenBag.Remove();
    }

    private static void DestroyTaggedObjects(string tagName)
    {
        foreach (SceneObject sceneObject in Scene.FindAllTagged(tagName)) sceneObject.Destroy();
    }
}
