/*
 * Gives the game assembly refs to two private fields of Suggestions, the time of the last activity
 * suggestion and the count of chase retries, so callers can read and overwrite them in place.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenSuggestions
{
    extension(Suggestions suggestions)
    {
        internal ref double LastActivityTime => ref Private.lastActivitySuggestionTime(suggestions);
        internal ref int ChaseRetryCount => ref Private.chaseRetryCount(suggestions);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int chaseRetryCount(Suggestions owner);
        [UnsafeAccessor(Field)] public static extern ref double lastActivitySuggestionTime(Suggestions owner);
    }
}
