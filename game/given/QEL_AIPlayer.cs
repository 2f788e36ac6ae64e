using Engine;
using System.Numerics;
using static Game.Human_Animation_Types;

namespace Game;

public sealed partial class QEL_AIPlayer
{
    // ---- characters/QEL_AIPlayer.Ahead.cs

    public static List<SceneObject> ObjListInSinglePath = [];

    // ---- characters/QEL_AIPlayer.Alleys.cs

    /// <summary>What he pushes needs no more watching.</summary>
    public void checkTriggerPushObj() { }

    // ---- characters/QEL_AIPlayer.Hits.cs

    public static Picture?[] AiPlayerTextures = [];
    public string AttackAnim2 = "", AttackAnim3 = "";

    /// <summary>Its controller, and the clip in that slot.</summary>
    public string controllerName = "", MyClipObj = "";

    public static void AIPlayerTexturesSelection(int index) => AiPlayerTextures =
        [.. Enumerable.Range(0, 3).Select(wound => Content.Picture($"{QEL_Constants.Path_AIPlayerWoundedTexures}{QEL_Constants.AIPlayerString}{index}_{wound}"))];

    public static void ChangingTextures(int index)
    {
        if (AI_Player?.GetBelow<MeshView>() is { Material: { } skin }) skin.Picture = AiPlayerTextures[index];
        else Log.Warning(" null point exception in changin textures ");
    }

    // ---- characters/QEL_AIPlayer.Junctions.cs

    public int SelectNextPathIDBasedOnIntelligence() => lookAround().ByWits(nIntelligenceValue, HeroPath.currentPathIndex);

    // ---- characters/QEL_AIPlayer.Speed.cs

    public float TargetEnergy;

    // ---- characters/QEL_AIPlayer.Streets.cs

    public static Vector3 AI_prevAnimpointVec, AI_animPointVec, AI_animPointVec_Spline;
    public static float fAIavgSpdFluct, fAiSpdChangeVal;

    // ---- characters/QEL_AIPlayer.Trials.cs

    private const float HidesFrom = 15, ComesBackAt = 3, HeroSeconds = 2, Faster = 0.65f;

    public int[] nxtPathDet = new int[6];

    /// <summary>Whether hero and robber are about to meet head-on at a junction.</summary>
    public bool isAIclashesWithHeroInjunction() => !HeroOnSameStreet && ToHero < HeadOnDistance && LeadsIntoHero;

    // One of his ways on is the hero's street, from its far end.
    private static bool LeadsIntoHero
    {
        get
        {
            for (int side = 0; side < 3; side++)
                if (Path.next(side) is { Exists: true } next && next.Path == HeroPath.currentPathIndex && next.Reversed != HeroPath.bTraverseReverse) return true;
            return false;
        }
    }

    /// <summary>He sees that the hero would be there first, and finds new strength.</summary>
    public void SpeedChangesBasedOnIntelligenceWhileClasheswithHero()
    {
        if (HeroOnSameStreet || Part(Path) <= 0.45f || Part(HeroPath) <= 0.25f || !LeadsIntoHero || SecondsLeft(Path) > SecondsLeft(HeroPath) + HeroSeconds) return;

        Path.speed = HeroPath.speed + Faster;
        energy = energy.Changed(QEL_GameView.RandomValueGen_Obj(
            (double)Path.EnergyDecMinVal, Path.EnergyDecMaxVal, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_AI, "sysRandomWithSeed_AI"));
    }

    private static float Part(QEL_PathInfo runner) => runner.fDistFrmStrtPnt / runner.pathLength[runner.currentPathIndex];

    private static float SecondsLeft(QEL_PathInfo runner) => (runner.pathLength[runner.currentPathIndex] - runner.fDistFrmStrtPnt) / runner.speed;

    /// <summary>A robber who is lost hides, and steps out of a side street when the hero comes to a corner.</summary>
    public void RePositioning_AIPlayer()
    {
        if (!bPauseAIPlayer)
        {
            if (HeroOnSameStreet || ToHero <= HidesFrom || HeroPath.next(0).Path == Path.currentPathIndex) return;
            bPauseAIPlayer = true;
            State = Human_Anim_Idle;
            QEL_Constants.AI_dStrtTimeFrAIPlayerHiding = Clock.Now;
        }
        else if (ToHero < ComesBackAt) comeBack();
        else if (Clock.Now - QEL_Constants.AI_dStrtTimeFrAIPlayerHiding > QEL_Constants.AI_dTotHiddingTime && SecondsLeft(HeroPath) < HeroSeconds) stepOut();
    }

    private static void stepOut()
    {
        Escape corner = Escape.Of(HeroPath, pHero.player.Position, AI_Player!.Position, Draws.Sides);
        Successor street = HeroPath.next(corner.AnySide());
        if (!street.Exists) return;

        // Two waypoints inside, on the way back to the corner.
        Path.PathInitWithParam(street.Path, street.Reversed ? Path.pointCount[street.Path] - 2 : 2, street.Reversed);
        Path.TurnBack(0);
        AI_PlayerCurPos = AI_PlayerprevPos = AI_nextExpectedPos = AI_Player.Position = Path.Waypoint(street.Path, Path.EntryWaypoint);
        AI_fDistBw2Points = 0;
        Path.bMovingFinishdInPath = AI_bSelectDataFrMovingBWPath = false;
        setLane(0);
        comeBack();
    }

    private static void comeBack()
    {
        bPauseAIPlayer = false;
        bRePositionsFinished = true;
        State = Human_Anim_Running;
    }

    // ---- characters/QEL_AIPlayer.cs

    public static SceneObject? AI_Headforshadow;
    public static bool AI_bGameOver, bRePositionsFinished;
}
