using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Spawn points beside the streets for townspeople and pigeons, chosen so that the player doesn't see them appear.</summary>
internal sealed class SpawnPoints(string contentPath, StreetModels streetModels)
{
    private const float MaxSpawnDistanceFromCamera = 32, MaxDistanceBehindCamera = 1;

    // If the camera moves further than this between two updates, it shows a different part of the town, and figures may appear even in view.
    private const float MinCameraJumpDistance = 6;

    // The minimum distances between the camera and figures that appear, inside and outside of the camera's view.
    private const float MinSpawnDistanceInView = 23, MinSpawnDistanceOutsideView = 6;

    // Widens the assumed view of the camera on each side, because the camera may turn.
    private const float ViewMarginDegrees = 12;

    private readonly SpawnPoint[] spawnPoints = ParseSpawnPoints(Content.LoadText(contentPath) ?? "");
    private Vector3 cameraPosition, cameraDirection;
    private float halfViewAngleDegrees;
    private bool ignoresMinSpawnDistance;

    /// <summary>Whether the camera shows a different part of the town since the last update, so that figures must appear there at once.</summary>
    internal bool HasCameraJumped(Camera camera) => Vector3.Distance(camera.Object.Position, cameraPosition) > MinCameraJumpDistance;

    internal void StoreCameraView(Camera camera, bool allowsSpawnAnywhere)
    {
        ignoresMinSpawnDistance = allowsSpawnAnywhere || HasCameraJumped(camera);
        cameraPosition = camera.Object.Position;
        cameraDirection = camera.Object.Forward;
        halfViewAngleDegrees = camera.HalfWindowFieldOfViewDegrees + ViewMarginDegrees;
    }

    /// <summary>Returns the nearest free spawn point where the player doesn't see a figure appear, or null.</summary>
    internal SpawnPoint? FindFreeSpawnPoint()
    {
        SpawnPoint? best = null;
        float lowestCost = 2 * MaxSpawnDistanceFromCamera;
        for (int i = 0; i < spawnPoints.Length; i++)
        {
            SpawnPoint point = spawnPoints[i];
            if (point.IsTaken || !IsInSight(point)) continue;
            float distance = Vector3.Distance(point.Position, cameraPosition);
            bool isInView = cameraDirection.GetAngleDegreesTo(point.Position - cameraPosition) < halfViewAngleDegrees;
            if (!ignoresMinSpawnDistance && distance < (isInView ? MinSpawnDistanceInView : MinSpawnDistanceOutsideView)) continue;

            // Prefer points in the camera's view. If figures may appear anywhere, choose in mixed order, so that figures stand at all distances.
            float cost = (ignoresMinSpawnDistance ? i * 13 % MaxSpawnDistanceFromCamera : distance) + (isInView ? 0 : MaxSpawnDistanceFromCamera);
            if (cost >= lowestCost) continue;
            best = point;
            lowestCost = cost;
        }
        return best;
    }

    /// <summary>Whether a spawn point is in front of the camera and not too far away, on a visible street.</summary>
    internal bool IsInSight(SpawnPoint point)
    {
        Vector3 fromCamera = point.Position - cameraPosition;
        if (fromCamera.LengthSquared() >= MaxSpawnDistanceFromCamera * MaxSpawnDistanceFromCamera) return false;
        if (Vector3.Dot(fromCamera, cameraDirection) <= -MaxDistanceBehindCamera) return false;
        return streetModels.Streets is { Length: > 0 } streets && streets[point.StreetIndex].IsVisible;
    }

    // Parses one spawn point per line: street, position (three numbers), heading in degrees, and mood.
    private static SpawnPoint[] ParseSpawnPoints(string text) =>
        [.. text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static line =>
        {
            float[] numbers = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            return new SpawnPoint((int)numbers[0], new(numbers[1], numbers[2], numbers[3]), numbers[4], (int)numbers[5]);
        })];

    internal sealed record SpawnPoint(int StreetIndex, Vector3 Position, float HeadingDegrees, int Mood)
    {
        internal bool IsTaken { get; private set; }

        internal void Take() => IsTaken = true;
        internal void Release() => IsTaken = false;
    }
}
