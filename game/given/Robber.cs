/*
 * Gives static and instance access to the robber and adds steps that keep him ahead of the hero.
 * Static members go through Hero.Current.Robber at each use, so they follow a change of robber,
 * while instance members stay with their own. They forward to the parts for obstacles, traps,
 * hits, turns, lanes, pace and streets. The set-up methods register a robber before they prepare
 * him. RePositioning_AIPlayer is a small state machine on isPaused, which hides the robber and
 * brings him back through StepOut or ComeBack.
 */
using Engine;
using System.Numerics;
using static Game.CharacterAnimation;

namespace Game;

public sealed partial class Robber
{
    /// <summary>The robber to whose state the static members forward.</summary>
    private static Robber Current => Hero.Current.Robber;

    private static RunnerPath HeroPath => Hero.HeroPath;

    // ---- characters/RobberObstacles.cs

    public static ref List<StreetObject> ObjListInCurPathOfAIPlayer => ref Current.Obstacles.ObjListInCurPathOfAIPlayer;
    /// <summary>
    /// Keeps the latest result of AI_CheckCollisions, as the number of a StreetObjectKind.
    /// </summary>
    public int AI_playerCollisionStates;
    /// <summary>
    /// Answers for any place on a street, not just the robber's own, by lending his path and lane
    /// offset to FindRequiredMoveAt. The position, total length and speed that are passed have no
    /// influence on the result.
    /// </summary>
    public int AI_CheckCollisions(float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID) =>
        AI_playerCollisionStates = FindRequiredMoveAt(Path, ref LaneChange.OffsetState, PlayerdistFrmStrtPnt, offset, TravRev, AIPlayerPathID, () => Obstacles.FindRequiredMoveHere());

    /// <summary>Returns the kind of obstacle for which a runner would have to jump or slide at another place.</summary>
    internal static int FindRequiredMoveAt(
        RunnerPath path, ref float laneOffset, float otherDistance, float otherOffset, bool isReversed, int streetIndex, Func<CharacterAnimation?> findRequiredMove)
    {
        // Remembers the real place first: laneOffset is a reference, so the next line overwrites
        // the runner's own state and not a copy.
        var place = (path.fDistFrmStrtPnt, laneOffset, path.bTraverseReverse, path.currentPathIndex);
        (path.fDistFrmStrtPnt, laneOffset, path.bTraverseReverse, path.currentPathIndex) = (otherDistance, otherOffset, isReversed, streetIndex);
        // The finally block puts the real place back even if the search throws; otherwise the
        // runner would jump to the place that was asked about.
        try
        {
            // The move is translated back to the obstacle that calls for it: a jump gives
            // JumpObstacle, a slide SlideObstacle, and null or another animation Nothing.
            return (int)(findRequiredMove() switch
            {
                Jumping => StreetObjectKind.JumpObstacle,
                Sliding => StreetObjectKind.SlideObstacle,
                _ => StreetObjectKind.Nothing,
            });
        }
        finally { (path.fDistFrmStrtPnt, laneOffset, path.bTraverseReverse, path.currentPathIndex) = place; }
    }

    public static List<SceneObject> ObjListInSinglePath
    {
        // Until a list is assigned, it is worked out anew at each read from the robber's street,
        // and is empty if he has no path. An assigned list stays in force and no longer follows
        // him.
        get => field ?? (Current.Path is not { } path ? [] : HeroPath.singleLaneObjInGivenPath(path.CurrentStreetIndex));
        set;
    }

    // ---- characters/RobberTraps.cs

    public static ref SceneObject? triggerObj => ref Current.Traps.triggerObj;

    /// <summary>Does nothing, because objects that the robber pushes need no further checks.</summary>
    public void checkTriggerPushObj() { }

    // ---- characters/RobberHits.cs

    public static ref bool AI_Attacked => ref Current.Hits.AI_Attacked;
    public ref Vector3 lastCollidedEnergyItemPos => ref Hits.lastCollidedEnergyItemPos;
    public ref string CollidedBottleTypeName => ref Hits.CollidedBottleTypeName;
    /// <summary>
    /// A reference needs storage to point to, so without an animation control it leads to a spare
    /// one.
    /// </summary>
    public ref Animator? AI_AnimOverRider => ref (AnimationControl ?? unusedAnimationControl).AIHeroAnimator;
    public void CallAIAnimationOverride() => AI_AnimOverRider = Object.Get<Animator>();
    /// <summary>
    /// Takes the animator while there is no AnimationControl. What is stored here isn't carried
    /// over when a control is set later.
    /// </summary>
    private readonly RobberAnimationControl unusedAnimationControl = new();
    public void EnergyMeterCalcFrEnemy(string tag) => Hits.EnergyMeterCalcFrEnemy(tag);
    public float ChooseDamageValue(string BottleType) => Hits.ChooseDamageValue(BottleType);
    public void spdCalc_inAttackedState(int type) => Hits.spdCalc_inAttackedState(type);
    public void BottleHittedCrackAnimation(Collider col) => Hits.BottleHittedCrackAnimation(col);
    /// <summary>
    /// Plays at once, as do the four methods below; a delay has to come from the caller.
    /// </summary>
    public void Waitglassbreak() => Hero.PlaySound(SoundEffect.GlassShout);
    public void WaitplungerShout() => Hero.PlaySound(SoundEffect.PlungerShout);
    public void WaitHammerShout() => Hero.PlaySound(SoundEffect.HammerShout);
    public void WaitVaseShout() => Hero.PlaySound(SoundEffect.VaseShout);
    public void WaitPinShout() => Hero.PlaySound(SoundEffect.BowlingPinShout);

    /// <summary>
    /// Indexed by wound, from 0 to 2, and empty until AIPlayerTexturesSelection has run.
    /// </summary>
    public static Picture?[] AiPlayerTextures = [];
    public string AttackAnim2 = "", AttackAnim3 = "";

    /// <summary>The path of the animation controller.</summary>
    public string controllerName => AI_AnimOverRider?.ControllerPath ?? "";
    /// <summary>
    /// Empty as long as no throwable is recorded in CollidedBottleTypeName.
    /// </summary>
    public string MyClipObj => CollidedBottleTypeName.Length == 0 ? "" : Hero.Robbers.GetHitClipName(CollidedBottleTypeName);

    public void Attack1() => Hits.Attack1();
    public void Attack2() => Hits.Attack2();
    public void Attack3() => Hits.Attack3();
    public void DefaultAttack() => Hits.DefaultAttack();

    /// <summary>
    /// The index is the robber's number, and the three pictures are his states of injury: robber 1
    /// gets the names ending in 1_0, 1_1 and 1_2. Run it again when the robber changes, since the
    /// array is shared.
    /// </summary>
    public static void AIPlayerTexturesSelection(int index) => AiPlayerTextures =
        [.. Enumerable.Range(0, 3).Select(wound => Content.LoadPicture($"{Constants.Path_AIPlayerWoundedTexures}{Constants.RobberNamePrefix}{index}_{wound}"))];

    /// <summary>
    /// Here the index is the state of injury, not the robber's number. The pictures must have been
    /// loaded before, as an index outside the array throws.
    /// </summary>
    public static void ChangingTextures(int index)
    {
        // A robber without a model, mesh or material leads to a warning and keeps his looks.
        if (Current.Model?.FindInChildren<MeshRenderer>() is { Material: { } skin }) skin.Picture = AiPlayerTextures[index];
        else Log.Warning(" null point exception in changin textures ");
    }

    // ---- characters/RobberTurns.cs

    public static ref float forceUTurnTime => ref Current.Turns.forceUTurnTime;
    public static ref bool bUTurnAnimationPlaying => ref Current.Turns.bUTurnAnimationPlaying;
    public static ref int nInputFrAIPlayer => ref Current.Turns.nInputFrAIPlayer;
    public ref float lastTurnTIme => ref Turns.lastTurnTIme;
    public ref int bSingleLaneLeftTurnCount => ref Turns.bSingleLaneLeftTurnCount;
    public ref int bSingleLaneRightTurnCount => ref Turns.bSingleLaneRightTurnCount;
    public ref bool bAIPlayerToHeroUturnCheck => ref Turns.bAIPlayerToHeroUturnCheck;
    public void ForceUTurn() => Turns.ForceUTurn();
    public void UTurn() => Turns.UTurn();

    public int SelectNextPathIDBasedOnIntelligence() => Turns.SelectNextPathIDBasedOnIntelligence();

    // ---- characters/Robber.Lanes.cs, run/LaneChange.cs

    public static ref float AI_offset_Laneoffset => ref Current.LaneChange.OffsetState;
    public static ref float AI_DestinationOffset => ref Current.LaneChange.TargetOffsetState;
    public static ref float AI_fprevOffet => ref Current.LaneChange.StartOffsetState;
    public static ref float fTimeOffsetChange => ref Current.LaneChange.ElapsedSecondsState;
    public static ref float fTarTime => ref Current.laneChangeSeconds;
    internal ref double AI_dStrtTimefrOffsetSwitchng => ref lastLaneChangeTime;
    public void OffsetFixing_AIPlayer() => UpdateLane();
    /// <summary>
    /// The current offset plays no part: the lane depends on the object's offset and length and on
    /// the direction.
    /// </summary>
    public static float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev) =>
        LaneChooser.GetPassingLaneOffset(objOff, objLen, TravRev);

    // ---- characters/Robber.SetUp.cs

    public void init(int strtPath, int strtPoint)
    {
        // Registered first, so that code which asks the hero for his robber during the preparation
        // finds this one.
        Hero.Robbers.SetRobber(this);
        PrepareForRun(strtPath, strtPoint);
    }

    /// <summary>
    /// Differs from init in the last step: it prepares the robbery instead of the run.
    /// </summary>
    public void init_AiPlayerDatas(int strtPath, int strtPoint)
    {
        Hero.Robbers.SetRobber(this);
        PrepareForRobbery(strtPath, strtPoint);
    }

    /// <summary>Places the robber on a street again. A chase restarts with the first robber.</summary>
    public static void AI_player_Restart(int StrtPath, int StrtPoint)
    {
        // A chase that has moved on to a later robber creates robber 0 anew. Otherwise the present
        // robber is kept, and his components are looked up again if his model is missing or
        // destroyed.
        if (Hero.IsInChase && Hero.RobberIndex != 0) Hero.Robbers.CreateRunningRobber(0, StrtPath, StrtPoint);
        else if (Current.Model is not { IsDestroyed: false }) init_AiplayerComponents();
        // Reads Current afresh, because both branches above can put another robber in place.
        Current.RestartOnStreet(StrtPath, StrtPoint);
    }

    /// <summary>Finds the robber's model in the scene, and adds the components that he needs.</summary>
    public static void init_AiplayerComponents()
    {
        // The tag is the name prefix followed by the robber's number. Without such an object
        // nothing can be set up, so this throws.
        SceneObject model = Scene.FindTagged(Constants.RobberNamePrefix + Hero.RobberIndex)
            ?? throw new InvalidOperationException($"there is no robber {Hero.RobberIndex}");
        // Taken before SetRobber, since Current may mean another component afterwards and the old
        // path would be out of reach.
        RunnerPath path = Current.Path;
        // Reuses a Robber component that is already on the model, so repeated calls don't add a
        // second one.
        Hero.Robbers.SetRobber(model.GetOrAdd<Robber>());
        Current.PrepareModel();
        // The earlier path fills in if the component brought none; a path of its own is kept.
        Current.path ??= path;
    }

    // ---- characters/RobberPace.cs

    public static ref bool bRobberDisconnect => ref Current.Pace.bRobberDisconnect;
    public static ref bool bRobberHighSpd => ref Current.Pace.bRobberHighSpd;
    public static ref float fRobberHighSpdStrtTime => ref Current.Pace.fRobberHighSpdStrtTime;
    public static ref bool bAttacked => ref Current.Pace.bAttacked;
    public static ref double dAttackedStartTime => ref Current.Pace.dAttackedStartTime;
    /// <summary>
    /// Assigned values are ignored, because the length is fixed by RobberPace.
    /// </summary>
    public static double dAttackedTotTime { get => RobberPace.HitEffectLength; set { } }
    /// <summary>
    /// Kept with the traps, not with the pace like its neighbours.
    /// </summary>
    public static ref float speedBeforePusing => ref Current.Traps.speedBeforePusing;
    public float DecreaseExtraEnergy;
    public void SpeedCalc_AI() => Pace.SpeedCalc_AI();
    public void AI_EnergyMeterChanges(float distance) => Pace.AI_EnergyMeterChanges(distance);
    public void energyMeterChanges_ChallengeMode() => Pace.energyMeterChanges_ChallengeMode();
    public static void setDissconnectSpdCalc() => Current.Pace.MarkOutOfSight();

    public float TargetEnergy => Pace.Energy.TargetLevel;

    // ---- characters/Robber.Streets.cs, run/StreetRunner.cs

    public static ref bool AI_bNxtPathAvail => ref Current.Turns.AI_bNxtPathAvail;
    public static ref bool AI_bSelectDataFrMovingBWPath => ref Current.Runner.HasJunctionCurve;
    public static ref bool bTurning => ref Current.Turns.bTurning;
    public static ref float AI_fDistBw2Points => ref Current.Runner.CurvePositionState;
    public static ref Vector3 AI_PlayerprevPos => ref Current.Runner.PreviousCenterLinePoint;
    public static ref Vector3 AI_PlayerCurPos => ref Current.Runner.CenterLinePointState;
    public static ref Vector3 AI_movingDirOfPlayer => ref Current.Runner.DirectionState;
    public static ref Vector3 AI_nextExpectedPos => ref Current.Runner.LanePositionState;
    public void Movement_AiPlayer() => Move();
    public void AI_PlayerMovement() => MoveAlongStreet();

    /// <summary>
    /// A copy for reading, while AI_PlayerprevPos gives a reference to the same point.
    /// </summary>
    public static Vector3 AI_prevAnimpointVec => Current.Runner.PreviousCenterLinePoint;
    public static Vector3 AI_animPointVec => Current.Runner.CenterLinePoint;
    public static Vector3 AI_animPointVec_Spline => Current.Runner.CenterLinePoint;
    /// <summary>
    /// Points sideways, at right angles to both the upward axis and the running direction.
    /// </summary>
    public static Vector3 AI_crossProductVal => Vector3.Cross(WorldSpace.Up, Current.Runner.Direction);
    /// <summary>
    /// Without a path the result is -1, which callers must not use as an index.
    /// </summary>
    public int AI_pathIDFrFindingPosBasedGivenDist => Path?.CurrentStreetIndex ?? -1;
    public int AI_StrtPosIDFrFindingPosBasedGivenDist => Path?.CurveEndWaypointIndex ?? -1;
    public Vector3[] NeededPos = new Vector3[6];

    public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        // The curve wants its points in running order, previous, current, next and end, whereas
        // the parameters begin with the current one.
        Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
        return false;
    }

    /// <summary>
    /// The counterpart of MovingInPath_AIPlayer for the curve across a junction. The robber takes
    /// it faster than a runner without isFasterInTurns, and the result is false in either method.
    /// </summary>
    public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: true);
        return false;
    }

    // Both are the same, because the robber's speed doesn't fluctuate.
    public static float fCurVelocity => Current.Path is not null && Clock.DeltaTime > 0 ? Vector3.Distance(Current.Runner.CenterLinePoint, Current.Runner.PreviousCenterLinePoint) / Clock.DeltaTime : 0;
    /// <summary>
    /// The speed set on the path, or 0 without a path. fCurVelocity is measured instead, from the
    /// distance between the last two centre line points divided by the frame time.
    /// </summary>
    public static float fAvgVelocity => Current.Path?.Speed ?? 0;
    public static float fAIavgSpdFluct, fAiSpdChangeVal;

    // ---- Other methods to keep the robber ahead of the hero; the game itself doesn't use them

    private const float HidesFrom = 15, ComesBackAt = 3, HeroSeconds = 2, Faster = 0.65f;

    public int[] nxtPathDet = new int[6];

    /// <summary>Whether hero and robber are about to meet head-on at a junction.</summary>
    public bool isAIclashesWithHeroInjunction() => !IsHeroOnSameStreet && DistanceToHero < RobberTurns.MaxDistanceForUTurn && LeadsIntoHero;

    // Whether the robber can turn into the hero's street, in the opposite direction.
    private bool LeadsIntoHero
    {
        get
        {
            // Checks the three sides of the junction. The street must be the hero's and be entered
            // against his direction; running the same way would not bring the two face to face.
            for (int side = 0; side < 3; side++)
                if (Path.GetNextStreet(side) is { Exists: true } next && next.StreetIndex == HeroPath.CurrentStreetIndex && next.IsReversed != HeroPath.IsReversed) return true;
            return false;
        }
    }

    /// <summary>If the hero would reach the junction first, makes the robber faster and gives him energy.</summary>
    public void SpeedChangesBasedOnIntelligenceWhileClasheswithHero()
    {
        // Acts if the robber has passed 45% of his street and the hero 25% of his, and the robber
        // needs at most two seconds more than the hero. With 3 seconds left for the hero, a robber
        // with 5 seconds left is helped, one with 5.5 is not. A robber who is ahead of the hero
        // gets the help too.
        if (IsHeroOnSameStreet || Part(Path) <= 0.45f || Part(HeroPath) <= 0.25f || !LeadsIntoHero || SecondsLeft(Path) > SecondsLeft(HeroPath) + HeroSeconds) return;

        // Set from the hero's speed, not added to the robber's own: a hero at 8 gives 8.65.
        Path.Speed = HeroPath.Speed + Faster;
        // The amount is drawn between the path's two limits with the random stream for the robber.
        Pace.EnergyState = Pace.Energy.StartChange(GameView.RandomValueGen_Obj(
            (double)Path.EnergyDecMinVal, Path.EnergyDecMaxVal, GameView.Multiplayer.sysRandomWithSeed_AI, "sysRandomWithSeed_AI"));
    }

    /// <summary>
    /// The share of the current street that has been run: 30 of 120 gives 0.25, which doesn't yet
    /// exceed the hero's limit of 0.25.
    /// </summary>
    private static float Part(RunnerPath runner) => runner.DistanceOnStreet / runner.StreetLengths[runner.CurrentStreetIndex];

    /// <summary>
    /// A runner at speed 0 with distance left gives infinity, so a standing hero does not bring the
    /// robber out of a side street.
    /// </summary>
    private static float SecondsLeft(RunnerPath runner) => runner.DistanceToStreetEnd / runner.Speed;

    /// <summary>Hides a robber who is too far away, and lets him come out of a side street when the hero reaches a junction.</summary>
    public void RePositioning_AIPlayer()
    {
        if (!isPaused)
        {
            // Hiding needs a different street, a distance above 15, and a robber who isn't on the
            // street at side 0 of the hero's next junction. Coming back needs less than 3, and the
            // wide gap keeps him from switching to and fro.
            if (IsHeroOnSameStreet || DistanceToHero <= HidesFrom || HeroPath.GetNextStreet(0).StreetIndex == Path.CurrentStreetIndex) return;
            isPaused = true;
            AnimationState = Idle;
            // Starts the hiding time, which must pass before he may step out. Coming back because
            // the hero is near doesn't wait for it.
            Constants.AI_dStrtTimeFrAIPlayerHiding = Clock.SceneTime;
        }
        else if (DistanceToHero < ComesBackAt) ComeBack();
        else if (Clock.SceneTime - Constants.AI_dStrtTimeFrAIPlayerHiding > Constants.AI_dTotHiddingTime && SecondsLeft(HeroPath) < HeroSeconds) StepOut();
    }

    private void StepOut()
    {
        // The choice is made at the hero's junction, from the positions of both, so that the
        // robber appears where the hero is about to arrive.
        JunctionChoice corner = JunctionChoice.Create(HeroPath, Hero.Model.Position, Model!.Position, RandomStreams.RobberDirections);
        NextStreet street = HeroPath.GetNextStreet(corner.ChooseRandomSide());
        // Without a street on the chosen side he stays paused, and the next call of
        // RePositioning_AIPlayer can try again.
        if (!street.Exists) return;

        // He starts two waypoints inside the street and runs back to the junction.
        Path.EnterStreetInDirection(street.StreetIndex, street.IsReversed ? Path.WaypointCounts[street.StreetIndex] - 2 : 2, street.IsReversed);
        // Entering leaves him heading away from the junction, so he is turned round afterwards. On
        // a street of 10 waypoints he was put at waypoint 2, or at 8 if it is reversed.
        Path.ReversePosition(0);
        // Has to follow the changes to the path, because the model is then moved to the centre
        // line point that results from it.
        Runner.PlaceAtStart();
        Model.Position = Runner.CenterLinePoint;
        PlaceInLane(0);
        ComeBack();
    }

    /// <summary>
    /// Ends the pause for both ways back. State and animation change together, since hiding had set
    /// the robber to Idle.
    /// </summary>
    private void ComeBack()
    {
        isPaused = false;
        bRePositionsFinished = true;
        AnimationState = Running;
    }

    // ---- characters/Robber.cs

    public static Hero pHero => Hero;
    /// <summary>
    /// Leads to the field itself, so it can be null and an assignment replaces the robber's model.
    /// </summary>
    public static ref SceneObject? AI_Player => ref Current.model;
    public static ref SceneObject? AI_Wrist => ref Current.leftHand;
    public static ref SceneObject? AI_Head => ref Current.head;
    public static ref RobberAnimationControl? pAIPlayerAnimController => ref Current.animationControl;
    public static ref int nIntelligenceValue => ref Current.intelligencePercent;
    /// <summary>
    /// Gives the field, not the Path property, so init_AiplayerComponents can find it null and fill
    /// it.
    /// </summary>
    public static ref RunnerPath AI_PlayerObj => ref Current.path;
    public static ref bool bPauseAIPlayer => ref Current.isPaused;

    public static SceneObject? AI_Headforshadow;
    public static bool AI_bGameOver, bRePositionsFinished;
}
