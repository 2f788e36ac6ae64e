using System.Numerics;
using Engine;

namespace Game;

/// <summary>Pool of copies of one particle effect. They are used in turn, so that a new effect can start while earlier ones still fade out.</summary>
public sealed class EffectPool
{
    private readonly ParticleEffect[][] copies;
    private readonly (float Size, Vector3 Speed)[] initial;
    private readonly Vector3 scale;
    private int next;

    public EffectPool(string path, int count)
    {
        copies = [.. Enumerable.Range(0, count).Select(_ => Content.Prefab(path)!.Create().Components.OfType<ParticleEffect>().ToArray())];
        (initial, scale) = ([.. copies[0].Select(static part => (part.ParticleSize, part.Velocity))], copies[0][0].Object.LocalScale);
    }

    /// <summary>
    /// Starts the effect at a place. It moves with the given speed, because the runner goes on:
    /// an effect that stayed where it began would be behind the camera before the player sees it.
    /// </summary>
    public void Play(Vector3 position, Vector3 speed, float strength = 1)
    {
        ParticleEffect[] effect = copies[next++ % copies.Length];
        SceneObject root = effect[0].Object;
        (root.Position, root.LocalScale, root.Rotation) = (position, scale * strength, WorldSpace.CreateRotation(WorldSpace.Up, next * 137)); // no two look alike
        for (int i = 0; i < effect.Length; i++)
        {
            (effect[i].ParticleSize, effect[i].Velocity) = (initial[i].Size * strength, initial[i].Speed * strength + speed);
            effect[i].Play();
        }
    }

    public void Destroy()
    {
        foreach (ParticleEffect[] effect in copies) effect[0].Object.Destroy();
    }
}
