/*
 * Gives PickupBounce extra members that reach its private fields and height calculation through
 * runtime accessors, which bind by member name and signature, so a rename there fails at run time,
 * not at compile time. The total animation time is instead held here, in a table keyed by
 * instance.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenPickupBounce
{
    extension(PickupBounce bounce)
    {
        // ---- placement/PickupBounce.cs

        public ref float bounceAnimTime => ref Private.elapsedSeconds(bounce);
        public ref float bounceTotAnimTime => ref GetState(bounce).bounceTotAnimTime;
        public float startY { get => Private.startHeight(bounce) ?? 0; set => Private.startHeight(bounce) = value; }
        // Derived on each read, so assignments are dropped: start 2 and current Y 2.5 give 0.5,
        // while a null start gives 0.
        public float yDiff { get => Private.startHeight(bounce) is null ? 0 : bounce.Object.Position.Y - bounce.startY; set { } }
        public static float sineBounce(float t, float amplitude, float frequency, float decay) =>
            Private.CalculateBounceHeight(null, t, amplitude, frequency, decay);
    }

    private sealed class State
    {
        public float bounceTotAnimTime = PickupBounce.CycleSeconds;
    }

    /// <summary>
    /// Keys are held weakly, so an entry does not keep its bounce alive; the first lookup creates
    /// one starting at CycleSeconds.
    /// </summary>
    private static readonly ConditionalWeakTable<PickupBounce, State> states = [];
    private static State GetState(PickupBounce bounce) => states.GetOrCreateValue(bounce);

    private static class Private
    {
        /// <summary>
        /// The first argument only tells the runtime which type owns the static method, so null is
        /// enough.
        /// </summary>
        [UnsafeAccessor(StaticMethod)]
        public static extern float CalculateBounceHeight(PickupBounce? type, float elapsedTime, float amplitude, float frequency, float decay);
        [UnsafeAccessor(Field)] public static extern ref float elapsedSeconds(PickupBounce owner);
        [UnsafeAccessor(Field)] public static extern ref float? startHeight(PickupBounce owner);
    }
}
