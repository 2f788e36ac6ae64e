/*
 * Gives callers direct references to the private movement and score fields of a GroupScoreDisplay
 * under other names. Every property passes the display to an accessor in Private, so reading sees
 * the live value and writing changes it at once, without running any code of the display.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenGroupScoreDisplay
{
    extension(GroupScoreDisplay bar)
    {
        // ---- screens/race/run/GroupScoreDisplay.cs

        public ref Vector3 vRank_CurrPos => ref Private.targetPosition(bar);
        // Bound to position, while vRank_CurrPos is bound to targetPosition. When setting up a
        // move by hand, go by the fields rather than by these names.
        public ref Vector3 vRank_NextPos => ref Private.position(bar);
        public ref Vector3 vRank_PrevPos => ref Private.startPosition(bar);
        public ref float fMoveAnimTime => ref Private.elapsedSeconds(bar);
        public ref bool bMoveAnim => ref Private.isMoving(bar);
        public ref bool bEnableBar => ref Private.mustShow(bar);
        public ref bool bDisableBar => ref Private.mustHide(bar);
        public ref bool bAfterAnim => ref Private.isAppearing(bar);
        public ref int nScore => ref Private.groupScore(bar);
    }

    /// <summary>
    /// The accessor names must equal the private field names, since they are bound at run time.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float elapsedSeconds(GroupScoreDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool isAppearing(GroupScoreDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool isMoving(GroupScoreDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool mustHide(GroupScoreDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref bool mustShow(GroupScoreDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 position(GroupScoreDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref int groupScore(GroupScoreDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 startPosition(GroupScoreDisplay owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 targetPosition(GroupScoreDisplay owner);
    }
}
