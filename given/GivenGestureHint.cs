/*
 * Exposes the private gesture widgets, caption and display method of GestureHint as static members
 * of that type. The properties fetch the panel through Current at each access and reach into it
 * through an accessor in Private, so assigning to one changes the panel itself.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenGestureHint
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(GestureHint hint)
    {
        // ---- screens/display/GestureHint.cs

        public static ref SceneObject? LeftObj => ref Private.gestureHands(Current)[(int)LessonGesture.Left];
        public static ref SceneObject? RightObj => ref Private.gestureHands(Current)[(int)LessonGesture.Right];
        public static ref SceneObject? JumpObj => ref Private.gestureHands(Current)[(int)LessonGesture.Jump];
        public static ref SceneObject? SlideObj => ref Private.gestureHands(Current)[(int)LessonGesture.Slide];
        public static ref SceneObject? TapObj => ref Private.gestureHands(Current)[(int)LessonGesture.Tap];
        public static ref Text? AnimText => ref Private.caption(Current);

        /// <summary>Shows a gesture: 0 swipe left, 1 swipe right, 2 jump, 3 slide, 4 tap.</summary>
        public static void enableHandTap(int val)
        {
            // The position in this list gives val its meaning, so 3 means Slide whatever number
            // the enum gives it.
            LessonGesture[] gestures = [LessonGesture.Left, LessonGesture.Right, LessonGesture.Jump, LessonGesture.Slide, LessonGesture.Tap];
            // Any other number, such as -1 or 5, shows the panel without passing a gesture, and
            // does nothing if no panel is found.
            if (val >= 0 && val < gestures.Length) Private.ShowGesture(Current, gestures[val]);
            else Screens.FindPanel<GestureHint>()?.Show();
        }
    }

    private static GestureHint Current => UnusedComponents.PanelOrUnused<GestureHint>();

    /// <summary>
    /// Accessors bind by name at run time, so renaming a private member of GestureHint breaks them
    /// without a compile error.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Text? caption(GestureHint owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject?[] gestureHands(GestureHint owner);
        [UnsafeAccessor(Method)] public static extern void ShowGesture(GestureHint owner, LessonGesture gesture);
    }
}
