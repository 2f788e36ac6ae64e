/*
 * Opens the private movement state of a ThrowableObject to programs. Five members are references
 * into its own fields, found by Private. The sixth, fForce, is kept in a State object that a weak
 * table ties to the throwable object.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenThrowableObject
{
    extension(ThrowableObject throwableObject)
    {
        public ref float fForce => ref GetState(throwableObject).fForce;

        // ---- rules/ThrowableObject.cs

        public ref Body Rb => ref Private.body(throwableObject);
        public ref float fMovForce => ref Private.knockAsideSpeed(throwableObject);
        public ref Vector3 dir => ref Private.launchDirection(throwableObject);
        public ref Vector3 vel => ref Private.throwVelocity(throwableObject);
        public ref bool btest => ref Private.isFlying(throwableObject);
    }

    private sealed class State
    {
        /// <summary>
        /// Each throwable object starts with a force of 10 when fForce is first used.
        /// </summary>
        public float fForce = 10;
    }

    /// <summary>
    /// The table holds its keys weakly, so a stored force doesn't keep a destroyed object in
    /// memory, and the State goes away with it.
    /// </summary>
    private static readonly ConditionalWeakTable<ThrowableObject, State> states = [];
    private static State GetState(ThrowableObject throwableObject) => states.GetOrCreateValue(throwableObject);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Body body(ThrowableObject owner);
        [UnsafeAccessor(Field)] public static extern ref bool isFlying(ThrowableObject owner);
        [UnsafeAccessor(Field)] public static extern ref float knockAsideSpeed(ThrowableObject owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 launchDirection(ThrowableObject owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 throwVelocity(ThrowableObject owner);
    }
}
