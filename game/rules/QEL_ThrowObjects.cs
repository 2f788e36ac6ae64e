using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves a bottle or another object through the air, after the hero has thrown it or knocked it aside.</summary>
public sealed partial class QEL_ThrowObjects : Component
{
    private static readonly Vector3 spinIncreasePerStep = new(1000);

    public Body Rb = null!;

    /// <summary>The speed and direction with which the object is knocked aside.</summary>
    public float fMovForce = 1.5f;
    public Vector3 dir;

    /// <summary>The velocity with which the hero throws the object.</summary>
    public Vector3 vel;

    /// <summary>Whether the object is flying.</summary>
    public bool btest;

    public override void OnStarted() => Rb = Object.Get<Body>()!;

    public override void FixedStep()
    {
        Rb.AngularVelocity += spinIncreasePerStep;
        if (QEL_Hero.bGameOver || btest) return;
        if (QEL_Hero.bPickdObjCanThrow) StartFlying(vel);
        else if (QEL_Hero.bThrowObjMoving && QEL_Hero.AnimationState != Human_Animation_Types.Human_Anim_Jumping)
            StartFlying(dir * fMovForce);
    }

    private void StartFlying(Vector3 velocity)
    {
        btest = true;
        Rb.IsKinematic = false;
        Rb.HasGravity = true;
        Rb.Velocity = velocity;
    }
}
