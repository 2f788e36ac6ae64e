using Engine;
using System.Numerics;
using static Game.Human_Animation_Types;

namespace Game;

public sealed partial class QEL_AIPlayer
{
    // ---- characters/QEL_AIPlayer.Ahead.cs

    public static List<SceneObject> ObjListInSinglePath
    {
        get => field ?? (AI_PlayerObj is null ? [] : HeroPath.singleLaneObjInGivenPath(RobberPath.currentPathIndex));
        set;
    }

    // ---- characters/QEL_AIPlayer.Alleys.cs

    /// <summary>Does nothing, because objects that the robber pushes need no further checks.</summary>
    public void checkTriggerPushObj() { }

    // ---- characters/QEL_AIPlayer.Hits.cs

    public static Picture?[] AiPlayerTextures = [];
    public string AttackAnim2 = "", AttackAnim3 = "";

    /// <summary>The path of the animation controller.</summary>
    public string controllerName => AI_AnimOverRider?.ControllerPath ?? "";
    public string MyClipObj => CollidedBottleTypeName.Length == 0 ? "" : GetHitClipName(CollidedBottleTypeName);

    public void Attack1() => SetHitAnimation(pHero.AttackAnim1);
    public void Attack2() => SetHitAnimation(pHero.AttackAnim2);
    public void Attack3() => SetHitAnimation(pHero.AttackAnim3);
    public void DefaultAttack() => SetHitAnimation(pHero.DefaultAttackClip);

    public static void AIPlayerTexturesSelection(int index) => AiPlayerTextures =
        [.. Enumerable.Range(0, 3).Select(wound => Content.LoadPicture($"{QEL_Constants.Path_AIPlayerWoundedTexures}{QEL_Constants.AIPlayerString}{index}_{wound}"))];

    public static void ChangingTextures(int index)
    {
        if (AI_Player?.FindInChildren<MeshRenderer>() is { Material: { } skin }) skin.Picture = AiPlayerTextures[index];
        else Log.Warning(" null point exception in changin textures ");
    }

    // ---- characters/QEL_AIPlayer.Junctions.cs

    public int SelectNextPathIDBasedOnIntelligence() => CreateJunctionChoice().ChooseSideByIntelligence(nIntelligenceValue, HeroPath.currentPathIndex);

    // ---- characters/QEL_AIPlayer.Speed.cs

    public float TargetEnergy => RobberPath.nEnergyMeterNext;

    // ---- characters/QEL_AIPlayer.Streets.cs

    public static Vector3 AI_prevAnimpointVec => AI_PlayerprevPos;
    public static Vector3 AI_animPointVec => AI_PlayerCurPos;
    public static Vector3 AI_animPointVec_Spline => AI_PlayerCurPos;
    public static Vector3 AI_crossProductVal => Vector3.Cross(WorldSpace.Up, AI_movingDirOfPlayer);
    public int AI_pathIDFrFindingPosBasedGivenDist => AI_PlayerObj?.currentPathIndex ?? -1;
    public int AI_StrtPosIDFrFindingPosBasedGivenDist => AI_PlayerObj?.CurveEndWaypointIndex ?? -1;
    public Vector3[] NeededPos = new Vector3[6];

    public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
        return false;
    }

    public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: true);
        return false;
    }

    // Both are the same, because the robber's speed doesn't fluctuate.
    public static float fCurVelocity => AI_PlayerObj is not null && Clock.DeltaTime > 0 ? Vector3.Distance(AI_PlayerCurPos, AI_PlayerprevPos) / Clock.DeltaTime : 0;
    public static float fAvgVelocity => AI_PlayerObj?.speed ?? 0;
    public static float fAIavgSpdFluct, fAiSpdChangeVal;

    // ---- Other methods to keep the robber ahead of the hero; the game itself doesn't use them

    private const float HidesFrom = 15, ComesBackAt = 3, HeroSeconds = 2, Faster = 0.65f;

    public int[] nxtPathDet = new int[6];

    /// <summary>Whether hero and robber are about to meet head-on at a junction.</summary>
    public bool isAIclashesWithHeroInjunction() => !IsHeroOnSameStreet && DistanceToHero < MaxHeroDistanceForUTurn && LeadsIntoHero;

    // Whether the robber can turn into the hero's street, in the opposite direction.
    private static bool LeadsIntoHero
    {
        get
        {
            for (int side = 0; side < 3; side++)
                if (RobberPath.GetNextStreet(side) is { Exists: true } next && next.StreetIndex == HeroPath.currentPathIndex && next.IsReversed != HeroPath.bTraverseReverse) return true;
            return false;
        }
    }

    /// <summary>If the hero would reach the junction first, makes the robber faster and gives him energy.</summary>
    public void SpeedChangesBasedOnIntelligenceWhileClasheswithHero()
    {
        if (IsHeroOnSameStreet || Part(RobberPath) <= 0.45f || Part(HeroPath) <= 0.25f || !LeadsIntoHero || SecondsLeft(RobberPath) > SecondsLeft(HeroPath) + HeroSeconds) return;

        RobberPath.speed = HeroPath.speed + Faster;
        RobberEnergy = RobberEnergy.StartChange(QEL_GameView.RandomValueGen_Obj(
            (double)RobberPath.EnergyDecMinVal, RobberPath.EnergyDecMaxVal, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_AI, "sysRandomWithSeed_AI"));
    }

    private static float Part(QEL_PathInfo runner) => runner.fDistFrmStrtPnt / runner.pathLength[runner.currentPathIndex];

    private static float SecondsLeft(QEL_PathInfo runner) => runner.DistanceToStreetEnd / runner.speed;

    /// <summary>Hides a robber who is too far away, and lets him come out of a side street when the hero reaches a junction.</summary>
    public void RePositioning_AIPlayer()
    {
        if (!bPauseAIPlayer)
        {
            if (IsHeroOnSameStreet || DistanceToHero <= HidesFrom || HeroPath.GetNextStreet(0).StreetIndex == RobberPath.currentPathIndex) return;
            bPauseAIPlayer = true;
            AnimationState = Human_Anim_Idle;
            QEL_Constants.AI_dStrtTimeFrAIPlayerHiding = Clock.SceneTime;
        }
        else if (DistanceToHero < ComesBackAt) ComeBack();
        else if (Clock.SceneTime - QEL_Constants.AI_dStrtTimeFrAIPlayerHiding > QEL_Constants.AI_dTotHiddingTime && SecondsLeft(HeroPath) < HeroSeconds) StepOut();
    }

    private static void StepOut()
    {
        JunctionChoice corner = JunctionChoice.Create(HeroPath, pHero.player.Position, AI_Player!.Position, RandomStreams.RobberDirections);
        NextStreet street = HeroPath.GetNextStreet(corner.ChooseRandomSide());
        if (!street.Exists) return;

        // He starts two waypoints inside the street and runs back to the junction.
        RobberPath.PathInitWithParam(street.StreetIndex, street.IsReversed ? RobberPath.pointCount[street.StreetIndex] - 2 : 2, street.IsReversed);
        RobberPath.ReversePosition(0);
        Runner.PlaceAtStart();
        AI_Player.Position = AI_PlayerCurPos;
        PlaceInLane(0);
        ComeBack();
    }

    private static void ComeBack()
    {
        bPauseAIPlayer = false;
        bRePositionsFinished = true;
        AnimationState = Human_Anim_Running;
    }

    // ---- characters/QEL_AIPlayer.cs

    public static SceneObject? AI_Headforshadow;
    public static bool AI_bGameOver, bRePositionsFinished;
}
