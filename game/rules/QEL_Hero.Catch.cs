using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// The catch: the hero grabs the tired robber. In a chase, the caught robber then throws the bag back, and the next robber comes for it.
public sealed partial class QEL_Hero
{
    /// <summary>The distance between the hero and the robber during the grab.</summary>
    internal const float GrabDistance = 0.4f;
    private const float TiredRobberEnergy = 0.02f, BagFlightsPerSecond = 1.5f, CaughtRobberVisibleSeconds = 5;

    /// <summary>The hero's running direction after a catch, and the direction from him to the robber.</summary>
    public Vector3 AIplayerToHeroStrtVecInGameLevelUpScreen, AIplayerToHeroCurVecInGameLevelUpScreen;

    /// <summary>The directions from the next robber to the hero: when the robber started to run to the bag, and now.</summary>
    public Vector3 PlayerToAIStrtVecwhileGonnaPickPurse, PlayerToAICurVecwhileGonnaPickPurse;

    private static QEL_PathInfo ChasedRobberPath => QEL_AIPlayer.AI_PlayerObj!;

    /// <summary>Whether a catch is in progress, from the grab until the chase continues. The run can't be lost meanwhile.</summary>
    internal bool IsCatchInProgress => CatchState == ActionState_AI.Caught || bLevelUp || bNextAIPlayerGonnaPickPurse;

    internal ActionState_AI CatchState
    {
        get => (ActionState_AI)nAIPlayerActionState;
        set => nAIPlayerActionState = (int)value;
    }

    private float DistanceToRobber => Vector3.Distance(player.Position, QEL_AIPlayer.AI_Player!.Position);

    private bool IsOnRobbersStreet =>
        PlayerObj.currentPathIndex == ChasedRobberPath.currentPathIndex && PlayerObj.bTraverseReverse == ChasedRobberPath.bTraverseReverse
        && PlayerObj.fDistFrmStrtPnt != 0 && ChasedRobberPath.fDistFrmStrtPnt != 0;

    private static bool IsGrabbing => AnimationState is Human_Anim_LevelUp or Human_Anim_Walking;

    // ---- The hero comes closer

    /// <summary>
    /// Lets the hero grab the robber when both run on the same street in the same direction, the robber is tired, and there is room.
    /// </summary>
    public void Checking_LevelUp()
    {
        if (IsMissionOfType(MissionTypes.MT_Challenges)) return;

        float streetDistance = ChasedRobberPath.fDistFrmStrtPnt - PlayerObj.fDistFrmStrtPnt, straightDistance = DistanceToRobber;
        if (CatchState != ActionState_AI.Caught && !bLevelUp && IsOnRobbersStreet && !IsGrabbing)
        {
            bool isNear = CatchState == ActionState_AI.Catching || Math.Min(streetDistance, straightDistance) < QEL_Constants.fLevelUpOuterRadius;
            CatchState = isNear ? ActionState_AI.Catching : ActionState_AI.ActionState_None;
            if (isNear) TireRobber(streetDistance, straightDistance);
        }
        if (!IsGrabbing && IsAboutToOvertake(streetDistance, straightDistance)) ChasedRobberPath.speed = PlayerObj.speed + 0.8f;

        bool hasLostRobber = CatchState != ActionState_AI.ActionState_None && straightDistance > 2 * QEL_Constants.fLevelUpOuterRadius;
        if (!hasLostRobber) return;
        CancelCatch();
        CatchState = ActionState_AI.ActionState_None;
    }

    /// <summary>Whether the hero is so near that he might overtake the robber.</summary>
    private bool IsAboutToOvertake(float streetDistance, float straightDistance) => IsOnRobbersStreet && streetDistance < 0.2f
        || PlayerObj.bMovingFinishdInPath && straightDistance < (QEL_AIPlayer.AI_offset_Laneoffset == offset_Laneoffset ? 0.25f : 0.35f);

    /// <summary>Tires the robber while the hero is near, and lets the hero grab him when he is tired enough.</summary>
    /// <param name="streetDistance">The distance between the hero and the robber along the street.</param>
    /// <param name="straightDistance">Their distance in a straight line.</param>
    private void TireRobber(float streetDistance, float straightDistance)
    {
        float robberEnergy = ChasedRobberPath.nEnergyMeter <= TiredRobberEnergy ? TiredRobberEnergy
            : ChasedRobberPath.nEnergyMeter - 2 * ChasedRobberPath.EnergyDeAcceleratorFactorPerSecond * Clock.DeltaTime;
        ChasedRobberPath.nEnergyMeter = ChasedRobberPath.nEnergyMeterPrev = QEL_GameView.nHelath_Enemy = robberEnergy;

        const float GrabReach = QEL_Constants.fLevelUpInnerRadius;
        bool isStreetEmpty = PlayerObj.pObj.ObjListInCurPathOfHero.Count == 0;
        if (streetDistance >= GrabReach && straightDistance >= GrabReach && !isStreetEmpty) return;
        ChasedRobberPath.speed = 0.1f * PlayerObj.speed + 0.9f * ChasedRobberPath.speed;
        if (robberEnergy > TiredRobberEnergy) return;
        bool hasRoom = isStreetEmpty && PlayerObj.fDistFrmStrtPnt > 1.5f || CanPlayLevelUpSeq();
        if (!hasRoom) return;

        offsetSel_HeroMovingTowardsAI();
        if (straightDistance > GrabReach)
        {
            ChasedRobberPath.speed = 0.75f * PlayerObj.speed;
            ChasedRobberPath.nEnergyMeter = 0;
        }
        else GrabRobber();
    }

    private void GrabRobber()
    {
        StartGrab();
        PlayerObj.DestroyAllTypesofObjects(true, true);
        ChasedRobberPath.speed *= 0.85f;
        ReducingPlayerAlphaWhileUsingUseKey(true);
        RemovePowerUpsForCatch();
    }

    private void StartGrab()
    {
        DropHeldObject(); // the catch takes both hands
        MoveToSameLane();
        AnimationState = Human_Anim_LevelUp;
        BodyAnimator.SetParameter("FromRight", QEL_AIPlayer.AI_offset_Laneoffset < 0);
        BodyAnimator.Play("GameOverHit", 1);
        CatchState = ActionState_AI.Caught;
        QEL_GameView.SetVisible(missionEndWall ?? singleLane_missionEndWall, false);
    }

    /// <summary>Moves the hero and the robber to the same lane offset. A robber between two lanes stays there.</summary>
    private void MoveToSameLane()
    {
        float robberLaneOffset = QEL_AIPlayer.AI_offset_Laneoffset;
        QEL_AIPlayer.PlaceInLane(robberLaneOffset);
        if (robberLaneOffset != offset_Laneoffset) StartLaneChange(robberLaneOffset);
    }

    /// <summary>Adapts the robber's speed so that the hero never runs through him.</summary>
    private void KeepRobberAhead()
    {
        const float MinSpeedDifference = -0.5f, MaxSpeedDifference = 0.8f, SpeedPerDistance = 4;
        float wantedDistance = CatchState == ActionState_AI.Caught ? GrabDistance : QEL_Constants.fLevelUpOuterRadius;
        float robberDistance = Vector3.Dot(QEL_AIPlayer.AI_Player!.Position - player.Position, player.Forward);
        ChasedRobberPath.speed = PlayerObj.speed + Math.Clamp(SpeedPerDistance * (wantedDistance - robberDistance), MinSpeedDifference, MaxSpeedDifference);
    }

    /// <summary>Removes bombs and traps from the street, and power-ups that would hide the cheering hero's face.</summary>
    private void RemovePowerUpsForCatch()
    {
        const float maxStoppingDistance = 4;
        QEL_Objects placedObjects = PlayerObj.pObj;
        placedObjects.splPowersObj_PlacedDetails.RemoveAll(powerUp => powerUp.nPathId == PlayerObj.currentPathIndex
            && ((SplPowerId)powerUp.objID is SplPowerId.Bomb or SplPowerId.Trap || PlayerObj.GetDistanceAhead(powerUp) < maxStoppingDistance));
        QEL_ObjPlacing.splPowersPlacing(ref placedObjects.splPowersObj_PlacedDetails);
    }

    /// <summary>
    /// Whether the hero has room to grab the robber here: no attacker is near, and <see cref="CatchSpace"/> finds no object in the way.
    /// </summary>
    public bool CanPlayLevelUpSeq()
    {
        return !IsAttackerNear && CatchSpace.HasSpaceForCatch(PlayerObj.fDistFrmStrtPnt, PlayerObj.pathLength[PlayerObj.currentPathIndex],
            PlayerObj.pObj.GetObjectsOnStreet(PlayerObj.currentPathIndex)
                .Select(streetObject => (PlayerObj.GetDistanceAhead(streetObject), streetObject.fWidth, IsHarmless(streetObject))));

        static bool IsHarmless(QEL_ObjInfo streetObject) => streetObject.Kind is Collision_Based_Anim_Type.Collision_Type_Kick
            or Collision_Based_Anim_Type.Collision_Type_Throw or Collision_Based_Anim_Type.Collision_Type_SpcialObj;
    }

    private bool IsAttackerNear => isSurpriseAiAvailable && QEL_SurpriseAIplayer.playerAction != (int)SurpriseAIplayerActions.Run_Slide
        && QEL_SurpriseAIplayer.Surprise_PlayerObj?.currentPathIndex == PlayerObj.currentPathIndex
        && QEL_SurpriseAIplayer.SurpriseAI is { IsDestroyed: false } attacker && Vector3.Distance(attacker.Position, player.Position) < 8;

    /// <summary>Lets the hero catch the robber in a lesson as soon as he is close to him.</summary>
    public void DemoLevels_LevelUp_Checking()
    {
        if (!bLevelUp && CatchState != ActionState_AI.Caught && !IsGrabbing && DistanceToRobber < QEL_Constants.fLevelUpOuterRadius)
        {
            offsetSel_HeroMovingTowardsAI();
            StartGrab();
        }
        if (nMissionID != Lesson.CatchRobberIndex) return;
        if (ChasedRobberPath.currentPathIndex == 13 && QEL_AIPlayer.AI_offset_Laneoffset != centerOffset)
            QEL_AIPlayer.StartLaneChange(centerOffset);
        if (PlayerObj.currentPathIndex is not (29 or 13)) PlayerObj.EnergyDeAcceleratorFactorPerSecond = 0.075f;
    }

    /// <summary>Moves the hero into the robber's lane, unless one of them is between two lanes.</summary>
    public void offsetSel_HeroMovingTowardsAI()
    {
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
        float robberLaneOffset = QEL_AIPlayer.AI_offset_Laneoffset;
        bool isAnyBetweenLanes = !IsLaneCenter(robberLaneOffset) || !IsLaneCenter(offset_Laneoffset);
        if (!isAnyBetweenLanes && robberLaneOffset != offset_Laneoffset) StartLaneChange(robberLaneOffset);
    }

    private bool IsLaneCenter(float laneOffset) => laneOffset == centerOffset || MathF.Abs(laneOffset) == PlayerObj.fTotalOffsetDeviation;

    // ---- The robber is caught

    public void Game_LevelUp()
    {
        EndRunWithCatch();
        DropHeldObject();
        // Hide this shadow, because the animation moves the hero's body away from it. Another shadow follows the body.
        QEL_GameView.SetVisible(Hero_Shadow, false);
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
        QEL_Constants.fLevelUpStartTime = GameTime;
        if (!PlayerObj.IsInAlley) StartLaneChange(QEL_AIPlayer.AI_offset_Laneoffset == centerOffset ? -PlayerObj.fTotalOffsetDeviation : centerOffset);

        AIplayerToHeroStrtVecInGameLevelUpScreen = AIplayerToHeroCurVecInGameLevelUpScreen =
            (QEL_AIPlayer.AI_Player!.Position - player.Position).Normalized();
        removeCoinAnimationDatas();
        QEL_Constants.fGlobal_Spd_Multiplier = QEL_Constants.fGlobal_Spd_Multiplier_Min;
        splPower_Hide();
        ReducingPlayerAlphaWhileUsingUseKey(true);
    }

    /// <summary>Returns the lane offset at which the bag lands: beside the hero, on the side without the robber.</summary>
    public float findOffsetforPurseandAIinLevelup()
    {
        float robberOffset = QEL_AIPlayer.AI_offset_Laneoffset, heroOffset = offset_Laneoffset, sideLaneOffset = PlayerObj.fTotalOffsetDeviation;
        if (robberOffset < 0) return heroOffset > -sideLaneOffset / 2 ? sideLaneOffset : 0;
        if (robberOffset > 0) return heroOffset < 0 ? 0 : -sideLaneOffset;
        if (PlayerObj.IsInAlley) return 0;
        return heroOffset < -sideLaneOffset / 2 ? sideLaneOffset : -sideLaneOffset;
    }

    /// <summary>Moves the flying bag for one frame. When it has landed, the next robber comes.</summary>
    public void BagMovementinCurveShape()
    {
        bool hasLanded = false;
        for (int i = pCoinObj.Count - 1; i >= 0; i--)
        {
            QEL_CoinAnimation flight = pCoinAnim[i];
            pCoinObj[i].Position = QEL_Animator.Bezier_3D(flight.StrtPos, flight.IntermediatePos, flight.TarPos, flight.fTime, 1);
            if (flight.fTime >= 1)
            {
                pCoinObj.RemoveAt(i);
                pCoinAnim.RemoveAt(i);
                hasLanded = true;
            }
            else flight.fTime = Math.Min(1, flight.fTime + BagFlightsPerSecond * Clock.DeltaTime);
        }
        if (!hasLanded) return;

        NextAIplayerDataSelectionAftrLevelUp();
        if (IsInRace || pQEL_CaughtDet.ElementAtOrDefault(nAIPlayerIndex) is not { } robberStatistics) return;
        robberStatistics.nAttempts++;
        save_CaugthDetails();
    }

    // ---- The next robber

    /// <summary>Removes the caught robber, and lets the next one run from behind the hero to the bag.</summary>
    public void NextAIplayerDataSelectionAftrLevelUp()
    {
        float bagLaneOffset = GetBagLaneOffset();
        RemoveCaughtRobber();
        (int streetIndex, int waypoint, bool isReversed) = FindWaypointBehindHero();
        nAIPlayerIndex = (nAIPlayerIndex + 1) % QEL_FileReading.nAIPlayerCount;
        Vector3 startPosition = PlayerObj.GetWaypoint(streetIndex, waypoint);
        NextAIPlayerSAelection(streetIndex, waypoint, startPosition);
        QEL_AIPlayer.PlaceOnStreet(streetIndex, waypoint, isReversed, bagLaneOffset);
        ChasedRobberPath.nEnergyMeter = QEL_GameView.nHelath_Enemy = 1;

        Endless_Mode_DataSel(appliesToStreets: !IsInRace);
        BodyAnimator.Play("TurnsRound");
        QEL_GameView.SetVisible(Hero_Shadow, true);
        RequestedAction = Touch_Swipe_Action.Swipe_Straight;
        SendNextRobber();
        PlayerToAIStrtVecwhileGonnaPickPurse = (player.Position - startPosition).Normalized();
        if (QEL_GameView.EnemyFaceImg is { } faceImage) faceImage.Picture = enemyFaceSprite.ElementAtOrDefault(nAIPlayerIndex);
    }

    /// <summary>Returns a waypoint a little behind the hero, on his current or previous street, and whether he ran there in reverse.</summary>
    private (int StreetIndex, int Waypoint, bool IsReversed) FindWaypointBehindHero()
    {
        QEL_PathInfo heroPath = PlayerObj;
        int streetIndex = heroPath.currentPathIndex, waypoint = heroPath.bTraverseReverse ? heroPath.nStartPoint + 3 : heroPath.nStartPoint - 3;
        if (!heroPath.bMovingFinishdInPath && waypoint >= 1 && waypoint < heroPath.pointCount[streetIndex])
            return (streetIndex, waypoint, heroPath.bTraverseReverse);
        if (heroPath.prevPathIndex < 0)
            return (streetIndex, heroPath.bTraverseReverse ? heroPath.pointCount[streetIndex] - 1 : 0, heroPath.bTraverseReverse);
        int lastWaypoint = heroPath.pointCount[heroPath.prevPathIndex] - 1;
        int previousWaypoint = heroPath.bTravRevFrPrevPath ? Math.Min(3, lastWaypoint) : Math.Max(lastWaypoint - 1, 0);
        return (heroPath.prevPathIndex, previousWaypoint, heroPath.bTravRevFrPrevPath);
    }

    /// <summary>Returns the lane offset at which the bag lands. In an alley, it lands on the side where the caught robber isn't kneeling.</summary>
    private float GetBagLaneOffset()
    {
        const float SidewaysDistance = 0.3f;
        if (!PlayerObj.IsInAlley) return findOffsetforPurseandAIinLevelup();
        return Vector3.Dot(QEL_AIPlayer.AI_Player!.Position - player.Position, player.Right) > 0 ? -SidewaysDistance : SidewaysDistance;
    }

    private void RemoveCaughtRobber()
    {
        if (QEL_AIPlayer.AI_Player is not { IsDestroyed: false } caughtRobber) return;
        caughtRobber.Get<QEL_AIPlayer>()?.Remove();
        caughtRobber.Get<QEL_AIPlayerAnimStateCtrl>()?.Remove();
        caughtRobber.Get<CornerLean>()?.Remove();
        caughtRobber.Get<BoxCollider>()?.Remove();
        caughtRobber.Tag = "Untagged";
        caughtRobber.Destroy(CaughtRobberVisibleSeconds);
    }
}
