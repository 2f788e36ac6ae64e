using System.Numerics;
using Engine;

namespace Game;

// Chooses, prepares and starts a run.
public sealed partial class Hero
{
    // ---- Choosing the run. The preparation uses this choice, and so does the robbery that may come first.

    internal void ChooseRunMode(RunMode runMode) => RunMode = runMode;

    internal void ChooseLesson(int lessonIndex)
    {
        LevelIndex = lessonIndex;
        Mission.Type = MissionType.None;
        if (lessonIndex != Lesson.ChaseIndex) Mission.Target = 2;
    }

    internal void UseMission(Mission mission) => Mission = mission;

    /// <summary>Whether the next run repeats the last one, so that the robber begins at the same place.</summary>
    internal bool IsRestarting { get; private set; }

    internal void RepeatLastRun() => IsRestarting = true;

    // ---- Starting and leaving it

    /// <summary>Starts the run. If there is a mission dialog, the hero waits until the player has closed it.</summary>
    internal void StartRun(bool hasMissionDialog)
    {
        HasRunStarted = true;
        IsMissionDialogClosed = !hasMissionDialog;
        Physics.IsPaused = false;
    }

    internal void CloseMissionDialog() => IsMissionDialogClosed = true;

    internal void LeaveRun() => HasRunStarted = Physics.IsPaused = false;

    // ---- Preparing it

    /// <summary>
    /// Prepares a run. The parameter is the index of a level, daily challenge or race level, or −1 for a chase. The caller must set the kind of the
    /// run first.
    /// </summary>
    internal void PrepareRun(int levelIndex)
    {
        GraphicsQuality.PrepareRun();
        ResetAfterLastRun(levelIndex);
        if (IsInMission) PrepareMission(levelIndex);
        else PrepareChase();
        RequestedThrowables.PrepareForRun(CurrentChallenge);
        PlaceHeroAtStart();
        if (IsMissionOfType(MissionType.BringBack) && Robbery.IsOver) BringBackMission.PlaceCompanion();
        PlaceStartStreetObjects();
        ShowStartStreet();
    }

    private void ResetAfterLastRun(int levelIndex)
    {
        if (FirstGate is { } first) first.IsActive = false;
        if (SecondGate is { } second) second.IsActive = false;
        CameraControl?.FollowCamera?.ResetViewBehindHero();
        Speed.PrepareForRun();
        Shadows.PlaceUnderFeet();
        GameView.CurrentRace.OnRunPrepared();
        PlayedLevels.OnRunPrepared(IsInMapLevel ? levelIndex : null);
        GameView.Map?.NextLevelAnimation.OnRunPrepared();
        RewardedVideos.PrepareForRun();
        RunEnd.BeginRun();
        GameView.RandomNumbers.PrepareForRun();
        BringBackMission.RemoveItem(); // the new object doesn't know the item of the last run
        CreateRunSubjects();

        Physics.IsPaused = false;
        Attackers.PrepareForRun();
        TouchHandler.DiscardActions();
        AnimationControl.AwaitFinalAnimation();
        FlyingCoins.Clear();
        HeroPath.PrepareForRun();
        PickUps.ResetCoinSoundPitch();
        PowerUpEffects.HideBombSmoke();
        Contacts.PrepareForRun();
        Continuation.ForgetRevive();
        Model.LocalScale = Vector3.One;
        if (IsInMission && LevelIndex is not (Lesson.ThrowIndex or Lesson.KickIndex)) Model.Rotation = Quaternion.Identity;

        Sounds.StopRunSounds();
        StreetFiller.RemoveObjects();
        ShownObstacles.PrepareForRun();
        ShownPickups.PrepareForRun();
        Porters.PrepareForRun();
        Protection.EndProtectedLook();
        AnimationControl.Animator?.Speed = Constants.DefaultAnimationSpeed;
        // The hero already runs at full speed when he comes from the home square, so skip the acceleration at the start. Closing a mission dialog
        // starts it again.
        Speed.SkipStartAcceleration();
    }

    private void PrepareMission(int levelIndex)
    {
        LevelIndex = levelIndex;
        LoadMission();
        Mission.LimitRequiredHits();
        LevelDifficulty.ApplyToObstacleFrequency();
        ApplyStartPosition();
        MissionRun = new(this, Mission);
        if (IsMissionOfType(MissionType.Word)) WordMission = new(Mission.Word);
        HasRobber = Mission.HasRobber;
        new MissionPreparation(this).PrepareMission();
        GoalDescription.DescribeMission();
        SpawnChances.ApplyMission(Mission);
        if (Robbery.IsOver) PlayIdleAnimations();
        Speed.SetMissionSpeed(HeroPath.Speed);
    }

    private void LoadMission()
    {
        if (IsInDailyChallenge) DailyChallenges.LoadLevel();
        else if (IsInRace) RaceRun.CreateMissionForRaceLevel();
        else if (IsInLesson) new LessonPreparation(this).LoadLevel();
        else
        {
            Mission = PlayedLevels.GetOrCreate(LevelIndex);
            Robbers.ApplyProfile();
            Analytics.ReportMission(LevelIndex, CurrentMissionType.GetReportedName(), Mission.FailedRunCount);
        }
    }

    internal void ApplyStartPosition() => HeroPath.SetStart(Mission.StartStreetIndex, Mission.StartWaypointNumber, Mission.IsReversed);

    private void PlayIdleAnimations()
    {
        if (AnimationControl.Animator is { } body)
        {
            body.Play("Idle");
            body.Speed = Constants.DefaultAnimationSpeed;
            Animate(CharacterAnimation.Idle);
        }
        if (!HasRobber || Robber.AnimationControl is not { Animator: { } animator } robber) return;
        animator.Play("Idle");
        robber.AnimationState = CharacterAnimation.Idle;
    }

    private void PrepareChase()
    {
        if (!IsInRace) Mission = new(); // removes the data of the last mission
        HasRobber = true;
        HeroPath.SetStart(StreetMap.HomeStreetIndex, 1);
        SpawnChances.PrepareForChase();
        Robbers.CountChase();
        if (IsInRace) GoalDescription.DescribeChaseRace();
    }

    internal void PlaceHeroAtStart(bool? isReversed = null)
    {
        RunnerPath heroPath = HeroPath;
        IsRestarting = false;
        bool startsInSecondHalf = heroPath.StartWaypointNumber >= heroPath.WaypointCounts[heroPath.StartStreetIndex] / 2;
        heroPath.EnterStreetInDirection(heroPath.StartStreetIndex, heroPath.StartWaypointNumber, isReversed ?? startsInSecondHalf);
        Runner.PlaceAtStart();

        SpawnChances.PrepareForRun();
        StreetFiller.OnHeroEnteredStreet();
        if (!Robbery.IsOver) return;
        Model.Position = Runner.CenterLinePoint;
        Model.LookAt(heroPath.GetWaypoint(heroPath.CurrentStreetIndex, heroPath.NextWaypointIndex));
    }

    private void PlaceStartStreetObjects()
    {
        RunnerPath heroPath = HeroPath;
        if (IsInLesson) new LessonPreparation(this).PlaceObjects();
        else StreetFiller.PlaceObjectsOnStartStreet(heroPath.StartStreetIndex);
        if (IsInChase) StreetFiller.PlaceCoinsOnStartStreet(heroPath.StartStreetIndex, false);
        if (IsInMission && !IsInLesson && !IsInRace && !IsBringBackLesson) StreetFiller.PlaceItemsOnStartStreet(heroPath.StartStreetIndex);
        if (IsBringBackLesson) StreetFiller.PlaceLessonObjects(heroPath.StartStreetIndex, LevelIndex);

        // Keep the camera at the home square until the robbery is over.
        if (!IsInMission || !Robbery.IsOver) return;
        CameraControl.FollowCamera?.PlaceBehind(Model);
        if (CurrentMissionType != MissionType.BringBack) Companion.Model?.IsActive = false;
    }

    private void ShowStartStreet()
    {
        if (HasRobber && StolenBag.Model is null) StolenBag.AppearWithRobber();
        Route.FindNextStreets();
        Shadows.SetHeroShadowVisible(true);
        StreetFiller.PowerUps.PrepareForChase();
        StreetModels.ShowStreetsAround(HeroPath.CurrentStreetIndex, HeroPath.IsReversed, hidesAllFirst: true);
        GraphicsQuality.BeginRun();
        if (GameView.ArePanelsLoaded) RunPanels.GoalDisplay?.PrepareForRun();
    }

    /// <summary>Removes the objects that only exist during the current run.</summary>
    internal void DestroyRunObjects()
    {
        Attackers.RemoveAttacker();
        DestroyTaggedObjects(Constants.BottleTag);
        foreach (ThrowableKind bottle in ThrowableKind.Bottles) Scene.Find(bottle.ObjectName)?.Destroy();
        DestroyTaggedObjects(Constants.BallTag);
        DestroyTaggedObjects(Constants.FinishTag);
        Throws.ForgetHeldObject();
        BringBackMission.RemoveItem();
        EndGates.Remove();
        StolenBag.Remove();
    }

    private static void DestroyTaggedObjects(string tagName)
    {
        foreach (SceneObject sceneObject in Scene.FindAllTagged(tagName)) sceneObject.Destroy();
    }
}
