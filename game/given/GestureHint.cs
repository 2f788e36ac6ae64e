/*
 * Gives static access to the gesture hint's hand objects and caption, and shows a gesture by
 * number. The instance is looked up through GameView on each access, so a ref kept by a caller
 * stays tied to the hint that was current then.
 */
using Engine;

namespace Game;

public partial class GestureHint
{
    // ---- shell/GestureHint.cs

    private static GestureHint Current => GameView.GestureHint ?? PanelComponent.OrUnused<GestureHint>(null);

    public static ref SceneObject? LeftObj => ref Current.hands[(int)LessonGesture.Left];
    public static ref SceneObject? RightObj => ref Current.hands[(int)LessonGesture.Right];
    public static ref SceneObject? JumpObj => ref Current.hands[(int)LessonGesture.Jump];
    public static ref SceneObject? SlideObj => ref Current.hands[(int)LessonGesture.Slide];
    public static ref SceneObject? TapObj => ref Current.hands[(int)LessonGesture.Tap];
    public static ref Text? AnimText => ref Current.caption;

    /// <summary>Shows a gesture: 0 swipe left, 1 swipe right, 2 jump, 3 slide, 4 tap.</summary>
    public static void enableHandTap(int val)
    {
        // Position in this array defines the number callers pass, whatever the enum's own values:
        // 3 gives Slide. Reordering it changes their meaning.
        LessonGesture[] gestures = [LessonGesture.Left, LessonGesture.Right, LessonGesture.Jump, LessonGesture.Slide, LessonGesture.Tap];
        // Numbers outside 0 to 4, such as -1 or 5, choose no gesture and only make the hint's
        // object visible.
        if (val >= 0 && val < gestures.Length) Current.ShowGesture(gestures[val]);
        else GameView.SetVisible(GameView.GestureHint?.Object, true);
    }
}
