using System.Numerics;

namespace Game;

/// <summary>Smooths the measured tilt of the device (low-pass filter).</summary>
public sealed class QEL_AcceleroMeter
{
    /// <summary>The measured direction of gravity relative to the screen. Programs for devices that can be tilted set it.</summary>
    public static Vector3 GravityDirection = new(0, -1, 0);

    public float LowPassFilterFactor = 0.1f;
    public float xFilt, yFilt, zFilt;

    public Vector3 LowPassFilter(Vector3 AccelValue)
    {
        Vector3 filtered = Vector3.Lerp(new(xFilt, yFilt, zFilt), AccelValue, LowPassFilterFactor);
        (xFilt, yFilt, zFilt) = (filtered.X, filtered.Y, filtered.Z);
        return filtered;
    }
}
