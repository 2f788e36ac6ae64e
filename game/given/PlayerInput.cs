using System.Numerics;
using Engine;

namespace Game;

public sealed partial class PlayerInput
{
    public Vector3 lstTchPos => Input.Touches is [.., var touch] ? new(touch.Position, 0) : touchStartPosition;

    // ---- run/PlayerInput.cs

    public ref Vector3 fstTchPos => ref touchStartPosition;
    public ref bool bTouchStateCheck => ref hasSwiped;
    public void TouchProcessingArea() => ProcessInput();
    public static float angleBtwTwoPts(float cenx, float ceny, float ptx, float pty) => GetDirectionDegrees(cenx, ceny, ptx, pty);
}
