using System.Numerics;
using Engine;

namespace Game;

// The preparation of the run: its level, the hero and the robber, and the objects on the first street. At the end, the removal of these objects.
internal sealed partial class Run
{
    /// <summary>Loads the level, and places the hero, the robber and the objects on the first street.</summary>
    internal void Prepare()
    {
        Levels.PlayedLevels.OnRunPrepared(IsMapLevel ? LevelIndex : null);
        Town.GraphicsQuality.ApplyQualityForNextRun();
        PrepareHeroAndTown();
        if (IsMission) PrepareMission();
        else PrepareChase();
        RequestedThrowables.PrepareForRun(Challenge);
        PlaceHeroAtStart();
        if (IsMissionOfType(MissionType.BringBack) && Robbery.IsOver) BringBackMission.PlaceCompanion();
        PlaceObjectsOnStartStreet();
        ShowStartStreet();
    }

    /// <summary>
    /// Resets what outlives a run: the hero's model and shadows, the camera, the gates and porters of the alleys, the reused objects on the streets, and
    /// the state of races.
    /// </summary>
    private void PrepareHeroAndTown()
    {
        Hero.Model.LocalScale = Vector3.One;
        Hero.AnimationControl.Animator?.Speed = Constants.DefaultCharacterAnimationSpeed;
        Hero.Shadows.PlaceShadowsUnderFeet();
        Town.CameraControl?.FollowCamera?.ResetViewBehindHero();
        if (Town.FirstAlleyGate is { } first) first.IsActive = false;
        if (Town.SecondAlleyGate is { } second) second.IsActive = false;
        Town.ShownObstacles.PrepareForRun();
        Town.ShownPickups.PrepareForRun();
        Town.Porters.PrepareForRun();
        CurrentRace.OnRunPrepared();
        RandomNumbers.PrepareForRun();
    }

    private void PrepareMission()
    {
        LoadMission();
        if (!IsRace) Mission.LimitRequiredHits();
        RemoteLevelAdjustment.ApplyToObstacleFrequency();
        ApplyMissionStartPosition();
        MissionProgress = new(this, Mission);
        if (IsMissionOfType(MissionType.Word)) WordMission = new(Mission.Word, IsRace);
        HasRobber = Mission.HasRobber;
        new MissionPreparation(this).PrepareMission();
        SpawnChances.ApplyMissionChances(Mission);
        if (Robbery.IsOver) PlayIdleAnimations();
        Speed.SetMissionSpeed(Hero.Path.Speed);
    }

    private void LoadMission()
    {
        if (IsDailyChallenge) LoadDailyChallenge();
        else if (IsRace) CreateMissionForRaceLevel();
        else if (IsLesson) new LessonPreparation(this).LoadLevel();
        else
        {
            Mission = Levels.PlayedLevels.GetOrCreate(LevelIndex);
            Analytics.ReportMission(LevelIndex, MissionType.GetAnalyticsName(), Mission.FailedRunCount);
        }
    }

    /// <summary>Creates the mission data for the current race level.</summary>
    internal void CreateMissionForRaceLevel()
    {
        SetMission(Levels.CreateRaceMission(LevelIndex));
        Levels.StartStreets.ChooseStreetFor(Mission);
        Mission.ResetPlayerResults();
        Mission.SpeedFactor = 1;
        Analytics.ReportMission(LevelIndex, MissionType.GetAnalyticsName(), Mission.FailedRunCount);
    }

    private void LoadDailyChallenge()
    {
        DailyChallengeList challenges = Levels.DailyChallenges;
        Mission = challenges.BeginChallenge(LevelIndex);
        int day = challenges.All.ElementAtOrDefault(LevelIndex)?.Day ?? 0;
        Analytics.ReportDailyChallenge(day, $"Diff_B{(int)MissionType}{Mission.Variant}_S{day / 25}");
    }

    internal void ApplyMissionStartPosition() =>
        Hero.Path.SetStart(Mission.StartStreetIndex, Mission.StartWaypointNumber, Mission.IsStartStreetReversed);

    private void PlayIdleAnimations()
    {
        if (Hero.AnimationControl.Animator is { } body)
        {
            body.Play("Idle");
            Hero.Animate(CharacterAnimation.Idle);
        }
        if (!HasRobber || Robber.AnimationControl is not { Animator: { } animator } robber) return;
        animator.Play("Idle");
        robber.AnimationState = CharacterAnimation.Idle;
    }

    private void PrepareChase()
    {
        HasRobber = true;
        Hero.Path.SetStart(StreetMap.HomeStreetIndex, 1);
        SpawnChances.PrepareForChase();
        if (!IsRace) Town.Robbers.CountChase(RobberIndex);
        else Mission = new() { Type = MissionType.ChaseRace };
    }

    internal void PlaceHeroAtStart(bool? isStreetReversed = null)
    {
        RunnerPath heroPath = Hero.Path;
        bool startsInSecondHalf = heroPath.StartWaypointNumber >= heroPath.WaypointCounts[heroPath.StartStreetIndex] / 2;
        heroPath.EnterStreetInDirection(heroPath.StartStreetIndex, heroPath.StartWaypointNumber, isStreetReversed ?? startsInSecondHalf);
        Runner.PlaceAtStart();

        SpawnChances.PrepareForRun();
        StreetFiller.OnHeroEnteredStreet();
        if (!Robbery.IsOver) return;
        Hero.Model.Position = Runner.CenterLinePoint;
        Hero.Model.LookAt(heroPath.GetWaypoint(heroPath.CurrentStreetIndex, heroPath.NextWaypointIndex));
    }

    private void PlaceObjectsOnStartStreet()
    {
        RunnerPath heroPath = Hero.Path;
        if (IsLesson) new LessonPreparation(this).PlaceObjects();
        else StreetFiller.PlaceObjectsOnStartStreet(heroPath.StartStreetIndex);
        if (IsChase) StreetFiller.PlaceCoinsOnStartStreet(heroPath.StartStreetIndex, false);
        if (IsMission && !IsLesson && !IsRace && !IsBringBackLesson) StreetFiller.PlaceItemsOnStartStreet(heroPath.StartStreetIndex);
        if (IsBringBackLesson) StreetFiller.PlaceLessonObjects(heroPath.StartStreetIndex, LevelIndex);

        // Keep the camera at the home square until the robbery is over.
        if (!IsMission || !Robbery.IsOver) return;
        Town.CameraControl.FollowCamera?.PlaceBehind(Hero.Model);
        if (MissionType != MissionType.BringBack) Town.Companion.Model?.IsActive = false;
    }

    internal void ShowStartStreet()
    {
        if (HasRobber) Town.StolenBag.AppearInRobbersHand(Robber);
        Route.UpdateNextStreetIndices();
        Hero.Shadows.SetHeroShadowVisible(true);
        StreetFiller.PowerUps.PrepareForChase();
        Town.StreetModels.ShowStreetsAround(Hero.Path.CurrentStreetIndex, Hero.Path.IsStreetReversed, hidesAllFirst: true);
        Town.GraphicsQuality.ClearFrameRateSamples();
        Report(RunEvent.Prepared);
    }

    // ---- Removing the objects of the run

    /// <summary>Removes all objects of this run from the town. Called before the next run begins.</summary>
    internal void RemoveFromTown()
    {
        Leave();
        Lessons.EndSlowMotion();
        AttractedCoins.Clear();
        StreetFiller.RemoveObjects();
        Protection.EndPaleLook();
        Town.StreetEffects.HideBombSmoke();
        Sounds.StopRunSounds();
    }

    /// <summary>Removes the objects that only exist during the current run, except for the bag: the robber still holds it when the run ends.</summary>
    internal void DestroyObjectsOfRun()
    {
        Town.Attackers.RemoveAttacker();
        DestroyTaggedObjects(Constants.BottleTag);
        DestroyTaggedObjects(Constants.BallTag);
        DestroyTaggedObjects(Constants.FinishTag);
        Throws.MarkHandAsEmpty();
        BringBackMission.RemoveLostItem();
        EndGates.RemoveGates();
    }

    private static void DestroyTaggedObjects(string tagName)
    {
        foreach (SceneObject sceneObject in Scene.FindAllTagged(tagName)) sceneObject.Destroy();
    }
}
