using System.Numerics;
using Engine;

namespace Game;

/// <summary>Object pool with copies of one particle effect. They are used in turn, so that a new effect can start while earlier ones still fade out.</summary>
public sealed class EffectPool
{
    private readonly ParticleEffect[][] copies;
    private readonly (float Size, Vector3 Velocity)[] initial;
    private readonly Vector3 scale;
    private int next;

    public EffectPool(string path, int count)
    {
        copies = [.. Enumerable.Range(0, count).Select(_ => Content.Prefab(path)!.Create().Components.OfType<ParticleEffect>().ToArray())];
        initial = [.. copies[0].Select(static part => (part.ParticleSize, part.Velocity))];
        scale = copies[0][0].Object.LocalScale;
    }

    /// <summary>
    /// Starts the effect at a position. It moves on with the given velocity, usually that of a runner. Otherwise the camera, which follows
    /// the runner, would pass it before the player sees it.
    /// </summary>
    public void Play(Vector3 position, Vector3 speed, float strength = 1)
    {
        ParticleEffect[] effect = copies[next++ % copies.Length];
        SceneObject root = effect[0].Object;
        root.Position = position;
        root.LocalScale = scale * strength;
        root.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, next * 137); // turned each time, so that two clouds in a row don't look the same
        for (int i = 0; i < effect.Length; i++)
        {
            effect[i].ParticleSize = initial[i].Size * strength;
            effect[i].Velocity = initial[i].Velocity * strength + speed;
            effect[i].Play();
        }
    }

    public void Destroy()
    {
        foreach (ParticleEffect[] effect in copies) effect[0].Object.Destroy();
    }
}
