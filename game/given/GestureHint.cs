using Engine;

namespace Game;

public partial class GestureHint
{
    // ---- shell/GestureHint.cs

    public static ref SceneObject? LeftObj => ref SwipeLeftHand;
    public static ref SceneObject? RightObj => ref SwipeRightHand;
    public static ref SceneObject? JumpObj => ref JumpHand;
    public static ref SceneObject? SlideObj => ref SlideHand;
    public static ref SceneObject? TapObj => ref TapHand;
    public static ref Text? AnimText => ref captionText;

    /// <summary>Shows a gesture: 0 swipe left, 1 swipe right, 2 jump, 3 slide, 4 tap.</summary>
    public static void enableHandTap(int val)
    {
        LessonGesture[] gestures = [LessonGesture.Left, LessonGesture.Right, LessonGesture.Jump, LessonGesture.Slide, LessonGesture.Tap];
        if (val >= 0 && val < gestures.Length) ShowGesture(gestures[val]);
        else GameView.SetVisible(GameView.GestureHintPanel, true);
    }
}
