using System.Numerics;
using Engine;

namespace Game;

/// <summary>Copies of one effect that take turns, so that a new one need not wait until the last has faded.</summary>
public sealed class Puffs
{
    private readonly Particles[] all;
    private readonly float size;
    private readonly Vector3 scale;
    private int next;

    public Puffs(string path, int count)
    {
        all = [.. Enumerable.Range(0, count).Select(_ => Content.Object(path)!.Make().Get<Particles>()!)];
        (size, scale) = (all[0].Size, all[0].Object.LocalScale);
    }

    /// <summary>The runner goes on at once. What stayed where it rose would be behind the camera before anybody saw it.</summary>
    public void Rise(Vector3 at, Vector3 speed, float strength = 1)
    {
        Particles puff = all[next++ % all.Length];
        puff.Object.Position = at;
        puff.Object.LocalScale = scale * strength;
        puff.Size = size * strength;
        puff.Speed = speed;
        puff.Play();
    }

    public void Destroy()
    {
        foreach (Particles puff in all) puff.Object.Destroy();
    }
}
