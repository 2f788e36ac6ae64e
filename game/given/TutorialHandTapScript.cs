/*
 * Gives second names to the static hands and caption of the tutorial; all instances share them,
 * and each can be null.
 */
using Engine;

namespace Game;

public partial class TutorialHandTapScript
{
    // ---- shell/TutorialHandTapScript.cs

    public static ref SceneObject? LeftObj => ref SwipeLeftHand;
    public static ref SceneObject? RightObj => ref SwipeRightHand;
    public static ref SceneObject? JumpObj => ref JumpHand;
    public static ref SceneObject? SlideObj => ref SlideHand;
    public static ref SceneObject? TapObj => ref TapHand;
    public static ref Text? AnimText => ref captionText;
}
