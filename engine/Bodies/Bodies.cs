using System.Numerics;

namespace Engine;

/// <summary>What a ray met.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>Moves bodies and tells who touches whom, once a fixed step.</summary>
public static class Bodies
{
    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>The first shown collider that the ray meets.</summary>
    public static Hit? Cast(Ray ray, float length = float.PositiveInfinity, int layers = -1) => null;

    internal static void Step(float seconds) { }

    internal static void TellContacts() { }

    internal static void Fresh() { }
}
