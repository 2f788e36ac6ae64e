using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Places beside the streets where townspeople or pigeons can appear, so that the player doesn't see them appear.</summary>
internal sealed class SpawnPoints(string contentPath)
{
    private const float MaxSpawnDistance = 32, MaxDistanceBehindCamera = 1;

    // If the camera has moved further than this between two updates, the game shows a different part of the town.
    // Then figures may appear even near the camera, because the player hasn't seen this place before.
    private const float CameraJumpDistance = 6;

    // Figures appear at least this far from the camera: the first distance applies within its view, the second one beside it.
    private const float MinDistanceInView = 23, MinDistanceBesideView = 6;

    // The view counts as wider by this angle on each side, because the camera may turn.
    private const float ViewMarginDegrees = 12;

    private readonly SpawnPoint[] points = ParseSpawnPoints(Content.LoadText(contentPath) ?? "");
    private Vector3 cameraPosition, cameraDirection;
    private float viewAngleDegrees;
    private bool canSpawnAnywhere;

    /// <summary>
    /// Whether the camera shows a different part of the town since the last update. Then figures have to appear there at once.
    /// </summary>
    internal bool HasCameraJumped(Camera camera) => Vector3.Distance(camera.Object.Position, cameraPosition) > CameraJumpDistance;

    internal void UpdateCamera(Camera camera, bool spawnsAnywhere)
    {
        canSpawnAnywhere = spawnsAnywhere || HasCameraJumped(camera);
        cameraPosition = camera.Object.Position;
        cameraDirection = camera.Object.Forward;
        viewAngleDegrees = camera.AngleToWindowEdge + ViewMarginDegrees;
    }

    /// <summary>
    /// Returns the nearest free place where the player doesn't see a figure appear: far away, or
    /// outside of the camera's view. Returns null if there is none.
    /// </summary>
    internal SpawnPoint? FindFreePoint()
    {
        SpawnPoint? best = null;
        float lowestCost = 2 * MaxSpawnDistance;
        for (int i = 0; i < points.Length; i++)
        {
            SpawnPoint point = points[i];
            if (point.IsTaken || !IsInSight(point)) continue;
            float distance = Vector3.Distance(point.Position, cameraPosition);
            bool isInView = cameraDirection.AngleTo(point.Position - cameraPosition) < viewAngleDegrees;
            if (!canSpawnAnywhere && distance < (isInView ? MinDistanceInView : MinDistanceBesideView)) continue;

            // Places in the camera's view come first. If figures may appear anywhere, places are chosen in a mixed
            // order, so that figures stand at all distances from the camera.
            float cost = (canSpawnAnywhere ? i * 13 % MaxSpawnDistance : distance) + (isInView ? 0 : MaxSpawnDistance);
            if (cost >= lowestCost) continue;
            best = point;
            lowestCost = cost;
        }
        return best;
    }

    /// <summary>Whether a place is in front of the camera and not too far away, on a street that isn't hidden.</summary>
    internal bool IsInSight(SpawnPoint point)
    {
        Vector3 fromCamera = point.Position - cameraPosition;
        if (fromCamera.LengthSquared() >= MaxSpawnDistance * MaxSpawnDistance) return false;
        if (Vector3.Dot(fromCamera, cameraDirection) <= -MaxDistanceBehindCamera) return false;
        return QEL_GameView.pHero.PlayerObj.pStreets is { Length: > 0 } streets && streets[point.StreetIndex].IsVisible;
    }

    // Parses a text with one place in each line: the street, the position (three numbers), the heading in degrees, and the mood.
    private static SpawnPoint[] ParseSpawnPoints(string text) =>
        [.. text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static line =>
        {
            float[] numbers = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            return new SpawnPoint((int)numbers[0], new(numbers[1], numbers[2], numbers[3]), numbers[4], (int)numbers[5]);
        })];

    internal sealed record SpawnPoint(int StreetIndex, Vector3 Position, float HeadingDegrees, int Mood)
    {
        internal bool IsTaken { get; set; }
    }
}
