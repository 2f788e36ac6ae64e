using System.Numerics;

namespace Engine;

/// <summary>The light, sky and fog of the scene.</summary>
public static class Atmosphere
{
    /// <summary>The direction of the sunlight. It comes from the south-west, 50 degrees above the horizon.</summary>
    public static Vector3 SunDirection { get; set; }

    public static Color SunColor { get; set; }
    public static Color AmbientColor { get; set; }

    public static bool HasFog { get; set; }
    public static float FogStartDistance { get; set; }
    public static float FogEndDistance { get; set; }
    public static Color FogColor { get; set; }

    public static Material? SkyMaterial { get; set; }

    /// <summary>How many details are left out on slow machines: 0 none, 1 small things at the kerb, 2 also distant details.</summary>
    public static int DetailReductionLevel { get; set; }

    internal static void SetDefaultAtmosphere()
    {
        SunDirection = Vector3.Transform(WorldSpace.Forward, WorldSpace.CreateRotationFromEulerAngles(new(50, 45, 0)));
        HasFog = true;
        FogStartDistance = 32;
        FogEndDistance = 33;
        SkyMaterial = null;
        DetailReductionLevel = 0;
        SetMorningLight();
    }

    /// <summary>Sets the light of a bright late morning.</summary>
    public static void SetMorningLight()
    {
        SunColor = new(1, 0.95f, 0.85f);
        AmbientColor = new(0.62f, 0.72f, 0.9f);
        FogColor = new(0.80f, 0.91f, 0.97f);
    }
}
