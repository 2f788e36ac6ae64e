/*
 * Exposes the largest swing of a waiting room card, in degrees, to its callers.
 */
using Engine;

namespace Game;

internal static class GivenWaitingRoomDisplay
{
    extension(WaitingRoomDisplay display)
    {
        internal static float LargestCardAngle => WaitingRoomDisplay.MaxCardSwingDegrees;
    }
}
