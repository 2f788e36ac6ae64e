using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves a bottle or another object through the air, after the hero has thrown it or knocked it aside. If it hits the robber,
/// <see cref="RobberHits"/> decides what happens.
/// </summary>
public sealed class ThrowableObject : GameComponent
{
    private static readonly Vector3 spinIncreasePerStep = new(1000);

    private Body body = null!;
    private bool isFlying;

    /// <summary>The velocity of a throw. It is zero if the hero has knocked the object aside.</summary>
    private Vector3 throwVelocity;

    /// <summary>The direction in which the hero has thrown the object or knocked it aside.</summary>
    private Vector3 launchDirection;

    private float knockAsideSpeed = 1.5f;

    public override void OnStarted() => body = HoldBodyInPlace(Object);

    /// <summary>Keeps a ball or bottle in its place until it starts to fly. Returns its body.</summary>
    internal static Body HoldBodyInPlace(SceneObject sceneObject)
    {
        Body body = sceneObject.Get<Body>()!;
        body.AngularDrag = 0;
        body.IsKinematic = true;
        body.HasGravity = false;
        return body;
    }

    /// <summary>Sets the velocity with which the hero throws the object. It starts to fly in the next step.</summary>
    internal void PrepareThrow(Vector3 velocity)
    {
        throwVelocity = velocity;
        launchDirection = velocity.Normalized();
    }

    /// <summary>
    /// Sets the speed with which the hero knocks the object aside, always to the east. If he is jumping, it only starts to roll after he has landed.
    /// </summary>
    internal void PrepareKnockAside(float speed)
    {
        knockAsideSpeed = speed;
        launchDirection = WorldSpace.Right;
    }

    public override void FixedStep()
    {
        body.AngularVelocity += spinIncreasePerStep;
        if (Run.IsOver || isFlying) return;
        if (throwVelocity != Vector3.Zero) StartFlying(throwVelocity);
        else if (launchDirection != Vector3.Zero && !Hero.IsJumping) StartFlying(launchDirection * knockAsideSpeed);
    }

    private void StartFlying(Vector3 velocity)
    {
        isFlying = true;
        body.IsKinematic = false;
        body.HasGravity = true;
        body.Velocity = velocity;
    }
}
