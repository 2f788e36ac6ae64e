using System.Numerics;
using Engine;

namespace Game;

/// <summary>Object pool with copies of one particle effect, so that a new effect can start while earlier ones still fade out.</summary>
public sealed class EffectPool
{
    private readonly ParticleEffect[][] effectCopies;
    private readonly (float Size, Vector3 Velocity)[] initialParticleValues;
    private readonly Vector3 initialScale;
    private int nextCopyIndex;

    public EffectPool(string prefabPath, int copyCount)
    {
        Prefab prefab = Content.LoadPrefab(prefabPath)!;
        effectCopies = [.. Enumerable.Range(0, copyCount).Select(_ => prefab.CreateObject().Components.OfType<ParticleEffect>().ToArray())];
        initialParticleValues = [.. effectCopies[0].Select(static particles => (particles.ParticleSize, particles.ParticleVelocity))];
        initialScale = effectCopies[0][0].Object.LocalScale;
    }

    /// <summary>
    /// Starts the effect at a position. The effect moves with the runner's velocity, so that the camera behind the runner doesn't pass the effect at
    /// once.
    /// </summary>
    public void PlayEffect(Vector3 position, Vector3 velocity, float sizeFactor = 1)
    {
        ParticleEffect[] effect = effectCopies[nextCopyIndex++ % effectCopies.Length];
        SceneObject root = effect[0].Object;
        root.Position = position;
        root.LocalScale = initialScale * sizeFactor;
        // Each copy is turned differently, because otherwise two effects in a row would look the same.
        root.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, nextCopyIndex * 137);
        for (int i = 0; i < effect.Length; i++)
        {
            effect[i].ParticleSize = initialParticleValues[i].Size * sizeFactor;
            effect[i].ParticleVelocity = initialParticleValues[i].Velocity * sizeFactor + velocity;
            effect[i].Play();
        }
    }

    public void DestroyCopies()
    {
        foreach (ParticleEffect[] effect in effectCopies) effect[0].Object.Destroy();
    }
}
