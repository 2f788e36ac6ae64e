using System.Numerics;
using Engine;

namespace Game;

public sealed partial class PlayerInput
{
    // The state to which static members of the hero forward. Before the town is loaded, there is no player input yet.
    internal static ref Queue<PlayerAction> WaitingActions => ref Hero.Current.TouchHandler is { } input ? ref input.waitingActions : ref unusedActions;
    internal static ref int SwipeThresholdPixels => ref Hero.Current.TouchHandler is { } input ? ref input.swipeThresholdPixels : ref unusedThreshold;
    private static Queue<PlayerAction> unusedActions = new();
    private static int unusedThreshold;

    public Vector3 lstTchPos => Input.Touches is [.., var touch] ? new(touch.Position, 0) : touchStartPosition;

    // ---- run/PlayerInput.cs

    public ref Vector3 fstTchPos => ref touchStartPosition;
    public ref bool bTouchStateCheck => ref hasSwiped;
    public void TouchProcessingArea() => ProcessInput();
    public static float angleBtwTwoPts(float cenx, float ceny, float ptx, float pty) => GetDirectionDegrees(cenx, ceny, ptx, pty);
}
