/*
 * Gives RewardIconFlight a second set of member names. The position, progress and anchor names
 * return references into the flight itself, so a write changes the running flight at once. The
 * extra flag and the three scales have no field there; they live in a State object that GetState
 * looks up for each flight.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Game;

public static class GivenRewardIconFlight
{
    extension(RewardIconFlight flight)
    {
        public ref bool bExtraAnim => ref GetState(flight).bExtraAnim;
        public ref Vector3 vSrcScale => ref GetState(flight).vSrcScale;
        public ref Vector3 vCenterScale => ref GetState(flight).vCenterScale;
        public ref Vector3 vDstScale => ref GetState(flight).vDstScale;
        public Vector3 vCurrScale => flight.vSrcScale;

        // ---- screens/common/RewardAnimation.cs

        public ref bool bChildAnim => ref flight.IsFlying;
        public ref float fAnimTotalTime => ref flight.ProgressAtArrival;
        public ref float fAnimStartTime => ref flight.Progress;
        public ref float fAnimTime => ref flight.ProgressPerSecond;
        public ref Vector2 vSrc => ref flight.StartPosition;
        public ref Vector2 vDst => ref flight.EndPosition;
        public ref Vector2 vCenter => ref flight.ControlPoint;
        public ref Vector2 vCurrPos => ref flight.Position;
        public ref Vector2 startPos => ref flight.StartAnchorOffset;
        public ref Vector2 midPos => ref flight.ControlAnchorOffset;
        public ref Vector2 endPos => ref flight.EndAnchorOffset;
    }

    private sealed class State
    {
        public bool bExtraAnim;
        public Vector3 vSrcScale, vCenterScale, vDstScale;
    }

    /// <summary>
    /// Entries are found by object identity and don't keep the flight alive, so they need no
    /// clean-up. The first lookup creates a State with zero scales.
    /// </summary>
    private static readonly ConditionalWeakTable<RewardIconFlight, State> states = [];
    private static State GetState(RewardIconFlight flight) => states.GetOrCreateValue(flight);
}
