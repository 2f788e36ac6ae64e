using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenPlayerInput
{
    extension(PlayerInput playerInput)
    {
        // The state to which static members of the hero forward. Before the town is loaded, there is no player input yet.
        internal static ref Queue<int> WaitingActions
        {
            get
            {
                ref Queue<PlayerAction> actions = ref PelloranGame.CurrentOrUnused.Run.PlayerInput is { } input ? ref Private.waitingActions(input) : ref unusedActions;
                // Give the game a queue of numbers, which it can use like its own. A queue of actions would throw if a program uses it with LINQ.
                if (actions.GetType() != typeof(Queue<int>)) actions = Unsafe.As<Queue<PlayerAction>>(new Queue<int>(actions.Select(static action => (int)action)));
                return ref Unsafe.As<Queue<PlayerAction>, Queue<int>>(ref actions);
            }
        }

        internal static ref int SwipeThresholdPixels =>
            ref PelloranGame.CurrentOrUnused.Run.PlayerInput is { } input ? ref Private.swipeThresholdPixels(input) : ref unusedThreshold;

        public Vector3 lstTchPos => Input.Touches is [.., var touch] ? new(touch.Position, 0) : Private.touchStartPosition(playerInput);

        // ---- hero/PlayerInput.cs

        public ref Vector3 fstTchPos => ref Private.touchStartPosition(playerInput);
        public ref bool bTouchStateCheck => ref Private.hasTouchSwiped(playerInput);
        public void TouchProcessingArea() => playerInput.ReadTouchesAndKeys();
        public static float angleBtwTwoPts(float cenx, float ceny, float ptx, float pty) => PlayerInput.GetDirectionDegrees(cenx, ceny, ptx, pty);
    }

    private static Queue<PlayerAction> unusedActions = new();
    private static int unusedThreshold;

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool hasTouchSwiped(PlayerInput owner);
        [UnsafeAccessor(Field)] public static extern ref int swipeThresholdPixels(PlayerInput owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 touchStartPosition(PlayerInput owner);
        [UnsafeAccessor(Field)] public static extern ref Queue<PlayerAction> waitingActions(PlayerInput owner);
    }
}
