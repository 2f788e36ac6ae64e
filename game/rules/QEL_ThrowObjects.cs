using System.Numerics;
using Engine;

namespace Game;

/// <summary>Carries a bottle or another thing through the air, once the hero has let go of it.</summary>
public sealed class QEL_ThrowObjects : Component
{
    public Body Rb = null!;
    public float fForce = 10;

    /// <summary>How hard and where to a thing is knocked aside.</summary>
    public float fMovForce = 1.5f;
    public Vector3 dir;

    /// <summary>The velocity of a throw.</summary>
    public Vector3 vel;

    /// <summary>It flies.</summary>
    public bool btest;
}
