/*
 * Offers a robber's data and actions under a second set of names and passes them on to the classes
 * that hold them: path, runner, lane change, turns, pace, hits, obstacles and traps. Static
 * members that concern one robber go through Current, the robber of the current run, so
 * BecomeCurrent decides whom they reach. Non-public members are reached through the accessors in
 * Private, and values without a home elsewhere sit in a State for each robber or in static fields
 * here. Some methods hold logic of their own: the obstacle check at another place, the restart,
 * the speed-up near a junction, and hiding and coming back.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;
using static Game.CharacterAnimation;
using static Game.RunTimeConversion;

namespace Game;

public static class GivenRobber
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    extension(Robber robber)
    {
        // ---- characters/RobberObstacles.cs

        public static ref List<StreetObject> ObjListInCurPathOfAIPlayer => ref Private.StreetObjects(Current.Obstacles);
        public ref int AI_playerCollisionStates => ref GetState(robber).AI_playerCollisionStates;
        // Asks which obstacle a runner at the given place would have to avoid, stores the answer
        // as a StreetObjectKind number in the robber's State and returns it. The search works on
        // the robber's own path and lane, so FindRequiredMoveAt moves both for the length of the
        // call.
        public int AI_CheckCollisions(float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID) =>
            robber.AI_playerCollisionStates = Robber.FindRequiredMoveAt(robber.Path, ref Private.LaneOffset(robber.LaneChange), PlayerdistFrmStrtPnt, offset, TravRev, AIPlayerPathID, () => Private.FindRequiredJumpOrSlide(robber.Obstacles));

        /// <summary>Returns the kind of obstacle for which a runner would have to jump or slide at another place.</summary>
        internal static int FindRequiredMoveAt(
            RunnerPath path, ref float laneOffset, float otherDistance, float otherOffset, bool isReversed, int streetIndex, Func<CharacterAnimation?> findRequiredMove)
        {
            // Remembers where the robber really is before the next line overwrites it. The lane
            // offset comes in by reference because the search reads it from the robber's
            // LaneChange; a copy would leave the search in the old lane.
            var place = (path.fDistFrmStrtPnt, laneOffset, path.bTraverseReverse, path.currentPathIndex);
            (path.fDistFrmStrtPnt, laneOffset, path.bTraverseReverse, path.currentPathIndex) = (otherDistance, otherOffset, isReversed, streetIndex);
            // The place has to be restored even if the search throws, or the robber would jump to
            // the other runner's street and distance. The search must not move the robber itself,
            // since the restore would undo that.
            try
            {
                // Translates the move into the obstacle that calls for it: Jumping gives
                // JumpObstacle, Sliding gives SlideObstacle. No move (null) and any other
                // animation give Nothing.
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
            // A list that was assigned wins. Without one, the list is worked out anew on each read
            // for the street on which the current robber runs, and it isn't stored here. A robber
            // without a path gives an empty list.
            get => ObjListInSinglePath ?? (Current.Path is not { } path ? [] : HeroPath.singleLaneObjInGivenPath(path.CurrentStreetIndex));
            set => ObjListInSinglePath = value;
        }

        // ---- characters/RobberTraps.cs

        public static ref SceneObject? triggerObj => ref Private.pulledObject(Current.Traps);

        /// <summary>Does nothing, because objects that the robber pushes need no further checks.</summary>
        public void checkTriggerPushObj() { }

        // ---- characters/RobberHits.cs

        public static ref bool AI_Attacked => ref Private.isHitAnimationPlaying(Current.Hits);
        // Kept in the State of this robber, so it is the zero vector until someone writes it.
        public ref Vector3 lastCollidedEnergyItemPos => ref GetState(robber).lastCollidedEnergyItemPos;
        public string CollidedBottleTypeName
        {
            // An Id of 0 counts as "not hit yet" and gives an empty name, which MyClipObj tests
            // for. Assigning a name looks up the kind and replaces the last hit object, so it also
            // changes the clip that MyClipObj returns.
            get => Private.lastHitObjectKind(robber.Hits) is { Id: not 0 } kind ? kind.ObjectName : "";
            set => Private.lastHitObjectKind(robber.Hits) = ThrowableKind.WithName(value);
        }
        // A reference can't be null, so a robber without an AnimationControl gets the spare
        // control in his State. An animator written there stays there: it isn't carried over when
        // the robber gets a real control later.
        public ref Animator? AI_AnimOverRider => ref (robber.AnimationControl ?? GetState(robber).unusedAnimationControl).AIHeroAnimator;
        // Stores the animator found on the robber's object, in the real control if there is one by
        // now. Calling it again after the control has been set is the way to fill that one too.
        public void CallAIAnimationOverride() => robber.AI_AnimOverRider = robber.Object.Get<Animator>();
        public void EnergyMeterCalcFrEnemy(string tag)
        {
            // Only the bottle tag marks a thrown object; every other tag counts as a different
            // kind of hit.
            bool isThrownObject = tag == Constants.BottleTag;
            // The mission check comes before the energy is reduced, so it sees the robber as he
            // was when the hit arrived. The energy falls in either case, whether or not the hit
            // counts for the mission.
            if (Private.IsHitRequired(robber.Hits, isThrownObject)) PelloranGame.Current.Run.MissionProgress.AddProgressTowardsTarget();
            Private.ReduceEnergyAfterHit(robber.Hits, isThrownObject);
        }
        // The loss grows in proportion to the damage of the named kind: a kind with Damage 3 costs
        // three times EnergyLossPerDamage. It only computes the value and leaves the robber's
        // energy alone.
        public float ChooseDamageValue(string BottleType) => RobberHits.EnergyLossPerDamage * ThrowableKind.WithName(BottleType).Damage;
        // Type 0 stands for a thrown object, and any other number for a different hit.
        public void spdCalc_inAttackedState(int type) => Private.SlowDownAfterHit(robber.Hits, isThrownObject: type == 0);
        public void BottleHittedCrackAnimation(Collider col) => robber.Hits.BottleHittedCrackAnimation(col);
        public void Waitglassbreak() => PelloranGame.Current.Sounds.Play(SoundEffect.GlassShout);
        public void WaitplungerShout() => PelloranGame.Current.Sounds.Play(SoundEffect.PlungerShout);
        public void WaitHammerShout() => PelloranGame.Current.Sounds.Play(SoundEffect.HammerShout);
        public void WaitVaseShout() => PelloranGame.Current.Sounds.Play(SoundEffect.VaseShout);
        public void WaitPinShout() => PelloranGame.Current.Sounds.Play(SoundEffect.BowlingPinShout);
        public static ref Picture?[] AiPlayerTextures => ref AiPlayerTextures;
        public ref string AttackAnim2 => ref GetState(robber).AttackAnim2;
        public ref string AttackAnim3 => ref GetState(robber).AttackAnim3;

        /// <summary>The path of the animation controller.</summary>
        public string controllerName => robber.AI_AnimOverRider?.ControllerPath ?? "";
        // Before the first hit there is no animation to look up, so the empty name returns early.
        // Otherwise the hit animation of the last object is turned into a clip name by the town's
        // robbers.
        public string MyClipObj =>
            robber.CollidedBottleTypeName.Length == 0
                ? "" : PelloranGame.Current.Town.Robbers.GetHitClipName(Private.lastHitObjectKind(robber.Hits).HitAnimation);

        // The clip name is read from the current game at the moment of the call, so a name that is
        // changed there takes effect with the next attack.
        public void Attack1() => Private.SetHitAnimation(robber.Hits, PelloranGame.Current.AttackAnim1);
        public void Attack2() => Private.SetHitAnimation(robber.Hits, PelloranGame.Current.AttackAnim2);
        public void Attack3() => Private.SetHitAnimation(robber.Hits, PelloranGame.Current.AttackAnim3);
        public void DefaultAttack() => Private.SetHitAnimation(robber.Hits, PelloranGame.Current.DefaultAttackClip);

        // Loads one picture for each of the wound levels 0, 1 and 2 and replaces the whole array.
        // For index 4 the file names end in 4_0, 4_1 and 4_2. The array is shared by all robbers,
        // so it has to be loaded again when a robber with another look appears.
        public static void AIPlayerTexturesSelection(int index) => Robber.AiPlayerTextures =
            [.. Enumerable.Range(0, 3).Select(wound => Content.LoadPicture($"{QEL_Constants.Path_AIPlayerWoundedTexures}{Constants.RobberNamePrefix}{index}_{wound}"))];

        // The index is a wound level from 0 to 2, not the number of the robber.
        // AIPlayerTexturesSelection has to run first: the array starts empty, and indexing it then
        // throws.
        public static void ChangingTextures(int index)
        {
            // The pattern fails if the model, its renderer or the material is missing; then only a
            // warning is logged and the look stays as it is.
            if (Current.Model?.FindInChildren<MeshRenderer>() is { Material: { } skin }) skin.Picture = Robber.AiPlayerTextures[index];
            else Log.Warning(" null point exception in changin textures ");
        }

        // ---- characters/RobberTurns.cs

        public static float forceUTurnTime { get => ToSceneTime(Private.lastForcedUTurnTime(Current.Turns)); set => Private.lastForcedUTurnTime(Current.Turns) = ToRunTime(value); }
        public static ref bool bUTurnAnimationPlaying => ref Private.IsMakingUTurn(Current.Turns);
        // A robber without a path also gives -1. The value follows from the path alone, so
        // assigning to it has no effect.
        public static int nInputFrAIPlayer { get => Current.Path is { PreviousStreetIndex: >= 0 } ? 0 : -1; set { } } // -1 on the first street
        // The turns keep run time while callers use scene time, so reading and writing convert in
        // opposite directions. That is why this is a value with get and set and not a reference
        // like its neighbours.
        public float lastTurnTIme { get => ToSceneTime(Private.LastTurnTime(robber.Turns)); set => Private.LastTurnTime(robber.Turns) = ToRunTime(value); }
        public ref int bSingleLaneLeftTurnCount => ref Private.alleyLeftTurnCount(robber.Turns);
        public ref int bSingleLaneRightTurnCount => ref Private.alleyRightTurnCount(robber.Turns);
        public ref bool bAIPlayerToHeroUturnCheck => ref Private.mustMakeUTurn(robber.Turns);
        public void ForceUTurn() => robber.Turns.ForceUTurn();
        public void UTurn() => Private.TurnAwayFromHero(robber.Turns);

        // Builds the choice for the junction ahead and lets it pick a side from the robber's
        // intelligence and the hero's street. The result is the number of a Side, not of a street.
        // The choice is only returned; the robber doesn't turn here.
        public int SelectNextPathIDBasedOnIntelligence() =>
            (int)Private.CreateJunctionChoice(robber.Turns).ChooseSideByIntelligence(Private.robber(robber.Turns).IntelligencePercent, PelloranGame.Current.Hero.Path.CurrentStreetIndex);

        // ---- characters/Robber.Lanes.cs, town/LaneChange.cs

        public static ref float AI_offset_Laneoffset => ref Private.LaneOffset(Current.LaneChange);
        public static ref float AI_DestinationOffset => ref Private.TargetLaneOffset(Current.LaneChange);
        public static ref float AI_fprevOffet => ref Private.startLaneOffset(Current.LaneChange);
        public static ref float fTimeOffsetChange => ref Private.ElapsedSeconds(Current.LaneChange);
        public static ref float fTarTime => ref Private.LaneChangeSeconds(Current);
        public void OffsetFixing_AIPlayer() => Private.UpdateLane(robber);
        public static float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev) =>
            LaneChooser.GetPassingLaneOffset(objOff, objLen, TravRev);

        // ---- characters/Robber.SetUp.cs

        public void init(int strtPath, int strtPoint)
        {
            // Has to come first, so that code which runs during the preparation and asks for the
            // current robber gets this one.
            robber.BecomeCurrent();
            robber.PrepareForRun(strtPath, strtPoint);
        }

        public void init_AiPlayerDatas(int strtPath, int strtPoint)
        {
            // PrepareForRun puts the robber at the start point, so the position is saved before
            // init and written back after it.
            Vector3 position = robber.Object.Position;
            robber.init(strtPath, strtPoint);
            robber.Object.Position = position; // the program places the robber itself
            PelloranGame.bAIplayerStart = false;
        }

        private void BecomeCurrent()
        {
            // The index must be copied while Current is still the previous robber. After the next
            // line Current is this robber, and the copy would only assign his index to itself.
            Private.Index(robber) = Current.Index;
            Private.Robber(PelloranGame.Current.Run) = robber;
        }

        /// <summary>Places the robber on a street again. A chase restarts with the first robber.</summary>
        public static void AI_player_Restart(int StrtPath, int StrtPoint)
        {
            // A chase that has got past robber 0 creates that robber afresh. In the other cases
            // the present robber is kept, and his components are set up again only if his model is
            // missing or destroyed.
            if (PelloranGame.Current.Run.IsChase && PelloranGame.Current.Run.RobberIndex != 0) PelloranGame.Current.Run.CreateRunningRobber(0, StrtPath, StrtPoint);
            else if (Current.Model is not { IsDestroyed: false }) Robber.init_AiplayerComponents();
            // A start point in the second half of the street means that he runs it backwards. With
            // 10 waypoints the limit is 5: point 4 starts forwards at 4, while point 5 starts
            // reversed at 4. With 9 waypoints integer division makes the limit 4. The waypoints
            // are read from Current after the step above, which may have replaced the robber.
            bool isReversed = StrtPoint >= Current.Path.WaypointCounts[StrtPath] / 2;
            Current.PlaceOnStreet(StrtPath, isReversed ? StrtPoint - 1 : StrtPoint, isReversed, laneOffset: 0);
        }

        /// <summary>Finds the robber's model in the scene, and adds the components that he needs.</summary>
        public static void init_AiplayerComponents()
        {
            // The model is found by its tag, the prefix followed by the robber's number in the
            // run. Without it no robber could be set up, so this throws before anything has been
            // changed.
            SceneObject model = Scene.FindTagged(Constants.RobberNamePrefix + PelloranGame.Current.Run.RobberIndex)
                ?? throw new InvalidOperationException($"there is no robber {PelloranGame.Current.Run.RobberIndex}");
            // Taken from the previous robber now, because BecomeCurrent makes Current point to the
            // new one, who may not have a path yet.
            RunnerPath path = Current.Path;
            // Reuses a Robber component that is already on the model. From here on Current is this
            // robber, which the next two steps rely on.
            model.GetOrAdd<Robber>().BecomeCurrent();
            Private.PrepareModel(Current);
            // Hands over the previous robber's path only if the new one has none; a path of his
            // own is kept.
            Private.Path(Current) ??= path;
        }

        // ---- characters/RobberPace.cs

        public static ref bool bRobberDisconnect => ref Private.IsOutOfSight(Current.Pace);
        public static ref bool bRobberHighSpd => ref Private.hasHighSpeed(Current.Pace);
        // Converted like the turn times: scene time outside, run time in the pace.
        public static float fRobberHighSpdStrtTime { get => ToSceneTime(Private.highSpeedStartTime(Current.Pace)); set => Private.highSpeedStartTime(Current.Pace) = ToRunTime(value); }
        public static ref bool bAttacked => ref Private.wasJustHit(Current.Pace);
        public static double dAttackedStartTime { get => ToSceneTime(Private.lastHitTime(Current.Pace)); set => Private.lastHitTime(Current.Pace) = ToRunTime(value); }
        // The length of the effect is fixed by RobberPace, so assigning to it has no effect.
        public static double dAttackedTotTime { get => RobberPace.HitEffectLength; set { } }
        public static ref float speedBeforePusing => ref Private.SpeedBeforePullDown(Current.Traps);
        public ref float DecreaseExtraEnergy => ref GetState(robber).DecreaseExtraEnergy;
        public void SpeedCalc_AI() => Private.UpdateSpeedInChase(robber.Pace);
        public void AI_EnergyMeterChanges(float distance) => Private.UpdateEnergy(robber.Pace);
        public void energyMeterChanges_ChallengeMode() => Private.UpdateSpeedInChallenge(robber.Pace);
        public static void setDissconnectSpdCalc() => Current.Pace.MarkOutOfSight();

        public float TargetEnergy => robber.Pace.Energy.TargetLevel;

        // ---- characters/Robber.Streets.cs, town/StreetRunner.cs

        public static bool AI_bNxtPathAvail { get => Current.Path is { } path && path.PreviousStreetIndex != path.CurrentStreetIndex; set { } }
        // This and the references below point into the runner of the robber who is current when
        // they are read. A reference that is kept while another robber takes over still changes
        // the old one, so fetch it anew each time.
        public static ref bool AI_bSelectDataFrMovingBWPath => ref Private.hasJunctionCurve(Current.Runner);
        public static ref bool bTurning => ref Private.IsTurning(Current.Turns);
        public static ref float AI_fDistBw2Points => ref Private.DistanceOnCurve(Current.Runner);
        public static ref Vector3 AI_PlayerprevPos => ref Private.previousCenterLinePoint(Current.Runner);
        public static ref Vector3 AI_PlayerCurPos => ref Private.CenterLinePoint(Current.Runner);
        public static ref Vector3 AI_movingDirOfPlayer => ref Private.Direction(Current.Runner);
        public static ref Vector3 AI_nextExpectedPos => ref Private.LanePosition(Current.Runner);
        public void Movement_AiPlayer() => Private.Move(robber);
        public void AI_PlayerMovement() => Private.MoveAlongStreet(robber);

        public static Vector3 AI_prevAnimpointVec => Private.previousCenterLinePoint(Current.Runner);
        public static Vector3 AI_animPointVec => Current.Runner.CenterLinePoint;
        public static Vector3 AI_animPointVec_Spline => Current.Runner.CenterLinePoint;
        // The cross product is perpendicular to both up and the running direction, so it points
        // sideways across the street. It shrinks as the street gets steeper.
        public static Vector3 AI_crossProductVal => Vector3.Cross(WorldSpace.Up, Current.Runner.Direction);
        // Returns -1 when the robber has no path, so check for that before using it as an index.
        public int AI_pathIDFrFindingPosBasedGivenDist => robber.Path?.CurrentStreetIndex ?? -1;
        public int AI_StrtPosIDFrFindingPosBasedGivenDist => robber.Path?.CurveEndWaypointIndex ?? -1;
        public ref Vector3[] NeededPos => ref GetState(robber).NeededPos;

        public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
        {
            // The curve takes its points in the order in which they are passed: previous, current,
            // next, end. The parameters of this method start with the current point, so they are
            // rearranged here.
            robber.Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
            // The result is the same after every move and says nothing about whether the end was
            // reached.
            return false;
        }

        public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
        {
            // Uses the same order of points as on a street, but moves along a junction curve, with
            // the higher speed in turns switched on.
            robber.Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: true);
            return false;
        }

        // Both are the same, because the robber's speed doesn't fluctuate.
        public static float fCurVelocity =>
            Current.Path is not null && Clock.DeltaTime > 0 ? Vector3.Distance(Current.Runner.CenterLinePoint, Private.previousCenterLinePoint(Current.Runner)) / Clock.DeltaTime : 0;
        // This is the speed that is set on the path, while fCurVelocity above measures it: the
        // distance between the last two center line points divided by the frame time. 0.1 units in
        // 0.02 seconds give 5. Both are 0 without a path, and the measured one also while the
        // clock stands still, which avoids a division by zero.
        public static float fAvgVelocity => Current.Path?.Speed ?? 0;
        public static ref float fAIavgSpdFluct => ref fAIavgSpdFluct;
        public static ref float fAiSpdChangeVal => ref fAiSpdChangeVal;

        // ---- Other methods to keep the robber ahead of the hero; the game itself doesn't use them

        public ref int[] nxtPathDet => ref GetState(robber).nxtPathDet;

        /// <summary>Whether hero and robber are about to meet head-on at a junction.</summary>
        public bool isAIclashesWithHeroInjunction() =>
            !robber.IsHeroOnSameStreet && robber.DistanceToHero < RobberTurns.MaxDistanceForUTurn && robber.LeadsIntoHero;

        // Whether the robber can turn into the hero's street, in the opposite direction.
        private bool LeadsIntoHero
        {
            // Looks at each side of the robber's next junction for the street the hero is on. The
            // direction must differ: if the hero runs street 7 forwards, an exit into street 7
            // reversed counts, but one into street 7 forwards doesn't, as both would then run the
            // same way.
            get
            {
                foreach (Side side in StreetMap.Sides)
                    if (robber.Path.GetNextStreet(side) is { Exists: true } next && next.StreetIndex == HeroPath.CurrentStreetIndex && next.IsStreetReversed != HeroPath.IsStreetReversed) return true;
                return false;
            }
        }

        /// <summary>If the hero would reach the junction first, makes the robber faster and gives him energy.</summary>
        public void SpeedChangesBasedOnIntelligenceWhileClasheswithHero()
        {
            // Goes on only if the robber has passed 45% of his street and the hero 25% of his, and
            // the robber can turn towards him. He must also arrive at most 2 seconds after the
            // hero: with 3 seconds left for the hero, a robber with 5 seconds left is helped, one
            // with 5.5 is not. A robber who would arrive earlier passes this test too.
            if (robber.IsHeroOnSameStreet || Part(robber.Path) <= 0.45f || Part(HeroPath) <= 0.25f || !robber.LeadsIntoHero || SecondsLeft(robber.Path) > SecondsLeft(HeroPath) + HeroSeconds) return;

            // Sets the speed from the hero's and not from the robber's own: a hero at 8 gives
            // 8.65. Calling this repeatedly therefore doesn't add up as long as the hero keeps his
            // speed.
            robber.Path.Speed = HeroPath.Speed + Faster;
            // The change is drawn between the two limits of the path, from the race's seeded
            // generator for robbers. WithSuddenChange returns the new energy, which has to be
            // stored back to take effect.
            Private.Energy(robber.Pace) = robber.Pace.Energy.WithSuddenChange(Screens.RandomValueGen_Obj(
                (double)robber.Path.EnergyDecMinVal, robber.Path.EnergyDecMaxVal, RaceManager.sysRandomWithSeed_AI, "sysRandomWithSeed_AI"));
        }

        /// <summary>Hides a robber who is too far away, and lets him come out of a side street when the hero reaches a junction.</summary>
        public void RePositioning_AIPlayer()
        {
            // The pause flag holds the state. A visible robber can only hide and a hidden one can
            // only return, so one call makes at most one change. He returns on the spot if the
            // hero comes closer than 3; otherwise he waits until the hiding time is over and the
            // hero is less than 2 seconds from a junction.
            if (!Private.isPaused(robber))
            {
                // He stays visible while he shares the hero's street, is no more than 15 away, or
                // runs on the street straight ahead of the hero.
                if (robber.IsHeroOnSameStreet || robber.DistanceToHero <= HidesFrom || HeroPath.GetNextStreet(Side.Straight).StreetIndex == robber.Path.CurrentStreetIndex) return;
                Private.isPaused(robber) = true;
                robber.AnimationState = Idle;
                // The hiding time is measured from here in scene time. The start is kept in one
                // static field, not for each robber.
                QEL_Constants.AI_dStrtTimeFrAIPlayerHiding = Clock.SceneTime;
            }
            else if (robber.DistanceToHero < ComesBackAt) robber.ComeBack();
            else if (Clock.SceneTime - QEL_Constants.AI_dStrtTimeFrAIPlayerHiding > QEL_Constants.AI_dTotHiddingTime && SecondsLeft(HeroPath) < HeroSeconds) robber.StepOut();
        }

        private void StepOut()
        {
            // The junction is the one ahead of the hero, not the robber's. The side is drawn from
            // the random stream for robber directions.
            JunctionChoice corner = JunctionChoice.Create(HeroPath, PelloranGame.Current.Hero.Model.Position, robber.Model!.Position, RandomStreams.RobberDirections);
            NextStreet street = HeroPath.GetNextStreet(corner.ChooseRandomSide());
            // If there is no street on that side, he stays hidden. The start of the hiding time is
            // unchanged, so the next call may try again while the hero is still close to the
            // junction.
            if (!street.Exists) return;

            // He starts two waypoints inside the street and runs back to the junction.
            robber.Path.EnterStreetInDirection(street.StreetIndex, street.IsStreetReversed ? robber.Path.WaypointCounts[street.StreetIndex] - 2 : 2, street.IsStreetReversed);
            // He entered the street heading away from the junction, at waypoint 2, or at waypoint
            // 8 of 10 if the street is reversed. Only this turn makes him run towards the hero's
            // junction.
            robber.Path.TurnRoundAndGetDistanceOnCurve(0);
            // The runner has to be placed on the new street first, because the model's position is
            // taken from its center line point next.
            robber.Runner.PlaceAtStart();
            robber.Model.Position = robber.Runner.CenterLinePoint;
            // Starts him in the middle of the street, whatever lane he had before he hid.
            robber.PlaceInLane(0);
            robber.ComeBack();
        }

        private void ComeBack()
        {
            Private.isPaused(robber) = false;
            // Reports that the robber is back. Nothing in this class sets it to false again, so
            // code that waits for the next return has to clear it through the property.
            Robber.bRePositionsFinished = true;
            robber.AnimationState = Running;
        }

        // ---- characters/Robber.cs

        public static PelloranGame pHero => PelloranGame.Current;
        // A write replaces the object in the current robber himself. It skips what PrepareModel
        // does for a new model, so the hand and head below keep their old values.
        public static ref SceneObject? AI_Player => ref Private.Model(Current);
        public static ref SceneObject? AI_Wrist => ref Private.LeftHand(Current);
        public static ref SceneObject? AI_Head => ref Private.Head(Current);
        public static ref RobberAnimationControl? pAIPlayerAnimController => ref Private.AnimationControl(Current);
        public static ref int nIntelligenceValue => ref Private.IntelligencePercent(Current);
        // Replacing the path swaps the object that the street, speed and distance members here
        // read from.
        public static ref RunnerPath AI_PlayerObj => ref Private.Path(Current);
        public static ref bool bPauseAIPlayer => ref Private.isPaused(Current);
        // This and the next two values are kept in static fields of this class, so they stay the
        // same when another robber becomes current.
        public static ref SceneObject? AI_Headforshadow => ref AI_Headforshadow;
        public static ref bool AI_bGameOver => ref AI_bGameOver;
        public static ref bool bRePositionsFinished => ref bRePositionsFinished;
    }

    /// <summary>The robber to whose state the static members forward.</summary>
    private static Robber Current => PelloranGame.CurrentOrUnused.Run.Robber;

    /// <summary>
    /// Looked up on each use, so it follows the hero of the game that is running now.
    /// </summary>
    private static RunnerPath HeroPath => PelloranGame.Current.Hero.Path;
    /// <summary>
    /// Null means that no list was assigned, and the property works it out from the robber's
    /// street.
    /// </summary>
    private static List<SceneObject>? ObjListInSinglePath;
    private static Picture?[] AiPlayerTextures = [];
    private static float fAIavgSpdFluct, fAiSpdChangeVal;

    /// <summary>
    /// The first two are distances to the hero, then a time in seconds and an addition to the
    /// speed. ComesBackAt must stay well below HidesFrom: the gap keeps the robber from switching
    /// between hidden and visible around a single distance.
    /// </summary>
    private const float HidesFrom = 15, ComesBackAt = 3, HeroSeconds = 2, Faster = 0.65f;

    /// <summary>
    /// The part of the street already covered, from 0 to 1. 30 of 120 gives 0.25, which is just not
    /// enough for the hero in the check above, as that asks for more.
    /// </summary>
    private static float Part(RunnerPath runner) => runner.DistanceOnStreet / runner.StreetLengths[runner.CurrentStreetIndex];

    /// <summary>
    /// Assumes that the speed stays as it is now. A runner who stands still before the end gets
    /// infinity, so he never counts as about to arrive.
    /// </summary>
    private static float SecondsLeft(RunnerPath runner) => runner.DistanceToStreetEnd / runner.Speed;
    private static SceneObject? AI_Headforshadow;
    private static bool AI_bGameOver, bRePositionsFinished;

    private sealed class State
    {
        /// <summary>
        /// Starts as Nothing, so a read before the first AI_CheckCollisions reports no obstacle.
        /// </summary>
        public int AI_playerCollisionStates = (int)StreetObjectKind.Nothing;
        public Vector3 lastCollidedEnergyItemPos;
        /// <summary>
        /// Takes the animator for a robber without an AnimationControl. It is created with the
        /// State and never replaced, so references to its field stay valid.
        /// </summary>
        public readonly RobberAnimationControl unusedAnimationControl = new();
        public string AttackAnim2 = "", AttackAnim3 = "";
        public float DecreaseExtraEnergy;
        /// <summary>
        /// Callers get this array by reference and may fill it or put in another one. A new one has
        /// six zero vectors.
        /// </summary>
        public Vector3[] NeededPos = new Vector3[6];
        public int[] nxtPathDet = new int[6];
    }

    /// <summary>
    /// Holds the states by robber without keeping the robbers alive, so a state disappears together
    /// with its robber and nothing has to be removed by hand.
    /// </summary>
    private static readonly ConditionalWeakTable<Robber, State> states = [];
    /// <summary>
    /// Creates the State on the first use through its constructor without parameters, so State must
    /// keep one.
    /// </summary>
    private static State GetState(Robber robber) => states.GetOrCreateValue(robber);

    /// <summary>
    /// Each accessor is bound by name and signature when the program runs. Renaming a member in the
    /// target class, or changing its type, still compiles but fails at the first call, so change
    /// both together. The field accessors return references, which also allows writing to
    /// properties without a public setter.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int alleyLeftTurnCount(RobberTurns owner);
        [UnsafeAccessor(Field)] public static extern ref int alleyRightTurnCount(RobberTurns owner);
        /// <summary>
        /// An auto property keeps its value in a field with this form of name. If the property gets
        /// a body of its own, the field is gone and the accessor has to change too.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<AnimationControl>k__BackingField")]
        public static extern ref RobberAnimationControl? AnimationControl(Robber owner);
        [UnsafeAccessor(Field, Name = "<CenterLinePoint>k__BackingField")] public static extern ref Vector3 CenterLinePoint(StreetRunner owner);
        /// <summary>
        /// Without a Name, the name of the accessor itself is looked up in the owner, so it must be
        /// spelled exactly like the method there.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern JunctionChoice CreateJunctionChoice(RobberTurns owner);
        [UnsafeAccessor(Field, Name = "<Index>k__BackingField")] public static extern ref int Index(Robber owner);
        [UnsafeAccessor(Field, Name = "<Robber>k__BackingField")] public static extern ref Robber Robber(Run owner);
        [UnsafeAccessor(Field, Name = "<LaneOffset>k__BackingField")] public static extern ref float LaneOffset(LaneChange owner);
        [UnsafeAccessor(Field, Name = "<DistanceOnCurve>k__BackingField")] public static extern ref float DistanceOnCurve(StreetRunner owner);
        [UnsafeAccessor(Field, Name = "<Direction>k__BackingField")] public static extern ref Vector3 Direction(StreetRunner owner);
        [UnsafeAccessor(Field, Name = "<ElapsedSeconds>k__BackingField")] public static extern ref float ElapsedSeconds(LaneChange owner);
        [UnsafeAccessor(Field, Name = "<Energy>k__BackingField")] public static extern ref RunnerEnergy Energy(RobberPace owner);
        /// <summary>
        /// Null means that no move is needed. It reads the place from the robber's path and lane,
        /// which FindRequiredMoveAt relies on.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern CharacterAnimation? FindRequiredJumpOrSlide(RobberObstacles owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasHighSpeed(RobberPace owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasJunctionCurve(StreetRunner owner);
        [UnsafeAccessor(Field, Name = "<Head>k__BackingField")] public static extern ref SceneObject? Head(Robber owner);
        [UnsafeAccessor(Field)] public static extern ref float highSpeedStartTime(RobberPace owner);
        [UnsafeAccessor(Field, Name = "<IntelligencePercent>k__BackingField")] public static extern ref int IntelligencePercent(Robber owner);
        [UnsafeAccessor(Field)] public static extern ref bool isHitAnimationPlaying(RobberHits owner);
        [UnsafeAccessor(Field, Name = "<IsMakingUTurn>k__BackingField")] public static extern ref bool IsMakingUTurn(RobberTurns owner);
        [UnsafeAccessor(Field, Name = "<IsOutOfSight>k__BackingField")] public static extern ref bool IsOutOfSight(RobberPace owner);
        [UnsafeAccessor(Field)] public static extern ref bool isPaused(Robber owner);
        [UnsafeAccessor(Field, Name = "<IsTurning>k__BackingField")] public static extern ref bool IsTurning(RobberTurns owner);
        [UnsafeAccessor(Field, Name = "<LaneChangeSeconds>k__BackingField")] public static extern ref float LaneChangeSeconds(Robber owner);
        [UnsafeAccessor(Field, Name = "<LanePosition>k__BackingField")] public static extern ref Vector3 LanePosition(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref float lastForcedUTurnTime(RobberTurns owner);
        [UnsafeAccessor(Field)] public static extern ref ThrowableKind lastHitObjectKind(RobberHits owner);
        /// <summary>
        /// The type of the reference must be exactly that of the field: double here, but float for
        /// the start of the high speed. No conversion takes place.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref double lastHitTime(RobberPace owner);
        [UnsafeAccessor(Field, Name = "<LastTurnTime>k__BackingField")] public static extern ref float LastTurnTime(RobberTurns owner);
        [UnsafeAccessor(Field, Name = "<LeftHand>k__BackingField")] public static extern ref SceneObject? LeftHand(Robber owner);
        [UnsafeAccessor(Field, Name = "<Model>k__BackingField")] public static extern ref SceneObject? Model(Robber owner);
        [UnsafeAccessor(Method)] public static extern void Move(Robber owner);
        [UnsafeAccessor(Method)] public static extern void MoveAlongStreet(Robber owner);
        [UnsafeAccessor(Field)] public static extern ref bool mustMakeUTurn(RobberTurns owner);
        [UnsafeAccessor(Field, Name = "<Path>k__BackingField")] public static extern ref RunnerPath Path(Robber owner);
        [UnsafeAccessor(Method)] public static extern void PrepareModel(Robber owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 previousCenterLinePoint(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? pulledObject(RobberTraps owner);
        [UnsafeAccessor(Method)] public static extern bool IsHitRequired(RobberHits owner, bool isThrownObject);
        [UnsafeAccessor(Method)] public static extern void ReduceEnergyAfterHit(RobberHits owner, bool isThrownObject);
        /// <summary>
        /// Reaches a parameter of the primary constructor, for which C# keeps a field with this
        /// form of name only while the class uses the parameter after construction.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<robber>P")] public static extern ref Robber robber(RobberTurns owner);
        [UnsafeAccessor(Method)] public static extern void SetHitAnimation(RobberHits owner, string clipName);
        [UnsafeAccessor(Method)] public static extern void SlowDownAfterHit(RobberHits owner, bool isThrownObject);
        [UnsafeAccessor(Field, Name = "<SpeedBeforePullDown>k__BackingField")] public static extern ref float SpeedBeforePullDown(RobberTraps owner);
        [UnsafeAccessor(Field)] public static extern ref float startLaneOffset(LaneChange owner);
        [UnsafeAccessor(Field, Name = "<StreetObjects>k__BackingField")]
        public static extern ref List<StreetObject> StreetObjects(RobberObstacles owner);
        [UnsafeAccessor(Field, Name = "<TargetLaneOffset>k__BackingField")] public static extern ref float TargetLaneOffset(LaneChange owner);
        [UnsafeAccessor(Method)] public static extern void TurnAwayFromHero(RobberTurns owner);
        [UnsafeAccessor(Method)] public static extern void UpdateEnergy(RobberPace owner);
        [UnsafeAccessor(Method)] public static extern void UpdateLane(Robber owner);
        [UnsafeAccessor(Method)] public static extern void UpdateSpeedInChallenge(RobberPace owner);
        [UnsafeAccessor(Method)] public static extern void UpdateSpeedInChase(RobberPace owner);
        [UnsafeAccessor(Field)] public static extern ref bool wasJustHit(RobberPace owner);
    }
}
