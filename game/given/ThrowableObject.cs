/*
 * Gives second names to fields of this class; each returns a reference, so writing to `dir` or
 * `vel` changes the underlying field.
 */
using System.Numerics;
using Engine;
namespace Game;

public sealed partial class ThrowableObject
{
    public float fForce = 10;

    // ---- rules/ThrowableObject.cs

    public ref Body Rb => ref body;
    public ref float fMovForce => ref knockAsideSpeed;
    public ref Vector3 dir => ref knockAsideDirection;
    public ref Vector3 vel => ref throwVelocity;
    public ref bool btest => ref isFlying;
}
