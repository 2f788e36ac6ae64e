using System.Numerics;
using static Game.Collision_Based_Anim_Type;

namespace Game;

// Finds the objects that the hero reaches, and counts those that he has passed.
public sealed partial class QEL_Objects
{
    private const float KickReach = 4, PickReach = 0.75f, ReachBehind = 0.15f, PickReachBehind = 0.1f, PitEdge = 0.25f;

    // ---- The hero at the last check: the index of his street, how far he had run on it, and whether his feet were in the air

    private int lastStreet = -1;
    private float lastDistance;
    private bool wasFlying;

    /// <summary>The last obstacle that a challenge has counted. Obstacles beside it don't count again.</summary>
    private static (int StreetIndex, float Distance) lastCounted;

    /// <summary>Forgets what has been checked in the last run.</summary>
    internal void resetChecks()
    {
        lastStreet = -1;
        lastDistance = 0;
        wasFlying = false;
        lastCounted = default;
    }

    /// <summary>
    /// Returns the kind of the object that the hero reaches: a ball to kick, a bottle to pick up, a pit into which he falls,
    /// or Collision_Type_Escape if there is none of them. Also marks and counts the objects that he has passed.
    /// </summary>
    public int CheckCollisions(float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd = 0)
    {
        float from = lastStreet == nPathID ? Math.Min(lastDistance, PlayerdistFrmStrtPnt) : PlayerdistFrmStrtPnt;
        var encounter = new SweptSegment(from, PlayerdistFrmStrtPnt, TravRev ? -offset : offset, TravRev, TotPathLength);
        bool wasFlyingBefore = wasFlying;
        lastStreet = nPathID;
        lastDistance = PlayerdistFrmStrtPnt;
        wasFlying = QEL_AnimStatesCntrler.fjmpFeetPosFrPit > playerPos.Y + QEL_Constants.HeroHeight / 2;

        QEL_ObjInfo? item = null;
        for (int i = 0; i < ObjListInCurPathOfHero.Count; i++)
        {
            QEL_ObjInfo thing = ObjListInCurPathOfHero[i];
            bool onThisStreet = thing.nPathId == nPathID;
            if (!thing.bplyrCrsd)
            {
                Collision_Based_Anim_Type kind = checkObject(thing, i, onThisStreet, encounter, playerPos.Y, wasFlyingBefore);
                if (kind != Collision_Type_Escape) return (int)kind;
            }
            if (onThisStreet && thing.IsDynamic && QEL_GameView.pHero.OnMission) count(thing, encounter, ref item);
        }
        return (int)Collision_Type_Escape;
    }

    /// <summary>Returns the kind of an object if the hero reaches it, otherwise Collision_Type_Escape. Marks it if he has passed it.</summary>
    private Collision_Based_Anim_Type checkObject(
        QEL_ObjInfo thing, int index, bool onThisStreet, in SweptSegment encounter, float height, bool wasFlying)
    {
        float ahead = encounter.DistanceTo(thing);
        if (!thing.IsDynamic)
        {
            if (onThisStreet && FallsInto(thing, encounter, height, wasFlying)) return Collision_Type_Pit;
            thing.bplyrCrsd = ahead < -thing.fWidth / 2;
        }
        else if (SpawnWeights.IsThrowable(thing.Kind) && encounter.To > encounter.DistanceOf(thing) + ReachBehind)
        {
            thing.bplyrCrsd = true;
            if (thing.Kind == Collision_Type_Kick) QEL_Hero.bKickWithinAnimRange = QEL_Hero.bKickAnimCanEnable = false;
        }
        else if (onThisStreet && encounter.IsInLane(thing, QEL_Constants.HeroWidth))
        {
            if (thing.Kind == Collision_Type_Kick && ahead <= KickReach)
            {
                kickObjId = index;
                fDistfrmPlyrTo_KickObj = ahead;
                return Collision_Type_Kick;
            }
            if (thing.Kind == Collision_Type_Throw && ahead <= PickReach
                && encounter.To <= encounter.DistanceOf(thing) + PickReachBehind)
            {
                PickObjId = index;
                fDistfrmPlyrTo_pickObj = ahead;
                return Collision_Type_Throw;
            }
        }
        return Collision_Type_Escape;
    }

    /// <summary>
    /// Whether the hero falls into a pit: he is above it and his feet are on the ground. If he has crossed
    /// the whole pit since the last frame, he is also safe if his feet were in the air in that frame.
    /// </summary>
    private static bool FallsInto(QEL_ObjInfo pit, in SweptSegment encounter, float height, bool wasFlying)
    {
        float inner = pit.fWidth / 2 - PitEdge;
        if (pit.bDisabled || pit.Kind != Collision_Type_Pit || !encounter.IsInLane(pit)
            || !encounter.HasPassed(pit, inner, inner))
            return false;
        bool stillOver = encounter.DistanceTo(pit) >= -inner;
        return QEL_AnimStatesCntrler.fjmpFeetPosFrPit <= pit.fHeight + height && (stillOver || !wasFlying);
    }

    // ---- Counting for missions

    /// <summary>Counts an object that the hero passes, if the mission asks for objects of its kind.</summary>
    /// <param name="item">The last item that was counted in this frame.</param>
    private static void count(QEL_ObjInfo thing, in SweptSegment encounter, ref QEL_ObjInfo? item)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        if (hero.Mission == MissionTypes.MT_Challenges)
        {
            countChallenge(thing, encounter);
            return;
        }
        bool isItem = thing.objType == -1;
        if (!isItem || thing.bplyrCrsd || !encounter.HasPassed(thing, thing.fWidth / 2, thing.fWidth / 2)) return;
        if (hero.Mission is not (MissionTypes.MT_Collection or MissionTypes.MT_WordFinding or MissionTypes.MT_MultipleCollection)) return;

        thing.bplyrCrsd = true;
        switch (hero.Mission)
        {
            case MissionTypes.MT_Collection:
                // Two items side by side count as one opportunity.
                if (item?.fDistFrmStrtPnt != thing.fDistFrmStrtPnt) hero.nNoOfCollectionObjHeroCrossed++;
                item = thing;
                break;
            case MissionTypes.MT_WordFinding:
                int letter = QEL_ObjPlacing.Alphabetics[thing.objID];
                if (Array.Exists(hero.pCharArray, slot => !slot.isEnable && slot.character == letter))
                    hero.nNoOf_WF_CharCrossed++;
                break;
            default:
                countKind(thing.objID);
                break;
        }
    }

    private static void countKind(int item)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        int[,] kinds = hero.pMissionData.nMultipleCollectionDatas;
        for (int kind = 0; kind < hero.pMissionData.nNumOfMultipleCollection; kind++)
        {
            if (kinds[kind, (int)MultipleCollectionDetails.MCD_ObjType] != item) continue;
            hero.nNoOfMulitpleCollObjHeroCrossed[kind]++;
            if (hero.nCollectedMultipleItemCount[kind] <= kinds[kind, (int)MultipleCollectionDetails.MCD_Target])
                hero.nNoOfMultiColObjCrossedUntillTargetAcheived[kind]++;
            return;
        }
    }

    /// <summary>Counts an obstacle, ball or bottle that the hero passes in a challenge, and the jump or slide if the challenge asks for it.</summary>
    private static void countChallenge(QEL_ObjInfo thing, in SweptSegment encounter)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        var challenge = (ChallengesTypes)hero.pMissionData.nChallengesInnerItemType;
        if (thing.Kind != SpawnWeights.ObstacleKindFor(challenge)) return;

        if (!thing.bDisabled)
        {
            if (encounter.HasPassed(thing, 0.25f, 0.25f))
            {
                (int, float) place = (thing.nPathId, encounter.DistanceOf(thing));
                if (lastCounted != place) hero.nNoOfCollectionObjHeroCrossed++;
                lastCounted = place;
                thing.bDisabled = true;
            }
            else thing.bplyrCrsd = false;
        }
        if (thing.bplyrCrsd || challenge is not (ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide)) return;
        if (!encounter.IsInLane(thing) || !encounter.HasPassed(thing, 0.05f, 0.25f)) return;
        if (QEL_AnimStatesCntrler.HeroAnimator is not { } animator || !animator.IsInState("Sliding") && !animator.IsInState("Jump")) return;

        thing.bplyrCrsd = true;
        hero.nCollectedItemCount++;
        if (QEL_Hero.Racing) QEL_Hero.addRacePoint(thing.ObjPos);
    }

    // ---- Hints in the lessons

    /// <summary>Chooses the gesture that the animated hand on the display shows: 0 jump, 1 slide, 2 left, 3 right, 4 tap, −1 none.</summary>
    public void CheckCollisions_Tutorial(
        float PlayerdistFrmStrtPnt, float offset, bool TravRev, float TotPathLength, int playerPathID, bool bPickdobj, int missionId)
    {
        if (playerPathID == 17 && PlayerdistFrmStrtPnt >= TotPathLength - 1.75f && QEL_GameView.pHero.missionEndWall is { IsDestroyed: false } gate)
            QEL_GameView.pHero.closeGate(gate);

        var encounter = new SweptSegment(PlayerdistFrmStrtPnt, PlayerdistFrmStrtPnt, TravRev ? -offset : offset, TravRev, TotPathLength);
        int hint = -1;
        foreach (QEL_ObjInfo thing in ObjListInCurPathOfHero)
        {
            if (thing.nPathId != playerPathID || !thing.IsDynamic) continue;
            bool isThrowable = SpawnWeights.IsThrowable(thing.Kind);
            bool isThrowableAside = isThrowable && encounter.Lane != thing.fOffset;
            if (!encounter.HasPassed(thing, thing.fWidth + (isThrowableAside ? 5 : 2.5f), thing.fWidth / 2)) continue;
            hint = thing.Kind switch
            {
                _ when isThrowableAside && (bPickdobj || QEL_AIPlayer.IsBeaten || QEL_GameView.pHero.HasHitEnough) => -1,
                _ when isThrowableAside => findTarOffset(thing.fOffset, encounter.Lane, TravRev),
                Collision_Type_Kick => 4,
                _ when !encounter.IsInLane(thing) => -1,
                Collision_Type_Jump => 0,
                Collision_Type_Slide => 1,
                Collision_Type_Blocked => GestureAwayFrom(offset),
                _ => -1,
            };
            if (hint == BetweenLanes) return;
            if (hint == -1) continue;
            if (!isThrowable && !IsSameGesture(hint, QEL_GameView.nArrowAnimType))
                QEL_GameView.pAnim_MissionCompleted_star3.resetAllValues();
            break;
        }
        QEL_GameView.nArrowAnimType = hint;
    }

    /// <summary>Not a gesture: the hero is between two lanes, so the hand continues with what it shows.</summary>
    private const int BetweenLanes = -2;

    /// <summary>Returns the gesture with which the hero leaves his lane.</summary>
    private static int GestureAwayFrom(float lane) => lane switch
    {
        -LaneChooser.SideLaneOffset or 0 => 3,
        LaneChooser.SideLaneOffset => 2,
        _ => BetweenLanes,
    };

    private static bool IsSameGesture(int one, int other) => one == other || one is 2 or 3 && other is 2 or 3;

    /// <summary>Returns the side to which the hero has to move to reach the lane of an object: 2 left, 3 right.</summary>
    public int findTarOffset(float objOff, float heroOffset, bool travRev)
    {
        bool left = objOff < 0 || objOff == 0 && heroOffset > 0;
        return left != travRev ? 2 : 3;
    }
}
