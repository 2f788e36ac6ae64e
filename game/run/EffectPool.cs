using System.Numerics;
using Engine;

namespace Game;

/// <summary>Pool of copies of one particle effect. They are used in turn, so that a new effect can start while earlier ones still fade out.</summary>
public sealed class EffectPool
{
    private readonly Particles[][] copies;
    private readonly (float Size, Vector3 Speed)[] initial;
    private readonly Vector3 scale;
    private int next;

    public EffectPool(string path, int count)
    {
        copies = [.. Enumerable.Range(0, count).Select(_ => Content.Object(path)!.Create().Components.OfType<Particles>().ToArray())];
        (initial, scale) = ([.. copies[0].Select(static part => (part.Size, part.Speed))], copies[0][0].Object.LocalScale);
    }

    /// <summary>
    /// Starts the effect at a place. It moves with the given speed, because the runner goes on:
    /// an effect that stayed where it began would be behind the camera before the player sees it.
    /// </summary>
    public void Play(Vector3 position, Vector3 speed, float strength = 1)
    {
        Particles[] effect = copies[next++ % copies.Length];
        SceneObject root = effect[0].Object;
        (root.Position, root.LocalScale, root.Rotation) = (position, scale * strength, WorldSpace.Turn(WorldSpace.Up, next * 137)); // no two look alike
        for (int i = 0; i < effect.Length; i++)
        {
            (effect[i].Size, effect[i].Speed) = (initial[i].Size * strength, initial[i].Speed * strength + speed);
            effect[i].Play();
        }
    }

    public void Destroy()
    {
        foreach (Particles[] effect in copies) effect[0].Object.Destroy();
    }
}
