/*
 * Exposes the start flag, elapsed time and duration of a LeagueStepAnimation as writable
 * references to its private fields, and derives the eased progress from the two times.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLeagueStepAnimation
{
    extension(LeagueStepAnimation animation)
    {
        // ---- screens/race/lobby/LeagueStepAnimation.cs

        public ref bool bAnim => ref Private.hasStarted(animation);
        public ref float fTime => ref Private.elapsedSeconds(animation);
        public ref float fTotTime => ref Private.durationSeconds(animation);
        // Calculated from the current times on each read: 0 at the start, 0.5 halfway, and 1 when
        // the elapsed time reaches the duration.
        public float fIncVal => EasingFunctions.EaseInOutCubic(Private.elapsedSeconds(animation), 0, 1, Private.durationSeconds(animation));
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float durationSeconds(LeagueStepAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float elapsedSeconds(LeagueStepAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasStarted(LeagueStepAnimation owner);
    }
}
