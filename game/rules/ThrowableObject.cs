using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves a bottle or another object through the air, after the hero has thrown it or knocked it aside.</summary>
public sealed partial class ThrowableObject : Component
{
    private static readonly Vector3 spinIncreasePerStep = new(1000);

    /// <summary>The speed and direction with which the object is knocked aside.</summary>
    public float KnockAsideSpeed = 1.5f;
    public Vector3 KnockAsideDirection;

    /// <summary>The velocity with which the hero throws the object.</summary>
    public Vector3 ThrowVelocity;

    private Body body = null!;
    private bool isFlying;

    public override void OnStarted() => body = HoldBody(Object);

    /// <summary>Keeps a ball or bottle in its place until it starts to fly. Returns its body.</summary>
    internal static Body HoldBody(SceneObject sceneObject)
    {
        Body body = sceneObject.Get<Body>()!;
        body.Mass = 1;
        body.Drag = body.AngularDrag = 0;
        body.IsKinematic = true;
        body.HasGravity = false;
        return body;
    }

    /// <summary>Returns the scene object of a ball or bottle, or null if it has already been kicked, thrown or knocked aside.</summary>
    internal static SceneObject? FindAtRest(StreetObject streetObject) =>
        GameView.Hero.ShownObstacles.SceneObjects.FirstOrDefault(sceneObject => !sceneObject.IsDestroyed
            && sceneObject.Position.NearlyEqualsIgnoringHeight(streetObject.Position) && sceneObject.Get<Body>() is null);

    public override void FixedStep()
    {
        body.AngularVelocity += spinIncreasePerStep;
        if (GameView.Hero.IsRunOver || isFlying) return;
        if (GameView.Hero.Throws.IsThrownObjectFlying) StartFlying(ThrowVelocity);
        else if (GameView.Hero.Throws.IsKnockedObjectMoving && GameView.Hero.AnimationState != CharacterAnimation.Jumping)
            StartFlying(KnockAsideDirection * KnockAsideSpeed);
    }

    private void StartFlying(Vector3 velocity)
    {
        isFlying = true;
        body.IsKinematic = false;
        body.HasGravity = true;
        body.Velocity = velocity;
    }
}
