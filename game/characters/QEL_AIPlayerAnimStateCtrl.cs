using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

/// <summary>Controls the robber's animator: sets the requested animation state, and handles the events of the animation clips.</summary>
public sealed class QEL_AIPlayerAnimStateCtrl : Component, IAnimationEventReceiver
{
    public Animator? AIHeroAnimator;

    /// <summary>The requested animation state, as the number of a <see cref="Human_Animation_Types"/>.</summary>
    public int nHeroAnimState;

    public override void FrameStep() => AIHeroAnimator?.SetParameter("AnimState", nHeroAnimState);

    /// <summary>Returns the progress of the current animation clip, from 0 to 1.</summary>
    public float getAnimTime() => AIHeroAnimator?.StateProgress ?? 0;

    public void setBool(string str, bool val) => AIHeroAnimator?.SetParameter(str, val);

    /// <summary>Handles an event of an animation clip. The event numbers are defined in the robber's animation controller.</summary>
    public void EndOfAnimCheck(int val)
    {
        switch (val)
        {
            case 1: // the hero lets go of the caught robber
                EndCatch();
                break;
            case 2 when !QEL_AIPlayer.bUTurnAnimationPlaying && !IsNextMoveRequested: // end of a jump or slide
                // Update the animator at once, because the next obstacle may require another jump in the next frame.
                ReturnToRunning();
                FrameStep();
                break;
            case 4: // the next robber has caught the bag
                ReturnToRunning();
                QEL_Hero.bBagMovingInCurve = false;
                QEL_GameView.pHero.playSound("bag_caught");
                break;
            case 5: // end of a turn
                ReturnToRunning();
                AIHeroAnimator!.Play("Running");
                QEL_AIPlayer.EndUTurn();
                break;
            case 6: // the caught robber throws the bag to the next one
                QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.RobberFinished;
                QEL_GameView.pHero.playSound("bag_flies");
                break;
            case 24: // the robber snatches the bag
                QEL_Hero.bBagInHeroinHand = true;
                QEL_GameView.pHero.OnBagSnatched();
                break;
            case 25: // end of the robbery
                QEL_Hero.SetRobberFleeing(true);
                QEL_Hero.fTime_robbScene = QEL_Hero.fTime_CamJoint = 0;
                ReturnToRunning();
                break;
            case 26: // an object in an alley has been pulled down
                ReturnToRunning();
                break;
            case 27: // the robber pulls at an object in an alley
                triggerTheObject();
                break;
            case 50: // a foot touches the ground
                PlayStepSound();
                break;
            case 51:
                QEL_GameView.pHero.PlayRobberSound("held_back");
                break;
            case 52:
                QEL_GameView.pHero.playSound("on_his_knees");
                break;
        }
    }

    // Whether a slide was requested during a jump, or a jump during a slide.
    private bool IsNextMoveRequested => nHeroAnimState == (int)(AIHeroAnimator!.IsInState("Jump") ? Human_Anim_Sliding : Human_Anim_Jumping);

    // Plays the sound of a step. The further the robber is away from the hero, the quieter it is.
    private void PlayStepSound()
    {
        const float maxDistance = 3;
        float volume = 1 - Vector3.Distance(Object.Position, QEL_GameView.pHero.player.Position) / maxDistance;
        if (volume > 0) QEL_GameView.pHero.PlayFootstep(volume);
    }

    private void ReturnToRunning() => nHeroAnimState = (int)Human_Anim_Running;

    // Ends the catch. If this was the last robber, the hero cheers.
    private static void EndCatch()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        if (!hero.IsLastRobber)
        {
            QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.HeroFinished;
            return;
        }
        QEL_AnimStatesCntrler.nHeroAnimState = (int)Human_Anim_MissionSucces;
        QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.HeroCheering;
        QEL_Hero.PlayCheerAnimation(holdsRobber: true);
        QEL_GameView.RequestedGesture = LessonGesture.None;
    }

    /// <summary>Lets the object that the robber is pulling down in an alley fall into the hero's way.</summary>
    public void triggerTheObject()
    {
        if (QEL_AIPlayer.triggerObj?.FindInChildren<Animator>() is not { } objectAnimator) return;

        objectAnimator.Speed = QEL_AIPlayer.speedBeforePusing / 3 + 1;
        objectAnimator.SetParameter("AnimVal", 1);
        objectAnimator.SetParameter("TimeVal", 0f);
        SoundIdx sound = objectAnimator.Object.Name switch
        {
            "1905" => SoundIdx.Sound_CratePush,
            "1911" => SoundIdx.Sound_BambooFall,
            "1901" => SoundIdx.Sound_SteelFall,
            "1910" => SoundIdx.Sound_WoodFall,
            "1912" => SoundIdx.Sound_BarrelPush,
            _ => SoundIdx.Sound_None,
        };
        if (sound != SoundIdx.Sound_None) QEL_GameView.pHero.playSound(sound);
        QEL_AIPlayer.AI_PlayerObj!.obj_push_point_dist = QEL_AIPlayer.AI_PlayerObj.fTotDistTraveled;
        QEL_AIPlayer.triggerObj = null;
    }
}
