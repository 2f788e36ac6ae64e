using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// The catch: the hero comes closer to the robber, the robber gets tired, and the hero grabs
// him. In a chase, the caught robber then throws the bag back, and the next robber comes for it.
public sealed partial class QEL_Hero
{
    /// <summary>The distance between the hero and the robber during the grab.</summary>
    internal const float ArmsLength = 0.4f;
    private const float TiredEnergy = 0.02f, BagFlightsPerSecond = 1.5f, CaughtRobberSeconds = 5;

    /// <summary>Directions after a catch: the one in which the hero runs, and the one from the hero to the robber.</summary>
    public Vector3 AIplayerToHeroStrtVecInGameLevelUpScreen, AIplayerToHeroCurVecInGameLevelUpScreen;

    /// <summary>Directions from the next robber to the hero: when that robber set out for the bag, and now.</summary>
    public Vector3 PlayerToAIStrtVecwhileGonnaPickPurse, PlayerToAICurVecwhileGonnaPickPurse;

    private static QEL_PathInfo ChasedRobber => QEL_AIPlayer.AI_PlayerObj!;

    /// <summary>Whether a catch is in progress, from the grab until the chase continues. The run can't be lost meanwhile.</summary>
    internal bool IsCatchInProgress => CatchState == ActionState_AI.Caught || bLevelUp || bNextAIPlayerGonnaPickPurse;

    private ActionState_AI CatchState
    {
        get => (ActionState_AI)nAIPlayerActionState;
        set => nAIPlayerActionState = (int)value;
    }

    private float DistanceToRobber => Vector3.Distance(player.Position, QEL_AIPlayer.AI_Player!.Position);

    private bool IsOnRobbersStreet =>
        PlayerObj.currentPathIndex == ChasedRobber.currentPathIndex && PlayerObj.bTraverseReverse == ChasedRobber.bTraverseReverse
        && PlayerObj.fDistFrmStrtPnt != 0 && ChasedRobber.fDistFrmStrtPnt != 0;

    private static bool IsGrabbing => State is Human_Anim_LevelUp or Human_Anim_Walking;

    // ---- The hero comes closer

    /// <summary>
    /// Lets the hero grab the robber as soon as both run on the same street in the same direction, the robber is tired, and there is room for the
    /// catch. Until then the robber runs on. In alleys, there is usually room everywhere except near the corners.
    /// </summary>
    public void Checking_LevelUp()
    {
        if (IsOnMission(MissionTypes.MT_Challenges)) return;

        float gap = ChasedRobber.fDistFrmStrtPnt - PlayerObj.fDistFrmStrtPnt, distance = DistanceToRobber;
        if (CatchState != ActionState_AI.Caught && !bLevelUp && IsOnRobbersStreet && !IsGrabbing)
        {
            bool near = CatchState == ActionState_AI.Catching || Math.Min(gap, distance) < QEL_Constants.fLevelUpOuterRadius;
            CatchState = near ? ActionState_AI.Catching : ActionState_AI.ActionState_None;
            if (near) closeIn(gap, distance);
        }
        if (!IsGrabbing && MayOvertake(gap, distance)) ChasedRobber.speed = PlayerObj.speed + 0.8f;

        bool hasLostRobber = CatchState != ActionState_AI.ActionState_None && distance > 2 * QEL_Constants.fLevelUpOuterRadius;
        if (!hasLostRobber) return;
        cancelCatch();
        CatchState = ActionState_AI.ActionState_None;
    }

    /// <summary>Whether the hero is so near that he might overtake the robber in the next frames.</summary>
    private bool MayOvertake(float gap, float distance) => IsOnRobbersStreet && gap < 0.2f
        || PlayerObj.bMovingFinishdInPath && distance < (QEL_AIPlayer.AI_offset_Laneoffset == offset_Laneoffset ? 0.25f : 0.35f);

    /// <summary>Tires the robber while the hero is near, and lets the hero grab him when he is tired enough.</summary>
    /// <param name="gap">The distance between them along the street.</param>
    /// <param name="distance">The distance between them in a straight line.</param>
    private void closeIn(float gap, float distance)
    {
        float energy = ChasedRobber.nEnergyMeter <= TiredEnergy ? TiredEnergy
            : ChasedRobber.nEnergyMeter - 2 * ChasedRobber.EnergyDeAcceleratorFactorPerSecond * Clock.DeltaTime;
        ChasedRobber.nEnergyMeter = ChasedRobber.nEnergyMeterPrev = QEL_GameView.nHelath_Enemy = energy;

        const float Reach = QEL_Constants.fLevelUpInnerRadius;
        bool isStreetEmpty = PlayerObj.pObj.ObjListInCurPathOfHero.Count == 0;
        if (gap >= Reach && distance >= Reach && !isStreetEmpty) return;
        ChasedRobber.speed = 0.1f * PlayerObj.speed + 0.9f * ChasedRobber.speed;
        if (energy > TiredEnergy) return;
        bool hasRoom = isStreetEmpty && PlayerObj.fDistFrmStrtPnt > 1.5f || CanPlayLevelUpSeq();
        if (!hasRoom) return;

        offsetSel_HeroMovingTowardsAI();
        if (distance > Reach)
        {
            ChasedRobber.speed = 0.75f * PlayerObj.speed;
            ChasedRobber.nEnergyMeter = 0;
        }
        else grab();
    }

    private void grab()
    {
        reachForRobber();
        PlayerObj.DestroyAllTypesofObjects(true, true);
        ChasedRobber.speed *= 0.85f;
        ReducingPlayerAlphaWhileUsingUseKey(true);
        removeTraps();
    }

    private void reachForRobber()
    {
        dropHeldObject(); // the catch takes both hands
        meetInLane();
        State = Human_Anim_LevelUp;
        BodyAnimator.SetParameter("FromRight", QEL_AIPlayer.AI_offset_Laneoffset < 0);
        BodyAnimator.Play("GameOverHit", 1);
        CatchState = ActionState_AI.Caught;
        QEL_GameView.show(missionEndWall ?? singleLane_missionEndWall, false);
    }

    /// <summary>Lets both run in the same lane. If the robber is between two lanes, he stays there, and the hero moves to the same lane offset.</summary>
    private void meetInLane()
    {
        float lane = QEL_AIPlayer.AI_offset_Laneoffset;
        QEL_AIPlayer.GoToLane(lane);
        if (lane != offset_Laneoffset) goToLane(lane);
    }

    /// <summary>
    /// Adapts the robber's speed so that the hero never runs through him, neither during the grab nor with the power-up for more speed.
    /// </summary>
    private void stayBehindRobber()
    {
        const float Slower = -0.5f, Faster = 0.8f, Pull = 4;
        float wanted = CatchState == ActionState_AI.Caught ? ArmsLength : QEL_Constants.fLevelUpOuterRadius;
        float lead = Vector3.Dot(QEL_AIPlayer.AI_Player!.Position - player.Position, player.Forward);
        ChasedRobber.speed = PlayerObj.speed + Math.Clamp(Pull * (wanted - lead), Slower, Faster);
    }

    /// <summary>
    /// Removes bombs and traps from the street, and other power-ups close ahead, which would
    /// hang in front of the hero's face when he stands still and cheers.
    /// </summary>
    private void removeTraps()
    {
        const float maxDistanceToStop = 4;
        QEL_Objects placed = PlayerObj.pObj;
        placed.splPowersObj_PlacedDetails.RemoveAll(thing => thing.nPathId == PlayerObj.currentPathIndex
            && ((SplPowerId)thing.objID is SplPowerId.Bomb or SplPowerId.Trap || DistanceTo(thing) < maxDistanceToStop));
        QEL_ObjPlacing.splPowersPlacing(ref placed.splPowersObj_PlacedDetails);
    }

    /// <summary>Whether the hero has room to grab the robber here: no attacker is near, and <see cref="CatchRoom"/> finds nothing in his way.</summary>
    public bool CanPlayLevelUpSeq()
    {
        return !IsAttackerNear && CatchRoom.IsFree(PlayerObj.fDistFrmStrtPnt, PlayerObj.pathLength[PlayerObj.currentPathIndex],
            PlayerObj.pObj.GetObjects(PlayerObj.currentPathIndex)
                .Select(thing => (DistanceTo(thing), thing.fWidth, IsHarmless(thing))));

        static bool IsHarmless(QEL_ObjInfo thing) => thing.Kind is Collision_Based_Anim_Type.Collision_Type_Kick
            or Collision_Based_Anim_Type.Collision_Type_Throw or Collision_Based_Anim_Type.Collision_Type_SpcialObj;
    }

    private bool IsAttackerNear => isSurpriseAiAvailable && QEL_SurpriseAIplayer.playerAction != (int)SurpriseAIplayerActions.Run_Slide
        && QEL_SurpriseAIplayer.Surprise_PlayerObj?.currentPathIndex == PlayerObj.currentPathIndex
        && QEL_SurpriseAIplayer.SurpriseAI is { IsDestroyed: false } attacker && Vector3.Distance(attacker.Position, player.Position) < 8;

    /// <summary>Lets the hero catch the robber in lessons, where it is enough to come close to him.</summary>
    public void DemoLevels_LevelUp_Checking()
    {
        if (!bLevelUp && CatchState != ActionState_AI.Caught && !IsGrabbing && DistanceToRobber < QEL_Constants.fLevelUpOuterRadius)
        {
            offsetSel_HeroMovingTowardsAI();
            reachForRobber();
        }
        if (nMissionID != Lesson.CatchAlone) return;
        if (ChasedRobber.currentPathIndex == 13 && QEL_AIPlayer.AI_offset_Laneoffset != centerOffset)
        {
            QEL_AIPlayer.AI_fprevOffet = QEL_AIPlayer.AI_offset_Laneoffset;
            QEL_AIPlayer.AI_DestinationOffset = centerOffset;
            QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
        }
        if (PlayerObj.currentPathIndex is not (29 or 13)) PlayerObj.EnergyDeAcceleratorFactorPerSecond = 0.075f;
    }

    /// <summary>Moves the hero into the robber's lane.</summary>
    public void offsetSel_HeroMovingTowardsAI()
    {
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
        float lane = QEL_AIPlayer.AI_offset_Laneoffset;
        if (IsLane(lane) && IsLane(offset_Laneoffset) && lane != offset_Laneoffset) goToLane(lane);
    }

    private bool IsLane(float offset) => offset == centerOffset || MathF.Abs(offset) == PlayerObj.fTotalOffsetDeviation;

    private void goToLane(float lane)
    {
        if (IsChangingLane && fDestinationLaneOffset == lane) return; // the hero is already on his way there, maybe through the middle
        bLeftLaneShift = lane < offset_Laneoffset;
        bRightLaneShift = lane > offset_Laneoffset;
        fprevOffet = offset_Laneoffset;
        fDestinationLaneOffset = lane;
        fTimeOffsetChange = 0;
    }

    // ---- The robber is caught

    public void Game_LevelUp()
    {
        catchRobber();
        dropHeldObject();
        // The animation moves the hero's body away from this shadow. Another shadow follows his body.
        QEL_GameView.show(Hero_Shadow, false);
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
        QEL_Constants.fLevelUpStartTime = Now;
        if (!PlayerObj.InAlley) goToLane(QEL_AIPlayer.AI_offset_Laneoffset == centerOffset ? -PlayerObj.fTotalOffsetDeviation : centerOffset);

        AIplayerToHeroStrtVecInGameLevelUpScreen = AIplayerToHeroCurVecInGameLevelUpScreen =
            (QEL_AIPlayer.AI_Player!.Position - player.Position).Normalized();
        removeCoinAnimationDatas();
        QEL_Constants.fGlobal_Spd_Multiplier = QEL_Constants.fGlobal_Spd_Multiplier_Min;
        splPower_Hide();
        ReducingPlayerAlphaWhileUsingUseKey(true);
    }

    /// <summary>Returns the lane offset at which the bag lands: beside the hero, and not on the robber's side.</summary>
    public float findOffsetforPurseandAIinLevelup()
    {
        float robberOffset = QEL_AIPlayer.AI_offset_Laneoffset, heroOffset = offset_Laneoffset, sideLaneOffset = PlayerObj.fTotalOffsetDeviation;
        if (robberOffset < 0) return heroOffset > -sideLaneOffset / 2 ? sideLaneOffset : 0;
        if (robberOffset > 0) return heroOffset < 0 ? 0 : -sideLaneOffset;
        if (PlayerObj.InAlley) return 0;
        return heroOffset < -sideLaneOffset / 2 ? sideLaneOffset : -sideLaneOffset;
    }

    /// <summary>Moves the bag through the air for one frame. When it has landed, the next robber comes.</summary>
    public void BagMovementinCurveShape()
    {
        bool landed = false;
        for (int i = pCoinObj.Count - 1; i >= 0; i--)
        {
            QEL_CoinAnimation flight = pCoinAnim[i];
            pCoinObj[i].Position = QEL_Animator.Bezier_3D(flight.StrtPos, flight.IntermediatePos, flight.TarPos, flight.fTime, 1);
            if (flight.fTime >= 1)
            {
                pCoinObj.RemoveAt(i);
                pCoinAnim.RemoveAt(i);
                landed = true;
            }
            else flight.fTime = Math.Min(1, flight.fTime + BagFlightsPerSecond * Clock.DeltaTime);
        }
        if (!landed) return;

        NextAIplayerDataSelectionAftrLevelUp();
        if (Racing || pQEL_CaughtDet.ElementAtOrDefault(nAIPlayerIndex) is not { } record) return;
        record.nAttempts++;
        save_CaugthDetails();
    }

    // ---- The next robber

    /// <summary>Removes the caught robber, and lets the next one run from behind the hero to the bag.</summary>
    public void NextAIplayerDataSelectionAftrLevelUp()
    {
        float lane = LaneOfBag();
        removeCaughtRobber();
        (int street, int waypoint, bool reversed) = WaypointBehindHero();
        nAIPlayerIndex = (nAIPlayerIndex + 1) % QEL_FileReading.nAIPlayerCount;
        Vector3 place = PlayerObj.Waypoint(street, waypoint);
        NextAIPlayerSAelection(street, waypoint, place);
        QEL_AIPlayer.PlaceOnStreet(street, waypoint, reversed, lane);
        ChasedRobber.nEnergyMeter = QEL_GameView.nHelath_Enemy = 1;

        Endless_Mode_DataSel(streets: !Racing);
        BodyAnimator.Play("TurnsRound");
        QEL_GameView.show(Hero_Shadow, true);
        RequestedAction = Touch_Swipe_Action.Swipe_Straight;
        sendNextRobber();
        PlayerToAIStrtVecwhileGonnaPickPurse = (player.Position - place).Normalized();
        if (QEL_GameView.EnemyFaceImg is { } face) face.Picture = enemyFaceSprite.ElementAtOrDefault(nAIPlayerIndex);
    }

    /// <summary>Returns a waypoint a little behind the hero, on his street or on the previous one, and whether he ran there in reverse.</summary>
    private (int StreetIndex, int Waypoint, bool IsReversed) WaypointBehindHero()
    {
        QEL_PathInfo p = PlayerObj;
        int street = p.currentPathIndex, waypoint = p.bTraverseReverse ? p.nStartPoint + 3 : p.nStartPoint - 3;
        if (!p.bMovingFinishdInPath && waypoint >= 1 && waypoint < p.pointCount[street])
            return (street, waypoint, p.bTraverseReverse);
        if (p.prevPathIndex < 0)
            return (street, p.bTraverseReverse ? p.pointCount[street] - 1 : 0, p.bTraverseReverse);
        int last = p.pointCount[p.prevPathIndex] - 1;
        int previousWaypoint = p.bTravRevFrPrevPath ? Math.Min(3, last) : Math.Max(last - 1, 0);
        return (p.prevPathIndex, previousWaypoint, p.bTravRevFrPrevPath);
    }

    /// <summary>
    /// Returns the lane offset at which the bag lands. An alley has only one lane, but the next robber can pass the hero on the side
    /// where the caught robber isn't kneeling.
    /// </summary>
    private float LaneOfBag()
    {
        const float besideHero = 0.3f;
        if (!PlayerObj.InAlley) return findOffsetforPurseandAIinLevelup();
        return Vector3.Dot(QEL_AIPlayer.AI_Player!.Position - player.Position, player.Right) > 0 ? -besideHero : besideHero;
    }

    private void removeCaughtRobber()
    {
        if (QEL_AIPlayer.AI_Player is not { IsDestroyed: false } caught) return;
        caught.Get<QEL_AIPlayer>()?.Remove();
        caught.Get<QEL_AIPlayerAnimStateCtrl>()?.Remove();
        caught.Get<BoxCollider>()?.Remove();
        caught.Tag = "Untagged";
        caught.Destroy(CaughtRobberSeconds);
    }
}
