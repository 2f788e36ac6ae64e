using System.Numerics;

namespace Engine;

/// <summary>The light, sky and fog of the scene.</summary>
public static class Atmosphere
{
    /// <summary>The direction of the sunlight. It comes from the south-west, 50 degrees above the horizon.</summary>
    public static Vector3 Sunlight { get; set; }

    public static Color Sun { get; set; }
    public static Color Ambient { get; set; }

    public static bool Fog { get; set; }
    public static float FogStart { get; set; }
    public static float FogEnd { get; set; }
    public static Color FogColor { get; set; }

    public static Material? Sky { get; set; }

    /// <summary>The level of details: 0 draws everything, 1 leaves out small things at the kerb, 2 also leaves out far details.</summary>
    public static int Quality { get; set; }

    internal static void Reset()
    {
        Sunlight = Vector3.Transform(WorldSpace.Forward, WorldSpace.FromAngles(new(50, 45, 0)));
        (Fog, FogStart, FogEnd) = (true, 32, 33);
        (Sky, Quality) = (null, 0);
        SetMorningLight();
    }

    /// <summary>Sets the light of a bright late morning.</summary>
    public static void SetMorningLight()
    {
        Sun = new(1, 0.95f, 0.85f);
        Ambient = new(0.62f, 0.72f, 0.9f);
        FogColor = new(0.80f, 0.91f, 0.97f);
    }
}
