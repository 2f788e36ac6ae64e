/*
 * Forwards a second set of names to the swipe handling and adds the position of the last touch.
 */
using System.Numerics;
using Engine;

namespace Game;

public sealed partial class QEL_TouchHandler
{
    /// <summary>
    /// Without a touch, this falls back to the start position, so the distance from the start is
    /// then zero.
    /// </summary>
    public Vector3 lstTchPos => Input.Touches is [.., var touch] ? new(touch.Position, 0) : TouchStartPosition;

    // ---- run/QEL_TouchHandler.cs

    public ref Vector3 fstTchPos => ref TouchStartPosition;
    public ref bool bTouchStateCheck => ref HasSwiped;
    public void TouchProcessingArea() => ProcessInput();
    public static float angleBtwTwoPts(float cenx, float ceny, float ptx, float pty) => GetDirectionDegrees(cenx, ceny, ptx, pty);
}
