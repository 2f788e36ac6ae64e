using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

/// <summary>
/// The robber. There is one at a time, and his state is shared, for everybody asks where he is.
/// What he does stands in one file a subject.
/// </summary>
public sealed partial class QEL_AIPlayer : Component
{
    private const int FirstMissionWithoutRobbery = 3;

    /// <summary>Where he is on the streets, how fast, and with how much energy.</summary>
    public static QEL_PathInfo? AI_PlayerObj;

    public static QEL_Hero pHero => QEL_GameView.pHero;

    /// <summary>The model that runs, the place in its left hand where the bag rides, and its head.</summary>
    public static SceneObject? AI_Player, AI_Wrist, AI_Head;

    public static QEL_AIPlayerAnimStateCtrl? pAIPlayerAnimController;

    /// <summary>In percent: how surely he takes the way that leads away from the hero.</summary>
    public static int nIntelligenceValue;

    public static bool bPauseAIPlayer;

    /// <summary>A golden ring at his feet as long as he runs, as under all that is worth taking.</summary>
    private SceneObject? prize;

    private static QEL_PathInfo Path => AI_PlayerObj!;
    private static Animator Figure => pAIPlayerAnimController!.AIHeroAnimator!;

    private static Human_Animation_Types State
    {
        get => (Human_Animation_Types)pAIPlayerAnimController!.nHeroAnimState;
        set => pAIPlayerAnimController!.nHeroAnimState = (int)value;
    }

    // ---- One frame

    public override void Started()
    {
        CallAIAnimationOverride();
        prize = Content.Object("People/Prize")?.Make();
        prize?.SetParent(Object, keepPlace: false);
        arrow = Content.Object("People/Wanted")?.Make();
    }

    public override void Removed()
    {
        arrow?.Destroy();
        bursts?.Destroy();
        outline(default);
    }

    public override void FrameStep()
    {
        if (!painEnds()) startRunning();
        if (!QEL_Hero.bStrtButton || !QEL_Hero.bAIplayerStart || !QEL_Hero.bMissionIntro || QEL_Hero.bPauseButton)
        {
            if (pHero.OnMission && pHero.nMissionID >= FirstMissionWithoutRobbery) carryBag();
            return;
        }
        if (prize is not null) prize.Active = !QEL_Hero.bGameOver;
        if (QEL_Hero.bGameOver) endRun();
        else run();
        carryBag();
        stayInSight();
        mock();
    }

    /// <summary>The model never sinks below the street it runs on.</summary>
    public override void AfterStep()
    {
        if (QEL_GameView.OnScreen != ScreenModes.Screen_GameScreen || AI_Player is not { Gone: false }) return;

        Vector3 at = AI_Player.Position;
        if (at.Y < AI_nextExpectedPos.Y) AI_Player.Position = at with { Y = AI_nextExpectedPos.Y };
    }

    // True while the pain of a hit has just been played to its end.
    private static bool painEnds()
    {
        if (!AI_Attacked || QEL_Hero.bPauseButton || Figure.Changing || !Figure.Is(QEL_Constants.AI_AttackedState) || Figure.Progress < 1)
            return false;
        if (State == Human_Anim_Attacked)
        {
            AI_Attacked = false;
            if (!bUTurnAnimationPlaying) State = Human_Anim_Running;
        }
        return true;
    }

    private static void startRunning()
    {
        if (!QEL_Hero.bRobbingSceneFinished || QEL_Hero.bGameOver || QEL_Hero.bPauseButton || QEL_GameView.MissionInfoCanvas is { Active: true }
            || Path.speed <= 0 || !Figure.Is("Idle")) return;
        State = Human_Anim_Running;
        Figure.Play("Running");
    }

    private void run()
    {
        // The hero fell while he turned round, and goes on: the clip that ends the turn was broken off.
        if (bUTurnAnimationPlaying && State is not (Human_Anim_UTurn or Human_Anim_Attacked)) endTurn();
        if (!bPauseAIPlayer && !bUTurnAnimationPlaying)
        {
            OffsetFixing_AIPlayer();
            if (pHero.bEnergyItemsAnimation && pHero.pCoinObj.Count > 0) pHero.GameOverScreen_CoinAnimation(5);
            Movement_AiPlayer();
            if (!QEL_Hero.bLevelUp) keepLead();
            if (!KeepsLane) lookOut();
        }
        UTurn();
        if (bAIPlayerToHeroUturnCheck && !bUTurnAnimationPlaying && Path.InAlley && InsideStreet) ForceUTurn();
    }

    // Held by the hero, or on his way to the bag: a step aside would take him out of the hand, or through the one who kneels there.
    private static bool KeepsLane => pHero.bNextAIPlayerGonnaPickPurse ? QEL_Hero.bBagMovingInCurve : pHero.CatchIsOn;

    private static bool InsideStreet => Path.currentPoint > 1 && Path.currentPoint < Path.pointCount[Path.currentPathIndex] - 1;

    private static void carryBag()
    {
        if (pHero.Endless_Bag is not { Gone: false } bag || QEL_Hero.bBagMovingInCurve) return;
        (bag.Position, bag.Rotation, bag.LocalScale) = (AI_Wrist!.Position, AI_Player!.Rotation, AI_Player.LocalScale);
    }

    // ---- The run is over

    private void endRun()
    {
        if (pHero.Chasing || pHero.InLesson || pHero.Doing(MissionTypes.MT_Catching)) endChase();
        else if (!pHero.Doing(MissionTypes.MT_Challenges)) State = Human_Anim_Idle;
        else if (!pHero.bMissionManualEnding) State = QEL_Hero.bLevelUp || pHero.bMissionCompleted ? Human_Anim_GonnaDie : Human_Anim_Idle;
        else if (QEL_Hero.Racing) State = Human_Anim_Idle;
        else Movement_AiPlayer();
    }

    private void endChase()
    {
        bool heroDone = QEL_AnimStatesCntrler.End != EndMotion.Pending;
        if (pHero.bLevelUpButtonPressed)
        {
            if (heroDone) State = Human_Anim_FallThrow;
        }
        else if (QEL_Hero.bLevelUp) beCaught();
        else if (pHero.InLesson && pHero.nMissionID is Lesson.Throw or Lesson.Kick) State = Human_Anim_GonnaDie;
        else if (pHero.Doing(MissionTypes.MT_Catching) && pHero.bMissionManualEnding) Movement_AiPlayer();
        else State = Human_Anim_Idle;
    }

    // The hand stays at his collar until both stand: the clips of the two are made for this distance.
    private static void skidAlong()
    {
        SceneObject hero = pHero.player, robber = AI_Player!;
        (robber.Position, robber.Rotation) = (hero.Position + hero.Ahead * QEL_Hero.ArmsLength, hero.Rotation);
    }

    // Beside the hero, who cheers before the camera: the last picture shows both faces.
    private static void kneelInSight()
    {
        const float apart = 0.42f, pull = 5;
        SceneObject hero = pHero.player, robber = AI_Player!;
        Vector3 side = QEL_AnimStatesCntrler.HeroAnimator!.Int("FromRight") != 0 ? -hero.Right : hero.Right;
        float aside = Vector3.Dot(robber.Position - hero.Position, side);
        if (aside < apart) robber.Position += side * (apart - aside) * (1 - MathF.Exp(-pull * Clock.Frame));
    }

    // He stumbles on until the hero has done with him, then he is down on his knees.
    private void beCaught()
    {
        bool resultIsOn = QEL_GameView.OnScreen == ScreenModes.Screen_LevelupScreen;
        if (QEL_AnimStatesCntrler.nHeroAnimState == (int)Human_Anim_Pit) State = Human_Anim_Idle;
        else if (!resultIsOn) State = Human_Anim_GameOver;

        if (QEL_AnimStatesCntrler.End == EndMotion.Pending) skidAlong();
        else
        {
            kneelInSight();
            if (resultIsOn) return;
            State = Human_Anim_LevelUp;
            QEL_ObjPlacing.HideSingleLaneObstacles();
        }
    }
}
