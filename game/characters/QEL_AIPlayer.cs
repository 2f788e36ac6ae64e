using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

/// <summary>The robber. There is only one at a time, and his state is static because many classes need it.</summary>
public sealed partial class QEL_AIPlayer : Component
{
    private const int FirstMissionWithoutRobbery = 3;

    /// <summary>The robber's position in the network of streets, his speed and his energy.</summary>
    public static QEL_PathInfo? AI_PlayerObj;

    public static QEL_Hero pHero => QEL_GameView.pHero;

    /// <summary>The robber's model, the attachment point for the bag in his left hand, and his head.</summary>
    public static SceneObject? AI_Player, AI_Wrist, AI_Head;

    public static QEL_AIPlayerAnimStateCtrl? pAIPlayerAnimController;

    /// <summary>The probability in percent that the robber runs away from the hero at a junction.</summary>
    public static int nIntelligenceValue;

    public static bool bPauseAIPlayer;

    // The golden ring at the robber's feet. It looks like the ring around items that the hero can collect.
    private SceneObject? goldenRing;

    private static QEL_PathInfo RobberPath => AI_PlayerObj!;
    private static Animator BodyAnimator => pAIPlayerAnimController!.AIHeroAnimator!;

    internal static Human_Animation_Types AnimationState
    {
        get => (Human_Animation_Types)pAIPlayerAnimController!.nHeroAnimState;
        set => pAIPlayerAnimController!.nHeroAnimState = (int)value;
    }

    // ---- One frame

    public override void OnStarted()
    {
        CallAIAnimationOverride();
        goldenRing = Content.LoadPrefab("People/Prize")?.CreateObject();
        goldenRing?.SetParent(Object, keepWorldPlace: false);
        arrow = Content.LoadPrefab("People/Wanted")?.CreateObject();
    }

    public override void OnRemoved()
    {
        arrow?.Destroy();
        hitBurstEffects?.DestroyCopies();
        SetOutlineColor(default);
    }

    public override void FrameStep()
    {
        Object.Get<CornerLean>()?.LeanAgain();
        if (!TryEndHitAnimation()) StartRunning();
        if (!QEL_Hero.bStrtButton || !QEL_Hero.bAIplayerStart || !QEL_Hero.bMissionIntro || QEL_Hero.bPauseButton)
        {
            if (pHero.IsInMission && pHero.nMissionID >= FirstMissionWithoutRobbery) MoveBagWithHand();
            return;
        }
        if (goldenRing is not null) goldenRing.IsActive = !QEL_Hero.bGameOver;
        if (QEL_Hero.bGameOver) UpdateAfterRun();
        else UpdateRun();
        MoveBagWithHand();
        UpdateHighlight();
        UpdateTaunting();
    }

    public override void AfterStep() => Runner.KeepModelAboveStreet();

    // Lets the robber run on after his hit animation. Returns whether the animation has just ended.
    private static bool TryEndHitAnimation()
    {
        if (!AI_Attacked || QEL_Hero.bPauseButton) return false;
        if (BodyAnimator.IsChangingState || !BodyAnimator.IsInState(QEL_Constants.AI_AttackedState) || BodyAnimator.StateProgress < 1) return false;
        if (AnimationState == Human_Anim_Attacked)
        {
            AI_Attacked = false;
            if (!bUTurnAnimationPlaying) AnimationState = Human_Anim_Running;
        }
        return true;
    }

    private static void StartRunning()
    {
        if (!QEL_Hero.bRobbingSceneFinished || QEL_Hero.bGameOver || QEL_Hero.bPauseButton || QEL_GameView.MissionInfoCanvas is { IsActive: true }
            || RobberPath.speed <= 0 || !BodyAnimator.IsInState("Idle")) return;
        AnimationState = Human_Anim_Running;
        BodyAnimator.Play("Running");
    }

    private void UpdateRun()
    {
        // Normally the U-turn animation ends the turn. End the turn here if a fall and revive of the hero has interrupted the animation.
        if (bUTurnAnimationPlaying && AnimationState is not (Human_Anim_UTurn or Human_Anim_Attacked)) EndUTurn();
        if (!bPauseAIPlayer && !bUTurnAnimationPlaying)
        {
            OffsetFixing_AIPlayer();
            if (pHero.bEnergyItemsAnimation && pHero.pCoinObj.Count > 0) pHero.GameOverScreen_CoinAnimation(5);
            Movement_AiPlayer();
            if (!QEL_Hero.bLevelUp) UpdateSpeedAndEnergy();
            if (!MustKeepLane) AvoidObstacles();
        }
        UTurn();
        if (bAIPlayerToHeroUturnCheck && !bUTurnAnimationPlaying && RobberPath.IsInAlley && IsAwayFromStreetEnds) ForceUTurn();
    }

    // Whether the robber must not change lanes: while the hero holds him, because he would slip out of the hero's hand, and while the bag flies to
    // the next robber, because the next robber would run through the caught one, who kneels on the street.
    private static bool MustKeepLane => pHero.bNextAIPlayerGonnaPickPurse ? QEL_Hero.bBagMovingInCurve : pHero.IsCatchInProgress;

    private static bool IsAwayFromStreetEnds => RobberPath.currentPoint > 1 && RobberPath.currentPoint < RobberPath.pointCount[RobberPath.currentPathIndex] - 1;

    private static void MoveBagWithHand()
    {
        if (pHero.Endless_Bag is not { IsDestroyed: false } bag || QEL_Hero.bBagMovingInCurve) return;
        bag.Position = AI_Wrist!.Position;
        bag.Rotation = AI_Player!.Rotation;
        bag.LocalScale = AI_Player.LocalScale;
    }

    // ---- The run is over

    private void UpdateAfterRun()
    {
        if (pHero.IsInChase || pHero.IsInLesson || pHero.IsMissionOfType(MissionTypes.MT_Catching)) UpdateAfterChase();
        else if (!pHero.IsMissionOfType(MissionTypes.MT_Challenges)) AnimationState = Human_Anim_Idle;
        else if (!pHero.bMissionManualEnding) AnimationState = QEL_Hero.bLevelUp || pHero.bMissionCompleted ? Human_Anim_GonnaDie : Human_Anim_Idle;
        else if (QEL_Hero.IsInRace) AnimationState = Human_Anim_Idle;
        else Movement_AiPlayer();
    }

    private void UpdateAfterChase()
    {
        bool isHeroDone = QEL_AnimStatesCntrler.FinalAnimation != FinalAnimationState.Pending;
        if (pHero.bLevelUpButtonPressed)
        {
            if (isHeroDone) AnimationState = Human_Anim_FallThrow;
        }
        else if (QEL_Hero.bLevelUp) UpdateCaughtRobber();
        else if (pHero.IsInLesson && pHero.nMissionID is Lesson.ThrowIndex or Lesson.KickIndex) AnimationState = Human_Anim_GonnaDie;
        else if (pHero.IsMissionOfType(MissionTypes.MT_Catching) && pHero.bMissionManualEnding) Movement_AiPlayer();
        else AnimationState = Human_Anim_Idle;
    }

    // Keeps the robber at the distance for which the grab animations are made.
    private static void KeepRobberAtArmsLength()
    {
        SceneObject hero = pHero.player, robber = AI_Player!;
        robber.Position = hero.Position + hero.Forward * QEL_Hero.GrabDistance;
        robber.Rotation = hero.Rotation;
    }

    // Moves the kneeling robber to the hero's side, so that the cheering hero doesn't hide the robber's face from the camera.
    private static void MoveRobberBesideHero()
    {
        const float minSidewaysDistance = 0.42f, approachPerSecond = 5;
        SceneObject hero = pHero.player, robber = AI_Player!;
        Vector3 sideDirection = QEL_AnimStatesCntrler.HeroAnimator!.GetParameter("FromRight") != 0 ? -hero.Right : hero.Right;
        float sidewaysDistance = Vector3.Dot(robber.Position - hero.Position, sideDirection);
        if (sidewaysDistance >= minSidewaysDistance) return;
        robber.Position += sideDirection * (minSidewaysDistance - sidewaysDistance) * (1 - MathF.Exp(-approachPerSecond * Clock.DeltaTime));
    }

    // Lets the robber stumble on while the hero holds him, and then fall to his knees.
    private void UpdateCaughtRobber()
    {
        bool isResultShown = QEL_GameView.CurrentScreen == ScreenModes.Screen_LevelupScreen;
        if (QEL_Hero.AnimationState == Human_Anim_Pit) AnimationState = Human_Anim_Idle;
        else if (!isResultShown) AnimationState = Human_Anim_GameOver;

        if (QEL_AnimStatesCntrler.FinalAnimation == FinalAnimationState.Pending)
        {
            KeepRobberAtArmsLength();
            return;
        }
        MoveRobberBesideHero();
        if (isResultShown) return;
        AnimationState = Human_Anim_LevelUp;
        QEL_ObjPlacing.HideSingleLaneObstacles();
    }
}
