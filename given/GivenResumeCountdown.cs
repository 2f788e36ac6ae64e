/*
 * Opens the private steps of ResumeCountdown to callers, who choose order and timing themselves,
 * except in hideAllCanvas, which waits before it hides the countdown.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenResumeCountdown
{
    extension(ResumeCountdown countdown)
    {
        public IEnumerator<Wait> hideAllCanvas()
        {
            // Calling the method alone does nothing. The countdown is hidden only when the
            // enumerator is advanced again after this wait, so it has to be run to its end.
            yield return Wait.Seconds(3);
            Private.HideCountdown(countdown);
        }

        // ---- screens/display/ResumeCountdown.cs

        public void showThree() => Private.ShowThree(countdown);
        public void showTwo() => Private.ShowTwo(countdown);
        public void showOne() => Private.ShowOne(countdown);
        // Leads to EndCountdown, not to HideCountdown as hideAllCanvas does, so the two can't be
        // exchanged.
        public void hideAllCanvasTemp() => Private.EndCountdown(countdown);
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void EndCountdown(ResumeCountdown owner);
        [UnsafeAccessor(Method)] public static extern void HideCountdown(ResumeCountdown owner);
        [UnsafeAccessor(Method)] public static extern void ShowOne(ResumeCountdown owner);
        [UnsafeAccessor(Method)] public static extern void ShowThree(ResumeCountdown owner);
        [UnsafeAccessor(Method)] public static extern void ShowTwo(ResumeCountdown owner);
    }
}
