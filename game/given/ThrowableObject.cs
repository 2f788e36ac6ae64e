using System.Numerics;
using Engine;
namespace Game;

public sealed partial class ThrowableObject
{
    public float fForce = 10;

    // ---- rules/ThrowableObject.cs

    public ref Body Rb => ref body;
    public ref float fMovForce => ref KnockAsideSpeed;
    public ref Vector3 dir => ref KnockAsideDirection;
    public ref Vector3 vel => ref ThrowVelocity;
    public ref bool btest => ref isFlying;
}
