using System.Numerics;
using Engine;

namespace Game;

// The robbery on the home square: the robber snatches the victim's bag and flees, and the hero follows him.
public sealed partial class QEL_Hero
{
    private static readonly Vector3 robberPathControlPoint = new(-0.46f, 0.04f, -71.232f);
    private static readonly Vector3 robberPathStart = new(0.1f, 0.04f, -71.007f);
    private static readonly Vector3 robberLookAtPoint = new(0.88f, 0.042f, -68.22f);
    private static readonly Vector3 heroStartPosition = new(1.1f, 0.042f, -69.751f);
    private static readonly Vector3 heroPathControlPoint = new(0.583f, 0, -69.652f);

    // The victim stumbles to this point, where she isn't in the hero's way and doesn't hide him from the camera.
    private static readonly Vector3 victimStumblePosition = new(1.06f, 0.042f, -68.8f);
    private const float StumbleDelaySeconds = 0.2f, StumbleSeconds = 0.75f, BagHandoverSeconds = 0.15f;
    private double bagSnatchTime;

    private void UpdateRobbery()
    {
        if (Endless_Bag is { IsDestroyed: false } && !bAIplayerStart) UpdateBagPosition(Endless_Bag);
        if (!bMissionIntro || !bStrtButton) return;

        if (BodyAnimator.IsInState("AtHome")) BodyAnimator.Play("TurnsRound");
        if (bBagInHeroinHand && Heroine is { IsDestroyed: false } victim)
        {
            float stumbleProgress = Math.Clamp((float)(Clock.SceneTime - bagSnatchTime - StumbleDelaySeconds) / StumbleSeconds, 0, 1);
            victim.Position = Vector3.Lerp(victimPosition, victimStumblePosition, stumbleProgress * (2 - stumbleProgress));
        }
        if (!bAIplayerStart) MoveRobberToVictim();
        else if (QEL_AIPlayer.AI_PlayerObj!.fDistFrmStrtPnt > QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY - 2) MoveHeroToStreet();
    }

    private static float GetRobberPathLength(Vector3 streetStart) => 0.75f * Vector3.Distance(streetStart, robberPathStart);

    /// <summary>How far the camera has zoomed in on the robbery, from 0 to 1.</summary>
    internal float RobberyZoomProgress
    {
        get
        {
            if (!bStrtButton || bRobbingSceneFinished) return 0;
            float robberProgress = fdist_robbingscene / GetRobberPathLength(PlayerObj.GetWaypoint(StreetMap.HomeStreetIndex, 0));
            return Math.Clamp(robberProgress, 0, 1) * (1 - fTime_CamJoint / 0.5f);
        }
    }

    private void UpdateBagPosition(SceneObject bag)
    {
        if (bBagInHeroinHand)
        {
            // Move the bag gradually from the victim's hand to the robber's hand, so that it doesn't jump.
            float handoverProgress = Math.Clamp((float)(Clock.SceneTime - bagSnatchTime) / BagHandoverSeconds, 0, 1);
            Vector3 robberHandPosition = QEL_AIPlayer.AI_Wrist!.Position;
            bag.Position = Vector3.Lerp(Heroine_Wrist?.Position ?? robberHandPosition, robberHandPosition, handoverProgress);
            bag.Rotation = QEL_AIPlayer.AI_Player!.Rotation;
            return;
        }
        Heroine_Wrist ??= Scene.Find(QEL_Constants.Heroine_String + QEL_Constants.Path_Hero_Wrist);
        if (Heroine_Wrist is null || Heroine is null) return;
        bag.Position = Heroine_Wrist.Position;
        bag.Rotation = Heroine.Rotation * WorldSpace.CreateRotation(WorldSpace.Up, 80);
    }

    /// <summary>The robber has snatched the bag: the victim screams, and the hero gets ready to run.</summary>
    internal void OnBagSnatched()
    {
        BodyAnimator.Play("Startled");
        bagSnatchTime = Clock.SceneTime;
        if (Endless_Bag is { IsDestroyed: false } bag) ShowMovingSparks(bag.Position, Vector3.Zero, strength: 2);
        if (Heroine is not { IsDestroyed: false } victim) return;
        victim.Get<Animator>()?.SetParameter("GirlState", (int)Human_Animation_Types.Human_Anim_Attacked);
        if (!IsSoundOn) return;
        SoundSource voice = victim.GetOrAdd<SoundSource>();
        voice.Pitch = IsHeroFemale ? 1 : FemaleVoicePitch;
        voice.PlayOnce(_AudioClips[(int)SoundIdx.Sound_ShortScream]);
    }

    private void MoveRobberToVictim()
    {
        Vector3 streetStart = PlayerObj.GetWaypoint(StreetMap.HomeStreetIndex, 0);
        if (fdist_robbingscene > GetRobberPathLength(streetStart))
        {
            if (QEL_AIPlayer.AnimationState != Human_Animation_Types.Human_Anim_Grab) playSound(SoundIdx.Sound_Slap, 0.1f);
            QEL_AIPlayer.AnimationState = Human_Animation_Types.Human_Anim_Grab;
        }
        else
        {
            QEL_AIPlayer.AI_Player!.Position = QEL_PathInfo.CurvePoints(
                robberPathControlPoint, robberPathStart, streetStart, PlayerObj.GetWaypoint(StreetMap.HomeStreetIndex, 1), fdist_robbingscene);
            fdist_robbingscene += Clock.DeltaTime * 0.65f;
            QEL_AIPlayer.AnimationState = Human_Animation_Types.Human_Anim_Walking;
        }
        QEL_AIPlayer.AI_Player!.LookAt(robberLookAtPoint);
    }

    private void MoveHeroToStreet()
    {
        bCamStartFollow = true;
        if (fTime_robbScene >= 1)
        {
            EndRobbery();
            BodyAnimator.Speed = QEL_Constants.nAnimation_Default_Spd;
            if (IsInChase || nMissionID > Lesson.KickIndex)
                QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
            if (!BodyAnimator.IsInState("Running")) BodyAnimator.Play("Running");
            return;
        }
        if (fTime_robbScene < 0.05f && !BodyAnimator.IsInState("LeftLaneShift")) BodyAnimator.Play("LeftLaneShift");
        AnimationState = Human_Animation_Types.Human_Anim_Running;
        Vector3 destination = PlayerObj.GetWaypoint(StreetMap.HomeStreetIndex, 1);
        player.Position = QEL_Animator.Bezier_3D(heroStartPosition, heroPathControlPoint, destination, fTime_robbScene, 1.75f);
        player.LookAt(PlayerObj.GetWaypoint(StreetMap.HomeStreetIndex, 2));
        fTime_robbScene += Clock.DeltaTime * 1.05f;
    }
}
