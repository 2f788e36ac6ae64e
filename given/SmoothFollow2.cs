/*
 * Moves and turns its object a part of the way towards a target in each frame. The step runs in
 * LateFrameStep, moves first and then turns from the new position.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets an object, such as a camera, follow another one smoothly.</summary>
public sealed class SmoothFollow2 : Component
{
    public SceneObject? target;
    public float distance = 3, height = 3, damping = 5, rotationDamping = 10;
    public bool smoothRotation = true;

    public override void LateFrameStep()
    {
        // Covers both a missing target and one that has been destroyed; the object then stays
        // where it is.
        if (target is not { IsDestroyed: false }) return;

        // The offset is in the target's own axes, so the wanted place turns with the target and
        // grows with its scale.
        Vector3 wanted = Vector3.Transform(new(0, height, -distance), target.LocalToWorldMatrix);
        Object.Position = Vector3.Lerp(Object.Position, wanted, Part(damping));
        if (!smoothRotation)
        {
            Object.LookAt(target.Position, target.Up);
            return;
        }
        Quaternion towards = WorldSpace.CreateLookRotation(target.Position - Object.Position, target.Up);
        Object.Rotation = Quaternion.Slerp(Object.Rotation, towards, Part(rotationDamping));
    }

    /// <summary>
    /// The share of the remaining way for this frame: 0.02 seconds at 5 give 0.1. The limit of 1
    /// keeps a long frame from overshooting.
    /// </summary>
    private static float Part(float perSecond) => Math.Min(1, Clock.DeltaTime * perSecond);
}
