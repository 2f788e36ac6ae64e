using System.Numerics;

namespace Engine;

/// <summary>Geometry of the world. It is left-handed: x points right, y up and z ahead. Angles are in degrees.</summary>
public static class WorldSpace
{
    public const float RadiansPerDegree = MathF.PI / 180;

    public static Vector3 Right => Vector3.UnitX;
    public static Vector3 Up => Vector3.UnitY;
    public static Vector3 Forward => Vector3.UnitZ;

    /// <summary>Returns the vector with length 1, or zero if it is too short to have a direction.</summary>
    public static Vector3 Normalized(this Vector3 vector)
    {
        float length = vector.Length();
        return length > 1e-5f ? vector / length : Vector3.Zero;
    }

    /// <summary>Whether two points are practically equal.</summary>
    public static bool NearlyEquals(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    /// <summary>Returns the angle between two directions, from 0 to 180.</summary>
    public static float GetAngleDegreesTo(this Vector3 direction, Vector3 otherDirection)
    {
        float lengths = MathF.Sqrt(direction.LengthSquared() * otherDirection.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(direction, otherDirection) / lengths, -1, 1)) / RadiansPerDegree;
    }

    /// <summary>Returns the rotation about an axis. A positive angle about y turns from ahead to the right.</summary>
    public static Quaternion CreateRotation(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(axis.Normalized(), degrees * RadiansPerDegree);

    /// <summary>Returns the rotation for three angles. It turns about z first, then x, then y.</summary>
    public static Quaternion CreateRotationFromEulerAngles(Vector3 eulerAngles) =>
        Quaternion.CreateFromYawPitchRoll(
            eulerAngles.Y * RadiansPerDegree, eulerAngles.X * RadiansPerDegree, eulerAngles.Z * RadiansPerDegree);

    /// <summary>Returns the three angles of a rotation, each from 0 to 360.</summary>
    public static Vector3 GetEulerAngles(Quaternion rotation)
    {
        float sinPitch = 2 * (rotation.W * rotation.X - rotation.Y * rotation.Z);
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            // Gimbal lock: yaw and roll can't be distinguished if the object looks straight up or down, so the whole angle counts as yaw.
            float yaw = 2 * MathF.Atan2(rotation.Y, rotation.W);
            return ToPositiveDegrees(new(MathF.CopySign(MathF.PI / 2, sinPitch), yaw, 0));
        }
        return ToPositiveDegrees(new(
            MathF.Asin(sinPitch),
            MathF.Atan2(2 * (rotation.W * rotation.Y + rotation.X * rotation.Z), 1 - 2 * (rotation.X * rotation.X + rotation.Y * rotation.Y)),
            MathF.Atan2(2 * (rotation.W * rotation.Z + rotation.X * rotation.Y), 1 - 2 * (rotation.X * rotation.X + rotation.Z * rotation.Z))));
    }

    /// <summary>
    /// Returns the rotation that turns an object's forward direction to the given one. Its upper side points up as far as possible.
    /// </summary>
    public static Quaternion CreateLookRotation(Vector3 direction, Vector3? upDirection = null)
    {
        Vector3 forward = direction.Normalized();
        if (forward == Vector3.Zero) return Quaternion.Identity;

        Vector3 right = Vector3.Cross(upDirection ?? Up, forward).Normalized();
        if (right == Vector3.Zero) right = Vector3.Cross(Up + 0.001f * Forward, forward).Normalized();
        Vector3 up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new(
            right.X, right.Y, right.Z, 0,
            up.X, up.Y, up.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    private static Vector3 ToPositiveDegrees(Vector3 radians)
    {
        Vector3 degrees = radians / RadiansPerDegree;
        return new(WrapAngle(degrees.X), WrapAngle(degrees.Y), WrapAngle(degrees.Z));

        static float WrapAngle(float angle) => angle < 0 ? angle + 360 : angle;
    }
}
