using System.Numerics;
using Engine;

namespace Game;

/// <summary>Copies of one effect that take turns, so that a new one need not wait until the last has faded.</summary>
public sealed class Puffs
{
    private readonly Particles[][] all;
    private readonly (float Size, Vector3 Speed)[] own;
    private readonly Vector3 scale;
    private int next;

    public Puffs(string path, int count)
    {
        all = [.. Enumerable.Range(0, count).Select(_ => Content.Object(path)!.Make().Components.OfType<Particles>().ToArray())];
        (own, scale) = ([.. all[0].Select(static part => (part.Size, part.Speed))], all[0][0].Object.LocalScale);
    }

    /// <summary>The runner goes on at once. What stayed where it rose would be behind the camera before anybody saw it.</summary>
    public void Rise(Vector3 at, Vector3 speed, float strength = 1)
    {
        Particles[] puff = all[next++ % all.Length];
        SceneObject place = puff[0].Object;
        (place.Position, place.LocalScale, place.Rotation) = (at, scale * strength, Space.Turn(Space.Up, next * 137)); // no two alike
        for (int i = 0; i < puff.Length; i++)
        {
            (puff[i].Size, puff[i].Speed) = (own[i].Size * strength, own[i].Speed * strength + speed);
            puff[i].Play();
        }
    }

    public void Destroy()
    {
        foreach (Particles[] puff in all) puff[0].Object.Destroy();
    }
}
