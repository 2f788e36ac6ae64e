using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets a pick-up sparkle and shows a pale ring around it while the pick-up lies on the street.</summary>
public sealed class PickupGlow : Component
{
    /// <summary>The minimum scale of an object that glows. A smaller object is just disappearing, because the hero has dropped it.</summary>
    private const float MinGlowingScale = 0.1f;

    private ParticleEffect? particles;
    private MeshRenderer? ring;
    private Mesh? ringMesh;
    private Vector3 lastPosition;

    public override void OnStarted()
    {
        particles = Object.Get<ParticleEffect>();
        ring = Object.Components.OfType<MeshRenderer>().FirstOrDefault(static renderer => renderer.BlobShadowWidth > 0);
        ringMesh = ring?.Mesh;
    }

    public override void FrameStep()
    {
        if (Physics.IsPaused) return; // in a pause nothing moves, so flying objects would seem to lie on the street
        Vector3 position = Object.Position;
        bool hasBeenUsed = Object.Get<Body>() is not null; // only kicked and thrown objects have a physics body
        bool isOnStreet = position == lastPosition && Object.LocalScale.X > MinGlowingScale && !hasBeenUsed;
        if (particles is not null) particles.IsEnabled = isOnStreet;
        if (ring is not null) ring.Mesh = isOnStreet ? ringMesh : null;
        lastPosition = position;
    }
}
